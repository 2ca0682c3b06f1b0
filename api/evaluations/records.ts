import type { Id } from '../client';
import type { GoodsImage } from '../goods/detail';
import type { TradeItem } from '../orders/records';
import type { Page, PageRequest } from '../page';
import type { StampedDel } from '../stamped';
import type { StoreVO } from '../stores/records';

/** A buyer's evaluation of one order line. */
export interface GoodsEvaluateVO extends StampedDel {
  evaluateId: string;
  goodsId?: string;
  goodsInfoId: string;
  goodsInfoName?: string;
  goodsImg?: string;
  specDetails?: string;
  goodsImages?: GoodsImage[];
  storeId?: Id;
  storeName?: string;
  orderNo?: string;
  buyTime?: string;

  /** Without an author when `isAnonymous` is 1. */
  customerId?: string;
  customerAccount?: string;
  customerName?: string;
  /** Picture of the author. */
  headimgurl?: string;
  customerLabelList?: string[];
  isAnonymous?: 0 | 1;

  /** 1 to 5 stars. */
  evaluateScore: number;
  evaluateContent?: string;
  evaluateTime?: string;
  evaluateImageList?: GoodsEvaluateImageVO[];
  /** Praises received. */
  goodNum?: number;
  /** 1: the customer who asks has praised it. */
  isPraise?: 0 | 1;
  /** 1: shown to the public. */
  isShow?: 0 | 1;
  isEdit?: number;
  isUpload?: number;

  isAnswer?: number;
  evaluateAnswer?: string;
  evaluateAnswerAccountName?: string;
  evaluateAnswerEmployeeId?: string;
  evaluateAnswerTime?: string;

  /** The evaluation before it was edited. */
  historyEvaluateContent?: string;
  historyEvaluateScore?: number;
  historyEvaluateTime?: string;
  historyEvaluateAnswer?: string;
  historyEvaluateAnswerAccountName?: string;
  historyEvaluateAnswerEmployeeId?: string;
  historyEvaluateAnswerTime?: string;
}

export interface GoodsEvaluateImageVO {
  imageId: string;
  evaluateId?: string;
  goodsId?: string;
  artworkUrl: string;
  imageName?: string;
  imageKey?: string;
  isShow?: number;
  delFlag?: number;
  createTime?: string;
  updateTime?: string;
  /** The evaluation that the picture belongs to, in the public lists. */
  goodsEvaluate?: GoodsEvaluateVO | null;
}

/** 1 to 5 stars each. */
interface ServiceScores<T> {
  goodsScore: T;
  serverScore: T;
  logisticsScore: T;
}

/** A buyer's evaluation of the store's service for one order. */
export interface StoreEvaluateVO extends StampedDel, ServiceScores<number> {
  evaluateId?: string;
  storeId?: Id;
  storeName?: string;
  orderNo?: string;
  customerId?: string;
  customerName?: string;
  customerAccount?: string;
  compositeScore?: number;
}

/** Average scores of a store. */
export interface StoreEvaluateSumVO {
  sumId?: number;
  storeId?: Id;
  storeName?: string;
  sumCompositeScore?: number;
  sumGoodsScore?: number;
  sumServerScore?: number;
  /** Spelled so on the wire. */
  sumLogisticsScoreScore?: number;
  orderNum?: number;
  scoreCycle?: number;
}

export interface GoodsEvaluateCountResponse {
  /** Spelled so on the wire. */
  evaluateConut: number;
  /** Evaluations with pictures. */
  postOrderCount?: number;
  /** Percentage of good evaluations. */
  praise?: string;
}

export interface GoodsEvaluatePageResponse {
  goodsEvaluateVOPage: Page<GoodsEvaluateVO>;
}

export interface GoodsEvaluateImagePageResponse {
  goodsEvaluateImageVOPage: Page<GoodsEvaluateImageVO>;
}

export interface GoodsDetailEvaluateResp {
  countResponse: GoodsEvaluateCountResponse;
  imagePageResponse: GoodsEvaluateImagePageResponse;
}

export interface GoodsDetailEvaluateTop3Resp {
  goodsEvaluateCountResponse?: GoodsEvaluateCountResponse;
  listResponse?: { goodsEvaluateVOList?: GoodsEvaluateVO[] };
}

interface EvaluatedLine {
  /** Order number. */
  tid: string;
  /** Time of the order. */
  createTime: string;
  tradeVO: TradeItem;
  storeVO?: StoreVO;
  storeEvaluateSumVO?: StoreEvaluateSumVO | null;
}

/** An order line and its store, to be evaluated. */
export interface GoodsEvaluateQueryGoodsAndStoreResponse extends EvaluatedLine {
  /** 0, not 1: the store's service still awaits its evaluation. */
  storeTobe: 0 | 1;
  goodsTobe?: 0 | 1;
}

/** An order line as it was evaluated. */
export interface EvaluateInfoResponse extends EvaluatedLine {
  goodsEvaluateVO?: GoodsEvaluateVO;
  goodsEvaluateImageVOS?: GoodsEvaluateImageVO[];
  storeEvaluateVO?: StoreEvaluateVO | null;
}

export interface OrderLineRequest {
  skuId?: Id;
  storeId: Id;
  tid: Id;
}

export interface GoodsEvaluateAdd {
  /** One record despite its name. The scores are all given or all null. */
  storeEvaluateAddRequestList: ServiceScores<number | null> & { orderNo: string };
  goodsEvaluateAddRequest: {
    /** Null when only the store's service is evaluated. */
    evaluateScore: number | null;
    evaluateContent?: string;
    isAnonymous?: 0 | 1;
    goodsInfoId: string;
    orderNo: string;
  };
  /** At most 9. */
  goodsEvaluateImageAddRequest: { imageName: 'imgName'; artworkUrl: string }[];
}

export interface GoodsDetailEvaluatePageRequest extends PageRequest {
  goodsId: Id;
  isShow: 1;
}

export interface CustomerGoodsEvaluatePraiseVO {
  id: string;
  customerId?: string;
  goodsEvaluateId: string;
  createTime?: string;
}

/** Adding praises or, when the customer had praised already, takes the praise back and answers without a record. */
export interface PraiseResponse {
  customerGoodsEvaluatePraiseVO?: CustomerGoodsEvaluatePraiseVO | null;
}

export interface CustomerGoodsEvaluatePraisePageResponse {
  customerGoodsEvaluatePraiseVOPage: Page<CustomerGoodsEvaluatePraiseVO>;
}

interface AwaitedEvaluation extends StampedDel {
  id: string;
  orderNo: string;
  goodsInfoId?: string;
  storeId: Id;
  storeName?: string;
  buyTime?: string;
  customerId?: string;
  customerName?: string;
  customerAccount?: string;
}

export interface GoodsTobeEvaluateVO extends AwaitedEvaluation {
  goodsId?: string;
  goodsInfoName: string;
  goodsImg?: string;
  goodsSpecDetail?: string;
  /** When the goods is evaluated by itself. */
  autoGoodsEvaluateDate?: string;
  evaluateStatus?: number;
  evaluateImgStatus?: number;
}

export interface StoreTobeEvaluateVO extends AwaitedEvaluation {
  storeLogo?: string;
  goodsNum?: number;
  autoStoreEvaluateDate?: string;
}

export interface GoodsTobeEvaluatePageResponse {
  goodsTobeEvaluateVOPage: Page<GoodsTobeEvaluateVO>;
}

export interface StoreTobeEvaluatePageResponse {
  storeTobeEvaluateVOPage: Page<StoreTobeEvaluateVO>;
}
