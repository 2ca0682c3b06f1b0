/*
 * Starts the whole client against a fake back-end and checks which pages end up on the navigation
 * stack. A test first sets the answers and whatever is stored, since rendering `AppRoot` asks for
 * them at once. It then acts as the outside world does, through bus messages, device events or
 * presses, and waits until the stack holds the expected names. The navigation reference, the
 * globals and the storage are shared by the tests, so what one leaves behind could change the
 * start of the next.
 */
import 'react-native-gesture-handler/jestSetup';

import AsyncStorage from '@react-native-async-storage/async-storage';
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { BackHandler, Linking } from 'react-native';

import { cache } from '../core/cache';
import { fakeBackEnd } from '../core/fake-back-end';
import { globals } from '../core/globals';
import { msg } from '../core/msg';
import { storage } from '../core/storage';
import { deviceEvents } from '../platform/device-events';
import * as lastPlace from '../platform/last-place';
import { AppRoot } from './app-root';
import { onBack } from './back-button';
import { nav } from './navigation-events';

// The native web view can't run in a test; a plain element of that name takes its place.
jest.mock('react-native-webview', () => 'WebView');

/**
 * Answers of a shop in order, by method and path. `audit` is its rule that visitors must log in.
 * Tests spread this and replace single answers.
 */
const answers = (audit: boolean): Parameters<typeof fakeBackEnd>[0] => ({
  'POST /userSetting/isVisitWithLogin': { context: { audit } },
  'GET /customer/check-token': {},
  'GET /distribute/queryOpenFlag': { context: false },
  'GET /distribute/distributor-info': { context: {} },
  'GET /site/countGoods': { context: 5 },
});

/**
 * Names of the root pages from bottom to top, without the tabs inside them. Empty until the
 * navigation is ready, so it can be polled from the start.
 */
const stack = (): string[] => (nav.isReady() && nav.getRootState()?.routes.map(({ name }) => name)) || [];
const shown = (...names: string[]) => waitFor(() => expect(stack()).toEqual(names));

// The client runs by itself here, as it does for a user; what comes of it is waited for.
beforeAll(() => Object.assign(globalThis, { IS_REACT_ACT_ENVIRONMENT: false }));

// A token left in the globals would let `checkLogin` return before it reads the shop's rule.
beforeEach(async () => {
  await AsyncStorage.clear();
  Object.assign(globals, { token: '', needLogin: false, currentRouteName: '' });
});

test('a notification that starts the client waits for it, then opens its page', async () => {
  fakeBackEnd(answers(false));
  const earlier = render(<AppRoot />);
  await shown('Main');
  // Android takes the root away and keeps its code.
  earlier.unmount();
  // Stored after the first start, so the second one has to read the login anew.
  await storage.setJson(cache.LOGIN_DATA, { token: 'T', customerId: 'C' });
  let answer = (_: { context: unknown }): void => {};
  // Holding the rule back keeps the client in its starting phase, so both notifications arrive
  // before there is a navigation to open them.
  const rule = new Promise<{ context: unknown }>((resolve) => (answer = resolve));
  const sent = fakeBackEnd({ ...answers(true), 'POST /userSetting/isVisitWithLogin': () => rule });
  render(<AppRoot />);
  // Read as null, which must neither throw nor stand in the way of the notification after it.
  deviceEvents.emit('umengMsg', { router: 'no JSON' });
  deviceEvents.emit('umengMsg', { router: '{"type":9,"node":"3","id":"O1"}' });
  answer({ context: { audit: true } });
  await shown('Main', 'OrderDetail');
  expect(nav.getCurrentRoute()?.params).toEqual({ oId: 'O1' });
  expect(sent.find(({ to }) => to === 'GET /customer/check-token')?.headers.Authorization).toBe('Bearer T');
});

