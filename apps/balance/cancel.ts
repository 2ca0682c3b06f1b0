import type { Id } from '../../api/client';
import { customerDrawCashController } from '../../api/payment/operations';
import type { VisitCalls } from '../../core/visit';
import { sendIfSure } from '../../zokit/overlay/sure';

/** Takes an application back. */
export function cancelIfSure({ send }: Pick<VisitCalls, 'send'>, drawCashId: Id, reload: () => unknown): Promise<boolean> {
  return sendIfSure({
    text: '是否确认取消当前提现申请',
    cancelText: '再想想',
    okText: '确认',
    send: () => send(customerDrawCashController.cancel.ask(drawCashId)),
    tip: '操作成功',
    reload,
    isAlwaysReloaded: true,
  });
}
