import type { EsGoodsInfo, SpuListRow } from '../../api/goods/lists';
import { APPROVED, ON_SHELF, type GoodsInfo } from '../../api/goods/records';
import { hasAddButton, isOutOfStock, skuOffer, type ListSales, type SkuOffer } from '../../api/goods/rules';
import { supplierType } from '../../api/orders/codes';

/** Decides, beside the goods, what a row shows. */
export interface RowContext {
  /** Small pictures. */
  listView: boolean;
  isDistributor: boolean;
  /** The shop has enterprise prices. */
  isIepAuth: boolean;
  /** The list is sorted from the dearest goods down. */
  dearestFirst: boolean;
}

export interface Row {
  /** The SKU that the row shows. */
  sku: GoodsInfo;
  /** The SKU whose evaluations it shows. */
  evaluated: GoodsInfo;
  outOfStock: boolean;
  offer: SkuOffer;
  /** Pieces sold of goods that tell it. */
  sold?: number;
  action: 'share' | 'add' | null;
}

/** The list puts the sales of an answer beside each of its rows; an empty record stands for a missing list. */
interface WithSales {
  readonly _otherProps?: { readonly [K in keyof ListSales]: ListSales[K] | object };
}

const listOf = <T>(value: readonly T[] | object | undefined): readonly T[] => (Array.isArray(value) ? (value as T[]) : []);

function offerOf(sku: GoodsInfo, { _otherProps: sales }: WithSales, outOfStock: boolean, enterprise: boolean): SkuOffer {
  return skuOffer(
    sku,
    { appointmentSaleVOList: listOf(sales?.appointmentSaleVOList), bookingSaleVOList: listOf(sales?.bookingSaleVOList) },
    { enterprise, outOfStock },
  );
}

type Layout = 'sku small' | 'sku big' | 'spu small' | 'spu big';

function actionOf(layout: Layout, { sku, outOfStock, offer }: Omit<Row, 'action'>, isDistributor: boolean): Row['action'] {
  const earns = isDistributor && sku.distributionGoodsAudit === APPROVED && !sku.buyPoint;
  const isReserved = offer.appointment || offer.presale;
  if (earns && !isReserved) return outOfStock ? null : 'share';
  if (layout === 'sku small' || (layout === 'spu big' && earns)) return null;
  return hasAddButton(sku) ? 'add' : null;
}

/** A row for one SKU. */
export function skuRow(goodsItem: EsGoodsInfo & WithSales, { listView, isDistributor, isIepAuth }: RowContext): Row {
  const sku = goodsItem.goodsInfo;
  const outOfStock = isOutOfStock(sku);
  const row = { sku, evaluated: sku, outOfStock, offer: offerOf(sku, goodsItem, outOfStock, isIepAuth) };
  return { ...row, action: actionOf(listView ? 'sku small' : 'sku big', row, isDistributor) };
}

const catesWithSales: readonly unknown[] = [1213, 1322, 1214, 1317];

/** A row for a goods with all its SKUs; nothing for one without any. */
export function spuRow(goods: SpuListRow & WithSales, context: RowContext): Row | null {
  const byPrice = [...goods.goodsInfos].sort((a, b) => (a.marketPrice ?? 0) - (b.marketPrice ?? 0));
  const sku = byPrice.at(context.dearestFirst ? -1 : 0);
  if (!sku) return null;
  const outOfStock = goods.goodsInfos.every(isOutOfStock);
  const tellsSales = catesWithSales.includes(sku.cateId) || sku.supplierType === supplierType.energy;
  const row = {
    sku,
    evaluated: goods.goodsInfos.find((one) => one.addedFlag === ON_SHELF) ?? sku,
    outOfStock,
    offer: offerOf(sku, goods, outOfStock, context.isIepAuth),
    ...(tellsSales && { sold: goods.goodsSalesNum ?? 0 }),
  };
  return { ...row, action: actionOf(context.listView ? 'spu small' : 'spu big', row, context.isDistributor) };
}
