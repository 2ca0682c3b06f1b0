/*
 * Answers the customer's requests about orders: lists, details, cancelling, receipt, payments and
 * deliveries. Handlers that name an order look it up through the customer, so another customer's
 * number is refused before anything is read or changed. Payment records and invoices are also open
 * to a distributor who earns by the order. Changes are left to the order book, and the handlers
 * here choose the order and shape the answer.
 */
import type { PayOrderRecord, TrackingEntry, TradeCommitResultVO, TradeDeliverRecordResponse } from '../../../api/orders/answers';
import type { TradeDeliverVO } from '../../../api/orders/deliveries';
import type { Invoice, TradeVO } from '../../../api/orders/records';
import type { OrderPageRequest, TrackingRequest } from '../../../api/orders/requests';
import type { Page } from '../../../api/page';
import { mentions, termsOf } from '../../catalog/search';
import { buyer, page, Refusal, type BuyerCall, type Paths } from '../../route';
import { couponsFor } from '../checkout/coupons';
import { resultOf } from '../checkout/commit';
import { openTail } from '../checkout/staged';
import { amountDue, isForPoints, orders, type Order } from './book';
import { trace } from './carriers';

/** The order that a path names, if it is the customer's own. */
export const orderOf = ({ shop, customer, params }: BuyerCall<unknown>): Order => orders.of(shop).find(customer, params.tid);

/** Also an order that the customer earns by as a distributor. */
const knownOrderOf = (call: BuyerCall<unknown>): Order => orders.of(call.shop).earnedBy(call.customer).find(({ id }) => id === call.params.tid) ?? orderOf(call);

/**
 * Shared by two paths that do the same, so both keep to one rule for receipt.
 */
const receive = buyer((call) => orders.of(call.shop).receive(orderOf(call)));

/** Whether an order is among those that a list asks for. */
export function fits({ supplierType, flowState, payState, keywords }: OrderPageRequest) {
  // A missing or non-numeric value becomes 0, which switches this condition off.
  const line = Number(supplierType) || 0;
  // Split once for the request; the returned function then runs for each order.
  const words = termsOf(keywords);
  return ({ supplier, tradeState, tradeItems, projectInfo }: Order): boolean => {
    // Joined into one text so that words may match in different places, one in a product name and
    // another in the project. A missing project name joins as an empty string.
    const text = [...tradeItems.map((one) => one.skuName), projectInfo?.projectName].join(' ').toLowerCase();
    return (
      (!line || supplier.supplierType === line) &&
      (!flowState || tradeState.flowState === flowState) &&
      (!payState || tradeState.payState === payState) &&
      words.every((word) => mentions(text, word))
    );
  };
}

export const paths: Paths = {
  'POST /trade/page': buyer<OrderPageRequest>(({ shop, customer, body }): Page<TradeVO> => {
    // Orders for points are left out here before filtering, so they do not count towards the
    // pages.
    const own = orders.of(shop).of(customer).filter((order) => !isForPoints(order));
    return page(own.filter(fits(body)), body);
  }),
  'GET /trade/:tid': buyer((call): TradeVO => {
    const order = orderOf(call);
    if (order.tradeState.flowState !== 'WAIT_PAY_TAIL') return order;
    // Remembers which order's balance this customer has opened, so reading the details has an
    // effect that later checkout steps can use.
    openTail.set(call.customer, { tid: order.id });
    // Returns a copy, because coupons written to the order itself would stay in the book.
    return { ...order, couponCodes: couponsFor(call.customer.coupons, order.tradeItems) };
  }),
  'GET /trade/demand/:id': buyer(({ shop, customer, params }): TradeVO => {
    const book = orders.of(shop);
    // The sheet number only leads to an order number; find still checks that the order is the
    // customer's.
    return book.find(customer, book.ofSheets.get(params.id!));
  }),
  'GET /trade/show/:tid': buyer((call): TradeCommitResultVO => resultOf(orderOf(call))),
  'GET /trade/invoice/:tid/:type': buyer((call): Invoice | undefined => knownOrderOf(call).invoice),

  'GET /trade/cancel/:tid': buyer((call) => orders.of(call.shop).cancel(orderOf(call))),
  'GET /trade/receive/:tid': receive,
  'GET /trade/tradeReceive/:tid': receive,
  'GET /trade/default/pay/:tid': buyer((call) => {
    const order = orderOf(call);
    // This path settles orders that cost nothing, such as one covered by points. Without the check
    // it would mark any order as paid for free.
    if (amountDue(order) > 0) throw new Refusal('K-050111', '订单金额不为零，请选择支付方式');
    orders.of(call.shop).pay(order);
  }),
  'GET /trade/payOrder/:tid': buyer((call): PayOrderRecord[] => orders.of(call.shop).paymentsOf(knownOrderOf(call))),
  'GET /trade/payOrders/:parentTid': buyer(({ shop, customer, params }): PayOrderRecord[] => {
    const book = orders.of(shop);
    // Void orders of the same checkout are skipped. The method is passed without its object, so
    // paymentsOf has to work when detached from the book.
    return book.of(customer).filter(({ parentId, tradeState }) => parentId === params.parentTid && tradeState.flowState !== 'VOID').flatMap(book.paymentsOf);
  }),

  'GET /trade/deliverRecord/:tid/:type': buyer((call): TradeDeliverRecordResponse => {
    const { tradeState, tradeDelivers } = orderOf(call);
    return { status: tradeState.flowState, tradeDeliver: tradeDelivers };
  }),
  'GET /trade/shipments/:tid/:deliverId/:type': buyer((call): TradeDeliverVO => {
    // Searched within the customer's own order, so a deliverId from another order is not found and
    // is refused.
    const delivery = orderOf(call).tradeDelivers.find(({ deliverId }) => deliverId === call.params.deliverId);
    if (!delivery) throw new Refusal('K-050120', '发货记录不存在');
    return delivery;
  }),
  'POST /trade/deliveryInfos': buyer<TrackingRequest>(({ shop, body }): TrackingEntry[] => trace(shop, body.companyCode, body.deliveryNo)),
};
