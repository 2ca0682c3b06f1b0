/** Runs when another window of the browser stores or removes something under the key. Answers how to stop. */
export function onStoredElsewhere(key: string, run: () => void): () => void {
  const onStorage = (event: StorageEvent) => event.key === key && run();
  window.addEventListener('storage', onStorage);
  return () => window.removeEventListener('storage', onStorage);
}
