/*
 * Lets a logged-in customer set and check the password for payments, and lets the operator lift a
 * lock. A new password takes a code by text message, which is sent first, can be checked in
 * between and is spent when the password is set. The passwords and their locks live in
 * payPasswords, which the paths and the desk share.
 */
import { html } from 'hono/html';

import type { PayCodeCheck, PayPasswordRequest } from '../../../api/payment/records';
import { secretOf } from '../../customers';
import { buyer, type Area, type Paths } from '../../route';
import type { Shop } from '../../shop';
import { checkPassword } from '../register';
import { approve, checkPayPassword, payLock, payPasswords, refuseUnready } from './lock';

/** The customer is always the one who is logged in, whatever a request names. */
const paths: Paths = {
  'POST /isPayPwdValid': buyer(({ customer }) => refuseUnready(customer)),
  'POST /checkCustomerPayPwd': buyer<{ payPassword: string }>((call) => {
    checkPayPassword(call.customer, call.body.payPassword);
    // Reached only with the right password, since the check throws otherwise. The approval belongs
    // to this login.
    approve(call);
  }),
  'POST /app/verify/code': buyer(({ shop, customer }) => shop.sms.send(customer.account, 'pay password')),
  'POST /app/validate/code': buyer<PayCodeCheck>(({ shop, customer, body }): string => {
    shop.sms.check(customer.account, 'pay password', body.verifyCode);
    return customer.customerId;
  }),
  'POST /app/pay/pwd': buyer<PayPasswordRequest>(({ shop, customer, body }) => {
    checkPassword(body.customerPayPassword);
    // Comes after the check of the new password, so that one refused there doesn't cost the
    // customer the code.
    shop.sms.spend(customer.account, 'pay password', body.verifyCode);
    // Replaces the whole record, so a new password also ends a lock and the count of wrong tries.
    payPasswords.set(customer, { secret: secretOf(body.customerPayPassword), wrong: 0 });
  }),
};

/**
 * Asking payLock also clears a lock whose time is over, so such customers drop out of the list.
 */
const locked = ({ customers }: Shop) => customers.list().filter((customer) => payLock(customer).payLockTime);

export default {
  paths,
  desk: {
    title: 'Pay passwords',
    waiting: (shop) => locked(shop).length,
    show: (shop, { button }) =>
      locked(shop).length
        ? html`${locked(shop).map(({ name, account, customerId }) => html`<div class="entry">${name} <small>${account}</small> ${button('Unlock', 'unlock', { customerId })}</div>`)}`
        : html`<p class="quiet">None is locked.</p>`,
    actions: {
      unlock: ({ customers }, { customerId = '' }) => {
        const customer = customers.byId(customerId);
        // Keeps the secret. The count must go back to 0 along with the lock, or the next wrong try
        // would lock it again at once.
        if (customer) Object.assign(payPasswords.of(customer), { wrong: 0, lockedAt: undefined });
      },
    },
  },
} satisfies Area;
