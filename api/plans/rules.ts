const waybillStates = ['待分配', '运输中', '运输中', '取消', '待审核', '已完成', '已审核', '已停止'] as const;

/** Of `transporterNoState`; empty for an unknown state. */
export const waybillStateText = (state: number | undefined): string => waybillStates[state ?? -1] ?? '';
