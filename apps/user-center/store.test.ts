import { cache } from '../../core/cache';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { storage } from '../../core/storage';
import { UserCenterStore } from './store';

const told: string[] = [];
msg.on('app:tip', (text) => told.push(text));
msg.on('router: reset', () => told.push('reset'));
beforeEach(async () => {
  told.length = 0;
  Object.assign(globals, { token: 'T', customerId: 'c1', needLogin: false });
  await storage.setJson(cache.LOGIN_DATA, { token: 'T', customerId: 'c1' });
});

test('one slow or refused answer ends no login', async () => {
  fakeBackEnd({ 'GET /customer/customerCenter': { code: 'S-000002', message: '网络超时' }, 'GET /trade/supplierType/todo': { context: { car: 3 } }, 'GET /logisticsLog/list': {} });
  const store = new UserCenterStore();
  expect(await store.init()).toBe(false);
  expect([told, globals.token, store.state().orderTrade]).toEqual([['网络超时'], 'T', { car: 3, customerId: 'c1' }]);
  expect(await storage.getJson(cache.LOGIN_DATA)).toMatchObject({ token: 'T' });
});

test('what was changed on another page shows on the way back, and stays if nothing answers', async () => {
  const answers = { 'GET /customer/customerCenter': { context: { customerName: '用户3333' } } as object, 'GET /trade/supplierType/todo': {}, 'GET /logisticsLog/list': {} };
  fakeBackEnd(answers);
  const store = new UserCenterStore();
  await store.init();
  answers['GET /customer/customerCenter'] = { context: { customerName: '老李' } };
  await store.refresh();
  answers['GET /customer/customerCenter'] = { code: 'S-000002', message: '网络超时' };
  await store.refresh();
  expect([store.state().customer, told]).toEqual([{ customerId: 'c1', customerName: '老李' }, []]);
});

test('a visitor is asked about nothing', async () => {
  globals.token = '';
  const sent = fakeBackEnd({});
  const store = new UserCenterStore();
  expect(await store.init()).toBe(true);
  await store.refresh();
  expect(sent).toEqual([]);
});

test('only an account that is gone is logged out, and a shop for customers only then shows its login', async () => {
  globals.needLogin = true;
  const answers = { 'POST /customer/deleteCustomer': { code: 'K-1', message: '您还有未完成的订单' } as object };
  fakeBackEnd(answers);
  const store = new UserCenterStore();
  await store.logoutAccount();
  expect([told, globals.token]).toEqual([['您还有未完成的订单'], 'T']);
  answers['POST /customer/deleteCustomer'] = {};
  await store.logoutAccount();
  expect([told.at(-1), globals.token, await storage.getItem(cache.LOGIN_DATA)]).toEqual(['reset', '', null]);
});

test('a page that is opened anew begins with what it last showed, unless that was for somebody else', async () => {
  fakeBackEnd({ 'GET /customer/customerCenter': { context: { customerId: 'c1', customerName: '周建国' } } });
  await new UserCenterStore().init();
  expect(new UserCenterStore().state().customer?.customerName).toBe('周建国');
  msg.emit('customer:changed');
  expect(new UserCenterStore().state().customer).toBeUndefined();
});
