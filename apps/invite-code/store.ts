import { loginBaseController } from '../../api/login/operations';
import { cache } from '../../core/cache';
import { testInviteCode } from '../../core/field-tests';
import { tip } from '../../core/msg';
import { goTo, replaceWith } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';
import { storage } from '../../core/storage';
import { showRegisterModel } from '../../core/util';
import { keepAuditToken } from '../../zokit/login-modal/audit-token';
import { logInAtOnce } from '../../zokit/login-modal/completion';
import { registerPerson } from '../../zokit/login-modal/requests';
import { registerInfo } from '../../zokit/page/register-info';

class InviteCodeActor extends Actor<{ inviteCode: string; registerLimitType: number; openFlag: number }> {
  defaultState() {
    return { inviteCode: '', registerLimitType: 0, openFlag: 0 };
  }
}

/** Long enough to read the tip before the next page covers it. */
const READING = 1000;

export class InviteCodeStore extends Store<InviteCodeActor> {
  /** The account is open. A login that comes with it starts the page once more, which has nothing left to do. */
  private isDone = false;

  bindActor() {
    return [new InviteCodeActor()];
  }

  /** Asks whether the shop works with invitation codes; if not, the registration goes out at once. */
  async getRegisterLimitType(): Promise<boolean> {
    if (this.isDone) return true;
    if (!registerInfo.current) {
      replaceWith('Register');
      return true;
    }
    const rule = await this.read(loginBaseController.getRegisterLimitType.ask());
    if (!rule) return false;
    const { openFlag = 0, registerLimitType = 0 } = rule;
    this.set({ openFlag, registerLimitType });
    if (!openFlag) await this.submit();
    return openFlag !== 0 || this.isDone;
  }

  setInviteCode(inviteCode: string): void {
    this.set({ inviteCode });
  }

  async submit(): Promise<void> {
    const { openFlag, registerLimitType, inviteCode } = this.state();
    const mustFit = openFlag && (registerLimitType === 1 || inviteCode);
    if (mustFit && !testInviteCode(inviteCode)) return;
    if (!registerInfo.current) {
      replaceWith('Register');
      return;
    }
    const { customerAccount, customerPassword, verifyCode } = registerInfo.current;
    const request = { customerAccount, customerPassword, verifyCode, inviteCode };
    const record = await registerPerson(this, request);
    if (!record) return;
    await storage.removeItem(cache.PENDING_AND_REFUSED).catch(() => undefined);
    registerInfo.current = null;
    this.isDone = true;
    if (record.isLoginFlag) {
      logInAtOnce(record, '登录成功');
      goTo('Main');
      showRegisterModel(record.couponResponse, true);
      return;
    }
    keepAuditToken(record);
    tip('注册成功，请完善账户信息');
    await this.wait(new Promise((resolve) => setTimeout(resolve, READING)));
    this.ifOnTop(() => goTo('ImproveInformation', { customerId: record.customerId }));
  }
}
