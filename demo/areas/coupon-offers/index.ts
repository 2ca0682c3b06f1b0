import dayjs from 'dayjs';

import type { CouponView, FetchCouponRequest, GoodsCouponListResponse } from '../../../api/coupons/records';
import { couponOffers, couponsOn, type CouponOffer } from '../../catalog/coupons';
import { stores } from '../../catalog/stores';
import type { Customer } from '../../customers';
import { anyone, buyer, Refusal, type Area, type Call, type Paths } from '../../route';
import type { Shop } from '../../shop';
import { State } from '../../state';
import { grant } from '../rewards';

/** How often each coupon has been taken. */
const taken = new State((_: Shop) => new Map<string, number>());

const isLeft = (shop: Shop, { couponId, supply = Infinity }: CouponOffer): boolean => (taken.of(shop).get(couponId) ?? 0) < supply;

const holds = ({ coupons }: Customer, { couponId }: CouponOffer): boolean =>
  coupons.some((held) => held.couponId === couponId && held.useStatus !== 1 && Date.parse(held.endTime) > Date.now());

/** Start and end of a coupon that is not simply valid from the day it is taken. */
const periodOf = ({ openedAt }: Shop, { period }: CouponOffer) => (period ?? []).map((days) => dayjs(openedAt).add(days, 'day'));

/** A coupon on offer as the caller sees it. */
export function couponView({ shop, customer }: Call<unknown>, offer: CouponOffer): CouponView {
  const { totalCount: _, period: _period, supply: _supply, scopeIds, couponName: _name, ...coupon } = offer;
  const [start, end] = periodOf(shop, offer);
  return {
    ...coupon,
    activityId: offer.couponId,
    activityConfigId: offer.couponId,
    scopeIds: scopeIds && [...scopeIds],
    couponStartTime: start?.format('YYYY-MM-DD'),
    couponEndTime: end?.format('YYYY-MM-DD'),
    couponStarted: !start?.isAfter(dayjs()),
    couponWillEnd: !!end?.isBefore(dayjs().add(5, 'day')),
    hasFetched: !!customer && holds(customer, offer),
    leftFlag: isLeft(shop, offer),
  };
}

function couponsFor(call: Call<unknown>, goodsInfoIds: readonly unknown[]): GoodsCouponListResponse {
  const skus = goodsInfoIds.flatMap((id) => call.shop.catalog.sku(String(id)) ?? []);
  const offers = new Set(skus.flatMap(couponsOn));
  return {
    couponViews: couponOffers.filter((offer) => offers.has(offer)).map((offer) => couponView(call, offer)),
    storeMap: Object.fromEntries(stores.map(({ id, name }) => [id, name])),
  };
}

const forSku = anyone((call): GoodsCouponListResponse => couponsFor(call, [call.params.goodsInfoId]));
const forSkus = anyone<unknown[]>((call): GoodsCouponListResponse => couponsFor(call, Array.isArray(call.body) ? call.body : []));

const paths: Paths = {
  'GET /coupon-info/goods-detail/:goodsInfoId': forSku,
  'GET /coupon-info/front/goods-detail/:goodsInfoId': forSku,
  'POST /coupon-info/goods-list': forSkus,
  'POST /coupon-info/front/goods-list': forSkus,
  'POST /coupon-code/fetch-coupon': buyer<FetchCouponRequest>(({ shop, customer, body }) => {
    const offer = couponOffers.find((one) => one.couponId === body.couponInfoId);
    if (!offer) throw new Refusal('K-080001', '优惠券不存在或已结束');
    if (holds(customer, offer)) throw new Refusal('K-080002', '您已领取过该优惠券');
    if (!isLeft(shop, offer)) throw new Refusal('K-080003', '手慢了，已抢光');
    taken.of(shop).set(offer.couponId, (taken.of(shop).get(offer.couponId) ?? 0) + 1);
    const [startTime, endTime] = periodOf(shop, offer).map((day) => day.toISOString());
    const { period: _, supply: _supply, ...coupon } = offer;
    grant(customer, [{ ...coupon, startTime, endTime }]);
  }),
};

export default { paths } satisfies Area;
