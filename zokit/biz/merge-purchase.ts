import { sameId } from '../../api/ids';
import { purchaseBaseController } from '../../api/purchase/operations';
import type { GuestPurchase } from '../../api/purchase/records';
import { cache } from '../../core/cache';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { isThere, once } from '../../core/once';
import { storage } from '../../core/storage';
import { listedLines } from '../goods-choose/add-lines';
import { inTurn, read, succeeds, type GuestMarketing } from './guest-purchase';

/** What a visitor had on the list when a customer logged in. It is that customer's from then on. */
interface Handed {
  customerId: string;
  lines: readonly GuestPurchase[];
  marketings: readonly GuestMarketing[];
}

const merge = once(
  { isOnTop: () => true },
  {
    list: listedLines,
    isIt: (line, { lines }: Handed) => lines.some((one) => sameId(line.goodsInfoId, one.goodsInfoId) && Number(line.buyCount) >= Number(one.goodsNum)),
    // Pieces may be added to older lines, too: with another count they are not as they were.
    idOf: ({ goodsInfoId, buyCount }) => `${goodsInfoId} ${buyCount}`,
  },
);

/** Merged lines are in the promotions that the back-end proposes. One that has ended meanwhile is no loss. */
const joinPromotions = (marketings: readonly GuestMarketing[]): Promise<unknown> =>
  Promise.allSettled(
    marketings.flatMap(({ goodsInfoId, marketingId, isChosen }) => (isChosen ? purchaseBaseController.modifyGoodsMarketing.ask(goodsInfoId, marketingId) : [])),
  );

/** Hands the visitor's list to the back-end. What it doesn't take waits for the next login of the same customer. */
async function upload(): Promise<void> {
  const { customerId } = globals;
  const [lines, marketings] = [await read<GuestPurchase>(cache.PURCHASE_CACHE), await read<GuestMarketing>(cache.SKU_MARKETING_CACHE)];
  const left = (await read<Handed>(cache.HANDED_PURCHASE)).filter((one) => one.customerId === customerId);
  const handed = lines.length ? [...left, { customerId, lines, marketings }] : left;
  // Before the first answer: whatever happens meanwhile, nobody else finds it.
  await Promise.all([cache.PURCHASE_CACHE, cache.SKU_MARKETING_CACHE, cache.HANDED_PURCHASE].map(storage.removeItem));

  const waiting: Handed[] = [];
  for (const one of handed) {
    const sent = await merge(one, () => purchaseBaseController.mergePurchase.ask({ purchaseMergeDTOList: [...one.lines] }));
    if (isThere(sent)) await joinPromotions(one.marketings);
    else waiting.push(one);
    if (sent.outcome === 'lost' || sent.outcome === 'barred') {
      waiting.push(...handed.slice(handed.indexOf(one) + 1));
      break;
    }
  }
  if (waiting.length) await storage.setJson(cache.HANDED_PURCHASE, waiting);
}

/** Runs after every login: merges the visitor's list into the customer's, then has the count refreshed and calls back. */
export async function mergePurchase(callBack?: () => void): Promise<void> {
  if (!(await succeeds(inTurn(upload))) || !globals.token) return;
  msg.emit('purchaseNum:refresh');
  callBack?.();
}
