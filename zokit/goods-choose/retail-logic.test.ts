import AsyncStorage from '@react-native-async-storage/async-storage';

import { cache } from '../../core/cache';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { noteShopTime } from '../../core/shop-time';
import { addLines } from './add-lines';
import type { ChooseSku } from './records';
import { confirm, createImmutableData, deletePurchase, demand, purchase, settleNum } from './retail-logic';
import { changeNum } from './sku-choice';
import { testGoods } from './test-goods';
import type { PurchaseLine } from './webapi';

const open = (sku: Partial<ChooseSku> = {}) => createImmutableData(testGoods({ skus: { new: sku } }));

const heard = jest.fn();
msg.on('app:tip', heard);
msg.on('purchaseNum:refresh', () => heard('count'));
msg.on('purchase:refresh', () => heard('list'));
msg.on('router: goToNext', heard);

noteShopTime(Date.now());
beforeEach(async () => {
  msg.emit('purchase:counted', 'new');
  heard.mockClear();
  globals.token = 'token';
  await AsyncStorage.clear();
});

const flash = { goodsInfoId: 'new', stock: 6, minNum: 2, price: 1 };
test.each([
  // stock, minimum, wanted, flash sale -> count
  [100, 0, 7, undefined, 7],
  [100, 0, 120, undefined, 100],
  [100, 5, 1, undefined, 5],
  [0, 0, 3, undefined, 0],
  [0, 5, 3, undefined, 5],
  [100, null, 9, flash, 6],
])('of %p in stock, at least %p, %d wanted', (stock, count, wanted, sale, num) => {
  expect(settleNum(open({ stock, count: count as number }), wanted, sale).goodsInfo.num).toBe(num);
});

const LIST = 'POST /site/purchases';
/** What changes the purchase list. */
const inTurn = (sent: ReturnType<typeof fakeBackEnd>) => sent.flatMap(({ to, body }) => (to === LIST ? [] : `${to} ${JSON.stringify(body)}`));
const removal = 'DELETE /site/purchase {"goodsInfoIds":["old"]}';
const add = (buyCount: number) => `POST /site/batchAdd {"goodsInfos":[{"goodsInfoId":"new","buyCount":${buyCount}}]}`;
const back = 'PUT /site/purchase {"goodsInfoId":"old","goodsNum":50,"verifyStock":false}';
const line = { goodsInfoId: 'old', buyCount: 50 };

/** A purchase list in a shop. After an addition without an answer nothing more is seen of it. */
function listOf(pieces: Record<string, number>) {
  const counts = new Map(Object.entries(pieces));
  const network = { isAddBarred: false, isAddLost: false, isBlind: false };
  const sent = fakeBackEnd({
    [LIST]: () => {
      if (network.isBlind) throw new TypeError();
      return { context: { goodsInfos: [...counts].map(([goodsInfoId, buyCount]) => ({ goodsInfoId, buyCount, createTime: Date.now() })) } };
    },
    'DELETE /site/purchase': () => {
      for (const id of (sent.at(-1)!.body as { goodsInfoIds: string[] }).goodsInfoIds) counts.delete(id);
      return {};
    },
    'PUT /site/purchase': () => {
      const { goodsInfoId, goodsNum } = sent.at(-1)!.body as { goodsInfoId: string; goodsNum: number };
      counts.set(goodsInfoId, goodsNum);
      return {};
    },
    'POST /site/batchAdd': () => {
      network.isBlind ||= network.isAddBarred || network.isAddLost;
      if (network.isAddBarred) throw new TypeError();
      for (const { goodsInfoId, buyCount } of (sent.at(-1)!.body as { goodsInfos: PurchaseLine[] }).goodsInfos) {
        counts.set(String(goodsInfoId), (counts.get(String(goodsInfoId)) ?? 0) + buyCount);
      }
      if (network.isAddLost) throw new TypeError();
      return {};
    },
  });
  return { counts, network };
}

