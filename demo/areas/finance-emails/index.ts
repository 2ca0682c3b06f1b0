/*
 * Keeps the finance email addresses of each customer and answers the requests to list, add, change
 * and delete them. The records sit in `emails`, which starts from `seeds` for the sample accounts.
 * Adding and changing both pass through `addressOf`, so the same checks of form and duplicates
 * hold for either.
 */
import { randomUUID } from 'node:crypto';

import type { CustomerEmailVO } from '../../../api/customers/records';
import { sampleOf, type AccountName } from '../../accounts';
import { refusal, type Customer } from '../../customers';
import { plain } from '../../form';
import { buyer, type Area, type Paths } from '../../route';
import { Records } from '../../state';

const MOST = 5;

/**
 * The company's five addresses already reach `MOST`, so its next addition is refused until one is
 * deleted.
 */
const seeds: Partial<Record<AccountName, readonly string[]>> = {
  buyer: ['caiwu.zhongji@example.com', 'zhou.jianguo.zhongji@example.com'],
  company: ['caiwu.hengxin@example.com', 'fukuan.hengxin@example.com', 'duizhang.hengxin@example.com', 'fapiao.hengxin@example.com', 'wanghai.hengxin@example.com'],
};

const emails = new Records<CustomerEmailVO>(
  ({ customerEmailId }) => customerEmailId,
  '财务邮箱不存在',
  ({ customerId, sample }: Customer) =>
    sampleOf(seeds, sample).map((emailAddress) => ({ customerEmailId: randomUUID(), customerId, emailAddress, delFlag: 0 })),
);

/** The address of a form, unless the customer has another record of it. */
function addressOf(customer: Customer, form: Partial<CustomerEmailVO>): string {
  const { emailAddress = '' } = plain(form, { emailAddress: '' });
  if (!/^\S+@\S+\.\S+$/.test(emailAddress)) throw refusal('邮箱格式有误');
  // The record being changed is left out by its id; otherwise saving it with its address unchanged
  // would be refused as a duplicate.
  if (emails.of(customer).some((one) => one.emailAddress === emailAddress && one.customerEmailId !== form.customerEmailId)) throw refusal('该邮箱已存在');
  return emailAddress;
}

/** Where the bank writes to when a company pays by its enterprise account. */
const paths: Paths = {
  'GET /customer/emailList': buyer(({ customer }): CustomerEmailVO[] => emails.of(customer)),
  'POST /customer/email': buyer<CustomerEmailVO>(({ customer, body }): CustomerEmailVO => {
    if (emails.of(customer).length >= MOST) throw refusal(`最多可添加${MOST}条财务邮箱`);
    return emails.add(customer, { customerEmailId: randomUUID(), customerId: customer.customerId, emailAddress: addressOf(customer, body), delFlag: 0 });
  }),
  'PUT /customer/email': buyer<CustomerEmailVO>(({ customer, body }) => {
    // The address is checked before anything is assigned, so a refusal leaves the record as it
    // was. Other fields of the body are not taken over.
    Object.assign(emails.find(customer, body.customerEmailId), { emailAddress: addressOf(customer, body) });
  }),
  'DELETE /customer/email/:id': buyer(({ customer, params }) => emails.remove(customer, params.id)),
};

export default { paths } satisfies Area;
