import AsyncStorage from '@react-native-async-storage/async-storage';

import type { Id } from '../../api/client';
import type { Goods } from '../../api/goods/records';
import { cache } from '../../core/cache';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { noteShopTime } from '../../core/shop-time';
import { testGoods, valueId } from './test-goods';
import { changeNum, changeSpecDetail, createState, purchase, settleCount, type WholesaleState } from './wholesale-logic';

const specs = { 颜色: ['红', '蓝', '绿'], 尺寸: ['大', '小'] };
/** Green isn't made at all. */
const bolts = testGoods({
  specs,
  skus: {
    '红 小': { salePrice: 5, count: 10, marketPrice: 7 },
    '红 大': { salePrice: 6, marketPrice: 9 },
    '蓝 大': { salePrice: 4, stock: 0 },
  },
});
const choose = (state: WholesaleState, name: string | null, index = 0) =>
  changeSpecDetail(state, name === null ? null : valueId(specs, name), index);
const set = (state: WholesaleState, goodsInfoId: string, num: number) => changeNum(state, { goodsInfoId, num, price: 5 });
const rows = (state: WholesaleState) => state.rows.map((row) => [row.goodsInfoId, row.num]);
const lines = (state: WholesaleState) => state.buyGoodsInfos.map((line) => [line.goodsInfoId, line.buyCount]);

const heard = jest.fn();
msg.on('app:tip', heard);
msg.on('purchaseNum:refresh', () => heard('refresh'));

noteShopTime(Date.now());
beforeEach(async () => {
  heard.mockClear();
  globals.token = 'token';
  await AsyncStorage.clear();
});

test('opens on its SKU, with a row for each SKU that the other specs leave', () => {
  const state = createState(bolts);
  expect(state.calGoodsSpecs.map((spec) => spec.specDetails.map((value) => [value.detailName, value.disabled]))).toEqual([
    [['红', false], ['蓝', false], ['绿', true]],
  ]);
  expect(rows(state)).toEqual([['红 大', 0], ['红 小', 0]]);
  expect(rows(choose(state, '蓝'))).toEqual([['蓝 大', 0]]);
  expect(rows(choose(state, null))).toEqual([]);
  expect([state.minPrice, state.maxPrice, state.lineShowPrice]).toEqual([4, 6, 9]);
});

test('a buyer starts with the least count of every row, a visitor with those that have one', () => {
  expect(lines(createState(bolts))).toEqual([['红 大', 0], ['红 小', 10]]);
  globals.token = '';
  expect(lines(createState(bolts))).toEqual([['红 小', 10]]);
  expect(createState(bolts).lineShowPrice).toBeNull();
});

test('remembers counts while another combination is chosen, but sends only the present one', () => {
  globals.token = '';
  const set12 = set(createState(bolts), '红 大', 12);
  const away = choose(set12, '蓝');
  expect(lines(away)).toEqual([]);
  expect(lines(choose(away, '红'))).toEqual([['红 大', 12], ['红 小', 10]]);
  expect(lines(set(set12, '红 大', 0))).toEqual([['红 小', 10]]);
});

const tiers = [
  { intervalPriceId: 3, type: 0, price: 8, count: 50 },
  { intervalPriceId: 1, type: 0, price: 10, count: 1 },
  { intervalPriceId: 2, type: 1, price: 9, count: 10 },
] as const;

test.each<[string, Partial<Goods>, number[], Id[]?]>([
  ['shared by all SKUs', { priceType: 1, allowPriceSet: 0 }, [10, 8]],
  ["each SKU's own", { priceType: 1, allowPriceSet: 1 }, [9]],
  ["each SKU's own, by ids as texts", { priceType: 1, allowPriceSet: 1 }, [9], ['2']],
  ['none', { priceType: 0 }, [5]],
])('price steps: %s', (_, goods, prices, intervalPriceIds = [2]) => {
  const data = testGoods({ specs, skus: { '红 大': { salePrice: 5, intervalPriceIds } }, goods, goodsIntervalPrices: [...tiers] });
  const [row] = createState(data).rows;
  expect(row!.intervalPrices.map((tier) => tier.price)).toEqual(prices);
  expect(row!.price).toBe(prices[0]);
});

test('a row begins with the price of its least count', () => {
  const data = testGoods({ specs, skus: { '红 大': { count: 60 } }, goods: { priceType: 1, allowPriceSet: 0 }, goodsIntervalPrices: [...tiers] });
  expect(createState(data).rows[0]!.price).toBe(8);
});

test("a goods without specs takes the SKU's own steps also where steps are shared", () => {
  const data = testGoods({ skus: { only: { intervalPriceIds: [2], stock: 3, count: 5 } }, goods: { priceType: 1, allowPriceSet: 0 }, goodsIntervalPrices: [...tiers] });
  expect(createState(data)).toMatchObject({ rows: [], buyGoodsInfos: [], noSpecPrices: [{ price: 9 }], noSpecStockFlag: true });
});

