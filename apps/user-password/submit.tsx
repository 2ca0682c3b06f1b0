import { loginBaseController } from '../../api/login/operations';
import { cache } from '../../core/cache';
import { testPass } from '../../core/field-tests';
import { globals } from '../../core/globals';
import { isLogin } from '../../core/login-state';
import { useInit } from '../../core/page';
import { Actor, noop, Relax, relaxed, Store, StoreProvider, type Relaxed } from '../../core/quorra';
import { storage } from '../../core/storage';
import { useAction } from '../../zokit/basic/action';
import { Card } from '../../zokit/basic/card';
import { accessChange } from '../../zokit/biz/access-change';
import { SafetyHints } from '../../zokit/biz/number-proof';
import { startOver } from '../../zokit/biz/start-over';
import { PasswordField } from '../../zokit/login-modal/fields';
import { HeaderAction } from '../../zokit/page/header-action';
import { Page } from '../../zokit/page/page';
import { FormScroll } from '../../zokit/page/scroll';

interface UserPasswordSubmitState {
  password: string;
  isShowpwd: boolean;
  /** The password is changed by its owner; otherwise it was forgotten. */
  isLogin: boolean;
}

class UserPasswordSubmitActor extends Actor<UserPasswordSubmitState> {
  defaultState() {
    return { password: '', isShowpwd: false, isLogin: false };
  }
}

export class UserPasswordSubmitStore extends Store<UserPasswordSubmitActor> {
  private readonly change = accessChange(this, '网络异常，密码可能已经修改成功，请先用新密码登录');

  bindActor() {
    return [new UserPasswordSubmitActor()];
  }

  async init(): Promise<void> {
    this.set({ isLogin: await this.wait(isLogin()) });
  }

  getNewPass(password: string): void {
    this.set({ password });
  }

  showPass(): void {
    this.set({ isShowpwd: !this.state().isShowpwd });
  }

  async updatePass(): Promise<void> {
    const { password: customerPassword, isLogin: isOwner } = this.state();
    if (!testPass(customerPassword)) return;
    const [verifyCode, customerId] = await Promise.all([storage.getItem(cache.FORGET_CODE), storage.getItem(cache.CUSTOMER_ID)]);
    const request = { customerId: customerId ?? '', verifyCode: verifyCode ?? '', customerPassword, isForgetPassword: !isOwner };
    if (await this.change(() => loginBaseController.passwordByForgot.ask(request))) await startOver('密码修改成功！');
  }
}

const form = relaxed<UserPasswordSubmitStore>()({ password: 'password', isShowpwd: 'isShowpwd', getNewPass: noop, showPass: noop });

const NewPassword = Relax(({ onSubmit, relaxProps }: Relaxed<typeof form> & { onSubmit: () => unknown }) => {
  const { password, isShowpwd, getNewPass, showPass } = relaxProps;
  return (
    <FormScroll>
      <Card>
        <PasswordField
          label="新密码"
          placeholder="请输入新的登录密码"
          returnKeyType="done"
          onSubmitEditing={onSubmit}
          autoFocus={globals.keyBoardShow}
          isNew
          shown={isShowpwd}
          onToggle={showPass}
          defaultValue={password}
          onChange={getNewPass}
        />
      </Card>
      <SafetyHints />
    </FormScroll>
  );
}, form);

/** Second step: the new password. */
export default StoreProvider(UserPasswordSubmitStore)(({ store }: { store: UserPasswordSubmitStore }) => {
  useInit(() => store.init());
  const { run } = useAction(() => store.updatePass());
  return (
    <Page title="修改密码" renderRight={() => <HeaderAction text="提交" onPress={run} />}>
      <NewPassword onSubmit={run} />
    </Page>
  );
});
