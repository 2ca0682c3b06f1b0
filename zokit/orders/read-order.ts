import type { TradeVO } from '../../api/orders/records';
import { config } from '../../core/config';
import type { ResponseEnvelope } from '../../core/fetch';
import { tip } from '../../core/msg';
import { replaceWith } from '../../core/pages';
import type { VisitCalls } from '../../core/visit';

const GONE = 'K-050100';

interface Place {
  /** The order is there already, and only to be brought up to date: it outlasts whatever fails. */
  isShown: boolean;
  /** Where a page leads whose order doesn't exist. Other refusals lead to the list of orders. */
  leave: () => void;
}

/**
 * The order that a page is about; null when it could not be had just now. A page that can't have it makes way for
 * another, as soon as it is on top: this never comes back then.
 */
export async function readOrder<T extends TradeVO>(page: VisitCalls, request: Promise<ResponseEnvelope<T>>, { isShown, leave }: Place): Promise<T | null> {
  const answer = await page.ask(request, { codes: 'all', isOptional: isShown });
  if (!answer) return null;
  const { code, message, context } = answer;
  const isGone = code === GONE;
  if (!isGone && (isShown || code === config.SUCCESS_CODE)) {
    if (code !== config.SUCCESS_CODE) tip(message);
    return context ?? null;
  }
  return page.makeWay(() => {
    tip(isGone ? '订单不存在' : message);
    if (isGone) leave();
    else replaceWith('OrderList');
  });
}
