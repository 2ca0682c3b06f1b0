import AsyncStorage from '@react-native-async-storage/async-storage';

import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { formatDate } from '../../core/util';
import { addressesListed, pickAddress } from '../../zokit/checkout/addresses';
import { drafts } from '../../zokit/checkout/drafts';
import { testAddress } from '../../zokit/checkout/test-address';
import { PointsOrderConfirmStore } from './store';

const mockAsked: { text?: string; fn?: () => void }[] = [];
jest.mock('../../zokit/overlay/dialog', () => ({ Alert: (question: (typeof mockAsked)[number]) => mockAsked.push(question) }));

let heard: string[] = [];
msg.on('app:tip', (text) => heard.push(text));
msg.on('router: goToNext', ({ routeName }) => heard.push(`to ${routeName}`));
msg.on('router: replace', ({ routeName }) => heard.push(`replaced by ${routeName}`));

const exchange = { pointsGoodsId: 'p1', num: 2 };
const ITEM = 'POST /pointsTrade/getExchangeItem';
const COMMIT = 'POST /pointsTrade/commit';
const DEFAULT = 'GET /customer/addressinfo';
const item = { context: { pointsTradeConfirmItem: { supplier: { storeId: 7 }, tradeItem: { skuId: 'a', points: 150, num: 2 } }, totalPoints: 300 } };

async function open(answers: Parameters<typeof fakeBackEnd>[0] = {}) {
  const sent = fakeBackEnd({ [ITEM]: item, [DEFAULT]: { context: { ...testAddress('A1'), deliveryAddress: '滨江路1号' } }, ...answers });
  const store = new PointsOrderConfirmStore();
  const isOpen = await store.confirmInit(exchange);
  await new Promise((resolve) => setTimeout(resolve));
  return { store, sent, isOpen };
}

beforeEach(async () => {
  heard = [];
  mockAsked.length = 0;
  globals.token = 't';
  await AsyncStorage.clear();
});

test('another address comes back from the list, and the remark stays', async () => {
  const { store, sent } = await open();
  store.saveBuyerRemark(' 放门卫 ');
  const asks = () => sent.filter(({ to }) => to === DEFAULT).length;

  await store.saveSessionStorage('pointsAddress', () => {});
  await pickAddress(testAddress('A2'));
  await store.confirmInit(exchange);
  expect([store.state().defaultAddr?.deliveryAddressId, asks()]).toEqual(['A2', 1]);
  expect(store.state().pointsOrderConfirm).toEqual({ ...exchange, buyerRemark: ' 放门卫 ' });
  expect(await drafts.order.read()).toBeNull();

  await store.saveSessionStorage('pointsAddress', () => {});
  await addressesListed([testAddress('A1')]);
  await store.confirmInit(exchange);
  await new Promise((resolve) => setTimeout(resolve));
  expect([store.state().defaultAddr?.deliveryAddressId, asks()]).toEqual(['A1', 2]);
});

test('without an address nothing is asked of the shop', async () => {
  const { store, sent } = await open({ [DEFAULT]: {} });
  const before = sent.length;
  await store.checkPassword();
  expect([heard, sent.length - before, store.state().visible]).toEqual([['请选择收货地址！'], 0, false]);
});

test.each([
  ['兑换已下架', { code: 'K-1', message: '兑换已下架' }],
  ['该积分商品已失效', { message: '操作成功', context: {} }],
])('what can not be exchanged leads to the points mall: %s', async (text, answer) => {
  void open({ [ITEM]: answer });
  await new Promise((resolve) => setTimeout(resolve, 5));
  expect(mockAsked.map((asked) => asked.text)).toEqual([text]);
});

test('the address is asked for again at the press, and shown first', async () => {
  let answer: object = { code: 'K-1', message: '系统繁忙' };
  const { store } = await open({ [DEFAULT]: () => answer });
  await store.checkPassword();
  answer = { context: testAddress('A1') };
  await store.checkPassword();
  expect([heard, store.state().visible]).toEqual([['系统繁忙', '订单信息已更新，请核对后再提交'], false]);
});

test('points that have changed are shown before they are spent', async () => {
  let totalPoints = 300;
  const { store, sent } = await open({ [ITEM]: () => ({ context: { ...item.context, totalPoints } }), [COMMIT]: {} });
  store.showPassword(true);
  totalPoints = 400;
  // As after an absence: the page renews itself under the password.
  await store.confirmInit(exchange);
  await store.submit();
  expect([heard, store.state().totalPoints, store.state().visible]).toEqual([['订单信息已更新，请核对后再提交'], 400, false]);
  store.showPassword(true);
  await store.submit();
  expect(sent.filter(({ to }) => to === COMMIT)).toHaveLength(1);
});

test.each([
  ['placed', { context: { tid: 'O1', points: 300 } }, undefined, ['replaced by PointsConfirmSuccess']],
  ['too few points', { code: 'K-010208', message: '积分不足' }, '当前积分不足', ['to PointsMall']],
  ['refused', { code: 'K-120002', message: '库存不足' }, '库存不足', ['to PointsMall']],
  ['placed without a record', {}, undefined, ['replaced by PointsOrderList']],
])('an exchange is %s', async (_, answer, text, moves) => {
  const { store, sent } = await open({ [COMMIT]: answer });
  store.showPassword(true);
  await store.submit();
  expect(sent.find(({ to }) => to === COMMIT)).toMatchObject({
    to: COMMIT,
    body: { ...exchange, buyerRemark: '', consigneeId: 'A1', consigneeAddress: '北京市昌平区滨江路1号', consigneeUpdateTime: null },
  });
  expect([store.state().visible, mockAsked[0]?.text]).toEqual([false, text]);
  mockAsked[0]?.fn?.();
  expect(heard.filter((one) => one.includes('Points'))).toEqual(moves);
});

test('an exchange without an answer is looked for before the password is asked for again', async () => {
  const LIST = 'POST /points/trade/page';
  const answers: Parameters<typeof fakeBackEnd>[0] = { [COMMIT]: { status: 502, code: 'K-1', message: '系统异常' }, 'POST /isPayPwdValid': {} };
  const { store, sent } = await open(answers);
  store.showPassword(true);
  await store.submit();
  expect([heard, store.state().visible]).toEqual([['系统异常'], false]);
  const order = { id: 'O1', tradeItems: [{ skuId: 'a', num: 2 }], tradePrice: { points: 300 }, tradeState: { createTime: formatDate(Date.now()) } };
  const again = fakeBackEnd({ ...answers, [DEFAULT]: {}, [LIST]: { context: { content: [order] } } });
  await store.checkPassword();
  expect([heard.at(-1), store.state().visible, again.at(-1)!.to]).toEqual(['replaced by PointsConfirmSuccess', false, LIST]);
  expect(sent.filter(({ to }) => to === COMMIT)).toHaveLength(1);
});
