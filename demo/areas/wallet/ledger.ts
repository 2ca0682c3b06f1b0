import dayjs from 'dayjs';
import { randomUUID } from 'node:crypto';

import type { CustomerFundsDetailVO } from '../../../api/payment/records';
import { money } from '../../catalog/articles';
import { sampleOf, type AccountName } from '../../accounts';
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
  /** Bought on account. */
  credit: 9,
} as const;

/** What the customer holds, and what he owes. */
export const accountType = { held: 0, owed: 1 } as const;
type AccountType = (typeof accountType)[keyof typeof accountType];

/** Sets of books, each with a balance of its own. Only the first pays orders and can be withdrawn. */
export const accountSets = [
  { id: 1, accountName: '平台账户' },
  { id: 2, accountName: '工程专用账户' },
] as const;
const MAIN_SET = 1;
const tags: Readonly<Record<number, string>> = { 1: '平台', 2: '工程' };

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
  /** Amounts that wait to be withdrawn, by application. */
  private readonly holds = new Map<string, number>();

  private of = ({ type = accountType.held, set }: Part): Entry[] =>
    this.entries.filter((entry) => entry.type === type && (set === undefined || entry.set === set));

  balance = (part: Part = {}): number => money(this.of(part).reduce((sum, { amount }) => sum + amount, 0));

  get held(): number {
    return money([...this.holds.values()].reduce((sum, amount) => sum + amount, 0));
  }

  /** What can be spent or withdrawn. */
  get free(): number {
    return money(this.balance({ set: MAIN_SET }) - this.held);
  }

  add(kind: Entry['kind'], amount: number, { businessId, at = Date.now(), type = accountType.held, set = MAIN_SET }: Terms = {}): void {
    if (amount) this.entries.push({ id: randomUUID(), kind, amount: money(amount), businessId, at, type, set });
  }

  spend(kind: Entry['kind'], amount: number, terms: Omit<Terms, 'type' | 'set'> = {}): void {
    this.check(amount);
    this.add(kind, -amount, terms);
  }

  check(amount: number): void {
    if (amount > this.free) throw new Refusal('K-010209', '余额不足');
  }

  /** Nobody else gets this money until it is released. */
  hold(businessId: string, amount: number): void {
    this.check(amount);
    this.holds.set(businessId, amount);
  }

  release = (businessId: string): boolean => this.holds.delete(businessId);

  /** Newest first, each with what was left after it. */
  records(part: Part): CustomerFundsDetailVO[] {
    let accountBalance = 0;
    return this.of(part)
      .sort((a, b) => a.at - b.at)
      .map(({ id, kind, amount, businessId, at, set }): CustomerFundsDetailVO => {
        accountBalance = money(accountBalance + amount);
        return {
          customerFundsDetailId: id,
          businessId,
          businessTypes: [tags[set]!],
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
const history: Partial<Record<AccountName, readonly (readonly [kind: Entry['kind'], amount: number, daysAgo: number, terms?: Terms])[]>> = {
  buyer: [[fundsFor.topUp, 50000, 120]],
  distributor: [[fundsFor.topUp, 2000, 60]],
  company: [[fundsFor.topUp, 300000, 90]],
  wechat: [
    [fundsFor.topUp, 12000, 75],
    [fundsFor.rebate, 35.6, 62],
    [fundsFor.invitation, 50, 55],
    [fundsFor.ownRebate, 12.4, 48],
    [fundsFor.commission, 88, 40],
    [fundsFor.payment, -1260, 33, { businessId: 'O202600003301' }],
    [fundsFor.refund, 260, 31, { businessId: 'R202600003102' }],
    [fundsFor.rebate, 18.9, 26],
    [fundsFor.topUp, 1500, 21, { set: 2 }],
    [fundsFor.payment, -320.5, 12, { businessId: 'O202600001207' }],
    [fundsFor.commission, 46, 9],
    [fundsFor.credit, 3260.5, 18, { type: accountType.owed, businessId: 'O202600001811' }],
    [fundsFor.credit, 980, 4, { type: accountType.owed, set: 2, businessId: 'O202600000406' }],
  ],
};

export const wallet = new State(({ sample }: Customer) => {
  const own = new Wallet();
  for (const [kind, amount, daysAgo, terms] of sampleOf(history, sample)) own.add(kind, amount, { ...terms, at: Date.now() - daysAgo * DAY });
  return own;
});
