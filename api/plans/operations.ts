import { op, type Id } from '../client';
import type { PlanOrderVO, Waybill } from '../orders/projects';
import type { TradeVO } from '../orders/records';
import type {
  CallOffKey,
  CallOffChange,
  CallOffRequest,
  PlanOrderRequest,
  RequireEvaluateVO,
  WaybillRequest,
} from './records';

/** Call-offs of ordered goods. */
export const requireController = {
  /** The order with its call-offs and lease plans. */
  findByOrder: op<(tid: Id) => { tradeVO: TradeVO }>('GET', '/trade/require/{tid}'),
  create: op<(request: CallOffRequest) => unknown>('POST', '/trade/createRequireItem'),
  modify: op<(request: CallOffChange) => unknown>('POST', '/trade/modifyRequireItem'),
  cancel: op<(request: CallOffKey) => unknown>('POST', '/trade/cancelRequireItem'),
  /** The goods have arrived. */
  receive: op<(request: { tid: Id; requireId: Id }) => unknown>('POST', '/trade/customerReceive'),
  /** Waybills of one line. */
  waybills: op<(request: WaybillRequest) => { list?: Waybill[] }>('POST', '/trade/waybillRecord'),
  /** Answers the address of a web page that follows the transport. */
  transportPage: op<(requireId: Id, oid: Id) => string>('GET', '/order/share/url/{requireId}-{oid}'),
};

/** What buyers say of the transport of a call-off. */
export const requireEvaluateController = {
  add: op<(request: RequireEvaluateVO) => unknown>('POST', '/require/evaluate/add'),
  findByRequire: op<(requireCode: Id) => { requireEvaluateVO?: RequireEvaluateVO }>('GET', '/require/evaluate/findByRequire/{requireCode}'),
};

/** Leases of ordered goods. */
export const planOrderController = {
  findById: op<(planId: Id) => PlanOrderVO>('GET', '/trade/planOrder/detail/{planId}'),
  create: op<(request: PlanOrderRequest) => unknown>('POST', '/trade/createPlanOrder'),
  edit: op<(request: PlanOrderRequest) => unknown>('POST', '/trade/editPlanOrder'),
  cancel: op<(request: { oid: Id; planId: Id }) => unknown>('POST', '/trade/cancelPlanOrder'),
};
