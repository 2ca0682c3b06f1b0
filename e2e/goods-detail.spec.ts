/*
 * Tests the page of a single goods: buying with a login on the way, a sale that starts while the
 * page is open, and loads that fail or answer late. What the page sends on to the order
 * confirmation is read from the demo's staged purchase, and coupons from the customer's record.
 * Timing matters in two tests: one sets a sale to begin a few seconds ahead, the other holds back
 * an answer until the buyer has left the page.
 */
import { accounts, customerNamed } from '../demo/accounts';
import { staged } from '../demo/areas/checkout/staged';
import { beginAt } from '../demo/areas/pre-sales/desk';
import { expect, logIn, test } from './journey';

test.beforeEach(({ shop }) => {
  shop.switches.popups = false;
});

test('a visitor comes from a list, logs in on the goods, keeps it, takes a coupon and buys another SKU', async ({ page, shop, open, goTo }) => {
  // Only looks the customer up, without logging in, as the login is to happen on the page.
  const buyer = customerNamed(shop, 'newcomer');
  const { goodsInfoId, goodsInfoName } = shop.catalog.special.twoSpecs;
  // The SKU to be bought, found by the text that the two radio buttons 40% and 缓凝型 make together.
  const other = shop.catalog.articleOf(goodsInfoId)!.goodsInfos.find((sku) => sku.specText === '40% 缓凝型')!;
  // Must be exact, or 收藏 would also match 已收藏 and the check after the purchase would mean nothing.
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  await open();
  await goTo('GoodsListWithoutBottom', { queryString: goodsInfoName, showGoBack: true });
  await page.getByRole('link', { name: goodsInfoName }).click();

  // A visitor who wants to buy is asked to log in first; the purchase is begun again further down.
  await button('立即采购').click();
  await logIn(page, accounts.newcomer.phone, shop.password);
  await button('收藏').click();
  await expect(button('已收藏')).toBeVisible();

  await page.getByRole('button', { name: '领券' }).click();
  await button('立即领取').first().click();
  await expect(button('立即使用')).toBeVisible();
  expect(buyer.coupons[0]).toMatchObject({ couponId: 'store-1008' });
  await button('关闭').click();

  await button('立即采购').click();
  const sheet = page.getByRole('dialog', { name: goodsInfoName });
  await sheet.getByRole('radio', { name: '40%' }).click();
  await sheet.getByRole('radio', { name: '缓凝型' }).click();
  // From 1 to 2, the number that has to be staged.
  await sheet.getByRole('button', { name: '增加' }).click();
  await sheet.getByRole('button', { name: '立即采购' }).click();
  // Polled, because the click returns before the purchase has been staged.
  await expect.poll(() => staged.of(buyer).lines.map(({ skuId, num }) => [skuId, num])).toEqual([[other.goodsInfoId, 2]]);

  await expect(page.getByRole('heading', { name: '确认订单' })).toBeVisible();
  // As the confirmation leads back: to this page, which now shows the SKU that was bought.
  await goTo('GoodsDetail', { skuId: other.goodsInfoId });
  await expect(sheet).toBeHidden();
  // The SKU opened first was the one kept. The bought one isn't, so its button must offer to keep
  // it.
  await expect(button('收藏')).toBeVisible();
  await button('返回').click();
  // One step back leads to the list, so the change of SKU has added no extra page in between.
  await expect(page.getByRole('link', { name: goodsInfoName })).toBeVisible();
});

test('a sale that begins while its goods is looked at can be joined at once', async ({ page, shop, remember, open, goTo }) => {
  const buyer = await remember(accounts.buyer.phone);
  const { goodsInfoId } = shop.catalog.special.waiting;
  const sale = shop.catalog.appointmentOf(goodsInfoId)!;
  await open();
  // Set after the shop has opened, so the five seconds aren't spent on loading it. The goods page
  // must still appear in time to show the countdown.
  beginAt(sale, Date.now() + 5000);
  await goTo('GoodsDetail', { skuId: goodsInfoId });
  await expect(page.getByText(/00:00:0\d 后开抢/)).toBeVisible();
  // Playwright waits until the button can be clicked, which carries the test over the moment when
  // the sale begins.
  await page.getByRole('button', { name: '立即抢购' }).click();
  await page.getByRole('dialog').getByRole('button', { name: '立即采购' }).click();
  // The staged price has to be that of the sale, not the usual one.
  await expect.poll(() => staged.of(buyer).lines.map(({ skuId, price }) => [skuId, price])).toEqual([[goodsInfoId, sale.appointmentSaleGood.price]]);
});

test('a goods that does not load comes with the next try; one that is gone says so, but never over another page', async ({ page, shop, open, goTo, expectErrors }) => {
  expectErrors(/500/);
  const { twoSpecs, offShelf } = shop.catalog.special;
  await open();
  // One failure only, so that the retry succeeds.
  shop.faults.push({ path: '/goods/unLogin/spu', status: 500, times: 1 });
  await goTo('GoodsDetail', { skuId: twoSpecs.goodsInfoId });
  await page.getByRole('button', { name: '重试' }).click();
  await expect(page.getByText(twoSpecs.goodsInfoName)).toBeVisible();

  const gone = page.getByText('该商品不存在，或是已经失效了哦');
  // Delays the answer by a second, which leaves time to go back before it arrives.
  shop.faults.push({ path: '/goods/unLogin/spu', delay: 1000, times: 1 });
  // Starts listening before the page is opened; started later, it could miss the answer. It is
  // awaited only after the return.
  const answered = page.waitForResponse(/unLogin\/spu/);
  await goTo('GoodsDetail', { skuId: offShelf.goodsInfoId });
  await page.getByRole('button', { name: '返回' }).click();
  await answered;
  // The late answer reports a goods that is gone, but the buyer is on another page by then, which
  // must stay as it was.
  await expect(page.getByText(twoSpecs.goodsInfoName)).toBeVisible();
  await goTo('GoodsDetail', { skuId: offShelf.goodsInfoId });
  await expect(gone).toBeVisible();
  // Uses the browser's own back, not the button on the page.
  await page.goBack();
  await expect(page.getByText(twoSpecs.goodsInfoName)).toBeVisible();
});
