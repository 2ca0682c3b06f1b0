/*
 * Turns requested goods into the items of a demand sheet and adds up their price. Both new sheets
 * and the made-up old ones that wait or were refused pass through `itemOf`, so the same checks
 * hold for them.
 */
import type { DemandItem, DemandSheet } from '../../../api/demands/records';
import { ON_SHELF } from '../../../api/goods/records';
import { money } from '../../catalog/articles';
import { Refusal } from '../../route';
import type { Shop } from '../../shop';
import { named } from '../checkout/staged';
import { total } from '../checkout/sums';

/** A demand sheet as the shop keeps it. */
export type Sheet = Required<Omit<DemandSheet, 'reason'>> & Pick<DemandSheet, 'reason'>;

export const refused = (message: string): Refusal => new Refusal('K-060010', message);

/** Goods of a sheet at the shop's own prices. The stock matters only once there is an order. */
export function itemOf({ catalog }: Shop, skuId: unknown, num: unknown): DemandItem {
  const sku = catalog.sku(typeof skuId === 'string' ? skuId : '');
  if (sku?.addedFlag !== ON_SHELF) throw refused('该商品已下架或不存在');
  // A number sent as text, such as '3', is refused as well.
  if (!Number.isInteger(num) || Number(num) < 1) throw refused('请填写购买数量');
  // The stricter minimum counts: with 5 and 10, fewer than 10 pieces are refused.
  if (Number(num) < Math.max(sku.count ?? 0, sku.miniPurchase ?? 0)) throw refused(`${sku.goodsInfoName}低于最小购买量`);
  return {
    ...named(sku),
    storeId: sku.storeId,
    originalPrice: sku.priceNegotiable ? undefined : sku.salePrice,
    num: Number(num),
  };
}

/**
 * Goods with a negotiable price have no original price and count as 0, so a sheet of nothing else
 * totals 0.
 */
export const priceOf = (items: readonly DemandItem[]): Sheet['demandPrice'] => {
  const goodsPrice = total(items, ({ originalPrice = 0, num }) => money(originalPrice * num));
  return { goodsPrice, totalPrice: goodsPrice };
};
