import type { Id } from '../client';
import type { EsGoodsInfoResponse, GoodsSort } from '../goods/lists';
import type { Page, PageRequest } from '../page';

export const couponType = { general: 0, store: 1, freight: 2 } as const;
export type CouponType = (typeof couponType)[keyof typeof couponType];

/** Goods a coupon covers; categories are the platform's or the store's own. */
export const scopeType = { all: 0, brands: 1, cates: 2, storeCates: 3, goods: 4 } as const;
export type ScopeType = (typeof scopeType)[keyof typeof scopeType];

/** Names by id, written as text. An id may be missing. */
export type NameMap = Readonly<Record<string, string | undefined>>;

interface CouponCore {
  /** Yuan off. */
  denomination?: number;
  /** 0: no threshold; 1: from an amount of `fullBuyPrice` on. */
  fullBuyType: 0 | 1;
  fullBuyPrice?: number;
  /** 1: usable on the whole platform; 0: only in the store `storeId`. */
  platformFlag: 0 | 1;
  scopeType: ScopeType;
  /** -1 on a held platform coupon. */
  storeId?: Id;
}

/** Valid in a fixed period (0), or for some days from the time it is taken (1). */
interface CouponPeriod {
  rangeDayType: 0 | 1;
  effectiveDays?: number;
}

/** A coupon on offer. */
export interface CouponView extends CouponCore, CouponPeriod {
  couponId: string;
  activityId: string;
  /** Entry of the coupon in its activity; the only id that no two rows share. */
  activityConfigId: string;
  couponActivityType?: number;
  couponType: CouponType;
  /** Days, shown as they come. */
  couponStartTime?: string;
  couponEndTime?: string;
  /** Usable as soon as it is taken. */
  couponStarted?: boolean;
  couponWillEnd?: boolean;
  activityWillEnd?: boolean;
  /** Milliseconds until the activity ends. */
  activityCountDown?: number;
  hasFetched?: boolean;
  /** Some are left to be taken. */
  leftFlag?: boolean;
  /** Share already taken, from 0 to 1. */
  fetchPercent?: number;
  /** Ids of the brands, categories or goods of the scope. */
  scopeIds?: Id[];
  couponDesc?: string;
}

/** Names of what a coupon's scope lists. */
export interface ScopeMaps {
  brandMap?: NameMap;
  cateMap?: NameMap;
  storeCateMap?: NameMap;
}

export interface CouponCacheCenterPageResponse extends ScopeMaps {
  couponViews: Page<CouponView>;
  storeMap?: NameMap;
}

/** Coupons that can be taken for some SKUs. */
export interface GoodsCouponListResponse {
  couponViews: CouponView[];
  storeMap?: NameMap;
}

/** A coupon with the names of its scope. */
export interface CouponScopeVO extends CouponCore, ScopeMaps {
  storeName?: string;
  startTime?: string;
  endTime?: string;
  brandIds?: number[];
  cateIds?: number[];
  storeCateIds?: number[];
  /** SKUs of the scope: a list despite its name. */
  goodsInfoId?: string[];
  cateIds4es?: number[];
  queryBrandIds?: number[];
  isAll?: number;
}

export interface CouponGoodsPageResponse {
  couponInfo: CouponScopeVO;
  esGoodsInfoResponse: EsGoodsInfoResponse | null;
}

/** Whether a held coupon fits the order being confirmed. */
export const couponStatus = { usable: 0, belowThreshold: 1, otherGoods: 2, notStarted: 3 } as const;
export type CouponStatus = (typeof couponStatus)[keyof typeof couponStatus];

/** A coupon that the customer holds. */
export interface CouponCodeVO extends CouponCore {
  couponCodeId: string;
  couponCode?: string;
  couponId: string;
  activityId: string;
  couponName?: string;
  couponDesc?: string;
  couponType: CouponType;
  storeName?: string;
  startTime: string;
  endTime: string;
  createTime?: string;
  useStatus?: 0 | 1;
  useDate?: string;
  orderCode?: string;
  nearOverdue?: boolean;
  couponCanUse?: boolean;
  status?: CouponStatus;
  brandNames?: string[];
  goodsCateNames?: string[];
  storeCateNames?: string[];
}

/** Definition of a coupon that is sold for points. */
export interface CouponInfoVO extends CouponCore, CouponPeriod {
  couponType: CouponType;
  scopeNames?: string[];
  startTime?: string;
  endTime?: string;
}

/** A coupon given away on registering or on entering a store. */
export interface GrantedCoupon extends CouponCore, CouponPeriod {
  couponId: string;
  couponName?: string;
  couponDesc?: string;
  couponType: CouponType;
  startTime?: string;
  endTime?: string;
  /** How many of it the customer gets. */
  totalCount: number;
}

export interface CouponCodePageResponse {
  couponCodeVos: Page<CouponCodeVO>;
  unUseCount: number;
  usedCount: number;
  overDueCount: number;
}

export interface CouponCheckoutResponse {
  /** Taken off the order. */
  couponTotalPrice: number;
  totalPrice?: number;
  /** Held coupons among those sent whose threshold the order misses once the others are applied. */
  unreachedIds?: string[];
  checkGoodsInfos?: CouponCheckGoodsInfo[];
}

/** An order line after the coupons. */
export interface CouponCheckGoodsInfo {
  goodsInfoId: string;
  storeId: Id;
  splitPrice: number;
}

/** A held coupon while the buyer chooses. Of each store, and of the platform, an order uses one. */
export interface ChoosableCoupon extends CouponCodeVO {
  chosen?: boolean;
  /** Can't be chosen, or not beside the others. */
  disabled?: boolean;
}

/** The choice that "UseCoupon" leaves in storage for the page that opened it, and gets back the next time. */
export interface CouponPageInfo {
  enableCoupons: {
    /** Those of the platform. */
    commonCoupons: readonly ChoosableCoupon[];
    stores: readonly { storeId: Id; storeName?: string; coupons: readonly ChoosableCoupon[] }[];
  };
  /** Taken off the order; null until a choice has been checked. */
  couponTotalPrice: number | null;
  checkGoodsInfos?: readonly CouponCheckGoodsInfo[];
}

export interface CouponCateVO {
  couponCateId: string;
  couponCateName: string;
  onlyPlatformFlag?: 0 | 1;
}

export interface CouponCenterRequest extends PageRequest {
  /** Null for every category. */
  couponCateId: string | null;
  /** Null for every type. */
  couponType: 0 | 1 | null;
}

export interface CouponGoodsRequest extends PageRequest {
  couponId: string;
  /** The coupon's `activityId`. */
  activity: string;
  sortFlag: GoodsSort;
  brandIds: number[];
  cateIds: number[];
}

/** `useStatus` of the customer's coupon list. */
export const couponUse = { unused: 0, used: 1, overdue: 2 } as const;
export type CouponUse = (typeof couponUse)[keyof typeof couponUse];

export interface MyCouponRequest extends Partial<PageRequest> {
  useStatus?: CouponUse;
  /** Null for every type. */
  couponType: 0 | 1 | null;
}

export interface FetchCouponRequest {
  /** The offered coupon's `couponId`. */
  couponInfoId: string;
  /** Its `activityId`. */
  couponActivityId: string;
}
