import { useEffect, useState, type ReactNode } from 'react';

/** Most waits are over before anyone would have seen what tells of them. */
const PATIENCE = 300;

/** Draws its children only once a wait has become one. */
export const Late = ({ children }: { children: ReactNode }) => {
  const [isLate, setIsLate] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setIsLate(true), PATIENCE);
    return () => clearTimeout(timer);
  }, []);
  return isLate ? children : null;
};
