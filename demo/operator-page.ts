import { html, raw } from 'hono/html';

import type { PushPayload } from '../core/push-route';
import { areas } from './areas';
import { isApproved, type Customer } from './customers';
import type { Shop, Switches } from './shop';

const style = raw(`<style>
  * { box-sizing: border-box; }
  body { margin: 0; background: #f5f6f8; color: #1f2329; font: 14px/1.5 system-ui, sans-serif; }
  header { display: flex; flex-wrap: wrap; gap: 4px 24px; align-items: baseline; padding: 16px 24px; background: #fff; border-bottom: 1px solid #eceef1; }
  h1 { margin: 0; font-size: 18px; }
  main { columns: 3 400px; column-gap: 16px; max-width: 1400px; margin: 0 auto; padding: 16px; }
  section { break-inside: avoid; margin-bottom: 16px; padding: 12px 16px 16px; background: #fff; border-radius: 12px; }
  h2 { margin: 0 0 8px; font-size: 15px; }
  p { margin: 4px 0; } small, .quiet { color: #6b727d; font-size: 12px; }
  a { color: #c24a00; }
  table { width: 100%; border-collapse: collapse; }
  td { padding: 5px 8px 5px 0; border-top: 1px solid #eceef1; vertical-align: middle; }
  tr:first-child td { border-top: 0; } td:last-child { padding-right: 0; text-align: right; }
  .entry { padding: 8px 0; border-top: 1px solid #eceef1; } .entry:first-of-type { border-top: 0; }
  form { margin: 0; } .row { display: flex; flex-wrap: wrap; gap: 8px; margin-top: 6px; } .row > form { display: flex; gap: 8px; flex: 1; }
  input, select, textarea { font: inherit; padding: 5px 8px; border: 1px solid #d5d9e0; border-radius: 6px; min-width: 0; background: #fff; color: inherit; }
  .wide { flex: 1 1 100%; width: 100%; } .grow { flex: 1 1 80px; width: 80px; } .middle { flex: 1 1 120px; width: 120px; } .long { flex: 1 1 200px; width: 200px; } .short { width: 88px; }
  button { font: inherit; padding: 5px 12px; border: 1px solid #d5d9e0; border-radius: 6px; background: #fff; cursor: pointer; white-space: nowrap; color: inherit; }
  button:hover { border-color: #ff6600; } button.main { border-color: #d35400; background: #d35400; color: #fff; }
  button[role=switch] { display: flex; width: 100%; justify-content: space-between; gap: 12px; align-items: center; border: 0; border-radius: 0; padding: 6px 0; text-align: left; white-space: normal; }
  button[role=switch]::after { content: ''; flex: none; width: 34px; height: 20px; border-radius: 10px; background: radial-gradient(circle at 10px, #fff 7px, #b4bac4 8px); }
  button[role=switch][aria-checked=true]::after { background: radial-gradient(circle at 24px, #fff 7px, #d35400 8px); }
  code { font: 600 15px ui-monospace, monospace; letter-spacing: 1px; }
  .licence { float: right; width: 84px; margin-left: 8px; border-radius: 4px; }
</style>`);

/** Sends forms without leaving the place, and keeps up with the shop; a section someone is typing in stays as it is. */
const script = raw(`<script>
  const busy = (section) => section.contains(document.activeElement) && document.activeElement.matches('input,select,textarea')
    || [...section.querySelectorAll('input,textarea')].some((field) => field.value !== field.defaultValue);
  const show = (text, all) => {
    const next = new DOMParser().parseFromString(text, 'text/html');
    for (const section of document.querySelectorAll('section[data-live]')) {
      const fresh = next.getElementById(section.id);
      if (fresh && (all === section || !busy(section)) && fresh.innerHTML !== section.innerHTML) section.replaceWith(fresh);
    }
  };
  document.addEventListener('submit', async (event) => {
    const form = event.target;
    event.preventDefault();
    if (form.id === 'push') {
      new BroadcastChannel('push').postMessage(form.payload.value);
      return;
    }
    const answer = await fetch(form.action, { method: 'POST', body: new FormData(form) });
    const section = form.closest('section');
    form.reset();
    show(await answer.text(), section);
  });
  document.addEventListener('change', (event) => {
    if (event.target.id === 'kind') document.getElementById('payload').value = event.target.value;
  });
  setInterval(async () => {
    if (document.hidden) return;
    const answer = await fetch('/operator').catch(() => undefined);
    if (answer?.ok) show(await answer.text());
  }, 2000);
</script>`);

