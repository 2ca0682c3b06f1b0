/*
 * Declares the typed calls with which a buyer evaluates goods and a store's service, reads
 * evaluations and praises them. Except for `addGoodsEvaluate`, which calls `post` directly, the
 * entries are built by `op` from a signature, an HTTP method and a path, and a name in braces
 * recurs as a parameter of the signature. The rows that await evaluation carry the store and order
 * number that `getGoodsAndStore` asks for; `addGoodsEvaluate` sends the scores, and `evaluateInfo`
 * reads the evaluated line back.
 */
import { post } from '../../core/request';
import { op, type Id } from '../client';
import type { PageRequest } from '../page';
import type {
  CustomerGoodsEvaluatePraisePageResponse,
  EvaluateInfoResponse,
  GoodsDetailEvaluatePageRequest,
  GoodsDetailEvaluateResp,
  GoodsDetailEvaluateTop3Resp,
  GoodsEvaluateAdd,
  GoodsEvaluateImagePageResponse,
  GoodsEvaluatePageResponse,
  GoodsEvaluateQueryGoodsAndStoreResponse,
  GoodsEvaluateVO,
  GoodsTobeEvaluatePageResponse,
  OrderLineRequest,
  PraiseResponse,
  StoreTobeEvaluatePageResponse,
} from './records';

/** Evaluations from their author's side. */
export const goodsEvaluateController = {
  /** Answers the whole envelope, so that the form can tell a refusal. */
  addGoodsEvaluate: (request: GoodsEvaluateAdd) => post<unknown>('/goodsEvaluate/add', request),
  editGoodsEvaluate: op<(request: object) => unknown>('POST', '/goodsEvaluate/edit'),
  getCustomerGoodsEvaluate: op<(request: { evaluateId: Id }) => GoodsEvaluateVO>('POST', '/goodsEvaluate/getCustomerGoodsEvaluate'),
  evaluateInfo: op<(request: OrderLineRequest) => EvaluateInfoResponse>('POST', '/goodsEvaluate/getEvaluate'),
  getGoodsAndStore: op<(request: OrderLineRequest) => GoodsEvaluateQueryGoodsAndStoreResponse>('POST', '/goodsEvaluate/getGoodsAndStore'),
  getGoodsEvaluateImg: op<(request: object) => GoodsEvaluateImagePageResponse>('POST', '/goodsEvaluate/getGoodsEvaluateImg'),
  getGoodsEvaluateNum: op<() => number>('GET', '/goodsEvaluate/getGoodsEvaluateNum'),
  getStoreGoodsEvaluateNum: op<(goodsId: Id) => GoodsDetailEvaluateResp>('GET', '/goodsEvaluate/getStoreGoodsEvaluateNum/{goodsId}'),
  page: op<(request: PageRequest) => GoodsEvaluatePageResponse>('POST', '/goodsEvaluate/page'),
  spuGoodsEvaluatePage: op<(request: object) => GoodsEvaluatePageResponse>('POST', '/goodsEvaluate/spuGoodsEvaluatePage'),
  spuGoodsEvaluatePageLogin: op<(request: object) => GoodsEvaluatePageResponse>('POST', '/goodsEvaluate/spuGoodsEvaluatePageLogin'),
};

/** Evaluations as other buyers see them. */
export const evaluateController = {
  evaluatePage: op<(request: GoodsDetailEvaluatePageRequest) => GoodsEvaluatePageResponse>('POST', '/goodsDetailEvaluate/evaluatePage'),
  evaluatePageLogin: op<(request: GoodsDetailEvaluatePageRequest) => GoodsEvaluatePageResponse>('POST', '/goodsDetailEvaluate/evaluatePageLogin'),
  top3EvaluateAndPraise: op<(goodsId: Id) => GoodsDetailEvaluateTop3Resp>('GET', '/goodsDetailEvaluate/top3EvaluateAndPraise/{goodsId}'),
};

/**
 * `add` works as a toggle: a second call for the same evaluation takes the praise back and answers
 * without a record, so a caller must look at `customerGoodsEvaluatePraiseVO` before it counts one
 * up or down. It takes the evaluation's id, while the record that it answers has an `id` of its
 * own beside `goodsEvaluateId`.
 */
export const customerGoodsEvaluatePraiseController = {
  add: op<(request: { goodsEvaluateId: Id }) => PraiseResponse>('POST', '/customergoodsevaluatepraise/add'),
  deleteByIdList_: op<(request: object) => unknown>('DELETE', '/customergoodsevaluatepraise/delete-by-id-list'),
  modify: op<(request: object) => PraiseResponse>('PUT', '/customergoodsevaluatepraise/modify'),
  page: op<(request: object) => CustomerGoodsEvaluatePraisePageResponse>('POST', '/customergoodsevaluatepraise/page'),
  getById: op<(id: Id) => PraiseResponse>('GET', '/customergoodsevaluatepraise/{id}'),
  deleteById_: op<(id: Id) => unknown>('DELETE', '/customergoodsevaluatepraise/{id}'),
};

/**
 * The count is a bare number, while the rows come wrapped in `goodsTobeEvaluateVOPage`. Goods and
 * store service await evaluation separately, so these numbers say nothing about the stores below.
 */
export const goodsTobeEvaluateController = {
  getGoodsTobeEvaluateNum: op<() => number>('GET', '/goodsTobeEvaluate/getGoodsTobeEvaluateNum'),
  pageGoodsTobeEvaluate: op<(request: PageRequest) => GoodsTobeEvaluatePageResponse>('POST', '/goodsTobeEvaluate/pageGoodsTobeEvaluate'),
};

/**
 * A row's `goodsInfoId` may be absent, and `OrderLineRequest` accepts that: it requires just
 * `storeId` and `tid`, the latter being the row's `orderNo`.
 */
export const storeTobeEvaluateController = {
  getStoreTobeEvaluateNum: op<() => number>('GET', '/storeTobeEvaluate/getStoreTobeEvaluateNum'),
  pageStoreTobeEvaluate: op<(request: PageRequest) => StoreTobeEvaluatePageResponse>('POST', '/storeTobeEvaluate/pageStoreTobeEvaluate'),
};
