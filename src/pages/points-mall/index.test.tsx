import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { fakeBackEnd } from '../../../core/fake-back-end';
import { globals } from '../../../core/globals';
import { msg } from '../../../core/msg';
import PointsMall from '.';

const coupon = { pointsCouponId: 601, points: 60, sellOutFlag: 0, couponInfoVO: { denomination: 10, fullBuyType: 0 } };
const mall = {
  'POST /pointsMall/page': { context: { pointsGoodsVOPage: { content: [] } } },
  'POST /pointsMall/pageCoupon': { context: { pointsCouponVOPage: { content: [coupon] } } },
  'POST /isPayPwdValid': {},
  'POST /checkCustomerPayPwd': {},
};

beforeEach(() => Object.assign(globals, { token: 'T', customerId: 'c1' }));

test('a coupon is offered, and exchanged, for what it costs by now only; its record tells where no answer does', async () => {
  let points = 90;
  const told: string[] = [];
  msg.on('app:tip', (text) => told.push(text));
  const exchanged: object[] = [];
  const sent = fakeBackEnd({
    ...mall,
    'POST /points/trade/page': () => ({ context: { content: [...exchanged, { id: 'O1' }] } }),
    'POST /pointsMall/fetchPointsCoupon/601': () => {
      exchanged.push({ id: 'O2', tradeCouponItem: coupon });
      throw new TypeError('offline');
    },
    'GET /pointsMall/coupon/601': () => ({ context: { pointsCouponVO: { pointsCouponId: 601, points } } }),
  });
  const exchanges = () => sent.filter(({ to }) => to.includes('fetchPointsCoupon')).length;
  render(<PointsMall />);
  fireEvent.press(await screen.findByText('优惠券'));
  fireEvent.press(await screen.findByText('立即兑换'));
  expect(await screen.findByText(/^消耗/)).toHaveTextContent('消耗 90积分');

  const exchange = async () => {
    fireEvent.press(screen.getAllByText('立即兑换').at(-1)!);
    fireEvent.changeText(await screen.findByLabelText('支付密码'), 'secret1');
    await act(async () => fireEvent.press(screen.getByText('提交')));
  };
  points = 1500;
  await exchange();
  expect(await screen.findByText(/^消耗/)).toHaveTextContent('消耗 1500积分');
  expect(exchanges()).toBe(0);
  await exchange();
  await waitFor(() => expect(told.at(-1)).toBe('兑换成功'));
  expect(exchanges()).toBe(1);
});

test('what the points are no longer enough for is not offered as "我能兑换"', async () => {
  let content = [coupon];
  fakeBackEnd({
    ...mall,
    'POST /pointsMall/pageCanExchangeCoupon': () => ({ context: { pointsCouponVOPage: { content } } }),
    'POST /points/trade/page': {},
    'GET /pointsMall/coupon/601': {},
    'POST /pointsMall/fetchPointsCoupon/601': () => {
      content = [];
      return {};
    },
  });
  render(<PointsMall />);
  fireEvent.press(await screen.findByText('优惠券'));
  fireEvent.press(screen.getByText('我能兑换'));
  fireEvent.press(await screen.findByText('立即兑换'));
  await screen.findByText(/^消耗/);
  fireEvent.press(screen.getAllByText('立即兑换').at(-1)!);
  fireEvent.changeText(await screen.findByLabelText('支付密码'), 'secret1');
  await act(async () => fireEvent.press(screen.getByText('提交')));
  await waitFor(() => expect(screen.queryByText('立即兑换')).toBeNull());
});

