import { loginBaseController, wechatLoginController } from '../../api/login/operations';
import { enterpriseCheckState, type LoginResponse, type Registration, type ThirdLoginResponse } from '../../api/login/records';
import { Base64 } from '../../core/base64';
import { config } from '../../core/config';
import { quietly, reasonOf, type ResponseEnvelope } from '../../core/fetch';
import { testPass, testTel, testVerificationCode } from '../../core/field-tests';
import { tip } from '../../core/msg';
import { replyTo } from '../../core/once';
import { untold, type VisitCalls } from '../../core/visit';
import type { Authorisation } from '../../platform/wechat';
import { thirdLogin } from '../share/share';

/** The account is locked for a while. */
const LOCKED = 'K-010004';

/** Asks for an SMS code. Rejects when none was sent, so that the button can be pressed again. */
export async function askForCode(request: Promise<ResponseEnvelope | null>, text = '验证码已发送，请注意查收！'): Promise<void> {
  // The user has been told why.
  if (!(await request)) throw 'refused';
  tip(text);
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
  const answer = isALogin
    ? await ask(byPassword(mobile, secret), { codes: [LOCKED] })
    : await ask(quietly(() => loginBaseController.loginWithVerificationCode.ask({ customerAccount: mobile, verificationCode: secret, type })), untold);
  // A code is good for one login, and the shop may have used it up.
  if (!answer && !isALogin) tip('登录未完成，验证码可能已失效，可改用密码登录');
  if (!answer) return {};
  if (answer.code !== config.SUCCESS_CODE) {
    tip(reasonOf(answer));
    return { lock: answer.code === LOCKED ? answer.message : undefined };
  }
  const record = answer.context;
  // Who has to wait, or to tell more, may have none.
  if (record?.token || (record?.customerId && !(isApproved(record) && Number(record.checkState) === 1))) return { record };
  tip('登录失败，请稍后重试');
  return {};
}

const byPassword = (mobile: string, password: string) =>
  loginBaseController.login.ask({ customerAccount: Base64.urlEncode(mobile), customerPassword: Base64.urlEncode(password), type: 2 });

/** Whether nothing is left to be checked or told about a customer, who may log in then. Some back-ends send these codes as texts. */
const isApproved = ({ checkState, enterpriseCheckState: company }: LoginResponse): boolean =>
  Number(company) ? Number(company) === enterpriseCheckState.approved : Number(checkState) === 1;

/** Whose account it is to be. A number has one only: that of the other kind is not what was asked for. */
type Kind = 'person' | 'company';

/** Kind and number of a registration that has had no answer yet: its account may be there. */
let unanswered = '';

/** A check of such a number would find it taken, by the customer's own account. */
export const mayBeOpen = (kind: Kind, customerAccount: string): boolean => kind + customerAccount === unanswered;

/**
 * Sends what opens an account. If an answer was lost, be it an earlier one, the account may be there: then it is found by a
 * login with what was typed, and all goes on as after a success. Never comes back once the page is left.
 */
export async function openAccount<T extends LoginResponse | null>(
  { ask, wait }: VisitCalls,
  kind: Kind,
  { customerAccount, customerPassword }: { customerAccount: string; customerPassword: string },
  request: () => Promise<ResponseEnvelope<T>>,
): Promise<{ context?: T | LoginResponse } | null> {
  const wasSent = mayBeOpen(kind, customerAccount);
  unanswered = kind + customerAccount;
  const { answer, isLost } = await wait(replyTo(request));
  const isSettled = answer.code === config.SUCCESS_CODE || !(isLost || wasSent);
  const login = isSettled ? null : await ask(quietly(() => byPassword(customerAccount, customerPassword)), untold);
  const record = login?.code === config.SUCCESS_CODE ? login.context : undefined;
  if (isSettled || record) unanswered = '';
  if (record) return { context: { ...record, isLoginFlag: isApproved(record) } };
  if (answer.code === config.SUCCESS_CODE) return answer;
  tip(reasonOf(answer));
  return null;
}

/** A person's registration: the record of the new account, or null once the user has been told why there is none. */
export async function registerPerson(page: VisitCalls, request: Registration): Promise<LoginResponse | null> {
  const answer = await openAccount(page, 'person', request, () => loginBaseController.registerModal.ask(request));
  if (answer && !answer.context) tip('加载失败，请稍后重试');
  return answer?.context ?? null;
}

/** What the back-end asks WeChat with. */
export const wechatProof = ({ code, appId = '', appSecret = '' }: Authorisation) => ({ code, appId, appSecret });

/** Logs in with WeChat. Answers null when the shop has refused it, and nothing when the user has not asked for it in WeChat. */
export async function requestWechatLogin({ wait, read }: VisitCalls): Promise<ThirdLoginResponse | null | undefined> {
  const authorisation = await wait(thirdLogin.wxLogin());
  return authorisation && read(wechatLoginController.weChatQuickLogin.ask({ ...wechatProof(authorisation), channel: 'app' }));
}
