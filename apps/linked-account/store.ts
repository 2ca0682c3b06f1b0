import { thirdLoginController, wechatLoginController } from '../../api/login/operations';
import { isOn } from '../../api/login/rules';
import { tip } from '../../core/msg';
import { Actor, Store } from '../../core/quorra';
import { type AskOptions, optional } from '../../core/visit';
import { thirdLogin } from '../../zokit/share/share';
import { wechatProof } from '../../zokit/login-modal/requests';
import { Confirm } from '../../zokit/overlay/dialog';

class LinkedAccountActor extends Actor<{ wxFlag: boolean }> {
  defaultState() {
    return { wxFlag: false };
  }
}

export class LinkedAccountStore extends Store<LinkedAccountActor> {
  bindActor() {
    return [new LinkedAccountActor()];
  }

  async init(options?: AskOptions): Promise<boolean> {
    const flags = await this.read(thirdLoginController.queryLinkedAccountFlags.ask(), options);
    if (flags) this.set({ wxFlag: isOn(flags.wxFlag) });
    return !!flags;
  }

  async wxBind(): Promise<void> {
    const authorisation = await this.wait(thirdLogin.wxLogin());
    if (!authorisation) return;
    if (!(await this.send(wechatLoginController.weChatBindUc.ask({ ...wechatProof(authorisation), type: 'app' })))) return this.catchUp();
    tip('您已绑定成功');
    this.set({ wxFlag: true });
  }

  wxUnBind(): void {
    Confirm({
      title: '您是否要解除绑定？',
      text: '解除后将无法使用快捷登录',
      cancelText: '取消',
      okText: '解除',
      okFn: () => void this.unbind(),
    });
  }

  private async unbind(): Promise<void> {
    if (!(await this.send(thirdLoginController.removeBind_.ask('WECHAT')))) return this.catchUp();
    this.set({ wxFlag: false });
    tip('解除绑定成功');
  }

  /** After a refusal: only the answer may have been lost. */
  private async catchUp(): Promise<void> {
    await this.init(optional);
  }
}
