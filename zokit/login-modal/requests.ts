import { loginBaseController, wechatLoginController } from '../../api/login/operations';
import type { LoginResponse, ThirdLoginResponse } from '../../api/login/records';
import { Base64 } from '../../core/base64';
import type { ResponseEnvelope } from '../../core/fetch';
import { testPass, testTel, testVerificationCode } from '../../core/field-tests';
import { msg } from '../../core/msg';
import type { VisitCalls } from '../../core/visit';
import type { Authorisation } from '../../platform/wechat';
import { thirdLogin } from '../share/share';

/** The account is locked for a while. */
const LOCKED = 'K-010004';

/** Asks for an SMS code. Rejects when none was sent, so that the button can be pressed again. */
export async function askForCode(request: Promise<ResponseEnvelope | null>, tip = '验证码已发送，请注意查收！'): Promise<void> {
  // The user has been told why.
  if (!(await request)) throw 'refused';
  msg.emit('app:tip', tip);
}

interface LoginFields {
  /** By password; otherwise by SMS code. */
  isALogin: boolean;
  account: string;
  password: string;
  verificationCode: string;
}

/**
 * Logs in with what was typed into a login form. Without a record the user has been told why not; `lock` says that the
 * account is locked. `type` goes with an SMS code.
 */
export async function requestLogin(
  { ask }: Pick<VisitCalls, 'ask'>,
  { isALogin, account, password, verificationCode }: LoginFields,
  type?: 2,
): Promise<{ record?: LoginResponse; lock?: string }> {
  const mobile = account.trim();
  const secret = (isALogin ? password : verificationCode).trim();
  if (!testTel(mobile) || !(isALogin ? testPass : testVerificationCode)(secret)) return {};
  const request = isALogin
    ? loginBaseController.login.ask({ customerAccount: Base64.urlEncode(mobile), customerPassword: Base64.urlEncode(secret), type: 2 })
    : loginBaseController.loginWithVerificationCode.ask({ customerAccount: mobile, verificationCode: secret, type });
  const answer = await ask(request, { codes: [LOCKED] });
  if (answer?.code === LOCKED) {
    msg.emit('app:tip', answer.message);
    return { lock: answer.message };
  }
  if (answer && !answer.context?.token) msg.emit('app:tip', '登录失败，请稍后重试');
  return { record: answer?.context?.token ? answer.context : undefined };
}

/** What the back-end asks WeChat with. */
export const wechatProof = ({ code, appId = '', appSecret = '' }: Authorisation) => ({ code, appId, appSecret });

/** Logs in with WeChat. Answers null when the shop has refused it, and nothing when the user has not asked for it in WeChat. */
export async function requestWechatLogin({ wait, read }: VisitCalls): Promise<ThirdLoginResponse | null | undefined> {
  const authorisation = await wait(thirdLogin.wxLogin());
  return authorisation && read(wechatLoginController.weChatQuickLogin.ask({ ...wechatProof(authorisation), channel: 'app' }));
}
