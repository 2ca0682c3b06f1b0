import type { Id } from '../../api/client';
import { sameId } from '../../api/ids';
import { config } from '../../core/config';
import { OFFLINE, quietly, TIMED_OUT } from '../../core/fetch';
import { isLoginOrNotOpen } from '../../core/login-state';
import { msg, tip } from '../../core/msg';
import { isThere } from '../../core/once';
import { goTo } from '../../core/pages';
import { askAnyway, optional } from '../../core/visit';
import { addToGuestList, changeGuestList, delPurchase } from '../biz/guest-purchase';
import { addLines, listedLines } from './add-lines';
import { returnStockFlag, withinStock, type CountedSku, type GoodsChooseData } from './records';
import type { FlashEntry } from './retail-offer';
import { changeNum, createChoice, type SkuChooseState } from './sku-choice';
import { purchaseDelete, purchaseNumChange, purchaseSingle } from './webapi';

export const createImmutableData = (data: GoodsChooseData, before?: SkuChooseState): SkuChooseState =>
  createChoice(data, (sku) => (returnStockFlag(sku.stock, sku.count) ? 0 : 1), before);

/** Nothing can be put on the purchase list: there, a minimum above the stock doesn't matter. */
export const returnCartStockFlag = (stock: number | null | undefined): boolean => !(Number(stock) > 0);

export const stockOf = (sku: Partial<CountedSku>, flash?: FlashEntry): number => (flash ? flash.stock : sku.stock) ?? 0;

/** Sets the chosen SKU's count: cut to the stock and what a flash sale gives to one buyer, but never below the minimum. */
export function settleNum(state: SkuChooseState, count: number, flash?: FlashEntry): SkuChooseState {
  const { goodsInfo: sku } = state;
  if (!sku.goodsInfoId) return state;
  const wanted = flash ? Math.min(Math.max(count, flash.minNum), flash.maxNum || Infinity) : count;
  const num = Math.max(withinStock(wanted, stockOf(sku, flash)), sku.count ?? 0);
  return num === sku.num ? state : changeNum(state, { num, goodsInfoId: sku.goodsInfoId });
}

/** A full list tells of itself, a phone that cannot store doesn't. */
async function addAsGuest(skuId: Id, count: number): Promise<boolean> {
  const outcome = await addToGuestList(skuId, count);
  if (outcome === 'failed') tip('加入失败，请重试！');
  return outcome === 'stored';
}

/**
 * Adds the chosen SKU to the purchase list. Answers whether the sheet has done its work; without an answer the buyer will
 * want to try again. `guestTip` tells a visitor of success, whom nothing else tells.
 */
export async function purchase({ goodsInfo: sku }: Pick<SkuChooseState, 'goodsInfo'>, guestTip?: string): Promise<boolean> {
  if (!isChosen(sku)) {
    tip('请先选择采购商品！');
    return false;
  }
  if (isLoginOrNotOpen()) {
    const sent = await addLines([{ goodsInfoId: sku.goodsInfoId, buyCount: sku.num || 1 }], () => purchaseSingle(sku));
    if (!isThere(sent)) return sent.outcome === 'refused';
  } else if ((await addAsGuest(sku.goodsInfoId, sku.num || 1)) && guestTip) tip(guestTip);
  msg.emit('purchaseNum:refresh');
  return true;
}

declare module '../../core/msg' {
  interface MsgEvents {
    /** Another SKU has taken the place of a line of the purchase list. */
    'purchase:replaced': [line: Id, by: string];
  }
}

/** Brings a removed line back. Answers whether it is there for sure. */
async function putBack(skuId: Id, count: number): Promise<boolean> {
  // The network that failed the request before often fails the next one too.
  for (const wait of [0, 1000, 3000]) {
    if (wait) await new Promise((resolve) => setTimeout(resolve, wait));
    const answer = await purchaseNumChange(skuId, count, false).catch(() => undefined);
    if (answer?.code === config.SUCCESS_CODE) return true;
  }
  return false;
}

interface Replacement {
  /** Lines to remove; null, as the back-end has it, for none. */
  ids: readonly (Id | null)[];
  old: readonly Id[];
  /** Count of a removed line. */
  oldCount: number;
  sku: CountedSku;
}

interface Outcome {
  /** The list may have changed. */
  isChanged: boolean;
  isReplaced?: boolean;
  isUnanswered?: boolean;
}

async function replaceOnServer({ ids, old, oldCount, sku }: Replacement): Promise<Outcome> {
  const restore = async (): Promise<boolean> => {
    let all = true;
    for (const id of old) all = (await putBack(id, oldCount)) && all;
    return all;
  };
  // First: between the removal and the new line nothing may be waited for.
  const listed = await listedLines((request) => askAnyway(quietly(request), optional));
  const removal = await purchaseDelete(ids);
  if (removal.code !== config.SUCCESS_CODE) {
    // Who replaces no line has not asked for a removal.
    tip(old.length ? '删除失败，请重试！' : removal.message);
    if (removal.code !== TIMED_OUT && removal.code !== OFFLINE) return { isChanged: false };
    return { isChanged: !(await restore()), isUnanswered: true };
  }
  const sent = await addLines([{ goodsInfoId: sku.goodsInfoId, buyCount: sku.num || 1 }], undefined, listed, old.join());
  const isReplaced = isThere(sent);
  if (!isReplaced && !(await restore())) tip('原商品未能放回购物车，请重新加入！');
  return { isChanged: true, isReplaced, isUnanswered: !isReplaced && sent.outcome !== 'refused' };
}

