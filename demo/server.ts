import { serveStatic } from '@hono/node-server/serve-static';
import { Hono } from 'hono';
import { bodyLimit } from 'hono/body-limit';
import { compress } from 'hono/compress';
import { cors } from 'hono/cors';
import { existsSync } from 'node:fs';
import { setTimeout as wait } from 'node:timers/promises';

import { areas, dataAreas } from './areas';
import { operatorPages } from './operator';
import { webPages } from './pages';
import { Refusal, type Area, type Call, type Route } from './route';
import type { Shop } from './shop';

interface ServerOptions {
  /** Folder of the built client; without it only the back-end answers. */
  clientDir?: string;
  /** Serves the operator's pages; they change the shop without a login. */
  operator?: boolean;
}

const success = (context: unknown) => ({ code: 'K-000000', message: '操作成功', context: context ?? null });

async function answer(shop: Shop, route: Route, call: Call<unknown>): Promise<[status: number, envelope: object]> {
  if (route.needsLogin && !call.customer) return [401, { code: 'K-000015', message: '登录已失效，请重新登录' }];
  try {
    return [200, success(await route.answer(call))];
  } catch (error) {
    if (!(error instanceof Refusal)) throw error;
    return [200, { code: error.code, message: error.message, context: error.context ?? null }];
  }
}

/** An API of the shop: one Hono route for each row of the areas, answering in the client's envelope. */
function api(shop: Shop, list: readonly Area[]): Hono {
  const app = new Hono();
  for (const [name, route] of list.flatMap((area) => Object.entries(area))) {
    const [method, path] = name.split(' ') as [string, string];
    app.on(method, path, async (c) => {
      const fault = shop.takeFault(method, c.req.path.replace(/^\/[^/]+/, ''));
      if (fault?.delay) await wait(fault.delay);
      if (fault?.status || fault?.code) {
        const envelope = { code: fault.code ?? 'K-000001', message: fault.message ?? '系统繁忙，请稍后再试' };
        return c.json(envelope, (fault.status ?? 200) as 200);
      }
      const token = (c.req.header('authorization') ?? '').replace(/^Bearer\s*/, '').trim();
      const isJson = (c.req.header('content-type') ?? '').includes('json');
      const text = isJson && method !== 'GET' ? await c.req.text() : '';
      let body: unknown;
      try {
        body = text ? JSON.parse(text) : {};
      } catch {
        return c.json({ code: 'K-000009', message: '请求格式错误' }, 400);
      }
      const [status, envelope] = await answer(shop, route, {
        shop,
        body,
        params: c.req.param(),
        query: c.req.query(),
        token,
        customer: token ? shop.customers.byToken(token) : undefined,
        form: () => c.req.formData(),
      });
      return c.json(envelope, status as 200);
    });
  }
  app.all('*', (c) => c.json({ code: 'K-000404', message: '该功能暂未开放' }, 404));
  app.onError((error, c) => {
    console.error(`${c.req.method} ${c.req.path}`, error);
    return c.json({ code: 'K-000001', message: '系统异常' }, 500);
  });
  return app;
}

/** The whole demo shop on one port: the client, its back-end, and the web pages that the client shows. */
export function createServer(shop: Shop, { clientDir, operator }: ServerOptions = {}): Hono {
  const app = new Hono();
  app.use(
    cors({
      origin: '*',
      allowHeaders: ['authorization', 'content-type', 'distribute-channel', 'accept'],
      allowMethods: ['GET', 'POST', 'PUT', 'DELETE', 'PATCH', 'HEAD', 'OPTIONS'],
      exposeHeaders: ['Date'],
      maxAge: 600,
    }),
  );
  app.use(compress());
  app.use(bodyLimit({ maxSize: 8 * 1024 * 1024 }));
  app.route('/bff', api(shop, areas));
  app.route('/data-api', api(shop, dataAreas));
  app.route('/', webPages(shop));
  if (operator) app.route('/operator', operatorPages(shop));
  if (clientDir && existsSync(clientDir)) {
    app.use(
      '*',
      serveStatic({
        root: clientDir,
        onFound: (path, c) => {
          // Scripts and assets carry a hash of their content in their names; the page itself must stay fresh.
          c.header('Cache-Control', path.endsWith('.html') ? 'no-cache' : 'public, max-age=31536000, immutable');
        },
      }),
    );
  }
  return app;
}
