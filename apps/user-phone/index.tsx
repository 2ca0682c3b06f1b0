import { customerBaseController } from '../../api/customers/operations';
import { cache } from '../../core/cache';
import { testTel } from '../../core/field-tests';
import { tip } from '../../core/msg';
import { useInit } from '../../core/page';
import { goTo } from '../../core/pages';
import { Actor, noop, Relax, relaxed, Store, StoreProvider, type Relaxed } from '../../core/quorra';
import { storage } from '../../core/storage';
import { useAction } from '../../zokit/basic/action';
import { NumberProof } from '../../zokit/biz/number-proof';
import { askForCode } from '../../zokit/login-modal/requests';
import { HeaderAction } from '../../zokit/page/header-action';
import { Page } from '../../zokit/page/page';
import { HINT, SENT } from './texts';

class UserPhoneActor extends Actor<{ mobile: string; code: string }> {
  defaultState() {
    return { mobile: '', code: '' };
  }
}

export class UserPhoneStore extends Store<UserPhoneActor> {
  bindActor() {
    return [new UserPhoneActor()];
  }

  async init(): Promise<boolean> {
    const found = await this.read(customerBaseController.findCustomerMobile.ask());
    if (found) this.set({ mobile: found.customerAccount });
    return !!found;
  }

  getCode(code: string): void {
    this.set({ code });
  }

  sendCode(): Promise<void> {
    return askForCode(this.ask(customerBaseController.sendVerifiedCode.ask(this.state().mobile)), SENT);
  }

  async doNext(): Promise<void> {
    const { mobile: customerAccount, code: verifyCode } = this.state();
    if (!testTel(customerAccount)) return;
    if (!verifyCode) return tip('请填写验证码');
    const proof = await this.read(customerBaseController.validateVerifiedCode.ask({ customerAccount, verifyCode }));
    if (!proof) return;
    await storage.setItem(cache.OLD_VERIFY_CODE, proof);
    this.ifOnTop(() => goTo('UserPhoneSubmit'));
  }
}

const proof = relaxed<UserPhoneStore>()({ mobile: 'mobile', code: 'code', getCode: noop, sendCode: noop });

const Proof = Relax(
  ({ onSubmit, relaxProps }: Relaxed<typeof proof> & { onSubmit: () => unknown }) => (
    <NumberProof {...relaxProps} hint={HINT} clickValid={() => testTel(relaxProps.mobile)} onSubmit={onSubmit} />
  ),
  proof,
);

/** First step of changing the mobile number: the customer still has the present one at hand. */
export default StoreProvider(UserPhoneStore)(({ store }: { store: UserPhoneStore }) => {
  const opening = useInit(() => store.init());
  // One run at a time, whether the title bar or the return key starts it.
  const { run } = useAction(() => store.doNext());
  return (
    <Page title="手机号验证" opening={opening} renderRight={opening.phase === 'ready' ? () => <HeaderAction text="下一步" onPress={run} /> : undefined}>
      <Proof onSubmit={run} />
    </Page>
  );
});
