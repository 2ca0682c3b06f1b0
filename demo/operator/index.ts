import { Hono } from 'hono';

import { areas } from '../areas';
import { Refusal } from '../route';
import type { Shop } from '../shop';
import type { Desk } from './desk';
import { ownDesks } from './desks';
import { operatorPage } from './page';
import { wechatWindow } from './wechat';

/** The desks that come first. */
const usedMost = ['login', 'orders', 'switches', 'faults'] as const;

export const isThisComputer = (hostname: string): boolean => ['127.0.0.1', 'localhost', '::1', '[::1]'].includes(hostname);

/** What a proxy or tunnel adds to the requests of others. */
const passedOn = ['forwarded', 'via', 'x-forwarded-for', 'x-forwarded-host', 'x-real-ip'] as const;

/** Pages for whoever runs the demo: what a seller would do, the shop's switches, and what phones would bring along. */
export function operatorPages(shop: Shop, clientUrl = '/'): Hono {
  const all = new Map<string, Desk>([
    ...[...areas].flatMap(([name, { desk }]) => (desk ? [[name, desk] as const] : [])),
    ...Object.entries(ownDesks),
  ]);
  const desks = new Map([...usedMost, ...all.keys()].map((name) => [name, all.get(name)!]));
  const app = new Hono();
  app.use((c, next) => (passedOn.some((name) => c.req.header(name)) ? Promise.resolve(c.notFound()) : next()));
  // A client that is being worked on looks for this page from its own port. There is nothing to read or press for others.
  app.get('/wechat', (c) => c.html(wechatWindow(shop)));
  // A page of another site must not be able to press these buttons for the operator.
  app.use(async (c, next) => {
    const { hostname, origin } = new URL(c.req.url);
    const own = isThisComputer(hostname) && (c.req.header('origin') ?? origin) === origin;
    return own ? next() : c.text('Only for pages of this computer.', 403);
  });
  app.get('/', (c) => c.html(operatorPage(shop, desks, clientUrl)));

  app.post('/wechat/:openId', (c) => {
    const code = shop.wechat.authorise(c.req.param('openId'));
    return code ? c.json({ code }) : c.notFound();
  });

  app.post('/:desk/:action', async (c) => {
    const actions = desks.get(c.req.param('desk'))?.actions ?? {};
    const name = c.req.param('action');
    if (!Object.hasOwn(actions, name)) return c.notFound();
    try {
      actions[name]!(shop, await c.req.parseBody<Record<string, string>>());
    } catch (error) {
      if (error instanceof Refusal) return c.text(error.message, 409);
      throw error;
    }
    return c.redirect('/operator', 303);
  });
  return app;
}
