import { serve } from '@hono/node-server';
import { expect, test as base } from '@playwright/test';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';

import { createServer } from '../demo/server';
import { Shop } from '../demo/shop';

interface Journey {
  /** A fresh shop; what a test changes here, the client meets at its next request. */
  shop: Shop;
  /** Console errors that this journey brings about on purpose. */
  expectErrors: (pattern: RegExp) => void;
  /** Opens the client at its start. */
  open: () => Promise<void>;
  /** Opens a page of the client by its route name. */
  goTo: (routeName: string, params?: Record<string, unknown>) => Promise<void>;
}

/** A test of a person's way through the client: a shop of its own, and no error unseen. */
export const test = base.extend<Journey>({
  shop: async ({}, use) => {
    let answer: (request: Request) => Response | Promise<Response> = () => new Response(null, { status: 503 });
    const server = serve({ fetch: (request: Request) => answer(request), port: 0, hostname: '127.0.0.1' });
    await new Promise((ready) => server.once('listening', ready));
    const { port } = server.address() as AddressInfo;
    const shop = new Shop({ baseUrl: `http://localhost:${port}` });
    answer = createServer(shop, { clientDir: process.env.CLIENT_DIR || join(__dirname, '../dist'), operator: true }).fetch;
    await use(shop);
    server.close();
  },
  expectErrors: async ({ page }, use) => {
    const allowed: RegExp[] = [];
    const errors: string[] = [];
    page.on('pageerror', (error) => errors.push(`uncaught: ${error.stack ?? error.message}`));
    page.on('console', (message) => {
      if (message.type() === 'error') errors.push(`${message.text()} ${message.location().url}`);
    });
    await use((pattern) => allowed.push(pattern));
    expect(errors.filter((error) => !allowed.some((pattern) => pattern.test(error)))).toEqual([]);
  },
  open: async ({ page, shop, expectErrors: _watch }, use) => {
    await use(async () => {
      await page.goto(shop.baseUrl);
    });
  },
  goTo: async ({ page }, use) => {
    await use((routeName, params = {}) =>
      page.evaluate(
        (payload) => (window as unknown as { msg: { emit: (name: string, payload: object) => void } }).msg.emit('router: goToNext', payload),
        { routeName, ...params },
      ),
    );
  },
});

export { expect };
