/*
 * Binds typed functions to the HTTP method and path of the operations on returns, their refunds
 * and the express companies that carry goods back. The type argument of `op` fixes parameters and
 * answer, and names in braces stand for arguments put into the path. The id that `create` or
 * `createRefund` answers is the `rid` that the later calls take.
 */
import { op, variants, type Id } from '../client';
import type { TradeVO } from '../orders/records';
import type { Page } from '../page';
import type {
  Choice,
  ExpressCompany,
  ExpressCompanyRopResponse,
  ExpressCompanyVO,
  RefundOrderResponse,
  ReturnApplyRequest,
  ReturnItemVO,
  ReturnLogisticsVO,
  ReturnOrderVO,
  ReturnPageRequest,
  ReturnSnapshot,
} from './records';

/**
 * The third argument names the parameters in the order of the function type: the body first, then
 * the `rid` of the path.
 */
const cancel = op<(request: { reason: string }, rid: Id) => unknown>('POST', '/return/cancel/{rid}', 'request rid');

/**
 * `variants` adds seven members that share one path: `findById` for GET, `findByIdPost`,
 * `findByIdPut`, `findByIdUsingHEAD`, `findByIdUsingOPTIONS`, `findByIdUsingPATCH` and `findById_`
 * for DELETE.
 */
export const returnOrderBaseController = {
  // Wraps the plain reason into the request body. `returnOrderController.cancel` posts to the same
  // path but takes the id first and sends the reason in the query, so a call moved between the two
  // must swap its arguments.
  cancel: (reason: string, rid: Id) => cancel({ reason }, rid),
  deliver: op<(request: ReturnLogisticsVO, rid: Id) => unknown>('POST', '/return/deliver/{rid}', 'request rid'),
  findByTid: op<(tid: Id) => ReturnOrderVO[]>('GET', '/return/findByTid/{tid}'),
  findCompletedByTid: op<(tid: Id) => ReturnOrderVO[]>('GET', '/return/findCompletedByTid/{tid}'),
  images: op<(rid: Id) => string[]>('GET', '/return/images/{rid}'),
  page: op<(request: ReturnPageRequest) => Page<ReturnOrderVO>>('POST', '/return/page'),
  findReturnReason: op<() => Choice[]>('GET', '/return/reasons'),
  refundOrder: op<(rid: Id) => RefundOrderResponse>('GET', '/return/refundOrder/{rid}'),
  returnItems: op<(rid: Id) => ReturnItemVO[]>('GET', '/return/returnItems/{rid}'),
  returnLogistics: op<(rid: Id) => ReturnLogisticsVO>('GET', '/return/returnLogistics/{rid}'),
  /** The order with what can still be returned of it. */
  tradeDetails: op<(tid: Id) => TradeVO>('GET', '/return/trade/{tid}'),
  findReturnWay: op<() => Choice[]>('GET', '/return/ways'),
  ...variants('findById', { GET: '', POST: 'Post', PUT: 'Put' }, (method) => op<(rid: Id) => ReturnOrderVO>(method, '/return/{rid}')),
};

export const returnOrderController = {
  /** What return pages ask. */
  cancel: op<(rid: Id, reason: string) => unknown>('POST', '/return/cancel/{rid}?reason={reason}'),
  /** This and `createRefund` answer the id of the new return. */
  create: op<(request: ReturnApplyRequest) => string>('POST', '/return/add'),
  /** Money alone, no goods. */
  createRefund: op<(request: ReturnApplyRequest) => string>('POST', '/return/addRefund'),
  /** Keeps the goods picked; `transferByUser` reads them back. */
  transfer: op<(request: ReturnSnapshot) => unknown>('POST', '/return/transfer'),
  isReturnable: op<(tid: Id) => unknown>('GET', '/return/returnable/{tid}'),
  transferByUser: op<() => ReturnSnapshot>('GET', '/return/findTransfer'),
};

export const refundOrderController = {
  /** `returnOrderNo` is the id of the return. */
  queryRefundByReturnOrderNo: op<(returnOrderNo: Id) => RefundOrderResponse>('GET', '/account/refundOrders/{returnOrderNo}'),
};

export const expressCompanyController = {
  findOne: op<(expressCompanyId: Id) => ExpressCompanyVO>('GET', '/expressCompany/{expressCompanyId}'),
};

/**
 * `findCheckedExpressCompanies` answers either a bare list or an object with two lists, so a
 * caller must tell them apart, as with `Array.isArray`, before reading companies.
 */
export const storeExpressCompanyBaseController = {
  allExpressCompanyList: op<() => ExpressCompanyVO[]>('GET', '/boss/expressCompany'),
  findCheckedExpressCompanies: op<(storeId: Id) => ExpressCompany[] | ExpressCompanyRopResponse>(
    'GET',
    '/store/expressCompany/{storeId}',
  ),
};
