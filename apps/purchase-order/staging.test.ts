import dayjs from 'dayjs';

import type { MarketingVO } from '../../api/marketing/records';
import type { MarketingProgress } from '../../api/purchase/records';
import { PurchaseListActor, type ChosenGift, type ListState } from './actor';
import { keptGifts, withGift } from './gifts';
import { stagedPurchase } from './staging';

const sku = (goodsInfoId: string, buyCount = 1) => ({ goodsInfoId, goodsId: `g${goodsInfoId}`, goodsInfoName: goodsInfoId, goodsStatus: 0, checked: true, buyCount }) as const;
const reduction: MarketingVO = { marketingId: 1, marketingType: 0, subType: 0, storeId: 9 };
const giving: MarketingVO = { marketingId: 2, marketingType: 2, subType: 4, storeId: 9 };
const reached: MarketingProgress = { marketingId: '1', marketingType: 0, subType: 0, lack: 0, fullReductionLevel: { reductionLevelId: 11, reduction: 5 } };
const reachedGifts: MarketingProgress = { marketingId: 2, marketingType: 2, subType: 4, lack: 0, fullGiftLevel: { giftLevelId: 22 } };
const gift = (goodsInfoId: string, giftLevelId = 21): ChosenGift => ({ marketingId: 2, giftLevelId, goodsInfoId, storeId: 9, goodsNum: 1 });

/** Two lines of a store, whose promotions are chosen by their ids. */
const list = (chosen: readonly number[], more: Partial<ListState> = {}): ListState => ({
  ...new PurchaseListActor().defaultState(),
  skus: [sku('a', 3), sku('b')],
  goodsMarketingMap: { a: [reduction, giving], b: [reduction, giving] },
  goodsMarketings: chosen.map((marketingId, place) => ({ goodsInfoId: 'ab'[place]!, marketingId: String(marketingId) })),
  storeMarketing: { 9: [reached, reachedGifts] },
  ...more,
});
const promotions = (state: ListState) => stagedPurchase(state).tradeMarketingList;

test.each<[string, ListState, object[]]>([
  ['reached by two lines', list([1, 1]), [{ marketingId: 1, marketingLevelId: 11, skuIds: ['a', 'b'], giftSkuIds: [] }]],
  ['not reached', list([1, 1], { storeMarketing: { 9: [{ ...reached, lack: 0.5 }] } }), []],
  ['not chosen', list([]), []],
  [
    'with gifts of a lower level',
    list([2, 1], { selectedMarketingGifts: [gift('x'), gift('y')] }),
    [
      { marketingId: 2, marketingLevelId: 21, skuIds: ['a'], giftSkuIds: ['x', 'y'] },
      { marketingId: 1, marketingLevelId: 11, skuIds: ['b'], giftSkuIds: [] },
    ],
  ],
  ['without a gift', list([2, 2]), []],
])('a promotion %s', (_, state, staged) => {
  expect(promotions(state)).toEqual(staged);
});

const day = (days: number) => dayjs().add(days, 'day').format();
const deposit = (goodsInfoId: string) =>
  ({ id: 5, bookingType: 1, handSelStartTime: day(-1), handSelEndTime: day(1), bookingSaleGoods: { goodsInfoId } }) as const;
const reserved = {
  id: 6,
  appointmentStartTime: day(-3),
  appointmentEndTime: day(-2),
  snapUpStartTime: day(-1),
  snapUpEndTime: day(1),
  appointmentSaleGood: { goodsInfoId: 'b' },
};

test.each<[string, Partial<ListState>, object[]]>([
  ['as they are', {}, [{ skuId: 'a', num: 3 }, { skuId: 'b', num: 1 }]],
  ['without what is not ticked or sold out', { skus: [{ ...sku('a'), checked: false }, { ...sku('c'), goodsStatus: 1 }, sku('b')] }, [{ skuId: 'b', num: 1 }]],
  ['without what takes a deposit', { sales: { bookingSaleVOList: [deposit('a')] } }, [{ skuId: 'b', num: 1 }]],
  ['with nothing but deposits', { sales: { bookingSaleVOList: [deposit('a'), deposit('b')] } }, [{ skuId: 'a', num: 3 }, { skuId: 'b', num: 1 }]],
  [
    'with a reservation',
    { sales: { appointmentSaleVOList: [reserved] } },
    [{ skuId: 'a', num: 3 }, { skuId: 'b', num: 1, isAppointmentSaleGoods: true, appointmentSaleId: 6 }],
  ],
])('lines %s', (_, more, staged) => {
  expect(stagedPurchase(list([], more)).tradeItems).toEqual(staged);
});

const offered = (productId: string, giftLevelId: number, giftType: 0 | 1) => ({ marketing: giving, level: { giftLevelId, giftType }, gift: { productId, productNum: 1 } });

test.each<[string, Parameters<typeof offered>, ReturnType<typeof withGift>]>([
  ['another of the level', ['y', 21, 0], [gift('x'), gift('y')]],
  ['the chosen one again', ['x', 21, 0], []],
  ['a second kind where there is one', ['y', 21, 1], '只可选择1种赠品哦~'],
  ['one of another level', ['y', 22, 0], '只可参加1个满赠活动哦'],
])('with a gift chosen, %s', (_, gifts, outcome) => {
  expect(withGift([gift('x')], offered(...gifts))).toEqual(outcome);
});

test.each([
  [{ lack: 0 }, 1],
  [{ lack: 3 }, 0],
  [{ lack: 0, fullGiftLevel: { giftLevelId: 23 } }, 0],
])('after a load that says %j, %d gifts are left', (change, left) => {
  expect(keptGifts([gift('x')], { 9: [reachedGifts] }, { 9: [{ ...reachedGifts, ...change }] })).toHaveLength(left);
});
