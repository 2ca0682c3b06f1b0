import AsyncStorage from '@react-native-async-storage/async-storage';

import { cache } from '../../core/cache';
import { keepLogin } from '../../core/login-state';
import { msg } from '../../core/msg';
import { addressesListed, addressSaved, pickAddress } from './addresses';
import { clearDrafts, drafts, openWithDrafts, purchaseAddress, takeDrafts, saveDrafts, type DraftOwner } from './drafts';
import { openConfirmation } from './open-confirmation';
import { newStoreChoice, type ComeFrom } from './records';
import { testAddress } from './test-address';

const address = (id: string, consigneeName = '张三') => ({ ...testAddress(id), consigneeName });
const ofStores = (...ids: (string | number)[]): DraftOwner => ({ page: 'OrderConfirm', ids });
const orderConfirm = [7, 9].map((storeId) => ({ ...newStoreChoice({ storeId, supplierId: storeId * 10 }), buyerRemark: `给 ${storeId} 店` }));
const couponPageInfo = { enableCoupons: { commonCoupons: [], stores: [] }, couponTotalPrice: 80 };
const points = { usePoint: 3000, integralInput: '3000', deductionAmount: 900, couponTotalPrice: 80 };

/** Leaves a confirmation of stores 7 and 9 for a sub-page. */
const leave = (comeFrom: ComeFrom = 'address', more = {}) =>
  saveDrafts(ofStores(7, 9), { comeFrom, defaultAddr: address('a'), orderConfirm, couponPageInfo, points, payment: { payType: 0 }, ...more });
const stored = () => AsyncStorage.getAllKeys();

beforeEach(() => AsyncStorage.clear());

test('a confirmation gets back what it left, and what its sub-pages chose', async () => {
  await leave('payment');
  await drafts.payment.write({ payType: '1' });
  await drafts.delivery.write({ deliver: '0' });
  await expect(takeDrafts(ofStores('7', '9'))).resolves.toEqual({
    defaultAddr: address('a'),
    orderConfirm,
    couponPageInfo,
    points,
    payType: '1',
    deliver: '0',
  });
  await clearDrafts();
  expect(await stored()).toEqual([]);
});

test.each<[string, DraftOwner]>([
  ['of other stores', ofStores(7)],
  ['of a flash sale in the same stores', { page: 'FlashSaleOrderConfirm', ids: [7, 9] }],
  ['for points', { page: 'PointsOrderConfirm', ids: ['p1'] }],
])('an order %s takes over the address alone', async (_, owner) => {
  await leave();
  await expect(takeDrafts(owner)).resolves.toEqual({ defaultAddr: address('a') });
});

test('a sub-page opens with its drafts, also where the device has no room for them', async () => {
  const open = jest.fn();
  jest.mocked(AsyncStorage.setItem).mockRejectedValueOnce(new Error('no room left'));
  await openWithDrafts({ ifOnTop: (run) => run() }, ofStores(7), { comeFrom: 'address', orderConfirm }, open);
  expect(open).toHaveBeenCalledTimes(1);
  await expect(takeDrafts(ofStores(7))).resolves.toMatchObject({ orderConfirm });
});

test('an empty address counts as none, and one for whatever comes next stands in', async () => {
  await leave('coupon', { defaultAddr: {} });
  await expect(takeDrafts(ofStores(7, 9))).resolves.toMatchObject({ defaultAddr: undefined, orderConfirm });
  await purchaseAddress.write({ defaultAddr: address('p') });
  await expect(takeDrafts(ofStores(7, 9))).resolves.toMatchObject({ defaultAddr: address('p') });
});

test.each([
  [900, 900, true],
  [900.01, 900, false],
  // The points were meant for what these left.
  [80, 50, true],
])('coupons of %s in place of 80, with %s to pay by then, leave the points in use: %s', async (couponTotalPrice, deductionAmount, areUsed) => {
  await leave('coupon', { points: { ...points, deductionAmount } });
  await drafts.coupons.write({ ...couponPageInfo, couponTotalPrice });
  expect(!!(await takeDrafts(ofStores(7, 9))).points).toBe(areUsed);
});

