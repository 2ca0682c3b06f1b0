/*
 * Proves that the buyer holds the account's mobile before a pay password is set or replaced.
 * Opening the page fetches the mobile, the form asks for a code and keeps what is typed in the
 * store, and submitting checks that code with the back-end, after a login if there is none. On
 * success the code and the customer's id are stored and the next step takes this page's place. The
 * forget flag from the route goes along with each of these requests and on to the next page.
 */
import { customerBaseController } from '../../api/customers/operations';
import { customerBalanceBaseController } from '../../api/payment/operations';
import { cache } from '../../core/cache';
import { config } from '../../core/config';
import { testTel, testVerificationCode } from '../../core/field-tests';
import { isLogin } from '../../core/login-state';
import { msg } from '../../core/msg';
import { useInit, useParams } from '../../core/page';
import { replaceWith } from '../../core/pages';
import { Actor, noop, Relax, relaxed, Store, StoreProvider, type Relaxed } from '../../core/quorra';
import { storage } from '../../core/storage';
import { useAction } from '../../zokit/basic/action';
import { NumberProof } from '../../zokit/biz/number-proof';
import { askForCode } from '../../zokit/login-modal/requests';
import { Alert } from '../../zokit/overlay/dialog';
import { HeaderAction } from '../../zokit/page/header-action';
import { Page } from '../../zokit/page/page';

interface PayPasswordState {
  mobile: string;
  code: string;
  /** The old one is forgotten. */
  forget: boolean;
}

class PayPasswordActor extends Actor<PayPasswordState> {
  defaultState() {
    return { mobile: '', code: '', forget: false };
  }
}

export class PayPasswordStore extends Store<PayPasswordActor> {
  bindActor() {
    return [new PayPasswordActor()];
  }

  /**
   * The flag is set before the request, so that it is in place for sending and checking codes.
   * False is returned when no mobile came back, as the page is of no use without one.
   */
  async init(forget?: boolean): Promise<boolean> {
    this.set({ forget: !!forget });
    const found = await this.read(customerBaseController.findCustomerMobile.ask());
    if (found) this.set({ mobile: found.customerAccount });
    return !!found;
  }

  getCode(code: string): void {
    this.set({ code });
  }

  /**
   * Sends to the mobile in the state, which init has to have filled in.
   */
  sendCode(): Promise<void> {
    const { mobile: customerAccount, forget: isForgetPassword } = this.state();
    return askForCode(this.ask(customerBalanceBaseController.sendPayVerifyCode.ask({ customerAccount, isForgetPassword })));
  }

  /**
   * Without a login the check waits for the login dialog's callback, which goes straight to
   * proveCode and so does not ask about the login again.
   */
  async doNext(): Promise<void> {
    if (await isLogin()) return this.proveCode();
    msg.emit('loginModal:toggleVisible', { callBack: () => void this.proveCode() });
  }

  /**
   * Reads the state only now, so after a login it takes the mobile and code as they stand at that
   * moment.
   */
  private async proveCode(): Promise<void> {
    const { mobile: customerAccount, code: verifyCode, forget } = this.state();
    // Nothing is sent unless both fields pass their tests.
    if (!testTel(customerAccount) || !testVerificationCode(verifyCode)) return;
    const request = { customerAccount, verifyCode, isForgetPassword: forget };
    // Asks for answers of all codes, so that a refusal arrives here with its message instead of
    // ending as no answer.
    const answer = await this.ask(customerBalanceBaseController.validateCode.ask(request), { codes: 'all' });
    if (!answer) return;
    if (answer.code !== config.SUCCESS_CODE) return this.ifOnTop(() => Alert({ text: answer.message }));
    // Both values are written before the page is replaced, so the next step can't open ahead of
    // them.
    await Promise.all([storage.setItem(cache.PAY_OLD_VERIFY_CODE, verifyCode), storage.setItem(cache.CUSTOMER_ID, answer.context)]);
    // The way back leads to whoever asked for the password.
    this.ifOnTop(() => replaceWith('PayPasswordNext', { forget }));
  }
}

/**
 * One description serves twice: it picks what the form gets from the store and gives the type of
 * those props.
 */
const proof = relaxed<PayPasswordStore>()({ mobile: 'mobile', code: 'code', getCode: noop, sendCode: noop });

const Proof = Relax(({ onSubmit, relaxProps }: Relaxed<typeof proof> & { onSubmit: () => unknown }) => <NumberProof {...relaxProps} onSubmit={onSubmit} />, proof);

/** First step to a pay password: the account's mobile is at hand. */
export default StoreProvider(PayPasswordStore)(({ store }: { store: PayPasswordStore }) => {
  const { forget } = useParams<'PayPassword'>();
  const opening = useInit(() => store.init(forget));
  // The header's button and the form's own submit share this one action.
  const { run } = useAction(() => store.doNext());
  // The button appears only once the page is ready; until then there is no mobile to check.
  return (
    <Page title="手机号验证" opening={opening} renderRight={opening.phase === 'ready' ? () => <HeaderAction text="下一步" onPress={run} /> : undefined}>
      <Proof onSubmit={run} />
    </Page>
  );
});
