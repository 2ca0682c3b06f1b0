/*
 * Keeps a shop's returns from application to payout, and works out which pieces, gifts, money and
 * points of an order can still go back. `apply` creates a return in `INIT`; the book's later
 * changes of state go through `move`, which tests the present state and then tells the followers.
 * Goods pass through `approve`, `deliver` and `receive` before `refund`, while money alone can be
 * refunded right after `approve`. What is left of an order isn't stored: it is worked out anew
 * from the order and its paid-back returns, which relies on an order having one open return at a
 * time.
 */
import dayjs from 'dayjs';

import { sameId } from '../../../api/ids';
import { payType } from '../../../api/orders/codes';
import type { TradeItem } from '../../../api/orders/records';
import type {
  RefundOrderResponse,
  ReturnApplyRequest,
  ReturnFlowState,
  ReturnItemVO,
  ReturnLogisticsVO,
  ReturnOrderVO,
  SnapshotLine,
} from '../../../api/returns/records';
import { giftsToReturn, refundShare, returnableLines } from '../../../api/returns/rules';
import { addZero } from '../../../core/money';
import { money } from '../../catalog/articles';
import type { Customer } from '../../customers';
import { Refusal } from '../../route';
import type { Shop } from '../../shop';
import { Records, State } from '../../state';
import { points, pointsFor } from '../points/ledger';
import { fundsFor, wallet } from '../wallet/ledger';
import { clockTime, orders, unsent, type Order } from './book';

/**
 * `apply` fills these four, so the book can read them without a fallback.
 */
export type Return = ReturnOrderVO & Required<Pick<ReturnOrderVO, 'returnItems' | 'returnGifts' | 'returnPrice' | 'returnPoints'>>;

/**
 * Keyed by the id that an application sends. Such whole-number keys are listed in rising order, so
 * the choices come out from 0 to 5.
 */
const reasons: Readonly<Record<string, string>> = {
  0: '商品与描述不符',
  1: '商品质量问题',
  2: '数量短缺或发错货',
  3: '施工计划变更',
  4: '不想要了',
  5: '其他',
};
const ways: Readonly<Record<string, string>> = { 0: '快递', 1: '自行送回', 2: '商家上门取货' };

/**
 * Gives a list of objects with one key each, such as `{ 0: '快递' }`, the same form that `chosen`
 * puts into a return.
 */
const choices = (texts: Readonly<Record<string, string>>) => Object.entries(texts).map(([id, text]) => ({ [id]: text }));
export const returnReasons = choices(reasons);
export const returnWays = choices(ways);

/** An application names its choice by the id alone. */
function chosen(texts: Readonly<Record<string, string>>, choice: object | null | undefined): Record<string, string> {
  // The value beside the id is ignored: `{ 1: 0 }` as a reason becomes `{ 1: '商品质量问题' }`. An empty
  // or absent choice yields an empty id, which neither table has. `hasOwn` keeps inherited names
  // like "toString" from passing as ids.
  const id = Object.keys(choice ?? {})[0] ?? '';
  if (!Object.hasOwn(texts, id)) throw refused('请选择退货原因和退货方式');
  return { [id]: texts[id]! };
}

const refused = (message: string): Refusal => new Refusal('K-050310', message);

type Follower = (shop: Shop, one: Return) => void;

/**
 * Shared by the books of all shops, which is why a follower is told the shop as well. A new
 * application isn't announced, only the moves after it.
 */
const followers: Follower[] = [];

/** As `followOrders`, for areas that have to do with how far returns have come. */
export const followReturns = (follower: Follower): unknown => followers.push(follower);

/**
 * States that no longer stand in the way of another application. `REFUND_FAILED` isn't one of
 * them, since such a refund can still be tried again.
 */
const ended: readonly ReturnFlowState[] = ['COMPLETED', 'REFUNDED', 'REJECT_RECEIVE', 'REJECT_REFUND', 'VOID'];

export const isGoods = ({ returnType }: Return): boolean => returnType === 'RETURN';

/**
 * Adds up one article over several lists of lines: two pieces in one return and one in another
 * make 3. No match gives 0.
 */
const sum = (lists: readonly (readonly ReturnItemVO[])[], skuId: string): number =>
  lists.flat().reduce((total, line) => total + (line.skuId === skuId ? line.num : 0), 0);

