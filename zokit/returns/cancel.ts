import type { Id } from '../../api/client';
import { returnOrderBaseController, returnOrderController } from '../../api/returns/operations';
import { moveOn } from '../../core/move-on';
import type { VisitCalls } from '../../core/visit';
import { sendIfSure } from '../overlay/sure';

/** Withdraws a return if the buyer is sure. `reload` reads what the page shows anew. */
export const cancelReturn = (page: VisitCalls, rid: Id, reload: () => unknown): Promise<boolean> =>
  sendIfSure({
    title: '取消退货退款',
    text: '您确定要取消该退货退款？',
    send: () =>
      moveOn(page, {
        request: () => returnOrderController.cancel.ask(rid, '用户取消'),
        read: () => returnOrderBaseController.findById.ask(rid),
        isThere: ({ returnFlowState }) => returnFlowState === 'VOID',
      }),
    tip: '成功取消退单',
    reload,
    isAlwaysReloaded: true,
  });
