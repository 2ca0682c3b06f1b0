/*
 * Serves group buying: the pages of goods and groups, the centre that lists what is on sale, the
 * groups a caller could join, and the steps of a purchase. The groups live in the shop's book from
 * `groups`, which settles and refills them as it is read. A purchase is checked, staged at the
 * group price and committed as an order; only its payment, heard through `followOrders`, opens a
 * group or takes a place in one. So an unpaid order holds no place, and its group can fill up in
 * the meantime.
 */
import { grouponGoodsStatus, grouponGroupStatus, type GrouponDetails, type GrouponGoodsViewByIdResponse } from '../../../api/goods/detail';
import {
  GROUP_WAITING,
  type GrouponAdvert,
  type GrouponCateListResponse,
  type GrouponCenterListResponse,
  type GrouponCenterQuery,
  type GrouponCenterVO,
  type GrouponCheckRequest,
  type GrouponInstanceByActivityIdResponse,
  type GrouponInstancePageWithCustomerInfoResponse,
  type GrouponOrderStatusGetByOrderIdResponse,
  type GrouponSettingPageResponse,
} from '../../../api/groupon/records';
import type { GrouponTradeVO } from '../../../api/orders/answers';
import type { GrouponBuyRequest } from '../../../api/orders/requests';
import type { Page, PageRequest } from '../../../api/page';
import { sub } from '../../../core/money';
import { activityId, type Article } from '../../catalog/articles';
import { mentions, termsOf } from '../../catalog/search';
import { pictureOf } from '../../login-record';
import { anyone, buyer, page, Refusal, type Area, type BuyerCall, type Call, type Paths } from '../../route';
import type { Shop } from '../../shop';
import { buyable, orderLine, stage } from '../checkout/staged';
import { articleOf, detailOf } from '../goods';
import { followOrders, orders } from '../orders/book';
import { desk } from './desk';
import { groups, hasMember, instanceOf, type Group } from './groups';
import { seed } from './seeds';

const DAY = 86_400_000;

/** Groups that the caller could join. */
const openTo = ({ shop, customer }: Call<unknown>, article: Article): Group[] =>
  groups.of(shop).waiting(article).filter((group) => !hasMember(group, customer?.customerId));

const groupGoods = anyone((call): GrouponGoodsViewByIdResponse => {
  const { shop, customer } = call;
  const article = articleOf(call);
  if (!article.terms.group) throw new Refusal('K-050400', '该商品未参加拼团');
  const book = groups.of(shop);
  const own = customer && book.waiting(article).find((group) => hasMember(group, customer.customerId));
  const isOver = book.isOver(article);
  // The end of the sale outranks a group of the caller's own. A caller who isn't signed in has no
  // `own`, so `tradeGroupon` stays undefined.
  return {
    ...detailOf(call, article),
    grouponDetails: {
      grouponActivity: book.recordOf(article),
      grouponDetailOptStatus: isOver ? grouponGoodsStatus.ended : own ? grouponGoodsStatus.inGroup : grouponGoodsStatus.open,
      tradeGroupon: own && { grouponNo: own.grouponNo },
    },
    grouponInstanceList: openTo(call, article).map(instanceOf),
  };
});

function groupDetails({ shop, customer }: BuyerCall<unknown>, group: Group): GrouponDetails {
  const { article, goodsInfoId, state, members } = group;
  const { grouponNum, joinNum, endTime } = instanceOf(group);
  const isMember = hasMember(group, customer.customerId);
  // Membership decides how a waiting or full group looks; a failed one looks the same to
  // everybody. Once it is full, a member gets `succeeded` and anybody else `full`.
  const status = {
    waiting: isMember ? grouponGroupStatus.joined : grouponGroupStatus.join,
    full: isMember ? grouponGroupStatus.succeeded : grouponGroupStatus.full,
    failed: grouponGroupStatus.ended,
  };
  // `endTime` must come after the spread: the record carries the end of the whole sale, which the
  // group's own end replaces. With one of three places taken, `waitGrouponNum` is 2. Of the
  // members only the pictures go out.
  return {
    goodInfoId: goodsInfoId,
    grouponDetailOptStatus: status[state],
    grouponActivity: { ...groups.of(shop).recordOf(article), waitGrouponNum: sub(grouponNum, joinNum), endTime },
    customerVOList: members.map(({ headimgurl }) => ({ headimgurl })),
  };
}

/** Why the customer can't open a group for the goods, or join the one named. */
function check({ shop, customer }: BuyerCall<unknown>, article: Article | undefined, { openGroupon, grouponNo }: Pick<GrouponCheckRequest, 'openGroupon' | 'grouponNo'>) {
  // Throws the first reason that holds. The book goes first, so a member who names a group that is
  // already full gets K-050401, not K-050402: only waiting groups count as own.
  const book = groups.of(shop);
  if (!article?.terms.group) throw new Refusal('K-050400', '该商品未参加拼团');
  book.check(article, { openGroupon, grouponNo });
  const own = book.waiting(article).filter((group) => hasMember(group, customer.customerId));
  if (openGroupon && own.length) throw new Refusal('K-050403', '您已参加该商品的拼团，请邀请好友参团');
  if (own.some((group) => group.grouponNo === grouponNo)) throw new Refusal('K-050402', '您已参加该团');
}