async function replaceOnPhone({ old, sku }: Replacement): Promise<Outcome> {
  const num = sku.num || 1;
  if (!old.length) {
    await addAsGuest(sku.goodsInfoId, num);
    return { isChanged: true };
  }
  // In one write, so that nothing can fail between the old line and the new one.
  const replaced = await changeGuestList((list) => {
    const rest = list.filter((line) => !old.some((id) => sameId(id, line.goodsInfoId)));
    const same = rest.find((line) => sameId(line.goodsInfoId, sku.goodsInfoId));
    if (!same) return [{ goodsInfoId: sku.goodsInfoId, goodsNum: num }, ...rest];
    return rest.map((line) => (line === same ? { ...line, goodsNum: Number(line.goodsNum) + num } : line));
  });
  if (!replaced) {
    tip('删除失败，请重试！');
    return { isChanged: false };
  }
  // Takes the promotions chosen for the old lines along.
  await delPurchase(old);
  return { isChanged: true, isReplaced: true };
}

function announce(): void {
  msg.emit('purchaseNum:refresh');
  msg.emit('purchase:refresh');
}

/**
 * Puts the SKU on the purchase list in place of these lines, of `oldCount` pieces each. Whatever keeps the SKU from
 * the list, the old lines stay or come back. Answers whether the sheet has done its work, as `purchase` does.
 */
export async function changePurchase(ids: readonly (Id | null)[], sku: CountedSku, oldCount = 1): Promise<boolean> {
  const replacement = { ids, old: ids.filter((id) => id !== null), oldCount, sku };
  const outcome = await (isLoginOrNotOpen() ? replaceOnServer : replaceOnPhone)(replacement);
  if (outcome.isReplaced) for (const id of replacement.old) msg.emit('purchase:replaced', id, sku.goodsInfoId);
  if (outcome.isChanged) announce();
  return !outcome.isUnanswered;
}

export interface ConfirmTerms {
  /** The line of the purchase list that the chosen SKU replaces, and its count. */
  goodsInfoId?: Id;
  buyCount?: number;
  flash?: FlashEntry;
}

/** A SKU that takes the place of a line takes its count over, as far as it can be had. */
export const inPlaceOf = (state: SkuChooseState, { goodsInfoId, buyCount, flash }: ConfirmTerms): SkuChooseState =>
  goodsInfoId && buyCount ? settleNum(state, buyCount, flash) : state;

/** "确定". Answers whether the sheet has done its work. */
export async function confirm(state: SkuChooseState, terms: ConfirmTerms): Promise<boolean> {
  const { goodsInfoId, buyCount, flash } = terms;
  const { goodsInfo: sku } = inPlaceOf(state, terms);
  if (!isChosen(sku)) {
    tip('请先选择采购商品！');
    return false;
  }
  if (sameId(sku.goodsInfoId, goodsInfoId)) return true;
  if (stockOf(sku, flash) < Math.max(sku.count ?? 0, 1)) {
    tip('库存不足');
    return false;
  }
  return changePurchase([goodsInfoId ?? null], sku, buyCount);
}

export const isChosen = (sku: Partial<CountedSku>): sku is CountedSku => !!sku.goodsInfoId;

/** Opens a new demand sheet with the chosen SKU. Answers false when its count is below the minimum. */
export function demand({ goods, goodsInfo }: Pick<SkuChooseState, 'goods' | 'goodsInfo'>): boolean {
  const { num = 0, count } = goodsInfo;
  if (count && count > num) {
    tip(`最小购买数量为${count}`);
    return false;
  }
  if (!isChosen(goodsInfo)) return true;
  if (isLoginOrNotOpen()) goTo('DemandSheetEdit', { skus: [{ ...goodsInfo, goodsUnit: goods.goodsUnit, buyCount: num }] });
  else tip('请先选择采购商品！');
  return true;
}

/** Removes lines of the purchase list. */
export async function deletePurchase(ids: readonly Id[]): Promise<void> {
  const removed = isLoginOrNotOpen() ? (await purchaseDelete(ids)).code === config.SUCCESS_CODE : await delPurchase(ids);
  if (!removed) return tip('删除失败，请重试！');
  msg.emit('purchase:refresh');
  msg.emit('purchaseNum:refresh');
}

/** Puts the chosen SKU on a buyer's purchase list without a word. */
export async function purchaseBatchAdd({ goodsInfo }: { goodsInfo: CountedSku }): Promise<void> {
  if (isLoginOrNotOpen()) await purchaseSingle(goodsInfo);
  else msg.emit('loginModal:toggleVisible');
}
