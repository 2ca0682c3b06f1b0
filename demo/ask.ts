import type { ResponseEnvelope } from '../core/fetch';
import { customerNamed, type accounts } from './accounts';
import { createServer } from './server';
import { Shop } from './shop';

/** Lets tests ask a shop as the client does: `ask('POST /trade/page', { pageNum: 0 }, token)`. */
export function asking(shop: Shop) {
  const server = createServer(shop);
  return async function ask<T = unknown>(path: string, body?: object, token = ''): Promise<ResponseEnvelope<T>> {
    const [method, url] = path.split(' ') as [string, string];
    const headers = { 'content-type': 'application/json', authorization: `Bearer ${token}` };
    const answer = await server.request(`/bff${url}`, { method, headers, body: body && JSON.stringify(body) });
    return (await answer.json()) as ResponseEnvelope<T>;
  };
}

/** A fresh shop, with one of its customers logged in. */
export function openShopFor(name: keyof typeof accounts) {
  const shop = new Shop({ baseUrl: 'http://shop' });
  const customer = customerNamed(shop, name);
  const token = shop.customers.openSession(customer);
  const askAs = asking(shop);
  return { shop, customer, ask: <T = unknown>(path: string, body?: object) => askAs<T>(path, body, token) };
}
