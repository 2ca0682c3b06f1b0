import { thirdLoginController, wechatLoginController } from '../../api/login/operations';
import { Actor, Store } from '../../core/quorra';
import { FormRegexUtil } from '../../core/valid';
import { loginCallBack } from '../../zokit/login-modal/completion';

class WechatLoginActor extends Actor<{ phone: string; code: string }> {
  defaultState() {
    return { phone: '', code: '' };
  }
}

export class WechatLoginStore extends Store<WechatLoginActor> {
  /** Of the WeChat user, as the back-end registered it. */
  private id = '';

  bindActor() {
    return [new WechatLoginActor()];
  }

  init(id: string | undefined): void {
    this.id = id ?? '';
  }

  changePhone(phone: string): void {
    this.set({ phone });
  }

  changeCode(code: string): void {
    this.set({ code });
  }

  /** Rejects when no code was sent, so that the button can be pressed again. */
  async sendCode(): Promise<void> {
    // The user has been told why.
    if (!(await this.ask(thirdLoginController.sendCode.ask(this.id, this.state().phone)))) throw 'refused';
  }

  async bind(): Promise<void> {
    const { phone, code: verifyCode } = this.state();
    if (!FormRegexUtil(phone, '手机号码', { required: true, regexType: 'mobile' })) return;
    if (!FormRegexUtil(verifyCode, '验证码', { required: true })) return;
    const record = await this.read(wechatLoginController.weChatBind.ask({ id: this.id, phone, verifyCode, channel: 'APP' }));
    if (record) await loginCallBack(record);
  }
}
