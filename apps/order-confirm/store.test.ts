/*
 * Drives the confirmation's store against a faked back end, and judges it by the orders sent and
 * by what the buyer hears. open starts a store with the usual answers; a test then changes given
 * to alter a later answer, presses submit and looks at orders, heard and mockAsked. Timers are
 * faked, so delays pass only when a test moves the clock. Messages, questions, storage and the
 * login are shared by the tests and set anew before each one.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { render } from '@testing-library/react-native';
import { createElement } from 'react';

import type { TradeItem } from '../../api/orders/records';
import type { FreightRequest, TradeCommitRequest } from '../../api/orders/requests';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { StoreProvider } from '../../core/quorra';
import { formatDate } from '../../core/util';
import { drafts, purchaseAddress } from '../../zokit/checkout/drafts';
import { pickAddress } from '../../zokit/checkout/addresses';
import { testAddress } from '../../zokit/checkout/test-address';
import { sumsQL } from '../../zokit/checkout/confirmation-actor';
import { newStoreChoice } from '../../zokit/checkout/records';
import { OrderConfirmStore } from './store';

/**
 * Jest lifts the mock below above the imports and lets its factory use outer variables only if
 * their names begin with "mock".
 */
const mockAsked: { text?: string; okText?: string; okFn?: () => void; cancelFn?: () => void; fn?: () => void }[] = [];
jest.mock('../../zokit/overlay/dialog', () => {
  // Questions are recorded, not answered: a test presses a button by calling okFn or fn of the
  // entry. Alert and Confirm share the list.
  const ask = (question: (typeof mockAsked)[number]) => mockAsked.push(question);
  return { Alert: ask, Confirm: ask };
});

jest.useFakeTimers();
/**
 * No time passes, but promise callbacks get their turn, so a chain of ready answers runs through
 * while a timer with a real delay keeps waiting.
 */
const settled = () => jest.advanceTimersByTimeAsync(0);

/**
 * The listeners read this variable at each call, so a new array can be put here without
 * registering them again. Tips and moves share it, which makes their order checkable.
 */
let heard: string[] = [];
msg.on('app:tip', (text) => heard.push(text));
msg.on('router: back', () => heard.push('back'));
msg.on('router: goToNext', ({ routeName }) => heard.push(`to ${routeName}`));
msg.on('router: replace', ({ routeName }) => heard.push(`replaced by ${routeName}`));

/**
 * Store 7 becomes supplier 70 with two pieces of sku7 at 50, 100 in all. The fields of line come
 * last and override these.
 */
const part = (storeId: number, line: Partial<TradeItem> = {}, supplierType = 2) => ({
  supplier: { storeId, supplierId: storeId * 10, supplierType },
  tradeItems: [{ skuId: `sku${storeId}`, num: 2, price: 50, splitPrice: 100, ...line }],
  tradePrice: { goodsPrice: 100 },
});
/**
 * Totals count 100 a store, whatever the lines say: two stores make 200, and a line with a
 * splitPrice of 120 still leaves its store at 100.
 */
const purchase = (...tradeConfirmItems: ReturnType<typeof part>[]) => ({
  context: { tradeConfirmItems, goodsTotalPrice: tradeConfirmItems.length * 100, discountsTotalPrice: 0, totalPrice: tradeConfirmItems.length * 100 },
});
const gone = { code: 'K-050200', message: '订单信息已失效，请重新下单' };
/**
 * 130 is the usual order of one store: goods for 100 and freight of 30.
 */
const placed = (more: object = {}) => ({ context: [{ tid: 'O1', parentTid: 'P1', price: 130, paymentOrder: 'PAY_FIRST', tradeState: { auditState: 'CHECKED' }, ...more }] });

const COMMIT = 'POST /trade/commit';
const PURCHASE = 'GET /trade/purchase';
const FREIGHT = 'POST /trade/getFreight';

/** A confirmation that is open, with an address, online payment and 30 yuan of freight. */
async function open(answers: Parameters<typeof fakeBackEnd>[0] = {}, store = new OrderConfirmStore()) {
  // The test's own answers come last and win. The back end keeps reading this same object, so an
  // answer put under a path later holds for the next request to it.
  const given: typeof answers = {
    [PURCHASE]: purchase(part(7)),
    [FREIGHT]: { context: [{ deliveryPrice: 30 }] },
    [COMMIT]: placed(),
    'GET /customer/addressinfo': { context: testAddress('a') },
    'GET /pay/gateway/isopen/APP': { context: 1 },
    'GET /customer/customerCenter': { context: { customerName: '周建国', customerAccount: '13800000001' } },
    ...answers,
  };
  const sent = fakeBackEnd(given);
  void store.confirmInit();
  await settled();
  // Filtered at each call, so orders sent since the last look are counted too.
  const orders = () => sent.filter(({ to }) => to === COMMIT).map(({ body }) => body as TradeCommitRequest);
  // submit is not awaited: with an answer held back it would not resolve, and the test could not
  // look at the state in between.
  const submit = async () => {
    void store.submit();
    await settled();
  };
  return { store, given, sent, orders, submit };
}

