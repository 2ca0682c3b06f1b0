/** Hands on what it is given, but the last record again while every value in it is the same, so that nobody redraws for a copy. */
export function keeper(): <T>(next: T) => T {
  let last: unknown;
  return <T>(next: T): T => {
    if (!sameValues(last, next)) last = next;
    return last as T;
  };
}

function sameValues(a: unknown, b: unknown): boolean {
  if (Object.is(a, b)) return true;
  if (!isRecord(a) || !isRecord(b)) return false;
  const keys = Object.keys(b);
  return keys.length === Object.keys(a).length && keys.every((key) => key in a && Object.is(a[key], b[key]));
}

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype;

/**
 * `next`, with every part of it that says the same as in `before` taken from there: what shows such a part doesn't draw
 * it again after a load.
 */
export function withSameParts<T>(before: unknown, next: T): T {
  if (before === next) return next;
  if (Array.isArray(before) && Array.isArray(next)) {
    const parts: readonly unknown[] = next.map((part, place) => withSameParts(before[place], part));
    return (parts.length === before.length && parts.every((part, place) => part === before[place]) ? before : parts) as T;
  }
  if (!isRecord(before) || !isRecord(next)) return next;
  const parts = Object.fromEntries(Object.entries(next).map(([key, part]) => [key, withSameParts(before[key], part)]));
  return (sameValues(before, parts) ? before : parts) as T;
}
