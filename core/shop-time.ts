import dayjs, { type Dayjs } from 'dayjs';
import utc from 'dayjs/plugin/utc';

dayjs.extend(utc);

// The shop's clock: what begins, ends or is delivered does so by it, wherever a phone is and whatever its own clock says.

export type Time = number | string | Date | null | undefined;

const HOUR = 3_600_000;
/** All of China has the same time. */
const ZONE = 8 * HOUR;

let ahead: number | undefined;

/** How many milliseconds the shop's clock is ahead of the phone's; undefined until it has been asked. */
export const clockAhead = (): number | undefined => ahead;

/** The present moment by the shop's clock, in milliseconds. By the phone's until the shop has been asked. */
export const shopNow = (): number => Date.now() + (ahead ?? 0);

/** What answers take longer or shorter is no other time, and nothing to draw again for. */
const SAME = 1000;

/** Takes over the shop's time as an answer tells it. */
export function noteShopTime(time: Time): void {
  const found = momentOf(time) - Date.now();
  if (!Number.isNaN(found) && !(Math.abs(found - (ahead ?? NaN)) < SAME)) ahead = found;
}

/** The moment that a time stands for, in milliseconds; NaN if it is none. A text without a zone is in the shop's. */
export function momentOf(time: Time): number {
  if (typeof time !== 'string') return time == null ? NaN : new Date(time).getTime();
  if (/^\d{11,}$/.test(time)) return Number(time);
  const [, clock, sign, hours, minutes] = /^(.+:\d\d(?:\.\d+)?)(?:Z|([+-])(\d\d):?(\d\d))$/i.exec(time) ?? [];
  if (!clock) return dayjs.utc(time).valueOf() - ZONE;
  return dayjs.utc(clock).valueOf() - Number(`${sign ?? ''}1`) * (Number(hours ?? 0) * HOUR + Number(minutes ?? 0) * 60_000);
}

/** The date as the shop's calendar and clock have it, for its fields; to be compared with others of its kind only. */
export const shopDate = (time: Time = shopNow()): Dayjs => dayjs.utc(momentOf(time) + ZONE);

/** The moment of a year, month (from 1), day, hour and minute of the shop. */
export const dateOf = ([year = 1900, month = 1, day = 1, hour = 0, minute = 0]: readonly number[]): Date =>
  new Date(Date.UTC(year, month - 1, day, hour, minute) - ZONE);
