/*
 * Pins down the order rules with tables of small partial orders, each paired with the texts,
 * amounts or buttons it must yield. Expected Chinese texts are written out literally, not taken
 * from the rules' own tables, so rewording a text there fails here too. The rules pass results on
 * to one another: the state text also decides whether a price is open, and the balance's phase
 * decides which buttons a card shows. No test changes shared state, so their order is free.
 */
import type { SupplierType } from './codes';
import type { TradePrice, TradeVO } from './records';
import {
  awaitsPrice,
  countsPieces,
  discountOf,
  exchangeStateText,
  goodsAmount,
  grouponOrderState,
  hasPrices,
  hasProject,
  isOwnPurchase,
  isPlainGoods,
  jointPayment,
  linePrice,
  orderActions,
  orderStateText,
  payDeadline,
  payOrderList,
  shippedCounts,
  tailPhase,
  trackingEntries,
  type OrderAction,
} from './rules';

/**
 * NonNullable is needed to index an optional field. The members stay optional, so undefined is a
 * valid cell, as in the last row of the first table.
 */
type State = NonNullable<TradeVO['tradeState']>;

/**
 * Without `as const` the line number would widen to number and no longer fit `SupplierType`.
 */
const concrete = { storeId: 1, supplierType: 1 } as const;
const testing = { storeId: 1, supplierType: 3 } as const;
const energy = { storeId: 1, supplierType: 6 } as const;

// The first matching row in the rules wins, and a null pay state there catches what is left: AUDIT
// with PAID skips the NOT_PAID and PAID_EARNEST rows and gets 待发货. GROUPON has no such catch-all,
// so PAID_EARNEST gives an empty text. Classify 1 is looked at before the testing text, hence 待发货
// for an unpaid testing order.
test.each<[string, State['flowState'], State['payState'], Partial<TradeVO>]>([
  ['待审核', 'INIT', 'NOT_PAID', { supplier: concrete }],
  ['待检测', 'INIT', 'NOT_PAID', { supplier: testing }],
  ['待支付', 'GROUPON', 'NOT_PAID', {}],
  ['检测中', 'GROUPON', 'PAID', { supplier: testing }],
  ['', 'GROUPON', 'PAID_EARNEST', {}],
  ['待支付', 'AUDIT', 'NOT_PAID', { supplier: testing }],
  ['待发货', 'AUDIT', 'NOT_PAID', { supplier: testing, classify: 1 }],
  ['待发货', 'AUDIT', 'NOT_PAID', { supplier: energy }],
  ['待支付尾款', 'AUDIT', 'PAID_EARNEST', { supplier: testing }],
  ['待发货', 'AUDIT', 'PAID', {}],
  ['检测中', 'AUDIT', 'UNCONFIRMED', { supplier: testing }],
  ['待支付定金', 'WAIT_PAY_EARNEST', 'NOT_PAID', {}],
  ['', 'WAIT_PAY_EARNEST', 'PAID', {}],
  ['待支付尾款', 'WAIT_PAY_TAIL', 'PAID_EARNEST', {}],
  ['待发货', 'DELIVERED_PART', 'PAID', {}],
  ['报告发送', 'DELIVERED', 'PAID', { supplier: testing }],
  ['已收货', 'CONFIRMED', 'PAID', {}],
  ['已完成', 'COMPLETED', 'PAID', { supplier: testing }],
  ['', 'REFUND', 'PAID', {}],
  ['', undefined, undefined, {}],
])('"%s" for %s with %s', (text, flowState, payState, order) => {
  expect(orderStateText({ ...order, tradeState: { flowState, payState } })).toBe(text);
});

// Outside GROUPON the pay state is replaced by PAID, so unpaid goods in AUDIT read 待发货 instead of
// 待支付. Coupons are silent only in GROUPON, INIT and VOID.
test.each<[string, string, State['flowState'], State['payState']]>([
  ['待发货', 'goods', 'AUDIT', 'NOT_PAID'],
  ['待支付', 'goods', 'GROUPON', 'NOT_PAID'],
  ['已作废', 'goods', 'VOID', 'NOT_PAID'],
  ['待发货', 'POINTS_COUPON', 'AUDIT', 'NOT_PAID'],
  ['', 'POINTS_COUPON', 'GROUPON', 'PAID'],
  ['', 'POINTS_COUPON', 'VOID', 'PAID'],
])('"%s" for %s exchanged, in %s with %s', (text, pointsOrderType, flowState, payState) => {
  expect(exchangeStateText({ pointsOrderType, tradeState: { flowState, payState } })).toBe(text);
});

// Two missing ids must not count as equal, or an order without buyer and invitee would pass for an
// own purchase.
test.each([
  [{ id: 'C1' }, 'C1', true],
  [{ id: 'C1' }, 'C2', false],
  [undefined, undefined, false],
])('an order of %j that %s earns by: bought by himself? %s', (buyer, inviteeId, isOwn) => {
  expect(isOwnPurchase({ buyer, inviteeId })).toBe(isOwn);
});

