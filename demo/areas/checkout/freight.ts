import type { Id } from '../../../api/client';
import { sameId } from '../../../api/ids';
import { supplierType } from '../../../api/orders/codes';
import { storeRecord, type Store } from '../../catalog/stores';

const FREE_FROM = 10_000;

/** By region and amount. Concrete, tests and machines come with their price; whoever fetches the goods pays nothing. */
export function freight(store: Store, to: { provinceId?: Id }, amount: number, deliverWay: unknown): number {
  const comesAlong: readonly number[] = [supplierType.concrete, supplierType.testing, supplierType.lease];
  if (sameId(String(deliverWay), 0) || comesAlong.includes(store.line) || amount >= FREE_FROM) return 0;
  return sameId(storeRecord(store, '').provinceId, to.provinceId) ? 30 : 80;
}
