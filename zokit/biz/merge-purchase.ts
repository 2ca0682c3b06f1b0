import type { GoodsInfo } from '../../api/goods/records';
import { purchaseBaseController } from '../../api/purchase/operations';
import type { GuestPurchase } from '../../api/purchase/records';
import { cache } from '../../core/cache';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { isThere, once } from '../../core/once';
import { storage } from '../../core/storage';
import { askAnyway } from '../../core/visit';
import { countsOf, hasGot, listedLines, type Counts } from '../goods-choose/add-lines';
import { inTurn, read, succeeds, type GuestMarketing } from './guest-purchase';

/** What a visitor had on the list when a customer logged in. It is that customer's from then on. */
interface Handed {
  customerId: string;
  lines: readonly GuestPurchase[];
  marketings: readonly GuestMarketing[];
  /** As long as nobody knows whether the back-end has taken it: the pieces that the customer had before, by SKU. */
  before?: Counts;
}

/** All lines are taken or none. Pieces may have been added to an older one. */
const isTaken = (line: GoodsInfo, { lines, before }: Handed): boolean => lines.some(({ goodsInfoId, goodsNum }) => hasGot(line, goodsInfoId, goodsNum, before));

/** Merged lines are in the promotions that the back-end proposes. One that has ended meanwhile is no loss. */
const joinPromotions = (marketings: readonly GuestMarketing[]): Promise<unknown> =>
  Promise.allSettled(
    marketings.flatMap(({ goodsInfoId, marketingId, isChosen }) => (isChosen ? purchaseBaseController.modifyGoodsMarketing.ask(goodsInfoId, marketingId) : [])),
  );

/** Hands the visitor's list to the back-end. What it doesn't take waits for the next login of the same customer. */
async function upload(customerId: string): Promise<void> {
  const [lines, marketings] = [await read<GuestPurchase>(cache.PURCHASE_CACHE), await read<GuestMarketing>(cache.SKU_MARKETING_CACHE)];
  const handed = await read<Handed>(cache.HANDED_PURCHASE);
  const others = handed.filter((one) => one.customerId !== customerId);
  const waiting = handed.filter((one) => one.customerId === customerId);
  if (lines.length) waiting.push({ customerId, lines, marketings });
  const keep = () => storage.setJson(cache.HANDED_PURCHASE, [...others, ...waiting]);
  // Before anything is sent: nobody else finds it, and a client that is closed meanwhile loses nothing.
  await keep();
  await Promise.all([cache.PURCHASE_CACHE, cache.SKU_MARKETING_CACHE].map(storage.removeItem));

  for (const one of [...waiting]) {
    const listed = await listedLines((request) => askAnyway(request()));
    // Somebody else may have logged in since.
    if (!listed || globals.customerId !== customerId) return;
    if (!one.before || !listed.some((line) => isTaken(line, one))) {
      one.before = countsOf(listed);
      await keep();
      const merge = once({ isOnTop: () => true }, { list: listedLines, isIt: isTaken });
      const sent = await merge(one, () => purchaseBaseController.mergePurchase.ask({ purchaseMergeDTOList: [...one.lines] }));
      if (sent.outcome === 'lost') return;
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

/** Runs after every login: merges the visitor's list into the customer's, then has the count refreshed and calls back. */
export async function mergePurchase(callBack?: () => void): Promise<void> {
  const { customerId } = globals;
  if (!(await succeeds(inTurn(() => upload(customerId)))) || !globals.token) return;
  msg.emit('purchaseNum:refresh');
  callBack?.();
}
