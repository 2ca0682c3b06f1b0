import type { CustomerDeliveryAddressResponse } from '../../api/customers/records';
import { fakeBackEnd } from '../../core/fake-back-end';
import { purchaseAddress } from '../../zokit/checkout/drafts';
import { isSure } from '../../zokit/overlay/sure';
import { AddressListStore } from './store';

jest.mock('../../zokit/overlay/sure');

const address = (deliveryAddressId: string) => ({ deliveryAddressId }) as CustomerDeliveryAddressResponse;

test.each([
  ['is gone already', ['b'], undefined],
  ['is still there', ['a', 'b'], 'a'],
])('after a refused or lost deletion of an address that %s, list and confirmation hold what there is', async (_, left, chosen) => {
  jest.mocked(isSure).mockResolvedValue(true);
  await purchaseAddress.write({ defaultAddr: address('a') });
  fakeBackEnd({ 'DELETE /customer/addressInfo/a': { code: 'K-010012', message: '收货地址不存在' }, 'GET /customer/addressList': { context: left.map(address) } });
  const store = new AddressListStore();
  store.set({ addressList: ['a', 'b'].map(address) });
  await store.deleteAddress('a');
  expect(store.state().addressList).toEqual(left.map(address));
  expect((await purchaseAddress.read())?.defaultAddr?.deliveryAddressId).toBe(chosen);
});
