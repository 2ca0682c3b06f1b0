import type { Id } from '../../api/client';
import { refundOrderController, returnOrderBaseController } from '../../api/returns/operations';
import type { ReturnOrderVO } from '../../api/returns/records';
import { config } from '../../core/config';
import { reasonOf } from '../../core/fetch';
import { latest } from '../../core/latest';
import { tip } from '../../core/msg';
import { replaceWith } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';
import { optional } from '../../core/visit';
import { cancelReturn } from '../../zokit/returns/cancel';

interface DetailState {
  detail: Partial<ReturnOrderVO>;
  /** Why the seller doesn't pay back. Other reasons stand in the return itself. */
  refuseReason: string;
}

class ReturnDetailActor extends Actor<DetailState> {
  defaultState(): DetailState {
    return { detail: {}, refuseReason: '' };
  }
}

export class ReturnDetailStore extends Store<ReturnDetailActor> {
  private readonly loads = latest();

  bindActor() {
    return [new ReturnDetailActor()];
  }

  /** Also brings the page up to date. A return that can't be shown makes way for the list. */
  async init(rid: Id = ''): Promise<boolean> {
    const isLast = this.loads();
    const isShown = !!this.state().detail.id;
    const answer = await this.ask(returnOrderBaseController.findByIdPost.ask(rid), { codes: 'all', isOptional: isShown });
    // From before what the buyer has done meanwhile.
    if (!isLast() && this.state().detail.id) return true;
    const detail = answer?.context;
    if (detail) {
      this.set({ detail });
      if (detail.returnFlowState === 'REJECT_REFUND') void this.readRefusal(rid);
    } else if (answer && !isShown) {
      this.whenOnTop(() => {
        tip(answer.code === config.SUCCESS_CODE ? '退单不存在' : reasonOf(answer));
        replaceWith('RefundList');
      });
    }
    return !!detail;
  }

  private async readRefusal(rid: Id): Promise<void> {
    const refund = await this.read(refundOrderController.queryRefundByReturnOrderNo.ask(rid), optional);
    if (refund) this.set({ refuseReason: refund.refuseReason ?? '' });
  }

  cancel(): Promise<boolean> {
    const { id = '' } = this.state().detail;
    return cancelReturn(this, id, () => this.init(id));
  }
}
