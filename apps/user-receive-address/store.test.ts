import type { CustomerDeliveryAddressResponse } from '../../api/customers/records';
import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { purchaseAddress } from '../../zokit/checkout/drafts';
import { isSure } from '../../zokit/overlay/sure';
import { AddressListStore } from './store';

jest.mock('../../zokit/overlay/sure');

const address = (deliveryAddressId: string) => ({ deliveryAddressId }) as CustomerDeliveryAddressResponse;

let heard: string[] = [];
msg.on('app:tip', (text) => heard.push(text));

const down = { status: 500, code: 'K-1', message: '系统异常' };
const refused = { code: 'K-010012', message: '收货地址不存在' };
test.each([
  ['is gone already', refused, ['b'], undefined, '删除成功！'],
  ['is gone after all', down, ['b'], undefined, '删除成功！'],
  ['is still there', refused, ['a', 'b'], 'a', refused.message],
  ['never was deleted', down, ['a', 'b'], 'a', '操作失败'],
])('after a refused or lost deletion of an address that %s, list and confirmation hold what there is', async (_, answer, left, chosen, told) => {
  heard = [];
  jest.mocked(isSure).mockResolvedValue(true);
  await purchaseAddress.write({ defaultAddr: address('a') });
  fakeBackEnd({ 'DELETE /customer/addressInfo/a': answer, 'GET /customer/addressList': { context: left.map(address) } });
  const store = new AddressListStore();
  store.set({ addressList: ['a', 'b'].map(address) });
  await store.deleteAddress('a');
  expect(store.state().addressList).toEqual(left.map(address));
  expect((await purchaseAddress.read())?.defaultAddr?.deliveryAddressId).toBe(chosen);
  expect(heard).toEqual([told]);
});
