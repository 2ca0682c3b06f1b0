import dayjs from 'dayjs';

import { grouponGoodsStatus, type GrouponGoodsViewByIdResponse } from '../../../api/goods/detail';
import type { GrouponActivityVO, GrouponCenterListResponse, GrouponCenterQuery, GrouponCenterVO, GrouponCheckRequest } from '../../../api/groupon/records';
import type { GrouponBuyRequest } from '../../../api/orders/requests';
import { activityId, type Article } from '../../catalog/articles';
import type { Group } from '../../catalog/sales';
import { mentions, termsOf } from '../../catalog/search';
import { anyone, buyer, page, Refusal, type Area, type BuyerCall, type Call, type Paths } from '../../route';
import { buyable, orderLine, stage } from '../checkout/staged';
import { articleOf, detailOf } from '../goods';
import { followOrders, orders } from '../orders/book';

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

const openGroups = ({ shop }: Call<unknown>, goodsId: string) =>
  shop.catalog.groups.filter((group) => group.goodsId === goodsId && group.joinNum < group.grouponNum && Date.parse(group.endTime) > Date.now());

const groupGoods = anyone((call): GrouponGoodsViewByIdResponse => {
  const article = articleOf(call);
  if (!article.terms.group) throw new Refusal('K-050400', '该商品未参加拼团');
  const groups = openGroups(call, article.goods.goodsId);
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
  const sku = buyable(shop, body.goodsInfoId, body.buyCount);
  if (!sku.grouponLabel?.grouponActivityId) throw new Refusal('K-050400', '该商品未参加拼团');
  const groups = openGroups(call, sku.goodsId);
  if (body.openGroupon) {
    if (groups.some((group) => group.members[0] === customer.customerId)) throw new Refusal('K-050403', '您已开团，请邀请好友参团');
  } else {
    const group = groups.find((one) => one.grouponNo === body.grouponNo);
    if (!group) throw new Refusal('K-050401', '该团已满或已结束');
    if (group.members.includes(customer.customerId)) throw new Refusal('K-050402', '您已参加该团');
  }
  return sku;
}

/** A paid order opens its group or joins it; a full one lets the orders of all its members go on. */
followOrders((shop, order, event) => {
  const { tradeGroupon, buyer: member } = order;
  if (event !== 'paid' || !tradeGroupon) return;
  const { groups } = shop.catalog;
  const article = shop.catalog.articleOf(order.tradeItems[0]!.skuId)!;
  const joined = groups.find(({ grouponNo }) => grouponNo === tradeGroupon.grouponNo);
  const group: Group = joined ?? {
    goodsId: article.goods.goodsId,
    grouponNo: `G${order.id.slice(1)}`,
    customerId: member.id,
    customerName: member.name ?? '',
    grouponNum: article.terms.group![0],
    joinNum: 0,
    grouponStatus: '1',
    endTime: dayjs().add(1, 'day').format(),
    members: [],
  };
  if (!joined) groups.unshift(group);
  group.members.push(member.id);
  group.joinNum += 1;
  Object.assign(tradeGroupon, { grouponNo: group.grouponNo, grouponOrderStatus: 1 });
  if (group.joinNum < group.grouponNum) return;
  for (const one of orders.of(shop).all()) {
    if (one.tradeGroupon?.grouponNo !== group.grouponNo || one.tradeState.payState !== 'PAID') continue;
    Object.assign(one.tradeGroupon, { grouponOrderStatus: 2, grouponSuccessTime: dayjs().format() });
    one.tradeState.flowState = 'AUDIT';
  }
});

const paths: Paths = {
  'GET /goods/groupon/goods-detail/spu/:skuId': groupGoods,
  'GET /goods/unLogin/groupon/goods-detail/spu/:skuId': groupGoods,
  'POST /groupon/center/list': anyone<GrouponCenterQuery>((call): GrouponCenterListResponse => {
    const words = termsOf(call.body.goodsName);
    const found = call.shop.catalog.articles.filter(
      ({ terms, goods }) => terms.group && words.every((word) => mentions(goods.goodsName!.toLowerCase(), word)),
    );
    const rows = found.map((article): GrouponCenterVO => {
      const { goodsId, goodsInfoId, goodsInfoName, goodsInfoImg, grouponPrice, marketPrice } = article.goodsInfos[0]!;
      const { grouponActivityId, grouponNum, alreadyGrouponNum } = activityOf(call, article);
      return { goodsId, goodsInfoId, goodsName: goodsInfoName, goodsImg: goodsInfoImg, grouponPrice, marketPrice, grouponActivityId, grouponNum, alreadyGrouponNum };
    });
    return { grouponCenterVOList: page(rows, call.body) };
  }),
  'POST /groupon/vaildateGrouponStatusForOpenOrJoin': buyer<GrouponCheckRequest>((call) => {
    groupPurchase(call);
  }),
  'POST /trade/groupon-buy': buyer<GrouponBuyRequest>((call) => {
    const { shop, customer, body } = call;
    const sku = groupPurchase(call);
    const { openGroupon, grouponNo } = body;
    stage(customer, { lines: [orderLine(shop, customer, sku, body.buyCount, { price: sku.grouponPrice })], chosen: [], openGroupon, grouponNo });
  }),
};

export default { paths } satisfies Area;
