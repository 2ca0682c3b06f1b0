import type { LoginResponse } from '../../api/login/records';
import { pictureUrls } from '../../api/json-text';
import { Fetch } from '../../core/fetch';
import { logout } from '../../core/login-state';
import { msg } from '../../core/msg';
import { tipped } from '../../core/page';
import { goTo } from '../../core/pages';
import { Action, Actor, Store, type ActionName } from '../../core/quorra';
import { thirdLogin } from '../../zokit/biz/share';
import { loginCallBack } from '../../zokit/login-modal/completion';
import { askForCode, LOCKED, sendLogin, succeeded } from '../../zokit/login-modal/requests';
import { loginModalWebapi } from '../../zokit/login-modal/webapi';
import { Visit } from '../../zokit/page/visit';

interface LoginState {
  account: string;
  password: string;
  verificationCode: string;
  isShowpwd: boolean;
  /** Login by password; otherwise by SMS code. */
  isALogin: boolean;
  /** The account is locked: no login until another number is typed. */
  buttonstate: boolean;
  /** Why it is locked. */
  buttonvalue: string;
  /** Address of the shop's logo; empty for the client's own. */
  pcLogo: string;
  wxFlag: boolean;
}

const changed: ActionName<Partial<LoginState>> = 'login:changed';

class LoginActor extends Actor<LoginState> {
  defaultState(): LoginState {
    return {
      account: '',
      password: '',
      verificationCode: '',
      isShowpwd: false,
      isALogin: true,
      buttonstate: false,
      buttonvalue: '',
      pcLogo: '',
      wxFlag: false,
    };
  }

  @Action(changed)
  change(state: LoginState, change: Partial<LoginState>): LoginState {
    return { ...state, ...change };
  }
}

const loginWithVerificationCode = (customerAccount: string, verificationCode: string) =>
  Fetch<LoginResponse>('/login/verification', { method: 'POST', body: JSON.stringify({ customerAccount, verificationCode }) });

export class LoginStore extends Store<LoginActor> {
  readonly visit = new Visit();

  bindActor() {
    return [new LoginActor()];
  }

  /** Empties the fields at once; the shop's logo and its switch for WeChat follow when they are known. */
  init(): void {
    this.change({ account: '', password: '' });
    loginModalWebapi.fetchBaseConfig().then((answer) => {
      if (succeeded(answer)) this.change({ pcLogo: pictureUrls(answer.context?.pcLogo)[0] ?? '' });
    }, tipped);
    loginModalWebapi.fetchWxLoginStatus().then((answer) => {
      if (succeeded(answer)) this.change({ wxFlag: answer.context });
    }, tipped);
  }

  setAccount(account: string): void {
    this.change({ account, buttonstate: false });
  }

  setPassword(password: string): void {
    this.change({ password });
  }

  setVerificationCode(verificationCode: string): void {
    this.change({ verificationCode });
  }

  showPass(): void {
    this.change({ isShowpwd: !this.state().isShowpwd });
  }

  loginChange(): void {
    this.change({ isALogin: !this.state().isALogin });
  }

  sendCode(mobile: string): Promise<void> {
    return askForCode(loginModalWebapi.sendCode(mobile, true));
  }

  forgetPass(): void {
    logout();
    goTo('UserPassword');
  }

  async doLogin(): Promise<void> {
    const { account } = this.state();
    const request = sendLogin(this.state(), loginWithVerificationCode);
    if (!request) return;
    const answer = await this.visit.wait(request);
    if (succeeded(answer)) {
      await loginCallBack(answer.context);
      return;
    }
    // Another number may have been typed meanwhile.
    if (answer.code === LOCKED && this.state().account === account) {
      this.change({ buttonstate: true, buttonvalue: answer.message });
    }
    msg.emit('app:tip', answer.message);
  }

  async wxLogin(): Promise<void> {
    const authorisation = await this.visit.wait(thirdLogin.wxLogin());
    if (!authorisation) return;
    const answer = await this.visit.wait(loginModalWebapi.wechatAuth(authorisation));
    if (!succeeded(answer)) {
      msg.emit('app:tip', answer.message);
      return;
    }
    const { loginFlag, login, info } = answer.context;
    if (loginFlag && login) await loginCallBack(login);
    else goTo('WechatLogin', { id: info?.id ?? '' });
  }

  private change(change: Partial<LoginState>): void {
    this.dispatch(changed, change);
  }
}
