import { Fetch, type FetchInit, type ResponseEnvelope } from './fetch';

interface Options {
  host?: string;
}

export type HttpMethod = 'GET' | 'POST' | 'PUT' | 'DELETE' | 'PATCH' | 'HEAD' | 'OPTIONS';

/** Sends `data` as JSON: a record by a copy of its own fields, a list as a list, nothing as no body at all. */
export function fetch<T>(request: { host?: string; url: string; method: HttpMethod; data?: object }): Promise<ResponseEnvelope<T>> {
  const init: FetchInit = { method: request.method, mode: 'cors' };
  if (request.data !== undefined) init.body = JSON.stringify(request.data);
  return Fetch<T>(request.url, init, request.host);
}

const withBody =
  (method: HttpMethod) =>
  <T>(url: string, data?: object, options?: Options): Promise<ResponseEnvelope<T>> =>
    fetch<T>({ host: options?.host, url, method, data });

const withoutBody =
  (method: HttpMethod) =>
  <T>(url: string, _data?: object, options?: Options): Promise<ResponseEnvelope<T>> =>
    fetch<T>({ host: options?.host, url, method });

export const get = withoutBody('GET');
export const post = withBody('POST');
export const put = withBody('PUT');
export const deleteF = withBody('DELETE');
export const patch = withoutBody('PATCH');
export const head = withoutBody('HEAD');
export const options = withBody('OPTIONS');
