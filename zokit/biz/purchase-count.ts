import { useCallback, useEffect, useState } from 'react';

import { cache } from '../../core/cache';
import { latest } from '../../core/latest';
import { useMsg } from '../../core/page';
import { storage } from '../../core/storage';

/** Kinds of goods on the purchase list, as the root last counted them. */
export function usePurchaseCount(): number {
  const [count, setCount] = useState(0);
  const [readings] = useState(latest);
  const read = useCallback(async () => {
    const isLast = readings();
    const record = await storage.getJson<{ purchaseNum?: number }>(cache.PURCHASE_NUM);
    // An event that came meanwhile is newer than the record.
    if (isLast()) setCount(Number(record?.purchaseNum) || 0);
  }, [readings]);
  useEffect(() => void read(), [read]);
  useMsg('purchaseNum:num', (told) => {
    const next = Number(told ?? NaN);
    if (Number.isNaN(next)) return void read();
    readings();
    setCount(next);
  });
  return count;
}
