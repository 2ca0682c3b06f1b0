import type { Id } from '../../api/client';
import type { GoodsDetailEvaluateTop3Resp } from '../../api/evaluations/records';
import type { AppointmentSaleVO, BookingSaleVO } from '../../api/goods/records';
import type { FlashSaleGoodsVO, FullGiftLevelListByMarketingIdAndCustomerResponse, MarketingMoreGoodsInfoResponse } from '../../api/marketing/records';
import type { PointsGoodsVO } from '../../api/points/records';
import type { HoverMenuItem } from '../../api/popup';
import { Actor } from '../../core/quorra';
import type { IepSetting } from '../../core/vas';
import type { IepInfo } from '../../zokit/goods-choose/retail-offer';

export interface GoodsDetailState {
  /** The page sells for points when it has one. */
  pointsGoodsId: Id | null;
  /** The offer for points of the SKU on show. */
  pointsGoods: PointsGoodsVO | null;

  // Sales that the SKU on show is in
  appointmentSaleVO: AppointmentSaleVO | null;
  /** The buyer has reserved it. */
  subscriptionFlag: boolean;
  bookingSaleVO: BookingSaleVO | null;
  /** Of all SKUs of the goods; null until they are known. */
  flashsaleGoods: readonly FlashSaleGoodsVO[] | null;
  /** They were asked for in vain. */
  hasFlashFailed: boolean;
  marketingSuits: readonly MarketingMoreGoodsInfoResponse[];

  /** Enterprise prices, if the shop has them. */
  iepDetail: IepInfo;
  /** What marks enterprise customers among those who evaluate. */
  iepInfo: IepSetting | null;
  /** The shop shows evaluations. */
  isShow: boolean;
  top3Evaluate: GoodsDetailEvaluateTop3Resp | null;
  /** Null until it is known. */
  menuList: readonly HoverMenuItem[] | null;
  isMenuBoxFlag: boolean;

  /** The chooser's button buys, reserves, or starts a demand sheet (1); 2 buys too. */
  isPay: boolean;
  isDemand: 0 | 1 | 2;
  isReserving: boolean;
  pointsExchangeVisible: boolean;
  /** The promotion sheet is open. */
  show: boolean;
  gifts: FullGiftLevelListByMarketingIdAndCustomerResponse;
}

/** What only the ordinary goods page has: its ways to sell, and what buyers say. */
export class GoodsDetailActor extends Actor<GoodsDetailState> {
  defaultState(): GoodsDetailState {
    return {
      pointsGoodsId: null,
      pointsGoods: null,
      appointmentSaleVO: null,
      subscriptionFlag: false,
      bookingSaleVO: null,
      flashsaleGoods: null,
      hasFlashFailed: false,
      marketingSuits: [],
      iepDetail: {},
      iepInfo: null,
      isShow: false,
      top3Evaluate: null,
      menuList: null,
      isMenuBoxFlag: false,
      isPay: false,
      isDemand: 0,
      isReserving: false,
      pointsExchangeVisible: false,
      show: false,
      gifts: {},
    };
  }
}
