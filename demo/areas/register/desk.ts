/*
 * Shows the operator the registrations that still wait and lets them approve or refuse each one.
 * open picks the customers for both the count and the cards, so the two agree, and standing puts
 * the state of each in words. The actions get only a customerId from the form and look the
 * customer up again before they pass the decision on.
 */
import { html } from 'hono/html';

import { isApproved, refusal, type Customer } from '../../customers';
import type { Controls, Desk } from '../../operator/desk';
import type { Shop } from '../../shop';

/** The state of a registration that isn't through yet. */
function standing({ company, name, checkState, rejectReason }: Customer): string {
  // The company's state goes first; checkState 2 means refused only for a customer without a
  // company.
  if (company?.state === 3 || (!company && checkState === 2)) return `refused: ${company?.rejectReason ?? rejectReason}`;
  if (company?.state === 2) return 'company approved, account waits';
  return name ? 'waits for approval' : 'has to complete the account information';
}

const registration = (customer: Customer, { form, button }: Controls) => {
  const { customerId, account, name, details, company } = customer;
  return html`<div class="entry">
    ${company && html`<a href="${company.info.businessLicenseUrl}" target="_blank"><img class="licence" src="${company.info.businessLicenseUrl}" alt="licence" /></a>`}
    <b>${name || 'No name yet'}</b> ${account}
    <p class="quiet">${standing(customer)}</p>
    ${company
      ? html`<p>${company.info.socialCreditCode}</p>`
      : details.contactName && html`<p>${details.contactName} ${details.contactPhone} ${details.customerAddress}</p>`}
    <div class="row">
      ${form('refuse', { customerId }, html`<input class="grow" name="reason" placeholder="Reason" aria-label="Reason to refuse ${account}" /><button>Refuse</button>`)}
      ${button('Approve', 'approve', { customerId }, true)}
    </div>
  </div>`;
};

/**
 * Either condition keeps a customer here: one who passes isApproved still waits while checkState
 * isn't 1.
 */
const open = ({ customers }: Shop) => customers.list().filter((one) => !isApproved(one) || one.checkState !== 1);

/**
 * The page may be older than the list of customers, so an id that finds nobody is refused.
 */
function customerOf({ customers }: Shop, id = ''): Customer {
  const customer = customers.byId(id);
  if (!customer) throw refusal('This customer is gone.');
  return customer;
}

export const desk: Desk = {
  title: 'Registrations',
  waiting: (shop) => open(shop).length,
  show: (shop, controls) => {
    const all = open(shop);
    return all.length ? html`${all.map((one) => registration(one, controls))}` : html`<p class="quiet">Nobody waits.</p>`;
  },
  actions: {
    approve: (shop, { customerId }) => shop.customers.approve(customerOf(shop, customerId)),
    // An empty reason gives way to the default text, so the customer is told something in any
    // case.
    refuse: (shop, { customerId, reason }) =>
      shop.customers.refuse(customerOf(shop, customerId), reason || '资料不完整，请补充后重新提交'),
  },
};
