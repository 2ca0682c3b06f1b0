import { add } from '../../core/money';
import { momentOf, shopNow } from '../../core/shop-time';
import { sameId } from '../ids';
import type { GrouponTradeVO, PayOrderRecord, PointsTradeVO, TrackingEntry, TradeCommitResultVO } from './answers';
import { isOfLine, supplierType, type FlowState, type PayState, type SupplierType } from './codes';
import type { TradeDeliverVO } from './deliveries';
import type { TradeItem, TradePrice, TradeVO } from './records';

type Texts = Readonly<Record<string, string | undefined>>;

export const payStateText: Texts = { NOT_PAID: '未付款', UNCONFIRMED: '待确认', PAID: '已付款' };
export const deliverStateText: Texts = { NOT_YET_SHIPPED: '未发货', PART_SHIPPED: '部分发货', SHIPPED: '全部发货', VOID: '未发货' };
export const invoiceText: Texts = { '0': '普通发票', '1': '增值税专用发票', '-1': '不需要发票' };

/** Flow state, pay state if it matters, text, and the text of a testing order if it differs. The first match counts. */
const stateTexts: readonly (readonly [FlowState, PayState | null, string, string?])[] = [
  ['INIT', null, '待审核', '待检测'],
  ['GROUPON', 'NOT_PAID', '待支付'],
  ['GROUPON', 'UNCONFIRMED', '待确认'],
  ['GROUPON', 'PAID', '待发货', '检测中'],
  ['AUDIT', 'NOT_PAID', '待支付'],
  ['AUDIT', 'PAID_EARNEST', '待支付尾款'],
  ['AUDIT', null, '待发货', '检测中'],
  ['WAIT_PAY_EARNEST', 'NOT_PAID', '待支付定金'],
  ['WAIT_PAY_TAIL', 'PAID_EARNEST', '待支付尾款'],
  ['DELIVERED_PART', null, '待发货', '检测中'],
  ['DELIVERED', null, '待收货', '报告发送'],
  ['CONFIRMED', null, '已收货', '收到报告'],
  ['COMPLETED', null, '已完成'],
  ['VOID', null, '已作废'],
];

/** What an order of any completeness offers to the rules. */
type Order = Partial<TradeVO>;

/** Empty for a state without a text. */
export function orderStateText({ tradeState, supplier, classify }: Order): string {
  const found = stateTexts.find(
    ([flow, pay]) => flow === tradeState?.flowState && (pay === null || pay === tradeState.payState),
  );
  if (!found) return '';
  const [flow, pay, text, testingText = text] = found;
  const line = supplier?.supplierType;
  const shipsUnpaid = sameId(classify, 1) || sameId(line, supplierType.energy);
  if (flow === 'AUDIT' && pay === 'NOT_PAID' && shipsUnpaid) return '待发货';
  return sameId(line, supplierType.testing) ? testingText : text;
}

/** For lists in which it doesn't matter whether an order is paid, unless by a group. */
export const deliveryText = ({ tradeState: { flowState, payState } = {} }: Pick<Order, 'tradeState'>): string =>
  orderStateText({ tradeState: { flowState, payState: flowState === 'GROUPON' ? payState : 'PAID' } });

/** In the list of what was exchanged for points. Coupons are there at once, or not at all. */
export function exchangeStateText(order: Partial<PointsTradeVO>): string {
  const silent: readonly unknown[] = ['GROUPON', 'INIT', 'VOID'];
  return order.pointsOrderType === 'POINTS_COUPON' && silent.includes(order.tradeState?.flowState) ? '' : deliveryText(order);
}

/** Bought by the distributor who earns by it. */
export const isOwnPurchase = ({ buyer, inviteeId }: Order): boolean => sameId(buyer?.id, inviteeId);

/** The seller has not named the price of negotiable goods yet, or never will. */
export const awaitsPrice = (order: Order): boolean => ['待审核', '已作废'].includes(orderStateText(order));

/** Goods bought outright: shown with price and quantity, received and cancelled without a requirement plan. */
export const isPlainGoods = ({ classify, supplier }: Order): boolean =>
  sameId(supplier?.supplierType, supplierType.energy) || (sameId(classify, 1) && sameId(supplier?.supplierType, supplierType.materials));

