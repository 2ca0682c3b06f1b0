import { serveStatic } from '@hono/node-server/serve-static';
import { Hono } from 'hono';
import { html } from 'hono/html';

import { areas } from './areas';
import { pictures } from './pictures';
import type { Shop } from './shop';
import { decoratedPages, renderService } from './web/decorated';
import { h5Page } from './web/h5';
import { webPage } from './web/layout';
import { mobileSite } from './web/mobile-site';

/** Hosts beside the back-end that the client also reaches: statistics, pictures and web pages. */
export function webPages(shop: Shop): Hono {
  const app = new Hono();
  app.post('/stat/zo.gif', (c) => {
    shop.pageViews.unshift(c.req.query());
    shop.pageViews.length = Math.min(shop.pageViews.length, 50);
    return c.body(null, 204);
  });
  app.route('/pic', pictures());
  app.get('/video/*', serveStatic({ root: 'demo/media', rewriteRequestPath: (path) => path.replace('/video', '') }));
  app.route('/vexor', decoratedPages(shop));
  app.route('/render', renderService());
  app.route('/h5', mobileSite(shop));
  app.get('/h5/', (c) => c.html(h5Page()));
  app.get('/manage/outside/insurance', (c) =>
    c.html(webPage('保险产品', html`<section><h2>保险产品 ${c.req.query('productCode')}</h2><p>这里由保险公司的页面接管。</p></section>`)),
  );
  app.get('/manage/outside/insurance.png', (c) => c.redirect('/pic/poster-shield-6.png'));
  for (const { site } of areas.values()) if (site) app.route('/', site(shop));
  return app;
}
