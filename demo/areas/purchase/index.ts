/*
 * Runs the purchase list: adding, changing, removing and merging lines, pricing them and choosing
 * promotions. A customer's lines and chosen promotions are kept on the server, while a visitor
 * sends them along with the request. Both are brought into one shape, so that pricing and
 * promotion state are worked out by the same functions. Handlers that add or change single goods
 * first check that the SKU is on sale. Seeding fills the lists of three sample accounts.
 */
import { ON_SHELF, type GoodsInfo } from '../../../api/goods/records';
import { isOutOfStock } from '../../../api/goods/rules';
import type { FullGiftLevelListByMarketingIdAndCustomerResponse, MarketingVO } from '../../../api/marketing/records';
import type {
  GoodsMarketing,
  PurchaseBatchAddRequest,
  PurchaseCalcMarketingResponse,
  PurchaseFrontRequest,
  PurchaseIdsRequest,
  PurchaseItemRequest,
  PurchaseMergeRequest,
  PurchaseResponse,
} from '../../../api/purchase/records';
import { accounts, customerNamed } from '../../accounts';
import { marketingRecord } from '../../catalog/promotions';
import { anyone, buyer, Refusal, type Area, type Paths, type BuyerCall, type Call } from '../../route';
import type { Shop } from '../../shop';
import { desk } from './desk';
import { pricedList, promotionOf, promotionState, purchases } from './list';

/** A SKU that can be put on a list. */
function forSale({ shop }: Call<unknown>, goodsInfoId: string): GoodsInfo {
  const sku = shop.catalog.sku(goodsInfoId);
  // An unknown SKU gives undefined here and is refused in the same way as one off the shelf.
  if (sku?.addedFlag !== ON_SHELF) throw new Refusal('K-030001', '该商品已下架或不存在');
  return sku;
}

/**
 * The same shape as guestList, plus the buyer, by which the functions of the list can tell a
 * customer from a visitor.
 */
const ownList = ({ customer }: BuyerCall<unknown>) => {
  const { lines, chosen } = purchases.of(customer);
  return { lines, chosen, buyer: customer };
};

/**
 * Ids and numbers are converted because the body is the client's own. A number that can't be read
 * counts as 0, the lines all get the present as their time, and of two promotions for one SKU the
 * later wins.
 */
const guestList = ({ body }: Call<PurchaseFrontRequest>) => ({
  lines: (body.goodsInfoDTOList ?? []).map((line) => ({ goodsInfoId: String(line.goodsInfoId), num: Number(line.goodsNum) || 0, since: Date.now() })),
  chosen: new Map((body.goodsMarketingDTOList ?? []).map((one) => [String(one.goodsInfoId), Number(one.marketingId)])),
});

/**
 * One handler for two paths, with and without a login. A promotion without goods leaves giftList
 * undefined.
 */
const gifts = anyone(({ shop, params }): FullGiftLevelListByMarketingIdAndCustomerResponse => {
  const { fullGiftLevelList, goodsList } = promotionOf(shop, params.marketingId);
  return { levelList: fullGiftLevelList, giftList: goodsList?.goodsInfos };
});

