import dayjs from 'dayjs';
import type { AppStateStatus } from 'react-native';

import type { AppointmentSaleVO, GoodsInfo } from '../../api/goods/records';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import type { CountedSku } from '../../zokit/goods-choose/records';
import { GoodsDetailStore } from './store';

const told: string[] = [];
const left = jest.fn();
msg.on('app:tip', (text) => told.push(text));
msg.on('router: goToNext', ({ routeName }) => told.push(routeName));
msg.on('router: replace', ({ routeName }) => left(routeName));
msg.on('purchaseNum:refresh', () => told.push('count'));

const at = (hours: number) => dayjs().add(hours, 'hour').format('YYYY-MM-DD HH:mm:ss');
const settled = () => new Promise((resolve) => setTimeout(resolve, 5));

const skus: GoodsInfo[] = ['a', 'b'].map((goodsInfoId) => ({ goodsId: 'g', goodsInfoId, goodsInfoName: goodsInfoId, addedFlag: 1, storeId: 9 }));
const [a, b] = skus.map((sku): CountedSku => ({ ...sku, num: 2 }));

/** Can be reserved now, unless it is told to have begun. */
const appointment = (goodsInfoId: string, hasBegun = false) => ({
  id: `for ${goodsInfoId}`,
  appointmentStartTime: at(-2),
  appointmentEndTime: at(hasBegun ? -1 : 1),
  snapUpStartTime: at(hasBegun ? -1 : 1),
  snapUpEndTime: at(2),
  appointmentSaleGood: { goodsInfoId },
});
const sale = (...given: Parameters<typeof appointment>) => ({ context: { appointmentSaleVO: appointment(...given) } });

type Answers = Parameters<typeof fakeBackEnd>[0];

/** The page of SKU a, opened by a buyer. Only its goods can be had unless told otherwise. */
async function open(more: Answers = {}) {
  const answers: Answers = { 'GET /goods/spu/a/2': { context: { goods: { goodsId: 'g', saleType: 1 }, goodsInfos: skus } }, ...more };
  const sent = fakeBackEnd(answers);
  const store = new GoodsDetailStore();
  void store.init('a');
  await settled();
  told.length = 0;
  const orders = () => sent.filter(({ to }) => to.startsWith('POST /trade') || to.includes('rushTo') || to === 'POST /site/purchase');
  return { store, answers, sent, orders };
}

beforeEach(() => {
  left.mockClear();
  globals.token = 'token';
});

test('the goods shows though nothing else can be had', async () => {
  const { store } = await open();
  expect(store.state().goodsInfo.goodsInfoId).toBe('a');
  expect(left).not.toHaveBeenCalled();
});

test.each([
  ['refused', { code: 'K-030001' }, [['GoodsEmpty']]],
  ['without a SKU', { context: { goods: { goodsId: 'g' }, goodsInfos: [] } }, [['GoodsEmpty']]],
  ['with SKUs alone', { context: { goodsInfos: skus } }, [['GoodsEmpty']]],
  ['too late', { code: 'S-000002' }, []],
])('a goods that is answered %s', async (_, answer, expected) => {
  await open({ 'GET /goods/spu/a/2': answer });
  expect(left.mock.calls).toEqual(expected);
});

test('a page that renews itself keeps the SKU that the buyer chooses meanwhile', async () => {
  const { store, answers } = await open();
  let answerLate: (answer: object) => void = () => {};
  answers['GET /goods/spu/a/2'] = () => new Promise((resolve) => (answerLate = resolve));
  void store.reload();
  await settled();
  store.changeSpecVisibleAndRender(b!);
  answerLate({ context: { goods: { goodsId: 'g', saleType: 1 }, goodsInfos: skus.map((sku) => ({ ...sku, stock: 5 })) } });
  await settled();
  expect(store.state()).toMatchObject({ goodsInfo: { goodsInfoId: 'b', stock: 5 }, spuContext: { skuId: 'b' } });
});

test('a goods on show outlives one refusal, of a shop that may be busy, and no second one', async () => {
  const { store, answers } = await open({ 'POST /trade/immediate-buy': { code: 'K-030002', message: '库存不足' } });
  answers['GET /goods/spu/a/2'] = { code: 'K-000009', message: '系统繁忙' };
  // As after a longer absence, for two reasons.
  void store.reload();
  void store.reload();
  await settled();
  expect(left).not.toHaveBeenCalled();
  // A refused purchase asks how things stand.
  void store.didConfirm(a!);
  await settled();
  expect([told, left.mock.calls]).toEqual([['库存不足'], [['GoodsEmpty']]]);
});

