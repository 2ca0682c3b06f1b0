import AsyncStorage from '@react-native-async-storage/async-storage';
import dayjs from 'dayjs';

import type { GoodsInfo } from '../../api/goods/records';
import type { PurchaseResponse } from '../../api/purchase/records';
import { cache } from '../../core/cache';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { storage } from '../../core/storage';
import { Alert } from '../../zokit/overlay/dialog';
import * as layers from '../../zokit/overlay/layer';
import { isSure } from '../../zokit/overlay/sure';
import { checkedQL, disableOrderQL, isAllCheckedQL, itemsQL } from './ql';
import { PurchaseOrderStore } from './store';

jest.mock('../../zokit/overlay/dialog');
jest.mock('../../zokit/overlay/sure');

const told: string[] = [];
msg.on('app:tip', (text) => told.push(text));
msg.on('router: goToNext', ({ routeName }) => told.push(routeName));

const sku = (goodsInfoId: string, more: Partial<GoodsInfo> = {}): GoodsInfo => ({
  goodsInfoId, goodsId: `g${goodsInfoId[0]}`, goodsInfoName: goodsInfoId, storeId: 9, goodsStatus: 0, stock: 50, buyCount: 1, ...more,
});
const answer = (goodsInfos: GoodsInfo[], more: Partial<PurchaseResponse> = {}): { context: PurchaseResponse } => ({
  context: {
    goodsInfos,
    goodses: [...new Set(goodsInfos.map(({ goodsId }) => goodsId))].map((goodsId) => ({ goodsId })),
    stores: [{ storeId: 9, storeName: 'S', goodsIds: goodsInfos.map(({ goodsId }) => goodsId) }] as PurchaseResponse['stores'],
    ...more,
  },
});
const ticked = (store: PurchaseOrderStore) => store.bigQuery(checkedQL).map(({ goodsInfoId }) => goodsInfoId);
const counts = (store: PurchaseOrderStore) => store.state().skus.map(({ buyCount }) => buyCount);
const settled = () => new Promise((resolve) => setTimeout(resolve, 5));

type Answers = Parameters<typeof fakeBackEnd>[0];

let present: PurchaseOrderStore;
const newStore = () => (present = new PurchaseOrderStore());
afterEach(async () => {
  await present.deliverCounts();
  await settled();
});

/** A buyer's list, loaded. */
async function open(goodsInfos: GoodsInfo[], more: Answers = {}) {
  const answers: Answers = { 'POST /site/purchases': answer(goodsInfos), 'PUT /site/purchase': {}, ...more };
  const sent = fakeBackEnd(answers);
  const store = newStore();
  await store.init();
  sent.length = 0;
  return { store, answers, sent };
}

beforeEach(async () => {
  told.length = 0;
  globals.token = 'token';
  jest.clearAllMocks();
  await AsyncStorage.clear();
});

test('what is ordered is what was pressed a moment ago, with the promotion that it reaches', async () => {
  const marketing = { marketingId: 1, marketingType: 0, subType: 1 } as const;
  const progress = (lack: number) => ({
    goodsMarketingMap: { a: [marketing] },
    goodsMarketings: [{ goodsInfoId: 'a', marketingId: 1 }],
    storeMarketingMap: { 9: [{ ...marketing, lack, fullReductionLevel: { reductionLevelId: 7, reduction: 5 } }] },
  });
  const { store, answers, sent } = await open([sku('a')], { 'POST /site/purchases': answer([sku('a')], progress(1)), 'PUT /trade/confirm': {} });
  store.checkSku('a');
  await settled();
  answers['PUT /site/purchase'] = () => {
    answers['POST /site/purchases'] = answer([sku('a', { buyCount: 3 })], progress(0));
    return {};
  };
  store.changeSkuNum(2, 'a');
  store.changeSkuNum(3, 'a');
  await store.toConfirm();
  expect(sent.map(({ to }) => to)).toEqual(['POST /site/purchases', 'PUT /site/purchase', 'POST /site/purchases', 'PUT /trade/confirm']);
  expect(sent.at(-1)!.body).toEqual({
    tradeItems: [{ skuId: 'a', num: 3 }],
    tradeMarketingList: [{ marketingId: 1, marketingLevelId: 7, skuIds: ['a'], giftSkuIds: [] }],
    forceConfirm: false,
  });
  expect(told).toEqual(['OrderConfirm']);
});

