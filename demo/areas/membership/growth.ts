/*
 * Lists what has brought a customer growth values, as one history. Gains from other sources are
 * stored per customer, by `addGrowth` or from the samples, while those from orders are worked out
 * from the order book on each call. An order therefore counts as soon as its state is COMPLETED,
 * with nothing to be written here.
 */
import dayjs from 'dayjs';

import type { GrowthMovement } from '../../../api/points/levels';
import { sampleOf, type AccountName } from '../../accounts';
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
  tradeNo?: string;
}

const DAY = 86_400_000;
const { registration, signIn, shareGoods, shareRegistration, evaluation, wechat, address, followStore, completedOrder } = pointsFor;

/** By days ago. */
const history: Partial<Record<AccountName, readonly (readonly [kind: Gain['kind'], value: number, daysAgo: number, tradeNo?: string])[]>> = {
  buyer: [[registration, 20, 372], [address, 10, 371], [followStore, 2, 300], [evaluation, 5, 40], [signIn, 2, 2.2], [signIn, 2, 1.1]],
  distributor: [[registration, 20, 340], [shareRegistration, 30, 90], [shareGoods, 2, 12]],
  company: [
    // Ordered while the shop still kept its books elsewhere.
    [completedOrder, 31200, 210, 'O202506051032160007'], [completedOrder, 22800, 160, 'O202507251418020013'], [registration, 20, 220], [address, 10, 219],
  ],
  wechat: [[registration, 20, 60], [wechat, 30, 45]],
};

/**
 * Days are counted back from the moment this runs: 1.1 days is a little over 26 hours ago.
 */
const gains = new State(({ sample }: Customer): Gain[] =>
  sampleOf(history, sample).map(([kind, value, daysAgo, tradeNo]) => ({ kind, value, tradeNo, at: Date.now() - daysAgo * DAY })),
);

/**
 * Appends without looking for an earlier entry of the same kind, so calling it twice counts twice;
 * a limit such as once a day is up to the caller.
 */
export const addGrowth = (customer: Customer, kind: Gain['kind'], value: number): unknown => gains.of(customer).push({ kind, value, at: Date.now() });

const YUAN_FOR_ONE = 100;

/** Newest first. */
export const growthRecords = (shop: Shop, customer: Customer): GrowthMovement[] =>
  [
    ...gains.of(customer).map(({ kind, value, at, tradeNo }) => ({ serviceType: kind, growthValue: value, opTime: dayjs(at).format(), tradeNo })),
    ...orders.of(shop).of(customer).flatMap(({ id, tradeState: { flowState, endTime }, tradePrice: { totalPrice = 0 } }) => {
      // Rounded down for each order and not for the sum: two orders of 150 bring 1 each, so 2 and
      // not 3.
      const growthValue = Math.floor(totalPrice / YUAN_FOR_ONE);
      // Orders below 100 would bring 0 and are left out. A completed order must have its
      // `endTime`, as the sorting below reads it.
      return flowState === 'COMPLETED' && growthValue ? [{ serviceType: pointsFor.completedOrder, growthValue, opTime: endTime!, tradeNo: id }] : [];
    }),
  ].sort((a, b) => Date.parse(b.opTime) - Date.parse(a.opTime));
