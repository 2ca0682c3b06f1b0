import type { Id } from '../../api/client';
import type { GoodsSpuDetail } from '../../api/goods/detail';
import { saleType, type CouponLabel, type Goods, type GoodsInfo } from '../../api/goods/records';
import { isOffShelf, isOutOfStock, specText } from '../../api/goods/rules';
import { sameId } from '../../api/ids';
import type { GoodsChooseData } from '../goods-choose/records';

/** What a goods page shows of a goods, opened on one of its SKUs. */
export interface ShownGoods {
  goods: Goods;
  goodsInfos: readonly GoodsInfo[];
  /** The SKU on show. */
  goodsInfo: GoodsInfo;
  /** For the spec choosers. Stays on the SKU that the page was opened on: another one would wipe the buyer's choice. */
  spuContext: GoodsChooseData;
  /** Picture addresses. The first one of a retail goods is its SKU's. */
  images: readonly string[];
  couponLabels: readonly CouponLabel[];
}

const MOST_PICTURES = 10;

export const isWholesale = ({ saleType: type }: Pick<Goods, 'saleType'>): boolean => type === saleType.wholesale;

function picturesOf({ goods, goodsInfos, images = [] }: GoodsSpuDetail, sku: GoodsInfo): string[] {
  const own = images.map(({ artworkUrl }) => artworkUrl);
  if (!isWholesale(goods)) return [sku.goodsInfoImg || own[0] || '', ...own].slice(0, MOST_PICTURES);
  const ofSkus = goodsInfos.flatMap(({ goodsInfoImg }) => goodsInfoImg || []);
  return [...own, ...ofSkus.slice(0, Math.max(0, MOST_PICTURES - own.length))];
}

/** The pictures with that of another SKU in front. */
export const picturesWith = ([, ...others]: readonly string[], sku: GoodsInfo): string[] => [sku.goodsInfoImg || others[0] || '', ...others];

/** A wholesale goods is ordered as a whole, and shows the coupons of all its SKUs. */
function couponsOf({ goods, goodsInfos }: GoodsSpuDetail, sku: GoodsInfo): CouponLabel[] {
  const labels = (isWholesale(goods) ? goodsInfos : [sku]).flatMap(({ couponLabels }) => couponLabels ?? []);
  return labels.filter(({ couponInfoId }, place) => labels.findIndex((label) => sameId(label.couponInfoId, couponInfoId)) === place);
}

/** Why nobody can buy any of these SKUs. */
export function shownState(skus: readonly Partial<GoodsInfo>[]): '已下架' | '缺货' | '' {
  if (skus.every(isOffShelf)) return '已下架';
  return skus.every((sku) => isOffShelf(sku) || isOutOfStock(sku)) ? '缺货' : '';
}

/** Opens a goods on the SKU asked for, or else on the first that is for sale. Null when there is neither. */
export function showGoods(detail: GoodsSpuDetail, skuId: Id | undefined): ShownGoods | null {
  const { goods, goodsSpecDetails } = detail;
  // Links and posters name the goods by its SKU.
  const goodsInfos = detail.goodsInfos.map((sku) => ({
    ...sku,
    goodsId: sku.goodsId ?? goods.goodsId,
    allowPriceSet: goods.allowPriceSet,
    ...(goodsSpecDetails && { specText: specText(sku, goodsSpecDetails) }),
  }));
  const goodsInfo = goodsInfos.find((sku) => sameId(sku.goodsInfoId, skuId)) ?? goodsInfos.find((sku) => !isOffShelf(sku));
  if (!goodsInfo) return null;
  return {
    goods,
    goodsInfos,
    goodsInfo,
    spuContext: { ...detail, goodsInfos, skuId: goodsInfo.goodsInfoId },
    images: picturesOf(detail, goodsInfo),
    couponLabels: couponsOf(detail, goodsInfo),
  };
}
