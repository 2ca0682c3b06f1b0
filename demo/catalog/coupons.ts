import { couponType, scopeType, type GrantedCoupon } from '../../api/coupons/records';

/** Each of these stores has a coupon for its goods: yuan off, from an amount on. */
const coupons: readonly (readonly [storeId: number, denomination: number, fullBuyPrice: number])[] = [
  [1004, 200, 10000],
  [1007, 50, 1000],
  [1008, 100, 3000],
  [1012, 30, 500],
];

export const storeCoupons = (storeId: unknown): GrantedCoupon[] =>
  coupons
    .filter((coupon) => coupon[0] === storeId)
    .map(([id, denomination, fullBuyPrice]): GrantedCoupon => ({
      couponId: `store-${id}`,
      couponName: '店铺券',
      couponDesc: `满${fullBuyPrice}减${denomination}`,
      denomination,
      fullBuyPrice,
      fullBuyType: 1,
      couponType: couponType.store,
      platformFlag: 0,
      scopeType: scopeType.all,
      storeId: id,
      rangeDayType: 1,
      effectiveDays: 30,
      totalCount: 1,
    }));