/**
 * Runs on through the whole file, so beforeEach gives each test a customer of its own: C1, C2 and
 * so on.
 */
let customers = 0;
beforeEach(async () => {
  await AsyncStorage.clear();
  // Orders without an answer outlive their page.
  Object.assign(globals, { token: 'token', customerId: `C${++customers}` });
  heard = [];
  // Emptied in place, because the mocked dialogs hold on to this very array.
  mockAsked.length = 0;
});

test('an order goes out with what was chosen on the page and its sub-pages, even if it is pressed right after the return', async () => {
  const { store, orders, submit } = await open();
  // An invoice once went elsewhere, but no longer does.
  const [choice] = store.state().orderConfirm;
  // sperator false outweighs the old invoice address x: the order below carries b, its own
  // address, for the invoice too.
  store.set({ orderConfirm: [{ ...choice!, invoice: { ...choice!.invoice, type: 0 }, sperator: false, defaultInvoiceAddr: testAddress('x') }] });
  // The id comes as text here and still has to find store 7.
  store.saveBuyerRemark({ remark: '送到三号门', storeId: '7' });
  // The draft has to be laid out before pickAddress can put b into it. confirmInit is not awaited,
  // so the press comes while the return is still being read, and the order must wait for address
  // b.
  await store.saveSessionStorage('address', () => {});
  await pickAddress(testAddress('b'));
  void store.confirmInit();
  await submit();
  expect(orders()).toEqual([
    expect.objectContaining({
      consigneeId: 'b',
      consigneeAddress: '北京市昌平区滨江路 1 号',
      forceCommit: false,
      storeCommitInfoList: [expect.objectContaining({ storeId: 7, payType: '0', deliverWay: 1, buyerRemark: '送到三号门', invoiceAddressId: 'b' })],
    }),
  ]);
  expect(heard).toEqual(['to PayOrder']);
  // An order that went through takes its drafts with it.
  expect(await AsyncStorage.getAllKeys()).toEqual([]);
});

test.each([
  ['none', null, {}],
  ['the default one', 'a', { context: testAddress('a') }],
  ['an unknown one', undefined, { status: 500 }],
])('a new order goes to %s', async (_, id, answer) => {
  const { store } = await open({ 'GET /customer/addressinfo': answer });
  // The && keeps three outcomes apart: null for a customer without an address, undefined for a
  // failed request, and otherwise the id.
  expect(store.state().defaultAddr && store.state().defaultAddr!.deliveryAddressId).toBe(id);
});

test('other goods are confirmed from the start, at the same address', async () => {
  const { store, given } = await open();
  const own = () => store.state().orderConfirm.map(({ storeId, buyerRemark }) => [storeId, buyerRemark]);
  store.saveBuyerRemark({ remark: '送到三号门', storeId: 7 });
  store.onChange({ isCommit: true });
  // Reading the same goods again keeps remark and consent. Only the switch to store 8 below resets
  // both, while address a stays.
  await store.confirmInit();
  expect([own(), store.state().isCommit]).toEqual([[[7, '送到三号门']], true]);
  given[PURCHASE] = purchase(part(8));
  await store.confirmInit();
  expect([own(), store.state().isCommit, store.state().defaultAddr?.deliveryAddressId]).toEqual([[[8, '']], false, 'a']);
});

test('coupons that were taken back leave the order', async () => {
  const { store, given, sent, orders, submit } = await open({ [PURCHASE]: purchase(part(7), part(8)) });
  // One freight for each store, in their order: 30 for store 7 and 0 for store 8.
  given[FREIGHT] = { context: [{ deliveryPrice: 30 }, { deliveryPrice: 0 }] };
  const coupon = (couponCodeId: string, chosen: boolean) => ({ couponCodeId, chosen }) as never;
  // Plays one visit to the coupon page: useCoupons on the way there, the draft as that page leaves
  // it, and confirmInit on the return.
  const choose = async (chosen: boolean, couponTotalPrice: number) => {
    store.useCoupons();
    const enableCoupons = { commonCoupons: [coupon('c', chosen)], stores: [{ storeId: '8', coupons: [coupon('s', chosen)] }] };
    await drafts.coupons.write({ enableCoupons, couponTotalPrice, checkGoodsInfos: [{ goodsInfoId: 'sku8', storeId: 8, splitPrice: 100 - couponTotalPrice }] });
    void store.confirmInit();
    await settled();
    return store.bigQuery(sumsQL);
  };
  // Two stores for 100 each and 30 of freight make 230; coupons worth 25 bring that to 205. All 25
  // come off sku8, so the freight is asked for at 100 and 75.
  expect(await choose(true, 25)).toMatchObject({ couponTotal: 25, discountsTotalPrice: 25, totalPrice: 205 });
  // It depends on what the coupons leave of the price.
  expect((sent.findLast(({ to }) => to === FREIGHT)!.body as FreightRequest[]).map(({ tradePrice }) => tradePrice.totalPrice)).toEqual([100, 75]);
  expect(await choose(false, 0)).toMatchObject({ couponTotal: 0, discountsTotalPrice: 0, totalPrice: 230 });
  await choose(true, 25);
  await submit();
  // The common coupon stands once on the whole order, the store's coupon only in the entry of
  // store 8.
  expect(orders()[0]).toMatchObject({ commonCodeId: 'c', storeCommitInfoList: [{ couponCodeId: null }, { couponCodeId: 's' }] });
});

