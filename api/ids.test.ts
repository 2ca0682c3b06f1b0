/*
 * Checks that ids match as text across numbers and strings, and that two missing ones do not
 * match.
 */
import { sameId } from './ids';

// `String()` would throw on the last object, so the type check has to come before the comparison.
test.each<[unknown, unknown, boolean]>([
  [7, '7', true],
  ['07', 7, false],
  [undefined, undefined, false],
  [{ toString: 1 }, 7, false],
])('%j and %j are the same id: %s', (a, b, same) => {
  expect(sameId(a as number, b as number)).toBe(same);
});
