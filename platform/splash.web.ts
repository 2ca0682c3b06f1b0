/** The page itself brings the splash screen, so it is there before the client's code. */
export const keepSplash = (): void => {};
export const hideSplash = (): void => {
  // A client that has failed leaves nothing behind; the splash screen says so.
  if (document.getElementById('root')?.firstChild) document.getElementById('splash')?.remove();
};
