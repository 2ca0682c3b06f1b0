import dayjs from 'dayjs';

import type { GoodsInfo } from '../goods/records';
import type { MarketingProgress } from './records';
import { isLocked, lineOffer, linePrice, progressTexts, quantityProblem, reachedLevelId } from './rules';

const progress = (record: Partial<MarketingProgress>): MarketingProgress => ({ marketingId: 9, subType: 0, lack: 0, marketingType: 0, ...record });

test.each<[unknown, Partial<MarketingProgress>]>([
  [1, { marketingType: 0, fullReductionLevel: { reductionLevelId: 1, reduction: 5 } }],
  [2, { marketingType: 1, fullDiscountLevel: { discountLevelId: 2, discount: 0.8 } }],
  [3, { marketingType: 2, fullGiftLevel: { giftLevelId: 3 }, lack: undefined }],
  [4, { marketingType: 3, buyoutPriceLevel: { reductionLevelId: 4, choiceCount: 2, fullAmount: 9 }, lack: -1 }],
  [5, { marketingType: 4, halfPriceSecondPieceLevel: { id: 5, number: 2, discount: 5 } }],
  [undefined, { marketingType: 2, fullGiftLevel: { giftLevelId: 3 }, lack: 0.01 }],
])('level %s for %j', (id, record) => {
  expect(reachedLevelId(progress(record))).toBe(id);
});

const reduction = { fullReductionLevel: { fullAmount: 100, fullCount: 3, reduction: 10 } };
const discount = { marketingType: 1, fullDiscountLevel: { fullAmount: 100, discount: 0.9 } } as const;
const bundle = { marketingType: 3, subType: 6, buyoutPriceLevel: { choiceCount: 3, fullAmount: 99 } } as const;
const multiBuy = (tenths: number) => ({ marketingType: 4, subType: 7, halfPriceSecondPieceLevel: { number: 2, discount: tenths } }) as const;

test.each<[string, string, Partial<MarketingProgress>]>([
  ['满减', '满100元减10元，还差20元', { ...reduction, lack: 20 }],
  ['满减', '满3件减10元，还差1件', { ...reduction, subType: 1, lack: 1 }],
  ['满减', '您已满足满100元减10', reduction],
  ['满减', '满20000元减300元，还差0.5元', { fullReductionLevel: { fullAmount: '20000.00' as never, reduction: '300.00' as never }, lack: '0.50' as never }],
  ['满减', '您已满足满3件减10', { ...reduction, subType: 1 }],
  ['满折', '还差0.5元', { ...discount, subType: 2, lack: 0.5 }],
  ['满折', '', { ...discount, subType: 3 }],
  ['满赠', '还差2件', { marketingType: 2, subType: 5, fullGiftLevel: { giftLevelId: 1, fullCount: 3 }, lack: 2 }],
  ['3件99元', '还差1件', { ...bundle, lack: 1 }],
  ['3件99元', '您已满足满3件', bundle],
  ['第2件5折', '还差1件', { ...multiBuy(5), lack: 1 }],
  ['第2件5折', '', multiBuy(5)],
  ['买1送1', '还差2件', { ...multiBuy(0), lack: 2 }],
  ['您已满足买1送1', '', multiBuy(0)],
  ['优惠', '还差2件', { marketingType: 9 as never, subType: 99 as never, lack: 2 }],
])('%s %s', (tag, text, record) => {
  expect(progressTexts(progress(record))).toEqual({ tag, text });
});

const sku = (record: Partial<GoodsInfo>): GoodsInfo => ({ goodsInfoId: 'a', goodsId: 'g', goodsInfoName: 'A', stock: 100, goodsStatus: 0, salePrice: 12, ...record });

test.each<[string | undefined, Partial<GoodsInfo>]>([
  ['', { buyCount: 1 }],
  ['最小采购量:10', { count: 10, maxCount: 20, stock: 15, buyCount: 5 }],
  ['库存15', { count: 10, maxCount: 20, stock: 15, buyCount: 18 }],
  ['可购20', { count: 10, maxCount: 20, stock: 30, buyCount: 25 }],
  ['最小采购量:10|可购5', { count: 10, maxCount: 5, buyCount: 7 }],
  ['', { maxCount: 0, buyCount: 100 }],
  ['可购0', { maxCount: 0, buyCount: 101 }],
  ['', { count: '5' as never, stock: '15600' as never, buyCount: '20' as never }],
  [undefined, { stock: 0, buyCount: 5 }],
  [undefined, { stock: 4, count: 5, buyCount: 3 }],
  [undefined, { delFlag: 1, buyCount: 101 }],
  [undefined, { addedFlag: 0, buyCount: 101 }],
])('%s: %j', (problem, record) => {
  expect(quantityProblem(sku(record))).toBe(problem);
});

