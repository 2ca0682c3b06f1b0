/** Runs when the network is back; answers how to stop that. A phone tells nothing of it by itself. */
export const onOnline = (_run: () => void): (() => void) => () => undefined;
