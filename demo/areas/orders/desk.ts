/*
 * Lets the seller work through orders and returns from one list on the operator's page. Entries
 * turn both kinds into rows, and the step builders choose from the current state which buttons and
 * forms a row gets. Those controls carry an action name and a tid or rid. The matching handler
 * under actions looks the record up again by that number and passes it to the shop's order or
 * return book. State stays in those books, so a row's steps follow from whatever the last action
 * left there.
 */
import { html } from 'hono/html';

import { orderStateText, payStateText } from '../../../api/orders/rules';
import { supplierType } from '../../../api/orders/codes';
import { returnStateText } from '../../../api/returns/rules';
import type { Controls, Desk, Html } from '../../operator/desk';
import type { Shop } from '../../shop';
import { orders, type Order } from './book';
import { waybill } from './carriers';
import { isGoods, returns, type Return } from './returns';

const MOST_SHOWN = 30;
/**
 * In milliseconds, to be added to Date.now() when the period for paying a balance is set.
 */
const DAY = 86_400_000;

/**
 * The default covers a missing total, so such a row reads ¥0.00.
 */
const yuan = (amount = 0): string => `¥${amount.toFixed(2)}`;
const names = (lines: readonly { skuName?: string; num: number }[]): string => lines.map(({ skuName, num }) => `${skuName} ×${num}`).join(', ');

/**
 * An order that is not PAY_FIRST can leave unpaid: AUDIT with NOT_PAID passes then, while the same
 * states under PAY_FIRST do not. DELIVERED_PART stays shippable so that the rest can follow.
 */
const canShip = ({ tradeState, paymentOrder }: Order): boolean =>
  (tradeState.flowState === 'AUDIT' || tradeState.flowState === 'DELIVERED_PART') && (tradeState.payState === 'PAID' || paymentOrder !== 'PAY_FIRST');

/** The seller's next steps for an order; none for one that is over. */
function stepsOf(order: Order, { form, button }: Controls): Html[] {
  const tid = order.id;
  const { flowState, payState, deliverStatus } = order.tradeState;
  // Built ahead of the state checks because two later branches offer it: orders still in INIT, and
  // unpaid ones of which nothing has been shipped.
  const voids = form('void', { tid }, html`<input class="grow" name="reason" placeholder="Reason" aria-label="Reason to void ${tid}" /><button>Void</button>`);
  if (flowState === 'VOID' || flowState === 'COMPLETED') return [];
  if (flowState === 'INIT') {
    // The current total is a placeholder and not a value, so a field left blank is submitted empty
    // and the approve action passes no price on.
    const price = html`<input class="grow" name="price" type="number" min="0" step="0.01" placeholder="${order.tradePrice.totalPrice}" aria-label="Price of ${tid}" />`;
    return [form('approve', { tid }, html`${price}<button class="main">Approve</button>`), voids];
  }
  // The groups are tested independently and can add up. An AUDIT order that is NOT_PAID,
  // NOT_YET_SHIPPED and not PAY_FIRST gets payment, both ship buttons and voiding. UNCONFIRMED and
  // WAIT_PAY_TAIL are kept out of the plain payment button because they have buttons of their own.
  return [
    ...(payState === 'UNCONFIRMED' ? [button('Transfer arrived', 'pay', { tid }, true), button('No such transfer', 'refuseSlip', { tid })] : []),
    ...(flowState === 'WAIT_PAY_TAIL' ? [button('Balance can be paid now', 'openTail', { tid }, true), button('Not yet', 'closeTail', { tid })] : []),
    ...(payState !== 'PAID' && payState !== 'UNCONFIRMED' && flowState !== 'WAIT_PAY_TAIL' ? [button('Payment received', 'pay', { tid }, true)] : []),
    ...(canShip(order) ? [button('Ship', 'ship', { tid }, true), button('Ship half', 'shipHalf', { tid })] : []),
    ...(flowState === 'DELIVERED' ? [button('Received', 'receive', { tid })] : []),
    ...(payState === 'NOT_PAID' && deliverStatus === 'NOT_YET_SHIPPED' ? [voids] : []),
  ];
}

