import type { Id } from '../../api/client';
import { sameId } from '../../api/ids';
import { payType, type FlowState } from '../../api/orders/codes';
import { tradeBaseController as trade } from '../../api/orders/operations';
import type { TradeVO } from '../../api/orders/records';
import type { OrderAction } from '../../api/orders/rules';
import type { ResponseEnvelope } from '../../core/fetch';
import { moveOn } from '../../core/move-on';
import { goTo } from '../../core/pages';
import type { VisitCalls } from '../../core/visit';
import { sendIfSure } from '../overlay/sure';

// What a buyer does with an order, on whichever page shows it. The page is its store, or whatever else can `send`.

type Order = Partial<TradeVO>;

/** Ends an order, or a part of its way. */
export const moveOrder = (page: VisitCalls, tid: Id, request: () => Promise<ResponseEnvelope<unknown>>, to: readonly FlowState[], refusal?: string): Promise<boolean> =>
  moveOn(page, {
    request,
    read: () => trade.details.ask(tid),
    isThere: ({ tradeState }) => !!tradeState?.flowState && to.includes(tradeState.flowState),
    refusal,
  });

export const received: readonly FlowState[] = ['CONFIRMED', 'COMPLETED'];

export const cancelOrder = (page: VisitCalls, tid: Id, reload: () => unknown): Promise<boolean> =>
  sendIfSure({
    title: '取消订单',
    text: '您确定要取消该订单?',
    send: () => moveOrder(page, tid, () => trade.cancel.ask(tid), ['VOID']),
    tip: '取消成功',
    reload,
    isAlwaysReloaded: true,
  });

export const sureOrder = (page: VisitCalls, tid: Id, reload: () => unknown): Promise<boolean> =>
  sendIfSure({
    title: '收货提醒',
    text: '请确认已收到货后，再点击确认。',
    send: () => moveOrder(page, tid, () => trade.tradeReceive.ask(tid), received),
    tip: '已收货',
    reload,
    isAlwaysReloaded: true,
  });

/** Settles an order that costs nothing. */
export async function defaultPay(page: VisitCalls, tid: Id, reload?: () => unknown): Promise<void> {
  if (await page.send(trade.defaultPay.ask(tid))) page.ifOnTop(() => goTo('PaySuccess', { tid, payType: 'online' }));
  else await reload?.();
}

/** Nothing is to be paid. After the deposit of a booking sale only its balance counts. */
const isFree = ({ tradeState, tradePrice }: Order): boolean =>
  Number(tradeState?.payState === 'PAID_EARNEST' ? tradePrice?.tailPrice : tradePrice?.totalPrice) === 0;
const paysOnline = ({ payInfo }: Order): boolean => !sameId(payInfo?.payTypeId, payType.offline);

/** Leads to the payment that the order was placed with. */
export function payOrder(page: VisitCalls, order: Order, reload?: () => unknown): unknown {
  const { id: tid = '' } = order;
  if (isFree(order)) return defaultPay(page, tid, reload);
  return goTo(paysOnline(order) ? 'PayOrder' : 'FillPayment', { tid });
}

interface Means {
  reload: () => unknown;
  /** Pays the balance of a booking sale. Where this can't be done the order's own page opens. */
  payBalance?: () => unknown;
}

const deeds: Readonly<Record<OrderAction, (page: VisitCalls, order: Order, means: Means) => unknown>> = {
  去付款: (page, order, { reload }) => payOrder(page, order, reload),
  支付定金: (_, order) => (paysOnline(order) && !isFree(order) ? goTo('PayOrder', { tid: order.id! }) : undefined),
  支付尾款: (_, order, { payBalance = () => goTo('OrderDetail', { oId: order.id! }) }) => (paysOnline(order) ? payBalance() : undefined),
  取消订单: (page, { id }, { reload }) => cancelOrder(page, id!, reload),
  确认收货: (page, { id }, { reload }) => sureOrder(page, id!, reload),
  要货计划: (_, { id, expressPushFlag }) => goTo('DemandPlan', { tid: id!, expressPushFlag }),
  租赁计划: (_, { id, expressPushFlag }) => goTo('LeaseList', { tid: id!, expressPushFlag }),
  报单: (_, { id, contractSuspend, expressPushFlag }) => goTo('ConcreteDeclareList', { tid: id!, contractSuspend, expressPushFlag }),
};

/** Does what one of `orderActions` says. A button that hands the promise on takes no second press until it is done. */
export const doOrderAction = (action: OrderAction, ...given: Parameters<(typeof deeds)[OrderAction]>): unknown => deeds[action](...given);
