import type { Id } from '../../api/client';
import { grouponOrderController } from '../../api/groupon/operations';
import { unpayableReason } from '../../api/groupon/rules';
import type { TradeCommitResultVO } from '../../api/orders/answers';
import { tradeBaseController } from '../../api/orders/operations';
import { jointPayment } from '../../api/orders/rules';
import { payController } from '../../api/payment/operations';
import type { PayChannelItemVO } from '../../api/payment/records';
import { msg } from '../../core/msg';
import { goTo, type PageParams } from '../../core/pages';
import { Actor, QL, Store } from '../../core/quorra';
import type { AskOptions } from '../../core/visit';
import { payWithJd, type JdPayOutcome } from '../../platform/jd-pay';

type Orders = readonly TradeCommitResultVO[];

interface PayOrderState {
  /** What is paid at once: one order, or all of one checkout. */
  orders: Orders;
  isPaid: boolean;
  /** Null until the back-end has named them. */
  payChannelList: readonly PayChannelItemVO[] | 'failed' | null;
}

class PayOrderActor extends Actor<PayOrderState> {
  defaultState(): PayOrderState {
    return { orders: [], isPaid: false, payChannelList: null };
  }
}

export const tradeQL = QL('trade', ['orders', (orders: Orders) => jointPayment(orders)]);

/** What the shop and the result page know the payment by. */
const idOf = ([first, ...others]: Orders): { tid?: string; parentTid?: string } =>
  others.length ? { parentTid: first?.parentTid } : { tid: first?.tid };

/** Of a booking sale only the deposit is due at first. */
const isSettled = ({ tradeState }: TradeCommitResultVO): boolean =>
  tradeState?.payState === 'PAID' || tradeState?.flowState === 'WAIT_PAY_TAIL';

/** Of a checkout the orders that were not paid for one by one meanwhile; all of them once there is nothing left to pay. */
const due = (orders: Orders): Orders => (orders.every(isSettled) ? orders : orders.filter((order) => !isSettled(order)));

export class PayOrderStore extends Store<PayOrderActor> {
  bindActor() {
    return [new PayOrderActor()];
  }

  async init({ tid, results }: Partial<PageParams['PayOrder']>): Promise<boolean> {
    void this.getPayChannel();
    const orders = tid || !results?.length ? await this.getTradeInfo([tid!]) : results;
    if (orders) this.set({ orders: due(orders), isPaid: orders.every(isSettled) });
    return !!orders;
  }

  private async getTradeInfo(tids: readonly Id[], options?: AskOptions): Promise<Orders | null> {
    const orders = await Promise.all(tids.map((tid) => this.read(tradeBaseController.commitResp.ask(tid), options)));
    return orders.every((order) => order !== null) ? orders : null;
  }

  async getPayChannel(): Promise<void> {
    this.set({ payChannelList: (await this.read(payController.items.ask('APP'))) ?? 'failed' });
  }

  /** The amount may have changed, or the money may have come by another way, or later than the payment partner said. */
  async refresh(): Promise<void> {
    const { orders: before, isPaid } = this.state();
    if (isPaid || !before.length) return;
    const orders = await this.getTradeInfo(before.map(({ tid }) => tid), { isOptional: true });
    if (!orders) return;
    this.set({ orders: due(orders) });
    if (orders.every(isSettled)) this.showResult();
  }

  async jdPay(): Promise<void> {
    // Nobody should pay twice.
    await this.refresh();
    if (this.state().isPaid || !(await this.canJoinGroup())) return;
    const order = await this.read(payController.jdPayUnifiedorderForApp.ask(idOf(this.state().orders)));
    let paying: Promise<JdPayOutcome> = Promise.resolve('unpaid');
    this.ifOnTop(() => {
      if (order) paying = payWithJd(order);
    });
    const outcome = await paying;
    if (outcome === 'paid') return this.showResult();
    if (outcome === 'unavailable') msg.emit('app:tip', '当前设备暂不支持京东支付');
    await this.refresh();
  }

  /** The group of an order may be full or over by now, which the buyer is told. Other orders have none. */
  private async canJoinGroup(): Promise<boolean> {
    const inGroup = this.state().orders.find(({ tradeState }) => tradeState?.flowState === 'GROUPON');
    if (!inGroup) return true;
    const answer = await this.read(grouponOrderController.getGrouponOrderStatusByOrderId.ask(inGroup.tid));
    const reason = answer && unpayableReason(answer.status);
    if (reason) msg.emit('app:tip', reason);
    return reason === '';
  }

  private showResult(): void {
    const { orders, isPaid } = this.state();
    if (isPaid) return;
    this.set({ isPaid: true });
    this.ifOnTop(() => goTo('PaySuccess', { ...idOf(orders), payType: 'online' }));
  }
}
