import { useEffect, useRef, useState } from 'react';

import { cache } from '../../core/cache';
import { useMsg } from '../../core/page';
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
