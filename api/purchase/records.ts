import type { Id } from '../client';
import type { AppointmentSaleVO, BookingSaleVO, Goods, GoodsInfo, GoodsIntervalPrice } from '../goods/records';
import type {
  BuyoutPriceLevel,
  FullDiscountLevel,
  FullGiftLevelVO,
  FullReductionLevel,
  MarketingType,
  MarketingVO,
  MultiBuyLevel,
  SubType,
} from '../marketing/records';
import type { CompanyInfo, StoreVO } from '../stores/records';

/** Most kinds of goods on a list; the code refuses one more. */
export const LIST_FULL = 'K-050121';

/** The purchase list, priced for the lines that are checked. Map keys are ids as text. */
export interface PurchaseResponse {
  /** The lines, one for each SKU, with their quantity in `buyCount`. */
  goodsInfos: GoodsInfo[];
  goodses?: Goods[];
  goodsIntervalPrices?: GoodsIntervalPrice[];
  /** In the order of display; `goodsIds` names the goods on the list. */
  stores?: StoreVO[];
  companyInfos?: CompanyInfo[];
  /** Stores that offer coupons for their lines. */
  storeCouponMap?: Record<string, unknown>;
  storeMarketingMap?: Record<string, MarketingProgress[]>;
  /** Every promotion that a SKU can join. */
  goodsMarketingMap?: Record<string, MarketingVO[]>;
  goodsMarketings?: GoodsMarketing[];
  appointmentSaleVOList?: AppointmentSaleVO[];
  bookingSaleVOList?: BookingSaleVO[];
  /** The buyer is a distributor, who sees sale prices of distribution goods. */
  selfBuying?: boolean;
  distributeCommission?: number;
  totalPrice?: number;
  discountPrice?: number;
  /** What the checked lines will cost. */
  tradePrice?: number;
  totalBuyPoint?: number;
}

/** How far the checked lines of a store are with one of its promotions. */
export interface MarketingProgress {
  marketingId: Id;
  marketingType: MarketingType;
  subType: SubType;
  /** Yuan or pieces missing, as `subType` says; 0: the level is reached. */
  lack: number;
  fullReductionLevel?: FullReductionLevel;
  fullDiscountLevel?: FullDiscountLevel;
  fullGiftLevel?: FullGiftLevelVO;
  buyoutPriceLevel?: BuyoutPriceLevel;
  halfPriceSecondPieceLevel?: MultiBuyLevel;
}

/** The promotion chosen for a SKU. */
export interface GoodsMarketing {
  goodsInfoId: Id;
  marketingId: Id;
}

export interface MiniPurchaseResponse {
  goodsList: GoodsInfo[];
  goodsIntervalPrices?: GoodsIntervalPrice[];
  num?: number;
  purchaseCount?: number;
}

/** How far the whole list is with one promotion. */
export interface PurchaseCalcMarketingResponse {
  marketingType: MarketingType;
  /** The promotion's SKUs that are on the list. */
  goodsInfoList?: GoodsInfo[];
  totalCount?: number;
  totalAmount?: number;
  /** Yuan or pieces missing to the first level; 0: reached. */
  lack?: number;
  /** Full discount: the fraction to pay. Otherwise yuan saved. */
  discount?: number;
  giftGoodsInfoResponse?: { goodsInfos: GoodsInfo[] };
}

/** A line of a visitor's purchase list, which is kept on the phone. */
export interface GuestPurchase {
  goodsInfoId: Id;
  goodsNum: number;
  /** No longer on sale, as the purchase list page last learned. */
  invalid?: boolean;
}

export interface PurchaseItemRequest {
  goodsInfoId: string;
  goodsNum: number;
  verifyStock?: boolean;
}

export interface PurchaseIdsRequest {
  goodsInfoIds: string[];
}

export interface PurchaseBatchAddRequest {
  goodsInfos: { goodsInfoId: string; buyCount: number; price?: number }[];
}

/** A visitor's whole list, with the SKUs that are checked. */
export interface PurchaseFrontRequest extends PurchaseIdsRequest {
  goodsInfoDTOList: GuestPurchase[];
  goodsMarketingDTOList: GoodsMarketing[];
}

export interface PurchaseMergeRequest {
  purchaseMergeDTOList: GuestPurchase[];
}