describe('"确定" of a buyer', () => {
  test('adds, outside the purchase list, after removing nothing', async () => {
    const sent = fakeBackEnd({ 'DELETE /site/purchase': {}, 'POST /site/batchAdd': {} });
    expect(await confirm(open(), {})).toBe(true);
    expect(inTurn(sent)).toEqual(['DELETE /site/purchase {"goodsInfoIds":[null]}', add(1)]);
    expect(heard.mock.calls).toEqual([['加入成功'], ['count'], ['list']]);
  });

  test.each([
    ['the line', {}, 50],
    ['the least that can be had', { count: 60 }, 60],
    ['what there is', { stock: 20 }, 20],
  ])('takes over the count of %s', async (_, sku, buyCount) => {
    const sent = fakeBackEnd({ 'DELETE /site/purchase': {}, 'POST /site/batchAdd': {} });
    await confirm(open(sku), line);
    expect(inTurn(sent)).toEqual([removal, add(buyCount)]);
  });

  test('without a network tells what the network says, and lets the sheet stay open', async () => {
    fakeBackEnd({ 'DELETE /site/purchase': () => Promise.reject(new TypeError()) });
    expect(await confirm(open(), {})).toBe(false);
    expect(heard.mock.calls).toEqual([['网络错误']]);
  });

  test.each([
    ['a SKU with too little stock', open({ stock: 3, count: 5 }), {}, false, '库存不足'],
    ['a SKU without stock or minimum', open({ stock: 0 }), {}, false, '库存不足'],
    ['no SKU', { ...open(), goodsInfo: {} }, line, false, '请先选择采购商品！'],
    ['the SKU that is there already', open(), { goodsInfoId: 'new', buyCount: 50 }, true, undefined],
  ])('sends nothing for %s', async (_, state, terms, done, tip) => {
    const sent = fakeBackEnd({});
    expect(await confirm(state, terms)).toBe(done);
    expect([sent, heard.mock.calls]).toEqual([[], tip ? [[tip]] : []]);
  });

  test.each([
    ['refused', { code: 'K-1', message: '已下架' }, true, [['已下架'], ['count'], ['list']]],
    ['lost', () => Promise.reject(new TypeError()), false, [['网络错误'], ['count'], ['list']]],
    ['failing', { status: 500, code: 'K-9', message: '系统异常' }, false, [['系统异常'], ['count'], ['list']]],
  ])('brings the old line back when the add is %s', async (_, answer, isDone, events) => {
    const sent = fakeBackEnd({ 'DELETE /site/purchase': {}, 'POST /site/batchAdd': answer, 'PUT /site/purchase': {} });
    expect(await confirm(open(), line)).toBe(isDone);
    expect(inTurn(sent)).toEqual([removal, add(50), back]);
    expect(heard.mock.calls).toEqual(events);
  });

  test.each([
    ['has come through', 80, true, [removal, add(50)]],
    ['has not', 30, false, [removal, add(50), back]],
  ])('pieces for a line that was there before: an add without an answer %s', async (_, after, isDone, expected) => {
    let buyCount = 30;
    const lost = () => {
      buyCount = after;
      throw new TypeError();
    };
    const listed = () => ({ context: { goodsInfos: [{ goodsInfoId: 'new', buyCount, createTime: '2020-01-01 08:00:00' }] } });
    const sent = fakeBackEnd({ 'DELETE /site/purchase': {}, 'POST /site/batchAdd': lost, 'PUT /site/purchase': {}, [LIST]: listed });
    expect([await confirm(open(), line), inTurn(sent)]).toEqual([isDone, expected]);
  });

  test('tries again when the network is still away, and admits it when that is no use', async () => {
    jest.useFakeTimers();
    const sent = fakeBackEnd({ 'DELETE /site/purchase': {} });
    const done = confirm(open(), line);
    await jest.advanceTimersByTimeAsync(5000);
    await done;
    jest.useRealTimers();
    expect(inTurn(sent)).toEqual([removal, add(50), back, back, back]);
    expect(heard.mock.calls).toEqual([['网络错误'], ['原商品未能放回购物车，请重新加入！'], ['count'], ['list']]);
  });

  test.each([
    ['from a list', () => addLines([{ goodsInfoId: 'new', buyCount: 1 }, { goodsInfoId: 'other', buyCount: 1 }])],
    ['on their own page', () => confirm(open(), {})],
  ])('loses no piece to goods that were added just before %s without an answer', async (_, addBefore) => {
    const { counts, network } = listOf({ old: 50 });
    Object.assign(network, { isAddLost: true, isBlind: true });
    await addBefore();
    Object.assign(network, { isAddLost: false, isBlind: false });
    await confirm(open(), line);
    expect([counts.get('old'), counts.get('new')]).toEqual([undefined, 51]);
  });

  test.each([
    ['never reached the shop', { isAddBarred: true }],
    ['came through unseen', { isAddLost: true }],
  ])('tells the pieces of a try that %s from those of another line', async (_, fault) => {
    const { counts, network } = listOf({ old: 5, other: 50 });
    Object.assign(network, fault);
    await confirm(open(), { goodsInfoId: 'old', buyCount: 5 });
    Object.assign(network, { isAddLost: false, isAddBarred: false, isBlind: false });
    await confirm(open(), { goodsInfoId: 'other', buyCount: 50 });
    await confirm(open(), { goodsInfoId: 'old', buyCount: 5 });
    expect(Object.fromEntries(counts)).toEqual({ new: 55 });
  });

  test('pieces that never reached the shop are added at the next try, also once a line has become the same SKU', async () => {
    const { counts, network } = listOf({ old: 50 });
    const five = [{ goodsInfoId: 'new', buyCount: 5 }];
    network.isAddBarred = true;
    await addLines(five);
    Object.assign(network, { isAddBarred: false, isBlind: false });
    await confirm(open(), line);
    await addLines(five);
    expect(Object.fromEntries(counts)).toEqual({ new: 55 });
  });

  test('a removal that nobody answers calls no line lost', async () => {
    jest.useFakeTimers();
    const sent = fakeBackEnd({});
    const done = confirm(open(), line);
    await jest.advanceTimersByTimeAsync(5000);
    await done;
    jest.useRealTimers();
    expect(inTurn(sent)).toEqual([removal, back, back, back]);
    expect(heard.mock.calls).toEqual([['删除失败，请重试！'], ['count'], ['list']]);
  });

  test('stops at a refused removal', async () => {
    const sent = fakeBackEnd({ 'DELETE /site/purchase': { code: 'K-1' } });
    await confirm(open(), line);
    expect([inTurn(sent), heard.mock.calls]).toEqual([[removal], [['删除失败，请重试！']]]);
  });
});

