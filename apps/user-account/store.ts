import { customerAccountBaseController as accounts } from '../../api/customers/operations';
import type { CustomerAccountVO } from '../../api/customers/records';
import { Actor, Store } from '../../core/quorra';
import { sendIfSure } from '../../zokit/overlay/sure';

class UserAccountActor extends Actor<{ accountList: readonly CustomerAccountVO[] }> {
  defaultState() {
    return { accountList: [] };
  }
}

export class UserAccountStore extends Store<UserAccountActor> {
  bindActor() {
    return [new UserAccountActor()];
  }

  async init(): Promise<boolean> {
    const answer = await this.ask(accounts.findAll.ask());
    if (answer) this.set({ accountList: answer.context ?? [] });
    return !!answer;
  }

  deleteAccount(id: string): Promise<boolean> {
    return sendIfSure({
      text: '确定删除该银行账户信息吗？',
      send: () => this.send(accounts.deleteCustomerAccount_.ask(id)),
      tip: '删除成功',
      reload: () => this.init(),
      isAlwaysReloaded: true,
    });
  }
}
