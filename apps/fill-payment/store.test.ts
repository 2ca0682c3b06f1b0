import { cache } from '../../core/cache';
import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { storage } from '../../core/storage';
import { FillPaymentStore } from './store';

const heard = jest.fn();
msg.on('app:tip', heard);
msg.on('router: replace', heard);
msg.on('router: goToNext', heard);
beforeEach(() => jest.clearAllMocks());

const draft = { tid: 'A', accountId: 2, accountNm: '招商银行1109', createTime: '2026-03-05', formatTime: '2026-03-05 00:00:00', remark: '尾号0417', encloses: 'a.png' };

test('a slip takes back the draft of its own order only', async () => {
  for (const [tid, accountNm] of [['A', '招商银行1109'], ['B', '']] as const) {
    await storage.setJson(cache.FILL_PAYMENT_INFO, draft);
    const store = new FillPaymentStore();
    await store.init(tid);
    expect(store.state().form).toMatchObject({ tid, accountNm });
    expect(await storage.getItem(cache.FILL_PAYMENT_INFO)).toBeNull();
  }
});

test('back from the account page the slip has its account, and what has arrived meanwhile', async () => {
  const store = new FillPaymentStore();
  await store.init('A');
  await store.chooseAccount();
  expect(heard.mock.calls).toEqual([[{ routeName: 'SellerAccount' }]]);
  store.changeForm({ encloses: 'a.png' });
  const { accountId, accountNm } = draft;
  await storage.setJson(cache.FILL_PAYMENT_INFO, { ...(await storage.getJson<object>(cache.FILL_PAYMENT_INFO)), accountId, accountNm });
  await store.takeAccount();
  expect(store.state().form).toMatchObject({ accountId, accountNm, encloses: 'a.png' });
});

test.each([
  ['has been filed', 2, [['提交成功！'], [{ routeName: 'PaySuccess', tid: 'A', payType: 'offline' }]]],
  ['can be sent again', 1, [['网络错误']]],
])('a slip whose answer is lost %s if the order says so', async (_, payOrderStatus, led) => {
  fakeBackEnd({ 'GET /trade/payOrder/A': { context: { payOrders: [{ orderCode: 'A', payOrderStatus }] } } });
  const store = new FillPaymentStore();
  await store.init('A');
  store.changeForm({ accountId: 2, accountNm: '招商银行1109', encloses: 'a.png' });
  await store.save();
  expect(heard.mock.calls).toEqual(led);
});

test('a slip is sent once it is complete, and stays when it is refused', async () => {
  let code = 'K-1';
  const sent = fakeBackEnd({ 'POST /trade/pay/offline': () => ({ code, message: '订单已付款' }) });
  const store = new FillPaymentStore();
  await store.init('A');
  await store.save();
  store.changeForm({ accountId: 2, accountNm: '招商银行1109' });
  await store.save();
  expect(heard.mock.calls).toEqual([['请填写收款账号'], ['请上传付款单附件']]);

  store.changeForm({ encloses: 'a.png' });
  store.changeDate(new Date(2026, 2, 5, 15, 30));
  await store.save();
  code = 'K-000000';
  await store.save();
  expect(heard.mock.calls.slice(2)).toEqual([['订单已付款'], ['提交成功！'], [{ routeName: 'PaySuccess', tid: 'A', payType: 'offline' }]]);
  const slip = { ...draft, remark: '', time: new Date(2026, 2, 5, 15, 30).toISOString() };
  expect(sent.flatMap(({ to, body }) => (to.startsWith('POST') ? [body] : []))).toEqual([slip, slip]);
});
