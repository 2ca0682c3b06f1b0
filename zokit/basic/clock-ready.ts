import { useEffect, useState } from 'react';

import { askShopTime } from '../../core/ask-shop-time';
import { clockAhead } from '../../core/shop-time';

/** Whether `shopNow()` tells the shop's time by now. Where that can't be had, the phone's will do. */
export function useClockReady(): boolean {
  const [isReady, setReady] = useState(() => clockAhead() !== undefined);
  useEffect(() => {
    // Also where it is known: a late answer may have told it too early.
    void askShopTime().then(() => setReady(true));
  }, []);
  return isReady;
}