/** Returns of goods and of money alone. A refund gives back what the order took, as far as it is returned. */
class ReturnBook {
  private readonly records = new Records<Return>(({ id }) => id, '退单不存在');
  /**
   * Starts as an empty object, so that a return without a refund yet reads as `undefined` in
   * `refundOf`.
   */
  private readonly refunds = new State((_: Return): { record?: RefundOrderResponse } => ({}));
  /** How many deliveries the order had when it was applied for. */
  private readonly deliveries = new State((_: Return) => 0);
  private readonly book;

  constructor(private readonly shop: Shop) {
    this.book = orders.of(shop);
  }

  of = (customer: Customer): Return[] => this.records.of(customer).sort((a, b) => (a.id < b.id ? 1 : -1));
  find = (customer: Customer, rid: unknown): Return => this.records.find(customer, rid);
  /**
   * Sorted again after joining, since the lists come one customer after the other.
   */
  all = (): Return[] => this.shop.customers.list().flatMap((one) => this.of(one)).sort((a, b) => (a.id < b.id ? 1 : -1));

  /**
   * For callers that know no customer: searches everyone's returns, where `find` needs the owner.
   */
  byId(rid: unknown): Return {
    const one = this.all().find(({ id }) => id === rid);
    if (!one) throw refused('退单不存在');
    return one;
  }

  /**
   * Includes cancelled and rejected returns; callers filter by state themselves.
   */
  ofOrder = (order: Order): Return[] => this.all().filter(({ tid }) => tid === order.id);
  refundOf = (one: Return): RefundOrderResponse | undefined => this.refunds.of(one).record;

  /** How many pieces of a line are off the order: returned, or paid back before they were sent. */
  piecesBack = (order: Order, skuId: string): number => sum(this.paidBack(order).map(({ returnItems }) => returnItems), skuId);

  /**
   * Open, cancelled and rejected returns don't count, so their pieces and money stay with the
   * order.
   */
  private paidBack = (order: Order): Return[] =>
    this.ofOrder(order).filter(({ returnFlowState }) => returnFlowState === 'COMPLETED' || returnFlowState === 'REFUNDED');

  /** Those that brought goods back for good. */
  private goodsReturns = (order: Order): Return[] => this.paidBack(order).filter(isGoods);

  /** What goes back without goods: the whole order, or what of it wasn't sent. */
  private moneyAlone(order: Order): { lines: TradeItem[]; gifts: TradeItem[]; price: number; points: number } {
    const { tradeItems, gifts, tradePrice, tradeState } = order;
    const { totalPrice: price = 0, points: spent = 0 } = tradePrice;
    if (tradeState.deliverStatus !== 'PART_SHIPPED') return { lines: tradeItems, gifts, price, points: spent };
    // A line's share for its unsent pieces: 10 pieces for 100 with 4 delivered give 100 × 6 / 10 =
    // 60. Without a `deliveredNum` the whole line counts as unsent.
    const shareOf = (field: 'splitPrice' | 'points'): number =>
      tradeItems.reduce((total, line) => total + ((line[field] ?? 0) * (line.num - (line.deliveredNum ?? 0))) / line.num, 0);
    return { lines: unsent(tradeItems), gifts: unsent(gifts), price: money(shareOf('splitPrice')), points: Math.floor(money(shareOf('points'))) };
  }

  /** The order as an application starts from it: with what can still go back. */
  returnable(order: Order): Order {
    const done = this.goodsReturns(order);
    // Delivered pieces less those already back, and not below zero: 10 delivered and 3 returned
    // leave 7. It makes a copy, so the order's own line stays as it was.
    const withLeft = (line: TradeItem, gone: number): TradeItem => ({ ...line, canReturnNum: Math.max(0, (line.deliveredNum ?? 0) - gone) });
    const alone = this.moneyAlone(order);
    const tradePrice = { ...order.tradePrice, totalPrice: alone.price, points: alone.points };
    // With a part still unsent, only that part can go back, for money alone. Here the lines carry
    // just the unsent pieces, and all of those are returnable.
    if (order.tradeState.deliverStatus === 'PART_SHIPPED') {
      return { ...order, tradePrice, tradeItems: alone.lines.map((line) => ({ ...line, canReturnNum: line.num })), gifts: alone.gifts };
    }
    return {
      ...order,
      tradePrice,
      tradeItems: this.withRest(order, order.tradeItems.map((line) => withLeft(line, sum(done.map(({ returnItems }) => returnItems), line.skuId)))),
      gifts: order.gifts.map((line) => withLeft(line, sum(done.map(({ returnGifts }) => returnGifts), line.skuId))),
    };
  }

