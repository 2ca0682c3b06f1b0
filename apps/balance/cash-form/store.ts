import { thirdLoginController } from '../../../api/login/operations';
import type { LinkedAccountFlagsQueryResponse } from '../../../api/login/records';
import { customerDrawCashController, customerFundsController } from '../../../api/payment/operations';
import { config } from '../../../core/config';
import { Const } from '../../../core/const';
import { OFFLINE, TIMED_OUT } from '../../../core/fetch';
import { tip } from '../../../core/msg';
import { goTo } from '../../../core/pages';
import { Actor, QL, Store } from '../../../core/quorra';
import { add } from '../../../core/util';
import type { AskOptions } from '../../../core/visit';
import { thirdLogin } from '../../../zokit/share/share';
import { mostOf } from './amount';

interface BalanceCashFormState {
  /** What can be withdrawn, and what has been applied for today. */
  myBalance: number;
  alreadyDrawCash: number;
  /** The linked WeChat account, which gets the money. */
  wechat: Pick<LinkedAccountFlagsQueryResponse, 'nickname' | 'headimgurl'>;
  amount: string;
  remark: string;
  pwdModalVisible: boolean;
}

class BalanceCashFormActor extends Actor<BalanceCashFormState> {
  defaultState(): BalanceCashFormState {
    return { myBalance: 0, alreadyDrawCash: 0, wechat: {}, amount: '', remark: '', pwdModalVisible: false };
  }
}

export const mostQL = QL('most', ['myBalance', 'alreadyDrawCash', mostOf]);

const unknown: readonly string[] = [TIMED_OUT, OFFLINE];

export class BalanceCashFormStore extends Store<BalanceCashFormActor> {
  bindActor() {
    return [new BalanceCashFormActor()];
  }

  async init(): Promise<boolean> {
    const linked = this.read(thirdLoginController.queryLinkedAccountFlags.ask());
    const isOpen = await this.loadFigures();
    const wechat = await linked;
    if (wechat) this.set({ wechat });
    return isOpen && !!wechat;
  }

  /** Both or none: each alone says nothing about how much can be withdrawn. */
  async loadFigures(options?: AskOptions): Promise<boolean> {
    const [funds, drawn] = await Promise.all([
      this.read(customerFundsController.statistics.ask(), options),
      this.ask(customerDrawCashController.countDrawCashSumByCustId.ask(), options),
    ]);
    if (!funds || !drawn) return false;
    this.set({ myBalance: funds.withdrawAmountTotal ?? 0, alreadyDrawCash: drawn.context ?? 0 });
    return true;
  }

  setAmount(amount: string): void {
    this.set({ amount });
  }

  setRemark(remark: string): void {
    this.set({ remark });
  }

  takeAll(): void {
    this.set({ amount: String(this.bigQuery(mostQL)) });
  }

  closePassword(): void {
    this.set({ pwdModalVisible: false });
  }

  async drawNext(): Promise<void> {
    if (await this.isCovered()) this.ifOnTop(() => this.set({ pwdModalVisible: true }));
  }

  /** Balance and limit may have changed since the page was opened. */
  private async isCovered(): Promise<boolean> {
    if (!(await this.loadFigures())) return false;
    const { amount, myBalance, alreadyDrawCash } = this.state();
    if (Number(amount) > myBalance) tip('余额不足，请修改提现金额！');
    else if (add(amount, alreadyDrawCash) > Const.MAX_DRAW_CASH) tip('提现金额超出当天最大提现金额');
    else return true;
    return false;
  }

  /** Goes on with the right pay password. */
  async apply(payPassword: string): Promise<void> {
    if (!(await this.isCovered())) return;
    const code = (await thirdLogin.wxLogin())?.code;
    // Whoever has thought better of it in WeChat withdraws nothing.
    if (!code) return;
    const { amount: drawCashSum, remark: drawCashRemark, wechat } = this.state();
    const request = { drawCashSum, drawCashRemark, drawCashAccountName: wechat.nickname ?? '', code, drawCashSource: 2, payPassword } as const;
    const answer = await this.send(customerDrawCashController.addCustomerDrawCash.ask(request), { codes: unknown });
    if (!answer) return;
    // The form starts afresh for who comes back to it.
    this.set({ pwdModalVisible: false, amount: '', remark: '' });
    if (answer.code !== config.SUCCESS_CODE) {
      tip('网络异常，请先查看提现记录，确认申请是否已提交');
      this.ifOnTop(() => goTo('BalanceCashRecord'));
      return;
    }
    const { drawCashId = '', drawCashNo, drawCashSum: sum = 0 } = answer.context?.customerDrawCashVO ?? {};
    if (!this.ifOnTop(() => (goTo('BalanceCashSuccess', { drawCashId, drawCashNo, drawCashSum: sum }), true))) tip('提现申请成功');
  }
}
