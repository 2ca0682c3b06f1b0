/*
 * Holds the declarations of each concrete order and takes them from being written to the rating of
 * their trucks. An order's list starts with what past makes up for it; later ones are written by
 * add and put into the list by the caller. From there the status leads the way: approve, plan,
 * then leave and arrive for one truck after the other, and rate for a truck that has arrived. The
 * methods change the declaration and truck objects in place, so whoever holds one sees its current
 * state.
 */
import dayjs from 'dayjs';

import type { DeclareBase, DeclareHead, DeclareOrderRequest, DeclareOrderVO, TransportPlanVO, TransportRating } from '../../../api/declarations/records';
import { isDeclarationOpen } from '../../../api/declarations/rules';
import { sameId } from '../../../api/ids';
import { supplierType } from '../../../api/orders/codes';
import { money } from '../../catalog/articles';
import type { Customer } from '../../customers';
import { plain } from '../../form';
import { Refusal } from '../../route';
import type { Shop } from '../../shop';
import { State } from '../../state';
import { clockTime, isPast, orders, type Order } from '../orders/book';
import { truck } from '../plans/fleet';
import { past } from './past';

/** A declaration as the shop keeps it. */
export type Declaration = DeclareOrderVO & { status: number; skuNum: number };

/**
 * All refusals of this book share one code, so callers can tell them apart by the message alone.
 */
const refused = (message: string): Refusal => new Refusal('K-070010', message);

const isConcrete = ({ supplier }: Order): boolean => supplier.supplierType === supplierType.concrete;

/** Void, refused, cancelled: what they held can be declared again. */
const withdrawn: readonly number[] = [6, 7, 8];

/** Above 0, with one decimal at most. */
const volumeOf = (value: unknown): number => (/^\d{1,6}(\.\d)?$/.test(String(value)) ? Number(value) : 0);

/** Pours that buyers have called off of their concrete orders, and the trucks that bring them. */
class DeclarationBook {
  /**
   * Callers add to the front of the array they get from here, so it has to be the same array at
   * each look.
   */
  private readonly ofOrder: State<Order, Declaration[]>;
  /**
   * Keyed by the declaration object itself, so a copy with the same id would not lead to the
   * trucks. Before plan has run the list is empty.
   */
  private readonly trucks = new State((_: Declaration): TransportPlanVO[] => []);
  /** Orders that belong to the buyer's employer: to look at. */
  readonly ofEmployers = new WeakSet<Order>();
  /**
   * Raised before it is used, so the first id is 5001. Ids grow in the order of writing, and all()
   * sorts by them.
   */
  private count = 5000;

  /**
   * The book hands itself to past, which writes, approves and plans through the same methods as
   * later callers do.
   */
  constructor(private readonly shop: Shop) {
    this.ofOrder = new State((order) => (isConcrete(order) ? past(shop, this, order) : []));
  }

  /** The newest first. */
  of = (order: Order): Declaration[] => this.ofOrder.of(order);

  /**
   * The newest come first only within one order; unlike all(), this does not sort across orders.
   * As of is an arrow function in a field, it can be passed to flatMap without losing this.
   */
  ofCustomer = (customer: Customer): Declaration[] => orders.of(this.shop).of(customer).filter(isConcrete).flatMap(this.of);

  /** Of all customers, the newest first. */
  all = (): Declaration[] => orders.of(this.shop).all().filter(isConcrete).flatMap(this.of).sort((a, b) => Number(b.id) - Number(a.id));

  trucksOf = (one: Declaration): TransportPlanVO[] => this.trucks.of(one);

  /**
   * Searches only the customer's own orders, so a declaration of somebody else is refused just
   * like one that does not exist.
   */
  find(customer: Customer, declareId: unknown): Declaration {
    const found = this.ofCustomer(customer).find((one) => sameId(one.declareId, String(declareId)));
    if (!found) throw refused('报单不存在');
    return found;
  }

  /**
   * Looks through the orders of all customers, so it suits the operator's desk; calls made for a
   * buyer go through find.
   */
  byId(declareId: unknown): Declaration {
    const found = this.all().find((one) => sameId(one.declareId, String(declareId)));
    if (!found) throw refused('报单不存在');
    return found;
  }

  findTruck(customer: Customer, transportId: unknown): TransportPlanVO {
    const found = this.ofCustomer(customer).flatMap(this.trucksOf).find((one) => sameId(one.transportId, String(transportId)));
    if (!found) throw refused('运输记录不存在');
    return found;
  }

  /** What can still be declared. Each line of an order that is paid first goes out whole, and once. */
  private openLines(order: Order): Order['tradeItems'] {
    // An order that is settled later can be declared again and again, so its lines never run out.
    if (order.settlementType === 'SETTLE_NEXT') return order.tradeItems;
    // Counts declarations in any state but 6, 7 and 8. Once one is refused or cancelled, its line
    // is open again without further bookkeeping.
    const taken = this.of(order).filter(({ status }) => !withdrawn.includes(status));
    return order.tradeItems.filter(({ skuNo }) => !taken.some((one) => one.skuNo === skuNo));
  }

