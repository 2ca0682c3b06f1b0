import type { Id } from '../../api/client';
import { systemPointsConfigController } from '../../api/points/operations';
import { arePointsOn } from '../../api/points/rules';
import { refundOrderController, returnOrderBaseController } from '../../api/returns/operations';
import type { ReturnOrderVO } from '../../api/returns/records';
import { config } from '../../core/config';
import { msg } from '../../core/msg';
import { replaceWith } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';
import { cancelReturn } from '../../zokit/returns/cancel';

interface DetailState {
  detail: Partial<ReturnOrderVO>;
  /** Why the seller doesn't pay back. Other reasons stand in the return itself. */
  refuseReason: string;
  pointsIsOpen: boolean;
}

class ReturnDetailActor extends Actor<DetailState> {
  defaultState(): DetailState {
    return { detail: {}, refuseReason: '', pointsIsOpen: false };
  }
}

const optional = { isOptional: true };

export class ReturnDetailStore extends Store<ReturnDetailActor> {
  bindActor() {
    return [new ReturnDetailActor()];
  }

  async init(rid: Id = ''): Promise<boolean> {
    void this.basicRules();
    const answer = await this.ask(returnOrderBaseController.findByIdPost.ask(rid), { codes: 'all' });
    if (!answer) return false;
    const detail = answer.context;
    if (!detail) {
      msg.emit('app:tip', answer.code === config.SUCCESS_CODE ? '退单不存在' : answer.message);
      this.ifOnTop(() => replaceWith('RefundList'));
      return false;
    }
    this.set({ detail });
    if (detail.returnFlowState === 'REJECT_REFUND') void this.readRefusal(rid);
    return true;
  }

  private async readRefusal(rid: Id): Promise<void> {
    const refund = await this.read(refundOrderController.queryRefundByReturnOrderNo.ask(rid), optional);
    if (refund) this.set({ refuseReason: refund.refuseReason ?? '' });
  }

  async basicRules(): Promise<void> {
    const answer = await this.ask(systemPointsConfigController.query.ask(), optional);
    if (answer) this.set({ pointsIsOpen: arePointsOn(answer.context) });
  }

  cancel(): Promise<void> {
    const { id = '' } = this.state().detail;
    return cancelReturn(this, id, () => this.init(id));
  }
}
