import type { Id } from '../../api/client';
import { regionOf } from '../../api/customers/rules';
import { loginBaseController } from '../../api/login/operations';
import { enterpriseCheckState, type LoginResponse } from '../../api/login/records';
import { cache } from '../../core/cache';
import { testPass, testPrivacyPolicy, testTel, testVerificationCode } from '../../core/field-tests';
import { logout } from '../../core/login-state';
import { msg, tip } from '../../core/msg';
import { goTo } from '../../core/pages';
import { storage } from '../../core/storage';
import { trimTexts } from '../../core/valid';
import { deviceEvents } from '../../platform/device-events';
import { AccountStore } from './account-store';
import { changed, emptyAccount, emptyDetail, type AccountDetail, type Change } from './actors';
import { keepAuditToken } from './audit-token';
import { companyOf } from './company';
import { logIn, openInformation, withStates } from './completion';
import { detailProblem, dialogWording } from './detail';
import { askForCode, registerPerson, requestLogin, requestWechatLogin } from './requests';
import { auditWebapi } from './webapi';

const ignore = (): void => {};

/** Store of the login dialog. It lives as long as the client; closing the dialog starts it anew. */
export class LoginModalStore extends AccountStore {
  /** Also for the phone's back button, which must never reach what lies under the dialog. */
  goBack(): void {
    const state = this.state();
    // Closed by its own arrow only.
    if (state.showEnterpriseAgreement) return;
    if (state.privacy) this.toggleShowAgreementP();
    else if (state.showAgreement) this.toggleShowAgreement();
    else if (state.showLogin) this.toggleVisible({ visible: false });
    else if (!state.showEnterprise) {
      this.toggleVisible({ visible: false });
      deviceEvents.emit('displayLogin', 'true');
    } else if (!state.showEnterpriseMoreInfo) this.toggleEnterprise();
    else if (state.enterpriseCheckState) this.toggleBackLogin();
    else this.toggleBackEnterprise();
  }

  toggleLogin(): void {
    if (!this.leavesForPage()) this.set({ showLogin: false });
  }

  /** Only the registration page asks for an invitation code, without which some shops take nobody. */
  private leavesForPage(): boolean {
    const { openFlag, registerLimitType } = this.state();
    if (!openFlag || registerLimitType !== 1) return false;
    goTo('Register');
    this.toggleVisible({ visible: false });
    return true;
  }

  toggleBackLogin(): void {
    this.removeEnterpriseInfo();
    this.set({ ...emptyAccount, showLogin: true, showEnterprise: false, showEnterpriseMoreInfo: false });
  }

  toggleShowAgreementP(): void {
    this.set({ privacy: !this.state().privacy });
  }

  setAccount(account: string): void {
    this.set({ account, buttonstate: false });
  }

  setPassword(password: string): void {
    this.set({ password });
  }

  setVerificationCode(verificationCode: string): void {
    this.set({ verificationCode });
  }

  setPrivacyPolicy(loginPrivacyPolicy: boolean): void {
    this.set({ loginPrivacyPolicy });
  }

  showPass(): void {
    this.set({ isShowpwd: !this.state().isShowpwd });
  }

  loginChange(): void {
    this.set({ isALogin: !this.state().isALogin });
  }

  forgetPass(): void {
    logout();
    goTo('UserPassword');
    this.toggleVisible({ visible: false });
  }

  /** For a login or a registration, whichever page is shown. */
  async sendCode(mobile: string): Promise<void> {
    const { sendLoginCode, checkSmsByWebModalRegister } = loginBaseController;
    const { showLogin } = this.state();
    // The shop's rule may have come after the form.
    if (!showLogin && this.leavesForPage()) return;
    await askForCode(this.ask((showLogin ? sendLoginCode : checkSmsByWebModalRegister).ask(mobile)));
  }

  async doLogin(): Promise<void> {
    const { loginPrivacyPolicy, account } = this.state();
    if (!testPrivacyPolicy(loginPrivacyPolicy)) return;
    const { record, lock } = await requestLogin(this, this.state(), 2);
    if (record) {
      this.switchLogin(record);
      msg.emit('purchase:refresh');
    } else if (lock && this.state().account === account) {
      // Another number may have been typed meanwhile.
      this.set({ buttonstate: true });
    }
  }

