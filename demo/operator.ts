/*
 * Builds a Hono app that draws the operator page and turns its form posts into direct changes of
 * the `Shop` passed in. The guard is registered ahead of the routes, so they all run behind it.
 * Actions on a customer or switch do nothing when the name is unknown, and still redirect to the
 * page. The WeChat routes stand apart, answering with a window and with a code as JSON.
 */
import { Hono } from 'hono';

import { operatorPage, wechatWindow } from './operator-page';
import type { Fault, Shop } from './shop';

const outcomes: Record<string, Partial<Fault>> = {
  refused: { code: 'K-010001' },
  failed: { status: 500 },
  answered: {},
};

/** Pages for whoever runs the demo: what a seller would do, the shop's switches, and what phones would bring along. */
export function operatorPages(shop: Shop): Hono {
  const app = new Hono();
  // A page of another site must not be able to press these buttons for the operator.
  app.use(async (c, next) => {
    const { hostname, origin } = new URL(c.req.url);
    // Both halves are needed: a foreign host name pointing at this machine would have a matching
    // origin. A request without the header, as a plain page load, counts as own.
    const own = ['localhost', '127.0.0.1', '[::1]'].includes(hostname) && (c.req.header('origin') ?? origin) === origin;
    return own ? next() : c.text('Only for pages of this computer.', 403);
  });
  app.get('/', (c) => c.html(operatorPage(shop)));

  const action = (path: string, run: (form: Record<string, string>, name: string) => void) =>
    app.post(path, async (c) => {
      run(await c.req.parseBody<Record<string, string>>(), c.req.param('name') ?? '');
      return c.redirect('/operator', 303);
    });

  action('/switch/:name', (_, name) => {
    if (Object.hasOwn(shop.switches, name)) shop.switches[name as keyof typeof shop.switches] = !shop.switches[name as keyof typeof shop.switches];
  });
  action('/approve/:name', (_, id) => {
    const customer = shop.customers.byId(id);
    if (customer) shop.customers.approve(customer);
  });
  action('/refuse/:name', ({ reason }, id) => {
    const customer = shop.customers.byId(id);
    if (customer) shop.customers.refuse(customer, reason || '资料不完整，请补充后重新提交');
  });
  action('/log-out/:name', (_, id) => {
    const customer = shop.customers.byId(id);
    if (customer) shop.customers.endSessions(customer);
  });
  action('/fault', ({ path = '', outcome = '', message, times, delay }) => {
    // As the list offers them: "POST /login/verification/:phone".
    const [, method, start] = /^(?:([A-Z]+) )?([^:]*)/.exec(path.trim())!;
    // The capture stops at the first colon, so "POST /login/verification/:phone" lays a fault with
    // method `POST` and path `/login/verification/`.
    if (!start) return;
    shop.faults.push({
      path: start,
      method,
      times: Number(times) || 1,
      delay: Number(delay) * 1000 || undefined,
      message: message || undefined,
      ...outcomes[outcome],
    });
  });
  action('/no-fault/:name', (_, index) => shop.faults.splice(Number(index), 1));

  app.get('/wechat', (c) => c.html(wechatWindow(shop)));
  app.post('/wechat/:openId', (c) => {
    const code = shop.wechat.authorise(c.req.param('openId'));
    return code ? c.json({ code }) : c.notFound();
  });
  return app;
}
