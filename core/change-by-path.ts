/** A place in a page's state: its part and the keys below, joined by ".", or as a list. */
export type Paths = string | readonly string[];

export interface Change {
  readonly paths: Paths;
  readonly value: unknown;
}

/** What `commonChange` applies. */
export interface ChangeRequest extends Change {
  readonly batchUpdate?: readonly Change[];
}

type Fields = Record<string, unknown>;

/** Copies each own field of source into target. */
export const assign = <T extends object>(target: T, source?: Partial<T> | null): T => Object.assign(target, source);

/** Sets one value by path, in place. A function in place of the value changes the one that is there. */
export function modifyDeep(object: object, paths: readonly string[], value: unknown): void {
  const last = paths.at(-1);
  if (last === undefined) return;
  const owner = paths.slice(0, -1).reduce((at, key) => at[key] as Fields, object as Fields);
  if (typeof value === 'function') value(owner[last]);
  else owner[last] = value;
}

/** Applies those changes of the request, in place, whose path begins with the key. */
export function commonChange<S extends object>(state: S, { key, batchUpdate = [], ...change }: ChangeRequest & { key: string }): S {
  for (const { paths, value } of [change, ...batchUpdate]) {
    const [part, ...rest] = typeof paths === 'string' ? paths.split('.') : paths;
    if (part === key) modifyDeep(state, rest, value);
  }
  return state;
}

const field = (value: unknown, key: string): unknown =>
  typeof value === 'object' && value !== null ? (value as Fields)[key] : undefined;
const props = (element: unknown): unknown => field(element, 'props');

const split = (paths: unknown): readonly string[] => (typeof paths === 'string' ? paths.split(/[,.]/) : (paths as readonly string[]));
const request = (paths: unknown, value: unknown) => ({ paths: split(paths), value, batchUpdate: [] as readonly Change[] });

/** The forms of arguments in the order in which they are tried; each answers nothing when it is not meant. */
const forms: readonly ((first: unknown, second: unknown, count: number) => Required<ChangeRequest> | false)[] = [
  (text, element) => {
    const paths = field(props(element), 'data-paths');
    return typeof text === 'string' && !!paths && request(paths, text);
  },
  (changes, _, count) =>
    Array.isArray(changes) &&
    count === 1 && {
      ...request([], undefined),
      batchUpdate: (changes as readonly Change[]).map(({ paths, value }) => ({ paths: split(paths), value })),
    },
  (text, value) => typeof text === 'string' && request(text, value),
  (event) => {
    const target = field(event, 'target');
    const paths = field(target, 'data-paths') ?? field(field(target, 'dataset'), 'paths');
    return !!paths && request(paths, field(target, 'value'));
  },
  (value, elements) => {
    const paths = Array.isArray(elements) && field(props(elements[0]), 'data-paths');
    return Array.isArray(value) && !!paths && request(paths, value);
  },
  (paths, value) => Array.isArray(paths) && request(paths, value),
  (_, element) => {
    const paths = field(props(element), 'data-paths');
    return !!paths && request(paths, field(props(element), 'value'));
  },
];

/**
 * The change request that the arguments mean: a path and a value, or a list of {`paths`, `value`}; also the events
 * and elements of inputs that carry their path as "data-paths". A function as last argument makes the result.
 */
export function extraPathsValue(...args: readonly unknown[]): unknown {
  const finish = args.at(-1);
  const given = typeof finish === 'function' ? args.slice(0, -1) : args;
  let found: Required<ChangeRequest> = request([], undefined);
  for (const form of forms) {
    const result = form(given[0], given[1], given.length);
    if (!result) continue;
    found = result;
    break;
  }
  return typeof finish === 'function' ? finish({ ...found, raw: args }) : found;
}
