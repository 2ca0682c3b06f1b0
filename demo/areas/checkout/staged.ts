import { ON_SHELF, type GoodsInfo } from '../../../api/goods/records';
import { supplierType } from '../../../api/orders/codes';
import type { TradeItem } from '../../../api/orders/records';
import type { PurchaseConfirmRequest } from '../../../api/orders/requests';
import { seenBy } from '../../catalog';
import { money } from '../../catalog/articles';
import type { Customer } from '../../customers';
import { Refusal } from '../../route';
import type { Shop } from '../../shop';
import { State } from '../../state';
import { orders } from '../orders/book';

/** What a customer is about to order; the next purchase takes its place. */
export interface Purchase {
  /** At the shop's own prices, before promotions. */
  lines: readonly TradeItem[];
  /** Promotions that the customer chose, with their gifts. Absent: each line joins the first one it can. */
  chosen?: PurchaseConfirmRequest['tradeMarketingList'];
  /** The lines leave the purchase list with the order. */
  isFromList?: boolean;
  /** Of a group buy: opens a group, or joins the one named. */
  openGroupon?: boolean;
  grouponNo?: string;
  /** The lines are a set that costs this in all. */
  suit?: { marketingId: number; price: number };
  /** Opens a distributor's shop. */
  isStoreBag?: boolean;
}

const nothing: Purchase = { lines: [] };

export const staged = new State((_: Customer) => nothing);

export const stage = (customer: Customer, purchase: Purchase): void => staged.set(customer, purchase);

export const unstage = (customer: Customer): void => staged.set(customer, nothing);

/** The booking sale whose balance the customer is about to settle, if that was looked at after the staged purchase. */
export const openTail = new State((_: Customer): { tid?: string } => ({}));

/** The SKU, if so many pieces of it can be bought at once; `customer` has a share of his own where there is a limit. */
export function buyable(shop: Shop, skuId: string, num: unknown, customer?: Customer): GoodsInfo {
  const sku = shop.catalog.sku(skuId);
  if (sku?.addedFlag !== ON_SHELF) throw new Refusal('K-030001', '该商品已下架或不存在');
  const { stock = 0, count = 0, maxCount } = sku;
  if (!Number.isInteger(num) || Number(num) < 1) throw new Refusal('K-030003', '请选择购买数量');
  if (Number(num) < count) throw new Refusal('K-030004', `最小购买数量为${count}`);
  if (Number(num) > stock) throw new Refusal('K-030002', `${sku.goodsInfoName}库存不足`);
  if (maxCount) {
    const had = customer ? orders.of(shop).piecesOf(customer, (line) => line.skuId === skuId && !line.isFlashSaleGoods) : 0;
    if (had + Number(num) > maxCount) throw new Refusal('K-030005', `每人限购${maxCount}${had ? `，您已购买${had}` : ''}`);
  }
  return sku;
}

/** How specimens reach the laboratory: chosen by the buyer, fetched by appointment, or brought. */
const testDeliveryTypes: Readonly<Record<number, 0 | 1 | 2>> = { 1273: 2, 1276: 1, 1277: 1 };

/** What the lines of orders and sheets tell of a SKU. */
export const named = (sku: GoodsInfo) => ({
  skuId: sku.goodsInfoId,
  skuNo: sku.goodsInfoNo,
  skuName: sku.goodsInfoName,
  specDetails: sku.specText,
  pic: sku.goodsInfoImg,
  unit: sku.goodsUnit,
  spuId: sku.goodsId,
  cateId: sku.cateId,
  cateName: sku.cateName,
  brand: sku.brandId,
});

/** A line of an order, always at the shop's own price. */
export function orderLine({ catalog }: Shop, customer: Customer, sku: GoodsInfo, num: number, special: Partial<TradeItem> = {}): TradeItem {
  const price = special.price ?? catalog.unitPrice(customer, sku, num);
  const booking = special.price === undefined ? catalog.bookingOf(sku.goodsInfoId) : undefined;
  const { handSelPrice = 0, inflationPrice = 0 } = booking?.bookingSaleGoods ?? {};
  return {
    ...named(sku),
    spuName: sku.goodsName,
    storeId: Number(sku.storeId),
    num,
    price,
    levelPrice: price,
    originalPrice: sku.marketPrice,
    splitPrice: money(price * num),
    buyPoint: sku.buyPoint,
    priceNegotiable: sku.priceNegotiable,
    distributionGoodsAudit: sku.distributionGoodsAudit,
    distributionCommission: sku.distributionCommission && money(seenBy(customer, sku).distributionCommission! * num),
    testDeliveryType: sku.supplierType === supplierType.testing ? (testDeliveryTypes[sku.cateId!] ?? 0) : undefined,
    ...(booking && {
      isBookingSaleGoods: true,
      bookingType: booking.bookingType,
      earnestPrice: money(handSelPrice * num),
      swellPrice: money(inflationPrice * num),
      tailStartTime: booking.tailStartTime,
    }),
    ...special,
  };
}
