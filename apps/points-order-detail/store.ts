import type { Id } from '../../api/client';
import type { PointsTradeVO } from '../../api/orders/answers';
import type { FlowState } from '../../api/orders/codes';
import { tradeBaseController } from '../../api/orders/operations';
import { latest } from '../../core/latest';
import { goTo, replaceWith } from '../../core/pages';
import { Actor, QL, Store } from '../../core/quorra';
import { cancelOrder, defaultPay } from '../../zokit/orders/actions';
import { applyRefund } from '../../zokit/orders/apply-refund';
import { readOrder } from '../../zokit/orders/read-order';

/** Empty until it is there. */
type Detail = Partial<PointsTradeVO>;

class PointsOrderDetailActor extends Actor<{ detail: Detail }> {
  defaultState(): { detail: Detail } {
    return { detail: {} };
  }
}

/** The text of a button tells what it does. */
export type PointsAction = '去付款' | '确认收货' | '取消订单' | '退货退款';

/** What can be done now with goods that were exchanged for points. */
export function pointsActions({ tradeState, canReturnFlag }: Detail): PointsAction[] {
  const { flowState, payState } = tradeState ?? {};
  const isIn = (...states: FlowState[]) => !!flowState && states.includes(flowState);
  const isUnpaid = payState === 'NOT_PAID';
  const offered: [PointsAction, boolean][] = [
    ['去付款', isUnpaid && isIn('AUDIT', 'DELIVERED_PART', 'DELIVERED', 'CONFIRMED', 'GROUPON')],
    ['确认收货', isIn('DELIVERED') && (isUnpaid || payState === 'PAID' || payState === 'UNCONFIRMED')],
    ['取消订单', isUnpaid && isIn('INIT', 'AUDIT', 'GROUPON')],
    ['退货退款', !!canReturnFlag && !isIn('GROUPON')],
  ];
  return offered.flatMap(([action, isOffered]) => (isOffered ? action : []));
}

export const operationsQL = QL('operations', ['detail', pointsActions]);

export class PointsOrderDetailStore extends Store<PointsOrderDetailActor> {
  private readonly loads = latest();

  bindActor() {
    return [new PointsOrderDetailActor()];
  }

  /** Also brings the page up to date. False: could not ask. */
  async init(oId: Id = ''): Promise<boolean> {
    const isLast = this.loads();
    const isShown = !!this.state().detail.id;
    const detail = await readOrder(this, tradeBaseController.detailsByPoint.ask(oId), { isShown, leave: () => replaceWith('OrderList') });
    if (detail && isLast()) this.set({ detail });
    return isShown || !!detail;
  }

  runAction(action: PointsAction): unknown {
    const tid = this.state().detail.id!;
    const reload = () => this.init(tid);
    const deeds: Readonly<Record<PointsAction, () => unknown>> = {
      去付款: () => defaultPay(this, tid, reload),
      确认收货: () => goTo('ShipRecord', { tId: tid, type: 0 }),
      取消订单: () => cancelOrder(this, tid, reload),
      退货退款: () => applyRefund(this, tid, false),
    };
    return deeds[action]();
  }
}
