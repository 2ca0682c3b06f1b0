/*
 * Binds the login, registration, password and WeChat calls to their verbs and paths, with the
 * request and answer types that callers see. Several calls only make sense in sequence, because
 * one answer supplies a field of the next request. Resetting a password goes from
 * `checkSmsByForgot` through `validateSmsByForgot` to `passwordByForgot`. A WeChat login ends at
 * once for a linked identity and otherwise goes on to binding a phone number.
 */
import { op, type Id } from '../client';
import type { CustomerDetailVO } from '../customers/records';
import type {
  CodeLogin,
  EnterpriseCodeRequest,
  ForgottenCode,
  ForgottenCodeRequest,
  GetWeAppOpenIdResponse,
  LinkedAccountFlagsQueryResponse,
  LoginResponse,
  NewPassword,
  PasswordLogin,
  RegisterCheck,
  RegisterResponse,
  Registration,
  ThirdLoginResponse,
  ThirdLoginSendCodeResponse,
  TicketResponse,
  UserAuditResponse,
  WechatBaseInfoResponse,
  WechatBind,
  WechatLink,
  WechatLogin,
  WechatSetDetailResponse,
} from './records';

/**
 * The customer id that `validateSmsByForgot` answers goes into `passwordByForgot` together with
 * the code, so the code must be kept until then. `login` and `loginByToken` share the path and
 * differ only by verb. `login` expects account and password in URL-safe Base64, while `register`
 * and `registerModal` take the password as typed; mixing the two forms sends a different password.
 */
export const loginBaseController = {
  checkAccount: op<(request: object) => unknown>('POST', '/checkAccount'),
  checkSmsByForgot: op<(request: ForgottenCodeRequest) => unknown>('POST', '/checkSmsByForgot'),
  checkSmsByRegister: op<(request: EnterpriseCodeRequest) => unknown>('POST', '/checkSmsByRegister'),
  checkSmsByWebModalRegister: op<(customerAccount: string) => unknown>('POST', '/checkSmsByRegister/web/modal/{customerAccount}'),
  getRegisterLimitType: op<() => RegisterResponse>('POST', '/getRegisterLimitType'),
  login: op<(request: PasswordLogin) => LoginResponse>('POST', '/login'),
  /** Answers a new token for the one that was sent. */
  loginByToken: op<() => string>('GET', '/login'),
  loginWithVerificationCode: op<(request: CodeLogin) => LoginResponse>('POST', '/login/verification'),
  sendLoginCode: op<(customerAccount: string) => unknown>('POST', '/login/verification/{customerAccount}'),
  passwordByForgot: op<(request: NewPassword) => unknown>('POST', '/passwordByForgot'),
  patchca: op<(uuid: string) => unknown>('GET', '/patchca/{uuid}'),
  patchcaByPost: op<(request: object) => unknown>('POST', '/patchca'),
  perfect: op<(request: CustomerDetailVO) => LoginResponse>('POST', '/perfect'),
  register: op<(request: Registration) => LoginResponse>('POST', '/register'),
  checkRegister: op<(request: RegisterCheck) => unknown>('POST', '/register/check'),
  registerModal: op<(request: Registration) => LoginResponse>('POST', '/register/modal'),
  isVisitWithLogin: op<() => UserAuditResponse>('POST', '/userSetting/isVisitWithLogin'),
  /** Answers the id of the customer whose code was right. */
  validateSmsByForgot: op<(request: ForgottenCode) => string>('POST', '/validateSmsByForgot'),
};

/**
 * When `weChatQuickLogin` answers `loginFlag` true, `login` holds the login record; otherwise
 * `info.id` is what `weChatBind` needs, with a phone number and its code. `weChatBindUc` takes the
 * authorisation itself instead of that id and answers no login record.
 */
export const wechatLoginController = {
  weChatQuickLogin: op<(request: WechatLogin) => ThirdLoginResponse>('POST', '/third/login/wechat/auth'),
  weChatBind: op<(request: WechatBind) => LoginResponse>('POST', '/third/login/wechat/auth/bind'),
  weChatBindUc: op<(request: WechatLink) => unknown>('POST', '/third/login/wechat/bind'),
  getDepositUerInfo: op<(request: object) => WechatBaseInfoResponse>('POST', '/third/login/wechat/deposit/auth'),
  getWeappLoinInfo: op<(customerId: Id) => unknown>('GET', '/third/login/wechat/logininfo/{customerId}'),
  getWechatLoginSetDetail: op<(channel: string) => WechatSetDetailResponse>('GET', '/third/login/wechat/set/detail/{channel}'),
  getWechatServerStatus: op<(channel: string) => boolean>('GET', '/third/login/wechat/status/{channel}'),
  getWeappOpenId: op<(code: string) => GetWeAppOpenIdResponse>('GET', '/third/login/wechat/weapp/getSessionKey/{code}'),
};

/**
 * The path of `sendCode` has the phone before the id, while callers pass the id first. The third
 * argument names the parameters in the callers' order, so it must change along with the signature,
 * or the two values could land in each other's place.
 */
export const thirdLoginController = {
  sendCode: op<(id: Id, phone: string) => ThirdLoginSendCodeResponse>('GET', '/third/login/bind/sendCode/{phone}/{id}', 'id phone'),
  queryLinkedAccountFlags: op<() => LinkedAccountFlagsQueryResponse>('GET', '/third/login/linked-account-flags'),
  removeBind_: op<(thirdLoginType: 'WECHAT') => unknown>('DELETE', '/third/login/remove/bind/{thirdLoginType}'),
};

/**
 * The signature holds only for the `timestamp`, `nonceStr` and `url` it was made with, so these
 * must be handed on unchanged from the same answer.
 */
export const weChatPublicPlatformController = {
  getSign: op<(request: object) => TicketResponse>('POST', '/third/share/weChat/getSign'),
};
