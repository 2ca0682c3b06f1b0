import { loginBaseController } from '../../api/login/operations';
import type { LoginResponse } from '../../api/login/records';
import { globals } from '../../core/globals';
import { logout } from '../../core/login-state';
import { goTo } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';
import { loadLoginLook } from '../../zokit/login-modal/account-store';
import { loginCallBack } from '../../zokit/login-modal/completion';
import { askForCode, requestLogin, requestWechatLogin } from '../../zokit/login-modal/requests';

const initial = {
  account: '',
  password: '',
  verificationCode: '',
  isShowpwd: false,
  /** Login by password; otherwise by SMS code. */
  isALogin: true,
  /** The account is locked: no login until another number is typed. */
  buttonstate: false,
  /** Why it is locked. */
  buttonvalue: '',
  /** Address of the shop's logo; empty for the client's own. */
  pcLogo: '',
  wxFlag: false,
};

class LoginActor extends Actor<typeof initial> {
  defaultState() {
    return initial;
  }
}

export class LoginStore extends Store<LoginActor> {
  private isEntering = false;

  bindActor() {
    return [new LoginActor()];
  }

  /** The shop's logo and its switch for WeChat come when they are known, and leave alone what has been typed. */
  async init(): Promise<void> {
    await loadLoginLook(this, (look) => this.set(look));
  }

  /** For the next customer. */
  empty(): void {
    this.set({ account: '', password: '' });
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

  showPass(): void {
    this.set({ isShowpwd: !this.state().isShowpwd });
  }

  loginChange(): void {
    this.set({ isALogin: !this.state().isALogin });
  }

  sendCode(mobile: string): Promise<void> {
    return askForCode(this.ask(loginBaseController.sendLoginCode.ask(mobile)));
  }

  forgetPass(): void {
    logout();
    goTo('UserPassword');
  }

  async doLogin(): Promise<void> {
    const { account } = this.state();
    const { record, lock } = await requestLogin(this, this.state());
    if (record) await this.enter(record);
    // Another number may have been typed meanwhile.
    else if (lock && this.state().account === account) this.set({ buttonstate: true, buttonvalue: lock });
  }

  async wxLogin(): Promise<void> {
    const answer = await requestWechatLogin(this);
    if (answer?.loginFlag && answer.login) await this.enter(answer.login);
    else if (answer?.info) goTo('WechatLogin', { id: answer.info.id });
  }

  private async enter(record: LoginResponse): Promise<void> {
    this.isEntering = true;
    await loginCallBack(record);
    this.isEntering = false;
  }

  /** Whether somebody has logged in by the dialog over this page, which has nothing left to do then. */
  isPassed(): boolean {
    return globals.token !== '' && !this.isEntering;
  }
}