test.each([
  ['has lapsed', []],
  ['no longer fits', [{ couponCodeId: 'c', status: 2 }]],
])('a coupon that %s leaves the order, and what that costs comes first', async (_, left) => {
  const codes = (...ids: string[]) => ids.map((couponCodeId) => ({ couponCodeId, status: 0 }));
  const staged = (couponCodes: readonly object[]) => ({ context: { ...purchase(part(7), part(8)).context, couponCodes } });
  const checked = { context: { couponTotalPrice: 5 } };
  const { store, given, sent, orders, submit } = await open({ [PURCHASE]: staged(codes('c', 's')), 'POST /coupon-code/checkout-coupons': checked });
  const [common, own] = codes('c', 's').map((coupon) => ({ ...coupon, chosen: true }) as never);
  // Both coupons are chosen and worth 25 together, which is the sum the refused order was based
  // on.
  store.set({ couponPageInfo: { enableCoupons: { commonCoupons: [common!], stores: [{ storeId: 8, coupons: [own!] }] }, couponTotalPrice: 25 } });
  given[COMMIT] = { code: 'K-999999', message: '优惠券已失效' };
  await submit();
  // Changed before the question is answered, so that the purchase is read again without a valid
  // coupon c.
  given[PURCHASE] = staged([...left, ...codes('s')]);
  given[COMMIT] = placed();
  mockAsked[0]!.okFn!();
  await settled();
  // Goods for 200 and freight of 30, less the 5 that coupon s is still worth, make 225. That is
  // not the sum the buyer agreed to, so saying yes to the question sends no second order yet.
  expect([heard, orders().length, store.bigQuery(sumsQL).totalPrice]).toEqual([['订单信息已更新，请核对后再提交'], 1, 225]);
  expect(sent.filter(({ to }) => to.includes('checkout-coupons')).map(({ body }) => body)).toEqual([{ couponCodeIds: ['s'] }]);
  await submit();
  // The next press is an order of its own, so forceCommit is false again.
  expect(orders()[1]).toMatchObject({ commonCodeId: null, forceCommit: false, storeCommitInfoList: [{}, { couponCodeId: 's' }] });
});

test('coupons were checked against the prices that there were', async () => {
  const { store, given } = await open();
  store.set({ couponPageInfo: { enableCoupons: { commonCoupons: [], stores: [] }, couponTotalPrice: 25 } });
  // With unchanged prices the checked coupons survive a reading; a splitPrice going from 100 to
  // 120 drops them.
  await store.confirmInit();
  expect(store.state().couponPageInfo).not.toBeNull();
  given[PURCHASE] = purchase(part(7, { splitPrice: 120 }));
  await store.confirmInit();
  expect(store.state().couponPageInfo).toBeNull();
});

test('only the answer to the newest question for the freight counts', async () => {
  const { store, given } = await open();
  const answers: ((answer: object) => void)[] = [];
  // Each request leaves its resolver in the list, so the test can answer them in any order.
  given[FREIGHT] = () => new Promise((resolve) => answers.push(resolve));
  void store.calcFreight();
  void store.calcFreight();
  await settled();
  // The second question is answered first, with 8. The 99 that arrives afterwards belongs to the
  // first and must not replace it: 100 and 8 make 108.
  answers[1]!({ context: [{ deliveryPrice: 8 }] });
  answers[0]!({ context: [{ deliveryPrice: 99 }] });
  await settled();
  expect(store.bigQuery(sumsQL).totalPrice).toBe(108);
});

test('back with another way of delivery, its freight counts: not the answer that was still due', async () => {
  const { store, given } = await open();
  const answers: ((answer: object) => void)[] = [];
  given[FREIGHT] = () => new Promise((resolve) => answers.push(resolve));
  // This question still assumes the old way of delivery, and its answer is held back until the
  // buyer has returned.
  void store.calcFreight();
  await store.saveSessionStorage('payment', () => {});
  await drafts.delivery.write({ deliver: '0' });
  let answerPurchase = (_: object) => {};
  given[PURCHASE] = () => new Promise((resolve) => (answerPurchase = resolve));
  void store.confirmInit();
  await settled();
  // The purchase is still being read when the old 99 arrives. It is dropped, and the freight stays
  // null until the question that goes out for deliver 0 is answered.
  answers[0]!({ context: [{ deliveryPrice: 99 }] });
  await settled();
  expect([store.state().deliver, store.state().freights]).toEqual(['0', null]);
  answerPurchase(purchase(part(7)));
  await settled();
  answers[1]!({ context: [{ deliveryPrice: 0 }] });
  await settled();
  expect(store.state().freights).toEqual([0]);
});

