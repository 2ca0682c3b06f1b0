import type { Id } from '../../api/client';
import { tradeBaseController } from '../../api/orders/operations';
import type { TradeVO } from '../../api/orders/records';
import { latest } from '../../core/latest';
import { replaceWith } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';
import { readOrder } from '../../zokit/orders/read-order';

class CustomerOrderDetailActor extends Actor<{ detail: Partial<TradeVO> }> {
  defaultState(): { detail: Partial<TradeVO> } {
    return { detail: {} };
  }
}

export class CustomerOrderDetailStore extends Store<CustomerOrderDetailActor> {
  private readonly loads = latest();

  bindActor() {
    return [new CustomerOrderDetailActor()];
  }

  /** Also brings the order up to date. Answers false when there is none to show. */
  async init(oId: Id = ''): Promise<boolean> {
    const isLast = this.loads();
    const isShown = !!this.state().detail.id;
    const detail = await readOrder(this, tradeBaseController.distributeDetails.ask(oId), { isShown, leave: () => replaceWith('CustomerOrderList') });
    if (detail && isLast()) this.set({ detail });
    return !!this.state().detail.id;
  }
}
