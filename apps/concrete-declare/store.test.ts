import type { DeclareOrderRequest, DeclareOrderVO } from '../../api/declarations/records';
import { cache } from '../../core/cache';
import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { storage } from '../../core/storage';
import { DeclareStore } from './store';

let heard: unknown[] = [];
msg.on('app:tip', (text) => heard.push(text));
beforeEach(() => (heard = []));

const line = { skuId: 'sku1', skuNo: '1', skuName: 'C35', specDetails: '自卸', pic: 'p1', num: 180, unit: '方', originalPrice: 454 };
const known: DeclareOrderVO = {
  declareId: 'D1', id: 1, orderCode: 'O1', status: 1, skuNo: '1', skuId: 'sku2', skuName: 'C20', specDetails: '泵送', pic: 'p2', skuPrice: 405, skuNum: 20, position: '筏板',
  pourType: 0, pumpTruckModel: 51, slump: 21, registrant: '刘工', registrantPhone: '13800001034', deliveryTime: '2026-01-02 08:30:00', code: 'PC1', sentNumber: 5, reason: '停产',
};

const HEAD = 'POST /mobile/declareorder/declInfo/';
const BASE = 'POST /mobile/declareorder/declOrderBaseInfo';
const ADD = 'POST /mobile/declareorder/add';
const MODIFY = 'POST /mobile/declareorder/modify';
const PAGE = 'POST /mobile/declareorder/declInfoByPage';

async function open(answers: Parameters<typeof fakeBackEnd>[0] = {}, settlementType = 'SETTLE_NEXT') {
  const given: Parameters<typeof fakeBackEnd>[0] = {
    [HEAD]: { context: { orderCode: 'O1', isShowAddDecl: true, tradeVO: { id: 'O1', settlementType } } },
    [BASE]: { context: { orderCode: 'O1', tradeVO: { tradeItems: [line] }, goodsInfoVOS: [], declareOrderVOList: [known] } },
    'POST /concretesetting/web/list': { context: { concreteSettingVOList: [] } },
    'GET /customer/customerBase': { context: { contactName: '周建国', contactPhone: '13800000001' } },
    [PAGE]: { context: { declareOrderVOList: [known] } }, [ADD]: {}, [MODIFY]: {}, ...answers,
  };
  const sent = fakeBackEnd(given);
  const store = new DeclareStore();
  const isOpen = await store.init('O1');
  await store.load('O1');
  return { store, given, isOpen, bodies: (path: string) => sent.filter(({ to }) => to === path).map(({ body }) => body as DeclareOrderRequest) };
}

test('a new declaration is for the first line of the order, and asks for one thing after the other', async () => {
  const { store, bodies } = await open();
  await store.toAddPage();
  const steps: [string, Partial<DeclareOrderRequest>][] = [
    ['请填写方量', { skuNum: '00.0' }],
    ['方量不可为0', { skuNum: '20.' }],
    ['方量仅支持输入一位小数', { skuNum: '20.5' }],
    ['请填写浇筑部位', { position: ' 3号楼 筏板 ', pourType: '0', customModel: ' 62米 ' }],
    ['请填写泵车型号', { pumpTruckModel: 51, swell: 'x'.repeat(41) }],
    ['请填写膨胀剂，最多40字', { swell: '' }],
    ['请填写坍落度', { slump: 21, registrant: '六个字的姓名' }],
    ['请填写收货人，1-5字以内', { registrant: ' \u2066欧阳建国\u2069', registrantPhone: '23800001034' }],
    ['收货人联系方式 输入错误', { registrantPhone: '13800001034', deliveryTime: '2026-01-02 08:30' }],
  ];
  for (const [tip, change] of steps) {
    await store.submit();
    expect(heard.pop()).toBe(tip);
    store.changeValue(change);
  }
  await store.submit();
  expect(bodies(ADD)).toEqual([
    expect.objectContaining({
      orderCode: 'O1', skuNo: '1', skuId: 'sku1', skuPrice: 454, skuName: 'C35', pic: 'p1', skuNum: '20.5', position: '3号楼 筏板', pumpTruckModel: null, customModel: '62米', registrant: '欧阳建国',
      mortar: 0, useTruck: 0, deliveryTime: '2026-01-02 08:30:00',
    }),
  ]);
  expect(store.state().form).toBeUndefined();
});