test('the freight is asked for to the address that was kept for this order', async () => {
  // Written before the page opens, so that its first reading finds it. The list below holds one
  // province only: no freight was asked for to the default address a beforehand.
  await purchaseAddress.write({ defaultAddr: { ...testAddress('p'), provinceId: 320000 } });
  const { sent } = await open({ [PURCHASE]: purchase(part(7), part(8)) });
  expect(sent.filter(({ to }) => to === FREIGHT).map(({ body }) => (body as FreightRequest[])[0]!.consignee.provinceId)).toEqual([320000]);
});

test('nothing is ordered at another price than the one in sight', async () => {
  const { store, orders, submit } = await open();
  // Without a freight the page shows no final sum. The press obtains it but orders nothing; the
  // buyer sees the sum first, and the second press sends the order.
  store.set({ freights: null });
  void store.confirmInit();
  await submit();
  expect([heard, orders()]).toEqual([['订单信息已更新，请核对后再提交'], []]);
  await submit();
  expect(orders()).toHaveLength(1);
});

test('what changes during the last look at the purchase is shown first', async () => {
  const { store, given, orders, submit } = await open();
  // The change happens inside the answer, after submit has begun: a freight of 99 in place of 30
  // turns 130 into 199 before the order could go out.
  given[PURCHASE] = () => {
    store.set({ freights: [99] });
    return purchase(part(7));
  };
  await submit();
  expect([heard, orders()]).toEqual([['订单信息已更新，请核对后再提交'], []]);
});

// The last column is 1 where the press that finally gets the answer only shows it, and one more
// press is needed. The way to pay is used at once, so its order goes out with the second press.
test.each([
  ['freight', FREIGHT, { context: [{ deliveryPrice: 30 }] }, ['订单信息已更新，请核对后再提交'], 1],
  ['address', 'GET /customer/addressinfo', { context: testAddress('a') }, ['订单信息已更新，请核对后再提交'], 1],
  ['way to pay', 'GET /pay/gateway/isopen/APP', { context: 1 }, ['to PayOrder'], 0],
])('no order goes out before its %s is known: each press asks again', async (_, path, answer, then, orderedLater) => {
  const { given, orders, submit } = await open({ [path]: { code: 'K-1', message: '系统繁忙' } });
  // Drops what was already told while the page opened.
  heard = [];
  await submit();
  expect([heard, orders()]).toEqual([['系统繁忙'], []]);
  given[path] = answer;
  heard = [];
  await submit();
  expect([heard, orders().length]).toEqual([then, 1 - orderedLater]);
  if (orderedLater) await submit();
  expect(orders()).toHaveLength(1);
});

test('goods that came back from a sub-page as others are told of', async () => {
  const { store, given } = await open();
  // Unchanged goods come back without a word.
  await store.renew();
  expect(heard).toEqual([]);
  given[PURCHASE] = purchase(part(8));
  await store.renew();
  expect(heard).toEqual(['订单信息已更新，请核对后再提交']);
});

test('a store that comes without its prices and particulars can be ordered from', async () => {
  // The store has neither supplier nor tradePrice, and its line no price; reading any of these
  // unguarded would throw before the order is sent.
  const { orders, submit } = await open({ [PURCHASE]: { context: { tradeConfirmItems: [{ tradeItems: [{ skuId: 's', num: 1 }] }], goodsTotalPrice: 100 } } });
  await submit();
  expect(orders()).toHaveLength(1);
});

test.each([
  ['other goods, staged on another device', part(8)],
  ['the same at a higher price', part(7, { splitPrice: 120 })],
])('%s are shown before they are ordered', async (_, staged) => {
  const { store, given, orders, submit } = await open();
  // Changed after opening, so the page still shows store 7 at 100 when submit reads the purchase
  // once more.
  given[PURCHASE] = purchase(staged);
  // Its button takes no press until then: a double tap would agree to it unseen.
  expect(await Promise.race([store.submit(), settled().then(() => 'busy')])).toBe('busy');
  expect([heard, orders(), store.state().purchase.tradeConfirmItems]).toEqual([['订单信息已更新，请核对后再提交'], [], [staged]]);
  await submit();
  expect(orders()).toEqual([expect.objectContaining({ storeCommitInfoList: [expect.objectContaining({ storeId: staged.supplier.storeId })] })]);
});

test('other goods that can not be shown are not ordered either', async () => {
  const { given, orders, submit } = await open();
  // The first reading reports store 8, and each later one fails. The new goods are known to differ
  // but can not be brought onto the page, so the press must end without an order.
  given[PURCHASE] = () => {
    given[PURCHASE] = { code: 'S-000002', message: '网络超时' };
    return purchase(part(8));
  };
  await submit();
  expect(orders()).toEqual([]);
});

/**
 * Together these two make kindQL treat the goods as paid by deposit.
 */
