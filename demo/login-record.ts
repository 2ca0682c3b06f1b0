import type { CustomerDetailVO, CustomerVO } from '../api/customers/records';
import type { LoginResponse } from '../api/login/records';
import { points } from './areas/points/ledger';
import { welcome } from './areas/rewards';
import { isApproved, type Customer } from './customers';
import type { Shop } from './shop';

export const pictureOf = ({ baseUrl }: Shop, { customerId }: Customer): string =>
  `${baseUrl}/pic/person-${parseInt(customerId.slice(-4), 16) % 8}.png`;

export const accountOf = (customer: Customer): CustomerVO => ({
  customerId: customer.customerId,
  customerAccount: customer.account,
  checkState: customer.checkState,
  pointsAvailable: points.of(customer).balance,
  loginErrorCount: customer.wrongPasswords,
  createTime: new Date(customer.createdAt).toISOString(),
  customerDetail: null,
});

export const detailOf = (customer: Customer): CustomerDetailVO => ({
  ...customer.details,
  customerId: customer.customerId,
  customerName: customer.name,
  rejectReason: customer.rejectReason,
  isDistributor: customer.isDistributor ? 1 : 0,
  customerVO: accountOf(customer),
});

/**
 * The answer of every login, registration and completion. The token of a customer who may not log in yet opens
 * the own registration only.
 */
export function loginRecord({ customers }: Shop, customer: Customer): LoginResponse {
  const { company } = customer;
  const approved = isApproved(customer);
  return {
    token: approved ? customers.openSession(customer) : customers.openAudit(customer),
    customerId: customer.customerId,
    accountName: customer.account,
    checkState: customer.checkState,
    isLoginFlag: approved,
    customerDetail: detailOf(customer),
    enterpriseCheckState: company?.state ?? 0,
    enterpriseCheckReason: company?.rejectReason,
    enterpriseInfoVO: company?.info,
    inviteCode: company?.info.inviteCode,
    couponResponse: welcome(customer),
  };
}
