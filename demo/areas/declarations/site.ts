import { Hono } from 'hono';
import { html } from 'hono/html';

import { webPage } from '../../web/layout';

/** What the page is about stands behind its "#", which only the browser knows. */
const page = webPage('运输', [
  html`<section id="map" hidden>
    <svg viewBox="0 0 340 210" width="100%" role="img" aria-label="运输路线" style="display:block;background:#eaf1e6">
      <path d="M0 70h120l40-70M190 210l30-60h120M0 120l60 90" stroke="#fff" stroke-width="10" fill="none" />
      <path d="M24 176C70 176 74 120 118 122S176 168 214 132 246 44 316 40" stroke="#2788ff" stroke-width="6" stroke-linecap="round" fill="none" />
      <circle cx="24" cy="176" r="7" fill="#1fa463" /><circle cx="316" cy="40" r="7" fill="#e02f2f" /><circle cx="206" cy="138" r="9" fill="#ff6600" />
    </svg>
  </section>`,
  html`<section><h2 id="title">没有可显示的记录</h2><div id="facts"></div></section>`,
  html`<script>
    const show = () => {
      const asked = decodeURIComponent(location.hash);
      const tell = (title, facts) => {
        document.getElementById('title').textContent = title;
        document.getElementById('facts').replaceChildren(...facts.map(([label, value]) => Object.assign(document.createElement('p'), { textContent: label + ' ' + (value || '-') })));
      };
      const truck = asked.match(/^#\\/declarationMap\\?m=(.*)$/);
      const ticket = asked.match(/^#\\/traceTicket\\?m=ticket\\|([^&]*)&s=app$/);
      document.getElementById('map').hidden = !truck;
      if (truck) {
        const [, car, driver, volume, time] = truck[1].split('+');
        tell(car || '车辆', [['司机', driver], ['运货量', volume && volume + ' 方'], ['出发时间', time]]);
      }
      if (ticket) tell('小票 ' + ticket[1], [['出厂检验', '合格'], ['配合比', '已核对'], ['签收', '现场扫码']]);
    };
    addEventListener('hashchange', show);
    show();
  </script>`,
]);

/** The web pages that show where a truck is and what its delivery ticket says. */
export function truckPages(): Hono {
  const app = new Hono();
  // One of the two addresses that the client opens has a slash too many.
  for (const path of ['/manage/', '/manage//']) app.get(path, (c) => c.html(page));
  return app;
}
