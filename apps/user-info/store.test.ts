import type { CompletionReward, CustomerBaseInfoResponse } from '../../api/customers/records';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { UserInfoStore } from './store';

const mockAsked = jest.fn();
jest.mock('../../zokit/overlay/dialog', () => ({ Confirm: (question: object) => mockAsked(question) }));

const told: string[] = [];
msg.on('app:tip', (text) => told.push(text));
beforeEach(() => {
  told.length = 0;
  mockAsked.mockClear();
});

const record = {
  customerId: 'c1',
  customerAccount: '13800000001',
  customerLevelName: '黄金会员',
  customerName: '周建国',
  contactName: '周建国',
  contactPhone: '13800000001',
  gender: 1,
  provinceId: 320000,
  cityId: 320500,
  areaId: 320508,
  customerAddress: '人民路168号',
} satisfies CustomerBaseInfoResponse;

async function opened(stored: object = record, reward: CompletionReward = {}) {
  const sent = fakeBackEnd({ 'GET /customer/customerBase': { context: stored }, 'GET /customer/getGrowthValueAndPoint': { context: reward }, 'PUT /customer/customerBase': {} });
  const store = new UserInfoStore();
  await store.init();
  sent.length = 0;
  return { store, sent };
}

test.each<[Partial<CustomerBaseInfoResponse>, string]>([
  [{ customerName: '  ' }, '请填写客户名称'],
  [{ customerName: ' 周 ' }, '客户名称 应该在2～15个字符之间'],
  [{ contactName: '' }, '请填写联系人'],
  [{ contactPhone: '23800000001' }, '联系电话 输入错误'],
  [{ customerAddress: '   ' }, '请填写详细地址！'],
  [{ customerAddress: '  路1' }, '地址长度为5-60个字符！'],
  [{ provinceId: '' }, '请填写所在地区！'],
])('%j is not saved: %s', async (change, tip) => {
  const { store, sent } = await opened();
  store.setUserInfo(change);
  await store.updateUserInfo();
  expect([told, sent]).toEqual([[tip], []]);
});

test('what was loaded goes back whole, with what was changed, also if the page is left at once', async () => {
  const { store, sent } = await opened();
  store.setArea(['110000', '110100', '110114']);
  store.setUserInfo({ contactName: ' 周 二 ' });
  const saving = store.updateUserInfo();
  store['restartVisit']();
  await saving;
  expect(sent.at(-1)!.body).toEqual({ ...record, contactName: '周 二', provinceId: '110000', cityId: '110100', areaId: '110114' });
});

test('who logs in while a change is being saved does not get the record of who has made it', async () => {
  const { store, sent } = await opened();
  const saving = store.updateUserInfo();
  globals.customerId = 'c2';
  await saving;
  expect(sent.map(({ to }) => to)).toEqual(['GET /customer/customerBase']);
});

test('what is saved is no change any more: another phone may change it next', async () => {
  const { store } = await opened();
  store.setUserInfo({ contactName: '周二' });
  await store.updateUserInfo();
  const stored = { ...record, contactName: '李四' };
  const sent = fakeBackEnd({ 'GET /customer/customerBase': { context: stored }, 'PUT /customer/customerBase': {} });
  store.setUserInfo({ contactPhone: '13900000002' });
  await store.updateUserInfo();
  expect(sent.at(-1)!.body).toEqual({ ...stored, contactPhone: '13900000002' });
});

const offered = { growthFlag: true, growthValue: 10, pointFlag: true, point: 20 };
const birthDay = '1990-01-01';

test.each<[string, object, CompletionReward, Partial<CustomerBaseInfoResponse>, string | undefined]>([
  ['completed now', record, offered, { birthDay }, '10成长值 20积分即将到账'],
  ['complete before', { ...record, birthDay }, offered, {}, undefined],
  ['still secret about the gender', record, offered, { birthDay, gender: 2 }, undefined],
  ['offered nothing', record, { growthFlag: true, growthValue: 0, point: 20 }, { birthDay }, undefined],
])('a customer who has %s', async (_, stored, reward, change, text) => {
  const { store } = await opened(stored, reward);
  store.setUserInfo(change);
  await store.updateUserInfo();
  expect(told).toEqual(['操作成功！']);
  expect(mockAsked.mock.calls.map(([question]) => question.text)).toEqual(text ? [text] : []);
});
