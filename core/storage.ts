import AsyncStorage from '@react-native-async-storage/async-storage';

import { secureStore } from '../platform/secure-store';
import { windowStorage } from '../platform/window-storage';
import { cache, ofCheckout, proofs } from './cache';

/** Records whose `token` the phone's keystore keeps, with the keystore's own names for them. */
const guarded: Readonly<Record<string, string>> = {
  [cache.LOGIN_DATA]: 'login-token',
  [cache.PENDING_AND_REFUSED]: 'pending-token',
};

/** Texts that the keystore keeps whole, under the same names. */
const guardedTexts: ReadonlySet<string> = new Set(proofs);
const isGuardedText = (key: string): boolean => secureStore.available && guardedTexts.has(key);

/** Stands in the stored record where the keystore holds the token. */
const IN_KEYSTORE = 'in-keystore';

const ofWindow: ReadonlySet<string> = new Set(ofCheckout);
const storeOf = (key: string) => (ofWindow.has(key) ? windowStorage : AsyncStorage);

// One line of work per key: a read issued after a write sees it, awaited or not.
const lines = new Map<string, Promise<unknown>>();
function inLine<T>(key: string, work: () => Promise<T>): Promise<T> {
  const done = (lines.get(key) ?? Promise.resolve()).then(work);
  lines.set(
    key,
    done.catch(() => undefined),
  );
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

const secretOf = (key: string): string | undefined => (secureStore.available ? guarded[key] : undefined);

async function read(key: string): Promise<string | null> {
  if (isGuardedText(key)) return secureStore.get(key);
  const text = await storeOf(key).getItem(key);
  const secret = secretOf(key);
  const record = secret && text ? parseRecord(text) : null;
  if (!secret || record?.token !== IN_KEYSTORE) return text;
  const token = await secureStore.get(secret);
  // A phone set up from a backup has the record, but not what its old keystore held: nobody is logged in.
  return token ? JSON.stringify({ ...record, token }) : null;
}

async function write(key: string, value: string): Promise<void> {
  if (isGuardedText(key)) return secureStore.set(key, value);
  const secret = secretOf(key);
  const record = secret ? parseRecord(value) : null;
  if (secret && record?.token && typeof record.token === 'string') {
    await secureStore.set(secret, record.token);
    return AsyncStorage.setItem(key, JSON.stringify({ ...record, token: IN_KEYSTORE }));
  }
  await storeOf(key).setItem(key, value);
  if (secret) await secureStore.remove(secret);
}

async function drop(key: string): Promise<void> {
  if (isGuardedText(key)) return secureStore.remove(key);
  await storeOf(key).removeItem(key);
  const secret = secretOf(key);
  if (secret) await secureStore.remove(secret);
}

/** What the device has no room for, or may not keep. Pages hand each other their data by way of it. */
const unkept = new Map<string, string>();

/** A browser that may keep nothing has nothing. Any other failure may be over next time. */
function orNothing(reason: Error): null {
  if (reason.name !== 'SecurityError') throw reason;
  return null;
}

async function keep(key: string, value: string): Promise<void> {
  unkept.set(key, value);
  await write(key, value).then(() => unkept.delete(key), () => undefined);
}

async function forget(key: string): Promise<void> {
  unkept.delete(key);
  await drop(key).catch(orNothing);
}

/** The device's key-value storage of texts. What it can't keep lasts until the client is closed. */
export const storage = {
  getItem: (key: string): Promise<string | null> => inLine(key, async () => unkept.get(key) ?? read(key).catch(orNothing)),
  setItem: (key: string, value: string): Promise<void> => inLine(key, () => keep(key, value)),
  removeItem: (key: string): Promise<void> => inLine(key, () => forget(key)),
  /** The JSON value under a key; null when there is none or it cannot be read. */
  async getJson<T>(key: string): Promise<T | null> {
    try {
      const text = await storage.getItem(key);
      return text ? (JSON.parse(text) as T) : null;
    } catch {
      return null;
    }
  },
  // Async, so that a value without a JSON form rejects like any other failed write.
  setJson: async (key: string, value: unknown): Promise<void> => storage.setItem(key, JSON.stringify(value)),
};
