import { useCallback, useState, useSyncExternalStore } from 'react';

import { useShown } from '../../core/page';

const SECOND = 1000;

/** Asks once for each moment: React reads twice while it draws, and a second may end in between. */
function moments<T>() {
  let asked: (() => T) | undefined;
  let told: T;
  return {
    pass: () => (asked = undefined),
    tell(read: () => T): T {
      if (read !== asked) [asked, told] = [read, read()];
      return told;
    },
  };
}

/** Follows what `read` tells of the present moment, asked anew with each second that the page is in sight. */
export function usePresent<T extends string | number | boolean | undefined>(read: () => T): T {
  const shown = useShown();
  const [{ pass, tell }] = useState(moments<T>);
  const subscribe = useCallback(
    (changed: () => void) => {
      pass();
      if (!shown) return () => undefined;
      const toNext = () => SECOND - (Date.now() % SECOND);
      let timer = setTimeout(function tick() {
        timer = setTimeout(tick, toNext());
        pass();
        changed();
      }, toNext());
      return () => clearTimeout(timer);
    },
    [shown, pass],
  );
  return useSyncExternalStore(subscribe, () => tell(read));
}
