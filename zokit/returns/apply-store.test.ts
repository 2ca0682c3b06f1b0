import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { ReturnApplyStore } from './apply-store';

const told: unknown[] = [];
msg.on('app:tip', (text) => told.push(text));
msg.on('router: goToNext', (target) => told.push(target));
beforeEach(() => (told.length = 0));

const line = { skuId: 's', num: 1, canReturnNum: 3, skuBuyNum: 3, splitPrice: 100, price: 100 / 3, points: 100, skuPoint: '33.33', skuChecked: true };
const snapshot = { tid: 'O1', returnItems: [line], returnPrice: { totalPrice: 100 / 3 }, returnPoints: { applyPoints: 33 } };
const order = { tradeState: { flowState: 'AUDIT' }, tradeItems: [{ skuId: 's', num: 1, canReturnNum: 0 }], tradePrice: { totalPrice: 80, points: 5 } };
const answers = {
  'GET /return/reasons': { context: [{ 0: '质量问题' }, { 1: '其他' }] },
  'GET /return/ways': { context: [{ 0: '快递' }] },
  'GET /return/findTransfer': { context: snapshot },
  'GET /return/trade/O1': { context: order },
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
  expect([sent.at(-1)!.body, again[0]!.to]).toEqual([again[0]!.body, 'POST /return/add']);
  expect(again[0]!.body).toEqual({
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
  msg.on('router: replace', (target) => told.push(target));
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

test('an application whose answer is lost is not made again', async () => {
  const store = new ReturnApplyStore();
  const apply = async (more: object) => {
    told.length = 0;
    fakeBackEnd({ ...answers, ...more });
    await store.applyReturns();
    return told;
  };
  const refusal = { code: 'K-050310', message: '该订单关联了处理中的退单，不可再次申请' };
  const open = { 'GET /return/findByTid/O1': { context: [{ id: 'R9', returnFlowState: 'INIT' }] } };
  fakeBackEnd(answers);
  await store.init('O1');
  store.changeReturnReason('1');
  store.changeReturnRemark('不需要了');
  expect(await apply({ 'POST /return/addRefund': refusal, ...open })).toEqual([refusal.message]);
  expect(await apply({ 'POST /return/addRefund': undefined })).toEqual(['网络错误']);
  expect(await apply({ 'POST /return/addRefund': refusal, ...open })).toEqual(['新增退单成功', { routeName: 'ApplySuccess', rid: 'R9' }]);
});
