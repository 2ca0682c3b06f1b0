/*
 * Offers fixed sets of goods at a price below the sum of their parts. A suit names its parts by
 * kind, and the shop's catalogue supplies the article for each kind, so prices and pictures follow
 * the catalogue. The one path finds the suits that contain a given article and turns them into
 * records.
 */
import type { MarketingMoreGoodsInfoResponse, MoreSuitsInfoResponse, SuitsRelationGoodsInfoVO } from '../../../api/marketing/records';
import { money } from '../../catalog/articles';
import type { Special } from '../../catalog/shelf';
import { anyone, type Area, type Paths } from '../../route';
import type { Shop } from '../../shop';

export interface Suit {
  id: number;
  name: string;
  /** With the pieces of each in one suit. */
  parts: readonly (readonly [goods: Special, pieces: number])[];
  /** Share of the full price. */
  factor: number;
}

export const suits: readonly Suit[] = [
  { id: 801, name: '卫生间防水套装：卷材、涂料、排水管', parts: [['groupBuy', 2], ['noSpec', 3], ['wholesale', 10]], factor: 0.9 },
  { id: 802, name: '屋面防水套装：卷材配防水涂料', parts: [['groupBuy', 5], ['noSpec', 2]], factor: 0.93 },
  { id: 803, name: '给排水管套装', parts: [['distribution', 20], ['wholesale', 20]], factor: 0.95 },
  {
    id: 804,
    name: '样板间建材全套：水泥、砂石、防水与给排水管一次配齐',
    parts: [
      ['groupBuy', 2],
      ['noSpec', 2],
      ['wholesale', 10],
      ['distribution', 20],
      ['limited', 1],
      ['twoSpecs', 1],
      ['sharedSteps', 5],
      ['oneSpec', 5],
      ['stepsWithoutSpecs', 5],
    ],
    factor: 0.88,
  },
];

/** A set of goods that is cheaper than its parts. */
export function suitRecord({ catalog }: Shop, { id, name, parts, factor }: Suit): MarketingMoreGoodsInfoResponse {
  // The order of the parts counts: the first one lends the suit its main image, so a suit needs at
  // least one part.
  const skus = parts.map(([kind, pieces]) => ({ sku: catalog.special[kind], pieces }));
  const full = skus.reduce((sum, { sku, pieces }) => sum + sku.salePrice! * pieces, 0);
  // With prices of 100, 50 and 8, suit 801 costs 2 * 100 + 3 * 50 + 10 * 8 = 430 in full, times
  // 0.9 is 387, and the saving shown is 43. The saving is taken from the finished price, not from
  // the factor, so that the two figures match.
  const suitsPrice = money(full * factor);
  return {
    marketingSuitsGoodsInfoDetailVO: {
      marketingId: id,
      marketingName: name,
      mainImage: skus[0]!.sku.goodsInfoImg,
      suitsPrice,
      suitsNoNeedPrice: money(full - suitsPrice),
    },
    suitsRelationGoodsInfoVOList: skus.map(
      ({ sku, pieces }): SuitsRelationGoodsInfoVO => ({
        goodInfoId: sku.goodsInfoId,
        goodsInfoName: sku.goodsInfoName,
        specDetail: sku.specText,
        mainImage: sku.goodsInfoImg,
        goodsInfoNum: pieces,
      }),
    ),
  };
}

/**
 * An article may belong to several suits: `noSpec` is part of 801, 802 and 804, and its id brings
 * them in this order. An id in no suit gives an empty list.
 */
const paths: Paths = {
  'POST /marketing/getMoreSuitsInfo': anyone<{ goodsInfoId: string }>(({ shop, body }): MoreSuitsInfoResponse => ({
    marketingMoreGoodsInfoResponseList: suits
      .filter(({ parts }) => parts.some(([kind]) => shop.catalog.special[kind].goodsInfoId === body.goodsInfoId))
      .map((suit) => suitRecord(shop, suit)),
  })),
};

export default { paths } satisfies Area;
