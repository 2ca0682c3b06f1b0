import type { Id } from '../../api/client';
import { enterpriseCheckState, type LoginResponse } from '../../api/login/records';
import { cache } from '../../core/cache';
import type { ResponseEnvelope } from '../../core/fetch';
import { testPass, testPrivacyPolicy, testTel, testVerificationCode } from '../../core/field-tests';
import { logout } from '../../core/login-state';
import { msg } from '../../core/msg';
import { goTo } from '../../core/pages';
import { storage } from '../../core/storage';
import { deviceEvents } from '../../platform/device-events';
import { thirdLogin } from '../biz/share';
import { AccountStore } from './account-store';
import * as on from './actors';
import { keepAuditToken } from './audit-token';
import { companyOf } from './company';
import { logIn, openInformation } from './completion';
import { detailProblem, dialogWording } from './detail';
import { askForCode, LOCKED, sendLogin, succeeded } from './requests';
import { loginModalWebapi as webapi } from './webapi';

const tip = (text: string): void => msg.emit('app:tip', text);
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
    this.set({ showLogin: false });
  }

  toggleBackLogin(): void {
    this.transaction(() => {
      this.dispatch(on.clearRegister);
      this.removeEnterpriseInfo();
      this.set({ showLogin: true });
      this.set({ showEnterprise: false });
      this.set({ showEnterpriseMoreInfo: false });
    });
  }

  toggleShowAgreementP(): void {
    this.setFieldValue({ field: 'privacy', value: !this.state().privacy });
  }

  setAccount(text: string): void {
    this.transaction(() => {
      this.set({ buttonstate: false });
      this.set({ account: text });
    });
  }

  setPassword(text: string): void {
    this.set({ password: text });
  }

  setVerificationCode(text: string): void {
    this.set({ verificationCode: text });
  }

  setPrivacyPolicy(agreed: boolean): void {
    this.set({ loginPrivacyPolicy: agreed });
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
  sendCode(mobile: string): Promise<void> {
    return askForCode(webapi.sendCode(mobile, this.state().showLogin));
  }

  async doLogin(): Promise<void> {
    const { loginPrivacyPolicy, account } = this.state();
    const request = testPrivacyPolicy(loginPrivacyPolicy) && sendLogin(this.state());
    if (!request) return;
    const answer = await this.wait(request);
    if (succeeded(answer)) {
      this.switchLogin(answer.context);
      msg.emit('purchase:refresh');
      return;
    }
    // Another number may have been typed meanwhile.
    if (answer.code === LOCKED && this.state().account === account) this.set({ buttonstate: true });
    tip(answer.message);
  }

  async wxLogin(): Promise<void> {
    const authorisation = await this.wait(thirdLogin.wxLogin());
    if (!authorisation) return;
    const answer = await this.wait(webapi.wechatAuth(authorisation));
    if (succeeded(answer) && answer.context.loginFlag && answer.context.login) {
      this.switchLogin(answer.context.login);
      return;
    }
    if (succeeded(answer)) goTo('WechatLogin', { id: answer.context.info?.id ?? '' });
    else tip(answer.message);
    this.toggleVisible({ visible: false });
  }

  switchLogin(record: LoginResponse): void {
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
      this.enter(record);
      return;
    }
    keepAuditToken(record);
    const isRefused = record.enterpriseCheckState === enterpriseCheckState.refused;
    this.transaction(() => {
      this.dispatch(on.newDetail, record.customerId);
      this.setFieldValue({ field: 'enterpriseInfoVO', value: companyOf(record) });
      this.set({ enterpriseCheckState: record.enterpriseCheckState });
      this.set({ enterpriseCheckTip: (isRefused && record.enterpriseCheckReason) || '' });
      this.set({ showLogin: false });
      this.set({ showEnterprise: true });
      this.set({ showEnterpriseMoreInfo: true });
    });
  }

  private enter(record: LoginResponse): void {
    logIn(record, this.state().callBack);
    this.toggleVisible({ visible: false });
  }

  private askForDetail(customerId: string): void {
    this.transaction(() => {
      this.dispatch(on.newDetail, customerId);
      this.set({ showLogin: false });
      this.set({ showEnterprise: false });
      this.set({ showImproveInfo: true });
    });
  }

  async doRegister(): Promise<void> {
    const { registerAccount, registerCode, registerPass, privacyPolicy } = this.state();
    if (!testTel(registerAccount) || !testPass(registerPass)) return;
    if (!testVerificationCode(registerCode) || !testPrivacyPolicy(privacyPolicy)) return;
    const record = await this.accepted(webapi.registerModal(registerAccount, registerCode, registerPass));
    if (!record) return;
    await storage.removeItem(cache.PENDING_AND_REFUSED).catch(ignore);
    if (record.isLoginFlag) {
      this.finish(record, '登录成功');
      return;
    }
    tip('注册成功，请完善账户信息');
    keepAuditToken(record);
    this.dispatch(on.clearRegister);
    this.askForDetail(record.customerId);
  }

  changeCustomerDetailField(change: on.Change<on.AccountDetail>): void {
    this.dispatch(on.setDetailField, change);
  }

  getArea(codes: readonly Id[]): void {
    this.dispatch(on.setArea, codes);
  }

  async doPerfect(): Promise<void> {
    const { customerDetail } = this.state();
    const problem = detailProblem(customerDetail, dialogWording);
    if (problem) {
      tip(problem);
      return;
    }
    const record = await this.accepted(webapi.doPerfect(customerDetail));
    if (!record) return;
    storage.removeItem(cache.PENDING_AND_REFUSED).catch(ignore);
    this.finish(record, record.isLoginFlag ? '登录成功!' : undefined);
  }

  /** The login record of an accepted request; a refusal shows its message. */
  private async accepted(request: Promise<ResponseEnvelope<LoginResponse>>): Promise<LoginResponse | undefined> {
    const answer = await this.wait(request);
    if (succeeded(answer)) return answer.context;
    tip(answer.message);
    return undefined;
  }
}
