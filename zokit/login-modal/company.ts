import { enterpriseCheckState, type LoginResponse, type RegisterResponse } from '../../api/login/records';
import type { ResponseEnvelope } from '../../core/fetch';
import { trim, ValidConst } from '../../core/valid';
import { VAS } from '../../core/vas';
import { auditWebapi, type CompanyAccount } from './webapi';

/** What the company form holds; what is not given yet is an empty text. */
export const emptyCompany = {
  enterpriseName: '',
  socialCreditCode: '',
  businessNatureType: '' as number | '',
  businessLicenseUrl: '',
  inviteCode: '',
};
export type CompanyInfo = Readonly<typeof emptyCompany>;

/** A company as its registration left it. */
export const companyOf = ({ enterpriseInfoVO: info, inviteCode }: LoginResponse): CompanyInfo => ({
  enterpriseName: info?.enterpriseName ?? '',
  socialCreditCode: info?.socialCreditCode ?? '',
  businessNatureType: info?.businessNatureType ?? '',
  businessLicenseUrl: info?.businessLicenseUrl ?? '',
  inviteCode: inviteCode ?? '',
});

const trimmed = (info: CompanyInfo): CompanyInfo => ({
  ...info,
  enterpriseName: trim(info.enterpriseName),
  socialCreditCode: trim(info.socialCreditCode),
  inviteCode: trim(info.inviteCode),
});

/** The first thing that keeps the form from being sent. */
export function companyProblem(info: CompanyInfo, { openFlag, registerLimitType }: RegisterResponse): string | undefined {
  const { enterpriseName: name, socialCreditCode: creditCode, inviteCode } = trimmed(info);
  if (info.businessNatureType === '') return '请选择公司性质！';
  if (!name) return '请填写公司名称！';
  if (name.length < 2 || name.length > 60) return '公司名称为2-60个字符！';
  if (!ValidConst.companyName.test(name)) return '公司名称仅支持中文、英文、数字及“_”、“-”、()、（）';
  if (!creditCode) return '请填写统一社会信用代码！';
  if (creditCode.length < 8 || creditCode.length > 30) return '统一社会信用代码为8-30个字符！';
  if (!ValidConst.enterpriseSocialCreditCode.test(creditCode)) return '统一社会信用代码仅支持大写英文和数字！';
  if (!info.businessLicenseUrl) return '请上传营业执照！';
  if (openFlag && registerLimitType === 1 && !inviteCode) return '请填写邀请码！';
  if (openFlag && inviteCode.length > 8) return '请填写正确的邀请码！';
  return undefined;
}

/** Number, code and password of an account that a company opens. */
export type Account = Omit<CompanyAccount, 'firstRegisterFlag'>;

/** Who corrects a registration has an account; the back-end wants these filled all the same. */
const fillers: Account = { customerAccount: '1', customerPassword: '1', verifyCode: '1' };

/** Sends the company of a new account, or the corrected one of the customer with that id. */
export const sendCompany = (
  info: CompanyInfo,
  { customerId = '', account = fillers }: { customerId?: string; account?: Account },
): Promise<ResponseEnvelope<LoginResponse | null>> =>
  auditWebapi.doRegisterEnterprise({ customerId, firstRegisterFlag: false, ...account, ...trimmed(info) });

/** Whether the shop lets a company that it has just registered in at once. */
export async function isLetIn(record: LoginResponse | null | undefined): Promise<boolean> {
  if (!record?.token || Number(record.enterpriseCheckState) === enterpriseCheckState.waiting) return false;
  const { iepInfo } = await VAS.fetchIepInfo().catch(() => ({ iepInfo: {} as { enterpriseCustomerAuditFlag?: number } }));
  return iepInfo.enterpriseCustomerAuditFlag !== 1;
}
