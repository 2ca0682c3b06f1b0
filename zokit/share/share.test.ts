/*
 * Checks sharing and login by WeChat against a fake native module, from the call down to what
 * reaches that module, the back-end and the user. `send` and `quickLogin` reply at once with the
 * shared `answer`: null for accepted, a text for an error. Before each test the login record is
 * removed and the native modules are put back, so a test starts as a visitor with WeChat present
 * and changes what it needs.
 */
import { Alert, AppState, DeviceEventEmitter, NativeModules, Share, type AppStateStatus } from 'react-native';

import { cache } from '../../core/cache';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { storage } from '../../core/storage';
import { share, suffixForShare, thirdLogin } from './share';

type Answer = (error: string | null) => void;

const card = { url: 'https://shop/goods', title: 'T', description: 'D', imgUrl: 'https://pic/a.png' };
/**
 * Starts with "?" because the card's picture has no query yet.
 */
const thumbnail = '?x-oss-process=image/resize,w_100,h_100/quality,q_80';
/**
 * The share methods return nothing to wait for, so this gives the storage read, the sending and
 * the reward request time to finish.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve, 20));
const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => undefined);

let sent: ReturnType<typeof fakeBackEnd>;
let answer: string | null;
const send = jest.fn((_card: object, reply: Answer) => reply(answer));

// Clearing the mocks forgets their calls but keeps their implementations, so `send` and the
// silenced alert go on working.
beforeEach(async () => {
  jest.clearAllMocks();
  sent = fakeBackEnd({ 'POST /customer/points/share': {} });
  answer = null;
  globals.token = '';
  await storage.removeItem(cache.LOGIN_DATA);
  NativeModules.WeixinManager = { shareToFriends: send, shareImageToMoments: send };
  NativeModules.WXEventManager = { addListener: jest.fn(), removeListeners: jest.fn() };
});

/**
 * Sharing takes the sharer's id from this stored record, not from `globals`, so it has to be
 * written before the share starts.
 */
const logIn = () => storage.setJson(cache.LOGIN_DATA, { token: 'T', customerId: 'C7' });

describe('a link', () => {
  test.each<[string, string, string]>([
    ['without a query', 'https://shop/goods', 'https://shop/goods?shareUserId=C7'],
    ['with a query', 'https://shop/goods?a=1', 'https://shop/goods?a=1&shareUserId=C7'],
  ])('%s names its sharer and earns the reward', async (_, url, expected) => {
    await logIn();
    share.shareToFriends({ ...card, url });
    await settled();
    expect(send.mock.calls[0]![0]).toEqual({ ...card, url: expected, imgUrl: card.imgUrl + thumbnail });
    expect(sent.map(({ to }) => to)).toEqual(['POST /customer/points/share']);
  });

  // An empty picture address stays empty: the resize suffix alone would make an address out of
  // nothing.
  test("a visitor's goes out as it is, without a reward", async () => {
    share.shareToFriends({ ...card, imgUrl: '' });
    await settled();
    expect(send.mock.calls[0]![0]).toEqual({ ...card, imgUrl: '' });
    expect(sent).toEqual([]);
  });

  test('earns nothing where there is no WeChat to send it', async () => {
    await logIn();
    // This error text counts as WeChat missing. On iOS that leads to a dialog with an offer to
    // install, on other platforms to a tip, so the expected wording is that of iOS.
    answer = '未安装微信';
    share.shareToFriends(card);
    await settled();
    expect(alert.mock.calls[0]!.slice(0, 2)).toEqual(['分享', '抱歉，您的设备暂未安装手机微信，请安装后再分享']);
    expect(sent).toEqual([]);
  });

  // Without the native module the link goes to the system's share list. A completed share there is
  // rewarded like one by WeChat, a dismissed one isn't.
  test.each([
    ['sharedAction', 1],
    ['dismissedAction', 0],
  ] as const)('goes to the phone\'s own list without the WeChat part; a %s earns %i rewards', async (action, rewards) => {
    const list = jest.spyOn(Share, 'share').mockResolvedValue({ action: Share[action] });
    await logIn();
    NativeModules.WeixinManager = undefined;
    share.shareToFriends(card);
    await settled();
    expect(list.mock.lastCall![0]).toMatchObject({ url: 'https://shop/goods?shareUserId=C7' });
    expect(sent).toHaveLength(rewards);
  });
});

