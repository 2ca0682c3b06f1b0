import { serve } from '@hono/node-server';
import { expect, test as base, type Page } from '@playwright/test';
import { existsSync } from 'node:fs';
import type { AddressInfo } from 'node:net';
import { join } from 'node:path';

import { cache } from '../core/cache';
import type { MsgEvents } from '../core/msg';
import { customerNamed } from '../demo/accounts';
import { PurchaseList, purchases } from '../demo/areas/purchase/list';
import type { Customer } from '../demo/customers';
import { loginRecord } from '../demo/login-record';
import { createServer } from '../demo/server';
import { Shop } from '../demo/shop';

/** A development build of the client: with the "Kit" page, and with React's warnings as console errors. */
export const workshop = process.env.WORKSHOP_DIR || join(__dirname, '../build/kit');

interface Bus {
  emit: (name: string, ...args: readonly unknown[]) => void;
}

interface Journey {
  /** Folder of the built client. */
  client: string;
  /** A fresh shop; what a test changes here, the client meets at its next request. */
  shop: Shop;
  /** Console errors that this journey brings about on purpose. */
  expectErrors: (pattern: RegExp) => void;
  /** Makes the client start as a customer who has logged in before. */
  remember: (phone: string) => Promise<Customer>;
  /** Opens the client at its start, and waits until something can be pressed. */
  open: () => Promise<void>;
  /** Puts an event on the client's message bus. */
  emit: <K extends keyof MsgEvents>(name: K, ...args: MsgEvents[K]) => Promise<void>;
  /** Opens a page of the client by its route name. */
  goTo: (routeName: string, params?: Record<string, unknown>) => Promise<void>;
}

/** A test of a person's way through the client: a shop of its own, and no error unseen. */
export const test = base.extend<Journey>({
  client: [process.env.CLIENT_DIR || join(__dirname, '../dist'), { option: true }],
  shop: async ({ client }, use) => {
    if (!existsSync(client)) throw new Error(`No built client in ${client}; "npm test" makes both.`);
    let answer: (request: Request) => Response | Promise<Response> = () => new Response(null, { status: 503 });
    const server = serve({ fetch: (request: Request) => answer(request), port: 0, hostname: '127.0.0.1' });
    await new Promise((ready) => server.once('listening', ready));
    const { port } = server.address() as AddressInfo;
    const shop = new Shop({ baseUrl: `http://localhost:${port}` });
    // Journeys fill the list themselves.
    purchases.set(customerNamed(shop, 'buyer'), new PurchaseList());
    answer = createServer(shop, { clientDir: client, operator: true }).fetch;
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
  remember: async ({ page, shop }, use) => {
    await use(async (phone) => {
      const customer = shop.customers.byAccount(phone)!;
      const record = JSON.stringify(loginRecord(shop, customer));
      // Any page of the client's origin will do.
      await page.goto(`${shop.baseUrl}/operator`);
      await page.evaluate(([key, text]) => localStorage.setItem(key!, text!), [cache.LOGIN_DATA, record]);
      return customer;
    });
  },
  open: async ({ page, shop, expectErrors: _watch }, use) => {
    await use(async () => {
      // A development build looks for the bundler that made it.
      await page.routeWebSocket(/./, () => {});
      await page.goto(shop.baseUrl);
      await page.locator('[role=tab], [role=button]').first().waitFor();
    });
  },
  emit: async ({ page }, use) => {
    await use((name, ...args) =>
      page.evaluate(([event, payload]) => (window as unknown as { msg: Bus }).msg.emit(event, ...payload), [name, args] as const),
    );
  },
  goTo: async ({ emit }, use) => {
    await use((routeName, params) => emit('router: goToNext', { routeName, ...params }));
  },
});

/** Fills in the login form, be it a page or a dialog, which also asks to accept the shop's terms. */
export async function logIn(page: Page, phone: string, password: string): Promise<void> {
  await page.getByPlaceholder('请输入手机号').fill(phone);
  const terms = page.getByRole('checkbox', { name: '同意条款' });
  if (await terms.isVisible()) await terms.setChecked(true);
  await page.getByPlaceholder('请输入密码').fill(password);
  await page.getByPlaceholder('请输入密码').press('Enter');
}

export { expect };
