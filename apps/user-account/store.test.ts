import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { UserAccountEditStore } from './edit';
import { UserAccountStore } from './store';

const account = { customerAccountId: 'a1', customerId: 'c1', customerBankName: '招商银行', customerAccountName: '周建国', customerAccountNo: '6214830123456789', delFlag: 0 };

test('accounts that are known stay when they cannot be asked for again', async () => {
  const answers = { 'GET /customer/accountList': { context: [account] } as object };
  fakeBackEnd(answers);
  const store = new UserAccountStore();
  await store.init();
  answers['GET /customer/accountList'] = { code: 'S-000002', message: '网络超时' };
  expect([await store.init(), store.state().accountList]).toEqual([false, [account]]);
});

test.each([
  ['is stored', [account], 1, ['新增成功']],
  ['was never stored', [], 2, ['网络错误', '网络错误']],
  ['is stored for another holder only', [{ ...account, customerAccountName: '李工' }], 2, ['网络错误', '网络错误']],
])('a new account whose answer was lost and that %s', async (_, stored, times, tips) => {
  const sent = fakeBackEnd({ 'GET /customer/accountList': { context: stored } });
  const told: string[] = [];
  msg.on('app:tip', (text) => told.push(text));
  const { customerBankName, customerAccountName, customerAccountNo } = account;
  const store = new UserAccountEditStore();
  store.changeValue({ customerBankName, customerAccountName, customerAccountNo });
  while (told.at(-1) !== '新增成功' && told.length < 2) await store.doSave();
  expect(sent.filter(({ to }) => to === 'POST /customer/account')).toHaveLength(times);
  expect(told).toEqual(tips);
});

test('a changed account goes back whole, under the id it was opened by, also if its page is left at once; only a new one begins empty', async () => {
  const { customerAccountId: _, ...withoutId } = account;
  let stored: object = withoutId;
  const sent = fakeBackEnd({ 'GET /customer/account/a1': () => ({ context: stored }), 'GET /customer/account/a2': { code: 'K-1', message: '银行账户不存在' }, 'PUT /customer/account': {}, 'POST /customer/account': {} });
  const store = new UserAccountEditStore();
  await store.init('a1');
  store.changeValue({ customerBankName: '中国银行' });
  // On another device, too: bank, holder and number belong together.
  stored = { ...withoutId, customerBankName: '中国农业银行', customerAccountNo: '6228' };
  const saving = store.doSave();
  store['restartVisit']();
  await saving;
  expect(sent.at(-1)).toMatchObject({ to: 'PUT /customer/account', body: { ...account, customerBankName: '中国银行' } });

  expect([await new UserAccountEditStore().init('a2'), await new UserAccountEditStore().init(-1)]).toEqual([false, true]);
});
