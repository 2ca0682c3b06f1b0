import type { CustomerDetailVO } from '../../api/customers/records';
import type {
  EnterpriseInfoVO,
  LoginResponse,
  RegisterResponse,
  Registration,
  ThirdLoginResponse,
} from '../../api/login/records';
import type { DeviceToken } from '../../api/messages/records';
import type { BaseConfigRopResponse } from '../../api/system/records';
import { Fetch, segment, type FetchInit, type ResponseEnvelope } from '../../core/fetch';
import type { Authorisation } from '../../platform/wechat';
import { auditHeaders } from './audit-token';

const post = <T>(path: string, body?: object, headers?: FetchInit['headers']): Promise<ResponseEnvelope<T>> =>
  Fetch<T>(path, { method: 'POST', headers, ...(body && { body: JSON.stringify(body) }) });

/** First step of a company's registration: checks number and code. */
export type CompanyAccount = Omit<Registration, 'inviteCode'> & { firstRegisterFlag: true };

/** Second step, which opens the account, or corrects the company of the customer it names. */
export type CompanyRegistration = Omit<CompanyAccount, 'firstRegisterFlag'> &
  Pick<EnterpriseInfoVO, 'enterpriseName' | 'socialCreditCode' | 'businessLicenseUrl' | 'inviteCode'> & {
    firstRegisterFlag: false;
    customerId: string;
    businessNatureType: number | '';
  };

/** Requests of the login dialog. All resolve with the envelope, also when the back-end refuses. */
export const loginModalWebapi = {
  /** Both as URL-safe Base64. */
  login: (customerAccount: string, customerPassword: string) =>
    post<LoginResponse>('/login', { customerAccount, customerPassword, type: 2 }),
  loginWithVerificationCode: (customerAccount: string, verificationCode: string) =>
    post<LoginResponse>('/login/verification', { type: 2, customerAccount, verificationCode }),
  sendCode: (mobile: string, isLogin: boolean) =>
    post(`${isLogin ? '/login/verification/' : '/checkSmsByRegister/web/modal/'}${segment(mobile)}`),
  sendEnterpriseRegisterCode: (customerAccount: string, uuid: string, patchca: string) =>
    post('/checkSmsByRegister', { customerAccount, patchca, uuid }),
  fetchBaseConfig: () => Fetch<BaseConfigRopResponse | null>('/system/baseConfig'),
  fetchWxLoginStatus: () => Fetch<boolean>('/third/login/wechat/status/APP'),
  wechatAuth: ({ code, appId, appSecret = '' }: Authorisation) =>
    post<ThirdLoginResponse>('/third/login/wechat/auth', { code, appId, appSecret, channel: 'app' }),
  registerModal: (customerAccount: string, verifyCode: string, customerPassword: string) =>
    post<LoginResponse>('/register/modal', { customerAccount, customerPassword, verifyCode }),
  doPerfect: (detail: Partial<CustomerDetailVO>) => post<LoginResponse>('/perfect', detail, auditHeaders(detail.customerId)),
  /** The first step answers nothing. */
  doRegisterEnterprise: (request: CompanyAccount | CompanyRegistration) =>
    post<LoginResponse>('/registerEnterprise', request, 'customerId' in request ? auditHeaders(request.customerId) : undefined),
  getRegisterLimitType: () => post<RegisterResponse>('/getRegisterLimitType'),
  addToken: (device: DeviceToken) => post('/umengConfig/addToken', device),
};