const booking = { isBookingSaleGoods: true, bookingType: 1 } as const;
/**
 * A testDeliveryType of 0 leaves the way to the buyer, whose deliverType starts at 1.
 */
const openTest = part(7, { testDeliveryType: 0 }, 3);

// The booking rows all lack the consent, yet those without address or with a bad phone name that
// first: this pins the order of the checks. The rows about consent pass the phone check because
// customerAccount fills in for a number not typed.
test.each<[string, ReturnType<typeof part>, Parameters<OrderConfirmStore['onChange']>[0], Parameters<OrderConfirmStore['set']>[0]?]>([
  ['请选择收货地址!', part(7, booking), {}, { defaultAddr: null }],
  ['请填写尾款手机号!', part(7, booking), { tailNoticeMobile: '' }],
  ['请检查尾款手机号!', part(7, booking), { tailNoticeMobile: '1380000000' }],
  ['请同意支付定金!', part(7, booking), {}],
  // Codes as texts.
  ['请同意支付定金!', part(7, { ...booking, bookingType: '1' as never }), {}],
  ['请选择送检地址!', part(7, { testDeliveryType: '2' as never }, 3), { appointmentTime: '2030-01-01' }],
  ['请选择预约上门时间!', openTest, { testAddressId: 1 }],
  ['请选择送检地址!', openTest, { deliverType: 2, appointmentTime: '2030-01-01' }],
  ['请选择送检地址!', part(7, { testDeliveryType: 2 }, 3), { appointmentTime: '2030-01-01' }],
  ['请选择支付方式!', part(7), {}, { payType: -1 }],
  ['请选择发票收货地址!', part(7), {}, { orderConfirm: [{ ...newStoreChoice({ storeId: 7 }), sperator: true, invoice: { ...newStoreChoice({ storeId: 7 }).invoice, type: 0 } }] }],
  ['请填写正确的积分!', part(7), {}, { integralInput: '12a' }],
])('"%s" keeps an order back', async (text, store7, change, state = {}) => {
  const { store, orders, submit } = await open({ [PURCHASE]: purchase(store7) });
  store.onChange(change);
  store.set(state);
  await submit();
  expect([heard, orders()]).toEqual([[text], []]);
});

// The first number is the way set by the goods, the second the buyer's. The goods' way wins unless
// it is 0: kind 1 with way 2 is sent as 1, kind 0 with way 2 as 2.
test.each([
  [0, 1, { testDeliveryType: 1, orderTime: '2030-01-01 00:00:00', testAddressId: '' }],
  [0, 2, { testDeliveryType: 2, orderTime: '', testAddressId: 5 }],
  [1, 2, { testDeliveryType: 1, orderTime: '2030-01-01 00:00:00', testAddressId: '' }],
  [2, 1, { testDeliveryType: 2, orderTime: '', testAddressId: 5 }],
] as const)('tests of kind %i with way %i in sight: what was chosen for the other way stays behind', async (testDeliveryType, deliverType, sent) => {
  const { store, orders, submit } = await open({ [PURCHASE]: purchase(part(7, { testDeliveryType }, 3)) });
  // Day and address are both filled in, so the order shows which one is left out. The day is sent
  // with midnight added.
  store.onChange({ deliverType, appointmentTime: '2030-01-01', testAddressId: 5 });
  await submit();
  expect(orders()[0]).toMatchObject({ reportNum: 4, storeCommitInfoList: [{ deliveryType: sent }] });
});

test.each([
  ['goes out as one for a bank transfer', part(7), [{ accountId: 1 }], ['1'], 'replaced by OrderSuccess', {}],
  ['does not where there is no account for one', part(7), null, [], '商家暂未开通任何付款方式，无法下单', {}],
  ['does not for a deposit', part(7, booking), [{ accountId: 1 }], [], '在线支付暂未开通，无法支付定金', {}],
  ['does not for a group', part(7), [{ accountId: 1 }], [], '在线支付暂未开通，无法参与拼团', { openGroupon: false }],
])('with online payment closed an order %s', async (_, store7, accounts, payTypes, told, more) => {
  // 0 closes online payment, and the list of accounts then decides whether a bank transfer can
  // take its place.
  const closed = { 'GET /pay/gateway/isopen/APP': { context: 0 }, 'GET /account/offlineValidAccounts': { context: accounts } };
  // openGroupon is false in its row and still makes the purchase one of a group: that the field is
  // there counts, not its value.
  const { store, orders, submit } = await open({ [PURCHASE]: { context: { ...purchase(store7).context, ...more } }, ...closed });
  store.onChange({ isCommit: true });
  await submit();
  expect([orders().map(({ storeCommitInfoList }) => storeCommitInfoList[0]!.payType), heard]).toEqual([payTypes, [told]]);
});

