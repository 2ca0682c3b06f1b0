import { cache } from '../../core/cache';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { storage } from '../../core/storage';
import { PayPasswordStore } from '.';
import { PayPasswordNextStore } from './next';

const moves: unknown[] = [];
msg.on('router: replace', (move) => moves.push(move));
msg.on('router: back', () => moves.push('back'));

test.each([true, undefined])('forgotten: %s goes along through both steps, and the code is gone after them', async (forget) => {
  Object.assign(globals, { token: 'T', customerId: 'c1' });
  moves.length = 0;
  let refuses = true;
  const sent = fakeBackEnd({
    'GET /customer/customerMobile': { context: { customerAccount: '13800000001' } },
    'POST /app/verify/code': {},
    'POST /app/validate/code': { context: 'c1' },
    'POST /app/pay/pwd': () => (refuses ? { code: 'K-1', message: '验证码已失效' } : {}),
  });
  const first = new PayPasswordStore();
  await first.init(forget);
  await first.sendCode();
  first.getCode('12345');
  await first.doNext();
  first.getCode('123456');
  await first.doNext();
  expect(moves).toEqual([{ routeName: 'PayPasswordNext', forget: !!forget }]);

  const second = new PayPasswordNextStore();
  second.getNewPass('abc123');
  await second.updatePass(!!forget);
  expect(await storage.getItem(cache.PAY_OLD_VERIFY_CODE)).toBe('123456');
  refuses = false;
  await second.updatePass(!!forget);
  const proof = { customerAccount: '13800000001', isForgetPassword: !!forget };
  const password = { customerId: 'c1', verifyCode: '123456', customerPayPassword: 'abc123', isForgetPassword: !!forget };
  expect(sent.slice(1).map(({ body }) => body)).toEqual([proof, { ...proof, verifyCode: '123456' }, password, password]);
  expect([moves[1], await storage.getItem(cache.PAY_OLD_VERIFY_CODE), await storage.getItem(cache.CUSTOMER_ID)]).toEqual(['back', null, null]);
});
