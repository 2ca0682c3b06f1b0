import type { Hono } from 'hono';

import type { Customer } from './customers';
import type { Desk } from './operator/desk';
import type { Shop } from './shop';

/** One request as an area's handler sees it. */
export interface Call<Body> {
  shop: Shop;
  body: Body;
  /** Placeholders of the path. */
  params: Readonly<Record<string, string>>;
  query: Readonly<Record<string, string>>;
  /** Bearer token as sent; empty for a visitor. */
  token: string;
  /** The logged-in customer; absent for a visitor. */
  customer?: Customer;
  /** Files and fields of an upload. */
  form: () => Promise<FormData>;
}

export type BuyerCall<Body> = Call<Body> & { customer: Customer };

/** Ends a request with a refusal that the client shows to its user. */
export class Refusal extends Error {
  constructor(
    readonly code: string,
    message: string,
  ) {
    super(message);
  }
}

export interface Route {
  needsLogin: boolean;
  answer: (call: Call<unknown>) => unknown;
}

/** A path that anyone may ask; the handler's result is the answer's `context`. */
export const anyone = <Body = unknown>(answer: (call: Call<Body>) => unknown): Route => ({
  needsLogin: false,
  answer: answer as Route['answer'],
});

/** A path for logged-in customers. */
export const buyer = <Body = unknown>(answer: (call: BuyerCall<Body>) => unknown): Route => ({
  needsLogin: true,
  answer: answer as Route['answer'],
});

/**
 * What a business area answers, as 'METHOD /path/:placeholder'. Of two paths that fit a request the exact one answers:
 * "/return/page" before "/return/:rid".
 */
export type Paths = Readonly<Record<`${'GET' | 'POST' | 'PUT' | 'DELETE' | 'PATCH'} /${string}`, Route>>;

/** A business area: what `demo/areas/<name>/index.ts` exports as its default. */
export interface Area {
  paths?: Paths;
  /** Of the platform-data API, which the data tab asks. */
  dataPaths?: Paths;
  /** Brings in what is there when the shop opens. What other seeds need comes with the state itself: they run in no certain order. */
  seed?: (shop: Shop) => void;
  /** Its part of the operator's page. */
  desk?: Desk;
  /** Web pages and files under the shop's own address. */
  site?: (shop: Shop) => Hono;
}

/** One page of a list in the form the client reads. */
export function page<T>(rows: readonly T[], request: { pageNum?: number; pageSize?: number } | undefined) {
  const size = Math.max(1, Number(request?.pageSize) || 10);
  const number = Math.max(0, Number(request?.pageNum) || 0);
  const content = rows.slice(number * size, (number + 1) * size);
  const totalPages = Math.ceil(rows.length / size);
  return {
    content,
    total: rows.length,
    totalElements: rows.length,
    totalPages,
    number,
    size,
    numberOfElements: content.length,
    first: number === 0,
    last: number >= totalPages - 1,
    empty: content.length === 0,
  };
}