// Though the user is logged in, neither the sharer's id nor a reward request goes with a picture:
// both belong to links.
test('a picture goes out bare', async () => {
  await logIn();
  share.shareImageToMoments('BASE64');
  await settled();
  expect(send.mock.calls[0]![0]).toEqual({ imgObject: 'BASE64' });
  expect(sent).toEqual([]);
});

// An address that has a query gets "&" instead of "?", hence the thumbnail without its first
// character.
test('small copies of pictures', () => {
  expect([suffixForShare(''), suffixForShare('a.png?v=1')]).toEqual(['', `a.png?v=1&${thumbnail.slice(1)}`]);
});

describe('a login by WeChat', () => {
  // Its reply merely says whether the request was taken. The login itself arrives later as a
  // `wxAuthResp` event that carries the request's `state`.
  const quickLogin = jest.fn((_request: { state: string; scope: string }, reply: Answer) => reply(answer));

  test('takes the answer to its own request', async () => {
    NativeModules.WeixinManager = { quickLogin };
    const logins = [thirdLogin.wxLogin(), thirdLogin.getCode('other')];
    // Read without waiting, so both requests must go out within the calls themselves.
    const [first, second] = quickLogin.mock.calls.map(([request]) => request);
    expect([first!.scope, second!.scope]).toEqual(['snsapi_userinfo', 'other']);
    // Answered in reverse order with a foreign `state` in between: each login must pick its own
    // code, giving "1" and "2" in the order of the calls.
    DeviceEventEmitter.emit('wxAuthResp', { state: second!.state, code: '2' });
    DeviceEventEmitter.emit('wxAuthResp', { state: 'foreign', code: '3' });
    DeviceEventEmitter.emit('wxAuthResp', { state: first!.state, code: '1' });
    expect((await Promise.all(logins)).map((login) => login?.code)).toEqual(['1', '2']);
    expect(DeviceEventEmitter.listenerCount('wxAuthResp')).toBe(0);
  });

  test('ends for who comes back without an answer, and not while somebody is still there', async () => {
    jest.useFakeTimers();
    let moved = (_: AppStateStatus) => {};
    // Keeps the listener, so that the test can move the app between foreground and background
    // itself.
    jest.spyOn(AppState, 'addEventListener').mockImplementation((_, listener) => ((moved = listener), { remove: jest.fn() }) as never);
    NativeModules.WeixinManager = { quickLogin };
    const ended = jest.fn();
    void thirdLogin.wxLogin().then(ended);
    // Becoming active after merely being inactive is no return from WeChat, and a whole minute in
    // the background doesn't end the wait either.
    for (const state of ['inactive', 'active', 'background'] as const) moved(state);
    await jest.advanceTimersByTimeAsync(60_000);
    expect(ended).not.toHaveBeenCalled();
    // Back from the background, the login has five seconds to give up and resolve with undefined,
    // once.
    moved('active');
    await jest.advanceTimersByTimeAsync(5000);
    expect(ended.mock.calls).toEqual([[undefined]]);
    jest.useRealTimers();
  });

  test.each([
    ['WeChat', { quickLogin }, ['微信登录']],
    ['its part of the client', undefined, ['当前版本暂不支持微信登录']],
  ])('ends with a word and nothing else without %s', async (_, module, told) => {
    const tips: string[] = [];
    msg.on('app:tip', (text) => tips.push(text));
    answer = '未安装微信';
    NativeModules.WeixinManager = module;
    expect(await thirdLogin.wxLogin()).toBeUndefined();
    // Dialog titles and tips are put in one list, so that a second message of either kind would
    // fail the test too.
    expect([...alert.mock.calls.map(([title]) => title), ...tips]).toEqual(told);
    expect(DeviceEventEmitter.listenerCount('wxAuthResp')).toBe(0);
  });
});
