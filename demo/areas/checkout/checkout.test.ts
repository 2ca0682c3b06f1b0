/** @jest-environment node */
import type { CouponCheckoutResponse, CouponPageInfo } from '../../../api/coupons/records';
import { ON_SHELF } from '../../../api/goods/records';
import type { TradeCommitResultVO, TradeConfirmResponse } from '../../../api/orders/answers';
import { discountOf } from '../../../api/orders/rules';
import { freightRequests, orderSums, storeSum } from '../../../api/orders/sums';
import { maxUsablePoints } from '../../../api/points/rules';
import { add } from '../../../core/money';
import { customerNamed } from '../../accounts';
import { asking } from '../../ask';
import { Shop } from '../../shop';
import { addresses } from '../addresses/book';
import { orders } from '../orders/book';
import { points, pointsRules } from '../points/ledger';
import { purchases } from '../purchase/list';
import { freight } from './freight';

/** Always the same numbers, below `end`. */
function dice(seed: number) {
  // The state stays below 2147483647, so the product stays below 2 ** 53 and is exact. The seed
  // must not be 0, or each roll would be 0. For seed 7919 the first state is 382258049, and
  // `roll(5)` gives 4.
  let state = seed;
  return (end: number): number => {
    state = (state * 48271) % 2147483647;
    return state % end;
  };
}

/**
 * One shop and one session serve all tests here, so orders, staged purchases and switches carry
 * over from one test to the next.
 */
const shop = new Shop({ baseUrl: 'http://shop' });
const customer = customerNamed(shop, 'buyer');
const token = shop.customers.openSession(customer);
const ask = asking(shop);
const granted = async <T = unknown>(path: string, body?: object): Promise<T> => {
  const { code, message, context } = await ask<T>(path, body, token);
  // A refusal becomes an error that names the path and the code, so a step that should pass cannot
  // fail unnoticed.
  if (code !== 'K-000000') throw new Error(`${path}: ${code} ${message}`);
  return context;
};

/** Goods at any price, with promotions or without, that anybody can order. */
const goods = shop.catalog.articles
  .filter(({ terms }) => !terms.sale)
  .flatMap(({ goodsInfos }) => goodsInfos)
  .filter((sku) => sku.addedFlag === ON_SHELF && (sku.stock ?? 0) > 1000 && !sku.priceNegotiable && !sku.buyPoint && !sku.maxCount);