/**
 * Works by early exits: approval first, then the arrival of the goods, then the refund. A state
 * that matches none of these gives no steps, which drops the return from the list.
 */
function returnSteps(one: Return, { form, button }: Controls): Html[] {
  const rid = one.id;
  const refuses = (action: string, text: string) =>
    form(action, { rid }, html`<input class="grow" name="reason" placeholder="Reason" aria-label="Reason to refuse ${rid}" /><button>${text}</button>`);
  if (one.returnFlowState === 'INIT') return [button('Approve', 'approveReturn', { rid }, true), refuses('refuseReturn', 'Refuse')];
  if (one.returnFlowState === 'DELIVERED') return [button('Goods are back', 'receiveReturn', { rid }, true), refuses('refuseGoods', 'Refuse goods')];
  // Goods have to be received before money is offered, while a return without goods can be
  // refunded straight from AUDIT. REFUND_FAILED is included so that a refund the bank refused can
  // be tried again.
  const canPay = one.returnFlowState === 'RECEIVED' || one.returnFlowState === 'REFUND_FAILED' || (one.returnFlowState === 'AUDIT' && !isGoods(one));
  if (!canPay) return [];
  const amount = html`<input class="grow" name="amount" type="number" min="0" step="0.01" placeholder="${one.returnPrice.totalPrice}" aria-label="Refund of ${rid}" />`;
  return [form('refund', { rid }, html`${amount}<button class="main">Refund</button>`), button('Bank refuses', 'failRefund', { rid }), refuses('refuseRefund', 'Refuse')];
}

interface Entry {
  /** Its number, which begins with its time behind the first letter. */
  id: string;
  summary: string;
  detail: string;
  /**
   * An entry with no steps is filtered out before the list is shown.
   */
  steps: readonly Html[];
}

/** Orders and returns that the seller can do something about, newest first. */
function entries(shop: Shop, controls: Controls): Entry[] {
  const ofOrders = orders.of(shop).all().map((order): Entry => ({
    id: order.id,
    summary: `${orderStateText(order)}, ${payStateText[order.tradeState.payState ?? ''] ?? '已付定金'}, ${yuan(order.tradePrice.totalPrice)}`,
    detail: `${order.buyer.name}, ${order.supplier.storeName}: ${names(order.tradeItems)}`,
    steps: stepsOf(order, controls),
  }));
  const ofReturns = returns.of(shop).all().map((one): Entry => ({
    id: one.id,
    summary: `return, ${returnStateText(one)}, ${yuan(one.returnPrice.totalPrice)}`,
    detail: `${one.buyer?.name}, ${one.company?.storeName}: ${isGoods(one) ? names(one.returnItems) : 'money alone'}`,
    steps: returnSteps(one, controls),
  }));
  // Dropping the first letter lets orders and returns mix by time; with it, one kind would come
  // wholly before the other. The rest is compared as text, the larger first.
  return [...ofOrders, ...ofReturns].filter(({ steps }) => steps.length).sort((a, b) => (a.id.slice(1) < b.id.slice(1) ? 1 : -1));
}

const orderOf = (shop: Shop, { tid }: Readonly<Record<string, string>>): Order => orders.of(shop).byId(tid);
const returnOf = (shop: Shop, { rid }: Readonly<Record<string, string>>): Return => returns.of(shop).byId(rid);

/**
 * Without numbers the book is left to decide how much goes out; the tests use this to send all
 * that remains.
 */
function ship(shop: Shop, order: Order, numbers?: ReadonlyMap<string, number>): void {
  // A testing supplier delivers a report for each order line instead of a parcel, so the shipment
  // has either reports or a waybill, not both.
  const reports =
    order.supplier.supplierType === supplierType.testing
      ? order.tradeItems.map(({ skuName }) => ({ fileName: `${skuName}报告.png`, fileUrl: `${shop.baseUrl}/upload/licence.png` }))
      : undefined;
  // The remainder keeps the number given to the waybill below 9973.
  orders.of(shop).ship(order, { numbers, reports, logistics: reports ? undefined : waybill(orders.of(shop).now() % 9973) });
}

