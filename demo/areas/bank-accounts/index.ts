import dayjs from 'dayjs';
import { randomUUID } from 'node:crypto';

import type { CustomerAccountVO } from '../../../api/customers/records';
import { sampleOf, type AccountName } from '../../accounts';
import { refusal, type Customer } from '../../customers';
import { plain } from '../../form';
import { buyer, type Area, type Paths } from '../../route';
import { Records } from '../../state';

const MOST = 5;

type Seed = readonly [bank: string, name: string, number: string];

/** A company that has as many as it may, a buyer with room for more. */
const seeds: Partial<Record<AccountName, readonly Seed[]>> = {
  buyer: [
    ['中国工商银行北京昌平支行', '周建国', '6222020200112345678'],
    ['招商银行北京分行', '周建国', '6214830123456789'],
  ],
  company: [
    ['中国建设银行苏州分行营业部', '苏州恒信建设工程有限公司', '32250198823600000417'],
    ['交通银行苏州吴中支行', '苏州恒信建设工程有限公司', '325605000018010123456'],
    ['苏州银行工业园区支行', '苏州恒信建设工程有限公司（一标段）', '7066601011120188001234'],
    ['中信银行苏州分行', '苏州恒信建设工程有限公司（三标段）', '8112001013500123456'],
    ['宁波银行苏州高新支行', '恒信', '750210'],
  ],
};

export const bankAccounts = new Records<CustomerAccountVO>(
  ({ customerAccountId }) => customerAccountId,
  '银行账户不存在',
  ({ customerId, sample, createdAt }: Customer) =>
    sampleOf(seeds, sample).map(([customerBankName, customerAccountName, customerAccountNo]) => ({
      customerAccountId: randomUUID(),
      customerId,
      customerBankName,
      customerAccountName,
      customerAccountNo,
      delFlag: 0,
      createTime: dayjs(createdAt).format('YYYY-MM-DD HH:mm:ss'),
    })),
);

function checked(form: CustomerAccountVO): Pick<CustomerAccountVO, 'customerBankName' | 'customerAccountName' | 'customerAccountNo'> {
  const account = plain(form, { customerBankName: '', customerAccountName: '', customerAccountNo: '' });
  if (!account.customerBankName?.trim()) throw refusal('请填写开户行');
  if (!account.customerAccountName?.trim()) throw refusal('请填写账户名称');
  if (!/^\d{1,30}$/.test(account.customerAccountNo)) throw refusal('账号格式有误');
  return account;
}

/** Accounts that customers pay from. */
const paths: Paths = {
  'GET /customer/accountList': buyer(({ customer }): CustomerAccountVO[] => bankAccounts.of(customer)),
  'GET /customer/account/:id': buyer(({ customer, params }): CustomerAccountVO => bankAccounts.find(customer, params.id)),
  'POST /customer/account': buyer<CustomerAccountVO>(({ customer, body }) => {
    if (bankAccounts.of(customer).length >= MOST) throw refusal(`最多可添加${MOST}条银行账户信息`);
    const { customerId } = customer;
    bankAccounts.add(customer, { ...checked(body), customerAccountId: randomUUID(), customerId, delFlag: 0, createTime: dayjs().format('YYYY-MM-DD HH:mm:ss') });
  }),
  'PUT /customer/account': buyer<CustomerAccountVO>(({ customer, body }) => {
    Object.assign(bankAccounts.find(customer, body.customerAccountId), checked(body), { updateTime: dayjs().format('YYYY-MM-DD HH:mm:ss') });
  }),
  'DELETE /customer/account/:id': buyer(({ customer, params }) => bankAccounts.remove(customer, params.id)),
};

export default { paths } satisfies Area;
