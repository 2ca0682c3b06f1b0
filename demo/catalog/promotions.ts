/*
 * Turns fixed offers of single stores into dated promotions, tells which of them a SKU can join,
 * and works out how far a purchase gets in one. Matching goes by store and category, and the
 * labels on SKUs rest on the same matching. For progress, a promotion's levels are first brought
 * to one shape, so that a single rule can pick among them whatever their kind. The articles must
 * be made first, since the gifts are chosen from them.
 */
import dayjs from 'dayjs';

import type { GoodsInfo, MarketingLabel } from '../../api/goods/records';
import { marketingType, subType, type FullGiftLevelVO, type MarketingVO } from '../../api/marketing/records';
import { promotionText } from '../../api/marketing/rules';
import type { MarketingProgress } from '../../api/purchase/records';
import { money, type Article } from './articles';

/** A promotion of one store for some of its categories. */
export type Promotion = MarketingVO & { marketingId: number; storeId: number; cates: readonly number[] };

type Offer = Omit<Promotion, 'marketingId' | 'beginTime' | 'endTime'>;

/**
 * Levels stand from the lowest threshold to the highest, because `progress` takes the last one
 * reached.
 */
const offers: readonly Offer[] = [
  {
    storeId: 1004, cates: [1192], marketingType: marketingType.reduction, subType: subType.reductionByAmount,
    fullReductionLevelList: [
      { reductionLevelId: 11, fullAmount: 20000, reduction: 300 },
      { reductionLevelId: 12, fullAmount: 50000, reduction: 1000 },
    ],
  },
  {
    storeId: 1006, cates: [1231, 1232], marketingType: marketingType.discount, subType: subType.discountByCount,
    fullDiscountLevelList: [{ discountLevelId: 21, fullCount: 10, discount: 0.98 }, { discountLevelId: 22, fullCount: 50, discount: 0.96 }],
  },
  {
    storeId: 1007, cates: [1214, 1317], marketingType: marketingType.reduction, subType: subType.reductionByCount,
    fullReductionLevelList: [{ reductionLevelId: 31, fullCount: 100, reduction: 50 }],
  },
  {
    storeId: 1012, cates: [1293], marketingType: marketingType.bundle, subType: subType.bundle,
    buyoutPriceLevelList: [{ reductionLevelId: 41, choiceCount: 3, fullAmount: 680 }],
  },
  {
    storeId: 1012, cates: [1297], marketingType: marketingType.multiBuy, subType: subType.multiBuy,
    halfPriceSecondPieceLevel: [{ id: 51, number: 2, discount: 7 }],
  },
];

/** They come after the gifts, which stay the choice of whoever makes none. */
const later: readonly Offer[] = [
  {
    storeId: 1008, cates: [1222], marketingType: marketingType.reduction, subType: subType.reductionByAmount,
    fullReductionLevelList: [{ reductionLevelId: 71, fullAmount: 2000, reduction: 60 }],
  },
  {
    storeId: 1012, cates: [1296], marketingType: marketingType.multiBuy, subType: subType.multiBuy,
    halfPriceSecondPieceLevel: [{ id: 81, number: 2, discount: 0 }],
  },
];

/** This month's promotions. One gives goods of its store away, some of which are gone already. */
export function promotionsAt(openedAt: number, articles: readonly Article[]): Promotion[] {
  const period = { beginTime: dayjs(openedAt).subtract(3, 'day').format(), endTime: dayjs(openedAt).add(27, 'day').format() };
  // The filter makes a new array, so sorting it by price leaves the order of the catalogue's
  // articles alone.
  const own = articles.filter((article) => article.store.id === 1008).sort((a, b) => a.goods.marketPrice! - b.goods.marketPrice!);
  // The cheapest goods of the store, and the cheapest whose terms put its stock at 0. The store
  // must have one of these, or the next line fails on undefined.
  const gifts = [own[0]!, own.find(({ terms }) => terms.stock === 0)!];
  const [gift, goneGift] = gifts.map(({ goodsInfos }) => goodsInfos[0]!.goodsInfoId) as [string, string];
  const levels: FullGiftLevelVO[] = [
    { giftLevelId: 61, fullAmount: 5000, giftType: 0, fullGiftDetailList: [{ productId: gift, productNum: 1 }] },
    {
      giftLevelId: 62, fullAmount: 20000, giftType: 1,
      fullGiftDetailList: [{ productId: gift, productNum: 5 }, { productId: goneGift, productNum: 1 }],
    },
  ];
  const giving: Offer = {
    storeId: 1008, cates: [1221, 1222], marketingType: marketingType.gift, subType: subType.giftByAmount,
    fullGiftLevelList: levels,
    goodsList: { goodsInfos: gifts.flatMap(({ goodsInfos }) => goodsInfos), goodses: gifts.map(({ goods }) => goods) },
  };
  // Ids follow the position: the five fixed offers get 501 to 505, the gifts 506, the later ones
  // 507 and 508. An offer put in between shifts the ids after it.
  return [...offers, giving, ...later].map((offer, index) => ({ ...offer, ...period, marketingId: 501 + index }));
}

