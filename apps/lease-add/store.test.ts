/*
 * Takes LeaseAddStore from `init` to `save` against a fake back-end, and checks what was sent and
 * what the user got to hear. `open` sets up the answers and the store, `fill` enters the fields
 * through the store's own methods, and each case then adds what it is about. Tips and page changes
 * land in one list, `heard`, so a single comparison shows whether a message or a move came first.
 */
import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { LeaseAddStore } from './store';

let heard: unknown[] = [];
msg.on('app:tip', (text) => heard.push(text));
msg.on('router: replace', ({ routeName }) => heard.push(routeName));
// The listeners are added once for the whole module and push to whatever array the variable holds
// at that moment, so a new array is enough to start each test empty.
beforeEach(() => (heard = []));

/**
 * Texts are built from the id so that expectations can tell the lines apart: `item('1', 30)` has
 * 规格1, which must come back as `carType`.
 */
const item = (skuId: string, num: number) => ({ skuId, skuName: `商品${skuId}`, pic: `p${skuId}`, specDetails: `规格${skuId}`, unit: '天', num });
/**
 * `supplierNote` has no field on the form; it is here to show that an edit returns what the form
 * doesn't know. WAIT_CHECK is the one status that `init` lets through to the form.
 */
const plan = {
  id: 'L1', oid: 'O1', requireStatus: 'WAIT_CHECK', leaseDate: '2027-01-05 08:30:00', contactPerson: '刘工', contactPhone: '13800001034', planVolume: '60', projectName: '滨河', constructionUnit: '中基',
  requireSkuItemList: [{ skuId: '1', num: 20 }, { skuId: '2', num: 5 }], supplierNote: '随单返回',
};

/**
 * `answers` is spread last, so a case can replace a single answer by its key. `saved` filters when
 * it is called, after the requests were made; the ending `PlanOrder` fits creating and editing but
 * not the reading of a plan, whose address ends with its id.
 */
async function open({ settlementType = 'SETTLE_NEXT', leaseGoodsType = 0, planId = undefined as string | undefined, answers = {} } = {}) {
  const sent = fakeBackEnd({
    'GET /trade/require/O1': { context: { tradeVO: { id: 'O1', settlementType, tradeItems: [item('1', 30), item('2', 8)] } } },
    'POST /goods/info/list-by-ids': { context: { goodsInfos: [{ goodsInfoId: '1', leaseGoodsType }] } },
    'GET /trade/planOrder/detail/L1': { context: plan },
    'POST /trade/createPlanOrder': {},
    'POST /trade/editPlanOrder': {},
    ...answers,
  });
  const store = new LeaseAddStore();
  const isReady = await store.init('O1', planId);
  return { store, isReady, saved: () => sent.filter(({ to }) => to.endsWith('PlanOrder')).map(({ to, body }) => [to, body] as [string, Record<string, unknown>]) };
}

const fill = (store: LeaseAddStore, changes: Record<string, string> = {}) => {
  const fields = { contactPerson: ' 刘工 ', contactPhone: '13800001034', planVolume: '60', projectName: '滨河', constructionUnit: '中基', ...changes };
  // Months count from 0 here, so this is 5 January, 08:30.
  store.setLeaseDate(new Date(2027, 0, 5, 8, 30));
  for (const [key, value] of Object.entries(fields)) store.onChange(key as 'address', value);
};

// The order has two lines but a new plan takes only the first, hence the length of 1. Trimming
// cuts the ends of 'China Railway 3 ' and leaves its inner blanks.
test('a new plan is for the goods that it shows, and keeps the blanks within a name', async () => {
  const { store, saved } = await open();
  fill(store, { constructionUnit: 'China Railway 3 ' });
  store.onChangeNum('7');
  await store.save();
  const [[to, body]] = saved() as [[string, Record<string, unknown>]];
  expect(to).toBe('POST /trade/createPlanOrder');
  // `num` is the typed '7' and not the order's 30, because an order settled next sends the volume.
  // With neither region nor address entered, the joined `detailAddress` is empty.
  expect(body).toMatchObject({ oid: 'O1', contactPerson: '刘工', constructionUnit: 'China Railway 3', leaseDate: '2027-01-05 08:30:00', detailAddress: '', carType: '规格1', requireSkuItemList: [{ num: '7', image: 'p1', goodsInfoName: '商品1' }] });
  expect(body.requireSkuItemList).toHaveLength(1);
  expect(heard).toEqual(['LeaseList']);
});

test('who leaves the form while it is sent hears that it has come through', async () => {
  const { store } = await open();
  fill(store);
  store.onChangeNum('7');
  // With the page reported as covered, the success tip is the first thing heard, where the test
  // above hears the move to LeaseList.
  jest.spyOn(store, 'isOnTop').mockReturnValue(false);
  await store.save();
  expect(heard[0]).toBe('计划单提交成功！');
});

