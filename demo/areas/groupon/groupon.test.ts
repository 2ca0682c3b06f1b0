/** @jest-environment node */
import type { TradeCommitResultVO } from '../../../api/orders/answers';
import { customerNamed } from '../../accounts';
import { asking } from '../../ask';
import { Shop } from '../../shop';
import { defaultAddress } from '../addresses/book';
import { orders } from '../orders/book';

test('a member who pays fills the group, and the orders of all its members go on', async () => {
  const shop = new Shop({ baseUrl: 'http://shop' });
  const book = orders.of(shop);
  const opened = book.of(customerNamed(shop, 'buyer')).find(({ tradeGroupon, tradeState }) => tradeGroupon && tradeState.payState === 'PAID')!;
  const { grouponNo, goodInfoId: goodsInfoId } = opened.tradeGroupon!;
  const member = customerNamed(shop, 'distributor');
  const token = shop.customers.openSession(member);
  const ask = asking(shop);
  const join = () => ask('POST /trade/groupon-buy', { goodsInfoId, buyCount: 1, openGroupon: false, grouponNo }, token);

  await join();
  const storeCommitInfoList = [{ storeId: 1008, payType: 0, invoiceType: -1, deliverWay: 1 }];
  const { context } = await ask<TradeCommitResultVO[]>('POST /trade/commit', { consigneeId: defaultAddress(member)!.deliveryAddressId, storeCommitInfoList }, token);
  const joined = book.find(member, context[0]!.tid);
  expect([opened, joined].map(({ tradeState }) => tradeState.flowState)).toEqual(['GROUPON', 'GROUPON']);
  book.pay(joined);
  expect([opened, joined].map(({ tradeState, tradeGroupon }) => [tradeState.flowState, tradeGroupon!.grouponOrderStatus])).toEqual([['AUDIT', 2], ['AUDIT', 2]]);
  expect((await join()).code).toBe('K-050401');
});
