/*
 * Remembers what customers have reserved, checks it for goods in an order and lists it as records.
 * Current reservations are looked up in the catalogue's sales. For old ones only the SKU and an
 * age are kept, and the sale is made up from these when the list is asked for. Both kinds then go
 * through the same conversion.
 */
import dayjs from 'dayjs';

import type { AppointmentSaleVO, GoodsInfo } from '../../../api/goods/records';
import { appointmentState } from '../../../api/goods/rules';
import type { AppointmentRecordVO } from '../../../api/marketing/records';
import { seenBy } from '../../catalog';
import { money } from '../../catalog/articles';
import type { Customer } from '../../customers';
import { Refusal } from '../../route';
import type { Shop } from '../../shop';
import { State } from '../../state';

/** SKUs that a customer has reserved. */
export const reservations = new State((_: Customer) => new Set<string>());

/** Those of sales that are over and forgotten, with the days since their last one. */
export const oldReservations = new State((_: Customer): (readonly [GoodsInfo, days: number])[] => []);

/** Refuses goods that are still being reserved, or were by others only. */
export function checkReservation({ catalog }: Shop, customer: Customer, goodsInfoId: string): void {
  const sale = catalog.appointmentSales.find((one) => one.appointmentSaleGood.goodsInfoId === goodsInfoId);
  // Undefined for goods without a reservation sale, which pass both checks.
  const state = sale && appointmentState(sale);
  // Until the snap-up begins, this refuses everybody, those with a reservation included.
  if (state === '预约中' || state === '预约结束') throw new Refusal('K-600017', '您的订单中包含预约中商品，请修改后重新提交！');
  // Sales with appointmentType 1 are open without a reservation; for the others the SKU must be in
  // the customer's set.
  if (state && sale.appointmentType !== 1 && !reservations.of(customer).has(goodsInfoId)) throw new Refusal('K-180001', '您没有预约该商品，无法参与抢购');
}

function oldSale({ goodsInfoId, salePrice }: GoodsInfo, days: number, openedAt: number): AppointmentSaleVO {
  // Counts back from the shop's opening. With 12 days, reserving ran from 21 to 16 days before it,
  // and the snap-up from 15 to 12.
  const day = (before: number) => dayjs(openedAt).subtract(days + before, 'day').format();
  return {
    id: `appointment-${goodsInfoId}-${days}`,
    appointmentStartTime: day(9),
    appointmentEndTime: day(4),
    snapUpStartTime: day(3),
    snapUpEndTime: day(0),
    appointmentSaleGood: { goodsInfoId, price: money(salePrice! * 0.9) },
  };
}

/** A customer's reservations, the newest first. */
export function recordsOf({ catalog, openedAt }: Shop, customer: Customer): AppointmentRecordVO[] {
  // Takes the goods out of the sale, since a record carries the sale's dates and its price in
  // separate fields.
  const record = (sku: GoodsInfo, { appointmentSaleGood, ...appointmentSaleInfo }: AppointmentSaleVO): AppointmentRecordVO => ({
    id: appointmentSaleInfo.id,
    goodsInfo: seenBy(customer, sku),
    appointmentSaleInfo,
    appointmentSaleGoodsInfo: { price: appointmentSaleGood.price },
  });
  // Follows the order of the catalogue's sales, not that of reserving. A reserved SKU that has no
  // sale there is left out.
  const open = catalog.appointmentSales.filter((sale) => reservations.of(customer).has(sale.appointmentSaleGood.goodsInfoId));
  return [
    ...open.map((sale) => record(catalog.sku(sale.appointmentSaleGood.goodsInfoId)!, sale)),
    ...oldReservations.of(customer).map(([sku, days]) => record(sku, oldSale(sku, days, openedAt))),
  ];
}
