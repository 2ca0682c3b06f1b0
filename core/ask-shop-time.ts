import { Fetch, quietly, type ResponseEnvelope } from './fetch';
import { noteShopTime } from './shop-time';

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
