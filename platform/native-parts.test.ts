import * as ImagePicker from 'expo-image-picker';
import { NativeModules, PermissionsAndroid, Platform } from 'react-native';

import { deviceEvents, type MessageSetting } from './device-events';
import { payWithJd } from './jd-pay';
import { firstRefused } from './permissions';
import { watchPushPermission } from './push';

jest.mock('expo-crypto', () => ({
  CryptoDigestAlgorithm: { MD5: 'md5' },
  digestStringAsync: async (name: string, text: string) => (require('node:crypto') as typeof import('node:crypto')).createHash(name).update(text).digest('hex'),
}));

const order = { merchant: '110000000001', orderId: 'JD20240101' };
/** MD5 of "merchant=110000000001&orderId=JD20240101&key=0123456789abcdef". */
const signData = 'dbbdeb6a9225fc759e5b38ae7be619cb';

test.each([
  ['ios', 'JDPayManager', { payStatus: 'JDP_PAY_SUCCESS' }, 'paid'],
  ['ios', 'JDPayManager', { payStatus: 'JDP_PAY_CANCEL' }, 'unpaid'],
  ['android', 'JDPayModule', '{"payStatus":"JDP_PAY_SUCCESS"}', 'paid'],
  ['android', 'JDPayModule', 'cancelled', 'unpaid'],
  ['android', 'JDPayManager', '{"payStatus":"JDP_PAY_SUCCESS"}', 'unavailable'],
  ['ios', 'JDPayManager', null, 'unavailable'],
])('on %s, an answer of %s %j means %s', async (system, name, answer, outcome) => {
  jest.replaceProperty(Platform, 'OS', system as 'ios');
  // Without its settings a build can't sign.
  process.env.EXPO_PUBLIC_JD_PAY_KEY = answer ? '0123456789abcdef' : '';
  process.env.EXPO_PUBLIC_JD_PAY_APP_ID = 'jdjr111000111000';
  const addEvent = jest.fn((_: object, tell: (answer: unknown) => void) => tell(answer));
  NativeModules[name] = { addEvent };
  expect(await payWithJd(order)).toBe(outcome);
  const sent = { ...order, appId: 'jdjr111000111000', signData };
  expect(addEvent.mock.calls).toEqual(outcome === 'unavailable' ? [] : [[sent, expect.anything()]]);
  delete NativeModules[name];
});

test.each<[string, string, (MessageSetting | undefined)[], boolean[]]>([
  ['ios', 'UMPushModule', ['0', '1'], [false, true]],
  ['android', 'MessageModule', [undefined, { isOpened: true }, { isOpened: false }], [true, false]],
])('on %s, the permission for notifications is told at once and after each change', (system, name, [now, ...later], told) => {
  jest.replaceProperty(Platform, 'OS', system as 'ios');
  NativeModules[name] = { getMessageSetting: (tell: (setting?: MessageSetting) => void) => tell(now) };
  const tell = jest.fn();
  const stop = watchPushPermission(tell);
  for (const setting of later) deviceEvents.emit('setMessageSetting', setting);
  stop();
  deviceEvents.emit('setMessageSetting', now);
  expect(tell.mock.calls.flat()).toEqual(told);
  delete NativeModules[name];
});

const { WRITE_EXTERNAL_STORAGE } = PermissionsAndroid.PERMISSIONS;

test.each([
  [28, 'storage', [[WRITE_EXTERNAL_STORAGE]]],
  [29, undefined, []],
])('Android with API %i, which grants the camera alone, refuses %s', async (version, refused, asked) => {
  jest.replaceProperty(Platform, 'OS', 'android' as 'ios');
  jest.spyOn(Platform, 'Version', 'get').mockReturnValue(version as never);
  jest.spyOn(ImagePicker, 'requestCameraPermissionsAsync').mockResolvedValue({ granted: true } as never);
  const request = jest.spyOn(PermissionsAndroid, 'request').mockResolvedValue('denied');
  expect(await firstRefused('camera', 'storage')).toBe(refused);
  expect(request.mock.calls).toEqual(asked);
});

afterEach(() => jest.restoreAllMocks());