const isOf = ({ supplier }: Order, ...lines: readonly SupplierType[]): boolean => isOfLine(supplier?.supplierType, ...lines);

/** The order belongs to a building project. */
export const hasProject = (order: Order): boolean => !sameId(order.classify, 1) && !isOf(order, supplierType.energy);

/** Its lines are counted in pieces. Materials that are called off bit by bit tell the tons brought so far. */
export const countsPieces = (order: Order): boolean => sameId(order.classify, 1) || !isOf(order, supplierType.materials);

/** Its lines show what they cost. Elsewhere a contract tells. */
export const hasPrices = (order: Order): boolean => sameId(order.classify, 1) || !isOf(order, supplierType.concrete, supplierType.materials);

/** The price of some of its goods is open. */
export const isNegotiable = (order: Order): boolean => awaitsPrice(order) && !!order.tradeItems?.some(({ priceNegotiable }) => priceNegotiable);

/** The text of an order's button tells what it does. */
export type OrderAction = '去付款' | '支付定金' | '支付尾款' | '取消订单' | '确认收货' | '要货计划' | '报单' | '租赁计划';

/** What the business line of a running order offers, received or not. */
function lineAction(order: Order): OrderAction | undefined {
  const line = order.supplier?.supplierType;
  if (sameId(line, supplierType.testing)) return undefined;
  if (sameId(line, supplierType.concrete)) return '报单';
  if (sameId(line, supplierType.lease)) return '租赁计划';
  const flow = order.tradeState?.flowState;
  // Spare parts that are paid first come all at once, without a plan.
  if (sameId(line, supplierType.parts) && (order.settlementType || 'SETTLE_FIRST') === 'SETTLE_FIRST') return flow === 'DELIVERED' ? '确认收货' : undefined;
  if (!isPlainGoods(order)) return '要货计划';
  if (flow === 'AUDIT') return undefined;
  return flow === 'DELIVERED' ? '确认收货' : '取消订单';
}

/** The buttons of an order. Its card in a list leads to the balance by way of the payment, and leaves out cash campaigns. */
export function orderActions(order: Order, place: 'detail' | 'card'): OrderAction[] {
  const { flowState: flow, payState: pay } = order.tradeState ?? {};
  const settlement = order.settlementType || 'SETTLE_FIRST';
  const isIn = (...states: FlowState[]) => !!flow && states.includes(flow);
  const isUnpaid = pay === 'NOT_PAID';
  // The order's own page tells of a balance that was missed.
  const isTailDue = pay === 'PAID_EARNEST' && (place === 'detail' || tailPhase(order.tradeState) !== 'over');
  const isTailInAudit = isTailDue && isIn('AUDIT');
  const paysFirst = settlement === 'SETTLE_FIRST';

  const mayPay = isUnpaid ? isIn('AUDIT', 'DELIVERED_PART', 'DELIVERED', 'CONFIRMED', 'GROUPON') : place === 'card' && isTailInAudit;
  const mayPayTail = (isTailDue && isIn('WAIT_PAY_TAIL')) || (place === 'detail' && isTailInAudit);
  const mayCancel = isUnpaid && settlement !== 'CASH_ACTIVITY' && (isIn('INIT', 'GROUPON') || (paysFirst && isIn('AUDIT')));
  const runs =
    (pay === 'PAID' && isIn('AUDIT', 'DELIVERED_PART', 'DELIVERED', 'COMPLETED', 'CONFIRMED')) ||
    (isUnpaid && !paysFirst && isIn('AUDIT', 'DELIVERED_PART', 'DELIVERED'));
  const ofLine = runs && (place === 'detail' || settlement !== 'CASH_ACTIVITY') ? lineAction(order) : undefined;

  const offered: [OrderAction | undefined, boolean][] = [
    ['去付款', mayPay && paysFirst],
    ['支付定金', isUnpaid && isIn('WAIT_PAY_EARNEST')],
    ['支付尾款', mayPayTail],
    ['取消订单', mayCancel],
    [ofLine, true],
  ];
  return offered.flatMap(([action, isOffered]) => (action && isOffered ? action : []));
}