  /** Declarations may be added to a running order, whoever looks at it. */
  private isOpen(order: Order): boolean {
    const { flowState, payState } = order.tradeState;
    // An unpaid order counts as running only if it is settled later; any other has to be PAID
    // first.
    const isRunning = flowState !== 'VOID' && flowState !== 'COMPLETED' && (payState === 'PAID' || order.settlementType === 'SETTLE_NEXT');
    return isRunning && this.openLines(order).length > 0;
  }

  /**
   * An employee gets the same isShowAddDecl as the buyer would; that they may not declare is told
   * by isEmployee and enforced in contentOf.
   */
  headOf = (order: Order): DeclareHead => ({
    orderCode: order.id,
    isShowAddDecl: isConcrete(order) && this.isOpen(order),
    isEmployee: this.ofEmployers.has(order) ? 1 : 0,
    tradeVO: order,
  });

  /** One goods is declared at a time. In an order that is settled later any other can take its place. */
  baseOf(order: Order, declaration?: Declaration): DeclareBase {
    // While a declaration of an order that is paid first is being changed, its line is already
    // taken by that very declaration and so missing from openLines. That is why it is looked up in
    // the order itself.
    const isSwitched = order.settlementType === 'SETTLE_NEXT';
    const own = order.tradeItems.find(({ skuNo }) => skuNo === declaration?.skuNo);
    return {
      orderCode: order.id,
      tradeVO: { ...order, tradeItems: !isSwitched && own ? [own] : this.openLines(order).slice(0, 1) },
      goodsInfoVOS: isSwitched ? order.tradeItems.flatMap(({ skuId }) => this.shop.catalog.sku(skuId) ?? []) : undefined,
      declareOrderVOList: declaration && [declaration],
    };
  }

  /**
   * Checks and builds the part of a declaration that the buyer decides, for write and change
   * alike. It changes nothing itself, so a refusal leaves everything as it was.
   */
  private contentOf(order: Order, body: Partial<DeclareOrderRequest>) {
    if (this.ofEmployers.has(order)) throw refused('您没有报单权限');
    const told = plain(body as Declaration, {
      position: '', pourType: 0, pumpTruckModel: 0, customModel: '', slump: 0, impermeability: 0, drought: 0, stone: 0, alkali: 0, specialRequire: '',
      specialRequireName: '', swell: '', antifreeze: '', mortar: 0, useTruck: 0, registrant: '', registrantPhone: '', remark: '',
    });
    // The line tells which part of the order is declared, and the goods tell what is poured. They
    // differ when a buyer picks another goods, or when only a skuId is sent: then the line is the
    // first one. An order without lines would fail here.
    const line = order.tradeItems.find(({ skuNo }) => skuNo === body.skuNo) ?? order.tradeItems[0]!;
    const goods = order.tradeItems.find(({ skuId }) => sameId(skuId, body.skuId)) ?? line;
    // For an order that is paid first the volume sent is ignored: 99 sent for a line of 10 is kept
    // as 10. Otherwise '20.5' becomes 20.5, and '20.55' becomes 0 and is refused below.
    const skuNum = order.settlementType === 'SETTLE_NEXT' ? volumeOf(body.skuNum) : line.num;
    // dayjs takes undefined for the present moment. NaN makes a missing time invalid instead, so
    // that it is refused.
    const time = dayjs(typeof body.deliveryTime === 'string' ? body.deliveryTime : NaN);
    if (!skuNum || !told.position || !told.slump || !told.registrant || !told.registrantPhone || !time.isValid()) throw refused('请完善报单信息');
    const { skuId, skuName, specDetails, pic, unit, originalPrice: price } = goods;
    // A field that comes without a value is empty from now on.
    const emptied = { pumpTruckModel: undefined, customModel: undefined, remark: undefined };
    // The emptied fields come first so that told can fill them. In a change, Object.assign copies
    // undefined as well and so wipes the old value.
    return { ...emptied, ...told, skuNo: line.skuNo, skuId, skuName, specDetails, pic, unit, price, skuPrice: price, skuNum, deliveryTime: clockTime(time.valueOf()) };
  }

  /**
   * Returns the declaration without listing it; the caller has to put it at the front of the
   * order's list.
   */
  add(order: Order, body: Partial<DeclareOrderRequest>): Declaration {
    if (order.contractSuspend) throw refused('该项目暂时无法下单，请联系客服');
    if (!this.headOf(order).isShowAddDecl) throw refused('该订单不能添加报单');
    if (order.settlementType !== 'SETTLE_NEXT' && !this.openLines(order).some(({ skuNo }) => skuNo === body.skuNo)) throw refused('该商品已全部报单');
    const one = this.write(order, body);
    // This check stands here and not in write, because past writes declarations whose delivery is
    // long over. The id is used up by now, so a refusal leaves a gap in the count.
    if (isPast(one.deliveryTime!)) throw refused('配送时间已过，请重新选择');
    return one;
  }

