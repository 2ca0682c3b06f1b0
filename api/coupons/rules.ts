import { momentOf, shopNow } from '../../core/shop-time';
import { formatDay } from '../../core/date-text';

import type { Id } from '../client';
import { sameId } from '../ids';
import { couponStatus, scopeType, type ChoosableCoupon, type CouponCodeVO, type CouponPageInfo, type CouponView, type GrantedCoupon, type ScopeMaps, type ScopeType } from './records';

export const couponTypeTexts = ['通用券', '店铺券', '运费券'] as const;

/** Why a held coupon does not fit the order being confirmed, by its `status`. */
export const couponStatusTexts = ['', '未达到使用门槛', '本单商品不可使用', '未达到使用时间'] as const;

export const thresholdText = ({ fullBuyType, fullBuyPrice }: Pick<CouponView, 'fullBuyType' | 'fullBuyPrice'>): string =>
  fullBuyType === 0 ? '无门槛' : `满${Number(fullBuyPrice ?? 0)}可用`;

/** Where a coupon can be used. */
export const storeScopeText = ({ platformFlag }: Pick<CouponView, 'platformFlag'>, storeName = ''): string =>
  platformFlag === 1 ? '全平台可用' : `仅${storeName}可用`;

const scopeKinds: Readonly<Record<number, string | undefined>> = {
  [scopeType.brands]: '品牌：',
  [scopeType.cates]: '品类：',
  [scopeType.storeCates]: '分类：',
};

/** "品牌：仅限[A][B]": the goods a coupon covers. */
export function scopeText(scope: ScopeType, names: readonly (string | undefined)[] = []): string {
  if (scope === scopeType.all) return '商品：全部商品';
  const kind = scopeKinds[scope];
  return kind ? `${kind}仅限${names.map((name) => (name ? `[${name}]` : '')).join('')}` : '商品：部分商品';
}

/** Scope of a coupon on offer, whose names stand in the maps of its answer. */
export function offeredScopeText(coupon: Pick<CouponView, 'scopeType' | 'scopeIds'>, maps: ScopeMaps): string {
  const names = [undefined, maps.brandMap, maps.cateMap, maps.storeCateMap][coupon.scopeType];
  return scopeText(coupon.scopeType, coupon.scopeIds?.map((id) => names?.[id]));
}

/** Scope of a coupon that the customer holds. */
export function heldScopeText(coupon: Pick<CouponCodeVO, 'scopeType' | 'brandNames' | 'goodsCateNames' | 'storeCateNames'>): string {
  return scopeText(coupon.scopeType, [undefined, coupon.brandNames, coupon.goodsCateNames, coupon.storeCateNames][coupon.scopeType]);
}

interface Validity extends Partial<Pick<CouponView, 'rangeDayType' | 'effectiveDays' | 'couponStartTime' | 'couponEndTime'>> {
  startTime?: string;
  endTime?: string;
}

/** When a coupon can be used. The days of coupons on offer are shown as they come. */
export function validityText({ rangeDayType, effectiveDays, couponStartTime, couponEndTime, startTime, endTime }: Validity): string {
  if (rangeDayType === 1) return `领取后${effectiveDays ?? 0}天内有效`;
  return `${couponStartTime ?? formatDay(startTime)}至${couponEndTime ?? formatDay(endTime)}`;
}

const DAY = 86_400_000;

/** When a coupon that was granted right now can be used. */
export function grantedValidityText(coupon: Pick<GrantedCoupon, 'rangeDayType' | 'effectiveDays' | 'startTime' | 'endTime'>): string {
  return coupon.rangeDayType === 0
    ? `${formatDay(coupon.startTime)} 至 ${formatDay(coupon.endTime)}`
    : `${formatDay(shopNow())} 至 ${formatDay(shopNow() + (coupon.effectiveDays ?? 0) * DAY)}`;
}

/** Each granted coupon as often as the customer gets it. */
export const eachGranted = (coupons: readonly GrantedCoupon[] = []): GrantedCoupon[] =>
  coupons.flatMap((coupon) => Array<GrantedCoupon>(coupon.totalCount).fill(coupon));

/** What the shop says nothing about can be used. */
export const isUsable = ({ status = couponStatus.usable }: Partial<Pick<CouponCodeVO, 'status'>>): boolean => sameId(status, couponStatus.usable);

export const chosenIds = ({ commonCoupons, stores }: CouponPageInfo['enableCoupons']): string[] =>
  [...commonCoupons, ...stores.flatMap(({ coupons }) => coupons)].flatMap(({ chosen, couponCodeId }) => (chosen ? couponCodeId : []));

/** The choice without chosen coupons that no longer fit the order; the same one if all do. */
export function withoutLapsed(info: CouponPageInfo, held: readonly CouponCodeVO[] | undefined): CouponPageInfo {
  const { commonCoupons, stores } = info.enableCoupons;
  const isThere = ({ couponCodeId }: ChoosableCoupon) => !held || held.some((one) => one.couponCodeId === couponCodeId && isUsable(one));
  // What the chosen one had ruled out beside it can be chosen again without it.
  const leftOf = (coupons: readonly ChoosableCoupon[]) => {
    const there = coupons.filter(isThere);
    return there.some(({ chosen }) => chosen) ? there : there.map((coupon) => ({ ...coupon, disabled: false }));
  };
  const left = { commonCoupons: leftOf(commonCoupons), stores: stores.map((store) => ({ ...store, coupons: leftOf(store.coupons) })) };
  return chosenIds(left).length === chosenIds(info.enableCoupons).length ? info : { ...info, enableCoupons: left };
}

/** The coupon that the buyer has chosen for an order: of the platform, or of one of its stores. */
export function chosenCoupon(info: CouponPageInfo | null | undefined, storeId?: Id): string | null {
  const { commonCoupons, stores } = info?.enableCoupons ?? {};
  const offered = storeId === undefined ? commonCoupons : stores?.find((store) => sameId(store.storeId, storeId))?.coupons;
  return offered?.find(({ chosen }) => chosen)?.couponCodeId ?? null;
}

export type OfferState = 'held' | 'left' | 'soldOut';

export function offerState({ hasFetched, leftFlag }: Pick<CouponView, 'hasFetched' | 'leftFlag'>): OfferState {
  if (hasFetched) return 'held';
  return leftFlag ? 'left' : 'soldOut';
}

/** A coupon that was just taken can be used at once. */
export const isUsableNow = ({ rangeDayType, couponStartTime }: Pick<CouponView, 'rangeDayType' | 'couponStartTime'>): boolean =>
  rangeDayType === 1 || (momentOf(couponStartTime) <= shopNow());

const HOUR = 3600;

/**
 * Hours and minutes in which a coupon can still be taken, `passed` milliseconds after it came: "24:30". The last hour is
 * rounded up to whole minutes, more is rounded down. Undefined once it is too late, empty where nobody knows.
 */
export function timeToTake({ activityCountDown }: Pick<CouponView, 'activityCountDown'>, passed: number): string | undefined {
  if (activityCountDown == null) return '';
  const start = Math.round(activityCountDown / 1000);
  const left = start + (start > HOUR ? 0 : 59) - Math.floor(passed / 1000);
  if (left < 60 && activityCountDown >= 0) return undefined;
  const parts = [Math.floor(left / HOUR), Math.floor(left / 60) % 60];
  return parts.map((part) => String(Math.max(part, 0)).padStart(2, '0')).join(':');
}
