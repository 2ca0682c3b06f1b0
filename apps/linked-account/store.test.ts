import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { LinkedAccountStore } from './store';

const tips: string[] = [];
msg.on('app:tip', (text) => tips.push(text));
const authorisation = { state: '1', code: 'c', appId: 'a', appSecret: 's' };
const mockAuthorise = jest.fn();
jest.mock('../../platform/wechat', () => ({ authorise: () => mockAuthorise() }));

test.each<[string, unknown, object, string[], boolean]>([
  ['links', authorisation, {}, ['您已绑定成功'], true],
  ['is refused', authorisation, { code: 'K-1', message: '该微信已绑定其他账号' }, ['该微信已绑定其他账号'], false],
  ['links though no answer came', authorisation, { status: 502, message: '网络错误' }, ['网络错误'], true],
  ['is never sent', 'left', {}, [], false],
])('a WeChat authorisation %s', async (_, outcome, answer, told, wxFlag) => {
  tips.length = 0;
  mockAuthorise.mockResolvedValue(outcome);
  const sent = fakeBackEnd({ 'POST /third/login/wechat/bind': answer, 'GET /third/login/linked-account-flags': { context: { wxFlag } } });
  const store = new LinkedAccountStore();
  await store.wxBind();
  expect([tips, store.state().wxFlag]).toEqual([told, wxFlag]);
  if (outcome === authorisation) expect(sent[0]!.body).toEqual({ code: 'c', appId: 'a', appSecret: 's', type: 'app' });
});

test.each([
  [{ code: 'K-1', message: '系统异常' }, '系统异常'],
  [{}, '加载失败，请稍后重试'],
])('after an answer %j nothing can be bound, for an account that may be', async (answer, tip) => {
  tips.length = 0;
  fakeBackEnd({ 'GET /third/login/linked-account-flags': answer });
  expect([await new LinkedAccountStore().init(), tips]).toEqual([false, [tip]]);
});
