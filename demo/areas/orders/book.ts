import dayjs from 'dayjs';

import { sameId } from '../../../api/ids';
import type { PayOrderRecord, PointsTradeVO } from '../../../api/orders/answers';
import { payType } from '../../../api/orders/codes';
import type { Logistics, ShippingItem, TradeDeliverVO } from '../../../api/orders/deliveries';
import type { TradeItem, TradePrice, TradeVO } from '../../../api/orders/records';
import { money } from '../../catalog/articles';
import type { Customer } from '../../customers';
import { Refusal } from '../../route';
import type { Shop } from '../../shop';
import { Records, State } from '../../state';
import { points, pointsFor } from '../points/ledger';
import { fundsFor, wallet } from '../wallet/ledger';

type Kept = 'tradeState' | 'tradePrice' | 'tradeItems' | 'gifts' | 'buyer' | 'supplier' | 'consignee' | 'payInfo' | 'tradeDelivers';

/** An order as the shop keeps it: the client's own record, with the parts that each order has. */
export type Order = PointsTradeVO & Required<Pick<TradeVO, Kept>>;

/** Paid with points alone: has lists of its own. */
export const isForPoints = ({ pointsOrderType }: Order): boolean => !!pointsOrderType;

/** What a new order comes with; the book adds the rest. */
export type Draft = Omit<Order, 'id' | 'tradeState' | 'tradeDelivers' | 'buyer'> & {
  /** The seller has to look at it first, as to name a price. */
  needsReview?: boolean;
  /** Coupons used up by it. */
  couponCodeIds?: readonly string[];
};

/** "read": somebody is about to see the order, which must be up to date by then. */
export type OrderEvent = 'placed' | 'approved' | 'paid' | 'shipped' | 'completed' | 'cancelled' | 'read';
type Follower = (shop: Shop, order: Order, event: OrderEvent) => void;

const followers: Follower[] = [];

/** For areas that have to do with every order: call it where the area's module begins, and no order is missed. */
export const followOrders = (follower: Follower): unknown => followers.push(follower);

const HOUR = 3_600_000;
/** A bank transfer takes its time. */
const hoursToPay = ({ payInfo }: Order): number => (sameId(payInfo.payTypeId, payType.offline) ? 72 : 24);

const refused = (message: string): Refusal => new Refusal('K-050110', message);

/** Sent as a time with its zone; deliveries have theirs as the shop's clock shows it. */
const time = (at: number): string => dayjs(at).format();
export const clockTime = (at: number): string => dayjs(at).format('YYYY-MM-DD HH:mm:ss');

/** Too late to deliver for. Filling in a form takes its time. */
export const isPast = (clock: string): boolean => dayjs(clock).valueOf() < Date.now() - HOUR;

/** What is to be paid now: of a booking sale first the deposit, then the balance. */
export function amountDue({ tradeState, tradePrice }: Order): number {
  if (tradeState.payState === 'PAID_EARNEST') return tradePrice.tailPrice ?? 0;
  return (tradeState.flowState === 'WAIT_PAY_EARNEST' ? tradePrice.earnestPrice : tradePrice.totalPrice) ?? 0;
}

/** Numbers begin with their time. */
const newestFirst = (a: Order, b: Order): number => (a.id < b.id ? 1 : -1);

const isBooking = ({ isBookingSaleGoods, bookingType }: Partial<TradeVO>): boolean => !!isBookingSaleGoods && bookingType === 1;

/** Every order of the shop, from placing to its end. Whatever moves goods, points or money with an order goes through here. */
class OrderBook {
  private readonly records = new Records<Order>((order) => order.id, '订单不存在', undefined, 'K-050100');
  private readonly payments = new State((_: Order): PayOrderRecord[] => []);
  private readonly coupons = new State((_: Order): readonly string[] => []);
  private readonly evaluated = new State((_: Order) => new Set<string>());
  /** Yuan that went back, and the points that the order has brought. */
  private readonly settled = new State((_: Order) => ({ refunded: 0, earned: 0 }));
  /** Order numbers by the demand sheets that the orders were made from. */
  readonly ofSheets = new Map<string, string>();
  private count = 0;
  /** Fixed while the past is written down. */
  private clock?: number;
  /** The operator looks at each new order. */
  reviewsAll = false;

