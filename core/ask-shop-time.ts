import { Fetch, quietly, type ResponseEnvelope } from './fetch';
import { clockAhead, noteShopTime } from './shop-time';

/** The envelope with the back-end's clock, in milliseconds or as a text. */
export const queryServerTime = (): Promise<ResponseEnvelope<number | string>> => Fetch('/system/queryServerTime');

let asking: Promise<void> | undefined;

async function ask(): Promise<void> {
  // The user has work to do; whoever needs the time asks again.
  const answer = await quietly(queryServerTime).catch(() => null);
  noteShopTime(answer?.context);
  asking = undefined;
}

/** Asks the shop for its time. An answer that doesn't come changes nothing. */
export const askShopTime = (): Promise<void> => (asking ??= ask());

/** For a form that proposes a time: comes back once the shop's is known, or can't be had. */
export async function findShopTime(): Promise<void> {
  // The answer that is on its way may be lost as well.
  for (let tries = 2; tries > 0 && clockAhead() === undefined; tries--) await askShopTime();
}
