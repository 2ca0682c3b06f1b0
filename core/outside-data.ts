import type { RouteParams } from './msg';

const kinds = new Set(['string', 'number', 'boolean']);

/**
 * The fields of a record from outside the client: a notification, or a link that operators have typed. Any type may
 * come, but only texts, numbers and flags can open a page.
 */
export const plainFields = (data: unknown): RouteParams =>
  Object.fromEntries(Object.entries(data ?? {}).filter(([, value]) => kinds.has(typeof value)));

const plainEntry = (value: unknown): unknown => (kinds.has(typeof value) ? value : plainFields(value));

/** As `plainFields`, with such records and lists of either: what a page of the shop's operators hands to one of the client. */
export const plainParams = (data: unknown): RouteParams =>
  Object.fromEntries(
    Object.entries(data ?? {}).flatMap(([key, value]) => (value == null ? [] : [[key, Array.isArray(value) ? value.map(plainEntry) : plainEntry(value)]])),
  );
