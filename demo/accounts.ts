import type { EnterpriseInfoVO } from '../api/login/records';
import { secretOf, type Company, type Customer, type Customers } from './customers';
import type { Shop } from './shop';

interface Account extends Partial<Omit<Customer, 'company' | 'sample'>> {
  /** Mobile number to log in with. */
  phone: string;
  /** For whoever runs the demo. */
  purpose: string;
  name: string;
  company?: Pick<Company, 'state' | 'rejectReason'> & { info?: Partial<EnterpriseInfoVO> };
}

/** Accounts that exist from the start, all with the shop's password. */
export const accounts = {
  buyer: { phone: '13800000001', purpose: 'buyer', name: '周建国' },
  distributor: { phone: '13800000002', purpose: 'buyer who is a distributor', name: '林晓梅', isDistributor: true },
  newcomer: { phone: '13800000003', purpose: 'buyer who has not ordered yet', name: '陈立' },
  unnamed: { phone: '13800000004', purpose: 'has to complete the account information', name: '', checkState: 0 },
  waiting: { phone: '13800000005', purpose: 'waits for approval', name: '赵敏', checkState: 0 },
  refused: { phone: '13800000006', purpose: 'refused, may correct the information', name: '孙强', checkState: 2, rejectReason: '联系人电话无法接通，请核实后重新提交' },
  company: { phone: '13800000007', purpose: 'company', name: '苏州恒信建设工程有限公司', company: { state: 2, info: { businessEmployeeNum: 0, businessIndustryType: 11 } } },
  companyHalfway: { phone: '13800000008', purpose: 'company approved, its account not yet', name: '昆山筑友商贸有限公司', checkState: 0, company: { state: 2 } },
  companyWaiting: { phone: '13800000009', purpose: 'company that waits for approval', name: '无锡正大路桥有限公司', checkState: 0, company: { state: 1 } },
  companyRefused: { phone: '13800000010', purpose: 'company refused, may correct its data', name: '常州宏图市政工程有限公司', checkState: 0, company: { state: 3, rejectReason: '营业执照照片不清晰，请重新上传' } },
  wechat: { phone: '13800000011', purpose: 'buyer with a linked WeChat account', name: '吴桐', wechat: { openId: 'wx-wutong', since: 0 } },
} satisfies Record<string, Account>;

export type AccountName = keyof typeof accounts;

/** One of the accounts above, as its shop knows it, whatever its number is by now. */
export const customerNamed = ({ customers }: Shop, name: AccountName): Customer => customers.list().find(({ sample }) => sample === name)!;

/** What one of these accounts has from the start. */
export const sampleOf = <T>(samples: Partial<Record<AccountName, readonly T[]>>, sample: Customer['sample']): readonly T[] => (sample && samples[sample]) ?? [];

const DAY = 86_400_000;

export function addAccounts(customers: Customers, password: string, baseUrl: string): void {
  // Hashing takes its time by design, and the password is the same for all.
  const secret = secretOf(password);
  (Object.entries(accounts) as [AccountName, Account][]).forEach(([sample, { phone, purpose: _, company, ...rest }], index) => {
    const given = rest.name !== '';
    customers.add({
      ...rest,
      sample,
      account: phone,
      secret,
      welcomed: given,
      createdAt: Date.now() - (400 - index * 30) * DAY,
      details: given
        ? {
            contactName: company ? '王海' : rest.name,
            contactPhone: phone,
            gender: index % 2 ? 0 : 1,
            provinceId: 320000,
            cityId: 320500,
            areaId: 320508,
            customerAddress: `人民路${120 + index * 8}号`,
          }
        : {},
      company: company && {
        ...company,
        info: {
          enterpriseId: `E${1001 + index}`,
          enterpriseName: rest.name,
          socialCreditCode: `91320500MA1X8K${String(1000 + index)}`,
          businessNatureType: 3,
          businessLicenseUrl: `${baseUrl}/upload/licence.png`,
          ...company.info,
        },
      },
    });
  });
}
