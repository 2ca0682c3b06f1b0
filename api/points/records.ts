import type { Id } from '../client';
import type { CouponInfoVO } from '../coupons/records';
import type { Goods, GoodsInfo } from '../goods/records';
import type { FlashSaleCateVO } from '../marketing/records';
import type { Supplier, TradeItem } from '../orders/records';
import type { Page, PageRequest } from '../page';
import type { Stamped } from '../stamped';

export interface PointsGoodsCateListResponse {
  pointsGoodsCateVOList?: FlashSaleCateVO[];
}

/** A SKU offered for points. */
export interface PointsGoodsVO extends Stamped {
  pointsGoodsId: string;
  goodsId?: string;
  goodsInfoId: string;
  goods?: Goods;
  goodsInfo?: GoodsInfo;
  specText?: string;
  points: number;
  settlementPrice?: number;
  stock: number;
  maxStock?: number;
  sales?: number;
  cateId?: number;
  pointsGoodsCate?: FlashSaleCateVO;
  beginTime?: string;
  endTime?: string;
  status?: number;
  pointsGoodsStatus?: number;
  recommendFlag?: number;
}

export interface PointsGoodsPageResponse {
  pointsGoodsVOPage?: Page<PointsGoodsVO>;
}

/** A coupon offered for points. */
export interface PointsCouponVO extends Stamped {
  pointsCouponId: number;
  couponId: string;
  couponInfoVO?: CouponInfoVO;
  activityId?: string;
  points: number;
  totalCount?: number;
  exchangeCount?: number;
  /** 1 once sold out. */
  sellOutFlag: number;
  status?: number;
  pointsCouponStatus?: number;
  beginTime?: string;
  endTime?: string;
}

export interface PointsCouponPageResponse {
  pointsCouponVOPage?: Page<PointsCouponVO>;
}

export interface PointsCouponByIdResponse {
  pointsCouponVO?: PointsCouponVO;
}

export const pointsSort = { pointsUp: 0, pointsDown: 1, priceUp: 2, priceDown: 3 } as const;
export type PointsSort = (typeof pointsSort)[keyof typeof pointsSort];

/** Null sort: the shop's own order. */
export interface PointsCouponQuery extends PageRequest {
  sortFlag: PointsSort | null;
}

/** Null category: all. */
export interface AffordableGoodsQuery extends PageRequest {
  cateId: number | null;
}

export type PointsGoodsQuery = PointsCouponQuery & AffordableGoodsQuery;

export interface PointsExchange {
  pointsGoodsId: string;
  num: number;
}

export interface PointsTradeConfirmResponse {
  pointsTradeConfirmItem?: { supplier?: Supplier; tradeItem?: TradeItem };
  totalPoints: number;
}

export interface PointsTradeCommit extends PointsExchange {
  consigneeId: string;
  /** Region names followed by the street address. */
  consigneeAddress: string;
  /** Version of the address, "YYYY-MM-DD HH:mm:ss". */
  consigneeUpdateTime: string | null;
  buyerRemark: string;
}

export interface PointsTradeCommitResultVO {
  tid: string;
  points: number;
}

/** How orders use points: to pay part of the amount, or for goods that carry a points price. */
export const pointsUsage = { deduct: 0, goodsPrice: 1 } as const;

export interface SystemPointsConfigQueryResponse extends Stamped {
  pointsConfigId?: string;
  /** 1 when the shop has points; see `arePointsOn`. */
  status: Id;
  /** See `pointsUsage`. */
  pointsUsageFlag?: number;
  /** Percent of the goods amount that points may pay. */
  maxDeductionRate?: number;
  /** Points a customer must hold before any can be spent. */
  overPointsAvailable?: number;
  pointsWorth?: number;
  pointsExpireMonth?: number;
  pointsExpireDay?: number;
  /** The points rules, as HTML. */
  remark?: string;
}

export interface BossGoodsEvaluateResponse {
  /** Whether goods can be evaluated. */
  evaluate: boolean;
}

export interface CustomerPointsExpireResponse {
  customerId?: string;
  willExpirePoints?: number;
  /** YYYY-MM-DD */
  pointsExpireDate?: string;
  /** 1 when an expiry is due. */
  pointsExpireStatus?: number;
}

export interface PointsMovement {
  id: number;
  customerId?: string;
  customerName?: string;
  customerAccount?: string;
  /** "1" added, "0" taken. */
  type?: Id;
  /** Its kind, which `movementName` puts into words. */
  serviceType: Id;
  points?: number;
  pointsAvailable?: number;
  opTime: string;
  /** JSON text of `MovementDetail`. */
  content?: string;
}

export interface MovementDetail {
  orderNo?: string;
  returnOrderNo?: string;
}

export interface CustomerPointsDetailPageResponse {
  customerPointsDetailVOPage?: Page<PointsMovement>;
}
