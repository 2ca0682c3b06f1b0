import { op, type Id } from '../client';
import type {
  CouponCacheCenterPageResponse,
  CouponCateVO,
  CouponCenterRequest,
  CouponCheckoutResponse,
  CouponCodePageResponse,
  CouponGoodsPageResponse,
  CouponGoodsRequest,
  FetchCouponRequest,
  GoodsCouponListResponse,
  MyCouponRequest,
} from './records';

/** Coupons on offer; "Front" forms are for visitors. */
export const couponInfoController = {
  getCouponStarted: op<(request: CouponCenterRequest) => CouponCacheCenterPageResponse>('POST', '/coupon-info/center'),
  listGoodsByCouponId: op<(request: CouponGoodsRequest) => CouponGoodsPageResponse>('POST', '/coupon-info/coupon-goods'),
  getCouponStartedFront: op<(request: CouponCenterRequest) => CouponCacheCenterPageResponse>('POST', '/coupon-info/front/center'),
  listCouponForGoodsDetailFront: op<(goodsInfoId: Id) => GoodsCouponListResponse>('GET', '/coupon-info/front/goods-detail/{goodsInfoId}'),
  listCouponForGoodsListFront: op<(goodsInfoIds: string[]) => GoodsCouponListResponse>('POST', '/coupon-info/front/goods-list'),
  listCouponForGoodsDetail: op<(goodsInfoId: Id) => GoodsCouponListResponse>('GET', '/coupon-info/goods-detail/{goodsInfoId}'),
  listCouponForGoodsList: op<(goodsInfoIds: string[]) => GoodsCouponListResponse>('POST', '/coupon-info/goods-list'),
};

/** The customer's own coupons. */
export const couponCodeBaseController = {
  checkoutCoupons: op<(request: { couponCodeIds: Id[] }) => CouponCheckoutResponse>('POST', '/coupon-code/checkout-coupons'),
  customerFetchCoupon: op<(request: FetchCouponRequest) => unknown>('POST', '/coupon-code/fetch-coupon'),
  listMyCouponList: op<(request: MyCouponRequest) => CouponCodePageResponse>('POST', '/coupon-code/my-coupon'),
};

export const couponCateController = {
  listCouponCate: op<() => CouponCateVO[]>('GET', '/coupon-cate/list'),
};
