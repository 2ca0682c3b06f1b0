import { enterpriseCheckState, type EnterpriseCheckState, type LoginResponse } from '../../api/login/records';
import { config } from '../../core/config';
import { Fetch, segment } from '../../core/fetch';
import { msg } from '../../core/msg';
import { goTo } from '../../core/pages';
import { Action, Actor, Store, type ActionName } from '../../core/quorra';
import { showRegisterModel } from '../../core/util';
import type { Change } from '../../zokit/login-modal/actors';
import { auditHeaders } from '../../zokit/login-modal/audit-token';
import { companyOf, companyProblem, emptyCompany, submitCompany, type CompanyInfo } from '../../zokit/login-modal/company';
import { logIn, logInAtOnce } from '../../zokit/login-modal/completion';
import { Visit } from '../../zokit/page/visit';

interface CompanyState {
  customerId: string;
  /** Of the audit; empty until the company is known. */
  enterpriseCheckState: EnterpriseCheckState | '';
  /** Why the company was refused. */
  enterpriseCheckTip: string;
  enterpriseInfoVO: CompanyInfo;
  /** Why the company could not be loaded. */
  failure: string;
}

const begun: ActionName<string> = 'detail:customerId';
const loaded: ActionName<LoginResponse> = 'detail:company';
const failed: ActionName<string> = 'detail:failed';
const setField: ActionName<Change<CompanyInfo>> = 'field:setEnterpriseFieldValue';

class ImproveIepInfoActor extends Actor<CompanyState> {
  defaultState(): CompanyState {
    return { customerId: '', enterpriseCheckState: '', enterpriseCheckTip: '', enterpriseInfoVO: emptyCompany, failure: '' };
  }

  @Action(begun)
  begin(_state: CompanyState, customerId: string): CompanyState {
    return { ...this.defaultState(), customerId };
  }

  @Action(loaded)
  load(state: CompanyState, record: LoginResponse): CompanyState {
    const isRefused = record.enterpriseCheckState === enterpriseCheckState.refused;
    return {
      ...state,
      enterpriseCheckState: record.enterpriseCheckState,
      enterpriseCheckTip: (isRefused && record.enterpriseCheckReason) || '',
      enterpriseInfoVO: companyOf(record),
    };
  }

  @Action(failed)
  fail(state: CompanyState, failure: string): CompanyState {
    return { ...state, failure };
  }

  @Action(setField)
  set(state: CompanyState, { field, value }: Change<CompanyInfo>): CompanyState {
    return { ...state, enterpriseInfoVO: { ...state.enterpriseInfoVO, [field]: value } };
  }
}

/** An invitation code may be given, whatever the shop's rule for new accounts is. */
export const limits = { openFlag: 1, registerLimitType: 0 };

const getCustomerInfo = (customerId: string) =>
  Fetch<LoginResponse>(`/enterprise/customer/${segment(customerId)}`, { headers: auditHeaders(customerId) });

export class ImproveIepInfoStore extends Store<ImproveIepInfoActor> {
  readonly visit = new Visit();

  bindActor() {
    return [new ImproveIepInfoActor()];
  }

  async init(customerId: string): Promise<void> {
    this.dispatch(begun, customerId);
    try {
      const { code, message, context } = await this.visit.wait(getCustomerInfo(customerId));
      // Another company may have been opened in the same page.
      if (this.state().customerId !== customerId) return;
      if (code !== config.SUCCESS_CODE) {
        this.dispatch(failed, message);
        return;
      }
      this.dispatch(loaded, context);
      // Approved in the meantime.
      if (context.enterpriseCheckState === enterpriseCheckState.approved && context.token) logIn(context);
    } catch (refusal) {
      this.dispatch(failed, (refusal as { message?: string }).message || '加载失败');
    }
  }

  retry(): Promise<void> {
    return this.init(this.state().customerId);
  }

  setEnterpriseFieldValue(change: Change<CompanyInfo>): void {
    this.dispatch(setField, change);
  }

  async doEnterpriseSubmit(): Promise<void> {
    const { customerId, enterpriseInfoVO } = this.state();
    const problem = companyProblem(enterpriseInfoVO, limits);
    if (problem) {
      msg.emit('app:tip', problem);
      return;
    }
    const outcome = await this.visit.wait(submitCompany(enterpriseInfoVO, { customerId }));
    if (!outcome) return;
    const { record, mayLogIn } = outcome;
    if (mayLogIn) logInAtOnce(record, '登录成功!');
    else msg.emit('app:tip', '提交成功，将会尽快给您审核！');
    showRegisterModel(record.couponResponse, mayLogIn);
    goTo('UserCenter');
  }
}
