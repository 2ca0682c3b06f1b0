import dayjs from 'dayjs';

import { sameId } from '../../../api/ids';
import { supplierType } from '../../../api/orders/codes';
import type { PlanLine, PlanOrderVO } from '../../../api/orders/projects';
import type { TradeItem, TradeVO } from '../../../api/orders/records';
import type { PlanOrderRequest } from '../../../api/plans/records';
import { leaseCosts } from '../../../api/plans/rules';
import type { Customer } from '../../customers';
import { plain } from '../../form';
import { Refusal } from '../../route';
import type { Shop } from '../../shop';
import { State } from '../../state';
import { clockTime, isPast, orders, type Order } from '../orders/book';
import { past } from './past';

/** A lease as the shop keeps it. */
export interface Lease extends PlanOrderVO {
  id: string;
  requireSkuItemList: PlanLine[];
}

/** What the seller notes once the goods are back. */
export type Outcome = Required<Pick<Lease, 'actualVolume' | 'shiftPrice' | 'overTimePrice'>> & { days: number };

const refused = (message: string): Refusal => new Refusal('K-060030', message);

const isOver = ({ requireStatus }: Lease): boolean => requireStatus === 'CANCELED' || requireStatus === 'REJECTED';

export const isLeased = ({ supplier }: Order): boolean => sameId(supplier.supplierType, supplierType.lease);

/** What is bought outright is paid before it is used. */
const isPlannable = ({ isShowRequire, settlementType, tradeState }: Order): boolean =>
  !!isShowRequire && tradeState.flowState !== 'VOID' && tradeState.flowState !== 'COMPLETED' && (settlementType === 'SETTLE_NEXT' || tradeState.payState === 'PAID');

/** Whole and above 0, as a number or as typed. */
const quantity = (num: unknown): number => ((typeof num === 'string' || typeof num === 'number') && /^\d{1,6}$/.test(String(num)) ? Number(num) : 0);

const texts = {
  planVolume: '', contactPerson: '', contactPhone: '', projectName: '', constructionUnit: '', deviceNo: '',
  provinceId: '', cityId: '', areaId: '', address: '', provinceName: '', cityName: '', areaName: '', detailAddress: '',
};

/** Leases of ordered machines and equipment. */
class LeaseBook {
  private readonly ofOrder = new State((order: Order): Lease[] => past(this.shop, this, order));

  constructor(private readonly shop: Shop) {}

  /** The newest first. */
  of = (order: Order): Lease[] => this.ofOrder.of(order);

  /** Of all customers. */
  all = (): Lease[] => orders.of(this.shop).all().filter(isLeased).flatMap(this.of);

  private found(among: readonly Lease[], id: unknown): Lease {
    const found = among.find((one) => sameId(one.id, String(id)));
    if (!found) throw refused('租赁计划单不存在');
    return found;
  }

  find = (customer: Customer, id: unknown): Lease => this.found(orders.of(this.shop).of(customer).filter(isLeased).flatMap(this.of), id);

  byId = (id: unknown): Lease => this.found(this.all(), id);

  /** How much of a line is still to be planned; what `except` holds counts as free. */
  private left(order: Order, { skuId, num }: TradeItem, except?: Lease): number {
    const taken = this.of(order).filter((one) => one !== except && !isOver(one)).flatMap(({ requireSkuItemList }) => requireSkuItemList);
    return num - taken.reduce((sum, line) => sum + (line.skuId === skuId ? Number(line.num) : 0), 0);
  }

  /**
   * The order as its lease pages see it: with the goods that are still to be planned. Forms take the first of them, which
   * is the one with the smallest share planned, so that no machine has to wait for another one's last day.
   */
  planOf(order: Order): TradeVO {
    const tradeItems = order.tradeItems
      .map((line) => ({ line, num: this.left(order, line) }))
      .filter(({ num }) => num > 0)
      .sort((a, b) => b.num / b.line.num - a.num / a.line.num)
      .map(({ line, num }) => ({ ...line, num }));
    return { ...order, tradeItems, isShowRequire: isPlannable(order) && tradeItems.length > 0, planOrderList: this.of(order) };
  }

