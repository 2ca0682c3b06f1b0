import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { ZOGrouponFooter, ZOIntegralFooter } from './footers';

const heard: unknown[] = [];
for (const name of ['router: goToNext', 'router: replace'] as const) msg.on(name, (move) => heard.push([name, move.routeName]));
msg.on('loginModal:toggleVisible', (payload) => {
  heard.push('login');
  payload?.callBack?.();
});

beforeEach(() => {
  heard.length = 0;
  globals.token = '';
  globals.needLogin = false;
});

test('group-buy tabs take the place of the page; the own orders ask for a login first', () => {
  render(<ZOGrouponFooter currTab="拼购" />);
  expect(screen.getByRole('tab', { selected: true })).toHaveTextContent('拼购');
  fireEvent.press(screen.getByText('拼购'));
  expect(globals.currentRouteName).toBe('GrouponCenter');
  fireEvent.press(screen.getByText('我的拼购'));
  globals.token = 'T';
  fireEvent.press(screen.getByText('我的拼购'));
  expect(heard).toEqual([['router: replace', 'GrouponCenter'], 'login', ['router: goToNext', 'GroupOrderList'], ['router: replace', 'GroupOrderList']]);
});

test.each([
  [true, { context: { status: 1 } }],
  [true, { context: { status: '1' } }],
  [false, { context: null }],
  [false, { code: 'K-1', context: { status: 1 } }],
])('the points mall is offered: %s after %j', async (isThere, answer) => {
  const sent = fakeBackEnd({ 'GET /pointsConfig': answer });
  render(<ZOIntegralFooter />);
  expect(screen.queryByText('积分商城')).toBeNull();
  await act(() => new Promise((resolve) => setTimeout(resolve, 20)));
  expect(screen.queryByText('积分商城') !== null).toBe(isThere);
  if (isThere) fireEvent.press(screen.getByText('积分商城'));
  expect(heard).toEqual(isThere ? [['router: goToNext', 'PointsMall']] : []);
  expect(sent).toHaveLength(1);
});

test('without an answer the mall keeps its own tab', async () => {
  fakeBackEnd({ 'GET /pointsConfig': { code: 'K-000001', message: '网络错误' } });
  render(<ZOIntegralFooter currTab="积分商城" />);
  await act(() => new Promise((resolve) => setTimeout(resolve, 20)));
  expect(screen.getByRole('tab', { selected: true })).toHaveTextContent('积分商城');
});
