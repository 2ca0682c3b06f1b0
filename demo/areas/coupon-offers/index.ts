/*
 * Lists the coupons on offer, hands them out and shows the goods they cover. The offers are fixed
 * in the catalogue; what changes is `taken`, a count per shop, and the coupons of the customer, to
 * whom a claim passes a new one through `grant`. Validity periods and claiming times are both
 * counted from the shop's `openedAt`. Browsing is open to anyone, so `couponView` must manage
 * without a customer, while claiming a coupon and listing its goods need a buyer.
 */
import dayjs from 'dayjs';

import type {
  CouponCacheCenterPageResponse,
  CouponCenterRequest,
  CouponGoodsPageResponse,
  CouponGoodsRequest,
  CouponView,
  FetchCouponRequest,
  GoodsCouponListResponse,
} from '../../../api/coupons/records';
import type { EsGoodsInfoQueryRequest } from '../../../api/goods/lists';
import { couponCates, couponMaps, couponOf, couponOffers, couponsOn, covers, type CouponOffer } from '../../catalog/coupons';
import type { Customer } from '../../customers';
import { anyone, buyer, page, Refusal, type Area, type Call, type Paths } from '../../route';
import type { Shop } from '../../shop';
import { State } from '../../state';
import type { HeldCoupon } from '../checkout/coupons';
import { skusFor } from '../goods';
import { grant } from '../rewards';

/** How often each coupon has been taken. */
const taken = new State((_: Shop) => new Map<string, number>());

/** Share of a coupon that is gone, from 0 to 1. */
const goneOf = (shop: Shop, { couponId, supply, gone }: CouponOffer): number => (gone + (taken.of(shop).get(couponId) ?? 0)) / supply;

/**
 * A used or expired coupon doesn't count as held, so the customer can take the same one again.
 */
const holds = ({ coupons }: Customer, { couponId }: CouponOffer): boolean =>
  coupons.some((held) => held.couponId === couponId && held.useStatus !== 1 && Date.parse(held.endTime) > Date.now());

/** Start and end of a coupon that is not simply valid from the day it is taken. */
const periodOf = ({ openedAt }: Shop, { period }: CouponOffer) => (period ?? []).map((days) => dayjs(openedAt).add(days, 'day'));

/** Milliseconds in which the coupon can still be taken. */
const timeLeft = ({ openedAt }: Shop, { minutes = Infinity }: CouponOffer): number => openedAt + minutes * 60_000 - Date.now();

/** A coupon on offer as the caller sees it. */
export function couponView({ shop, customer }: Call<unknown>, offer: CouponOffer): CouponView {
  // Takes out the fields that the view leaves out, and `scopeIds`, which is put back below as a
  // copy of its own.
  const { totalCount: _, scopeIds, couponName: _name, ...coupon } = couponOf(offer);
  // Both are undefined for an offer without a period; the view then says that the coupon has
  // started and isn't about to end.
  const [start, end] = periodOf(shop, offer);
  // Infinity for an offer without `minutes`, which the view turns into no countdown at all.
  const left = timeLeft(shop, offer);
  return {
    ...coupon,
    activityId: offer.couponId,
    activityConfigId: offer.couponId,
    scopeIds: scopeIds && [...scopeIds],
    couponStartTime: start?.format('YYYY-MM-DD'),
    couponEndTime: end?.format('YYYY-MM-DD'),
    couponStarted: !start?.isAfter(dayjs()),
    couponWillEnd: !!end?.isBefore(dayjs().add(5, 'day')),
    activityWillEnd: left < Infinity,
    activityCountDown: left < Infinity ? left : undefined,
    hasFetched: !!customer && holds(customer, offer),
    leftFlag: goneOf(shop, offer) < 1,
    fetchPercent: goneOf(shop, offer),
  };
}

/**
 * Only time closes an offer here. One that is used up stays listed, with `leftFlag` false.
 */
const openOffers = (shop: Shop): CouponOffer[] => couponOffers.filter((offer) => timeLeft(shop, offer) > 0);

function couponsFor(call: Call<unknown>, goodsInfoIds: readonly unknown[]): GoodsCouponListResponse {
  // Ids that are not strings or that the catalogue doesn't know fall out without an error.
  const skus = goodsInfoIds.flatMap((id) => (typeof id === 'string' && call.shop.catalog.sku(id)) || []);
  // The set shows an offer once even if it covers several of the SKUs. It compares objects, so
  // `couponsOn` has to return the very entries of `couponOffers`.
  const offers = new Set(skus.flatMap((sku) => couponsOn({ ...sku, name: sku.goodsName })));
  return {
    couponViews: openOffers(call.shop).filter((offer) => offers.has(offer)).map((offer) => couponView(call, offer)),
    storeMap: couponMaps.storeMap,
  };
}

