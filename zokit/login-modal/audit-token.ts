import type { LoginResponse } from '../../api/login/records';

type Holder = Pick<LoginResponse, 'customerId' | 'token'>;

/**
 * The latest customer who may not log in yet. Its token opens the own registration and nothing else, so it never
 * becomes the client's.
 */
let holder: Holder | undefined;

export function keepAuditToken({ customerId, token }: Holder): void {
  holder = { customerId, token };
}

/** For requests about that customer's registration; any other customer's go out as the client's own. */
export const auditHeaders = (customerId: string | undefined): Record<string, string> | undefined =>
  holder?.token && holder.customerId === customerId ? { Authorization: `Bearer ${holder.token}` } : undefined;