export const desk: Desk = {
  title: 'Orders and returns',
  // Narrower than the list: it counts what needs a decision, not orders that merely could be
  // shipped. An order that is both INIT and UNCONFIRMED counts once.
  waiting: (shop) =>
    orders.of(shop).all().filter((order) => order.tradeState.flowState === 'INIT' || order.tradeState.payState === 'UNCONFIRMED').length +
    returns.of(shop).all().filter(({ returnFlowState }) => returnFlowState === 'INIT').length,
  show: (shop, controls) => {
    // Kept whole and cut only for display, because the line about older ones needs the full count:
    // 34 found means 30 shown and 4 older.
    const found = entries(shop, controls);
    return html`
      ${controls.toggle('New orders wait for approval', orders.of(shop).reviewsAll, 'reviewAll')}
      ${found.slice(0, MOST_SHOWN).map(
        ({ id, summary, detail, steps }) => html`<div class="entry">
          <b>${id}</b> ${summary}
          <p class="quiet">${detail}</p>
          <div class="row">${steps}</div>
        </div>`,
      )}
      ${found.length > MOST_SHOWN && html`<p class="quiet">and ${found.length - MOST_SHOWN} older ones</p>`}`;
  },
  actions: {
    reviewAll: (shop) => {
      orders.of(shop).reviewsAll = !orders.of(shop).reviewsAll;
    },
    // A blank price has to become undefined, since Number('') would be 0 and approve the order for
    // nothing. A typed "0" is a non-empty string and does arrive as 0.
    approve: (shop, fields) => orders.of(shop).approve(orderOf(shop, fields), fields.price ? Number(fields.price) : undefined),
    // A blank field arrives as an empty string, which ?? would let through; || replaces it with
    // the standard reason.
    void: (shop, fields) => orders.of(shop).end(orderOf(shop, fields), fields.reason || '商家取消订单'),
    pay: (shop, fields) => orders.of(shop).pay(orderOf(shop, fields)),
    refuseSlip: (shop, fields) => orders.of(shop).refuseSlip(orderOf(shop, fields)),
    openTail: (shop, fields) => orders.of(shop).setTailTime(orderOf(shop, fields), Date.now(), Date.now() + 2 * DAY),
    // Moves the start a day ahead, so the balance cannot be paid yet; the period itself lasts two
    // days, as in openTail.
    closeTail: (shop, fields) => orders.of(shop).setTailTime(orderOf(shop, fields), Date.now() + DAY, Date.now() + 3 * DAY),
    ship: (shop, fields) => ship(shop, orderOf(shop, fields)),
    shipHalf: (shop, fields) => {
      const order = orderOf(shop, fields);
      // Half of what is still unsent, rounded up so that a single piece can go: of 5 it sends 3,
      // then 1 of the remaining 2, then the last 1. A line already sent in full gets 0.
      ship(shop, order, new Map(order.tradeItems.map(({ skuId, num, deliveredNum = 0 }) => [skuId, Math.ceil((num - deliveredNum) / 2)])));
    },
    receive: (shop, fields) => orders.of(shop).receive(orderOf(shop, fields)),
    approveReturn: (shop, fields) => returns.of(shop).approve(returnOf(shop, fields)),
    refuseReturn: (shop, fields) => returns.of(shop).cancel(returnOf(shop, fields), fields.reason || '不符合退货条件'),
    receiveReturn: (shop, fields) => returns.of(shop).receive(returnOf(shop, fields)),
    refuseGoods: (shop, fields) => returns.of(shop).refuseGoods(returnOf(shop, fields), fields.reason || '商品已使用，影响二次销售'),
    // As with approve, a blank amount becomes undefined and not 0; the tests refund that way and
    // get the full amount applied for.
    refund: (shop, fields) => returns.of(shop).refund(returnOf(shop, fields), fields.amount ? Number(fields.amount) : undefined),
    failRefund: (shop, fields) => returns.of(shop).failRefund(returnOf(shop, fields)),
    refuseRefund: (shop, fields) => returns.of(shop).refuseRefund(returnOf(shop, fields), fields.reason || '与订单约定不符'),
  },
};
