import { useCallback, useEffect, useEffectEvent, useState } from 'react';

import { useShown } from '../../core/page';

/** Right at the end the shop may still see it as it was before. */
const PAUSE = 2000;

/**
 * What the countdowns of a page call at their end: brings the page up to date, once for all that end together. A page
 * that is covered by then catches up on it when it is back on top. While `renew` answers false it is asked again, less and
 * less often: just then many are waiting, and the shop is busy.
 */
export function useRenewAtEnd(renew: () => unknown): () => void {
  const isShown = useShown();
  /** The try that is due; 0: none. */
  const [due, setDue] = useState(0);
  const onDue = useEffectEvent(async () => {
    setDue(0);
    if ((await renew()) === false) setDue(due + 1);
  });
  useEffect(() => {
    if (!due || !isShown) return;
    const timer = setTimeout(() => void onDue(), due * PAUSE);
    return () => clearTimeout(timer);
  }, [due, isShown]);
  return useCallback(() => setDue(1), []);
}
