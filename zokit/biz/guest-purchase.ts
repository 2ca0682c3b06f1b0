import type { Id } from '../../api/client';
import { goodsStatus } from '../../api/goods/records';
import { sameId } from '../../api/ids';
import type { GoodsMarketing, GuestPurchase, PurchaseResponse } from '../../api/purchase/records';
import { cache } from '../../core/cache';
import { Const } from '../../core/const';
import { isLoginOrNotOpen } from '../../core/login-state';
import { tip } from '../../core/msg';
import { storage } from '../../core/storage';

/** "full" = the list holds as many kinds as it may; the visitor has been told, nothing was stored. */
export type StoreOutcome = 'stored' | 'full' | 'failed';

// Each operation writes the whole list back, so two at a time would lose one's change.
let line: Promise<unknown> = Promise.resolve();
export function inTurn<T>(work: () => Promise<T>): Promise<T> {
  const done = line.then(work);
  line = done.catch(() => undefined);
  return done;
}

/** A text that is no list counts as empty: else nothing could be added any more, nor reach the customer's list. */
export async function read<T>(key: string): Promise<readonly T[]> {
  const text = await storage.getItem(key);
  try {
    const list = JSON.parse(text ?? '[]') as readonly T[];
    return Array.isArray(list) ? list : [];
  } catch {
    return [];
  }
}

async function rewrite<T>(key: string, change: (list: readonly T[]) => readonly T[]): Promise<readonly T[]> {
  const list = await read<T>(key);
  const next = change(list);
  if (list.length || next.length) await storage.setJson(key, next);
  return next;
}

export const succeeds = (work: Promise<unknown>): Promise<boolean> =>
  work.then(
    () => true,
    () => false,
  );

/** Changes the stored list as it is at that moment. False when the storage failed; the list is then as before. */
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
  tip('购物车容量达到50种上限！');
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

/** The promotion that a goods of the visitor's list is in: one that the visitor has chosen, else the back-end's proposal. */
export type GuestMarketing = GoodsMarketing & { isChosen?: boolean };

/** Remembers the promotion a visitor chose for a goods. */
export const putSkuMarketingCache = (skuId: Id, marketingId: Id): Promise<boolean> =>
  succeeds(
    inTurn(() =>
      rewrite<GuestMarketing>(cache.SKU_MARKETING_CACHE, (list) => {
        const chosen = { goodsInfoId: skuId, marketingId, isChosen: true };
        return list.some((one) => sameId(one.goodsInfoId, skuId))
          ? list.map((one) => (sameId(one.goodsInfoId, skuId) ? chosen : one))
          : [...list, chosen];
      }),
    ),
  );

export interface GuestList {
  lines: readonly GuestPurchase[];
  /** The promotions chosen for them. */
  marketings: readonly GoodsMarketing[];
}

/** The visitor's list, with all changes that are under way. */
export const guestList = (): Promise<GuestList> =>
  inTurn(async () => ({
    lines: await read<GuestPurchase>(cache.PURCHASE_CACHE),
    marketings: (await read<GuestMarketing>(cache.SKU_MARKETING_CACHE)).map(({ goodsInfoId, marketingId }) => ({ goodsInfoId, marketingId })),
  }));

/**
 * Takes over what the back-end has made of the visitor's list: which goods are gone, and which promotions apply. What has
 * been changed since the list was sent stays as it is now, and a customer's login leaves none to change.
 */
export const guestListPriced = (sent: GuestList, { goodsInfos, goodsMarketings = [] }: PurchaseResponse): Promise<boolean> =>
  succeeds(
    inTurn(async () => {
      if (isLoginOrNotOpen()) return;
      const of = <T extends { goodsInfoId: Id }>(list: readonly T[], id: Id) => list.find((one) => sameId(one.goodsInfoId, id));
      const lines = await rewrite<GuestPurchase>(cache.PURCHASE_CACHE, (now) =>
        now.flatMap((line) => {
          if (of(sent.lines, line.goodsInfoId)?.goodsNum !== line.goodsNum) return line;
          const priced = of(goodsInfos, line.goodsInfoId);
          return priced ? { ...line, invalid: priced.goodsStatus === goodsStatus.invalid } : [];
        }),
      );
      const isSame = (one?: GoodsMarketing, other?: GoodsMarketing) => sameId(one?.marketingId ?? '', other?.marketingId ?? '');
      await rewrite<GuestMarketing>(cache.SKU_MARKETING_CACHE, (now) =>
        lines.flatMap(({ goodsInfoId }) => {
          const [chosen, priced] = [of(now, goodsInfoId), of(goodsMarketings, goodsInfoId)];
          const isReplaced = isSame(chosen, of(sent.marketings, goodsInfoId)) && !isSame(chosen, priced);
          return (isReplaced ? priced : chosen) ?? [];
        }),
      );
    }),
  );

/** Waits for the visitor's list to reach the customer's, if a login is just doing that. */
export async function guestListMerged(): Promise<void> {
  // A login tells of itself before it hands the list on.
  await undefined;
  await line;
}
