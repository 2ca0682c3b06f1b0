import type { Id } from '../../api/client';
import { enterpriseCheckState, type LoginResponse } from '../../api/login/records';
import { pictureUrls } from '../../api/system/json-text';
import { Base64 } from '../../core/base64';
import { cache } from '../../core/cache';
import { config } from '../../core/config';
import type { ResponseEnvelope } from '../../core/fetch';
import { testPass, testPrivacyPolicy, testTel, testVerificationCode } from '../../core/field-tests';
import { logout } from '../../core/login-state';
import { msg } from '../../core/msg';
import { Store } from '../../core/quorra';
import { storage } from '../../core/storage';
import { showRegisterModel } from '../../core/util';
import { VAS } from '../../core/vas';
import { deviceEvents } from '../../platform/device-events';
import { thirdLogin } from '../biz/share';
import * as on from './actors';
import { keepAuditToken } from './audit-token';
import { companyOf, companyProblem, emptyCompany, keepRegisterInfo, submitCompany, type CompanyInfo } from './company';
import { logIn, logInAtOnce, openInformation } from './completion';
import { detailProblem } from './detail';
import { loginModalWebapi as webapi } from './webapi';

type Actors =
  | on.ModalLoginActor
  | on.ModalRegisterActor
  | on.ModalCustomerActor
  | on.AgreementActor
  | on.ModalIepActor
  | on.EnterpriseAgreementActor;

/** The account is locked for a while. */
export const LOCKED = 'K-010004';

const CAPTCHA_SESSION = process.env.EXPO_PUBLIC_CAPTCHA_SESSION || '417253-601';

const succeeded = ({ code }: ResponseEnvelope): boolean => code === config.SUCCESS_CODE;
const tip = (text: string): void => msg.emit('app:tip', text);
const ignore = (): void => {};

/** Asks for an SMS code. Rejects when none was sent, so that the button can be pressed again. */
export async function askForCode(request: Promise<ResponseEnvelope>): Promise<void> {
  const answer = await request;
  tip(succeeded(answer) ? '验证码已发送，请注意查收！' : answer.message);
  if (!succeeded(answer)) throw answer.message;
}

/** Store of the login dialog. It lives as long as the client; closing the dialog starts it anew. */
export class LoginModalStore extends Store<Actors> {
  /** Counts how often the dialog was closed: what was asked before that is no longer waited for. */
  private closings = 0;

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

