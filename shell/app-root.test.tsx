import 'react-native-gesture-handler/jestSetup';

import AsyncStorage from '@react-native-async-storage/async-storage';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { BackHandler, Linking } from 'react-native';

import { cache } from '../core/cache';
import { fakeBackEnd } from '../core/fake-back-end';
import { globals } from '../core/globals';
import { msg, type MsgEvents } from '../core/msg';
import { storage } from '../core/storage';
import { deviceEvents } from '../platform/device-events';
import { AppRoot } from './app-root';
import { onBack } from './back-button';
import { nav } from './navigation-events';

const answers = (audit: boolean): Parameters<typeof fakeBackEnd>[0] => ({
  'POST /userSetting/isVisitWithLogin': { context: { audit } },
  'GET /customer/check-token': {},
  'GET /distribute/queryOpenFlag': { context: false },
  'GET /distribute/distributor-info': { context: {} },
  'GET /site/countGoods': { context: 5 },
});

const stack = (): string[] => (nav.isReady() && nav.getRootState()?.routes.map(({ name }) => name)) || [];
const emit = <K extends keyof MsgEvents>(name: K, ...args: MsgEvents[K]) => act(async () => msg.emit(name, ...args));
const shown = (...names: string[]) => waitFor(() => expect(stack()).toEqual(names));

beforeEach(async () => {
  await AsyncStorage.clear();
  Object.assign(globals, { token: '', needLogin: false, currentRouteName: '' });
});

test('a notification that starts the client waits for it, then opens its page', async () => {
  await storage.setJson(cache.LOGIN_DATA, { token: 'T', customerId: 'C' });
  let answer = (_: { context: unknown }): void => {};
  const rule = new Promise<{ context: unknown }>((resolve) => (answer = resolve));
  const sent = fakeBackEnd({ ...answers(true), 'POST /userSetting/isVisitWithLogin': () => rule });
  render(<AppRoot />);
  deviceEvents.emit('umengMsg', { router: 'no JSON' });
  deviceEvents.emit('umengMsg', { router: '{"type":9,"node":"3","id":"O1"}' });
  answer({ context: { audit: true } });
  await shown('Main', 'OrderDetail');
  expect(nav.getCurrentRoute()?.params).toEqual({ oId: 'O1' });
  expect(sent.find(({ to }) => to === 'GET /customer/check-token')?.headers.Authorization).toBe('Bearer T');
});

test('a shop that asks for a login begins with it, and leads from there to the tab page alone', async () => {
  fakeBackEnd(answers(true));
  render(<AppRoot />);
  await shown('Login');
  globals.token = 'T';
  await emit('router: goToNext', { routeName: 'Main' });
  await shown('Main');
  await emit('router: goToNext', { routeName: 'Settings' });
  await emit('router: goToNext', { routeName: 'UserCenter' });
  await shown('Main');
  expect(nav.getCurrentRoute()?.name).toBe('UserCenter');
});

test('a shop out of reach can be tried again', async () => {
  fakeBackEnd({});
  render(<AppRoot />);
  await screen.findByText('您的网络不给力!');
  fakeBackEnd(answers(false));
  fireEvent.press(screen.getByText('重试'));
  await shown('Main');
});

describe('started', () => {
  beforeEach(async () => {
    fakeBackEnd(answers(false));
    render(<AppRoot />);
    await shown('Main');
  });

  test('the tab bar opens fresh pages, the classify tab without its last kind of goods', async () => {
    const keyOf = (name: string) => nav.getRootState()?.routes[0]?.state?.routes.find((tab) => tab.name === name)?.key;
    await emit('router: goTabNext', { typeId: '3' });
    expect(nav.getCurrentRoute()).toMatchObject({ name: 'GoodsList', params: { typeId: '3' } });
    const [home, classify] = [keyOf('Main'), keyOf('GoodsList')];
    fireEvent.press(screen.getByLabelText('我的'));
    fireEvent.press(screen.getByLabelText('分类'));
    await waitFor(() => expect(nav.getCurrentRoute()?.name).toBe('GoodsList'));
    expect(nav.getCurrentRoute()?.params).toBeUndefined();
    expect(keyOf('GoodsList')).not.toBe(classify);
    expect(keyOf('Main')).toBe(home);
  });

  test('a single category opens the goods list, not the classify tab', async () => {
    await emit('router: goToNext', { routeName: 'GoodsList', cateId: 7 });
    await shown('Main', 'GoodsListWithoutBottom');
  });

  test('a visitor meets the login when the shop begins to require one', async () => {
    fakeBackEnd(answers(true));
    fireEvent.press(screen.getByLabelText('数据'));
    await shown('Main', 'Login');
  });

  test('some page codes open the browser and move nothing', async () => {
    const open = jest.spyOn(Linking, 'openURL').mockRejectedValue(new Error('no browser'));
    await emit('router: goToNext', { routeName: 'Finance', pageCode: '1701228235403' });
    expect(open.mock.lastCall?.[0]).toMatch(/\?plateForm=KVA&linkId=\w+&riskCode=EDD&productCode=EDD$/);
    expect([stack(), globals.currentRouteName]).toEqual([['Main'], '']);
  });

  test('the event that first wants an overlay opens it', async () => {
    await emit('store-close:visible', true);
    await screen.findByText('去商城首页');
    await emit('store-close:visible', false);
    expect(screen.queryByText('去商城首页')).toBeNull();
  });

  test('the purchase list is counted for visitors and buyers', async () => {
    const count = jest.fn();
    msg.on('purchaseNum:num', count);
    await emit('purchaseNum:refresh');
    await waitFor(() => expect(count).toHaveBeenLastCalledWith(0));
    globals.token = 'T';
    await emit('purchaseNum:refresh');
    await waitFor(() => expect(count).toHaveBeenLastCalledWith(5));
    msg.off('purchaseNum:num', count);
    expect(await storage.getJson(cache.PURCHASE_NUM)).toEqual({ purchaseNum: 5 });
  });

  test('two presses of the back button within two seconds leave the client', async () => {
    const exit = jest.spyOn(BackHandler, 'exitApp').mockImplementation(() => {});
    const clock = jest.spyOn(Date, 'now');
    const pressAt = (time: number) => act(async () => void (clock.mockReturnValue(time), onBack()));
    await pressAt(10_000);
    await pressAt(12_001);
    expect(exit).not.toHaveBeenCalled();
    expect(screen.getByText('再次按下返回键退出')).toBeTruthy();
    await pressAt(14_001);
    expect(exit).toHaveBeenCalled();
    clock.mockRestore();
  });
});