// The answer hangs on the state text: INIT reads 待审核, but 待检测 on a testing order, which is not
// among the texts that leave a price open.
test('negotiable prices are open until the review, but not on testing orders', () => {
  expect(awaitsPrice({ tradeState: { flowState: 'INIT' } })).toBe(true);
  expect(awaitsPrice({ tradeState: { flowState: 'INIT' }, supplier: testing })).toBe(false);
  expect(awaitsPrice({ tradeState: { flowState: 'AUDIT' } })).toBe(false);
});

// Rows two to five each break one condition. An absent audit state does not stop the deadline, so
// in the fifth row only SETTLE_NEXT does.
test.each<[boolean, Partial<TradeVO>]>([
  [true, { tradeState: { payState: 'NOT_PAID', flowState: 'AUDIT', auditState: 'CHECKED' } }],
  [false, { tradeState: { payState: 'PAID', flowState: 'AUDIT', auditState: 'CHECKED' } }],
  [false, { tradeState: { payState: 'NOT_PAID', flowState: 'VOID', auditState: 'CHECKED' } }],
  [false, { tradeState: { payState: 'NOT_PAID', flowState: 'INIT', auditState: 'NON_CHECKED' } }],
  [false, { tradeState: { payState: 'NOT_PAID', flowState: 'AUDIT' }, settlementType: 'SETTLE_NEXT' }],
  [false, {}],
])('a payment deadline runs: %s for %j', (runs, order) => {
  // Handed through without being compared with the clock, so its date has no effect on the result.
  const orderTimeOut = '2030-01-01T00:00:00.000Z';
  expect(payDeadline({ ...order, orderTimeOut })).toBe(runs ? orderTimeOut : undefined);
});

test('amounts: special price, first discount of a kind by number or digit, price of special sales', () => {
  expect(goodsAmount({ special: 1, privilegePrice: 80, goodsPrice: 100 })).toBe(80);
  expect(goodsAmount({ special: 0, privilegePrice: 80, goodsPrice: 100 })).toBe(100);
  // The second "0" entry shows that discounts of one kind are not summed: 5, not 12. The
  // annotation keeps the digits from widening to string.
  const discountsPriceDetails: TradePrice['discountsPriceDetails'] = [
    { marketingType: '0', discounts: 5 },
    { marketingType: '0', discounts: 7 },
    { marketingType: 1, discounts: 3 },
  ];
  expect([discountOf({ discountsPriceDetails }, 0), discountOf({ discountsPriceDetails }, 1), discountOf({}, 1)]).toEqual([5, 3, 0]);
  const line = { skuId: 's', num: 1, price: 9, levelPrice: 12 };
  expect([linePrice(line), linePrice({ ...line, isFlashSaleGoods: true })]).toEqual([12, 9]);
});

test('a gift of goods that are shipped too is no kind of its own', () => {
  const delivery = {
    deliverId: 'd',
    shippingItems: [{ skuId: 'a', itemNum: 2 }, { skuId: 'b', itemNum: 1 }],
    giftItemList: [{ skuId: 'a', itemNum: 1 }],
  };
  // Kinds are distinct SKUs, a and b; pieces add up over goods and gifts, 2 + 1 + 1.
  expect(shippedCounts(delivery)).toEqual({ kinds: 2, pieces: 4 });
});

// Status 3 splits by payment: paid gives 3, unpaid gives 4, and unconfirmed falls back to 0.
test.each([
  [1, 'NOT_PAID', 0],
  ['1', 'PAID', 1],
  ['2', 'PAID', 2],
  ['2', 'NOT_PAID', 0],
  [3, 'PAID', 3],
  ['3', 'NOT_PAID', 4],
  ['3', 'UNCONFIRMED', 0],
] as const)('group status %s with %s is state %s', (grouponOrderStatus, payState, state) => {
  expect(grouponOrderState({ tradeGroupon: { grouponNo: 'g', grouponOrderStatus }, tradeState: { payState } })).toBe(state);
  // Without a group the status becomes NaN, which equals no number, so the state is 0 whatever was
  // paid.
  expect(grouponOrderState({ tradeState: { payState } })).toBe(0);
});

test('orders of one commit are paid together', () => {
  const orders = [
    { tid: 'a', parentTid: 'p', price: 0.1, orderTimeOut: 'first' },
    { tid: 'b', parentTid: 'p', price: 0.2, orderTimeOut: 'second' },
  ];
  // Parent and deadline come from the first order. Plain floating-point addition would give
  // 0.30000000000000004 and fail here.
  expect(jointPayment(orders)).toEqual({ parentTid: 'p', orderTimeOut: 'first', price: 0.3 });
});

