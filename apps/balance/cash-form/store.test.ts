import { fakeBackEnd } from '../../../core/fake-back-end';
import { msg } from '../../../core/msg';
import { amountNotice, mostOf } from './amount';
import { BalanceCashFormStore } from './store';

const mockLogin = jest.fn();
jest.mock('../../../zokit/share/share', () => ({ thirdLogin: { wxLogin: () => mockLogin() } }));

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

async function apply(amount: string, { code = 'c', drawn = 0, answer = {} as object | Error, hasMovedOn = false } = {}) {
  tips.length = moves.length = 0;
  mockLogin.mockResolvedValue(code ? { code } : {});
  const sent = fakeBackEnd({
    'GET /customer/funds/statistics': { context: { withdrawAmountTotal: 300 } },
    'GET /draw/cash/countDrawCashSumByCustId': { context: drawn },
    [ADD]: () => {
      if (answer instanceof Error) throw answer;
      return answer;
    },
  });
  const store = new BalanceCashFormStore();
  store.set({ amount, pwdModalVisible: true });
  if (hasMovedOn) Object.assign(store, { ifOnTop: () => undefined });
  await store.apply('secret1');
  return { sent: sent.filter(({ to }) => to === ADD).length, isAsking: store.state().pwdModalVisible, amount: store.state().amount };
}

test('an application that was taken leaves nothing behind that could be sent again', async () => {
  const context = { customerDrawCashVO: { drawCashId: '7', drawCashSum: 20 } };
  expect(await apply('20', { answer: { context } })).toEqual({ sent: 1, isAsking: false, amount: '' });
  expect([tips, moves]).toEqual([[], ['BalanceCashSuccess']]);
  await apply('20', { answer: { context }, hasMovedOn: true });
  expect([tips, moves]).toEqual([['提现申请成功'], []]);
});

test('nobody knows what became of one without an answer: the records tell', async () => {
  expect(await apply('20', { answer: new TypeError('offline') })).toEqual({ sent: 1, isAsking: false, amount: '' });
  expect([tips, moves]).toEqual([['网络异常，请先查看提现记录，确认申请是否已提交'], ['BalanceCashRecord']]);
});

test.each([
  ['refused', '20', { answer: { code: 'K-1', message: '余额不足' } }, 1, ['余额不足']],
  ['not authorised in WeChat', '20', { code: '' }, 0, []],
  ['for more than there is', '301', {}, 0, ['余额不足，请修改提现金额！']],
  ['beyond the limit of the day', '200.01', { drawn: 9800 }, 0, ['提现金额超出当天最大提现金额']],
])('an application %s can be changed', async (_, amount, circumstances, times, told) => {
  expect(await apply(amount, circumstances)).toEqual({ sent: times, isAsking: true, amount });
  expect([tips, moves]).toEqual([told, []]);
});
