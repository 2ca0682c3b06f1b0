import type { ReactNode } from 'react';

import { couponType, type CouponInfoVO } from '../../api/coupons/records';
import { scopeText, validityText } from '../../api/coupons/rules';
import { CouponCard } from './coupon-card';

interface Props {
  coupon: CouponInfoVO;
  /** Where it can be used; empty for one that isn't good everywhere. */
  place?: string;
  isOff?: boolean;
  isOnWhite?: boolean;
  /** At the lower right: its price, and what can be done with it. */
  children?: ReactNode;
}

/** A coupon that is sold for points. */
export const PointsCoupon = ({ coupon, place = coupon.platformFlag === 1 ? '全平台可用' : '', ...card }: Props) => (
  <CouponCard
    {...card}
    coupon={coupon}
    kind="通用券"
    place={place}
    scope={coupon.couponType === couponType.freight ? undefined : `限${scopeText(coupon.scopeType, coupon.scopeNames)}可用`}
    validity={validityText(coupon)}
  />
);
