/** Where somebody was, as far as the navigation tells. */
export interface Place {
  customerId: string;
  state: object | undefined;
}

/** A phone starts the client at its first page. */
export const keepPlace = (_tell: () => Place): (() => void) => () => undefined;
export const lastPlace = (): Place | undefined => undefined;
