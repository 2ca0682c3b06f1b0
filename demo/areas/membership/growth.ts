import dayjs from 'dayjs';

import type { GrowthMovement } from '../../../api/points/levels';
import { accounts } from '../../accounts';
import type { Customer } from '../../customers';
import type { Shop } from '../../shop';
import { State } from '../../state';
import { orders } from '../orders/book';
import { pointsFor } from '../points/ledger';

/** Orders are told by the order book; everything else that brings growth values is written here. */
interface Gain {
  kind: (typeof pointsFor)[keyof typeof pointsFor];
  value: number;
  at: number;
}

const DAY = 86_400_000;
const { registration, signIn, shareGoods, shareRegistration, evaluation, wechat, address, followStore } = pointsFor;

/** By days ago. */
const history: Readonly<Record<string, readonly (readonly [kind: Gain['kind'], value: number, daysAgo: number])[]>> = {
  [accounts.buyer.phone]: [[registration, 20, 372], [address, 10, 371], [followStore, 2, 300], [evaluation, 5, 40], [signIn, 2, 2.2], [signIn, 2, 1.1]],
  [accounts.distributor.phone]: [[registration, 20, 340], [shareRegistration, 30, 90], [shareGoods, 2, 12]],
  [accounts.company.phone]: [[registration, 20, 220], [address, 10, 219]],
  [accounts.wechat.phone]: [[registration, 20, 60], [wechat, 30, 45]],
};

const gains = new State(({ account }: Customer): Gain[] =>
  (history[account] ?? []).map(([kind, value, daysAgo]) => ({ kind, value, at: Date.now() - daysAgo * DAY })),
);

export const addGrowth = (customer: Customer, kind: Gain['kind'], value: number): unknown => gains.of(customer).push({ kind, value, at: Date.now() });

const YUAN_FOR_ONE = 100;

/** Newest first. */
export const growthRecords = (shop: Shop, customer: Customer): GrowthMovement[] =>
  [
    ...gains.of(customer).map(({ kind, value, at }) => ({ serviceType: kind, growthValue: value, opTime: dayjs(at).format() })),
    ...orders.of(shop).of(customer).flatMap(({ id, tradeState: { flowState, endTime }, tradePrice: { totalPrice = 0 } }) => {
      const growthValue = Math.floor(totalPrice / YUAN_FOR_ONE);
      return flowState === 'COMPLETED' && growthValue ? [{ serviceType: pointsFor.completedOrder, growthValue, opTime: endTime!, tradeNo: id }] : [];
    }),
  ].sort((a, b) => Date.parse(b.opTime) - Date.parse(a.opTime));