test("a visitor's goods that no login could hand on are there once the list is opened", async () => {
  globals.customerId = 'A';
  await storage.setJson(cache.HANDED_PURCHASE, [{ customerId: 'A', lines: [{ goodsInfoId: 'a', goodsNum: 60 }], marketings: [], isUnanswered: true }]);
  const list: GoodsInfo[] = [];
  const merge = () => ({ context: list.push(sku('a', { buyCount: 60 })) });
  const { store } = await open([], { 'POST /site/purchases': () => answer(list), 'POST /site/mergePurchase': merge });
  await store.start();
  globals.customerId = '';
  expect(counts(store)).toEqual([60]);
});

test('goods that turn out to be sold out are not ordered after all', async () => {
  const { store, answers, sent } = await open([sku('a')]);
  store.checkSku('a');
  await settled();
  answers['POST /site/purchases'] = answer([sku('a', { buyCount: 9, stock: 5 })]);
  store.changeSkuNum(9, 'a');
  await store.toConfirm();
  expect([store.bigQuery(disableOrderQL), told, sent.some(({ to }) => to === 'PUT /trade/confirm')]).toEqual([true, [], false]);
  expect(store.state().skus[0]!.error).toBe('库存5');
});

test.each([
  ['has been ordered', []],
  ['has another count', [sku('a', { buyCount: 50 }), sku('b')]],
])('a list of which a line %s on another device is shown before it is ordered', async (_, now) => {
  const { store, answers, sent } = await open([sku('a', { buyCount: 5 }), sku('b')]);
  store.checkSku('a');
  await settled();
  answers['POST /site/purchases'] = answer(now);
  await store.toConfirm();
  expect([counts(store), told, sent.some(({ to }) => to === 'PUT /trade/confirm')]).toEqual([
    now.map(({ buyCount }) => buyCount), ['购物车已更新，请核对后再下单'], false,
  ]);
});

test('no higher sum than the one in sight is ordered unseen', async () => {
  const priced = (tradePrice: number) => ({ 'POST /site/purchases': answer([sku('a')], { tradePrice }) });
  const { store, answers, sent } = await open([], { ...priced(90), 'PUT /trade/confirm': {} });
  store.checkSku('a');
  await settled();
  Object.assign(answers, priced(100));
  await store.toConfirm();
  expect([store.state().tradePrice, told, sent.some(({ to }) => to === 'PUT /trade/confirm')]).toEqual([100, ['购物车已更新，请核对后再下单'], false]);
  await store.toConfirm();
  expect(told.at(-1)).toBe('OrderConfirm');
});

test('a count whose answer was lost is written before the list is asked for again', async () => {
  const { store, answers, sent } = await open([sku('a', { buyCount: 20 })], { 'PUT /site/purchase': { code: 'K-000009', status: 500, message: '系统异常' } });
  store.changeSkuNum(60, 'a');
  await store.deliverCounts();
  store.checkSku('a');
  await settled();
  // Also what is ordered waits for it.
  await store.toConfirm();
  expect([counts(store), sent.some(({ to }) => to === 'PUT /trade/confirm')]).toEqual([[60], false]);
  answers['PUT /site/purchase'] = () => ({ context: (answers['POST /site/purchases'] = answer([sku('a', { buyCount: 60 })])) });
  sent.length = 0;
  store.checkSku('a');
  await settled();
  expect([counts(store), sent.map(({ to }) => to)]).toEqual([[60], ['PUT /site/purchase', 'POST /site/purchases']]);
});

test('a count that the shop can never write keeps no other line from being ordered', async () => {
  const { store, sent } = await open([sku('a'), sku('b')], { 'PUT /site/purchase': { code: 'K-000009', status: 500 }, 'PUT /trade/confirm': {} });
  store.changeSkuNum(60, 'a');
  store.checkSku('b');
  await settled();
  await store.toConfirm();
  expect(sent.at(-1)).toMatchObject({ to: 'PUT /trade/confirm', body: { tradeItems: [{ skuId: 'b', num: 1 }] } });
});

