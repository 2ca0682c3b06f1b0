import { createContext, useContext, useEffect, useState } from 'react';

/** Hears of every picture below that begins to load, and of each that has come or failed. */
export const PendingPictures = createContext<((change: 1 | -1) => void) | null>(null);

/** How many of the pictures below are on their way: wrap them in a `PendingPictures` with the second value. */
export function usePendingPictures() {
  const [count, setCount] = useState(0);
  const [change] = useState(() => (by: 1 | -1) => setCount((before) => before + by));
  return [count, change] as const;
}

/** Whether a picture is taken of what is below: what didn't come has no place in it. */
export const useIsDrawnAnew = (): boolean => useContext(PendingPictures) !== null;

/** Tells whoever waits around a picture that it is loading. */
export function useTellPending(isPending: boolean): void {
  const tell = useContext(PendingPictures);
  useEffect(() => {
    if (!tell || !isPending) return undefined;
    tell(1);
    return () => tell(-1);
  }, [tell, isPending]);
}
