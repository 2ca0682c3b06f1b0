import type { Id } from '../client';
import type { AppointmentSaleVO, Goods, GoodsInfo } from '../goods/records';
import type { Page, PageRequest } from '../page';
import type { Stamped } from '../stamped';

export const marketingType = { reduction: 0, discount: 1, gift: 2, bundle: 3, multiBuy: 4 } as const;
export type MarketingType = (typeof marketingType)[keyof typeof marketingType];

/** Which promotion, and whether its levels count money or pieces. */
export const subType = {
  reductionByAmount: 0,
  reductionByCount: 1,
  discountByAmount: 2,
  discountByCount: 3,
  giftByAmount: 4,
  giftByCount: 5,
  bundle: 6,
  multiBuy: 7,
} as const;
export type SubType = (typeof subType)[keyof typeof subType];

/** What an order must reach: yuan or pieces, as the promotion's `subType` says. */
interface Threshold {
  fullAmount?: number;
  fullCount?: number;
}

export interface FullReductionLevel extends Threshold {
  reductionLevelId?: Id;
  /** Yuan off. */
  reduction?: number;
}

export interface FullDiscountLevel extends Threshold {
  discountLevelId?: Id;
  /** Fraction of the price that is paid. */
  discount: number;
}

export interface FullGiftLevelVO extends Threshold {
  giftLevelId: Id;
  marketingId?: Id;
  /** 0: all gifts of the level; 1: one kind of them. */
  giftType?: 0 | 1;
  fullGiftDetailList?: FullGiftDetailVO[];
}

export interface FullGiftDetailVO {
  giftDetailId?: Id;
  giftLevelId?: Id;
  marketingId?: Id;
  /** The gift's SKU. */
  productId: string;
  productNum: number;
}

/** A number of pieces for one price. */
export interface BuyoutPriceLevel {
  reductionLevelId?: Id;
  choiceCount: number;
  fullAmount: number;
}

/** A lower price for the Nth piece. */
export interface MultiBuyLevel {
  id?: Id;
  number: number;
  /** Tenths of the price, unlike a full discount; 0: the piece is free. */
  discount: number;
}

export interface MarketingVO {
  marketingId: Id;
  marketingType: MarketingType;
  subType: SubType;
  storeId?: Id;
  beginTime?: string;
  endTime?: string;
  fullReductionLevelList?: FullReductionLevel[];
  fullDiscountLevelList?: FullDiscountLevel[];
  fullGiftLevelList?: FullGiftLevelVO[];
  buyoutPriceLevelList?: BuyoutPriceLevel[];
  /** A list despite its name. */
  halfPriceSecondPieceLevel?: MultiBuyLevel[];
  /** The gifts. */
  goodsList?: { goodsInfos: GoodsInfo[]; goodses?: Goods[] };
}

export interface FullGiftLevelListByMarketingIdAndCustomerResponse {
  levelList?: FullGiftLevelVO[];
  /** Every SKU given away at some level. */
  giftList?: GoodsInfo[];
}

export interface MoreSuitsInfoResponse {
  marketingMoreGoodsInfoResponseList?: MarketingMoreGoodsInfoResponse[];
}

/** A suit: a fixed set of SKUs, bought together at one price. */
export interface MarketingMoreGoodsInfoResponse {
  marketingSuitsGoodsInfoDetailVO: MarketingSuitsGoodsInfoDetailVO;
  suitsRelationGoodsInfoVOList?: SuitsRelationGoodsInfoVO[];
}

export interface MarketingSuitsGoodsInfoDetailVO {
  marketingId: Id;
  marketingName: string;
  mainImage?: string;
  suitsPrice: number;
  /** Yuan that the suit saves. */
  suitsNoNeedPrice?: number;
}

export interface SuitsRelationGoodsInfoVO {
  /** Spelled so on the wire. */
  goodInfoId: string;
  goodsInfoName: string;
  specDetail?: string;
  mainImage?: string;
  /** Pieces in one suit. */
  goodsInfoNum?: number;
}

/** A customer's reservation of one SKU. */
export interface AppointmentRecordVO {
  id: Id;
  /** Missing once the goods are deleted. */
  goodsInfo?: GoodsInfo;
  appointmentSaleInfo?: Omit<AppointmentSaleVO, 'appointmentSaleGood'>;
  /** The SKU's entry in the sale. */
  appointmentSaleGoodsInfo?: { price?: number };
}

export interface AppointmentRecordPageResponse {
  appointmentRecordPage?: Page<AppointmentRecordVO>;
}

export interface FlashSaleCateVO extends Stamped {
  /** Null for the goods of all categories. */
  cateId: number | null;
  cateName: string;
  sort?: number;
}

export interface FlashSaleCateListResponse {
  flashSaleCateVOList?: FlashSaleCateVO[];
}

export interface FlashSaleActivityListResponse {
  flashSaleActivityVOList?: FlashSaleActivityVO[];
  /** Date and time of the scene to show first. */
  recentDate?: string;
  recentTime?: string;
}

/** States of a scene that are not "running"; any other text is. */
export const sceneStatus = { ended: '已结束', soon: '即将开始', tomorrow: '次日预告' } as const;

/** A scene: one time slot of the flash sale with its own goods. */
export interface FlashSaleActivityVO {
  activityDate: string;
  activityTime: string;
  activityFullTime?: string;
  activityEndTime?: string;
  /** Shown as it comes; see `sceneStatus`. */
  status: string;
  goodsNum?: number;
  storeNum?: number;
}

/** One SKU in one scene. */
export interface FlashSaleGoodsVO extends Stamped {
  /** The `flashSaleGoodsId` of every request. */
  id: number;
  goodsId: string;
  goodsInfoId: string;
  goods?: Goods;
  goodsInfo?: GoodsInfo;
  price: number;
  stock: number;
  maxStock?: number;
  /** Bounds of one purchase. */
  minNum: number;
  maxNum: number;
  salesVolume: number;
  /** 1: ships free. */
  postage?: number;
  specText?: string;
  activityDate?: string;
  activityTime?: string;
  /** Start of the scene. */
  activityFullTime: string;
  cateId?: number;
  flashSaleCateVO?: FlashSaleCateVO;
  flashSaleGoodsStatus?: number;
  storeId?: Id;
  storeName?: string;
  modifyFlag?: 0 | 1;
}

export interface FlashSaleGoodsPageResponse {
  flashSaleGoodsVOPage: Page<FlashSaleGoodsVO>;
}

export interface FlashSaleGoodsRequest extends PageRequest {
  activityDate: string;
  activityTime: string;
  /** Null for all categories. */
  cateId: number | null;
}

export interface RushToBuyFlashSaleGoodsRequest {
  flashSaleGoodsId: number;
  flashSaleGoodsNum: number;
  customerId?: string;
  flashSaleNum?: number;
}

export interface FlashSaleQualificationResponse {
  /** Present once the customer may buy. */
  flashSaleGoodsId?: number;
}

export interface IsInProgressResp {
  flashSaleGoodsVOS?: FlashSaleGoodsVO[];
  /** The back-end's clock, from which all count-downs start. */
  serverTime: string;
}
