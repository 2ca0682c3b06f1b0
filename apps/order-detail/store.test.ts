import AsyncStorage from '@react-native-async-storage/async-storage';

import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { drafts } from '../../zokit/checkout/drafts';
import { OrderDetailStore } from './store';

let heard: unknown[] = [];
msg.on('app:tip', (text) => heard.push(text));
msg.on('router: goToNext', (target) => heard.push(target));
msg.on('router: replace', (target) => heard.push(target));
beforeEach(async () => {
  heard = [];
  await AsyncStorage.clear();
});

const booked = {
  id: 'O1',
  isBookingSaleGoods: true,
  bookingType: 1,
  payInfo: { payTypeId: '0' },
  supplier: { storeId: 7, supplierType: 5 },
  tradeState: { flowState: 'WAIT_PAY_TAIL', payState: 'PAID_EARNEST' },
  tradePrice: { goodsPrice: 500, swellPrice: 100, totalPrice: 500, tailPrice: 400 },
};
const late = { code: 'S-000002', message: '网络超时' };
const COMMIT = 'POST /trade/commit/final/';
const GATEWAY = 'GET /pay/gateway/isopen/APP';

async function open(answers: Parameters<typeof fakeBackEnd>[0], ...params: Parameters<OrderDetailStore['init']>) {
  const given: typeof answers = { 'GET /trade/O1': { context: booked }, [GATEWAY]: { context: 1 }, ...answers };
  const sent = fakeBackEnd(given);
  const store = new OrderDetailStore();
  const isOpen = await Promise.race([store.init(...params), new Promise((resolve) => setTimeout(resolve, 50, 'left'))]);
  return { store, isOpen, given, sent };
}

test('an order shows although nothing else comes; a sheet leads to its order', async () => {
  expect((await open({}, 'O1')).isOpen).toBe(true);
  const { store, isOpen } = await open({ 'GET /trade/demand/X1': { context: { id: 'O1' } } }, 'X1', true);
  expect([isOpen, store.state().detail.id, heard]).toEqual([true, 'O1', []]);
});

test.each([
  ['K-050100', '记录不存在', ['订单不存在', { routeName: 'OrderList' }], 'left'],
  ['K-050999', '订单已归档', ['订单已归档', { routeName: 'OrderList' }], 'left'],
  [late.code, late.message, ['网络超时'], false],
])('an order that answers %s', async (code, message, told, outcome) => {
  const { isOpen } = await open({ 'GET /trade/O1': { code, message } }, 'O1');
  expect([heard, isOpen]).toEqual([told, outcome]);
});

test('an older answer that comes late takes nothing back', async () => {
  const { store, given } = await open({}, 'O1');
  let answerLate = (_: object): void => undefined;
  given['GET /trade/O1'] = () => new Promise((resolve) => (answerLate = resolve));
  const older = store.refresh();
  given['GET /trade/O1'] = { context: { ...booked, tradeState: { flowState: 'AUDIT', payState: 'PAID' } } };
  await store.refresh();
  answerLate({ context: booked });
  await older;
  expect(store.state().detail.tradeState).toEqual({ flowState: 'AUDIT', payState: 'PAID' });
});

test('what is shown outlasts a load that fails', async () => {
  const { store, given } = await open({}, 'O1');
  given['GET /trade/O1'] = late;
  await store.refresh();
  expect([store.state().detail.id, heard]).toEqual(['O1', []]);
});

test.each([
  ['refused', { code: 'K-050210', message: '所选优惠券已失效' }, ['所选优惠券已失效']],
  ['accepted', { context: [{ tid: 'O1', price: 400 }] }, [{ routeName: 'PayOrder', tid: 'O1' }]],
  ['accepted, with nothing left to pay', { context: [{ tid: 'O1', price: '0' }] }, [{ routeName: 'PaySuccess', tid: 'O1', payType: 'online' }]],
])('a balance that is %s', async (_, answer, told) => {
  const { store } = await open({ [COMMIT]: answer, 'GET /trade/default/pay/O1': {} }, 'O1');
  await store.runAction('支付尾款');
  expect(heard).toEqual(told);
});

test('a balance that was ordered is not ordered again', async () => {
  const { store, sent } = await open({ 'GET /trade/O1': { context: { ...booked, tradeState: { flowState: 'AUDIT', payState: 'PAID_EARNEST' } } } }, 'O1');
  await store.runAction('支付尾款');
  expect(sent.filter(({ to }) => to === COMMIT)).toEqual([]);
  expect(heard).toEqual([{ routeName: 'PayOrder', tid: 'O1' }]);
});

test('only the coupons chosen for this order count, and no draft stays behind', async () => {
  const { store } = await open({}, 'O1');
  const chosen = { enableCoupons: { commonCoupons: [], stores: [] }, couponTotalPrice: 30 };
  await drafts.coupons.write(chosen);
  await store.refresh();
  expect(store.state().couponPageInfo).toBeNull();
  expect(await drafts.coupons.read()).toEqual(chosen);

  store.changeSwitch(true);
  store.setUsePoint('200');
  await store.useCoupons();
  await drafts.coupons.write(chosen);
  await store.refresh();
  expect(store.state()).toMatchObject({ couponPageInfo: chosen, showPoint: true, integralInput: '200' });
  expect(await AsyncStorage.getAllKeys()).toEqual([]);
});

test('with online payment closed nothing is spent on a balance', async () => {
  const { store, sent } = await open({ [GATEWAY]: { context: 0 } }, 'O1');
  await store.runAction('支付尾款');
  expect([heard, sent.filter(({ to }) => to === COMMIT)]).toEqual([['在线支付暂未开通，无法支付尾款'], []]);
});

test('a balance is not ordered under the hands of who has gone on to choose a coupon for it', async () => {
  const { store, given, sent } = await open({}, 'O1');
  given[GATEWAY] = () => {
    jest.spyOn(store, 'isOnTop').mockReturnValue(false);
    return { context: 1 };
  };
  await store.runAction('支付尾款');
  expect(sent.filter(({ to }) => to === COMMIT)).toEqual([]);
});

test('a balance is ordered with the chosen coupon, which leaves it once it has lapsed', async () => {
  const coupon = { couponCodeId: 'C1', platformFlag: 1, status: 0, chosen: true };
  const { store, given, sent } = await open({ 'GET /trade/O1': { context: { ...booked, couponCodes: [coupon] } } }, 'O1');
  store.set({ couponPageInfo: { enableCoupons: { commonCoupons: [coupon as never], stores: [] }, couponTotalPrice: 30 } });
  await store.refresh();
  given['GET /trade/O1'] = { context: { ...booked, couponCodes: [] } };
  given[COMMIT] = { code: 'K-999999', message: '所选优惠券已失效' };
  jest.useFakeTimers();
  // Nor can the new sum be agreed to by a double tap.
  expect(await Promise.race([store.runAction('支付尾款'), jest.advanceTimersByTimeAsync(500).then(() => 'busy')])).toBe('busy');
  jest.useRealTimers();
  given[COMMIT] = { context: [{ tid: 'O1', price: 400 }] };
  await store.runAction('支付尾款');
  const coupons = sent.filter(({ to }) => to === COMMIT).map(({ body }) => (body as { commonCodeId: unknown }).commonCodeId);
  expect([heard, coupons]).toEqual([['所选优惠券已失效', { routeName: 'PayOrder', tid: 'O1' }], ['C1', null]]);
});