test('a count that changes and comes back while another one is written is written again', async () => {
  const { store, answers, sent } = await open([sku('a'), sku('b')]);
  let written = () => {};
  answers['PUT /site/purchase'] = () => (sent.at(-1)!.body as { goodsInfoId: string }).goodsInfoId === 'a' ? {} : new Promise((resolve) => (written = () => resolve({})));
  store.changeSkuNum(5, 'a');
  store.changeSkuNum(2, 'b');
  const delivery = store.deliverCounts();
  await settled();
  store.changeSkuNum(6, 'a');
  store.changeSkuNum(5, 'a');
  written();
  await delivery;
  expect(sent.flatMap(({ to, body }) => (to.startsWith('PUT') ? [(body as { goodsNum: number }).goodsNum] : []))).toEqual([5, 2, 5]);
});

test.each([
  ['a new line', [sku('b')], [sku('a2'), sku('b')]],
  ['one that is there', [sku('b'), sku('a2')], [sku('a2', { buyCount: 2 }), sku('b')]],
])('another spec takes the tick of the line over that it replaces, as %s', async (_, others, now) => {
  const { store, answers, sent } = await open([sku('a1'), ...others]);
  store.checkSku('a1');
  await settled();
  answers['POST /site/purchases'] = answer(now);
  store.lineReplaced('a1', 'a2');
  await store.init();
  expect([ticked(store), sent.at(-1)!.body]).toEqual([['a2'], { goodsInfoIds: ['a2'] }]);
});

test('the spec chooser takes over the count that was pressed while it was on its way', async () => {
  const { store } = await open([sku('a')], { 'GET /goods/spu/a/2': { context: { goods: { goodsId: 'ga' }, goodsInfos: [sku('a')] } } });
  const opening = store.onSkuChange('a');
  store.changeSkuNum(65, 'a');
  await opening;
  expect(store.state().replaced?.buyCount).toBe(65);
});

test('right after a login the dialog for another SKU takes over the pieces that the customer has', async () => {
  const { store, answers } = await open([sku('a', { buyCount: 2 })], { 'GET /goods/spu/a/2': { context: { goods: { goodsId: 'ga' }, goodsInfos: [sku('a')] } } });
  const { customerId } = globals;
  globals.customerId = 'C';
  answers['POST /site/purchases'] = answer([sku('a', { buyCount: 42 })]);
  await store.onSkuChange('a');
  globals.customerId = customerId;
  expect(store.state().replaced?.buyCount).toBe(42);
});

test.each([false, true])('what comes late covers nothing that was opened meanwhile: %s', async (isCovered) => {
  const goods = { context: { goods: { goodsId: 'ga' }, goodsInfos: [sku('a')] } };
  const { store } = await open([sku('a')], { 'GET /goods/spu/a/2': goods, 'POST /coupon-info/goods-list': { context: {} } });
  const isUp = jest.spyOn(layers, 'isAnyLayerUp').mockReturnValue(isCovered);
  await Promise.all([store.changeCoupon(9), store.onSkuChange('a')]);
  isUp.mockRestore();
  expect([store.state().couponShow, store.state().showRetailSaleVisible]).toEqual([!isCovered, !isCovered]);
});

test.each<[string, Partial<GoodsInfo>, Partial<PurchaseResponse>]>([
  ['states', { goodsStatus: undefined }, {}],
  ['states as numbers', { goodsStatus: '0' as never }, {}],
  ['the goods of its stores', {}, { stores: [{ storeId: '9', storeName: 'S' }] }],
  ['its stores and goods', {}, { stores: undefined, goodses: undefined }],
  ['its stores and goods, with empty lists', {}, { stores: [], goodses: [] }],
])('a list that comes without %s can be ordered', async (_, fields, more) => {
  const { store } = await open([], { 'POST /site/purchases': answer([sku('a1', fields), sku('a2', fields)], more) });
  store.checkStore(9, true);
  await settled();
  expect([store.bigQuery(itemsQL).map(({ kind }) => kind), ticked(store), store.bigQuery(disableOrderQL)]).toEqual([['store', 'sku', 'sku'], ['a1', 'a2'], false]);
});

