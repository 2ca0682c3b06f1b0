/** @jest-environment node */
import type { PointsTradeCommitResultVO } from '../../../api/points/records';
import { customerNamed } from '../../accounts';
import { asking } from '../../ask';
import { Shop } from '../../shop';
import { defaultAddress } from '../addresses/book';
import { orders } from '../orders/book';
import { returns } from '../orders/returns';
import { points } from '../points/ledger';
import { pointsOffers } from './offers';

test('each exchange needs the password, and takes points and pieces or neither', async () => {
  const shop = new Shop({ baseUrl: 'http://shop' });
  const customer = customerNamed(shop, 'buyer');
  const token = shop.customers.openSession(customer);
  // Requests carry the token of the customer's session, so the exchange is made in the name of the
  // same customer whose ledger is read below.
  const ask = <T = unknown>(path: string, body?: object) => asking(shop)<T>(path, body, token);
  const approve = () => ask('POST /checkCustomerPayPwd', { payPassword: shop.password });
  const offer = pointsOffers.of(shop)[2]!;
  // Read afresh at each call: the customer's balance, the pieces left in the offer and the stock
  // of the goods behind it. An exchange must move the three together.
  const figures = () => [points.of(customer).balance, offer.stock, offer.goodsInfo!.stock];
  const [held, stock, inStore] = figures() as [number, number, number];
  const order = (num: number) => ({ pointsGoodsId: offer.pointsGoodsId, num, consigneeId: defaultAddress(customer)!.deliveryAddressId });
  const commit = (num: number) => ask<PointsTradeCommitResultVO>('POST /pointsTrade/commit', order(num));

  expect((await commit(1)).message).toBe('请先验证支付密码');
  await approve();
  // One piece more than the offer has, with the password approved, so that stock is the reason for
  // the refusal. The figures must then stand as before.
  expect((await commit(stock + 1)).message).toBe('积分商品库存不足');
  expect(figures()).toEqual([held, stock, inStore]);

  await approve();
  const { tid } = (await commit(2)).context;
  // The approval was used up by the exchange before, so the same order needs a new one.
  expect((await commit(2)).message).toBe('请先验证支付密码');
  // Two pieces are gone, not four: the refused repeat took nothing.
  expect(figures()).toEqual([held - 2 * offer.points, stock - 2, inStore - 2]);

  // Given back before it is sent: everything is as it was.
  const request = { tid, returnReason: { 3: 0 }, description: '不需要了', images: [], returnPrice: { totalPrice: 0 } };
  const rid = (await ask<string>('POST /return/addRefund', request)).context;
  const book = returns.of(shop);
  // Approval comes before the refund, and the order ends only after both.
  book.approve(book.byId(rid));
  book.refund(book.byId(rid));
  expect(orders.of(shop).byId(tid).tradeState.flowState).toBe('VOID');
  expect(figures()).toEqual([held, stock, inStore]);
});
