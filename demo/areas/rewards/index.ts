/*
 * Gives coupons to customers and lists those they hold as unused, used or overdue. grant turns an
 * offer into held coupons with dates of their own; welcome and seed both go through it. Whether a
 * coupon is overdue isn't stored but worked out from its endTime at each request, so the list and
 * its counts can change with time alone.
 */
import { randomUUID } from 'node:crypto';

import type { CouponCodePageResponse, CouponCodeVO, GrantedCoupon, MyCouponRequest } from '../../../api/coupons/records';
import type { GetRegisterOrStoreCouponResponse } from '../../../api/stores/records';
import { customerNamed } from '../../accounts';
import { couponOf, couponOffers, namesOf, storeCoupons, type ShopCoupon } from '../../catalog/coupons';
import type { Customer } from '../../customers';
import { buyer, page, type Area, type Paths } from '../../route';
import type { Shop } from '../../shop';

const DAY = 86_400_000;

/**
 * With a totalCount of 1 and 2, a welcome puts three coupons into the account: one for 15 days and
 * two for 30.
 */
const welcomeCoupons: GrantedCoupon[] = [
  { couponId: 'welcome-20', couponName: '新人无门槛券', denomination: 20, fullBuyType: 0, platformFlag: 1, scopeType: 0, couponType: 0, rangeDayType: 1, effectiveDays: 15, totalCount: 1 },
  { couponId: 'welcome-200', couponName: '新人满减券', denomination: 200, fullBuyType: 1, fullBuyPrice: 10000, platformFlag: 1, scopeType: 0, couponType: 0, rangeDayType: 1, effectiveDays: 30, totalCount: 2 },
];

/** Puts coupons among those that the customer holds. */
export function grant(customer: Customer, coupons: readonly ShopCoupon[]): void {
  const now = Date.now();
  for (const { totalCount, effectiveDays = 0, rangeDayType, startTime, endTime, ...coupon } of coupons) {
    // With rangeDayType 0 the offer's own dates hold, and a missing one is filled in as for the
    // other kind. Otherwise the term starts now and lasts effectiveDays.
    const fixed = rangeDayType === 0;
    // Each piece becomes a coupon with its own couponCodeId, so two from one offer can be told
    // apart.
    for (let i = 0; i < totalCount; i += 1) {
      customer.coupons.unshift({
        ...coupon,
        ...namesOf(coupon),
        couponCodeId: randomUUID(),
        activityId: coupon.couponId,
        startTime: (fixed && startTime) || new Date(now).toISOString(),
        endTime: (fixed && endTime) || new Date(now + effectiveDays * DAY).toISOString(),
        createTime: new Date(now).toISOString(),
        useStatus: 0,
      });
    }
  }
}

/** The coupons of a registration: given once, as soon as the customer has told all that the shop asks. */
export function welcome(customer: Customer): GetRegisterOrStoreCouponResponse | undefined {
  // Without a name the flag stays unset, so a later call can still give the coupons once the name
  // is there.
  if (customer.welcomed || !customer.name) return undefined;
  customer.welcomed = true;
  grant(customer, welcomeCoupons);
  return { title: '恭喜您获得新人礼包', desc: '优惠券已放入您的账户', couponList: welcomeCoupons };
}

/** 0 unused, 1 used, 2 overdue. */
const useOf = ({ useStatus, endTime }: CouponCodeVO): 0 | 1 | 2 => {
  // Used goes before overdue: a used coupon stays 1 after its endTime has passed.
  if (useStatus === 1) return 1;
  return Date.parse(endTime) < Date.now() ? 2 : 0;
};

const paths: Paths = {
  'POST /coupon-code/my-coupon': buyer<MyCouponRequest>(({ customer: { coupons }, body }): CouponCodePageResponse => {
    const { useStatus = 0, couponType } = body;
    const now = Date.now();
    // A missing couponType compares each coupon's type with itself and so lets all types through.
    const shown = coupons
      .filter((one) => useOf(one) === useStatus && (couponType ?? one.couponType) === one.couponType)
      .map((one) => ({
        ...one,
        couponCanUse: useStatus === 0 && Date.parse(one.startTime) <= now,
        nearOverdue: useStatus === 0 && Date.parse(one.endTime) - now < 5 * DAY,
      }));
    // Counts cover all held coupons, whatever type or page was asked for.
    const count = (use: 0 | 1 | 2) => coupons.filter((one) => useOf(one) === use).length;
    return { couponCodeVos: page(shown, body), unUseCount: count(0), usedCount: count(1), overDueCount: count(2) };
  }),
};

/** Coupons for all that can become of one at the checkout. */
function seed(shop: Shop): void {
  // Days count from openedAt: past-30 ended ten days before it and is overdue from the start,
  // while soon-50 can't be used until the third day after.
  const day = (days: number) => new Date(shop.openedAt + days * DAY).toISOString();
  const general = { fullBuyType: 0, platformFlag: 1, scopeType: 0, couponType: 0, rangeDayType: 1, effectiveDays: 20, totalCount: 1 } as const;
  grant(customerNamed(shop, 'buyer'), [
    { ...general, couponId: 'gift-20', couponName: '立减券', denomination: 20, totalCount: 2 },
    { ...general, couponId: 'full-200', couponName: '满减券', denomination: 200, fullBuyType: 1, fullBuyPrice: 10000 },
    { ...general, couponId: 'soon-50', couponName: '周末满减券', denomination: 50, fullBuyType: 1, fullBuyPrice: 500, rangeDayType: 0, startTime: day(3), endTime: day(6) },
    { ...general, couponId: 'past-30', couponName: '满减券', denomination: 30, rangeDayType: 0, startTime: day(-40), endTime: day(-10) },
    ...storeCoupons(1008),
    ...storeCoupons(1012),
    ...couponOffers.filter(({ couponId }) => couponId === 'mall-freight' || couponId === 'store-1006-rebar').map(couponOf),
  ]);
}

export default { paths, seed } satisfies Area;
