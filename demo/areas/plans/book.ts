import dayjs from 'dayjs';

import { sameId } from '../../../api/ids';
import { supplierType, type SupplierType } from '../../../api/orders/codes';
import type { RequirementLine, RequirementOrder, Vehicle, Waybill } from '../../../api/orders/projects';
import type { TradeItem, TradeVO } from '../../../api/orders/records';
import type { CallOffRequest, RequireEvaluateVO } from '../../../api/plans/records';
import { money } from '../../catalog/articles';
import type { Customer } from '../../customers';
import { plain } from '../../form';
import { Refusal } from '../../route';
import type { Shop } from '../../shop';
import { State } from '../../state';
import { clockTime, isPast, orders, type Order } from '../orders/book';
import { carrierNames, truck } from './fleet';
import { past } from './past';

/** A call-off as the shop keeps it. */
export interface CallOff extends RequirementOrder, Pick<CallOffRequest, 'vendorId' | 'vendorAddressId'> {
  requireSkuItemList: RequirementLine[];
  /**
   * Empty until the first truck is loaded. Its length is the number of the next truck.
   */
  tmsLogistics: Vehicle[];
}

const refused = (message: string): Refusal => new Refusal('K-060020', message);

/**
 * Goods of such a call-off are free again for the order. A completed one is not over in this
 * sense: its goods stay taken.
 */
const isOver = ({ requireStatus }: RequirementOrder): boolean => requireStatus === 'CANCELED' || requireStatus === 'REJECTED';

/** Goods of each kind come from a works of their own. */
const vendorOf = ({ storeId, cateId }: TradeItem): Pick<TradeItem, 'vendorId' | 'vendorAddressId'> => ({
  vendorId: `V${storeId}${cateId}`,
  vendorAddressId: `V${storeId}${cateId}A`,
});

/** Whole and above 0, as a number or as typed: "007". */
const quantity = (num: unknown): number => ((typeof num === 'string' || typeof num === 'number') && /^\d{1,6}$/.test(String(num)) ? Number(num) : 0);

/** Settled later and called off bit by bit. */
export const isCalledOff = ({ supplier, settlementType }: Order): boolean =>
  settlementType === 'SETTLE_NEXT' && ([supplierType.materials, supplierType.parts] as (SupplierType | undefined)[]).includes(supplier.supplierType);

/** Parts of orders that buyers have called off, and the trucks that bring them. */
class CallOffBook {
  private readonly ofOrder: State<Order, CallOff[]>;
  /**
   * Found by the line object, not by an id. A change makes new line objects, but it is allowed
   * only before approval, when no line has a waybill yet.
   */
  private readonly waybills = new State((_: RequirementLine): Waybill[] => []);
  private readonly evaluations = new WeakMap<RequirementOrder, RequireEvaluateVO>();

  constructor(private readonly shop: Shop) {
    // Made here and not at the field, because the starting list of an order needs both the shop
    // and this book.
    this.ofOrder = new State((order) => past(shop, this, order));
  }

  /** The newest first. */
  of = (order: Order): CallOff[] => this.ofOrder.of(order);

  find(customer: Customer, oid: unknown, requireId: unknown): CallOff {
    // The order is looked up among the customer's own first, so the number of somebody else's
    // call-off finds nothing.
    const found = this.of(orders.of(this.shop).find(customer, oid)).find((one) => one.requireId === requireId);
    if (!found) throw refused('要货单不存在');
    return found;
  }

  byId(requireId: unknown): CallOff {
    // Knows no customer and searches everybody's call-offs, as the operator's desk needs. Requests
    // of buyers have to go through find.
    const found = this.all().find((one) => one.requireId === requireId);
    if (!found) throw refused('要货单不存在');
    return found;
  }

  /** Of all customers, the newest first. */
  all = (): CallOff[] => orders.of(this.shop).all().filter(isCalledOff).flatMap(this.of).sort((a, b) => (a.requireId < b.requireId ? 1 : -1));

  /** How much of a line can still be called off; what `except` holds counts as free. */
  private left(order: Order, { skuNo, num }: TradeItem, except?: CallOff): number {
    // A line of 100 with call-offs of 30 waiting and 20 canceled has 70 left. When the one of 30
    // is itself being changed, it is passed as except and all 100 are free. The comparison is by
    // object, so except must come from this book.
    const taken = this.of(order).filter((one) => one !== except && !isOver(one)).flatMap(({ requireSkuItemList }) => requireSkuItemList);
    return num - taken.reduce((sum, line) => sum + (line.skuNo === skuNo ? line.num : 0), 0);
  }

