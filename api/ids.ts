import type { Id } from './client';

/** Whatever its type says: links can name anything as an id, even what has no text. */
const isId = (value: unknown): value is Id => typeof value === 'string' || typeof value === 'number';

/** The back-end sends the same id as a number in one record and as text in another. */
export const sameId = (a: Id | null | undefined, b: Id | null | undefined): boolean => isId(a) && isId(b) && String(a) === String(b);
