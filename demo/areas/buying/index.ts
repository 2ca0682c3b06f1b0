/*
 * Serves the requests for buying goods at once, in a flash sale or in a group, and the lookups of
 * appointment and booking sales. A request that buys first checks the goods and the quantity, then
 * turns them into order lines and stores these in `staged` under the customer. Each such purchase
 * replaces the one before it, and `GET /trade/purchase` reads it back as the confirmation. The
 * checks throw before anything is stored, so a refused request leaves the earlier purchase in
 * place. Group requests share `openGroups` and `groupPurchase`, which decide what still counts as
 * an open group.
 */
import dayjs from 'dayjs';

import { grouponGoodsStatus, type GrouponGoodsViewByIdResponse } from '../../../api/goods/detail';
import type { AppointmentSaleVO, BookingSaleVO } from '../../../api/goods/records';
import type { GrouponActivityVO, GrouponCenterListResponse, GrouponCenterQuery, GrouponCenterVO, GrouponCheckRequest } from '../../../api/groupon/records';
import type { FlashSaleGoodsVO, FlashSaleQualificationResponse, IsInProgressResp, RushToBuyFlashSaleGoodsRequest } from '../../../api/marketing/records';
import type { TradeConfirmResponse } from '../../../api/orders/answers';
import type { GrouponBuyRequest, StagedItem } from '../../../api/orders/requests';
import { activityId, type Article } from '../../catalog/articles';
import { flashOffers } from '../../catalog/sales';
import { mentions, termsOf } from '../../catalog/search';
import { anyone, buyer, page, Refusal, type Area, type Paths, type BuyerCall, type Call } from '../../route';
import { articleOf, detailOf } from '../goods';
import { buyable, confirmation, orderLine, staged } from './staged';

/** An offer of the flash sale, while its scene lasts. */
function flashOffer({ shop }: Call<unknown>, id: unknown): FlashSaleGoodsVO {
  // The offers are worked out anew on each call, so an id that was good a moment ago can be gone.
  // `Number` lets an id sent as text match the numeric one.
  const offer = flashOffers(shop.catalog.articles).find((one) => one.id === Number(id));
  if (!offer) throw new Refusal('K-140001', '本场抢购已结束');
  return offer;
}

/**
 * Returns the quantity as a number, also when it came as text. With minNum 2, maxNum 5 and stock
 * 3, a wish for 1 fails with K-140002, 6 with K-140003 and 4 with K-140004.
 */
function checkFlash(offer: FlashSaleGoodsVO, num: unknown): number {
  const wanted = Number(num);
  // Fractions and anything that is no number end here too, with the message about the minimum.
  if (!Number.isInteger(wanted) || wanted < offer.minNum) throw new Refusal('K-140002', `${offer.minNum}件起购`);
  if (wanted > offer.maxNum!) throw new Refusal('K-140003', `每人限购${offer.maxNum}件`);
  if (wanted > offer.stock) throw new Refusal('K-140004', '手慢了，已抢完');
  return wanted;
}

/**
 * Needs an article with `terms.group`; both callers make sure of that first. The count of people
 * already in is derived from the sales of the first SKU: 100 sold gives Math.round(100 / 9) = 11.
 */
const activityOf = ({ shop }: Call<unknown>, { goods, goodsInfos, terms, store }: Article): GrouponActivityVO => ({
  grouponActivityId: activityId(goods.goodsId),
  goodsId: goods.goodsId,
  goodsName: goods.goodsName,
  grouponNum: terms.group![0],
  endTime: dayjs(shop.openedAt).add(10, 'day').format(),
  alreadyGrouponNum: Math.round(goodsInfos[0]!.goodsSalesNum! / 9),
  storeId: store.id,
  storeName: store.name,
});

/**
 * A group is open while it has a free place and its end lies ahead. A group of three with three
 * members drops out, even before its end time.
 */
