import AsyncStorage from '@react-native-async-storage/async-storage';

import { cache } from './cache';
import { storage } from './storage';

const mockKeystore = new Map<string, string>();
jest.mock('../platform/secure-store', () => ({
  secureStore: {
    available: true,
    get: async (key: string) => mockKeystore.get(key) ?? null,
    set: async (key: string, value: string) => void mockKeystore.set(key, value),
    remove: async (key: string) => void mockKeystore.delete(key),
  },
}));

beforeEach(async () => {
  mockKeystore.clear();
  await AsyncStorage.clear();
});

test('the login token lies in the keystore only, and callers see the record as they wrote it', async () => {
  const text = JSON.stringify({ customerId: 'c1', token: 'secret', checkState: 1 });
  await storage.setItem(cache.LOGIN_DATA, text);
  expect(await AsyncStorage.getItem(cache.LOGIN_DATA)).not.toContain('secret');
  expect([...mockKeystore.values()]).toEqual(['secret']);
  expect(await storage.getItem(cache.LOGIN_DATA)).toBe(text);

  await storage.setItem(cache.LOGIN_DATA, '');
  expect(await storage.getItem(cache.LOGIN_DATA)).toBeFalsy();
  expect(mockKeystore.size).toBe(0);

  await storage.setItem(cache.LOGIN_DATA, text);
  await storage.removeItem(cache.LOGIN_DATA);
  expect(await storage.getItem(cache.LOGIN_DATA)).toBeNull();
  expect(mockKeystore.size).toBe(0);
});

test('a code between two steps lies in the keystore only, and goes with its customer', async () => {
  await storage.setItem(cache.OLD_VERIFY_CODE, '123456');
  expect([...mockKeystore.values()]).toEqual(['123456']);
  expect(await AsyncStorage.getAllKeys()).toEqual([]);
  expect(await storage.getItem(cache.OLD_VERIFY_CODE)).toBe('123456');
  await storage.removeItem(cache.OLD_VERIFY_CODE);
  expect(mockKeystore.size).toBe(0);
});

test('a plain record is still accepted, one whose keystore is gone is none', async () => {
  await AsyncStorage.setItem(cache.LOGIN_DATA, '{"token":"plain"}');
  expect(await storage.getJson(cache.LOGIN_DATA)).toEqual({ token: 'plain' });

  await storage.setJson(cache.LOGIN_DATA, { token: 'secret' });
  mockKeystore.clear();
  expect(await storage.getItem(cache.LOGIN_DATA)).toBeNull();
});

test('a read sees the write before it, also when nobody waited for it', async () => {
  void storage.setJson(cache.LOGIN_DATA, { token: 'a' });
  void storage.setJson(cache.LOGIN_DATA, { token: 'b' });
  const seen = storage.getJson(cache.LOGIN_DATA);
  void storage.removeItem(cache.LOGIN_DATA);
  expect(await seen).toEqual({ token: 'b' });
  expect(await storage.getItem(cache.LOGIN_DATA)).toBeNull();
});

test('a text that is no JSON reads as none', async () => {
  await storage.setItem(cache.ORDER_CONFIRM, '{"half');
  expect(await storage.getJson(cache.ORDER_CONFIRM)).toBeNull();
});

test.each(['QuotaExceededError', 'SecurityError'])('what can’t be kept (%s) lasts until the client is closed', async (name) => {
  const refusal = Object.assign(new Error(), { name });
  await storage.setItem('a', 'old');
  jest.mocked(AsyncStorage.setItem).mockRejectedValueOnce(refusal);
  await storage.setItem('a', 'new');
  expect(await storage.getItem('a')).toBe('new');
  await storage.removeItem('a');
  expect(await storage.getItem('a')).toBeNull();

  // Only who may keep nothing is sure to have nothing.
  jest.mocked(AsyncStorage.getItem).mockRejectedValueOnce(refusal);
  const seen = storage.getItem('a');
  await (name === 'SecurityError' ? expect(seen).resolves.toBeNull() : expect(seen).rejects.toBe(refusal));
});
