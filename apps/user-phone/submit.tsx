import { customerBaseController } from '../../api/customers/operations';
import { cache } from '../../core/cache';
import { testTel } from '../../core/field-tests';
import { tip } from '../../core/msg';
import { Actor, noop, Relax, relaxed, Store, StoreProvider, type Relaxed } from '../../core/quorra';
import { storage } from '../../core/storage';
import { useAction } from '../../zokit/basic/action';
import { accessChange } from '../../zokit/biz/access-change';
import { NumberProof } from '../../zokit/biz/number-proof';
import { startOver } from '../../zokit/biz/start-over';
import { askForCode } from '../../zokit/login-modal/requests';
import { HeaderAction } from '../../zokit/page/header-action';
import { Page } from '../../zokit/page/page';
import { HINT, SENT } from './texts';

class UserPhoneSubmitActor extends Actor<{ mobile: string; code: string }> {
  defaultState() {
    return { mobile: '', code: '' };
  }
}

export class UserPhoneSubmitStore extends Store<UserPhoneSubmitActor> {
  private readonly change = accessChange(this, '网络异常，手机号可能已经修改成功，请先用新手机号登录');

  bindActor() {
    return [new UserPhoneSubmitActor()];
  }

  getMobile(mobile: string): void {
    this.set({ mobile });
  }

  getCode(code: string): void {
    this.set({ code });
  }

  sendCode(): Promise<void> {
    return askForCode(this.ask(customerBaseController.sendVerifiedCodeNew.ask(this.state().mobile)), SENT);
  }

  async changeMobile(): Promise<void> {
    const { mobile: customerAccount, code: verifyCode } = this.state();
    if (!testTel(customerAccount)) return;
    if (!verifyCode) return tip('请填写验证码');
    const oldVerifyCode = (await storage.getItem(cache.OLD_VERIFY_CODE)) ?? '';
    const request = { oldVerifyCode, customerAccount, verifyCode };
    if (await this.change(() => customerBaseController.changeNewMobile.ask(request))) await startOver('修改绑定手机号成功');
  }
}

const form = relaxed<UserPhoneSubmitStore>()({ mobile: 'mobile', code: 'code', getMobile: noop, getCode: noop, sendCode: noop });

const NewNumber = Relax(
  ({ onSubmit, relaxProps }: Relaxed<typeof form> & { onSubmit: () => unknown }) => (
    <NumberProof {...relaxProps} label="新手机号" placeholder="请输入新的手机号" hint={HINT} onSubmit={onSubmit} />
  ),
  form,
);

/** Second step of changing the mobile number: the new one, with a code that was sent to it. */
export default StoreProvider(UserPhoneSubmitStore)(({ store }: { store: UserPhoneSubmitStore }) => {
  const { run } = useAction(() => store.changeMobile());
  return (
    <Page title="修改绑定手机号" renderRight={() => <HeaderAction text="提交" onPress={run} />}>
      <NewNumber onSubmit={run} />
    </Page>
  );
});
