/*
 * Takes a customer from wanting a flash sale's goods to having ordered them. `rush` notes the
 * wish, `qualification` decides it after the wait and stages the goods, `granted` checks the grant
 * for an order, and `sell` counts the pieces and ends the rush. The wish is kept per customer in
 * `rushes`, the pieces sold per shop in `channel`. A rush reserves no pieces, so the stock is
 * checked again at each step.
 */
import type { FlashSaleGoodsVO, FlashSaleQualificationResponse, RushToBuyFlashSaleGoodsRequest } from '../../../api/marketing/records';
import type { TradeItem } from '../../../api/orders/records';
import type { Customer } from '../../customers';
import { Refusal } from '../../route';
import type { Shop } from '../../shop';
import { State } from '../../state';
import { orderLine, stage } from '../checkout/staged';
import { followOrders, orders } from '../orders/book';
import { channel, runningOffers, scenesOf } from './scenes';

/** A customer's wish for a flash sale's goods. Once it is granted it lasts until the order, whatever the scene. */
interface Rush {
  flashSaleGoodsId: number;
  num: number;
  at: number;
  isGranted: boolean;
}

/**
 * One rush at a time: a new one replaces the last, even if that was granted.
 */
const rushes = new State((_: Customer): Rush | null => null);

const lost = () => new Refusal('K-140004', '手慢了，已抢完');

/** An offer of any scene in sight. */
export function offerOf(shop: Shop, id: unknown): FlashSaleGoodsVO {
  const offer = scenesOf(shop).flatMap(({ offers }) => offers).find((one) => one.id === Number(id));
  if (!offer) throw new Refusal('K-140001', '本场抢购已结束');
  return offer;
}

function buyable(shop: Shop, customer: Customer, id: unknown, num: unknown): FlashSaleGoodsVO {
  const offer = runningOffers(shop).find((one) => one.id === Number(id));
  if (!offer) throw new Refusal('K-140001', '本场抢购已结束');
  const wanted = Number(num);
  // Text that isn't a number becomes NaN and is refused here along with fractions and amounts
  // below the minimum.
  if (!Number.isInteger(wanted) || wanted < offer.minNum) throw new Refusal('K-140002', `${offer.minNum}件起购`);
  // Pieces from the customer's orders count towards the limit: with 3 had, 2 wanted and a maximum
  // of 4, the sum of 5 is refused.
  const had = orders.of(shop).piecesOf(customer, (line) => line.flashSaleGoodsId === offer.id);
  if (had + wanted > offer.maxNum) throw new Refusal('K-140003', `每人限购${offer.maxNum}件`);
  if (wanted > offer.stock) throw lost();
  return offer;
}

export function rush(shop: Shop, customer: Customer, { flashSaleGoodsId, flashSaleGoodsNum }: RushToBuyFlashSaleGoodsRequest): void {
  const { id } = buyable(shop, customer, flashSaleGoodsId, flashSaleGoodsNum);
  rushes.set(customer, { flashSaleGoodsId: id, num: Number(flashSaleGoodsNum), at: Date.now(), isGranted: false });
}

/** Nothing while it isn't decided. Whoever gets the goods has them staged. */
export function qualification(shop: Shop, customer: Customer, flashSaleGoodsId: unknown): FlashSaleQualificationResponse | null {
  const own = rushes.of(customer);
  // Also covers a customer without a rush, whose id is undefined here and equals no number.
  if (own?.flashSaleGoodsId !== Number(flashSaleGoodsId) || Date.now() < own.at + channel.of(shop).wait) return null;
  // Asking again after the grant gives the same answer without staging the goods a second time.
  if (own.isGranted) return { flashSaleGoodsId: own.flashSaleGoodsId };
  // Cleared before the checks that may throw, so that a refused buyer has to rush again. `own`
  // still holds the wish for the steps below.
  rushes.set(customer, null);
  const state = channel.of(shop);
  if (state.refusesNext) {
    state.refusesNext = false;
    throw lost();
  }
  // Checked again because pieces may have been sold, or the scene may have ended, during the wait.
  const { id, price, goodsInfo } = buyable(shop, customer, own.flashSaleGoodsId, own.num);
  stage(customer, { lines: [orderLine(shop, customer, goodsInfo!, own.num, { price, isFlashSaleGoods: true, flashSaleGoodsId: id })] });
  rushes.set(customer, { ...own, isGranted: true });
  return { flashSaleGoodsId: id };
}

export const release = (customer: Customer): void => rushes.set(customer, null);

/** The order's goods of a flash sale, if its buyer may have them. */
export function granted(shop: Shop, customer: Customer, [line]: readonly TradeItem[]): FlashSaleGoodsVO | undefined {
  if (!line?.isFlashSaleGoods) return undefined;
  const own = rushes.of(customer);
  // The amount must be the granted one too, so a line changed after the grant is refused.
  if (!own?.isGranted || own.flashSaleGoodsId !== line.flashSaleGoodsId || own.num !== line.num) throw new Refusal('K-140005', '抢购资格已失效，请重新抢购');
  // Looks through all scenes in sight, so that a grant outlives the end of its scene.
  const offer = offerOf(shop, own.flashSaleGoodsId);
  // A scene that is over has no pieces left for others.
  if (own.num > offer.stock && runningOffers(shop).some(({ id }) => id === offer.id)) throw lost();
  return offer;
}

function count(shop: Shop, id: number, num: number): void {
  const { bought } = channel.of(shop);
  // A negative `num` gives pieces back: 5 bought and an order of 2 make 7, and cancelling it makes
  // 5 again.
  bought.set(id, (bought.get(id) ?? 0) + num);
}

export function sell(shop: Shop, customer: Customer, { id }: FlashSaleGoodsVO, num: number): void {
  count(shop, id, num);
  release(customer);
}

/** Others can have the pieces of a cancelled order. */
followOrders((shop, { tradeItems }, event) => {
  // Lines without a flash sale id are passed over, as they were never counted.
  if (event === 'cancelled') for (const { flashSaleGoodsId, num } of tradeItems) if (flashSaleGoodsId) count(shop, Number(flashSaleGoodsId), -num);
});
