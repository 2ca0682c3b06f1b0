import { enterpriseCheckState, type EnterpriseCheckState } from '../../api/login/records';
import { globals } from '../../core/globals';
import { tip } from '../../core/msg';
import { goTo } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';
import { showRegisterModel } from '../../core/util';
import { changed, type Change } from '../../zokit/login-modal/actors';
import { companyOf, companyProblem, emptyCompany, isLetIn, sendCompany, type CompanyInfo } from '../../zokit/login-modal/company';
import { logIn, logInAtOnce, withStates } from '../../zokit/login-modal/completion';
import { auditWebapi } from '../../zokit/login-modal/webapi';

interface CompanyState {
  /** Of the audit; empty until the company is known. */
  enterpriseCheckState: EnterpriseCheckState | '';
  /** Why the company was refused. */
  enterpriseCheckTip: string;
  enterpriseInfoVO: CompanyInfo;
}

class ImproveIepInfoActor extends Actor<CompanyState> {
  defaultState(): CompanyState {
    return { enterpriseCheckState: '', enterpriseCheckTip: '', enterpriseInfoVO: emptyCompany };
  }
}

/** An invitation code may be given, whatever the shop's rule for new accounts is. */
export const limits = { openFlag: 1, registerLimitType: 0 };

export class ImproveIepInfoStore extends Store<ImproveIepInfoActor> {
  private customerId = '';

  bindActor() {
    return [new ImproveIepInfoActor()];
  }

  async init(customerId = ''): Promise<boolean> {
    this.customerId = customerId;
    const record = await this.read(auditWebapi.getCustomerInfo(customerId));
    if (!record) return false;
    const { enterpriseCheckState: state, enterpriseCheckReason = '', token } = withStates(record);
    this.set({
      enterpriseCheckState: state,
      enterpriseCheckTip: state === enterpriseCheckState.refused ? enterpriseCheckReason : '',
      enterpriseInfoVO: companyOf(record),
    });
    // Approved in the meantime. The login starts the page anew.
    if (state === enterpriseCheckState.approved && token && globals.customerId !== record.customerId) logIn(record);
    return true;
  }

  /** Back from another login: the audit may have come to its end. */
  async shownAgain(): Promise<void> {
    if (this.state().enterpriseCheckState === enterpriseCheckState.waiting) await this.init(this.customerId);
  }

  setEnterpriseFieldValue(change: Change<CompanyInfo>): void {
    this.set({ enterpriseInfoVO: { ...this.state().enterpriseInfoVO, ...changed(change) } });
  }

  async doEnterpriseSubmit(): Promise<void> {
    const { customerId } = this;
    const { enterpriseInfoVO } = this.state();
    const problem = companyProblem(enterpriseInfoVO, limits);
    if (problem) {
      tip(problem);
      return;
    }
    const answer = await this.send(sendCompany(enterpriseInfoVO, { customerId }));
    if (!answer) return;
    const record = (await isLetIn(answer.context)) ? answer.context : undefined;
    tip(record ? '提交成功' : '提交成功，将会尽快给您审核！');
    // The next login of the company may lead back to this page.
    if (!record) this.set({ enterpriseCheckState: enterpriseCheckState.waiting, enterpriseCheckTip: '' });
    // Who has left the page only hears of it: that may be somebody else, who is logging in by now.
    this.ifOnTop(() => {
      if (record) logInAtOnce(record, '登录成功!');
      showRegisterModel(answer.context?.couponResponse, !!record);
      goTo('UserCenter');
    });
  }
}
