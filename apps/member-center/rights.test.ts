/*
 * Checks `rightsAhead` from each place in a list of three levels.
 */
import { rightsAhead } from './rights';

const level = (customerLevelId: number, ...rights: number[]) => ({
  customerLevelId,
  customerLevelName: `L${customerLevelId}`,
  customerLevelRightsVOS: rights.map((rightsId) => ({ rightsId, rightsName: `R${rightsId}` })),
});

test('a right that several higher levels bring is told once, with the lowest of them; one held already is not', () => {
  const levels = [level(7, 1), level(3, 1, 2), level(9, 2, 1, 5, 4)];
  const found = (place: number) => rightsAhead(levels, levels[place]).map(({ rightsId, customerLevelId }) => [rightsId, customerLevelId]);
  // From level 7, right 1 is held, 2 comes first with level 3, and level 9 adds 5 and 4. Nothing
  // lies above level 9.
  expect([0, 1, 2].map(found)).toEqual([[[2, 3], [5, 9], [4, 9]], [[5, 9], [4, 9]], []]);
});