test('what is no longer chosen does not come back with the next draft', async () => {
  await leave();
  await leave('address', { couponPageInfo: null, points: undefined });
  await expect(takeDrafts(ofStores(7, 9))).resolves.toMatchObject({ couponPageInfo: undefined, points: undefined });
});

test('the confirmation of a new purchase opens without the drafts of the one before', async () => {
  await leave();
  const heard = jest.fn();
  msg.on('router: goToNext', heard);
  openConfirmation('OrderConfirm', { skuId: 's1' });
  // At once: the page that opens may read before the removal has ended.
  await expect(takeDrafts(ofStores(7, 9))).resolves.toEqual({ defaultAddr: undefined });
  expect(heard.mock.calls).toEqual([[{ routeName: 'OrderConfirm', skuId: 's1' }]]);
});

test('nobody gets what another customer has left', async () => {
  await keepLogin({ token: 'a', customerId: 'A' });
  await leave();
  const stored = await AsyncStorage.getItem(cache.ORDER_CONFIRM);
  await keepLogin({ token: 'b', customerId: 'B' });
  // As in a window that the browser had put to sleep meanwhile.
  await AsyncStorage.setItem(cache.ORDER_CONFIRM, stored!);
  await expect(takeDrafts(ofStores(7, 9))).resolves.toEqual({ defaultAddr: undefined });
});

describe('addresses', () => {
  const chosen = async () => (await drafts.order.read())?.defaultAddr?.consigneeName;
  const invoiceAddresses = async () =>
    (await drafts.invoice.read())?.orderConfirm?.map((choice) => choice.defaultInvoiceAddr?.deliveryAddressId);
  /** An invoice page that wants an address for store 9. */
  const leaveInvoice = async (comeFrom: ComeFrom) => {
    await leave('invoice');
    await drafts.invoice.write({ ...(await drafts.order.read())!, comeFrom });
  };

  test('a picked one goes to the page that waits', async () => {
    await expect(pickAddress(address('b', '李四'))).resolves.toBe(false);
    await leave();
    await expect(pickAddress(address('b', '李四'))).resolves.toBe(true);
    await expect(takeDrafts(ofStores(7, 9))).resolves.toMatchObject({ defaultAddr: address('b', '李四'), orderConfirm });
  });

  test('one picked for an invoice changes neither the order nor the other store', async () => {
    await leaveInvoice('invoiceAddress_9');
    await expect(pickAddress(address('b', '李四'))).resolves.toBe(true);
    expect(await invoiceAddresses()).toEqual([undefined, 'b']);
    expect(await chosen()).toBe('张三');
  });

  test.each<[ComeFrom, string, string | undefined]>([
    ['address', 'b', '张三'],
    ['address', 'a', '李四'],
    ['firstAddress', 'b', '李四'],
    ['demandAddress', 'b', '李四'],
  ])('draft for "%s", address %s saved: the goods go to %s', async (comeFrom, id, name) => {
    await leave(comeFrom);
    await addressSaved(address(id, '李四'));
    expect(await chosen()).toBe(name);
  });

  test('the first one of all, made for an invoice, serves the order too', async () => {
    await leaveInvoice('firstDefaultInvoiceAddr_9');
    await addressSaved(address('b', '李四'));
    expect(await invoiceAddresses()).toEqual([undefined, 'b']);
    expect(await chosen()).toBe('李四');
  });

  test('one that is gone is forgotten, also by the invoices', async () => {
    await leaveInvoice('invoiceAddress_9');
    await pickAddress(address('b'));
    await addressesListed([address('a'), address('b')]);
    expect([await chosen(), await invoiceAddresses()]).toEqual(['张三', [undefined, 'b']]);
    await addressesListed([address('c')]);
    expect([await chosen(), await invoiceAddresses()]).toEqual([undefined, [undefined, undefined]]);
  });
});
