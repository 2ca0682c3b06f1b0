import type { Id } from '../client';
import type { CouponCodeVO, CouponType } from '../coupons/records';
import type { BookingType } from '../goods/records';
import type { FullDiscountLevel, FullGiftLevelVO, FullReductionLevel, MarketingType, SubType } from '../marketing/records';
import type {
  AuditState,
  DeliverStatus,
  Digits,
  FlowState,
  InvoiceType,
  PaymentOrder,
  PayState,
  Platform,
  SettlementType,
  SupplierType,
} from './codes';
import type { TradeDeliverVO } from './deliveries';
import type { PrescriptionDrug, PrescriptionOrder } from './prescriptions';
import type { ContractInfo, DeliveryType, PlanningInfo, PlanOrderVO, ProjectInfo, RequirementOrder } from './projects';

/** One order of one store. Amounts are yuan. What is optional may also come as null. */
export interface TradeVO {
  /** Order number; the `tid` of every path. */
  id: string;
  parentId?: string;
  groupId?: string;
  payOrderId?: string;
  tradeState?: TradeState;
  tradePrice?: TradePrice;
  tradeItems?: TradeItem[];
  gifts?: TradeItem[];
  buyer?: Buyer;
  seller?: Seller;
  supplier?: Supplier;
  consignee?: Consignee;
  invoice?: Invoice;
  payInfo?: PayInfo;
  tradeDelivers?: TradeDeliverVO[];
  tradeMarketings?: TradeMarketing[];
  tradeCoupon?: TradeCoupon;
  tradeEventLogs?: TradeEventLog[];
  buyerRemark?: string;
  sellerRemark?: string;
  /** Picture addresses joined by ",". */
  encloses?: string;
  platform?: Platform;
  /** Payment deadline; `payDeadline` tells whether it runs. */
  orderTimeOut?: string;
  /** Absent: "SETTLE_FIRST". */
  settlementType?: SettlementType;
  paymentOrder?: PaymentOrder;
  payWay?: 'ADVANCE' | 'CASH' | 'POINT' | 'WECHAT';
  deliverWay?: 0 | 1 | 2;
  /** 1 with business line 2: goods bought outright, without a requirement plan. */
  classify?: number;
  orderSource?: 'APP' | 'LITTLEPROGRAM' | 'WECHAT';
  orderTypeFlag?: string;
  /** Set: the order shows no invoice. */
  bid?: string | number | boolean;

  projectInfo?: ProjectInfo;
  contractInfo?: ContractInfo;
  planningInfo?: PlanningInfo;
  /** How a testing order's specimens reach the laboratory. */
  deliveryType?: DeliveryType;
  /** The contract is overdue and unpaid. */
  contractSuspend?: boolean;
  /** Handed on to the plan pages unchanged. */
  expressPushFlag?: string | number | boolean;
  /** New requirement orders or lease plans may be made. */
  isShowRequire?: boolean;
  requireItemList?: RequirementOrder[];
  planOrderList?: PlanOrderVO[];

  isBookingSaleGoods?: boolean;
  bookingType?: BookingType;
  tailNoticeMobile?: string;
  /** Usable for the balance of a booking sale. */
  couponCodes?: CouponCodeVO[];
  grouponFlag?: boolean;
  tradeGroupon?: TradeGroupon;
  /** 1: bought to open a distributor's shop. */
  storeBagsFlag?: 0 | 1;

  distributorId?: string;
  distributorName?: string;
  /** Customer id; equal to `buyer.id` when a distributor bought for himself. */
  inviteeId?: string;
  shopName?: string;
  /** What the distributor expects from this order. */
  commission?: number;
  commissionFlag?: number;
  commissions?: Commission[];
  distributeItems?: DistributeItem[];

  canReturnFlag?: number;
  canReturnPoints?: number;
  canReturnPrice?: number;
  canReturnShopCommissions?: number;
  refundFlag?: boolean;

  isPrescribeOrder?: '0' | '1' | boolean;
  orderMedicineType?: 'NON_MEDICINE' | 'PRESCRIPTION_DRUG';
  prescriptionId?: string;
  prescriptionOrder?: PrescriptionOrder;
  prescriptionDrugs?: PrescriptionDrug[];

  allotOpenShopId?: string;
  canBilling?: number;
  channelType?: number;
  hasBeanSettled?: number;
  isAuditOpen?: number;
  isVerification?: number;
  verificationCode?: string;
  requestIp?: string;
  templateFileDownLoadPath?: string;
}

