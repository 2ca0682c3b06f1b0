/*
 * Registers personal and company accounts by phone number and SMS code, and lets customers under
 * audit complete or correct their data. The handlers run their checks first and change customers
 * last, so a refusal on the way leaves no half-made account. A code is sent and checked under a
 * purpose, 'registration' or 'company registration', and both places must use the same words. The
 * accountAudit and companyAudit switches decide whether the result waits for the operator or is
 * approved at once.
 */
import type { CustomerDetailVO } from '../../../api/customers/records';
import type {
  EnterpriseCodeRequest,
  EnterpriseInfoVO,
  LoginResponse,
  RegisterCheck,
  RegisterResponse,
  Registration,
} from '../../../api/login/records';
import { refusal, setInfo, type Customer } from '../../customers';
import { plain } from '../../form';
import { loginRecord } from '../../login-record';
import { anyone, type Area, type Paths } from '../../route';
import type { Shop } from '../../shop';
import { isPhone } from '../../sms';
import { desk } from './desk';

/** The first step names the account, the second the company; a corrected company names its customer instead. */
type CompanyRegistration = Registration & EnterpriseInfoVO & { firstRegisterFlag: boolean; customerId?: string };

/**
 * The format comes first, so a malformed number is never looked up. Sending a code and registering
 * both call this, because the number can be taken in between.
 */
export function refuseTaken({ customers }: Shop, phone: string): void {
  if (!isPhone(phone)) throw refusal('手机号格式有误');
  if (customers.byAccount(phone)) throw refusal('该手机号已被注册');
}

/**
 * Without the typeof test a missing password would pass, as the pattern would be tried on the text
 * "undefined", nine letters long.
 */
export function checkPassword(password: unknown): void {
  if (typeof password !== 'string' || !/^[A-Za-z0-9]{6,16}$/.test(password)) throw refusal('密码仅限6-16位字母或数字');
}

/** The distributor who invited the new customer, as far as the shop works with invitation codes. */
function inviter({ customers, switches }: Shop, code: string | undefined): Customer | undefined {
  // With the switch off a code is ignored, even one that nobody has.
  if (!switches.inviteCode) return undefined;
  if (!code) {
    if (switches.inviteRequired) throw refusal('请填写邀请码');
    return undefined;
  }
  const found = customers.list().find((one) => one.inviteCode === code);
  if (!found) throw refusal('邀请码不存在，请核对后重新填写');
  return found;
}

function checkCompany({ baseUrl }: Shop, info: EnterpriseInfoVO): EnterpriseInfoVO {
  const company = plain(info, { enterpriseName: '', socialCreditCode: '', businessNatureType: 1, businessLicenseUrl: '', inviteCode: '' });
  if (!company.enterpriseName?.trim()) throw refusal('请填写公司名称');
  if (!/^[A-Z0-9]{8,30}$/.test(company.socialCreditCode)) throw refusal('统一社会信用代码格式有误');
  if (![1, 2, 3, 4, 5, 6].includes(company.businessNatureType)) throw refusal('请选择公司性质');
  // The address has to lie under the shop's own upload path; the operator's desk puts it into a
  // link and an image.
  if (!company.businessLicenseUrl?.startsWith(`${baseUrl}/upload/`)) throw refusal('请上传营业执照');
  return company;
}

/** A new personal account; where the shop checks these, it still lacks its name and can't be used yet. */
export const openAccount = (
  { customers, switches }: Shop,
  { name, ...entry }: { account: string; name: string; password?: string; invitedBy?: string },
): Customer => customers.add({ ...entry, name: switches.accountAudit ? '' : name, checkState: switches.accountAudit ? 0 : 1 });

