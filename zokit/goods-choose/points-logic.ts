import { sameId } from '../../api/ids';
import { pointsTradeController } from '../../api/points/operations';
import type { PointsExchange, PointsGoodsVO } from '../../api/points/records';
import { config } from '../../core/config';
import { isLoginOrNotOpen } from '../../core/login-state';
import { msg, tip } from '../../core/msg';
import { ifStillHere } from '../../core/pages';
import { openConfirmation } from '../checkout/open-confirmation';
import { withinStock, type ChooseSku, type GoodsChooseData } from './records';
import { createChoice, type SkuChooseState } from './sku-choice';

type Offers = GoodsChooseData['pointsGoodsList'];

/** What a SKU is given away for, if it is. */
export const pointsOffer = (offers: Offers, sku: Partial<ChooseSku>): PointsGoodsVO | undefined =>
  offers?.find((offer) => sameId(offer.goodsInfoId, sku.goodsInfoId));

/** Pieces of a SKU that can be had for points; not its own stock. */
export const pointsStock = (offers: Offers, sku: Partial<ChooseSku>): number => Math.max(Number(pointsOffer(offers, sku)?.stock) || 0, 0);

export function createPointsChoice(data: GoodsChooseData, before?: SkuChooseState): SkuChooseState {
  const stockOf = (sku: ChooseSku) => pointsStock(data.pointsGoodsList, sku);
  // After an exchange there may be fewer than were chosen for it.
  const goodsInfos = before?.goodsInfos.map((sku) => ({ ...sku, num: withinStock(sku.num, stockOf(sku)) }));
  return createChoice(data, (sku) => Math.min(1, stockOf(sku)), before && { ...before, goodsInfos: goodsInfos! });
}

/** Asks whether the exchange may go ahead, and leads to its confirmation. A visitor logs in first. Answers whether it may. */
export async function exchange(params: PointsExchange): Promise<boolean> {
  if (!isLoginOrNotOpen()) {
    msg.emit('loginModal:toggleVisible', { callBack: () => void exchange(params) });
    return false;
  }
  const goOn = ifStillHere(() => openConfirmation('PointsOrderConfirm', { params }));
  const { code, message } = await pointsTradeController.exchange.ask(params);
  const isGranted = code === config.SUCCESS_CODE;
  if (isGranted) goOn();
  else tip(message);
  return isGranted;
}
