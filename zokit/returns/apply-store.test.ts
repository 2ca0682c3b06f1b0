import type { ReturnApplyRequest } from '../../api/returns/records';
import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { ReturnApplyStore } from './apply-store';

const told: unknown[] = [];
msg.on('app:tip', (text) => told.push(text));
msg.on('router: goToNext', (target) => told.push(target));
msg.on('router: replace', (target) => told.push(target));
beforeEach(() => (told.length = 0));

const line = { skuId: 's', num: 1, canReturnNum: 3, skuBuyNum: 3, splitPrice: 100, price: 100 / 3, points: 100, skuPoint: '33.33', skuChecked: true };
const snapshot = { tid: 'O1', returnItems: [line], returnPrice: { totalPrice: 100 / 3 }, returnPoints: { applyPoints: 33 } };
const order = { tradeState: { flowState: 'AUDIT' }, tradeItems: [{ skuId: 's', num: 1, canReturnNum: 0 }], tradePrice: { totalPrice: 80, points: 5 } };
const answers = {
  'GET /return/reasons': { context: [{ 0: '质量问题' }, { 1: '其他' }] },
  'GET /return/ways': { context: [{ 0: '快递' }] },
  'GET /return/findTransfer': { context: snapshot },
  'GET /return/trade/O1': { context: order },
  'GET /return/findByTid/O1': { context: [] as object[] },
  'POST /return/add': { context: 'R1' } as object,
  'POST /return/addRefund': { context: 'R2' },
};

test('goods go back with all that was filled in, and what is missing is asked for in order', async () => {
  const sent = fakeBackEnd({ ...answers, 'POST /return/add': { code: 'K-1', message: '系统繁忙' } });
  const store = new ReturnApplyStore();
  expect(await store.initApplyPage()).toBe(true);
  await store.applyReturns();
  // The first of a list.
  store.changeReturnReason('0');
  await store.applyReturns();
  store.changeReturnType('0');
  store.changeReturnRemark('  ');
  await store.applyReturns();
  store.changeReturnRemark(' 包装 破损 ');
  store.addImage('/a.png');
  await store.applyReturns();
  expect(told).toEqual(['请填写退货原因', '请填写退货方式', '请填写退货说明', '系统繁忙']);

  Object.assign(told, { length: 0 });
  const again = fakeBackEnd(answers);
  await store.applyReturns();
  expect(told).toEqual(['新增退单成功', { routeName: 'ApplySuccess', rid: 'R1' }]);
  expect([sent.at(-1)!.body, again.at(-1)!.to]).toEqual([again.at(-1)!.body, 'POST /return/add']);
  expect(again.at(-1)!.body).toEqual({
    tid: 'O1',
    returnReason: { 0: 0 },
    returnWay: { 0: 0 },
    images: ['{"uid":1,"status":"done","url":"/a.png"}'],
    description: '包装 破损',
    returnItems: [line],
    returnPrice: { applyStatus: false, applyPrice: 0, totalPrice: 100 / 3 },
  });
});

test('a choice for another order is not returned in the place of the one that the page is about', async () => {
  fakeBackEnd(answers);
  const store = new ReturnApplyStore();
  expect([await store.initApplyPage('O2'), store.state().skus]).toEqual([false, []]);
  expect(told).toEqual(['退货商品已变更，请重新选择', { routeName: 'ReturnFirstStep', tid: 'O2' }]);
});

test('the money of an order that is not completed is asked for as a whole', async () => {
  const sent = fakeBackEnd(answers);
  const store = new ReturnApplyStore();
  await store.init('O1');
  store.changeReturnReason('1');
  store.changeReturnRemark('不需要了');
  await store.applyReturns();
  expect(told.at(-1)).toEqual({ routeName: 'ApplySuccess', rid: 'R2' });
  expect(sent.at(-1)!.body).toEqual({
    tid: 'O1',
    returnReason: { 1: 0 },
    images: [],
    description: '不需要了',
    returnItems: order.tradeItems,
    returnPrice: { applyStatus: false, applyPrice: 0, totalPrice: 80 },
  });
});

test('after a refusal the next press asks for the money that is due by then', async () => {
  const given: Parameters<typeof fakeBackEnd>[0] = { ...answers, 'POST /return/addRefund': { code: 'K-050107', message: '退款金额有误' } };
  const sent = fakeBackEnd(given);
  const store = new ReturnApplyStore();
  await store.init('O1');
  store.changeReturnReason('1');
  store.changeReturnRemark('不需要了');
  given['GET /return/trade/O1'] = { context: { ...order, tradePrice: { totalPrice: 40 } } };
  await store.applyReturns();
  await store.applyReturns();
  expect(sent.flatMap(({ to, body }) => (to === 'POST /return/addRefund' ? (body as ReturnApplyRequest).returnPrice.totalPrice : []))).toEqual([80, 40]);
  expect(store.state().description).toBe('不需要了');
});

test('the sum is the one that was seen as the goods were picked, whatever their lines tell by now', async () => {
  fakeBackEnd({ ...answers, 'GET /return/findTransfer': { context: { ...snapshot, returnItems: [{ skuId: 's', num: 1 }] } } });
  const store = new ReturnApplyStore();
  await store.initApplyPage();
  expect(store.state()).toMatchObject({ totalPrice: 100 / 3, tradePoints: 33 });
});

const applied = { id: 'R9', returnFlowState: 'AUDIT', returnReason: { 1: '其他' }, description: '不需要了' };

test.each<[string, object | undefined, string, unknown[]]>([
  ['is the one that is there', applied, '不需要了', ['新增退单成功', { routeName: 'ApplySuccess', rid: 'R9' }]],
  ['was corrected since', applied, '管口开裂', ['上次的提交已经成功，请核对', { routeName: 'ReturnDetail', rid: 'R9' }]],
  ['never arrived, and a shop says no more than yes', undefined, '不需要了', ['新增退单成功', { routeName: 'RefundList' }]],
])('an application after one without an answer %s', async (_, found, description, outcome) => {
  const given: Parameters<typeof fakeBackEnd>[0] = { ...answers, 'POST /return/addRefund': () => {
    given['GET /return/findByTid/O1'] = { status: 500 };
    throw new TypeError('connection lost');
  } };
  fakeBackEnd(given);
  const store = new ReturnApplyStore();
  await store.init('O1');
  store.changeReturnReason('1');
  store.changeReturnRemark('不需要了');
  await store.applyReturns();
  expect(told.splice(0)).toEqual(['网络错误']);
  Object.assign(given, { 'GET /return/findByTid/O1': { context: found ? [found] : [] }, 'POST /return/addRefund': {} });
  store.changeReturnRemark(description);
  await store.applyReturns();
  expect(told).toEqual(outcome);
});
