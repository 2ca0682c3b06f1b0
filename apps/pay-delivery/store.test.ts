import AsyncStorage from '@react-native-async-storage/async-storage';

import { fakeBackEnd } from '../../core/fake-back-end';
import { drafts } from '../../zokit/checkout/drafts';
import { PayDeliveryStore } from './store';

const ways = (...types: string[]) => ({ context: types.map((logisticsType) => ({ logisticsType })) });

beforeEach(() => AsyncStorage.clear());

test.each([
  ['online payment is open', { payType: 0 }, 1, ways('1', '0'), 0, '0'],
  ['it is closed', { payType: 0 }, 0, ways('1', '2'), '1', '1'],
  ['a group is joined', { payType: '1', openGroupon: false }, 0, ways('1', '0'), '0', '0'],
  ['the ways of delivery are out of reach', { payType: 0 }, 1, { code: 'K-1', message: '' }, 0, undefined],
  ['there are none', { payType: 0 }, 1, ways(), 0, undefined],
])('when %s', async (_, record, gateway, logistics, payType, deliver) => {
  fakeBackEnd({ 'GET /pay/gateway/isopen/APP': { context: gateway }, 'POST /font/logistics/listCondition': logistics });
  await drafts.payment.write(record);
  const store = new PayDeliveryStore();
  await store.init();
  await store.save();
  expect(await drafts.payment.read()).toEqual({ payType });
  expect((await drafts.delivery.read())?.deliver).toBe(deliver);
});