/** A paid order opens its group or joins it. */
followOrders((shop, order, event) => {
  const { tradeGroupon, tradeItems, tradeState } = order;
  if (!tradeGroupon) return;
  const book = groups.of(shop);
  // Nothing runs by itself when a group's time is up, so a read settles it first and the reader
  // sees what became of the order.
  if (event === 'read' && tradeState.flowState === 'GROUPON') book.settle();
  if (event === 'cancelled') book.leave(order);
  if (event !== 'paid') return;
  const { skuId } = tradeItems[0]!;
  // An order that opens a group names none that the book knows, so a new one begins. It gets a
  // day, but `open` cuts that to the end of the sale: with two hours left, it lasts two hours.
  const group = book.find(tradeGroupon.grouponNo) ?? book.open(shop.catalog.articleOf(skuId)!, skuId, orders.of(shop).now() + DAY);
  // This must come before `join`. The last member completes the group, which finds the orders by
  // their group number and sets their status to 2; done afterwards, the order that fills the group
  // would fall back to 1.
  Object.assign(tradeGroupon, { grouponNo: group.grouponNo, grouponOrderStatus: 1 });
  const customer = orders.of(shop).ownerOf(order)!;
  book.join(group, { customerId: customer.customerId, customerName: customer.name || customer.account, headimgurl: pictureOf(shop, customer) });
});

/**
 * A category's number is its place in this list, so moving an entry changes what a number means.
 * The first entry names no categories of goods and so takes in all of them.
 */
const cates: readonly (readonly [name: string, ...cateIds: number[]])[] = [
  ['精选推荐'],
  ['防水涂料', 1212, 1213, 1322],
  ['管材管件', 1214, 1296, 1317],
  ['设备备件', 1292, 1293, 1297],
];

/** How many goods the default category shows: those that most buyers have joined for. */
const FEATURED = 12;

function centerRows({ shop, body }: Call<GrouponCenterQuery>): GrouponCenterVO[] {
  const book = groups.of(shop);
  const words = termsOf(body.goodsName);
  // '1' picks the three numbers of 防水涂料. A number that is missing or out of range falls back to
  // the first category, whose empty rest lets all goods pass.
  const [, ...cateIds] = cates[Number(body.grouponCateId)] ?? cates[0]!;
  const rows = book.activities
    .filter(({ article: { goods } }) => (!cateIds.length || cateIds.includes(goods.cateId!)) && words.every((word) => mentions(goods.goodsName!.toLowerCase(), word)))
    .map(({ article }): GrouponCenterVO => {
      const { goodsId, goodsInfoId, goodsInfoName, goodsInfoImg, grouponPrice, marketPrice } = article.goodsInfos[0]!;
      const { grouponActivityId, grouponNum, alreadyGrouponNum } = book.recordOf(article);
      return { goodsId, goodsInfoId, goodsName: goodsInfoName, goodsImg: goodsInfoImg, grouponPrice, marketPrice, grouponActivityId, grouponNum, alreadyGrouponNum };
    })
    .sort((a, b) => b.alreadyGrouponNum! - a.alreadyGrouponNum!);
  // Cut after sorting, so of 30 rows the 12 with the most buyers stay; paging then works on those.
  return body.sticky ? rows.slice(0, FEATURED) : rows;
}

function settings({ baseUrl, catalog }: Shop): GrouponSettingPageResponse {
  const { groupBuy } = catalog.special;
  const advert: GrouponAdvert[] = [
    { artworkUrl: `${baseUrl}/pic/advert-roll-1.png`, linkGoodsInfoId: groupBuy.goodsInfoId },
    { artworkUrl: `${baseUrl}/pic/advert-pipe-2.png`, linkGoodsInfoId: '' },
  ];
  const rule = `<h3>什么是拼团</h3><p>约上同行一起买，人数到齐就按拼团价成交，工地散单也能享批量价。</p>
    <img src="${baseUrl}/pic/banner-roll-1.png" width="1200">
    <h3>怎么拼</h3><ol><li>选择商品，付款开团，或参加别人开的团。</li><li>把团分享给好友，在有效期内等人数到齐。</li><li>拼团成功后商家发货；未成功的，货款按原路退回。</li></ol>
    <h3>注意事项</h3><ul><li>同一商品同一时间只能参加一个团。</li><li>拼团订单需在线付款，免运费。</li><li>付款后团已满员的，系统自动退款。</li></ul>`;
  return { grouponSettingVO: { id: '1', advert: JSON.stringify(advert), rule } };
}