const steps = [10, 1, 50].map((count) => ({ intervalPriceId: count, goodsInfoId: 'a', count, price: 11 - count / 10 }));

test.each([
  [12, 0, 10],
  ['9' as never, 0, 10.9],
  [50, 0, 6],
  [0, 0, 12],
  [50, 1, 10.9],
  [1, 2, 10.9],
])('%d pieces of goods with state %d cost %d each', (buyCount, goodsStatus, price) => {
  expect(linePrice(sku({ buyCount, goodsStatus: goodsStatus as 0 }), steps)).toBe(price);
});

const day = (days: number) => dayjs().add(days, 'day').format();
const reservable = (start: number, end: number, saleStart: number, saleEnd: number, price?: number) => ({
  id: 1,
  appointmentStartTime: day(start),
  appointmentEndTime: day(end),
  snapUpStartTime: day(saleStart),
  snapUpEndTime: day(saleEnd),
  appointmentSaleGood: { goodsInfoId: 'a', price },
});
const ahead = (start: number, end: number, bookingPrice?: number) =>
  ({ id: 2, bookingType: 0, bookingStartTime: day(start), bookingEndTime: day(end), bookingSaleGoods: { goodsInfoId: 'a', bookingPrice } }) as const;

test.each([
  ['being reserved', { appointmentSaleVOList: [reservable(-1, 1, 2, 3, 9)] }, true, 9, ['预约中']],
  ['reserved and waiting', { appointmentSaleVOList: [reservable(-2, -1, 1, 3)] }, true, 12, ['预约结束']],
  ['sold to who has reserved', { appointmentSaleVOList: [reservable(-3, -2, -1, 3, 9)] }, false, 9, ['抢购中']],
  ['no longer sold', { appointmentSaleVOList: [reservable(-5, -4, -3, -1, 9)] }, true, 9, []],
  ['sold ahead', { bookingSaleVOList: [ahead(-1, 1, 0)] }, true, 0, ['预售中']],
  ['sold ahead in a while', { bookingSaleVOList: [ahead(1, 2, 8)] }, false, 12, []],
])('goods %s', (_, sales, locked, price, states) => {
  const terms = { sales, isEdited: false, isDistributing: false, hasEnterprisePrices: false };
  expect(isLocked(sku({}), sales)).toBe(locked);
  expect(lineOffer(sku({}), terms)).toEqual({ outOfStock: false, price, states });
  expect(lineOffer(sku({}), { ...terms, isEdited: true }).price).toBe(12);
  expect(lineOffer(sku({ buyPoint: 5 }), terms).price).toBe(12);
});

test.each<[string, Partial<GoodsInfo>, object, unknown]>([
  ['to a company', {}, {}, 10],
  ['to a company, with codes as texts', { enterPriseAuditStatus: '2' as never }, {}, 10],
  ['to a company, sold out', { stock: 0 }, {}, 10.9],
  ['to a company, sold out, while tidying up', { stock: 0 }, { isEdited: true }, 10],
  ['to a distributor', { distributionGoodsAudit: 2 }, { isDistributing: true }, 12],
  ['to a distributor, with codes as texts', { distributionGoodsAudit: '2' as never }, { isDistributing: true }, 12],
  ['to others, with codes as texts', { priceType: '1' as never }, { hasEnterprisePrices: false }, 10.9],
  ['by agreement', { priceNegotiable: true }, {}, '价格面议'],
])('goods sold %s', (_, record, terms, price) => {
  const goods = sku({ priceType: 1, buyCount: 1, enterPriseAuditStatus: 2, enterPrisePrice: 10, ...record });
  expect(lineOffer(goods, { intervalPrices: steps, sales: {}, isEdited: false, isDistributing: false, hasEnterprisePrices: true, ...terms }).price).toBe(price);
});
