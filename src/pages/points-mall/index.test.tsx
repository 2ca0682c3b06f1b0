import { fireEvent, render, screen } from '@testing-library/react-native';

import { fakeBackEnd } from '../../../core/fake-back-end';
import { globals } from '../../../core/globals';
import PointsMall from '.';

test('a coupon is offered for what it costs by now', async () => {
  Object.assign(globals, { token: 'T', customerId: 'c1' });
  const coupon = { pointsCouponId: 601, points: 60, sellOutFlag: 0, couponInfoVO: { denomination: 10, fullBuyType: 0 } };
  fakeBackEnd({
    'POST /pointsMall/page': { context: { pointsGoodsVOPage: { content: [] } } },
    'POST /pointsMall/pageCoupon': { context: { pointsCouponVOPage: { content: [coupon] } } },
    'POST /isPayPwdValid': {},
    'GET /pointsMall/coupon/601': { context: { pointsCouponVO: { pointsCouponId: 601, points: 90 } } },
  });
  render(<PointsMall />);
  fireEvent.press(await screen.findByText('优惠券'));
  fireEvent.press(await screen.findByText('立即兑换'));
  expect(await screen.findByText(/^消耗/)).toHaveTextContent('消耗 90积分');
});
