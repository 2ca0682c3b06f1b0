import { Hono } from 'hono';
import { html } from 'hono/html';

import type { Fault, Shop } from './shop';

/** Pages for whoever runs the demo: what a seller would do, and the shop's switches. */
export function operatorPages(shop: Shop): Hono {
  const app = new Hono();
  // A page of another site must not be able to press these buttons for the operator.
  app.use(async (c, next) => {
    const { hostname, host } = new URL(c.req.url);
    const origin = c.req.header('origin');
    const own = ['localhost', '127.0.0.1', '[::1]'].includes(hostname) && (!origin || new URL(origin).host === host);
    return own ? next() : c.text('Only for pages of this computer.', 403);
  });
  app.get('/', (c) =>
    c.html(html`<!doctype html>
      <title>Operator</title>
      <style>
        body { font: 14px/1.5 system-ui; max-width: 60rem; margin: 2rem auto; padding: 0 1rem; }
        form { margin: 0.5rem 0; }
      </style>
      <h1>Demo shop</h1>
      <h2>Switches</h2>
      ${Object.entries(shop.switches).map(
        ([name, value]) => html`<form method="post" action="/operator/switch/${name}">
          <button>${name}: ${String(value)}</button>
        </form>`,
      )}
      <h2>Faults</h2>
      <form method="post" action="/operator/fault">
        <input name="path" placeholder="/site/batchAdd" required />
        <input name="times" type="number" value="1" />
        <input name="delay" type="number" placeholder="ms" />
        <input name="status" type="number" placeholder="HTTP status" />
        <input name="code" placeholder="code" />
        <button>Lay</button>
      </form>
      <pre>${JSON.stringify(shop.faults, null, 1)}</pre>
      <h2>Page views</h2>
      <pre>${shop.pageViews.map((view) => new URLSearchParams(view).toString()).join('\n')}</pre>`),
  );
  app.post('/switch/:name', (c) => {
    const name = c.req.param('name') as keyof typeof shop.switches;
    if (name in shop.switches) shop.switches[name] = !shop.switches[name];
    return c.redirect('/operator');
  });
  app.post('/fault', async (c) => {
    const form = await c.req.parseBody<Record<string, string>>();
    const number = (text?: string) => (text ? Number(text) : undefined);
    const fault: Fault = {
      path: form.path!,
      times: number(form.times) ?? 1,
      delay: number(form.delay),
      status: number(form.status),
      code: form.code || undefined,
    };
    shop.faults.push(fault);
    return c.redirect('/operator');
  });
  return app;
}
