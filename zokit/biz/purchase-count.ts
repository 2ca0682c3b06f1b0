import { NavigationContext } from '@react-navigation/native';
import { useContext, useEffect, useRef, useState } from 'react';

import { cache } from '../../core/cache';
import { useMsg, useShownAgain } from '../../core/page';
import { storage } from '../../core/storage';

/** Kinds of goods on the purchase list, as the root last counted them. */
export function usePurchaseCount(): number {
  const [count, setCount] = useState(0);
  const reading = useRef(0);
  const read = async () => {
    const mine = ++reading.current;
    const record = await storage.getJson<{ purchaseNum?: number }>(cache.PURCHASE_NUM);
    // An event that came meanwhile is newer than the record.
    if (mine === reading.current) setCount(Number(record?.purchaseNum) || 0);
  };
  useEffect(() => void read(), []);
  useMsg('purchaseNum:num', (told) => {
    const next = Number(told ?? NaN);
    if (Number.isNaN(next)) return void read();
    reading.current += 1;
    setCount(next);
  });
  return count;
}

/**
 * Runs as the page is on top again, if the purchase list has changed on others meanwhile. Steppers know what was pressed
 * on themselves, and nothing else.
 */
export function usePurchasesChanged(run: () => void): void {
  const page = useContext(NavigationContext);
  const hasChanged = useRef(false);
  useMsg('purchaseNum:refresh', () => {
    if (!(page?.isFocused() ?? true)) hasChanged.current = true;
  });
  useShownAgain(() => {
    if (hasChanged.current) run();
    hasChanged.current = false;
  });
}
