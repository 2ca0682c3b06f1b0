/*
 * Renders the operator's own desks from the shop's current state; two of them also change that
 * state. Their forms post to `/operator/:desk/:action`, where the desk is its key in `ownDesks`,
 * so action names given to `form`, `button` and `toggle` must match keys in `actions`. Faults live
 * in the `shop.faults` array and are addressed by position. The push desk has no action, as the
 * page's script sends its form within the browser.
 */
import { html } from 'hono/html';

import type { PushPayload } from '../../core/push-route';
import { pathsOf } from '../areas';
import { evaluations } from '../areas/evaluations/book';
import { orders } from '../areas/orders/book';
import type { Fault, Shop, Switches } from '../shop';
import type { Desk } from './desk';

/**
 * The `Record` type makes the compiler demand a text for each switch. The order here is the order
 * on the page.
 */
const switchTexts: Record<keyof Switches, string> = {
  needLogin: 'The shop is for logged-in buyers only',
  accountAudit: 'New accounts wait for approval',
  companies: 'Companies can register (clients remember this)',
  companyAudit: 'New companies wait for approval',
  inviteCode: 'Registration asks for an invitation code',
  inviteRequired: 'The invitation code is required',
  wechat: 'WeChat login',
  distribution: 'Distribution programme',
  goodsRows: 'Goods lists show goods, not single SKUs (from their second opening on)',
  bigPictures: 'Goods lists open with big pictures (from their second opening on)',
  evaluations: 'Evaluations',
  popups: 'Popups',
  upgrade: 'A newer client version is out',
  keepsStaged: 'A purchase stays staged after its order',
};

const switches: Desk = {
  title: 'Switches',
  // Each toggle is a form of its own that carries the switch's key as the hidden field `name`,
  // which `flip` reads back.
  show: ({ switches: on }, { toggle }) =>
    html`${Object.entries(switchTexts).map(([name, text]) => toggle(text, on[name as keyof Switches], 'flip', { name }))}`,
  actions: {
    flip: (shop, { name = '' }) => {
      // The post carries no target state, so sending it twice restores the former one. Names that
      // `shop.switches` doesn't own are ignored, which keeps stray keys out of it.
      if (Object.hasOwn(shop.switches, name)) shop.switches[name as keyof Switches] = !shop.switches[name as keyof Switches];
    },
  },
};

/**
 * Keys equal the option values of the form below. `answered` adds neither code nor status, so such
 * a fault brings just its delay and message.
 */
const outcomes: Record<string, Partial<Fault>> = {
  refused: { code: 'K-010001' },
  failed: { status: 500 },
  answered: {},
};

