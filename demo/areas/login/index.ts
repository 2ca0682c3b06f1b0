/*
 * Answers the routes for logging in by password or SMS code, renewing and closing a session, and
 * deleting an account. Both logins find the customer by account, turn away a locked one, check the
 * proof and only then build the login record. The lock and the count of wrong passwords live on
 * the customer, so they hold across requests and for both ways in.
 */
import type { CodeLogin, LoginResponse, PasswordLogin } from '../../../api/login/records';
import { refusal, type Customer } from '../../customers';
import { loginRecord } from '../../login-record';
import { anyone, buyer, Refusal, type Area, type Paths } from '../../route';
import { orders } from '../orders/book';
import { wallet } from '../wallet/ledger';
import { desk } from './desk';

const MAX_WRONG = 5;
const LOCK_MINUTES = 10;

/** Account and password arrive as URL-safe Base64. */
const decoded = (text: unknown): string => Buffer.from(String(text), 'base64url').toString();

/** The client keeps its login button off after this code, until another number is typed. */
function refuseLocked({ lockedUntil }: Customer): void {
  // Rounded up, so 61 seconds left read as 2 minutes. A lock that has run out gives zero or less
  // and lets the login go on.
  const minutes = Math.ceil((lockedUntil - Date.now()) / 60_000);
  if (minutes > 0) throw new Refusal('K-010004', `账号已锁定，请${minutes}分钟后再试`);
}

const paths: Paths = {
  'POST /login': anyone<PasswordLogin>(({ shop, body }): LoginResponse => {
    const customer = shop.customers.byAccount(decoded(body.customerAccount));
    if (!customer) throw refusal('手机号或密码错误');
    // Stands before the password check, so during a lock even the right password is refused and
    // wrong ones are not counted.
    refuseLocked(customer);
    if (!shop.customers.passwordFits(customer, decoded(body.customerPassword))) {
      customer.wrongPasswords += 1;
      if (customer.wrongPasswords >= MAX_WRONG) {
        // The fifth wrong password starts the lock and clears the count, which leaves five new
        // tries once the 10 minutes are over.
        customer.wrongPasswords = 0;
        customer.lockedUntil = Date.now() + LOCK_MINUTES * 60_000;
      }
      // Throws only if the lock was set just now; otherwise the plain message below is given.
      refuseLocked(customer);
      throw refusal('手机号或密码错误');
    }
    customer.wrongPasswords = 0;
    return loginRecord(shop, customer);
  }),
  /** A new token in place of the old one. */
  'GET /login': buyer(({ shop, customer, token }): string => {
    shop.customers.closeSession(token);
    return shop.customers.openSession(customer);
  }),
  'POST /login/verification/:phone': anyone(({ shop, params }) => {
    if (!shop.customers.byAccount(params.phone!)) throw refusal('该手机号尚未注册，请先注册');
    shop.sms.send(params.phone!, 'login');
  }),
  'POST /login/verification': anyone<CodeLogin>(({ shop, body }): LoginResponse => {
    // The account is taken as sent here, without the decoding that the password login needs.
    const customer = shop.customers.byAccount(body.customerAccount);
    if (!customer) throw refusal('该手机号尚未注册，请先注册');
    refuseLocked(customer);
    // The result is not used, so a code that does not fit has to stop the login by throwing.
    shop.sms.spend(customer.account, 'login', body.verificationCode);
    return loginRecord(shop, customer);
  }),
  'GET /customer/check-token': buyer(() => null),
  'GET /logout-log/2': anyone(({ shop, token }) => {
    shop.customers.closeSession(token);
  }),
  'POST /customer/deleteCustomer': buyer(({ shop, customer }) => {
    // Both refusals come before the removal, so an account with open orders or money left stays
    // whole.
    if (orders.of(shop).openOf(customer).length) throw refusal('您还有未完成的订单，暂不能注销账号');
    if (wallet.of(customer).balance()) throw refusal('您的账户还有余额，暂不能注销账号');
    shop.customers.remove(customer);
  }),
};

export default { paths, desk } satisfies Area;
