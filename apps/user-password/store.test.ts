import { cache } from '../../core/cache';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { storage } from '../../core/storage';
import { UserPasswordStore } from '.';
import { UserPasswordSubmitStore } from './submit';

test.each([
  ['has forgotten it', '', true],
  ['is logged in', 'T', false],
])('who %s sets a new password with the code of the first step, which is gone then', async (_, token, isForgetPassword) => {
  Object.assign(globals, { token, customerId: token && 'c1' });
  const sent = fakeBackEnd({
    'GET /customer/customerMobile': { context: { customerAccount: '13800000001' } },
    'POST /validateSmsByForgot': { context: 'c1' },
    'POST /passwordByForgot': {},
    'GET /logout-log/2': {},
  });
  const first = new UserPasswordStore();
  await first.init();
  if (!token) first.getMobile('13800000001');
  first.getCode('123456');
  await first.doNext();
  const second = new UserPasswordSubmitStore();
  await second.init();
  second.getNewPass('abc123');
  await second.updatePass();
  const account = { customerAccount: '13800000001', verifyCode: '123456', isForgetPassword };
  expect(sent.filter(({ to }) => to.startsWith('POST'))).toMatchObject([
    { to: 'POST /validateSmsByForgot', body: account },
    { to: 'POST /passwordByForgot', body: { customerId: 'c1', verifyCode: '123456', customerPassword: 'abc123', isForgetPassword } },
  ]);
  expect([globals.token, await storage.getItem(cache.FORGET_CODE)]).toEqual(['', null]);
});