test('what is known around a goods stays when a renewal is refused or lost, and goes with its SKU', async () => {
  const { store, answers } = await open({
    'POST /store/storeInfo': { context: { storeId: 9 } },
    'GET /customerService/qq/detail/9/2': { context: { qqOnlineServerRop: { effectiveApp: 1 }, qqOnlineServerItemRopList: [{}] } },
    'POST /goods/goodsFollows': { context: { goodsInfos: { totalElements: 1 } } },
    'POST /marketing/getMoreSuitsInfo': { context: { marketingMoreGoodsInfoResponseList: [{}] } },
    'GET /appointmentsale/a/isInProgress': sale('a'),
    'GET /appointmentsale/a/isSubscriptionFlag': { context: true },
  });
  const known = () => {
    const { store: seller, serviceFlag, follow, marketingSuits, subscriptionFlag } = store.state();
    return [seller?.storeId, serviceFlag, follow, marketingSuits.length, subscriptionFlag];
  };
  expect(known()).toEqual([9, true, true, 1, true]);
  const closed = jest.fn();
  msg.on('store-close:visible', closed);
  for (const path of Object.keys(answers)) if (!path.startsWith('GET /goods')) delete answers[path];
  answers['POST /store/storeInfo'] = { code: 'K-000009', message: '系统繁忙' };
  await store.reload();
  await settled();
  expect([known(), closed.mock.calls]).toEqual([[9, true, true, 1, true], []]);
  store.changeSpecVisibleAndRender(b!);
  expect(known()).toEqual([9, true, false, 0, false]);
});

test('a purchase on a dead line waits for its own answer only', async () => {
  const { store, answers } = await open();
  let answerLate: (answer: object) => void = () => {};
  answers['GET /goods/spu/a/2'] = () => new Promise((resolve) => (answerLate = resolve));
  await store.didConfirm(a!);
  expect(told).toEqual(['网络错误']);
  answerLate({});
  await settled();
});

test('a SKU is never ordered under the sale of another', async () => {
  let answerLate: (answer: object) => void = () => {};
  const { store, answers, orders } = await open({
    'GET /appointmentsale/a/isInProgress': sale('a', true),
    'POST /trade/immediate-buy': {},
  });
  expect(store.state().appointmentSaleVO?.id).toBe('for a');
  await store.didConfirm(a!);
  store.changeSpecVisibleAndRender(b!);
  await store.didConfirm(b!);
  answers['GET /appointmentsale/a/isInProgress'] = () => new Promise((resolve) => (answerLate = resolve));
  store.changeSpecVisibleAndRender(a!);
  await settled();
  store.changeSpecVisibleAndRender(b!);
  answerLate(sale('a', true));
  await settled();
  expect(store.state().appointmentSaleVO).toBeNull();
  await store.didConfirm(b!);
  const plain = { tradeItemRequests: [{ skuId: 'b', num: 2 }] };
  expect(orders().map(({ body }) => body)).toEqual([
    { tradeItemRequests: [{ skuId: 'a', num: 2, appointmentSaleId: 'for a', isAppointmentSaleGoods: true }] },
    plain,
    plain,
  ]);
});

test('a sale that comes without its terms for the SKU is one all the same', async () => {
  const { appointmentSaleGood: _, ...told } = appointment('a', true);
  const { store, orders } = await open({
    'GET /appointmentsale/a/isInProgress': { context: { appointmentSaleVO: told } },
    'POST /trade/immediate-buy': {},
  });
  await store.didConfirm(a!);
  expect(orders()).toMatchObject([{ body: { tradeItemRequests: [{ appointmentSaleId: 'for a' }] } }]);
});

test('a flash sale is rushed for, also from the chooser', async () => {
  const flash = { id: 7, goodsInfoId: 'a', stock: 9, minNum: 1 };
  const { store, answers, orders } = await open({
    'GET /flashsalebase/g/isInProgress': { context: { flashSaleGoodsVOS: [flash] } },
    'POST /flashsale/rushToBuyFlashSaleGoods': {},
  });
  await store.didConfirm(a!);
  expect(orders()).toMatchObject([{ body: { flashSaleGoodsId: 7, flashSaleGoodsNum: 2 } }]);
  expect(told).toEqual(['FlashSaleGoodsPanicBuying']);

  answers['GET /flashsalebase/g/isInProgress'] = { code: 'S-000002' };
  await store.renewFlashSale();
  expect(store.state().flashsaleGoods).toHaveLength(1);
  answers['GET /flashsalebase/g/isInProgress'] = { context: { flashSaleGoodsVOS: [] } };
  answers['POST /flashsale/rushToBuyFlashSaleGoods'] = { code: 'K-140004', message: '手慢了，已抢完' };
  await store.didConfirm(a!);
  expect([told.at(-1), store.state().flashsaleGoods]).toEqual(['手慢了，已抢完', []]);
});

