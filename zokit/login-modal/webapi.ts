import type { CustomerDetailVO } from '../../api/customers/records';
import type { EnterpriseInfoVO, LoginResponse, Registration } from '../../api/login/records';
import { Fetch, segment, type FetchInit, type ResponseEnvelope } from '../../core/fetch';
import { auditHeaders } from './audit-token';

const post = <T>(path: string, body: object, headers?: FetchInit['headers']): Promise<ResponseEnvelope<T>> =>
  Fetch<T>(path, { method: 'POST', headers, body: JSON.stringify(body) });

/** First step of a company's registration: checks number and code. */
export type CompanyAccount = Omit<Registration, 'inviteCode'> & { firstRegisterFlag: true };

/** Second step, which opens the account, or corrects the company of the customer it names. */
export type CompanyRegistration = Omit<CompanyAccount, 'firstRegisterFlag'> &
  Pick<EnterpriseInfoVO, 'enterpriseName' | 'socialCreditCode' | 'businessLicenseUrl' | 'inviteCode'> & {
    firstRegisterFlag: false;
    customerId: string;
    businessNatureType: number | '';
  };

/** Requests about a registration, in the name of a customer who may not log in yet. */
export const auditWebapi = {
  doPerfect: (detail: Partial<CustomerDetailVO>) => post<LoginResponse | null>('/perfect', detail, auditHeaders(detail.customerId)),
  /** The first step answers nothing. */
  doRegisterEnterprise: (request: CompanyAccount | CompanyRegistration) =>
    post<LoginResponse | null>('/registerEnterprise', request, 'customerId' in request ? auditHeaders(request.customerId) : undefined),
  getCustomerInfo: (customerId: string) =>
    Fetch<LoginResponse>(`/enterprise/customer/${segment(customerId)}`, { headers: auditHeaders(customerId) }),
};
