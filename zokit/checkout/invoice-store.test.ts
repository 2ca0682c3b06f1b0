import AsyncStorage from '@react-native-async-storage/async-storage';

import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { pickAddress } from './addresses';
import { drafts, saveDrafts } from './drafts';
import { InvoiceStore } from './invoice-store';
import { newStoreChoice, type StoreChoice } from './records';
import { testAddress } from './test-address';

let heard: string[] = [];
msg.on('app:tip', (text) => heard.push(text));
msg.on('router: back', () => heard.push('back'));
msg.on('router: goToNext', ({ routeName }) => heard.push(routeName));

/** The invoice page for the second of two stores. */
async function open(own: Partial<StoreChoice> = {}) {
  const orderConfirm = [7, 9].map((storeId) => ({ ...newStoreChoice({ storeId, supplierId: storeId * 10 }), ...own }));
  await saveDrafts({ page: 'OrderConfirm', ids: [7, 9] }, { comeFrom: 'invoice', defaultAddr: testAddress('a'), orderConfirm });
  fakeBackEnd({
    'GET /customer/invoiceInfo/90': { context: { paperInvoice: true, flag: true, configFlag: true, customerInvoiceResponse: { customerInvoiceId: 3 } } },
    'GET /account/invoiceProjects/90': { context: [{ projectId: 'm', projectName: '建筑材料' }] },
  });
  const store = new InvoiceStore();
  await store.init('90');
  return store;
}

const saved = async () => (await drafts.order.read())!.orderConfirm!;

beforeEach(async () => {
  await AsyncStorage.clear();
  heard = [];
});

test('an invoice with an address of its own goes into the order of its store alone', async () => {
  const store = await open();
  store.initTabActive(0);
  store.onChange({ flag: '1', title: '恒信建设 ', identification: '91320500MA1X8K1006' });
  store.initProjectActive({ projectId: 'm', projectName: '建筑材料' });
  store.onSwitchSperator(true);
  await store.save();
  await store.chooseAddress();
  await pickAddress(testAddress('b'));
  await store.takeAddress();
  await store.save();
  expect(heard).toEqual(['请选择单独的发票收货地址', 'UserReceiveAddress', 'back']);
  const [other, own] = await saved();
  expect(other!.invoice.type).toBe(-1);
  expect(own).toMatchObject({ sperator: true, defaultInvoiceAddr: { deliveryAddressId: 'b' }, invoice: { type: 0, title: '恒信建设', projectName: '建筑材料' } });
});

test('another kind starts blank, and none needs no address', async () => {
  const store = await open({ sperator: true });
  store.initTabActive(0);
  store.onChange({ flag: '1', title: '恒信建设' });
  store.initTabActive(1);
  store.initTabActive(0);
  expect(store.state().choice.invoice).toMatchObject({ type: 0, flag: '0', title: '', projectName: '明细' });
  store.initTabActive(-1);
  await store.save();
  expect([heard, (await saved())[1]!.sperator]).toEqual([['back'], false]);
});

test.each([
  ['1', ' \u200b', '', '请填写发票抬头'],
  ['1', '恒信', '9132050', '纳税人识别号 应该在15～20个字符之间'],
  ['1', '恒信', '9132050-MA1X8K1006', '纳税人识别号 输入错误'],
  ['1', '恒信', ' ', 'back'],
  ['0', '', '9132050', 'back'],
] as const)('made out to %s "%s" with tax id "%s": %s', async (flag, title, identification, told) => {
  const store = await open();
  store.initTabActive(0);
  store.onChange({ flag, title, identification });
  await store.save();
  expect(heard).toEqual([told]);
});
