/*
 * Answers the requests about evaluations: what is said of a goods, what a customer has still to
 * evaluate, and the adding and praising of evaluations. The state lives in the book that
 * `evaluations.of(shop)` gives; the handlers ask it, join the result with orders and stores, and
 * shape the answer. A customer's own lists come whole from the book and are cut by `page` here,
 * while the lists of a goods get their page number and size passed to `on`.
 */
import type {
  EvaluateInfoResponse,
  GoodsDetailEvaluatePageRequest,
  GoodsDetailEvaluateTop3Resp,
  GoodsEvaluateAdd,
  GoodsEvaluatePageResponse,
  GoodsEvaluateQueryGoodsAndStoreResponse,
  GoodsEvaluateVO,
  GoodsTobeEvaluatePageResponse,
  OrderLineRequest,
  PraiseResponse,
  StoreTobeEvaluatePageResponse,
} from '../../../api/evaluations/records';
import type { PageRequest } from '../../../api/page';
import { storeRecord, stores } from '../../catalog/stores';
import { anyone, buyer, page, Refusal, type Area, type BuyerCall, type Paths } from '../../route';
import { orders, type Order } from '../orders/book';
import { evaluations } from './book';

/** The store of an order, as evaluation pages show it. */
function storeOf(baseUrl: string, { supplier }: Order) {
  // An order keeps its store's id in another form than the catalogue, hence the `Number` before
  // the strict comparison. If no store matches, the result is undefined, so callers have to allow
  // for that.
  const store = stores.find(({ id }) => id === Number(supplier.storeId));
  return store && storeRecord(store, baseUrl);
}

/** An order line by what a page or message names it with; the store alone is evaluated without a SKU. */
function lineOf({ shop, customer, body }: BuyerCall<OrderLineRequest>) {
  const order = orders.of(shop).find(customer, body.tid);
  // An empty or absent `skuId` picks the first line, which stands for the whole order. A `skuId`
  // that isn't in the order finds nothing and is refused below, instead of falling back to the
  // first line.
  const line = body.skuId ? order.tradeItems.find(({ skuId }) => skuId === body.skuId) : order.tradeItems[0];
  if (!line) throw new Refusal('K-050310', '订单中没有该商品');
  return { order, line, answer: { tid: order.id, createTime: order.tradeState.createTime!, tradeVO: line, storeVO: storeOf(shop.baseUrl, order) } };
}

/**
 * Shared by the two `evaluatePage` routes, so that both give the same answer for the same customer
 * and body.
 */
const listed = anyone<GoodsDetailEvaluatePageRequest>(({ shop, customer, body }): GoodsEvaluatePageResponse => ({
  goodsEvaluateVOPage: evaluations.of(shop).on(body, customer),
}));

/**
 * Each key is a method and a path, and a `:name` part arrives in `params`. A praise that the book
 * doesn't accept is answered with null in place of the record; an accepted one gets an id made of
 * the customer and the evaluation.
 */
