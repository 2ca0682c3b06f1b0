/*
 * Runs cancelling, paying and asking for a return against a fake back end. Whatever the user would
 * notice, be it a tip, a change of page or a reload, lands in the one list `heard`, in the order
 * it happens. Each table row sets the answers and names the exact list expected, so an extra or
 * misplaced effect fails the test too.
 */
import type { TradeVO } from '../../api/orders/records';
import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { Visit } from '../../core/visit';
import { cancelOrder, doOrderAction } from './actions';
import { applyRefund } from './apply-refund';

let mockIsSure = true;
// Jest lifts this call above the imports and lets the factory use outer variables only if their
// names begin with `mock`. The flag is read when `Confirm` is called, so a test can still set it
// beforehand.
jest.mock('../overlay/dialog', () => ({
  Confirm: ({ okFn, cancelFn }: { okFn: () => void; cancelFn: () => void }) => (mockIsSure ? okFn : cancelFn)(),
}));

/**
 * The listeners are added once and push to the variable, not to a fixed array, so they follow when
 * `beforeEach` puts a new list in place.
 */
let heard: unknown[] = [];
msg.on('app:tip', (text) => heard.push(text));
msg.on('router: goToNext', (target) => heard.push(target));
beforeEach(() => {
  heard = [];
  mockIsSure = true;
});

// Columns: name, the user's answer, the reply to cancelling, the state the order then has, what is
// heard. The state outweighs the reply: K-050110 ends in "取消成功" with VOID, but in its own message
// with DELIVERED.
test.each([
  ['not sure', false, {}, 'AUDIT', []],
  ['done', true, {}, 'VOID', ['取消成功', 'reload']],
  ['done without an answer', true, { status: 502, code: 'K-1' }, 'VOID', ['取消成功', 'reload']],
  ['lost', true, { code: 'S-000002', message: '网络超时' }, 'AUDIT', ['网络超时', 'reload']],
  // What the page shows is no longer so.
  ['refused', true, { code: 'K-050110', message: '订单已发货，不能取消' }, 'DELIVERED', ['订单已发货，不能取消', 'reload']],
  ['done before', true, { code: 'K-050110', message: '订单已取消' }, 'VOID', ['取消成功', 'reload']],
])('an order is cancelled: %s', async (_, isSure, answer, flowState, outcome) => {
  mockIsSure = isSure;
  fakeBackEnd({ 'GET /trade/cancel/O1': answer, 'GET /trade/O1': { context: { tradeState: { flowState } } } });
  // The reload writes to the same list, which proves that the tip comes before it.
  await cancelOrder(new Visit(), 'O1', () => heard.push('reload'));
  expect(heard).toEqual(outcome);
});

// The amount still due decides before the way of paying: a total of 80 opens `PayOrder`, but with
// the deposit paid and a `tailPrice` of 0 it goes to `PaySuccess`. `payTypeId` comes as text and
// as a number.
test.each<[string, Partial<TradeVO>, unknown[]]>([
  ['online', { payInfo: { payTypeId: '0' }, tradePrice: { totalPrice: 80 } }, [{ routeName: 'PayOrder', tid: 'O1' }]],
  ['in a way that the shop does not name', { tradePrice: { totalPrice: 80 } }, [{ routeName: 'PayOrder', tid: 'O1' }]],
  ['by transfer', { payInfo: { payTypeId: 1 }, tradePrice: { totalPrice: 80 } }, [{ routeName: 'FillPayment', tid: 'O1' }]],
  ['nothing', { payInfo: { payTypeId: 0 }, tradePrice: { totalPrice: 0 } }, [{ routeName: 'PaySuccess', tid: 'O1', payType: 'online' }]],
  [
    'nothing after the deposit',
    { payInfo: { payTypeId: 0 }, tradeState: { flowState: 'AUDIT', payState: 'PAID_EARNEST' }, tradePrice: { totalPrice: 80, tailPrice: 0 } },
    [{ routeName: 'PaySuccess', tid: 'O1', payType: 'online' }],
  ],
])('an order is paid: %s', async (_, order, outcome) => {
  fakeBackEnd({ 'GET /trade/default/pay/O1': {} });
  await doOrderAction('去付款', new Visit(), { id: 'O1', ...order }, { reload: () => undefined });
  expect(heard).toEqual(outcome);
});

/**
 * Two pieces bought, one still returnable. The row for money replaces only the state and keeps
 * these goods.
 */
const returnable = { context: { tradeState: { flowState: 'COMPLETED' }, tradeItems: [{ skuId: 'a', num: 2, canReturnNum: 1 }] } };
/**
 * In the order they must be sent; a row's last number says how many of them. With 1, a refusal of
 * the first stops the other two.
 */
const ASKS = ['GET /return/returnable/O1', 'GET /return/trade/O1', 'GET /return/findByTid/O1'] as const;

test.each([
  ['of goods', {}, returnable, { context: [] }, { routeName: 'ReturnFirstStep', tid: 'O1' }, 3],
  ['of money', {}, { context: { ...returnable.context, tradeState: { flowState: 'DELIVERED' } } }, { context: [] }, { routeName: 'RefundFirstStep', tid: 'O1' }, 3],
  ['refused at once', { code: 'K-050003', message: '订单已过退货期' }, returnable, { context: [] }, '订单已过退货期', 1],
  ['while another is open', {}, returnable, { context: [{ id: 'R1', returnFlowState: 'AUDIT' }] }, '该订单关联了处理中的退单，不可再次申请', 3],
  ['without the list of returns', {}, returnable, {}, '系统异常', 3],
])('a return is asked for: %s', async (_, first, order, returns, outcome, requests) => {
  const sent = fakeBackEnd({ [ASKS[0]]: first, [ASKS[1]]: order, [ASKS[2]]: returns });
  await applyRefund(new Visit(), 'O1');
  expect([heard, sent.map(({ to }) => to)]).toEqual([[outcome], ASKS.slice(0, requests)]);
});