  constructor(private readonly shop: Shop) {}

  now = (): number => this.clock ?? Date.now();

  /** Does something as if it happened at that time. */
  at<T>(moment: number, run: () => T): T {
    const before = this.clock;
    this.clock = moment;
    try {
      return run();
    } finally {
      this.clock = before;
    }
  }

  /** A customer's own orders, newest first. */
  of(customer: Customer): Order[] {
    const own = this.records.of(customer);
    for (const order of own) {
      this.endIfOverdue(order);
      this.tell(order, 'read');
    }
    // Areas write down orders of the past as they come.
    return own.sort(newestFirst);
  }

  /** Those that something is still to be done about. */
  openOf = (customer: Customer): Order[] =>
    this.of(customer).filter(({ tradeState: { flowState } }) => flowState !== 'COMPLETED' && flowState !== 'VOID');

  find(customer: Customer, tid: unknown): Order {
    this.of(customer);
    return this.records.find(customer, tid);
  }

  /** How many pieces of some goods the customer has ordered. */
  piecesOf = (customer: Customer, isMeant: (line: TradeItem) => boolean): number =>
    this.of(customer)
      .filter((order) => order.tradeState.flowState !== 'VOID' && !isForPoints(order))
      .flatMap(({ tradeItems }) => tradeItems.filter(isMeant))
      .reduce((sum, { num }) => sum + num, 0);

  /** Of all customers, newest first. */
  all = (): Order[] => this.shop.customers.list().flatMap((one) => this.of(one)).sort(newestFirst);

  /** Those that bring the customer a commission, newest first. */
  earnedBy = ({ customerId }: Customer): Order[] => this.all().filter(({ inviteeId }) => inviteeId === customerId);

  /** For the seller and the areas, who may see any order. */
  byId(tid: unknown): Order {
    const order = this.all().find((one) => one.id === tid);
    if (!order) throw refused('订单不存在');
    return order;
  }

  ownerOf = (order: Order): Customer | undefined => this.shop.customers.byId(order.buyer.id);

  paymentsOf = (order: Order): PayOrderRecord[] => this.payments.of(order);

  /** What the shop has received for an order and not paid back. */
  kept(order: Order): number {
    const received = this.payments.of(order).reduce((sum, { payOrderStatus, payOrderPrice = 0 }) => sum + (payOrderStatus === 0 ? payOrderPrice : 0), 0);
    return money(received - this.settled.of(order).refunded);
  }

  /** A number that no other paper of the shop has. */
  number(kind: string): string {
    this.count += 1;
    return `${kind}${dayjs(this.now()).format('YYYYMMDDHHmmss')}${String(this.count).padStart(4, '0')}`;
  }

  private tell(order: Order, event: OrderEvent): void {
    for (const follower of followers) follower(this.shop, order, event);
  }

  /** Takes goods off the stock, or puts them back. All or nothing. */
  private moveStock(lines: readonly Pick<TradeItem, 'skuId' | 'num'>[], direction: 1 | -1): void {
    const wanted = new Map<string, number>();
    for (const { skuId, num } of lines) wanted.set(skuId, (wanted.get(skuId) ?? 0) + num);
    const moves = [...wanted].flatMap(([skuId, num]) => {
      const sku = this.shop.catalog.sku(skuId);
      return sku ? [{ sku, stock: (sku.stock ?? 0) + direction * num }] : [];
    });
    const short = moves.find(({ stock }) => stock < 0);
    if (short) throw new Refusal('K-030002', `${short.sku.goodsInfoName}库存不足`);
    for (const { sku, stock } of moves) sku.stock = stock;
  }

  returnStock = (lines: readonly Pick<TradeItem, 'skuId' | 'num'>[]): void => this.moveStock(lines, 1);

