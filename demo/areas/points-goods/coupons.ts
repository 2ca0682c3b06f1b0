/*
 * Keeps the coupons that can be had for points and carries out their exchange. The list is built
 * from a short table, once the shop's catalog and opening time are known, and an exchange then
 * changes the counts in those same rows. An exchange checks the offer, takes the points, counts
 * the piece, grants the coupon and leaves a record shaped like a finished order. That record lets
 * coupon exchanges be listed together with orders for goods.
 */
import dayjs from 'dayjs';

import type { Id } from '../../../api/client';
import { couponType, scopeType, type CouponCodeVO, type GrantedCoupon, type ScopeType } from '../../../api/coupons/records';
import type { PointsTradeVO } from '../../../api/orders/answers';
import type { PointsCouponVO, PointsTradeCommitResultVO } from '../../../api/points/records';
import { Const } from '../../../core/const';
import { cateName } from '../../catalog/categories';
import { stores } from '../../catalog/stores';
import type { Customer } from '../../customers';
import { Refusal } from '../../route';
import type { Shop } from '../../shop';
import { Records, State } from '../../state';
import { orders } from '../orders/book';
import { points, pointsFor } from '../points/ledger';
import { grant } from '../rewards';
import { checkIsOpen } from './offers';

/** What the customer gets, with the names and ids of what it covers. */
type Definition = GrantedCoupon & { scopeIds?: readonly Id[]; scopeNames?: string[] } & Pick<CouponCodeVO, 'brandNames' | 'goodsCateNames' | 'storeCateNames'>;

/**
 * The counts are required here because exchangeCoupon does sums with them.
 */
export type PointsCoupon = PointsCouponVO & { couponInfoVO: Definition; totalCount: number; exchangeCount: number };

/** Coupons that the shop gives for points. */
export const pointsCoupons = new State(({ catalog, openedAt }: Shop): PointsCoupon[] => {
  // Days of the shop, wherever the phone is.
  const day = (days: number) => dayjs(openedAt).add(days, 'day').format('YYYY-MM-DD 00:00:00');
  // Fixed dates at midnight, counted from the opening. Used in a row, rangeDayType 0 replaces the
  // default 1, under which a coupon has a number of days instead.
  const period = (from: number, until: number) => ({ rangeDayType: 0, startTime: day(from), endTime: day(until) }) as const;
  // Limits a coupon to some brands or categories. An id is looked up among the stores first and
  // taken as a category if no store has it. All three name fields get the same names, so scopeType
  // alone tells what they are names of.
  const only = (scope: ScopeType, scopeIds: readonly number[]) => {
    const scopeNames = scopeIds.map((id) => stores.find((store) => store.id === id)?.brand ?? cateName(id));
    return { scopeType: scope, scopeIds, scopeNames, brandNames: scopeNames, goodsCateNames: scopeNames, storeCateNames: scopeNames };
  };

  /** Yuan off, from what amount on, pieces in all and taken. */
  const offers: readonly (readonly [denomination: number, from: number, supply: readonly [total: number, taken: number], own?: Partial<Definition>])[] = [
    [10, 0, [50, 49]],
    [20, 300, [2000, 816]],
    [50, 800, [1000, 402], only(scopeType.cates, [1213, 1322])],
    [40, 600, [500, 500]],
    [100, 2000, [600, 131], only(scopeType.brands, [1004, 1006, 1007])],
    [30, 500, [800, 77], only(scopeType.storeCates, [1214, 1317])],
    [100, 1500, [300, 12], { ...period(-3, 27), scopeType: scopeType.goods, scopeIds: [catalog.special.twoSpecs.goodsInfoId, catalog.special.noSpec.goodsInfoId] }],
    [200, 5000, [200, 35], period(-10, 20)],
    [300, 8000, [150, 9], { effectiveDays: 90 }],
    [800, 20000, [80, 2], only(scopeType.cates, [1230])],
    [3000, 60000, [20, 0], { effectiveDays: 180 }],
  ];
  // Ids follow from the place in the table: the first row becomes points-coupon-1 and 601. A row
  // put in between moves the ids of all rows after it, so new ones belong at the end.
  return offers.map(([denomination, from, [totalCount, exchangeCount], own], index): PointsCoupon => {
    const couponId = `points-coupon-${index + 1}`;
    // The outer totalCount is the supply of the offer, the inner one is 1. A row with 500 of 500
    // taken starts as sold out, while 49 of 50 leaves one. An amount of 0 means no minimum
    // purchase. The row's own fields come last so that they win over the defaults.
    return {
      pointsCouponId: 601 + index,
      couponId,
      points: denomination * Const.pointRatio,
      totalCount,
      exchangeCount,
      sellOutFlag: exchangeCount < totalCount ? 0 : 1,
      couponInfoVO: {
        couponId,
        couponName: '积分兑换券',
        denomination,
        fullBuyType: from ? 1 : 0,
        fullBuyPrice: from || undefined,
        platformFlag: 1,
        couponType: couponType.general,
        scopeType: scopeType.all,
        rangeDayType: 1,
        effectiveDays: 30,
        totalCount: 1,
        ...own,
      },
    };
  });
});

export function pointsCouponOf(shop: Shop, pointsCouponId: unknown): PointsCoupon {
  // The id arrives as text from the address, so '604' has to become 604. Anything that is no
  // number becomes NaN, which equals no id, and is refused.
  const found = pointsCoupons.of(shop).find((one) => one.pointsCouponId === Number(pointsCouponId));
  if (!found) throw new Refusal('K-120011', '积分优惠券不存在或已结束');
  return found;
}

/** Each stands among the customer's exchanges like an order that is over at once. */
export const couponExchanges = new Records<PointsTradeVO>(({ id }) => id, '兑换记录不存在');

/** Gives a coupon for points. */
export function exchangeCoupon(shop: Shop, customer: Customer, pointsCouponId: unknown): PointsTradeCommitResultVO {
  checkIsOpen(shop);
  const offer = pointsCouponOf(shop, pointsCouponId);
  if (offer.sellOutFlag) throw new Refusal('K-120012', '手慢了，该优惠券已抢光');
  const book = orders.of(shop);
  // Drawn from the order book's numbers, so that the exchange can be sorted by id among the
  // customer's orders.
  const id = book.number('O');
  // Comes before the changes below: if spend throws, no piece is counted, no coupon granted and no
  // record made.
  points.of(customer).spend(pointsFor.coupon, offer.points, { orderNo: id }, book.now());
  offer.exchangeCount += 1;
  // Must follow the count. For the offer with 49 of 50 taken, one exchange makes it 50, the flag
  // turns to 1 and the next customer is refused above.
  offer.sellOutFlag = offer.exchangeCount < offer.totalCount ? 0 : 1;
  grant(customer, [offer.couponInfoVO]);
  // Completed and paid from the start, as there is nothing to deliver; the price is in points and
  // the money total is 0.
  couponExchanges.add(customer, {
    id,
    pointsOrderType: 'POINTS_COUPON',
    tradeCouponItem: { couponInfoVO: offer.couponInfoVO },
    tradePrice: { points: offer.points, totalPrice: 0 },
    tradeState: { flowState: 'COMPLETED', payState: 'PAID', createTime: dayjs(book.now()).format() },
  });
  return { tid: id, points: offer.points };
}
