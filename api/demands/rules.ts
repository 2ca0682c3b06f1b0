import type { DemandSku } from './records';

/** Of `auditState`. */
export const demandStateText: Readonly<Record<string, string | undefined>> = {
  NON_CHECKED: '待审核',
  CHECKED: '已审核',
  REJECTED: '已驳回',
};

/** The goods that a page was opened with, each once: a link may bring anything. */
export function readSkus(given: unknown): DemandSku[] {
  const skus = Array.isArray(given) ? (given as (DemandSku | null)[]) : [];
  return [...new Map(skus.flatMap((sku) => (sku?.goodsInfoId ? [[String(sku.goodsInfoId), sku] as const] : []))).values()];
}
