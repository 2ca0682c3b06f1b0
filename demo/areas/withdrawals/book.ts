/*
 * Keeps customers' payout applications and moves them from state to state while the wallet holds,
 * releases or spends the matching sum. An application starts with its status codes at 0 and its
 * money held under its number. Cancelling or sending back releases that hold, approval leaves it
 * in place, and paying out replaces it by spending. `apply` checks a request and then calls
 * `open`, which `seed` calls directly with past times. Each later step tests the state before it
 * changes anything, so a refused step leaves record and wallet as they were.
 */
import dayjs from 'dayjs';

import { sameId } from '../../../api/ids';
import type { CustomerDrawCashVO, WithdrawalRequest } from '../../../api/payment/records';
import { mayCancelWithdrawal } from '../../../api/payment/rules';
import { Const } from '../../../core/const';
import { ValidConst } from '../../../core/valid';
import { customerNamed } from '../../accounts';
import { refusal, type Customer } from '../../customers';
import type { Shop } from '../../shop';
import { Records } from '../../state';
import { notify } from '../messages/book';
import { orders } from '../orders/book';
import { checkPayPassword } from '../pay-password/lock';
import { fundsFor, wallet } from '../wallet/ledger';

/** Customers' applications to be paid out from their balance. */
export const withdrawals = new Records<CustomerDrawCashVO>(({ drawCashId }) => drawCashId, '提现申请不存在');

/**
 * Dates the message by the latest time the record carries, so `change` has to run before it:
 * otherwise the message about a cancellation would bear the time of the application.
 */
const tell = (customer: Customer, node: number, title: string, one: CustomerDrawCashVO, content: string): unknown =>
  notify(customer, { title, content: `您的提现申请${one.drawCashNo}${content}`, leadsTo: { type: 8, node } }, Date.parse(one.finishTime ?? one.updateTime ?? one.applyTime!));

/** What counts for today's limit: neither cancelled nor sent back. */
export const drawnToday = (customer: Customer): number =>
  withdrawals
    .of(customer)
    .filter((one) => dayjs(one.applyTime).isSame(dayjs(), 'day') && sameId(one.customerOperateStatus, 0) && !sameId(one.auditStatus, 1))
    .reduce((sum, { drawCashSum }) => sum + drawCashSum, 0);

function open(shop: Shop, customer: Customer, drawCashSum: number, drawCashRemark: string, at = Date.now()): CustomerDrawCashVO {
  const drawCashNo = orders.of(shop).at(at, () => orders.of(shop).number('W'));
  // If the hold throws, no application has been added yet.
  wallet.of(customer).hold(drawCashNo, drawCashSum);
  // The id is the number without its first character. The account name stays undefined when no
  // WeChat user of the shop has the customer's openId.
  const one = withdrawals.add(customer, {
    drawCashId: drawCashNo.slice(1),
    drawCashNo,
    drawCashSum,
    drawCashRemark,
    applyTime: dayjs(at).format(),
    customerOperateStatus: 0,
    auditStatus: 0,
    drawCashStatus: 0,
    finishStatus: 0,
    drawCashChannel: 0,
    drawCashSource: 2,
    drawCashAccountName: shop.wechat.users.find(({ openId }) => openId === customer.wechat?.openId)?.nickname,
    customerId: customer.customerId,
    customerName: customer.name,
    customerAccount: customer.account,
  });
  tell(customer, 7, '提现申请已提交', one, '已提交，请等待审核');
  return one;
}

