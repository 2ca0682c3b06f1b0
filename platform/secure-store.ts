import * as SecureStore from 'expo-secure-store';

/** The phone's keystore; a browser has none, there every read answers null and `available` is false. */
export const secureStore = {
  available: true,
  get: (key: string): Promise<string | null> => SecureStore.getItemAsync(key),
  set: (key: string, value: string): Promise<void> => SecureStore.setItemAsync(key, value),
  remove: (key: string): Promise<void> => SecureStore.deleteItemAsync(key),
};
