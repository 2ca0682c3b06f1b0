/*
 * Tests the store of the company page against a faked back-end, from loading a record to sending
 * it corrected. Tips and page changes are gathered in one list, which shows both what the user is
 * told and in which order. Each test starts with that list emptied, nobody logged in and the audit
 * token of the same refused company kept.
 */
import type { LoginResponse } from '../../api/login/records';
import { cache } from '../../core/cache';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { storage } from '../../core/storage';
import { keepAuditToken } from '../../zokit/login-modal/audit-token';
import { ImproveIepInfoStore } from './store';

/**
 * The listeners below are added once and hold on to this array, so it is emptied by its length and
 * not replaced.
 */
const heard: unknown[] = [];
msg.on('app:tip', (text) => heard.push(text));
msg.on('router: goToNext', ({ routeName }) => heard.push(routeName));

const company = { enterpriseName: '恒信建设', socialCreditCode: '91320500', businessNatureType: 3, businessLicenseUrl: 'pic' };
/**
 * A refused company: state 3 is the one whose reason the store shows. Further down, 1 stands for
 * waiting and 2 for approved.
 */
const record: LoginResponse = {
  token: 'audit',
  customerId: 'c1',
  accountName: '',
  checkState: 0,
  enterpriseCheckState: 3,
  enterpriseCheckReason: '不清晰',
  enterpriseInfoVO: company,
};
const audit = { Authorization: 'Bearer audit' };
const path = 'GET /enterprise/customer/c1';

beforeEach(async () => {
  heard.length = 0;
  Object.assign(globals, { token: '', customerId: '' });
  keepAuditToken(record);
  // The shop checks companies.
  await storage.setJson(cache.VALUE_ADDED_SERVICES, [{ serviceName: 'vas_iep_setting', serviceStatus: true }]);
});

// The first submission stops at the invitation code and sends nothing, so the second request is
// already the corrected company. The answer has state 1 and the shop audits companies, hence the
// token stays empty.
test('a refused company is corrected and sent again, in the name of whoever has just logged in', async () => {
  const sent = fakeBackEnd({
    [path]: { context: record },
    'POST /registerEnterprise': { context: { ...record, enterpriseCheckState: 1 } },
    'GET /vas/iep/setting/cache': { context: { iepSettingVO: { enterpriseCustomerAuditFlag: 1 } } },
  });
  const store = new ImproveIepInfoStore();
  await store.init('c1');
  expect(store.state()).toMatchObject({ enterpriseCheckState: 3, enterpriseCheckTip: '不清晰', enterpriseInfoVO: company });
  store.setEnterpriseFieldValue({ field: 'inviteCode', value: '123456789' });
  await store.doEnterpriseSubmit();
  store.setEnterpriseFieldValue({ field: 'inviteCode', value: '' });
  await store.doEnterpriseSubmit();
  // The slice keeps the reading and the submission, both under the audit token, and leaves out
  // what is asked after them.
  expect(sent.slice(0, 2)).toMatchObject([{ headers: audit }, { headers: audit, body: { ...company, customerId: 'c1', inviteCode: '' } }]);
  expect([heard, globals.token]).toEqual([['请填写正确的邀请码！', '提交成功，将会尽快给您审核！', 'UserCenter'], '']);
});

// The state may come as a number or as text, and both must count as approved.
test.each([2, '2'])('a company that has been approved meanwhile is logged in: %j', async (state) => {
  fakeBackEnd({ [path]: { context: { ...record, token: 'new', enterpriseCheckState: state } } });
  await new ImproveIepInfoStore().init('c1');
  expect([heard, globals.token]).toEqual([['登录成功'], 'new']);
});

// Refusal, failure and an answer without a context all make init false, with one tip each. The
// same store must then be able to load once the back-end answers properly.
test.each([
  ['refuses', { code: 'K-1', message: '登录信息已过期' }, '登录信息已过期'],
  ['fails', { status: 500, code: 'K-2', message: '系统异常' }, '系统异常'],
  ['says nothing', {}, '加载失败，请稍后重试'],
])('a back-end that %s leaves no form to overwrite the company with', async (_, answer, tip) => {
  fakeBackEnd({ [path]: answer });
  const store = new ImproveIepInfoStore();
  expect([await store.init('c1'), heard]).toEqual([false, [tip]]);
  fakeBackEnd({ [path]: { context: record } });
  expect(await store.init('c1')).toBe(true);
});

// The first return finds state 1 and loads again, which gives 3. The second finds 3 and asks
// nothing; otherwise the name would be back at the one in the record.
test('a company that waits is looked at again after another login', async () => {
  fakeBackEnd({ [path]: { context: { ...record, enterpriseCheckState: 1 } } });
  const store = new ImproveIepInfoStore();
  await store.init('c1');
  fakeBackEnd({ [path]: { context: record } });
  await store.shownAgain();
  expect(store.state().enterpriseCheckState).toBe(3);
  // What is being corrected stays.
  store.setEnterpriseFieldValue({ field: 'enterpriseName', value: '恒信' });
  await store.shownAgain();
  expect(store.state().enterpriseInfoVO.enterpriseName).toBe('恒信');
});
