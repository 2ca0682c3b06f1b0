/*
 * Answers the requests of the points mall: lists of goods and coupons, the detail of an offer, the
 * customer's balance, and the exchanges themselves. Browsing is open to anyone, while whatever
 * concerns a balance or an order needs a signed-in buyer. The handlers hold little of their own:
 * they filter, sort and page the offers, and leave checks and changes to the modules for offers,
 * coupons and orders. Goods and coupons go through the same sorting, and their exchanges are
 * merged into one history.
 */
import type { CustomerInfoResponse } from '../../../api/customers/records';
import type { GoodsSpuDetail } from '../../../api/goods/detail';
import { ON_SHELF } from '../../../api/goods/records';
import type { PointsTradeVO } from '../../../api/orders/answers';
import type { OrderPageRequest } from '../../../api/orders/requests';
import type { Page } from '../../../api/page';
import {
  pointsSort,
  type PointsCouponByIdResponse,
  type PointsCouponPageResponse,
  type PointsExchange,
  type PointsGoodsCateListResponse,
  type PointsGoodsPageResponse,
  type PointsGoodsQuery,
  type PointsGoodsVO,
  type PointsSort,
  type PointsTradeCommit,
  type PointsTradeCommitResultVO,
  type PointsTradeConfirmResponse,
} from '../../../api/points/records';
import { anyone, buyer, page, type Area, type Call, type Paths } from '../../route';
import type { Shop } from '../../shop';
import { detailOf } from '../goods';
import { isForPoints, orders } from '../orders/book';
import { fits, orderOf } from '../orders/paths';
import { returns } from '../orders/returns';
import { spendApproval } from '../pay-password/lock';
import { points } from '../points/ledger';
import { couponExchanges, exchangeCoupon, pointsCouponOf, pointsCoupons, type PointsCoupon } from './coupons';
import { checkExchange, pointsCates, pointsOfferOf, pointsOffers } from './offers';
import { exchangeGoods, exchangeItem } from './orders';
import { seed } from './seeds';

/**
 * Shows the ordinary goods detail with the points offers added. The offer asked for leads to its
 * article; an offer that is gone or off the shelf is refused before that.
 */
const detail = anyone((call): GoodsSpuDetail => {
  const { goodsId, goodsInfoId } = pointsOfferOf(call.shop, call.params.pointsGoodsId);
  // Offers for the other specifications of the same goods come along, also those with no stock.
  const pointsGoodsList = pointsOffers.of(call.shop).filter((offer) => offer.goodsId === goodsId);
  return { ...detailOf(call, call.shop.catalog.articleOf(goodsInfoId)!), pointsGoodsList };
});

type Query = Partial<Pick<PointsGoodsQuery, 'sortFlag' | 'cateId'>> & { pageNum?: number; pageSize?: number };

const isPriceSort = (sort: PointsSort): boolean => sort === pointsSort.priceUp || sort === pointsSort.priceDown;
/**
 * Any sort that is not one of these two runs downward.
 */
const isUpward = (sort: PointsSort): boolean => sort === pointsSort.pointsUp || sort === pointsSort.priceUp;

/** Rows that cost points, in the order that a list asks for; in the shop's own without one. */
function sorted<T extends { points: number }>(rows: readonly T[], sort: Query['sortFlag'], priceOf: (row: T) => number): readonly T[] {
  // Tests for null and undefined rather than for a falsy value, so that a flag of 0 would still
  // count as a sort.
  if (sort === null || sort === undefined) return rows;
  const value = isPriceSort(sort) ? priceOf : (row: T) => row.points;
  // Sorts a copy, because sort works in place and the rows may be the shop's own list.
  return [...rows].sort((a, b) => (isUpward(sort) ? value(a) - value(b) : value(b) - value(a)));
}

/** Visitors have no points to compare with: they see everything. */
const canPay = ({ customer }: Call<unknown>, price: number): boolean => !customer || price <= points.of(customer).balance;

/**
 * Checked at each request, so goods that leave the shelf drop out of the lists while their offer
 * stays in the state.
 */
const isOffered = ({ goodsInfo }: PointsGoodsVO): boolean => goodsInfo?.addedFlag === ON_SHELF;
const onOffer = (shop: Shop): PointsGoodsVO[] => pointsOffers.of(shop).filter(isOffered);

/**
 * Makes the handlers for both lists of goods. The full one keeps offers that are sold out or too
 * dear; the other wants stock and a balance that covers one piece.
 */
