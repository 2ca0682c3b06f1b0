/** @jest-environment node */
import type { CountInviteCustomerResponse, Performance } from '../../../api/distribution/performance';
import type { DistributionCustomerByCustomerIdResponse } from '../../../api/distribution/records';
import type { GoodsInfo } from '../../../api/goods/records';
import type { TradeCommitResultVO } from '../../../api/orders/answers';
import type { TradeVO } from '../../../api/orders/records';
import type { Page } from '../../../api/page';
import { customerNamed } from '../../accounts';
import { asking } from '../../ask';
import type { Customer } from '../../customers';
import { createServer } from '../../server';
import { Shop } from '../../shop';
import { addresses, defaultAddress } from '../addresses/book';
import { orders, type Order } from '../orders/book';
import { returns, shippedNow } from '../orders/returns';
import { wallet } from '../wallet/ledger';
import { storeBags } from './programme';

const DAY = 86_400_000;

/**
 * Gives each test a shop of its own, so that balances and orders of one don't reach another. `as`
 * speaks for a customer through the API, and `buy` takes a purchase through checkout.
 */
function open() {
  const shop = new Shop({ baseUrl: 'http://shop' });
  const ask = asking(shop);
  const as = (customer: Customer) => {
    const token = shop.customers.openSession(customer);
    return async <T>(path: string, body: object = {}): Promise<T> => {
      // The path begins with the method, and a GET goes out without a body.
      const { code, message, context } = await ask<T>(path, path.startsWith('GET') ? undefined : body, token);
      // Refusals become errors with the shop's own message, which is what the tests match in
      // `rejects.toThrow`.
      if (code !== 'K-000000') throw new Error(message);
      return context;
    };
  };
  // Stages the goods first, then commits what is staged; the commit itself names just the address
  // and the store. The result is the order from the book, not the API's answer, so a test can pay
  // or ship it and watch its fields change.
  const buy = async (customer: Customer, staging: string, body: object, storeId: number) => {
    const granted = as(customer);
    await granted(staging, body);
    // The customer needs a default address, or this fails.
    const { deliveryAddressId: consigneeId } = defaultAddress(customer)!;
    const [placed] = await granted<TradeCommitResultVO[]>('POST /trade/commit', { consigneeId, storeCommitInfoList: [{ storeId, payType: 0, invoiceType: -1, deliverWay: 1 }] });
    return orders.of(shop).find(customer, placed!.tid);
  };
  return { shop, as, buy };
}

/**
 * Takes a return of the first line through every step. Commission changes with the last one, since
 * `followReturns` waits for the state COMPLETED.
 */
function giveBack(shop: Shop, order: Order, num: number): void {
  const book = returns.of(shop);
  const returnItems = [{ ...order.tradeItems[0]!, num }];
  const returnPrice = { applyStatus: false, applyPrice: 0, totalPrice: book.worth(order, returnItems).price } as const;
  const one = book.apply(order, { tid: order.id, returnReason: { 1: 0 }, returnWay: { 0: 0 }, description: '质量问题', images: [], returnItems, returnPrice }, true);
  book.approve(one);
  book.deliver(one, shippedNow('shunfeng', '顺丰速运', 'SF1', Date.now()));
  book.receive(one);
  book.refund(one);
}

test('whoever has bought a gift bag earns by the orders of the invited, once they are completed', async () => {
  const { shop, as, buy } = open();
  const book = orders.of(shop);
  const buyer = customerNamed(shop, 'buyer');
  // The third bag is the one that is sold out, as the refusal below shows.
  const [bag, , gone] = storeBags(shop);
  await expect(as(buyer)('POST /trade/store-bags-buy', { goodsInfoId: gone!.goodsInfoId })).rejects.toThrow('库存不足');
  // Payment is enough to become a distributor; the bag needn't have been shipped.
  book.pay(await buy(buyer, 'POST /trade/store-bags-buy', { goodsInfoId: bag!.goodsInfoId }, Number(bag!.storeId)));
  expect(await as(buyer)('GET /distribute/check/loginIsDistributor')).toBe(true);
  await expect(as(buyer)('POST /trade/store-bags-buy', { goodsInfoId: bag!.goodsInfoId })).rejects.toThrow('您已是分销员');

  const phone = '13900000001';
  // Claims the phone number for the inviter through the web form, so it goes to the server as form
  // data and not through `ask`.
  const claim = ({ customerId }: Customer) =>
    createServer(shop).request(`/h5/register/${customerId}`, {
      method: 'POST',
      headers: { 'content-type': 'application/x-www-form-urlencoded' },
      body: `phone=${phone}`,
    });
  await claim(buyer);
  // Too late for anybody else.
  await claim(customerNamed(shop, 'distributor'));
  // The account is added after the claims, and the first claim is the one that holds: the orders
  // below name the buyer as the earner.
  const friend = shop.customers.add({ account: phone, name: '新朋友' });
  // A new customer has no address, and `buy` can't do without one.
  addresses.add(friend, { ...defaultAddress(buyer)!, customerId: friend.customerId });
  const { goodsInfoId: skuId, distributionCommission = 0, storeId } = shop.catalog.special.distribution;
  const purchase = () => buy(friend, 'POST /trade/immediate-buy', { tradeItemRequests: [{ skuId, num: 50 }] }, Number(storeId));
  // One order is to be completed and the other cancelled. They are bought one after the other,
  // because each purchase stages its goods before committing them.
  const [order, other] = [await purchase(), await purchase()];
  // Fifty pieces, rounded to cents: a commission of 0.333 each would give 1665 / 100 = 16.65.
  const commission = Math.round(distributionCommission * 5000) / 100;
  expect(order).toMatchObject({ inviteeId: buyer.customerId, commission, tradeItems: [{ isAccountStatus: 0 }] });

  // The balance is compared with this one, so money that was there before doesn't matter.
  const before = wallet.of(buyer).balance();
  book.cancel(other);
  book.pay(order);
  book.ship(order);
  book.receive(order);
  // 1 stands for earned and 2 for lost; both lines began at 0 when the orders were placed.
  expect([order, other].map(({ tradeItems }) => tradeItems[0]!.isAccountStatus)).toEqual([1, 2]);
  expect(wallet.of(buyer).balance() - before).toBeCloseTo(commission);
  // The earner may look at the payment of an invited customer's order, while somebody unrelated is
  // told that there is no such order.
  expect(await as(buyer)('GET /trade/payOrder/' + order.id)).toHaveLength(1);
  await expect(as(customerNamed(shop, 'newcomer'))('GET /trade/distribute/' + order.id)).rejects.toThrow('订单不存在');

  // Goods that come back take their part of the commission along, at last the rank that was bought.
  giveBack(shop, order, 20);
  // 30 of 50 pieces remain, so the line keeps 30 / (30 + 20) = 0.6 of its commission, and the
  // difference leaves the wallet.
  expect(wallet.of(buyer).balance() - before).toBeCloseTo(commission * 0.6);
  // Nothing is left of the line now, so it turns to 2 and the order's commission to 0.
  giveBack(shop, order, 30);
  expect([wallet.of(buyer).balance() - before, order.commission, order.tradeItems[0]!.isAccountStatus]).toEqual([expect.closeTo(0), 0, 2]);
  const bagOrder = book.of(buyer).find(({ storeBagsFlag }) => storeBagsFlag === 1)!;
  // The bag is delivered first so that it can be given back at the end.
  book.ship(bagOrder);
  book.receive(bagOrder);

  // With the switch off, the buyer doesn't count as a distributor and a new order of the friend
  // gets no earner.
  shop.switches.distribution = false;
  expect([await as(buyer)('GET /distribute/check/loginIsDistributor'), (await purchase()).inviteeId]).toEqual([false, undefined]);
  // Switched on again, so that the final "false" comes from the returned bag and not from the
  // switch.
  shop.switches.distribution = true;
  giveBack(shop, bagOrder, 1);
  expect(await as(buyer)('GET /distribute/check/loginIsDistributor')).toBe(false);
});

