import type { Id } from '../../api/client';
import { sameId } from '../../api/ids';
import type { GoodsMarketing, GuestPurchase } from '../../api/purchase/records';
import { cache } from '../../core/cache';
import { config } from '../../core/config';
import { Const } from '../../core/const';
import { Fetch } from '../../core/fetch';
import { msg } from '../../core/msg';
import { storage } from '../../core/storage';

/** "full" = the list holds as many kinds as it may; the visitor has been told, nothing was stored. */
export type StoreOutcome = 'stored' | 'full' | 'failed';

// Each operation writes the whole list back, so two at a time would lose one's change.
let line: Promise<unknown> = Promise.resolve();
function inTurn<T>(work: () => Promise<T>): Promise<T> {
  const done = line.then(work);
  line = done.catch(() => undefined);
  return done;
}

async function rewrite<T>(key: string, change: (list: readonly T[]) => readonly T[]): Promise<void> {
  const text = await storage.getItem(key);
  const next = change(text ? (JSON.parse(text) as T[]) : []);
  if (text || next.length) await storage.setItem(key, JSON.stringify(next));
}

const succeeds = (work: Promise<unknown>): Promise<boolean> =>
  work.then(
    () => true,
    () => false,
  );

/**
 * Changes the stored list as it is at that moment, for a page that has priced it meanwhile. False when the storage
 * failed; the list is then as before.
 */
export const changeGuestList = (change: (list: readonly GuestPurchase[]) => readonly GuestPurchase[]): Promise<boolean> =>
  succeeds(inTurn(() => rewrite(cache.PURCHASE_CACHE, change)));

async function store(skuId: Id, count: (old: number) => number): Promise<StoreOutcome> {
  let isFull = false as boolean;
  const kept = await changeGuestList((list) => {
    const entry = list.find((one) => sameId(one.goodsInfoId, skuId));
    const goodsNum = count(Number(entry?.goodsNum) || 0);
    // No pieces are no line: a web page of the shop may ask for that.
    if (!goodsNum) return list.filter((one) => one !== entry);
    if (entry) return list.map((one) => (one === entry ? { ...one, goodsNum } : one));
    if (list.length < Const.PURCHASE_MAX_SIZE) return [{ goodsInfoId: skuId, goodsNum }, ...list];
    isFull = true;
    return list;
  });
  if (!kept) return 'failed';
  if (!isFull) return 'stored';
  msg.emit('app:tip', '购物车容量达到50种上限！');
  return 'full';
}

/** Adds to a goods' count; a new kind goes first. */
export const addToGuestList = (skuId: Id, count: number): Promise<StoreOutcome> => store(skuId, (old) => old + count);

/** Sets a goods' count; a new kind goes first. */
export const setInGuestList = (skuId: Id, count: number): Promise<StoreOutcome> => store(skuId, () => count);

/** As `addToGuestList`; true also when the list was full, so it doesn't tell that anything was added. */
export const postPurchase = async (skuId: Id, count: number): Promise<boolean> =>
  (await addToGuestList(skuId, count)) !== 'failed';

/** As `setInGuestList`; true also when the list was full, so it doesn't tell that anything was stored. */
export const putPurchase = async (skuId: Id, count: number): Promise<boolean> =>
  (await setInGuestList(skuId, count)) !== 'failed';

/** Takes goods off the list, with the promotions chosen for them. */
export async function delPurchase(skuIds: readonly Id[]): Promise<boolean> {
  if (!skuIds.length) return true;
  const without = <T extends { goodsInfoId: Id }>(list: readonly T[]): readonly T[] =>
    list.filter((one) => !skuIds.some((id) => sameId(id, one.goodsInfoId)));
  return succeeds(
    inTurn(async () => {
      await rewrite<GuestPurchase>(cache.PURCHASE_CACHE, without);
      await rewrite<GoodsMarketing>(cache.SKU_MARKETING_CACHE, without);
    }),
  );
}

/** Remembers the promotion a visitor chose for a goods. */
export const putSkuMarketingCache = (skuId: Id, marketingId: Id): Promise<boolean> =>
  succeeds(
    inTurn(() =>
      rewrite<GoodsMarketing>(cache.SKU_MARKETING_CACHE, (list) => {
        const chosen = { goodsInfoId: skuId, marketingId };
        return list.some((one) => sameId(one.goodsInfoId, skuId))
          ? list.map((one) => (sameId(one.goodsInfoId, skuId) ? chosen : one))
          : [...list, chosen];
      }),
    ),
  );

/** Hands the visitor's list to the back-end and forgets it; an unaccepted one stays for the next login. */
async function upload(): Promise<void> {
  const text = await storage.getItem(cache.PURCHASE_CACHE);
  const list = text ? (JSON.parse(text) as GuestPurchase[]) : [];
  if (!list.length) return;
  const body = JSON.stringify({ purchaseMergeDTOList: list });
  const { code, message } = await Fetch('/site/mergePurchase', { method: 'POST', body });
  if (code !== config.SUCCESS_CODE) {
    msg.emit('app:tip', message);
    return;
  }
  await storage.removeItem(cache.PURCHASE_CACHE);
  await storage.removeItem(cache.SKU_MARKETING_CACHE);
}

/**
 * Runs after every login: merges the visitor's list into the customer's, then has the count refreshed and calls
 * back. A rejected upload or an unreadable list ends it before that.
 */
export async function mergePurchase(callBack?: () => void): Promise<void> {
  if (!(await succeeds(inTurn(upload)))) return;
  msg.emit('purchaseNum:refresh');
  callBack?.();
}
