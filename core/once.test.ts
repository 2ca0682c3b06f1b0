import { askShopTime } from './ask-shop-time';
import type { ResponseEnvelope } from './fetch';
import { fakeBackEnd } from './fake-back-end';
import { globals } from './globals';
import { msg } from './msg';
import { isThere, once } from './once';
import { formatDate } from './util';

const tips: string[] = [];
const outdated = jest.fn();
msg.on('app:tip', (text) => tips.push(text));
msg.on('page:outdated', outdated);
beforeEach(() => {
  tips.length = 0;
  outdated.mockClear();
  globals.customerId = 'A';
});

interface Pour {
  id: number;
  volume: number;
  createTime: string;
}

const granted = <T>(context: T): ResponseEnvelope<T> => ({ code: 'K-000000', message: '', context });
const offline = { code: 'K-000001', message: '网络错误', context: undefined };

/** A shop with equal pours, and a form that declares them. `+` after a volume: declared, but the answer is lost. */
function declarations(mark: 'idOf' | 'timeOf' | undefined = 'idOf', page = { isOnTop: () => true }) {
  const pours: Pour[] = [];
  const pour = (volume: number) => void pours.push({ id: pours.length, volume, createTime: formatDate(Date.now()) });
  const marks = { idOf: ({ id }: Pour) => id, timeOf: ({ createTime }: Pour) => createTime };
  let isReachable = true;
  const declare = once(page, {
    list: async (ask) => (await ask(async () => (isReachable ? granted([...pours]) : offline) as ResponseEnvelope<Pour[]>))?.context,
    isIt: (one, volume: number) => one.volume === volume,
    ...(mark && { [mark]: marks[mark] }),
  });
  return {
    pours,
    pour,
    declare,
    /** A press, as "40 lost, blind": the request got lost, and nobody could look for it. */
    async press(text: string) {
      const volume = parseInt(text);
      const answer = /refused|barred/.exec(text)?.[0];
      isReachable = !text.includes('offline');
      const sent = await declare(volume, async () => {
        isReachable = !text.includes('blind');
        if (answer === 'barred') throw { code: 'K-000015', message: '请登录' };
        if (answer) return { code: 'K-9', message: '余量不足', context: undefined };
        if (!text.includes('lost')) pour(volume);
        return text.includes('lost') || text.includes('unanswered') ? offline : granted(undefined);
      });
      return 'isOther' in sent && sent.isOther ? 'earlier' : sent.outcome;
    },
  };
}

test.each([
  ['granted, twice on purpose', ['40', '40'], ['granted', 'granted'], 2],
  ['found at once', ['40 unanswered'], ['found'], 1],
  ['found before the next press sends anything', ['40 unanswered, blind', '40'], ['lost', 'found'], 1],
  ['never arrived', ['40 lost', '40'], ['lost', 'granted'], 1],
  ['nobody could look: nothing goes out', ['40 unanswered, blind', '40 offline', '40'], ['lost', 'lost', 'found'], 1],
  ['corrected after the first one has come through', ['40 unanswered, blind', '45'], ['lost', 'earlier'], 1],
  ['corrected, and then as it was', ['40 unanswered, blind', '45 offline', '40'], ['lost', 'lost', 'found'], 1],
  ['corrected after the first one got lost', ['40 lost', '45'], ['lost', 'granted'], 1],
  ['the second of two tries has come through', ['40 lost', '45 unanswered, blind', '50'], ['lost', 'lost', 'earlier'], 1],
  ['settled: the next one is another', ['40 unanswered', '40', '45'], ['found', 'granted', 'granted'], 3],
  ['refused', ['40 refused', '40'], ['refused', 'granted'], 1],
  ['the end of a login is an answer', ['40 barred', '40'], ['barred', 'granted'], 1],
])('%s', async (_, presses, outcomes, count) => {
  for (const mark of ['idOf', 'timeOf'] as const) {
    const shop = declarations(mark);
    // An equal one from before never counts.
    shop.pour(40);
    shop.pours[0]!.createTime = '2026-01-01 08:00:00';
    const heard: string[] = [];
    for (const press of presses) heard.push(await shop.press(press));
    expect([heard, shop.pours.length - 1]).toEqual([outcomes, count]);
  }
});

