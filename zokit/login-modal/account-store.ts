import type { LoginResponse } from '../../api/login/records';
import { pictureUrls } from '../../api/json-text';
import { testPass, testTel, testVerificationCode } from '../../core/field-tests';
import { msg } from '../../core/msg';
import { Store } from '../../core/quorra';
import { showRegisterModel } from '../../core/util';
import { VAS } from '../../core/vas';
import * as on from './actors';
import { companyProblem, emptyCompany, submitCompany, type Account, type CompanyInfo } from './company';
import { logInAtOnce } from './completion';
import { askForCode, succeeded } from './requests';
import { loginModalWebapi as webapi } from './webapi';

type Actors =
  | on.ModalLoginActor
  | on.ModalRegisterActor
  | on.ModalCustomerActor
  | on.AgreementActor
  | on.ModalIepActor
  | on.EnterpriseAgreementActor;

const CAPTCHA_SESSION = process.env.EXPO_PUBLIC_CAPTCHA_SESSION || '417253-601';

/** What the login dialog and the registration page have in common: the shop's settings, and how a company registers. */
export abstract class AccountStore extends Store<Actors> {
  /** What a company's first step has checked, for the second one, which opens the account. */
  private registerInfo?: Account;

  bindActor(): Actors[] {
    return [
      new on.ModalLoginActor(),
      new on.ModalRegisterActor(),
      new on.ModalCustomerActor(),
      new on.AgreementActor(),
      new on.ModalIepActor(),
      new on.EnterpriseAgreementActor(),
    ];
  }

  /** The arrow or cross of the page shown. */
  abstract goBack(): void;

  /** Asks for the shop's logo, texts and switches. They may come late: nothing else changes with them. */
  async init(): Promise<void> {
    await Promise.all([this.loadLimit(), this.loadSettings()]);
  }

  private async loadLimit(): Promise<void> {
    const limit = await webapi.getRegisterLimitType();
    if (succeeded(limit)) this.dispatch(on.setRegisterLimitType, limit.context);
  }

  private async loadSettings(): Promise<void> {
    const [base, wechat, isIepAuth] = await Promise.all([
      webapi.fetchBaseConfig().then((answer) => {
        if (succeeded(answer)) this.set({ pcLogo: pictureUrls(answer.context?.pcLogo)[0] ?? '' });
        return answer;
      }),
      webapi.fetchWxLoginStatus().then((answer) => {
        if (succeeded(answer)) this.set({ wxFlag: answer.context });
        return answer;
      }),
      VAS.checkIepAuth(),
    ]);
    if (succeeded(base) && succeeded(wechat)) {
      this.dispatch(on.setRegisterContent, base.context);
      this.dispatch(on.setIepFlag, isIepAuth);
      if (isIepAuth) {
        const { iepInfo } = await VAS.fetchIepInfo();
        // Nothing at all came of a failed request, which says nothing about the text.
        if (Object.keys(iepInfo).length) this.dispatch(on.setCompanyAgreement, iepInfo.enterpriseCustomerRegisterContent ?? '');
      }
    }
  }

  /** Closing empties all forms, and ends what still waits for an answer. */
  toggleVisible({ visible, callBack }: { visible: boolean; callBack?: () => void }): void {
    if (!visible) {
      this.restartVisit();
      this.registerInfo = undefined;
    }
    this.dispatch(on.toggleVisible, { visible, callBack });
  }

  toggleShowAgreement(): void {
    this.setFieldValue({ field: 'showAgreement', value: !this.state().showAgreement });
  }

  toggleShowEnterpriseAgreement(): void {
    this.setFieldValue({ field: 'showEnterpriseAgreement', value: !this.state().showEnterpriseAgreement });
  }

  toggleEnterprise(): void {
    this.transaction(() => {
      this.set({ showEnterprise: !this.state().showEnterprise });
      // A code is good for its number and for one kind of registration.
      this.setFieldValue({ field: 'registerAccount', value: '' });
      this.setFieldValue({ field: 'registerCode', value: '' });
    });
  }

  toggleBackEnterprise(): void {
    this.transaction(() => {
      this.dispatch(on.clearRegister);
      this.set({ showEnterpriseMoreInfo: false });
    });
  }

  setFieldValue(change: on.Change<on.ModalRegisterState>): void {
    this.dispatch(on.setField, change);
  }

  setEnterpriseFieldValue(change: on.Change<CompanyInfo>): void {
    this.dispatch(on.setCompanyField, change);
  }

  removeEnterpriseInfo(): void {
    this.transaction(() => {
      this.setFieldValue({ field: 'enterpriseInfoVO', value: emptyCompany });
      this.dispatch(on.newDetail, '');
      this.set({ enterpriseCheckState: '' });
      this.set({ enterpriseCheckTip: '' });
    });
  }

  sendEnterpriseRegisterCode(mobile: string): Promise<void> {
    return askForCode(webapi.sendEnterpriseRegisterCode(mobile, CAPTCHA_SESSION, ''));
  }

  /** First step: has the account checked. */
  async doEnterpriseRegister(): Promise<void> {
    this.removeEnterpriseInfo();
    const { registerAccount, registerCode, registerPass } = this.state();
    if (!testTel(registerAccount) || !testPass(registerPass) || !testVerificationCode(registerCode)) return;
    const account = { customerAccount: registerAccount, customerPassword: registerPass, verifyCode: registerCode };
    const answer = await this.wait(webapi.doRegisterEnterprise({ firstRegisterFlag: true, ...account }));
    if (!succeeded(answer)) {
      msg.emit('app:tip', answer.message);
      return;
    }
    // Back at a person's registration: its next step is another one.
    if (!this.state().showEnterprise) return;
    this.registerInfo = account;
    this.set({ showEnterpriseMoreInfo: true });
  }

  /** Second step: opens the company's account, or sends a corrected company. */
  async doEnterpriseSubmit(): Promise<void> {
    const { enterpriseInfoVO, customerDetail } = this.state();
    const problem = companyProblem(enterpriseInfoVO, this.state());
    if (problem) {
      msg.emit('app:tip', problem);
      return;
    }
    const { customerId } = customerDetail;
    const whose = customerId ? { customerId } : { account: this.registerInfo };
    const outcome = await this.wait(submitCompany(enterpriseInfoVO, whose));
    if (outcome) this.finish(outcome.record, outcome.mayLogIn ? '登录成功!' : undefined);
  }

  /** Ends a registration. `loggedIn` is the tip for who is let in at once; without it the shop checks first. */
  protected finish(record: LoginResponse, loggedIn: string | undefined): void {
    if (loggedIn) logInAtOnce(record, loggedIn, this.state().callBack);
    else msg.emit('app:tip', '提交成功，将会尽快给您审核！');
    this.toggleVisible({ visible: false });
    showRegisterModel(record.couponResponse, !!loggedIn);
  }
}
