/** Phones keep it themselves. */
export const keepCaret = (): void => {};
