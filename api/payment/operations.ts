import { op, variants, type Id } from '../client';
import type { Page } from '../page';
import type {
  CustomerBalanceResponse,
  CustomerDrawCashResponse,
  CustomerDrawCashVO,
  CustomerFundsDetailVO,
  CustomerFundsStatisticsResponse,
  DefaultPayRequest,
  FundsPageRequest,
  JdPayOrder,
  OfflineAccountVO,
  PayChannelItemVO,
  PayCodeCheck,
  PayCodeRequest,
  PayGatewayConfigResponse,
  PayPasswordRequest,
  TradePayRequest,
  WithdrawalPageRequest,
  WithdrawalRequest,
  WxPayForMWebResponse,
} from './records';

/** Pages pass "APP" as every `type`. */
export const payBaseController = {
  ...variants('defaultPayBatch', { GET: 'ByGetMethod', POST: '', PUT: 'ByPutMethod' }, (method) =>
    op<(request: DefaultPayRequest) => unknown>(method, '/pay/default'),
  ),
  /** Settles orders that cost nothing. The closing slash belongs to the path. */
  defaultPay: op<(request: DefaultPayRequest) => unknown>('POST', '/pay/default/'),
  /** 1 or "1": online payment is open. */
  queryGatewayIsOpen: op<(type: string) => Id>('GET', '/pay/gateway/isopen/{type}'),
  ...variants('queryUnionB2bConfig', { GET: 'ByGet', POST: '', PUT: 'ByPut' }, (method) =>
    op<() => PayGatewayConfigResponse>(method, '/pay/queryUnionB2bConfig'),
  ),
  /** What the finance menu asks. The closing slash belongs to the path. */
  enterpriseBankConfig: op<() => PayGatewayConfigResponse>('GET', '/pay/queryUnionB2bConfig/'),
  getRecordStatus: op<(tid: Id) => unknown>('GET', '/pay/record/status/{tid}'),
};

export const payController = {
  checkPayState: op<(tid: Id) => unknown>('GET', '/pay/aliPay/check/{tid}'),
  aliPay: op<(encrypted: string) => unknown>('GET', '/pay/aliPay/{encrypted}'),
  /** The answers of this and of `wxPayUnifiedorderForApp` go to the partner's SDK as they are. */
  appAliPay: op<(request: TradePayRequest) => unknown>('POST', '/pay/app/aliPay/'),
  balancePay: op<(request: TradePayRequest) => unknown>('POST', '/pay/balancePay'),
  create: op<(request: object) => unknown>('POST', '/pay/create'),
  getAppId: op<(payGateway: string) => unknown>('GET', '/pay/getAppId/{payGateway}'),
  getLittleProgramOpenId: op<(code: string) => unknown>('GET', '/pay/getOpenId/littleProgram/{code}'),
  getOpenIdByChannel: op<(code: string, payGateway: string) => unknown>('GET', '/pay/getOpenId/{payGateway}/{code}', 'code payGateway'),
  getWxConfig: op<() => unknown>('GET', '/pay/getWxConfig'),
  getWxOpenId: op<(code: string) => unknown>('GET', '/pay/getWxOpenId/{code}'),
  jdPayUnifiedorderForApp: op<(request: Pick<TradePayRequest, 'tid' | 'parentTid'>) => JdPayOrder>('POST', '/pay/jdPayUnifiedorderForApp'),
  items: op<(type: string) => PayChannelItemVO[]>('GET', '/pay/items/{type}'),
  checkOrderPayState: op<(tid: Id) => unknown>('GET', '/pay/weiXinPay/checkOrderPayState/{tid}'),
  wxPayUnifiedorderForApp: op<(request: TradePayRequest) => unknown>('POST', '/pay/wxPayUnifiedorderForApp'),
  wxPayUnifiedorderForJSApi: op<(request: object) => unknown>('POST', '/pay/wxPayUnifiedorderForJSApi'),
  wxPayUnifiedorderForLittleProgram: op<(request: object) => unknown>('POST', '/pay/wxPayUnifiedorderForLittleProgram'),
  wxPayUnifiedorderForMweb: op<(request: object) => WxPayForMWebResponse>('POST', '/pay/wxPayUnifiedorderForMweb'),
};

/** Withdrawals from the balance. */
export const customerDrawCashController = {
  addCustomerDrawCash: op<(request: WithdrawalRequest) => CustomerDrawCashResponse>('POST', '/draw/cash/addCustomerDrawCash'),
  cancel: op<(dcId: Id) => CustomerDrawCashResponse>('GET', '/draw/cash/cancel/{dcId}'),
  /** Yuan withdrawn today. */
  countDrawCashSumByCustId: op<() => number>('GET', '/draw/cash/countDrawCashSumByCustId'),
  detail: op<(dcId: Id) => CustomerDrawCashResponse>('GET', '/draw/cash/detail/{dcId}'),
  page: op<(request: WithdrawalPageRequest) => Page<CustomerDrawCashVO>>('POST', '/draw/cash/page'),
};

export const customerFundsController = {
  /** 0: what the customer holds; 1: what he owes. */
  balance: op<(accountType: 0 | 1) => CustomerBalanceResponse>('GET', '/customer/funds/balance/{accountType}'),
  page: op<(request: FundsPageRequest) => Page<CustomerFundsDetailVO>>('POST', '/customer/funds/page'),
  statistics: op<() => CustomerFundsStatisticsResponse>('GET', '/customer/funds/statistics'),
};

/** The pay password. Whether a check passed stands in the answer's `code`, so pages send these through `Fetch`. */
export const customerBalanceBaseController = {
  setPayPassword: op<(request: PayPasswordRequest) => unknown>('POST', '/app/pay/pwd'),
  /** Answers the customer's id, which `setPayPassword` sends. */
  validateCode: op<(request: PayCodeCheck) => string>('POST', '/app/validate/code'),
  sendPayVerifyCode: op<(request: PayCodeRequest) => unknown>('POST', '/app/verify/code'),
  balancePayPassword: op<(request: object) => unknown>('POST', '/balancePayPassword'),
  checkCustomerPayPwd: op<(request: { payPassword: string }) => unknown>('POST', '/checkCustomerPayPwd'),
  isPayPwdValid: op<() => unknown>('POST', '/isPayPwdValid'),
  passwordByForgot: op<(request: object) => unknown>('POST', '/payPasswordByForgot'),
  validatePayCode: op<(request: object) => unknown>('POST', '/validatePayPassword'),
};

export const accountBaseController = {
  findValidOfflineAccounts: op<() => OfflineAccountVO[]>('GET', '/account/offlineValidAccounts'),
};
