import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { fakeBackEnd } from '../../core/fake-back-end';
import { PayPassword } from './pay-password';

const CHECK = 'POST /checkCustomerPayPwd';
const ACCOUNT = 'GET /customer/getLoginCustomerInfo';
const refused = { code: 'K-010205', message: '支付密码错误' };

const settled = () => act(() => new Promise((resolve) => setTimeout(resolve, 20)));
const press = async (text: string) => {
  fireEvent.press(screen.getByText(text));
  await settled();
};

async function ask() {
  const onAccepted = jest.fn();
  const onClose = jest.fn();
  render(<PayPassword visible onClose={onClose} onAccepted={onAccepted} />);
  await settled();
  fireEvent.changeText(screen.getByLabelText('支付密码'), 'abc123');
  return { onAccepted, onClose };
}

const minutesAgo = (minutes: number) => new Date(Date.now() - minutes * 60_000).toISOString();

test.each([
  ['nothing was counted', refused, 0, null],
  ['one entry was wrong', refused, 1, '密码错误，还有2次机会'],
  ['three were', refused, 3, '账户已冻结，请30分钟后重试'],
  ['nobody has judged it', { status: 502 }, 1, null],
])('a password that is not accepted when %s', async (_, answer, payErrorTime, warning) => {
  fakeBackEnd({ [CHECK]: answer, [ACCOUNT]: { context: { payErrorTime } } });
  const { onAccepted } = await ask();
  await press('提交');
  expect(screen.queryByText(/密码错误，|已冻结/)?.props.children ?? null).toBe(warning);
  expect(onAccepted).not.toHaveBeenCalled();
});

test.each([
  [29, 0],
  [31, 1],
  [-780, 1],
])('an account frozen %i minutes ago is asked for its password: %i', async (minutes, times) => {
  const sent = fakeBackEnd({ [CHECK]: {}, [ACCOUNT]: { context: { payErrorTime: 3, payLockTime: minutesAgo(minutes) } } });
  const { onAccepted } = await ask();
  await press('提交');
  expect(sent.filter(({ to }) => to === CHECK)).toHaveLength(times);
  expect(onAccepted.mock.calls).toEqual(times ? [['abc123']] : []);
});

test('whoever cancels while the password is checked pays nothing; once it pays, there is no way back', async () => {
  let answer = (_: object) => {};
  fakeBackEnd({ [CHECK]: () => new Promise((resolve) => (answer = resolve)), [ACCOUNT]: {} });
  const first = await ask();
  await press('提交');
  await press('取消');
  answer({});
  await settled();
  expect([first.onClose.mock.calls.length, first.onAccepted.mock.calls.length]).toEqual([1, 0]);
  screen.unmount();

  const second = await ask();
  second.onAccepted.mockReturnValue(new Promise(() => {}));
  await press('提交');
  answer({});
  await settled();
  await press('取消');
  expect([second.onAccepted.mock.calls.length, second.onClose.mock.calls.length]).toEqual([1, 0]);
});
