import { headTexts, offText } from './texts';

const maps = { brandMap: { 1: '磐石' }, cateMap: { 1: '水泥' } };

test.each([
  [{ scopeType: 1, brandIds: [1, 2], platformFlag: 1 }, '限品牌：仅限[磐石]', '限平台：全平台可用'],
  [{ scopeType: 2, cateIds: [1], platformFlag: 0, storeName: '固蓝' }, '限品类：仅限[水泥]', '限平台：固蓝'],
  [{ scopeType: 3, storeCateIds: [1] }, '限分类：仅限', '限平台：'],
  [{ scopeType: 4 }, '限商品：部分商品', '限平台：'],
  [{ scopeType: 9 as 4 }, '限商品：', '限平台：'],
  [{}, '限商品：', '限平台：'],
] as const)('head of the coupon %j', (coupon, scope, place) => {
  expect(headTexts({ ...maps, ...(coupon as object) })).toEqual(['以下商品可使用优惠券', scope, place]);
});

test('days are named once they are known', () => {
  expect(headTexts({ startTime: '2027-01-02 00:00:00', endTime: '2027-01-09 23:59:59' })[0]).toBe('2027-01-02至2027-01-09 以下商品可使用优惠券');
});

test('what it takes off', () => {
  expect([{}, { fullBuyType: 0, fullBuyPrice: 9, denomination: 5 } as const, { fullBuyType: 1, fullBuyPrice: 100, denomination: 0.5 } as const].map(offText)).toEqual([
    '满0减0',
    '满0减5',
    '满100减0.5',
  ]);
});
