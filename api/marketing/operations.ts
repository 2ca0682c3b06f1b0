/*
 * Binds the calls for promotions, appointment and booking sales and flash sales to their verbs and
 * paths. Promotions are read by marketing id, the running appointment or booking sale by SKU id,
 * and running flash sales by goods id. In the flash sale channel, scenes and categories supply the
 * fields of the goods request, and the `id` of a listed item then identifies it in the later
 * calls.
 */
import { op, type Id } from '../client';
import type { AppointmentSaleVO, BookingSaleVO } from '../goods/records';
import type { PageRequest } from '../page';
import type {
  AppointmentRecordPageResponse,
  FlashSaleActivityListResponse,
  FlashSaleCateListResponse,
  FlashSaleGoodsPageResponse,
  FlashSaleGoodsRequest,
  FlashSaleGoodsVO,
  FlashSaleQualificationResponse,
  FullGiftLevelListByMarketingIdAndCustomerResponse,
  IsInProgressResp,
  MarketingVO,
  MoreSuitsInfoResponse,
  RushToBuyFlashSaleGoodsRequest,
} from './records';

/**
 * `getMarketingById` answers one record type for all promotions, in which each level list is
 * optional; `marketingType` and `subType` tell which list to read and whether it counts money or
 * pieces.
 */
export const marketingController = {
  getGoodsInfoShowSuitGoodsDetail: op<(request: object) => unknown>('POST', '/marketing/getGoodsInfoShowSuitGoodsDetail'),
  getMoreSuitsInfo: op<(request: { goodsInfoId: Id }) => MoreSuitsInfoResponse>('POST', '/marketing/getMoreSuitsInfo'),
  getMarketingById: op<(marketingId: Id) => MarketingVO>('GET', '/marketing/{marketingId}'),
};

/**
 * A level names its gifts only by `productId`; names and other details are in the separate
 * `giftList`, so the two have to be joined by SKU id.
 */
export const marketingFullGiftController = {
  getGiftByMarketingIdWithOutLogin: op<(marketingId: Id) => FullGiftLevelListByMarketingIdAndCustomerResponse>('GET', '/gift/unLogin/{marketingId}'),
  getGiftByMarketingId: op<(marketingId: Id) => FullGiftLevelListByMarketingIdAndCustomerResponse>('GET', '/gift/{marketingId}'),
};

/**
 * The sale in the answer of `isInProgress` is optional, so its absence has to be handled.
 * Reserving needs the id of the sale as well as that of the SKU.
 */
export const appointmentSaleController = {
  isInProgress: op<(skuId: Id) => { appointmentSaleVO?: AppointmentSaleVO }>('GET', '/appointmentsale/{skuId}/isInProgress'),
  /** Whether the customer has reserved the SKU. */
  isSubscriptionFlag: op<(skuId: Id) => boolean>('GET', '/appointmentsale/{skuId}/isSubscriptionFlag'),
  rushToAppointmentGoods: op<(request: { appointmentSaleId: Id; skuId: Id }) => unknown>('POST', '/appointmentsale/rushToAppointmentGoods'),
  /** The customer's reservations. */
  page: op<(request: PageRequest) => AppointmentRecordPageResponse>('POST', '/appointmentsale/appointmentSalePage'),
};

export const bookingSaleController = {
  isInProgress: op<(skuId: Id) => { bookingSaleVO?: BookingSaleVO }>('GET', '/bookingsale/{skuId}/isInProgress'),
};

/**
 * The entries carry `content` alone, so their position is what tells the two texts apart.
 */
export const ruleInfoController = {
  /** The rules of appointment sales, then those of booking sales, as HTML. */
  getRuleContentAll: op<() => { content?: string }[]>('GET', '/ruleinfo/getRuleContentAll'),
};

/**
 * `rushToBuyFlashSaleGoods` has no typed answer: whether the customer may buy is read from
 * `getFlashSaleGoodsQualifications`, where null or a record without `flashSaleGoodsId` means not
 * yet. `goodsList` takes date and time from one scene, and a `cateId` of null for all categories.
 */
export const flashSaleController = {
  cateList: op<() => FlashSaleCateListResponse>('GET', '/flashsale/cateList'),
  delFlashSaleGoodsQualifications: op<(request: { flashSaleGoodsId: Id }) => unknown>('POST', '/flashsale/delFlashSaleGoodsQualifications'),
  getFlashSaleGoodsQualifications: op<(request: { flashSaleGoodsId: Id; flashSaleGoodsNum?: number }) => FlashSaleQualificationResponse | null>(
    'POST',
    '/flashsale/getFlashSaleGoodsQualifications',
  ),
  getFlashSaleInfo: op<(request: { flashSaleGoodsId: Id }) => FlashSaleGoodsVO>('POST', '/flashsale/getFlashSaleInfo'),
  goodsList: op<(request: FlashSaleGoodsRequest) => FlashSaleGoodsPageResponse>('POST', '/flashsale/goodsList'),
  rushToBuyFlashSaleGoods: op<(request: RushToBuyFlashSaleGoodsRequest) => unknown>('POST', '/flashsale/rushToBuyFlashSaleGoods'),
  sceneList: op<() => FlashSaleActivityListResponse>('GET', '/flashsale/sceneList'),
  updateFlashSaleGoodsOrderNum: op<(request: object) => unknown>('POST', '/flashsale/updateFlashSaleGoodsOrderNum'),
};

/**
 * Asks by goods, not by SKU, so the list may hold sales of several SKUs and the caller has to pick
 * the one with the right `goodsInfoId`.
 */
export const flashsaleGoodsController = {
  isInProgress: op<(goodsId: Id) => IsInProgressResp>('GET', '/flashsalebase/{goodsId}/isInProgress'),
};
