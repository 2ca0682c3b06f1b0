/*
 * Declares the typed calls for goods: lists and details by SKU or by whole goods, categories,
 * brands and the customer's search history. `op` builds each entry from a signature, an HTTP
 * method and a path, and the names in braces recur as parameters of the signature in the same
 * order. The signatures vanish at run time, so by themselves they check nothing in an answer. SKU
 * lists answer `esGoodsInfoPage` and goods lists `esGoods`, so their rows are not interchangeable.
 * The visitor form of either list shares its request and answer types with the other form, which
 * lets a caller switch between them.
 */
import { op, type Id } from '../client';
import type { GoodsSpuDetail, GrouponGoodsViewByIdResponse } from './detail';
import type {
  EsGoodsInfoQueryRequest,
  EsGoodsInfoResponse,
  GoodsBrandVO,
  GoodsCateVO,
  GoodsPropVO,
  SpuListRequest,
  SpuListResponse,
} from './lists';
import type { GoodsInfo, GoodsInfoViewByIdsResponse } from './records';

/** SKUs, the properties of their categories, and a distributor's own shop; "Front" and "unLogin" forms are for visitors. */
export const goodsInfoBaseController = {
  queryGoodsListBySkuIds: op<(request: object) => GoodsInfoViewByIdsResponse>('POST', '/goods/list'),
  listByIds: op<(request: { goodsInfoIds: Id[] }) => { goodsInfos?: GoodsInfo[] }>('POST', '/goods/info/list-by-ids'),
  propsList: op<(cateId: Id) => GoodsPropVO[]>('GET', '/goods/props/all/{cateId}'),
  /** Only the properties that lists can be filtered by. */
  listByCateId: op<(cateId: Id) => GoodsPropVO[]>('GET', '/goods/props/{cateId}'),
  getShopInfo: op<(distributorId: Id) => unknown>('GET', '/goods/shop-info/{distributorId}'),
  /** Lists what a distributor can add; adds nothing. */
  addDistributorGoods: op<(request: EsGoodsInfoQueryRequest) => EsGoodsInfoResponse>('POST', '/goods/shop/add-distributor-goods'),
  shopSkuList: op<(request: EsGoodsInfoQueryRequest) => EsGoodsInfoResponse>('POST', '/goods/shop/sku-list'),
  shopSkuListToC: op<(request: object) => unknown[]>('POST', '/goods/shop/sku-list-to-c'),
  detail: op<(skuId: Id) => unknown>('GET', '/goods/sku/{skuId}'),
  skuListFront: op<(request: EsGoodsInfoQueryRequest) => EsGoodsInfoResponse>('POST', '/goods/skuListFront'),
  list: op<(request: EsGoodsInfoQueryRequest) => EsGoodsInfoResponse>('POST', '/goods/skus'),
  unLoginDetail: op<(skuId: Id) => unknown>('GET', '/goods/unLogin/sku/{skuId}'),
  unLoginList: op<(request: object) => unknown>('POST', '/goods/unLogin/skus'),
};

/**
 * The two calls answer different shapes: `list` gives an array, `listFromCache` a string that has
 * to be parsed before use. `readCates` keeps a top-level entry only when its `isDefault` is the
 * text 'NO', so it fits the tree's text alone: an entry with the number 0 there would be dropped.
 * It filters the top level and leaves nested categories as they are.
 */
export const goodsCateBaseController = {
  list: op<(id: Id) => GoodsCateVO[]>('GET', '/goods/parentGoodsCates/{id}'),
  /** JSON text of the whole tree; see `readCates`. */
  listFromCache: op<() => string>('GET', '/goods/allGoodsCates'),
};

/**
 * Fetches one brand by its id, in the same `GoodsBrandVO` shape that goods lists carry in
 * `brands`.
 */
export const goodsBrandController = {
  findById: op<(brandId: Id) => GoodsBrandVO>('GET', '/goods/goodsBrand/{brandId}'),
};

/**
 * The answer is `unknown` and has to be narrowed before a field is read; the request is a plain
 * `object`, so the compiler reports no misspelled field.
 */
export const tolvoController = {
  skuList: op<(request: object) => unknown>('POST', '/tolvo/skusForTolvo'),
};

