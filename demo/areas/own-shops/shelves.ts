import { APPROVED } from '../../../api/goods/records';
import type { Customer } from '../../customers';
import { Refusal } from '../../route';
import type { Shop } from '../../shop';
import { State } from '../../state';
import { banOf } from '../distribution/distributors';

/** Ids of the SKUs in distributors' own shops, in their order. */
export const ownShops = new State((_: Customer): string[] => []);

/** Whoever is forbidden keeps the shop, but can neither change nor show it. */
export function checkSeller(customer: Customer): void {
  if (banOf(customer) !== undefined) throw new Refusal('K-070003', '您的小店已被禁用');
  if (!customer.isDistributor) throw new Refusal('K-070001', '您还不是分销员，无法管理小店');
}

/** New goods come last. */
export function putOnShelf(shop: Shop, customer: Customer, skuId: string): void {
  checkSeller(customer);
  if (shop.catalog.sku(skuId)?.distributionGoodsAudit !== APPROVED) throw new Refusal('K-070002', '该商品不支持分销');
  ownShops.set(customer, [...new Set([...ownShops.of(customer), skuId])]);
}