const paths: Paths = {
  'POST /getRegisterLimitType': anyone(
    ({ shop: { switches } }): RegisterResponse => ({
      openFlag: switches.inviteCode ? 1 : 0,
      registerLimitType: switches.inviteRequired ? 1 : 0,
    }),
  ),
  'POST /checkSmsByRegister/web/modal/:phone': anyone(({ shop, params }) => {
    refuseTaken(shop, params.phone!);
    shop.sms.send(params.phone!, 'registration');
  }),
  'POST /checkSmsByRegister': anyone<EnterpriseCodeRequest>(({ shop, body }) => {
    refuseTaken(shop, body.customerAccount);
    shop.sms.send(body.customerAccount, 'company registration');
  }),
  'POST /register/check': anyone<RegisterCheck>(({ shop, body }) => {
    refuseTaken(shop, body.customerAccount);
    shop.sms.check(body.customerAccount, 'registration', body.verifyCode);
  }),
  'POST /register/modal': anyone<Registration>(({ shop, body }): LoginResponse => {
    const { customerAccount: account, customerPassword: password, verifyCode } = body;
    refuseTaken(shop, account);
    checkPassword(password);
    // The inviter is looked up before spend, so a wrong invitation code is refused before the SMS
    // code is spent.
    const invitedBy = inviter(shop, body.inviteCode)?.customerId;
    shop.sms.spend(account, 'registration', verifyCode);
    // An account ending in 5678 gets the name 用户5678, unless openAccount leaves it empty for the
    // audit.
    return loginRecord(shop, openAccount(shop, { account, password, invitedBy, name: `用户${account.slice(-4)}` }));
  }),
  'POST /perfect': anyone<CustomerDetailVO>(({ shop, body, token }): LoginResponse => {
    const customer = shop.customers.underAudit(token, body.customerId);
    if (!body.contactName?.trim()) throw refusal('请填写常用联系人');
    if (!isPhone(body.contactPhone)) throw refusal('联系人手机号格式有误');
    setInfo(customer, body);
    customer.rejectReason = undefined;
    // An approved customer stays approved after a change of data. Any other goes to 0 under
    // accountAudit, or straight to 1 without it.
    if (customer.checkState !== 1) customer.checkState = shop.switches.accountAudit ? 0 : 1;
    return loginRecord(shop, customer);
  }),
  'POST /registerEnterprise': anyone<CompanyRegistration>(({ shop, body, token }): LoginResponse | null => {
    const { customerAccount: account, customerPassword: password, verifyCode } = body;
    // With a customer's id the account fields are mere fillers.
    const known = body.customerId ? shop.customers.underAudit(token, body.customerId) : undefined;
    // A new company passes here twice. The first step ends with null after the checks and stores
    // nothing; the second is a request of its own, so it repeats them.
    if (!known) {
      refuseTaken(shop, account);
      checkPassword(password);
      shop.sms.check(account, 'company registration', verifyCode);
      if (body.firstRegisterFlag) return null;
    } else if (known.company?.state !== 3) {
      // Only a refused company, state 3, may be sent in again.
      throw refusal(known.company?.state === 1 ? '企业信息正在审核中，请耐心等待' : '账号已通过审核，请重新登录');
    }
    const info = checkCompany(shop, body);
    // A customer who already has an inviter isn't asked for a code again.
    const invitedBy = known?.invitedBy ?? inviter(shop, info.inviteCode)?.customerId;
    if (!known) shop.sms.spend(account, 'company registration', verifyCode);
    const customer = known ?? shop.customers.add({ account, password, name: info.enterpriseName, checkState: 0, invitedBy });
    customer.name = info.enterpriseName;
    // Replacing the whole object also drops the rejectReason of an earlier refusal, and state 1
    // puts the company up for approval again.
    customer.company = { info, state: 1 };
    if (!shop.switches.companyAudit) shop.customers.approve(customer);
    return loginRecord(shop, customer);
  }),
  'GET /enterprise/customer/:id': anyone(({ shop, params, token }): LoginResponse => {
    const record = loginRecord(shop, shop.customers.underAudit(token, params.id));
    // Until the record counts as a login, the token that the request came with is handed back, so
    // the client can go on asking with it.
    return record.isLoginFlag ? record : { ...record, token };
  }),
};

export default { paths, desk } satisfies Area;