// Each round buys something at random, adds up the sums as the client does, commits, and compares
// the two. The random numbers depend on the seed alone, so a failing round can be repeated by
// itself. The order of the `roll` calls matters: an added or moved one changes all that follow in
// the round.
test('what the confirmation shows is what the shop charges, whatever is bought and chosen', async () => {
  // Counts the rounds in which each kind of sum was more than nothing, so that the test cannot
  // pass by comparing zeros.
  const seen = { promotions: 0, coupons: 0, points: 0, freight: 0, stores: 0 };
  for (let seed = 1; seed <= 150; seed++) {
    const roll = dice(seed * 7919);
    // About one round in five buys a suit, with an id from 801 to 803; the others buy loose goods.
    if (roll(5) === 0) await granted('POST /trade/suit-buy', { marketingId: 801 + roll(3) });
    else {
      const lines = Array.from({ length: 1 + roll(4) }, () => goods[roll(goods.length)]!);
      // The set drops a SKU drawn twice. The quantity lies above the SKU's minimum by 1 to 3, 1 to
      // 40 or 1 to 300, so small and large sums both occur.
      const tradeItemRequests = [...new Set(lines)].map((sku) => ({ skuId: sku.goodsInfoId, num: (sku.count ?? 0) + 1 + roll([3, 40, 300][roll(3)]!) }));
      await granted('POST /trade/immediate-buy', { tradeItemRequests });
    }
    const purchase = await granted<TradeConfirmResponse>('GET /trade/purchase');
    const stores = purchase.tradeConfirmItems.map(({ supplier }) => supplier.storeId);

    const usable = (purchase.couponCodes ?? []).filter(({ status }) => status === 0);
    // Takes at most one coupon for the platform, which goes by store id -1, and one for each
    // store. A roll of 0 skips that place, and `flatMap` drops the empty lists of places without a
    // coupon.
    const chosen = [-1, ...stores].flatMap((storeId) => (roll(3) ? (usable.find((one) => Number(one.storeId) === storeId) ?? []) : []));
    const checked = await granted<CouponCheckoutResponse>('POST /coupon-code/checkout-coupons', { couponCodeIds: chosen.map(({ couponCodeId }) => couponCodeId) });
    const couponPageInfo: CouponPageInfo = { enableCoupons: { commonCoupons: [], stores: [] }, ...checked };

    const address = addresses.of(customer)[roll(3)]!;
    const deliverWay = roll(4) ? 1 : 0;
    const answer = await granted<{ deliveryPrice: number }[]>('POST /trade/getFreight', freightRequests(purchase, address, deliverWay, couponPageInfo));
    // The freights come in the order of the stores on the confirmation; the sums below match them
    // by position.
    const freights = answer.map(({ deliveryPrice }) => deliveryPrice);
    // The sums without points are needed first, since the most points that may be used depend on
    // what is payable.
    const before = orderSums(purchase, { couponPageInfo, freights });
    const held = points.of(customer).balance;
    const most = maxUsablePoints({ payable: before.totalPrice, freight: before.totalDeliveryPrice, held }, pointsRules.maxDeductionRate);
    // The `+ 1` lets the roll reach `most` itself, so the upper limit is tried as well.
    const usePoint = roll(2) ? roll(most + 1) : 0;
    const shown = orderSums(purchase, { couponPageInfo, freights, usePoint });
    const parts = purchase.tradeConfirmItems.reduce((sum, store, place) => add(sum, storeSum(store, freights[place])), 0);
    // The sums of the stores leave coupons out, so they must exceed the total by just the coupon
    // amount. The seed sits in both arrays so that a failure names its round.
    expect([seed, parts]).toEqual([seed, add(before.totalPrice, before.couponTotal)]);

    const results = await granted<TradeCommitResultVO[]>('POST /trade/commit', {
      consigneeId: address.deliveryAddressId,
      commonCodeId: chosen.find(({ storeId }) => Number(storeId) === -1)?.couponCodeId,
      points: usePoint,
      storeCommitInfoList: stores.map((storeId) => ({
        storeId,
        payType: 0,
        invoiceType: -1,
        deliverWay,
        couponCodeId: chosen.find((one) => Number(one.storeId) === storeId)?.couponCodeId,
        deliveryType: { testDeliveryType: 1, orderTime: '2030-01-01 00:00:00' },
      })),
    });
    // This is the point of the test: the prices of the placed orders, one for each store, add up
    // to the total that the client showed.
    expect([seed, results.reduce((sum, { price }) => add(sum, price), 0)]).toEqual([seed, shown.totalPrice]);
    // The orders are given up again before the next round.
    for (const { tid } of results) await granted(`GET /trade/cancel/${tid}`);

    seen.promotions += Number(purchase.discountsTotalPrice > 0);
    seen.coupons += Number(shown.couponTotal > 0);
    seen.points += Number(usePoint > 0);
    seen.freight += Number(shown.totalDeliveryPrice > 0);
    // More than one store means that coupons, freight and points had to be split over several
    // orders.
    seen.stores += Number(stores.length > 1);
  }
  // Each kind of sum has had its turn.
  expect(Object.values(seen).every((times) => times > 15)).toBe(true);
});

const articleNamed = (name: string) => shop.catalog.articles.find((article) => article.goods.goodsName === name)!;
const total = async () => (await granted<TradeConfirmResponse>('GET /trade/purchase')).totalPrice;

test('a promotion counts once, and whoever chooses none gets the first that is reached', async () => {
  const [steel] = articleNamed('HRB400E 抗震螺纹钢').goodsInfos;
  const lines = [{ skuId: steel!.goodsInfoId, num: 60 }];
  const joined = { marketingId: 502, skuIds: [steel!.goodsInfoId] };
  purchases.of(customer).put(steel!.goodsInfoId, 60);
  await granted('PUT /trade/confirm', { tradeItems: lines, tradeMarketingList: [joined] });
  const once = await total();
  // Naming the same promotion twice is refused until the buyer insists with `forceConfirm`, and
  // even then the total below stays what it was with one.
  expect((await ask('PUT /trade/confirm', { tradeItems: lines, tradeMarketingList: [joined, joined] }, token)).code).toBe('K-999999');
  await granted('PUT /trade/confirm', { tradeItems: lines, tradeMarketingList: [joined, joined], forceConfirm: true });
  expect(await total()).toBe(once);

  // Its first promotion, gifts from 5000, is out of reach.
  const [expander] = articleNamed('HEA 混凝土膨胀剂').goodsInfos;
  await granted('POST /trade/immediate-buy', { tradeItemRequests: [{ skuId: expander!.goodsInfoId, num: 5 }] });
  // With no promotion chosen, the first one in reach applies, which takes 60 off the price of the
  // 5 pieces.
  expect(await total()).toBe(expander!.salePrice! * 5 - 60);
});