describe('"确定" of a visitor', () => {
  const store = (list: object[]) => AsyncStorage.setItem(cache.PURCHASE_CACHE, JSON.stringify(list));
  const stored = async () => JSON.parse((await AsyncStorage.getItem(cache.PURCHASE_CACHE))!) as object[];
  const others = Array.from({ length: 49 }, (_, i) => ({ goodsInfoId: `k${i}`, goodsNum: 1 }));
  beforeEach(() => {
    globals.token = '';
  });

  test('replaces a line even of a full list', async () => {
    await store([...others, { goodsInfoId: 'old', goodsNum: 50 }]);
    await confirm(open(), line);
    expect(await stored()).toEqual([{ goodsInfoId: 'new', goodsNum: 50 }, ...others]);
    expect(heard.mock.calls).toEqual([['count'], ['list']]);
  });

  test('adds to the line that the SKU has already', async () => {
    await store([{ goodsInfoId: 'old', goodsNum: 50 }, { goodsInfoId: 'new', goodsNum: 4 }]);
    await confirm(open(), line);
    expect(await stored()).toEqual([{ goodsInfoId: 'new', goodsNum: 54 }]);
  });

  test('keeps the line and its promotion when the phone cannot read its storage', async () => {
    await store([{ goodsInfoId: 'old', goodsNum: 50 }]);
    await AsyncStorage.setItem(cache.SKU_MARKETING_CACHE, '[{"goodsInfoId":"old","marketingId":1}]');
    jest.mocked(AsyncStorage.getItem).mockRejectedValueOnce(new Error('broken'));
    await confirm(open(), line);
    expect(await stored()).toEqual([{ goodsInfoId: 'old', goodsNum: 50 }]);
    expect(await AsyncStorage.getItem(cache.SKU_MARKETING_CACHE)).toContain('old');
    expect(heard.mock.calls).toEqual([['删除失败，请重试！']]);
  });
});

