import type { CouponView } from '../../api/coupons/records';
import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { CouponCenterStore } from './store';

const coupon = { couponId: 'c', activityId: 'a', activityConfigId: 'x' } as CouponView;

test.each([
  ['K-000000', '', ['x'], []],
  // The press may be repeated.
  ['K-080203', '活动尚未开始', [], ['活动尚未开始']],
  ['K-080003', '已抢光', [], ['已抢光', 'renewed']],
])('taking a coupon answers %s', async (code, message, taken, expected) => {
  fakeBackEnd({ 'POST /coupon-code/fetch-coupon': { code, message } });
  const store = new CouponCenterStore();
  const heard: string[] = [];
  const tip = (text: string) => heard.push(text);
  msg.on('app:tip', tip);
  store.initToRefresh(() => undefined, () => heard.push('renewed'));
  await store.fetchCoupon(coupon);
  msg.off('app:tip', tip);
  expect([store.state().taken, heard]).toEqual([taken, expected]);
});

test.each([
  ['with categories', { context: [{ couponCateId: 'hot', couponCateName: '热门' }] }, 'hot'],
  ['without', { context: [] }, null],
  ['without an answer', { code: 'S-000002', message: '网络超时' }, null],
])('the first category %s', async (_, answer, expected) => {
  fakeBackEnd({ 'GET /coupon-cate/list': answer });
  const store = new CouponCenterStore();
  await store.init();
  expect(store.state().couponCateId).toBe(expected);
});
