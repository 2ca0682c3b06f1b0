/*
 * Keeps the points of each customer as a list of signed movements. The balance, the points about
 * to expire and the printed records are all worked out from that list when asked for, so there is
 * no total to keep in step. Gains are written with add, and spend checks the balance before it
 * writes a negative movement. A sample customer's ledger starts with a history dated back from the
 * present.
 */
import dayjs from 'dayjs';

import { pointsUsage, type MovementDetail, type PointsMovement, type SystemPointsConfigQueryResponse } from '../../../api/points/records';
import { sampleOf, type AccountName } from '../../accounts';
import type { Customer } from '../../customers';
import { Refusal } from '../../route';
import { State } from '../../state';

/** What moves points: the `serviceType` of a movement. */
export const pointsFor = {
  signIn: 0,
  registration: 1,
  shareGoods: 2,
  shareRegistration: 3,
  sharePurchase: 4,
  evaluation: 5,
  pictures: 6,
  personalData: 7,
  wechat: 8,
  address: 9,
  followStore: 10,
  completedOrder: 11,
  order: 12,
  coupon: 13,
  exchange: 14,
  returned: 15,
  cancelledOrder: 16,
  expired: 17,
  imported: 18,
  memberRight: 19,
} as const;

/** Orders can be paid with points up to half, by who holds over a hundred. */
export const pointsRules = {
  status: 1,
  pointsUsageFlag: pointsUsage.deduct,
  maxDeductionRate: 50,
  overPointsAvailable: 100,
} satisfies SystemPointsConfigQueryResponse;

interface Movement {
  kind: (typeof pointsFor)[keyof typeof pointsFor];
  /** Below 0 when taken. */
  points: number;
  /**
   * In milliseconds. It may lie in the past, so the list is not necessarily in order of time.
   */
  at: number;
  detail?: MovementDetail;
}

const DAY = 86_400_000;
const YEAR = 365 * DAY;
const NOTICE = 30 * DAY;

/** One customer's points: whoever gives or takes some writes it here. */
class PointsLedger {
  private readonly movements: Movement[] = [];

  constructor(private readonly customer: Customer) {}

  get balance(): number {
    return this.movements.reduce((sum, { points }) => sum + points, 0);
  }

  add(kind: Movement['kind'], points: number, detail?: MovementDetail, at = Date.now()): void {
    // A movement of 0 is dropped, so it leaves no line in the records.
    if (points) this.movements.push({ kind, points, detail, at });
  }

  spend(kind: Movement['kind'], points: number, detail?: MovementDetail, at = Date.now()): void {
    // Spending the whole balance is allowed. The balance counts all movements whatever their time,
    // even when this one is dated back. The amount is given as a positive number and stored below
    // 0.
    if (points > this.balance) throw new Refusal('K-010208', '积分不足');
    this.add(kind, -points, detail, at);
  }

  /** What goes next for being a year old, if it is due soon. The oldest points are spent first. */
  get expiring(): { points: number; at: number } | undefined {
    // Replays the movements by time, with a queue of gains that still have something left. A loss
    // of 265 after gains of 50 and 515 empties the first and leaves 300 of the second.
    const gains: { left: number; at: number }[] = [];
    for (const { points, at } of this.inOrder()) {
      if (points > 0) gains.push({ left: points, at });
      // Skipped for a gain, as taken is then below 0. If the queue runs empty, the rest of the
      // loss is ignored.
      for (let taken = -points; taken > 0 && gains.length; ) {
        const part = Math.min(taken, gains[0]!.left);
        taken -= part;
        // Used up gains leave the queue, so its head is the oldest one with points left.
        if ((gains[0]!.left -= part) === 0) gains.shift();
      }
    }
    const ends = gains.map(({ left, at }) => ({ points: left, at: at + YEAR }));
    // The gains are in order of time, so the first match is the earliest. Those whose year is over
    // are passed by. A gain of 350 days ago ends in 15 days and is within the notice of 30.
    const next = ends.find(({ at }) => at > Date.now() && at < Date.now() + NOTICE);
    // Gains that end on the same calendar day are announced as one sum.
    return next && { at: next.at, points: ends.reduce((sum, { points, at }) => (dayjs(at).isSame(next.at, 'day') ? sum + points : sum), 0) };
  }

  /**
   * Sorts a copy, so the list itself keeps the order of writing. Movements of the same moment stay
   * in that order.
   */
  private inOrder = (): Movement[] => [...this.movements].sort((a, b) => a.at - b.at);

  /** Newest first, each with what was left after it. */
  records(): PointsMovement[] {
    // The running balance needs the oldest movement first, hence the reversal at the very end. The
    // ids count in order of time too, so a movement dated back shifts the ids of later ones.
    let pointsAvailable = 0;
    const { customerId, account: customerAccount, name: customerName } = this.customer;
    return this.inOrder()
      .map(({ kind, points, detail, at }, index): PointsMovement => {
        pointsAvailable += points;
        return {
          id: index + 1,
          customerId, customerAccount, customerName,
          type: points > 0 ? 1 : 0,
          serviceType: kind,
          points: Math.abs(points),
          pointsAvailable,
          opTime: dayjs(at).format(),
          content: detail && JSON.stringify(detail),
        };
      })
      .reverse();
  }
}

const {
  imported, registration, address, followStore, shareRegistration, sharePurchase, memberRight, evaluation, pictures, signIn, shareGoods, wechat, expired,
} = pointsFor;

/** What happened before the shop's orders, by days ago. */
const history: Partial<Record<AccountName, readonly (readonly [kind: Movement['kind'], points: number, daysAgo: number])[]>> = {
  buyer: [
    [registration, 50, 372], [imported, 515, 371], [imported, 98500, 350], [address, 10, 330], [followStore, 2, 300],
    [shareRegistration, 20, 210], [sharePurchase, 8, 160], [memberRight, 30, 95], [evaluation, 5, 39.2], [pictures, 3, 39.1], [expired, -265, 6],
    [signIn, 5, 9.1], [signIn, 5, 8.2], [shareGoods, 5, 6.3], [signIn, 5, 2.2], [signIn, 5, 1.1],
  ],
  distributor: [[imported, 120000, 350], [shareGoods, 5, 12], [shareGoods, 5, 11.6], [signIn, 30, 3]],
  company: [[imported, 520000, 200]],
  wechat: [[wechat, 90, 45]],
};

export const points = new State((customer: Customer) => {
  const ledger = new PointsLedger(customer);
  // Uses add for losses as well: the expired points are given below 0 and pass without the check
  // in spend.
  for (const [kind, amount, daysAgo] of sampleOf(history, customer.sample)) ledger.add(kind, amount, undefined, Date.now() - daysAgo * DAY);
  return ledger;
});
