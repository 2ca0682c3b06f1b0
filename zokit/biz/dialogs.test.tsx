import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { msg } from '../../core/msg';
import { showRegisterModel } from '../../core/util';
import { RegisterCoupon } from './register-coupon';
import { UpdateModal } from './upgrade';

jest.useFakeTimers();

const upgrade = (upgradeInfo: object, upgradeDesc = '') =>
  act(() => msg.emit('upgrade-modal:visible', { upgradeInfo, upgradeDesc, modalVisible: true }));

test('release notes are text, but for their line breaks', () => {
  render(<UpdateModal />);
  upgrade({}, '1. a<br/>2. <img src=x onerror=alert(1)><br/><br />');
  screen.getByText('1. a\n2. <img src=x onerror=alert(1)>\n<br />', { exact: true, normalizer: (text) => text });
});

test('only an optional upgrade can be put off', () => {
  render(<UpdateModal />);
  for (const forceUpdateFlag of [1, undefined, null]) {
    upgrade({ forceUpdateFlag });
    expect(screen.queryByText('暂不更新')).toBeNull();
  }
  upgrade({ forceUpdateFlag: '0' });
  fireEvent.press(screen.getByText('暂不更新'));
  act(() => jest.runAllTimers());
  expect(screen.queryByText('立即更新')).toBeNull();
});

const couponList = [
  { couponId: 'a', totalCount: 3, denomination: 20, fullBuyType: 1, fullBuyPrice: 100, rangeDayType: 1, effectiveDays: 7 },
  { couponId: 'b', totalCount: 0, denomination: 50, fullBuyType: 0, rangeDayType: 1, effectiveDays: 7 },
];

test('coupons show once for each piece, in one dialog though two listen, and go away together', () => {
  render(
    <>
      <RegisterCoupon />
      <RegisterCoupon />
    </>,
  );
  act(() => showRegisterModel({ couponList, title: '新人礼包' }, false));
  expect(screen.getAllByText('满100可用')).toHaveLength(3);
  expect(screen.queryByText('无门槛')).toBeNull();
  expect(screen.queryByText('立即查看')).toBeNull();

  act(() => showRegisterModel({ couponList, title: '店铺券' }));
  expect(screen.getAllByText('立即查看')).toHaveLength(1);
  fireEvent.press(screen.getByLabelText('关闭'));
  act(() => jest.runAllTimers());
  expect(screen.queryByText('店铺券')).toBeNull();
});
