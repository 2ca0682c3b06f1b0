import { couponType, scopeType, type GrantedCoupon } from '../../api/coupons/records';
import type { GoodsInfo } from '../../api/goods/records';

/** A coupon that anybody can take while there are any. */
export interface CouponOffer extends GrantedCoupon {
  /** Brands that it is for. */
  scopeIds?: readonly number[];
  /** Days from the shop's opening between which it can be used. */
  period?: readonly [start: number, end: number];
  /** How many there are; no end of them unless told. */
  supply?: number;
}

const coupon = (couponId: string, denomination: number, fullBuyPrice: number, own: Partial<CouponOffer>): CouponOffer => ({
  couponId,
  couponName: own.platformFlag ? '满减券' : '店铺券',
  couponDesc: `满${fullBuyPrice}减${denomination}`,
  denomination,
  fullBuyPrice,
  fullBuyType: 1,
  couponType: couponType.store,
  platformFlag: 0,
  scopeType: scopeType.all,
  rangeDayType: own.period ? 0 : 1,
  effectiveDays: 30,
  totalCount: 1,
  ...own,
});

/** What a store gives to whoever enters it: yuan off, from an amount on. */
const welcomes = [
  coupon('store-1004', 200, 10000, { storeId: 1004 }),
  coupon('store-1007', 50, 1000, { storeId: 1007 }),
  coupon('store-1008', 100, 3000, { storeId: 1008 }),
  coupon('store-1012', 30, 500, { storeId: 1012 }),
];

export const couponOffers: readonly CouponOffer[] = [
  ...welcomes,
  coupon('mall-20', 20, 500, {
    platformFlag: 1, couponType: couponType.general, scopeType: scopeType.brands, scopeIds: [1004, 1007, 1008, 1012], period: [-5, 2],
  }),
  coupon('store-1008-300', 300, 8000, { storeId: 1008, supply: 0 }),
  coupon('store-1012-60', 60, 1000, { storeId: 1012, period: [3, 18] }),
];

export const storeCoupons = (storeId: unknown): GrantedCoupon[] => welcomes.filter((offer) => offer.storeId === storeId);

/** The coupons on offer that can be used for a SKU. */
export const couponsOn = ({ storeId, brandId }: Pick<GoodsInfo, 'storeId' | 'brandId'>): CouponOffer[] =>
  couponOffers.filter((offer) => (offer.platformFlag ? offer.scopeIds!.includes(brandId!) : offer.storeId === storeId));
