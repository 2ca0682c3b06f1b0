import AsyncStorage from '@react-native-async-storage/async-storage';

import { secureStore } from '../platform/secure-store';
import { cache } from './cache';

/** Records whose `token` the phone's keystore keeps, with the keystore's own names for them. */
const guarded: Readonly<Record<string, string>> = {
  [cache.LOGIN_DATA]: 'login-token',
  [cache.PENDING_AND_REFUSED]: 'pending-token',
};

// One line of work for all keys: a read issued after a write sees it, awaited or not.
let line: Promise<unknown> = Promise.resolve();
function inLine<T>(work: () => Promise<T>): Promise<T> {
  const done = line.then(work);
  line = done.catch(() => undefined);
  return done;
}

function parseRecord(text: string): Record<string, unknown> | null {
  try {
    const value: unknown = JSON.parse(text);
    return value && typeof value === 'object' && !Array.isArray(value) ? (value as Record<string, unknown>) : null;
  } catch {
    return null;
  }
}

async function read(key: string): Promise<string | null> {
  const text = await AsyncStorage.getItem(key);
  const secret = secureStore.available ? guarded[key] : undefined;
  const record = secret && text ? parseRecord(text) : null;
  if (!secret || !record || 'token' in record) return text;
  const token = await secureStore.get(secret);
  return token === null ? text : JSON.stringify({ ...record, token });
}

async function write(key: string, value: string): Promise<void> {
  const secret = secureStore.available ? guarded[key] : undefined;
  if (secret) {
    const record = parseRecord(value);
    if (record && typeof record.token === 'string') {
      await secureStore.set(secret, record.token);
      const { token: _token, ...rest } = record;
      return AsyncStorage.setItem(key, JSON.stringify(rest));
    }
    await secureStore.remove(secret);
  }
  return AsyncStorage.setItem(key, value);
}

async function drop(key: string): Promise<void> {
  const secret = secureStore.available ? guarded[key] : undefined;
  if (secret) await secureStore.remove(secret);
  return AsyncStorage.removeItem(key);
}

/** The device's key-value storage of texts. */
export const storage = {
  getItem: (key: string): Promise<string | null> => inLine(() => read(key)),
  setItem: (key: string, value: string): Promise<void> => inLine(() => write(key, value)),
  removeItem: (key: string): Promise<void> => inLine(() => drop(key)),
  /** The JSON value under a key; null when there is none or it cannot be read. */
  async getJson<T>(key: string): Promise<T | null> {
    try {
      const text = await storage.getItem(key);
      return text ? (JSON.parse(text) as T) : null;
    } catch {
      return null;
    }
  },
  setJson: (key: string, value: unknown): Promise<void> => storage.setItem(key, JSON.stringify(value)),
};