  /** The orders of one commit, one for each store. Takes goods, points and coupons, or nothing at all. */
  place(customer: Customer, drafts: readonly Draft[]): Order[] {
    const spent = drafts.reduce((sum, { tradePrice }) => sum + (tradePrice.points ?? 0), 0);
    if (spent > points.of(customer).balance) throw new Refusal('K-010208', '积分不足');
    this.moveStock(drafts.flatMap(({ tradeItems, gifts }) => [...tradeItems, ...gifts]), -1);
    const parentId = this.number('P');
    return drafts.map(({ needsReview, couponCodeIds = [], ...draft }) => {
      const order: Order = {
        ...draft,
        id: this.number('O'),
        parentId,
        buyer: { id: customer.customerId, name: customer.name, account: customer.account, phone: customer.account },
        tradeDelivers: [],
        tradeState: { payState: 'NOT_PAID', deliverStatus: 'NOT_YET_SHIPPED', createTime: time(this.now()) },
      };
      for (const line of order.tradeItems) Object.assign(line, { oid: `${order.id}-${line.skuId}`, deliveredNum: 0, deliverStatus: 'NOT_YET_SHIPPED' });
      points.of(customer).spend(isForPoints(order) ? pointsFor.exchange : pointsFor.order, order.tradePrice.points ?? 0, { orderNo: order.id }, this.now());
      this.coupons.set(order, couponCodeIds);
      for (const coupon of customer.coupons) {
        if (couponCodeIds.includes(coupon.couponCodeId)) Object.assign(coupon, { useStatus: 1, useDate: time(this.now()), orderCode: order.id });
      }
      this.records.add(customer, order);
      if (needsReview || this.reviewsAll) Object.assign(order.tradeState, { flowState: 'INIT', auditState: 'NON_CHECKED' });
      else this.open(order);
      this.tell(order, 'placed');
      return order;
    });
  }

  /** From here on the order can be paid. */
  private open(order: Order): void {
    const flowState = isBooking(order) ? 'WAIT_PAY_EARNEST' : order.grouponFlag ? 'GROUPON' : 'AUDIT';
    Object.assign(order.tradeState, { flowState, auditState: 'CHECKED' });
    if (order.settlementType !== 'SETTLE_NEXT') order.orderTimeOut = time(this.now() + hoursToPay(order) * HOUR);
    this.askFor(order);
  }

  private askFor(order: Order): void {
    this.payments.of(order).push({
      orderCode: order.id,
      totalPrice: amountDue(order),
      payOrderStatus: 1,
      payType: order.payInfo.payTypeId,
      createTime: time(this.now()),
    });
  }

  /** The seller takes the order on, at another total if he names one. */
  approve(order: Order, totalPrice = order.tradePrice.totalPrice): void {
    if (order.tradeState.flowState !== 'INIT') throw refused('订单已审核');
    if (!(Number(totalPrice) >= 0)) throw refused('请填写正确的价格');
    const { tradePrice } = order;
    if (totalPrice !== tradePrice.totalPrice) {
      const goodsPrice = money((totalPrice ?? 0) - (tradePrice.deliveryPrice ?? 0));
      // What has a price keeps it, unless the seller names another one for goods that all have theirs.
      const open = order.tradeItems.filter(({ priceNegotiable }) => priceNegotiable);
      const fixed = open.length ? order.tradeItems.filter((line) => !open.includes(line)) : [];
      const left = money(goodsPrice - fixed.reduce((sum, { splitPrice = 0 }) => sum + splitPrice, 0));
      if (left < 0) throw refused('总价不能低于其他商品的价格');
      Object.assign(tradePrice, { totalPrice, special: 1, privilegePrice: goodsPrice } satisfies TradePrice);
      const agreed = open.length ? open : order.tradeItems;
      spread(agreed, left);
      for (const line of agreed) line.price = line.levelPrice = money((line.splitPrice ?? 0) / line.num);
    }
    this.open(order);
    this.tell(order, 'approved');
  }

  private openPayment(order: Order): PayOrderRecord {
    const payment = this.payments.of(order).find(({ payOrderStatus }) => payOrderStatus !== 0);
    if (!payment || order.tradeState.flowState === 'VOID') throw refused('订单无需付款');
    return payment;
  }