  /** The order as its plan pages see it. */
  planOf(order: Order): TradeVO {
    // In the copy, num turns from the ordered amount into what can still be called off. The order
    // itself keeps its num.
    const tradeItems = order.tradeItems.map((line) => ({ ...line, ...vendorOf(line), num: Math.max(0, this.left(order, line)) }));
    // Once every line is used up, the plan page offers no further call-off, even if the order
    // allows them.
    const isShowRequire = !!order.isShowRequire && tradeItems.some(({ num }) => num > 0);
    return { ...order, tradeItems, isShowRequire, requireItemList: this.of(order) };
  }

  private contentOf(order: Order, { requireSkuItemList, demandDate, vendorId, vendorAddressId }: Partial<CallOffRequest>, present?: CallOff) {
    // Builds new lines and throws at the first bad one. Nothing is stored here, so add and change
    // can call it before they touch anything.
    const lines = (Array.isArray(requireSkuItemList) ? requireSkuItemList : []).map((item): RequirementLine => {
      const line = order.tradeItems.find(({ skuNo }) => skuNo === item?.skuNo);
      if (!line) throw refused('商品不在订单中');
      const wanted = quantity(item.num);
      const left = this.left(order, line, present);
      // Amounts such as "1.5", "-2" or an empty text have become 0 in quantity and end here too.
      if (!wanted) throw refused('请填写要货数量');
      if (wanted > left) throw refused(`${line.skuName}最多还可要货${left}${line.unit ?? ''}`);
      return lineOf(line, wanted);
    });
    if (!lines.length) throw refused('请选择商品');
    // dayjs takes undefined for the present moment, so a missing date would pass as valid. NaN
    // makes it invalid instead.
    const date = dayjs(typeof demandDate === 'string' ? demandDate : NaN);
    if (!date.isValid()) throw refused('请选择配送时间');
    return { requireSkuItemList: lines, deliveryDate: clockTime(date.valueOf()), ...plain({ vendorId, vendorAddressId }, { vendorId: '', vendorAddressId: '' }) };
  }

  add(order: Order, request: Partial<CallOffRequest>): CallOff {
    if (!isCalledOff(order) || !order.isShowRequire) throw refused('该订单不能添加要货单');
    const content = this.contentOf(order, request);
    if (isPast(content.deliveryDate)) throw refused('配送时间已过，请重新选择');
    // The number is drawn only after all checks, so a refused request uses none up.
    const one: CallOff = { requireId: orders.of(this.shop).number('Y'), oid: order.id, requireStatus: 'WAIT_CHECK', tmsLogistics: [], ...content };
    // Goes to the front of the stored list, which keeps it newest first.
    this.of(order).unshift(one);
    return one;
  }

  /** The customer may change and cancel what the seller hasn't looked at. */
  change(order: Order, one: CallOff, request: Partial<CallOffRequest>): void {
    if (one.requireStatus !== 'WAIT_CHECK') throw refused('要货单已审核，不能修改');
    // If contentOf throws, the call-off stays as it was. Its id, order and status aren't part of
    // the content and survive the change.
    Object.assign(one, this.contentOf(order, request, one));
  }

  cancel(one: CallOff): void {
    if (one.requireStatus !== 'WAIT_CHECK') throw refused('要货单已审核，不能取消');
    one.requireStatus = 'CANCELED';
  }

  approve(one: CallOff): void {
    if (one.requireStatus !== 'WAIT_CHECK') throw refused('要货单已审核');
    one.requireStatus = 'HANDLING';
    // From here on load moves amounts from surplusNum to transportNum. Before approval neither is
    // set by this book.
    for (const line of one.requireSkuItemList) Object.assign(line, { transportNum: 0, surplusNum: line.num });
  }

  refuse(one: CallOff, rejectReason: string): void {
    if (one.requireStatus !== 'WAIT_CHECK') throw refused('要货单已审核');
    Object.assign(one, { requireStatus: 'REJECTED', rejectReason });
  }

