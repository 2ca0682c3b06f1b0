/*
 * Connects a shop's lease book to two sides: routes on which a buyer reads, creates, changes and
 * cancels leases, and an operator desk that accepts, refuses and finishes them. Both sides work on
 * the same `leases.of(shop)` book, which the code reads anew for each call and keeps no copy of. A
 * lease's `requireStatus` decides which controls `stepsOf` offers, and these in turn decide
 * whether the desk lists the lease.
 */
import { html } from 'hono/html';

import { requireStatusText, type PlanOrderVO } from '../../../api/orders/projects';
import type { PlanOrderRequest } from '../../../api/plans/records';
import type { Controls, Desk, Fields, Html } from '../../operator/desk';
import { buyer, type Area, type Paths } from '../../route';
import { orders } from '../orders/book';
import { leases, type Lease } from './book';

const paths: Paths = {
  'GET /trade/planOrder/detail/:planId': buyer(({ shop, customer, params }): PlanOrderVO => leases.of(shop).find(customer, params.planId)),
  'POST /trade/createPlanOrder': buyer<Partial<PlanOrderRequest>>(({ shop, customer, body }) => {
    // The order is looked up with the calling customer as well as the id, and before anything is
    // added, so a failed lookup leaves the book as it was.
    leases.of(shop).add(orders.of(shop).find(customer, body.oid), body);
  }),
  'POST /trade/editPlanOrder': buyer<Partial<PlanOrderRequest>>(({ shop, customer, body }) => leases.of(shop).change(leases.of(shop).find(customer, body.id), body)),
  'POST /trade/cancelPlanOrder': buyer<{ planId?: string }>(({ shop, customer, body }) => leases.of(shop).cancel(leases.of(shop).find(customer, body.planId))),
};

const outcome = [
  ['days', 'Days', 3],
  ['actualVolume', 'Volume', 3],
  ['shiftPrice', 'Shift fee', 500],
  ['overTimePrice', 'Overtime fee', 0],
] as const;

function stepsOf({ id, requireStatus }: Lease, { button, form }: Controls): Html[] {
  if (requireStatus === 'WAIT_CHECK') {
    const reason = html`<input class="grow" name="reason" placeholder="Reason" aria-label="Reason to refuse ${id}" /><button>Refuse</button>`;
    return [button('Accept', 'accept', { id }, true), form('refuse', { id }, reason)];
  }
  // An empty list is the sign for `show` to leave the lease out, so a lease in another status
  // vanishes from the desk.
  if (requireStatus !== 'HANDLING') return [];
  const inputs = outcome.map(([name, label, value]) => html`<label>${label} <input name="${name}" type="number" min="0" max="9999" value="${value}" /></label>`);
  return [form('finish', { id }, html`${inputs}<button class="main">Finish</button>`)];
}

/**
 * Missing or non-numeric input becomes 0, and the rest is held between 0 and 9999: "-5" gives 0,
 * "12000" gives 9999, "2.5" stays 2.5. The form's `min` and `max` bind only the browser.
 */
const figure = (fields: Fields, name: string): number => Math.min(9999, Math.max(0, Number(fields[name]) || 0));

const desk: Desk = {
  title: 'Leases',
  // Counts less than `show` lists: leases in HANDLING are shown too, but are not waiting.
  waiting: (shop) => leases.of(shop).all().filter(({ requireStatus }) => requireStatus === 'WAIT_CHECK').length,
  show: (shop, controls) =>
    html`${leases.of(shop).all().flatMap((one) => {
      const steps = stepsOf(one, controls);
      const lines = one.requireSkuItemList.map(({ goodsInfoName, num, unit }) => `${goodsInfoName} ×${num}${unit}`);
      return steps.length
        ? html`<div class="entry">
            <b>${one.id}</b> ${requireStatusText[one.requireStatus]}, from ${one.leaseDate}
            <p class="quiet">Order ${one.oid}: ${lines.join(', ')}</p>
            <div class="row">${steps}</div>
          </div>`
        : [];
    })}`,
  actions: {
    accept: (shop, { id }) => leases.of(shop).accept(leases.of(shop).byId(id)),
    // `||` rather than `??`, because an input left blank arrives as an empty string and should get
    // this text too.
    refuse: (shop, { id, reason }) => leases.of(shop).refuse(leases.of(shop).byId(id), reason || '当日设备已排满，请改约其他时间'),
    finish: (shop, fields) => {
      const one = leases.of(shop).byId(fields.id);
      leases.of(shop).finish(one, {
        days: figure(fields, 'days'),
        actualVolume: figure(fields, 'actualVolume'),
        shiftPrice: figure(fields, 'shiftPrice'),
        overTimePrice: figure(fields, 'overTimePrice'),
      });
      // Runs after `finish`, once the costs are in the lease.
      leases.of(shop).endOrder(one);
    },
  },
};

export default { paths, desk } satisfies Area;