export interface TradeState {
  flowState?: FlowState;
  payState?: PayState;
  auditState?: AuditState;
  deliverStatus?: DeliverStatus;
  /** So spelled, with a lower-case "ll". */
  billingStatus?: 'HAVE_BIllING' | 'NO_BIllING' | 'VOID';
  /** Why the order is void. */
  obsoleteReason?: string;
  createTime?: string;
  startPayTime?: string;
  payTime?: string;
  deliverTime?: string;
  autoConfirmTime?: string;
  /** Period in which the balance of a booking sale can be paid. */
  tailStartTime?: string;
  tailEndTime?: string;
  endTime?: string;
  finalTime?: string;
  modifyTime?: string;
}

export interface TradePrice {
  /** Payable. */
  totalPrice?: number;
  goodsPrice?: number;
  /** Not 0: `privilegePrice` stands in place of `goodsPrice`. */
  special?: number;
  privilegePrice?: number;
  originPrice?: number;
  discountsPrice?: number;
  discountsPriceDetails?: { marketingType: Digits<0 | 1 | 2>; discounts: number }[];
  couponPrice?: number;
  deliveryPrice?: number;
  enableDeliveryPrice?: number;
  /** Points used, and the money they stand for. */
  points?: number;
  pointsPrice?: number;
  pointWorth?: number;
  /** Deposit of a booking sale, what it counts for against the balance, and the balance. */
  earnestPrice?: number;
  swellPrice?: number;
  tailPrice?: number;
  totalPayCash?: number;
  invoiceFee?: number;
  integral?: number;
  integralPrice?: number;
  convertScore?: number;
  rate?: number;
  cmCommission?: number;
  orderDistributionCommission?: number;
  shopCommissions?: number;
  shopCommissionsPrice?: number;
}

/** A goods or gift line of an order. */
export interface TradeItem {
  oid?: string;
  skuId: string;
  skuNo?: string;
  skuName?: string;
  specDetails?: string;
  pic?: string;
  unit?: string;
  num: number;
  spuId?: string;
  spuName?: string;
  bn?: string;

  /** Unit price paid. */
  price?: number;
  /** Unit price of the buyer's level: the one shown, see `linePrice`. */
  levelPrice?: number;
  originalPrice?: number;
  /** Amount of the whole line after discounts. */
  splitPrice?: number;
  settlementPrice?: number;
  cost?: number;
  priceNegotiable?: boolean;
  /** Points that one piece costs beside its price. */
  buyPoint?: number;
  /** Points paid for the whole line, and the money they stand for. */
  points?: number;
  pointsPrice?: number;
  pointsGoodsId?: string;

  canReturnNum?: number;
  deliverStatus?: DeliverStatus;
  deliveredNum?: number;
  /** Tons brought so far (building materials). */
  transportNum?: number;
  /** Pieces redeemed and left (spare parts). */
  writeNum?: number;
  lessNum?: number;

  isFlashSaleGoods?: boolean;
  flashSaleGoodsId?: number;
  isAppointmentSaleGoods?: boolean;
  isBookingSaleGoods?: boolean;
  bookingType?: BookingType;
  earnestPrice?: number;
  swellPrice?: number;
  tailStartTime?: string;
  /** Testing goods: 0 the buyer chooses, 1 pick-up by appointment, 2 the buyer brings the specimens. */
  testDeliveryType?: 0 | 1 | 2;

  marketingIds?: number[];
  marketingSettlements?: { marketingType: Digits<0 | 1 | 2>; splitPrice: number }[];
  couponSettlements?: CouponSettlement[];

  /** 2: approved for distribution. */
  distributionGoodsAudit?: number;
  distributionCommission?: number;
  commissionRate?: number;
  /** Commission: 0 to be credited, 1 credited, 2 failed. */
  isAccountStatus?: 0 | 1 | 2;
  shopCommissions?: number;
  shopCommissionsPrice?: number;

  storeId?: number;
  adminId?: string;
  supplierCode?: string;
  vendorId?: string;
  vendorAddressId?: string;
  brand?: number;
  cateId?: number;
  cateName?: string;
  cateRate?: number;
  freightTempId?: number;
  goodsWeight?: number;
  goodsCubage?: number;
  medicineType?: number;
}

