/*
 * Holds the form for withdrawing money to the linked WeChat account and sends the application.
 * `drawNext` checks the amount and opens the password; `apply` checks again, gets a WeChat code
 * and sends. Both first ask `draw` about an earlier application, so that one whose answer was lost
 * is not made twice. A found or granted application ends in `finish`, which clears the form and
 * moves on; after other outcomes the input stays for another try.
 */
import { thirdLoginController } from '../../../api/login/operations';
import type { LinkedAccountFlagsQueryResponse } from '../../../api/login/records';
import { customerDrawCashController, customerFundsController } from '../../../api/payment/operations';
import type { CustomerDrawCashVO, WithdrawalRequest } from '../../../api/payment/records';
import { Const } from '../../../core/const';
import { tip } from '../../../core/msg';
import { once } from '../../../core/once';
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
  /**
   * Kept as text, just as typed; it becomes a number where it is compared.
   */
  amount: string;
  remark: string;
  pwdModalVisible: boolean;
}

class BalanceCashFormActor extends Actor<BalanceCashFormState> {
  defaultState(): BalanceCashFormState {
    return { myBalance: 0, alreadyDrawCash: 0, wechat: {}, amount: '', remark: '', pwdModalVisible: false };
  }
}

const newest = { auditStatus: null, finishStatus: null, customerOperateStatus: null, pageNum: 0, pageSize: 10 };

export const mostQL = QL('most', ['myBalance', 'alreadyDrawCash', mostOf]);

export class BalanceCashFormStore extends Store<BalanceCashFormActor> {
  private readonly draw = once(this, {
    list: async (ask) => {
      const answer = await ask(() => customerDrawCashController.page.ask(newest));
      // A failed read is passed on as it is, while an answer without rows becomes an empty list:
      // "unknown" must not look like "no application there".
      return answer && (answer.context?.content ?? []);
    },
    // Compared as numbers, since "20" as typed may be listed as "20.00". The remark plays no part.
    isIt: (one, { drawCashSum }: Pick<WithdrawalRequest, 'drawCashSum' | 'drawCashRemark'>) => Number(one.drawCashSum) === Number(drawCashSum),
    idOf: ({ drawCashId }) => drawCashId,
  });

  bindActor() {
    return [new BalanceCashFormActor()];
  }

  async init(): Promise<boolean> {
    // Started before the figures are awaited, so both loads run side by side.
    const linked = this.read(thirdLoginController.queryLinkedAccountFlags.ask());
    const isOpen = await this.loadFigures();
    const wechat = await linked;
    if (wechat) this.set({ wechat });
    return isOpen && !!wechat;
  }

  /** Both or none: each alone says nothing about how much can be withdrawn. */
  async loadFigures(options?: AskOptions): Promise<boolean> {
    // The count is asked for as a whole answer, because its context may rightly be 0, which the
    // test for failure below would otherwise take for a missing one.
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
   * What `draw` knows an application by. Code and password are left out and join the request in
   * `apply`.
   */
  private application() {
    const { amount: drawCashSum, remark: drawCashRemark } = this.state();
    return { drawCashSum, drawCashRemark };
  }

  /** Balance and limit may have changed since the page was opened: also by an application from here whose answer was lost. */
  private async isPossible(): Promise<boolean> {
    // Whatever comes back here stops this press, found or not; fresh figures are loaded when there
    // is nothing earlier. The state is read after that, so the checks use the new balance and
    // limit.
    const earlier = await this.draw.earlier(this.application());
    if (earlier?.outcome === 'found') this.finish(earlier.record);
    if (earlier || !(await this.loadFigures())) return false;
    const { amount, myBalance, alreadyDrawCash } = this.state();
    if (Number(amount) > myBalance) tip('余额不足，请修改提现金额！');
    else if (add(amount, alreadyDrawCash) > Const.MAX_DRAW_CASH) tip('提现金额超出当天最大提现金额');
    else return true;
    return false;
  }

  /** Goes on with the right pay password. */
  async apply(payPassword: string): Promise<void> {
    if (!(await this.isPossible())) return;
    const code = (await thirdLogin.wxLogin())?.code;
    // Whoever has thought better of it in WeChat withdraws nothing.
    if (!code) return;
    const application = this.application();
    const request = { ...application, drawCashAccountName: this.state().wechat.nickname ?? '', code, drawCashSource: 2, payPassword } as const;
    // The request is made inside a callback, which leaves it to `draw` whether and when to send
    // it.
    const sent = await this.draw(application, () => customerDrawCashController.addCustomerDrawCash.ask(request));
    if (sent.outcome === 'found') this.finish(sent.record);
    else if (sent.outcome === 'granted') this.finish(sent.context?.customerDrawCashVO);
  }

  /**
   * The defaults cover a granted answer without a record: the success page then gets an empty id
   * and gives way to the list of applications.
   */
  private finish({ drawCashId = '', drawCashNo, drawCashSum = 0 }: Partial<CustomerDrawCashVO> = {}): void {
    // The form starts afresh for who comes back to it.
    this.set({ pwdModalVisible: false, amount: '', remark: '' });
    // The comma makes the callback return true, which tells whether it ran. If the page was left
    // meanwhile, a tip tells of the success.
    if (!this.ifOnTop(() => (goTo('BalanceCashSuccess', { drawCashId, drawCashNo, drawCashSum }), true))) tip('提现申请成功');
  }
}
