import type { RequirementOrder } from '../../api/orders/projects';
import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { DemandPlanStore } from './store';

let heard: unknown[] = [];
msg.on('app:tip', (text) => heard.push(text));
beforeEach(() => (heard = []));

const item = (skuNo: string, num: number) => ({ skuId: `sku${skuNo}`, skuNo, skuName: `商品${skuNo}`, unit: '吨', num, levelPrice: 0.1, oid: `O1-${skuNo}`, vendorId: `V${skuNo}` });
const waiting: RequirementOrder = {
  requireId: 'Y1',
  oid: 'O1',
  requireStatus: 'WAIT_CHECK',
  deliveryDate: '2027-01-02 14:30:00',
  requireSkuItemList: [{ oid: 'x', skuNo: '2', goodsInfoName: '商品2', num: 5, price: 0.1 }],
};
const order = (...requireItemList: RequirementOrder[]) => ({
  context: { tradeVO: { id: 'O1', settlementType: 'SETTLE_NEXT', isShowRequire: true, tradeItems: [item('1', 30), item('2', 8)], requireItemList } },
});

async function open(answers: Parameters<typeof fakeBackEnd>[0] = {}) {
  const given = { 'GET /trade/require/O1': order(waiting), 'POST /trade/createRequireItem': {}, 'POST /trade/modifyRequireItem': {}, ...answers };
  const sent = fakeBackEnd(given);
  const store = new DemandPlanStore();
  await store.init('O1');
  return { store, given, bodies: () => sent.flatMap(({ to, body }) => (to.startsWith('POST') ? [body] : [])) };
}

test('goods are called off from the vendor of the first one ticked', async () => {
  const { store, bodies } = await open();
  await store.changeView();
  expect(store.state().form!.limits).toEqual([30, 8]);
  store.onChangeNum(0, '9');
  store.checkOne(1, true);
  store.onChangeNum(1, ' 007 ');
  store.setDemandDate(new Date(2027, 0, 5, 9, 45));
  await store.changeView();
  const line = { oid: 'O1', num: '007', skuNo: '2', goodsInfoName: '商品2', price: 0.1, totalPrice: 0.7, unit: '吨' };
  expect(bodies()).toEqual([
    { oid: 'O1', requireSkuItemList: [line], vendorId: 'V2', demandDate: '2027-01-05 09:00:00' },
  ]);
  expect(store.state()).toMatchObject({ form: undefined, demandDate: '2027-01-05 09:00' });
});

test('a call-off is changed with its own lines first, and can have what it has already', async () => {
  const { store, bodies } = await open();
  await store.toEditPage(waiting);
  expect(store.state()).toMatchObject({ demandDate: '2027-01-02 14:00', form: { limits: [13, 30], lines: [{ num: '5', check: true }, { num: '', check: false, oid: 'O1-1' }] } });
  store.onChangeNum(0, '3');
  await store.changeView();
  expect(bodies()).toEqual([
    expect.objectContaining({ requireId: 'Y1', vendorId: 'V2', demandDate: '2027-01-02 14:00:00', requireSkuItemList: [{ ...waiting.requireSkuItemList![0], num: '3', check: true, totalPrice: 0.3 }] }),
  ]);
});

test.each<[string, (string | null)[], string[]]>([
  ['nothing ticked', [null, null], ['请选择商品']],
  ['a nought among them', ['00', '5'], ['数量不可为0']],
  ['two faults', ['', '1.5'], ['请填写数量', '数量仅支持数字输入']],
  ['no time', ['5', null], ['请选择日期']],
])('a call-off with %s is not sent', async (_, numbers, tips) => {
  const { store, bodies } = await open();
  await store.changeView();
  numbers.forEach((num, place) => {
    store.checkOne(place, num !== null);
    store.onChangeNum(place, num ?? '7');
  });
  await store.changeView();
  expect([heard, bodies()]).toEqual([tips, []]);
});

const madeAt = (deliveryDate: string, requireId = 'Y2'): RequirementOrder => ({ ...waiting, requireId, deliveryDate, requireSkuItemList: [{ skuNo: '1', num: 6 }] });
const MORNING = '2027-01-05 09:00:00';
const LOST = { code: 'S-000002', message: '网络超时' };

