import type { Id } from '../../api/client';
import { customerInvoiceBaseController, invoiceProjectBaseController } from '../../api/customers/operations';
import type { CustomerInvoiceByCustomerIdResponse, InvoiceProjectListVO } from '../../api/customers/records';
import { offeredInvoices } from '../../api/customers/rules';
import { sameId } from '../../api/ids';
import { invoiceType, type InvoiceType } from '../../api/orders/codes';
import { config } from '../../core/config';
import { tip } from '../../core/msg';
import { goBack, goTo } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';
import { FormRegexUtil, trimTexts } from '../../core/valid';
import { optional } from '../../core/visit';
import { Alert } from '../overlay/dialog';
import { lacksInvoiceAddress } from './commit-request';
import { drafts } from './drafts';
import { DETAIL_PROJECT, newStoreChoice, type Address, type InvoiceChoice, type OrderDraft, type StoreChoice } from './records';

interface InvoiceState {
  /** What the store offers this buyer. */
  settings: CustomerInvoiceByCustomerIdResponse;
  /** What an ordinary invoice can be made out for. */
  projects: readonly InvoiceProjectListVO[];
  /** The store's part of the order, with the invoice as it is being chosen. */
  choice: StoreChoice;
  /** Where the goods go. */
  defaultAddr: Address | undefined;
}

class InvoiceActor extends Actor<InvoiceState> {
  defaultState(): InvoiceState {
    return { settings: {}, projects: [], choice: newStoreChoice({ storeId: 0 }), defaultAddr: undefined };
  }
}

/** The choice of an invoice for one store of the order that is being confirmed. */
export class InvoiceStore extends Store<InvoiceActor> {
  /** Whom an ordinary invoice is made out to at first. */
  protected readonly firstFlag: InvoiceChoice['flag'] = '0';

  bindActor() {
    return [new InvoiceActor()];
  }

  async init(supplierId: Id = ''): Promise<void> {
    const draft = await drafts.order.read();
    const choice = draft?.orderConfirm?.find((one) => sameId(one.supplierId, supplierId));
    this.set({ defaultAddr: draft?.defaultAddr, ...(choice && { choice }) });
    void this.fetchProjects(supplierId);
    const { code, context } = await this.wait(customerInvoiceBaseController.findInfoByCustomerIdWithCompany.ask(supplierId));
    const isRefused = code !== config.SUCCESS_CODE;
    const settings = isRefused ? { configFlag: true } : (context ?? {});
    this.set({ settings });
    if (!offeredInvoices(settings).some((kind) => sameId(kind, this.state().choice.invoice.type))) this.initTabActive(invoiceType.none);
    if (isRefused) this.whenOnTop(() => Alert({ text: '该店铺已不支持开票', fnText: '返回', fn: goBack }));
  }

  private async fetchProjects(supplierId: Id): Promise<void> {
    const answer = await this.ask(invoiceProjectBaseController.findAllInvoiceProject.ask(supplierId), optional);
    this.set({ projects: answer?.context ?? [] });
  }

  /** Back from an address page, which has left the chosen address in the copy. */
  async takeAddress(): Promise<void> {
    const copy = await drafts.invoice.read();
    void drafts.invoice.remove();
    const { choice } = this.state();
    const changed = copy?.orderConfirm?.find(({ storeId }) => sameId(storeId, choice.storeId));
    if (changed) this.set({ defaultAddr: copy?.defaultAddr, choice: { ...choice, defaultInvoiceAddr: changed.defaultInvoiceAddr } });
  }

  onChange(change: Partial<InvoiceChoice>): void {
    const { choice } = this.state();
    this.set({ choice: { ...choice, invoice: { ...choice.invoice, ...change } } });
  }

  /** Another kind of invoice starts blank. */
  initTabActive(type: InvoiceType): void {
    if (sameId(type, this.state().choice.invoice.type)) return;
    this.onChange({ type, flag: this.firstFlag, title: '', identification: '', ...DETAIL_PROJECT, projectUpdateTime: null });
  }

  initProjectActive({ projectId, projectName, projectUpdateTime }: InvoiceProjectListVO): void {
    this.onChange({ projectKey: projectId, projectName, projectUpdateTime });
  }

  onSwitchSperator(sperator: boolean): void {
    this.set({ choice: { ...this.state().choice, sperator } });
  }

  /** The draft with this page's choice in it; nothing without an order. */
  private async merged(): Promise<OrderDraft | undefined> {
    const { choice, settings } = this.state();
    const { type } = choice.invoice;
    const own: StoreChoice = sameId(type, invoiceType.none)
      ? { ...choice, sperator: false, defaultInvoiceAddr: undefined }
      : { ...choice, VATInvoice: sameId(type, invoiceType.special) ? settings.customerInvoiceResponse : undefined };
    const draft = await drafts.order.read();
    return draft?.comeFrom === 'invoice' ? { ...draft, orderConfirm: draft.orderConfirm?.map((one) => (sameId(one.storeId, own.storeId) ? own : one)) } : undefined;
  }

  /** Picks an address for the invoice alone, or adds the buyer's first one. */
  async chooseAddress(): Promise<void> {
    const { choice, defaultAddr } = this.state();
    const draft = await this.merged();
    if (!draft) return;
    const comeFrom = `${defaultAddr ? 'invoiceAddress_' : 'firstDefaultInvoiceAddr_'}${choice.storeId}` as const;
    await drafts.invoice.write({ ...draft, comeFrom });
    this.ifOnTop(() => goTo(defaultAddr ? 'UserReceiveAddress' : 'UserAddressEdit'));
  }

  protected lacksAddress(choice: StoreChoice): boolean {
    return lacksInvoiceAddress(choice);
  }

  async save(): Promise<void> {
    const { choice } = this.state();
    if (this.lacksAddress(choice)) return tip('请选择单独的发票收货地址');
    const invoice = trimTexts(choice.invoice);
    if (!isComplete(invoice)) return;
    this.onChange(invoice);
    const draft = await this.merged();
    if (draft) await drafts.order.write(draft);
    this.ifOnTop(goBack);
  }
}

/** Tells the buyer of the first thing that is missing or wrong. Private persons need not be named. */
const isComplete = ({ type, flag, title, identification }: InvoiceChoice): boolean =>
  !sameId(type, invoiceType.general) ||
  flag === '0' ||
  (FormRegexUtil(title, '发票抬头', { required: true, minLength: 1, maxLength: 100 }) &&
    FormRegexUtil(identification, '纳税人识别号', { minLength: 15, maxLength: 20, regexType: 'number&letter' }));