test('deleted goods are not brought back by a count that is still being written', async () => {
  const { store, answers, sent } = await open([sku('a'), sku('b')], { 'DELETE /site/purchase': {} });
  let written = () => {};
  answers['PUT /site/purchase'] = () => new Promise((resolve) => (written = () => resolve({})));
  store.changeSkuNum(4, 'a');
  void store.deliverCounts();
  store.changeSkuNum(5, 'a');
  store.change();
  store.checkSku('a');
  const deletion = store.deletePurchase();
  await settled();
  expect(sent.map(({ to }) => to)).toEqual(['PUT /site/purchase']);
  answers['POST /site/purchases'] = answer([sku('b')]);
  written();
  await deletion;
  expect(sent.filter(({ to }) => to !== 'POST /site/purchases').map(({ to }) => to)).toEqual(['PUT /site/purchase', 'DELETE /site/purchase']);
  expect([counts(store), told]).toEqual([[1], ['删除成功！']]);
});

test('kinds are counted anew once goods are deleted, also if the list does not load again', async () => {
  const { store, answers } = await open([sku('a')], { 'DELETE /site/purchase': {} });
  const recount = jest.fn();
  msg.on('purchaseNum:refresh', recount);
  store.change();
  store.checkSku('a');
  await settled();
  answers['POST /site/purchases'] = { code: 'K-1', message: '系统繁忙' };
  await store.deletePurchase();
  msg.off('purchaseNum:refresh', recount);
  expect(recount).toHaveBeenCalledTimes(1);
});

test.each([
  ['were there already no more', [], '删除成功！'],
  ['are still there', [sku('a')], '删除失败，请重试！'],
])('after a refused or lost deletion of goods that %s', async (_, now, text) => {
  const { store, answers } = await open([sku('a')], { 'DELETE /site/purchase': { code: 'K-1' } });
  store.checkSku('a');
  await settled();
  answers['POST /site/purchases'] = answer(now);
  await store.deletePurchase();
  expect([store.state().skus.length, told]).toEqual([now.length, [text]]);
});

test('no late answer takes a press back', async () => {
  const { store, answers } = await open([sku('a'), sku('b')]);
  const late: (() => void)[] = [];
  answers['POST /site/purchases'] = () => new Promise((resolve) => late.push(() => resolve(answer([sku('a'), sku('b')]))));
  store.checkSku('a');
  store.checkSku('b');
  await settled();
  store.changeSkuNum(4, 'a');
  late[1]!();
  await settled();
  expect([counts(store), ticked(store)]).toEqual([[4, 1], ['a', 'b']]);
  // An answer to an older question says nothing any more.
  store.changeSkuNum(5, 'b');
  late[0]!();
  await settled();
  expect(counts(store)).toEqual([4, 5]);
  answers['POST /site/purchases'] = answer([]);
});

test('a refused count stays on show, and a refused list keeps the old one', async () => {
  const { store, answers, sent } = await open([sku('a')], { 'PUT /site/purchase': { code: 'K-1', message: '库存不足' } });
  store.changeSkuNum(4, 'a');
  await store.deliverCounts();
  expect([counts(store), told, sent.length]).toEqual([[4], ['库存不足'], 1]);
  answers['POST /site/purchases'] = { code: 'K-2', message: '系统繁忙' };
  expect(await store.init()).toBe(false);
  expect([counts(store), told]).toEqual([[4], ['库存不足', '系统繁忙']]);
});

test('ticks serve deletion while the list is edited, and afterwards only what can be ordered', async () => {
  const day = (days: number) => dayjs().add(days, 'day').format();
  const waiting = {
    appointmentSaleVOList: [
      { id: 1, appointmentStartTime: day(-1), appointmentEndTime: day(1), snapUpStartTime: day(2), snapUpEndTime: day(3), appointmentSaleGood: { goodsInfoId: 'b' } },
    ],
  };
  const list = answer([sku('a'), sku('b'), sku('c', { goodsStatus: 1, stock: 0 }), sku('d', { goodsStatus: 2 })], waiting);
  const { store } = await open([], { 'POST /site/purchases': list });
  store.checkAll(true);
  await settled();
  expect([ticked(store), store.bigQuery(isAllCheckedQL)]).toEqual([['a'], true]);
  store.change();
  store.checkAll(true);
  await settled();
  expect([ticked(store), store.bigQuery(isAllCheckedQL)]).toEqual([['a', 'b', 'c'], true]);
  store.change();
  await settled();
  expect(ticked(store)).toEqual(['a']);
});

