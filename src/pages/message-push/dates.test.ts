/*
 * Checks the labels of message dates and the limit of the older messages against a fixed clock.
 */
import { dateLabel, isOld } from './dates';

// The expected labels hold for this moment only; with the real clock they would change from day to
// day.
beforeEach(() => jest.useFakeTimers({ now: new Date('2024-01-20T10:00:00') }));
afterEach(() => jest.useRealTimers());

test.each([
  ['2024-01-20 09:05:00', '09:05', '09:05'],
  // Not yet 24 hours ago, and more than 24.
  ['2024-01-19 23:59:59', '昨天', '昨天'],
  ['2024-01-19 00:00:00', '昨天', '昨天'],
  ['2024-01-07 12:00:00', '01/07', '01/07'],
  ['2023-12-31 23:00:00', '23/12/31', '12/31'],
  [undefined, '', ''],
])('a message of %s is told as "%s", or without a year as "%s"', (sendTime, withYear, withoutYear) => {
  expect([dateLabel(sendTime, true), dateLabel(sendTime, false)]).toEqual([withYear, withoutYear]);
});

test('the older messages begin at midnight fourteen days ago', () => {
  // Counted from midnight of the 20th, the limit is the 6th at 00:00, which itself is old; a
  // minute later is not.
  expect(['2024-01-06 00:00:00', '2024-01-06 00:01:00', '2024-01-05 23:59:59', undefined].map(isOld)).toEqual([true, false, true, false]);
});
