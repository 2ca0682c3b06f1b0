import type { GrouponActivityVO, GrouponInstanceWithCustomerInfoVO } from '../groupon/records';
import type { TradeGroupon } from '../orders/records';
import type { PointsGoodsVO } from '../points/records';
import type { Stamped } from '../stamped';
import type { Goods, GoodsInfo, GoodsIntervalPrice, GoodsSpec, GoodsSpecDetail } from './records';

/** A goods with all its SKUs: what goods pages and spec choosers are built from. */
export interface GoodsSpuDetail {
  goods: Goods;
  /** Empty when the goods is no longer on offer. */
  goodsInfos: GoodsInfo[];
  goodsSpecs?: GoodsSpec[];
  goodsSpecDetails?: GoodsSpecDetail[];
  goodsPropDetailRels?: GoodsPropDetailRel[];
  goodsLevelPrices?: GoodsLevelPrice[];
  goodsCustomerPrices?: GoodsCustomerPrice[];
  goodsIntervalPrices?: GoodsIntervalPrice[];
  images?: GoodsImage[];
  storeGoodsTabs?: StoreGoodsTab[];
  goodsTabRelas?: GoodsTabRela[];
  /** Points offers of the SKUs, for points goods. */
  pointsGoodsList?: PointsGoodsVO[];
  grouponFlag?: boolean;
}

/** The goods' value of one property of its category. */
export interface GoodsPropDetailRel extends Stamped {
  relId?: number;
  goodsId?: string;
  propId: number;
  detailId: number;
}

interface SpecialPrice {
  goodsId?: string;
  goodsInfoId?: string;
  price?: number;
  /** Bounds of the quantity. */
  count?: number;
  maxCount?: number;
  type?: 0 | 1;
}

export interface GoodsLevelPrice extends SpecialPrice {
  levelPriceId: number;
  levelId: number;
}

export interface GoodsCustomerPrice extends SpecialPrice {
  customerPriceId: number;
  customerId: string;
}

export interface GoodsImage extends Stamped {
  imageId: number;
  goodsId?: string;
  goodsInfoId?: string;
  artworkUrl: string;
  bigUrl?: string;
  middleUrl?: string;
  thumbUrl?: string;
}

/** A detail tab that the seller's store adds to its goods pages. */
export interface StoreGoodsTab {
  tabId: number;
  tabName: string;
  storeId?: number;
  sort?: number;
  isDefault?: 0 | 1;
  delFlag?: 0 | 1;
}

export interface GoodsTabRela {
  goodsId?: string;
  tabId: number;
  /** HTML. */
  tabDetail?: string;
}

/** What the buyer may do, in the answer for a goods. */
export const grouponGoodsStatus = { open: 0, inGroup: 1, ended: 4 } as const;

/** The same in the answer for one group; any other value is a group that still lacks members. */
export const grouponGroupStatus = { ended: 2, join: 4, full: 5, succeeded: 7, joined: 8 } as const;

export interface GrouponDetails {
  grouponActivity?: GrouponActivityVO;
  /** See `grouponGoodsStatus` and `grouponGroupStatus`. */
  grouponDetailOptStatus?: number;
  /** The buyer's own order for this goods. */
  tradeGroupon?: TradeGroupon | null;
  /** The SKU that a group buys. Spelled so on the wire. */
  goodInfoId?: string;
  /** Members of a group, the leader first. */
  customerVOList?: { headimgurl?: string }[];
}

export interface GrouponGoodsViewByIdResponse extends GoodsSpuDetail {
  distributionGoods?: boolean;
  grouponDetails?: GrouponDetails;
  /** Groups that still take members. */
  grouponInstanceList?: GrouponInstanceWithCustomerInfoVO[];
}
