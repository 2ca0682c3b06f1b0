/*
 * Checks the wording for promotions against one example of each kind, with gifts both by amount
 * and by count. The same examples serve the headings, the progress and the gift levels, so a
 * changed number shows up in several tests. Non-breaking spaces are replaced by common ones in the
 * two tables to keep them readable.
 */
import { marketingType, subType, type MarketingVO } from '../../api/marketing/records';
import { countText, giftHeading, headTexts, progressText } from './texts';

/**
 * The times of day are there to be dropped: the texts name the day only.
 */
const days = { marketingId: 1, beginTime: '2026-03-01T00:00:00', endTime: '2026-03-31T12:00:00' };
const { reduction, discount, gift, bundle, multiBuy } = marketingType;

/**
 * Checked with satisfies and not declared as MarketingVO, so that the level lists keep their exact
 * types and need no check for undefined further down.
 */
const promotions = {
  reduction: {
    ...days, marketingType: reduction, subType: subType.reductionByAmount,
    fullReductionLevelList: [{ reductionLevelId: 1, fullAmount: 100, reduction: 10 }, { reductionLevelId: 2, fullAmount: 200, reduction: 30 }],
  },
  discount: {
    ...days, marketingType: discount, subType: subType.discountByCount,
    fullDiscountLevelList: [{ discountLevelId: 1, fullCount: 3, discount: 0.85 }],
  },
  gift: {
    ...days, marketingType: gift, subType: subType.giftByAmount,
    fullGiftLevelList: [{ giftLevelId: 1, fullAmount: 100 }, { giftLevelId: 2, fullAmount: 200 }],
  },
  giftByCount: { ...days, marketingType: gift, subType: subType.giftByCount, fullGiftLevelList: [{ giftLevelId: 1, fullCount: 5, giftType: 1 }] },
  bundle: { ...days, marketingType: bundle, subType: subType.bundle, buyoutPriceLevelList: [{ reductionLevelId: 1, choiceCount: 3, fullAmount: 99 }] },
  multiBuy: {
    ...days, marketingType: multiBuy, subType: subType.multiBuy,
    halfPriceSecondPieceLevel: [{ id: 1, number: 2, discount: 0 }, { id: 2, number: 3, discount: 5 }],
  },
} satisfies Record<string, MarketingVO>;

/**
 * Widens an example to MarketingVO, so that each kind can be handed on in the same way.
 */
const of = (name: keyof typeof promotions): MarketingVO => promotions[name];

// Discounts are told in tenths: 0.85 becomes 8.5折. For multiBuy, a second piece at 0 reads as
// 买1送1, and a third at 5 as 第3件5折.
test.each([
  ['reduction', '～2026-03-31 以下商品可参加满减活动', '满100减10,满200减30'],
  ['discount', '～2026-03-31 以下商品可参加满折活动', '满3件享8.5折'],
  ['gift', '至2026-03-31 以下商品可参加满赠活动', '赠品赠完为止', '满100 ,200获赠品'],
  ['giftByCount', '至2026-03-31 以下商品可参加满赠活动', '赠品赠完为止', '满5件获赠品'],
  ['bundle', '～2026-03-31 以下商品可参加 打包一口价活动', '3件99元'],
  ['multiBuy', '～2026-03-31 以下商品可参加多买多惠活动', '买1送1,第3件5折'],
] as const)('a promotion of the kind "%s" is headed by its days and levels', (name, when, ...levels) => {
  const [first, ...others] = headTexts(of(name));
  // The begin is cut off only if it is the expected day, so a wrong one stays in the text and
  // fails the test.
  expect([first!.replaceAll('\u00a0', ' ').replace(/^2026-03-01/, ''), ...others]).toEqual([when, ...levels]);
  // One missing end is enough to leave out the levels as well.
  expect(headTexts({ ...of(name), endTime: undefined })).toEqual([]);
});

// The last row has no lack at all: that counts as not reached, and ¥0 is shown. A multiBuy that is
// reached has no gain to name, so its text ends after the space.
test.each([
  ['reduction', { lack: 0, discount: 30 }, '满足条件 可减¥30'],
  ['discount', { lack: 0, discount: 0.9 }, '满足条件 可享9折'],
  ['gift', { lack: 0 }, '满足条件 可获赠品'],
  ['bundle', { lack: 0, discount: 12.5 }, '满足条件 已减12.5元'],
  ['multiBuy', { lack: 0, discount: 8 }, '满足条件 '],
  ['reduction', { lack: 50 }, '未满足条件 还差¥50'],
  ['discount', { lack: 2 }, '未满足条件 还差2件'],
  ['gift', {}, '未满足条件 还差¥0'],
] as const)('progress with the kind "%s", %j: %s', (name, progress, text) => {
  const { marketingType: kind } = of(name);
  expect(progressText({ ...progress, marketingType: kind }, of(name)).replace('\u00a0', ' ')).toBe(text);
});

// Of the buy counts 0, 2 and 3 only two are above zero, hence 2种. An absent giftType means all the
// gifts, 1 means one of them.
test('lines without pieces are no kinds of goods, and gifts are chosen all together or one of them', () => {
  const goodsInfoList = [0, 2, 3].map((buyCount, place) => ({ goodsId: 'g', goodsInfoId: String(place), goodsInfoName: '', buyCount }));
  expect(countText({ marketingType: gift, goodsInfoList, totalCount: 5, totalAmount: 99.5 })).toBe('已选2种5件\u00a0商品总价\u00a0¥99.50');
  expect(giftHeading(subType.giftByAmount, promotions.gift.fullGiftLevelList[0]!)).toBe('满100可获以下赠品， 可选全部');
  expect(giftHeading(subType.giftByCount, promotions.giftByCount.fullGiftLevelList[0]!)).toBe('满5件可获以下赠品， 可选一种');
});
