import type { EsGoodsInfo, SpuListRow } from '../../api/goods/lists';
import { ON_SHELF, type GoodsInfo, type GoodsIntervalPrice } from '../../api/goods/records';
import { isDistributed, isOutOfStock, skuOffer, tellsSales, type ListSales, type SkuOffer } from '../../api/goods/rules';

/** What came with an answer stands beside each of its rows, by its path; an empty record stands for a missing list. */
export interface WithExtras {
  readonly _otherProps?: Readonly<Record<string, unknown>>;
}

/** A row of a goods list: one SKU, or a goods with all its SKUs. */
export type GoodsListRow = (EsGoodsInfo | SpuListRow) & WithExtras;

/** What decides, beside the goods, on a row's facts. */
export interface Circumstances {
  /** The shop has enterprise prices. */
  isIepAuth?: boolean;
  /** The list is sorted from the dearest goods down. */
  dearestFirst?: boolean;
}

export interface GoodsFacts {
  /** The SKU that the row shows. */
  sku: GoodsInfo;
  /** The SKU whose evaluations it shows. */
  evaluated: GoodsInfo;
  outOfStock: boolean;
  /** Over the picture in the place of "缺货", which is there for what is out of stock. */
  cover?: string;
  /** No longer for sale: the row leads nowhere and names no price. */
  isGone?: boolean;
  offer: SkuOffer;
  /** Step prices that came with the row. */
  steps: readonly GoodsIntervalPrice[];
  /** What the price is for, as "吨". */
  unit?: string;
  /** Pieces sold, of goods that tell it. */
  sold?: number;
}

const listAt = <T>({ _otherProps = {} }: WithExtras, field: string): readonly T[] => {
  const path = Object.keys(_otherProps).find((key) => key.endsWith(field));
  const value = path && _otherProps[path];
  return Array.isArray(value) ? (value as T[]) : [];
};

/** The sales that came with a row. */
export const salesOf = (row: WithExtras): ListSales => ({
  appointmentSaleVOList: listAt(row, 'appointmentSaleVOList'),
  bookingSaleVOList: listAt(row, 'bookingSaleVOList'),
});

function factsOf(row: GoodsListRow, sku: GoodsInfo, outOfStock: boolean, isIepAuth = false) {
  return {
    sku,
    outOfStock,
    offer: skuOffer(sku, salesOf(row), { enterprise: isIepAuth, outOfStock }),
    steps: listAt<GoodsIntervalPrice>(row, 'goodsIntervalPrices'),
  };
}

/** What a row tells of its goods; nothing for a goods without SKUs. */
export function goodsFacts(row: GoodsListRow, { isIepAuth, dearestFirst }: Circumstances = {}): GoodsFacts | null {
  if ('goodsInfo' in row) {
    const sku = row.goodsInfo;
    return { ...factsOf(row, sku, isOutOfStock(sku), isIepAuth), evaluated: sku, unit: row.goodsUnit || sku.goodsUnit };
  }
  const byPrice = [...(row.goodsInfos ?? [])].sort((a, b) => (a.marketPrice ?? 0) - (b.marketPrice ?? 0));
  const sku = byPrice.at(dearestFirst ? -1 : 0);
  if (!sku) return null;
  return {
    ...factsOf(row, sku, row.goodsInfos.every(isOutOfStock), isIepAuth),
    evaluated: row.goodsInfos.find((one) => one.addedFlag === ON_SHELF) ?? sku,
    unit: sku.goodsUnit,
    ...(tellsSales(sku) && { sold: row.goodsSalesNum ?? 0 }),
  };
}

/** A distributor earns by what friends buy of it. */
export const isForSharing = ({ sku }: GoodsFacts): boolean => isDistributed(sku) && !sku.buyPoint;

/** Sold in a sale with days of its own. */
export const isReserved = ({ offer }: GoodsFacts): boolean => offer.appointment || offer.presale;
