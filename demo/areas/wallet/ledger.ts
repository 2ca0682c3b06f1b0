import dayjs from 'dayjs';
import { randomUUID } from 'node:crypto';

import type { CustomerFundsDetailVO } from '../../../api/payment/records';
import { money } from '../../catalog/articles';
import { accounts } from '../../accounts';
import type { Customer } from '../../customers';
import { Refusal } from '../../route';
import { State } from '../../state';

/** What moves money: the `subType` of an entry. */
export const fundsFor = {
  rebate: 1,
  withdrawal: 2,
  invitation: 3,
  ownRebate: 4,
  commission: 5,
  payment: 6,
  refund: 7,
  topUp: 8,
} as const;

/** What the customer holds, and what he owes. */
export const accountType = { held: 0, owed: 1 } as const;
type AccountType = (typeof accountType)[keyof typeof accountType];

/** Sets of books, each with a balance of its own. */
export const accountSets = [
  { id: 1, accountName: '平台账户' },
  { id: 2, accountName: '工程专用账户' },
] as const;

interface Entry {
  id: string;
  kind: (typeof fundsFor)[keyof typeof fundsFor];
  /** Below 0 when taken. */
  amount: number;
  at: number;
  /** Number of the order, return or application behind it. */
  businessId?: string;
  type: AccountType;
  set: number;
}

type Terms = Partial<Pick<Entry, 'businessId' | 'at' | 'type' | 'set'>>;
type Part = Partial<Pick<Entry, 'type' | 'set'>>;

/** One customer's money in the shop: whoever gives or takes some writes it here. */
class Wallet {
  private readonly entries: Entry[] = [];

  private of = ({ type = accountType.held, set }: Part): Entry[] =>
    this.entries.filter((entry) => entry.type === type && (set === undefined || entry.set === set));

  balance = (part: Part = {}): number => money(this.of(part).reduce((sum, { amount }) => sum + amount, 0));

  add(kind: Entry['kind'], amount: number, { businessId, at = Date.now(), type = accountType.held, set = 1 }: Terms = {}): void {
    if (amount) this.entries.push({ id: randomUUID(), kind, amount: money(amount), businessId, at, type, set });
  }

  spend(kind: Entry['kind'], amount: number, terms: Terms = {}): void {
    if (amount > this.balance({ set: terms.set ?? 1 })) throw new Refusal('K-010209', '余额不足');
    this.add(kind, -amount, terms);
  }

  /** Newest first, each with what was left after it. */
  records(part: Part): CustomerFundsDetailVO[] {
    let accountBalance = 0;
    return this.of(part)
      .sort((a, b) => a.at - b.at)
      .map(({ id, kind, amount, businessId, at }): CustomerFundsDetailVO => {
        accountBalance = money(accountBalance + amount);
        return {
          customerFundsDetailId: id,
          businessId,
          subType: kind,
          fundsType: amount < 0 ? 2 : 1,
          receiptPaymentAmount: Math.abs(amount),
          accountBalance,
          createTime: dayjs(at).format(),
        };
      })
      .reverse();
  }
}

const DAY = 86_400_000;

/** What happened before the shop's orders, by days ago. */
const history: Readonly<Record<string, readonly (readonly [amount: number, daysAgo: number, terms?: Terms])[]>> = {
  [accounts.buyer.phone]: [[50000, 120]],
  [accounts.distributor.phone]: [[2000, 60]],
  [accounts.company.phone]: [[300000, 90]],
  [accounts.wechat.phone]: [
    [800, 30],
    [1500, 21, { set: 2 }],
    [3260.5, 18, { type: accountType.owed }],
    [980, 4, { type: accountType.owed, set: 2 }],
  ],
};

export const wallet = new State(({ account }: Customer) => {
  const own = new Wallet();
  for (const [amount, daysAgo, terms] of history[account] ?? []) {
    own.add(terms?.type === accountType.owed ? fundsFor.payment : fundsFor.topUp, amount, { ...terms, at: Date.now() - daysAgo * DAY });
  }
  return own;
});