test('once online payment is open again, the deposit can be ordered from where it was refused', async () => {
  const { store, given, orders, submit } = await open({ [PURCHASE]: purchase(part(7, booking)), 'GET /pay/gateway/isopen/APP': { context: 0 } });
  store.onChange({ isCommit: true });
  await submit();
  // The refusal must not be remembered: the next press asks for the gateway again and finds it
  // open.
  given['GET /pay/gateway/isopen/APP'] = { context: 1 };
  await submit();
  expect([heard, orders().length]).toEqual([['在线支付暂未开通，无法支付定金', 'to PayOrder'], 1]);
});

test('goods that cost more points than the buyer has are not ordered', async () => {
  // One point short: the goods cost 600, and the buyer has 599.
  const { orders, submit } = await open({
    [PURCHASE]: { context: { ...purchase(part(7)).context, totalBuyPoint: 600 } },
    'GET /customer/customerCenter': { context: { pointsAvailable: 599 } },
  });
  await submit();
  expect([heard, orders()]).toEqual([['积分不足，无法下单'], []]);
});

test('points stay out of the order once the buyer holds too few for any to be used', async () => {
  const held = (pointsAvailable: number) => ({ context: { pointsAvailable } });
  const rules = { status: 1, pointsUsageFlag: 0, overPointsAvailable: 900, maxDeductionRate: 50 };
  const { store, given, orders, submit } = await open({ 'GET /pointsConfig': { context: rules }, 'GET /customer/customerCenter': held(1000) });
  store.changeSwitch(true);
  store.setUsePoint('500');
  // Read before the holding changes: 500 points take 5 off 130. With 600 points the buyer is below
  // the 900 of overPointsAvailable, so the sum returns to 130 and the order names no points,
  // although the switch is still on.
  const sums = [store.bigQuery(sumsQL).totalPrice];
  given['GET /customer/customerCenter'] = held(600);
  await store.confirmInit();
  await settled();
  await submit();
  expect([...sums, store.bigQuery(sumsQL).totalPrice, orders()[0]!.points]).toEqual([125, 130, undefined]);
});

// A price of 0 counts as paid, but null does not: that order still goes to the payment page.
test.each<[string, object, string[], string]>([
  ['goes to the seller', placed({ tradeState: { auditState: 'NON_CHECKED' } }), ['replaced by OrderSuccess'], ''],
  ['costs nothing', placed({ price: 0 }), ['to PaySuccess'], ''],
  ['comes without a price', placed({ price: null }), ['to PayOrder'], ''],
  ['is refused', { code: 'K-050210', message: '库存不足' }, ['to PurchaseOrderWithoutBottom'], '库存不足'],
  ['is refused for its goods', { code: 'K-600010', message: '超出限购' }, ['back'], '超出限购'],
])('an order that %s', async (_, answer, moves, told) => {
  const { submit } = await open({ [COMMIT]: answer, 'POST /pay/default/': {} });
  await submit();
  expect(mockAsked.map(({ text }) => text)).toEqual(told ? [told] : []);
  // Closing the dialog runs fn, so the moves are compared only after it. Orders that were placed
  // ask nothing, hence the optional call.
  mockAsked[0]?.fn?.();
  expect(heard).toEqual(moves);
});

test('who leaves while the order is on its way hears of its refusal', async () => {
  let store: OrderConfirmStore | undefined;
  // Renders nothing and only hands out its store, so that unmount takes a real page away from
  // under it.
  const { unmount } = render(createElement(StoreProvider(OrderConfirmStore)((page) => ((store = page.store), null))));
  const refused = () => {
    // The page goes while the request is being answered. The refusal then comes as a tip, because
    // a dialog would belong to a page that is no longer there.
    unmount();
    return { code: 'K-050210', message: '库存不足' };
  };
  const { submit } = await open({ [COMMIT]: refused, 'GET /customer/addressList': { context: [testAddress('a')] } }, store);
  await submit();
  expect([heard, mockAsked]).toEqual([['库存不足'], []]);
});

test('an order that is granted late leaves the drafts to the confirmation that is open by then', async () => {
  const { store, given, submit } = await open();
  given[COMMIT] = async () => {
    // While the order is on its way another page comes to the top and lays out drafts of its own.
    // That pickAddress still succeeds below proves that they were not cleared, and the late order
    // tells of itself without moving anywhere.
    jest.spyOn(store, 'isOnTop').mockReturnValue(false);
    await new OrderConfirmStore().saveSessionStorage('address', () => {});
    return placed();
  };
  await submit();
  expect([heard, await pickAddress(testAddress('b'))]).toEqual([['订单提交成功！'], true]);
});

test('the last look at the purchase leaves the drafts to a sub-page that was opened meanwhile', async () => {
  const { store, given, orders, submit } = await open();
  const isOnTop = jest.spyOn(store, 'isOnTop');
  given[PURCHASE] = async () => {
    given[PURCHASE] = purchase(part(8));
    // The callback stands for opening the sub-page: from then on this page is not on top, and its
    // draft belongs to the address list.
    await store.saveSessionStorage('address', () => isOnTop.mockReturnValue(false));
    return purchase(part(8));
  };
  await submit();
  expect([await pickAddress(testAddress('b')), orders()]).toEqual([true, []]);
});

