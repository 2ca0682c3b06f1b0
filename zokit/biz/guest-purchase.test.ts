/*
 * Runs the operations on the visitor's purchase list and then reads the storage back, so that what
 * was stored counts and not only what was returned. Storage, login token and message bus are
 * shared by all tests; storage and call records are emptied before each. Requests go to a mocked
 * `Fetch`, which only the login test gives an answer. The last group covers an answer that arrives
 * after the list has changed.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

import { cache } from '../../core/cache';
import { Fetch } from '../../core/fetch';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import * as guest from './guest-purchase';
import { mergePurchase } from './merge-purchase';

// Replaces only `Fetch` and keeps the module's other exports real. Jest hoists this call above the
// imports, so the modules under test receive the mock too.
jest.mock('../../core/fetch', () => ({ ...jest.requireActual<object>('../../core/fetch'), Fetch: jest.fn() }));
const answer = jest.mocked(Fetch);

/**
 * Gives null for a key that is not stored, which tells a removed list from an empty one.
 */
const list = async (key: string = cache.PURCHASE_CACHE): Promise<unknown> =>
  JSON.parse((await AsyncStorage.getItem(key)) ?? 'null');
/**
 * Writes past the queue of `guest-purchase`, so it belongs before the operations of a test and not
 * between them.
 */
const fill = (entries: unknown, key: string = cache.PURCHASE_CACHE) => AsyncStorage.setItem(key, JSON.stringify(entries));
const kinds = (count: number) => Array.from({ length: count }, (_, i) => ({ goodsInfoId: `k${i}`, goodsNum: 1 }));

const tips = jest.fn();
const refresh = jest.fn();
msg.on('app:tip', tips);
msg.on('purchaseNum:refresh', refresh);

beforeEach(async () => {
  jest.clearAllMocks();
  await AsyncStorage.clear();
});

// '7' starts with 2 and gets 3 more through the number 7, which makes 5. The 8 came later and so
// stands first. Each line keeps the id in the form in which it was first stored.
test('counts add up, ids match as number and text, new kinds go first', async () => {
  expect(await guest.addToGuestList('7', 2)).toBe('stored');
  await guest.addToGuestList(8, 1);
  await guest.addToGuestList(7, 3);
  await guest.setInGuestList('8', 9);
  expect(await list()).toEqual([
    { goodsInfoId: 8, goodsNum: 9 },
    { goodsInfoId: '7', goodsNum: 5 },
  ]);
});

test('no pieces are no line', async () => {
  await fill([{ goodsInfoId: 'a', goodsNum: 2 }, { goodsInfoId: 'b', goodsNum: 1 }]);
  // Setting 0 takes the line of 'a' away, and adding 0 of an unknown kind creates none.
  await guest.setInGuestList('a', 0);
  await guest.addToGuestList('c', 0);
  expect(await list()).toEqual([{ goodsInfoId: 'b', goodsNum: 1 }]);
});

test('a full list takes no new kind and says so, but still changes counts', async () => {
  await fill(kinds(50));
  expect(await guest.addToGuestList('new', 1)).toBe('full');
  // True although nothing was stored: `putPurchase` is false only for a failed storage. Both
  // refusals give a tip, hence two of them.
  expect(await guest.putPurchase('new', 1)).toBe(true);
  expect(await list()).toEqual(kinds(50));
  expect(tips.mock.calls).toEqual([['购物车容量达到50种上限！'], ['购物车容量达到50种上限！']]);
  expect(await guest.addToGuestList('k3', 1)).toBe('stored');
});

test('operations that overlap lose nothing', async () => {
  await fill([{ goodsInfoId: 'old', goodsNum: 1, invalid: true }]);
  // All start at once, but the queue runs them in the order of the calls. 'a' becomes 1 + 1 = 2,
  // its promotion 4 is replaced by 6, 'old' and 'b' go from both lists, and the last change finds
  // only 'a' to mark.
  await Promise.all([
    guest.postPurchase('a', 1),
    guest.postPurchase('a', 1),
    guest.putSkuMarketingCache('a', 4),
    guest.putSkuMarketingCache('b', 5),
    guest.putSkuMarketingCache('a', 6),
    guest.delPurchase(['old', 'b']),
    guest.changeGuestList((now) => now.map((one) => ({ ...one, invalid: false }))),
  ]);
  expect(await list()).toEqual([{ goodsInfoId: 'a', goodsNum: 2, invalid: false }]);
  expect(await list(cache.SKU_MARKETING_CACHE)).toEqual([{ goodsInfoId: 'a', marketingId: 6, isChosen: true }]);
});

