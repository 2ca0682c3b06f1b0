/** Of `auditState`. */
export const demandStateText: Readonly<Record<string, string | undefined>> = {
  NON_CHECKED: '待审核',
  CHECKED: '已审核',
  REJECTED: '已驳回',
};
