import type { GoodsInfo } from '../../api/goods/records';
import { purchaseBaseController } from '../../api/purchase/operations';
import type { GuestPurchase } from '../../api/purchase/records';
import { cache } from '../../core/cache';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { BOOKING, isThere, once } from '../../core/once';
import { storage } from '../../core/storage';
import { askAnyway } from '../../core/visit';
import { countsOf, hasGot, listedLines, type Counts } from '../goods-choose/add-lines';
import { guestListMerged, inTurn, read, succeeds, type GuestMarketing } from './guest-purchase';

/** What a visitor had on the list when a customer logged in. It is that customer's from then on. */
interface Handed {
  customerId: string;
  lines: readonly GuestPurchase[];
  marketings: readonly GuestMarketing[];
  /** As long as nobody knows whether the back-end has taken it: the pieces that the customer had before, by SKU. */
  before?: Counts;
  /** A try has ended without an answer. Until then another window of the browser may be at it. */
  isUnanswered?: boolean;
}

/** All lines are taken or none. Pieces may have been added to an older one. */
const isTaken = (line: GoodsInfo, { lines, before }: Handed): boolean => lines.some(({ goodsInfoId, goodsNum }) => hasGot(line, goodsInfoId, goodsNum, before));

/** Merged lines are in the promotions that the back-end proposes. One that has ended meanwhile is no loss. */
const joinPromotions = (marketings: readonly GuestMarketing[]): Promise<unknown> =>
  Promise.allSettled(
    marketings.flatMap(({ goodsInfoId, marketingId, isChosen }) => (isChosen ? purchaseBaseController.modifyGoodsMarketing.ask(goodsInfoId, marketingId) : [])),
  );

/**
 * Hands the visitor's list to the back-end. What that refuses waits for the next login of the same customer, what gets no
 * answer for the next look at the purchase list.
 */
async function upload(customerId: string): Promise<void> {
  const [lines, marketings] = [await read<GuestPurchase>(cache.PURCHASE_CACHE), await read<GuestMarketing>(cache.SKU_MARKETING_CACHE)];
  const handed = await read<Handed>(cache.HANDED_PURCHASE);
  const others = handed.filter((one) => one.customerId !== customerId);
  const waiting = handed.flatMap((one): Handed[] => (one.customerId === customerId ? [{ ...one, isUnanswered: false }] : []));
  if (lines.length) waiting.push({ customerId, lines, marketings });
  const keep = () => storage.setJson(cache.HANDED_PURCHASE, [...others, ...waiting]);
  // Before anything is sent: nobody else finds it, and a client that is closed meanwhile loses nothing.
  await keep();
  await Promise.all([cache.PURCHASE_CACHE, cache.SKU_MARKETING_CACHE].map(storage.removeItem));

  for (const one of [...waiting]) {
    const leave = () => {
      one.isUnanswered = true;
      return keep();
    };
    const isMerged = (list: readonly GoodsInfo[]) => !!one.before && list.some((line) => isTaken(line, one));
    const look = () => listedLines((request) => askAnyway(request()));
    let listed = await look();
    // It may have come in only now.
    if (one.before && listed && !isMerged(listed)) {
      await new Promise((ready) => setTimeout(ready, BOOKING));
      listed = await look();
    }
    // Somebody else may have logged in since.
    if (!listed || globals.customerId !== customerId) return leave();
    if (!isMerged(listed)) {
      one.before = countsOf(listed);
      await keep();
      const merge = once({ isOnTop: () => true }, { list: listedLines, isIt: isTaken });
      const sent = await merge(one, () => purchaseBaseController.mergePurchase.ask({ purchaseMergeDTOList: [...one.lines] }));
      if (sent.outcome === 'lost') return leave();
      if (!isThere(sent)) {
        delete one.before;
        await keep();
        continue;
      }
    }
    waiting.splice(waiting.indexOf(one), 1);
    await keep();
    await joinPromotions(one.marketings);
  }
}

/** As `guestListMerged`. What has got no answer is tried again. */
export async function waitingMerged(): Promise<void> {
  await guestListMerged();
  const handed = await read<Handed>(cache.HANDED_PURCHASE);
  if (handed.some(({ customerId, isUnanswered }) => isUnanswered && customerId === globals.customerId)) await mergePurchase();
}

/** Runs after every login: merges the visitor's list into the customer's, then has the count refreshed and calls back. */
export async function mergePurchase(callBack?: () => void): Promise<void> {
  const { customerId } = globals;
  if (!(await succeeds(inTurn(() => upload(customerId)))) || !globals.token) return;
  msg.emit('purchaseNum:refresh');
  callBack?.();
}