test('a changed plan goes back whole, with what it had of the other goods', async () => {
  const { store, saved } = await open({ planId: 'L1' });
  // The limit is the 30 that the order has left plus the 20 that this plan holds already: 50. The
  // seconds of the date are cut for the form and put back when it is sent.
  expect(store.state()).toMatchObject({ limit: 50, address: { leaseDate: '2027-01-05 08:30' }, tradeItems: [{ num: 20 }, { num: 5 }] });
  store.onChangeNum('12');
  await store.save();
  // The first number is the typed text, the second still the 5 of the record: `init` copies each
  // line's `num` to `skuNum`, and `onChangeNum` replaces only the first.
  expect(saved()).toEqual([['POST /trade/editPlanOrder', expect.objectContaining({ id: 'L1', supplierNote: '随单返回', requireSkuItemList: [expect.objectContaining({ num: '12' }), expect.objectContaining({ num: 5 })] })]]);
});

test('a plan that the supplier has accepted meanwhile gets no form', async () => {
  const { isReady, store } = await open({ planId: 'L1', answers: { 'GET /trade/planOrder/detail/L1': { context: { ...plan, requireStatus: 'HANDLING' } } } });
  // `init` gives true since nothing failed to load; the empty goods and `isChecked` are what keep
  // the form away.
  expect([isReady, store.state().isChecked, store.state().tradeItems]).toEqual([true, true, []]);
});

test('a plan whose record did not come is not there to be saved', async () => {
  const { isReady, store } = await open({ planId: 'L1', answers: { 'GET /trade/planOrder/detail/L1': { code: 'K-1', message: '系统繁忙' } } });
  // Unlike the case above this is a failure, so `init` gives false and the back-end's message is
  // heard.
  expect([isReady, store.state().tradeItems, heard]).toEqual([false, [], ['系统繁忙']]);
});

// Each row has the plans that the order lists after the failed request, then the expected moves.
// The old plan L1 can't pass for the new one, as it has 20 where 30 were sent. L2 must be
// recognised although its phone number comes back as a number.
test.each([
  ['refused', [plan], []],
  ['accepted, and the answer lost', [{ ...plan, id: 'L2', contactPhone: Number(plan.contactPhone), requireSkuItemList: [{ skuId: '1', num: 30 }] }, plan], ['LeaseList']],
])('the form is left only if the plan is there: %s', async (_, planOrderList, moves) => {
  const order = { id: 'O1', settlementType: 'SETTLE_FIRST', tradeItems: [item('1', 30)], planOrderList: [plan] };
  const stored: { tradeVO: object } = { tradeVO: order };
  // Swaps the stored order before it fails, so the next reading of the order finds the new list,
  // as if the plan had been filed and only the answer lost.
  const create = () => {
    stored.tradeVO = { ...order, planOrderList };
    return { code: 'S-000002', message: '网络超时' };
  };
  const { store } = await open({ answers: { 'GET /trade/require/O1': { context: stored }, 'POST /trade/createPlanOrder': create } });
  fill(store);
  await store.save();
  expect(heard).toEqual(moves.length ? moves : ['网络超时']);
});

// A row gives the volume, the kind of order, the changed fields and the expected tip; no tip means
// that the plan is sent. '00' and '0.0' are well-formed numbers and fall only at the check for
// more than zero. The row with two mistakes hears just of 施工单位, which is checked before the
// address.
test.each<[string, string, Record<string, string>, string | undefined]>([
  ['', 'SETTLE_NEXT', {}, '请填写方量'],
  ['1.5', 'SETTLE_NEXT', {}, '方量仅支持数字输入'],
  ['00', 'SETTLE_NEXT', {}, '方量不可为0'],
  ['5', 'SETTLE_NEXT', { contactPerson: '刘' }, '联系人 应该在2～15个字符之间'],
  ['5', 'SETTLE_NEXT', { planVolume: '' }, '请填写计划方量'],
  ['5', 'SETTLE_NEXT', { planVolume: '1,200' }, '计划方量仅支持输入一位小数'],
  ['5', 'SETTLE_NEXT', { planVolume: '0.0' }, '计划方量不可为0'],
  ['5', 'SETTLE_NEXT', { constructionUnit: '', address: '河' }, '请填写施工单位'],
  ['5', 'SETTLE_NEXT', { address: '滨河路' }, '详细地址 应该在5～60个字符之间'],
  ['', 'SETTLE_FIRST', {}, undefined],
])('volume "%s" of an order %s with %j', async (volume, settlementType, changes, tip) => {
  const { store, saved } = await open({ settlementType });
  fill(store, changes);
  store.onChangeNum(volume);
  await store.save();
  // Compares the first thing heard together with the number of requests, so a tip that didn't stop
  // the sending would fail too.
  expect([heard[0], saved().length]).toEqual(tip ? [tip, 0] : ['LeaseList', 1]);
});