/** Goods with all their SKUs; "Front" and "unLogin" forms are for visitors. */
export const goodsBaseController = {
  /** Answers a picture address. The SKU counts in the request only. */
  getSkuQrCode: op<(request: { skuId: Id; shareUserId: Id | null }, skuId?: Id) => string>('POST', '/goods/getSkuQrCode', 'request -'),
  grouponGoodsDetailLogin: op<(skuId: Id) => GrouponGoodsViewByIdResponse>('GET', '/goods/groupon/goods-detail/spu/{skuId}'),
  grouponDetailByGrouponNo: op<(grouponNo: Id) => GrouponGoodsViewByIdResponse>('GET', '/goods/groupon/groupon-detail/{grouponNo}'),
  pointsGoodsDetail: op<(pointsGoodsId: Id) => GoodsSpuDetail>('GET', '/goods/points/spu/{pointsGoodsId}'),
  /** For the goods page, like `pageDetail`. */
  pointsPageDetail: op<(pointsGoodsId: Id) => GoodsSpuDetail>('GET', '/goods/points/spu/{pointsGoodsId}/2'),
  shopGoodsDetail: op<(distributorId: Id, goodsId: Id, goodsInfoId: Id) => GoodsSpuDetail>(
    'GET',
    '/goods/shop/goods-detail/{distributorId}/{goodsId}/{goodsInfoId}',
  ),
  /** For spec choosers. */
  detail: op<(skuId: Id) => GoodsSpuDetail>('GET', '/goods/spu/{skuId}/-1'),
  pageDetail: op<(skuId: Id) => GoodsSpuDetail>('GET', '/goods/spu/{skuId}/2'),
  spuListFront: op<(request: SpuListRequest) => SpuListResponse>('POST', '/goods/spuListFront'),
  goodslist: op<(request: SpuListRequest) => SpuListResponse>('POST', '/goods/spus'),
  grouponGoodsDetailUnLogin: op<(skuId: Id) => GrouponGoodsViewByIdResponse>('GET', '/goods/unLogin/groupon/goods-detail/spu/{skuId}'),
  grouponDetailByGrouponNoUnLogin: op<(grouponNo: Id) => GrouponGoodsViewByIdResponse>(
    'GET',
    '/goods/unLogin/groupon/groupon-detail/{grouponNo}',
  ),
  unLoginDetail: op<(skuId: Id) => GoodsSpuDetail>('GET', '/goods/unLogin/spu/{skuId}'),
};

/**
 * Adding wraps the text in an object, such as `{ keyword: 'cement' }`, although the queries answer
 * plain strings. Within one kind of search, reading, adding and deleting share a path and differ
 * in the HTTP method alone, so a wrong method there turns a read into a deletion. The delete calls
 * take no keyword and therefore cannot single one out. The store's history also needs an id, which
 * `addStore` takes before the request.
 */
type Keyword = { keyword: string };

/** The customer's own keywords, kept apart for each kind of goods search. */
export const searchHistoryBaseController = {
  queryDistributeGoodsHistory: op<() => string[]>('GET', '/goods/distribute-goods/history'),
  addDistributeGoodsHistory: op<(request: Keyword) => unknown>('POST', '/goods/distribute-goods/history'),
  clearDistributeGoodsHistory_: op<() => unknown>('DELETE', '/goods/distribute-goods/history'),
  queryDistribute: op<() => string[]>('GET', '/goods/distribute/history'),
  addDistribute: op<(request: Keyword) => unknown>('POST', '/goods/distribute/history'),
  deleteDistribute_: op<() => unknown>('DELETE', '/goods/distribute/history'),
  queryGrouponHistory: op<() => string[]>('GET', '/goods/groupon/history'),
  addGrouponHistory: op<(request: Keyword) => unknown>('POST', '/goods/groupon/history'),
  deleteGrouponHistory_: op<() => unknown>('DELETE', '/goods/groupon/history'),
  query: op<() => string[]>('GET', '/goods/history'),
  add: op<(request: Keyword) => unknown>('POST', '/goods/history'),
  delete_: op<() => unknown>('DELETE', '/goods/history'),
  queryStore: op<(id: Id) => string[]>('GET', '/goods/store/history/{id}'),
  addStore: op<(id: Id, request: Keyword) => unknown>('POST', '/goods/store/history/{id}'),
  deleteStore_: op<(id: Id) => unknown>('DELETE', '/goods/store/history/{id}'),
};
