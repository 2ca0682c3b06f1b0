import type { Id } from '../client';
import type { Digits, SupplierType } from '../orders/codes';
import type { Stamped } from '../stamped';

/** `wholesale` takes quantities of all SKUs of a goods at once, `retail` one SKU at a time. */
export const saleType = { wholesale: 0, retail: 1 } as const;
export type SaleType = (typeof saleType)[keyof typeof saleType];

export const goodsStatus = { available: 0, outOfStock: 1, invalid: 2 } as const;
export type GoodsStatus = (typeof goodsStatus)[keyof typeof goodsStatus];

/** `companyType` of the shop operator's own goods and stores; every other value is another merchant's. */
export const SELF_RUN = 0;
/** `addedFlag` of goods for sale. */
export const ON_SHELF = 1;
/** `priceType` of a price that falls in steps with the quantity. */
export const STEP_PRICE = 1;
/** `allowPriceSet` of a goods whose SKUs share one scale of step prices. */
export const SHARED_STEPS = 0;
/** `distributionGoodsAudit` of distribution goods, and audit state of a valid enterprise price. */
export const APPROVED = 2;

/** What a promotion label stands for. */
export const labelType = {
  reduction: 0,
  discount: 1,
  gift: 2,
  bundle: 3,
  groupon: 4,
  flashSale: 5,
  coupon: 6,
} as const;

export interface MarketingLabel {
  marketingId: Id;
  /** See `labelType`; the same digit as text is none of them. */
  marketingType: number;
  marketingDesc?: string;
}

export interface CouponLabel {
  couponActivityId: string;
  couponInfoId: string;
  couponDesc?: string;
}

export interface GrouponLabel {
  /** Empty when the SKU is in no group buy. */
  grouponActivityId?: string;
  marketingDesc?: string;
}

/** What a goods (SPU) and each of its variants (SKU) have in common. */
interface GoodsCommon extends Stamped {
  goodsId: string;
  goodsName?: string;
  addedFlag?: number;
  addedTime?: string;
  allowPriceSet?: number;
  auditStatus?: number;
  brandId?: number;
  cateId?: number;
  companyInfoId?: number;
  companyType?: number;
  costPrice?: number;
  customFlag?: number;
  freightTempId?: number;
  goodsCollectNum?: number;
  /** Volume of one piece. */
  goodsCubage?: number;
  goodsEvaluateNum?: number;
  goodsFavorableCommentNum?: number;
  goodsSalesNum?: number;
  goodsUnit?: string;
  goodsWeight?: number;
  /** 1: goods leased without a planned volume. */
  leaseGoodsType?: Digits<0 | 1>;
  levelDiscountFlag?: number;
  marketPrice?: number;
  priceType?: number;
  saleType?: SaleType;
  stock?: number;
  storeCateIds?: number[];
  storeId?: Id;
  supplierType?: SupplierType;
}

/** A goods (SPU): one product with its description, pictures and specs. */
export interface Goods extends GoodsCommon {
  auditReason?: string;
  /** Where the goods is delivered, as shown. */
  destinationAreaName?: string;
  freightTempName?: string;
  /** Description, HTML. */
  goodsDetail?: string;
  goodsImg?: string;
  goodsInfoIds?: string[];
  goodsMobileDetail?: string;
  goodsNo?: string;
  goodsSubtitle?: string;
  goodsVideo?: string;
  grouponForbiddenFlag?: boolean;
  /** Reference price, struck through beside the price. */
  linePrice?: number;
  moreSpecFlag?: number;
  singleSpecFlag?: boolean;
  submitTime?: string;
  supplierName?: string;
}

