import { Fetch, type FetchInit, type ResponseEnvelope } from './fetch';

interface Options {
  host?: string;
}

export type HttpMethod = 'GET' | 'POST' | 'PUT' | 'DELETE' | 'PATCH' | 'HEAD' | 'OPTIONS';

/** Sends `data` as JSON: a record by its own fields, a list as a list, nothing as no body at all. */
export function fetch<T>(request: {
  host?: string;
  url: string;
  method: HttpMethod | Lowercase<HttpMethod>;
  data?: object;
}): Promise<ResponseEnvelope<T>> {
  const init: FetchInit = { method: request.method, mode: 'cors' };
  if (request.data) init.body = JSON.stringify(request.data);
  return Fetch<T>(request.url, init, request.host);
}

const withBody =
  (method: Lowercase<HttpMethod>) =>
  <T>(url: string, data?: object, options?: Options): Promise<ResponseEnvelope<T>> =>
    fetch<T>({ host: options?.host, url, method, data });

const withoutBody =
  (method: Lowercase<HttpMethod>) =>
  <T>(url: string, _data?: object, options?: Options): Promise<ResponseEnvelope<T>> =>
    fetch<T>({ host: options?.host, url, method });

export const get = withoutBody('get');
export const post = withBody('post');
export const put = withBody('put');
export const deleteF = withBody('delete');
export const patch = withoutBody('patch');
export const head = withoutBody('head');
export const options = withBody('options');
