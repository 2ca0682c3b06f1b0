import { customerBaseController } from '../../api/customers/operations';
import { loginBaseController } from '../../api/login/operations';
import { cache } from '../../core/cache';
import { testTel } from '../../core/field-tests';
import { isLogin } from '../../core/login-state';
import { tip } from '../../core/msg';
import { useGoingBack, useInit } from '../../core/page';
import { goTo } from '../../core/pages';
import { Actor, noop, Relax, relaxed, Store, StoreProvider, type Relaxed } from '../../core/quorra';
import { storage } from '../../core/storage';
import { deviceEvents } from '../../platform/device-events';
import { useAction } from '../../zokit/basic/action';
import { NumberProof } from '../../zokit/biz/number-proof';
import { askForCode } from '../../zokit/login-modal/requests';
import { HeaderAction } from '../../zokit/page/header-action';
import { Page } from '../../zokit/page/page';

interface UserPasswordState {
  mobile: string;
  code: string;
  /** The password is changed by its owner; otherwise it was forgotten. */
  isLogin: boolean;
}

class UserPasswordActor extends Actor<UserPasswordState> {
  defaultState() {
    return { mobile: '', code: '', isLogin: false };
  }
}

export class UserPasswordStore extends Store<UserPasswordActor> {
  bindActor() {
    return [new UserPasswordActor()];
  }

  async init(): Promise<boolean> {
    if (!(await this.wait(isLogin()))) return true;
    const found = await this.read(customerBaseController.findCustomerMobile.ask());
    if (found) this.set({ mobile: found.customerAccount, isLogin: true });
    return !!found;
  }

  getMobile(mobile: string): void {
    this.set({ mobile });
  }

  getCode(code: string): void {
    this.set({ code });
  }

  sendCode(): Promise<void> {
    const { mobile: customerAccount, isLogin: isOwner } = this.state();
    return askForCode(this.ask(loginBaseController.checkSmsByForgot.ask({ customerAccount, isForgetPassword: !isOwner })));
  }

  async doNext(): Promise<void> {
    const { mobile: customerAccount, code: verifyCode, isLogin: isOwner } = this.state();
    if (!testTel(customerAccount)) return;
    if (!verifyCode) return tip('请填写验证码');
    const customerId = await this.read(loginBaseController.validateSmsByForgot.ask({ customerAccount, verifyCode, isForgetPassword: !isOwner }));
    if (!customerId) return;
    await Promise.all([storage.setItem(cache.FORGET_CODE, verifyCode), storage.setItem(cache.CUSTOMER_ID, customerId)]);
    this.ifOnTop(() => goTo('UserPasswordSubmit'));
  }
}

const proof = relaxed<UserPasswordStore>()({ mobile: 'mobile', code: 'code', isLogin: 'isLogin', getMobile: noop, getCode: noop, sendCode: noop });

const Proof = Relax(({ onSubmit, relaxProps }: Relaxed<typeof proof> & { onSubmit: () => unknown }) => {
  const { isLogin: isOwner, getMobile, ...rest } = relaxProps;
  return <NumberProof {...rest} placeholder="请输入您的手机号码" getMobile={isOwner ? undefined : getMobile} onSubmit={onSubmit} />;
}, proof);

/** First step to a new password: the account's mobile is at hand. For who has forgotten the old one, too. */
export default StoreProvider(UserPasswordStore)(({ store }: { store: UserPasswordStore }) => {
  const opening = useInit(() => store.init());
  const { run } = useAction(() => store.doNext());
  // Whoever came from the login dialog gets it back.
  useGoingBack(() => deviceEvents.emit('displayLogin', 'true'));
  return (
    <Page title="手机号验证" opening={opening} renderRight={opening.phase === 'ready' ? () => <HeaderAction text="下一步" onPress={run} /> : undefined}>
      <Proof onSubmit={run} />
    </Page>
  );
});
