import type { Id } from '../../api/client';
import { cache } from '../../core/cache';
import { storage } from '../../core/storage';

/** What the buyer has filled in about the way of returned goods back to the seller. */
export interface LogisticsForm {
  expressName: string;
  /** Empty for a carrier that the buyer has typed. */
  expressCode: string;
  logisticsNo: string;
  /** When the goods were sent, in milliseconds. */
  time: number;
}

/** The form of a return while the buyer looks for a carrier, who is put into it there. */
interface LogisticsDraft extends LogisticsForm {
  rid: Id;
}

export const logisticsDraft = {
  read: () => storage.getJson<Partial<LogisticsDraft>>(cache.LOGISTICS_INFO),
  write: (draft: Partial<LogisticsDraft>) => storage.setJson(cache.LOGISTICS_INFO, draft),
  remove: () => storage.removeItem(cache.LOGISTICS_INFO),
};
