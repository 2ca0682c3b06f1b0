import type { Reducer, UnknownAction } from '@reduxjs/toolkit';
import { produce, type Draft } from 'immer';

import { assign, commonChange, extraPathsValue, type Change, type ChangeRequest } from './change-by-path';

type Recipe<S> = (state: Draft<S>, payload: never) => void;

interface Part<S extends object, R> {
  readonly initial: S;
  readonly recipes: R;
}

/**
 * One part of a reducer page's state: its first values, and for each command of the page a recipe that changes a
 * draft of them. Recipes named `init`, `set` and `clean` take the place of the usual ones.
 */
export const part = <S extends object, R extends Readonly<Record<string, Recipe<S>>> = Record<never, never>>(
  initial: S,
  recipes: R = {} as R,
): Part<S, R> => ({ initial, recipes });

export type Parts = Readonly<Record<string, Part<object, object>>>;
export type StatesOf<P extends Parts> = { readonly [K in keyof P]: P[K]['initial'] };

type Intersection<U> = (U extends unknown ? (member: U) => void : never) extends (all: infer I) => void ? I : never;
/** A recipe without a payload gives a command without arguments. */
type Sender<R> = R extends (state: never, ...payload: infer V) => void ? (...payload: V) => void : never;
type OwnCommands<P extends Parts> = Intersection<
  { [K in keyof P]: { readonly [C in Exclude<keyof P[K]['recipes'], 'init' | 'set' | 'clean'>]: Sender<P[K]['recipes'][C]> } }[keyof P]
>;

type Member<T, K> = T extends readonly (infer V)[] ? (K extends `${number}` ? V : never) : K extends keyof T ? T[K] : never;
type At<T, Path> = Path extends `${infer K}.${infer Rest}` ? At<NonNullable<Member<T, K>>, Rest> : Member<T, Path>;
/** A value for a path, or a function that changes the value there in place. */
type Fitting<S, Path> = At<S, Path> | ((value: Draft<At<S, Path>>) => void);

interface CommonChange<S> {
  <Path extends string>(path: Path, value: Fitting<S, Path>): void;
  <const List extends readonly string[]>(changes: {
    readonly [K in keyof List]: { readonly paths: List[K]; readonly value: Fitting<S, List[K]> };
  }): void;
}

/** Sends the page's commands, which reach every part. */
export type Commands<P extends Parts> = OwnCommands<P> & {
  /** Makes the page ready and copies the given fields into its state. */
  init(fields?: { readonly [K in keyof P]?: Partial<StatesOf<P>[K]> }): void;
  /** Copies the given fields into its state. */
  set(fields: { readonly [K in keyof P]?: Partial<StatesOf<P>[K]> }): void;
  /** Puts every field back to its first value. */
  clean(): void;
  /** Sets a value by path, as `commonChange('main.filter.brand', 'x')`, or several from a list of {`paths`, `value`}. */
  commonChange: CommonChange<StatesOf<P>>;
};

export type PageAction = UnknownAction & { payload?: unknown };

export const typeOf = (page: string, command: string): string => `${page}_${{ init: 'INIT', clean: 'CLEAN' }[command] ?? command}`;

export function reducerOf(page: string, key: string, { initial, recipes }: Part<object, object>): Reducer<object, PageAction> {
  const usual: Readonly<Record<string, Recipe<object>>> = {
    init: (state, fields?: Readonly<Record<string, object>>) => {
      if ('isReady' in state) state.isReady = true;
      assign(state, fields?.[key]);
    },
    set: (state, fields?: Readonly<Record<string, object>>) => assign(state, fields?.[key]),
    clean: (state) => {
      // Fields without a first value too: they may belong to another customer.
      for (const field of Object.keys(state)) delete (state as Record<string, unknown>)[field];
      assign(state, initial);
    },
    commonChange: (state, request: ChangeRequest) => commonChange(state, { ...request, key }),
  };
  const all: Readonly<Record<string, Recipe<object>>> = { ...usual, ...recipes };
  const byType = new Map(Object.keys(all).map((command) => [typeOf(page, command), all[command]!]));
  return (state = initial, { type, payload }) => {
    const recipe = byType.get(type);
    return recipe ? produce(state, (draft) => void recipe(draft, payload as never)) : state;
  };
}

export function commandsOf<P extends Parts>(page: string, parts: P, dispatch: (action: PageAction) => void): Commands<P> {
  const send = (command: string) => (payload?: unknown) => dispatch({ type: typeOf(page, command), payload });
  const own = Object.values(parts).flatMap(({ recipes }) => Object.keys(recipes));
  return {
    ...Object.fromEntries(['init', 'set', 'clean', ...own].map((command) => [command, send(command)])),
    commonChange: (change: string | readonly Change[], value?: unknown) =>
      send('commonChange')(extraPathsValue(typeof change === 'string' ? [{ paths: change, value }] : change)),
  } as Commands<P>;
}
