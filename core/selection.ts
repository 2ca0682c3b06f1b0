/** A reader that gives its last record again while every value in it is the same, so that nobody redraws for a copy. */
export function steady<T>(read: () => T): () => T {
  let last: T;
  return () => {
    const next = read();
    if (!sameValues(last, next)) last = next;
    return last;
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
