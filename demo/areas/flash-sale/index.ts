/*
 * Answers the requests of the flash sale pages: the scenes with their goods, and a buyer's way to
 * get some. A buyer first posts a rush, which answers nothing about the outcome, then asks for the
 * qualification until it is decided, and may give it back. The scenes come from `scenes`, the
 * rules of buying from `rushes`.
 */
import dayjs from 'dayjs';

import type {
  FlashSaleActivityListResponse,
  FlashSaleCateListResponse,
  FlashSaleGoodsPageResponse,
  FlashSaleGoodsRequest,
  FlashSaleGoodsVO,
  FlashSaleQualificationResponse,
  IsInProgressResp,
  RushToBuyFlashSaleGoodsRequest,
} from '../../../api/marketing/records';
import { anyone, buyer, page, type Area, type Paths } from '../../route';
import { desk } from './desk';
import { offerOf, qualification, release, rush } from './rushes';
import { flashCates, runningOffers, scenesOf } from './scenes';

const paths: Paths = {
  'GET /flashsalebase/:goodsId/isInProgress': anyone(({ shop, params }): IsInProgressResp => ({
    flashSaleGoodsVOS: runningOffers(shop).filter((offer) => offer.goodsId === params.goodsId),
    serverTime: dayjs().format(),
  })),
  'GET /flashsale/cateList': anyone((): FlashSaleCateListResponse => ({ flashSaleCateVOList: [...flashCates] })),
  'GET /flashsale/sceneList': anyone(({ shop }): FlashSaleActivityListResponse => {
    const scenes = scenesOf(shop);
    // The second scene is taken as the running one. With fewer than two scenes the recent date and
    // time stay undefined.
    const running = scenes[1];
    // The offers are taken out of each scene, as they are fetched by `goodsList`.
    return {
      flashSaleActivityVOList: scenes.map(({ offers: _, ...scene }) => scene),
      recentDate: running?.activityDate,
      recentTime: running?.activityTime,
    };
  }),
  'POST /flashsale/goodsList': anyone<FlashSaleGoodsRequest>(({ shop, body }): FlashSaleGoodsPageResponse => {
    // A scene is named by date and time together. One that isn't found gives an empty page below,
    // not a refusal.
    const scene = scenesOf(shop).find(({ activityDate, activityTime }) => activityDate === body.activityDate && activityTime === body.activityTime);
    // `== null` covers both null and undefined, and either means all categories.
    const wanted = (scene?.offers ?? []).filter(({ cateId }) => body.cateId == null || cateId === Number(body.cateId));
    return { flashSaleGoodsVOPage: page(wanted, body) };
  }),
  'POST /flashsale/getFlashSaleInfo': anyone<{ flashSaleGoodsId: number }>(({ shop, body }): FlashSaleGoodsVO => offerOf(shop, body.flashSaleGoodsId)),
  'POST /flashsale/rushToBuyFlashSaleGoods': buyer<RushToBuyFlashSaleGoodsRequest>(({ shop, customer, body }) => rush(shop, customer, body)),
  'POST /flashsale/getFlashSaleGoodsQualifications': buyer<RushToBuyFlashSaleGoodsRequest>(
    ({ shop, customer, body }): FlashSaleQualificationResponse | null => qualification(shop, customer, body.flashSaleGoodsId),
  ),
  'POST /flashsale/delFlashSaleGoodsQualifications': buyer(({ customer }) => release(customer)),
};

export default { paths, desk } satisfies Area;