const faults: Desk = {
  title: 'Faults',
  // `delay` is kept in milliseconds and shown in seconds, and a status hides the code. With
  // `times` 2, `delay` 3000 and `status` 500 an entry reads "next 2, after 3 s, HTTP 500".
  show: (shop, { form, button }) => html`
    ${shop.faults.map(
      ({ path, method, times, delay, status, code }, index) => html`<div class="entry">
        <div class="aside">${button('Remove', 'remove', { index: String(index) })}</div>
        ${method} ${path}<br /><small>${[`next ${times}`, delay && `after ${delay / 1000} s`, status ? `HTTP ${status}` : code && `refused with ${code}`].filter(Boolean).join(', ')}</small>
      </div>`,
    )}
    ${form(
      'lay',
      {},
      html`<div class="row">
        <input class="wide" name="path" list="paths" placeholder="Path, as /login" aria-label="Path" required />
        <select class="middle" name="outcome" aria-label="Outcome">
          <option value="refused">Refused</option>
          <option value="failed">Failed (HTTP 500)</option>
          <option value="answered">Only late</option>
        </select>
        <input class="short" name="delay" type="number" min="0" placeholder="Seconds" aria-label="Seconds late" />
        <input class="short" name="times" type="number" min="1" placeholder="Times" aria-label="Times" />
        <input class="middle" name="code" placeholder="Code, as K-999999" aria-label="Code" />
        <input class="long" name="message" placeholder="Message for the user" aria-label="Message" />
        <button class="main">Lay</button>
      </div>`,
    )}
    <datalist id="paths">${Object.keys(pathsOf('paths')).map((path) => html`<option>${path}</option>`)}</datalist>`,
  actions: {
    lay: (shop, { path = '', outcome = '', code, message, times, delay }) => {
      // As the list offers them, "POST /login/verification/:phone", or as a browser shows them, "/bff/login"; "/" is all.
      const [, method, start] = /^(?:([A-Z]+) )?(?:\/bff)?\/*([^:]*)/.exec(path.trim())!;
      // Each part of the pattern is optional, so it matches blank input too. Without this check a
      // blank path would become "/", a fault for everything.
      if (!path.trim()) return;
      // The typed code is spread last to replace the one from `outcomes`, and counts for refusals
      // alone. "/bff/login" with delay "2" and no times gives path `/login`, 2000 ms and one time.
      shop.faults.push({
        path: `/${start}`,
        method,
        times: Number(times) || 1,
        delay: Number(delay) * 1000 || undefined,
        message: message || undefined,
        ...outcomes[outcome],
        ...(code && outcome === 'refused' && { code }),
      });
    },
    remove: (shop, { index }) => {
      shop.faults.splice(Number(index), 1);
    },
  },
};

function payloads(shop: Shop): [string, PushPayload][] {
  // Takes the first entry found over all customers. With none, `line` is undefined and spreads to
  // nothing, so the two presets that use it go out without ids.
  const [waiting] = shop.customers.list().flatMap((customer) => evaluations.of(shop).goodsOf(customer));
  const line = waiting && { skuId: waiting.line.skuId, storeId: waiting.order.supplier.storeId, tid: waiting.order.id };
  return [
    ['Goods', { type: 0, skuId: shop.catalog.special.flashSale.goodsInfoId }],
    ['Store', { type: 4, storeId: 1001 }],
    ['Category', { type: 3, cataId: 1192, name: '水泥' }],
    ['My coupons', { type: 8, node: 0 }],
    ['Evaluations', { type: 9, node: 6 }],
    ['Goods to evaluate', { type: 9, node: 7, ...line }],
    ['Store to evaluate', { type: 9, node: 8, ...line }],
    ["A distributor's latest order", { type: 11, node: 0, id: orders.of(shop).all().find(({ inviteeId }) => inviteeId)?.id }],
    ["A distributor's customers", { type: 11, node: 1 }],
    ['Any page, by its route name', { type: 12, router: 'Settings' }],
  ];
}

const push: Desk = {
  title: 'Push notification',
  show: (shop) => {
    const presets = payloads(shop);
    // The helper escapes the JSON's quotes and the browser restores them, so an option's value is
    // the payload text itself. The textarea starts with the first preset because the first option
    // is the one selected at the start.
    return html`<p class="quiet">Counts as tapped in the client's other tabs of this browser. Not with "npm run dev", where they have another address.</p>
      <form id="push" class="row">
        <select class="wide" id="kind" aria-label="Kind">
          ${presets.map(([text, payload]) => html`<option value="${JSON.stringify(payload)}">${text}</option>`)}
        </select>
        <textarea class="wide" id="payload" name="payload" rows="2" aria-label="Payload">${JSON.stringify(presets[0]![1])}</textarea>
        <button class="main">Send</button>
      </form>`;
  },
  actions: {},
};

const pageViews: Desk = {
  title: 'Page views',
  show: (shop) => {
    // Views without an id, or with one that finds no customer, show as "visitor".
    const nameOf = (id?: string) => shop.customers.byId(id ?? '')?.name ?? 'visitor';
    return shop.pageViews.length
      ? html`<table>
          ${shop.pageViews.slice(0, 12).map((view) => html`<tr><td>${view.url}</td><td class="quiet">${[nameOf(view.id), view.skuId && `SKU ${view.skuId}`, view.shopId && `store ${view.shopId}`].filter(Boolean).join(', ')}</td></tr>`)}
        </table>`
      : html`<p class="quiet">None yet.</p>`;
  },
  actions: {},
};

/** What the shop has beside the desks of its areas. */
export const ownDesks: Readonly<Record<string, Desk>> = { switches, faults, push, pageViews };
