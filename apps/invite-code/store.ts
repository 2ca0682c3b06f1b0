import type { LoginResponse, RegisterResponse, Registration } from '../../api/login/records';
import { cache } from '../../core/cache';
import { config } from '../../core/config';
import { Fetch } from '../../core/fetch';
import { testInviteCode } from '../../core/field-tests';
import { msg } from '../../core/msg';
import { goTo, replaceWith } from '../../core/pages';
import { Action, Actor, Store, type ActionName } from '../../core/quorra';
import { storage } from '../../core/storage';
import { showRegisterModel } from '../../core/util';
import { keepAuditToken } from '../../zokit/login-modal/audit-token';
import { logInAtOnce } from '../../zokit/login-modal/completion';
import { loginModalWebapi } from '../../zokit/login-modal/webapi';
import { registerInfo } from '../../zokit/page/register-info';
import { Visit } from '../../zokit/page/visit';

interface InviteCodeState extends RegisterResponse {
  inviteCode: string;
  /** The rule is being asked for, or the registration goes out without a code. */
  isBusy: boolean;
  /** Why the back-end has refused the registration. */
  refusal?: string;
}

const setInviteCode: ActionName<string> = 'set:inviteCode';
const setRegisterLimitType: ActionName<RegisterResponse> = 'set:reisterLimitType';
const setBusy: ActionName<boolean> = 'set:busy';
const refused: ActionName<string> = 'set:refusal';

class InviteCodeActor extends Actor<InviteCodeState> {
  defaultState(): InviteCodeState {
    return { inviteCode: '', registerLimitType: 0, openFlag: 0, isBusy: true, refusal: undefined };
  }

  @Action(setInviteCode)
  code(state: InviteCodeState, inviteCode: string) {
    return { ...state, inviteCode };
  }

  @Action(setRegisterLimitType)
  limit(state: InviteCodeState, { registerLimitType, openFlag }: RegisterResponse) {
    return { ...state, registerLimitType, openFlag };
  }

  @Action(setBusy)
  busy(state: InviteCodeState, isBusy: boolean) {
    return { ...state, isBusy, ...(isBusy && { refusal: undefined }) };
  }

  @Action(refused)
  refuse(state: InviteCodeState, refusal: string) {
    return { ...state, refusal };
  }
}

const registerModal = ({ customerAccount, customerPassword, verifyCode, inviteCode }: Registration) =>
  Fetch<LoginResponse>('/register/modal', {
    method: 'POST',
    body: JSON.stringify({ customerAccount, customerPassword, verifyCode, inviteCode }),
  });

/** Long enough to read the tip before the next page covers it. */
const READING = 1000;

export class InviteCodeStore extends Store<InviteCodeActor> {
  readonly visit = new Visit();

  bindActor() {
    return [new InviteCodeActor()];
  }

  /** Asks whether the shop works with invitation codes; if not, the registration goes out at once. */
  async getRegisterLimitType(): Promise<void> {
    this.dispatch(setBusy, true);
    try {
      const { code, context } = await this.visit.wait(loginModalWebapi.getRegisterLimitType());
      if (code !== config.SUCCESS_CODE) return;
      this.dispatch(setRegisterLimitType, context);
      if (!context.openFlag) await this.submit();
    } finally {
      // Still there: nobody has been registered.
      if (registerInfo.current) this.dispatch(setBusy, false);
    }
  }

  setInviteCode(text: string): void {
    this.dispatch(setInviteCode, text);
  }

  async submit(): Promise<void> {
    const { openFlag, registerLimitType, inviteCode } = this.state();
    const mustFit = openFlag && (registerLimitType === 1 || inviteCode);
    if (mustFit && !testInviteCode(inviteCode)) return;
    if (!registerInfo.current) {
      replaceWith('Register');
      return;
    }
    registerInfo.current = { ...registerInfo.current, inviteCode };
    await this.registerModal(registerInfo.current);
  }

  private async registerModal(record: Registration): Promise<void> {
    const { code, message, context } = await this.visit.wait(registerModal(record));
    if (code !== config.SUCCESS_CODE) {
      msg.emit('app:tip', message);
      this.dispatch(refused, message);
      return;
    }
    await storage.removeItem(cache.PENDING_AND_REFUSED).catch(() => undefined);
    registerInfo.current = null;
    if (context.isLoginFlag) {
      logInAtOnce(context, '登录成功');
      goTo('Main');
      showRegisterModel(context.couponResponse, true);
      return;
    }
    keepAuditToken(context);
    msg.emit('app:tip', '注册成功，请完善账户信息');
    await this.visit.wait(new Promise((resolve) => setTimeout(resolve, READING)));
    goTo('ImproveInformation', { customerId: context.customerId });
  }
}
