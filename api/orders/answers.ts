import type { CouponCodeVO, CouponInfoVO } from '../coupons/records';
import type { GrouponInstanceVO } from '../groupon/records';
import type { Digits, FlowState, PaymentOrder } from './codes';
import type { TradeDeliverVO } from './deliveries';
import type { Seller, Supplier, TradeGroupon, TradeItem, TradePrice, TradeState, TradeVO } from './records';

/** An order paid with points. */
export interface PointsTradeVO extends TradeVO {
  /** "POINTS_COUPON": buys the coupon in `tradeCouponItem`; anything else buys goods. */
  pointsOrderType?: string;
  tradeCouponItem?: { couponInfoVO: CouponInfoVO };
}

/** One order that a commit made. */
export interface TradeCommitResultVO {
  tid: string;
  /** Shared by the orders of one commit, which are paid together by it. */
  parentTid: string;
  price: number;
  /** Payment deadline. */
  orderTimeOut?: string;
  paymentOrder?: PaymentOrder;
  tradeState?: TradeState;
}

/** Counts of orders or demand sheets. No testing orders are counted. */
export interface LineCounts {
  concrete?: number;
  material?: number;
  lease?: number;
  car?: number;
  energy?: number;
}

export interface TradeDeliverRecordResponse {
  /** Of the order. */
  status?: FlowState;
  tradeDeliver?: TradeDeliverVO[];
}

/** An order of the group-buy order list. */
export interface GrouponTradeVO {
  id: string;
  groupId?: string;
  grouponInstance?: GrouponInstanceVO;
  tradeGroupon?: TradeGroupon;
  tradeState?: TradeState;
  tradePrice?: TradePrice;
  tradeItems?: TradeItem[];
  supplier?: Supplier;
  seller?: Seller;
  totalPayCash?: number;
  /** Payment deadline. */
  orderTimeOut?: string;
}

/** One event of a waybill. */
export interface TrackingEntry {
  context: string;
  time: string;
}

export interface PayOrderRecord {
  /** The order paid. */
  orderCode?: string;
  /** Serial number of the payment. */
  receivableNo?: string;
  /** Amount due, and amount paid. */
  totalPrice?: number;
  payOrderPrice?: number;
  /** 0 paid, 1 unpaid, 2 awaiting the seller's confirmation. */
  payOrderStatus?: Digits<0 | 1 | 2>;
  /** See `payType`. */
  payType?: Digits<0 | 1>;
  createTime?: string;
  /** Absent until the money has arrived. */
  receiveTime?: string;
  comment?: string;
}

/** What the buyer is about to order: staged on the back-end, one at a time for each customer. */
export interface TradeConfirmResponse {
  tradeConfirmItems: TradeConfirmItem[];
  /** The buyer's coupons that fit this purchase. */
  couponCodes?: CouponCodeVO[];
  totalPrice: number;
  goodsTotalPrice: number;
  discountsTotalPrice: number;
  /** Points that the goods cost. */
  totalBuyPoint?: number;
  /** What a distributor can expect from the purchase. */
  totalCommission?: number;
  /** Group buys only: true opens a group, false joins one. */
  openGroupon?: boolean;
  grouponFreeDelivery?: boolean;
  /** 1: goods that open a distributor's shop. */
  storeBagsFlag?: 0 | 1;
}

/** The part of one store. */
export interface TradeConfirmItem {
  supplier: Supplier;
  tradeItems: TradeItem[];
  gifts?: TradeItem[];
  tradePrice: TradePrice;
  discountsPrice?: { type?: number; amount: number }[];
}
