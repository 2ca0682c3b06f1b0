import { segment, type ResponseEnvelope } from '../core/fetch';
import { deleteF, get, head, options, patch, post, put, type HttpMethod } from '../core/request';

export type Id = string | number;

const senders = { GET: get, POST: post, PUT: put, DELETE: deleteF, PATCH: patch, HEAD: head, OPTIONS: options };

/**
 * One back-end operation. `F` is its call: arguments in calling order and the answer's `context`, which may be nothing:
 * refused, late or out of reach. Pages tell these apart: `ask` answers the whole envelope, as
 * `this.read(storeController.store.ask(storeId))`.
 * `args` names the arguments in that order when they are not the path's placeholders followed by the request;
 * "request" is the body, "-" is ignored.
 *
 * `path` is for paged lists, which ask by themselves.
 *
 *   entryCoupons: op<(customerId: Id, storeId: Id) => EntryCoupons>('GET', '/store/storeCoupons/{storeId}/{customerId}', 'customerId storeId')
 */
export function op<F extends (...args: never[]) => unknown>(method: HttpMethod, path: string, args?: string) {
  const placeholders = [...path.matchAll(/\{(\w+)\}/g)].map((found) => found[1]!);
  const names = args === undefined ? [...placeholders, 'request'] : args.split(' ');
  type Context = Awaited<ReturnType<F>>;
  const ask = (...values: Parameters<F>): Promise<ResponseEnvelope<Context>> => {
    const given = values as unknown[];
    const url = path.replace(/\{(\w+)\}/g, (_, name: string) => segment(given[names.indexOf(name)] as Id));
    const request = given[names.indexOf('request')] as object | undefined;
    return senders[method]<Context>(url, request ?? {});
  };
  const call = (...values: Parameters<F>): Promise<Context | undefined> => ask(...values).then((answer) => answer.context);
  return Object.assign(call, { ask, path });
}

const fixed = { HEAD: 'UsingHEAD', OPTIONS: 'UsingOPTIONS', PATCH: 'UsingPATCH', DELETE: '_' } as const;

/** The operations of a path that answers every request method. `endings` are what GET, POST and PUT add to the name. */
export function variants<Name extends string, Ending extends string, Operation>(
  name: Name,
  endings: Record<'GET' | 'POST' | 'PUT', Ending>,
  make: (method: HttpMethod) => Operation,
) {
  const entries = Object.entries({ ...endings, ...fixed });
  return Object.fromEntries(entries.map(([method, ending]) => [name + ending, make(method as HttpMethod)])) as Record<
    `${Name}${Ending | (typeof fixed)[keyof typeof fixed]}`,
    Operation
  >;
}
