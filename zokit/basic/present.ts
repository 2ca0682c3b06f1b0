import { useCallback, useSyncExternalStore } from 'react';

import { useShown } from '../../core/page';

const SECOND = 1000;

/** Follows what `read` tells of the present moment, asked anew with each second that the page is in sight. */
export function usePresent<T extends string | number | boolean | undefined>(read: () => T): T {
  const shown = useShown();
  const subscribe = useCallback(
    (changed: () => void) => {
      if (!shown) return () => undefined;
      const toNext = () => SECOND - (Date.now() % SECOND);
      let timer = setTimeout(function tick() {
        timer = setTimeout(tick, toNext());
        changed();
      }, toNext());
      return () => clearTimeout(timer);
    },
    [shown],
  );
  return useSyncExternalStore(subscribe, read);
}