  /** Buyers take their shares of the lines' amounts in full cents: what that gained or lost so far is in the amounts of the rest. */
  private withRest(order: Order, lines: readonly TradeItem[]): TradeItem[] {
    // Counts the amount that was due, not `actualReturnPrice`, so a smaller payout agreed for one
    // return isn't made up for by the next.
    const paid = this.paidBack(order).reduce((total, { returnPrice }) => total + (returnPrice.totalPrice ?? 0), 0);
    const rest = money(lines.reduce((total, { splitPrice = 0 }) => total + splitPrice, 0) - paid);
    const due = lines.reduce((total, { splitPrice = 0, canReturnNum = 0, num }) => total + (splitPrice * canReturnNum) / num, 0);
    // Three pieces for 100, one of them returned for 33.33: the rest is 66.67, but two thirds of
    // 100 are 66.666…. The line's amount is scaled to about 100.005, so that its two remaining
    // pieces come to 66.67. Where nothing is due, 0 avoids a division by zero.
    return lines.map((line) => ({ ...line, splitPrice: due ? ((line.splitPrice ?? 0) * rest) / due : 0 }));
  }

  /** Why nothing of an order can be returned now. */
  refusalOf(order: Order): string | undefined {
    const { flowState, payState } = order.tradeState;
    if (payState !== 'PAID') return '订单尚未付款，无需退款';
    if (flowState === 'VOID') return '订单已作废';
    // A second open return could claim the same pieces, because `paidBack` leaves out open ones.
    const isOpen = this.ofOrder(order).some(({ returnFlowState }) => !ended.includes(returnFlowState));
    return isOpen ? '该订单关联了处理中的退单，不可再次申请' : undefined;
  }

  check(order: Order): void {
    const refusal = this.refusalOf(order);
    if (refusal) throw refused(refusal);
  }

  /** The order's lines with the numbers that are to go back; "K-050001" for one that can't, or is named twice. */
  picked(order: Order, wanted: readonly Pick<TradeItem, 'skuId' | 'num'>[]): SnapshotLine[] {
    const lines = returnableLines(this.returnable(order).tradeItems);
    return wanted.map(({ skuId, num }, place) => {
      // The first naming of an article counts; a second one finds no line and is refused, or the
      // two together could exceed what is left.
      const isFirst = wanted.findIndex((one) => one.skuId === skuId) === place;
      const line = isFirst && lines.find((one) => one.skuId === skuId);
      // The number must be whole, at least 1 and within the line's returnable pieces. An empty
      // list passes through as empty, so `apply` tests for that itself.
      if (!line || !Number.isInteger(num) || num < 1 || num > line.num) throw new Refusal('K-050001', '存在不可退商品');
      return { ...line, num, skuChecked: true };
    });
  }

  /** What is due for lines that go back. Points: their share with all that went before them, or some would get lost in between. */
  worth(order: Order, wanted: readonly Pick<TradeItem, 'skuId' | 'num'>[]): { price: number; points: number } {
    const now = this.picked(order, wanted);
    // Counts all pieces that are back, this time's included, and later takes off the points
    // already given. With 10 points on 3 pieces returned singly, that gives 3, then 6 − 3 = 3,
    // then 10 − 6 = 4. Rounding each piece down by itself would give 9.
    const points = this.returnable(order).tradeItems.reduce((total, line) => {
      const back = line.num - (line.canReturnNum ?? 0) + sum([now], line.skuId);
      return total + ((line.points ?? 0) * back) / line.num;
    }, 0);
    const given = this.paidBack(order).reduce((total, { returnPoints }) => total + (returnPoints.applyPoints ?? 0), 0);
    return { price: Number(addZero(refundShare(now).price)), points: Math.floor(money(points)) - given };
  }

  /** Gifts that the order no longer earns without these goods. */
  private dueGifts(order: Order, chosen: readonly SnapshotLine[]): ReturnItemVO[] {
    // Earlier goods returns are passed along with the lines chosen now, so that gifts are judged
    // by all that leaves the order. Gifts with nothing to return are dropped.
    const { tradeItems: lines, gifts, tradeMarketings: marketings } = order;
    return giftsToReturn(gifts, { marketings, lines, returns: this.goodsReturns(order), chosen }).filter(({ num }) => num > 0);
  }

