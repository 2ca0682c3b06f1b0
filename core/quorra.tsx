import {
  createContext,
  memo,
  useContext,
  useMemo,
  useState,
  useSyncExternalStore,
  type ComponentType,
  type FC,
  type ReactNode,
} from 'react';

import { useVisit } from './page';
import { keeper, withSameParts } from './selection';
import { Visit, type VisitCalls } from './visit';

/** The name of an action whose handlers take a payload of type `P`: `const picked: ActionName<Sku> = 'sku:picked'`. */
export type ActionName<P = void> = string & { readonly payloadOf?: (payload: P) => void };

type Payload<P> = [P] extends [void] ? [] : [payload: P];
type Operation = (...args: never[]) => unknown;
type Intersection<U> = (U extends unknown ? (member: U) => void : never) extends (all: infer I) => void ? I : never;

// For types only: under this key actors and stores tell what they hold.
const held = Symbol('held');

/** Part of a page's state, and the handlers that change it. */
export abstract class Actor<S extends object> {
  readonly [held]?: S;
  abstract defaultState(): S;
}

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- an actor is tied to its state both ways; only `any` fits all
export type AnyActor = Actor<any>;
type HeldBy<A> = Readonly<Intersection<A extends Actor<infer S> ? S : never>>;

type Handler = readonly [action: string, method: string];

/** The marked methods by actor prototype, those of the extended class included. */
const handlers = new WeakMap<object, readonly Handler[]>();

const handlersOf = (type: object | null): readonly Handler[] =>
  type ? (handlers.get(type) ?? handlersOf(Object.getPrototypeOf(type) as object | null)) : [];

/** Without its own return type a handler is also checked for keys that the state does not have. */
type Exactly<S, R> = R & Record<Exclude<keyof R, keyof S>, never>;

/** Marks the method of an actor that handles an action: it gets the actor's state and the payload, and returns the next state. */
export function Action<P = void>(name: ActionName<P>) {
  return <S extends object, R extends S>(
    actor: Actor<S>,
    method: string,
    _handler: { value?: (state: S, ...payload: Payload<P>) => Exactly<S, R> },
  ): void => {
    const known = handlersOf(actor).filter(([action, other]) => action !== name || other !== method);
    handlers.set(actor, [...known, [name, method]]);
  };
}

/** A table of action names: `ActionType('opened')`, or with payloads `ActionType<{ opened: number }>('opened')`. */
export function ActionType<N extends string>(...names: N[]): { readonly [K in N]: ActionName };
export function ActionType<E extends object>(...names: (keyof E & string)[]): { readonly [K in keyof E]: ActionName<E[K]> };
export function ActionType(...names: string[]): object {
  return Object.fromEntries(names.map((name) => [name, name]));
}

/** A value derived from a state of type `S`. */
export interface QL<in S, out T> {
  readonly name: string;
  readonly inputs: readonly Input[];
  readonly derive: (...values: never[]) => T;
  readonly needs?: (state: S) => void;
}

type AnyQL = QL<never, unknown>;
type Input = string | readonly string[] | AnyQL;

/** The least state that has a value of type `V` at the path. */
type WithPath<Path, V> = Path extends readonly [infer K extends string, ...infer Rest]
  ? { readonly [X in K]: Rest extends readonly [] ? V : WithPath<Rest, V> }
  : Path extends string
    ? { readonly [X in Path]: V }
    : never;
type Needs<I, V> = I extends QL<infer S, infer T> ? (T extends V ? S : { readonly inputOfAnotherType: V }) : WithPath<I, V>;
type NeedsOfAll<I, V> = Intersection<{ [K in keyof I]: K extends keyof V ? Needs<I[K], V[K]> : never }[keyof I & `${number}`]>;

/**
 * A derived value, computed anew only when an input has changed. Inputs are state keys, paths into nested records
 * and other `QL`s; the function gets their values in order.
 *
 *   const totalQL = QL('total', ['skus', ['form', 'discount'], (skus: readonly Sku[], discount: number) => …]);
 */
export function QL<const I extends readonly Input[], V extends unknown[], T>(
  name: string,
  inputs: readonly [...I, (...values: V) => T],
): QL<NeedsOfAll<I, V>, T> {
  return { name, inputs: inputs.slice(0, -1) as Input[], derive: inputs.at(-1) as (...values: unknown[]) => T };
}

const valueAt = (state: unknown, path: string | readonly string[]): unknown =>
  (typeof path === 'string' ? [path] : path).reduce((value, key) => (value as Record<string, unknown> | undefined)?.[key], state);

