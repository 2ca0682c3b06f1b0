import { op, type Id } from '../client';
import type {
  GoodsMarketing,
  MiniPurchaseResponse,
  PurchaseBatchAddRequest,
  PurchaseCalcMarketingResponse,
  PurchaseFrontRequest,
  PurchaseIdsRequest,
  PurchaseItemRequest,
  PurchaseMergeRequest,
  PurchaseResponse,
} from './records';

/** Names with "front" serve visitors, who send their list along. */
export const purchaseBaseController = {
  /** Moves lines to the favourites. */
  addFollow: op<(request: PurchaseIdsRequest) => object>('PUT', '/site/addFollow'),
  batchAdd: op<(request: PurchaseBatchAddRequest) => object>('POST', '/site/batchAdd'),
  clearLoseGoods_: op<() => object>('DELETE', '/site/clearLoseGoods'),
  /** Kinds of goods, not pieces. */
  countGoods: op<() => number>('GET', '/site/countGoods'),
  miniFrontInfo: op<(request: PurchaseFrontRequest) => MiniPurchaseResponse>('POST', '/site/front/miniPurchases'),
  frontInfo: op<(request: PurchaseFrontRequest) => PurchaseResponse>('POST', '/site/front/purchases'),
  queryGoodsMarketingList: op<() => GoodsMarketing[]>('GET', '/site/goodsMarketing'),
  modifyGoodsMarketing: op<(goodsInfoId: Id, marketingId: Id) => object>('PUT', '/site/goodsMarketing/{goodsInfoId}/{marketingId}'),
  /** Takes over the list that the customer kept as a visitor. */
  mergePurchase: op<(request: PurchaseMergeRequest) => object>('POST', '/site/mergePurchase'),
  miniInfo: op<() => MiniPurchaseResponse>('POST', '/site/miniPurchases'),
  add: op<(request: PurchaseItemRequest) => object>('POST', '/site/purchase'),
  edit: op<(request: PurchaseItemRequest) => object>('PUT', '/site/purchase'),
  delete_: op<(request: PurchaseIdsRequest) => object>('DELETE', '/site/purchase'),
  info: op<(request: PurchaseIdsRequest) => PurchaseResponse>('POST', '/site/purchases'),
  calcMarketingByMarketingId: op<(marketingId: Id) => PurchaseCalcMarketingResponse>('GET', '/site/{marketingId}/calcMarketingByMarketingId'),
  calcMarketingByMarketingIdFront: op<(marketingId: Id, request: PurchaseFrontRequest) => PurchaseCalcMarketingResponse>(
    'POST',
    '/site/{marketingId}/calcMarketingByMarketingIdFront',
  ),
};
