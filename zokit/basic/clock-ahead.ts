import { useEffect, useState } from 'react';
import { AppState } from 'react-native';

import { askShopTime } from '../../core/ask-shop-time';
import { clockAhead } from '../../core/shop-time';

/**
 * How many milliseconds the shop's clock is ahead of the phone's; undefined until that is known. Asked for again
 * whenever the client comes back to the front, since the phone's may have been set meanwhile.
 */
export function useClockAhead(): number | undefined {
  const [ahead, setAhead] = useState(clockAhead);
  useEffect(() => {
    let isHere = true;
    const ask = async () => {
      await askShopTime();
      // Whoever can't be told the time goes by the phone's.
      if (isHere) setAhead(clockAhead() ?? 0);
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