interface Part {
  actor: Readonly<Record<string, (state: object, payload?: unknown) => object>>;
  state: object;
}

// Symbols, so that a page's store may use any name for its own operations.
const subscribe = Symbol('subscribe');
const read = Symbol('read');
const log = Symbol('log');
const visitOf = Symbol('visit');

/** A page's store: the states of its actors as one readonly record, and the page's operations. */
export abstract class Store<A extends AnyActor> implements VisitCalls {
  readonly [held]?: HeldBy<A>;
  readonly [visitOf] = new Visit();
  readonly wait = this[visitOf].wait;
  readonly ask = this[visitOf].ask;
  readonly read = this[visitOf].read;
  readonly send = this[visitOf].send;
  readonly ifOnTop = this[visitOf].ifOnTop;
  readonly whenOnTop = this[visitOf].whenOnTop;
  readonly isOnTop = this[visitOf].isOnTop;
  readonly makeWay = this[visitOf].makeWay;
  /** Of a dialog's store, which outlives what the dialog was opened for. */
  protected readonly restartVisit = this[visitOf].restart;
  [log] = false;
  #parts: Part[] | undefined;
  #state: HeldBy<A> | undefined;
  #transactions = 0;
  #changed = false;
  readonly #listeners = new Set<() => void>();
  readonly #derived = new Map<AnyQL, { values: unknown[]; result: unknown }>();
  readonly #operations = new Map<string, unknown>();

  abstract bindActor(): readonly A[];

  state(): HeldBy<A> {
    this.#state ??= Object.assign({}, ...this.#bound().map((part) => part.state)) as HeldBy<A>;
    return this.#state;
  }

  /** Puts values into fields of the state: `this.set({ text, isOpen: true })`. What does more than that is an action. */
  set(fields: Partial<HeldBy<A>>): void {
    for (const part of this.#bound()) {
      const own = Object.entries(fields).filter(([field, value]) => field in part.state && value !== (part.state as typeof fields)[field as never]);
      if (own.length) this.#change(part, { ...part.state, ...Object.fromEntries(own) });
    }
    this.#tell();
  }

  /** Passes the payload to every handler of the action. */
  dispatch<P>(name: ActionName<P>, ...payload: unknown extends P ? [never] : Payload<NoInfer<P>>): void {
    // eslint-disable-next-line no-console -- asked for by the page's developer
    if (this[log]) console.debug(name, ...payload);
    for (const part of this.#bound()) {
      for (const [action, method] of handlersOf(part.actor)) {
        if (action !== name) continue;
        this.#change(part, part.actor[method]!(part.state, ...payload));
      }
    }
    this.#tell();
  }

  /** Dispatches made inside count as one change; `state()` already shows them there. */
  transaction(run: () => void): void {
    this.#transactions += 1;
    try {
      run();
    } finally {
      this.#transactions -= 1;
      this.#tell();
    }
  }

  bigQuery<T>(ql: QL<HeldBy<A>, T>): T {
    return this.#derive(ql) as T;
  }

  [subscribe] = (listener: () => void): (() => void) => {
    this.#listeners.add(listener);
    return () => this.#listeners.delete(listener);
  };

  /** The value of one entry of a `relaxed` table. */
  [read](prop: string, source: Source): unknown {
    if (typeof source === 'string') return (this.state() as Record<string, unknown>)[source];
    if (typeof source === 'object') return this.#derive(source);
    if (!this.#operations.has(prop)) {
      this.#operations.set(prop, (this as unknown as Record<string, Operation>)[prop]!.bind(this));
    }
    return this.#operations.get(prop);
  }

