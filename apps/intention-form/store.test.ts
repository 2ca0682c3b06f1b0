import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { captchaId } from './captcha-id';
import { IntentionFormStore } from './store';

let heard: unknown[] = [];
msg.on('app:tip', (text) => heard.push(text));
msg.on('router: back', () => heard.push('back'));
beforeEach(() => (heard = []));

test('an older captcha does not replace a newer one', async () => {
  const uuid = await captchaId();
  const waiting: ((context: string) => void)[] = [];
  const sent = fakeBackEnd({ [`GET /insIntention/kaptcha?uuid=${uuid}`]: () => new Promise((give) => waiting.push((context) => give({ context }))) });
  const store = new IntentionFormStore();
  const both = [store.initBaseKaptcha(), store.initBaseKaptcha()];
  while (waiting.length < 2) await new Promise((next) => setTimeout(next));
  waiting[1]!('second');
  await both[1];
  waiting[0]!('first');
  await both[0];
  expect([uuid, store.state().baseKaptcha, sent.length]).toEqual([expect.stringMatching(/^\d{6}-\d{3}$/), 'second', 2]);
});

test.each([
  [['\u3000', '13800001111', '1234'], ['请输入联系人']],
  [['韩工', '23800001111', '1234'], ['号码格式有误']],
  [['韩工', '13800001111', ' '], ['请输入验证码']],
  [[' 韩工', '13800001111', '1 '], ['提交成功', 'back']],
] as const)('%j', async ([name, mobile, code], outcome) => {
  const sent = fakeBackEnd({ 'POST /insIntention/add': {} });
  const store = new IntentionFormStore();
  store.setContacts(name);
  store.setNumber(mobile);
  store.setVerificationCode(code);
  await store.add();
  expect(heard).toEqual(outcome);
  expect(sent.map(({ body }) => body)).toEqual(outcome.length > 1 ? [{ code: '1', fromNo: 1, mobile, name: '韩工', uuid: await captchaId() }] : []);
});