const openGroups = ({ shop }: Call<unknown>, goodsId: string) =>
  shop.catalog.groups.filter((group) => group.goodsId === goodsId && group.joinNum < group.grouponNum && Date.parse(group.endTime) > Date.now());

/**
 * Visitors without a session may ask too, so `call.customer` can be missing; they then have no
 * group of their own.
 */
const groupGoods = anyone((call): GrouponGoodsViewByIdResponse => {
  const article = articleOf(call);
  if (!article.terms.group) throw new Refusal('K-050400', '该商品未参加拼团');
  const groups = openGroups(call, article.goods.goodsId);
  // The customer's own open group is shown apart from the others and is left out of the list to
  // join. The list also drops the member ids, so other customers' ids are not sent out.
  const own = groups.find((group) => call.customer && group.members.includes(call.customer.customerId));
  return {
    ...detailOf(call, article),
    grouponDetails: {
      grouponActivity: activityOf(call, article),
      grouponDetailOptStatus: own ? grouponGoodsStatus.inGroup : grouponGoodsStatus.open,
      tradeGroupon: own && { grouponNo: own.grouponNo },
    },
    grouponInstanceList: groups.filter((group) => group !== own).map(({ goodsId: _goods, members: _members, ...group }) => group),
  };
});

/** The SKU of a group buy, if the customer can open or join the group with so many pieces. */
function groupPurchase(call: BuyerCall<GrouponCheckRequest | GrouponBuyRequest>) {
  const { shop, customer, body } = call;
  // The general rules on shelf, stock and quantity come first, so their refusals win over those
  // about the group.
  const sku = buyable(shop, body.goodsInfoId, body.buyCount);
  if (!sku.grouponLabel?.grouponActivityId) throw new Refusal('K-050400', '该商品未参加拼团');
  const groups = openGroups(call, sku.goodsId);
  if (body.openGroupon) {
    // The first member is the one who opened the group. Someone who merely joined a group may
    // still open another for the same goods.
    if (groups.some((group) => group.members[0] === customer.customerId)) throw new Refusal('K-050403', '您已开团，请邀请好友参团');
  } else {
    // The search covers only open groups of this SKU's goods, so a group number that belongs to
    // other goods is refused just like a full group.
    const group = groups.find((one) => one.grouponNo === body.grouponNo);
    if (!group) throw new Refusal('K-050401', '该团已满或已结束');
    if (group.members.includes(customer.customerId)) throw new Refusal('K-050402', '您已参加该团');
  }
  return sku;
}

