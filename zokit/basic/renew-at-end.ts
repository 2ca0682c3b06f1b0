import { useCallback, useEffect, useEffectEvent, useState } from 'react';

import { useShown } from '../../core/page';

/** Right at the end the shop may still see it as it was before. */
const PAUSE = 2000;

/**
 * What the countdowns of a page call at their end: brings the page up to date, once for all that end together. A page
 * that is covered by then catches up on it when it is back on top.
 */
export function useRenewAtEnd(renew: () => unknown): () => void {
  const isShown = useShown();
  const [isDue, setIsDue] = useState(false);
  const onDue = useEffectEvent(renew);
  useEffect(() => {
    if (!isDue || !isShown) return;
    const timer = setTimeout(() => {
      setIsDue(false);
      onDue();
    }, PAUSE);
    return () => clearTimeout(timer);
  }, [isDue, isShown]);
  return useCallback(() => setIsDue(true), []);
}
