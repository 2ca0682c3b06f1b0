import { Fetch, quietly, type ResponseEnvelope } from './fetch';
import { clockAhead, momentOf, noteShopTime, shopNow } from './shop-time';

/** The envelope with the back-end's clock, in milliseconds or as a text. */
export const queryServerTime = (): Promise<ResponseEnvelope<number | string>> => Fetch('/system/queryServerTime');

let asking: Promise<void> | undefined;

async function ask(): Promise<void> {
  // The user has work to do; whoever needs the time asks again.
  const since = performance.now();
  const answer = await quietly(queryServerTime).catch(() => null);
  const took = performance.now() - since;
  const behind = shopNow() - momentOf(answer?.context);
  // An answer tells the time too early, by up to as long as it was on its way: what is known may be nearer.
  if (clockAhead() === undefined || behind < 0 || behind > took + 1000) noteShopTime(answer?.context);
  asking = undefined;
}

/** Asks the shop for its time. An answer that doesn't come changes nothing. */
export const askShopTime = (): Promise<void> => (asking ??= ask());

const PATIENCE = 5000;

/** For a form that proposes a time: comes back once the shop's is known, or can't be had. */
export async function findShopTime(): Promise<void> {
  if (clockAhead() !== undefined) return;
  const since = performance.now();
  await askShopTime();
  // The answer that was on its way may have been lost. A line that is dead is not waited for twice.
  if (clockAhead() === undefined && performance.now() - since < PATIENCE) await askShopTime();
}
