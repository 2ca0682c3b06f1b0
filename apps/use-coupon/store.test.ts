import AsyncStorage from '@react-native-async-storage/async-storage';

import type { CouponCodeVO } from '../../api/coupons/records';
import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { drafts } from '../../zokit/checkout/drafts';
import { UseCouponStore } from './store';

let heard: string[] = [];
msg.on('app:tip', (text) => heard.push(text));
msg.on('router: back', () => heard.push('back'));
beforeEach(async () => {
  heard = [];
  await AsyncStorage.clear();
});

const coupon = (couponCodeId: string, storeId: number, status = 0) =>
  ({ couponCodeId, storeId, platformFlag: storeId < 0 ? 1 : 0, status, storeName: `店${storeId}` }) as CouponCodeVO;
const coupons = [coupon('p1', -1), coupon('b1', 2), coupon('a1', 1), coupon('a2', 1), coupon('p2', -1), coupon('c1', 3), coupon('x', 1, 1), coupon('y', 1, 5)];

const CHECK = 'POST /coupon-code/checkout-coupons';
const granted = (couponTotalPrice: number, ...unreachedIds: string[]) => ({ context: { couponTotalPrice, unreachedIds } });
const late = { code: 'S-000002', message: '网络超时' };

function open(...answers: (object | Promise<object>)[]) {
  const sent = fakeBackEnd({ [CHECK]: () => answers.shift() ?? late });
  const store = new UseCouponStore();
  store.init({ coupons, storeIds: [1, 2] });
  const all = () => [...store.state().enableCoupons.commonCoupons, ...store.state().enableCoupons.stores.flatMap((one) => one.coupons)];
  return {
    store,
    press: (id: string) => store.onChooseCoupon(all().find(({ couponCodeId }) => couponCodeId === id)!),
    asked: () => sent.map(({ body }) => (body as { couponCodeIds: string[] }).couponCodeIds),
    /** Those that are chosen, and those that can't be. */
    shown: () => [all().filter(({ chosen }) => chosen), all().filter(({ disabled }) => disabled)].map((list) => list.map(({ couponCodeId }) => couponCodeId).join()),
  };
}
const settled = () => new Promise((resolve) => setTimeout(resolve, 5));

test('coupons stand by the stores of the order; others count, but are not offered', () => {
  const { enableCoupons, enableCount, disableCoupons } = open().store.state();
  expect(enableCoupons.stores.map(({ storeName, coupons: own }) => [storeName, own.length])).toEqual([['店1', 2], ['店2', 1]]);
  expect([enableCoupons.commonCoupons.length, enableCount, disableCoupons.length]).toEqual([2, 6, 2]);
});

test('one coupon of each store and one of the platform, which an answer may drop', async () => {
  const { store, press, asked, shown } = open(granted(20), granted(120, 'p1'), granted(20), granted(0));
  press('p1');
  await settled();
  expect(shown()).toEqual(['p1', 'p2']);
  press('a1');
  await settled();
  expect(shown()).toEqual(['a1', 'p1,a2']);
  press('a1');
  await settled();
  expect([shown(), store.state().couponTotalPrice]).toEqual([['', ''], 20]);
  expect(asked()).toEqual([['p1'], ['p1', 'a1'], []]);
});

test('the answer to a choice that has changed since does not count', async () => {
  let answer = (_: object): void => undefined;
  const { store, press } = open(new Promise((resolve) => (answer = resolve)), granted(0));
  press('a1');
  press('a1');
  await settled();
  answer(granted(100));
  await settled();
  expect(store.state().couponTotalPrice).toBe(0);
});

test('only a checked choice is handed back', async () => {
  const { store, press, asked } = open(granted(100), late, late, granted(0));
  press('a1');
  await settled();
  press('a1');
  await store.onSubmit();
  expect([heard, await drafts.coupons.read()]).toEqual([['网络超时'], null]);
  await store.onSubmit();
  expect([heard.at(-1), asked()]).toEqual(['back', [['a1'], [], [], []]]);
  expect(await drafts.coupons.read()).toMatchObject({ couponTotalPrice: 0 });

  const again = new UseCouponStore();
  again.init({ coupons: [], couponPageInfo: await drafts.coupons.read(), storeIds: [] });
  expect(again.state()).toEqual(store.state());
});

test('who leaves while the choice is being checked has chosen nothing', async () => {
  let answer = (_: object): void => undefined;
  const { store, press } = open(new Promise((resolve) => (answer = resolve)));
  press('a1');
  const submitting = store.onSubmit();
  Object.assign(store, { ifOnTop: () => undefined });
  answer(granted(100));
  await submitting;
  expect([heard, await drafts.coupons.read()]).toEqual([[], null]);
});
