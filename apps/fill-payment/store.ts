import dayjs from 'dayjs';

import type { Id } from '../../api/client';
import { sameId } from '../../api/ids';
import { tradeBaseController } from '../../api/orders/operations';
import type { OfflinePaymentRequest, PaymentSlipDraft } from '../../api/orders/requests';
import { cache } from '../../core/cache';
import { msg } from '../../core/msg';
import { goTo, replaceWith } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';
import { storage } from '../../core/storage';
import { formatDay } from '../../core/util';
import { FormRegexUtil } from '../../core/valid';

/** The day of payment in the forms that the back-end takes. */
const paidOn = (date: Date) => {
  const createTime = formatDay(date);
  return { time: date.toISOString(), createTime, formatTime: `${createTime} 00:00:00` };
};

class FillPaymentActor extends Actor<{ form: OfflinePaymentRequest }> {
  defaultState() {
    return { form: { tid: '', accountId: '', accountNm: '', ...paidOn(new Date()), remark: '', encloses: '' } };
  }
}

export class FillPaymentStore extends Store<FillPaymentActor> {
  bindActor() {
    return [new FillPaymentActor()];
  }

  async init(tid?: Id): Promise<void> {
    if (!tid) return;
    this.changeForm({ tid: String(tid) });
    await this.restore();
  }

  changeForm(change: Partial<OfflinePaymentRequest>): void {
    this.set({ form: { ...this.state().form, ...change } });
  }

  changeDate(date: Date): void {
    this.changeForm(paidOn(date));
  }

  chooseAccount(): void {
    const { time: _, ...draft } = this.state().form;
    // Storage takes its requests in turn: the page that opens reads after this.
    storage.setJson(cache.FILL_PAYMENT_INFO, draft satisfies PaymentSlipDraft).catch(() => undefined);
    goTo('SellerAccount');
  }

  /** Takes the slip back from the account page, or what was typed when the client was closed there. */
  async restore(): Promise<void> {
    const draft = await this.wait(storage.getJson<PaymentSlipDraft>(cache.FILL_PAYMENT_INFO));
    if (!draft) return;
    // Of another order's slip nothing counts.
    if (sameId(draft.tid, this.state().form.tid)) this.changeForm({ ...draft, time: dayjs(draft.createTime).toISOString() });
    await storage.removeItem(cache.FILL_PAYMENT_INFO);
  }

  async save(): Promise<void> {
    const { form } = this.state();
    if (!isComplete(form)) return;
    if (!(await this.send(tradeBaseController.createPayOrder.ask(form)))) return;
    msg.emit('app:tip', '提交成功！');
    this.ifOnTop(() => replaceWith('PaySuccess', { tid: form.tid, payType: 'offline' }));
    msg.emit('order:refresh');
  }
}

/** Tells the customer of the first thing that is missing. */
const isComplete = ({ accountId, createTime, encloses }: OfflinePaymentRequest): boolean =>
  FormRegexUtil(accountId, '收款账号', { required: true }) &&
  FormRegexUtil(createTime, '付款时间', { required: true }) &&
  FormRegexUtil(encloses, '付款单附件', { required: true, pic: true });
