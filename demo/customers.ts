import { randomBytes, randomInt, randomUUID, scryptSync, timingSafeEqual } from 'node:crypto';

import type { CouponCodeVO } from '../api/coupons/records';
import type { CheckState, PersonalDetails } from '../api/customers/records';
import type { EnterpriseCheckState, EnterpriseInfoVO } from '../api/login/records';
import type { AccountName } from './accounts';
import { plain } from './form';
import { Refusal } from './route';
import { Tickets } from './tickets';

export interface Secret {
  salt: Buffer;
  hash: Buffer;
}

export interface Company {
  info: EnterpriseInfoVO;
  /** 1 waiting, 2 approved, 3 refused. */
  state: Exclude<EnterpriseCheckState, 0>;
  rejectReason?: string;
}

export interface Customer {
  customerId: string;
  /** Phone number, which is also the login name. */
  account: string;
  /** Which of the accounts it is that exist from the start. */
  sample?: AccountName;
  /** Empty until the account information has been given. */
  name: string;
  details: PersonalDetails;
  /** Absent for who never chose a password, as after a WeChat login. */
  secret?: Secret;
  createdAt: number;
  isDistributor: boolean;
  /** Share of a goods' commission that a distributor gets, by rank. */
  commissionRate?: number;
  /** A distributor's own, for others to register with. */
  inviteCode?: string;
  /** Who invited the customer. */
  invitedBy?: string;
  /** 0 waiting, 1 approved, 2 refused. */
  checkState: CheckState;
  rejectReason?: string;
  /** Only of customers that registered as a company. */
  company?: Company;
  wechat?: { openId: string; since: number };
  /** In a row. */
  wrongPasswords: number;
  lockedUntil: number;
  coupons: CouponCodeVO[];
  /** The registration coupons have been given. */
  welcomed: boolean;
}

export const secretOf = (password: string): Secret => {
  const salt = randomBytes(16);
  return { salt, hash: scryptSync(password, salt, 32) };
};

export const fits = (secret: Secret | undefined, password: string): boolean =>
  !!secret && timingSafeEqual(secret.hash, scryptSync(password, secret.salt, 32));

export const randomPassword = (): string => `Kv${randomInt(100000, 999999)}`;

const letters = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';
const randomInviteCode = (): string => Array.from({ length: 8 }, () => letters[randomInt(letters.length)]).join('');

/** A refusal whose message says it all. */
export const refusal = (message: string): Refusal => new Refusal('K-010001', message);

/** Whether the customer may log in: companies are checked as such, whatever the state of their account. */
export const isApproved = ({ company, checkState }: Customer): boolean => (company ? company.state === 2 : checkState === 1);

/** Takes over what a form says about the customer. */
export function setInfo(customer: Customer, form: PersonalDetails & { customerName?: string }): void {
  const { customerName } = plain(form, { customerName: '' });
  if (!customerName?.trim()) throw refusal('请填写名称');
  customer.name = customerName;
  const region = { provinceId: 0, cityId: 0, areaId: 0 };
  customer.details = plain(form, { contactName: '', contactPhone: '', customerAddress: '', gender: 0, birthDay: '', ...region });
}

export class Customers {
  private readonly all = new Map<string, Customer>();
  private readonly sessions = new Tickets<string>();
  /** Let someone who may not log in yet read and complete the own registration, and nothing else. */
  private readonly audits = new Tickets<string>(30);
  /** Show that a customer has confirmed the present phone number and may change it. */
  readonly numberProofs = new Tickets<string>(30);
  /** Who has invited the owners of mobile numbers that are not registered yet. */
  readonly invitations = new Map<string, string>();

  add(entry: { account: string; name: string; password?: string } & Partial<Customer>): Customer {
    const { password, ...rest } = entry;
    const customer: Customer = {
      customerId: randomUUID().replaceAll('-', ''),
      details: {},
      createdAt: Date.now(),
      isDistributor: false,
      checkState: 1,
      wrongPasswords: 0,
      lockedUntil: 0,
      coupons: [],
      welcomed: false,
      ...rest,
    };
    if (password !== undefined) customer.secret = secretOf(password);
    if (customer.isDistributor) this.makeDistributor(customer);
    customer.invitedBy ??= this.invitations.get(customer.account);
    this.all.set(customer.customerId, customer);
    return customer;
  }

  makeDistributor(customer: Customer): void {
    customer.isDistributor = true;
    customer.inviteCode ??= randomInviteCode();
  }

  endDistributor(customer: Customer): void {
    customer.isDistributor = false;
    customer.inviteCode = undefined;
  }

  list = (): Customer[] => [...this.all.values()];
  byId = (id: string): Customer | undefined => this.all.get(id);
  byAccount = (account: string): Customer | undefined => this.list().find((one) => one.account === account);

  remove(customer: Customer): void {
    this.all.delete(customer.customerId);
    this.endSessions(customer);
  }

  approve(customer: Customer): void {
    customer.checkState = 1;
    customer.rejectReason = undefined;
    if (customer.company) customer.company = { info: customer.company.info, state: 2 };
  }

  refuse(customer: Customer, rejectReason: string): void {
    if (customer.company) customer.company = { info: customer.company.info, state: 3, rejectReason };
    else Object.assign(customer, { checkState: 2, rejectReason });
    this.sessions.revoke(customer.customerId);
  }

  /** Ends every login made with the old password. */
  setPassword(customer: Customer, password: string): void {
    customer.secret = secretOf(password);
    customer.wrongPasswords = customer.lockedUntil = 0;
    this.endSessions(customer);
  }

  passwordFits = ({ secret }: Customer, password: string): boolean => fits(secret, password);

  openSession = (customer: Customer): string => this.sessions.issue(customer.customerId);
  closeSession = (token: string): boolean => this.sessions.take(token) !== undefined;
  byToken = (token: string): Customer | undefined => this.all.get(this.sessions.find(token) ?? '');
  sessionCount = (customer: Customer): number => this.sessions.count(customer.customerId);

  endSessions(customer: Customer): void {
    this.sessions.revoke(customer.customerId);
    this.audits.revoke(customer.customerId);
  }

  openAudit = (customer: Customer): string => this.audits.issue(customer.customerId);

  /** The customer with this id, for who holds one of its tokens; a login will do as well. */
  underAudit(token: string, customerId: unknown): Customer {
    const holder = this.audits.find(token) ?? this.sessions.find(token);
    const customer = holder && holder === customerId ? this.all.get(holder) : undefined;
    if (!customer) throw refusal('登录信息已过期，请重新登录后再提交');
    return customer;
  }
}
