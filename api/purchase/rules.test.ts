import type { MarketingProgress } from './records';
import { guestPurchases, reachedLevelId } from './rules';

test.each<[unknown, Partial<MarketingProgress>]>([
  [1, { marketingType: 0, fullReductionLevel: { reductionLevelId: 1, reduction: 5 } }],
  [2, { marketingType: 1, fullDiscountLevel: { discountLevelId: 2, discount: 0.8 } }],
  [3, { marketingType: 2, fullGiftLevel: { giftLevelId: 3 } }],
  [4, { marketingType: 3, buyoutPriceLevel: { reductionLevelId: 4, choiceCount: 2, fullAmount: 9 } }],
  [5, { marketingType: 4, halfPriceSecondPieceLevel: { id: 5, number: 2, discount: 5 } }],
  [undefined, { marketingType: 2, fullGiftLevel: { giftLevelId: 3 }, lack: 0.01 }],
])('level %s for %j', (id, progress) => {
  expect(reachedLevelId({ marketingId: 9, subType: 0, lack: 0, marketingType: 0, ...progress })).toBe(id);
});

test('a visitor keeps the quantities and marks what is no longer sold', () => {
  const goodsInfos = [
    { goodsInfoId: 'a', goodsId: 'g', goodsInfoName: 'A', buyCount: 3, goodsStatus: 1 },
    { goodsInfoId: 'b', goodsId: 'g', goodsInfoName: 'B', buyCount: 1, goodsStatus: 2 },
  ] as const;
  expect(guestPurchases({ goodsInfos: [...goodsInfos] })).toEqual([
    { goodsInfoId: 'a', goodsNum: 3, invalid: false },
    { goodsInfoId: 'b', goodsNum: 1, invalid: true },
  ]);
});