/** Until when the order must be paid, while that is still to be done. */
export function payDeadline({ orderTimeOut, settlementType, tradeState }: Order): string | undefined {
  const { payState, flowState, auditState } = tradeState ?? {};
  const waits = payState === 'NOT_PAID' && flowState !== 'VOID' && auditState !== 'NON_CHECKED';
  return waits && settlementType !== 'SETTLE_NEXT' ? orderTimeOut || undefined : undefined;
}

/** Whether the balance can be paid at this moment of the shop's clock. */
export function tailPhase({ tailStartTime, tailEndTime }: NonNullable<TradeVO['tradeState']> = {}, now = shopNow()): 'soon' | 'open' | 'over' {
  if (tailEndTime && momentOf(tailEndTime) <= now) return 'over';
  return tailStartTime && momentOf(tailStartTime) > now ? 'soon' : 'open';
}

/** The balance of a booking sale is open. */
export const awaitsTail = ({ tradeState }: Order): boolean =>
  tradeState?.payState === 'PAID_EARNEST' && (tradeState.flowState === 'AUDIT' || tradeState.flowState === 'WAIT_PAY_TAIL');

export const goodsAmount = (price: TradePrice | undefined): number => (price?.special ? price.privilegePrice : price?.goodsPrice) ?? 0;

/** What the promotions of one kind take off; see `marketingType`. */
export const discountOf = (price: TradePrice | undefined, kind: 0 | 1): number =>
  price?.discountsPriceDetails?.find((detail) => sameId(detail.marketingType, kind))?.discounts ?? 0;

/** Unit price to show. */
export const linePrice = (line: TradeItem): number =>
  (line.isFlashSaleGoods || line.isAppointmentSaleGoods ? line.price : line.levelPrice) ?? 0;

export const totalNum = (lines: readonly Pick<TradeItem, 'num'>[] | undefined): number =>
  (lines ?? []).reduce((sum, line) => add(sum, line.num), 0);

/** Picture addresses of a text that joins them by ",". */
export const pictures = (joined: string | null | undefined): string[] => (joined ? joined.split(',') : []);

/** Kinds of goods and pieces in a delivery, gifts included. */
export function shippedCounts({ shippingItems, giftItemList }: TradeDeliverVO): { kinds: number; pieces: number } {
  const lines = [...(shippingItems ?? []), ...(giftItemList ?? [])];
  return { kinds: new Set(lines.map((line) => line.skuId)).size, pieces: lines.reduce((sum, line) => add(sum, line.itemNum), 0) };
}

/** Of a parcel's `state`. */
export const parcelStateText: Texts = {
  0: '运输中',
  1: '已揽收',
  2: '问题件',
  3: '已签收',
  4: '已退回',
  5: '派件中',
  6: '退回中',
  7: '转投',
  14: '收件人扫签',
};

/** Texts of `grouponOrderState`. */
export const grouponOrderText = ['待支付', '拼团中，已支付', '拼团成功，已支付', '拼团失败，金额退回', '拼团失败，订单未支付'] as const;

export function grouponOrderState({ tradeGroupon, tradeState }: Partial<GrouponTradeVO>): 0 | 1 | 2 | 3 | 4 {
  const status = Number(tradeGroupon?.grouponOrderStatus);
  if (tradeState?.payState === 'PAID' && (status === 1 || status === 2 || status === 3)) return status;
  return tradeState?.payState === 'NOT_PAID' && status === 3 ? 4 : 0;
}

/** The orders of one commit as the one payment that settles them. */
export const jointPayment = (orders: readonly TradeCommitResultVO[]): Partial<TradeCommitResultVO> & { price: number } => ({
  parentTid: orders[0]?.parentTid,
  orderTimeOut: orders[0]?.orderTimeOut,
  price: orders.reduce((sum, { price }) => add(sum, price), 0),
});

/** The pay orders in an answer, which is their list or holds it. */
export function payOrderList(answer: PayOrderRecord[] | { payOrders?: PayOrderRecord[] } | null | undefined): PayOrderRecord[] {
  return (Array.isArray(answer) ? answer : answer?.payOrders) ?? [];
}

/** The events in a tracking answer, which comes with or without the usual envelope. */
export function trackingEntries(answer: TrackingEntry[] | { context?: TrackingEntry[] | null } | null | undefined): TrackingEntry[] {
  return (Array.isArray(answer) ? answer : answer?.context) ?? [];
}
