import type { Id } from '../client';
import { sameId } from '../ids';

/** A code that travels as a number or as its digits: compare it with `sameId`. */
export type Digits<N extends number> = N | `${N}`;

/** Business line of a store and of its orders. */
export const supplierType = { concrete: 1, materials: 2, testing: 3, lease: 4, parts: 5, energy: 6 } as const;
export type SupplierType = (typeof supplierType)[keyof typeof supplierType];

/** The seller is of one of these business lines. Some back-ends send them as digits. */
export const isOfLine = (type: Id | null | undefined, ...lines: readonly SupplierType[]): boolean => lines.some((line) => sameId(type, line));

export const payType = { online: 0, offline: 1 } as const;

export const invoiceType = { none: -1, general: 0, special: 1 } as const;
export type InvoiceType = (typeof invoiceType)[keyof typeof invoiceType];

export type FlowState =
  | 'INIT'
  | 'GROUPON'
  | 'AUDIT'
  | 'WAIT_PAY_EARNEST'
  | 'WAIT_PAY_TAIL'
  | 'DELIVERED_PART'
  | 'DELIVERED'
  | 'CONFIRMED'
  | 'COMPLETED'
  | 'VOID'
  | 'REMEDY'
  | 'REFUND'
  | 'REFUND_FAILED';

/** "PAID_EARNEST": the deposit of a booking sale is paid, its balance is open. */
export type PayState = 'NOT_PAID' | 'UNCONFIRMED' | 'PAID' | 'PAID_EARNEST';
export type AuditState = 'NON_CHECKED' | 'CHECKED' | 'REJECTED';
export type DeliverStatus = 'NOT_YET_SHIPPED' | 'PART_SHIPPED' | 'SHIPPED' | 'VOID';
export type SettlementType = 'SETTLE_FIRST' | 'SETTLE_NEXT' | 'CASH_ACTIVITY';
/** "PAY_FIRST": only a paid order is shipped. */
export type PaymentOrder = 'PAY_FIRST' | 'NO_LIMIT';
/** Who placed an order or filed a return; every value but "CUSTOMER" acted for the buyer. */
export type Platform = 'CUSTOMER' | 'BOSS' | 'PLATFORM' | 'SUPPLIER' | 'THIRD';
