/*
 * Two journeys of a distributor through the material circle. One shares a material whose pictures
 * can't all be loaded, the other opens and closes the poster of a recommended goods. Both announce
 * the 404 of the missing picture through expectErrors before the app opens, as that failure is
 * part of the scene.
 */
import { accounts } from '../demo/accounts';
import { expect, test } from './journey';

test('a distributor posts a material, without the picture that is gone', async ({ page, shop, remember, open, goTo, expectErrors }) => {
  expectErrors(/404.*\/pic\/gone/);
  shop.switches.popups = false;
  await remember(accounts.distributor.phone);
  await open();
  await goTo('MaterialCircle');
  const material = page.getByRole('article').filter({ hasText: '聚氨酯活塞' });
  await material.getByRole('button', { name: '分享到朋友圈' }).click();
  await page.getByRole('button', { name: '分享至朋友圈' }).click();
  await expect(page.getByText('2张图片已保存，1张保存失败')).toBeVisible();

  // The choice of pictures changes after the partial failure, and the second sharing has to
  // deliver two files.
  await page.getByRole('checkbox', { name: '图片 2' }).click();
  // Listening starts after the first sharing, so nothing from that round is counted.
  const downloads: string[] = [];
  page.on('download', (download) => downloads.push(download.suggestedFilename()));
  await page.getByRole('button', { name: '分享至朋友圈' }).click();
  await page.getByRole('button', { name: '立即分享' }).click();
  await expect.poll(() => downloads).toHaveLength(2);
});

test('whoever closes the poster of a recommended goods is back at the materials', async ({ page, shop, remember, open, goTo, expectErrors }) => {
  expectErrors(/404.*\/pic\/gone/);
  shop.switches.popups = false;
  await remember(accounts.distributor.phone);
  await open();
  await goTo('MaterialCircle');
  await page.getByText(/^分享赚/).first().click();
  const poster = page.getByRole('button', { name: '图文分享' });
  await poster.click();
  await page.getByRole('button', { name: '关闭' }).click();
  // The share dialog has to go along with the poster, not come back from under it.
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(poster).toBeHidden();
});