  /** The money that is due has arrived. */
  pay(order: Order, comment?: string): void {
    const { tradeState } = order;
    const payment = this.openPayment(order);
    Object.assign(payment, {
      payOrderStatus: 0,
      payOrderPrice: payment.totalPrice,
      receivableNo: this.number('S'),
      receiveTime: time(this.now()),
      comment: comment ?? payment.comment,
    } satisfies Partial<PayOrderRecord>);
    if (tradeState.flowState === 'WAIT_PAY_EARNEST') {
      Object.assign(tradeState, { flowState: 'WAIT_PAY_TAIL', payState: 'PAID_EARNEST' });
    } else {
      Object.assign(tradeState, { payState: 'PAID', payTime: time(this.now()) });
    }
    this.tell(order, 'paid');
    if (tradeState.flowState === 'CONFIRMED') this.complete(order);
  }

  /** Pays out of what the customer holds with the shop: all of these orders, or none. */
  payFromBalance(customer: Customer, due: readonly Order[]): void {
    for (const order of due) this.openPayment(order);
    wallet.of(customer).check(due.reduce((sum, order) => sum + amountDue(order), 0));
    for (const order of due) {
      wallet.of(customer).spend(fundsFor.payment, amountDue(order), { businessId: order.id, at: this.now() });
      order.payWay = 'ADVANCE';
      this.pay(order, '余额支付');
    }
  }

  /** The customer says that a bank transfer is on its way. */
  fileSlip(order: Order, comment: string): void {
    const payment = this.payments.of(order).find(({ payOrderStatus }) => payOrderStatus === 1);
    if (!payment || order.tradeState.payState !== 'NOT_PAID') throw refused('该订单已提交过付款单或已付款');
    Object.assign(payment, { payOrderStatus: 2, payType: payType.offline, payOrderPrice: payment.totalPrice, receivableNo: this.number('S'), comment });
    order.tradeState.payState = 'UNCONFIRMED';
  }

  /** No such transfer came in. */
  refuseSlip(order: Order): void {
    const payment = this.payments.of(order).find(({ payOrderStatus }) => payOrderStatus === 2);
    if (!payment) throw refused('没有待确认的付款单');
    Object.assign(payment, { payOrderStatus: 1, payOrderPrice: undefined, receivableNo: undefined });
    Object.assign(order, { orderTimeOut: time(this.now() + hoursToPay(order) * HOUR) });
    order.tradeState.payState = 'NOT_PAID';
  }

  /** Opens or closes the time in which the balance of a booking sale can be paid. */
  setTailTime(order: Order, from: number, until: number): void {
    Object.assign(order.tradeState, { tailStartTime: time(from), tailEndTime: time(until) });
  }

  /** The customer has settled how to pay the balance of a booking sale. */
  openTail(order: Order, price: Pick<TradePrice, 'couponPrice' | 'points' | 'pointsPrice' | 'tailPrice'>, couponCodeIds: readonly string[]): void {
    const { tradeState } = order;
    if (tradeState.flowState !== 'WAIT_PAY_TAIL') throw refused('订单不在尾款支付阶段');
    const customer = this.ownerOf(order)!;
    points.of(customer).spend(pointsFor.order, price.points ?? 0, { orderNo: order.id }, this.now());
    for (const coupon of customer.coupons) {
      if (couponCodeIds.includes(coupon.couponCodeId)) Object.assign(coupon, { useStatus: 1, useDate: time(this.now()), orderCode: order.id });
    }
    this.coupons.set(order, couponCodeIds);
    // From here on the order costs what is really paid, and not the price before the deposit grew.
    const { earnestPrice = 0, deliveryPrice = 0 } = order.tradePrice;
    const totalPrice = money(earnestPrice + (price.tailPrice ?? 0));
    Object.assign(order.tradePrice, price, { totalPrice });
    const pointShares = shares(price.points ?? 0, order.tradeItems);
    order.tradeItems.forEach((line, place) => (line.points = pointShares[place]));
    spread(order.tradeItems, money(Math.max(0, totalPrice - deliveryPrice)));
    tradeState.flowState = 'AUDIT';
    order.orderTimeOut = tradeState.tailEndTime;
    this.askFor(order);
  }

