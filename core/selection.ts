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