const switchTexts: Record<keyof Switches, string> = {
  needLogin: 'The shop is for logged-in buyers only',
  accountAudit: 'New accounts wait for approval',
  companies: 'Companies can register (clients remember this)',
  companyAudit: 'New companies wait for approval',
  inviteCode: 'Registration asks for an invitation code',
  inviteRequired: 'The invitation code is required',
  wechat: 'WeChat login',
  distribution: 'Distribution programme',
  goodsRows: 'Goods lists show goods, not single SKUs',
  bigPictures: 'Goods lists open with big pictures',
  evaluations: 'Evaluations',
  popups: 'Popups',
  upgrade: 'A newer client version is out',
};

const time = (at: number): string => new Date(at).toLocaleTimeString('en-GB');

/** The state of a registration that isn't through yet. */
function standing({ company, name, checkState, rejectReason }: Customer): string {
  if (company?.state === 3 || (!company && checkState === 2)) return `refused: ${company?.rejectReason ?? rejectReason}`;
  if (company?.state === 2) return 'company approved, account waits';
  return name ? 'waits for approval' : 'has to complete the account information';
}

const registration = (customer: Customer) => {
  const { customerId, account, name, details, company } = customer;
  return html`<div class="entry">
    ${company && html`<a href="${company.info.businessLicenseUrl}" target="_blank"><img class="licence" src="${company.info.businessLicenseUrl}" alt="licence" /></a>`}
    <b>${name || 'No name yet'}</b> ${account}
    <p class="quiet">${standing(customer)}</p>
    ${company
      ? html`<p>${company.info.socialCreditCode}</p>`
      : details.contactName && html`<p>${details.contactName} ${details.contactPhone} ${details.customerAddress}</p>`}
    <div class="row">
      <form method="post" action="/operator/refuse/${customerId}">
        <input class="grow" name="reason" placeholder="Reason" aria-label="Reason to refuse ${account}" />
        <button>Refuse</button>
      </form>
      <form style="flex: none" method="post" action="/operator/approve/${customerId}"><button class="main">Approve</button></form>
    </div>
  </div>`;
};

const pushes = ({ catalog }: Shop): [string, PushPayload][] => [
  ['Goods', { type: 0, skuId: catalog.special.flashSale.goodsInfoId }],
  ['Store', { type: 4, storeId: 1001 }],
  ['Category', { type: 3, cataId: 1192, name: '水泥' }],
  ['My coupons', { type: 8, node: 0 }],
  ['Any page, by its route name', { type: 12, router: 'Settings' }],
];

