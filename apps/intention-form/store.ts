import { insIntentionController, insuranceController } from '../../api/insurance/operations';
import { sameId } from '../../api/ids';
import { config } from '../../core/config';
import { OFFLINE, TIMED_OUT, type ResponseEnvelope } from '../../core/fetch';
import { globals } from '../../core/globals';
import { latest } from '../../core/latest';
import { tip } from '../../core/msg';
import { isThere, once } from '../../core/once';
import { goBack, goTo } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';
import { trim, ValidConst } from '../../core/valid';
import { optional } from '../../core/visit';
import { captchaId } from './captcha-id';

interface IntentionState {
  contacts: string;
  number: string;
  verificationCode: string;
  /** Address of the picture shown. */
  baseKaptcha: string;
  newMessageList: readonly string[];
}

class IntentionActor extends Actor<IntentionState> {
  defaultState(): IntentionState {
    return { contacts: '', number: '', verificationCode: '', baseKaptcha: '', newMessageList: [] };
  }
}

export class IntentionFormStore extends Store<IntentionActor> {
  private readonly captchas = latest();
  private readonly file = once(this, {
    list: async (ask) => {
      const found = await ask(() => insIntentionController.page.ask({ insCode: '', pageNum: 0, pageSize: 10 }));
      return found && (found.context?.content ?? []);
    },
    isIt: (one, sent: { name: string; mobile: string }) => one.name === sent.name && sameId(one.mobile, sent.mobile),
    idOf: ({ id }) => id,
  });

  bindActor() {
    return [new IntentionActor()];
  }

  /** The page shows without waiting for either. */
  init(): void {
    void this.initBaseKaptcha();
    void this.initScroll();
  }

  async initBaseKaptcha(): Promise<void> {
    const isLast = this.captchas();
    const answer = await this.ask(insIntentionController.kaptcha.ask(await captchaId()), optional);
    // An older answer no longer counts with the back-end.
    if (answer?.context && isLast()) this.set({ baseKaptcha: answer.context });
  }

  async initScroll(): Promise<void> {
    const answer = await this.ask(insuranceController.scroll.ask(), optional);
    if (answer) this.set({ newMessageList: answer.context ?? [] });
  }

  setContacts(contacts: string): void {
    this.set({ contacts });
  }

  setNumber(number: string): void {
    this.set({ number });
  }

  setVerificationCode(verificationCode: string): void {
    this.set({ verificationCode });
  }

  async add(): Promise<void> {
    const { contacts, number, verificationCode } = this.state();
    const [name, mobile, code] = [trim(contacts), trim(number), trim(verificationCode)];
    if (!name) return tip('请输入联系人');
    if (!ValidConst.phone.test(mobile)) return tip('号码格式有误');
    if (!code) return tip('请输入验证码');
    const request = { code, fromNo: 1, mobile, name, uuid: await captchaId() } as const;
    const send = () => insIntentionController.add.ask(request);
    if (!(globals.token ? await this.sendAsCustomer({ name, mobile }, send) : await this.sendAsVisitor(send))) return;
    tip('提交成功');
    this.whenOnTop(goBack);
  }

  private async sendAsCustomer(who: { name: string; mobile: string }, request: () => Promise<ResponseEnvelope>): Promise<boolean> {
    const sent = await this.file(who, request);
    const isEarlier = sent.outcome === 'found' && sent.isOther;
    // What was corrected since can still be sent on the way back.
    if (isEarlier) this.ifOnTop(() => goTo('FinancialInsurance', {}));
    return isThere(sent) && !isEarlier;
  }

  /** Visitors have no list to look at after a lost answer. The back-end may have used up the code, too. */
  private async sendAsVisitor(request: () => Promise<ResponseEnvelope>): Promise<ResponseEnvelope | null> {
    const answer = await this.send(request(), { codes: [OFFLINE, TIMED_OUT] });
    if (!answer || answer.code === config.SUCCESS_CODE) return answer;
    tip('网络异常，您的登记可能已经提交');
    this.set({ verificationCode: '' });
    await this.initBaseKaptcha();
    return null;
  }
}
