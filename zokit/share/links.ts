import type { Id } from '../../api/client';
import { segment } from '../../core/fetch';
import { globals } from '../../core/globals';
import { isDistributor } from '../../core/login-state';

/** Tells the shop who earns by what the friend buys. */
const invitation = (): string => (isDistributor() ? `&channel=mall&inviteeId=${segment(globals.customerId)}` : '');

/**
 * Addresses of a SKU on the shop's mobile site `h5Url`. Made when they are needed: whoever has become a distributor
 * meanwhile earns by them too.
 */
export const shareLinks = {
  goods: (h5Url: string, skuId: Id, pointsGoodsId?: Id): string =>
    `${h5Url}/pages/package-B/goods/goods-details/index?skuId=${segment(skuId)}${invitation()}` +
    (pointsGoodsId ? `&pointsGoodsId=${segment(pointsGoodsId)}` : ''),
  groupBuy: (h5Url: string, skuId: Id): string =>
    `${h5Url}/pages/package-B/goods/group-details/index?skuId=${segment(skuId)}${invitation()}`,
  /** In the distributor's own shop; for anybody else in the mall. */
  ownShop: (h5Url: string, skuId: Id, goodsId: Id): string =>
    isDistributor()
      ? `${h5Url}/shop-index/goods-detail/${[globals.customerId, goodsId, skuId].map(segment).join('/')}`
      : `${h5Url.replace(/\/$/, '')}/goods-detail/${segment(skuId)}`,
};
