import type { Page } from '@playwright/test';

import { cache } from '../core/cache';
import { accounts } from '../demo/accounts';
import { loginRecord } from '../demo/login-record';
import type { Shop } from '../demo/shop';
import { expect, test } from './journey';

test.beforeEach(({ shop }) => {
  shop.switches.popups = false;
});

const buyerOf = (shop: Shop) => shop.customers.byAccount(accounts.buyer.phone)!;

/** Starts the client as someone who has logged in before. */
const rememberBuyer = (page: Page, shop: Shop) =>
  page.addInitScript(([key, record]) => localStorage.setItem(key!, record!), [cache.LOGIN_DATA, JSON.stringify(loginRecord(shop, buyerOf(shop)))]);

const goods = (page: Page, name: string | RegExp) => page.getByRole('link', { name });
const list = (page: Page, kinds: number) => page.getByRole('button', { name: `购物车，${kinds}种商品` });
/** Beside the goods' own press area. */
const addButton = (page: Page, name: string) => goods(page, name).locator('xpath=..').getByRole('button', { name: '加入购物车' });

test('a visitor finds goods by a word, narrows them down, logs in and puts a chosen one on the list', async ({ page, shop, open }) => {
  await open();
  await page.getByRole('button', { name: '搜索' }).first().click();
  await expect(page.getByText('暂无搜索记录')).toBeVisible();
  await page.getByRole('searchbox').fill('骨料');
  await page.getByRole('searchbox').fill('水泥');
  await page.getByRole('button', { name: '42.5', exact: true }).click();
  await expect(goods(page, /普通硅酸盐水泥 散装/)).toBeVisible();

  await page.getByRole('button', { name: '筛选' }).click();
  await page.getByRole('checkbox', { name: '固蓝' }).click();
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.getByText('没有搜到任何商品')).toBeVisible();
  await page.getByRole('button', { name: '筛选' }).click();
  await page.getByRole('button', { name: '重置' }).click();
  await page.getByRole('checkbox', { name: '磐石' }).click();
  await page.getByRole('button', { name: '确定' }).click();

  const { sharedSteps } = shop.catalog.special;
  await addButton(page, sharedSteps.goodsInfoName).click();
  const login = page.getByRole('dialog', { name: '登录' });
  await login.getByPlaceholder('请输入手机号').fill(accounts.buyer.phone);
  await login.getByRole('checkbox', { name: '同意条款' }).setChecked(true);
  await login.getByPlaceholder('请输入密码').fill(shop.password);
  await login.getByPlaceholder('请输入密码').press('Enter');
  await expect.poll(() => shop.pageViews.map(({ url }) => url)).toContain('GoodsDetail');
});
