import type { LoginResponse } from '../../api/login/records';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { registerInfo } from '../../zokit/page/register-info';
import { InviteCodeStore } from './store';

const heard: unknown[] = [];
msg.on('app:tip', (text) => heard.push(text));
msg.on('router: goToNext', (move) => heard.push(move));
msg.on('router: replace', (move) => heard.push(move));

const account = { customerAccount: '13900000001', customerPassword: 'abc123', verifyCode: '123456' };
const record: LoginResponse = { token: 'new', customerId: 'c1', accountName: '', checkState: 0, enterpriseCheckState: 0 };
const limitPath = 'POST /getRegisterLimitType';
const registerPath = 'POST /register/modal';

beforeEach(() => {
  heard.length = 0;
  globals.token = '';
  registerInfo.current = { ...account, fromPage: 1 };
});

test.each([
  [{ openFlag: 0, registerLimitType: 0 }, '', 'sent'],
  [{ openFlag: 1, registerLimitType: 1 }, '', '请填写邀请码'],
  [{ openFlag: 1, registerLimitType: 1 }, 'AB12CD3', '请填写正确的邀请码'],
  [{ openFlag: 1, registerLimitType: 1 }, 'AB12CD34', 'sent'],
  [{ openFlag: 1, registerLimitType: 0 }, '', 'sent'],
  [{ openFlag: 1, registerLimitType: 0 }, 'AB12CD3a', '请填写正确的邀请码'],
])('with the rule %j the code "%s" is %s', async (rule, inviteCode, outcome) => {
  const sent = fakeBackEnd({ [limitPath]: { context: rule }, [registerPath]: { code: 'K-1', message: '已被注册' } });
  const store = new InviteCodeStore();
  // Where nothing can be typed there is a retry.
  expect(await store.getRegisterLimitType()).toBe(!!rule.openFlag);
  if (rule.openFlag) {
    store.setInviteCode(inviteCode);
    await store.submit();
  }
  const bodies = sent.filter(({ to }) => to === registerPath).map(({ body }) => body);
  expect(bodies).toEqual(outcome === 'sent' ? [{ ...account, inviteCode }] : []);
  expect(heard).toEqual([outcome === 'sent' ? '已被注册' : outcome]);
  expect(registerInfo.current?.customerAccount).toBe(account.customerAccount);
});

test.each([
  [true, 'new', ['登录成功', { routeName: 'Main' }]],
  [false, '', ['注册成功，请完善账户信息', { routeName: 'ImproveInformation', customerId: 'c1' }]],
])('a new account that may log in: %s', async (isLoginFlag, token, outcome) => {
  fakeBackEnd({ [limitPath]: { context: { openFlag: 0, registerLimitType: 0 } }, [registerPath]: { context: { ...record, isLoginFlag } } });
  const store = new InviteCodeStore();
  await store.getRegisterLimitType();
  // The login starts the page once more.
  await store.getRegisterLimitType();
  expect([globals.token, heard, registerInfo.current]).toEqual([token, outcome, null]);
});

test('without a registration under way there is nothing to send', async () => {
  registerInfo.current = null;
  const sent = fakeBackEnd({});
  await new InviteCodeStore().submit();
  expect([sent, heard]).toEqual([[], [{ routeName: 'Register' }]]);
});
