/*
 * Binds the calls of the distribution programme to their HTTP method and path, grouped by
 * controller. The type argument of `op` fixes what a caller passes and gets back, with shapes
 * taken from the records and performance modules. These types vanish at run time, so a changed
 * field on the server does not show up here. A name in braces within a path stands for the bare
 * value that the call takes instead of a request object.
 */
import { op, variants, type Id } from '../client';
import type { Page } from '../page';
import type {
  CountInviteCustomerResponse,
  CustomersQuery,
  DistributionCustomerRankingResponse,
  DistributionGoodsMatterPageResponse,
  DistributionPerformanceYesterdayQueryResponse,
  InviteCustomerRecordVO,
  MattersOfGoods,
  MattersOfType,
  MiniProgramCodeRequest,
  MyCustomerVO,
  Performance,
  PerformanceByDayQuery,
  PerformanceQuery,
  RankingType,
} from './performance';
import type {
  DistributionCustomerByCustomerIdResponse,
  DistributionCustomerEnableByCustomerIdResponse,
  DistributionRecordByInviteeIdResponse,
  DistributionSetting4StoreBagsResponse,
  DistributionSetting4StoreBagsVerifyResponse,
  DistributionSettingVO,
  DistributionSimSettingResponse,
  DistributorGoodsInfoAddResponse,
  DistributorLevelByCustomerIdResponse,
  ShopGoods,
  ShopGoodsPlace,
} from './records';

/** Zero, false and no answer mean no. */
type Flag = boolean | number;

/**
 * Calls that answer `Flag` may give 1 as well as true, so test them for truthiness, not with `===
 * true`. `getSetting` names the inviter through `inviteeId`, while `getSettingAndInvitor` takes no
 * argument; both answer the same type, in which the settings and the inviter may each be absent.
 */
export const distributionController = {
  loginIsDistributor: op<() => Flag>('GET', '/distribute/check/loginIsDistributor'),
  /** Whether the distributor's shop may sell. */
  checkStatus: op<() => Flag>('GET', '/distribute/check/status'),
  queryDistributorInfoByCustomerId: op<() => DistributionCustomerByCustomerIdResponse>('GET', '/distribute/distributor-info'),
  getDistributorStatus: op<() => DistributionCustomerEnableByCustomerIdResponse>('GET', '/distribute/getDistributorStatus'),
  /** Whether the programme is open. */
  queryOpenFlag: op<() => Flag>('GET', '/distribute/queryOpenFlag'),
  getPerformanceByInviteedId: op<() => DistributionRecordByInviteeIdResponse>('GET', '/distribute/sales/performance'),
  getSetting: op<(request: { inviteeId: Id }) => DistributionSimSettingResponse>('POST', '/distribute/setting'),
  getSettingAndInvitor: op<() => DistributionSimSettingResponse>('GET', '/distribute/setting-invitor'),
  storeBags: op<() => DistributionSetting4StoreBagsResponse>('POST', '/distribute/storeBags'),
  verifyStoreBagsSku: op<(goodsInfoId: Id) => DistributionSetting4StoreBagsVerifyResponse>('GET', '/distribute/verify/storeBags/sku/{goodsInfoId}'),
};

export const distributionSettingController = {
  findOne: op<() => DistributionSimSettingResponse>('GET', '/distribution-setting'),
};

/**
 * Takes no id despite its name, and `distributorLevelVO` may be missing from the answer.
 */
export const distributorLevelController = {
  getByCustomerId: op<() => DistributorLevelByCustomerIdResponse>('GET', '/distributor/level/getByCustomerId'),
};

/** The goods of the distributor's own shop. */
export const distributorGoodsInfoController = {
  add: op<(request: ShopGoods) => DistributorGoodsInfoAddResponse>('POST', '/distributor-goods/add'),
  count: op<() => { counts: number }>('GET', '/distributor-goods/count'),
  deleteF: op<(request: { goodsInfoId: Id }) => { result: number }>('POST', '/distributor-goods/delete'),
  /** Takes every entry of the shop. */
  modifySequence: op<(request: { distributorGoodsInfoDTOList: ShopGoodsPlace[] }) => unknown>('POST', '/distributor-goods/modify-sequence'),
};