/**
 * Without an end time the parse gives NaN, which compares as false, so such a promotion never
 * ends.
 */
export const hasEnded = ({ endTime }: Promotion): boolean => Date.parse(endTime ?? '') <= Date.now();

/**
 * A SKU with a `buyPoint` other than 0 joins none. Of the times only the end is checked, not the
 * beginning.
 */
export const promotionsOf = (sku: GoodsInfo, promotions: readonly Promotion[]): Promotion[] =>
  sku.buyPoint
    ? []
    : promotions.filter((promotion) => promotion.storeId === sku.storeId && promotion.cates.includes(sku.cateId!) && !hasEnded(promotion));

/** A promotion as clients get it. */
export const marketingRecord = ({ cates: _, ...marketing }: Promotion): MarketingVO => marketing;

/** Labels know no "buy more, pay less": their 4 is a group buy. */
export const labelsOf = (sku: GoodsInfo, promotions: readonly Promotion[]): MarketingLabel[] =>
  promotionsOf(sku, promotions)
    .filter((promotion) => promotion.marketingType !== marketingType.multiBuy)
    .map((promotion): MarketingLabel => ({
      marketingId: promotion.marketingId,
      marketingType: promotion.marketingType,
      marketingDesc: promotionText(promotion),
    }));

interface Level {
  /** Yuan or pieces. */
  need: number;
  /**
   * Yuan off the purchase; a gift counts as 0.
   */
  saving: number;
  /** Under the name that its kind of promotion has. */
  named: Partial<MarketingProgress>;
}

function levelsOf(promotion: Promotion, amount: number, pieces: number): Level[] {
  const threshold = (level: { fullAmount?: number; fullCount?: number }) => level.fullCount ?? level.fullAmount ?? 0;
  const average = pieces ? amount / pieces : 0;
  // A discount of 0.96 on 1000 yuan saves 40. A bundle of 3 for 680 is set against the average
  // piece: 4 pieces for 1200 average 300, so it saves 900 - 680 = 220. In a multi-buy the discount
  // is in tenths: with an average of 100, 7 saves 30 and 0 saves the whole piece, once, however
  // many are bought.
  return [
    ...(promotion.fullReductionLevelList ?? []).map((level) => ({
      need: threshold(level), saving: level.reduction ?? 0, named: { fullReductionLevel: level },
    })),
    ...(promotion.fullDiscountLevelList ?? []).map((level) => ({
      need: threshold(level), saving: amount * (1 - level.discount), named: { fullDiscountLevel: level },
    })),
    ...(promotion.fullGiftLevelList ?? []).map((level) => ({ need: threshold(level), saving: 0, named: { fullGiftLevel: level } })),
    ...(promotion.buyoutPriceLevelList ?? []).map((level) => ({
      need: level.choiceCount, saving: Math.max(0, average * level.choiceCount - level.fullAmount), named: { buyoutPriceLevel: level },
    })),
    ...(promotion.halfPriceSecondPieceLevel ?? []).map((level) => ({
      need: level.number, saving: average * (1 - level.discount / 10), named: { halfPriceSecondPieceLevel: level },
    })),
  ];
}

/** The highest level that goods for `amount` yuan reach, or the first one with what it lacks. */
export function progress(promotion: Promotion, amount: number, pieces: number): MarketingProgress & { saving: number } {
  // Whatever is not one of these three goes by pieces, bundles and multi-buys included.
  const counted = !new Set<number>([subType.reductionByAmount, subType.discountByAmount, subType.giftByAmount]).has(promotion.subType);
  const have = counted ? pieces : amount;
  const levels = levelsOf(promotion, amount, pieces);
  // With levels at 20000 and 50000, 30000 yuan reach the first and lack nothing. 15000 reach none,
  // so the first level is told with a lack of 5000 and no saving. There must be at least one level
  // to fall back on.
  const reached = levels.findLast((level) => level.need <= have);
  const { named, need, saving } = reached ?? levels[0]!;
  const { marketingId, marketingType: kind, subType: measure } = promotion;
  return {
    marketingId, marketingType: kind, subType: measure, ...named,
    lack: reached ? 0 : money(need - have),
    saving: reached ? money(saving) : 0,
  };
}
