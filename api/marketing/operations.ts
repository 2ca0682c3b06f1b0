import { op, type Id } from '../client';
import type {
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

export const marketingController = {
  getGoodsInfoShowSuitGoodsDetail: op<(request: object) => unknown>('POST', '/marketing/getGoodsInfoShowSuitGoodsDetail'),
  getMoreSuitsInfo: op<(request: { goodsInfoId: string }) => MoreSuitsInfoResponse>('POST', '/marketing/getMoreSuitsInfo'),
  getMarketingById: op<(marketingId: Id) => MarketingVO>('GET', '/marketing/{marketingId}'),
};

export const marketingFullGiftController = {
  getGiftByMarketingIdWithOutLogin: op<(marketingId: Id) => FullGiftLevelListByMarketingIdAndCustomerResponse>('GET', '/gift/unLogin/{marketingId}'),
  getGiftByMarketingId: op<(marketingId: Id) => FullGiftLevelListByMarketingIdAndCustomerResponse>('GET', '/gift/{marketingId}'),
};

export const flashSaleController = {
  cateList: op<() => FlashSaleCateListResponse>('GET', '/flashsale/cateList'),
  delFlashSaleGoodsQualifications: op<(request: { flashSaleGoodsId: number }) => unknown>('POST', '/flashsale/delFlashSaleGoodsQualifications'),
  getFlashSaleGoodsQualifications: op<(request: RushToBuyFlashSaleGoodsRequest) => FlashSaleQualificationResponse | null>(
    'POST',
    '/flashsale/getFlashSaleGoodsQualifications',
  ),
  getFlashSaleInfo: op<(request: { flashSaleGoodsId: number }) => FlashSaleGoodsVO>('POST', '/flashsale/getFlashSaleInfo'),
  goodsList: op<(request: FlashSaleGoodsRequest) => FlashSaleGoodsPageResponse>('POST', '/flashsale/goodsList'),
  rushToBuyFlashSaleGoods: op<(request: RushToBuyFlashSaleGoodsRequest) => unknown>('POST', '/flashsale/rushToBuyFlashSaleGoods'),
  sceneList: op<() => FlashSaleActivityListResponse>('GET', '/flashsale/sceneList'),
  updateFlashSaleGoodsOrderNum: op<(request: object) => unknown>('POST', '/flashsale/updateFlashSaleGoodsOrderNum'),
};

export const flashsaleGoodsController = {
  isInProgress: op<(goodsId: string) => IsInProgressResp>('GET', '/flashsalebase/{goodsId}/isInProgress'),
};
