import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { registerPerson } from '../../zokit/login-modal/requests';
import { registerInfo } from '../../zokit/page/register-info';
import { RegisterStore } from './store';

const heard: unknown[] = [];
msg.on('app:tip', (text) => heard.push(text));
msg.on('router: goToNext', ({ routeName }) => heard.push(routeName));
msg.on('router: back', () => heard.push('back'));

beforeEach(() => {
  heard.length = 0;
  registerInfo.current = null;
});

function filled(): RegisterStore {
  const store = new RegisterStore();
  store.setFieldValue({ field: 'registerAccount', value: '13900000001' });
  store.setFieldValue({ field: 'registerPass', value: 'abc123' });
  store.setFieldValue({ field: 'registerCode', value: '123456' });
  return store;
}

const account = { customerAccount: '13900000001', verifyCode: '123456', fromPage: 1 };

test.each([
  ['a right', {}, 'InviteCode', { ...account, customerPassword: 'abc123' }],
  ['a wrong', { code: 'K-1', message: '验证码错误' }, '验证码错误', null],
])('%s code', async (_, answer, outcome, handedOver) => {
  const sent = fakeBackEnd({ 'POST /register/check': answer });
  await filled().doRegister();
  expect(sent[0]!.body).toEqual(account);
  expect([heard, registerInfo.current]).toEqual([[outcome], handedOver]);
});

test('the form keeps what was typed until the account is open', async () => {
  fakeBackEnd({ 'POST /register/check': {} });
  const store = filled();
  store.shownAgain();
  await store.doRegister();
  store.shownAgain();
  expect(store.state()).toMatchObject({ registerAccount: '13900000001', registerPass: 'abc123' });
  registerInfo.current = null;
  store.shownAgain();
  expect(store.state()).toMatchObject({ registerAccount: '', registerPass: '' });
  // What is typed for the next account stays, also while its code is looked up in another app.
  store.setFieldValue({ field: 'registerAccount', value: '13900000002' });
  store.shownAgain();
  expect(store.state()).toMatchObject({ registerAccount: '13900000002' });
});

test('who comes back to this page without an answer to the registration is not told that the number is taken', async () => {
  const taken = { code: 'K-2', message: '该手机号已被注册' };
  const answers = { 'POST /register/check': taken, 'POST /register/modal': taken };
  fakeBackEnd({ 'POST /register/check': {} });
  const store = filled();
  await store.doRegister();
  // The shop opens the account, and neither its answer nor the look for it gets through.
  fakeBackEnd({});
  expect(await registerPerson(store, registerInfo.current!)).toBeNull();
  heard.length = 0;
  fakeBackEnd({ ...answers, 'POST /login': { context: { token: 'new', customerId: 'c1', checkState: 1 } } });
  await store.doRegister();
  expect(heard).toEqual(['InviteCode']);
  expect(await registerPerson(store, registerInfo.current!)).toMatchObject({ token: 'new', isLoginFlag: true });
  // Whoever types a number that somebody else has registered hears it.
  await store.doRegister();
  expect(heard).toEqual(['InviteCode', '该手机号已被注册']);
});

test('codes are asked for by the path of registrations', async () => {
  const sent = fakeBackEnd({ 'POST /checkSmsByRegister/web/modal/13900000001': {} });
  await filled().sendCode('13900000001');
  expect(sent).toHaveLength(1);
});

test('the arrow leads from the company back to the person, and from there to where the page was opened', () => {
  const store = filled();
  store.toggleEnterprise();
  store.goBack();
  expect([store.state().showEnterprise, heard]).toEqual([false, []]);
  store.goBack();
  expect(heard).toEqual(['back']);
});
