import type { Goods, GoodsInfo, GoodsIntervalPrice } from '../../api/goods/records';
import { isOffShelf, priceRange, priceSteps, reachedPrice, type PriceStep } from '../../api/goods/rules';
import { globals } from '../../core/globals';
import { isLoginOrNotOpen } from '../../core/login-state';
import { msg, tip } from '../../core/msg';
import { isThere } from '../../core/once';
import { addToGuestList } from '../biz/guest-purchase';
import { addLines } from './add-lines';
import { returnStockFlag, specsAt, specsWith, withinStock, type CountedSku, type GoodsChooseData, type Spec, type SpecValue } from './records';
import type { PurchaseLine } from './webapi';

type BuyLine = Required<PurchaseLine>;

/** One value of the last spec, as the SKU that it makes with the other chosen values. */
export interface SkuRow extends SpecValue, Pick<GoodsInfo, 'goodsInfoId' | 'addedFlag' | 'maxCount' | 'stock' | 'marketingLabels' | 'couponLabels'> {
  /** Of one piece at the present count. */
  price: number;
  /** By rising count. */
  intervalPrices: readonly PriceStep[];
  num: number;
  minCount: number | null | undefined;
}

export interface WholesaleState {
  goods: Goods;
  /** The SKU that the chooser opened on, with the count of the latest change, whichever SKU that was for. */
  goodsInfo: CountedSku & { price?: number };
  goodsInfos: GoodsChooseData['goodsInfos'];
  goodsSpecs: readonly Spec[];
  /** All specs but the last, whose SKUs are in `rows`. */
  calGoodsSpecs: readonly Spec[];
  rows: readonly SkuRow[];
  /** What "确定" puts on the purchase list. */
  buyGoodsInfos: readonly BuyLine[];
  /** Every count that the buyer has set, also of SKUs whose combination isn't chosen now. */
  savedBuyGoodsInfos: readonly BuyLine[];
  goodsIntervalPrices: readonly GoodsIntervalPrice[];
  images: readonly string[];
  minPrice: number;
  maxPrice: number;
  /** To be struck through. */
  lineShowPrice: number | null;
  /** The opening SKU's tiers, of a goods without specs. */
  noSpecPrices: readonly PriceStep[];
  /** The opening SKU cannot be bought, of a goods without specs. */
  noSpecStockFlag: boolean;
  /** Of the row whose prices lie over the sheet. */
  shownTiers?: readonly PriceStep[];
}

type Worked = 'calGoodsSpecs' | 'rows' | 'buyGoodsInfos';

/** The goods says whether it is sold in steps, and by whose. */
const stepsIn = ({ priceType, allowPriceSet }: Goods, sku: GoodsInfo, steps: readonly GoodsIntervalPrice[]): PriceStep[] =>
  priceSteps({ ...sku, priceType, allowPriceSet }, steps);

export function createImmutableData(data: GoodsChooseData): Omit<WholesaleState, Worked> {
  const { goods, goodsInfos } = data;
  // A back-end sends null for what a goods doesn't have.
  const goodsIntervalPrices = data.goodsIntervalPrices ?? [];
  const opening = goodsInfos.find((sku) => sku.goodsInfoId === data.skuId) ?? goodsInfos[0]!;
  const withSpecs = !!data.goodsSpecDetails?.length;
  const { lowest, highest: top, linePrice } = priceRange(goods, goodsInfos, isLoginOrNotOpen());
  return {
    goods,
    goodsInfo: { ...opening, num: 0 },
    goodsInfos,
    goodsSpecs: withSpecs ? specsAt(data, opening) : [],
    savedBuyGoodsInfos: [],
    goodsIntervalPrices,
    images: (data.images ?? []).map((image) => image.artworkUrl),
    minPrice: lowest,
    maxPrice: top,
    lineShowPrice: linePrice ?? null,
    noSpecPrices: withSpecs ? [] : stepsIn(goods, opening, goodsIntervalPrices),
    noSpecStockFlag: !withSpecs && (isOffShelf(opening) || returnStockFlag(opening.stock, opening.count)),
  };
}

/** A goods without specs starts with its least count, which is in sight. */
const leastOf = ({ goodsInfo: { goodsInfoId, count }, noSpecStockFlag, noSpecPrices }: Omit<WholesaleState, Worked>): BuyLine[] =>
  count && !noSpecStockFlag ? [{ goodsInfoId, buyCount: count, price: reachedPrice(noSpecPrices, count) }] : [];

