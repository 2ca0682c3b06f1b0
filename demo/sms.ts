import { randomInt } from 'node:crypto';

import { refusal } from './customers';

/** What a code is good for; one for a login doesn't change a password. */
export type SmsPurpose = 'login' | 'registration' | 'company registration' | 'WeChat login' | 'password' | 'old number' | 'new number' | 'pay password';

export interface SentSms {
  phone: string;
  purpose: SmsPurpose;
  code: string;
  at: number;
}

interface OpenCode {
  code: string;
  sentAt: number;
  until: number;
  triesLeft: number;
}

const MINUTE = 60_000;

export const isPhone = (text: unknown): text is string => typeof text === 'string' && /^1\d{10}$/.test(text);

/** The shop's text messages: nothing leaves this computer, whoever runs the demo reads them. */
export class SmsCodes {
  /** Newest first. */
  readonly sent: SentSms[] = [];
  onSend: (sms: SentSms) => void = () => {};
  private readonly codes = new Map<string, OpenCode>();

  send(phone: string, purpose: SmsPurpose): void {
    if (!isPhone(phone)) throw refusal('手机号格式有误');
    const key = `${purpose} ${phone}`;
    const now = Date.now();
    const wait = (this.codes.get(key)?.sentAt ?? 0) + MINUTE - now;
    if (wait > 0) throw refusal(`验证码发送过于频繁，请${Math.ceil(wait / 1000)}秒后再试`);
    const code = String(randomInt(1_000_000)).padStart(6, '0');
    this.codes.set(key, { code, sentAt: now, until: now + 5 * MINUTE, triesLeft: 5 });
    const sms = { phone, purpose, code, at: now };
    this.sent.unshift(sms);
    this.sent.length = Math.min(this.sent.length, 50);
    this.onSend(sms);
  }

  /** Ends with a refusal unless the code is right. It stays good while the sender fills in the rest of a form. */
  check(phone: string, purpose: SmsPurpose, typed: unknown): void {
    this.rightCode(phone, purpose, typed).until = Date.now() + 30 * MINUTE;
  }

  /** Checks the code for the last time. */
  spend(phone: string, purpose: SmsPurpose, typed: unknown): void {
    this.rightCode(phone, purpose, typed).triesLeft = 0;
  }

  private rightCode(phone: string, purpose: SmsPurpose, typed: unknown): OpenCode {
    const open = this.codes.get(`${purpose} ${phone}`);
    if (!open || open.triesLeft <= 0 || open.until <= Date.now()) throw refusal('验证码已失效，请重新获取');
    if (open.code !== typed) {
      open.triesLeft -= 1;
      throw refusal('验证码错误');
    }
    return open;
  }
}
