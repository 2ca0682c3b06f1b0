/** @jest-environment node */
import type { TradeVO } from '../../../api/orders/records';
import { customerNamed } from '../../accounts';
import { asking } from '../../ask';
import { Shop } from '../../shop';
import { orders } from '../orders/book';
import { rewrite } from '../orders/seeds';
import { leases } from './book';

const GRANTED = '操作成功';

test('a lease takes no more than its order has, is changed until it is accepted, and ends with its costs', async () => {
  const shop = new Shop({ baseUrl: 'http://shop' });
  const customer = customerNamed(shop, 'buyer');
  const token = shop.customers.openSession(customer);
  const ask = asking(shop);
  const tell = async (path: string, body: object) => (await ask(path, body, token)).message;
  // Picks the sample order by the name of its first line; the figures below depend on what that
  // order already has planned.
  const order = orders.of(shop).of(customer).find(({ tradeItems }) => tradeItems[0]!.skuName === '混凝土搅拌运输车 日租')!;
  const { skuId } = order.tradeItems[0]!;
  const plan = async () => (await ask<{ tradeVO: TradeVO }>(`GET /trade/require/${order.id}`, undefined, token)).context.tradeVO;
  // The price of 1 is deliberately not the order's own, which the check of `realPrice` below
  // relies on. `more` is spread last, so it can add an `id` for editing.
  const lease = (num: unknown, more = {}) => ({ oid: order.id, leaseDate: '2090-01-02 08:30:00', requireSkuItemList: [{ skuId, num, price: 1 }], ...more });

  // 30 ordered, 20 planned.
  expect(await tell('POST /trade/createPlanOrder', lease(11))).toContain('最多还可计划10天');
  // Takes exactly the 10 that are left, sent as a string, so the book has to accept numeric text.
  expect(await tell('POST /trade/createPlanOrder', lease('10'))).toBe(GRANTED);
  const { isShowRequire, planOrderList, tradeItems } = await plan();
  // All 30 are planned now, so nothing is offered for a further lease.
  expect([isShowRequire, tradeItems]).toEqual([false, []]);
  // The newest lease is expected at the head of the list.
  const { id } = planOrderList![0]!;
  // Without an `id` there is no lease to change, so the lookup fails before the quantity matters.
  expect(await tell('POST /trade/editPlanOrder', lease(4))).toContain('不存在');
  expect(await tell('POST /trade/editPlanOrder', lease(4, { id }))).toBe(GRANTED);
  const one = leases.of(shop).byId(id);
  // The price comes from the order line, times the changed quantity of 4, and not from the
  // request.
  expect([one.realPrice, one.leaseGoodsType]).toEqual([4 * order.tradeItems[0]!.price!, 0]);

  leases.of(shop).accept(one);
  // Acceptance closes the lease to the buyer: cancelling worked on a waiting lease only up to
  // here.
  expect(await tell('POST /trade/cancelPlanOrder', { oid: order.id, planId: id })).toContain('已审核');
  leases.of(shop).finish(one, { days: 3, actualVolume: 5, shiftPrice: 500, overTimePrice: 0 });
  // The actual volume of 5 replaces the planned 4 in the price, and the shift fee of 500 comes on
  // top. Three days after 2 January at 08:30 is 5 January at the same time.
  expect(one).toMatchObject({ realPrice: 500 + 5 * order.tradeItems[0]!.price!, actualEndDate: '2090-01-05 08:30:00' });
  // Another customer's session gets the same answer as for a lease that does not exist.
  const other = shop.customers.openSession(customerNamed(shop, 'company'));
  expect((await ask(`GET /trade/planOrder/detail/${id}`, undefined, other)).message).toContain('不存在');
});

test('of two machines the one that less is planned of is next', async () => {
  const shop = new Shop({ baseUrl: 'http://shop' });
  const order = orders.of(shop).of(customerNamed(shop, 'buyer')).find(({ tradeItems }) => tradeItems[0]!.skuName === '小型挖掘机 日租')!;
  const book = leases.of(shop);
  const planned = Array.from({ length: 4 }, () => {
    // The plan is asked for anew on each turn, because every added lease shifts which machine
    // comes next. With leases of 2, the planned amounts go from 0 and 0 to 2 and 0, then 2 and 2,
    // then 4 and 2. A tie in amounts goes to the first machine, otherwise the one behind is
    // offered.
    const { skuId, skuName } = book.planOf(order).tradeItems![0]!;
    book.add(order, { leaseDate: '2090-01-02 08:30:00', requireSkuItemList: [{ skuId, num: 2 }] });
    return skuName;
  });
  // Of 10 and 6.
  expect(planned).toEqual(['小型挖掘机 日租', '轮式装载机 按台班', '小型挖掘机 日租', '轮式装载机 按台班']);
});

test('machines that are bought outright are planned one after the other, and the order ends with the last of them', async () => {
  const shop = new Shop({ baseUrl: 'http://shop' });
  const token = shop.customers.openSession(customerNamed(shop, 'buyer'));
  const ask = asking(shop);
  const order = rewrite(shop, 'buyer', { age: 0.1, goods: [['履带挖掘机 按台班', 4], ['轮式装载机 按台班', 2]] });
  const plan = async () => (await ask<{ tradeVO: TradeVO }>(`GET /trade/require/${order.id}`, undefined, token)).context.tradeVO;
  const lease = async () => {
    // Sends the offered line back as it is, so each lease takes the quantity that the plan
    // proposes.
    const [line] = (await plan()).tradeItems!;
    const { message } = await ask('POST /trade/createPlanOrder', { oid: order.id, leaseDate: '2090-01-02 08:30:00', requireSkuItemList: [line] }, token);
    return [message, line?.skuName];
  };
  // An unpaid order already shows its plan, but refuses a lease on it.
  expect(await lease()).toEqual(['该订单不能添加租赁计划', '履带挖掘机 按台班']);
  orders.of(shop).pay(order);
  // The two calls run one after the other, as each `await` in the array finishes before the next
  // begins; the second therefore sees the plan without the excavator.
  expect([await lease(), await lease()]).toEqual([[GRANTED, '履带挖掘机 按台班'], [GRANTED, '轮式装载机 按台班']]);
  expect(await plan()).toMatchObject({ isShowRequire: false, tradeItems: [] });
  for (const one of leases.of(shop).of(order)) {
    // On the second pass this proves that ending the first lease left the order open.
    expect(order.tradeState.flowState).toBe('AUDIT');
    leases.of(shop).accept(one);
    leases.of(shop).finish(one, { days: 1, actualVolume: 1, shiftPrice: 0, overTimePrice: 0 });
    leases.of(shop).endOrder(one);
  }
  expect(order.tradeState.flowState).toBe('COMPLETED');
});
