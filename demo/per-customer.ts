import type { Customer } from './customers';

/** Something kept for each customer, made when it is first asked for. */
export class PerCustomer<T> {
  private readonly all = new WeakMap<Customer, T>();

  constructor(private readonly make: () => T) {}

  of(customer: Customer): T {
    const found = this.all.get(customer);
    if (found !== undefined) return found;
    const made = this.make();
    this.all.set(customer, made);
    return made;
  }

  set = (customer: Customer, value: T): unknown => this.all.set(customer, value);
}
