import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { UserEmailStore } from './store';

const told: string[] = [];
msg.on('app:tip', (text) => told.push(text));
beforeEach(() => (told.length = 0));

const wrong = '您填写的邮箱格式有误，请检查后重新输入';

test.each([
  ['  ', '请输入邮箱地址'],
  ['wang.hai_1@heng-xin.com.cn', ''],
  ['wang', wrong],
  [' wang@hengxin.com', wrong],
  ['wang+hai@hengxin.com', wrong],
  ['wang..hai@hengxin.com', wrong],
  ['wang@hengxin.online', ''],
  ['zhangwei.finance@hengxinbuild.com', '邮箱地址最多32位'],
  ['wang@hengxin.c', wrong],
  [`${'abcde123'.repeat(8)}.`, wrong],
])('the address "%s" is answered with "%s"', (address, problem) => {
  const store = new UserEmailStore();
  store.onShowModal();
  const begun = performance.now();
  store.setAddress(address);
  expect(store.state().errorInfo).toBe(problem);
  expect(performance.now() - begun).toBeLessThan(5000);
});

test('an address that is stored though its answer was lost is not sent again', async () => {
  fakeBackEnd({ 'GET /customer/emailList/': { context: [{ customerEmailId: 'e2', emailAddress: 'new@hengxin.com' }] } });
  const store = new UserEmailStore();
  store.onShowModal();
  store.setAddress('new@hengxin.com');
  await store.doSaveCustomerEmail();
  expect([told, store.state().emailInfo, store.state().emailList.length]).toEqual([['新增成功!'], undefined, 1]);
});

test('an address that was stored is no failure if the list cannot be loaded again', async () => {
  fakeBackEnd({ 'POST /customer/email/': {} });
  const store = new UserEmailStore();
  store.onShowModal();
  store.setAddress('new@hengxin.com');
  await store.doSaveCustomerEmail();
  expect(told).toEqual(['新增成功!']);
});

const email = { customerEmailId: 'e1', customerId: 'c1', emailAddress: 'old@hengxin.com' };

test.each([
  ['granted', {}, '编辑成功!', false],
  ['refused', { code: 'K-1', message: '该邮箱已存在' }, '该邮箱已存在', false],
  ['never decided', { status: 500, code: 'K-2', message: '系统异常' }, '系统异常', true],
])('two presses send one change; after one that is %s the dialog is as it should be', async (_, answer, tip, isOpen) => {
  const sent = fakeBackEnd({ 'PUT /customer/email/': answer, 'GET /customer/emailList/': { context: [email] } });
  const store = new UserEmailStore();
  store.onShowModal({ ...email, delFlag: 0 } as typeof email);
  store.setAddress('new@hengxin.com');
  await Promise.all([store.doSaveCustomerEmail(), store.doSaveCustomerEmail()]);
  const changes = sent.filter(({ to }) => to.startsWith('PUT'));
  expect(changes.map(({ body }) => body)).toEqual([{ ...email, emailAddress: 'new@hengxin.com' }]);
  expect([told, store.state().emailInfo?.emailAddress]).toEqual([[tip], isOpen ? 'new@hengxin.com' : undefined]);
});
