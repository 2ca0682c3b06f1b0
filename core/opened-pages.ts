import { applicationStore, getReducerData, registerReducer } from './application-store';
import { reducerOf, typeOf, type PageAction, type Parts } from './reducer-parts';

type States = Readonly<Record<string, object>>;

/** One opening of a reducer page. */
export interface OpenedPage {
  state(): States;
  dispatch(action: PageAction): void;
  enter(): void;
  leave(): void;
}

const mapValues = <V, W>(record: Readonly<Record<string, V>>, map: (value: V, key: string) => W): Record<string, W> =>
  Object.fromEntries(Object.entries(record).map(([key, value]) => [key, map(value, key)]));

const stateKey = (page: string, part: string): string =>
  page.charAt(0).toLowerCase() + page.slice(1) + part.charAt(0).toUpperCase() + part.slice(1);

/**
 * Registers a page's reducers and gives the way to open it. The application store has one place for a page's state,
 * but the stack may hold the page several times, as for two groups: the one on top has the place, and each below
 * keeps its state aside until it is on top again.
 */
export function openedOf(page: string, parts: Parts): { store2Props: () => States; open: () => OpenedPage } {
  const uncovered = typeOf(page, 'uncovered');
  const reducers = mapValues(parts, (part, key) => {
    const reduce = reducerOf(page, key, part);
    return (state: object | undefined, action: PageAction): object =>
      action.type === uncovered ? (action.payload as States)[key]! : reduce(state, action);
  });
  registerReducer(Object.fromEntries(Object.entries(reducers).map(([key, reducer]) => [stateKey(page, key), reducer])));

  const store2Props = (): States => mapValues(parts, (_, key) => getReducerData(stateKey(page, key)));
  const stack: { aside: States }[] = [];

  const open = (): OpenedPage => {
    const own = { aside: mapValues(parts, ({ initial }) => initial) as States };
    const isOnTop = (): boolean => stack.at(-1) === own;
    return {
      state: () => (isOnTop() ? store2Props() : own.aside),
      dispatch(action) {
        if (isOnTop()) applicationStore.dispatch(action);
        // Whoever has left the page no longer waits for its answers.
        else if (stack.includes(own)) own.aside = mapValues(reducers, (reduce, key) => reduce(own.aside[key], action));
      },
      enter() {
        const below = stack.at(-1);
        if (below) below.aside = store2Props();
        stack.push(own);
        if (below) applicationStore.dispatch({ type: typeOf(page, 'clean') });
      },
      leave() {
        const below = stack.at(-2);
        if (isOnTop()) applicationStore.dispatch(below ? { type: uncovered, payload: below.aside } : { type: typeOf(page, 'clean') });
        stack.splice(stack.indexOf(own), 1);
      },
    };
  };
  return { store2Props, open };
}