test('lists come bare or inside a record', () => {
  const pay = [{ orderCode: 'o' }];
  const events = [{ context: '已签收', time: 't' }];
  expect([payOrderList(pay), payOrderList({ payOrders: pay }), payOrderList(undefined)]).toEqual([pay, pay, []]);
  expect([trackingEntries(events), trackingEntries({ context: events }), trackingEntries({})]).toEqual([events, events, []]);
});

test.each([
  // Materials called off bit by bit, bought outright; concrete; parts; energy
  [2, 2, [true, false, false, false]],
  [2, 1, [false, true, true, true]],
  [1, undefined, [true, true, false, false]],
  [5, undefined, [true, true, true, false]],
  [6, undefined, [false, true, true, true]],
] as const)('business line %s, classify %s: project, pieces, prices, bought outright', (line, classify, shows) => {
  const record = { classify, supplier: { storeId: 1, supplierType: line } };
  expect([hasProject(record), countsPieces(record), hasPrices(record), isPlainGoods(record)]).toEqual(shows);
});

/**
 * An undefined settlement stays undefined, which lets a row check that it is treated as
 * SETTLE_FIRST.
 */
const order = (
  flowState: State['flowState'],
  payState: State['payState'],
  settlementType: TradeVO['settlementType'],
  line: SupplierType,
  classify?: number,
): Partial<TradeVO> => ({ tradeState: { flowState, payState }, settlementType, supplier: { storeId: 1, supplierType: line }, classify });

// The third cell is given only where the card differs from the order's own page. With a deposit
// paid in AUDIT, the page offers 支付尾款 and the card 去付款; cash campaigns lose their plan button on
// the card.
test.each<[Partial<TradeVO>, OrderAction[], OrderAction[]?]>([
  [order('AUDIT', 'NOT_PAID', undefined, 1), ['去付款', '取消订单']],
  [order('AUDIT', 'NOT_PAID', 'SETTLE_NEXT', 1), ['报单']],
  [order('COMPLETED', 'PAID', 'SETTLE_FIRST', 4), ['租赁计划']],
  [order('AUDIT', 'PAID_EARNEST', 'SETTLE_FIRST', 5), ['支付尾款'], ['去付款']],
  [order('WAIT_PAY_EARNEST', 'NOT_PAID', 'SETTLE_FIRST', 5), ['支付定金']],
  [order('WAIT_PAY_TAIL', 'PAID_EARNEST', 'SETTLE_FIRST', 5), ['支付尾款']],
  [order('DELIVERED', 'PAID', 'CASH_ACTIVITY', 5), ['要货计划'], []],
  [order('DELIVERED', 'PAID', 'SETTLE_FIRST', 3), []],
  [order('DELIVERED', 'PAID', 'SETTLE_FIRST', 5), ['确认收货']],
  [order('AUDIT', 'PAID', 'SETTLE_FIRST', 5), []],
  [order('DELIVERED', 'PAID', 'SETTLE_NEXT', 5), ['要货计划']],
  [order('INIT', 'NOT_PAID', 'SETTLE_NEXT', 2, 2), ['取消订单']],
  [order('DELIVERED', 'PAID', 'SETTLE_FIRST', 2, 1), ['确认收货']],
  [order('AUDIT', 'PAID', 'SETTLE_FIRST', 2, 1), []],
  [order('COMPLETED', 'PAID', 'SETTLE_NEXT', 6), ['取消订单']],
  [order('DELIVERED', 'PAID', 'SETTLE_FIRST', 2, 2), ['要货计划']],
  [order('DELIVERED_PART', 'NOT_PAID', 'SETTLE_FIRST', 2, 2), ['去付款']],
  [{}, []],
])('%j offers %j, and on its card %j', (trade, inDetail, onCard = inDetail) => {
  expect([orderActions(trade, 'detail'), orderActions(trade, 'card')]).toEqual([inDetail, onCard]);
});

test.each([
  ['2027-01-02 08:00:00', '2027-01-03 08:00:00', 'soon'],
  ['2027-01-01 08:00:00', '2027-01-03 08:00:00', 'open'],
  ['2026-12-30 08:00:00', '2027-01-01 08:00:00', 'over'],
  [undefined, undefined, 'open'],
])('from %s to %s the balance is %s', (tailStartTime, tailEndTime, phase) => {
  // Passing the moment keeps the rows independent of the real clock. The end is checked before the
  // start, and missing times set no limit.
  expect(tailPhase({ tailStartTime, tailEndTime }, new Date('2027-01-01T12:00:00').getTime())).toBe(phase);
});

test('a balance that was missed is told of on the order\'s page, and no longer offered on its card', () => {
  // `orderActions` takes no moment and asks the shop's clock, so this end must lie in the past
  // whenever the test runs.
  const missed = { tradeState: { flowState: 'WAIT_PAY_TAIL', payState: 'PAID_EARNEST', tailEndTime: '2026-01-01 08:00:00' } } as const;
  expect([orderActions(missed, 'detail'), orderActions(missed, 'card')]).toEqual([['支付尾款'], []]);
});
