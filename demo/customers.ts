import { randomBytes, randomInt, randomUUID, scryptSync, timingSafeEqual } from 'node:crypto';

export interface Customer {
  customerId: string;
  /** Phone number, which is also the login name. */
  account: string;
  name: string;
  salt: string;
  hash: Buffer;
  isDistributor: boolean;
  /** 0 waiting, 1 approved, 2 refused. */
  checkState: 0 | 1 | 2;
  rejectReason?: string;
}

const hashOf = (password: string, salt: string): Buffer => scryptSync(password, salt, 32);

export const randomPassword = (): string => `Kv${randomInt(100000, 999999)}`;

export class Customers {
  private readonly all = new Map<string, Customer>();
  private readonly sessions = new Map<string, string>();

  add(entry: { account: string; name: string; password: string } & Partial<Customer>): Customer {
    const { password, ...rest } = entry;
    const salt = randomBytes(8).toString('hex');
    const customer: Customer = {
      customerId: randomUUID().replaceAll('-', ''),
      isDistributor: false,
      checkState: 1,
      ...rest,
      salt,
      hash: hashOf(password, salt),
    };
    this.all.set(customer.customerId, customer);
    return customer;
  }

  list = (): Customer[] => [...this.all.values()];
  byId = (id: string): Customer | undefined => this.all.get(id);
  byAccount = (account: string): Customer | undefined => this.list().find((one) => one.account === account);

  remove(customer: Customer): void {
    this.all.delete(customer.customerId);
    for (const [token, id] of this.sessions) if (id === customer.customerId) this.sessions.delete(token);
  }

  setPassword(customer: Customer, password: string): void {
    customer.hash = hashOf(password, customer.salt);
  }

  passwordFits = (customer: Customer, password: string): boolean =>
    timingSafeEqual(customer.hash, hashOf(password, customer.salt));

  openSession(customer: Customer): string {
    const token = randomBytes(24).toString('base64url');
    this.sessions.set(token, customer.customerId);
    return token;
  }

  closeSession = (token: string): boolean => this.sessions.delete(token);
  byToken = (token: string): Customer | undefined => this.all.get(this.sessions.get(token) ?? '');
}
