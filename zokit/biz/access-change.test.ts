import { Alert } from 'react-native';

import { loginBaseController } from '../../api/login/operations';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { Visit } from '../../core/visit';
import { accessChange } from './access-change';

const HINT = '请先用新密码登录';
const refused = { code: 'K-1', message: '验证码已失效' };
const ended = { status: 401, code: 'K-000015', message: '' };

const told: string[] = [];
msg.on('app:tip', (text) => told.push(text));
msg.on('router: goToNext', ({ routeName }) => told.push(routeName));
jest.spyOn(Alert, 'alert').mockImplementation((_, text, buttons) => {
  told.push(`? ${text}`);
  buttons![0]!.onPress?.();
});

test.each<[string, (object | undefined)[], string[], boolean]>([
  ['granted', [{}], [], true],
  ['refused', [refused], ['验证码已失效'], false],
  ['lost, then refused: the code may have been used up by the change', [undefined, refused], [`? ${HINT}`, `? 验证码已失效\n${HINT}`], false],
  ['lost, then granted', [undefined, {}], [`? ${HINT}`], true],
  ['not asked for by anybody who is logged in', [ended], [], false],
  ['lost, then met by the end of the login', [undefined, ended], [`? ${HINT}`, HINT], false],
])('a new password that is %s', async (_, answers, expected, isDone) => {
  told.length = 0;
  Object.assign(globals, { token: 'T', customerId: 'c1' });
  const change = accessChange(new Visit(), HINT);
  let done = false;
  for (const answer of answers) {
    fakeBackEnd(answer ? { 'POST /passwordByForgot': answer } : {});
    done = await change(() => loginBaseController.passwordByForgot.ask({ customerId: 'c1', verifyCode: '1', customerPassword: 'abc123', isForgetPassword: false }));
  }
  expect([told, done]).toEqual([expected, isDone]);
});
