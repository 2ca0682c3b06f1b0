import type { CustomerAccountVO } from '../customers/records';
import type { Digits, Platform } from '../orders/codes';
import type { Buyer, Consignee, DistributeItem, TradeEventLog, TradeItem } from '../orders/records';
import type { PageRequest } from '../page';

export type ReturnFlowState =
  | 'INIT'
  | 'AUDIT'
  | 'DELIVERED'
  | 'RECEIVED'
  | 'REFUNDED'
  | 'COMPLETED'
  | 'REJECT_RECEIVE'
  | 'REJECT_REFUND'
  | 'VOID'
  | 'REFUND_FAILED';

/** One entry: the id of a reason or way, and its text. An application sends 0 for the text. */
export type Choice = Record<string, string | number>;

/** One return of one order: goods and money, or money alone. */
export interface ReturnOrderVO {
  /** The `rid` and `returnOrderNo` of the paths. */
  id: string;
  /** The order. */
  tid: string;
  returnFlowState: ReturnFlowState;
  /** "RETURN": goods go back. Anything else: money alone. */
  returnType?: string;
  returnReason?: Choice;
  /** How the goods go back. */
  returnWay?: Choice;
  description?: string;
  /** JSON texts, see `attachmentUrls`. */
  images?: string[];
  returnItems?: ReturnItemVO[];
  returnGifts?: ReturnItemVO[];
  returnPrice?: ReturnPrice;
  returnPoints?: ReturnPoints;
  returnLogistics?: ReturnLogisticsVO;
  company?: ReturnCompany;
  buyer?: Buyer;
  consignee?: Consignee;
  customerAccount?: CustomerAccountVO;
  platform?: Platform;
  /** See `payType`. */
  payType?: Digits<0 | 1>;
  payWay?: 'ADVANCE' | 'ALIPAY' | 'CASH' | 'COUPON' | 'POINT' | 'UNIONPAY' | 'UNIONPAY_B2B' | 'WECHAT';
  refundStatus?: 0 | 1 | 2 | 3;
  refundFailedReason?: string;
  /** Why the seller did not take the goods or voided the return. A refused refund has `refuseReason` instead. */
  rejectReason?: string;
  returnEventLogs?: (TradeEventLog & { remark?: string })[];
  createTime?: string;
  finishTime?: string;
  distributeItems?: DistributeItem[];
  distributorName?: string;
  inviteeId?: string;
  shopName?: string;
  channelType?: 0 | 1 | 2;
  hasBeanSettled?: number;
}

type SharedWithOrder = 'skuId' | 'skuNo' | 'skuName' | 'specDetails' | 'pic' | 'unit' | 'price' | 'num' | 'canReturnNum' | 'splitPrice';

/** `num` is the number returned. */
export interface ReturnItemVO extends Pick<TradeItem, SharedWithOrder> {
  orderSplitPrice?: number;
}

export interface ReturnPrice {
  /** Applied for. */
  totalPrice?: number;
  /** True: `applyPrice` stands in place of `totalPrice`. */
  applyStatus?: boolean;
  applyPrice?: number;
  actualReturnPrice?: number;
}

export interface ReturnPoints {
  applyPoints?: number;
  /** Given back, once the return is completed. */
  actualPoints?: number;
}

/** The goods' way back to the seller. */
export interface ReturnLogisticsVO {
  /** Empty for a company that the customer typed. */
  code: string;
  company: string;
  /** Waybill number. */
  no: string;
  /** "YYYY-MM-DD HH:mm:ss" */
  createTime: string;
}

/** The seller. */
export interface ReturnCompany {
  storeId: number;
  storeName?: string;
  /** 0: run by the platform itself. */
  companyType?: 0 | 1;
  companyInfoId?: number;
  companyCode?: string;
  supplierName?: string;
  accountName?: string;
}

/** The refund of a return. */
export interface RefundOrderResponse {
  refundId?: string;
  returnOrderCode?: string;
  refundStatus?: 0 | 1 | 2 | 3;
  /** See `payType`. */
  payType?: Digits<0 | 1>;
  payChannel?: string;
  payChannelId?: number;
  returnPrice?: number;
  actualReturnPrice?: number;
  returnPoints?: number;
  actualReturnPoints?: number;
  returnAccount?: number;
  /** The seller's account: two parts with a blank between them. */
  returnAccountName?: string;
  /** The customer's account, in the same form. */
  customerAccountName?: string;
  offlineAccountId?: number;
  /** Serial number of the refund. */
  refundBillCode?: string;
  refundBillTime?: string;
  comment?: string;
  refuseReason?: string;
  customerId?: string;
  customerName?: string;
  supplierName?: string;
  createTime?: string;
}

export interface ReturnPageRequest extends PageRequest {
  returnFlowState?: ReturnFlowState;
}

/** An order line on its way into a return; the back-end keeps every field. */
export interface SnapshotLine extends TradeItem {
  /** To return; in the order it was the number bought, now in `skuBuyNum`. */
  num: number;
  /** Unit price after the order's discounts, not rounded. */
  price: number;
  skuBuyNum: number;
  /** Points for one piece, cut to two decimals. */
  skuPoint: string;
  skuChecked?: boolean;
}

/** The goods picked for a return, kept on the back-end until the application follows. */
export interface ReturnSnapshot {
  tid: string;
  returnItems: SnapshotLine[];
  returnPrice: { totalPrice: number };
  returnPoints: { applyPoints: number };
}

export interface ReturnApplyRequest {
  tid: string;
  returnReason: Choice;
  /** Only with goods. */
  returnWay?: Choice;
  description: string;
  /** See `attachmentTexts`. */
  images: string[];
  /** Goods that go back, or every line of the order when money alone does. */
  returnItems: TradeItem[];
  returnPrice: { applyStatus: false; applyPrice: 0; totalPrice: number };
}

export interface ExpressCompany {
  expressCompanyId: number;
  expressName: string;
  expressCode: string;
  isChecked?: number;
}

export interface ExpressCompanyVO extends ExpressCompany {
  isAdd?: number;
  delFlag?: number;
}

export interface ExpressCompanyRopResponse {
  expressCompanyList: ExpressCompany[];
  checkedExpressCompanyList: ExpressCompany[];
}