const steps = [{ id: 1, count: 5, price: 12 }, { id: 2, count: 20, price: 11 }, { id: 3, count: 50, price: 8 }];
test.each([
  // count, stock, minimum -> count, price
  [3, 100, 0, 3, 12],
  [19, 100, null, 19, 12],
  [20, 100, 0, 20, 11],
  [60, 100, 0, 60, 8],
  [12, 8, 0, 8, 12],
  [3, 8, 10, 10, 12],
  [4, 0, 0, 0, 12],
  [4, 0, 20, 20, 11],
  [4, undefined, undefined, 0, 12],
])('%d wanted of %p in stock, at least %p: %d at %d', (count, stock, minCount, num, price) => {
  expect(settleCount(count, { stock, minCount, intervalPrices: steps })).toEqual({ num, price });
});

const guestList = async () => JSON.parse((await AsyncStorage.getItem(cache.PURCHASE_CACHE)) ?? '[]') as { goodsInfoId: string; goodsNum: number }[];

describe('putting the buy list on the purchase list', () => {
  const chosen = () => set(createState(bolts), '红 小', 20);

  test('a buyer sends it whole, and starts again at 0', async () => {
    const sent = fakeBackEnd({ 'POST /site/batchAdd': {} });
    const next = await purchase(chosen());
    expect(sent.map((one) => one.body)).toEqual([
      { goodsInfos: [{ goodsInfoId: '红 大', buyCount: 0, price: 6 }, { goodsInfoId: '红 小', buyCount: 20, price: 5 }] },
    ]);
    expect(heard.mock.calls).toEqual([['加入成功'], ['refresh']]);
    expect([rows(next!), lines(next!), next!.savedBuyGoodsInfos]).toEqual([[['红 大', 0], ['红 小', 0]], [], []]);
  });

  test('what the shop has taken without an answer is added once, though no list takes rows without a number', async () => {
    const taken = { context: { goodsInfos: [{ goodsInfoId: '红 小', buyCount: 20, createTime: new Date().toISOString() }] } };
    const sent = fakeBackEnd({ 'POST /site/batchAdd': () => Promise.reject(new TypeError()), 'POST /site/purchases': taken });
    expect(lines((await purchase(chosen()))!)).toEqual([]);
    expect([sent.length, heard.mock.calls]).toEqual([2, [['加入成功'], ['refresh']]]);
  });

  test('what has got through unseen is not sent again without a row, nor after the login has ended meanwhile', async () => {
    fakeBackEnd({});
    expect(await purchase(set(chosen(), '红 大', 3))).toBeUndefined();
    fakeBackEnd({ 'POST /site/purchases': { status: 401, code: 'K-000015' } });
    expect(await purchase(set(chosen(), '红 大', 3))).toBeUndefined();
    globals.token = 'next';
    const taken = ['红 大', '红 小'].map((goodsInfoId) => ({ goodsInfoId, buyCount: 20, createTime: new Date().toISOString() }));
    const sent = fakeBackEnd({ 'POST /site/purchases': { context: { goodsInfos: taken } }, 'POST /site/batchAdd': {} });
    expect(await purchase(set(chosen(), '红 大', 0))).toBeDefined();
    expect([sent.length, heard.mock.calls]).toEqual([1, [['网络错误'], ['上次的提交已经成功，请核对'], ['refresh']]]);
  });

  test.each([
    ['refused', { code: 'K-1', message: '库存不足' }, '库存不足'],
    ['without a connection', undefined, '网络错误'],
  ])('%s: the buyer is told why and keeps the counts', async (_, answer, tip) => {
    fakeBackEnd(answer ? { 'POST /site/batchAdd': answer } : {});
    expect(await purchase(chosen())).toBeUndefined();
    expect(heard.mock.calls).toEqual([[tip]]);
  });

  test("a visitor's list takes the counts above 0", async () => {
    globals.token = '';
    const next = await purchase(set(chosen(), '红 大', 0));
    expect(await guestList()).toEqual([{ goodsInfoId: '红 小', goodsNum: 20 }]);
    expect(heard.mock.calls).toEqual([['加入成功'], ['refresh']]);
    expect(lines(next!)).toEqual([]);
  });

  test('what a full list of a visitor has no room for stays to be bought, and nothing claims success', async () => {
    globals.token = '';
    const kinds = Array.from({ length: 49 }, (_, i) => ({ goodsInfoId: `k${i}`, goodsNum: 1 }));
    await AsyncStorage.setItem(cache.PURCHASE_CACHE, JSON.stringify(kinds));
    const next = await purchase(set(chosen(), '红 大', 3));
    expect(heard.mock.calls).toEqual([['购物车容量达到50种上限！'], ['refresh']]);
    expect([lines(next!), rows(next!)]).toEqual([[['红 大', 3]], [['红 大', 3], ['红 小', 0]]]);

    heard.mockClear();
    expect(await purchase(next!)).toBeUndefined();
    expect(heard.mock.calls).toEqual([['购物车容量达到50种上限！']]);
    expect(await guestList()).toHaveLength(50);
  });

  test('nothing chosen sends nothing', async () => {
    globals.token = '';
    expect(await purchase(set(createState(bolts), '红 小', 0))).toBeUndefined();
    expect(heard.mock.calls).toEqual([['请先选择采购商品！']]);
  });
});
