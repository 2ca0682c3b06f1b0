import type { CheckState, CustomerDetailVO } from '../customers/records';
import type { GetRegisterOrStoreCouponResponse } from '../stores/records';

export const enterpriseCheckState = { none: 0, waiting: 1, approved: 2, refused: 3 } as const;
export type EnterpriseCheckState = (typeof enterpriseCheckState)[keyof typeof enterpriseCheckState];

export interface EnterpriseInfoVO {
  enterpriseId?: string;
  enterpriseName: string;
  socialCreditCode: string;
  /** 1 to 6 */
  businessNatureType: number;
  businessIndustryType?: number;
  businessEmployeeNum?: number;
  businessLicenseUrl: string;
  inviteCode?: string;
}

/** The login record, which the device keeps while the customer is logged in. */
export interface LoginResponse {
  token: string;
  customerId: string;
  /** The mobile number. */
  accountName: string;
  checkState: CheckState;
  /** Whether a registration or completion logs the customer in at once. */
  isLoginFlag?: boolean;
  customerDetail?: CustomerDetailVO;
  couponResponse?: GetRegisterOrStoreCouponResponse;
  /** In every login answer: an absent state reads as an enterprise registration. */
  enterpriseCheckState: EnterpriseCheckState;
  enterpriseCheckReason?: string;
  enterpriseInfoVO?: EnterpriseInfoVO;
  inviteCode?: string;
}

/** Whether registration has an invitation-code step, and whether the code is required there. */
export interface RegisterResponse {
  openFlag: number;
  registerLimitType: number;
}

export interface UserAuditResponse {
  /** The shop may only be visited logged in. */
  audit: boolean;
}

/** Account and password go out as URL-safe Base64. */
export interface PasswordLogin {
  customerAccount: string;
  customerPassword: string;
  type: 2;
}

export interface CodeLogin {
  customerAccount: string;
  verificationCode: string;
  type?: 2;
}

export interface EnterpriseCodeRequest {
  customerAccount: string;
  patchca: string;
  uuid: string;
}

interface AccountCode {
  customerAccount: string;
  verifyCode: string;
}

export interface RegisterCheck extends AccountCode {
  fromPage: 1;
}

/** The password goes out as typed, unlike that of a login. */
export interface Registration extends AccountCode {
  customerPassword: string;
  inviteCode?: string;
}

/** False when a logged-in customer changes the password. */
interface Forgotten {
  isForgetPassword: boolean;
}

export type ForgottenCodeRequest = Forgotten & Pick<AccountCode, 'customerAccount'>;
export type ForgottenCode = Forgotten & AccountCode;
export type NewPassword = Forgotten & { customerId: string; verifyCode: string; customerPassword: string };

/** A WeChat identity as the back-end registered it. */
export interface WechatBaseInfoResponse {
  id: string;
  name?: string;
  headImgUrl?: string;
}

export interface ThirdLoginResponse {
  /** Whether the identity is linked to an account, whose login record is `login`. */
  loginFlag: boolean;
  login?: LoginResponse;
  info?: WechatBaseInfoResponse;
}

/** What the WeChat authorisation on the phone reports. The secret is only passed on, empty if there is none: never kept, never built in. */
interface WechatAuthorisation {
  code: string;
  appId: string;
  appSecret: string;
}

export type WechatLogin = WechatAuthorisation & { channel: 'app' };
export type WechatLink = WechatAuthorisation & { type: 'app' };

export interface WechatBind {
  /** Of the identity: `info.id` of the login answer. */
  id: string;
  phone: string;
  verifyCode: string;
  channel: 'APP';
}

export interface WechatSetDetailResponse {
  appId: string;
}

export interface GetWeAppOpenIdResponse {
  appId: string;
  openid: string;
  unionId: string;
}

export interface ThirdLoginSendCodeResponse {
  /** Whether the number already belongs to an account. */
  isRegister: boolean;
}

export interface LinkedAccountFlagsQueryResponse {
  /** Whether a WeChat identity is linked to the account. */
  wxFlag: boolean;
  nickname?: string;
  headimgurl?: string;
}

/** The signature with which a web page is shared through WeChat. */
export interface TicketResponse {
  appId: string;
  timestamp: string;
  nonceStr: string;
  signature: string;
  url: string;
}
