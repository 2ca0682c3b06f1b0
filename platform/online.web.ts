export const onOnline = (run: () => void): (() => void) => {
  addEventListener('online', run);
  return () => removeEventListener('online', run);
};