  /** Loads a truck with its share of what is left, when so many trucks are to bring it. */
  load(order: Order, one: CallOff, trucks: number): void {
    if (one.requireStatus !== 'HANDLING') throw refused('要货单不能发货');
    const book = orders.of(this.shop);
    const number = one.tmsLogistics.length;
    // The end of the id shifts where the round of drivers starts: an id ending in 042 asks for
    // number 42 with its first truck and 43 with its second. The truck is listed before the lines
    // are shared out.
    one.tmsLogistics.push(truck(Number(one.requireId.slice(-3)) + number, book.now()));
    for (const line of one.requireSkuItemList) {
      const { surplusNum = 0, transportNum = 0 } = line;
      const tons = money(surplusNum / trucks);
      // A line with nothing left gets no waybill for this truck.
      if (!tons) continue;
      Object.assign(line, { transportNum: money(transportNum + tons), surplusNum: money(surplusNum - tons) });
      this.waybills.of(line).push({ transporterNo: book.number('T'), transporterName: carrierNames[number % carrierNames.length], transporterNoState: 1 });
      const ordered = order.tradeItems.find(({ skuNo }) => skuNo === line.skuNo);
      // The order's line sums up what was sent over all its call-offs, while the line above counts
      // for this one alone.
      if (ordered) ordered.transportNum = money((ordered.transportNum ?? 0) + tons);
    }
    // Tested after each truck, so the last one closes the call-off and any further load is
    // refused.
    if (one.requireSkuItemList.every(({ surplusNum }) => !surplusNum)) one.requireStatus = 'DELIVERED';
  }

  /** Sends all that is left. */
  ship(order: Order, one: CallOff, trucks: number): void {
    // The divisor counts down so that the shares come out equal: 12 tons by 3 trucks are 12/3,
    // then 8/2, then 4/1. The last truck divides by 1 and thus takes what rounding has left over.
    for (let left = trucks; left > 0; left -= 1) this.load(order, one, left);
  }

  /** Everything has arrived. Deliveries of building materials are evaluated next. */
  receive(order: Order, one: CallOff): void {
    if (one.requireStatus !== 'DELIVERED') throw refused('要货单尚未全部发货，不能确认收货');
    // Materials with another deliverWay, and parts, are completed at once and can't be evaluated.
    const isEvaluated = order.supplier.supplierType === supplierType.materials && order.deliverWay === 1;
    one.requireStatus = isEvaluated ? 'TODO_EVALUATE' : 'COMPLETED';
    for (const line of one.requireSkuItemList) {
      const waybills = this.waybills.of(line);
      // What was sent is spread evenly over the waybills, whatever each truck carried: 30 on 3
      // waybills gives 10 each. Without waybills the loop doesn't run, so nothing is divided by 0.
      for (const waybill of waybills) Object.assign(waybill, { transporterNoState: 5, receiveCheckNum: money((line.transportNum ?? 0) / waybills.length) });
    }
  }

  waybillsOf = (one: CallOff, skuNo: unknown): Waybill[] => {
    const line = one.requireSkuItemList.find((own) => own.skuNo === skuNo);
    // An unknown SKU gives an empty list and no refusal.
    return line ? this.waybills.of(line) : [];
  };

  evaluate(one: CallOff, said: RequireEvaluateVO): void {
    if (one.requireStatus !== 'TODO_EVALUATE') throw refused('要货单不能评价或已评价');
    const stars = [said.timeliness, said.speciality, said.quality];
    // Each of the three ratings has to be a whole number from 1 to 5, and the text must not be
    // empty.
    if (!stars.every((count) => Number.isInteger(count) && count >= 1 && count <= 5) || !said.content) throw refused('请完成评价');
    this.evaluations.set(one, said);
    one.requireStatus = 'COMPLETED';
  }

  evaluationOf = (customer: Customer, requireId: unknown): RequireEvaluateVO | undefined => {
    // Searches only the customer's own orders. Unlike find it doesn't throw: an unknown call-off
    // and one not evaluated yet both give undefined.
    const own = orders.of(this.shop).of(customer).filter(isCalledOff).flatMap(this.of).find((one) => sameId(one.requireId, String(requireId)));
    return own && this.evaluations.get(own);
  };
}

export type { CallOffBook };

/**
 * The total is for the amount called off, not the amount ordered: a price of 12.5 and 4 pieces
 * make 50. A line without a price keeps it undefined but has a total of 0.
 */
export const lineOf = (line: TradeItem, num: number): RequirementLine => ({
  oid: line.oid,
  skuNo: line.skuNo!,
  goodsInfoName: line.skuName,
  specDetails: line.specDetails,
  image: line.pic,
  unit: line.unit,
  num,
  price: line.levelPrice,
  totalPrice: money((line.levelPrice ?? 0) * num),
});

export const callOffs = new State((shop: Shop) => new CallOffBook(shop));
