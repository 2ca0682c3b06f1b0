import { NativeModules } from 'react-native';

import type { LoginResponse } from '../../api/login/records';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { LoginStore } from './store';

const heard: unknown[] = [];
msg.on('app:tip', (text) => heard.push(text));
msg.on('router: goToNext', ({ routeName }) => heard.push(routeName));
beforeEach(() => {
  heard.length = 0;
  globals.token = '';
});

const customer: LoginResponse = { token: 'new', customerId: 'c1', accountName: '', checkState: 1, enterpriseCheckState: 0 };

function filled(): LoginStore {
  const store = new LoginStore();
  store.setAccount(' 13800000001');
  store.setPassword('abc123');
  store.setVerificationCode('123456');
  return store;
}

test('a login by SMS code says nothing of its kind, and goes home', async () => {
  const sent = fakeBackEnd({ 'POST /login/verification': { context: customer } });
  const store = filled();
  store.loginChange();
  await store.doLogin();
  expect(sent[0]!.body).toEqual({ customerAccount: '13800000001', verificationCode: '123456' });
  expect(heard).toEqual(['登录成功', 'Main']);
});

test('a locked account keeps the button off, in both forms, until another number is typed', async () => {
  fakeBackEnd({ 'POST /login': { code: 'K-010004', message: '账号已锁定' } });
  const store = filled();
  await store.doLogin();
  store.loginChange();
  store.setPassword('other1');
  expect(store.state()).toMatchObject({ buttonstate: true, buttonvalue: '账号已锁定' });
  store.setAccount('13800000002');
  expect(store.state().buttonstate).toBe(false);
  expect(heard).toEqual(['账号已锁定']);
});

test('settings that come late leave alone what has been typed', async () => {
  NativeModules.WeixinManager = { quickLogin: jest.fn() };
  fakeBackEnd({
    'GET /system/baseConfig': { context: { pcLogo: '[{"url":"logo.png"}]' } },
    'GET /third/login/wechat/status/APP': { context: true },
  });
  const store = filled();
  void store.init();
  store.empty();
  store.setAccount('13800000002');
  await new Promise((resolve) => setTimeout(resolve, 10));
  expect(store.state()).toMatchObject({ account: '13800000002', password: '', verificationCode: '123456', pcLogo: 'logo.png', wxFlag: true });
});

test('a company’s customer whose own audit is still running gets to the account information', async () => {
  fakeBackEnd({ 'POST /login': { context: { ...customer, token: '', checkState: 0, enterpriseCheckState: 2 } }, 'GET /logout-log/2': {} });
  await filled().doLogin();
  expect(heard).toEqual(['ImproveInformation']);
});

test.each([{}, { context: null }, { context: {} }])('an answer %j lets nobody in, and says so', async (answer) => {
  fakeBackEnd({ 'POST /login': answer });
  await filled().doLogin();
  expect([globals.token, heard]).toEqual(['', ['登录失败，请稍后重试']]);
});
