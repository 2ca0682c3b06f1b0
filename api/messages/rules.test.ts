/*
 * Pins the badge text and the reading of push switches at their edges.
 */
import { isPushOn, messageBadge } from './rules';

test.each([
  [0, 0, ''],
  [0, 3, '3'],
  [60, 39, '99'],
  [60, 40, '99+'],
  ['12' as never, '0' as never, '12'],
  [undefined, undefined, ''],
])('%s notices and %s promotions make the badge "%s"', (noticeNum, preferentialNum, badge) => {
  expect(messageBadge({ noticeNum, preferentialNum })).toBe(badge);
});

// 2 counts as on for `accountAssets` but not for `accountSecurity`, which takes only 1; a missing
// value gives null, not false.
test.each([
  ['accountSecurity', 1, true],
  ['accountSecurity', 2, false],
  ['accountAssets', 2, true],
  ['accountAssets', 0, false],
  ['accountAssets', undefined, null],
] as const)('switch %s with the value %s is on: %s', (name, value, on) => {
  expect(isPushOn({ [name]: value }, name)).toBe(on);
});