  /** With goods only of a completed order, else of the whole amount. Every sum is worked out here again. */
  apply(order: Order, request: ReturnApplyRequest, withGoods: boolean): Return {
    // Every test runs before the return is added, so a refused application leaves no record
    // behind.
    this.check(order);
    const customer = this.book.ownerOf(order)!;
    // Both mismatches are refused: goods before the order is completed, and money alone after it.
    if (withGoods !== (order.tradeState.flowState === 'COMPLETED')) throw refused(withGoods ? '订单完成后才能退货' : '订单已完成，请申请退货');
    const lines = withGoods ? this.picked(order, request.returnItems ?? []) : [];
    if (withGoods && !lines.length) throw refused('请填写退货数量');
    // Money alone takes its lines and amounts from the order, so `returnItems` of such a request
    // has no effect.
    const alone = this.moneyAlone(order);
    const { price: totalPrice, points: applyPoints } = withGoods ? this.worth(order, lines) : alone;
    // Two cents of leeway for the client's rounding: 33.34 against 33.33 passes, 33.30 doesn't.
    // What gets stored is the amount worked out here.
    if (Math.abs(totalPrice - Number(request.returnPrice?.totalPrice)) > 0.02) throw refused('退款金额有误，请重新申请');
    const description = String(request.description ?? '').trim();
    if (!description || description.length > 100) throw refused('请填写退货说明');

    const { supplier, buyer, consignee, payInfo } = order;
    // The lines and gifts are the return's own copies, and at most ten images are kept. A reason
    // or way that `chosen` refuses throws before `add` is called.
    const one = this.records.add(customer, {
      id: this.book.number('R'),
      tid: order.id,
      returnFlowState: 'INIT',
      returnType: withGoods ? 'RETURN' : 'REFUND',
      returnReason: chosen(reasons, request.returnReason),
      returnWay: withGoods ? chosen(ways, request.returnWay) : undefined,
      description,
      images: (Array.isArray(request.images) ? request.images : []).slice(0, 10).map(String),
      returnItems: withGoods ? lines : alone.lines.map((line) => ({ ...line })),
      returnGifts: withGoods ? this.dueGifts(order, lines) : alone.gifts.map((line) => ({ ...line })),
      returnPrice: { totalPrice, applyStatus: false, applyPrice: 0 },
      returnPoints: { applyPoints },
      company: { storeId: supplier.storeId, storeName: supplier.storeName, companyType: supplier.isSelf ? 0 : 1, companyInfoId: supplier.supplierId, supplierName: supplier.supplierName },
      buyer,
      consignee,
      platform: 'CUSTOMER',
      payType: payInfo.payTypeId,
      createTime: dayjs(this.book.now()).format(),
    });
    // `refund` compares this with the count at that time, to notice goods that were sent in
    // between.
    this.deliveries.set(one, order.tradeDelivers.length);
    return one;
  }

  /**
   * Tests the present state first, so a refused move changes nothing. `more` is written before the
   * new state and can't override it.
   */
  private move(one: Return, from: readonly ReturnFlowState[], to: ReturnFlowState, more: Partial<Return> = {}): void {
    if (!from.includes(one.returnFlowState)) throw refused('退单状态已变化，请刷新后再试');
    Object.assign(one, more, { returnFlowState: to });
    // Runs within the call, after the state is set. In `refund` that is before points, money and
    // stock are booked.
    for (const follower of followers) follower(this.shop, one);
  }

  /**
   * Possible until the seller approves. It ends in the same state whether the buyer withdraws or
   * the seller declines; the reason tells them apart.
   */
  cancel = (one: Return, rejectReason: string): void => this.move(one, ['INIT'], 'VOID', { rejectReason });

  /** The seller agrees; money alone can be refunded from here on. */
  approve(one: Return): void {
    // Goods get no refund record yet, which keeps them from being refunded before `receive`.
    this.move(one, ['INIT'], 'AUDIT');
    if (!isGoods(one)) this.openRefund(one);
  }

  deliver = (one: Return, returnLogistics: ReturnLogisticsVO): void => {
    if (!isGoods(one)) throw refused('该退单无需寄回商品');
    this.move(one, ['AUDIT'], 'DELIVERED', { returnLogistics });
  };

  /** The goods are back with the seller. */
  receive(one: Return): void {
    this.move(one, ['DELIVERED'], 'RECEIVED');
    this.openRefund(one);
  }

  refuseGoods = (one: Return, rejectReason: string): void => this.move(one, ['DELIVERED'], 'REJECT_RECEIVE', { rejectReason });

