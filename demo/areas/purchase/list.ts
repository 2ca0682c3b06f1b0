/*
 * Keeps a purchase list per customer and works out what its page shows: prices, promotions, stores
 * and totals. A PurchaseList holds only SKU ids, piece counts, times and chosen promotions;
 * prices, status and promotions are read from the catalog each time the list is priced. pricedList
 * and promotionState both go through priceLines, then sum the lines and hand the sums to progress.
 * Promotions are matched as objects, not by id, so the one passed to promotionState has to be the
 * catalog's own, as promotionOf returns it.
 */
import dayjs from 'dayjs';

import { goodsStatus, type Goods, type GoodsInfo } from '../../../api/goods/records';
import { LIST_FULL, type MarketingProgress, type PurchaseCalcMarketingResponse, type PurchaseResponse } from '../../../api/purchase/records';
import type { StoreVO } from '../../../api/stores/records';
import type { Customer } from '../../customers';
import { Refusal } from '../../route';
import type { Shop } from '../../shop';
import { State } from '../../state';
import { seenBy, type Catalog } from '../../catalog';
import { money } from '../../catalog/articles';
import { marketingRecord, progress, type Promotion } from '../../catalog/promotions';
import { storeRecord } from '../../catalog/stores';

const MOST_KINDS = 50;

export interface Line {
  goodsInfoId: string;
  num: number;
  /** When it came on the list. */
  since: number;
}

/**
 * Turns unchecked input into a whole count from 0 to 999999: "2.7" gives 2, while "abc" and -3
 * give 0.
 */
const pieces = (num: unknown): number => Math.min(Math.max(Math.floor(Number(num)) || 0, 0), 999_999);

/** One customer's purchase list, newest kind first. */
export class PurchaseList {
  lines: Line[] = [];
  /** Promotions chosen for SKUs. */
  readonly chosen = new Map<string, number>();

  /** Adds pieces. All or nothing: a list that would get too long stays as it is. */
  add(entries: readonly { goodsInfoId: string; num: unknown }[]): void {
    // Works on copies, since merging changes num in place and a refusal below must leave the
    // present lines untouched.
    const lines = this.lines.map((line) => ({ ...line }));
    for (const { goodsInfoId, num } of entries) {
      const found = lines.find((line) => line.goodsInfoId === goodsInfoId);
      // The sum is capped again: 999990 and 20 more end at 999999. The line keeps its place and
      // its since.
      if (found) found.num = pieces(found.num + pieces(num));
      else lines.unshift({ goodsInfoId, num: pieces(num), since: Date.now() });
    }
    // Only a list that grew can be refused. With 50 kinds, one new SKU makes 51 and throws, while
    // more pieces of a SKU already there leave 50 and pass.
    if (lines.length > MOST_KINDS && lines.length > this.lines.length) throw new Refusal(LIST_FULL, '购物车容量达到50种上限！');
    this.lines = lines;
  }

  /** Sets the number of pieces of one SKU. */
  put(goodsInfoId: string, num: unknown): void {
    const found = this.lines.find((line) => line.goodsInfoId === goodsInfoId);
    // Zero or unreadable input takes the line off, along with its chosen promotion. A new SKU goes
    // through add, so the limit on kinds holds here too.
    if (!pieces(num)) this.remove([goodsInfoId]);
    else if (found) found.num = pieces(num);
    else this.add([{ goodsInfoId, num }]);
  }

  /**
   * An id that is null or not on the list removes no line. The chosen promotion goes with its
   * line, so a SKU added again later starts without one.
   */
  remove(goodsInfoIds: readonly (string | null)[]): void {
    this.lines = this.lines.filter((line) => !goodsInfoIds.includes(line.goodsInfoId));
    for (const id of goodsInfoIds) if (id) this.chosen.delete(id);
  }
}

export const purchases = new State((_: Customer) => new PurchaseList());

/** A line for what the shop no longer knows. */
const gone = (goodsInfoId: string): GoodsInfo => ({
  goodsInfoId, goodsId: '', goodsInfoName: '商品已不存在', goodsStatus: goodsStatus.invalid, delFlag: 1,
});

interface Asked {
  lines: readonly Line[];
  chosen: ReadonlyMap<string, number>;
  buyer?: Customer;
}

/**
 * Looks up each line in the catalog and keeps the order. A SKU that isn't found stays in the
 * result with amount 0 and no promotions, so the page can still show it. A chosen promotion that
 * the SKU no longer has gives way to the first of those it has.
 */
function priceLines(catalog: Catalog, { lines, chosen, buyer }: Asked) {
  return lines.map(({ goodsInfoId, num, since }) => {
    const sku = catalog.sku(goodsInfoId);
    const line: GoodsInfo = { ...(sku ? seenBy(buyer, sku) : gone(goodsInfoId)), buyCount: num, createTime: dayjs(since).format() };
    const promotions = sku ? catalog.promotionsOf(sku) : [];
    return {
      sku: line,
      num,
      amount: sku ? money(catalog.unitPrice(buyer, sku, num) * num) : 0,
      promotions,
      /** The chosen one, or the first that it can join. */
      promotion: promotions.find(({ marketingId }) => marketingId === chosen.get(goodsInfoId)) ?? promotions[0],
    };
  });
}

