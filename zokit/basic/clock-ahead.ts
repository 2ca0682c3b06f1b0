import { useEffect, useState } from 'react';
import { AppState } from 'react-native';

import { queryServerTime } from '../../core/login-state';
import { tipped } from '../../core/page';

/** As it was found last, on any page. */
let lastFound: number | undefined;

/** What answers take longer or shorter is no other time, and nothing to draw again for. */
const SAME = 1000;

/**
 * How many milliseconds the shop's clock is ahead of the phone's; undefined until that is known. Asked for again
 * whenever the client comes back to the front, since the phone's may have been set meanwhile.
 */
export function useClockAhead(): number | undefined {
  const [ahead, setAhead] = useState(lastFound);
  useEffect(() => {
    let isHere = true;
    const ask = async () => {
      const answer = await queryServerTime().catch(tipped);
      const time = answer?.context;
      const found = time ? time - Date.now() : undefined;
      if (found !== undefined && !(Math.abs(found - (lastFound ?? NaN)) < SAME)) lastFound = found;
      // Whoever can't be told the time goes by the phone's.
      if (isHere) setAhead(lastFound ?? 0);
    };
    void ask();
    const front = AppState.addEventListener('change', (state) => state === 'active' && void ask());
    return () => {
      isHere = false;
      front.remove();
    };
  }, []);
  return ahead;
}