  /**
   * Copies the amounts that are due into a new record. `refund` and `refuseRefund` fill in the
   * outcome later.
   */
  private openRefund(one: Return): void {
    const order = this.book.byId(one.tid);
    this.refunds.set(one, {
      record: {
        refundId: this.book.number('F'),
        returnOrderCode: one.id,
        refundStatus: 0,
        payType: one.payType,
        returnPrice: one.returnPrice.totalPrice,
        returnPoints: one.returnPoints.applyPoints,
        customerId: order.buyer.id,
        customerName: order.buyer.name,
        supplierName: order.supplier.supplierName,
        createTime: dayjs(this.book.now()).format(),
      },
    });
  }

  refuseRefund(one: Return, refuseReason: string): void {
    this.checkRefundable(one);
    // `AUDIT` is there for money alone. Goods in that state have no refund record and were stopped
    // by the check above, which also makes the `!` below hold.
    this.move(one, ['AUDIT', 'RECEIVED', 'REFUND_FAILED'], 'REJECT_REFUND');
    Object.assign(this.refundOf(one)!, { refundStatus: 3, refuseReason });
  }

  /** The bank sent the money back; it can be tried again. */
  failRefund(one: Return): void {
    this.checkRefundable(one);
    // Leaves the refund record in place, so `refund` or `refuseRefund` can follow from
    // `REFUND_FAILED`.
    this.move(one, ['AUDIT', 'RECEIVED'], 'REFUND_FAILED', { refundFailedReason: '银行退回，请稍后重试' });
  }

  private checkRefundable(one: Return): void {
    if (!this.refundOf(one)) throw refused('商品尚未退回，不能退款');
  }

  /** Pays back, the whole amount unless the seller names a smaller one. Goods and points go where they came from. */
  refund(one: Return, amount = one.returnPrice.totalPrice ?? 0): void {
    this.checkRefundable(one);
    // Written as a negation so that `NaN` is refused too: any comparison with it is false. Zero is
    // allowed.
    if (!(amount >= 0 && amount <= (one.returnPrice.totalPrice ?? 0))) throw refused('退款金额不能超过应退金额');
    const order = this.book.byId(one.tid);
    if (amount > this.book.kept(order)) throw refused('退款金额不能超过已付金额');
    // The lines and the amount of money alone were fixed when it was applied for. If 1 delivery
    // was counted then and there are 2 now, they no longer match what is unsent.
    if (!isGoods(one) && this.deliveries.of(one) !== order.tradeDelivers.length) throw refused('申请后又有商品发出，请拒绝退款，由买家重新申请');
    // Comes after all checks and before anything is paid. A second call finds `COMPLETED` and is
    // refused, so nothing is paid out twice.
    this.move(one, ['AUDIT', 'RECEIVED', 'REFUND_FAILED'], 'COMPLETED', { finishTime: dayjs(this.book.now()).format() });
    const customer = this.book.ownerOf(order);
    const applied = one.returnPoints.applyPoints ?? 0;
    one.returnPrice.actualReturnPrice = amount;
    // The points go back in full, even when the seller pays a smaller amount.
    one.returnPoints.actualPoints = applied;
    const fromBalance = order.payWay === 'ADVANCE';
    const isOnline = sameId(order.payInfo.payTypeId, payType.online);
    Object.assign(this.refundOf(one)!, {
      refundStatus: 2,
      actualReturnPrice: amount,
      actualReturnPoints: applied,
      refundBillCode: this.book.number('S'),
      refundBillTime: dayjs(this.book.now()).format(),
      returnAccountName: isOnline ? undefined : '中国建设银行 11050163880000000123',
      customerAccountName: fromBalance ? '平台余额' : isOnline ? '原支付账户' : undefined,
      comment: '已退款，请注意查收',
    } satisfies Partial<RefundOrderResponse>);
    if (customer) {
      points.of(customer).add(pointsFor.returned, applied, { returnOrderNo: one.id }, this.book.now());
      // Only an order paid from the balance gets its money booked to the wallet; the points above
      // go back however it was paid.
      if (fromBalance) wallet.of(customer).add(fundsFor.refund, amount, { businessId: one.id, at: this.book.now() });
    }
    this.book.payBack(order, amount);
    // Returned goods and gifts go into stock again. With money alone nothing comes back, so what
    // was still to be sent is ended instead.
    if (isGoods(one)) this.book.returnStock([...one.returnItems, ...one.returnGifts]);
    else this.book.endUnsent(order);
  }
}

export const returns = new State((shop: Shop) => new ReturnBook(shop));

/** How a return got as far as its shipping note says. */
export const shippedNow = (code: string, company: string, no: string, at: number): ReturnLogisticsVO => ({ code, company, no, createTime: clockTime(at) });
