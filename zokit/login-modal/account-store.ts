import { loginBaseController, wechatLoginController } from '../../api/login/operations';
import type { LoginResponse } from '../../api/login/records';
import { isOn } from '../../api/login/rules';
import { pictureUrls } from '../../api/json-text';
import { systemController } from '../../api/system/operations';
import { testPass, testTel, testVerificationCode } from '../../core/field-tests';
import { tip } from '../../core/msg';
import { Store } from '../../core/quorra';
import { showRegisterModel } from '../../core/util';
import { VAS } from '../../core/vas';
import { optional, type VisitCalls } from '../../core/visit';
import { canAuthorise } from '../../platform/wechat';
import {
  changed,
  emptyAccount,
  emptyDetail,
  emptyForms,
  ModalCustomerActor,
  ModalLoginActor,
  ModalRegisterActor,
  ShopActor,
  type Change,
  type ModalRegisterState,
} from './actors';
import { companyProblem, emptyCompany, isLetIn, sendCompany, type Account, type CompanyInfo } from './company';
import { logInAtOnce } from './completion';
import { askForCode, mayBeOpen, openAccount } from './requests';
import { auditWebapi } from './webapi';

type Actors = ModalLoginActor | ModalRegisterActor | ModalCustomerActor | ShopActor;

const CAPTCHA_SESSION = process.env.EXPO_PUBLIC_CAPTCHA_SESSION || '417253-601';

/** What a login form shows of the shop: its logo, and whether WeChat users may log in. Both come when they are known. */
export const loadLoginLook = ({ ask }: VisitCalls, set: (look: { pcLogo?: string; wxFlag?: boolean }) => void) =>
  Promise.all([
    ask(systemController.findBaseConfig.ask(), optional).then((answer) => {
      if (answer) set({ pcLogo: pictureUrls(answer.context?.pcLogo)[0] ?? '' });
      return answer;
    }),
    ask(wechatLoginController.getWechatServerStatus.ask('APP'), optional).then((answer) => {
      if (answer) set({ wxFlag: isOn(answer.context) && canAuthorise() });
      return answer;
    }),
  ]);

/** What the login dialog and the registration page have in common: the shop's settings, and how a company registers. */
export abstract class AccountStore extends Store<Actors> {
  /** What a company's first step has checked, for the second one, which opens the account. */
  private registerInfo?: Account;

  bindActor(): Actors[] {
    return [new ModalLoginActor(), new ModalRegisterActor(), new ModalCustomerActor(), new ShopActor()];
  }

  /** The arrow or cross of the page shown. */
  abstract goBack(): void;

  /** Asks for the shop's logo, texts and switches. They may come late: nothing else changes with them. */
  async init(): Promise<void> {
    await Promise.all([this.loadLimit(), this.loadSettings()]);
  }

  private async loadLimit(): Promise<void> {
    const limit = await this.read(loginBaseController.getRegisterLimitType.ask(), optional);
    if (limit) this.set({ registerLimitType: limit.registerLimitType ?? 0, openFlag: limit.openFlag ?? 0 });
  }

  private async loadSettings(): Promise<void> {
    const [[base, wechat], iepFlag] = await Promise.all([loadLoginLook(this, (look) => this.set(look)), VAS.checkIepAuth()]);
    if (!base || !wechat) return;
    this.set({ registerContent: base.context?.registerContent ?? '', iepFlag });
    if (!iepFlag) return;
    const { iepInfo } = await VAS.fetchIepInfo();
    // Nothing at all came of a failed request, which says nothing about the text.
    if (Object.keys(iepInfo).length) this.set({ registerEnterpriseContent: iepInfo.enterpriseCustomerRegisterContent ?? '' });
  }

  /** Closing empties all forms, and ends what still waits for an answer. */
  toggleVisible({ visible, callBack = emptyForms.callBack }: { visible: boolean; callBack?: () => void }): void {
    if (visible) {
      this.set({ modalVisible: true, callBack });
      return;
    }
    this.restartVisit();
    this.registerInfo = undefined;
    this.set(emptyForms);
  }

  toggleShowAgreement(): void {
    this.set({ showAgreement: !this.state().showAgreement });
  }

  toggleShowEnterpriseAgreement(): void {
    this.set({ showEnterpriseAgreement: !this.state().showEnterpriseAgreement });
  }

  toggleEnterprise(): void {
    // A code is good for its number and for one kind of registration.
    this.set({ showEnterprise: !this.state().showEnterprise, registerAccount: '', registerCode: '' });
  }

  toggleBackEnterprise(): void {
    this.set({ ...emptyAccount, showEnterpriseMoreInfo: false });
  }

  setFieldValue(change: Change<ModalRegisterState>): void {
    this.set(changed(change));
  }

  setEnterpriseFieldValue(change: Change<CompanyInfo>): void {
    this.set({ enterpriseInfoVO: { ...this.state().enterpriseInfoVO, ...changed(change) } });
  }

  removeEnterpriseInfo(): void {
    this.set({ enterpriseInfoVO: emptyCompany, customerDetail: emptyDetail, enterpriseCheckState: '', enterpriseCheckTip: '' });
  }

  sendEnterpriseRegisterCode(customerAccount: string): Promise<void> {
    return askForCode(this.ask(loginBaseController.checkSmsByRegister.ask({ customerAccount, patchca: '', uuid: CAPTCHA_SESSION })));
  }

  /** First step: has the account checked. */
  async doEnterpriseRegister(): Promise<void> {
    this.removeEnterpriseInfo();
    const { registerAccount, registerCode, registerPass } = this.state();
    if (!testTel(registerAccount) || !testPass(registerPass) || !testVerificationCode(registerCode)) return;
    const account = { customerAccount: registerAccount, customerPassword: registerPass, verifyCode: registerCode };
    const check = () => this.ask(auditWebapi.doRegisterEnterprise({ firstRegisterFlag: true, ...account }));
    if (!mayBeOpen('company', registerAccount) && !(await check())) return;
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
      tip(problem);
      return;
    }
    const { customerId } = customerDetail;
    const account = this.registerInfo;
    const answer =
      customerId || !account
        ? await this.ask(sendCompany(enterpriseInfoVO, { customerId }))
        : await openAccount(this, 'company', account, () => sendCompany(enterpriseInfoVO, { account }));
    if (!answer) return;
    const mayLogIn = await this.wait(isLetIn(answer.context));
    this.finish(answer.context, mayLogIn ? '登录成功!' : undefined);
  }

  /** Ends a registration. `loggedIn` is the tip for who is let in at once; without it the shop checks first. */
  protected finish(record: LoginResponse | null | undefined, loggedIn: string | undefined): void {
    if (record && loggedIn) logInAtOnce(record, loggedIn, this.state().callBack);
    else tip('提交成功，将会尽快给您审核！');
    this.toggleVisible({ visible: false });
    showRegisterModel(record?.couponResponse, !!loggedIn);
  }
}
