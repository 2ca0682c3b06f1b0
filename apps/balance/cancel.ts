import type { Id } from '../../api/client';
import { sameId } from '../../api/ids';
import { customerDrawCashController } from '../../api/payment/operations';
import { moveOn } from '../../core/move-on';
import type { VisitCalls } from '../../core/visit';
import { sendIfSure } from '../../zokit/overlay/sure';

/** Takes an application back. */
export function cancelIfSure(page: VisitCalls, drawCashId: Id, reload: () => unknown): Promise<boolean> {
  return sendIfSure({
    text: '是否确认取消当前提现申请',
    cancelText: '再想想',
    okText: '确认',
    send: () =>
      moveOn(page, {
        request: () => customerDrawCashController.cancel.ask(drawCashId),
        read: () => customerDrawCashController.detail.ask(drawCashId),
        isThere: ({ customerDrawCashVO }) => sameId(customerDrawCashVO?.customerOperateStatus, 1),
      }),
    tip: '操作成功',
    reload,
    isAlwaysReloaded: true,
  });
}