test('an order tells in one sum what two promotions of one kind take off', async () => {
  const lines = [['搅拌车减速机齿轮油 18L', 43], ['125泵管卡箍', 9]] as const;
  // `skus` keeps the order of `lines`, so the quantity of each is found by its position.
  const skus = lines.map(([name]) => articleNamed(name).goodsInfos[0]!);
  await granted('POST /trade/immediate-buy', { tradeItemRequests: skus.map(({ goodsInfoId }, place) => ({ skuId: goodsInfoId, num: lines[place]![1] })) });
  const { discountsTotalPrice } = await granted<TradeConfirmResponse>('GET /trade/purchase');
  // One entry is enough only because both goods belong to the same store; a second store without
  // its entry would be refused.
  const storeCommitInfoList = [{ storeId: skus[0]!.storeId, payType: 0, invoiceType: -1, deliverWay: 1 }];
  const [placed] = await granted<TradeCommitResultVO[]>('POST /trade/commit', { consigneeId: addresses.of(customer)[0]!.deliveryAddressId, storeCommitInfoList });
  const { tradePrice, tradeMarketings } = orders.of(shop).find(customer, placed!.tid);
  // Both promotions stay listed on the order, while their amounts are merged into one entry of
  // kind 0 that equals the whole discount of the confirmation.
  expect([tradeMarketings!.length, discountOf(tradePrice, 0)]).toEqual([2, discountsTotalPrice]);
});

// The first two rows stand on either side of the limit: 9,999.99 still costs 30 and 10,000 is
// free. The third shows that an order that is not delivered costs nothing, however small.
test.each([
  [9_999.99, 1, 30],
  [10_000, 1, 0],
  [50, 0, 0],
])('the freight of %d yuan, delivered: %d, is %d', (amount, deliverWay, price) => {
  const { store } = articleNamed('PVC-U 排水管');
  expect(freight(store, { provinceId: 330000 }, amount, deliverWay)).toBe(price);
});

test('nobody gets more than the limit by ordering again, and a closed store sells nothing', async () => {
  const { limited } = shop.catalog.special;
  const stage = async (num: number) => (await ask('POST /trade/immediate-buy', { tradeItemRequests: [{ skuId: limited.goodsInfoId, num }] }, token)).code;
  const storeCommitInfoList = [{ storeId: limited.storeId, payType: 0, invoiceType: -1, deliverWay: 1 }];
  // Exactly the limit is allowed. Once that order is placed, a single further piece is refused, so
  // earlier orders count towards the limit.
  expect(await stage(limited.maxCount!)).toBe('K-000000');
  await granted('POST /trade/commit', { consigneeId: addresses.of(customer)[0]!.deliveryAddressId, storeCommitInfoList });
  expect(await stage(1)).toBe('K-030005');

  const { store, goodsInfos } = articleNamed('HEA 混凝土膨胀剂');
  const buy = async () => (await ask('POST /trade/immediate-buy', { tradeItemRequests: [{ skuId: goodsInfos[0]!.goodsInfoId, num: 5 }] }, token)).code;
  shop.catalog.closeStore(store);
  // Goods of a closed store are refused with the same code as goods off the shelf, and can be
  // bought again as soon as the store opens.
  expect(await buy()).toBe('K-030001');
  shop.catalog.openStore(store);
  expect(await buy()).toBe('K-000000');
});

test('companies pay the price that they see', () => {
  const { enterprise } = shop.catalog.special;
  // A function, so that the price is asked for anew after the switch has changed.
  const price = () => shop.catalog.unitPrice(customerNamed(shop, 'company'), enterprise, 1);
  expect(price()).toBe(enterprise.enterPrisePrice);
  // The client shows no other prices then.
  shop.switches.companies = false;
  expect(price()).toBe(enterprise.salePrice);
  // The switch belongs to the shared shop, so it is set back.
  shop.switches.companies = true;
});
