import type { Id } from '../../../api/client';
import { sameId } from '../../../api/ids';
import { thirdLoginController } from '../../../api/login/operations';
import type { LinkedAccountFlagsQueryResponse } from '../../../api/login/records';
import { customerDrawCashController, customerFundsController } from '../../../api/payment/operations';
import type { CustomerDrawCashVO } from '../../../api/payment/records';
import { Const } from '../../../core/const';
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

export class BalanceCashFormStore extends Store<BalanceCashFormActor> {
  /** Applications that were there before the one of this form. */
  private known: readonly Id[] | undefined;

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
    const most = this.bigQuery(mostQL);
    if (most) this.set({ amount: String(most) });
    else tip('暂无可提现金额');
  }

  closePassword(): void {
    this.set({ pwdModalVisible: false });
  }

  async drawNext(): Promise<void> {
    if (await this.isPossible()) this.ifOnTop(() => this.set({ pwdModalVisible: true }));
  }

  /**
   * Balance and limit may have changed since the page was opened: also by an application from here whose answer was lost,
   * which must not be made again.
   */
  private async isPossible(): Promise<boolean> {
    const listed = await this.listed();
    if (!listed) return false;
    const made = this.madeOf(listed);
    if (made) {
      this.finish(made);
      return false;
    }
    this.known = listed.map(({ drawCashId }) => drawCashId);
    if (!(await this.loadFigures())) return false;
    const { amount, myBalance, alreadyDrawCash } = this.state();
    if (Number(amount) > myBalance) tip('余额不足，请修改提现金额！');
    else if (add(amount, alreadyDrawCash) > Const.MAX_DRAW_CASH) tip('提现金额超出当天最大提现金额');
    else return true;
    return false;
  }

  private async listed(options?: AskOptions): Promise<readonly CustomerDrawCashVO[] | undefined> {
    const latest = { auditStatus: null, finishStatus: null, customerOperateStatus: null, pageNum: 0, pageSize: 10 };
    const page = await this.read(customerDrawCashController.page.ask(latest), options);
    if (!page) return undefined;
    const { content = [] } = page;
    return content;
  }

  private madeOf(listed: readonly CustomerDrawCashVO[] = []): CustomerDrawCashVO | undefined {
    const { known } = this;
    const sum = Number(this.state().amount);
    return known && listed.find(({ drawCashId, drawCashSum }) => drawCashSum === sum && !known.some((id) => sameId(id, drawCashId)));
  }

  /** Goes on with the right pay password. */
  async apply(payPassword: string): Promise<void> {
    if (!(await this.isPossible())) return;
    const code = (await thirdLogin.wxLogin())?.code;
    // Whoever has thought better of it in WeChat withdraws nothing.
    if (!code) return;
    const { amount: drawCashSum, remark: drawCashRemark, wechat } = this.state();
    const request = { drawCashSum, drawCashRemark, drawCashAccountName: wechat.nickname ?? '', code, drawCashSource: 2, payPassword } as const;
    const sent = await this.sendOnce(
      () => customerDrawCashController.addCustomerDrawCash.ask(request),
      async () => {
        const customerDrawCashVO = this.madeOf(await this.listed({ isOptional: true }));
        return customerDrawCashVO && { customerDrawCashVO };
      },
    );
    if (sent) this.finish(sent.context?.customerDrawCashVO);
  }

  private finish({ drawCashId = '', drawCashNo, drawCashSum = 0 }: Partial<CustomerDrawCashVO> = {}): void {
    // The form starts afresh for who comes back to it.
    this.known = undefined;
    this.set({ pwdModalVisible: false, amount: '', remark: '' });
    if (!this.ifOnTop(() => (goTo('BalanceCashSuccess', { drawCashId, drawCashNo, drawCashSum }), true))) tip('提现申请成功');
  }
}
