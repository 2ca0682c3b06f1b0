import type { Id } from '../../api/client';
import type { ChoosableCoupon, CouponCodeVO, CouponPageInfo } from '../../api/coupons/records';
import { isUsable } from '../../api/coupons/rules';
import { sameId } from '../../api/ids';

type Choice = CouponPageInfo['enableCoupons'];
type Coupons = readonly ChoosableCoupon[];

/** The usable coupons by the order's stores, nothing chosen yet. */
export function groupCoupons(coupons: readonly CouponCodeVO[], storeIds: readonly Id[]): Choice {
  const usable = coupons.filter(isUsable);
  const ofStores = usable.filter(({ platformFlag }) => platformFlag !== 1);
  const stores = storeIds.flatMap((storeId) => {
    const own = ofStores.filter((coupon) => sameId(coupon.storeId, storeId));
    return own.length ? [{ storeId, storeName: own[0]!.storeName, coupons: own }] : [];
  });
  return { commonCoupons: usable.filter(({ platformFlag }) => platformFlag === 1), stores };
}

/** The chosen coupon rules out the others beside it; without one all can be chosen. */
const choose = (coupons: Coupons, id: string | undefined): Coupons =>
  coupons.map((coupon) => {
    const chosen = coupon.couponCodeId === id;
    return { ...coupon, chosen, disabled: id !== undefined && !chosen };
  });

/** Chooses a coupon, or takes it back. */
export function toggled({ commonCoupons, stores }: Choice, { couponCodeId, platformFlag, storeId, chosen }: ChoosableCoupon): Choice {
  const id = chosen ? undefined : couponCodeId;
  if (platformFlag === 1) return { stores, commonCoupons: choose(commonCoupons, id) };
  return {
    commonCoupons,
    stores: stores.map((store) => (sameId(store.storeId, storeId) ? { ...store, coupons: choose(store.coupons, id) } : store)),
  };
}

/** Drops the platform's coupons whose threshold the order misses beside the others. Those of the stores are safe. */
export function withoutUnreached({ commonCoupons, stores }: Choice, unreachedIds: readonly string[]): Choice {
  const isReached = ({ couponCodeId }: ChoosableCoupon) => !unreachedIds.includes(couponCodeId);
  const kept = commonCoupons.find((coupon) => coupon.chosen && isReached(coupon))?.couponCodeId;
  return {
    stores,
    commonCoupons: choose(commonCoupons, kept).map((coupon) => ({ ...coupon, disabled: coupon.disabled || !isReached(coupon) })),
  };
}
