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
 * but the stack may hold the page several times, as for two groups: the visit on top has the place, and each visit
 * below keeps its state aside until it is on top again.
 */
export function visitsOf(page: string, parts: Parts): { store2Props: () => States; open: () => OpenedPage } {
  const uncovered = typeOf(page, 'uncovered');
  const reducers = mapValues(parts, (part, key) => {
    const reduce = reducerOf(page, key, part);
    return (state: object | undefined, action: PageAction): object =>
      action.type === uncovered ? (action.payload as States)[key]! : reduce(state, action);
  });
  registerReducer(Object.fromEntries(Object.entries(reducers).map(([key, reducer]) => [stateKey(page, key), reducer])));

  const store2Props = (): States => mapValues(parts, (_, key) => getReducerData(stateKey(page, key)));
  const visits: { aside: States }[] = [];

  const open = (): OpenedPage => {
    const visit = { aside: mapValues(parts, ({ initial }) => initial) as States };
    const isOnTop = (): boolean => visits.at(-1) === visit;
    return {
      state: () => (isOnTop() ? store2Props() : visit.aside),
      dispatch(action) {
        if (isOnTop()) applicationStore.dispatch(action);
        // Whoever has left the page no longer waits for its answers.
        else if (visits.includes(visit)) visit.aside = mapValues(reducers, (reduce, key) => reduce(visit.aside[key], action));
      },
      enter() {
        const below = visits.at(-1);
        if (below) below.aside = store2Props();
        visits.push(visit);
        if (below) applicationStore.dispatch({ type: typeOf(page, 'clean') });
      },
      leave() {
        const below = visits.at(-2);
        if (isOnTop()) applicationStore.dispatch(below ? { type: uncovered, payload: below.aside } : { type: typeOf(page, 'clean') });
        visits.splice(visits.indexOf(visit), 1);
      },
    };
  };
  return { store2Props, open };
}
