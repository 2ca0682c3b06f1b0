// The shop's clock: what begins, ends or is delivered does so by it, wherever a phone is and whatever its own clock says.
// The first page needs it: what reckons with dates stands in `shop-date.ts`.

export type Time = number | string | Date | null | undefined;

const HOUR = 3_600_000;
/** All of China has the same time. */
export const ZONE = 8 * HOUR;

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

/** Of a text without a zone, as if it were in that of Greenwich. */
function greenwich(text: string): number {
  if (!/^\d{4}\D/.test(text)) return NaN;
  const [year = 0, month = 1, day = 1, ...clock] = text.slice(0, '2027-01-01 08:00:00.000'.length).split(/\D+/).map(Number);
  return Date.UTC(year, month - 1, day, ...clock);
}

/** The moment that a time stands for, in milliseconds; NaN if it is none. A text without a zone is in the shop's. */
export function momentOf(time: Time): number {
  if (typeof time !== 'string') return time == null ? NaN : new Date(time).getTime();
  if (/^\d{11,}$/.test(time)) return Number(time);
  const [, clock, sign, hours, minutes] = /^(.+:\d\d(?:\.\d+)?)(?:Z|([+-])(\d\d):?(\d\d))$/i.exec(time) ?? [];
  if (!clock) return greenwich(time) - ZONE;
  return greenwich(clock) - Number(`${sign ?? ''}1`) * (Number(hours ?? 0) * HOUR + Number(minutes ?? 0) * 60_000);
}

/** The moment of a year, month (from 1), day, hour and minute of the shop. */
export const dateOf = ([year = 1900, month = 1, day = 1, hour = 0, minute = 0]: readonly number[]): Date =>
  new Date(Date.UTC(year, month - 1, day, hour, minute) - ZONE);
