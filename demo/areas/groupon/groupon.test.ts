/** @jest-environment node */
import type { GrouponGoodsViewByIdResponse } from '../../../api/goods/detail';
import type { TradeCommitResultVO } from '../../../api/orders/answers';
import { accounts, customerNamed } from '../../accounts';
import { asking } from '../../ask';
import { Shop } from '../../shop';
import { defaultAddress } from '../addresses/book';
import { orders } from '../orders/book';
import { returns } from '../orders/returns';
import { groups } from './groups';

/**
 * Sets up a new shop and, for each account, the steps of a purchase. `order` has to stage before
 * it commits, since the commit names no goods and takes what is staged. That belongs to the
 * customer, not to the session, so a later `as` with the same name carries on.
 */
function open() {
  const shop = new Shop({ baseUrl: 'http://shop' });
  const ask = asking(shop);
  const { groupBuy } = shop.catalog.special;
  const as = (name: keyof typeof accounts) => {
    const customer = customerNamed(shop, name);
    const token = shop.customers.openSession(customer);
    const stage = (grouponNo?: string) =>
      ask('POST /trade/groupon-buy', { goodsInfoId: groupBuy.goodsInfoId, buyCount: 1, openGroupon: !grouponNo, grouponNo }, token);
    const commit = (payType = 0) => {
      const storeCommitInfoList = [{ storeId: groupBuy.storeId, payType, invoiceType: -1, deliverWay: 1 }];
      return ask<TradeCommitResultVO[]>('POST /trade/commit', { consigneeId: defaultAddress(customer)!.deliveryAddressId, storeCommitInfoList }, token);
    };
    const order = async (grouponNo?: string) => {
      await stage(grouponNo);
      return orders.of(shop).find(customer, (await commit()).context[0]!.tid);
    };
    const detail = async (no: string) => (await ask<GrouponGoodsViewByIdResponse>(`GET /goods/groupon/groupon-detail/${no}`, undefined, token)).context.grouponDetails!;
    const check = async (grouponNo: string) =>
      (await ask('POST /groupon/vaildateGrouponStatusForOpenOrJoin', { goodsInfoId: groupBuy.goodsInfoId, openGroupon: false, grouponNo }, token)).code;
    return { stage, commit, order, detail, check };
  };
  return { shop, as, book: orders.of(shop) };
}

test('a group that is full lets the orders of its members go on, and leaves out who has not paid', async () => {
  const { shop, as, book } = open();
  const opened = await as('buyer').order();
  book.pay(opened);
  // Read only after paying, as the payment is what opens the group and gives it its number.
  const { grouponNo } = opened.tradeGroupon!;
  expect(await as('distributor').detail(grouponNo)).toMatchObject({ grouponDetailOptStatus: 4, grouponActivity: { waitGrouponNum: 2 } });
  const late = await as('company').order(grouponNo);
  const joined = await as('distributor').order(grouponNo);
  // Two of three places are taken now, so both paid orders still wait; `late` isn't paid and takes
  // none.
  book.pay(joined);
  expect([opened, joined].map(({ tradeState }) => tradeState.flowState)).toEqual(['GROUPON', 'GROUPON']);

  // Staged while the group still waits. The first commit is refused for its way of paying, and the
  // last one below tries the same staged goods once the group is full.
  await as('company').stage(grouponNo);
  expect((await as('company').commit(1)).message).toBe('拼团订单仅支持在线支付');
  // The guest is the third member and completes the group: the paid orders move on, and the unpaid
  // one is ended.
  groups.of(shop).joinAsGuest(groups.of(shop).find(grouponNo)!);
  expect([opened, joined, late].map(({ tradeState, tradeGroupon }) => [tradeState.flowState, tradeGroupon!.grouponOrderStatus])).toEqual([['AUDIT', 2], ['AUDIT', 2], ['VOID', 3]]);
  expect([await as('company').check(grouponNo), (await as('company').commit()).code]).toEqual(['K-050401', 'K-050401']);
  // One full group, two views: 7 for a member, 5 for the customer who never got in.
  expect([await as('buyer').detail(grouponNo), await as('company').detail(grouponNo)].map((one) => one.grouponDetailOptStatus)).toEqual([7, 5]);
});

test('a group that runs out is refunded', async () => {
  const { shop, as, book } = open();
  const opened = await as('buyer').order();
  book.pay(opened);
  groups.of(shop).endGroup(groups.of(shop).find(opened.tradeGroupon!.grouponNo)!, Date.now());
  // `endGroup` only moves the time. Reading the orders is what settles the group; without this
  // call `opened` would still wait.
  book.all();
  expect(opened).toMatchObject({ tradeState: { flowState: 'VOID', payState: 'PAID' }, tradeGroupon: { grouponOrderStatus: 3 } });
  const [refund] = returns.of(shop).ofOrder(opened);
  // The refund runs to its end unasked, for the whole price.
  expect(refund).toMatchObject({ returnFlowState: 'COMPLETED', returnPrice: { actualReturnPrice: opened.tradePrice.totalPrice } });
});
