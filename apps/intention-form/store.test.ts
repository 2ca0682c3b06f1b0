import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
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

const lost = { code: 'S-000002', message: '网络超时' };
const fill = (store: IntentionFormStore) => store.set({ contacts: '韩工', number: '13800001111', verificationCode: '1234' });

test('an intention whose answer was lost is looked for among the new ones of the customer', async () => {
  globals.token = 't';
  const older = { id: 1, name: '韩工', mobile: 13800001111 };
  const stored = [older];
  const add = () => {
    stored.unshift({ ...older, id: 2 });
    return lost;
  };
  fakeBackEnd({ 'POST /insIntention/add': add, 'POST /insIntention/page': () => ({ context: { content: stored } }) });
  const store = new IntentionFormStore();
  fill(store);
  await store.add();
  globals.token = '';
  expect(heard).toEqual(['提交成功', 'back']);
});

test('a visitor hears that it may have been filed, and gets another captcha', async () => {
  fakeBackEnd({ 'POST /insIntention/add': lost, [`GET /insIntention/kaptcha?uuid=${await captchaId()}`]: { context: 'another' } });
  const store = new IntentionFormStore();
  fill(store);
  await store.add();
  expect([heard, store.state()]).toEqual([['网络异常，您的登记可能已经提交'], expect.objectContaining({ verificationCode: '', baseKaptcha: 'another', contacts: '韩工' })]);
});
