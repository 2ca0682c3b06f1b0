/*
 * Runs the store from drafts through init to save against a fake back-end, and checks what the
 * drafts hold afterwards. Each row varies the stored choice, the state of the payment gateway and
 * the ways of delivery on offer.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

import { fakeBackEnd } from '../../core/fake-back-end';
import { drafts } from '../../zokit/checkout/drafts';
import { PayDeliveryStore } from './store';

const ways = (...types: string[]) => ({ context: types.map((logisticsType) => ({ logisticsType })) });

beforeEach(() => AsyncStorage.clear());

const refused = { code: 'K-1', message: '' };
// A shown 1 with '0' and '2' on offer matches neither, so the first way other than '0' is taken:
// '2'. With '0' alone on offer, '0' is all that is left.
test.each([
  ['online payment is open', { payType: 0 }, 1, { context: 1 }, ways('0', '1'), 0, '1'],
  ['it is closed', { payType: 0 }, 1, { context: 0 }, ways('0', '2'), '1', '2'],
  ['that is not known', { payType: 0 }, '0', refused, ways('1', '0'), 0, '0'],
  ['a group is joined', { payType: '1', openGroupon: false }, 1, { context: 0 }, ways('0'), '0', '0'],
  ['the ways of delivery are out of reach', { payType: 0 }, '2', { context: 1 }, refused, 0, '2'],
  ['there are none', { payType: 0 }, 1, { context: 1 }, ways(), 0, 1],
])('what the confirmation shows stays chosen as far as it can, when %s', async (_, record, shown, gateway, logistics, payType, deliver) => {
  fakeBackEnd({ 'GET /pay/gateway/isopen/APP': gateway, 'POST /font/logistics/listCondition': logistics });
  await drafts.payment.write(record);
  await drafts.delivery.write({ deliver: shown });
  const store = new PayDeliveryStore();
  await store.init();
  // With no ways loaded, save leaves the delivery draft alone, which is why the last two rows get
  // back exactly what was stored.
  await store.save();
  expect(await drafts.payment.read()).toEqual({ payType });
  expect((await drafts.delivery.read())?.deliver).toBe(deliver);
});
