import { combineSlices, configureStore, type Reducer } from '@reduxjs/toolkit';

const slices = combineSlices({ global: (state: object = {}): object => state });

/** Holds the state of every reducer page, each under its own keys. */
export const applicationStore = configureStore({
  reducer: slices,
  // Pages keep functions in their state too, and Immer guards it from stray writes already.
  middleware: (standard) => standard({ serializableCheck: false, immutableCheck: false }),
});

/** Adds reducers by state key; each new key starts with its reducer's initial state, a known one gets the new reducer. */
export function registerReducer(reducers: Readonly<Record<string, Reducer>>): void {
  for (const [reducerPath, reducer] of Object.entries(reducers)) {
    slices.inject({ reducerPath, reducer }, { overrideExisting: true });
  }
  applicationStore.dispatch({ type: 'registerReducer' });
}

/** The present state under a key. */
export const getReducerData = <S>(key: string): S => (applicationStore.getState() as Record<string, unknown>)[key] as S;
