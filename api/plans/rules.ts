import { add, mul } from '../../core/money';
import type { PlanOrderVO } from '../orders/projects';

const waybillStates = ['待分配', '运输中', '运输中', '取消', '待审核', '已完成', '已审核', '已停止'] as const;

/** Of `transporterNoState`; empty for an unknown state. */
export const waybillStateText = (state: number | undefined): string => waybillStates[state ?? -1] ?? '';

/** What a lease comes to: by the volume leased, which is the one planned until the lease has ended, and with its fees. */
export function leaseCosts({ actualVolume, shiftPrice, overTimePrice, requireSkuItemList = [] }: Partial<PlanOrderVO>) {
  const [line] = requireSkuItemList;
  const volumePrice = mul(Number(actualVolume) || line?.num, line?.price) || 0;
  const sum = add(add(shiftPrice, overTimePrice), volumePrice) || 0;
  return { volumePrice, total: Math.round(mul(sum, 100)) / 100 };
}
