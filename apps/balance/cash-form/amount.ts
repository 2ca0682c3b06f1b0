import { Const } from '../../../core/const';
import { sub } from '../../../core/util';
import { ValidConst } from '../../../core/valid';

/** The most that can be applied for now: no more than there is, nor than is left of the day's limit. */
export const mostOf = (balance: number, drawnToday: number): number =>
  Math.max(0, Math.min(balance, Const.MAX_DRAW_CASH, sub(Const.MAX_DRAW_CASH, drawnToday)));

/** What is wrong with the amount typed; empty when it can be applied for, or nothing is typed. */
export function amountNotice(typed: string, most: number): string {
  if (!typed) return '';
  if (!ValidConst.price.test(typed)) return '输入有效金额（保留两位小数）';
  if (Number(typed) > most) return '输入金额超过可提现金额';
  return Number(typed) < Const.MIN_DRAW_CASH ? `最少提现金额不可小于${Const.MIN_DRAW_CASH}元` : '';
}
