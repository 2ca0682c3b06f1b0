import { randomBytes } from 'node:crypto';

/** Random texts that each stand for something, for a while or until they are revoked. */
export class Tickets<T> {
  private readonly open = new Map<string, { value: T; until: number }>();

  constructor(private readonly minutes = Infinity) {}

  issue(value: T): string {
    const now = Date.now();
    for (const [ticket, { until }] of this.open) if (until <= now) this.open.delete(ticket);
    const ticket = randomBytes(24).toString('base64url');
    this.open.set(ticket, { value, until: now + this.minutes * 60_000 });
    return ticket;
  }

  find(ticket: string): T | undefined {
    const found = this.open.get(ticket);
    return found && found.until > Date.now() ? found.value : undefined;
  }

  /** Finds it for the last time. */
  take(ticket: string): T | undefined {
    const value = this.find(ticket);
    this.open.delete(ticket);
    return value;
  }

  revoke(value: T): void {
    for (const [ticket, one] of this.open) if (one.value === value) this.open.delete(ticket);
  }

  count = (value: T): number => [...this.open.values()].filter((one) => one.value === value).length;
}