const sum = <T>(list: readonly T[], value: (one: T) => number): number => money(list.reduce((total, one) => total + value(one), 0));

/** A purchase list as its page shows it, with the price of the checked lines. */
export function pricedList(shop: Shop, asked: Asked, checkedIds: readonly string[]): PurchaseResponse {
  const { catalog, baseUrl } = shop;
  const lines = priceLines(catalog, asked);
  // Two SKUs of the same goods share one article, which the Set keeps once; a SKU without an
  // article drops out.
  const articles = [...new Set(lines.flatMap(({ sku }) => catalog.articleOf(sku.goodsInfoId) ?? []))];
  const goodsInfos = lines.map(({ sku }) => sku);
  const onList = new Set(goodsInfos.map((sku) => sku.goodsInfoId));
  // A checked id counts only while its SKU is available, so a vanished SKU stays listed but adds
  // nothing to the totals.
  const checked = lines.filter(({ sku }) => checkedIds.includes(sku.goodsInfoId) && sku.goodsStatus === goodsStatus.available);

  const storeMarketingMap: Record<string, MarketingProgress[]> = {};
  let discountPrice = 0;
  // Runs over the promotions of all lines, checked or not, so one with nothing checked still
  // reports its progress from 0. Each is handled once, however many lines share it.
  for (const promotion of new Set(lines.flatMap((line) => line.promotion ?? []))) {
    const joined = checked.filter((line) => line.promotion === promotion);
    // The checked lines of one promotion count together: amounts of 300 and 200 reach progress as
    // 500. If that saves 40, and nothing else is checked, tradePrice is 460.
    const { saving, ...state } = progress(promotion, sum(joined, (line) => line.amount), sum(joined, (line) => line.num));
    (storeMarketingMap[promotion.storeId] ??= []).push(state);
    discountPrice += saving;
  }
  const totalPrice = sum(checked, (line) => line.amount);
  return {
    goodsInfos,
    goodses: articles.map(({ goods }): Goods => ({ ...goods, goodsInfoIds: goods.goodsInfoIds!.filter((id) => onList.has(id)) })),
    // The page finds the steps of a line by its SKU, also those that all SKUs of the goods share.
    goodsIntervalPrices: articles.flatMap((article) =>
      article.goodsInfos.flatMap(({ goodsInfoId, intervalPriceIds }) =>
        onList.has(goodsInfoId)
          ? article.goodsIntervalPrices.filter((step) => intervalPriceIds?.includes(step.intervalPriceId)).map((step) => ({ ...step, goodsInfoId }))
          : [],
      ),
    ),
    stores: [...new Set(articles.map(({ store }) => store))].map((store): StoreVO => ({
      ...storeRecord(store, baseUrl),
      goodsIds: articles.filter((article) => article.store === store).map(({ goods }) => goods.goodsId),
    })),
    storeCouponMap: Object.fromEntries(goodsInfos.filter((sku) => sku.couponLabels?.length).map((sku) => [sku.storeId, true])),
    storeMarketingMap,
    goodsMarketingMap: Object.fromEntries(
      lines.filter((line) => line.promotions.length).map(({ sku, promotions }) => [sku.goodsInfoId, promotions.map(marketingRecord)]),
    ),
    goodsMarketings: lines.flatMap(({ sku, promotion }) => (promotion ? { goodsInfoId: sku.goodsInfoId, marketingId: promotion.marketingId } : [])),
    ...catalog.salesOf(goodsInfos),
    selfBuying: !!asked.buyer?.isDistributor,
    totalPrice,
    discountPrice: money(discountPrice),
    tradePrice: money(totalPrice - discountPrice),
    totalBuyPoint: sum(checked, ({ sku, num }) => (sku.buyPoint ?? 0) * num),
  };
}

/**
 * The id comes unchecked: "12" finds promotion 12, while text that is no number becomes NaN, which
 * equals nothing and is refused.
 */
export function promotionOf({ catalog }: Shop, marketingId: unknown): Promotion {
  const promotion = catalog.promotions.find((one) => one.marketingId === Number(marketingId));
  if (!promotion) throw new Refusal('K-080001', '活动已结束');
  return promotion;
}

/** How far all that can join a promotion has come with it. */
export function promotionState({ catalog }: Shop, promotion: Promotion, asked: Asked): PurchaseCalcMarketingResponse {
  // Unlike pricedList, this counts each line that could join, whichever promotion is chosen for it
  // and whether or not it is checked.
  const joined = priceLines(catalog, asked).filter((line) => line.promotions.includes(promotion));
  const totalAmount = sum(joined, (line) => line.amount);
  const totalCount = sum(joined, (line) => line.num);
  const { saving, lack, fullDiscountLevel } = progress(promotion, totalAmount, totalCount);
  return {
    marketingType: promotion.marketingType,
    goodsInfoList: joined.map(({ sku }) => sku),
    totalAmount,
    totalCount,
    lack,
    discount: fullDiscountLevel ? fullDiscountLevel.discount : saving,
    giftGoodsInfoResponse: promotion.goodsList,
  };
}
