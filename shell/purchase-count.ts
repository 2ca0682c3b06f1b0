import { cache } from '../core/cache';
import { Fetch } from '../core/fetch';
import { isLoginOrNotOpen } from '../core/login-state';
import { msg } from '../core/msg';
import { storage } from '../core/storage';

let latest = 0;

async function count(): Promise<number> {
  if (isLoginOrNotOpen()) return (await Fetch<number | undefined>('/site/countGoods')).context ?? 0;
  return (await storage.getJson<unknown[]>(cache.PURCHASE_CACHE))?.length ?? 0;
}

/** Counts the purchase list, the buyer's or the visitor's, and tells whoever shows the number. */
export async function recountPurchases(): Promise<void> {
  const mine = ++latest;
  try {
    const purchaseNum = await count();
    // Counts that overtook each other: only the newest question matters.
    if (mine !== latest) return;
    await storage.setJson(cache.PURCHASE_NUM, { purchaseNum });
    msg.emit('purchaseNum:num', purchaseNum);
  } catch {
    // A refused count leaves the last one standing.
  }
}