  /** Asks for the shop's logo, texts and switches. They may come late: nothing else changes with them. */
  async init(): Promise<void> {
    const [base, wechat, isIepAuth] = await Promise.all([
      webapi.fetchBaseConfig().then((answer) => {
        if (succeeded(answer)) this.set('pcLogo', pictureUrls(answer.context?.pcLogo)[0] ?? '');
        return answer;
      }),
      webapi.fetchWxLoginStatus().then((answer) => {
        if (succeeded(answer)) this.set('wxFlag', answer.context);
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
    const limit = await webapi.getRegisterLimitType();
    if (succeeded(limit)) this.dispatch(on.setRegisterLimitType, limit.context);
  }

  toggleVisible({ visible, callBack }: { visible: boolean; callBack?: () => void }): void {
    if (!visible) this.closings += 1;
    this.dispatch(on.toggleVisible, { visible, callBack });
  }

  // Moving between the pages

  toggleLogin(): void {
    this.set('showLogin', false);
  }

  toggleEnterprise(): void {
    this.transaction(() => {
      this.set('showEnterprise', !this.state().showEnterprise);
      // A code is good for its number and for one kind of registration.
      this.setFieldValue({ field: 'registerAccount', value: '' });
      this.setFieldValue({ field: 'registerCode', value: '' });
    });
  }

  toggleBackEnterprise(): void {
    this.transaction(() => {
      this.dispatch(on.clearRegister);
      this.set('showEnterpriseMoreInfo', false);
    });
  }

  toggleBackLogin(): void {
    this.transaction(() => {
      this.dispatch(on.clearRegister);
      this.removeEnterpriseInfo();
      this.set('showLogin', true);
      this.set('showEnterprise', false);
      this.set('showImproveInfo', false);
      this.set('showEnterpriseMoreInfo', false);
    });
  }

  /** The arrow or cross of the page shown, and the phone's back button, which never reaches what lies under the dialog. */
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

  toggleShowAgreement(): void {
    this.setFieldValue({ field: 'showAgreement', value: !this.state().showAgreement });
  }

  toggleShowAgreementP(): void {
    this.setFieldValue({ field: 'privacy', value: !this.state().privacy });
  }

  toggleShowEnterpriseAgreement(): void {
    this.setFieldValue({ field: 'showEnterpriseAgreement', value: !this.state().showEnterpriseAgreement });
  }

  // Login

  setAccount(text: string): void {
    this.transaction(() => {
      this.set('buttonstate', false);
      this.set('account', text);
    });
  }

  setPassword(text: string): void {
    this.set('password', text);
  }

  setVerificationCode(text: string): void {
    this.set('verificationCode', text);
  }

  setPrivacyPolicy(agreed: boolean): void {
    this.set('loginPrivacyPolicy', agreed);
  }

  showPass(): void {
    this.set('isShowpwd', !this.state().isShowpwd);
  }

  loginChange(): void {
    this.set('isALogin', !this.state().isALogin);
  }

  forgetPass(): void {
    logout();
    msg.emit('router: goToNext', { routeName: 'UserPassword' });
    this.toggleVisible({ visible: false });
  }

  /** For a login or a registration, whichever page is shown. */
  sendCode(mobile: string): Promise<void> {
    return askForCode(webapi.sendCode(mobile, this.state().showLogin));
  }

  async doLogin(): Promise<void> {
    const { loginPrivacyPolicy, isALogin, account, password, verificationCode } = this.state();
    const [mobile, pass, smsCode] = [account.trim(), password.trim(), verificationCode.trim()];
    if (!testPrivacyPolicy(loginPrivacyPolicy) || !testTel(mobile)) return;
    if (!(isALogin ? testPass(pass) : testVerificationCode(smsCode))) return;
    const answer = await this.ask(
      isALogin
        ? webapi.login(Base64.urlEncode(mobile), Base64.urlEncode(pass))
        : webapi.loginWithVerificationCode(mobile, smsCode),
    );
    if (!answer) return;
    if (succeeded(answer)) {
      this.switchLogin(answer.context);
      msg.emit('purchase:refresh');
      return;
    }
    // Another number may have been typed meanwhile.
    if (answer.code === LOCKED && this.state().account === account) this.set('buttonstate', true);
    tip(answer.message);
  }

  async wxLogin(): Promise<void> {
    const authorisation = await this.ask(thirdLogin.wxLogin());
    if (!authorisation) return;
    const answer = await this.ask(webapi.wechatAuth(authorisation));
    if (!answer) return;
    if (succeeded(answer) && answer.context.loginFlag && answer.context.login) {
      this.switchLogin(answer.context.login);
      return;
    }
    if (succeeded(answer)) msg.emit('router: goToNext', { routeName: 'WechatLogin', id: answer.context.info?.id });
    else tip(answer.message);
    this.toggleVisible({ visible: false });
  }

  // What follows a login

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
      this.set('enterpriseCheckState', record.enterpriseCheckState);
      this.set('enterpriseCheckTip', (isRefused && record.enterpriseCheckReason) || '');
      this.set('showLogin', false);
      this.set('showEnterprise', true);
      this.set('showEnterpriseMoreInfo', true);
    });
  }

  // Registration of a person

  setFieldValue(change: on.Change<on.ModalRegisterState>): void {
    this.dispatch(on.setField, change);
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

  getArea([provinceId = '', cityId = '', areaId = '']: readonly Id[]): void {
    this.transaction(() => {
      this.changeCustomerDetailField({ field: 'provinceId', value: provinceId });
      this.changeCustomerDetailField({ field: 'cityId', value: cityId });
      this.changeCustomerDetailField({ field: 'areaId', value: areaId });
    });
  }

  async doPerfect(): Promise<void> {
    const { customerDetail } = this.state();
    const problem = detailProblem(customerDetail);
    if (problem) {
      tip(problem);
      return;
    }
    const record = await this.accepted(webapi.doPerfect(customerDetail));
    if (!record) return;
    storage.removeItem(cache.PENDING_AND_REFUSED).catch(ignore);
    this.finish(record, record.isLoginFlag ? '登录成功!' : undefined);
  }

  // Registration of a company

  sendEnterpriseRegisterCode(mobile: string): Promise<void> {
    return askForCode(webapi.sendEnterpriseRegisterCode(mobile, CAPTCHA_SESSION, ''));
  }

  /** First step: checks the account. */
  async doEnterpriseRegister(): Promise<boolean> {
    this.removeEnterpriseInfo();
    const { registerAccount, registerCode, registerPass } = this.state();
    if (!testTel(registerAccount) || !testPass(registerPass) || !testVerificationCode(registerCode)) return false;
    const account = { customerAccount: registerAccount, customerPassword: registerPass, verifyCode: registerCode };
    const answer = await this.ask(webapi.doRegisterEnterprise({ firstRegisterFlag: true, ...account }));
    if (!answer) return false;
    if (!succeeded(answer)) {
      tip(answer.message);
      return false;
    }
    keepRegisterInfo(account);
    this.set('showEnterpriseMoreInfo', true);
    return true;
  }

  setEnterpriseFieldValue(change: on.Change<CompanyInfo>): void {
    this.dispatch(on.setCompanyField, change);
  }

  removeEnterpriseInfo(): void {
    this.transaction(() => {
      this.setFieldValue({ field: 'enterpriseInfoVO', value: emptyCompany });
      this.dispatch(on.newDetail, '');
      this.set('enterpriseCheckState', '');
      this.set('enterpriseCheckTip', '');
    });
  }

  /** Second step: opens the company's account, or sends a corrected company. */
  async doEnterpriseSubmit(): Promise<boolean> {
    const { enterpriseInfoVO, customerDetail } = this.state();
    const problem = companyProblem(enterpriseInfoVO, this.state());
    if (problem) {
      tip(problem);
      return false;
    }
    const outcome = await this.ask(submitCompany(enterpriseInfoVO, customerDetail.customerId));
    if (!outcome) return false;
    this.finish(outcome.record, outcome.mayLogIn ? '登录成功!' : undefined);
    return true;
  }

  private set<K extends keyof on.ModalLoginState>(field: K, value: on.ModalLoginState[K]): void {
    this.dispatch(on.setLoginField, { field, value } as on.Change<on.ModalLoginState>);
  }

  /** The answer, unless the dialog was closed meanwhile. */
  protected async ask<T>(request: Promise<T>): Promise<T | undefined> {
    const { closings } = this;
    const answer = await request;
    return closings === this.closings ? answer : undefined;
  }

  /** The login record of an accepted request; a refusal shows its message. */
  private async accepted(request: Promise<ResponseEnvelope<LoginResponse>>): Promise<LoginResponse | undefined> {
    const answer = await this.ask(request);
    if (!answer) return undefined;
    if (succeeded(answer)) return answer.context;
    tip(answer.message);
    return undefined;
  }

  private enter(record: LoginResponse): void {
    logIn(record, this.state().callBack);
    this.toggleVisible({ visible: false });
  }

  private askForDetail(customerId: string): void {
    this.transaction(() => {
      this.dispatch(on.newDetail, customerId);
      this.set('showLogin', false);
      this.set('showImproveInfo', true);
    });
  }

  /** Ends a registration. `loggedIn` is the tip for who is let in at once; without it the shop checks first. */
  private finish(record: LoginResponse, loggedIn: string | undefined): void {
    if (loggedIn) logInAtOnce(record, loggedIn, this.state().callBack);
    else tip('提交成功，将会尽快给您审核！');
    this.toggleVisible({ visible: false });
    showRegisterModel(record.couponResponse, !!loggedIn);
  }
}