const paths: Paths = {
  'GET /goods/groupon/goods-detail/spu/:skuId': groupGoods,
  'GET /goods/unLogin/groupon/goods-detail/spu/:skuId': groupGoods,
  'GET /goods/groupon/groupon-detail/:grouponNo': buyer((call): GrouponGoodsViewByIdResponse => {
    // Full and failed groups are found too, so their page still opens; only an unknown number is
    // refused. The article comes from the group, not from `articleOf`, so goods that have left the
    // shelf are still shown.
    const group = groups.of(call.shop).find(call.params.grouponNo);
    if (!group) throw new Refusal('K-050405', '该团不存在');
    const { article } = group;
    return { ...detailOf(call, article), grouponDetails: groupDetails(call, group), grouponInstanceList: openTo(call, article).map(instanceOf) };
  }),

  'GET /groupon/setting/info': anyone(({ shop }) => settings(shop)),
  'GET /groupon/cate/list': anyone((): GrouponCateListResponse => ({
    grouponCateVOList: cates.map(([grouponCateName], place) => ({ grouponCateId: String(place), grouponCateName, defaultCate: place ? 0 : 1 })),
  })),
  'POST /groupon/center/list': anyone<GrouponCenterQuery>((call): GrouponCenterListResponse => ({ grouponCenterVOList: page(centerRows(call), call.body) })),

  'POST /groupon/instance/page': anyone<PageRequest & { grouponActivityId?: string }>((call): GrouponInstancePageWithCustomerInfoResponse => {
    const activity = groups.of(call.shop).activities.find(({ article }) => activityId(article.goods.goodsId) === call.body.grouponActivityId);
    return { grouponInstanceVOS: page(activity ? openTo(call, activity.article).map(instanceOf) : [], call.body) };
  }),
  'POST /groupon/latest/instance': anyone<{ grouponActivityId?: string; grouponStatus?: number }>((call): GrouponInstanceByActivityIdResponse => {
    const { grouponActivityId, grouponStatus } = call.body;
    const activity = groups.of(call.shop).activities.find(({ article }) => activityId(article.goods.goodsId) === grouponActivityId);
    // The book keeps its groups newest first, so the first that the caller could join is the
    // latest. With any status but waiting, `latest` is undefined.
    const [latest] = activity && grouponStatus === GROUP_WAITING ? openTo(call, activity.article) : [];
    const grouponInstance = latest && instanceOf(latest);
    return { grouponInstance, customerName: grouponInstance?.customerName };
  }),

  'POST /groupon/vaildateGrouponStatusForOpenOrJoin': buyer<GrouponCheckRequest>((call) => {
    const { shop, body } = call;
    // Without a count it is the group alone that matters.
    if (body.buyCount != null) buyable(shop, body.goodsInfoId, body.buyCount, call.customer);
    check(call, shop.catalog.articleOf(String(body.goodsInfoId)), body);
  }),
  'POST /trade/groupon-buy': buyer<GrouponBuyRequest>((call) => {
    const { shop, customer, body } = call;
    const sku = buyable(shop, body.goodsInfoId, body.buyCount, customer);
    check(call, shop.catalog.articleOf(sku.goodsInfoId), body);
    const { openGroupon, grouponNo } = body;
    // Staging comes last, so a refusal leaves what was staged before. Nobody joins yet; the
    // group's number only travels along to the order.
    stage(customer, { lines: [orderLine(shop, customer, sku, body.buyCount, { price: sku.grouponPrice })], chosen: [], openGroupon, grouponNo });
  }),

  'POST /trade/page/groupons': buyer<PageRequest>(({ shop, customer, body }): Page<GrouponTradeVO> => {
    const own = orders.of(shop).of(customer).filter(({ tradeGroupon }) => tradeGroupon);
    // Groups are looked up for the orders on this page only. The page is then taken again for its
    // other fields, with the content replaced. An order that is to open a group has none until it
    // is paid.
    const withGroup = page(own, body).content.map((order): GrouponTradeVO => {
      const group = groups.of(shop).find(order.tradeGroupon!.grouponNo);
      return { ...order, grouponInstance: group && instanceOf(group) };
    });
    return { ...page(own, body), content: withGroup };
  }),
  'POST /groupon/order/check/:orderId': buyer((call): GrouponOrderStatusGetByOrderIdResponse => {
    const order = orders.of(call.shop).find(call.customer, call.params.orderId);
    if (!order.tradeGroupon) return { status: '0' };
    if (order.tradeState.flowState === 'VOID') return { status: '10' };
    const { grouponNo, leader = false } = order.tradeGroupon;
    // Holds an existing order against the rules for a new purchase, with refusals as answers.
    // While the customer's own group waits, its leader gets '7' and a member who joined it '8'; a
    // full group gives '10'. Refusals without an entry give '9', and other errors are thrown on.
    try {
      check(call, call.shop.catalog.articleOf(order.tradeItems[0]!.skuId), { openGroupon: leader, grouponNo });
      return { status: '0' };
    } catch (refusal) {
      if (!(refusal instanceof Refusal)) throw refusal;
      return { status: { 'K-050401': '10', 'K-050402': '8', 'K-050403': '7', 'K-050404': '6' }[refusal.code] ?? '9' };
    }
  }),
};

export default { paths, desk, seed } satisfies Area;