  /** Also for those of the past, whose orders may be over by now. */
  write(order: Order, body: Partial<DeclareOrderRequest>): Declaration {
    // The creation time comes from the order book's clock, and past calls this within its at().
    const book = orders.of(this.shop);
    const content = this.contentOf(order, body);
    this.count += 1;
    // Whatever a copy brings along, these are its own.
    const own = { id: this.count, declareId: `D${this.count}`, declareCode: book.number('BD'), orderCode: order.id, status: 1, createTime: clockTime(book.now()) };
    return { ...content, ...own };
  }

  private refuseUnlessOpen(one: Declaration, what: string): void {
    if (!isDeclarationOpen(one)) throw refused(`报单已审核，不能${what}`);
  }

  /** What was changed is looked at anew. */
  change(order: Order, one: Declaration, body: Partial<DeclareOrderRequest>): void {
    this.refuseUnlessOpen(one, '修改');
    // contentOf runs before anything is assigned, so a refused change leaves the declaration
    // untouched. Its id, code and creation time stay.
    Object.assign(one, this.contentOf(order, body), { status: 9 });
  }

  cancel(order: Order, one: Declaration): void {
    if (this.ofEmployers.has(order)) throw refused('您没有报单权限');
    this.refuseUnlessOpen(one, '取消');
    one.status = 8;
  }

  approve(one: Declaration): void {
    this.refuseUnlessOpen(one, '审核');
    one.status = 2;
  }

  refuse(one: Declaration, reason: string): void {
    this.refuseUnlessOpen(one, '审核');
    Object.assign(one, { status: 7, reason });
  }

  /** Shares the volume out among so many trucks. */
  plan(one: Declaration, count: number): void {
    // Only status 2 gets through, and the plan sets 3, so a declaration cannot be planned twice.
    if (one.status !== 2) throw refused('报单不能排产');
    const code = orders.of(this.shop).number('PC');
    const { skuNum: total } = one;
    // Rounded down to a tenth, with the last truck taking the rest: 20.5 for 2 trucks gives 10.2
    // and 10.3. The count must be at least 1.
    const share = Math.floor((total * 10) / count) / 10;
    // sentNumber and unsentNumber add up to totalNumber from here on; leave moves volume from one
    // to the other.
    Object.assign(one, { status: 3, code, erpSite: '昌平搅拌站', companyId: 3001, totalNumber: total, sentNumber: 0, unsentNumber: total, vehicles: 0 });
    const trucks = Array.from({ length: count }, (_, place): TransportPlanVO => {
      const { plateNumber: license, driverName: driver, driverPhone: contactPhone } = truck(Number(one.id) + place, 0);
      const capacity = place < count - 1 ? share : money(total - share * (count - 1));
      // Declaration 5001 gets the trucks 500101, 500102 and so on. Two digits for the place keep
      // these ids apart for up to 99 trucks.
      return {
        transportId: `${Number(one.id)}${String(place + 1).padStart(2, '0')}`, license, driver, contactPhone, shipper: place % 2 ? '梁敏' : '何师傅', capacity,
        carNumber: `${String(place + 1).padStart(2, '0')}号`, billNo: `XP${code.slice(-8)}${place + 1}`, declareOrderVO: one,
      };
    });
    this.trucks.set(one, trucks);
  }

  /** The next truck leaves the plant. */
  leave(one: Declaration): void {
    // Trucks leave in the order of the plan; a start time marks those that are gone.
    const next = this.trucksOf(one).find(({ driverStartTime }) => !driverStartTime);
    if (!next) throw refused('没有待发车辆');
    next.driverStartTime = clockTime(orders.of(this.shop).now());
    const { sentNumber = 0, unsentNumber = 0, vehicles = 0 } = one;
    const { capacity = 0 } = next;
    Object.assign(one, { status: 4, sentNumber: money(sentNumber + capacity), unsentNumber: money(unsentNumber - capacity), vehicles: vehicles + 1 });
  }

  /** The first of the trucks on the road is there. */
  arrive(one: Declaration): void {
    const trucks = this.trucksOf(one);
    // Trucks arrive in the order in which they left, as both searches go through the same list
    // from the front.
    const next = trucks.find(({ driverStartTime, driverEndTime }) => driverStartTime && !driverEndTime);
    if (!next) throw refused('没有在途车辆');
    next.driverEndTime = clockTime(orders.of(this.shop).now());
    // Trucks that have not left count too, so the status stays 4 until the whole plan has arrived.
    if (trucks.every(({ driverEndTime }) => driverEndTime)) one.status = 5;
  }

  /**
   * A truck can be rated once. Its attitude doubles as the mark for that, which works because a
   * rating below 1 is refused and so cannot be stored as 0.
   */
  rate(one: TransportPlanVO, said: Omit<TransportRating, 'transportId'>): void {
    if (!one.driverEndTime) throw refused('车辆尚未到达，不能评价');
    if (one.attitude) throw refused('该车辆已评价');
    const stars = [said.attitude, said.coordination, said.security];
    if (!stars.every((count) => Number.isInteger(count) && count >= 1 && count <= 5)) throw refused('请完成评分');
    Object.assign(one, said);
  }
}

export type { DeclarationBook };

export const declarations = new State((shop: Shop) => new DeclarationBook(shop));
