import type { LoginResponse } from '../../api/login/records';
import { Base64 } from '../../core/base64';
import { config } from '../../core/config';
import type { ResponseEnvelope } from '../../core/fetch';
import { testPass, testTel, testVerificationCode } from '../../core/field-tests';
import { msg } from '../../core/msg';
import { loginModalWebapi } from './webapi';

/** The account is locked for a while. */
export const LOCKED = 'K-010004';

export const succeeded = ({ code }: ResponseEnvelope): boolean => code === config.SUCCESS_CODE;

/** Asks for an SMS code. Rejects when none was sent, so that the button can be pressed again. */
export async function askForCode(request: Promise<ResponseEnvelope>): Promise<void> {
  const answer = await request;
  msg.emit('app:tip', succeeded(answer) ? '验证码已发送，请注意查收！' : answer.message);
  if (!succeeded(answer)) throw answer.message;
}

interface LoginFields {
  /** By password; otherwise by SMS code. */
  isALogin: boolean;
  account: string;
  password: string;
  verificationCode: string;
}

/** Sends what was typed into a login form. Nothing when that can't be right; a tip has told why. */
export function sendLogin(
  { isALogin, account, password, verificationCode }: LoginFields,
  byCode = loginModalWebapi.loginWithVerificationCode,
): Promise<ResponseEnvelope<LoginResponse>> | undefined {
  const mobile = account.trim();
  const secret = (isALogin ? password : verificationCode).trim();
  if (!testTel(mobile) || !(isALogin ? testPass : testVerificationCode)(secret)) return undefined;
  return isALogin ? loginModalWebapi.login(Base64.urlEncode(mobile), Base64.urlEncode(secret)) : byCode(mobile, secret);
}