  /** Sends what is left of the order, or the numbers named for some of its SKUs. */
  ship(order: Order, { numbers, logistics, reports }: { numbers?: ReadonlyMap<string, number>; logistics?: Logistics; reports?: TradeDeliverVO['testReportList'] } = {}): void {
    const { tradeState, tradeItems, gifts, consignee } = order;
    if (tradeState.flowState !== 'AUDIT' && tradeState.flowState !== 'DELIVERED_PART') throw refused('订单不能发货');
    if (tradeState.payState !== 'PAID' && order.paymentOrder === 'PAY_FIRST') throw refused('订单尚未付款，不能发货');
    const sent = (lines: readonly TradeItem[]) =>
      lines.flatMap((line) => {
        const left = line.num - (line.deliveredNum ?? 0);
        const num = Math.min(left, numbers?.get(line.skuId) ?? (numbers ? 0 : left));
        if (num <= 0) return [];
        line.deliveredNum = (line.deliveredNum ?? 0) + num;
        line.deliverStatus = line.deliveredNum < line.num ? 'PART_SHIPPED' : 'SHIPPED';
        const { skuId, skuNo, skuName, specDetails, pic, unit, price, oid } = line;
        return [{ skuId, skuNo, itemName: skuName, skuName, specDetails, pic, unit, price, oid, itemNum: num } satisfies ShippingItem];
      });
    const shippingItems = sent(tradeItems);
    if (!shippingItems.length) throw refused('请选择发货数量');
    const isAll = tradeItems.every((line) => line.deliveredNum === line.num);
    order.tradeDelivers.unshift({
      deliverId: this.number('D'),
      deliverTime: clockTime(this.now()),
      status: 'SHIPPED',
      reportDeliveryType: reports ? 1 : 0,
      consignee,
      logistics,
      shippingItems,
      // Gifts go with the last of the goods.
      giftItemList: isAll ? sent(gifts) : [],
      testReportList: reports,
    });
    Object.assign(tradeState, {
      flowState: isAll ? 'DELIVERED' : 'DELIVERED_PART',
      deliverStatus: isAll ? 'SHIPPED' : 'PART_SHIPPED',
      deliverTime: time(this.now()),
    });
    this.tell(order, 'shipped');
  }

  /** The goods have arrived. What is paid too is completed. */
  receive(order: Order): void {
    const { tradeState } = order;
    if (tradeState.flowState !== 'DELIVERED') throw refused('订单尚未全部发货，不能确认收货');
    Object.assign(tradeState, { flowState: 'CONFIRMED', autoConfirmTime: time(this.now()) });
    if (tradeState.payState === 'PAID') this.complete(order);
  }

  private complete(order: Order): void {
    Object.assign(order.tradeState, { flowState: 'COMPLETED', endTime: time(this.now()), finalTime: time(this.now()) });
    this.settlePoints(order);
    this.tell(order, 'completed');
  }

  /** A completed order brings a point for each 100 yuan, as long as these aren't paid back. */
  private settlePoints(order: Order): void {
    const customer = this.ownerOf(order);
    if (!customer || order.tradeState.flowState !== 'COMPLETED') return;
    const settled = this.settled.of(order);
    const own = points.of(customer);
    const due = Math.floor(this.kept(order) / 100);
    // Points that are spent already can't be taken back.
    own.add(pointsFor.completedOrder, Math.max(due - settled.earned, -own.balance), { orderNo: order.id }, this.now());
    settled.earned = due;
  }

  /** Money went back to the customer. */
  payBack(order: Order, amount: number): void {
    const settled = this.settled.of(order);
    settled.refunded = money(settled.refunded + amount);
    this.settlePoints(order);
  }

  /** The customer's own cancellation, as long as nothing was paid or sent. */
  cancel(order: Order): void {
    const { flowState, payState, deliverStatus } = order.tradeState;
    if (flowState === 'VOID') throw refused('订单已取消');
    if (flowState === 'CONFIRMED' || flowState === 'COMPLETED') throw refused('订单已完成，不能取消');
    if (deliverStatus !== 'NOT_YET_SHIPPED') throw refused('订单已发货，不能取消');
    if (payState === 'UNCONFIRMED') throw refused('付款正在确认中，不能取消');
    if (payState !== 'NOT_PAID') throw refused('订单已付款，请申请退款');
    this.end(order, '用户取消');
  }

  /** Ends an order of which nothing was sent: goods, points and coupons go back. Money is the returns' business. */
  end(order: Order, obsoleteReason: string): void {
    if (order.tradeState.deliverStatus !== 'NOT_YET_SHIPPED') throw refused('订单已发货或已作废');
    this.makeVoid(order, obsoleteReason, true);
  }

