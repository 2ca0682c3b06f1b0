import type { Id } from '../../api/client';
import { customerDrawCashController } from '../../api/payment/operations';
import type { VisitCalls } from '../../core/visit';
import { sendIfSure } from '../../zokit/overlay/sure';

/** Takes an application back. One that can't be has changed meanwhile, so the page is brought up to date in any case. */
export function cancelIfSure({ send }: Pick<VisitCalls, 'send'>, drawCashId: Id, reload: () => unknown): Promise<boolean> {
  return sendIfSure({
    text: '是否确认取消当前提现申请',
    cancelText: '再想想',
    okText: '确认',
    send: async () => {
      const answer = await send(customerDrawCashController.cancel.ask(drawCashId));
      if (!answer) await reload();
      return answer;
    },
    tip: '操作成功',
    reload,
  });
}
