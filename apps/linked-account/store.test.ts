import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { LinkedAccountStore } from './store';

const tips: string[] = [];
msg.on('app:tip', (text) => tips.push(text));
const authorisation = { state: '1', code: 'c', appId: 'a', appSecret: 's' };
const mockAuthorise = jest.fn();
jest.mock('../../platform/wechat', () => ({ authorise: () => mockAuthorise() }));

test.each<[string, unknown, object, string[], boolean | null]>([
  ['links', authorisation, {}, ['您已绑定成功'], true],
  ['is refused', authorisation, { code: 'K-1', message: '该微信已绑定其他账号' }, ['该微信已绑定其他账号'], null],
  ['is never sent', 'unavailable', {}, [], null],
])('a WeChat authorisation %s', async (_, outcome, answer, told, wxFlag) => {
  tips.length = 0;
  mockAuthorise.mockResolvedValue(outcome);
  const sent = fakeBackEnd({ 'POST /third/login/wechat/bind': answer });
  const store = new LinkedAccountStore();
  await store.wxBind();
  expect([tips, store.state().wxFlag]).toEqual([told, wxFlag]);
  if (outcome === authorisation) expect(sent[0]!.body).toEqual({ code: 'c', appId: 'a', appSecret: 's', type: 'app' });
});
