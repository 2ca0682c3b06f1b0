/*
 * Sends requests straight to a shop's server object, as JSON with a bearer token, and returns the
 * parsed envelope whatever its code. The server is built once per `asking` and serves all requests
 * of the function it returns.
 */
import type { ResponseEnvelope } from '../core/fetch';
import { createServer } from './server';
import type { Shop } from './shop';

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
