import { uniqueId } from '../platform/device';
import { cache } from './cache';
import { config } from './config';
import type { LoginRecord } from './login-state';
import { storage } from './storage';

async function send(url: string, skuId: string | number, shopId: string | number): Promise<void> {
  const login = await storage.getJson<LoginRecord>(cache.LOGIN_DATA);
  const query = { id: login?.customerId ?? (await uniqueId()), url, clientType: 'APP', skuId, shopId };
  const text = Object.entries(query).map(([key, value]) => `${key}=${encodeURIComponent(value)}`);
  await fetch(`${config.PV_UV_HOST}/zo.gif?${text.join('&')}`, {
    method: 'POST',
    headers: { Accept: 'application/json', 'Content-Type': 'application/json' },
  });
}

/** Counts a page view on the statistics service; goods and store pages name their goods and store. */
export function myPvUvStatis(url: string, skuId: string | number = '', shopId: string | number = ''): void {
  // A view that can't be counted is nobody's concern.
  send(url, skuId, shopId).catch(() => undefined);
}
