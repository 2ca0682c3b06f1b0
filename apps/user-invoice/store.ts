import { customerInvoiceController } from '../../api/customers/operations';
import { checkState, type CustomerInvoiceByCustomerIdAndDelFlagResponse } from '../../api/customers/records';
import { pictureUrls } from '../../api/json-text';
import { latest } from '../../core/latest';
import { tip } from '../../core/msg';
import { isDone, once } from '../../core/once';
import { Actor, QL, Store } from '../../core/quorra';
import { FormRegexUtil, trimTexts } from '../../core/valid';
import { optional, type AskOptions } from '../../core/visit';
import { ownChanges } from '../../zokit/form/changes';
import { readStored } from '../../zokit/form/stored';

type Invoice = CustomerInvoiceByCustomerIdAndDelFlagResponse;
export type PictureField = 'businessLicenseImg' | 'taxpayerIdentificationImg';

interface UserInvoiceState {
  /** As stored, with what has been changed since; empty before the first one is filed. */
  invoice: Invoice;
  /** The customer changes a record that the seller has judged. */
  editStatus: boolean;
}

class UserInvoiceActor extends Actor<UserInvoiceState> {
  defaultState(): UserInvoiceState {
    return { invoice: {}, editStatus: false };
  }
}

/** What can be done with the form. */
export const stageQL = QL('stage', [
  'invoice',
  'editStatus',
  ({ checkState: state }: Invoice, editStatus: boolean): 'waiting' | 'judged' | 'editable' => {
    if (state === checkState.waiting) return 'waiting';
    const isJudged = state === checkState.approved || state === checkState.refused;
    return isJudged && !editStatus ? 'judged' : 'editable';
  },
]);

export class UserInvoiceStore extends Store<UserInvoiceActor> {
  private readonly changes = ownChanges<Invoice>(['companyName', 'taxpayerNumber'], ['bankName', 'bankNo']);
  private readonly loads = latest();
  private readonly add = once(this, {
    list: async (ask) => {
      const found = await ask(() => customerInvoiceController.find.ask());
      return found && (found.context?.customerInvoiceId ? [found.context] : []);
    },
    isIt: (one, sent: Invoice) => one.taxpayerNumber === sent.taxpayerNumber,
  });

  bindActor() {
    return [new UserInvoiceActor()];
  }

  async init(options?: AskOptions): Promise<boolean> {
    const isLast = this.loads();
    const answer = await this.ask(customerInvoiceController.find.ask(), options);
    if (!answer) return false;
    // One from before the form was filed would take that back.
    if (isLast()) this.show(answer.context ?? {});
    return true;
  }

  /** What waits for the seller can't be changed, and is shown as it was filed. */
  private show(stored: Invoice): void {
    const invoice = this.changes.over(stored);
    if (stored.checkState !== checkState.waiting) return this.set({ invoice });
    this.changes.saved();
    this.set({ invoice: stored, editStatus: false });
  }

  setValue(change: Partial<Invoice>): void {
    this.set({ invoice: this.changes.add(this.state().invoice, change) });
  }

  /** Without an address the picture is taken away. */
  addImg(url: string, field: PictureField): void {
    this.setValue({ [field]: url && JSON.stringify([{ uid: 0, status: 'done', url }]) });
  }

  toEditStatus(): void {
    this.set({ editStatus: true });
  }

  async submitInvoice(): Promise<void> {
    const invoice = trimTexts(this.state().invoice);
    if (!isComplete(invoice)) return;
    if (!(await this.file(invoice))) return this.catchUp();
    tip('提交成功，请等待商家审核');
    // Also if the record can't be had now.
    this.show({ ...invoice, checkState: checkState.waiting });
    await this.init(optional);
  }

  private async file(invoice: Invoice): Promise<unknown> {
    const { add, modify, find } = customerInvoiceController;
    if (!invoice.customerInvoiceId) return isDone(await this.add(invoice, () => add.ask(invoice)));
    const stored = await readStored(find.ask);
    return stored && this.send(modify.ask(trimTexts(this.changes.over(stored))));
  }

  /** The record may have been filed all the same: before, or by a request whose answer was lost. */
  private async catchUp(): Promise<void> {
    const isLast = this.loads();
    const stored = await this.read(customerInvoiceController.find.ask(), optional);
    if (isLast() && stored?.checkState === checkState.waiting) this.show(stored);
  }
}

/** Tells the customer of the first thing that is missing or wrong. */
const isComplete = (invoice: Invoice): boolean =>
  FormRegexUtil(invoice.companyName, '单位全称', { required: true, maxLength: 50 }) &&
  FormRegexUtil(invoice.taxpayerNumber, '纳税人识别号', { required: true, minLength: 15, maxLength: 20, regexType: 'number&letter' }) &&
  FormRegexUtil(invoice.companyPhone, '注册电话', { required: true, maxLength: 20, regexType: 'number&-' }) &&
  FormRegexUtil(invoice.companyAddress, '注册地址', { required: true, maxLength: 60 }) &&
  FormRegexUtil(invoice.bankNo, '银行基本户号', { required: true, maxLength: 30, regexType: 'number' }) &&
  FormRegexUtil(invoice.bankName, '开户行', { required: true, maxLength: 50 }) &&
  FormRegexUtil(pictureUrls(invoice.businessLicenseImg)[0], '营业执照复印件', { required: true, pic: true }) &&
  FormRegexUtil(pictureUrls(invoice.taxpayerIdentificationImg)[0], '一般纳税人认证资格复印件', { required: true, pic: true });