  // Bound at first use, when the fields of the subclass exist.
  #bound(): Part[] {
    this.#parts ??= this.bindActor().map((actor: AnyActor) => ({ actor: actor as never, state: frozen(actor.defaultState()) }));
    return this.#parts;
  }

  #change(part: Part, next: object): void {
    if (next === part.state) return;
    part.state = frozen(next);
    this.#state = undefined;
    this.#changed = true;
  }

  #tell(): void {
    if (this.#transactions || !this.#changed) return;
    this.#changed = false;
    for (const listener of [...this.#listeners]) listener();
  }

  #derive(ql: AnyQL): unknown {
    const state = this.state();
    const values = ql.inputs.map((input) => (isQL(input) ? this.#derive(input) : valueAt(state, input)));
    const known = this.#derived.get(ql);
    if (known && values.every((value, index) => Object.is(value, known.values[index]))) return known.result;
    // One that says the same as before is the same: nobody redraws for it.
    const result = frozen(withSameParts(known?.result, ql.derive(...(values as never[]))));
    this.#derived.set(ql, { values, result });
    return result;
  }
}

/** For a store that several pages extend, each with actors of its own. `common` is this store as far as it is known to all. */
export abstract class SharedStore<Own extends AnyActor, More extends AnyActor = never> extends Store<Own | More> {
  protected readonly common = this as unknown as Store<Own>;
}

// eslint-disable-next-line @typescript-eslint/no-explicit-any -- as for `AnyActor`
type AnyStore = Store<any>;

const isQL = (input: Input): input is AnyQL => typeof input === 'object' && 'derive' in input;

/** A stray write into the state throws while developing. Elsewhere the start does without Immer. */
const frozen = <T,>(value: T): T => (__DEV__ ? (require('immer') as typeof import('immer')).freeze(value, true) : value);

export type StateOf<T extends AnyStore> = NonNullable<T[typeof held]>;

/** Bars a store whose `bindActor` leaves out an actor that its type names. */
type Complete<T extends AnyStore> = HeldBy<ReturnType<T['bindActor']>[number]> extends StateOf<T> ? unknown : never;

const StoreContext = createContext<AnyStore | null>(null);

/** Gives each mounted page a store of its own, as its `store` and to every `Relax` component below it. `debug` logs its actions. */
export function StoreProvider<T extends AnyStore>(PageStore: (new () => T) & Complete<T>, { debug = false } = {}) {
  return <P extends { store: T }>(Page: ComponentType<P>): FC<Omit<P, 'store'>> =>
    function PageWithStore(props) {
      const [store] = useState(() => {
        const created = new PageStore();
        created[log] = debug;
        return created;
      });
      useVisit(store[visitOf]);
      const pageProps = { ...props, store } as unknown as P;
      return (
        <StoreContext value={store}>
          <Page {...pageProps} />
        </StoreContext>
      );
    };
}

/** Stands in a `relaxed` table for the store's operation of the same name. */
export const noop = (): void => {};

type Source = string | AnyQL | Operation;
type Table<T extends AnyStore> = Readonly<Record<string, keyof StateOf<T> | QL<StateOf<T>, unknown> | Operation>>;
type Checked<T extends AnyStore, M> = {
  readonly [K in keyof M]: M[K] extends Operation ? (K extends keyof T ? (T[K] extends Operation ? Operation : never) : never) : Table<T>[string];
};
type Values<T extends AnyStore, M> = {
  readonly [K in keyof M]: M[K] extends QL<never, infer V>
    ? V
    : M[K] extends Operation
      ? T[K & keyof T]
      : StateOf<T>[M[K] & keyof StateOf<T>];
};

/** What a component reads of its page's store. */
export interface RelaxTable<V> {
  readonly sources: Readonly<Record<string, Source>>;
  readonly values?: V;
}

/** The `relaxProps` prop that a table gives, for components with props of their own. */
export type Relaxed<T> = { readonly relaxProps: T extends RelaxTable<infer V> ? V : never };

/** Lists by prop name what a component reads: the name of a state entry, a `QL`, or `noop` for the store's operation of that name. */
export const relaxed =
  <T extends AnyStore>() =>
  <const M extends Table<T>>(table: M & Checked<T, M>): RelaxTable<Values<T, M>> => ({ sources: table as unknown as Record<string, Source> });

/** Binds a component to its page's store. It draws again only when a prop or a value it reads has changed. */
export function Relax<V, P extends { readonly relaxProps: V }>(
  component: (props: P) => ReactNode,
  relaxProps: RelaxTable<V>,
): FC<Omit<P, 'relaxProps'>> {
  const Component = component as FC<{ relaxProps: object }>;
  const sources = Object.entries(relaxProps.sources);
  return memo(function Relaxed(props: object) {
    const store = useContext(StoreContext);
    if (!store) throw new Error('A Relax component needs a StoreProvider above it');
    const select = useMemo(() => {
      const keep = keeper();
      return () => keep(Object.fromEntries(sources.map(([prop, source]) => [prop, store[read](prop, source)])));
    }, [store]);
    return <Component {...props} relaxProps={useSyncExternalStore(store[subscribe], select, select)} />;
  }) as unknown as FC<Omit<P, 'relaxProps'>>;
}
