import type { Id } from '../../api/client';
import { grouponOrderController } from '../../api/groupon/operations';
import { unpayableReason } from '../../api/groupon/rules';
import type { TradeCommitResultVO } from '../../api/orders/answers';
import { tradeBaseController } from '../../api/orders/operations';
import { jointPayment } from '../../api/orders/rules';
import { payController } from '../../api/payment/operations';
import type { PayChannelItemVO } from '../../api/payment/records';
import { tip } from '../../core/msg';
import { goTo, type PageParams } from '../../core/pages';
import { Actor, QL, Store } from '../../core/quorra';
import { type AskOptions, optional } from '../../core/visit';
import { payWithJd, type JdPayOutcome } from '../../platform/jd-pay';

type Orders = readonly TradeCommitResultVO[];

interface PayOrderState {
  /** What is paid at once: one order, or what is still due of one checkout. */
  orders: Orders;
  /** Why there is nothing to pay any more. */
  end: 'paid' | 'void' | null;
  /** Null until the back-end has named them. */
  payChannelList: readonly PayChannelItemVO[] | 'failed' | null;
}

class PayOrderActor extends Actor<PayOrderState> {
  defaultState(): PayOrderState {
    return { orders: [], end: null, payChannelList: null };
  }
}

export const tradeQL = QL('trade', ['orders', (orders: Orders) => jointPayment(orders)]);

/** What the shop and the result page know the payment by. */
const idOf = ([first, ...others]: Orders): { tid?: string; parentTid?: string } =>
  others.length ? { parentTid: first?.parentTid } : { tid: first?.tid };

export class PayOrderStore extends Store<PayOrderActor> {
  /** Orders of which only the deposit was due when they came. The balance has a payment of its own. */
  private deposits: Orders = [];

  bindActor() {
    return [new PayOrderActor()];
  }

  async init({ tid, results }: Partial<PageParams['PayOrder']>): Promise<boolean> {
    void this.getPayChannel();
    const orders = tid || !results?.length ? await this.getTradeInfo([tid!]) : results;
    this.deposits = orders?.filter(({ tradeState }) => tradeState?.flowState === 'WAIT_PAY_EARNEST') ?? [];
    if (orders) this.take(orders);
    return !!orders;
  }

  private readonly isPaid = ({ tid, tradeState }: TradeCommitResultVO): boolean =>
    tradeState?.payState === 'PAID' || (tradeState?.flowState === 'WAIT_PAY_TAIL' && this.deposits.some((one) => one.tid === tid));

  /** Orders of a checkout can be paid or cancelled one by one, too. */
  private take(orders: Orders): void {
    const paid = orders.filter(this.isPaid);
    const due = orders.filter((order) => !this.isPaid(order) && order.tradeState?.flowState !== 'VOID');
    if (due.length) this.set({ orders: due });
    else this.set(paid.length ? { orders: paid, end: 'paid' } : { orders, end: 'void' });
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
    const { orders: before, end } = this.state();
    if (end || !before.length) return;
    const orders = await this.getTradeInfo(before.map(({ tid }) => tid), optional);
    if (!orders || this.state().end) return;
    this.take(orders);
    if (this.state().end === 'paid') this.openResult();
  }

  async jdPay(): Promise<void> {
    const { price } = this.bigQuery(tradeQL);
    // Nobody should pay twice, or another sum than the one in sight.
    await this.refresh();
    if (this.state().end) return;
    if (price !== this.bigQuery(tradeQL).price) return tip('支付金额已更新，请核对后再支付');
    if (!(await this.canJoinGroup())) return;
    const order = await this.read(payController.jdPayUnifiedorderForApp.ask(idOf(this.state().orders)));
    let paying: Promise<JdPayOutcome> = Promise.resolve('unpaid');
    this.ifOnTop(() => {
      if (order) paying = payWithJd(order);
    });
    const outcome = await paying;
    if (outcome === 'paid') return this.showPaid();
    if (outcome === 'unavailable') tip('当前设备暂不支持京东支付');
    await this.refresh();
  }

  /** The group of an order may be full or over by now, which the buyer is told. Other orders have none. */
  private async canJoinGroup(): Promise<boolean> {
    const inGroup = this.state().orders.find(({ tradeState }) => tradeState?.flowState === 'GROUPON');
    if (!inGroup) return true;
    const answer = await this.read(grouponOrderController.getGrouponOrderStatusByOrderId.ask(inGroup.tid));
    const reason = answer && unpayableReason(answer.status);
    if (reason) tip(reason);
    return reason === '';
  }

  /** The shop may hear of the money later. */
  private showPaid(): void {
    if (this.state().end) return;
    this.set({ end: 'paid' });
    this.openResult();
  }

  private openResult(): void {
    this.ifOnTop(() => goTo('PaySuccess', { ...idOf(this.state().orders), payType: 'online' }));
  }

  /** Leads to what can't be paid any more. */
  showOrder(): void {
    const [first, ...others] = this.state().orders;
    if (first && !others.length) goTo('OrderDetail', { oId: first.tid });
    else goTo('OrderList');
  }
}