const goodsPage = (onlyAffordable: boolean) =>
  anyone<Query>((call): PointsGoodsPageResponse => {
    const { cateId, sortFlag } = call.body;
    // The category may come as text, hence Number. Without one, or with 0, all categories pass.
    const wanted = onOffer(call.shop).filter(
      (offer) => (!cateId || offer.cateId === Number(cateId)) && (!onlyAffordable || (offer.stock > 0 && canPay(call, offer.points))),
    );
    // Sorting comes before paging, so the order holds across pages. Goods without a market price
    // count as 0.
    return { pointsGoodsVOPage: page(sorted(wanted, sortFlag, ({ goodsInfo }) => goodsInfo?.marketPrice ?? 0), call.body) };
  });

/**
 * The same pair for coupons. Their face value stands in for the price when sorting, and a category
 * in the request has no effect.
 */
const couponPage = (onlyAffordable: boolean) =>
  anyone<Query>((call): PointsCouponPageResponse => {
    const wanted = pointsCoupons.of(call.shop).filter((one) => !onlyAffordable || (!one.sellOutFlag && canPay(call, one.points)));
    return { pointsCouponVOPage: page(sorted(wanted, call.body.sortFlag, ({ couponInfoVO }: PointsCoupon) => couponInfoVO.denomination ?? 0), call.body) };
  });

/**
 * Compares ids as text, which gives the newest first only while later numbers also sort later as
 * text. Two rows never share an id, so equality needs no case.
 */
const newestFirst = (a: PointsTradeVO, b: PointsTradeVO): number => (a.id < b.id ? 1 : -1);

const paths: Paths = {
  'GET /goods/points/spu/:pointsGoodsId/2': detail,

  'GET /pointsMall/cateList': anyone((): PointsGoodsCateListResponse => ({ pointsGoodsCateVOList: pointsCates })),
  /** What is left of the offers, without pages. */
  'POST /pointsMall/hotExchange': anyone<{ pageSize?: number }>(({ shop, body }): PointsGoodsPageResponse => ({
    pointsGoodsVOPage: page(onOffer(shop).filter(({ stock }) => stock > 0), { pageSize: body.pageSize }),
  })),
  'POST /pointsMall/page': goodsPage(false),
  'POST /pointsMall/pageCanExchange': goodsPage(true),
  'POST /pointsMall/pageCoupon': couponPage(false),
  'POST /pointsMall/pageCanExchangeCoupon': couponPage(true),
  'GET /pointsMall/coupon/:pointsCouponId': anyone(({ shop, params }): PointsCouponByIdResponse => ({
    pointsCouponVO: pointsCouponOf(shop, params.pointsCouponId),
  })),
  'GET /pointsMall/customerInfo': buyer(({ customer }): CustomerInfoResponse => ({
    customerId: customer.customerId,
    customerName: customer.name,
    pointsAvailable: points.of(customer).balance,
  })),
  'POST /pointsMall/fetchPointsCoupon/:pointsCouponId': buyer((call): PointsTradeCommitResultVO => {
    // Comes first, so that a refusal here leaves points and coupons as they were. The commit for
    // goods keeps the same order.
    spendApproval(call);
    return exchangeCoupon(call.shop, call.customer, call.params.pointsCouponId);
  }),

  'POST /pointsTrade/exchange': buyer<PointsExchange>(({ shop, customer, body }) => {
    // Only checks and answers without content: a refusal is thrown, and silence means that the
    // exchange can go on.
    checkExchange(shop, customer, body);
  }),
  'POST /pointsTrade/getExchangeItem': buyer<PointsExchange>(({ shop, customer, body }): PointsTradeConfirmResponse => exchangeItem(shop, customer, body)),
  'POST /pointsTrade/commit': buyer<PointsTradeCommit>((call): PointsTradeCommitResultVO => {
    spendApproval(call);
    return exchangeGoods(call.shop, call.customer, call.body);
  }),

  'POST /points/trade/page': buyer<OrderPageRequest>(({ shop, customer, body }): Page<PointsTradeVO> => {
    // Goods orders live in the order book among ordinary ones, so those for points are picked out
    // before the request's filter applies.
    const ofGoods = orders.of(shop).of(customer).filter(isForPoints).filter(fits(body));
    // Coupon exchanges are kept apart and go by flow state alone. exchangeCoupon records them as
    // COMPLETED, so a list of orders in another state leaves those out.
    const ofCoupons = couponExchanges.of(customer).filter(({ tradeState }) => !body.flowState || tradeState?.flowState === body.flowState);
    // Merged and sorted before paging, or each page would hold a mix in the wrong order.
    return page([...ofGoods, ...ofCoupons].sort(newestFirst), body);
  }),
  'GET /points/trade/:tid': buyer((call): PointsTradeVO => {
    // The flag is worked out for each answer and put on a copy, so the stored order does not
    // change: no reason to refuse a return gives 1.
    const order = orderOf(call);
    return { ...order, canReturnFlag: returns.of(call.shop).refusalOf(order) ? 0 : 1 };
  }),
};

export default { paths, seed } satisfies Area;
