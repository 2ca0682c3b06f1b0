import type { Id } from '../client';
import { sameId } from '../ids';
import type { CustomerDrawCashVO } from './records';

export const isPaymentOpen = (answer: Id | null | undefined): boolean => sameId(answer, 1);

type Withdrawal = Pick<CustomerDrawCashVO, 'customerOperateStatus' | 'auditStatus' | 'drawCashStatus'>;

/** Empty for a state without a text. */
export function withdrawalStateText({ customerOperateStatus, auditStatus, drawCashStatus }: Withdrawal): string {
  if (sameId(customerOperateStatus, 1)) return '已取消';
  if (!sameId(customerOperateStatus, 0)) return '';
  if (sameId(auditStatus, 0)) return '待审核';
  if (sameId(auditStatus, 1)) return '已打回';
  if (!sameId(auditStatus, 2)) return '';
  if (sameId(drawCashStatus, 2)) return '已完成';
  // Approved but not paid out yet: for the customer it is still under way.
  return sameId(drawCashStatus, 1) ? '待审核' : '';
}

export const mayCancelWithdrawal = ({ customerOperateStatus, auditStatus }: Withdrawal): boolean =>
  sameId(customerOperateStatus, 0) && sameId(auditStatus, 0);

const fundsTexts: Readonly<Record<number, string | undefined>> = {
  1: '推广返利',
  2: '佣金提现',
  3: '邀新奖励',
  4: '自购返利',
  5: '推广提成',
  6: '付款',
  7: '余额支付退款',
  8: '充值到账',
  9: '付款',
  10: '充值到账',
  11: '充值到账',
};

/** What moved the balance, by `subType`, and in which direction. */
export const fundsKind = (subType: number | undefined): { text: string; sign: '+' | '-' } => ({
  text: fundsTexts[subType ?? 0] ?? '',
  sign: sameId(subType, 2) || sameId(subType, 6) ? '-' : '+',
});
