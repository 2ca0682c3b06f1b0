import type { Id } from '../client';
import type { PageRequest } from '../page';
import type { Digits, FlowState, InvoiceType, PayState } from './codes';
import type { GeneralInvoice, TradeItem } from './records';

/** Absent and empty fields filter nothing. */
export interface OrderPageRequest extends PageRequest {
  flowState?: FlowState | '';
  payState?: PayState | '';
  /** Searched in goods names and project names. */
  keywords?: string;
  /** Business line; "0" for all. */
  supplierType?: string;
  orderType?: 'POINTS_ORDER';
  /** Sent true with group-buy orders. */
  sticky?: boolean;
}

/** Goods to stage for an order. */
export interface StagedItem {
  skuId: string;
  num: number;
  isAppointmentSaleGoods?: boolean;
  appointmentSaleId?: Id;
  isBookingSaleGoods?: boolean;
  bookingSaleId?: Id;
}

export interface PurchaseConfirmRequest {
  /** All of one store. */
  tradeItems: StagedItem[];
  tradeMarketingList: {
    marketingId: Id;
    /** The level reached. */
    marketingLevelId: Id;
    skuIds: string[];
    /** The gifts chosen. */
    giftSkuIds: string[];
  }[];
  /** True: go on although a promotion has lapsed. */
  forceConfirm: boolean;
}

export interface GrouponBuyRequest {
  goodsInfoId: string;
  buyCount: number;
  /** True opens a new group, false joins `grouponNo`. */
  openGroupon: boolean;
  grouponNo?: string;
}

/** One store's part of a freight question; the answers come in the same order. */
export interface FreightRequest {
  supplier: { storeId: Id; freightTemplateType?: number };
  consignee: { provinceId: Id; cityId?: Id };
  deliverWay: Id;
  /** Goods less promotions and coupons. */
  tradePrice: { totalPrice: number };
  oldTradeItems: TradeItem[];
  oldGifts: TradeItem[];
}

export interface TradeCommitRequest {
  consigneeId: string;
  /** Area names and street address. */
  consigneeAddress: string;
  /** This and the other update times: "YYYY-MM-DD HH:mm:ss". */
  consigneeUpdateTime: string | null;
  storeCommitInfoList: StoreCommitInfo[];
  /** Coupon of the platform. */
  commonCodeId?: string | null;
  /** True: go on although a promotion has lapsed. */
  forceCommit: boolean;
  orderSource: 'APP';
  isBookingSaleGoods?: boolean;
  isFlashSaleGoods?: boolean;
  /** Gets the notice to pay the balance of a booking sale. */
  tailNoticeMobile?: string;
  /** Paper reports wanted; testing orders only. */
  reportNum?: number;
  /** Absent when none are used. */
  points?: Id;
}

export interface StoreCommitInfo {
  storeId: Id;
  /** See `payType`. */
  payType: Id;
  invoiceType: Digits<InvoiceType>;
  /** Empty unless it is the chosen kind; so is `specialInvoice`. */
  generalInvoice: Omit<GeneralInvoice, 'flag'> & { flag?: Id };
  /** The customer's VAT invoice data. */
  specialInvoice: { id?: Id };
  /** The invoice goes to an address of its own. */
  specialInvoiceAddress: boolean;
  invoiceAddressId: string;
  invoiceAddressDetail: string;
  invoiceAddressUpdateTime: string | null;
  invoiceProjectId: string;
  invoiceProjectName: string;
  invoiceProjectUpdateTime: string | null;
  buyerRemark: string;
  /** Picture addresses joined by ",". */
  encloses: string;
  deliverWay: Id;
  /** Coupon of the store. */
  couponCodeId?: string | null;
  /** Testing orders only. */
  deliveryType?: {
    /** 1 pick-up by appointment, 2 the buyer brings the specimens. */
    testDeliveryType: 1 | 2;
    orderTime: string;
    testAddressId: Id;
  };
}

/** The balance of a booking sale. */
export interface TailPaymentCommit {
  tid: string;
  /** `supplierId` of the seller. */
  baseStoreId?: Id;
  /** Coupon of the platform. */
  commonCodeId: string | null;
  consigneeId?: Id;
  consigneeAddress?: string;
  forceCommit: 0;
  isBookingSaleGoods: true;
  orderSource: 'APP';
  points: number;
  /** Name of the store. */
  shopName?: string;
  storeCommitInfoList: [TailStoreCommit];
  tailNoticeMobile?: string;
  tradeMarketingList: [];
}

/** An invoice was asked for with the deposit or not at all. */
export interface TailStoreCommit {
  storeId: Id;
  payType: 0;
  invoiceType: -1;
  generalInvoice: object;
  specialInvoice: object;
  specialInvoiceAddress: false;
  invoiceAddressId: '';
  invoiceAddressDetail: '';
  invoiceAddressUpdateTime: null;
  invoiceProjectId: null;
  invoiceProjectName: '';
  invoiceProjectUpdateTime: null;
  buyerRemark: '';
  encloses: '';
  deliverWay: 1;
  /** Absent while no coupon choice has been made. */
  couponCodeId?: string | null;
}

export interface TrackingRequest {
  /** `logisticStandardCode` of the delivery. */
  companyCode: string;
  /** `logisticNo` of the delivery. */
  deliveryNo: string;
}

/** Tells the seller of a bank transfer. */
export interface OfflinePaymentRequest {
  tid: Id;
  /** The receiving account. */
  accountId: Id;
  /** Its bank and number. */
  accountNm: string;
  /** The day of payment in three forms: as picked, "YYYY-MM-DD", and with " 00:00:00" after it. */
  time: string;
  createTime: string;
  formatTime: string;
  remark: string;
  /** Picture of the transfer voucher. */
  encloses: string;
}

/** The same while its account is being picked on another page. */
export type PaymentSlipDraft = Omit<OfflinePaymentRequest, 'time'>;
