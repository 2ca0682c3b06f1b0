/*
 * Follows the ways by which goods are found: search with a filter, categories with sorting, and a
 * list that fails to load or belongs to a buyer with a full purchase list. The tests work through
 * the page and use the demo shop beside it to plant faults, fill the list and look up names.
 * Whatever must hold from the first load, such as a remembered login or a planted fault, is set up
 * before the shop is opened.
 */
import type { Page } from '@playwright/test';

import { accounts } from '../demo/accounts';
import { purchases } from '../demo/areas/purchase/list';
import { expect, test } from './journey';

test.beforeEach(({ shop }) => {
  shop.switches.popups = false;
});

const goods = (page: Page, name: string | RegExp) => page.getByRole('link', { name });
/**
 * The number is that of kinds on the purchase list, not of pieces.
 */
const list = (page: Page, kinds: number) => page.getByRole('button', { name: `购物车，${kinds}种商品` });
/**
 * Starts from the article that contains the name, since each goods in a list has a button with the
 * same label.
 */
const addButton = (page: Page, name: string) =>
  page.getByRole('article').filter({ hasText: name }).getByRole('button', { name: '加入购物车' });

test('a visitor finds goods by a word, narrows them down, logs in and puts a chosen one on the list', async ({ page, shop, open }) => {
  const { sharedSteps } = shop.catalog.special;
  await open();
  await page.getByRole('button', { name: '搜索' }).first().click();
  await expect(page.getByText('暂无搜索记录')).toBeVisible();
  await page.getByRole('searchbox').fill('水泥');
  // Picks the word itself with exact, as longer names that contain 水泥 would match too.
  await page.getByRole('button', { name: '水泥', exact: true }).first().click();
  await expect(goods(page, '水泥物理性能检测')).toBeVisible();

  await page.getByRole('button', { name: '筛选' }).click();
  await page.getByRole('checkbox', { name: '磐石' }).click();
  await page.getByRole('button', { name: '确定' }).click();
  // The goods seen a moment ago must vanish, which proves that the filter was applied to the list.
  await expect(goods(page, '水泥物理性能检测')).toBeHidden();

  // The visitor isn't logged in yet, so this click brings up the login dialog instead of the
  // specifications.
  await addButton(page, sharedSteps.goodsInfoName).click();
  const login = page.getByRole('dialog', { name: '登录' });
  await login.getByPlaceholder('请输入手机号').fill(accounts.buyer.phone);
  await login.getByRole('checkbox', { name: '同意条款' }).setChecked(true);
  await login.getByPlaceholder('请输入密码').fill(shop.password);
  await login.getByPlaceholder('请输入密码').press('Enter');
  // The goods itself has opened over the list.
  await expect(login).toBeHidden();
  // The list's own button being hidden shows that the goods page lies over it.
  await expect(addButton(page, sharedSteps.goodsInfoName)).toBeHidden();
  await page.getByRole('button', { name: '返回' }).click();

  // The same button again, now with a login: this time it leads to the choice of a specification.
  await addButton(page, sharedSteps.goodsInfoName).click();
  await page.getByRole('radio', { name: '25kg' }).click();
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.getByText('加入成功')).toBeVisible();
  await expect(list(page, 1)).toBeVisible();
});

test('a buyer comes by the categories, sorts by price, and searches the whole shop from there', async ({ page, shop, remember, open, goTo }) => {
  await remember(accounts.buyer.phone);
  await open();
  await goTo('AllList');
  await page.getByRole('tab', { name: '建筑材料' }).click();
  await page.getByRole('button', { name: '碎石' }).click();
  await expect(goods(page, shop.catalog.special.oneSpec.goodsInfoName)).toBeVisible();

  // Takes the first amount after ￥ in each link, so "￥ 12.50" becomes 12.5. A link without a price
  // makes this throw, so it suits only a page whose links are all goods.
  const prices = async () => (await page.getByRole('link').allInnerTexts()).map((text) => Number(/￥\s*([\d.]+)/.exec(text)![1]));
  const byPrice = page.getByRole('button', { name: '排序' });
  await byPrice.click();
  // Compares each price with the one before it; the first has none and passes. Equal neighbours
  // are fine, so 3, 3, 8 counts as rising. Polling gives the list time to reload after the click.
  await expect.poll(async () => (await prices()).every((price, at, all) => !at || all[at - 1]! <= price)).toBe(true);
  await byPrice.click();
  // The second click on the same button turns the order round, so prices must now fall or stay
  // equal.
  await expect.poll(async () => (await prices()).every((price, at, all) => !at || all[at - 1]! >= price)).toBe(true);

  await page.getByRole('button', { name: '搜索商品' }).click();
  await page.getByRole('searchbox').fill('充电桩');
  await page.getByRole('searchbox').press('Enter');
  // These goods are found although the search started from the 碎石 category, so the category
  // doesn't limit it.
  await expect(goods(page, shop.catalog.special.snapUp.goodsInfoName)).toBeVisible();
  // The search button now carries the current word in its name.
  await page.getByRole('button', { name: '搜索商品，充电桩' }).click();
  await page.getByRole('searchbox').fill('');
  // Emptying the box brings back the earlier searches. Here exact matters, because the search
  // button's name contains the same word.
  await expect(page.getByRole('button', { name: '充电桩', exact: true })).toBeVisible();
});

test('goods that do not load are no empty shelf, and come with the next try', async ({ page, shop, open, goTo, expectErrors }) => {
  expectErrors(/500/);
  // Fails the first request for the list only, so the retry below gets a real answer.
  shop.faults.push({ path: '/goods/spuListFront', status: 500, times: 1 });
  await open();
  await goTo('GoodsListWithoutBottom', { queryString: '砂', showGoBack: true });
  await expect(page.getByText('加载失败，请稍后重试')).toBeVisible();
  // A failed load must not be passed off as a search without results.
  await expect(page.getByText('没有搜到任何商品')).toBeHidden();
  await page.getByRole('button', { name: '重试' }).click();
  await expect(goods(page, '天然河砂')).toBeVisible();
});

test('a full purchase list takes no other kind, and says so', async ({ page, shop, remember, open, goTo }) => {
  const buyer = await remember(accounts.buyer.phone);
  // Leaves out everything with 碎石 in its name, because that is the goods the test will try to add:
  // it has to be a new kind for the limit to apply.
  const skus = shop.catalog.articles.flatMap(({ goodsInfos }) => goodsInfos).filter(({ goodsInfoName }) => !goodsInfoName.includes('碎石'));
  // Exactly 50 kinds, the most that the list takes; the check of the badge below fails if the
  // catalogue yields fewer.
  purchases.of(buyer).add(skus.slice(0, 50).map(({ goodsInfoId }) => ({ goodsInfoId, num: 1 })));
  await open();
  await goTo('GoodsListWithoutBottom', { queryString: '碎石', showGoBack: true });
  await expect(list(page, 50)).toBeVisible();
  await addButton(page, shop.catalog.special.oneSpec.goodsInfoName).click();
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.getByText('购物车容量达到50种上限！')).toBeVisible();
  // The refused goods may not show in the count either.
  await expect(list(page, 50)).toBeVisible();
});
