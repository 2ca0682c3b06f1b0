/*
 * Runs the settings page against a faked shop and follows one switch through three changes:
 * accepted, refused, and refused although the shop has stored it.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { fakeBackEnd } from '../../../../core/fake-back-end';
import { msg } from '../../../../core/msg';
import PushSetting from '.';

// Allows notifications at once; without that, isShow stays false and no kind is drawn.
jest.mock('../../../../platform/push', () => ({
  watchPushPermission: (tell: (allowed: boolean) => void) => {
    tell(true);
    return () => {};
  },
}));

const settled = () => act(() => new Promise((resolve) => setTimeout(resolve, 20)));
/**
 * Reads label and value of each switch in screen order, whichever prop carries the label.
 */
const switches = () => screen.getAllByRole('switch').map(({ props }) => [props['aria-label'] ?? props.accessibilityLabel, props.value]);

test('a kind of notification that the shop refuses to change goes back to what it was, unless only the answer was lost', async () => {
  const tips: string[] = [];
  msg.on('app:tip', (text) => tips.push(text));
  let answer = {};
  let accountAssets = 0;
  const sent = fakeBackEnd({
    'GET /umengConfig/getConfigDetail': () => ({ context: { pushCustomerEnableVO: { orderProgressRate: 1, distribution: null, accountAssets, accountSecurity: 2 } } }),
    'POST /umengConfig/modifyConfig': () => answer,
  });
  render(<PushSetting />);
  await settled();
  // The missing returnOrderProgressRate and the null distribution get no switch; accountSecurity
  // with 2 is shown as off.
  expect(switches()).toEqual([['订单进度通知', true], ['账户资产通知', false], ['账号安全通知', false]]);

  const flip = async (isOn: boolean) => {
    fireEvent(screen.getByLabelText('账户资产通知'), 'valueChange', isOn);
    await settled();
  };
  await flip(true);
  // The shop now holds 1, so the refused change to 0 goes back to on.
  accountAssets = 1;
  answer = { code: 'K-1', message: '系统繁忙' };
  await flip(false);
  expect(switches()[1]).toEqual(['账户资产通知', true]);
  // This time the shop holds 0 in spite of the refusal, so the switch stays off.
  accountAssets = 0;
  await flip(false);
  expect(switches()[1]).toEqual(['账户资产通知', false]);
  expect(sent.flatMap(({ body }) => (body ? [body] : []))).toEqual([{ accountAssets: 1 }, { accountAssets: 0 }, { accountAssets: 0 }]);
  expect(tips).toEqual(['操作成功', '系统繁忙', '系统繁忙']);
});
