import { useEffect, useState, type ReactNode } from 'react';

/** Most waits are over before anyone would have seen what tells of them. */
const PATIENCE = 300;

/** Whether a wait has become one. */
export function useLate(isWaiting: boolean): boolean {
  const [isLate, setIsLate] = useState(false);
  useEffect(() => {
    if (!isWaiting) return undefined;
    const timer = setTimeout(() => setIsLate(true), PATIENCE);
    return () => {
      clearTimeout(timer);
      setIsLate(false);
    };
  }, [isWaiting]);
  return isLate;
}

/** Draws its children only once a wait has become one. */
export const Late = ({ children }: { children: ReactNode }) => (useLate(true) ? children : null);
