import { customerDeliveryAddressBaseController, customerEmailController } from '../../api/customers/operations';
import type { CustomerEmailVO } from '../../api/customers/records';
import { sameId } from '../../api/ids';
import { tip } from '../../core/msg';
import { isDone, isThere, once } from '../../core/once';
import { Actor, Store } from '../../core/quorra';
import { optional, type AskOptions } from '../../core/visit';
import { sendIfSure } from '../../zokit/overlay/sure';

type EmailInfo = Pick<CustomerEmailVO, 'customerEmailId' | 'customerId' | 'emailAddress'>;

const noEmail: EmailInfo = { customerEmailId: '', customerId: '', emailAddress: '' };

interface UserEmailState {
  emailList: readonly CustomerEmailVO[];
  /** In the dialog, which is open while there is one. */
  emailInfo?: EmailInfo;
  /** What is wrong with it. */
  errorInfo: string;
}

class UserEmailActor extends Actor<UserEmailState> {
  defaultState(): UserEmailState {
    return { emailList: [], emailInfo: undefined, errorInfo: '' };
  }
}

/** Separators never stand beside each other: optional ones would make the test of a long text take seconds. */
const ADDRESS = /^[A-Za-z\d]+([-_.][A-Za-z\d]+)*@([A-Za-z\d]+[-.])+[A-Za-z\d]{2,}$/;

const LONGEST = 32;

function problemOf(address: string): string {
  if (!address.trim()) return '请输入邮箱地址';
  if (!ADDRESS.test(address)) return '您填写的邮箱格式有误，请检查后重新输入';
  // The field doesn't cut it: that would make it somebody else's.
  return address.length > LONGEST ? `邮箱地址最多${LONGEST}位` : '';
}

export class UserEmailStore extends Store<UserEmailActor> {
  private isSaving = false;
  /** Stores a new address, or one that was changed. */
  private readonly save = once(this, {
    list: async (ask) => {
      const answer = await ask(() => customerEmailController.list.ask());
      return answer && (answer.context ?? []);
    },
    isIt: (one, { customerEmailId: id, emailAddress }: EmailInfo) => one.emailAddress === emailAddress && (!id || sameId(id, one.customerEmailId)),
  });

  bindActor() {
    return [new UserEmailActor()];
  }

  async init(options?: AskOptions): Promise<boolean> {
    const answer = await this.ask(customerEmailController.list.ask(), options);
    if (answer) this.set({ emailList: answer.context ?? [] });
    return !!answer;
  }

  /** Opens the dialog for an address, or for a new one. */
  onShowModal({ customerEmailId, customerId, emailAddress }: EmailInfo = noEmail): void {
    this.set({ emailInfo: { customerEmailId, customerId, emailAddress } });
  }

  onCancelModal(): void {
    this.set({ emailInfo: undefined, errorInfo: '' });
  }

  setAddress(emailAddress: string): void {
    const { emailInfo } = this.state();
    if (emailInfo) this.set({ emailInfo: { ...emailInfo, emailAddress }, errorInfo: problemOf(emailAddress) });
  }

  async doSaveCustomerEmail(): Promise<void> {
    const { emailInfo } = this.state();
    if (!emailInfo || this.isSaving) return;
    const errorInfo = problemOf(emailInfo.emailAddress);
    this.set({ errorInfo });
    if (errorInfo) return;
    this.isSaving = true;
    const { add, modify } = customerEmailController;
    const sent = await this.save(emailInfo, () => (emailInfo.customerEmailId ? modify : add).ask(emailInfo));
    this.isSaving = false;
    // Only an answer closes the dialog, and no other than the one that was sent.
    if ((isThere(sent) || sent.outcome === 'refused') && this.state().emailInfo === emailInfo) this.onCancelModal();
    if (isDone(sent)) tip(emailInfo.customerEmailId ? '编辑成功!' : '新增成功!');
    // The user has been told how it came out.
    await this.init(optional);
  }

  deleteCustomerEmailById(id: string): Promise<boolean> {
    return sendIfSure({
      text: '确定删除该财务邮箱信息吗？',
      send: () => this.send(customerDeliveryAddressBaseController.deleteCustomerEmailByCustomerEmailId_.ask(id)),
      tip: '删除成功',
      reload: () => this.init(),
      isAlwaysReloaded: true,
    });
  }
}
