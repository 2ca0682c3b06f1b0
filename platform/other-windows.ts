/** Runs when another window stores something under the key. Phones have one window only. */
export const onStoredElsewhere = (_key: string, _run: () => void): (() => void) => () => undefined;
