import type { InitialState } from '@react-navigation/native';

/** Where somebody was, as far as the navigation tells. */
export interface Place {
  customerId: string;
  state: InitialState | undefined;
}

/** A phone starts the client at its first page. */
export const keepPlace = (_tell: () => Place | undefined): (() => void) => () => undefined;
export const lastPlace = (): Place | undefined => undefined;
