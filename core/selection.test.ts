import { withSameParts } from './selection';

test('after a load only what has changed is new', () => {
  const before = { rows: [{ id: 1, tags: ['a'] }, { id: 2, tags: [] }], sum: 5, old: true };
  const next = withSameParts(before, { rows: [{ id: 1, tags: ['a'] }, { id: 2, tags: ['b'] }], sum: 5 });
  expect(next).toEqual({ rows: [{ id: 1, tags: ['a'] }, { id: 2, tags: ['b'] }], sum: 5 });
  expect([next.rows[0] === before.rows[0], next.rows === before.rows]).toEqual([true, false]);
  expect(withSameParts(before, structuredClone(before))).toBe(before);
  expect(withSameParts(before.rows, [{ id: 1, tags: ['a'] }])).toEqual([{ id: 1, tags: ['a'] }]);
});
