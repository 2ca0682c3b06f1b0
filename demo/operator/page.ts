/*
 * Renders the operator page on the server and gives it a script that keeps it current. A submitted
 * form goes out by `fetch`, which follows the redirect to a newly rendered page; that text is
 * parsed and merged into the open one, desk by desk, matched by element id. The same merge runs
 * every two seconds while the tab is visible. A desk with edited fields is left alone, except the
 * one just submitted, whose form is reset first. An answer that isn't ok, such as a 409 for a
 * `Refusal`, is shown as an alert and changes nothing on the page.
 */
import { html, raw } from 'hono/html';

import type { Shop } from '../shop';
import { controlsOf, type Desk } from './desk';

/**
 * `raw` keeps the helper from escaping the quotes and `>` signs, which would break the rules, so
 * nothing from the shop or a form belongs in this text. Several selectors depend on markup made
 * elsewhere. The switch is drawn purely from `aria-checked`, as `toggle` sets it: on a track 34px
 * wide the knob's centre sits at 10px when off and 24px when on, 10px from either end. A form in a
 * `.row` grows when it has a visible input, so one with hidden fields and a button keeps its size.
 * `.desk` scrolls by itself, and the script restores its position after a merge.
 */
export const style = raw(`<style>
  * { box-sizing: border-box; }
  body { margin: 0; background: #f5f6f8; color: #1f2329; font: 14px/1.5 system-ui, sans-serif; }
  header { display: flex; flex-wrap: wrap; gap: 4px 24px; align-items: baseline; padding: 16px 24px; background: #fff; border-bottom: 1px solid #eceef1; }
  h1 { margin: 0; font-size: 18px; }
  main { columns: 3 400px; column-gap: 16px; max-width: 1400px; margin: 0 auto; padding: 16px; }
  details { break-inside: avoid; margin-bottom: 12px; background: #fff; border-radius: 12px; }
  summary { display: flex; gap: 8px; align-items: center; padding: 12px 16px; font-size: 15px; font-weight: 600; cursor: pointer; list-style: none; }
  summary::after { content: '›'; margin-left: auto; color: #6b727d; transform: rotate(90deg); } [open] > summary::after { transform: rotate(-90deg); }
  summary b { min-width: 20px; padding: 0 6px; border-radius: 10px; background: #d35400; color: #fff; font-size: 12px; line-height: 20px; text-align: center; }
  .desk { max-height: 70vh; overflow: auto; padding: 0 16px 16px; }
  p { margin: 4px 0; } small, .quiet { color: #6b727d; font-size: 12px; }
  a { color: #c24a00; }
  table { width: 100%; border-collapse: collapse; }
  td { padding: 5px 8px 5px 0; border-top: 1px solid #eceef1; vertical-align: middle; }
  tr:first-child td { border-top: 0; } td:last-child { padding-right: 0; text-align: right; }
  .entry { padding: 8px 0; border-top: 1px solid #eceef1; } .entry:first-of-type { border-top: 0; }
  form { margin: 0; } .row { display: flex; flex-wrap: wrap; gap: 8px; margin-top: 6px; } .row > form { display: flex; gap: 8px; } .row > form:has(label) { flex-wrap: wrap; align-items: end; } label input { display: block; width: 72px; } .row > form:has(input:not([type=hidden])) { flex: 1; } .aside { float: right; }
  input, select, textarea { font: inherit; padding: 5px 8px; border: 1px solid #d5d9e0; border-radius: 6px; min-width: 0; background: #fff; color: inherit; }
  .wide { flex: 1 1 100%; width: 100%; } .grow { flex: 1 1 80px; width: 80px; } .middle { flex: 1 1 120px; width: 120px; } .long { flex: 1 1 200px; width: 200px; } .short { width: 100px; }
  button { font: inherit; padding: 5px 12px; border: 1px solid #d5d9e0; border-radius: 6px; background: #fff; cursor: pointer; white-space: nowrap; color: inherit; }
  button:hover { border-color: #ff6600; } button.main { border-color: #d35400; background: #d35400; color: #fff; }
  button[role=switch] { display: flex; width: 100%; justify-content: space-between; gap: 12px; align-items: center; border: 0; border-radius: 0; padding: 6px 0; text-align: left; white-space: normal; }
  button[role=switch]::after { content: ''; flex: none; width: 34px; height: 20px; border-radius: 10px; background: radial-gradient(circle at 10px, #fff 7px, #b4bac4 8px); }
  button[role=switch][aria-checked=true]::after { background: radial-gradient(circle at 24px, #fff 7px, #d35400 8px); }
  code { font: 600 15px ui-monospace, monospace; letter-spacing: 1px; }
  .licence { float: right; width: 84px; margin-left: 8px; border-radius: 4px; }
</style>`);

