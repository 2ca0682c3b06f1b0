/*
 * One journey through a distributor's own shop: goods are added, dragged into another order,
 * removed and shared, until the distributor is forbidden and the shop closes. Each change made on
 * the page is compared with the shelf kept in the demo shop, read anew each time. Covered pages
 * stay in the document, so the helper for buttons only looks at visible ones.
 */
import type { Page } from '@playwright/test';

import { accounts } from '../demo/accounts';
import { forbid } from '../demo/areas/distribution/distributors';
import { ownShops } from '../demo/areas/own-shops/shelves';
import { expect, test } from './journey';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).filter({ visible: true });

/** Holds the row of a goods until it can be moved, and drops it on another one. */
async function drag(page: Page, from: string, to: string): Promise<void> {
  // Takes hold 60 pixels from the left edge at half height: a row at x 0, y 200 with a height of
  // 80 gives the point 60, 240. The name must fit exactly one visible row.
  const middle = async (name: string) => {
    const { x, y, height } = (await page.getByRole('listitem').filter({ hasText: name }).boundingBox())!;
    return [x + 60, y + height / 2] as const;
  };
  // Both points are measured before the mouse goes down, as the rows may shift once one is held.
  const target = await middle(to);
  const [x, y] = await middle(from);
  await page.mouse.move(x, y);
  await page.mouse.down();
  // The row lies above the others from then on.
  await expect(page.getByRole('listitem').filter({ hasText: from }).locator('..')).toHaveCSS('z-index', '1');
  // Four steps send moves along the way, as a hand would, instead of one jump to the target.
  await page.mouse.move(...target, { steps: 4 });
  await page.mouse.up();
}

test('a distributor fills and sorts the own shop, and shares it and its goods', async ({ page, shop, remember, open, goTo }) => {
  shop.switches.popups = false;
  const owner = await remember(accounts.distributor.phone);
  // A function and not a list, so that each call reads the present shelf and polling can see it
  // change.
  const names = () => ownShops.of(owner).map((id) => shop.catalog.sku(id)!.goodsInfoName);
  const before = names();
  await open();
  await goTo('DistributionShopIndex');
  await expect(page.getByRole('heading', { name: '林晓梅的建材小店' })).toBeVisible();

  await button(page, '选品').click();
  await button(page, '搜索商品').click();
  await page.getByRole('searchbox').fill('软管');
  await page.getByRole('searchbox').press('Enter');
  const added = page.getByRole('article').filter({ hasText: '泵车末端软管' });
  await added.getByRole('button', { name: '加入店铺' }).click();
  await expect(added.getByRole('button', { name: '从店铺删除' })).toBeVisible();
  // New goods go to the end of the shelf. The changed button was awaited first, so the shelf can
  // be read without polling.
  expect(names()).toEqual([...before, '泵车末端软管 3米']);
  await button(page, '返回').click();

  await button(page, '编辑').click();
  await drag(page, before[2]!, before[0]!);
  // The third goods is dropped on the first: A, B, C becomes C, A, B, and the rest keeps its
  // order.
  await expect.poll(names).toEqual([before[2], before[0], before[1], ...before.slice(3), '泵车末端软管 3米']);
  await page.getByRole('listitem').filter({ hasText: before[0]! }).getByRole('button', { name: '删除' }).click();
  await expect.poll(names).not.toContain(before[0]);
  await button(page, '返回').click();
  const rows = page.getByRole('article').filter({ visible: true });
  // With A deleted, C and B must lead the shop page too, not just the page for editing.
  await expect(rows.first()).toContainText(before[2]!);
  await expect(rows.nth(1)).toContainText(before[1]!);

  await rows.first().getByText(/^分享赚/).click();
  await button(page, '图文分享').click();
  const saved = page.waitForEvent('download');
  await button(page, '保存到相册').click();
  await saved;
  await button(page, '关闭').last().click();
  await button(page, '取消分享').click();
  await button(page, '分享店铺').click();
  await expect(page.getByText('林晓梅的店铺')).toBeVisible();
  await button(page, '关闭').last().click();

  // The ban is set in the shop while the page is open, so it only shows with the next step the
  // distributor takes.
  forbid(owner, '违规推广');
  await button(page, '编辑').click();
  const ban = page.getByRole('dialog', { name: '您的店铺已被禁用' }).filter({ visible: true });
  await expect(ban).toContainText('违规推广');
  await button(page, '关闭').last().click();
  // The shop itself is closed as well, and says so where it is still there.
  await expect(async () => {
    // The notice can come up again while the shop closes, so each round clears it first. The short
    // time limits let a failed round end quickly and be tried again.
    if (await ban.isVisible()) await button(page, '关闭').last().click({ timeout: 1000 });
    await expect(page.getByText('店铺精选')).toBeHidden({ timeout: 1000 });
  }).toPass();
});