  /** What wasn't sent is paid back and stays with the shop. With goods at the customer's the order is completed. */
  endUnsent(order: Order): void {
    if (order.tradeState.deliverStatus !== 'PART_SHIPPED') {
      this.makeVoid(order, '已全额退款', false);
      return;
    }
    this.returnStock(unsent([...order.tradeItems, ...order.gifts]));
    order.tradeState.deliverStatus = 'SHIPPED';
    this.complete(order);
  }

  private makeVoid(order: Order, obsoleteReason: string, givesPointsBack: boolean): void {
    Object.assign(order.tradeState, { flowState: 'VOID', deliverStatus: 'VOID', obsoleteReason, endTime: time(this.now()) });
    this.returnStock(unsent([...order.tradeItems, ...order.gifts]));
    const customer = this.ownerOf(order);
    if (customer && givesPointsBack) points.of(customer).add(pointsFor.cancelledOrder, order.tradePrice.points ?? 0, { orderNo: order.id }, this.now());
    this.returnCoupons(order, customer);
    this.tell(order, 'cancelled');
  }

  /** A coupon that several orders share comes back with the last of them. */
  private returnCoupons(order: Order, customer?: Customer): void {
    if (!customer) return;
    const inUse = this.records.of(customer).flatMap((one) => (one.tradeState.flowState === 'VOID' ? [] : this.coupons.of(one)));
    for (const coupon of customer.coupons) {
      if (this.coupons.of(order).includes(coupon.couponCodeId) && !inUse.includes(coupon.couponCodeId)) {
        Object.assign(coupon, { useStatus: 0, useDate: undefined, orderCode: undefined });
      }
    }
  }

  /** Lines of completed orders that the customer hasn't evaluated yet. */
  toEvaluate = (customer: Customer): { order: Order; line: TradeItem }[] =>
    this.of(customer)
      .filter(({ tradeState }) => tradeState.flowState === 'COMPLETED')
      .flatMap((order) => order.tradeItems.flatMap((line) => (this.evaluated.of(order).has(line.skuId) ? [] : [{ order, line }])));

  /** A line is evaluated once. */
  evaluate(order: Order, skuId: string): void {
    const isOpen = this.toEvaluate(this.ownerOf(order)!).some((one) => one.order === order && one.line.skuId === skuId);
    if (!isOpen) throw refused('该商品已评价或订单尚未完成');
    this.evaluated.of(order).add(skuId);
  }

  private endIfOverdue(order: Order): void {
    const { payState, flowState, deliverStatus } = order.tradeState;
    // A balance is waited for once it is settled how to pay it.
    const isDue = payState === 'NOT_PAID' || (payState === 'PAID_EARNEST' && flowState === 'AUDIT');
    const waits = isDue && deliverStatus === 'NOT_YET_SHIPPED' && flowState !== 'VOID' && flowState !== 'INIT';
    if (waits && order.orderTimeOut && Date.parse(order.orderTimeOut) <= this.now()) this.end(order, '超时未付款，系统自动取消');
  }
}

/** Lines with the pieces that weren't sent yet. */
export const unsent = <Line extends Pick<TradeItem, 'num' | 'deliveredNum'>>(lines: readonly Line[]): Line[] =>
  lines.map((line) => ({ ...line, num: line.num - (line.deliveredNum ?? 0) })).filter(({ num }) => num > 0);

/** Splits a whole number over lines, by what they cost so far; together the shares come to it exactly. */
export function shares(whole: number, lines: readonly Pick<TradeItem, 'splitPrice'>[]): number[] {
  const sum = lines.reduce((all, { splitPrice = 0 }) => all + splitPrice, 0);
  let upTo = 0;
  let given = 0;
  return lines.map(({ splitPrice = 0 }) => {
    upTo += splitPrice;
    const share = sum ? Math.round((whole * upTo) / sum) - given : 0;
    given += share;
    return share;
  });
}

/** Gives each line its share of an amount. */
export function spread(lines: readonly TradeItem[], amount: number): void {
  const cents = shares(amount * 100, lines);
  lines.forEach((line, place) => (line.splitPrice = cents[place]! / 100));
}

export const orders = new State((shop: Shop) => new OrderBook(shop));
