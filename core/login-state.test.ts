import { cache } from './cache';
import { fakeBackEnd } from './fake-back-end';
import { Fetch } from './fetch';
import { globals } from './globals';
import {
  dealNotLogin,
  followLogin,
  isDistributor,
  isLogin,
  isLoginOrNotOpen,
  keepLogin,
  logout,
  logoutAccount,
  setIsDistributor,
  testToken,
} from './login-state';
import { msg, type MsgEvents } from './msg';
import { storage } from './storage';

jest.mock('../platform/secure-store', () => ({ secureStore: { available: false } }));

const heard: unknown[][] = [];
const watched = ['app:tip', 'purchaseNum:refresh', 'router: goToNext'] as const satisfies readonly (keyof MsgEvents)[];
for (const name of watched) msg.on(name, (...args: unknown[]) => heard.push([name, ...args]));

const record = { token: 'mine', customerId: 'c1', customerDetail: { customerName: '李工', isDistributor: 0 } };

beforeEach(async () => {
  heard.length = 0;
  Object.assign(globals, { token: 'mine', needLogin: false, isDistributor: '' });
  await storage.setJson(cache.LOGIN_DATA, record);
});
afterEach(() => jest.useRealTimers());

test('a stored login is taken up again', async () => {
  globals.token = '';
  expect(isLoginOrNotOpen()).toBe(false);
  expect(await isLogin()).toBe(true);
  expect(globals.token).toBe('mine');

  globals.token = '';
  await storage.setItem(cache.LOGIN_DATA, '');
  expect(await isLogin()).toBe(false);
});

test('a logout is told to the back-end with the token it ends, and leaves nothing behind', async () => {
  const sent = fakeBackEnd({});
  await storage.setItem(cache.PURCHASE_ADDRESS, '{}');
  logout();
  expect(globals.token).toBe('');
  expect(sent).toMatchObject([{ to: 'GET /logout-log/2', headers: { Authorization: 'Bearer mine' } }]);
  expect(await storage.getItem(cache.LOGIN_DATA)).toBeNull();
  expect(await storage.getItem(cache.PURCHASE_ADDRESS)).toBeNull();
  expect(heard).toEqual([['purchaseNum:refresh']]);
});

test('what another window has stored of the login counts here too', async () => {
  const [ended, left] = [jest.fn(), jest.fn()];
  msg.on('login:ended', ended);
  msg.on('router: backToTop', left);
  await followLogin();
  expect(heard).toEqual([]);
  const draft = () => storage.getItem(cache.ORDER_CONFIRM);
  await storage.setItem(cache.ORDER_CONFIRM, 'draft');
  await storage.setJson(cache.LOGIN_DATA, { ...record, token: 'theirs', customerId: 'c2' });
  await followLogin();
  expect([globals, await draft()]).toMatchObject([{ token: 'theirs', customerId: 'c2' }, null]);
  await storage.setItem(cache.ORDER_CONFIRM, 'draft');
  expect(ended).not.toHaveBeenCalled();
  // Stands for an empty text, which the tests' storage doesn't keep.
  await storage.setItem(cache.LOGIN_DATA, ' ');
  await followLogin();
  expect([globals, await draft()]).toMatchObject([{ token: '', customerId: '' }, 'draft']);
  expect([ended.mock.calls.length, left.mock.calls.length]).toEqual([1, 0]);
  await keepLogin(record);
  await storage.removeItem(cache.LOGIN_DATA);
  await followLogin();
  expect(globals).toMatchObject({ token: '', customerId: '' });
  expect([ended.mock.calls.length, left.mock.calls.length]).toEqual([1, 1]);
  msg.off('login:ended', ended);
  msg.off('router: backToTop', left);
});

test.each([record.customerId, 5 as never])('drafts wait for the next login to show whose they are: %j', async (customerId) => {
  const draft = () => storage.getItem(cache.ORDER_CONFIRM);
  const own = { ...record, customerId };
  await keepLogin(own);
  // Devices keep texts only.
  await storage.setItem(cache.LAST_CUSTOMER, String(await storage.getItem(cache.LAST_CUSTOMER)));
  await storage.setItem(cache.ORDER_CONFIRM, 'draft');
  fakeBackEnd({ 'GET /any': { status: 401, code: 'K-000015' } });
  await expect(Fetch('/any')).rejects.toMatchObject({ code: 'K-000015' });
  await keepLogin(own);
  expect(await draft()).toBe('draft');
  await keepLogin({ ...record, customerId: 'c2' });
  expect(await draft()).toBeNull();
});

