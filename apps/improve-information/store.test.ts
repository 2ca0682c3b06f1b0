/*
 * Tests the store of the information page: which occasion it finds on the device, what it refuses
 * to send, and what follows each kind of answer. A helper writes the stored record first and opens
 * the store on it, as init reads the device. Tips and page changes go into one list in the order
 * they happen.
 */
import type { LoginResponse } from '../../api/login/records';
import { cache } from '../../core/cache';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { storage } from '../../core/storage';
import { guestListMerged } from '../../zokit/biz/guest-purchase';
import { ImproveInformationStore } from './store';

const heard: unknown[] = [];
msg.on('app:tip', (text) => heard.push(text));
msg.on('router: goToNext', ({ routeName }) => heard.push(routeName));
// Replacing a page has its own message; without this listener the way to ImproveResult would go
// unheard.
msg.on('router: replace', ({ routeName }) => heard.push(routeName));

const detail = { customerId: 'c1', customerName: '李工', contactName: '王海', contactPhone: '13800000001' };
/**
 * Any checkState but 0 makes the record a refused one, so this one opens as refused unless a test
 * changes it.
 */
const record: LoginResponse = { token: 't', customerId: 'c1', accountName: '', checkState: 2, enterpriseCheckState: 0, customerDetail: detail };

/**
 * Writes even null, so that no record of an earlier test is left for init to find.
 */
async function opened(stored: object | null, customerId = 'c1'): Promise<ImproveInformationStore> {
  await storage.setJson(cache.PENDING_AND_REFUSED, stored);
  const store = new ImproveInformationStore();
  await store.init(customerId);
  return store;
}

beforeEach(() => {
  heard.length = 0;
  globals.token = '';
});

// With checkState 0 the name decides: given, the account waits; missing, it is to be completed. In
// each case the customer id must be that of the route, and a changed field must not drop it.
test.each<[string, object | null, string]>([
  ['nothing', null, 'completion'],
  ['an account without a name', { ...record, checkState: 0, customerDetail: { ...detail, customerName: undefined } }, 'completion'],
  ['an account that waits', { ...record, checkState: 0 }, 'submitted'],
  ['a refused account', record, 'refused'],
  ["another customer's account", { ...record, customerId: 'c2' }, 'completion'],
])('%s on the device makes the page a %s', async (_, stored, occasion) => {
  const store = await opened(stored);
  store.changeField({ field: 'customerName', value: '改名' });
  expect(store.state()).toMatchObject({ occasion, customerDetail: { customerId: 'c1', customerName: '改名' } });
});

// Each row breaks one rule of otherwise valid data. 李 has 1 character where 2 are needed, and 人民路8
// has 4 where 5 are needed. 人民路120号 is long enough with its 7, but lacks a region.
test.each([
  [{ customerName: '' }, '请填写名称'],
  [{ customerName: '李' }, '名称为2-15个字符'],
  [{ contactName: '' }, '请填写常用联系人'],
  [{ contactPhone: '' }, '请填写手机号'],
  [{ provinceId: 320000 }, '请填写详细地址'],
  [{ provinceId: 320000, customerAddress: '人民路8' }, '地址长度为5-60个字符'],
  [{ customerAddress: '人民路120号' }, '请选择所在地区'],
])('information with %j is not sent', async (change, tip) => {
  // No request is expected, so the faked back-end has no answers; the empty list proves that the
  // check comes before sending.
  const sent = fakeBackEnd({});
  await (await opened({ ...record, customerDetail: { ...detail, ...change } })).doPerfect();
  expect([heard, sent]).toEqual([[tip], []]);
});

// The columns are the answer, what is heard in order, the token afterwards, and whether the record
// stays on the device. An answer without a context counts as left to the audit.
test.each<[string, object, unknown[], string, boolean]>([
  ['accepted at once', { context: { ...record, token: 'new', isLoginFlag: true } }, ['提交成功', '登录成功', 'Main'], 'new', false],
  ['left to the audit', { context: { ...record, isLoginFlag: false } }, ['提交成功，将会尽快为您审核', 'ImproveResult'], '', false],
  ['accepted without a record', {}, ['提交成功，将会尽快为您审核', 'ImproveResult'], '', false],
  ['refused', { code: 'K-1', message: '登录信息已过期' }, ['登录信息已过期'], '', true],
])('information that is %s', async (_, answer, outcome, token, isKept) => {
  await storage.setJson(cache.PURCHASE_CACHE, [{ goodsInfoId: 's1', goodsNum: 60 }]);
  const sent = fakeBackEnd({ 'POST /perfect': answer, 'POST /site/purchases': {}, 'POST /site/mergePurchase': {} });
  const store = await opened({ ...record, customerDetail: { ...detail, employeeId: 'e1' } });
  // Of the three codes the first must arrive as provinceId and the last as areaId.
  store.getArea([320000, 320500, 320508]);
  store.changeField({ field: 'customerAddress', value: '人民路120号' });
  await store.doPerfect();
  // The form has no field for employeeId, yet it has to be sent back.
  expect(sent[0]!.body).toMatchObject({ ...detail, provinceId: 320000, areaId: 320508, customerAddress: '人民路120号', employeeId: 'e1' });
  // The record stays only after a refusal: doPerfect then returns before it removes anything, so
  // the page can be opened with it again.
  expect([heard, globals.token, !!(await storage.getItem(cache.PENDING_AND_REFUSED))]).toEqual([outcome, token, isKept]);
  // What the visitor has put on the purchase list goes with the customer.
  await guestListMerged();
  // The first request is the form itself. After a login two more follow, the list before its
  // merging; without a token there are none.
  expect(sent.slice(1).map(({ to }) => to)).toEqual(token ? ['POST /site/purchases', 'POST /site/mergePurchase'] : []);
});