test('a volume is judged as it is typed, but not in the middle of a decimal', async () => {
  const { store } = await open();
  await store.toAddPage();
  for (const text of ['2', '20', '20.', '20.5', '20.55']) store.changeVolume(text);
  expect(heard).toEqual(['方量仅支持输入一位小数']);
  expect(store.state().form!.declaration).toMatchObject({ skuNum: '20.55', num: '20.5' });
});

test('an order that is paid first says how much is poured', async () => {
  const { store, bodies } = await open({ 'GET /customer/customerBase': { status: 500 } }, 'SETTLE_FIRST');
  await store.toAddPage();
  store.changeValue({ position: '筏板', slump: 21, registrant: '刘工', registrantPhone: '13800001034' });
  await store.submit();
  expect(bodies(ADD)).toMatchObject([{ skuNum: 180 }]);
});

test('what the form fills in by itself passes its own rules, what is typed has to keep them', async () => {
  const { store, bodies } = await open({ 'GET /customer/customerBase': { context: { contactName: '阿卜杜拉·买买提', contactPhone: '13800000001' } } }, 'SETTLE_FIRST');
  await store.toAddPage();
  store.changeValue({ position: '筏板', slump: 21, registrant: '阿卜杜拉·买买' });
  await store.submit();
  expect(heard).toEqual(['请填写收货人，1-5字以内']);
  store.changeValue({ registrant: '阿卜杜拉·买买提' });
  await store.submit();
  expect(bodies(ADD)).toMatchObject([{ registrant: '阿卜杜拉·买买提' }]);
});

test('a change goes back whole, a copy without what is the source\'s own', async () => {
  const { store, bodies } = await open();
  await store.toEditPage(known);
  await store.submit();
  expect(bodies(MODIFY)).toEqual([expect.objectContaining({ ...known, customModel: null, remark: '' })]);
  await store.toAddAnotherPage(known);
  await store.submit();
  expect(bodies(ADD)).toMatchObject([{ declareId: null, code: null, sentNumber: null, reason: null, skuId: 'sku2', skuPrice: 405, skuNum: 20, position: '筏板' }]);
  expect(bodies(ADD)[0]!.deliveryTime).not.toBe(known.deliveryTime);
});

const handBack = (tid: string) =>
  storage.setItem(
    cache.CONCRETE_DECLARE_CHOOSE_GOOD,
    JSON.stringify({ tid, listShow: false, edit: { orderCode: 'O1', declareId: 'D1' }, val: { goodsInfoId: 'sku3', goodsInfoName: 'C30', specText: '塔吊', marketPrice: 437 } }),
  );

test('chosen goods come into the form, which can be tried again', async () => {
  await handBack('O1');
  const { store, given, isOpen, bodies } = await open({ [BASE]: { code: 'K-1', message: '系统繁忙' } });
  expect([isOpen, heard, store.state().form]).toEqual([false, ['系统繁忙'], undefined]);
  given[BASE] = { context: { orderCode: 'O1', tradeVO: { tradeItems: [line] }, declareOrderVOList: [known] } };
  expect(await store.init('O1')).toBe(true);
  await store.submit();
  expect(bodies(MODIFY)).toMatchObject([{ declareId: 'D1', skuNo: '1', skuId: 'sku3', skuName: 'C30', specDetails: '塔吊', skuPrice: 437, skuNum: 20 }]);
});

test('goods chosen for another order are forgotten', async () => {
  await handBack('O2');
  const { store } = await open();
  expect([store.state().form, await storage.getItem(cache.CONCRETE_DECLARE_CHOOSE_GOOD)]).toEqual([undefined, null]);
});

