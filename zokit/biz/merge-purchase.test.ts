import AsyncStorage from '@react-native-async-storage/async-storage';

import { cache } from '../../core/cache';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { addToGuestList, guestList, guestListPriced, putSkuMarketingCache } from './guest-purchase';
import { mergePurchase, waitingMerged } from './merge-purchase';

const tips: string[] = [];
msg.on('app:tip', (text) => tips.push(text));

const LIST = 'POST /site/purchases';
const MERGE = 'POST /site/mergePurchase';

/** The purchase lists of all customers, by SKU. */
let lists: Record<string, Record<string, number>>;
const own = () => (lists[globals.customerId] ??= {});

/** What the device has kept while the list is on its way. */
let kept: Promise<string | null> | undefined;

/** Runs the clock until the work is done. */
async function done(work: Promise<void>) {
  let isOver = false;
  void work.finally(() => (isOver = true));
  while (!isOver) await jest.advanceTimersByTimeAsync(10);
}

/**
 * A login, or if it says so the opened purchase list: "unanswered", "refused", "lost" or "late" is the merge; "blind": no look at
 * the list comes through after it, "unseen": nor before; "left": B has logged in before the first one does.
 */
async function logIn(text: string, callBack?: () => void) {
  let isBlind = text.includes('unseen');
  const sent = fakeBackEnd({
    [LIST]: () => {
      if (isBlind) throw new TypeError();
      if (text.includes('left')) globals.customerId = 'B';
      return { context: { goodsInfos: Object.entries(own()).map(([goodsInfoId, buyCount]) => ({ goodsInfoId, buyCount })) } };
    },
    [MERGE]: () => {
      isBlind = text.includes('blind');
      kept = AsyncStorage.getItem(cache.HANDED_PURCHASE);
      if (text.includes('refused')) return { code: 'K-1', message: '超过50种' };
      if (text.includes('lost')) throw new TypeError();
      const [list, { purchaseMergeDTOList }] = [own(), sent.at(-1)!.body as { purchaseMergeDTOList: { goodsInfoId: string; goodsNum: number }[] }];
      const take = () => {
        for (const { goodsInfoId, goodsNum } of purchaseMergeDTOList) list[goodsInfoId] = (list[goodsInfoId] ?? 0) + goodsNum;
      };
      if (text.includes('late')) setTimeout(take, 2500);
      else take();
      if (/unanswered|late/.test(text)) throw new TypeError();
      return {};
    },
    'PUT /site/goodsMarketing/a/2': {},
  });
  Object.assign(globals, { token: 'token', customerId: text[0] });
  await done(text.includes('opens') ? waitingMerged() : mergePurchase(callBack));
  Object.assign(globals, { token: '', customerId: '' });
  return sent.map(({ to }) => to);
}

beforeEach(async () => {
  jest.useFakeTimers();
  lists = { D: { a: 10 } };
  tips.length = 0;
  await AsyncStorage.clear();
});

