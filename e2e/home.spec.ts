/*
 * Checks what the home page shows and where it leads: popups, services, goods icons, a decorated
 * page and the data tab. Three tests make a request fail first, through a fault queued in the shop
 * or an aborted route, and then press the retry button to see the content arrive. Apart from the
 * popup test, each one switches popups off before it opens the client.
 */
import type { Route } from '@playwright/test';

import { accounts } from '../demo/accounts';
import { expect, test } from './journey';

test('popups lead to their goods, come one after the other and stay away from the next visit', async ({ page, remember, open, goTo }) => {
  await remember(accounts.buyer.phone);
  await open();
  const popup = page.getByRole('dialog', { name: '活动广告' });
  await popup.getByRole('button', { name: '查看活动' }).click();
  await expect(page.getByText('水性脱模剂').first()).toBeVisible();
  await page.getByRole('button', { name: '返回' }).click();
  await popup.getByRole('button', { name: '关闭' }).click();
  await expect(popup).toBeHidden();

  await goTo('GroupOrderList');
  // The locator is looked up anew for each click, so the second press meets the popup that has
  // followed the first.
  await popup.getByRole('button', { name: '关闭' }).click();
  await popup.getByRole('button', { name: '关闭' }).click();
  await expect(popup).toBeHidden();
  await page.getByRole('button', { name: '返回' }).click();

  // A reload drops what the page held in memory, so popups that stay away now must have been
  // remembered elsewhere. The TOP1 link is awaited first, because toBeHidden would pass at once on
  // a page that is still empty.
  await page.reload();
  await expect(page.getByRole('link', { name: /TOP1/ }).first()).toBeVisible();
  await expect(popup).toBeHidden();
});

test('a visitor logs in on the way to a service, then finds goods by a home icon', async ({ page, shop, open }) => {
  shop.switches.popups = false;
  await open();
  await page.getByRole('button', { name: '移动商城' }).click();
  await page.getByPlaceholder('请输入手机号').fill(accounts.buyer.phone);
  await page.getByRole('checkbox', { name: '同意条款' }).setChecked(true);
  await page.getByPlaceholder('请输入密码').fill(shop.password);
  await page.getByPlaceholder('请输入密码').press('Enter');

  const site = page.frameLocator('iframe[title=移动商城]');
  await site.getByRole('link', { name: '采购指南' }).click();
  await expect(site.getByRole('heading', { name: '采购指南' }).first()).toBeVisible();
  // Moves through the history that the page shares with its frame: the first step undoes the
  // navigation inside the frame, the second leaves the mall for the home page.
  const back = () => page.evaluate(() => window.history.back());
  await back();
  await expect(site.getByText('建材与商砼，一站配齐。')).toBeVisible();
  await back();

  await page.getByRole('button', { name: '共享新能源' }).click();
  await expect(page.getByRole('tab', { name: '清洁能源', selected: true })).toBeVisible();
  await page.getByRole('tab', { name: '建筑材料' }).click();
  await page.getByRole('button', { name: '水泥' }).click();
  await expect(page.getByRole('link', { name: /水泥/ }).first()).toBeVisible();
});

test('a home page that could not be loaded says so, and comes when asked again', async ({ page, shop, open }) => {
  shop.switches.popups = false;
  // With `times: 1` the fault is spent on the first request, so 重试 gets the real answer. Until
  // then the service buttons must still show beside the message.
  shop.faults.push({ path: '/showcase/appIndex', times: 1, code: 'K-010001', message: '系统维护中' });
  await open();
  await expect(page.getByText('系统维护中')).toBeVisible();
  await expect(page.getByRole('button', { name: '数智商砼' })).toBeVisible();
  await page.getByRole('button', { name: '重试' }).click();
  await expect(page.getByRole('link', { name: /TOP1/ }).first()).toBeVisible();
});

test('a decorated page loads when tried again, puts goods on the list and opens others', async ({ page, shop, open, goTo, expectErrors }) => {
  shop.switches.popups = false;
  expectErrors(/ERR_FAILED/);
  // Kept in a constant because unroute has to be given the same handler that route was.
  const isOffline = (route: Route) => route.abort();
  await page.route('**/vexor/**', isOffline);
  await open();
  await expect(page.getByRole('button', { name: '搜索' })).toBeVisible();
  await goTo('PageLink', { pageType: 'article', pageCode: 'spring' });
  await expect(page.getByText('网页加载失败')).toBeVisible();
  await page.unroute('**/vexor/**', isOffline);
  await page.getByRole('button', { name: '重试' }).click();
  await expect(page.getByRole('heading', { name: '建材采购节' })).toBeVisible();
  const content = page.frameLocator('iframe');
  await content.getByRole('button', { name: /^加入采购单/ }).first().click();
  await expect(page.getByText('加入成功')).toBeVisible();
  await content.getByRole('button', { name: '全部商品' }).click();
  // This button lies outside the frame, so its count of 1 shows that the press inside the frame
  // has reached the client.
  await expect(page.getByRole('button', { name: '购物车，1种商品' })).toBeVisible();
});

test('the data tab shows what it got, and asks again for what it did not', async ({ page, shop, open, expectErrors }) => {
  // The pattern can match the address of the failed request, since the fixture appends the
  // message's source url to its text.
  expectErrors(/searchSummary/);
  shop.switches.popups = false;
  shop.faults.push({ path: '/appData/searchSummary', times: 1, status: 500 });
  await open();
  await page.getByRole('tab', { name: '数据' }).click();
  // Company and chart are checked before the retry: one failed request must not keep the other
  // parts of the tab from showing.
  await expect(page.getByText('北京燕北混凝土有限公司')).toBeVisible();
  await expect(page.frameLocator('iframe').getByRole('heading', { name: '月度成交' })).toBeVisible();
  await page.getByRole('button', { name: '加载失败，点击重试' }).click();
  await expect(page.getByText('3472')).toBeVisible();
});
