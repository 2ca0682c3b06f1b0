/*
 * Pins the texts and choices that the shop derives from promotion and flash sale records.
 * Promotions are checked twice from the same fields, as one joined line and as a list of levels.
 * The flash sale cases cover which sale applies to a SKU, the share sold, and the tabs, first
 * scene and buttons of the channel. Some cases pass numbers as text, against the declared types,
 * because the rules must still calculate with them.
 */
import type { BookingSaleVO } from '../goods/records';
import type { FlashSaleGoodsVO, MarketingVO } from './records';
import {
  flashSaleOf,
  giftLevelText,
  levelGifts,
  levelTexts,
  presentScene,
  promotionText,
  rushButton,
  soldPercent,
  withAllCates,
} from './rules';

/**
 * The cast lets a case name only the fields that its rule reads.
 */
const marketing = (fields: Partial<MarketingVO>) => ({ marketingId: 1, ...fields }) as MarketingVO;

// The joined line writes its opening word once, as in 满100减10,200减30, while the list repeats it
// for each level. A full discount is a fraction, so 0.85 reads 8.5折; a multi-buy discount is
// already in tenths, so 5 reads 5折, and 0 makes the second piece free: 买1送1. Without levels both
// results are empty.
test.each([
  [
    { marketingType: 0, subType: 0, fullReductionLevelList: [{ fullAmount: 100, reduction: 10 }, { fullAmount: 200, reduction: 30 }] },
    '满100减10,200减30',
    ['满100减10', '满200减30'],
  ],
  [{ marketingType: 1, subType: 3, fullDiscountLevelList: [{ fullCount: 2, discount: 0.85 }] }, '满2件享8.5折', ['满2件享8.5折']],
  [
    { marketingType: 2, subType: 4, fullGiftLevelList: [{ giftLevelId: 1, fullAmount: 500 }, { giftLevelId: 2, fullAmount: 1000 }] },
    '满500,1000获赠品，赠完为止',
    ['满500', '满1000'],
  ],
  [
    { marketingType: 3, subType: 6, buyoutPriceLevelList: [{ choiceCount: 3, fullAmount: 100 }, { choiceCount: 5, fullAmount: 150 }] },
    '3件100元，5件150元',
    ['3件100元', '5件150元'],
  ],
  [{ marketingType: 4, subType: 7, halfPriceSecondPieceLevel: [{ number: 2, discount: 0 }] }, '买1送1', ['买1送1']],
  [
    { marketingType: 4, subType: 7, halfPriceSecondPieceLevel: [{ number: 2, discount: 5 }, { number: 3, discount: 3 }] },
    '第2件5折，3件3折',
    ['第2件5折', '第3件3折'],
  ],
  [{ marketingType: 0, subType: 0 }, '', []],
] as const)('promotion %#: %s', (fields, text, levels) => {
  expect(promotionText(marketing(fields as Partial<MarketingVO>))).toBe(text);
  expect(levelTexts(marketing(fields as Partial<MarketingVO>))).toEqual(levels);
});

test('gifts of a level; one that is not among the gift goods is left out', () => {
  const fullGiftDetailList = [{ productId: 's1', productNum: 2 }, { productId: 'x', productNum: 1 }];
  const level = { giftLevelId: 1, fullAmount: 0, fullCount: 3, fullGiftDetailList };
  const gift = { goodsId: 'g', goodsInfoId: 's1', goodsInfoName: '手套' };
  // The amount of 0 beside a count of 3 must not win, or the text would speak of 0 yuan. An absent
  // `giftType` reads like 0: all gifts.
  expect(giftLevelText(level)).toBe('满3件可获以下赠品，可选全部');
  expect(giftLevelText({ giftLevelId: 1, fullAmount: 100, giftType: 1 })).toBe('满100元可获以下赠品，可选1种');
  expect(levelGifts(level, [gift])).toEqual([{ sku: gift, num: 2 }]);
});

/**
 * By default the stock of 5 just covers the smallest purchase of 5, so a sale fits until a case
 * changes one of them.
 */
const sale = (fields: Partial<FlashSaleGoodsVO>) => ({ goodsInfoId: 's1', minNum: 5, stock: 5, ...fields }) as FlashSaleGoodsVO;

test('the last fitting flash sale of the SKU counts', () => {
  const sales = [sale({ id: 1 }), sale({ id: 2 }), sale({ id: 3, stock: 4 }), sale({ id: 4, goodsInfoId: 's2' })];
  const sku = { goodsInfoId: 's1' };
  // Sale 3 has 4 pieces for a minimum of 5 and sale 4 is for another SKU; of the two left, the
  // later wins.
  expect(flashSaleOf(sales, sku)?.id).toBe(2);
  expect(flashSaleOf([sale({ stock: 4 })], sku)).toBeUndefined();
  // Compared as text, '10' would come before '5' and the sale would be dropped.
  expect(flashSaleOf([sale({ stock: '10' as never, minNum: '5' as never })], sku)).toBeDefined();
  expect(flashSaleOf(undefined, sku)).toBeUndefined();
  // A SKU with points to pay or a booking sale gets no flash sale, even where one fits.
  expect(flashSaleOf(sales, { ...sku, buyPoint: 5 })).toBeUndefined();
  expect(flashSaleOf(sales, { ...sku, bookingSaleVO: {} as BookingSaleVO })).toBeUndefined();
});

test('share sold', () => {
  expect(soldPercent({ stock: 30, salesVolume: 70 })).toBe(70);
  // 14.5, which binary fractions make a little less.
  expect(soldPercent({ stock: 171, salesVolume: 29 })).toBe(15);
  // Nothing left and nothing sold would be 0 divided by 0; it has to read as sold out, not as NaN.
  expect(soldPercent({ stock: 0, salesVolume: 0 })).toBe(100);
  // Joined as text, 30 and 70 would make 3070 and a share of about 2.
  expect(soldPercent({ stock: '30' as never, salesVolume: 70 })).toBe(70);
});

test('channel: category tabs, first scene and buttons', () => {
  const cement = { cateId: 1, cateName: '水泥' };
  expect(withAllCates([cement]).map((cate) => cate.cateId)).toEqual([null, 1]);
  // A second pass must not add another tab for all categories.
  expect(withAllCates(withAllCates([cement]))).toHaveLength(2);
  expect(withAllCates([])).toEqual([]);

  const scenes = ['10:00', '14:00'].map((activityTime) => ({ activityDate: '2024-06-01', activityTime, status: '' }));
  expect(presentScene({ flashSaleActivityVOList: scenes, recentDate: '2024-06-01', recentTime: '14:00' })).toBe(1);
  // Without scenes the answer is -1, which is no usable index.
  expect(presentScene({ recentDate: '2024-06-01', recentTime: '14:00' })).toBe(-1);

  // An empty status is none of the texts in `sceneStatus`, so it counts as running.
  const texts = ['已结束', '次日预告', '', '抢购中'].map((status) => rushButton(status, 1).text);
  expect(texts).toEqual(['已结束', '即将开始', '去抢购', '去抢购']);
  // A 0 as second argument outweighs the running scene: the button goes dark and the share sold is
  // hidden.
  expect(rushButton('抢购中', 0)).toEqual({ text: '已抢完', lit: false, showSold: false });
});
