import type { LoginResponse, WechatBind } from '../../api/login/records';
import { config } from '../../core/config';
import { Fetch, segment } from '../../core/fetch';
import { msg } from '../../core/msg';
import { Action, ActionType, Actor, Store } from '../../core/quorra';
import { FormRegexUtil } from '../../core/valid';
import { loginCallBack } from '../../zokit/login-modal/completion';
import { Visit } from '../../zokit/page/visit';

interface WechatLoginState {
  /** Of the WeChat user, as the back-end registered it. */
  id: string;
  phone: string;
  code: string;
}

const { INIT, CHANGE_PHONE, CHANGE_CODE } = ActionType<{ INIT: string; CHANGE_PHONE: string; CHANGE_CODE: string }>(
  'INIT',
  'CHANGE_PHONE',
  'CHANGE_CODE',
);

class WechatLoginActor extends Actor<WechatLoginState> {
  defaultState(): WechatLoginState {
    return { id: '', phone: '', code: '' };
  }

  @Action(INIT)
  init(state: WechatLoginState, id: string) {
    return { ...state, id };
  }

  @Action(CHANGE_PHONE)
  changePhone(state: WechatLoginState, phone: string) {
    return { ...state, phone };
  }

  @Action(CHANGE_CODE)
  changeCode(state: WechatLoginState, code: string) {
    return { ...state, code };
  }
}

const wechatLoginWebapi = {
  sendCode: ({ phone, id }: Pick<WechatBind, 'phone' | 'id'>) =>
    Fetch(`/third/login/bind/sendCode/${segment(phone)}/${segment(id)}`),
  weChatBind: (request: Omit<WechatBind, 'channel'>) =>
    Fetch<LoginResponse>('/third/login/wechat/auth/bind', {
      method: 'POST',
      body: JSON.stringify({ ...request, channel: 'APP' }),
    }),
};

export class WechatLoginStore extends Store<WechatLoginActor> {
  readonly visit = new Visit();

  bindActor() {
    return [new WechatLoginActor()];
  }

  init(id: string): void {
    this.dispatch(INIT, id);
  }

  changePhone(phone: string): void {
    this.dispatch(CHANGE_PHONE, phone);
  }

  changeCode(code: string): void {
    this.dispatch(CHANGE_CODE, code);
  }

  /** Rejects when no code was sent, so that the button can be pressed again. */
  async sendCode(): Promise<void> {
    const { code, message } = await wechatLoginWebapi.sendCode(this.state());
    if (code === config.SUCCESS_CODE) return;
    msg.emit('app:tip', message);
    throw message;
  }

  async bind(): Promise<void> {
    const { id, phone, code: verifyCode } = this.state();
    if (!FormRegexUtil(phone, '手机号码', { required: true, regexType: 'mobile' })) return;
    if (!FormRegexUtil(verifyCode, '验证码', { required: true })) return;
    const { code, message, context } = await this.visit.wait(wechatLoginWebapi.weChatBind({ id, phone, verifyCode }));
    if (code === config.SUCCESS_CODE) await loginCallBack(context);
    else msg.emit('app:tip', message);
  }
}
