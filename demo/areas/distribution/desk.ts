/*
 * Lets the operator set the rules of the distribution programme and manage who takes part. `show`
 * draws the switches, the ways to become a distributor, an entry for each one there is and a form
 * to appoint another. The buttons and forms name an entry of `actions` and send its fields along.
 * The actions change the programme or the customer, and the next drawing reads the state again.
 */
import { html } from 'hono/html';

import { refusal, type Customer } from '../../customers';
import type { Desk } from '../../operator/desk';
import type { Shop } from '../../shop';
import { allow, banOf, distributors, forbid, inviteesOf } from './distributors';
import { programme } from './programme';

/**
 * The keys are the values that `recruits` can take; the `recruit` action accepts these and nothing
 * else.
 */
const ways = { giftBag: 'Buying a gift bag', invitation: 'Inviting others', nobody: 'Nothing: no recruitment' } as const;

/**
 * Forbidden distributors are found too, as they keep their invite code; without that, nobody could
 * be allowed again.
 */
function distributorOf(shop: Shop, { customerId }: Readonly<Record<string, string>>): Customer {
  const found = distributors(shop).find((one) => one.customerId === customerId);
  if (!found) throw refusal('No such distributor');
  return found;
}

export const desk: Desk = {
  title: 'Distributors',
  show: (shop, { form, button, toggle }) => {
    const { recruits, invites, hasShops } = programme.of(shop);
    // Whoever has an invite code is left out, forbidden ones included: they come back through
    // "Allow again" in their entry above.
    const others = shop.customers.list().filter(({ inviteCode }) => !inviteCode);
    return html`
      ${toggle('Customers can invite others', invites, 'invites')} ${toggle('Distributors have shops of their own', hasShops, 'shops')}
      <p class="quiet">What makes a customer a distributor:</p>
      <div class="row">${Object.entries(ways).map(([way, text]) => button(text, 'recruit', { way }, way === recruits))}</div>
      ${distributors(shop).map((one) => {
        const { customerId, name, account, inviteCode } = one;
        const ban = banOf(one);
        const reason = html`<input class="grow" name="reason" placeholder="Reason" aria-label="Reason to forbid ${name}" /><button>Forbid</button>`;
        return html`<div class="entry">
          ${name || account}, invites with ${inviteCode}: ${inviteesOf(shop, one).length} so far
          ${ban !== undefined && html`<p class="quiet">Forbidden: ${ban}</p>`}
          <div class="row">${ban === undefined ? form('forbid', { customerId }, reason) : button('Allow again', 'allow', { customerId }, true)}</div>
        </div>`;
      })}
      ${form(
        'make',
        {},
        html`<div class="row">
          <select class="grow" name="customerId" aria-label="Customer">
            ${others.map(({ customerId, name, account }) => html`<option value="${customerId}">${name || account}</option>`)}
          </select>
          <button>Make a distributor</button>
        </div>`,
      )}`;
  },
  actions: {
    // Flips the present value instead of setting a given one, so pressing twice restores it.
    invites: (shop) => {
      programme.of(shop).invites = !programme.of(shop).invites;
    },
    shops: (shop) => {
      programme.of(shop).hasShops = !programme.of(shop).hasShops;
    },
    recruit: (shop, { way = '' }) => {
      // The field is plain text from a form. An own-key check also turns down inherited names such
      // as "toString", and an unknown way changes nothing.
      if (Object.hasOwn(ways, way)) programme.of(shop).recruits = way as keyof typeof ways;
    },
    forbid: (shop, fields) => forbid(distributorOf(shop, fields), fields.reason || '违规推广'),
    allow: (shop, fields) => allow(distributorOf(shop, fields)),
    make: ({ customers }, { customerId = '' }) => {
      // An unknown id is passed over silently here, whereas `distributorOf` throws.
      const customer = customers.byId(customerId);
      if (customer) customers.makeDistributor(customer);
    },
  },
};
