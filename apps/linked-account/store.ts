import type { LinkedAccountFlagsQueryResponse } from '../../api/login/records';
import { config } from '../../core/config';
import { Fetch, type ResponseEnvelope } from '../../core/fetch';
import { msg } from '../../core/msg';
import { tipped } from '../../core/page';
import { Action, ActionType, Actor, Store } from '../../core/quorra';
import { thirdLogin } from '../../zokit/biz/share';
import { Confirm } from '../../zokit/overlay/dialog';

interface LinkedAccountState {
  /** Whether a WeChat user is linked to the account; nothing until that is known. */
  wxFlag: boolean | null;
}

const { SET_WX_FLAG } = ActionType<{ SET_WX_FLAG: boolean }>('SET_WX_FLAG');

class LinkedAccountActor extends Actor<LinkedAccountState> {
  defaultState(): LinkedAccountState {
    return { wxFlag: null };
  }

  @Action(SET_WX_FLAG)
  set(_state: LinkedAccountState, wxFlag: boolean) {
    return { wxFlag };
  }
}

const linkedAccountWebapi = {
  queryLinkedAccountFlags: () => Fetch<LinkedAccountFlagsQueryResponse>('/third/login/linked-account-flags'),
  wxBind: (request: { code: string; appId?: string; appSecret?: string; type: 'app' }) =>
    Fetch('/third/login/wechat/bind', { method: 'POST', body: JSON.stringify(request) }),
  thirdUnbind: (kind: 'WECHAT') => Fetch(`/third/login/remove/bind/${kind}`, { method: 'DELETE' }),
};

/** Whether the back-end did what it was asked; if not, the customer is told why. */
function succeeded({ code, message }: ResponseEnvelope): boolean {
  if (code === config.SUCCESS_CODE) return true;
  msg.emit('app:tip', message);
  return false;
}

export class LinkedAccountStore extends Store<LinkedAccountActor> {
  bindActor() {
    return [new LinkedAccountActor()];
  }

  async init(): Promise<void> {
    const answer = await linkedAccountWebapi.queryLinkedAccountFlags();
    if (succeeded(answer)) this.dispatch(SET_WX_FLAG, answer.context.wxFlag);
  }

  async wxBind(): Promise<void> {
    const authorisation = await thirdLogin.wxLogin();
    if (!authorisation) return;
    const { code, appId, appSecret = '' } = authorisation;
    if (!succeeded(await linkedAccountWebapi.wxBind({ code, appId, appSecret, type: 'app' }))) return;
    msg.emit('app:tip', '您已绑定成功');
    this.dispatch(SET_WX_FLAG, true);
  }

  wxUnBind(): void {
    Confirm({
      title: '您是否要解除绑定？',
      text: '解除后将无法使用快捷登录',
      cancelText: '取消',
      okText: '解除',
      okFn: () => this.unbind().catch(tipped),
    });
  }

  private async unbind(): Promise<void> {
    if (!succeeded(await linkedAccountWebapi.thirdUnbind('WECHAT'))) return;
    this.dispatch(SET_WX_FLAG, false);
    msg.emit('app:tip', '解除绑定成功');
  }
}
