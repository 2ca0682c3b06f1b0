import { waitFor } from '@testing-library/react-native';

import type { CustomerInvoiceByCustomerIdAndDelFlagResponse } from '../../api/customers/records';
import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { stageQL, UserInvoiceStore } from './store';

const told: string[] = [];
msg.on('app:tip', (text) => told.push(text));
beforeEach(() => (told.length = 0));

const picture = JSON.stringify([{ uid: 0, status: 'done', url: 'https://shop.test/1.png' }]);
const complete = {
  companyName: '中基建设集团有限公司',
  taxpayerNumber: '91110000MA01KX2P3A',
  companyPhone: '010-12345678',
  companyAddress: '沙河镇1号',
  bankNo: '32250198823600000417',
  bankName: '中国建设银行',
  businessLicenseImg: picture,
  taxpayerIdentificationImg: picture,
} satisfies CustomerInvoiceByCustomerIdAndDelFlagResponse;

async function opened(stored?: object) {
  const answers = { 'GET /customer/invoice/': { context: stored } as object, 'POST /customer/invoice/': {}, 'PUT /customer/invoice/': {} };
  const sent = fakeBackEnd(answers);
  const store = new UserInvoiceStore();
  expect(await store.init()).toBe(true);
  sent.length = 0;
  return { store, sent, answers };
}

test.each([
  [undefined, 'editable', 'editable'],
  [0, 'waiting', 'waiting'],
  [1, 'judged', 'editable'],
  [2, 'judged', 'editable'],
  [7, 'editable', 'editable'],
])('a record in state %s is %s, and %s after a press on its button', async (checkState, before, after) => {
  const { store } = await opened({ checkState });
  expect(store.bigQuery(stageQL)).toBe(before);
  store.toEditStatus();
  expect(store.bigQuery(stageQL)).toBe(after);
});

test.each<[Partial<typeof complete>, string]>([
  [{ taxpayerNumber: '91110000MA01KX' }, '纳税人识别号 应该在15～20个字符之间'],
  [{ taxpayerNumber: '91110000-MA01KX2P3A' }, '纳税人识别号 输入错误'],
  [{ bankNo: '3225A' }, '银行基本户号 输入错误'],
  [{ businessLicenseImg: '' }, '请上传营业执照复印件'],
  [{ taxpayerIdentificationImg: '[]' }, '请上传一般纳税人认证资格复印件'],
])('%j is not submitted: %s', async (change, tip) => {
  const { store, sent } = await opened();
  store.setValue({ ...complete, ...change });
  await store.submitInvoice();
  expect([told, sent]).toEqual([[tip], []]);
});

test('a first record is filed, a stored one goes back whole, also if the page is left at once, and a refusal loses nothing', async () => {
  const first = await opened();
  first.store.setValue({ ...complete, businessLicenseImg: '' });
  first.store.addImg('https://shop.test/1.png', 'businessLicenseImg');
  await first.store.submitInvoice();
  expect(first.sent[0]!.to).toBe('POST /customer/invoice/');
  expect(first.sent[0]!.body).toEqual(complete);

  const stored = { ...complete, customerInvoiceId: 7, checkState: 2, createTime: '2026-03-01' };
  const { store, sent, answers } = await opened(stored);
  answers['PUT /customer/invoice/'] = { code: 'K-1', message: '正在审核中' };
  store.setValue({ bankName: '招商银行' });
  // On another device, too: bank and number belong together.
  answers['GET /customer/invoice/'] = { context: { ...stored, bankNo: '7501', companyPhone: '010-1' } };
  void store.submitInvoice();
  store['restartVisit']();
  await waitFor(() => expect(told).toEqual(['提交成功，请等待商家审核', '正在审核中']));
  expect(sent[1]!.body).toEqual({ ...stored, bankName: '招商银行', companyPhone: '010-1' });
  expect(store.state().invoice.bankName).toBe('招商银行');
});

test('a first record whose answer was lost is filed once', async () => {
  const { store, sent, answers } = await opened();
  store.setValue(complete);
  answers['POST /customer/invoice/'] = answers['GET /customer/invoice/'] = { status: 502 };
  await store.submitInvoice();
  answers['GET /customer/invoice/'] = { context: { ...complete, customerInvoiceId: 7, checkState: 0 } };
  await store.submitInvoice();
  expect(sent.filter(({ to }) => to.startsWith('POST'))).toHaveLength(1);
  expect([told.at(-1), store.bigQuery(stageQL)]).toEqual(['提交成功，请等待商家审核', 'waiting']);
});

test('a record that was filed waits, and nothing else is said, also if it cannot be loaded again', async () => {
  const { store, answers } = await opened();
  store.setValue(complete);
  answers['GET /customer/invoice/'] = { code: 'K-000001', message: '网络错误' };
  await store.submitInvoice();
  expect([told, store.bigQuery(stageQL)]).toEqual([['提交成功，请等待商家审核'], 'waiting']);
});

test('a record that is looked at already can no longer be changed', async () => {
  const { store, answers } = await opened({ ...complete, customerInvoiceId: 7, checkState: 1 });
  store.toEditStatus();
  answers['PUT /customer/invoice/'] = { code: 'K-1', message: '正在审核中' };
  answers['GET /customer/invoice/'] = { context: { ...complete, checkState: 0 } };
  await store.submitInvoice();
  expect(store.bigQuery(stageQL)).toBe('waiting');
});

test('what was filed is no change any more, also after a lost answer: later the record says what the seller has approved', async () => {
  const { store, answers } = await opened({ ...complete, customerInvoiceId: 7, checkState: 2 });
  store.toEditStatus();
  store.setValue({ companyName: '中基建工' });
  answers['PUT /customer/invoice/'] = () => {
    answers['GET /customer/invoice/'] = { context: { ...complete, customerInvoiceId: 7, checkState: 0 } };
    throw new TypeError('offline');
  };
  await store.submitInvoice();
  expect(store.bigQuery(stageQL)).toBe('waiting');
  answers['GET /customer/invoice/'] = { context: { ...complete, customerInvoiceId: 7, checkState: 1 } };
  await store.init();
  expect([store.state().invoice.companyName, store.bigQuery(stageQL)]).toEqual([complete.companyName, 'judged']);
});

test.each([false, true])('an answer from before the form was filed takes nothing of it back; is its own answer lost: %s', async (isLost) => {
  const refused = { ...complete, companyName: '中基', customerInvoiceId: 7, checkState: 2 };
  const { store, answers } = await opened(refused);
  store.toEditStatus();
  store.setValue(complete);
  let arrive = (_: object) => {};
  answers['GET /customer/invoice/'] = () => new Promise<object>((resolve) => (arrive = resolve));
  const renewal = store.init();
  answers['GET /customer/invoice/'] = { context: refused };
  answers['PUT /customer/invoice/'] = () => {
    answers['GET /customer/invoice/'] = { context: { ...refused, ...complete, checkState: 0 } };
    if (isLost) throw new TypeError('offline');
    return {};
  };
  await store.submitInvoice();
  arrive({ context: refused });
  await renewal;
  expect([store.state().invoice.companyName, store.bigQuery(stageQL)]).toEqual([complete.companyName, 'waiting']);
});

test('a record that could not be loaded is no empty one', async () => {
  fakeBackEnd({ 'GET /customer/invoice/': { code: 'K-1', message: '系统繁忙' } });
  expect(await new UserInvoiceStore().init()).toBe(false);
});