// A rule without a context has to count as one that requires a login.
test.each([
  ['asks for a login', answers(true)],
  ["doesn't say", { ...answers(false), 'POST /userSetting/isVisitWithLogin': {} }],
])('a shop that %s begins with it, and leads from there to the tab page alone', async (_, given) => {
  fakeBackEnd(given);
  render(<AppRoot />);
  await shown('Login');
  // Stands for a finished login; the message after it is what leaves the login page.
  globals.token = 'T';
  msg.emit('router: goToNext', { routeName: 'Main' });
  await shown('Main');
  msg.emit('router: goToNext', { routeName: 'Settings' });
  msg.emit('router: goToNext', { routeName: 'UserCenter' });
  await shown('Main');
  // `UserCenter` is a tab inside `Main`: the root stack stays at one page while the current route
  // changes.
  expect(nav.getCurrentRoute()?.name).toBe('UserCenter');
});

test.each([
  [false, ['Main']],
  [true, ['Main', 'Login']],
])('whoever was logged out meanwhile starts as a visitor, if the shop wants visitors logged in: %s', async (audit, pages) => {
  const dialog = jest.fn();
  msg.on('loginModal:toggleVisible', dialog);
  await storage.setJson(cache.LOGIN_DATA, { token: 'T', customerId: 'C' });
  const ended = { status: 401, code: 'K-000015' };
  // The answer to the check is not the first to tell.
  let check = (_: object): void => {};
  // The check stays open until `check` is called, so the count of goods is the first answer to say
  // that the login has ended.
  fakeBackEnd({ ...answers(audit), 'GET /site/countGoods': ended, 'GET /customer/check-token': () => new Promise((resolve) => (check = resolve)) });
  render(<AppRoot />);
  await waitFor(() => expect(nav.isReady()).toBe(true));
  msg.emit('purchaseNum:refresh');
  await waitFor(() => expect(globals.token).toBe(''));
  check(ended);
  // The stored token opens `Main` in both cases. The shop's rule decides whether the login then
  // comes on top of it.
  await shown(...pages);
  expect(dialog).not.toHaveBeenCalled();
  msg.off('loginModal:toggleVisible', dialog);
});

// After the title: the customer logged in now, the one whose place was kept, the shop's rule, the
// pages expected and the top page kept. `C` against `X` drops the place. Two empty ids match, yet
// `ImproveInformation` is dropped, being open to all but not among the lasting pages. In the last
// row the place would fit, but it isn't used while a login is required.
test.each([
  ['the customer who was there', 'C', 'C', false, ['Main', 'OrderDetail']],
  ['a visitor who was looking for a group', '', '', false, ['Main', 'GrouponSelection'], 'GrouponSelection'],
  ['whoever was not in the middle of a registration', '', '', false, ['Main'], 'ImproveInformation'],
  ['another customer', 'C', 'X', false, ['Main']],
  ['a visitor of a shop that has begun to require a login', '', '', true, ['Login']],
])('a browser that loads the client anew begins at the last place for %s only', async (_, customerId, before, audit, pages, top = 'OrderDetail') => {
  const state = { routes: [{ name: 'Main' }, { name: top, params: { oId: 'O1' } }] };
  jest.spyOn(lastPlace, 'lastPlace').mockReturnValueOnce({ customerId: before, state });
  if (customerId) await storage.setJson(cache.LOGIN_DATA, { token: 'T', customerId });
  fakeBackEnd(answers(audit));
  // The setup before each test leaves this one alone, and a visitor's kept place fits only an
  // empty id.
  globals.customerId = '';
  render(<AppRoot />);
  await shown(...pages);
});

test('a shop out of reach can be tried again, from the place of before', async () => {
  // With no answer to the rule the start fails and shows the notice with its retry button.
  fakeBackEnd({});
  const keepPlace = jest.spyOn(lastPlace, 'keepPlace');
  render(<AppRoot />);
  await screen.findByText('您的网络不给力!');
  // The function that `AppRoot` hands over to tell the present place. Retrying doesn't register
  // another, so the same one is asked again below.
  const [place] = keepPlace.mock.lastCall!;
  // Nothing to keep yet, so the place of before isn't replaced by an empty one.
  expect(place()).toBeUndefined();
  fakeBackEnd(answers(false));
  fireEvent.press(screen.getByText('重试'));
  await shown('Main');
  expect(place()?.state?.routes).toHaveLength(1);
});

