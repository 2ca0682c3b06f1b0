import AsyncStorage from '@react-native-async-storage/async-storage';

import type { TradeCommitRequest } from '../../api/orders/requests';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { formatDate } from '../../core/util';
import { sumsQL } from '../../zokit/checkout/confirmation-actor';
import { FlashSaleOrderConfirmStore } from './store';

const mockAsked: { text?: string; fn?: () => void }[] = [];
jest.mock('../../zokit/overlay/dialog', () => ({ Alert: (question: (typeof mockAsked)[number]) => mockAsked.push(question) }));

jest.useFakeTimers();
const settled = () => jest.advanceTimersByTimeAsync(0);

let moves: string[] = [];
msg.on('router: goToNext', ({ routeName }) => moves.push(routeName));
msg.on('router: replace', ({ routeName }) => moves.push(`replaced by ${routeName}`));

const COMMIT = 'POST /trade/commit';
const PURCHASE = 'GET /trade/purchase';
const FREIGHT = 'POST /trade/getFreight';
const QUESTION = 'POST /flashsale/getFlashSaleGoodsQualifications';
const RELEASE = 'POST /flashsale/delFlashSaleGoodsQualifications';

const flash = { isFlashSaleGoods: true, flashSaleGoodsId: 71 };
const staged = (line: object = flash) => ({
  context: { tradeConfirmItems: [{ supplier: { storeId: 7 }, tradeItems: [{ skuId: 's', num: 2, ...line }], tradePrice: { goodsPrice: 100 } }], goodsTotalPrice: 100 },
});
const placed = (auditState = 'CHECKED', paymentOrder = 'PAY_FIRST', price = 100) => ({ context: [{ tid: 'O1', parentTid: 'P1', price, paymentOrder, tradeState: { auditState } }] });

/** A confirmation that is open, with an address and 30 yuan of freight. */
async function open(answers: Parameters<typeof fakeBackEnd>[0] = {}) {
  const given: typeof answers = {
    [PURCHASE]: staged(),
    [FREIGHT]: { context: [{ deliveryPrice: 30 }] },
    [COMMIT]: placed(),
    [QUESTION]: { context: { flashSaleGoodsId: 71 } },
    [RELEASE]: {},
    'GET /pay/gateway/isopen/APP': { context: 1 },
    'POST /flashsale/getFlashSaleInfo': { context: { postage: 0 } },
    'GET /customer/addressinfo': { context: { deliveryAddressId: 'a', provinceId: 110000, deliveryAddress: '滨江路 1 号' } },
    ...answers,
  };
  const sent = fakeBackEnd(given);
  const store = new FlashSaleOrderConfirmStore();
  void store.confirmInit();
  await settled();
  const asked = (path: string) => sent.filter(({ to }) => to === path).map(({ body }) => body);
  const submit = async () => {
    void store.submit();
    await settled();
  };
  return { store, given, asked, submit };
}

beforeEach(async () => {
  await AsyncStorage.clear();
  globals.token = 'token';
  moves = [];
  mockAsked.length = 0;
});

test('goods that are kept for the buyer are ordered with their pictures, and released', async () => {
  const { store, asked, submit } = await open();
  for (const image of ['1.png', '2.png', '3.png']) store.addImage({ image, storeId: '7' });
  store.removeImage({ index: 1, storeId: '7' });
  await submit();
  const [order] = asked(COMMIT) as TradeCommitRequest[];
  expect(order).toMatchObject({ isFlashSaleGoods: true, consigneeId: 'a', storeCommitInfoList: [{ encloses: '1.png,3.png' }] });
  expect(order).not.toHaveProperty('points');
  expect([asked(QUESTION), asked(RELEASE), moves]).toEqual([[{ flashSaleGoodsId: 71, flashSaleGoodsNum: 2 }], [expect.objectContaining({ flashSaleGoodsId: 71 })], ['PayOrder']]);
});

test.each([
  [1, 100, 0],
  [0, 130, 1],
])('postage %i: the order costs %i, and its freight is asked for %i times', async (postage, total, questions) => {
  const { store, asked } = await open({ 'POST /flashsale/getFlashSaleInfo': { context: { postage } } });
  expect([store.bigQuery(sumsQL).totalPrice, asked(FREIGHT).length]).toEqual([total, questions]);
});

test.each([
  ['K-000000', null, '抢购失败！'],
  ['K-140005', null, '抢购资格已失效'],
])('goods that are kept no longer (%s) are not ordered', async (code, context, text) => {
  const { asked, submit } = await open({ [QUESTION]: { code, message: text, context } });
  await submit();
  expect([mockAsked.map((question) => question.text), asked(COMMIT), moves]).toEqual([[text], [], []]);
});

test('other goods are ordered without a question', async () => {
  const { asked, submit } = await open({ [PURCHASE]: staged({}), [QUESTION]: { code: 'K-1' } });
  await submit();
  expect([asked(QUESTION), asked(RELEASE), moves]).toEqual([[], [], ['PayOrder']]);
});

test.each<[string, Parameters<typeof fakeBackEnd>[0], string]>([
  ['is checked first', { [COMMIT]: placed('NON_CHECKED') }, 'replaced by OrderSuccess'],
  ['is paid later', { [COMMIT]: placed('CHECKED', 'NO_LIMIT') }, 'replaced by OrderSuccess'],
  ['is paid by transfer', { 'GET /pay/gateway/isopen/APP': { context: 0 } }, 'replaced by OrderSuccess'],
  ['costs nothing', { [COMMIT]: placed('CHECKED', 'PAY_FIRST', 0), 'POST /pay/default/': {} }, 'PaySuccess'],
])('an order that %s needs no payment now', async (_, answers, move) => {
  const { submit } = await open(answers);
  await submit();
  expect(moves).toEqual([move]);
});

test('an order whose answer was lost is found, though the goods are no longer kept', async () => {
  const lost = () => Promise.reject(new TypeError('connection lost'));
  const { given, asked, submit } = await open({ [COMMIT]: lost });
  await submit();
  expect(moves).toEqual([]);
  const order = { id: 'O1', tradeItems: [{ skuId: 's', num: 2 }], tradeState: { createTime: formatDate(Date.now()) } };
  Object.assign(given, { [QUESTION]: { context: null }, 'POST /trade/page': { context: { content: [order] } } });
  await submit();
  expect([asked(COMMIT).length, moves]).toEqual([1, ['replaced by OrderList']]);
});

test('pictures that arrive while a sub-page is open stay with the order', async () => {
  const { store } = await open();
  await store.saveSessionStorage('invoice', () => {});
  store.addImage({ image: '1.png', storeId: 7 });
  await store.confirmInit();
  expect(store.state().orderConfirm[0]!.enclosures).toHaveLength(1);
});

test('what comes up while the shop is asked for the goods is not ordered unseen', async () => {
  const { store, given, asked, submit } = await open();
  given[QUESTION] = () => {
    store.set({ freights: [99] });
    return { context: { flashSaleGoodsId: 71 } };
  };
  await submit();
  expect([asked(COMMIT), moves]).toEqual([[], []]);
});

test.each([
  ['订单信息已失效', { code: 'K-050200', message: '订单信息已失效' }],
  ['订单信息已失效，请重新下单', { message: '操作成功', context: {} }],
])('without goods there is nothing to confirm: %s', async (text, answer) => {
  await open({ [PURCHASE]: answer });
  expect(mockAsked.map((question) => question.text)).toEqual([text]);
  mockAsked[0]!.fn!();
  expect(moves).toEqual(['replaced by PurchaseOrderWithoutBottom']);
});
