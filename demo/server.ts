import { serveStatic } from '@hono/node-server/serve-static';
import { Hono } from 'hono';
import { bodyLimit } from 'hono/body-limit';
import { compress } from 'hono/compress';
import { cors } from 'hono/cors';
import { existsSync } from 'node:fs';
import { setTimeout as wait } from 'node:timers/promises';

import { pathsOf } from './areas';
import { operatorPages } from './operator';
import { webPages } from './pages';
import { Refusal, type Call, type Paths, type Route } from './route';
import type { Shop } from './shop';

interface ServerOptions {
  /** Folder of the built client; without it only the back-end answers. */
  clientDir?: string;
  /** Where the operator finds the client, if not here. */
  clientUrl?: string;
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
    return [200, { code: error.code, message: error.message, context: null }];
  }
}

const isPlain = (value: unknown): value is object => typeof value === 'object' && value !== null && Object.getPrototypeOf(value) === Object.prototype;

/** Missing fields are sent as null, those too that only other entries of a list have. */
function withNulls(_key: string, value: unknown): unknown {
  if (value === undefined) return null;
  if (!Array.isArray(value) || !value.every(isPlain)) return value;
  const fields = Object.fromEntries(value.flatMap(Object.keys).map((field) => [field, null]));
  return value.map((entry) => ({ ...fields, ...entry }));
}

/** Sorts an exact path before one with a placeholder in its place. */
const byExactness = ([a]: [string, Route], [b]: [string, Route]): number => {
  const [first, second] = [a, b].map((path) => path.replace(/:\w+/g, '\uffff'));
  return first! < second! ? -1 : 1;
};

/** An API of the shop: one Hono route for each path of its areas, answering in the client's envelope. */
export function api(shop: Shop, paths: Paths): Hono {
  const app = new Hono();
  const send = (envelope: object, status = 200) =>
    new Response(JSON.stringify(envelope, withNulls), { status, headers: { 'content-type': 'application/json' } });
  for (const [name, route] of Object.entries(paths).sort(byExactness)) {
    const [method, path] = name.replace(/\/$/, '').split(' ') as [string, string];
    app.on(method, [path, `${path}/`], async (c) => {
      const fault = shop.takeFault(method, c.req.path.replace(/^\/[^/]+/, ''));
      if (fault?.delay) await wait(fault.delay);
      if (fault?.status || fault?.code) {
        return send({ code: fault.code ?? 'K-000001', message: fault.message ?? '系统繁忙，请稍后再试' }, fault.status);
      }
      const token = (c.req.header('authorization') ?? '').replace(/^Bearer\s*/, '').trim();
      const isJson = (c.req.header('content-type') ?? '').includes('json');
      const text = isJson && method !== 'GET' ? await c.req.text() : '';
      let body: unknown;
      try {
        body = (text ? JSON.parse(text) : null) ?? {};
      } catch {
        return send({ code: 'K-000009', message: '请求格式错误' }, 400);
      }
      const [status, envelope] = await answer(shop, route, {
        shop,
        body,
        params: c.req.param() as Record<string, string>,
        query: c.req.query(),
        token,
        customer: token ? shop.customers.byToken(token) : undefined,
        form: () => c.req.formData(),
      });
      return send(envelope, status);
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
export function createServer(shop: Shop, { clientDir, clientUrl, operator }: ServerOptions = {}): Hono {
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
  app.route('/bff', api(shop, pathsOf('paths')));
  app.route('/data-api', api(shop, pathsOf('dataPaths')));
  app.route('/', webPages(shop));
  if (operator) app.route('/operator', operatorPages(shop, clientUrl));
  if (clientDir && existsSync(clientDir)) {
    app.use(
      '*',
      serveStatic({
        root: clientDir,
        precompressed: true,
        onFound: (path, c) => {
          // Scripts and assets carry a hash of their content in their names; the page itself must stay fresh.
          c.header('Cache-Control', /\.html(\.\w+)?$/.test(path) ? 'no-cache' : 'public, max-age=31536000, immutable');
        },
      }),
    );
  }
  // Clients served elsewhere ask here for the time.
  app.get('/', (c) => c.text('Kestrova demo shop'));
  return app;
}
