/** @jest-environment node */
import type { CouponCheckoutResponse } from '../../../api/coupons/records';
import type { TradeCommitResultVO, TradeConfirmResponse } from '../../../api/orders/answers';
import { customerNamed } from '../../accounts';
import { openShopFor } from '../../ask';
import { defaultAddress } from '../addresses/book';
import { orders } from '../orders/book';
import { points } from '../points/ledger';
import { orderLine, stage } from './staged';

const STORES = [1008, 1012];

function open() {
  const { shop, customer, ask } = openShopFor('buyer');
  const lines = ['环氧地坪漆 25kg', '切割环'].map((name) => {
    const { goodsInfos } = shop.catalog.articles.find(({ goods }) => goods.goodsName === name)!;
    return orderLine(shop, customer, goodsInfos[0]!, 3);
  });
  stage(customer, { lines });
  const commit = (more: object) =>
    ask<TradeCommitResultVO[]>('POST /trade/commit', {
      consigneeId: defaultAddress(customer)!.deliveryAddressId,
      storeCommitInfoList: STORES.map((storeId) => ({ storeId, payType: 0, invoiceType: -1, deliverWay: 1 })),
      ...more,
    });
  return { shop, customer, ask, commit };
}

test('the orders of two stores come to what the confirmation showed, and share coupon and points', async () => {
  const { shop, customer, ask, commit } = open();
  const coupon = customer.coupons.find(({ couponId }) => couponId === 'gift-20')!;
  const held = points.of(customer).balance;
  const { context: shown } = await ask<TradeConfirmResponse>('GET /trade/purchase');
  // The third of three pieces at 70 %.
  expect(shown).toMatchObject({ goodsTotalPrice: 3 * 465 + 3 * 420, discountsTotalPrice: 126 });
  const { context: off } = await ask<CouponCheckoutResponse>('POST /coupon-code/checkout-coupons', { couponCodeIds: [coupon.couponCodeId] });
  const request = STORES.map((storeId) => ({
    supplier: { storeId },
    consignee: { provinceId: 110000 },
    deliverWay: '1',
    tradePrice: { totalPrice: off.checkGoodsInfos!.filter((line) => line.storeId === storeId).reduce((sum, line) => sum + line.splitPrice, 0) },
  }));
  const { context: freights } = await ask<{ deliveryPrice: number }[]>('POST /trade/getFreight', request);
  const freight = freights.reduce((sum, { deliveryPrice }) => sum + deliveryPrice, 0);

  const { context: placed } = await commit({ commonCodeId: coupon.couponCodeId, points: 333 });
  const sum = placed.reduce((total, { price }) => total + price, 0);
  expect(sum).toBeCloseTo(shown.totalPrice - off.couponTotalPrice + freight - 3.33, 5);
  expect(new Set(placed.map(({ parentTid }) => parentTid)).size).toBe(1);

  const [first, second] = placed.map(({ tid }) => orders.of(shop).find(customer, tid));
  orders.of(shop).cancel(first!);
  expect([points.of(customer).balance, coupon.useStatus]).toEqual([held - second!.tradePrice.points!, 1]);
  orders.of(shop).cancel(second!);
  expect([points.of(customer).balance, coupon.useStatus]).toEqual([held, 0]);
});

test.each<[string, (call: ReturnType<typeof open>) => object]>([
  ["another customer's address", ({ shop }) => ({ consigneeId: defaultAddress(customerNamed(shop, 'company'))!.deliveryAddressId })],
  ['points beyond half of the amount', () => ({ points: 200_000 })],
  ['a coupon that has run out', ({ customer }) => ({ commonCodeId: customer.coupons.find(({ couponId }) => couponId === 'past-30')!.couponCodeId })],
  ['a store left out', () => ({ storeCommitInfoList: [{ storeId: 1008, payType: 0, invoiceType: -1 }] })],
  ['an invoice that the store does not issue', () => ({ storeCommitInfoList: STORES.map((storeId) => ({ storeId, payType: 0, invoiceType: 1 })) })],
])('%s is refused, and the purchase stays staged', async (_, more) => {
  const call = open();
  const count = orders.of(call.shop).all().length;
  expect((await call.commit(more(call))).code).not.toBe('K-000000');
  expect(orders.of(call.shop).all()).toHaveLength(count);
  expect((await call.commit({})).code).toBe('K-000000');
});
