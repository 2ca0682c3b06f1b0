/*
 * Holds what each customer is about to order and provides the steps that lead there. `buyable`
 * finds a SKU and checks the quantity, `orderLine` makes a priced line of it, and `confirmation`
 * sums the stored lines by store and in total. `orderLine` checks nothing itself, so the quantity
 * must have been tested before.
 */
import type { TradeConfirmItem, TradeConfirmResponse } from '../../../api/orders/answers';
import type { TradeItem } from '../../../api/orders/records';
import { ON_SHELF, type GoodsInfo } from '../../../api/goods/records';
import type { Customer } from '../../customers';
import { Refusal } from '../../route';
import type { Shop } from '../../shop';
import { State } from '../../state';
import { money } from '../../catalog/articles';

/** What a customer is about to order; the next purchase takes its place. */
export interface Staged {
  items: TradeItem[];
  /** Of a group buy: opens a group, or joins the one named. */
  openGroupon?: boolean;
  /**
   * Set by the group request together with `openGroupon`; a purchase outside a group leaves both
   * undefined.
   */
  grouponNo?: string;
}

export const staged = new State((_: Customer): Staged => ({ items: [] }));

/** The SKU, if so many pieces of it can be bought at once. */
export function buyable({ catalog }: Shop, skuId: string, num: unknown): GoodsInfo {
  const sku = catalog.sku(skuId);
  // An unknown SKU and one that is off the shelf get the same refusal, so the code after this can
  // rely on `sku` being there.
  if (sku?.addedFlag !== ON_SHELF) throw new Refusal('K-030001', '该商品已下架或不存在');
  const { stock = 0, count = 0, maxCount } = sku;
  // Only a real number passes: the text "3" is refused, as are 0 and 1.5.
  if (!Number.isInteger(num) || Number(num) < 1) throw new Refusal('K-030003', '请选择购买数量');
  // With count 2, stock 10 and maxCount 5, a wish for 1 fails here, 12 fails on stock and 7 on the
  // limit.
  if (Number(num) < count) throw new Refusal('K-030004', `最小购买数量为${count}`);
  if (Number(num) > stock) throw new Refusal('K-030002', '库存不足');
  // A `maxCount` of 0 or undefined means no limit.
  if (maxCount && Number(num) > maxCount) throw new Refusal('K-030005', `每人限购${maxCount}`);
  return sku;
}

/** A line of an order, always at the shop's own price. */
export function orderLine({ catalog }: Shop, customer: Customer, sku: GoodsInfo, num: number, special: Partial<TradeItem> = {}): TradeItem {
  // `??` keeps a special price of 0. The spread of `special` at the end of the line can override
  // any other field, but `splitPrice` is already computed from this price: 12.5 for 3 pieces gives
  // 37.5.
  const price = special.price ?? catalog.unitPrice(customer, sku, num);
  return {
    skuId: sku.goodsInfoId,
    skuNo: sku.goodsInfoNo,
    skuName: sku.goodsInfoName,
    specDetails: sku.specText,
    pic: sku.goodsInfoImg,
    unit: sku.goodsUnit,
    spuId: sku.goodsId,
    spuName: sku.goodsName,
    storeId: Number(sku.storeId),
    cateId: sku.cateId,
    brand: sku.brandId,
    num,
    price,
    levelPrice: price,
    originalPrice: sku.marketPrice,
    splitPrice: money(price * num),
    buyPoint: sku.buyPoint,
    priceNegotiable: sku.priceNegotiable,
    distributionGoodsAudit: sku.distributionGoodsAudit,
    distributionCommission: sku.distributionCommission,
    ...special,
  };
}

/** The staged purchase as its confirmation page reads it. */
export function confirmation({ catalog }: Shop, { items, openGroupon }: Staged): TradeConfirmResponse {
  const total = (lines: readonly TradeItem[]) => money(lines.reduce((sum, line) => sum + line.splitPrice!, 0));
  // The set compares store objects by identity, so lines of one store give one entry. Stores keep
  // the order in which they first appear among the lines.
  const stores = new Set(items.map((line) => catalog.articleOf(line.skuId)!.store));
  return {
    tradeConfirmItems: [...stores].map((store): TradeConfirmItem => {
      // The strict comparison works because `orderLine` has turned the line's `storeId` into a
      // number.
      const tradeItems = items.filter((line) => line.storeId === store.id);
      const goodsPrice = total(tradeItems);
      return {
        supplier: {
          storeId: store.id,
          storeName: store.name,
          supplierId: store.id,
          supplierName: store.company,
          supplierType: store.line,
          isSelf: store.selfRun ? 1 : 0,
          freightTemplateType: 0,
        },
        tradeItems,
        tradePrice: { goodsPrice, deliveryPrice: 0, totalPrice: goodsPrice },
        discountsPrice: [],
      };
    }),
    couponCodes: [],
    totalPrice: total(items),
    goodsTotalPrice: total(items),
    discountsTotalPrice: 0,
    totalBuyPoint: items.reduce((sum, line) => sum + (line.buyPoint ?? 0) * line.num, 0),
    openGroupon,
  };
}