/** Checks everything again that the client has checked, and holds the money back. */
export function apply(shop: Shop, customer: Customer, { drawCashSum, drawCashRemark, code, payPassword }: WithdrawalRequest): CustomerDrawCashVO {
  const amount = Number(drawCashSum);
  // Both tests are needed: text that is no number becomes NaN, and NaN < minimum is false, so the
  // comparison alone would let it pass.
  if (!ValidConst.price.test(String(drawCashSum)) || amount < Const.MIN_DRAW_CASH) throw refusal('请输入有效的提现金额');
  checkPayPassword(customer, payPassword);
  // Comes after the password check, so that a password refused there does not use the code.
  if (shop.wechat.redeem(code).openId !== customer.wechat?.openId) throw refusal('请使用账号绑定的微信授权');
  // A sum that brings the day exactly to the maximum still passes. Approved and paid applications
  // go on counting.
  if (drawnToday(customer) + amount > Const.MAX_DRAW_CASH) throw refusal('提现金额超出当天最大提现金额');
  return open(shop, customer, amount, String(drawCashRemark ?? '').slice(0, 50));
}

/**
 * Writes into the object it is given, not a copy, so whoever holds `one` sees the new state.
 */
const change = (one: CustomerDrawCashVO, fields: Partial<CustomerDrawCashVO>, at: number) => Object.assign(one, fields, { updateTime: dayjs(at).format() });

export function cancel(customer: Customer, one: CustomerDrawCashVO, at = Date.now()): void {
  if (!mayCancelWithdrawal(one)) throw refusal('该申请已审核或已取消，不能取消');
  change(one, { customerOperateStatus: 1 }, at);
  wallet.of(customer).release(one.drawCashNo!);
  tell(customer, 8, '提现申请已取消', one, '已取消，金额已退回余额');
}

export function sendBack(customer: Customer, one: CustomerDrawCashVO, rejectReason: string, at = Date.now()): void {
  if (!mayCancelWithdrawal(one)) throw refusal('该申请已审核或已取消');
  change(one, { auditStatus: 1, rejectReason }, at);
  wallet.of(customer).release(one.drawCashNo!);
  tell(customer, 8, '提现申请被打回', one, `未通过审核：${rejectReason}`);
}

/**
 * Leaves the hold alone, which is why it needs no customer. The two codes it sets are the ones
 * `canPayOut` asks for.
 */
export function approve(one: CustomerDrawCashVO, at = Date.now()): void {
  if (!mayCancelWithdrawal(one)) throw refusal('该申请已审核或已取消');
  change(one, { auditStatus: 2, drawCashStatus: 1 }, at);
}

export const canPayOut = ({ auditStatus, drawCashStatus }: CustomerDrawCashVO): boolean => sameId(auditStatus, 2) && sameId(drawCashStatus, 1);

export function payOut(customer: Customer, one: CustomerDrawCashVO, at = Date.now()): void {
  if (!canPayOut(one)) throw refusal('该申请尚未审核或已打款');
  // The hold ends before the same sum is spent, so the application never weighs on the wallet as
  // both at once.
  wallet.of(customer).release(one.drawCashNo!);
  wallet.of(customer).spend(fundsFor.withdrawal, one.drawCashSum, { businessId: one.drawCashNo, at });
  // Status 2 makes `canPayOut` false, so a second payout is refused.
  change(one, { drawCashStatus: 2, finishStatus: 1, finishTime: dayjs(at).format() }, at);
  tell(customer, 9, '提现已到账', one, '已打款至您的微信钱包');
}

const DAY = 86_400_000;

/** Applications of the past, in every state. */
export function seed(shop: Shop): void {
  const customer = customerNamed(shop, 'wechat');
  // Takes fractions: 28.5 days ago is twelve hours after 29 days ago.
  const at = (daysAgo: number) => shop.openedAt - daysAgo * DAY;
  const past = (amount: number, daysAgo: number, remark = '') => open(shop, customer, amount, remark, at(daysAgo));
  const paid = past(300, 30, '三月货款返利');
  approve(paid, at(29));
  payOut(customer, paid, at(28.5));
  sendBack(customer, past(2000, 16), '微信实名信息与账户不符，请核实后重新申请', at(15));
  cancel(customer, past(150, 8), at(7.9));
  // This one stays approved but unpaid and the next one unaudited, so both kinds of entry wait on
  // the desk.
  approve(past(500, 2.2, '先提一部分'), at(1.5));
  past(120.5, 1.1);
}
