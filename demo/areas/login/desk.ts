/*
 * Shows the operator the SMS codes sent and the customers with their open sessions, and can end
 * the sessions of one customer. It reads and changes the shop's own `sms` and `customers`, and
 * keeps no state itself.
 */
import { html } from 'hono/html';

import type { Desk } from '../../operator/desk';

const time = (at: number): string => new Date(at).toLocaleTimeString('en-GB');

export const desk: Desk = {
  title: 'Customers and their codes',
  // Only codes from the last five minutes count as waiting, while the table shows up to six
  // whatever their age.
  waiting: ({ sms }) => sms.sent.filter(({ at }) => at > Date.now() - 5 * 60_000).length,
  show: ({ sms, customers }, { button }) => html`
    ${sms.sent.length
      ? html`<table>
          ${sms.sent.slice(0, 6).map(({ code, phone, purpose, at }) => html`<tr><td><code>${code}</code></td><td>${phone}<br /><small>${purpose}</small></td><td class="quiet">${time(at)}</td></tr>`)}
        </table>`
      : html`<p class="quiet">SMS codes appear here as the client asks for them.</p>`}
    <table>
      ${customers.list().map(
        (one) => html`<tr>
          <td>${one.name || 'No name yet'}<br /><small>${one.account}${one.inviteCode && html`, invites with ${one.inviteCode}`}</small></td>
          <td>${customers.sessionCount(one) > 0 && button('Log out', 'end', { customerId: one.customerId })}</td>
        </tr>`,
      )}
    </table>`,
  actions: {
    // A missing or unknown id finds no customer and is passed over without an error.
    end: ({ customers }, { customerId = '' }) => {
      const customer = customers.byId(customerId);
      if (customer) customers.endSessions(customer);
    },
  },
};