const paths: Paths = {
  /** Also asked before the login, by a client whose shop is closed to visitors. */
  'GET /site/countGoods': anyone(({ customer }): number => (customer ? purchases.of(customer).lines.length : 0)),

  'POST /site/purchase': buyer<PurchaseItemRequest>((call) => {
    const { customer, body } = call;
    // The order decides which refusal is seen: off the shelf first, then out of stock, then the
    // number.
    if (isOutOfStock(forSale(call, body.goodsInfoId))) throw new Refusal('K-030002', '库存不足');
    // Written as a negation so that a missing or unreadable number, which becomes NaN, is refused
    // together with 0 and less.
    if (!(Number(body.goodsNum) > 0)) throw new Refusal('K-030003', '请选择购买数量');
    purchases.of(customer).add([{ goodsInfoId: body.goodsInfoId, num: body.goodsNum }]);
  }),
  'PUT /site/purchase': buyer<PurchaseItemRequest>((call) => {
    const { customer, body } = call;
    // Goods without a stock figure count as having none.
    const { stock = 0 } = forSale(call, body.goodsInfoId);
    // Only an explicit false skips the check; a missing flag does not. With a stock of 8, a number
    // of 8 passes and 9 is refused with the 8 in the message.
    if (body.verifyStock !== false && Number(body.goodsNum) > stock) throw new Refusal('K-030002', `库存不足，最多可购${stock}`);
    purchases.of(customer).put(body.goodsInfoId, body.goodsNum);
  }),
  /** The retail chooser sends a list of one null before each add. */
  'DELETE /site/purchase': buyer<PurchaseIdsRequest>(({ customer, body }) =>
    purchases.of(customer).remove(body.goodsInfoIds ?? []),
  ),
  /** The wholesale chooser sends all rows on show, those without a number or stock included. */
  'POST /site/batchAdd': buyer<PurchaseBatchAddRequest>((call) => {
    const { customer, body } = call;
    // The number is tested first, so rows without one never reach forSale, which would throw. A
    // row with a number whose goods are off the shelf refuses the whole batch, while one out of
    // stock is just left out. Of the counts 0, 3 and 2, the last being out of stock, only the 3 is
    // added.
    const wanted = (body.goodsInfos ?? []).filter(({ goodsInfoId, buyCount }) => Number(buyCount) > 0 && !isOutOfStock(forSale(call, goodsInfoId)));
    // Nothing usable is an error, a missing list included, so the client doesn't report success
    // for an empty add.
    if (!wanted.length) throw new Refusal('K-030002', '所选商品库存不足或数量为0');
    purchases.of(customer).add(wanted.map(({ goodsInfoId, buyCount }) => ({ goodsInfoId, num: buyCount })));
  }),
  'POST /site/mergePurchase': buyer<PurchaseMergeRequest>(({ shop, customer, body }) => {
    // Drops lines whose SKU is unknown, without an error. Goods off the shelf or out of stock are
    // kept, unlike in the other ways of adding. The filter makes a new array, so reversing it
    // leaves the body as it was.
    const known = (body.purchaseMergeDTOList ?? []).filter((line) => shop.catalog.sku(String(line.goodsInfoId)));
    // A visitor's list has its newest kind first, and so will the customer's.
    purchases.of(customer).add(known.reverse().map((line) => ({ goodsInfoId: String(line.goodsInfoId), num: line.goodsNum })));
  }),
  'DELETE /site/clearLoseGoods': buyer((call) => {
    const { shop, customer } = call;
    const list = purchases.of(customer);
    // The ids are collected before the removal begins. SKUs that the catalogue doesn't know are
    // cleared too, but goods that are merely out of stock stay.
    list.remove(list.lines.map((line) => line.goodsInfoId).filter((id) => shop.catalog.sku(id)?.addedFlag !== ON_SHELF));
  }),

  'POST /site/purchases': buyer<PurchaseIdsRequest>((call): PurchaseResponse => pricedList(call.shop, ownList(call), call.body.goodsInfoIds ?? [])),
  'POST /site/front/purchases': anyone<PurchaseFrontRequest>(
    (call): PurchaseResponse => pricedList(call.shop, guestList(call), call.body.goodsInfoIds ?? []),
  ),

  'GET /marketing/:marketingId': anyone(({ shop, params }): MarketingVO => marketingRecord(promotionOf(shop, params.marketingId))),
  'GET /gift/:marketingId': gifts,
  'GET /gift/unLogin/:marketingId': gifts,
  'GET /site/goodsMarketing': buyer(({ customer }): GoodsMarketing[] =>
    [...purchases.of(customer).chosen].map(([goodsInfoId, marketingId]): GoodsMarketing => ({ goodsInfoId, marketingId })),
  ),
  'PUT /site/goodsMarketing/:goodsInfoId/:marketingId': buyer(({ customer, params }) => {
    // A SKU has one chosen promotion, so a new choice replaces the old. The id comes from the path
    // as text and is kept as a number, as in guestList.
    purchases.of(customer).chosen.set(params.goodsInfoId!, Number(params.marketingId));
  }),
  'GET /site/:marketingId/calcMarketingByMarketingId': buyer(
    (call): PurchaseCalcMarketingResponse => promotionState(call.shop, promotionOf(call.shop, call.params.marketingId), ownList(call)),
  ),
  'POST /site/:marketingId/calcMarketingByMarketingIdFront': anyone<PurchaseFrontRequest>(
    (call): PurchaseCalcMarketingResponse => promotionState(call.shop, promotionOf(call.shop, call.params.marketingId), guestList(call)),
  ),
};

/** Lists from the days before: with goods of several stores, some of which are gone by now. */
function seed(shop: Shop): void {
  const { special, articles } = shop.catalog;
  // Takes the first SKU of the article. The name must match exactly, or seeding fails here.
  const named = (name: string) => articles.find(({ goods }) => goods.goodsName === name)!.goodsInfos[0]!;
  // Reversed for the same reason as in the merge, so the lines below are written with the top of
  // the list first. They go straight to the list without the checks of the handlers, which is how
  // goods out of stock or off the shelf get there.
  const put = (account: keyof typeof accounts, lines: readonly (readonly [GoodsInfo, number])[]) =>
    purchases.of(customerNamed(shop, account)).add(lines.map(([{ goodsInfoId }, num]) => ({ goodsInfoId, num })).reverse());
  // This article needs at least two SKUs: both become lines of the buyer's list, and a missing
  // second one would make put fail.
  const [gravel, finerGravel] = shop.catalog.articleOf(special.oneSpec.goodsInfoId)!.goodsInfos as [GoodsInfo, GoodsInfo];
  put('buyer', [
    [special.twoSpecs, 2],
    [named('HEA 混凝土膨胀剂'), 5],
    [special.limited, 3],
    [special.sharedSteps, 40],
    [special.minimum, 10],
    [gravel, 60],
    [finerGravel, 30],
    [special.stepsWithoutSpecs, 120],
    [special.waiting, 1],
    [special.snapUp, 2],
    [special.outOfStock, 4],
    [special.offShelf, 20],
  ]);
  put('distributor', [[special.distribution, 200], [named('125泵管卡箍'), 1], [special.points, 2]]);
  put('company', [[special.ownSteps, 24], [special.enterprise, 6], [special.negotiable, 30], [special.booking, 1]]);
}

export default { paths, seed, desk } satisfies Area;
