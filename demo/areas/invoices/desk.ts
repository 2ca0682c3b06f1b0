/*
 * Gives the operator the list of filed VAT qualifications with the buttons to approve, refuse or
 * void them. Every action ends in `change`, which edits the customer's own record in place, so the
 * buyer's pages read the result from the same object.
 */
import { html } from 'hono/html';

import { checkState, type CustomerInvoiceByCustomerIdAndDelFlagResponse } from '../../../api/customers/records';
import { pictureUrls } from '../../../api/json-text';
import { refusal } from '../../customers';
import type { Controls, Desk } from '../../operator/desk';
import type { Shop } from '../../shop';
import { qualifications } from './settings';

type Qualification = CustomerInvoiceByCustomerIdAndDelFlagResponse;

const stateTexts = { [checkState.waiting]: 'waits for approval', [checkState.approved]: 'approved', [checkState.refused]: 'refused' };

/**
 * A customer who has filed nothing has a record without `customerInvoiceId`, and is left out here.
 */
const all = ({ customers }: Shop): Qualification[] =>
  customers.list().map((customer) => qualifications.of(customer)).filter(({ customerInvoiceId }) => customerInvoiceId !== undefined);

/**
 * The state decides what can be done: a waiting one can be approved or refused, an approved one
 * voided, and a refused one has no buttons until the buyer files it again. The `invalidFlag` is
 * looked at before the state, because voiding also sets the state to refused.
 */
function entry(one: Qualification, { form, button }: Controls) {
  const { customerId = '', companyName, taxpayerNumber, checkState: state = checkState.waiting, invalidFlag, rejectReason } = one;
  const papers = [one.businessLicenseImg, one.taxpayerIdentificationImg].flatMap(pictureUrls);
  return html`<div class="entry">
    ${papers.map((url) => html`<a href="${url}" target="_blank"><img class="licence" src="${url}" alt="paper" /></a>`)}
    <b>${companyName}</b> ${taxpayerNumber}
    <p class="quiet">${invalidFlag === '1' ? 'voided' : stateTexts[state]}${rejectReason && `: ${rejectReason}`}</p>
    <div class="row">
      ${state === checkState.waiting &&
      html`${form('refuse', { customerId }, html`<input class="grow" name="reason" placeholder="Reason" aria-label="Reason to refuse ${companyName}" /><button>Refuse</button>`)}
      ${button('Approve', 'approve', { customerId }, true)}`}
      ${state === checkState.approved && button('Void', 'void', { customerId })}
    </div>
  </div>`;
}

function change(shop: Shop, customerId: string | undefined, next: Partial<Qualification>): void {
  const one = all(shop).find((qualification) => qualification.customerId === customerId);
  if (!one) throw refusal('This qualification is gone.');
  // The old reason is cleared first and `next` spread over it, so a reason survives only if this
  // very change brings one.
  Object.assign(one, { rejectReason: undefined, ...next });
}

/** The seller's part in qualifications for VAT invoices. */
export const desk: Desk = {
  title: 'VAT invoice qualifications',
  waiting: (shop) => all(shop).filter((one) => one.checkState === checkState.waiting).length,
  show: (shop, controls) => html`${all(shop).map((one) => entry(one, controls))}`,
  actions: {
    approve: (shop, { customerId }) => change(shop, customerId, { checkState: checkState.approved }),
    refuse: (shop, { customerId, reason }) => change(shop, customerId, { checkState: checkState.refused, rejectReason: reason || '资料与营业执照不符' }),
    // Refused as well as voided: the buyer's form is locked only while waiting, and filing again
    // sets the flag back to '0'.
    void: (shop, { customerId }) => change(shop, customerId, { checkState: checkState.refused, invalidFlag: '1' }),
  },
};