test('each live SKU has a row, the newest of a goods first, and what is gone stands at the end', async () => {
  const { store } = await open([
    sku('a1', { createTime: '2026-01-01' }), sku('a2', { createTime: '2026-02-01' }), sku('b1', { goodsStatus: 2 }), sku('b2'),
  ]);
  const rows = store.bigQuery(itemsQL).map((item) => [item.kind, item.kind === 'sku' ? [item.skuId, item.isOnly] : item.key, !!item.isLast]);
  expect(rows).toEqual([
    ['store', 'store 9', false],
    ['sku', ['a2', false], false],
    ['sku', ['a1', false], false],
    ['sku', ['b2', true], true],
    ['invalidHead', 'invalid', false],
    ['invalid', 'b1', true],
  ]);
});

describe('a refused order', () => {
  const refused = async (code: string) => {
    const opened = await open([sku('a')], { 'PUT /trade/confirm': { code, message: '满减已结束' } });
    opened.store.checkSku('a');
    await settled();
    opened.sent.length = 0;
    return opened;
  };

  test('goes on without the promotion if the buyer says so', async () => {
    const { store, answers, sent } = await refused('K-999999');
    jest.mocked(isSure).mockImplementation(() => {
      answers['PUT /trade/confirm'] = {};
      return Promise.resolve(true);
    });
    await store.toConfirm();
    expect(sent.slice(1).map(({ body }) => body)).toMatchObject([{ forceConfirm: false }, { forceConfirm: true, tradeItems: [{ skuId: 'a' }] }]);
    expect(told).toEqual(['OrderConfirm']);
  });

  test.each([
    ['K-600009', '很抱歉，预约活动已失效，请修改后重新提交！'],
    ['K-030002', '满减已结束'],
  ])('%s: %s', async (code, text) => {
    const { store, sent } = await refused(code);
    await store.toConfirm();
    expect(jest.mocked(Alert).mock.calls).toMatchObject([[{ text }]]);
    jest.mocked(Alert).mock.calls[0]![0].fn!();
    await settled();
    expect([sent.map(({ to }) => to), told]).toEqual([['POST /site/purchases', 'PUT /trade/confirm', 'POST /site/purchases'], []]);
  });

  test('of two stores is not even sent', async () => {
    const { store, sent } = await open([sku('a'), sku('b', { storeId: 8 })]);
    store.checkSku('a');
    store.checkSku('b');
    await settled();
    sent.length = 0;
    await store.toConfirm();
    expect([sent, told]).toEqual([[], ['一次只能提交同一个商家的商品']]);
  });
});

describe('a visitor', () => {
  beforeEach(() => (globals.token = ''));

  test('without a list asks for nothing', async () => {
    const sent = fakeBackEnd({});
    const store = newStore();
    expect([await store.init(), store.bigQuery(itemsQL), sent]).toEqual([true, [], []]);
  });

  test('has counts and promotions on the phone', async () => {
    await storage.setJson(cache.PURCHASE_CACHE, [{ goodsInfoId: 'a', goodsNum: 1 }]);
    const sent = fakeBackEnd({ 'POST /site/front/purchases': answer([sku('a')], { goodsMarketings: [{ goodsInfoId: 'a', marketingId: 3 }] }) });
    const store = newStore();
    await store.init();
    store.changeSkuNum(6, 'a');
    await store.deliverCounts();
    await store.chooseSkuMarketing('a', 4);
    expect(sent.at(-1)!.body).toEqual({
      goodsInfoDTOList: [{ goodsInfoId: 'a', goodsNum: 6, invalid: false }],
      goodsInfoIds: [],
      goodsMarketingDTOList: [{ goodsInfoId: 'a', marketingId: 4 }],
    });
  });
});