/** A SKU: one variant of a goods with its own price, stock and spec values. */
export interface GoodsInfo extends GoodsCommon {
  goodsInfoId: string;
  goodsInfoName: string;
  goodsInfoImg?: string;
  goodsInfoNo?: string;
  goodsInfoBarcode?: string;
  aloneFlag?: boolean;
  /** The sales that the SKU is in now, and its price there: only in the answer for a goods. */
  appointmentSaleVO?: AppointmentSaleVO | null;
  appointmentPrice?: number | null;
  bookingSaleVO?: BookingSaleVO | null;
  /** Quantity on the buyer's purchase list. */
  buyCount?: number;
  /** Points that one piece costs on top of its money price. */
  buyPoint?: number;
  cateName?: string;
  /** Ticked on the purchase list. */
  checked?: boolean;
  commissionRate?: number;
  /** Least quantity of one order. */
  count?: number;
  /** Most pieces one may buy; only the stock limits when absent or 0. */
  maxCount?: number;
  couponLabels?: CouponLabel[];
  /** A distributor's earnings on one piece. */
  distributionCommission?: number;
  distributionGoodsAudit?: number;
  distributionGoodsAuditReason?: string;
  /** Entry of the SKU in the distributor's own shop; only that shop's list has it. */
  distributionGoodsInfoId?: Id;
  distributionSalesCount?: number;
  /** Same as `enterPriseAuditStatus`: details carry this name, lists the other. */
  enterPriseAuditState?: number;
  enterPriseAuditStatus?: number;
  enterPrisePrice?: number;
  /** The buyer has it among the favourites. */
  followFlag?: boolean;
  goods?: Goods;
  goodsStatus?: GoodsStatus;
  grouponLabel?: GrouponLabel | null;
  grouponPrice?: number;
  intervalMaxPrice?: number;
  intervalMinPrice?: number;
  /** Steps of the SKU's own scale among the answer's `goodsIntervalPrices`. */
  intervalPriceIds?: Id[];
  /** 1: in the distributor's own shop. Spelled so on the wire. */
  joinDistributior?: 0 | 1;
  marketingLabels?: MarketingLabel[];
  /** Least quantity of one demand sheet. */
  miniPurchase?: number;
  /** Spec values that make up the SKU, one for each axis. */
  mockSpecDetailIds?: number[];
  mockSpecIds?: number[];
  /** The price is agreed with the seller. */
  priceNegotiable?: boolean;
  /** What this buyer pays. */
  salePrice?: number;
  smallProgramCode?: string;
  specDetailRelIds?: number[];
  specText?: string;
  storeName?: string;
  supplyPrice?: number;
  validFlag?: number;
  vendorAddressId?: Id;
  vendorId?: Id;
}

/** One step of a price that falls with the quantity. */
export interface GoodsIntervalPrice {
  intervalPriceId: number;
  goodsId?: string;
  /** Only on a step of a SKU's own scale. */
  goodsInfoId?: string;
  price: number;
  /** Least quantity at this price. */
  count: number;
  /** 0: step of the scale that all SKUs share; 1: of one SKU's own. */
  type?: 0 | 1;
}

/** A spec axis, such as the colour. */
export interface GoodsSpec extends Stamped {
  specId: number;
  specName: string;
  specDetailIds?: number[];
  goodsId?: string;
  mockSpecId?: number;
}

/** One value of a spec axis. */
export interface GoodsSpecDetail extends Stamped {
  specDetailId: number;
  specId: number;
  detailName: string;
  goodsId?: string;
  mockSpecDetailId?: number;
  mockSpecId?: number;
}

/** Goods that are reserved first and bought later. */
export interface AppointmentSaleVO {
  id: Id;
  /** 1: who has not reserved may buy too. */
  appointmentType?: number;
  appointmentStartTime: string;
  appointmentEndTime: string;
  snapUpStartTime: string;
  snapUpEndTime: string;
  deliverTime?: string;
  appointmentSaleGood: { goodsInfoId: string; price?: number };
}

export const bookingType = { fullPayment: 0, deposit: 1 } as const;
export type BookingType = (typeof bookingType)[keyof typeof bookingType];

/** Goods that are sold ahead of delivery. */
export interface BookingSaleVO {
  id: Id;
  bookingType: BookingType;
  bookingStartTime?: string;
  bookingEndTime?: string;
  /** When the deposit is paid. */
  handSelStartTime?: string;
  handSelEndTime?: string;
  /** When the balance is paid. */
  tailStartTime?: string;
  tailEndTime?: string;
  deliverTime?: string;
  bookingSaleGoods: BookingSaleGoods;
}

export interface BookingSaleGoods {
  goodsInfoId: string;
  bookingPrice?: number;
  /** The deposit, and what it counts for against the price. */
  handSelPrice?: number;
  inflationPrice?: number;
  /** Pieces on offer. */
  bookingCount?: number;
}

export interface GoodsInfoViewByIdsResponse {
  goodsInfos: GoodsInfo[];
  goodses: Goods[];
}
