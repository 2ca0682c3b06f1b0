import { op, type Id } from '../client';
import type { Page, PageRequest } from '../page';
import type {
  ConcreteSettingVO,
  DeclarationKey,
  DeclareBase,
  DeclareDetail,
  DeclareHead,
  DeclareOrderRequest,
  DeclareOrderVO,
  DeclarePageRequest,
  TransportPlanVO,
  TransportRating,
} from './records';

/** Call-offs of ready-mixed concrete against an order. */
export const declareOrderController = {
  /** What frames the declarations of an order. The closing slash belongs to the path; `page` has the rows. */
  head: op<(request: { orderCode: Id; pageNum: '0'; pageSize: '10' }) => DeclareHead>('POST', '/mobile/declareorder/declInfo/'),
  page: op<(request: DeclarePageRequest) => { declareOrderVOList?: DeclareOrderVO[] }>('POST', '/mobile/declareorder/declInfoByPage'),
  /** What a form is built from; with a `declareId` to change or copy that one. */
  base: op<(request: { orderCode: Id; declareId?: Id }) => DeclareBase>('POST', '/mobile/declareorder/declOrderBaseInfo'),
  findById: op<(declareId: Id) => DeclareDetail>('GET', '/mobile/declareorder/decl/detail/{declareId}'),
  add: op<(request: DeclareOrderRequest) => unknown>('POST', '/mobile/declareorder/add'),
  modify: op<(request: DeclareOrderRequest & DeclarationKey) => unknown>('POST', '/mobile/declareorder/modify'),
  cancel: op<(request: DeclarationKey) => unknown>('POST', '/mobile/declareorder/cancel'),
};

export const concreteSettingController = {
  list: op<() => { concreteSettingVOList?: ConcreteSettingVO[] }>('POST', '/concretesetting/web/list'),
};

/** The trucks of a production plan, and what buyers say of them. */
export const transportPlanController = {
  /** `code`: the plan's. */
  page: op<(request: PageRequest & { code?: string }) => { transportPlanVOPage?: Page<TransportPlanVO> }>('POST', '/mobile/transportplan/page'),
  findById: op<(transportId: Id) => { transportPlanVO?: TransportPlanVO }>('GET', '/mobile/transportplan/{transportId}'),
  edit: op<(request: TransportRating) => unknown>('POST', '/mobile/transportplan/edit'),
};
