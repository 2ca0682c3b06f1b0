import type { Id } from '../../api/client';
import { sameId } from '../../api/ids';
import { tradeBaseController } from '../../api/orders/operations';
import type { OfflinePaymentRequest, PaymentSlipDraft } from '../../api/orders/requests';
import { payOrderList } from '../../api/orders/rules';
import { findShopTime } from '../../core/ask-shop-time';
import { cache } from '../../core/cache';
import { msg, tip } from '../../core/msg';
import { isDone, isThere, once } from '../../core/once';
import { goTo, replaceWith } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';
import { momentOf, shopNow } from '../../core/shop-time';
import { storage } from '../../core/storage';
import { formatDay } from '../../core/util';
import { FormRegexUtil } from '../../core/valid';

/** State of a payment whose slip the seller has yet to confirm. */
const AWAITING = 2;

/** The day of payment in the forms that the back-end takes. */
const paidOn = (date: Date) => {
  const createTime = formatDay(date);
  return { time: date.toISOString(), createTime, formatTime: `${createTime} 00:00:00` };
};

class FillPaymentActor extends Actor<{ form: OfflinePaymentRequest }> {
  defaultState() {
    return { form: { tid: '', accountId: '', accountNm: '', ...paidOn(new Date(shopNow())), remark: '', encloses: '' } };
  }
}

export class FillPaymentStore extends Store<FillPaymentActor> {
  private readonly file = once(this, {
    list: async (ask) => {
      const found = await ask(() => tradeBaseController.payOrder.ask(this.state().form.tid));
      return found && payOrderList(found.context);
    },
    // An order has one of them at most.
    isIt: ({ payOrderStatus }, _: OfflinePaymentRequest) => sameId(payOrderStatus, AWAITING),
  });

  bindActor() {
    return [new FillPaymentActor()];
  }

  async init(tid?: Id): Promise<void> {
    await this.wait(findShopTime());
    this.changeDate(new Date(shopNow()));
    if (!tid) return;
    this.changeForm({ tid });
    const draft = await this.takeDraft();
    if (draft) this.changeForm({ ...draft, time: new Date(momentOf(draft.createTime)).toISOString() });
  }

  changeForm(change: Partial<OfflinePaymentRequest>): void {
    this.set({ form: { ...this.state().form, ...change } });
  }

  changeDate(date: Date): void {
    this.changeForm(paidOn(date));
  }

  async chooseAccount(): Promise<void> {
    const { time: _, ...draft } = this.state().form;
    await storage.setJson(cache.FILL_PAYMENT_INFO, draft satisfies PaymentSlipDraft);
    this.ifOnTop(() => goTo('SellerAccount'));
  }

  /** What was typed when the client was closed on the account page. Of another order's slip nothing counts. */
  private async takeDraft(): Promise<PaymentSlipDraft | undefined> {
    const draft = await this.wait(storage.getJson<PaymentSlipDraft>(cache.FILL_PAYMENT_INFO));
    if (draft) await storage.removeItem(cache.FILL_PAYMENT_INFO);
    return draft && sameId(draft.tid, this.state().form.tid) ? draft : undefined;
  }

  /** Back from the account page. Everything else is here, also a picture that has arrived meanwhile. */
  async takeAccount(): Promise<void> {
    const draft = await this.takeDraft();
    if (draft) this.changeForm({ accountId: draft.accountId, accountNm: draft.accountNm });
  }

  async save(): Promise<void> {
    const { form } = this.state();
    if (!isComplete(form)) return;
    const sent = await this.file(form, () => tradeBaseController.createPayOrder.ask(form));
    if (!isThere(sent)) return;
    if (isDone(sent)) tip('提交成功！');
    this.ifOnTop(() => replaceWith('PaySuccess', { tid: form.tid, payType: 'offline' }));
    msg.emit('order:refresh');
  }
}

/** Tells the customer of the first thing that is missing. */
const isComplete = ({ accountId, createTime, encloses }: OfflinePaymentRequest): boolean =>
  FormRegexUtil(accountId, '收款账号', { required: true }) &&
  FormRegexUtil(createTime, '付款时间', { required: true }) &&
  FormRegexUtil(encloses, '付款单附件', { required: true, pic: true });
