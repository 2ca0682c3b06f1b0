/*
 * Binds the group-buy calls of the shop to typed functions: `op` gets the HTTP method and path,
 * and its type argument fixes what a caller passes and receives. A name in braces within a path
 * stands for the id that the call takes. Nothing is computed or stored here.
 */
import { op, type Id } from '../client';
import type { PageRequest } from '../page';
import type {
  GrouponActivityVO,
  GrouponCateListResponse,
  GrouponCenterListResponse,
  GrouponCenterQuery,
  GrouponCheckRequest,
  GrouponInstanceByActivityIdResponse,
  GrouponInstancePageWithCustomerInfoResponse,
  GrouponInstanceVO,
  GrouponInstanceWithCustomerInfoVO,
  GrouponOrderStatusGetByOrderIdResponse,
  GrouponSettingPageResponse,
} from './records';

export const grouponSettingController = {
  findOne: op<() => GrouponSettingPageResponse>('GET', '/groupon/setting/info'),
};

export const grouponCenterController = {
  list: op<(request: GrouponCenterQuery) => GrouponCenterListResponse>('POST', '/groupon/center/list'),
};

export const grouponCateBaseController = {
  findGrouponCateList: op<() => GrouponCateListResponse>('GET', '/groupon/cate/list'),
};

/**
 * The paging fields and the activity id travel together in one request object.
 */
type GroupsOfActivity = PageRequest & { grouponActivityId: string };
type LatestGroup = { grouponActivityId: string; grouponStatus: number };

/**
 * The spelling `vaildate` is part of the path that is requested, so it cannot be changed here
 * alone. That call's answer is typed `unknown`, which makes callers narrow it before reading a
 * field.
 */
export const grouponBaseController = {
  getGrouponInstanceInfo: op<(grouponNo: Id) => GrouponInstanceWithCustomerInfoVO>('GET', '/groupon/grouponInstanceInfo/{grouponNo}'),
  page: op<(request: GroupsOfActivity) => GrouponInstancePageWithCustomerInfoResponse>('POST', '/groupon/instance/page'),
  /** Answers the address of the invitation code's picture. */
  inviteAddGroup: op<(grouponNo: Id) => string>('GET', '/groupon/invite/add/group/{grouponNo}'),
  getGrouponLatestInstanceByActivityId: op<(request: LatestGroup) => GrouponInstanceByActivityIdResponse>('POST', '/groupon/latest/instance'),
  vaildateGrouponStatusForOpenOrJoin: op<(request: GrouponCheckRequest) => unknown>('POST', '/groupon/vaildateGrouponStatusForOpenOrJoin'),
};

/**
 * Both are lookups although they use POST, and their id goes into the path. The first takes an
 * order id, the second a group number; as both are `Id`, the compiler does not notice a mix-up.
 */
export const grouponOrderController = {
  getGrouponOrderStatusByOrderId: op<(orderId: Id) => GrouponOrderStatusGetByOrderIdResponse>('POST', '/groupon/order/check/{orderId}'),
  getGrouponActivityByGrouponNo: op<(grouponNo: Id) => GrouponActivityVO>('POST', '/groupon/order/query/activity/{grouponNo}'),
};

/** Test reads of one group. */
export const webSocketController = {
  getGrouponInstanceInfo: op<(grouponNo: Id) => GrouponInstanceVO>('GET', '/test/grouponInstanceInfo/{grouponNo}'),
  getGrouponInstanceInfoByMQ: op<(grouponNo: Id) => GrouponInstanceVO>('GET', '/testmq/grouponInstanceInfo/{grouponNo}'),
};