test('a lapsed promotion is a question, and one order comes of it', async () => {
  const { store, given, orders, submit } = await open({ [COMMIT]: { code: 'K-999999', message: '促销已失效' } });
  await submit();
  // Changed before okFn is called, since that sends the order again at once, now with forceCommit
  // true.
  given[COMMIT] = placed();
  mockAsked[0]!.okFn!();
  await settled();
  expect(orders().map(({ forceCommit }) => forceCommit)).toEqual([false, true]);
  expect(heard).toEqual(['to PayOrder']);
  // The order is placed by now, so a further press sends nothing and leads to the list.
  await submit();
  expect([orders().length, heard[1]]).toEqual([2, 'to OrderList']);
  // On the way back from the payment.
  void store.confirmInit();
  await settled();
  expect(heard[2]).toBe('replaced by OrderList');
});

describe('an order whose answer is lost', () => {
  const ORDERS = 'POST /trade/page';
  // A rejection, not an answer with an error code: whether the shop took the order stays open.
  const lost = () => Promise.reject(new TypeError('connection lost'));
  const listed = (num = 2, createTime = formatDate(Date.now())) => ({ context: { content: [{ id: 'O1', tradeItems: [{ skuId: 'sku7', num }], tradeState: { createTime } }] } });
  // The same goods, but a day older: too old to be the order just sent.
  const yesterday = listed(2, formatDate(Date.now() - 86_400_000));
  // The rows share this one array, and the test compares it by identity to see whether a second
  // press is needed.
  const done = ['订单提交成功！', 'replaced by OrderList'];

  // After the name come the purchase as it reads after the loss, the list of orders, the number of
  // orders sent and what is heard.
  test.each([
    ['has been placed if it is among the orders', gone, listed(), 1, done],
    ['also by a shop that keeps what was staged', purchase(part(7)), listed(), 1, done],
    // Staged on another device, or refused by a busy shop: that says nothing about this order.
    ['can be sent again if others are there', purchase(part(7)), yesterday, 2, ['网络错误', 'to PayOrder']],
    ['is not there for a shop that is busy', { code: 'K-1', message: '系统繁忙' }, yesterday, 1, ['网络错误', '系统繁忙']],
    ['is not sent again before anybody could look', purchase(part(7)), { code: 'K-1', message: '系统繁忙' }, 1, ['网络错误', '系统繁忙']],
  ])('%s', async (_, staged, orders_, count, told) => {
    const { given, orders, submit } = await open({ [ORDERS]: orders_ });
    // The answers change only at the moment of the loss, so the page opens with its purchase and a
    // second order would be granted.
    given[COMMIT] = () => {
      given[PURCHASE] = staged;
      given[COMMIT] = placed();
      return lost();
    };
    await submit();
    if (told !== done) await submit();
    expect([heard, orders().length, mockAsked]).toEqual([told, count, []]);
  });

  test('is there also if only the settling of its price of 0 got none', async () => {
    // The order itself was granted, and only the request that settles it failed. It therefore
    // counts as placed, and no error is shown.
    const { submit } = await open({ [COMMIT]: placed({ price: 0 }), 'POST /pay/default/': lost });
    await submit();
    expect([heard, mockAsked]).toEqual([done, []]);
  });

  test('is found later, on the way back or by the next press, whatever was changed since', async () => {
    for (const press of [false, true]) {
      const { store, given, orders, submit } = await open({ [COMMIT]: lost });
      await submit();
      heard = [];
      // The commit answer stays lost, so the count of 1 below shows that the order was looked up
      // and not sent again.
      Object.assign(given, { [ORDERS]: listed(), [PURCHASE]: gone });
      // A changed remark must not make the lost order pass for a different one.
      if (press) store.saveBuyerRemark({ remark: '送到三号门', storeId: 7 });
      void (press ? submit() : store.confirmInit());
      await settled();
      expect([heard, orders().length]).toEqual([[press ? '上次的提交已经成功，请核对' : done[0], done[1]], 1]);
    }
  });
});

test.each([
  ['is an earlier one for a page that is opened anew', 60_000, 0, ['上次的提交已经成功，请核对', 'replaced by OrderList']],
  ['keeps nobody from ordering the same the next day', 86_400_000, 1, ['to PayOrder']],
])('an order whose answer is lost %s', async (_, later, count, told) => {
  const { given, submit } = await open({ [COMMIT]: () => Promise.reject(new TypeError('connection lost')) });
  await submit();
  // Stamped before the clock moves, so it carries the time of the lost order. A minute later it is
  // recognised and nothing is sent; a day later the same goods are a new order.
  const order = { id: 'O1', tradeItems: [{ skuId: 'sku7', num: 2 }], tradeState: { createTime: formatDate(Date.now()) } };
  await jest.advanceTimersByTimeAsync(later);
  heard = [];
  const again = await open({ ...given, [COMMIT]: placed(), 'POST /trade/page': { context: { content: [order] } } });
  await again.submit();
  expect([again.orders().length, heard]).toEqual([count, told]);
});

