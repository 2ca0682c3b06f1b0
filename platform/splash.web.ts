/** Browsers show no splash screen. */
export const keepSplash = (): void => {};
export const hideSplash = (): void => {};