test("after a refusal it is looked anew what is there: another device's equal one is not this one", async () => {
  const shop = declarations();
  expect(await shop.press('40 refused')).toBe('refused');
  shop.pour(40);
  expect(await shop.press('40 lost')).toBe('lost');
});

test('each outcome is told in one word, and a refusal that the page knows by the page', async () => {
  const shop = declarations();
  const tell = async (press: string) => [await shop.press(press), tips.splice(0)];
  expect(await tell('40')).toEqual(['granted', []]);
  expect(await tell('40 unanswered')).toEqual(['found', []]);
  expect(await tell('40 refused')).toEqual(['refused', ['余量不足']]);
  expect(await tell('40 unanswered, blind')).toEqual(['lost', ['网络错误']]);
  expect(await tell('45')).toEqual(['earlier', ['上次的提交已经成功，请核对']]);
  expect(await tell('40 barred')).toEqual(['barred', []]);
  const refusal = { code: 'K-9', message: '余量不足', context: undefined };
  expect(await shop.declare(40, async () => refusal, { codes: ['K-9'] })).toEqual({ outcome: 'refused', answer: refusal });
  expect(tips).toEqual([]);
});

test('a refusal that an earlier try has brought about is its success', async () => {
  const shop = declarations(undefined);
  expect(await shop.press('40 lost')).toBe('lost');
  // It arrives late, beside the second one.
  const second = shop.declare(40, async () => {
    shop.pour(40);
    return { code: 'K-9', message: '已有报单', context: undefined };
  });
  expect(isThere(await second)).toBe(true);
  expect(tips).toEqual(['网络错误']);
});

test('a success with a server error is none until the record is there', async () => {
  const shop = declarations();
  const sent = await shop.declare(40, async () => {
    throw { code: 'K-000000', message: '系统异常', context: undefined };
  });
  expect([sent, tips]).toEqual([{ outcome: 'lost' }, ['系统异常']]);
});

test('one that has timed out is looked for twice before the next press sends anything: it may have come in with that look', async () => {
  const shop = declarations();
  expect(await shop.declare(40, async () => ({ code: 'S-000002', message: '网络超时', context: undefined }))).toEqual({ outcome: 'lost' });
  jest.useFakeTimers();
  const next = shop.press('40');
  await jest.advanceTimersByTimeAsync(1000);
  shop.pour(40);
  await jest.runAllTimersAsync();
  jest.useRealTimers();
  expect([await next, shop.pours.length]).toEqual(['found', 1]);
});

test('who has left the page hears all the same, and so does the page on top', async () => {
  const shop = declarations('idOf', { isOnTop: () => false });
  expect(await shop.press('40 unanswered')).toBe('found');
  expect(outdated).toHaveBeenCalledTimes(1);
});

test('what a page asks before it sends begins with the tries without an answer, which are their own customer\'s', async () => {
  const shop = declarations();
  expect(await shop.declare.earlier(40)).toBeUndefined();
  await shop.press('40 unanswered, blind');
  expect(await shop.declare.earlier(40)).toEqual({ outcome: 'lost' });
  // The login ends, and the customer comes back.
  globals.customerId = '';
  expect(await shop.press('40 offline')).toBe('lost');
  globals.customerId = 'A';
  expect(await shop.press('40')).toBe('found');
  await shop.press('40 unanswered, blind');
  globals.customerId = 'B';
  expect(await shop.press('40')).toBe('granted');
  expect(shop.pours).toHaveLength(3);
});

test('nothing goes out in the name of somebody who logs in meanwhile', async () => {
  const shop = declarations();
  const press = shop.press('40');
  globals.customerId = 'B';
  expect([await press, shop.pours]).toEqual(['barred', []]);
});

test('a phone whose clock is an hour ahead, hears of it only after the first try, and is set after the second', async () => {
  fakeBackEnd({});
  const shop = declarations('timeOf');
  const now = Date.now() - 3_600_000;
  const order = async (volume: number) => {
    expect(await shop.press(`${volume} unanswered, blind`)).toBe('lost');
    shop.pours.at(-1)!.createTime = formatDate(now);
  };
  await order(40);
  fakeBackEnd({ 'GET /system/queryServerTime': { context: now } });
  expect(await shop.press('40')).toBe('found');

  await order(45);
  jest.spyOn(Date, 'now').mockReturnValue(now);
  await askShopTime();
  expect(await shop.press('45')).toBe('found');
  jest.restoreAllMocks();
});
