import dayjs from 'dayjs';

import type { FlashSaleGoodsVO, FlashSaleQualificationResponse, IsInProgressResp, RushToBuyFlashSaleGoodsRequest } from '../../../api/marketing/records';
import { flashOffers } from '../../catalog/sales';
import { anyone, buyer, Refusal, type Area, type Call, type Paths } from '../../route';
import { orderLine, stage, staged } from '../checkout/staged';

/** An offer of the flash sale, while its scene lasts. */
function flashOffer({ shop }: Call<unknown>, id: unknown): FlashSaleGoodsVO {
  const offer = flashOffers(shop.catalog).find((one) => one.id === Number(id));
  if (!offer) throw new Refusal('K-140001', '本场抢购已结束');
  return offer;
}

function checkFlash(offer: FlashSaleGoodsVO, num: unknown): number {
  const wanted = Number(num);
  if (!Number.isInteger(wanted) || wanted < offer.minNum) throw new Refusal('K-140002', `${offer.minNum}件起购`);
  if (wanted > offer.maxNum!) throw new Refusal('K-140003', `每人限购${offer.maxNum}件`);
  if (wanted > offer.stock) throw new Refusal('K-140004', '手慢了，已抢完');
  return wanted;
}

const paths: Paths = {
  'GET /flashsalebase/:goodsId/isInProgress': anyone(({ shop, params }): IsInProgressResp => ({
    flashSaleGoodsVOS: flashOffers(shop.catalog).filter((offer) => offer.goodsId === params.goodsId),
    serverTime: dayjs().format(),
  })),
  'POST /flashsale/getFlashSaleInfo': anyone<{ flashSaleGoodsId: number }>((call): FlashSaleGoodsVO => flashOffer(call, call.body.flashSaleGoodsId)),
  /** The purchase is staged at once; the waiting page then finds the customer qualified. */
  'POST /flashsale/rushToBuyFlashSaleGoods': buyer<RushToBuyFlashSaleGoodsRequest>((call) => {
    const { shop, customer, body } = call;
    const offer = flashOffer(call, body.flashSaleGoodsId);
    const num = checkFlash(offer, body.flashSaleGoodsNum);
    const special = { price: offer.price, isFlashSaleGoods: true, flashSaleGoodsId: offer.id };
    stage(customer, { lines: [orderLine(shop, customer, offer.goodsInfo!, num, special)] });
  }),
  'POST /flashsale/getFlashSaleGoodsQualifications': buyer<RushToBuyFlashSaleGoodsRequest>(({ customer, body }): FlashSaleQualificationResponse | null => {
    const { flashSaleGoodsId } = staged.of(customer).lines[0] ?? {};
    return flashSaleGoodsId !== undefined && flashSaleGoodsId === Number(body.flashSaleGoodsId) ? { flashSaleGoodsId } : null;
  }),
};

export default { paths } satisfies Area;
