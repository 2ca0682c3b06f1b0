import { appointmentState } from '../../../api/goods/rules';
import type { Customer } from '../../customers';
import { Refusal } from '../../route';
import type { Shop } from '../../shop';
import { State } from '../../state';

/** SKUs that a customer has reserved. */
export const reservations = new State((_: Customer) => new Set<string>());

/** Refuses goods that are still being reserved, or were by others only. */
export function checkReservation({ catalog }: Shop, customer: Customer, goodsInfoId: string): void {
  const sale = catalog.appointmentSales.find((one) => one.appointmentSaleGood.goodsInfoId === goodsInfoId);
  const state = sale && appointmentState(sale);
  if (state === '预约中' || state === '预约结束') throw new Refusal('K-600017', '您的订单中包含预约中商品，请修改后重新提交！');
  if (state && sale.appointmentType !== 1 && !reservations.of(customer).has(goodsInfoId)) throw new Refusal('K-180001', '您没有预约该商品，无法参与抢购');
}
