import { sameId } from '../api/ids';
import type { Customer } from './customers';
import { Refusal } from './route';

/**
 * What each shop, or each customer, has one of. It is made when first asked for, and gone with its owner.
 *
 *   export const searches = new State((_: Customer): string[] => []);
 *   searches.of(customer).push('C30');
 */
export class State<Owner extends object, T> {
  private readonly all = new WeakMap<Owner, { value: T }>();

  constructor(private readonly make: (owner: Owner) => T) {}

  of(owner: Owner): T {
    const found = this.all.get(owner);
    if (found) return found.value;
    this.set(owner, this.make(owner));
    return this.all.get(owner)!.value;
  }

  set(owner: Owner, value: T): void {
    this.all.set(owner, { value });
  }
}

/** Each customer's records of one kind, newest first. A record of another customer is as good as missing. */
export class Records<T> extends State<Customer, T[]> {
  constructor(
    private readonly idOf: (record: T) => string | number | undefined,
    /** Tells the buyer that there is no such record. */
    private readonly missing: string,
    make: (customer: Customer) => T[] = () => [],
    private readonly code = 'K-000014',
  ) {
    super(make);
  }

  find(customer: Customer, id: unknown): T {
    // A request may send anything in its place.
    const wanted = typeof id === 'number' ? id : typeof id === 'string' ? id : undefined;
    const found = this.of(customer).find((record) => sameId(this.idOf(record), wanted));
    if (!found) throw new Refusal(this.code, this.missing);
    return found;
  }

  add(customer: Customer, record: T): T {
    this.of(customer).unshift(record);
    return record;
  }

  remove(customer: Customer, id: unknown): void {
    const record = this.find(customer, id);
    this.set(customer, this.of(customer).filter((one) => one !== record));
  }
}