describe('started', () => {
  beforeEach(async () => {
    fakeBackEnd(answers(false));
    render(<AppRoot />);
    await shown('Main');
  });

  test('the tab bar opens fresh pages, the classify tab without its last kind of goods', async () => {
    // A route's key stays the same as long as the page does, so a new key proves a fresh page. The
    // first root route is `Main`, which holds the tabs.
    const keyOf = (name: string) => nav.getRootState()?.routes[0]?.state?.routes.find((tab) => tab.name === name)?.key;
    msg.emit('router: goTabNext', { typeId: '3' });
    expect(nav.getCurrentRoute()).toMatchObject({ name: 'GoodsList', params: { typeId: '3' } });
    const [home, classify] = [keyOf('Main'), keyOf('GoodsList')];
    fireEvent.press(screen.getByLabelText('我的'));
    fireEvent.press(screen.getByLabelText('分类'));
    await waitFor(() => expect(nav.getCurrentRoute()?.name).toBe('GoodsList'));
    expect(nav.getCurrentRoute()?.params).toBeUndefined();
    expect(keyOf('GoodsList')).not.toBe(classify);
    // The home tab was not pressed and must have kept its page.
    expect(keyOf('Main')).toBe(home);
  });

  test('a single category opens the goods list, not the classify tab', async () => {
    msg.emit('router: goToNext', { routeName: 'GoodsList', cateId: 7 });
    await shown('Main', 'GoodsListWithoutBottom');
  });

  test('a visitor meets the login when the shop begins to require one', async () => {
    // The rule changes while the client runs; pressing a tab is what finds out.
    fakeBackEnd(answers(true));
    fireEvent.press(screen.getByLabelText('数据'));
    await shown('Main', 'Login');
    const login = nav.getCurrentRoute()?.key;
    // The answer to another press, which came late.
    msg.emit('router: reset');
    // The same key means that the login page wasn't opened a second time, which would lose what
    // was typed.
    expect(nav.getCurrentRoute()?.key).toBe(login);
  });

  test('some page codes open the browser and move nothing', async () => {
    // The refusal also shows that a phone without a browser does no harm to the client.
    const open = jest.spyOn(Linking, 'openURL').mockRejectedValue(new Error('no browser'));
    msg.emit('router: goToNext', { routeName: 'Finance', pageCode: '1701228235403' });
    expect(open.mock.lastCall?.[0]).toMatch(/\?plateForm=KVA&linkId=\w+&riskCode=EDD&productCode=EDD$/);
    expect([stack(), globals.currentRouteName]).toEqual([['Main'], '']);
  });

  test('the purchase list is counted for visitors and buyers', async () => {
    const count = jest.fn();
    msg.on('purchaseNum:num', count);
    msg.emit('purchaseNum:refresh');
    // Zero although the back-end would answer 5: without a token its count must not be shown.
    await waitFor(() => expect(count).toHaveBeenLastCalledWith(0));
    globals.token = 'T';
    msg.emit('purchaseNum:refresh');
    await waitFor(() => expect(count).toHaveBeenLastCalledWith(5));
    expect(await storage.getJson(cache.PURCHASE_NUM)).toEqual({ purchaseNum: 5 });
    globals.token = '';
    msg.emit('login:ended');
    await waitFor(() => expect(count).toHaveBeenLastCalledWith(0));
    msg.off('purchaseNum:num', count);
  });

  test('two presses of the back button within two seconds leave the client', async () => {
    const exit = jest.spyOn(BackHandler, 'exitApp').mockImplementation(() => {});
    // Time stands still between presses, so the gaps are exact.
    const clock = jest.spyOn(Date, 'now');
    const pressAt = (time: number) => {
      clock.mockReturnValue(time);
      onBack();
    };
    pressAt(10_000);
    // 2,001 ms after the first press is too late, so this one counts as a first press again. The
    // next, at 14,001, comes exactly 2,000 ms later and still leaves the client.
    pressAt(12_001);
    expect(exit).not.toHaveBeenCalled();
    await screen.findByText('再次按下返回键退出');
    pressAt(14_001);
    expect(exit).toHaveBeenCalled();
    clock.mockRestore();
  });
});
