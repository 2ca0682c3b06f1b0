import type { Id } from '../../../api/client';
import { couponStatus, couponType, type CouponCheckoutResponse, type CouponCodeVO, type CouponStatus } from '../../../api/coupons/records';
import { sameId } from '../../../api/ids';
import type { TradeItem } from '../../../api/orders/records';
import { money } from '../../catalog/articles';
import { covers as isFor, type ShopCoupon } from '../../catalog/coupons';
import { spread } from '../orders/book';

/** A coupon that a customer holds, with the ids of what it covers. */
export type HeldCoupon = CouponCodeVO & Pick<ShopCoupon, 'scopeIds'>;

/** What coupons are worked out on: lines with their amounts after promotions. */
type Line = Pick<TradeItem, 'skuId' | 'storeId' | 'brand' | 'cateId' | 'spuName' | 'splitPrice' | 'num'>;

const covers = (coupon: HeldCoupon, { storeId, brand, cateId, spuName }: Line): boolean =>
  isFor(coupon, { storeId, brandId: brand, cateId, name: spuName });

const amount = (lines: readonly Line[]): number => money(lines.reduce((sum, line) => sum + (line.splitPrice ?? 0), 0));

function statusOf(coupon: HeldCoupon, lines: readonly Line[]): CouponStatus {
  const covered = lines.filter((line) => covers(coupon, line));
  // Coupons for the freight come with the shop's own rules for it, which this one has none of.
  if (!covered.length || coupon.couponType === couponType.freight) return couponStatus.otherGoods;
  if (Date.parse(coupon.startTime) > Date.now()) return couponStatus.notStarted;
  return coupon.fullBuyType === 1 && amount(covered) < (coupon.fullBuyPrice ?? 0) ? couponStatus.belowThreshold : couponStatus.usable;
}

const isOpen = ({ useStatus, endTime }: CouponCodeVO): boolean => useStatus !== 1 && Date.parse(endTime) > Date.now();

/** The customer's coupons, each with how it fits these lines. */
export const couponsFor = (coupons: readonly HeldCoupon[], lines: readonly Line[]): CouponCodeVO[] =>
  coupons.filter(isOpen).map((coupon) => ({ ...coupon, status: statusOf(coupon, lines) }));

/** Takes the chosen coupons off: those of the stores first, then the platform's on what is left. */
export function applyCoupons<T extends Line>(coupons: readonly HeldCoupon[], chosenIds: readonly unknown[], lines: readonly T[]) {
  const priced = lines.map((line) => ({ ...line }));
  const open = coupons.filter(isOpen);
  const used: HeldCoupon[] = [];
  const stores = new Set<Id | undefined>();
  const wanted = (isPlatform: boolean) => open.filter((one) => !!one.platformFlag === isPlatform && chosenIds.some((id) => sameId(one.couponCodeId, String(id))));
  const take = (coupon: HeldCoupon): void => {
    if (statusOf(coupon, priced) !== couponStatus.usable) return;
    const covered = priced.filter((line) => covers(coupon, line));
    spread(covered, money(Math.max(0, amount(covered) - (coupon.denomination ?? 0))));
    used.push(coupon);
  };
  for (const coupon of wanted(false)) {
    if (!stores.has(coupon.storeId)) take(coupon);
    stores.add(coupon.storeId);
  }
  const unreachedIds = open
    .filter((one) => one.platformFlag && statusOf(one, lines) === couponStatus.usable && statusOf(one, priced) === couponStatus.belowThreshold)
    .map(({ couponCodeId }) => couponCodeId);
  wanted(true).slice(0, 1).forEach(take);
  return { lines: priced, used, unreachedIds, total: money(amount(lines) - amount(priced)) };
}

export function checkout(coupons: readonly HeldCoupon[], chosenIds: readonly unknown[], before: readonly Line[]): CouponCheckoutResponse {
  const { lines, total, unreachedIds } = applyCoupons(coupons, chosenIds, before);
  return {
    couponTotalPrice: total,
    totalPrice: amount(lines),
    unreachedIds,
    checkGoodsInfos: lines.map(({ skuId, storeId, splitPrice }) => ({ goodsInfoId: skuId, storeId: storeId!, splitPrice: splitPrice! })),
  };
}
