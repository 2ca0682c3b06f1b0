import type { DemandSku } from './records';

/** Of `auditState`. */
export const demandStateText: Readonly<Record<string, string | undefined>> = {
  NON_CHECKED: '待审核',
  CHECKED: '已审核',
  REJECTED: '已驳回',
};

/** The goods that a page was opened with: a link may bring anything. */
export const readSkus = (given: unknown): DemandSku[] =>
  Array.isArray(given) ? (given as (DemandSku | null)[]).filter((sku): sku is DemandSku => !!sku?.goodsInfoId) : [];