/** A form for 6 of the first goods, in the morning. */
async function openFilled(answers: Parameters<typeof fakeBackEnd>[0] = {}) {
  const opened = await open(answers);
  await opened.store.changeView();
  opened.store.checkOne(0, true);
  opened.store.onChangeNum(0, '6');
  opened.store.setDemandDate(new Date(2027, 0, 5, 9));
  return opened;
}

test.each([
  ['refused', { code: 'K-060020', message: '商品1最多还可要货2吨' }, [], [], true],
  ['accepted, and the answer lost', LOST, [], [madeAt(MORNING)], false],
  ['lost, beside an equal one that was there before', LOST, [madeAt(MORNING, 'Y0')], [], true],
  ['lost, beside as much for another time', LOST, [], [madeAt('2027-01-05 20:00:00')], true],
])('the form stays only if the call-off is not there: %s', async (_, answer, before, added, stays) => {
  const { store, given } = await openFilled();
  given['GET /trade/require/O1'] = order(...before, waiting);
  given['POST /trade/createRequireItem'] = () => {
    given['GET /trade/require/O1'] = order(...added, ...before, waiting);
    return answer;
  };
  await store.changeView();
  expect([heard, !!store.state().form]).toEqual([stays ? [answer.message] : [], stays]);
});

test('who leaves the form while it is sent hears that it has come through', async () => {
  const { store } = await openFilled();
  jest.spyOn(store, 'isOnTop').mockReturnValue(false);
  await store.changeView();
  expect(heard).toEqual(['要货单提交成功！']);
});

test('who asks for more than is left sees how much that is by now', async () => {
  const { store, given } = await openFilled();
  const { tradeVO } = order(waiting).context;
  Object.assign(given, {
    'POST /trade/createRequireItem': { code: 'K-060020', message: '商品1最多还可要货2吨' },
    'GET /trade/require/O1': { context: { tradeVO: { ...tradeVO, tradeItems: [item('1', 2), item('2', 8)] } } },
  });
  await store.changeView();
  expect(store.state().form).toMatchObject({ limits: [2, 8], lines: [{ num: '6', check: true }, {}] });
});

test('a call-off that the shop has booked late is not made twice', async () => {
  const { store, given, bodies } = await openFilled({ 'POST /trade/createRequireItem': LOST });
  await store.changeView();
  expect(store.state().form).toBeDefined();
  Object.assign(given, { 'POST /trade/createRequireItem': {}, 'GET /trade/require/O1': order(madeAt(MORNING), waiting) });
  await store.changeView();
  expect([bodies().length, store.state().form]).toEqual([1, undefined]);
});

test('a call-off that may be there is not sent again before that is known', async () => {
  const { store, given, bodies } = await openFilled({ 'POST /trade/createRequireItem': LOST });
  await store.changeView();
  Object.assign(given, { 'POST /trade/createRequireItem': {}, 'GET /trade/require/O1': LOST });
  await store.changeView();
  expect([bodies().length, !!store.state().form, heard]).toEqual([1, true, ['网络超时', '网络超时']]);
});

test.each<[string, RequirementOrder['requireStatus'], string]>([
  ['has come through', 'CANCELED', '取消要货单成功'],
  ['has not', 'WAIT_CHECK', '网络超时'],
])('a cancellation whose answer is lost %s', async (_, requireStatus, outcome) => {
  const { store, given } = await open({ 'POST /trade/cancelRequireItem': LOST });
  given['GET /trade/require/O1'] = order({ ...waiting, requireId: 'Y0', requireStatus: 'CANCELED' }, { ...waiting, requireStatus });
  await store.cancelRequireItem(waiting);
  expect(heard).toEqual([outcome]);
});

test('a list that could not be brought up to date says so and stays', async () => {
  const { store, given } = await open({ 'POST /trade/cancelRequireItem': {} });
  Object.assign(given, { 'GET /trade/require/O1': { code: 'K-1', message: '系统繁忙' } });
  await store.cancelRequireItem(waiting);
  expect(heard).toEqual(['取消要货单成功']);
  expect(store.state()).toMatchObject({ isOutdated: true, order: { requireItemList: [waiting] } });
});
