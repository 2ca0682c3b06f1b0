/*
 * Visits stores as a newcomer: finding one by region, looking at its papers, following it and
 * buying from it, then meeting stores that do not open. The first test stays in the page
 * throughout, and its later steps rest on the store chosen earlier. The second makes the shop fail
 * once to tell a passing failure from a closed store.
 */
import { accounts } from '../demo/accounts';
import { expect, test } from './journey';

test.beforeEach(({ shop }) => {
  Object.assign(shop.switches, { popups: false, goodsRows: false });
});

test("a buyer finds a store by its region, sees its licences, follows it and fills the purchase list from its goods", async ({ page, remember, open, goTo }) => {
  await remember(accounts.newcomer.phone);
  await open();
  await goTo('StoreList');
  await page.getByRole('button', { name: '筛选' }).click();
  await page.getByRole('tab', { name: '河北省' }).click();
  await page.getByRole('checkbox', { name: '唐山市' }).click();
  await page.getByRole('button', { name: '确定' }).click();
  // The filter must also drop stores of other regions; finding the one from 唐山市 would not show
  // that.
  await expect(page.getByRole('link', { name: '京南预拌混凝土' })).toHaveCount(0);
  await page.getByRole('link', { name: '磐石水泥旗舰店' }).click();
  // The greeting goes on after these words, hence the pattern. It covers the store and has to be
  // closed before the tabs can be pressed.
  await page.getByRole('dialog', { name: /^欢迎光临/ }).getByRole('button', { name: '关闭' }).click();

  await page.getByRole('tab', { name: '店铺档案' }).click();
  await page.getByRole('tab', { name: '企业自传资质' }).click();
  await page.getByRole('button', { name: '查看图片 3' }).click();
  const preview = page.getByRole('dialog', { name: '查看图片' });
  // The preview opens at the picture that was pressed, the third of five, not at the first.
  await expect(preview.getByText('3/5')).toBeVisible();
  await preview.getByRole('button', { name: '关闭' }).click();
  await page.getByRole('button', { name: '返回' }).click();
  await page.getByRole('button', { name: '关注' }).click();
  await expect(page.getByRole('button', { name: '已关注' })).toBeVisible();

  await page.getByRole('button', { name: '搜索本店商品' }).click();
  await page.getByRole('searchbox').fill('袋装');
  await page.getByRole('button', { name: '搜本店' }).click();
  const goods = page.getByRole('article').filter({ hasText: 'II级粉煤灰 袋装' });
  await expect(goods).toBeVisible();
  await page.getByRole('button', { name: '分类' }).click();
  await page.getByRole('button', { name: '粉煤灰' }).click();
  // Waits until the list has changed to the chosen category, so that the presses below meet the
  // final list.
  await expect(page.getByRole('article').filter({ hasText: '水泥' })).toHaveCount(0);
  await goods.getByRole('button', { name: '增加' }).click();
  await goods.getByRole('button', { name: '增加' }).click();
  // Counts kinds, not pieces: two presses on one article give 1 here and 数量 2 in the list.
  await page.getByRole('button', { name: '购物车，1种商品' }).click();
  await expect(page.getByRole('checkbox', { name: '选择 II级粉煤灰 袋装' })).toBeVisible();
  await expect(page.getByRole('button', { name: '数量 2' })).toBeVisible();
});

test('a closed store leads home; one that is only out of reach opens at the next try', async ({ page, shop, remember, open, goTo, expectErrors }) => {
  expectErrors(/500/);
  await remember(accounts.newcomer.phone);
  await open();
  // Fails the first request alone, so the retry below gets a real answer.
  shop.faults.push({ path: '/store/storeInfo', status: 500, times: 1 });
  await goTo('StoreMain', { storeId: 1006 });
  await page.getByRole('button', { name: '重试' }).click();
  await expect(page.getByText('自营钢材直供')).toBeVisible();

  await goTo('StoreMain', { storeId: 1013 });
  // A closed store offers no retry, just the way home, and its name must be gone after that.
  await page.getByRole('dialog', { name: '店铺异常' }).getByRole('button', { name: '去商城首页' }).click();
  await expect(page.getByRole('tab', { name: '首页' })).toBeVisible();
  await expect(page.getByText('老城建材经营部')).toBeHidden();
});