test('nothing is bought at the normal price while that of the flash sale is unknown', async () => {
  const sale = 'GET /flashsalebase/g/isInProgress';
  const labelled = skus.map((sku) => ({ ...sku, marketingLabels: [{ marketingId: 1, marketingType: 5 }] }));
  const { store, answers, orders } = await open({
    'GET /goods/spu/a/2': { context: { goods: { goodsId: 'g', saleType: 1 }, goodsInfos: labelled } },
    [sale]: { code: 'S-000002', message: '网络超时' },
    'POST /trade/immediate-buy': {},
  });
  expect(store.state()).toMatchObject({ flashsaleGoods: null, hasFlashFailed: true });
  await store.didConfirm(a!);
  expect([told, orders()]).toEqual([['网络超时'], []]);
  answers[sale] = { context: { flashSaleGoodsVOS: [] } };
  await store.didConfirm(a!);
  expect(orders()).toEqual([]);
  await store.didConfirm(a!);
  expect(orders()).toHaveLength(1);
});

describe('a reservation', () => {
  const answers: Answers = {
    'GET /appointmentsale/a/isInProgress': sale('a'),
    'POST /appointmentsale/rushToAppointmentGoods': {},
    'POST /site/purchase': {},
    'POST /trade/immediate-buy': {},
  };

  test('puts the goods on the purchase list, and the next press buys', async () => {
    const { store, orders } = await open(answers);
    store.changeRetailSaleVisible(true, { isReserving: true });
    const { appointmentSaleGood: _, ...own } = appointment('a');
    await store.didConfirm({ ...a!, appointmentSaleVO: own as AppointmentSaleVO });
    expect(store.state()).toMatchObject({ subscriptionFlag: true, showRetailSaleVisible: false });
    expect(told).toEqual(['预约成功，可前往我的-预约查看预约记录', 'count']);
    store.changeRetailSaleVisible(true);
    await store.didConfirm(a!);
    expect(orders().map(({ to }) => to)).toEqual(Object.keys(answers).slice(1));
  });

  test('whose answer is lost is looked up', async () => {
    const { store } = await open({ ...answers, 'GET /appointmentsale/a/isSubscriptionFlag': { context: false } });
    fakeBackEnd({ 'GET /appointmentsale/a/isSubscriptionFlag': { context: true } });
    store.changeRetailSaleVisible(true, { isReserving: true });
    await store.didConfirm(a!);
    expect(store.state()).toMatchObject({ subscriptionFlag: true, showRetailSaleVisible: false });
  });

  test('that is refused does neither', async () => {
    const { store, orders } = await open({ ...answers, 'POST /appointmentsale/rushToAppointmentGoods': { code: 'K-1', message: '预约已满' } });
    store.changeRetailSaleVisible(true, { isReserving: true });
    await store.didConfirm(a!);
    expect(told).toEqual(['预约已满']);
    expect(orders()).toHaveLength(1);
    expect(store.state().subscriptionFlag).toBe(false);
  });
});

test('the heart is that of the SKU on show', async () => {
  const { store, answers } = await open({ 'POST /goods/goodsFollows': { context: { goodsInfos: { totalElements: 1 } } } });
  expect(store.state().follow).toBe(true);
  answers['POST /goods/goodsFollows'] = { context: { goodsInfos: { totalElements: 0 } } };
  store.changeSpecVisibleAndRender(b!);
  expect(store.state().follow).toBe(false);
  await settled();
  expect(store.state().follow).toBe(false);
});

test('another SKU stays on show unless the client comes to the front without having left it', async () => {
  const { store } = await open();
  const shown = async (...states: AppStateStatus[]) => {
    store.changeSpecVisibleAndRender(b!);
    for (const state of states) await store.appStateChanged(state, 'a');
    await settled();
    return store.state().goodsInfo.goodsInfoId;
  };
  expect(await shown('background', 'active')).toBe('b');
  expect(await shown('active')).toBe('a');
});
