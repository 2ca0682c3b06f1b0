import type { PayOrderRecord } from '../../api/orders/answers';
import { tradeBaseController } from '../../api/orders/operations';
import { payOrderList } from '../../api/orders/rules';
import { msg } from '../../core/msg';
import { goTo, type PageParams } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';

class PaySuccessActor extends Actor<{ payOrder: readonly PayOrderRecord[] | 'failed' }> {
  defaultState() {
    return { payOrder: [] };
  }
}

export class PaySuccessStore extends Store<PaySuccessActor> {
  bindActor() {
    return [new PaySuccessActor()];
  }

  async init({ tid, parentTid }: Partial<PageParams['PaySuccess']>): Promise<boolean> {
    // Nothing is paid with a demand sheet.
    if (!tid && !parentTid) return true;
    const answer = await this.read(tid ? tradeBaseController.payOrder.ask(tid) : tradeBaseController.payOrders.ask(parentTid!));
    // Who has paid one order knows which.
    this.set({ payOrder: answer ? payOrderList(answer).map((one) => ({ ...one, orderCode: one.orderCode ?? (tid ? String(tid) : '') })) : 'failed' });
    return !!answer;
  }

  /** Leads to what has been paid or submitted. */
  showNext(isDemand: boolean): void {
    const { payOrder } = this.state();
    const [first, ...others] = payOrder === 'failed' ? [] : payOrder;
    msg.emit('purchaseNum:refresh');
    if (isDemand) goTo('DemandSheetList');
    else if (first?.orderCode && !others.length) goTo('OrderDetail', { oId: first.orderCode });
    else goTo('OrderList');
  }
}