const paths: Paths = {
  'GET /goodsDetailEvaluate/top3EvaluateAndPraise/:goodsId': anyone(({ shop, customer, params: { goodsId = '' } }): GoodsDetailEvaluateTop3Resp => ({
    goodsEvaluateCountResponse: evaluations.of(shop).countsOf(goodsId),
    listResponse: { goodsEvaluateVOList: evaluations.of(shop).on({ goodsId, pageNum: 0, pageSize: 3 }, customer).content },
  })),
  'POST /goodsDetailEvaluate/evaluatePage': listed,
  'POST /goodsDetailEvaluate/evaluatePageLogin': listed,
  'POST /customergoodsevaluatepraise/add': buyer<{ goodsEvaluateId: string }>(({ shop, customer, body: { goodsEvaluateId } }): PraiseResponse => ({
    customerGoodsEvaluatePraiseVO: evaluations.of(shop).praise(goodsEvaluateId, customer) ? { id: `${customer.customerId}-${goodsEvaluateId}`, goodsEvaluateId } : null,
  })),
  'POST /goodsEvaluate/getCustomerGoodsEvaluate': buyer<{ evaluateId: string }>(({ shop, customer, body }): GoodsEvaluateVO => evaluations.of(shop).find(body.evaluateId, customer)),

  'GET /goodsTobeEvaluate/getGoodsTobeEvaluateNum': buyer(({ shop, customer }): number => evaluations.of(shop).goodsOf(customer).length),
  'GET /storeTobeEvaluate/getStoreTobeEvaluateNum': buyer(({ shop, customer }): number => evaluations.of(shop).storesOf(customer).length),
  'GET /goodsEvaluate/getGoodsEvaluateNum': buyer(({ shop, customer }): number => evaluations.of(shop).by(customer).length),
  'POST /goodsTobeEvaluate/pageGoodsTobeEvaluate': buyer<PageRequest>(({ shop, customer, body }): GoodsTobeEvaluatePageResponse => {
    // One row for each order line still to be evaluated. The id joins order and SKU, because the
    // order alone would repeat for an order with several lines, and the SKU alone for goods bought
    // twice.
    const rows = evaluations.of(shop).goodsOf(customer).map(({ order, line }) => ({
      id: `${order.id}-${line.skuId}`,
      orderNo: order.id,
      goodsId: line.spuId,
      goodsInfoId: line.skuId,
      goodsInfoName: line.skuName ?? '',
      goodsImg: line.pic,
      goodsSpecDetail: line.specDetails,
      storeId: order.supplier.storeId,
      storeName: order.supplier.storeName,
      buyTime: order.tradeState.createTime,
    }));
    return { goodsTobeEvaluateVOPage: page(rows, body) };
  }),
  'POST /storeTobeEvaluate/pageStoreTobeEvaluate': buyer<PageRequest>(({ shop, customer, body }): StoreTobeEvaluatePageResponse => {
    // One row for each order here, as the store is evaluated per order, so the order's id is
    // enough. `goodsNum` counts lines, not pieces: two lines of five pieces each give 2. The first
    // line supplies the SKU, so an order must have at least one.
    const rows = evaluations.of(shop).storesOf(customer).map((order) => ({
      id: order.id,
      orderNo: order.id,
      goodsInfoId: order.tradeItems[0]!.skuId,
      goodsNum: order.tradeItems.length,
      storeId: order.supplier.storeId,
      storeName: order.supplier.storeName,
      storeLogo: storeOf(shop.baseUrl, order)?.storeLogo,
      buyTime: order.tradeState.createTime,
    }));
    return { storeTobeEvaluateVOPage: page(rows, body) };
  }),
  'POST /goodsEvaluate/page': buyer<PageRequest>(({ shop, customer, body }): GoodsEvaluatePageResponse => ({
    goodsEvaluateVOPage: page(evaluations.of(shop).by(customer), body),
  })),

  'POST /goodsEvaluate/getGoodsAndStore': buyer<OrderLineRequest>((call): GoodsEvaluateQueryGoodsAndStoreResponse => {
    const { order, answer } = lineOf(call);
    return { ...answer, storeTobe: evaluations.of(call.shop).serviceOf(order) ? 1 : 0 };
  }),
  'POST /goodsEvaluate/getEvaluate': buyer<OrderLineRequest>((call): EvaluateInfoResponse => {
    const { order, line, answer } = lineOf(call);
    const book = evaluations.of(call.shop);
    // Both order and SKU must match, since the customer may have evaluated the same SKU in another
    // order.
    const goodsEvaluateVO = book.by(call.customer).find(({ orderNo, goodsInfoId }) => orderNo === order.id && goodsInfoId === line.skuId);
    // Without an evaluation of the line, `goodsEvaluateVO` and its images are undefined, but the
    // order, line and store are still answered.
    return { ...answer, goodsEvaluateVO, goodsEvaluateImageVOS: goodsEvaluateVO?.evaluateImageList, storeEvaluateVO: book.serviceOf(order) };
  }),
  'POST /goodsEvaluate/add': buyer<GoodsEvaluateAdd>(({ shop, customer, body }) => evaluations.of(shop).add(customer, body)),
};

export default { paths } satisfies Area;
