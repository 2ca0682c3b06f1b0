import type { GrantedCoupon } from './records';
import { eachGranted, grantedValidityText, heldScopeText, offeredScopeText, offerState, thresholdText, timeToTake, validityText, withoutLapsed } from './rules';

test.each([
  [{ fullBuyType: 0, fullBuyPrice: 100 }, '无门槛'],
  [{ fullBuyType: 1, fullBuyPrice: 100 }, '满100可用'],
  [{ fullBuyType: 1, fullBuyPrice: '100.00' as never }, '满100可用'],
] as const)('threshold of %j', (coupon, text) => {
  expect(thresholdText(coupon)).toBe(text);
});

test('scope: names from the record or the maps of the answer, missing ones left out', () => {
  const maps = { brandMap: { 1: '甲', 3: '丙' }, cateMap: { 1: '水泥' } };
  expect(offeredScopeText({ scopeType: 0 }, maps)).toBe('商品：全部商品');
  expect(offeredScopeText({ scopeType: 1, scopeIds: ['1', 2, 3] }, maps)).toBe('品牌：仅限[甲][丙]');
  expect(offeredScopeText({ scopeType: 2, scopeIds: [1] }, maps)).toBe('品类：仅限[水泥]');
  expect(offeredScopeText({ scopeType: 3, scopeIds: [1] }, maps)).toBe('分类：仅限');
  expect(offeredScopeText({ scopeType: 4, scopeIds: ['s1'] }, maps)).toBe('商品：部分商品');
  expect(heldScopeText({ scopeType: 3, brandNames: ['甲'], storeCateNames: ['砂石'] })).toBe('分类：仅限[砂石]');
  expect(heldScopeText({ scopeType: 1 })).toBe('品牌：仅限');
});

test('validity', () => {
  expect(validityText({ rangeDayType: 1, effectiveDays: 30, couponStartTime: '2024-01-01' })).toBe('领取后30天内有效');
  expect(validityText({ rangeDayType: 0, couponStartTime: '2024-1-1', couponEndTime: '2024-2-1' })).toBe('2024-1-1至2024-2-1');
  expect(validityText({ startTime: '2024-01-01T08:00:00', endTime: '2024-02-01T08:00:00' })).toBe('2024-01-01至2024-02-01');
});

test('a coupon granted for some days runs from today, over the end of the month', () => {
  jest.useFakeTimers({ now: new Date(2024, 1, 27, 12) });
  expect(grantedValidityText({ rangeDayType: 1, effectiveDays: 7 })).toBe('2024-02-27 至 2024-03-05');
  jest.useRealTimers();
});

test('granted coupons are repeated', () => {
  const coupons = [3, 0, 1].map((totalCount, i) => ({ couponId: `c${i}`, totalCount }) as GrantedCoupon);
  expect(eachGranted(coupons).map((coupon) => coupon.couponId)).toEqual(['c0', 'c0', 'c0', 'c2']);
});

test.each([
  [true, false, 'held'],
  [true, true, 'held'],
  [false, true, 'left'],
  [false, false, 'soldOut'],
])('taken %s, left %s: %s', (hasFetched, leftFlag, state) => {
  expect(offerState({ hasFetched, leftFlag })).toBe(state);
});

test.each([
  ['half an hour', 1800, [[0, '00:30'], [59, '00:30'], [60, '00:29'], [1799, '00:01'], [1800, undefined]]],
  ['two hours', 7200, [[0, '02:00'], [1, '01:59'], [7140, '00:01'], [7141, undefined]]],
  ['more than a day', 88200, [[0, '24:30']]],
  ['an end that has passed already', -5, [[0, '00:00']]],
  ['an unknown end', undefined, [[90, '']]],
] as const)('time to take a coupon: %s', (_, seconds, texts) => {
  for (const [passed, text] of texts) {
    expect([passed, timeToTake({ activityCountDown: seconds && seconds * 1000 }, passed * 1000)]).toEqual([passed, text]);
  }
});

test('what a lapsed coupon had ruled out in its store can be chosen again', () => {
  const coupons = [{ couponCodeId: 'a', chosen: true }, { couponCodeId: 'b', disabled: true }] as never;
  const info = { enableCoupons: { commonCoupons: [], stores: [{ storeId: 8, coupons }] }, couponTotalPrice: 5 };
  expect(withoutLapsed(info, [{ couponCodeId: 'b' }] as never).enableCoupons.stores[0]!.coupons).toEqual([{ couponCodeId: 'b', disabled: false }]);
});
