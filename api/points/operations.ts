import { op, type Id } from '../client';
import type { CustomerInfoResponse } from '../customers/records';
import type { Page, PageRequest } from '../page';
import type {
  CustomerLevelWithRightsByCustomerIdResponse,
  CustomerLevelWithRightsResponse,
  CustomerSignRecordAddResponse,
  CustomerSignRecordInitInfoResponse,
  CustomerSignRecordListResponse,
  GrowthMovement,
} from './levels';
import type {
  AffordableGoodsQuery,
  BossGoodsEvaluateResponse,
  CustomerPointsDetailPageResponse,
  CustomerPointsExpireResponse,
  PointsCouponByIdResponse,
  PointsCouponPageResponse,
  PointsCouponQuery,
  PointsExchange,
  PointsGoodsCateListResponse,
  PointsGoodsPageResponse,
  PointsGoodsQuery,
  PointsTradeCommit,
  PointsTradeCommitResultVO,
  PointsTradeConfirmResponse,
  SystemPointsConfigQueryResponse,
} from './records';

export const pointsMallController = {
  getCateList: op<() => PointsGoodsCateListResponse>('GET', '/pointsMall/cateList'),
  getById: op<(pointsCouponId: number) => PointsCouponByIdResponse>('GET', '/pointsMall/coupon/{pointsCouponId}'),
  findCustomerInfo: op<() => CustomerInfoResponse>('GET', '/pointsMall/customerInfo'),
  fetchPointsCoupon: op<(pointsCouponId: number) => PointsTradeCommitResultVO>('POST', '/pointsMall/fetchPointsCoupon/{pointsCouponId}'),
  hotExchange: op<(request: { pageSize: number }) => PointsGoodsPageResponse>('POST', '/pointsMall/hotExchange'),
  page: op<(request: PointsGoodsQuery) => PointsGoodsPageResponse>('POST', '/pointsMall/page'),
  pageCanExchange: op<(request: AffordableGoodsQuery) => PointsGoodsPageResponse>('POST', '/pointsMall/pageCanExchange'),
  pageCanExchangeCoupon: op<(request: PageRequest) => PointsCouponPageResponse>('POST', '/pointsMall/pageCanExchangeCoupon'),
  pageCoupon: op<(request: PointsCouponQuery) => PointsCouponPageResponse>('POST', '/pointsMall/pageCoupon'),
};

export const pointsTradeController = {
  commit: op<(request: PointsTradeCommit) => PointsTradeCommitResultVO>('POST', '/pointsTrade/commit'),
  exchange: op<(request: PointsExchange) => unknown>('POST', '/pointsTrade/exchange'),
  getExchangeItem: op<(request: PointsExchange) => PointsTradeConfirmResponse>('POST', '/pointsTrade/getExchangeItem'),
};

export const systemPointsConfigController = {
  query: op<() => SystemPointsConfigQueryResponse>('GET', '/pointsConfig'),
  isGoodsEvaluate: op<() => BossGoodsEvaluateResponse>('GET', '/systemGoodsEvaluateConfig/isGoodsEvaluate'),
};

export const customerPointsController = {
  queryWillExpirePoints: op<() => CustomerPointsExpireResponse>('GET', '/customer/points/expire'),
  page: op<(request: PageRequest) => CustomerPointsDetailPageResponse>('POST', '/customer/points/page'),
  /** Points for sharing goods. */
  share: op<() => unknown>('POST', '/customer/points/share'),
};

export const customerLevelRightsBaseController = {
  queryCustomerLevelRightsList: op<() => CustomerLevelWithRightsResponse>('GET', '/customer/level/rightsList'),
};

export const customerLevelBaseController = {
  getCustomerLevelRightsInfos: op<() => CustomerLevelWithRightsByCustomerIdResponse>('GET', '/customer/level/rights'),
};

export const bossCustomerController = {
  /** The growth value rules, as HTML. */
  queryGrowthValueIntroduction: op<() => { remark?: string }>('GET', '/customer/growthValue/introduction'),
  queryGrowthValue: op<(request: PageRequest) => Page<GrowthMovement>>('POST', '/customer/queryToGrowthValue'),
};

export const customerSignRecordController = {
  /** Signs in; the app is the terminal "app". */
  add: op<(signTerminal: string) => CustomerSignRecordAddResponse>('GET', '/customer/signrecord/add/{signTerminal}'),
  getCustomerInfo: op<() => CustomerSignRecordInitInfoResponse>('GET', '/customer/signrecord/getUserInfo'),
  getListByThisMonth: op<() => CustomerSignRecordListResponse>('GET', '/customer/signrecord/listByMonth'),
  getList: op<(request: object) => CustomerSignRecordListResponse>('POST', '/customer/signrecord/list'),
  exportData: op<(encrypted: string) => unknown>('GET', '/customer/signrecord/export/{encrypted}'),
  deleteById_: op<(signRecordId: Id) => unknown>('DELETE', '/customer/signrecord/{signRecordId}'),
  deleteByIdList_: op<(request: object) => unknown>('DELETE', '/customer/signrecord/delete-by-id-list'),
};
