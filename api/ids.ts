import type { Id } from './client';

/** The back-end sends the same id as a number in one record and as text in another. */
export const sameId = (a: Id | null | undefined, b: Id | null | undefined): boolean =>
  a != null && b != null && String(a) === String(b);
