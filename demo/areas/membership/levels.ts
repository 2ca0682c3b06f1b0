import type { CustomerLevelVO } from '../../../api/points/levels';
import type { Customer } from '../../customers';
import type { Shop } from '../../shop';
import { State } from '../../state';
import { orders } from '../orders/book';

/** The shop's own member levels, which its self-run stores go by too. */
export const levels: readonly CustomerLevelVO[] = [
  { customerLevelId: 1, customerLevelName: '普通会员', growthValue: 0, customerLevelDiscount: 1, isDefalt: 1 },
  { customerLevelId: 2, customerLevelName: '白银会员', growthValue: 500, customerLevelDiscount: 0.99 },
  { customerLevelId: 3, customerLevelName: '黄金会员', growthValue: 2000, customerLevelDiscount: 0.98 },
  { customerLevelId: 4, customerLevelName: '铂金会员', growthValue: 10000, customerLevelDiscount: 0.965 },
  { customerLevelId: 5, customerLevelName: '钻石会员', growthValue: 50000, customerLevelDiscount: 0.95 },
];

const YUAN_FOR_ONE = 100;

/** Completed orders, in one store or in all, with what was spent on them. */
export function bought(shop: Shop, customer: Customer, storeId?: number): { count: number; amount: number } {
  const completed = orders.of(shop).of(customer).filter(
    ({ tradeState, supplier }) => tradeState.flowState === 'COMPLETED' && (storeId === undefined || supplier.storeId === storeId),
  );
  return { count: completed.length, amount: completed.reduce((sum, { tradePrice }) => sum + (tradePrice.totalPrice ?? 0), 0) };
}

/** Growth values that were earned otherwise than by orders. */
export const extraGrowth = new State((_: Customer) => 0);

export const growthOf = (shop: Shop, customer: Customer): number =>
  Math.floor(bought(shop, customer).amount / YUAN_FOR_ONE) + extraGrowth.of(customer);

export const levelOf = (shop: Shop, customer: Customer): CustomerLevelVO => {
  const growth = growthOf(shop, customer);
  return levels.findLast(({ growthValue = 0 }) => growthValue <= growth)!;
};
