/** @jest-environment node */
import type { CompletionReward, CustomerAccountVO, CustomerBaseInfoResponse, CustomerInvoiceByCustomerIdResponse } from '../../../api/customers/records';
import { customerNamed } from '../../accounts';
import { asking } from '../../ask';
import { Shop } from '../../shop';
import { points } from '../points/ledger';

const shop = new Shop({ baseUrl: 'http://shop.test' });
const ask = asking(shop);
const tokenOf = (name: 'buyer' | 'company' | 'newcomer') => shop.customers.openSession(customerNamed(shop, name));

test('bank accounts are their own customer’s, and no more than five', async () => {
  const [buyer, company] = [tokenOf('buyer'), tokenOf('company')];
  const { context: theirs } = await ask<CustomerAccountVO[]>('GET /customer/accountList', undefined, company);
  expect((await ask('POST /customer/account', theirs[0], company)).message).toBe('最多可添加5条银行账户信息');
  for (const method of ['GET', 'DELETE']) expect((await ask(`${method} /customer/account/${theirs[0]!.customerAccountId}`, undefined, buyer)).message).toBe('银行账户不存在');
  expect((await ask('PUT /customer/account', theirs[0], buyer)).message).toBe('银行账户不存在');
});

test('who tells all is rewarded once', async () => {
  const token = tokenOf('newcomer');
  const { context: record } = await ask<CustomerBaseInfoResponse>('GET /customer/customerBase', undefined, token);
  const offered = async () => (await ask<CompletionReward>('GET /customer/getGrowthValueAndPoint', undefined, token)).context.pointFlag;
  const before = points.of(customerNamed(shop, 'newcomer')).balance;
  expect(await offered()).toBe(true);
  for (const birthDay of ['1990-01-01', '', '1991-01-01']) await ask('PUT /customer/customerBase', { ...record, birthDay }, token);
  expect(await offered()).toBe(false);
  expect(points.of(customerNamed(shop, 'newcomer')).balance).toBe(before + 50);
});

test('a company whose qualification is looked at again gets no VAT invoices meanwhile', async () => {
  const token = tokenOf('company');
  const mayAsk = async () => (await ask<CustomerInvoiceByCustomerIdResponse>('GET /customer/invoiceInfo/1001', undefined, token)).context.flag;
  expect(await mayAsk()).toBe(true);
  const { context: record } = await ask<object>('GET /customer/invoice', undefined, token);
  expect((await ask('PUT /customer/invoice', record, token)).code).toBe('K-000000');
  expect(await mayAsk()).toBe(false);
});
