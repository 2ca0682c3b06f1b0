import { insIntentionController, insuranceController } from '../../api/insurance/operations';
import { msg } from '../../core/msg';
import { goBack } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';
import { ValidConst } from '../../core/valid';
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
  private captchas = 0;

  bindActor() {
    return [new IntentionActor()];
  }

  /** The page shows without waiting for either. */
  init(): void {
    void this.initBaseKaptcha();
    void this.initScroll();
  }

  async initBaseKaptcha(): Promise<void> {
    const latest = ++this.captchas;
    const answer = await this.ask(insIntentionController.kaptcha.ask(await captchaId()), { isOptional: true });
    // An older answer no longer counts with the back-end.
    if (answer?.context && latest === this.captchas) this.set({ baseKaptcha: answer.context });
  }

  async initScroll(): Promise<void> {
    const answer = await this.ask(insuranceController.scroll.ask(), { isOptional: true });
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
    const [name, mobile, code] = [contacts.trim(), number.trim(), verificationCode.trim()];
    if (!name) return msg.emit('app:tip', '请输入联系人');
    if (!ValidConst.phone.test(mobile)) return msg.emit('app:tip', '号码格式有误');
    if (!code) return msg.emit('app:tip', '请输入验证码');
    if (!(await this.send(insIntentionController.add.ask({ code, fromNo: 1, mobile, name, uuid: await captchaId() })))) return;
    msg.emit('app:tip', '提交成功');
    this.whenOnTop(goBack);
  }
}