  async wxLogin(): Promise<void> {
    const answer = await requestWechatLogin(this);
    if (answer === undefined) return;
    if (answer?.loginFlag && answer.login) {
      this.switchLogin(answer.login);
      return;
    }
    if (answer?.info) goTo('WechatLogin', { id: answer.info.id });
    this.toggleVisible({ visible: false });
  }

  switchLogin(answer: LoginResponse): void {
    const record = withStates(answer);
    if (record.customerDetail && record.enterpriseCheckState !== enterpriseCheckState.none) this.switchEnterpriseLogin(record);
    else this.switchCommonLogin(record);
  }

  switchCommonLogin(record: LoginResponse): void {
    const { checkState, isLoginFlag, customerDetail, customerId } = record;
    if (checkState === 1) {
      this.enter(record);
    } else if (checkState === 0 && !isLoginFlag && !customerDetail?.customerName) {
      logout();
      keepAuditToken(record);
      this.askForDetail(customerId);
    } else {
      void openInformation(record);
      this.toggleVisible({ visible: false });
    }
  }

  switchEnterpriseLogin(record: LoginResponse): void {
    if (record.enterpriseCheckState === enterpriseCheckState.approved) {
      // Without a token the customer's own audit is still open.
      if (record.token) this.enter(record);
      else this.switchCommonLogin(record);
      return;
    }
    keepAuditToken(record);
    const isRefused = record.enterpriseCheckState === enterpriseCheckState.refused;
    this.set({
      customerDetail: { ...emptyDetail, customerId: record.customerId },
      enterpriseInfoVO: companyOf(record),
      enterpriseCheckState: record.enterpriseCheckState,
      enterpriseCheckTip: (isRefused && record.enterpriseCheckReason) || '',
      showLogin: false,
      showEnterprise: true,
      showEnterpriseMoreInfo: true,
    });
  }

  private enter(record: LoginResponse): void {
    logIn(record, this.state().callBack);
    this.toggleVisible({ visible: false });
  }

  private askForDetail(customerId: string): void {
    this.set({ customerDetail: { ...emptyDetail, customerId }, showLogin: false, showEnterprise: false, showImproveInfo: true });
  }

  async doRegister(): Promise<void> {
    const { registerAccount: customerAccount, registerCode: verifyCode, registerPass: customerPassword, privacyPolicy } = this.state();
    if (!testTel(customerAccount) || !testPass(customerPassword)) return;
    if (!testVerificationCode(verifyCode) || !testPrivacyPolicy(privacyPolicy)) return;
    const record = await registerPerson(this, { customerAccount, customerPassword, verifyCode });
    if (!record) return;
    await storage.removeItem(cache.PENDING_AND_REFUSED).catch(ignore);
    if (record.isLoginFlag) {
      this.finish(record, '登录成功');
      return;
    }
    tip('注册成功，请完善账户信息');
    keepAuditToken(record);
    this.set(emptyAccount);
    this.askForDetail(record.customerId);
  }

  changeCustomerDetailField(change: Change<AccountDetail>): void {
    this.set({ customerDetail: { ...this.state().customerDetail, ...changed(change) } });
  }

  getArea(codes: readonly Id[]): void {
    this.set({ customerDetail: { ...this.state().customerDetail, ...regionOf(codes) } });
  }

  async doPerfect(): Promise<void> {
    const customerDetail = trimTexts(this.state().customerDetail);
    const problem = detailProblem(customerDetail, dialogWording);
    if (problem) {
      tip(problem);
      return;
    }
    const answer = await this.ask(auditWebapi.doPerfect(customerDetail));
    if (!answer) return;
    storage.removeItem(cache.PENDING_AND_REFUSED).catch(ignore);
    this.finish(answer.context, answer.context?.isLoginFlag ? '登录成功!' : undefined);
  }
}