test('a gold distributor gets a tenth more than the others, as the goods tell him', async () => {
  const { shop, as, buy } = open();
  const gold = customerNamed(shop, 'distributor');
  const { goodsInfoId: skuId, distributionCommission = 0, storeId } = shop.catalog.special.distribution;
  const { goodsInfos } = await as(gold)<{ goodsInfos: GoodsInfo[] }>(`GET /goods/spu/${skuId}/2`);
  const shown = goodsInfos.find(({ goodsInfoId }) => goodsInfoId === skuId)!.distributionCommission!;
  // One decimal allows a difference below 0.05, as the amount shown may be rounded.
  expect(shown).toBeCloseTo(distributionCommission * 1.1, 1);
  const order = await buy(gold, 'POST /trade/immediate-buy', { tradeItemRequests: [{ skuId, num: 50 }] }, Number(storeId));
  // The rate must go in once: applied again to the amount shown, it would make 1.21 times the
  // plain commission.
  expect(order.commission).toBeCloseTo(shown * 50);
});

test('figures come to what the orders say, and are the own ones only', async () => {
  const { shop, as } = open();
  const distributor = customerNamed(shop, 'distributor');
  const granted = as(distributor);
  const { distributionCustomerVO } = await granted<DistributionCustomerByCustomerIdResponse>('GET /distribute/distributor-info');
  const request = { distributionId: distributionCustomerVO!.distributionId, dateCycleEnum: '1' };
  // The page has to hold all the distributor's orders, or the sums below would fall short of the
  // figures.
  const { content } = await granted<Page<TradeVO>>('POST /trade/customer/page', { pageSize: 100, flowState: '' });
  expect(content.filter(({ tradePrice }) => !tradePrice?.totalPrice)).toEqual([]);
  // The expected figures cover paid orders of the 30 days up to last midnight; those of today are
  // left out.
  const sold = content.filter(({ tradeState }) => {
    const at = new Date(tradeState!.createTime!);
    const today = new Date().setHours(0, 0, 0, 0);
    return tradeState!.payState === 'PAID' && +at < today && +at >= today - 30 * DAY;
  });
  const sum = (values: readonly (number | undefined)[]) => values.reduce<number>((all, one) => all + (one ?? 0), 0);
  const { dataList = [], totalSaleAmount, totalCommission } = await granted<Performance>('POST /distribution/performance/day', request);
  expect(totalSaleAmount).toBeCloseTo(sum(sold.map(({ tradePrice }) => tradePrice!.totalPrice)));
  expect(totalCommission).toBeCloseTo(sum(sold.map(({ commission }) => commission)));
  expect(sum(dataList.map(({ saleAmount }) => saleAmount))).toBeCloseTo(totalSaleAmount!);
  // The same request from another customer is refused, since the distribution id has to be the
  // caller's own.
  await expect(as(customerNamed(shop, 'buyer'))('POST /distribution/performance/day', request)).rejects.toThrow('您还不是分销员');

  const { inviteNum, validInviteNum, myCustomerNum } = await granted<CountInviteCustomerResponse>('POST /customer/count-invite-customer');
  const totalOf = async (list: string) => (await granted<Page<object>>(`POST /customer/page-${list}`)).totalElements;
  // Each count has to equal the length of its list; the lists are named in the same order as the
  // counts.
  expect(await Promise.all(['invite-customer', 'valid-invite-customer', 'my-customer'].map(totalOf))).toEqual([inviteNum, validInviteNum, myCustomerNum]);
});