const paths: Paths = {
  'POST /trade/immediate-buy': buyer<{ tradeItemRequests: StagedItem[] }>(({ shop, customer, body }) => {
    const wanted = body.tradeItemRequests ?? [];
    if (!wanted.length) throw new Refusal('K-030003', '请选择购买数量');
    // Each line passes `buyable` before `set` runs, so one bad line refuses the whole purchase.
    staged.set(customer, { items: wanted.map(({ skuId, num }) => orderLine(shop, customer, buyable(shop, skuId, num), num)) });
  }),
  'GET /trade/purchase': buyer(({ shop, customer }): TradeConfirmResponse => {
    const purchase = staged.of(customer);
    // A customer who has staged nothing has an empty list. Reading does not clear the purchase, so
    // the page can be loaded again.
    if (!purchase.items.length) throw new Refusal('K-050200', '订单信息已失效，请重新下单');
    return confirmation(shop, purchase);
  }),

  'GET /flashsalebase/:goodsId/isInProgress': anyone(({ shop, params }): IsInProgressResp => ({
    flashSaleGoodsVOS: flashOffers(shop.catalog.articles).filter((offer) => offer.goodsId === params.goodsId),
    serverTime: dayjs().format(),
  })),
  'POST /flashsale/getFlashSaleInfo': anyone<{ flashSaleGoodsId: number }>((call): FlashSaleGoodsVO => flashOffer(call, call.body.flashSaleGoodsId)),
  /** The purchase is staged at once; the waiting page then finds the customer qualified. */
  'POST /flashsale/rushToBuyFlashSaleGoods': buyer<RushToBuyFlashSaleGoodsRequest>((call) => {
    const { shop, customer, body } = call;
    const offer = flashOffer(call, body.flashSaleGoodsId);
    // This check stands in for `buyable` here: the offer has its own minimum, limit and stock.
    const num = checkFlash(offer, body.flashSaleGoodsNum);
    // The price given here keeps `orderLine` from asking the catalog for one, and
    // `flashSaleGoodsId` is what the qualification request looks for later.
    const special = { price: offer.price, isFlashSaleGoods: true, flashSaleGoodsId: offer.id };
    staged.set(customer, { items: [orderLine(shop, customer, offer.goodsInfo!, num, special)] });
  }),
  'POST /flashsale/getFlashSaleGoodsQualifications': buyer<RushToBuyFlashSaleGoodsRequest>(({ customer, body }): FlashSaleQualificationResponse | null => {
    const { flashSaleGoodsId } = staged.of(customer).items[0] ?? {};
    // Null tells that the customer is not qualified, which is also the answer once another
    // purchase has replaced the flash sale one.
    return flashSaleGoodsId !== undefined && flashSaleGoodsId === Number(body.flashSaleGoodsId) ? { flashSaleGoodsId } : null;
  }),

  'GET /appointmentsale/:skuId/isInProgress': anyone(({ shop, params }): { appointmentSaleVO?: AppointmentSaleVO } => ({
    appointmentSaleVO: shop.catalog.appointmentOf(params.skuId!),
  })),
  'GET /bookingsale/:skuId/isInProgress': anyone(({ shop, params }): { bookingSaleVO?: BookingSaleVO } => ({
    bookingSaleVO: shop.catalog.bookingOf(params.skuId!),
  })),

  'GET /goods/groupon/goods-detail/spu/:skuId': groupGoods,
  'GET /goods/unLogin/groupon/goods-detail/spu/:skuId': groupGoods,
  'POST /groupon/center/list': anyone<GrouponCenterQuery>((call): GrouponCenterListResponse => {
    const words = termsOf(call.body.goodsName);
    // Every word must occur in the name. Without any words `every` is true, and all group goods
    // are listed.
    const found = call.shop.catalog.articles.filter(
      ({ terms, goods }) => terms.group && words.every((word) => mentions(goods.goodsName!.toLowerCase(), word)),
    );
    // The first SKU of an article stands for the whole of it, with its name, picture and prices.
    const rows = found.map((article): GrouponCenterVO => {
      const { goodsId, goodsInfoId, goodsInfoName, goodsInfoImg, grouponPrice, marketPrice } = article.goodsInfos[0]!;
      const { grouponActivityId, grouponNum, alreadyGrouponNum } = activityOf(call, article);
      return { goodsId, goodsInfoId, goodsName: goodsInfoName, goodsImg: goodsInfoImg, grouponPrice, marketPrice, grouponActivityId, grouponNum, alreadyGrouponNum };
    });
    return { grouponCenterVOList: page(rows, call.body) };
  }),
  'POST /groupon/vaildateGrouponStatusForOpenOrJoin': buyer<GrouponCheckRequest>((call) => {
    // Runs the checks only and stages nothing; passing them reserves no place in the group.
    groupPurchase(call);
  }),
  'POST /trade/groupon-buy': buyer<GrouponBuyRequest>((call) => {
    const { shop, customer, body } = call;
    // The checks run again because the group may have filled up or ended since the customer last
    // asked.
    const sku = groupPurchase(call);
    const { openGroupon, grouponNo } = body;
    staged.set(customer, { items: [orderLine(shop, customer, sku, body.buyCount, { price: sku.grouponPrice })], openGroupon, grouponNo });
  }),
};

export default { paths } satisfies Area;
