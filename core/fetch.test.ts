import { cache } from './cache';
import { fakeBackEnd } from './fake-back-end';
import { Fetch, segment } from './fetch';
import { globals } from './globals';
import { msg } from './msg';
import { deleteF, get, patch, post } from './request';
import { storage } from './storage';

jest.mock('../platform/secure-store', () => ({ secureStore: { available: false } }));

const tips: string[] = [];
const keepTip = (text: string) => tips.push(text);

beforeEach(() => {
  tips.length = 0;
  globals.token = 'mine';
  msg.on('app:tip', keepTip);
});
afterEach(() => {
  msg.off('app:tip', keepTip);
  jest.useRealTimers();
});

test.each([
  ['a refusal is the caller’s', { code: 'K-000009', message: '不行' }, 'resolves', []],
  ['a warning is shown', { code: 'K-999996', message: '小心' }, 'resolves', ['小心']],
  ['a failure is shown', { status: 500, code: 'K-000002', message: '坏了' }, 'rejects', ['坏了']],
  ['a failure without words too', { status: 404, code: 'K-000002' }, 'rejects', ['网络错误']],
  ['the back-end is cut off', { status: 503, code: 'K-000001', message: 'x' }, 'rejects', ['您的网络不给力:(']],
] as const)('%s', async (_, answer, way, shown) => {
  fakeBackEnd({ 'GET /a': answer });
  const { code } = answer;
  await (way === 'resolves'
    ? expect(Fetch('/a')).resolves.toMatchObject({ code })
    : expect(Fetch('/a')).rejects.toMatchObject({ code }));
  expect(tips).toEqual(shown);
});

test.each(['<html>', 'null', '', '{"message":"Endpoint request timed out"}', '{"code":504}'])('an answer that isn’t the shop’s own counts as a network failure: "%s"', async (body) => {
  globalThis.fetch = async () => new Response(body, { status: 502 });
  await expect(Fetch('/a')).resolves.toMatchObject({ code: 'K-000001', message: '网络错误' });
  expect(tips).toEqual([]);
});

test('a bare list comes through: so do some back-ends tell where a parcel has been', async () => {
  globalThis.fetch = async () => new Response('[{"context":"已揽收"}]');
  await expect(Fetch('/a')).resolves.toEqual([{ context: '已揽收' }]);
});

test('null is left out, as a field and as an entry of a list', async () => {
  fakeBackEnd({ 'GET /a': { context: { rows: [null, { name: null, num: 0 }, null], none: null } } });
  expect((await Fetch('/a')).context).toEqual({ rows: [{ num: 0 }] });
});

test('an invalid token ends the login it belongs to, and no other', async () => {
  await storage.setJson(cache.LOGIN_DATA, { token: 'mine' });
  fakeBackEnd({
    'GET /late': () => {
      globals.token = 'newer';
      return { status: 401, code: 'K-000015' };
    },
    'GET /now': { status: 401, code: 'K-000015' },
  });

  await expect(Fetch('/late')).rejects.toMatchObject({ code: 'K-000015' });
  expect(globals.token).toBe('newer');
  expect(await storage.getJson(cache.LOGIN_DATA)).toEqual({ token: 'mine' });

  await expect(Fetch('/now')).rejects.toMatchObject({ code: 'K-000015' });
  expect(globals.token).toBe('');
  expect(await storage.getItem(cache.LOGIN_DATA)).toBeFalsy();

  globals.token = 'mine';
  fakeBackEnd({ 'GET /now': { status: 401, code: 'K-000015', message: '登录已失效' } });
  await expect(Fetch('/now', { headers: { Authorization: 'Bearer other' } })).rejects.toMatchObject({ code: 'K-000015' });
  expect([globals.token, tips.splice(0)]).toEqual(['mine', ['登录已失效']]);
  globals.token = '';

  // A visitor's request may be refused while the stored login is still being read.
  await storage.setJson(cache.LOGIN_DATA, { token: 'stored' });
  await expect(Fetch('/now')).rejects.toMatchObject({ code: 'K-000015' });
  expect(await storage.getJson(cache.LOGIN_DATA)).toEqual({ token: 'stored' });
  expect(tips).toEqual([]);
});

test('a request that takes too long is given up, and its late answer only tips', async () => {
  jest.useFakeTimers();
  const late = (seconds: number) => () =>
    new Promise<{ code: string; message: string }>((answer) =>
      setTimeout(() => answer({ code: 'K-999996', message: '小心' }), seconds * 1000),
    );
  fakeBackEnd({ 'GET /a': late(12), 'POST /common/uploadResource?resourceType=IMAGE': late(12) });
  const plain = Fetch('/a');
  const upload = Fetch('/common/uploadResource?resourceType=IMAGE', { method: 'POST' });

  await jest.advanceTimersByTimeAsync(10_000);
  await expect(plain).resolves.toMatchObject({ code: 'S-000002', message: '网络超时' });
  expect(tips).toEqual([]);
  await jest.advanceTimersByTimeAsync(2_000);
  expect(tips).toEqual(['小心', '小心']);
  await expect(upload).resolves.toMatchObject({ code: 'K-999996' });
  expect(jest.getTimerCount()).toBe(0);
});

test('what is sent', async () => {
  const sent = fakeBackEnd({ 'GET /a': {}, 'POST /a': {}, 'DELETE /a': {}, 'PATCH /a': {} });
  await Fetch('/a', { headers: { Authorization: 'other' } });
  await Fetch('/a', { method: 'POST', body: new FormData() });
  await get('/a', { ignored: true });
  await post('/a');
  await post('/a', {});
  await deleteF('/a', [1, 2]);
  await patch('/a', { ignored: true });

  expect(sent.map(({ to, body }) => [to, body])).toEqual([
    ['GET /a', undefined],
    ['POST /a', expect.any(FormData)],
    ['GET /a', undefined],
    ['POST /a', undefined],
    ['POST /a', {}],
    ['DELETE /a', [1, 2]],
    ['PATCH /a', undefined],
  ]);
  expect(sent[0]?.headers).toMatchObject({ Authorization: 'other', 'Content-Type': 'application/json' });
  expect(sent[1]?.headers).toEqual({
    Accept: 'application/json',
    Authorization: 'Bearer mine',
    'distribute-channel': '{"channelType":1}',
  });
});

test('a piece of a path cannot leave its place', () => {
  expect(['a/b?c', '..', '.', '1.5', 12].map(segment)).toEqual(['a%2Fb%3Fc', '%252E%252E', '%252E', '1.5', '12']);
});
