import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { WechatLoginStore } from './store';

const tips: string[] = [];
msg.on('app:tip', (text) => tips.push(text));
beforeEach(() => (tips.length = 0));

function filled(phone: string, code: string): WechatLoginStore {
  const store = new WechatLoginStore();
  store.init('a/b');
  store.changePhone(phone);
  store.changeCode(code);
  return store;
}

test.each([
  ['', '123456', '请填写手机号码'],
  ['1380000000', '123456', '手机号码 输入错误'],
  ['13800000001', '  ', '请填写验证码'],
])('number "%s" with code "%s" is not sent', async (phone, code, tip) => {
  const sent = fakeBackEnd({});
  await filled(phone, code).bind();
  expect([tips, sent]).toEqual([[tip], []]);
});

test('a refused binding tells why and keeps what was typed', async () => {
  const sent = fakeBackEnd({ 'POST /third/login/wechat/auth/bind': { code: 'K-1', message: '验证码错误' } });
  const store = filled('13800000001', '12');
  await store.bind();
  expect(sent[0]!.body).toEqual({ id: 'a/b', phone: '13800000001', verifyCode: '12', channel: 'APP' });
  expect([tips, store.state().phone]).toEqual([['验证码错误'], '13800000001']);
});

test('asks for a code by number and WeChat user, each one segment of the path, and rejects when none was sent', async () => {
  const path = 'GET /third/login/bind/sendCode/13800000001/a%2Fb';
  const store = filled('13800000001', '');
  fakeBackEnd({ [path]: {} });
  await store.sendCode();
  expect(tips).toEqual([]);
  fakeBackEnd({ [path]: { code: 'K-1', message: '发送过于频繁' } });
  await expect(store.sendCode()).rejects.toBe('refused');
  expect(tips).toEqual(['发送过于频繁']);
});
