import type { Id } from '../../api/client';
import { returnOrderController } from '../../api/returns/operations';
import { msg } from '../../core/msg';
import type { VisitCalls } from '../../core/visit';
import { isSure } from '../overlay/sure';

/** Withdraws a return if the buyer is sure. `reload` reads what the page shows anew. */
export async function cancelReturn(page: VisitCalls, rid: Id, reload: () => unknown): Promise<void> {
  if (!(await isSure({ title: '取消退货退款', text: '您确定要取消该退货退款？', okText: '确定' }))) return;
  if (await page.send(returnOrderController.cancel.ask(rid, '用户取消'))) msg.emit('app:tip', '成功取消退单');
  // A refusal means that the return is no longer as shown, and an answer that was lost may have been a yes.
  await reload();
}