/** What a coupon takes off one line, and the line's amount after it. */
export interface CouponSettlement {
  couponCode: string;
  couponCodeId: string;
  couponType: CouponType;
  reducePrice: number;
  splitPrice: number;
}

export interface Buyer {
  /** Customer id. */
  id: string;
  name?: string;
  account?: string;
  phone?: string;
  levelId?: number;
  levelName?: string;
  customerFlag?: number;
  employeeId?: string;
}

/** The agent who acts for the seller. */
export interface Seller {
  adminId?: string;
  proxyId?: string;
  proxyName?: string;
}

/** The selling store. */
export interface Supplier {
  storeId: number;
  storeName?: string;
  /** Company of the store. */
  supplierId?: number;
  supplierName?: string;
  supplierCode?: string;
  supplierType?: SupplierType;
  /** Not 0: run by the platform itself. */
  isSelf?: number;
  freightTemplateType?: 0 | 1;
  employeeId?: string;
  employeeName?: string;
}

export interface Consignee {
  /** Id of the buyer's delivery address. */
  id?: string;
  name?: string;
  phone?: string;
  provinceId?: number;
  cityId?: number;
  areaId?: number;
  address?: string;
  /** The whole address, area names included. */
  detailAddress?: string;
  expectTime?: string;
  updateTime?: string;
}

export interface Invoice {
  type?: Digits<InvoiceType>;
  generalInvoice?: GeneralInvoice;
  specialInvoice?: SpecialInvoice;
  orderInvoiceId?: string;
  /** What the invoice is made out for. */
  projectId?: string;
  projectName?: string;
  projectUpdateTime?: string;
  taxNo?: string;
  /** Where the invoice is sent. */
  addressId?: string;
  address?: string;
  provinceId?: number;
  cityId?: number;
  areaId?: number;
  contacts?: string;
  phone?: string;
  updateTime?: string;
  /** So spelled: the invoice goes to an address of its own. */
  sperator?: boolean;
}

export interface GeneralInvoice {
  /** 0: made out to a private person, without the fields below. */
  flag?: number;
  title?: string;
  identification?: string;
}

export interface SpecialInvoice {
  id?: Id;
  companyName?: string;
  companyNo?: string;
  identification?: string;
  phoneNo?: string;
  address?: string;
  bank?: string;
  account?: string;
}

export interface PayInfo {
  /** See `payType`. */
  payTypeId?: Digits<0 | 1>;
  payTypeName?: string;
  desc?: string;
  mergePay?: boolean;
}

/** A promotion applied to an order, with the level that the order reached. */
export interface TradeMarketing {
  marketingId: number;
  marketingName?: string;
  marketingType: Digits<MarketingType>;
  subType?: Digits<SubType>;
  skuIds?: string[];
  giftIds?: string[];
  reductionLevel?: FullReductionLevel;
  fullDiscountLevel?: FullDiscountLevel;
  giftLevel?: FullGiftLevelVO;
  discountsAmount?: number;
  realPayAmount?: number;
}

export interface TradeCoupon {
  couponCodeId: string;
  couponCode?: string;
  couponType?: CouponType;
  discountsAmount?: number;
  /** Least order amount for the coupon. */
  fullBuyPrice?: number;
  goodsInfoIds?: string[];
}

/** The order's part in a group buy. */
export interface TradeGroupon {
  grouponNo: string;
  grouponActivityId?: string;
  /** 1 forming, 2 complete, 3 failed. */
  grouponOrderStatus?: Digits<1 | 2 | 3>;
  grouponSuccessTime?: string;
  /** The buyer opened the group. */
  leader?: boolean;
  /** SPU, so spelled. */
  goodId?: string;
  /** SKU, so spelled. */
  goodInfoId?: string;
  returnNum?: number;
  returnPrice?: number;
}

export interface TradeEventLog {
  eventType?: string;
  eventTime?: string;
  eventDetail?: string;
  operator?: Operator;
}

export interface Operator {
  userId?: string;
  name?: string;
  account?: string;
  platform?: Platform;
  adminId?: string;
  storeId?: string;
  companyInfoId?: number;
  companyType?: number;
  infoId?: string;
  ip?: string;
}

export interface Commission {
  distributorId?: string;
  customerId?: string;
  customerName?: string;
  commission: number;
}

export interface DistributeItem {
  goodsInfoId: string;
  num?: number;
  actualPaidPrice?: number;
  commission?: number;
  commissionRate?: number;
  commissions?: Commission[];
}
