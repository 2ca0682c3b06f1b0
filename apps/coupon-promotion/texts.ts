import { scopeType, type CouponScopeVO, type ScopeType } from '../../api/coupons/records';
import { offeredScopeText } from '../../api/coupons/rules';
import { formatDay } from '../../core/util';

const isScope = (scope?: number): scope is ScopeType => Object.values<number | undefined>(scopeType).includes(scope);

/** When a coupon can be used, for which goods and where. */
export function headTexts(coupon: Partial<CouponScopeVO>): string[] {
  const { startTime, endTime, scopeType: scope, platformFlag, storeName = '' } = coupon;
  const scopeIds = [undefined, coupon.brandIds, coupon.cateIds, coupon.storeCateIds][scope ?? 0];
  return [
    `${startTime && endTime ? `${formatDay(startTime)}至${formatDay(endTime)} ` : ''}以下商品可使用优惠券`,
    `限${isScope(scope) ? offeredScopeText({ scopeType: scope, scopeIds }, coupon) : '商品：'}`,
    `限平台：${platformFlag === 1 ? '全平台可用' : storeName}`,
  ];
}

export const offText = ({ fullBuyType, fullBuyPrice, denomination }: Partial<CouponScopeVO>): string =>
  `满${fullBuyType ? Number(fullBuyPrice ?? 0) : 0}减${Number(denomination ?? 0)}`;
