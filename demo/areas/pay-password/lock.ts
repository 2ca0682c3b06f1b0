import dayjs from 'dayjs';

import type { CustomerVO } from '../../../api/customers/records';
import { accounts } from '../../accounts';
import { fits, type Customer, type Secret } from '../../customers';
import { Refusal, type BuyerCall } from '../../route';
import { State } from '../../state';

const MOST_WRONG = 3;
const LOCK_MINUTES = 30;

interface PayPassword {
  secret?: Secret;
  /** In a row. */
  wrong: number;
  lockedAt?: number;
}

/** Accounts that have one from the start: the shop's own password. */
const prepared: readonly string[] = [accounts.buyer, accounts.distributor, accounts.company, accounts.wechat].map(({ phone }) => phone);

export const payPasswords = new State(({ account, secret }: Customer): PayPassword => ({ secret: prepared.includes(account) ? secret : undefined, wrong: 0 }));

/** Its state, without a lock whose time is over. */
function current(customer: Customer): PayPassword {
  const own = payPasswords.of(customer);
  if (own.lockedAt !== undefined && own.lockedAt + LOCK_MINUTES * 60_000 < Date.now()) Object.assign(own, { wrong: 0, lockedAt: undefined });
  return own;
}

export function payLock(customer: Customer): Pick<CustomerVO, 'payErrorTime' | 'payLockTime'> {
  const { wrong, lockedAt } = current(customer);
  return { payErrorTime: wrong, payLockTime: lockedAt === undefined ? null : dayjs(lockedAt).format() };
}

export function refuseUnready(customer: Customer): void {
  const { secret, lockedAt } = current(customer);
  if (!secret) throw new Refusal('K-010206', '您还没有设置支付密码');
  if (lockedAt !== undefined) throw new Refusal('K-010207', `支付密码已锁定，请${LOCK_MINUTES}分钟后重试`);
}

/** Ends with a refusal unless the password is right; three wrong ones in a row lock it. */
export function checkPayPassword(customer: Customer, typed: unknown): void {
  refuseUnready(customer);
  const own = current(customer);
  if (fits(own.secret, String(typed ?? '').slice(0, 100))) {
    own.wrong = 0;
    return;
  }
  own.wrong += 1;
  if (own.wrong >= MOST_WRONG) own.lockedAt = Date.now();
  throw new Refusal('K-010204', '支付密码错误');
}

const APPROVAL_MINUTES = 5;

/** When the password was right last, by the login that asked. */
const approvals = new State((_: Customer) => new Map<string, number>());

type Asking = Pick<BuyerCall<unknown>, 'customer' | 'token'>;

export const approve = ({ customer, token }: Asking): unknown => approvals.of(customer).set(token, Date.now());

/** For requests that carry no password: the one checked a moment ago by the same login is good for one of them. */
export function spendApproval({ customer, token }: Asking): void {
  const at = approvals.of(customer).get(token) ?? 0;
  approvals.of(customer).delete(token);
  if (at + APPROVAL_MINUTES * 60_000 < Date.now()) throw new Refusal('K-010205', '请先验证支付密码');
}