test('an exchange without an answer is no exchange of another coupon, though that is worth the same', async () => {
  const told: string[] = [];
  msg.on('app:tip', (text) => told.push(text));
  const exchanged: object[] = [];
  let isBookLost = false;
  const sent = fakeBackEnd({
    ...mall,
    'POST /pointsMall/pageCoupon': { context: { pointsCouponVOPage: { content: [coupon, { ...coupon, pointsCouponId: 602 }] } } },
    'POST /points/trade/page': () => {
      if (isBookLost) throw new TypeError('offline');
      return { context: { content: exchanged } };
    },
    'POST /pointsMall/fetchPointsCoupon/601': () => {
      exchanged.push({ id: 'O1', tradeCouponItem: coupon });
      isBookLost = true;
      throw new TypeError('offline');
    },
    // Some back-ends name no price there.
    'GET /pointsMall/coupon/601': { context: { pointsCouponVO: { pointsCouponId: 601 } } },
    'GET /pointsMall/coupon/602': {},
  });
  render(<PointsMall />);
  fireEvent.press(await screen.findByText('优惠券'));
  const exchange = async (place: number) => {
    fireEvent.press((await screen.findAllByText('立即兑换'))[place]!);
    await screen.findByText(/^消耗/);
    fireEvent.press(screen.getAllByText('立即兑换').at(-1)!);
    fireEvent.changeText(await screen.findByLabelText('支付密码'), 'secret1');
    await act(async () => fireEvent.press(screen.getByText('提交')));
  };
  await exchange(0);
  await waitFor(() => expect(told.at(-1)).toBe('网络错误'));
  fireEvent.press(screen.getAllByText('取消').at(-1)!);
  isBookLost = false;
  await exchange(1);
  await waitFor(() => expect(told.at(-1)).toBe('上次的提交已经成功，请核对'));
  expect(sent.filter(({ to }) => to.includes('fetchPointsCoupon'))).toHaveLength(1);
});

test('what was exchanged is still found once the shop gives no points any more', async () => {
  fakeBackEnd({ ...mall, 'GET /pointsConfig': { context: { status: 0 } } });
  render(<PointsMall />);
  await screen.findByText('商城暂未开放积分兑换');
  screen.getByText('兑换记录');
});

test('of two coupons pressed on a slow line the last one is offered, and nothing takes its place', async () => {
  const answers: (() => void)[] = [];
  const other = { ...coupon, pointsCouponId: 602, points: 2000 };
  fakeBackEnd({
    ...mall,
    'POST /pointsMall/pageCoupon': { context: { pointsCouponVOPage: { content: [coupon, other] } } },
    'POST /isPayPwdValid': () => new Promise((resolve) => answers.push(() => resolve({}))),
  });
  render(<PointsMall />);
  fireEvent.press(await screen.findByText('优惠券'));
  for (const button of await screen.findAllByText('立即兑换')) fireEvent.press(button);
  for (const place of [1, 0]) {
    await waitFor(() => expect(answers).toHaveLength(2));
    await act(async () => answers[place]!());
    expect(await screen.findByText(/^消耗/)).toHaveTextContent('消耗 2000积分');
  }
});

test('one retry brings all that is missing', async () => {
  let isOffline = true;
  const after = (context: object) => () => (isOffline ? { code: 'K-1', message: 'broken' } : { context });
  fakeBackEnd({
    'POST /pointsMall/page': after({ pointsGoodsVOPage: { content: [] } }),
    'GET /pointsMall/cateList': after({ pointsGoodsCateVOList: [{ cateId: 5, cateName: '劳保用品' }] }),
    // Neither whose record this is nor how many points there are needs to be told.
    'GET /customer/customerCenter': after({ customerName: '周建国' }),
  });
  render(<PointsMall />);
  const retries = await screen.findAllByText(/重试/);
  const told: string[] = [];
  msg.on('app:tip', (text) => told.push(text));
  fireEvent.press(retries[0]!);
  await waitFor(() => expect(told).toEqual(['broken']));
  isOffline = false;
  fireEvent.press(retries.at(-1)!);
  expect(await screen.findByText('劳保用品')).toBeTruthy();
  expect(await screen.findByText('周建国')).toBeTruthy();
  expect(screen.getByText('0 积分')).toBeTruthy();
});
