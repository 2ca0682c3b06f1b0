/*
 * Binds typed functions to the HTTP method and path of the operations on stores: their details,
 * lists, categories, followers, search history and customer levels. Some take the store's id as a
 * plain argument that goes into the path, others an object with `storeId` as the request. Several
 * paths serve more than one operation, told apart by the method alone.
 */
import { op, type Id } from '../client';
import type { Page, PageRequest } from '../page';
import type {
  GetRegisterOrStoreCouponResponse,
  StoreBaseResponse,
  StoreCateResponseVO,
  StoreCustSystemResponse,
  StoreDocumentResponse,
  StoreHead,
  StoreHomeInfoResponse,
  StoreLevelByCustomerIdAndStoreIdResponse,
  StoreLevelListResponse,
  StoreListRequest,
  StoreVO,
} from './records';

type OfStore = { storeId: Id };

/**
 * `entryCoupons` takes the customer before the store, though the path has them the other way
 * round, so the third argument spells out the parameter order. Both are of type `Id`, so the
 * compiler does not notice swapped arguments.
 */
export const storeBaseController = {
  queryStore: op<(request: OfStore) => StoreBaseResponse>('POST', '/store/storeInfo'),
  queryStoreFront: op<(storeId: Id) => StoreHomeInfoResponse>('GET', '/store/homeInfoFront/{storeId}'),
  entryCoupons: op<(customerId: Id, storeId: Id) => GetRegisterOrStoreCouponResponse>(
    'GET',
    '/store/storeCoupons/{storeId}/{customerId}',
    'customerId storeId',
  ),
  queryStoreDocument: op<(request: OfStore) => StoreDocumentResponse>('POST', '/store/storeDocument'),
  queryStoreHome: op<(storeId: Id) => StoreHomeInfoResponse>('GET', '/store/homeInfo/{storeId}'),
  queryStoreVip: op<(request: OfStore) => StoreCustSystemResponse>('POST', '/store/storeVip'),
  queryStoreVipFront: op<(request: OfStore) => StoreCustSystemResponse>('POST', '/store/storeVipFront'),
  queryStoreUnlogin: op<(request: OfStore) => StoreBaseResponse>('POST', '/store/unLogin/storeInfo'),
};

/**
 * These answer `StoreVO`, whose optional `storeState` knows only 0 and 1; the store heads of other
 * operations carry `storeResponseState` instead, with four values.
 */
export const storeController = {
  list: op<(request: StoreListRequest) => Page<StoreVO>>('POST', '/stores'),
  singleStoreInfo: op<(storeId: Id) => StoreVO>('GET', '/store/singleStoreInfo/{storeId}'),
};

/**
 * The list is flat; `cateParentId` links a category to its parent.
 */
export const storeCateBaseController = {
  list: op<(request: OfStore) => StoreCateResponseVO[]>('POST', '/storeCate'),
};

export const storeFollowController = {
  info: op<(request: PageRequest) => Page<StoreHead>>('POST', '/store/storeFollows'),
};

/**
 * `add` takes one `storeId`, `delete_` a list of `storeIds`. `isGoodsFollow` accepts any object,
 * so the compiler checks none of its fields.
 */
export const storeFollowBaseController = {
  isGoodsFollow: op<(request: object) => number[]>('POST', '/store/isStoreFollow'),
  add: op<(request: OfStore) => unknown>('POST', '/store/storeFollow'),
  delete_: op<(request: { storeIds: Id[] }) => unknown>('DELETE', '/store/storeFollow'),
  storeFollowNum: op<() => number>('GET', '/store/storeFollowNum'),
};

/** Keywords of the customer's store searches. */
export const storeHistoryBaseController = {
  query: op<() => string[]>('GET', '/store/history'),
  add: op<(request: { keyword: string }) => unknown>('POST', '/store/history'),
  delete_: op<() => unknown>('DELETE', '/store/history'),
};

/**
 * `storeLevelVO` in the customer's answer can be null or absent, so check it before reading a
 * level.
 */
export const storeLevelBaseController = {
  queryStoreCustomerLevel: op<(storeId: Id) => StoreLevelByCustomerIdAndStoreIdResponse>('GET', '/store/customer/level/{storeId}'),
  queryStoreLevelList: op<(storeId: Id) => StoreLevelListResponse>('GET', '/store/level/list/{storeId}'),
};
