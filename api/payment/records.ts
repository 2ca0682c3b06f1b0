import type { Id } from '../client';
import type { Digits } from '../orders/codes';
import type { PageRequest } from '../page';

/** One way to pay. */
export interface PayChannelItemVO {
  id: number;
  channel: PayChannel;
  name: string;
  code?: string;
  isOpen: 0 | 1;
  terminal?: 0 | 1 | 2;
  gateway?: PayGateway | null;
  createTime?: string;
}

export type PayChannel = 'Jdpay' | 'alipay' | 'Alipay' | 'WeChat' | 'WxPay' | 'unionpay' | 'unionpay_b2b';

export interface PayGateway {
  id: number;
  name?: number;
  isOpen: 0 | 1;
  type?: boolean;
  /** Its own `payGateway` is null. */
  config?: PayGatewayConfigResponse;
  payChannelItemList?: (PayChannelItemVO | null)[];
  createTime?: string;
}

export interface PayGatewayConfigResponse {
  id: number;
  payGateway?: PayGateway | null;
  /** The merchant's, at the gateway. */
  account?: string;
  appId?: string;
  appId2?: string;
  publicKey?: string;
  openPlatformAccount?: string;
  openPlatformAppId?: string;
  bossBackUrl?: string;
  pcBackUrl?: string;
  pcWebUrl?: string;
  createTime?: string;
}

/** As the partner names it: a payment to be made in a phone's browser. */
export interface WxPayForMWebResponse {
  return_code: string;
  return_msg?: string;
  result_code?: string;
  err_code?: string;
  err_code_des?: string;
  appid?: string;
  mch_id?: string;
  device_info?: string;
  nonce_str?: string;
  sign?: string;
  trade_type?: string;
  prepay_id?: string;
  /** Opens the payment. */
  mweb_url?: string;
}

/** Settles orders that cost nothing. */
export interface DefaultPayRequest {
  tradeIds: string[];
}

export interface TradePayRequest {
  tid?: string;
  /** All orders of one commit. */
  parentTid?: string;
  /** `id` of a `PayChannelItemVO`. */
  channelItemId?: number;
  /** This client sends 2. */
  terminal?: number;
  payPassword?: string;
}

/** What JD Pay's module on the phone is to pay. */
export interface JdPayOrder {
  merchant: string;
  orderId: string;
}

/** A bank account that takes transfers. */
export interface OfflineAccountVO {
  accountId: number;
  accountName?: string;
  bankName: string;
  bankNo: string;
  bankBranch?: string;
  bankStatus?: string;
  companyInfoId?: number;
  isDefaultAccount?: 0 | 1;
  isReceived?: 0 | 1;
  thirdId?: string;
  deleteFlag?: number;
  createTime?: string;
  deleteTime?: string;
  /** So spelled, unlike everywhere else. */
  update_time?: string;
}

/** One request to withdraw money from the balance. */
export interface CustomerDrawCashVO {
  drawCashId: string;
  /** The number shown to the customer. */
  drawCashNo?: string;
  drawCashSum: number;
  applyTime?: string;
  /** 1: cancelled by the customer. With the next two, `withdrawalStateText` names the state. */
  customerOperateStatus?: Digits<0 | 1>;
  /** 0 waiting, 1 sent back, 2 approved. */
  auditStatus?: Digits<0 | 1 | 2>;
  /** Once approved: 1 to be paid out, 2 paid out. */
  drawCashStatus?: Digits<0 | 1 | 2>;
  finishStatus?: Digits<0 | 1>;
  finishTime?: string;
  /** 0 WeChat wallet, 1 Alipay. */
  drawCashChannel?: Digits<0 | 1>;
  drawCashSource?: Digits<0 | 1 | 2>;
  drawCashAccount?: string;
  drawCashAccountName?: string;
  drawCashRemark?: string;
  /** Why it was sent back. */
  rejectReason?: string;
  drawCashFailedReason?: string;
  forbidReason?: string;
  accountBalance?: number;
  accountStatus?: Digits<0 | 1>;
  customerId?: string;
  customerName?: string;
  customerAccount?: string;
  customerFundsId?: string;
  openId?: string;
  supplierOperateId?: string;
  delFlag?: number;
  updateTime?: string;
}

/** Answer to adding, cancelling and reading one withdrawal. */
export interface CustomerDrawCashResponse {
  customerDrawCashVO: CustomerDrawCashVO;
}

export interface WithdrawalRequest {
  /** As typed, at most two decimals. */
  drawCashSum: string;
  drawCashRemark: string;
  /** Nickname of the linked WeChat account. */
  drawCashAccountName: string;
  /** WeChat authorisation code, fetched right before. */
  code: string;
  drawCashSource: 2;
  payPassword: string;
}

/** Null filters nothing. */
export interface WithdrawalPageRequest extends PageRequest {
  auditStatus: 0 | 1 | 2 | null;
  finishStatus: 0 | 1 | null;
  customerOperateStatus: 0 | 1 | null;
}

/** One movement of the balance. */
export interface CustomerFundsDetailVO {
  customerFundsDetailId: string;
  /** Number of the document behind it. */
  businessId?: string;
  /** Short texts. */
  businessTypes?: string[];
  /** See `fundsKind`. */
  subType?: number;
  /** 2 and 5: shown plain. */
  fundsType?: Id;
  receiptPaymentAmount: number;
  accountBalance?: number;
  createTime?: string;
}

export interface FundsPageRequest extends PageRequest {
  /** 0 the balance, 1 the arrears. */
  accountType: 0 | 1;
  /** "0" all, "1" income, "2" expenses. */
  tabType: '0' | '1' | '2';
  sortColumn: 'createTime';
  sortRole: 'desc';
  /** Absent: all account sets. */
  accountSetId?: Id;
}

export interface CustomerBalanceResponse {
  totalCustomerBalance?: number;
  accountSetVOList?: AccountSetVO[];
}

/** One set of books with its own balance. */
export interface AccountSetVO {
  id: Id;
  accountName?: string;
  customerBalance?: number;
}

export interface CustomerFundsStatisticsResponse {
  accountBalanceTotal?: number;
  /** What may be withdrawn. */
  withdrawAmountTotal?: number;
  blockedBalanceTotal?: number;
  alreadyDrawAmount?: number;
}

interface PayPasswordStep {
  /** True to replace a forgotten pay password. */
  isForgetPassword: boolean;
}

export interface PayCodeRequest extends PayPasswordStep {
  /** The mobile number. */
  customerAccount: string;
}

export interface PayCodeCheck extends PayCodeRequest {
  verifyCode: string;
}

export interface PayPasswordRequest extends PayPasswordStep {
  /** Answer of `validateCode`. */
  customerId: string;
  verifyCode: string;
  customerPayPassword: string;
}