/**
 * Sends forms without leaving the place, and keeps up with the shop; a desk where someone is typing stays as it is.
 * A desk opens as soon as something waits there; which ones the operator opens and closes is remembered.
 */
const script = raw(`<script>
  const desks = () => document.querySelectorAll('details');
  const opened = JSON.parse(localStorage.getItem('desks') ?? '{}');
  const busy = (desk) => desk.contains(document.activeElement) && document.activeElement.matches('input,select,textarea')
    || [...desk.querySelectorAll('input,textarea')].some((field) => field.value !== field.defaultValue);
  const show = (text, all) => {
    const next = new DOMParser().parseFromString(text, 'text/html');
    for (const desk of desks()) {
      const fresh = next.getElementById(desk.id);
      if (fresh?.open && !(desk.id in opened)) desk.open = true;
      if (!fresh || (all !== desk && busy(desk)) || fresh.innerHTML === desk.innerHTML) continue;
      const place = desk.querySelector('.desk').scrollTop;
      desk.innerHTML = fresh.innerHTML;
      desk.querySelector('.desk').scrollTop = place;
    }
  };
  for (const desk of desks()) desk.open = opened[desk.id] ?? desk.open;
  document.addEventListener('click', (event) => {
    const desk = event.target.closest('summary')?.parentElement;
    if (!desk) return;
    opened[desk.id] = !desk.open;
    localStorage.setItem('desks', JSON.stringify(opened));
  });
  document.addEventListener('submit', async (event) => {
    const form = event.target;
    event.preventDefault();
    if (form.id === 'push') {
      new BroadcastChannel('push').postMessage(form.payload.value);
      return;
    }
    const answer = await fetch(form.action, { method: 'POST', body: new FormData(form) });
    const text = await answer.text();
    if (!answer.ok) return alert(text);
    const desk = form.closest('details');
    form.reset();
    show(text, desk);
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

/**
 * Desks appear in the order of the map. A desk without `waiting` counts as 0: no badge, and
 * closed. With 3 waiting it is rendered open with a badge of 3, though a choice the operator made
 * earlier wins once the script runs. The desk's name serves as the element id, the key of that
 * remembered choice and, through `controlsOf`, the first part of its forms' addresses, so renaming
 * a desk forgets whether it was open. The script has to stay below `main`, since it looks for the
 * `details` elements as soon as it is read. It also expects a `.desk` element inside each.
 */
export const operatorPage = (shop: Shop, desks: ReadonlyMap<string, Desk>, clientUrl: string) => html`<!doctype html>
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
        <a href="${clientUrl}" target="_blank">Open the client</a>
      </header>
      <main>
        ${[...desks].map(([name, { title, waiting, show }]) => {
          const count = waiting?.(shop) ?? 0;
          return html`<details id="${name}" ${count ? 'open' : ''}>
            <summary>${title} ${count > 0 && html`<b>${count}</b>`}</summary>
            <div class="desk">${show(shop, controlsOf(name))}</div>
          </details>`;
        })}
      </main>
      ${script}
    </body>
  </html>`;