test('who comes back from a sub-page while the order is on its way only hears how that came out', async () => {
  let answer = (_: object) => {};
  const { store, given, submit } = await open({ [COMMIT]: () => new Promise((resolve) => (answer = resolve)) });
  await submit();
  // This answer alone would send the buyer to the list with a message, but as long as the order is
  // under way nothing may be said.
  given[PURCHASE] = gone;
  void store.confirmInit();
  await settled();
  expect(heard).toEqual([]);
  answer(placed());
  await settled();
  expect(heard).toEqual(['to PayOrder']);
});

test('an order that is still on its way is not placed once more from a page that is opened anew', async () => {
  let answer = (_: object) => {};
  const first = await open({ [COMMIT]: () => new Promise<object>((resolve) => (answer = resolve)) });
  await first.submit();
  jest.spyOn(first.store, 'isOnTop').mockReturnValue(false);
  // A second page of the same customer, with a back end of its own: again.orders() leaves out the
  // first order, which is still unanswered.
  const again = await open();
  await again.submit();
  answer(placed());
  await settled();
  expect([again.orders(), heard]).toEqual([[], ['replaced by OrderList', '订单提交成功！']]);
});

test('a press without a login asks for it, and forgets no order whose answer was lost', async () => {
  const order = { id: 'O1', tradeItems: [{ skuId: 'sku7', num: 2 }], tradeState: { createTime: formatDate(Date.now()) } };
  const missed = jest.fn();
  msg.on('login:missed', missed);
  // The same id has to return after the login below, because the order without an answer is
  // remembered for its customer.
  globals.customerId = 'A';
  const { given, orders, submit } = await open({ [COMMIT]: () => Promise.reject(new TypeError('connection lost')) });
  await submit();
  Object.assign(globals, { token: '', customerId: '' });
  await submit();
  Object.assign(globals, { token: 'token', customerId: 'A' });
  // The shop would now grant an order, so one sent by mistake would raise the count to 2.
  Object.assign(given, { [COMMIT]: placed(), 'POST /trade/page': { context: { content: [order] } } });
  await submit();
  expect([orders().length, missed.mock.calls.length, heard.at(-1)]).toEqual([1, 1, 'replaced by OrderList']);
  globals.customerId = '';
});

test('an order that is granted without a record waits in the list', async () => {
  // The answer reports no failure but has no context, so there is no number to pay for.
  const { submit } = await open({ [COMMIT]: {} });
  await submit();
  expect(heard).toEqual(['订单提交成功！', 'replaced by OrderList']);
});

test('what can not be read for a moment stays on the page, and can be ordered then', async () => {
  const { store, given, orders, submit } = await open();
  given[PURCHASE] = { code: 'K-1', message: '系统繁忙' };
  // Entered before the failures, and expected in the order at the end: neither a failed press nor
  // a failed renew may clear the page.
  store.saveBuyerRemark({ remark: '送到三号门', storeId: 7 });
  await submit();
  await store.renew();
  expect([heard, orders()]).toEqual([['系统繁忙', '系统繁忙'], []]);
  given[PURCHASE] = purchase(part(7));
  await submit();
  expect(orders()).toMatchObject([{ storeCommitInfoList: [{ buyerRemark: '送到三号门' }] }]);
});

test('an address that was deleted on another device leaves the order, and its invoice', async () => {
  const { store, given, orders, submit } = await open({ [COMMIT]: { code: 'K-000014', message: '收货地址不存在' }, 'GET /customer/addressList': { context: [testAddress('b')] } });
  const invoice = { ...newStoreChoice({ storeId: 7 }).invoice, type: 0 } as const;
  // The invoice has an address of its own, the same a that is about to be refused.
  store.set({ orderConfirm: [{ ...newStoreChoice({ storeId: 7 }), invoice, sperator: true, defaultInvoiceAddr: testAddress('a') }] });
  given['GET /customer/addressinfo'] = { context: testAddress('b') };
  await submit();
  // Without fn, closing the dialog leaves the buyer on this page.
  expect(mockAsked).toEqual([{ text: '收货地址不存在', fn: undefined }]);
  await submit();
  // The order now goes to b, but nothing replaces the invoice's address. The second press stops at
  // that, so the number of orders stays 1.
  expect([store.state().defaultAddr?.deliveryAddressId, heard, orders().length]).toEqual(['b', ['请选择发票收货地址!'], 1]);
});

test('without a purchase there is nothing to confirm; without an answer there is a retry', async () => {
  // No answer at all makes confirmInit resolve to false, which offers the retry. The shop's own
  // word that the purchase is gone leads away to the orders instead.
  const { store, given } = await open({ [PURCHASE]: () => Promise.reject(new TypeError('offline')) });
  heard = [];
  expect(await store.confirmInit()).toBe(false);
  given[PURCHASE] = gone;
  heard = [];
  void store.confirmInit();
  await settled();
  expect(heard).toEqual(['订单信息已失效，请重新下单', 'replaced by OrderList']);
});
