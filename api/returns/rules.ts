import { Const } from '../../core/const';
import { add, addZeroFloor, div, mul, sub } from '../../core/money';
import { sameId } from '../ids';
import { payType } from '../orders/codes';
import type { TradeItem, TradeVO } from '../orders/records';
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
export const refundedAmount = (price: ReturnPrice | undefined): number => price?.actualReturnPrice || price?.totalPrice || 0;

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

  const total = order.tradePrice?.totalPrice ?? 0;
  const refunded = completed.reduce((sum, { returnPrice }) => add(sum, returnAmount(returnPrice)), 0);
  const isCovered = total !== 0 && refunded >= total;
  return isCovered && sameId(order.payInfo?.payTypeId, payType.online) ? '无可退金额' : undefined;
}

/** The lines of a completed order that can go back, each with all that is left of it. */
export const returnableLines = (lines: readonly TradeItem[] | null | undefined): SnapshotLine[] =>
  (lines ?? []).flatMap((line) =>
    line.canReturnNum
      ? {
          ...line,
          num: line.canReturnNum,
          price: div(line.splitPrice, line.num),
          skuBuyNum: line.num,
          skuPoint: addZeroFloor(div(line.points, line.num)),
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
    const left = line.canReturnNum ?? 0;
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
