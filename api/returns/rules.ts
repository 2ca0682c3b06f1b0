import { Const } from '../../core/const';
import { add, addZeroFloor, div, mul, sub } from '../../core/money';
import { sameId } from '../ids';
import { marketingType, subType } from '../marketing/records';
import { payType } from '../orders/codes';
import type { TradeItem, TradeMarketing, TradeVO } from '../orders/records';
import { pictureUrls } from '../json-text';
import type { Choice, ReturnFlowState, ReturnOrderVO, ReturnPrice, SnapshotLine } from './records';

/** Goods go back, not only money. */
export const isGoodsReturn = ({ returnType }: Partial<ReturnOrderVO>): boolean => returnType === 'RETURN';

/** Empty for a state without a text. */
export function returnStateText(order: Partial<ReturnOrderVO>): string {
  const texts = isGoodsReturn(order) ? Const.returnGoodsState : Const.returnMoneyState;
  return texts[order.returnFlowState ?? ''] ?? '';
}

export const returnAmount = (price: ReturnPrice | undefined): number => (price?.applyStatus ? price.applyPrice : price?.totalPrice) ?? 0;

/** What was paid back, once the return is completed. */
export const refundedAmount = (price: ReturnPrice | undefined): number => price?.actualReturnPrice || returnAmount(price);

/** Reasons or ways to choose from. */
export const choices = (list: readonly Choice[] | null | undefined): { id: string; name: string }[] =>
  (list ?? []).flatMap((choice) => Object.entries(choice).map(([id, name]) => ({ id, name: String(name) })));

/** The text of the reason or way that a return names. */
export const choiceText = (choice: Choice | null | undefined): string => choices(choice ? [choice] : [])[0]?.name ?? '';

/** The attached pictures as an application sends them. */
export const attachmentTexts = (urls: readonly string[]): string[] =>
  urls.map((url, index) => JSON.stringify({ uid: index + 1, status: 'done', url }));

export const attachmentUrls = (texts: readonly string[] | null | undefined): string[] =>
  (texts ?? []).flatMap((text) => pictureUrls(`[${text}]`));

interface GiftTerms {
  marketings?: readonly TradeMarketing[];
  /** Lines of the order as they were bought. */
  lines: readonly TradeItem[];
  /** Completed returns of the order. */
  returns: readonly ReturnOrderVO[];
  /** What is to go back now. */
  chosen: readonly Pick<TradeItem, 'skuId' | 'num'>[];
}

const piecesOf = (items: readonly Pick<TradeItem, 'skuId' | 'num'>[] | undefined, skuId: string): number =>
  (items ?? []).reduce((sum, item) => (item.skuId === skuId ? add(sum, item.num) : sum), 0);

/** The gifts with how many of each must go back, since what the buyer keeps no longer earns them. */
export function giftsToReturn<G extends TradeItem>(gifts: readonly G[], { marketings, lines, returns, chosen }: GiftTerms) {
  const due = new Map<string, number>();
  for (const { marketingType: type, subType: kind, skuIds = [], giftLevel } of marketings ?? []) {
    const byAmount = sameId(kind, subType.giftByAmount);
    if (!sameId(type, marketingType.gift) || !(byAmount || sameId(kind, subType.giftByCount))) continue;
    const kept = skuIds.reduce((sum, skuId) => {
      const line = lines.find((each) => each.skuId === skuId);
      const gone = returns.reduce((pieces, { returnItems }) => pieces + piecesOf(returnItems, skuId), piecesOf(chosen, skuId));
      return add(sum, mul((line?.deliveredNum ?? 0) - gone, byAmount ? line?.levelPrice : 1));
    }, 0);
    if (kept >= ((byAmount ? giftLevel?.fullAmount : giftLevel?.fullCount) ?? 0)) continue;
    for (const { productId, productNum } of giftLevel?.fullGiftDetailList ?? []) due.set(productId, add(due.get(productId), productNum));
  }
  return gifts.map((gift) => {
    const back = returns.reduce((pieces, { returnGifts }) => pieces + piecesOf(returnGifts, gift.skuId), 0);
    const num = Math.max(0, Math.min(due.get(gift.skuId) ?? 0, gift.deliveredNum ?? 0) - back);
    return { ...gift, num, giftChecked: num > 0 };
  });
}

const ended: readonly ReturnFlowState[] = ['REFUNDED', 'COMPLETED', 'REJECT_RECEIVE', 'REJECT_REFUND', 'VOID'];

/** Why nothing more of an order can be returned; undefined when something can. */
export function returnRefusal(order: TradeVO, returns: readonly ReturnOrderVO[]): string | undefined {
  if (returns.some(({ returnFlowState }) => !ended.includes(returnFlowState))) return '该订单关联了处理中的退单，不可再次申请';

  const completed = returns.filter(({ returnFlowState }) => returnFlowState === 'COMPLETED');
  const { flowState, payState, deliverStatus } = order.tradeState ?? {};
  if (flowState === 'AUDIT' && deliverStatus === 'NOT_YET_SHIPPED') {
    if (payState === 'PAID') return completed.length > 0 ? '无可退商品' : undefined;
    if (payState === 'NOT_PAID') return '无可退金额';
  }
  if (order.tradeItems && !order.tradeItems.some(({ canReturnNum = 0 }) => canReturnNum > 0)) return '无可退商品';

  const total = Number(order.tradePrice?.totalPrice ?? 0);
  const refunded = completed.reduce((sum, { returnPrice }) => add(sum, returnAmount(returnPrice)), 0);
  const isCovered = total !== 0 && refunded >= total;
  return isCovered && sameId(order.payInfo?.payTypeId, payType.online) ? '无可退金额' : undefined;
}

/** The lines of a completed order that can go back, each with all that is left of it. */
export const returnableLines = (lines: readonly TradeItem[] | null | undefined): SnapshotLine[] =>
  (lines ?? []).flatMap((line) =>
    Number(line.canReturnNum)
      ? {
          ...line,
          num: Number(line.canReturnNum),
          price: line.num ? div(line.splitPrice, line.num) : 0,
          skuBuyNum: line.num,
          skuPoint: addZeroFloor(line.num ? div(line.points, line.num) : 0),
        }
      : [],
  );

/**
 * Money and points that go back for the checked lines. A line returned to its end takes what earlier returns left of
 * its amount, so that all returns of a line add up to what it cost, however its unit price is rounded.
 */
export function refundShare(lines: readonly SnapshotLine[]): { price: number; points: number } {
  let price = 0;
  let points = 0;
  for (const line of lines) {
    if (!line.skuChecked) continue;
    const left = Number(line.canReturnNum ?? 0);
    if (line.num < left) {
      price = add(price, mul(line.price, line.num));
      points = add(points, mul(line.skuPoint, line.num));
    } else {
      const gone = line.skuBuyNum - left;
      price = add(price, sub(line.splitPrice, mul(line.price, gone)));
      points = add(points, sub(line.points, Math.floor(mul(line.skuPoint, gone))));
    }
  }
  return { price, points: Math.floor(points) };
}
