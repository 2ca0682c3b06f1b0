import type { ReactNode } from 'react';

import { couponType, type CouponInfoVO } from '../../api/coupons/records';
import { scopeText, storeScopeText, validityText } from '../../api/coupons/rules';
import { CouponCard } from './coupon-card';

interface Props {
  coupon: CouponInfoVO;
  isOff?: boolean;
  isOnWhite?: boolean;
  /** At the lower right: its price, and what can be done with it. */
  children?: ReactNode;
}

/** A coupon that is sold for points. */
export const PointsCoupon = ({ coupon, ...card }: Props) => (
  <CouponCard
    {...card}
    coupon={coupon}
    kind="通用券"
    place={coupon.platformFlag === 1 ? storeScopeText(coupon) : ''}
    scope={coupon.couponType === couponType.freight ? undefined : `限${scopeText(coupon.scopeType, coupon.scopeNames)}可用`}
    // Beside a button there is no room for more.
    validity={(card.children ? '' : '有效期：') + validityText(coupon)}
  />
);