  private contentOf(order: Order, request: Partial<PlanOrderRequest>, leftOf: (line: TradeItem) => number) {
    const wanted = Array.isArray(request.requireSkuItemList) ? request.requireSkuItemList : [];
    const requireSkuItemList = wanted.flatMap((item): PlanLine[] => {
      const line = order.tradeItems.find(({ skuId }) => skuId === item?.skuId);
      if (!line) throw refused('商品不在订单中');
      // Of several goods a plan may want some only.
      if (item.num === undefined || item.num === null || item.num === 0) return [];
      const num = quantity(item.num);
      const left = leftOf(line);
      if (!num) throw refused('请填写方量');
      if (num > left) throw refused(`${line.skuName}最多还可计划${left}${line.unit ?? ''}`);
      return [this.lineOf(line, num)];
    });
    if (!requireSkuItemList.length) throw refused('请填写方量');
    const date = dayjs(typeof request.leaseDate === 'string' ? request.leaseDate : NaN);
    if (!date.isValid()) throw refused('请选择租赁时间');
    const [{ leaseGoodsType, specDetails } = {}] = requireSkuItemList;
    return { ...plain(request, texts), requireSkuItemList, leaseGoodsType, carType: specDetails, leaseDate: clockTime(date.valueOf()), realPrice: leaseCosts({ requireSkuItemList }).total };
  }

  private lineOf(line: TradeItem, num: number): PlanLine {
    const { leaseGoodsType } = this.shop.catalog.sku(line.skuId) ?? {};
    return { ...line, num, skuNum: num, image: line.pic, goodsInfoName: line.skuName, leaseGoodsType };
  }

  add(order: Order, request: Partial<PlanOrderRequest>): Lease {
    if (!isLeased(order) || !isPlannable(order)) throw refused('该订单不能添加租赁计划');
    const one = this.draft(order, request, (line) => this.left(order, line));
    if (isPast(one.leaseDate!)) throw refused('租赁时间已过，请重新选择');
    this.of(order).unshift(one);
    return one;
  }

  /** A lease that the order's list doesn't have yet. */
  draft = (order: Order, request: Partial<PlanOrderRequest>, leftOf = ({ num }: TradeItem) => num): Lease => ({
    ...this.contentOf(order, request, leftOf),
    id: orders.of(this.shop).number('L'),
    oid: order.id,
    requireStatus: 'WAIT_CHECK',
  });

  private mustWait({ requireStatus }: Lease): void {
    if (requireStatus !== 'WAIT_CHECK') throw refused('计划单已审核，不能修改');
  }

  change(one: Lease, request: Partial<PlanOrderRequest>): void {
    this.mustWait(one);
    const order = orders.of(this.shop).byId(one.oid);
    Object.assign(one, this.contentOf(order, request, (line) => this.left(order, line, one)));
  }

  cancel(one: Lease): void {
    this.mustWait(one);
    one.requireStatus = 'CANCELED';
  }

  accept(one: Lease): void {
    this.mustWait(one);
    one.requireStatus = 'HANDLING';
  }

  refuse(one: Lease, rejectReason: string): void {
    this.mustWait(one);
    Object.assign(one, { requireStatus: 'REJECTED', rejectReason });
  }

  /** The goods are back, after so many days. */
  finish(one: Lease, { days, ...outcome }: Outcome): void {
    if (one.requireStatus !== 'HANDLING') throw refused('计划单不在执行中');
    const start = dayjs(one.leaseDate);
    Object.assign(one, outcome, { requireStatus: 'COMPLETED', actualStartDate: clockTime(start.valueOf()), actualEndDate: clockTime(start.add(days, 'day').valueOf()) });
    one.realPrice = leaseCosts(one).total;
  }

  /** An order that was paid first ends with its last lease. */
  endOrder({ oid }: Lease): void {
    const book = orders.of(this.shop);
    const order = book.byId(oid);
    const isOver = this.planOf(order).tradeItems!.length === 0 && this.of(order).every(({ requireStatus }) => requireStatus !== 'WAIT_CHECK' && requireStatus !== 'HANDLING');
    if (order.settlementType === 'SETTLE_NEXT' || !isOver) return;
    if (order.tradeState.flowState === 'AUDIT') book.ship(order);
    if (order.tradeState.flowState === 'DELIVERED') book.receive(order);
  }
}

export type { LeaseBook };

export const leases = new State((shop: Shop) => new LeaseBook(shop));
