/*
 * Runs the withdrawal form's store against a fake back end that keeps its own list of
 * applications, so an application can be taken although its answer is lost. Two tables check the
 * amount rules alone; the other tests call `apply` or `drawNext` and compare the posts sent, the
 * tips and the routes. Tips and routes are gathered in arrays the whole file shares, which
 * `openForm` empties, so it has to run before a case expects anything of them.
 */
import { fakeBackEnd } from '../../../core/fake-back-end';
import { msg } from '../../../core/msg';
import { amountNotice, mostOf } from './amount';
import { BalanceCashFormStore } from './store';

const mockLogin = jest.fn();
// Jest lifts this call above the imports, so the factory must not read `mockLogin` at once. The
// inner arrow reads it when the store logs in.
jest.mock('../../../zokit/share/share', () => ({ thirdLogin: { wxLogin: () => mockLogin() } }));

// The most is the smaller of the balance and what is left of 10000 for the day, and stops at zero:
// 10050 drawn gives 0, not -50.
test.each([
  [12000, 0, 10000],
  [500, 9800, 200],
  [500, 10000, 0],
  [500, 10050, 0],
  [0.5, 0, 0.5],
  // Binary fractions would leave 0.7900000000008731.
  [500, 9999.21, 0.79],
])('of %d, with %d withdrawn today, %d can be', (balance, drawn, most) => {
  expect(mostOf(balance, drawn)).toBe(most);
});

test.each([
  ['', ''],
  ['1', ''],
  ['200', ''],
  ['200.01', '输入金额超过可提现金额'],
  ['0.5', '最少提现金额不可小于1元'],
  ['1.234', '输入有效金额（保留两位小数）'],
  ['01', '输入有效金额（保留两位小数）'],
])('the amount "%s" is told: "%s"', (typed, notice) => {
  expect(amountNotice(typed, 200)).toBe(notice);
});

const ADD = 'POST /draw/cash/addCustomerDrawCash';
const tips: string[] = [];
const moves: string[] = [];
msg.on('app:tip', (text) => tips.push(text));
msg.on('router: goToNext', ({ routeName }) => moves.push(routeName));

/** A shop with an application of 20 from before. `answer` comes for a new one, which is taken or not. */
function shopWith({ drawn = 0, answer = () => ({}) as object, isTaken = true, listed = () => ({}) as object } = {}) {
  // Has the same sum as the applications made below, so the sum alone cannot tell old from new. It
  // also sets the balance: 320 - 20 * 1 = 300, and 280 once another is taken.
  const applications: { drawCashId: string; drawCashSum: number | string }[] = [{ drawCashId: '1', drawCashSum: 20 }];
  return fakeBackEnd({
    'GET /customer/funds/statistics': () => ({ context: { withdrawAmountTotal: 320 - 20 * applications.length } }),
    'GET /draw/cash/countDrawCashSumByCustId': { context: drawn },
    'POST /draw/cash/page': () => ({ context: { content: [...applications] }, ...listed() }),
    [ADD]: () => {
      const customerDrawCashVO = { drawCashId: '7', drawCashSum: '20.00' };
      // Comes before `answer()` runs: when that throws, the application is already on the list, as
      // with an answer lost on its way back.
      if (isTaken) applications.unshift(customerDrawCashVO);
      return { context: { customerDrawCashVO }, ...answer() };
    },
  });
}

function openForm(amount: string): BalanceCashFormStore {
  // Emptied in place, because the listeners above hold these same arrays.
  tips.length = moves.length = 0;
  mockLogin.mockResolvedValue({ code: 'c' });
  const store = new BalanceCashFormStore();
  store.set({ amount, pwdModalVisible: true });
  return store;
}

const times = (sent: ReturnType<typeof fakeBackEnd>) => sent.filter(({ to }) => to === ADD).length;

test('an application that was taken leaves nothing behind that could be sent again', async () => {
  shopWith();
  const store = openForm('20');
  await store.apply('secret1');
  expect(store.state()).toMatchObject({ pwdModalVisible: false, amount: '' });
  expect([tips, moves]).toEqual([[], ['BalanceCashSuccess']]);

  const left = openForm('20');
  // Plays a page that is no longer on top: the callback does not run, so success is told by a tip
  // instead of a route.
  Object.assign(left, { ifOnTop: () => undefined });
  await left.apply('secret1');
  expect([tips, moves]).toEqual([['提现申请成功'], []]);
});

const lost = () => {
  throw new TypeError('offline');
};
const gateway = () => ({ status: 504, code: undefined, message: 'Endpoint request timed out' });

test.each([
  ['is lost', lost],
  ["is a gateway's", gateway],
])('money is paid out once, though the answer %s', async (_, answer) => {
  const sent = shopWith({ answer });
  await openForm('20').apply('secret1');
  expect([times(sent), moves]).toEqual([1, ['BalanceCashSuccess']]);
});

test('after a lost answer nothing is sent before the records could be read', async () => {
  let isOffline = false;
  const listed = () => (isOffline ? lost() : {});
  // The application is taken, and from then on the list cannot be read either.
  const sent = shopWith({ listed, answer: () => ((isOffline = true), lost()) });
  const store = openForm('20');
  await store.apply('secret1');
  await store.apply('secret1');
  expect([times(sent), moves, store.state().amount]).toEqual([1, [], '20']);
  isOffline = false;
  // Another sum is no other application either.
  store.setAmount('30');
  // The form now says 30, yet the lost 20 has to be found first, before a password is even asked
  // for.
  await store.drawNext();
  expect([times(sent), moves, tips.at(-1)]).toEqual([1, ['BalanceCashSuccess'], '上次的提交已经成功，请核对']);
});

test('an application that never arrived is still there, and goes out with the next press', async () => {
  const sent = shopWith({ isTaken: false, answer: lost });
  const store = openForm('20');
  await store.apply('secret1');
  expect(store.state()).toMatchObject({ pwdModalVisible: true, amount: '20' });
  expect(moves).toEqual([]);
  await store.apply('secret1');
  expect(times(sent)).toBe(2);
});

test.each([
  ['refused', '20', { isTaken: false, answer: () => ({ code: 'K-1', message: '余额不足' }) }, 'c', 1, ['余额不足']],
  ['not authorised in WeChat', '20', {}, '', 0, []],
  ['for more than there is', '301', {}, 'c', 0, ['余额不足，请修改提现金额！']],
  ['beyond the limit of the day', '200.01', { drawn: 9800 }, 'c', 0, ['提现金额超出当天最大提现金额']],
])('an application %s can be changed', async (_, amount, shop, code, count, told) => {
  const sent = shopWith(shop);
  const store = openForm(amount);
  // Has to follow `openForm`, which sets a login that succeeds.
  mockLogin.mockResolvedValue({ code });
  await store.apply('secret1');
  expect([times(sent), store.state().pwdModalVisible, store.state().amount]).toEqual([count, true, amount]);
  expect([tips, moves]).toEqual([told, []]);
});
