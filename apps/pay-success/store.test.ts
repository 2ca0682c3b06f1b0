import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { PaySuccessStore } from './store';

const record = (orderCode: string) => ({ orderCode, payOrderPrice: 12.5, receivableNo: 'S1' });

test.each([
  [{ tid: 'A' }, [record('A')], { routeName: 'OrderDetail', oId: 'A' }],
  [{ tid: 'A' }, [{ payOrderPrice: 12.5 }], { routeName: 'OrderDetail', oId: 'A' }],
  [{ tid: null, parentTid: 'P' }, { payOrders: [record('A'), record('B')] }, { routeName: 'OrderList' }],
  [{ tid: 'A' }, undefined, { routeName: 'OrderList' }],
  [{}, undefined, { routeName: 'OrderList' }],
  // As a link may have it.
  [{ tid: { toString: 1 } as never }, undefined, { routeName: 'OrderList' }],
])('of %j the shop answers %j, which leads to %j', async (params, context, next) => {
  const answer = context ? { context } : { code: 'K-1', message: '' };
  const sent = fakeBackEnd({ 'GET /trade/payOrder/A': answer, 'GET /trade/payOrders/P': answer });
  const store = new PaySuccessStore();
  await store.init(params);
  const heard = jest.fn();
  msg.on('router: goToNext', heard);
  store.showNext(false);
  msg.off('router: goToNext', heard);
  expect([heard.mock.calls, sent.length]).toEqual([[[next]], Object.keys(params).length ? 1 : 0]);
});
