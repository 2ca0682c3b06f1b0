import type { Id } from '../../api/client';
import { returnOrderBaseController, returnOrderController } from '../../api/returns/operations';
import { returnRefusal } from '../../api/returns/rules';
import { tip } from '../../core/msg';
import { goTo } from '../../core/pages';
import type { VisitCalls } from '../../core/visit';

/**
 * Opens the application that fits an order, for goods or for money alone, or says why there is none. Orders paid with
 * points leave out the first question.
 */
export async function applyRefund(page: VisitCalls, tid: Id, asksWhetherReturnable = true): Promise<void> {
  if (asksWhetherReturnable && !(await page.ask(returnOrderController.isReturnable.ask(tid)))) return;
  const order = await page.read(returnOrderBaseController.tradeDetails.ask(tid));
  const answer = order && (await page.ask(returnOrderBaseController.findByTid.ask(tid)));
  if (!answer) return;
  const refusal = answer.context ? returnRefusal(order, answer.context) : '系统异常';
  if (refusal) tip(refusal);
  else page.ifOnTop(() => goTo(order.tradeState?.flowState === 'COMPLETED' ? 'ReturnFirstStep' : 'RefundFirstStep', { tid }));
}