test.each([
  ['taken', ['A', 'A'], { A: { a: 60 } }, []],
  ['taken without an answer', ['A unanswered', 'A', 'B'], { A: { a: 60 }, B: {} }, []],
  ['taken without an answer, of goods that were there already', ['D unanswered', 'D'], { D: { a: 70 } }, []],
  ['taken, as nobody could know', ['A unanswered, blind', 'A'], { A: { a: 60 } }, ['网络错误']],
  ['taken, as nobody could know, with another customer next', ['A unanswered, blind', 'B', 'A'], { A: { a: 60 } }, ['网络错误']],
  ['lost on the way', ['A lost', 'A'], { A: { a: 60 } }, ['网络错误']],
  ['lost on the way, with another customer next', ['A lost', 'B', 'A'], { A: { a: 60 }, B: {} }, ['网络错误']],
  ['late for a customer who has left', ['A left', 'A'], { A: { a: 60 }, B: {} }, []],
  ['refused', ['A refused', 'A'], { A: { a: 60 } }, ['超过50种']],
  ['unseen, until the purchase list is opened', ['A unseen', 'A opens', 'A'], { A: { a: 60 } }, ['网络错误']],
  ['lost on the way, until the purchase list is opened', ['A lost', 'B opens', 'A opens'], { A: { a: 60 }, B: {} }, ['网络错误']],
  ['still on its way when the purchase list is opened', ['A late', 'A opens'], { A: { a: 60 } }, ['网络错误']],
  ['refused, of which an open purchase list says nothing', ['A refused', 'A opens, refused'], { A: {} }, ['超过50种']],
  ['lost twice, until the purchase list is opened once more', ['A lost', 'A opens, lost', 'A opens'], { A: { a: 60 } }, ['网络错误', '网络错误']],
  ['refused, with another customer next', ['A refused', 'B'], { A: {}, B: {} }, ['超过50种']],
])("a visitor's list that is %s", async (_, logins, expected, told) => {
  await addToGuestList('a', 60);
  for (const login of logins) await logIn(login);
  await jest.advanceTimersByTimeAsync(2500);
  for (const customer of Object.keys(expected)) lists[customer] ??= {};
  expect([lists, tips]).toEqual([{ D: { a: 10 }, ...expected }, told]);
});

test('a client that is closed during the login finds the goods, and what the customer had of them before', async () => {
  await addToGuestList('a', 60);
  await logIn('D');
  expect(JSON.parse((await kept)!)).toEqual([{ customerId: 'D', lines: [{ goodsInfoId: 'a', goodsNum: 60 }], marketings: [], before: { a: 10 } }]);
});

test('a list whose customer is logged out again before its turn waits for the next login', async () => {
  await addToGuestList('a', 60);
  Object.assign(globals, { token: 'token', customerId: 'A' });
  const merging = mergePurchase();
  Object.assign(globals, { token: '', customerId: '' });
  await merging;
  await logIn('A');
  expect(lists.A).toEqual({ a: 60 });
});

test('what another window of the browser is handing on just now is not handed on by the purchase list too', async () => {
  await AsyncStorage.setItem(cache.HANDED_PURCHASE, JSON.stringify([{ customerId: 'A', lines: [{ goodsInfoId: 'a', goodsNum: 60 }], marketings: [] }]));
  expect(await logIn('A opens')).toEqual([]);
});

test('what a visitor adds after an unknown outcome comes along by itself', async () => {
  await addToGuestList('a', 60);
  await logIn('A unanswered, blind');
  await addToGuestList('b', 5);
  await logIn('A');
  expect(lists.A).toEqual({ a: 60, b: 5 });
});

test('the promotions that the visitor has chosen are handed on, not those that the back-end had proposed', async () => {
  await addToGuestList('a', 2);
  await addToGuestList('b', 1);
  await AsyncStorage.setItem(cache.SKU_MARKETING_CACHE, JSON.stringify(['a', 'b'].map((goodsInfoId) => ({ goodsInfoId, marketingId: 1 }))));
  await putSkuMarketingCache('a', 2);
  const sent = await guestList();
  const goodsInfos = ['a', 'b'].map((goodsInfoId, place) => ({ goodsInfoId, goodsId: 'g', goodsInfoName: '', buyCount: 2 - place, goodsStatus: 0 as const }));
  await guestListPriced(sent, { goodsInfos, goodsMarketings: [...sent.marketings] });
  const callBack = jest.fn();
  expect(await logIn('A', callBack)).toEqual([LIST, MERGE, 'PUT /site/goodsMarketing/a/2']);
  expect(callBack).toHaveBeenCalledTimes(1);
});

test('a login without a list, or with one that is refused, goes on', async () => {
  const callBack = jest.fn();
  expect(await logIn('A', callBack)).toEqual([]);
  await addToGuestList('a', 1);
  await logIn('A refused', callBack);
  expect(callBack).toHaveBeenCalledTimes(2);
});
