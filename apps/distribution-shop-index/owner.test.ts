import { shownName } from './owner';

test.each([
  ['138****5678', '*5678'],
  ['138****56789', '138****56789'],
  ['苏州城南建材经营部老林', '苏州城南建材经营部老林'],
  [undefined, ''],
])('%s is shown as %s', (name, shown) => {
  expect(shownName(name)).toBe(shown);
});
