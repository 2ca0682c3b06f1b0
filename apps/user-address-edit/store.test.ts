import type { AddressRequest } from '../../api/customers/records';
import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { AddressEditStore } from './store';

const told: string[] = [];
msg.on('app:tip', (text) => told.push(text));
msg.on('router: back', () => told.push('back'));
beforeEach(() => (told.length = 0));

const filled = { consigneeName: ' 周 建国 ', consigneeNumber: '13800000001', deliveryAddress: '滨河路 1 号 ' };
const region = ['110000', '110100', '110105'];

test.each<[Partial<AddressRequest>, string[], string]>([
  [{ consigneeName: ' ' }, [], '请填写收货人'],
  [{ consigneeName: ' 周\u200b' }, region, '收货人 应该在2～15个字符之间'],
  [{ consigneeNumber: '' }, region, '请填写手机号码'],
  [{ consigneeNumber: undefined }, region, '请填写手机号码'],
  [{ consigneeNumber: '1380000000' }, region, '手机号码 输入错误'],
  [{}, [], '请填写所在地区'],
  [{ deliveryAddress: '滨河路 ' }, region, '详细地址 应该在5～60个字符之间'],
])('%j in %j is not saved: %s', async (change, codes, tip) => {
  const sent = fakeBackEnd({});
  const store = new AddressEditStore();
  store.onChange({ ...filled, ...change });
  store.getArea(codes);
  await store.saveAddress();
  expect([told, sent]).toEqual([[tip], []]);
});

test('a new address that was refused can be saved again', async () => {
  const answers = { 'POST /customer/address': { code: 'K-1', message: '最多可添加20个收货地址' } as object };
  const sent = fakeBackEnd(answers);
  const store = new AddressEditStore();
  store.onChange(filled);
  store.getArea(['460000', '460400']);
  await store.saveAddress();
  answers['POST /customer/address'] = {};
  await store.saveAddress();
  expect(told).toEqual(['最多可添加20个收货地址', '保存成功！', 'back']);
  expect(sent[1]!.body).toEqual({
    consigneeName: '周 建国',
    consigneeNumber: '13800000001',
    deliveryAddress: '滨河路 1 号',
    provinceId: '460000',
    cityId: '460400',
    areaId: '',
    isDefaltAddress: 0,
  });
});

test.each([
  ['there', {}, ['保存成功！', 'back']],
  ['there, in another town', { cityId: 110200 }, ['网络错误']],
])('a new address whose answer was lost, and that is %s', async (_, stored, heard) => {
  const there = { deliveryAddressId: 'a3', consigneeName: '周 建国', consigneeNumber: 13800000001, deliveryAddress: '滨河路 1 号', provinceId: 110000, cityId: 110100 };
  fakeBackEnd({ 'GET /customer/addressList': { context: [{ ...there, ...stored }] } });
  const store = new AddressEditStore();
  store.onChange(filled);
  store.getArea(region);
  await store.saveAddress();
  expect(told).toEqual(heard);
});

test('a changed address goes back whole, with what another phone has changed meanwhile, also if its page is left at once; one that is not there is no new one', async () => {
  const record = { ...filled, deliveryAddressId: 'a1', customerId: 'c1', provinceId: 110000, isDefaltAddress: 1, updateTime: '2026-03-01 08:00:00' };
  let stored: object = record;
  const sent = fakeBackEnd({ 'GET /customer/address/a1': () => ({ context: stored }), 'GET /customer/address/a2': {}, 'PUT /customer/addressInfo': {} });
  const store = new AddressEditStore();
  expect(await store.init('a1')).toBe(true);
  store.onChange({ consigneeName: '李四' });
  stored = { ...record, consigneeNumber: '13900000002' };
  const saving = store.saveAddress();
  store['restartVisit']();
  await saving;
  expect(sent.at(-1)!.body).toEqual({ ...record, consigneeName: '李四', consigneeNumber: '13900000002', deliveryAddress: '滨河路 1 号' });

  told.length = 0;
  expect(await new AddressEditStore().init('a2')).toBe(false);
  expect(told).toEqual(['加载失败，请稍后重试']);
});

test('an address whose record does not name itself is changed, not added', async () => {
  const sent = fakeBackEnd({ 'GET /customer/address/a1': { context: { ...filled, provinceId: 110000 } }, 'PUT /customer/addressInfo': {} });
  const store = new AddressEditStore();
  await store.init('a1');
  await store.saveAddress();
  expect(sent.at(-1)).toMatchObject({ to: 'PUT /customer/addressInfo', body: { deliveryAddressId: 'a1' } });
});
