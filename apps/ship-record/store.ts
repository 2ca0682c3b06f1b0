import type { Id } from '../../api/client';
import type { TradeDeliverVO } from '../../api/orders/deliveries';
import { tradeBaseController } from '../../api/orders/operations';
import { latest } from '../../core/latest';
import { tip } from '../../core/msg';
import { Actor, Store } from '../../core/quorra';
import { moveOrder, received } from '../../zokit/orders/actions';
import { isSure } from '../../zokit/overlay/sure';

interface ShipRecordState {
  /** Null when the shop keeps no deliveries of the order. */
  tradeDilivery: readonly TradeDeliverVO[] | null;
  /** Whether the receipt can be confirmed. */
  deliveryStatus: boolean;
}

class ShipRecordActor extends Actor<ShipRecordState> {
  defaultState(): ShipRecordState {
    return { tradeDilivery: [], deliveryStatus: false };
  }
}

export class ShipRecordStore extends Store<ShipRecordActor> {
  private readonly loads = latest();

  bindActor() {
    return [new ShipRecordActor()];
  }

  async init(tid: Id, type: Id): Promise<boolean> {
    const isLast = this.loads();
    const answer = await this.ask(tradeBaseController.tradeDeliverRecord.ask(tid, type));
    if (!answer) return false;
    if (!isLast()) return true;
    const { status, tradeDeliver = null } = answer.context ?? {};
    this.set({ tradeDilivery: tradeDeliver, deliveryStatus: status === 'DELIVERED' && !!tradeDeliver });
    return true;
  }

  async onConfirm(tid: Id, type: Id): Promise<void> {
    if (!(await isSure({ title: '确认收货', text: '确认已收到全部货品？', okText: '确定' }))) return;
    const isDone = await moveOrder(this, tid, () => tradeBaseController.confirmGoods.ask(tid), received, '操作失败,记录不存在');
    if (!isDone) return void (await this.init(tid, type));
    tip('收货成功！');
    // An answer from before would take that back.
    this.loads();
    this.set({ deliveryStatus: false });
  }
}
