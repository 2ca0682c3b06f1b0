/*
 * Checks which address and parameters the points mall's choices lead to, and which sort flag a
 * series of presses ends in. Every case lays its change over one neutral choice, so whatever it
 * doesn't name stays unfiltered and unsorted.
 */
import { nextSort, rowsOf, unsorted, type SortType } from './list';

const choice = { cateId: null, pointsCouponListFlag: false, canExchange: false, sortType: unsorted };

test.each([
  [{}, '/pointsMall/page', { sortFlag: null, cateId: null }],
  [{ cateId: 5, sortType: { type: 'price', sort: 'desc' } }, '/pointsMall/page', { sortFlag: 3, cateId: 5 }],
  [{ cateId: 5, canExchange: true }, '/pointsMall/pageCanExchange', { cateId: 5 }],
  [{ pointsCouponListFlag: true }, '/pointsMall/pageCoupon', { sortFlag: null }],
  [{ pointsCouponListFlag: true, canExchange: true }, '/pointsMall/pageCanExchangeCoupon', {}],
] as const)('%j asks %s', (change, url, params) => {
  expect(rowsOf({ ...choice, ...change })).toEqual({ url, params });
});

test.each<[readonly SortType[], number]>([
  [['points'], 0],
  [['points', 'points'], 1],
  [['points', 'points', 'points'], 0],
  [['points', 'points', 'price'], 2],
])('sorted by %j', (presses, sortFlag) => {
  // Folds the presses through nextSort from unsorted: points, points, price goes asc, desc, then
  // asc again, as another type starts over.
  const sortType = presses.reduce(nextSort, unsorted);
  expect(rowsOf({ ...choice, sortType }).params).toMatchObject({ sortFlag });
});
