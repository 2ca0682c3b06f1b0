import { Hono } from 'hono';

import { pictures } from './pictures';
import type { Shop } from './shop';

/** Hosts beside the back-end that the client also reaches: statistics and web pages. */
export function webPages(shop: Shop): Hono {
  const app = new Hono();
  app.post('/stat/zo.gif', (c) => {
    shop.pageViews.unshift(c.req.query());
    shop.pageViews.length = Math.min(shop.pageViews.length, 50);
    return c.body(null, 204);
  });
  app.route('/pic', pictures());
  return app;
}