export function operatorPage(shop: Shop) {
  const customers = shop.customers.list();
  const open = customers.filter((one) => !isApproved(one) || one.checkState !== 1);
  const presets = pushes(shop);
  const nameOf = (id?: string) => shop.customers.byId(id ?? '')?.name ?? 'visitor';
  return html`<!doctype html>
    <html lang="en">
      <head>
        <meta charset="utf-8" />
        <meta name="viewport" content="width=device-width" />
        <title>Kestrova operator</title>
        <link rel="icon" href="/pic/logo-0.png" />
        ${style}
      </head>
      <body>
        <header>
          <h1>Kestrova operator</h1>
          <span>Password of the accounts below: <code>${shop.password}</code></span>
          <a href="/" target="_blank">Open the client</a>
        </header>
        <main>
          <section id="sms" data-live>
            <h2>SMS codes</h2>
            ${shop.sms.sent.length
              ? html`<table>
                  ${shop.sms.sent.slice(0, 6).map((sms) => html`<tr><td><code>${sms.code}</code></td><td>${sms.phone}<br /><small>${sms.purpose}</small></td><td class="quiet">${time(sms.at)}</td></tr>`)}
                </table>`
              : html`<p class="quiet">Codes appear here as the client asks for them.</p>`}
          </section>
          <section id="registrations" data-live>
            <h2>Registrations</h2>
            ${open.length ? open.map(registration) : html`<p class="quiet">Nobody waits.</p>`}
          </section>
          <section id="switches" data-live>
            <h2>Switches</h2>
            ${Object.entries(switchTexts).map(
              ([name, text]) => html`<form method="post" action="/operator/switch/${name}">
                <button role="switch" aria-checked="${String(shop.switches[name as keyof Switches])}">${text}</button>
              </form>`,
            )}
          </section>
          <section id="customers" data-live>
            <h2>Customers</h2>
            <table>
              ${customers.map(
                (one) => html`<tr>
                  <td>${one.name || 'No name yet'}<br /><small>${one.account}${one.inviteCode && html`, invites with ${one.inviteCode}`}</small></td>
                  <td>${shop.customers.sessionCount(one) > 0 && html`<form method="post" action="/operator/log-out/${one.customerId}"><button>Log out</button></form>`}</td>
                </tr>`,
              )}
            </table>
          </section>
          <section id="faults" data-live>
            <h2>Faults</h2>
            ${shop.faults.map(
              ({ path, method, times, delay, status, code }, index) => html`<div class="entry">
                <form style="float: right" method="post" action="/operator/no-fault/${index}"><button>Remove</button></form>
                ${method} ${path}<br /><small>${[`next ${times}`, delay && `after ${delay / 1000} s`, status ? `HTTP ${status}` : code && `refused with ${code}`].filter(Boolean).join(', ')}</small>
              </div>`,
            )}
            <form class="row" method="post" action="/operator/fault">
              <input class="wide" name="path" list="paths" placeholder="Path, as /login" aria-label="Path" required />
              <select class="middle" name="outcome" aria-label="Outcome">
                <option value="refused">Refused</option>
                <option value="failed">Failed (HTTP 500)</option>
                <option value="answered">Only late</option>
              </select>
              <input class="short" name="delay" type="number" min="0" placeholder="Seconds" aria-label="Seconds late" />
              <input class="short" name="times" type="number" min="1" placeholder="Times" aria-label="Times" />
              <input class="long" name="message" placeholder="Message for the user" aria-label="Message" />
              <button class="main">Lay</button>
            </form>
            <datalist id="paths">${areas.flatMap((area) => Object.keys(area)).map((path) => html`<option>${path}</option>`)}</datalist>
          </section>
          <section>
            <h2>Push notification</h2>
            <p class="quiet">Counts as tapped in the client's other tabs of this browser.</p>
            <form id="push" class="row">
              <select class="wide" id="kind" aria-label="Kind">
                ${presets.map(([text, payload]) => html`<option value="${JSON.stringify(payload)}">${text}</option>`)}
              </select>
              <textarea class="wide" id="payload" name="payload" rows="2" aria-label="Payload">${JSON.stringify(presets[0]![1])}</textarea>
              <button class="main">Send</button>
            </form>
          </section>
          <section id="views" data-live>
            <h2>Page views</h2>
            ${shop.pageViews.length
              ? html`<table>
                  ${shop.pageViews.slice(0, 12).map((view) => html`<tr><td>${view.url}</td><td class="quiet">${[nameOf(view.id), view.skuId && `SKU ${view.skuId}`, view.shopId && `store ${view.shopId}`].filter(Boolean).join(', ')}</td></tr>`)}
                </table>`
              : html`<p class="quiet">None yet.</p>`}
          </section>
        </main>
        ${script}
      </body>
    </html>`;
}

/**
 * Stands in for WeChat in a browser: opened as "/operator/wechat?state=TEXT&origin=ORIGIN", it posts `state`, `code`
 * and `appId` to the window that opened it, once the user has agreed.
 */
export const wechatWindow = ({ baseUrl, wechat }: Shop) => html`<!doctype html>
  <html lang="zh">
    <head>
      <meta charset="utf-8" />
      <meta name="viewport" content="width=device-width" />
      <title>微信授权</title>
      <link rel="icon" href="/pic/logo-0.png" />
      ${style}
      <style>
        body { max-width: 360px; margin: 40px auto; padding: 0 16px; text-align: center; }
        button { display: flex; gap: 12px; align-items: center; width: 100%; margin-top: 12px; padding: 12px 16px; font-size: 16px; }
        img { width: 44px; border-radius: 6px; }
      </style>
    </head>
    <body>
      <h1>微信授权</h1>
      <p class="quiet">Kestrova 申请获得你的昵称和头像</p>
      ${wechat.users.map((user) => html`<button data-user="${user.openId}"><img src="${baseUrl}/pic/${user.picture}.png" alt="" />${user.nickname}</button>`)}
      ${raw(`<script>
        document.addEventListener('click', async (event) => {
          const user = event.target.closest('[data-user]')?.dataset.user;
          if (!user) return;
          const query = new URLSearchParams(location.search);
          const origin = query.get('origin') || location.origin;
          // The client may come from another port of this computer, but from nowhere else.
          if (!window.opener || new URL(origin).hostname !== location.hostname) return;
          const { code } = await (await fetch('/operator/wechat/' + user, { method: 'POST' })).json();
          window.opener.postMessage({ state: query.get('state'), code, appId: 'demo' }, origin);
          window.close();
        });
      </script>`)}
    </body>
  </html>`;
