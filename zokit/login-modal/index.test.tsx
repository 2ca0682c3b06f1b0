/*
 * Works the login dialog as a user does, from the event that opens it to the request and the
 * closed dialog. The tests also cover a login that happens elsewhere while the dialog is open.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';

import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { ZOLoginModal } from '.';

// The native web view does not exist under Jest, so a plain element of that name stands in.
jest.mock('react-native-webview', () => 'WebView');

test('the return key logs in, one login at a time', async () => {
  const record = { token: 'new', customerId: 'c1', checkState: 1, enterpriseCheckState: 0 };
  const sent = fakeBackEnd({ 'POST /login': { context: record } });
  const callBack = jest.fn();
  render(<ZOLoginModal />);
  expect(screen.toJSON()).toBeNull();
  act(() => msg.emit('loginModal:toggleVisible', { callBack }));

  fireEvent.changeText(screen.getByPlaceholderText('请输入手机号'), '13800000001');
  fireEvent.changeText(screen.getByPlaceholderText('请输入密码'), 'abc123');
  fireEvent.press(screen.getByLabelText('同意条款'));
  fireEvent(screen.getByPlaceholderText('请输入密码'), 'submitEditing');
  // Comes while the first login is still under way and must be dropped: one request and one
  // callback are expected below.
  fireEvent(screen.getByPlaceholderText('请输入密码'), 'submitEditing');
  await waitFor(() => expect(callBack).toHaveBeenCalledTimes(1));
  expect(globals.token).toBe('new');
  expect(screen.toJSON()).toBeNull();
  expect(sent.filter(({ to }) => to === 'POST /login')).toHaveLength(1);
});

test('a login made elsewhere meanwhile leaves nothing to do', () => {
  fakeBackEnd({});
  globals.token = '';
  render(<ZOLoginModal />);
  act(() => msg.emit('loginModal:toggleVisible'));
  expect(screen.getByPlaceholderText('请输入手机号')).toBeTruthy();
  // Set before the event, because the dialog closes on `customer:changed` only if there is a
  // token.
  globals.token = 'theirs';
  act(() => msg.emit('customer:changed'));
  expect(screen.toJSON()).toBeNull();
});