test('a text that is no list counts as empty', async () => {
  // The first text cannot be parsed, the second parses but is no array. Both must read as empty.
  await AsyncStorage.setItem(cache.PURCHASE_CACHE, '{broken');
  await AsyncStorage.setItem(cache.SKU_MARKETING_CACHE, '{"a":1}');
  expect(await guest.guestList()).toEqual({ lines: [], marketings: [] });
  expect(await guest.addToGuestList('a', 1)).toBe('stored');
  expect(await guest.delPurchase(['b'])).toBe(true);
  expect(await list()).toEqual([{ goodsInfoId: 'a', goodsNum: 1 }]);
});

test('a list that cannot be read now is not overwritten', async () => {
  await fill(kinds(2));
  // Fails one read only, so `list` below works again. If the failure counted as an empty list, 'a'
  // alone would replace the two stored kinds.
  jest.spyOn(AsyncStorage, 'getItem').mockRejectedValueOnce(new Error('disk'));
  expect(await guest.addToGuestList('a', 1)).toBe('failed');
  expect(await list()).toEqual(kinds(2));
});

describe('what the back-end has made of the list', () => {
  const sku = (goodsInfoId: string, buyCount: number, status: 0 | 2 = 0) =>
    ({ goodsInfoId, goodsId: 'g', goodsInfoName: goodsInfoId, buyCount, goodsStatus: status }) as const;
  // 'b' has the status that marks a line invalid, and 'unknown' is left out of the answer, so its
  // line is dropped.
  const priced = { goodsInfos: [sku('a', 1), sku('b', 2, 2)], goodsMarketings: [{ goodsInfoId: 'a', marketingId: 7 }] };
  // Returns the list as it would be sent, which later serves to tell what has changed since.
  const ask = async () => {
    await fill([{ goodsInfoId: 'a', goodsNum: 1 }, { goodsInfoId: 'b', goodsNum: 2 }, { goodsInfoId: 'unknown', goodsNum: 1 }]);
    return guest.guestList();
  };

  test('is taken over', async () => {
    await guest.guestListPriced(await ask(), priced);
    expect(await list()).toEqual([{ goodsInfoId: 'a', goodsNum: 1, invalid: false }, { goodsInfoId: 'b', goodsNum: 2, invalid: true }]);
    expect(await list(cache.SKU_MARKETING_CACHE)).toEqual([{ goodsInfoId: 'a', marketingId: 7 }]);
  });

  // The count of 'a' is 5 and no longer the 1 that was sent, so its line stays without an
  // `invalid` mark. 'new' was not sent and stays, while 'b' is not brought back. Promotion 8 was
  // chosen after sending and outlasts the proposed 7.
  test('undoes no change made meanwhile', async () => {
    const sent = await ask();
    await guest.setInGuestList('a', 5);
    await guest.putSkuMarketingCache('a', 8);
    await guest.delPurchase(['b']);
    await guest.addToGuestList('new', 1);
    await guest.guestListPriced(sent, priced);
    expect(await list()).toEqual([{ goodsInfoId: 'new', goodsNum: 1 }, { goodsInfoId: 'a', goodsNum: 5 }]);
    expect(await list(cache.SKU_MARKETING_CACHE)).toEqual([{ goodsInfoId: 'a', marketingId: 8, isChosen: true }]);
  });

  test('brings nothing back once a login has taken the list', async () => {
    const sent = await ask();
    globals.token = 'token';
    answer.mockResolvedValue({ code: 'K-000000' } as never);
    // Not awaited, so the answer is taken over while the login is still handing on the list. The
    // token is emptied again afterwards because `globals` is shared.
    void mergePurchase();
    await guest.guestListPriced(sent, priced);
    globals.token = '';
    expect([await list(), await list(cache.SKU_MARKETING_CACHE)]).toEqual([null, null]);
  });
});
