import type { Id } from '../../api/client';
import type { TradeDeliverVO } from '../../api/orders/deliveries';
import { tradeBaseController } from '../../api/orders/operations';
import { config } from '../../core/config';
import { tip } from '../../core/msg';
import { Actor, Store } from '../../core/quorra';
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
  bindActor() {
    return [new ShipRecordActor()];
  }

  async init(tid: Id, type: Id): Promise<boolean> {
    const answer = await this.ask(tradeBaseController.tradeDeliverRecord.ask(tid, type));
    if (!answer) return false;
    const { status, tradeDeliver = null } = answer.context ?? {};
    this.set({ tradeDilivery: tradeDeliver, deliveryStatus: status === 'DELIVERED' && !!tradeDeliver });
    return true;
  }

  async onConfirm(tid: Id, type: Id): Promise<void> {
    if (!(await isSure({ title: '确认收货', text: '确认已收到全部货品？', okText: '确定' }))) return;
    const answer = await this.send(tradeBaseController.confirmGoods.ask(tid), { codes: 'all' });
    const isDone = answer?.code === config.SUCCESS_CODE;
    if (answer) tip(isDone ? '收货成功！' : answer.message || '操作失败,记录不存在');
    if (isDone) this.set({ deliveryStatus: false });
    // An answer that was lost may have been a yes.
    else await this.init(tid, type);
  }
}
