/*
 * Plays the payment page against a fake back-end and a stubbed payment partner. Most tests open
 * the page with route params, press the one payment row and then compare three things: the
 * requests sent, the calls to the partner, and the tips and moves heard. Answers given as
 * functions let an order change between opening and pressing, which is what the store's refresh
 * has to notice.
 */
import { NavigationRouteContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { AppState } from 'react-native';

import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { payWithJd } from '../../platform/jd-pay';
import PayOrder from '.';

jest.mock('../../platform/jd-pay', () => ({ payWithJd: jest.fn() }));
const pay = jest.mocked(payWithJd);

/**
 * Tips and moves share one mock, so a single list of calls shows both and their order.
 */
const heard = jest.fn();
msg.on('app:tip', heard);
msg.on('router: goToNext', heard);
// This forgets the calls but keeps implementations, so an outcome set for payWithJd lasts until
// another test sets its own.
beforeEach(() => jest.clearAllMocks());

const unpaid = { payState: 'NOT_PAID', flowState: 'AUDIT' };
/**
 * All orders share the parent 'P', the id by which several of them are paid together.
 */
const order = (tid: string, price: number, tradeState = unpaid) => ({ tid, parentTid: 'P', price, tradeState });
const jd = (isOpen: number) => ({ id: 1, channel: 'Jdpay', name: '', isOpen });

/**
 * A test's own answers are spread last and so replace the defaults for the same route. The
 * returned array goes on growing as the page sends more.
 */
function open(params: object, answers: Parameters<typeof fakeBackEnd>[0] = {}) {
  const sent = fakeBackEnd({
    'GET /pay/items/APP': { context: [jd(1)] },
    'GET /trade/show/A': { context: order('A', 12.5) },
    'POST /pay/jdPayUnifiedorderForApp': { context: { merchant: 'M', orderId: 'J' } },
    ...answers,
  });
  render(
    <NavigationRouteContext value={{ key: 'PayOrder', name: 'PayOrder', params }}>
      <PayOrder />
    </NavigationRouteContext>,
  );
  return sent;
}

const press = async () => {
  // Waits for the ways to pay to arrive, and fails the test if the row is not offered.
  const row = await screen.findByText('京东支付');
  // The async act lets the whole chain behind a press run: refresh, request, partner and what
  // follows.
  await act(async () => fireEvent.press(row));
};

// Three orders of 100, 50.5 and 0 make ¥150.50 and go by their parentTid; a single order goes by
// its tid, even out of a checkout. In the last row the tid wins over the results, whose orders
// would have cost 2.
test.each([
  ['an order', '¥12.50', { tid: 'A' }, { tid: 'A' }],
  ['a checkout of one order', '¥12.50', { tid: 'A' }, { results: [order('A', 12.5)] }],
  ['a checkout of three', '¥150.50', { parentTid: 'P' }, { results: [order('A', 100), order('B', 50.5), order('C', 0)] }],
  ['an order out of a checkout', '¥12.50', { tid: 'A' }, { tid: 'A', results: [order('B', 1), order('C', 1)] }],
])('%s costs %s, and is paid and shown as %j', async (_, amount, id, params) => {
  pay.mockResolvedValue('paid');
  const sent = open(params);
  await press();
  screen.getByText(amount);
  expect(sent.at(-1)).toMatchObject({ to: 'POST /pay/jdPayUnifiedorderForApp', body: id });
  expect(pay.mock.calls).toEqual([[{ merchant: 'M', orderId: 'J' }]]);
  expect(heard.mock.calls).toEqual([[{ routeName: 'PaySuccess', payType: 'online', ...id }]]);
  screen.getByText('该订单已付款');
});

const paid = { payState: 'PAID', flowState: 'AUDIT' };
const cancelled = { payState: 'NOT_PAID', flowState: 'VOID' };

// The checkout opens at 151.50. Without A, 50.5 + 1 = 51.50 is left for two orders, still known by
// 'P'; without A and C only B's 50.50 is left, which goes by B's own tid.
test.each([
  [paid, unpaid, '¥51.50', { parentTid: 'P' }],
  [cancelled, unpaid, '¥51.50', { parentTid: 'P' }],
  [paid, cancelled, '¥50.50', { tid: 'B' }],
])('of a checkout with orders in state %j and %j only what is left is paid, once its sum has been seen', async (stateOfA, stateOfC, amount, id) => {
  pay.mockResolvedValue('paid');
  const checkout = [order('A', 100), order('B', 50.5), order('C', 1)];
  const now = [order('A', 100, stateOfA), order('B', 50.5), order('C', 1, stateOfC)];
  const sent = open({ results: checkout }, Object.fromEntries(now.map((context) => [`GET /trade/show/${context.tid}`, { context }])));
  await press();
  screen.getByText(amount);
  // The first press finds another sum than the one in sight, so it only updates the amount and
  // tells the buyer.
  expect([heard.mock.calls, pay.mock.calls]).toEqual([[['支付金额已更新，请核对后再支付']], []]);
  // Now the sum in sight equals the refreshed one, and the payment goes through.
  await press();
  expect(sent.at(-1)).toMatchObject({ to: 'POST /pay/jdPayUnifiedorderForApp', body: id });
  expect(heard.mock.calls[1]).toEqual([{ routeName: 'PaySuccess', payType: 'online', ...id }]);
});

test('an order that was cancelled meanwhile asks for no money, and leads to its page', async () => {
  let state = unpaid;
  open({ tid: 'A' }, { 'GET /trade/show/A': () => ({ context: order('A', 12.5, state) }) });
  await screen.findByText('京东支付');
  // The answer is a function that reads this variable, so the refresh at the start of the payment
  // is the first to see the change.
  state = cancelled;
  await press();
  expect(screen.queryByText('¥12.50')).toBeNull();
  fireEvent.press(screen.getByText('查看订单'));
  expect([heard.mock.calls, pay.mock.calls]).toEqual([[[{ routeName: 'OrderDetail', oId: 'A' }]], []]);
});

// Both rows end in the same state. An order that came with its deposit due counts as paid once the
// balance is due; one that came with the balance due still has it to pay.
test.each([
  ['deposit', 'WAIT_PAY_EARNEST', '该订单已付款'],
  ['balance', 'WAIT_PAY_TAIL', '京东支付'],
])('the %s of a booking sale is paid for until the money is there', async (_, flowState, shown) => {
  let state = { payState: 'NOT_PAID', flowState };
  // The partner reports no payment, so the notice in the first row can come only from the state of
  // the order.
  pay.mockResolvedValue('unpaid');
  open({ tid: 'A' }, { 'GET /trade/show/A': () => ({ context: order('A', 12.5, state) }) });
  await screen.findByText('京东支付');
  state = { payState: 'PAID_EARNEST', flowState: 'WAIT_PAY_TAIL' };
  await press();
  screen.getByText(shown);
});

const refused = { 'POST /pay/jdPayUnifiedorderForApp': { code: 'K-1', message: '订单已取消' } };
// The last row never reaches the partner, whose 'paid' would otherwise end the page: without an
// order from the shop there is nothing to hand over.
test.each([
  ['a payment that was cancelled', 'unpaid', {}, []],
  ['one that the device has no part for', 'unavailable', {}, [['当前设备暂不支持京东支付']]],
  ['one that the shop refuses', 'paid', refused, [['订单已取消']]],
] as const)('%s can be tried again', async (_, outcome, answers, told) => {
  pay.mockResolvedValue(outcome);
  open({ tid: 'A' }, answers);
  await press();
  expect(heard.mock.calls).toEqual(told);
  // Finding the row again is the check: it would be gone if the first try had ended the payment.
  await press();
});

// The group is checked after the refresh and before the payment is requested, so status '10' stops
// the chain after two requests.
test.each([
  ['2', ['GET /trade/show/A', 'POST /groupon/order/check/A', 'POST /pay/jdPayUnifiedorderForApp'], []],
  ['10', ['GET /trade/show/A', 'POST /groupon/order/check/A'], [['已超团结束时长24小时！']]],
])('an order whose group answers %s', async (status, asked, told) => {
  pay.mockResolvedValue('unpaid');
  const sent = open({ tid: 'A' }, { 'GET /trade/show/A': { context: order('A', 12.5, { payState: 'NOT_PAID', flowState: 'GROUPON' }) }, 'POST /groupon/order/check/A': { context: { status } } });
  await screen.findByText('京东支付');
  // Emptied in place, since the fake back-end goes on recording in this array; what follows
  // belongs to the press alone.
  sent.length = 0;
  await press();
  // An unpaid outcome refreshes the order once more, and the slice leaves that request out.
  expect(sent.slice(0, 3).map(({ to }) => to)).toEqual(asked);
  expect(heard.mock.calls).toEqual(told);
});

test('money that comes by another way shows when the client is back in front', async () => {
  let tradeState = unpaid;
  const changes: (() => void)[] = [];
  // Catches the listeners that the page adds, so that the test can move the client to the back and
  // the front itself.
  jest.spyOn(AppState, 'addEventListener').mockImplementation((_, changed) => {
    changes.push(changed as () => void);
    return { remove: () => undefined };
  });
  const turn = (state: 'background' | 'active') =>
    act(async () => {
      // The listeners are called without an argument and have to read the state from here, so it
      // is set first.
      AppState.currentState = state;
      changes.forEach((changed) => changed());
    });
  open({ tid: 'A' }, { 'GET /trade/show/A': () => ({ context: order('A', 12.5, tradeState) }) });
  await screen.findByText('京东支付');
  await turn('background');
  await turn('active');
  // A return to the front with nothing changed must neither tell anything nor lead anywhere.
  expect(heard).not.toHaveBeenCalled();
  tradeState = paid;
  await turn('background');
  await turn('active');
  expect(heard.mock.calls).toEqual([[{ routeName: 'PaySuccess', payType: 'online', tid: 'A' }]]);
});

// Another open channel does not help, and of two entries for the same channel the later one
// decides.
test.each([
  ['another one that is open', [jd(0), { ...jd(1), channel: 'WeChat' }]],
  ['a later entry that is closed', [jd(1), jd(0)]],
  ['none', []],
])('the one way to pay is closed with %s', async (_, context) => {
  open({ tid: 'A' }, { 'GET /pay/items/APP': { context } });
  await screen.findByText('暂无可用的支付方式');
  expect(screen.queryByText('京东支付')).toBeNull();
});