/**
 * `queryByDay` serves ranges and single months: '0' or '1' as `dateCycleEnum` goes with null for
 * month and year, whereas March 2024 is '2' with month 3 and year 2024. `variants` makes the
 * summary calls from one path, so those ending in ByGet and ByPut differ from the plain one only
 * in HTTP method.
 */
export const distributionPerformanceController = {
  queryByDay: op<(request: PerformanceByDayQuery) => Performance>('POST', '/distribution/performance/day'),
  queryByLast6Months: op<(request: PerformanceQuery) => Performance>('POST', '/distribution/performance/month'),
  ...variants('summaryPerformanceCurrentMonth', { GET: 'ByGet', POST: '', PUT: 'ByPut' }, (method) =>
    op<() => Performance>(method, '/distribution/performance/summary/month'),
  ),
  queryYesterday: op<(request: PerformanceQuery) => DistributionPerformanceYesterdayQueryResponse>('POST', '/distribution/performance/yesterday'),
};

/**
 * `type` is also a key of the rows: after asking for 'saleAmount', read `row.saleAmount` for the
 * figure ranked by.
 */
export const distributionCustomerRankingController = {
  getRanking: op<(request: { type: RankingType }) => DistributionCustomerRankingResponse>('POST', '/distributeRanking/sales/ranking'),
};

/**
 * Both page calls require newest-first sorting by `updateTime`; `page` narrows by one
 * `goodsInfoId`, `pageNew` by `matterType`.
 */
export const distributionGoodsMatterController = {
  /** Deletes nothing: counts one more share of the material. */
  deleteList: op<(request: { id: string }) => unknown>('POST', '/distribution/goods-matter/matter-recommend-num'),
  /** The same for the page of one goods' materials. The closing slash belongs to the path. */
  countShare: op<(request: { id: Id }) => unknown>('POST', '/distribution/goods-matter/matter-recommend-num/'),
  page: op<(request: MattersOfGoods) => DistributionGoodsMatterPageResponse>('POST', '/distribution/goods-matter/page'),
  pageNew: op<(request: MattersOfType) => DistributionGoodsMatterPageResponse>('POST', '/distribution/goods-matter/page/new'),
};

/**
 * A code request carries either a `tag` or a `skuId` with its `channel`; channel 'shop' needs the
 * `spuId` too, 'mall' does not. `getSkuQrCode` answers unknown, so callers must narrow the result
 * before reading it.
 */
export const distributionMiniProgramController = {
  getSkuQrCode: op<(redisKey: string) => unknown>('GET', '/distribution/miniProgram-code/decodeParam/{redisKey}'),
  /** Answers the code's picture, ready for an image. */
  distributionMiniProgramQrCode: op<(request: MiniProgramCodeRequest) => string>('POST', '/distribution/miniProgram-code/distributionMiniProgramQrCode'),
};

/**
 * Tab '1' belongs to `pageInviteCustomer`, '2' to `pageValidInvite` and '3' to `pageMyCustomer`,
 * but the shared request type accepts any tab in each, so the caller must keep them in step.
 * Invitation rows are keyed by `recordId`, rows of my customers by `customerId`.
 */
export const inviteCustomerRecordController = {
  countInviteCustomer: op<() => CountInviteCustomerResponse>('POST', '/customer/count-invite-customer'),
  getDistributionSetting: op<() => DistributionSettingVO>('GET', '/customer/get-distribution-setting'),
  pageInviteCustomer: op<(request: CustomersQuery) => Page<InviteCustomerRecordVO>>('POST', '/customer/page-invite-customer'),
  pageMyCustomer: op<(request: CustomersQuery) => Page<MyCustomerVO>>('POST', '/customer/page-my-customer'),
  pageValidInvite: op<(request: CustomersQuery) => Page<InviteCustomerRecordVO>>('POST', '/customer/page-valid-invite-customer'),
};
