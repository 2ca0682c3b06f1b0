/** The page itself brings the splash screen, so it is there before the client's code. */
export const keepSplash = (): void => {};
export const hideSplash = (): void => document.getElementById('splash')?.remove();