test.each<[string, object | undefined, object[], string[], boolean]>([
  ['is refused', { code: 'K-1', message: '产能已满' }, [], ['产能已满'], true],
  ['is accepted, and the answer lost', undefined, [{ declareId: 'D2' }], [], false],
  ['is accepted, approved, and the answer lost', undefined, [{ declareId: 'D2', status: 2 }], [], false],
  ['is lost, beside an equal one that was there before', undefined, [], ['网络错误'], true],
  ['is lost, beside as much of other concrete', undefined, [{ declareId: 'D2', skuName: 'C30' }], ['网络错误'], true],
  ['is lost, after the same was cancelled', undefined, [{ declareId: 'D2', status: 8 }], ['网络错误'], true],
])('a declaration %s', async (_, answer, added, tips, isStillThere) => {
  const { store, given } = await open();
  await store.toAddAnotherPage(known);
  const equal = { ...known, deliveryTime: `${store.state().form!.declaration.deliveryTime}:00` };
  const rows = (...more: object[]) => ({ context: { declareOrderVOList: [...more.map((one) => ({ ...equal, ...one })), equal] } });
  given[PAGE] = rows();
  given[ADD] = () => {
    given[PAGE] = rows(...added);
    if (!answer) throw new TypeError('connection lost');
    return answer;
  };
  await store.submit();
  expect([heard, !!store.state().form]).toEqual([tips, isStillThere]);
});

test.each(['toEditPage', 'toAddAnotherPage'] as const)('who leaves the form while it is sent hears that it has come through: %s', async (toForm) => {
  const { store } = await open();
  await store[toForm](known);
  jest.spyOn(store, 'isOnTop').mockReturnValue(false);
  await store.submit();
  expect(heard).toEqual(['报单提交成功！']);
});

test('a copy for an order that is paid first is for what is still to be declared', async () => {
  const { store, given, bodies } = await open({}, 'SETTLE_FIRST');
  const base = given[BASE] as { context: object };
  const due = { ...line, skuId: 'sku9', skuNo: '9', skuName: 'C30', num: 60 };
  const answers = [base, { context: { ...base.context, tradeVO: { tradeItems: [due] } } }];
  given[BASE] = () => answers.shift()!;
  await store.toAddAnotherPage(known);
  await store.submit();
  expect(bodies(ADD)).toMatchObject([{ skuNo: '9', skuId: 'sku9', skuName: 'C30', skuNum: 60, position: '筏板' }]);
});

test('nothing is added to a suspended project', async () => {
  const { store, bodies } = await open({ [HEAD]: { context: { orderCode: 'O1', isShowAddDecl: true, tradeVO: { id: 'O1', contractSuspend: true } } } });
  await store.toAddPage();
  await store.toAddAnotherPage(known);
  expect([heard, bodies(BASE)]).toEqual([['该项目暂时无法下单，请联系客服', '该项目暂时无法下单，请联系客服'], []]);
});

test('the card pressed last decides which form opens, however late the others are answered', async () => {
  const { store, given } = await open();
  const base = given[BASE] as object;
  let answerLate: (answer: object) => void = () => undefined;
  given[BASE] = () => new Promise((resolve) => (answerLate = resolve));
  const first = store.toEditPage(known);
  given[BASE] = { context: { orderCode: 'O1', tradeVO: { tradeItems: [line] }, declareOrderVOList: [{ ...known, declareId: 'D2' }] } };
  await store.toEditPage({ ...known, declareId: 'D2' });
  answerLate(base);
  await first;
  expect(store.state().form!.declareId).toBe('D2');
});

test('no form opens for a declaration that the supplier has taken on meanwhile', async () => {
  const { store } = await open({ [BASE]: { context: { orderCode: 'O1', tradeVO: { tradeItems: [line] }, declareOrderVOList: [{ ...known, status: 2 }] } } });
  await store.toEditPage(known);
  expect([heard, store.state().form]).toEqual([['报单状态已更新，不能再编辑'], undefined]);
});