test.each([
  ['taken', {}, [['加入成功'], ['count']]],
  ['refused', { code: 'K-1', message: '已下架' }, [['已下架']]],
])('an add that is %s', async (_, answer, events) => {
  const sent = fakeBackEnd({ 'POST /site/purchase': answer });
  await purchase(changeNum(open(), { goodsInfoId: 'new', num: 3 }));
  expect(inTurn(sent)).toEqual(['POST /site/purchase {"goodsInfoId":"new","goodsNum":3}']);
  expect(heard.mock.calls).toEqual(events);
});

test.each([
  ['at once', true, [true], ['加入成功']],
  ['late', false, [false, true], ['网络错误', '加入成功']],
])('pieces that the shop has taken without an answer, %s, are added once', async (_, isPrompt, done, told) => {
  const taken = { context: { goodsInfos: [{ goodsInfoId: 'new', buyCount: 4, createTime: new Date().toISOString() }] } };
  const answers = { 'POST /site/purchase': () => Promise.reject(new TypeError()), [LIST]: isPrompt ? taken : {} };
  const sent = fakeBackEnd(answers);
  const state = changeNum(open(), { goodsInfoId: 'new', num: 4 });
  const outcomes = [await purchase(state)];
  answers[LIST] = taken;
  if (!isPrompt) outcomes.push(await purchase(state));
  expect([outcomes, inTurn(sent).length]).toEqual([done, 1]);
  expect(heard.mock.calls.flat().filter((text) => text !== 'count')).toEqual(told);
});

test('who presses "+" on the goods in a list, and then adds a piece, has both', async () => {
  const answers: Parameters<typeof fakeBackEnd>[0] = {};
  const sent = fakeBackEnd(answers);
  const state = changeNum(open(), { goodsInfoId: 'new', num: 1 });
  expect(await purchase(state)).toBe(false);
  Object.assign(answers, { 'POST /site/purchase': {}, [LIST]: { context: { goodsInfos: [{ goodsInfoId: 'new', buyCount: 1, createTime: new Date().toISOString() }] } } });
  msg.emit('purchase:counted', 'new');
  expect(await purchase(state)).toBe(true);
  expect(inTurn(sent)).toHaveLength(2);
});

test('a demand sheet gets the SKU with its count and unit, but not below the minimum', () => {
  expect(demand(open({ count: 5 }))).toBe(false);
  expect(heard.mock.calls).toEqual([['最小购买数量为5']]);
  expect(demand(changeNum(open({ count: 5 }), { goodsInfoId: 'new', num: 6 }))).toBe(true);
  expect(heard.mock.lastCall).toEqual([
    { routeName: 'DemandSheetEdit', skus: [expect.objectContaining({ goodsInfoId: 'new', buyCount: 6, goodsUnit: '件' })] },
  ]);
});

test.each([
  [{}, [['list'], ['count']]],
  [{ code: 'K-1' }, [['删除失败，请重试！']]],
])('a removal answered %j', async (answer, events) => {
  fakeBackEnd({ 'DELETE /site/purchase': answer });
  await deletePurchase(['old']);
  expect(heard.mock.calls).toEqual(events);
});