test.each([
  ['refused', { code: 'K-010099', message: '还有未完成的订单' }, ['app:tip', '还有未完成的订单']],
  ['lost', undefined, ['app:tip', '网络错误']],
  ['failed', { status: 500, code: 'K-000002', message: '坏了' }, ['app:tip', '坏了']],
])('an account whose deletion is %s stays logged in', async (_, answer, tip) => {
  fakeBackEnd(answer ? { 'POST /customer/deleteCustomer': answer } : {});
  expect(await logoutAccount()).toBe(false);
  expect(globals.token).toBe('mine');
  expect(heard).toEqual([tip]);

  fakeBackEnd({ 'POST /customer/deleteCustomer': {} });
  expect(await logoutAccount()).toBe(true);
  expect(globals.token).toBe('');
});

test('the distributor flag is kept, unless another login began meanwhile', async () => {
  const path = 'GET /distribute/check/loginIsDistributor';
  fakeBackEnd({ [path]: { context: true } });
  await setIsDistributor();
  expect(globals.isDistributor).toBe('1');
  expect(await storage.getItem(cache.IS_DISTRIBUTOR)).toBe('1');
  expect(await storage.getJson(cache.LOGIN_DATA)).toEqual({
    ...record,
    customerDetail: { customerName: '李工', isDistributor: 1 },
  });

  // Known from the first page on when the client starts again.
  Object.assign(globals, { token: '', isDistributor: '' });
  await isLogin();
  expect(globals.isDistributor).toBe('1');

  fakeBackEnd({
    [path]: () => {
      globals.token = 'newer';
      return { context: false };
    },
  });
  await setIsDistributor();
  expect(globals.isDistributor).toBe('1');
});

test('a logout while the distributor flag is being written down stays one', async () => {
  fakeBackEnd({ 'GET /distribute/check/loginIsDistributor': { context: true } });
  const { getJson } = storage;
  jest.spyOn(storage, 'getJson').mockImplementationOnce(async (key) => {
    const found = await getJson(key);
    logout();
    return found;
  });
  await setIsDistributor();
  expect(await storage.getItem(cache.LOGIN_DATA)).toBeNull();
});

test('the distributor flag is looked up again, but not within 3 seconds of an answer', async () => {
  jest.useFakeTimers();
  const sent = fakeBackEnd({ 'GET /distribute/check/loginIsDistributor': { context: true } });
  globals.token = '';
  globals.isDistributor = '1';
  expect(isDistributor()).toBe(false);
  expect(sent).toHaveLength(0);

  globals.token = 'mine';
  expect([isDistributor(), isDistributor()]).toEqual([true, true]);
  await jest.advanceTimersByTimeAsync(2900);
  isDistributor();
  expect(sent).toHaveLength(1);
  await jest.advanceTimersByTimeAsync(200);
  isDistributor();
  expect(sent).toHaveLength(2);
  await jest.runAllTimersAsync();
});

test.each([
  ['renewed', { context: 'next' }, 'next'],
  ['kept without a network', undefined, 'mine'],
  ['ended by a refusal', { code: 'K-000009', message: '已失效' }, ''],
])('a tested token is %s', async (_, answer, token) => {
  fakeBackEnd(answer ? { 'GET /login': answer } : {});
  await testToken();
  expect(globals.token).toBe(token);
});

test('a visitor sees a page that needs a login after the login', () => {
  const opened = ['router: goToNext', { routeName: 'MyCoupon' }];
  dealNotLogin('MyCoupon');
  expect(heard).toEqual([opened]);

  globals.token = '';
  let callBack: (() => void) | undefined;
  msg.on('loginModal:toggleVisible', (payload) => (callBack = payload?.callBack));
  dealNotLogin('MyCoupon');
  expect(heard).toHaveLength(1);
  callBack?.();
  expect(heard).toEqual([opened, opened]);
});