const forSku = anyone((call): GoodsCouponListResponse => couponsFor(call, [call.params.goodsInfoId]));
const forSkus = anyone<unknown[]>((call): GoodsCouponListResponse => couponsFor(call, Array.isArray(call.body) ? call.body : []));

const center = anyone<CouponCenterRequest>((call): CouponCacheCenterPageResponse => {
  const { couponCateId, couponType } = call.body;
  // A filter that is missing falls back to the offer's own value and so matches it.
  const shown = openOffers(call.shop).filter((offer) => (couponCateId ?? offer.cate) === offer.cate && (couponType ?? offer.couponType) === offer.couponType);
  return { couponViews: page(shown.map((offer) => couponView(call, offer)), call.body), ...couponMaps };
});

const paths: Paths = {
  'GET /coupon-cate/list': anyone(() => couponCates),
  'POST /coupon-info/center': center,
  'POST /coupon-info/front/center': center,
  'GET /coupon-info/goods-detail/:goodsInfoId': forSku,
  'GET /coupon-info/front/goods-detail/:goodsInfoId': forSku,
  'POST /coupon-info/goods-list': forSkus,
  'POST /coupon-info/front/goods-list': forSkus,
  'POST /coupon-code/fetch-coupon': buyer<FetchCouponRequest>(({ shop, customer, body }) => {
    const offer = openOffers(shop).find((one) => one.couponId === body.couponInfoId);
    if (!offer) throw new Refusal('K-080001', '优惠券不存在或已结束');
    if (holds(customer, offer)) throw new Refusal('K-080002', '您已领取过该优惠券');
    // With a supply of 100, 98 gone and 1 taken, the share is 0.99 and the claim passes. That
    // claim makes it 1, and the next is refused.
    if (goneOf(shop, offer) >= 1) throw new Refusal('K-080003', '手慢了，已抢光');
    // Nothing is awaited between the check and this count, so two claims can't both take the last
    // coupon.
    taken.of(shop).set(offer.couponId, (taken.of(shop).get(offer.couponId) ?? 0) + 1);
    // An offer without a period leaves both times undefined, and they are passed to `grant` like
    // that.
    const [startTime, endTime] = periodOf(shop, offer).map((day) => day.toISOString());
    grant(customer, [{ ...couponOf(offer), startTime, endTime }]);
  }),

  /** The goods that a coupon can be used for, whether the customer holds it or not. */
  'POST /coupon-info/coupon-goods': buyer<CouponGoodsRequest>((call): CouponGoodsPageResponse => {
    const { customer, shop, body } = call;
    const held: HeldCoupon | undefined = customer.coupons.find(({ couponId }) => couponId === body.couponId);
    // Searches all offers, not just the open ones, so a coupon whose claiming time is over can
    // still show its goods.
    const offer = couponOffers.find(({ couponId }) => couponId === body.couponId);
    // The customer's own coupon comes first, because it carries the times that hold for this
    // customer.
    const coupon = held ?? offer;
    if (!coupon) throw new Refusal('K-080001', '优惠券不存在或已结束');
    const [start, end] = offer ? periodOf(shop, offer) : [];
    const ids = coupon.scopeIds?.map(Number);
    // What remains of the body after these two fields is the query for the goods list.
    const { couponId: _, activity: _activity, ...query } = body;
    // Times come from the held coupon, else from the offer's period, else they run from now:
    // `effectiveDays` of 7 ends a week ahead. The same scope ids fill the brand, category and
    // store category fields, while `covers` decides which goods are listed.
    return {
      couponInfo: {
        ...coupon,
        ...couponMaps,
        startTime: held?.startTime ?? (start ?? dayjs()).format(),
        endTime: held?.endTime ?? (end ?? dayjs().add(offer?.effectiveDays ?? 0, 'day')).format(),
        storeName: couponMaps.storeMap[String(coupon.storeId)],
        brandIds: ids,
        cateIds: ids,
        storeCateIds: ids,
      },
      esGoodsInfoResponse: skusFor({ ...call, body: { ...query, cateAggFlag: true } satisfies EsGoodsInfoQueryRequest }, (sku) => covers(coupon, { ...sku, name: sku.goodsName })),
    };
  }),
};

export default { paths } satisfies Area;