/** Which values can still be chosen, which SKUs the chosen ones leave, and which of these are to be bought. */
export function calculateSpeInfo(state: Omit<WholesaleState, Worked>): Pick<WholesaleState, Worked> {
  const { goods, goodsInfos, goodsSpecs, savedBuyGoodsInfos, goodsIntervalPrices } = state;
  const last = goodsSpecs.at(-1);
  if (!last) return { calGoodsSpecs: [], rows: [], buyGoodsInfos: leastOf(state) };
  const others = goodsSpecs.slice(0, -1);
  const has = (sku: GoodsInfo, value: number | null): boolean => value !== null && !!sku.mockSpecDetailIds?.includes(value);

  const calGoodsSpecs = others.map((spec) => ({
    ...spec,
    specDetails: spec.specDetails.map((detail) => ({
      ...detail,
      disabled: !goodsInfos.some((sku) =>
        others.every((other) => {
          const value = other === spec ? detail.specDetailId : other.defaultVal;
          return value === null || has(sku, value);
        }),
      ),
    })),
  }));

  const candidates = goodsInfos.filter((sku) => others.every((spec) => has(sku, spec.defaultVal)));
  const rows = last.specDetails.flatMap((detail) =>
    candidates
      .filter((sku) => has(sku, detail.specDetailId))
      .map((sku): SkuRow => {
        const saved = savedBuyGoodsInfos.find((line) => line.goodsInfoId === sku.goodsInfoId);
        const intervalPrices = stepsIn(goods, sku, goodsIntervalPrices);
        return {
          ...detail,
          goodsInfoId: sku.goodsInfoId,
          price: saved?.buyCount ? saved.price : reachedPrice(intervalPrices, sku.count || 1),
          intervalPrices,
          num: saved?.buyCount ?? 0,
          minCount: sku.count,
          addedFlag: sku.addedFlag,
          maxCount: sku.maxCount,
          stock: sku.stock,
          marketingLabels: sku.marketingLabels,
          couponLabels: sku.couponLabels,
        };
      }),
  );
  const buyGoodsInfos = rows
    // A buyer starts with every row, a visitor with those whose least count is in sight.
    .filter((row) => !isOffShelf(row) && (row.num > 0 || globals.token || (row.minCount && !returnStockFlag(row.stock, row.minCount))))
    .map(({ goodsInfoId, num, minCount, price }) => ({ goodsInfoId, buyCount: num || (minCount ?? 0), price }));
  return { calGoodsSpecs, rows, buyGoodsInfos };
}

export function createState(data: GoodsChooseData): WholesaleState {
  const state = createImmutableData(data);
  return { ...state, ...calculateSpeInfo(state) };
}

export function changeSpecDetail(state: WholesaleState, value: number | null, index: number): WholesaleState {
  const next = { ...state, goodsSpecs: specsWith(state.goodsSpecs, value, index) };
  return { ...next, ...calculateSpeInfo(next) };
}

interface Terms {
  stock?: number | null;
  minCount?: number | null;
  intervalPrices: readonly PriceStep[];
}

/** The count that a stepper's number leads to, and what a piece then costs. */
export function settleCount(count: number, { stock, minCount, intervalPrices }: Terms): { num: number; price: number } {
  const num = Math.max(withinStock(count, stock), minCount ?? 0);
  return { num, price: reachedPrice(intervalPrices, num) };
}

interface Change {
  num: number;
  price: number;
  goodsInfoId: string;
}

function withLine(lines: readonly BuyLine[], { num, price, goodsInfoId }: Change): BuyLine[] {
  const line = { goodsInfoId, buyCount: num, price };
  if (!lines.some((one) => one.goodsInfoId === goodsInfoId)) return [...lines, line];
  return lines.flatMap((one) => (one.goodsInfoId !== goodsInfoId ? one : num ? line : []));
}

export function changeNum(state: WholesaleState, change: Change): WholesaleState {
  const { num, price, goodsInfoId } = change;
  return {
    ...state,
    buyGoodsInfos: withLine(state.buyGoodsInfos, change),
    savedBuyGoodsInfos: withLine(state.savedBuyGoodsInfos, change),
    rows: state.rows.map((row) => (row.goodsInfoId === goodsInfoId ? { ...row, num, price } : row)),
    goodsInfo: { ...state.goodsInfo, num, price },
  };
}

/** After an add: `left` still waits to be bought, everything else of the buy list starts again at 0. */
function withoutAdded(state: WholesaleState, left: readonly BuyLine[]): WholesaleState {
  const added = new Set(state.buyGoodsInfos.map((line) => line.goodsInfoId));
  for (const line of left) added.delete(line.goodsInfoId);
  return {
    ...state,
    buyGoodsInfos: left,
    savedBuyGoodsInfos: state.savedBuyGoodsInfos.filter((line) => !added.has(line.goodsInfoId)),
    rows: state.rows.map((row) => (added.has(row.goodsInfoId) ? { ...row, num: 0 } : row)),
    goodsInfo: left.length ? state.goodsInfo : { ...state.goodsInfo, num: 0 },
  };
}

/** A visitor's list takes the SKUs one by one. Answers those that it didn't take. */
async function addAsGuest(lines: readonly BuyLine[]): Promise<BuyLine[]> {
  const left: BuyLine[] = [];
  let failed = false;
  for (const line of lines) {
    const outcome = await addToGuestList(line.goodsInfoId, line.buyCount);
    if (outcome !== 'stored') left.push(line);
    if (outcome === 'failed') failed = true;
  }
  if (failed) tip('加入失败，请重试！');
  return left;
}

/**
 * Puts the buy list on the purchase list. Answers the state after it, whose buy list holds what a visitor's list had no
 * room for; nothing when nothing was added.
 */
export async function purchase(state: WholesaleState): Promise<WholesaleState | undefined> {
  const asGuest = !isLoginOrNotOpen();
  const lines = asGuest ? state.buyGoodsInfos.filter((line) => line.buyCount > 0) : state.buyGoodsInfos;
  if (!lines.length) {
    tip('请先选择采购商品！');
    return undefined;
  }
  let left: BuyLine[] = [];
  if (asGuest) {
    left = await addAsGuest(lines);
    if (left.length === lines.length) return undefined;
    if (!left.length) tip('加入成功');
  } else if (!isThere(await addLines(lines))) return undefined;
  msg.emit('purchaseNum:refresh');
  return withoutAdded(state, left);
}
