/*
 * Two journeys drive the page and the demo shop behind it side by side. In the first, a coupon is
 * collected in the page, a purchase from two stores is sent as a direct request and then confirmed
 * in the page, and the order book shows which order got the discount. In the second, received
 * goods get stars, a text and a picture, and the list of evaluations is opened to find them there.
 */
import { accounts } from '../demo/accounts';
import { asking } from '../demo/ask';
import { orders } from '../demo/areas/orders/book';
import { expect, test } from './journey';

test('a coupon from the centre leads to its goods, and comes off an order of two stores', async ({ page, shop, remember, open, goTo }) => {
  const customer = await remember(accounts.company.phone);
  // Counted before anything is bought, so that the orders placed here can be told from the earlier
  // ones.
  const known = orders.of(shop).of(customer).length;
  const button = (name: string | RegExp) => page.getByRole('button', { name, exact: typeof name === 'string' });
  shop.switches.popups = false;
  await open();
  await goTo('CouponCenter');
  await page.getByRole('tab', { name: '备品备件' }).click();
  const coupon = page.getByRole('article').filter({ hasText: '满500可用' });
  await coupon.getByRole('button', { name: '领取' }).click();
  await coupon.getByRole('button', { name: '立即使用' }).click();
  await expect(page.getByText('限平台：砼友配件商城')).toBeVisible();
  await expect(page.getByText('满500减30')).toBeVisible();

  const skus = [1012, 1008].map((store) => shop.catalog.articles.find((one) => one.store.id === store && !one.terms.sale)!.goodsInfos[0]!);
  // Enough pieces for at least 600 of each goods, so the part of store 1012 alone passes the
  // coupon's threshold of 500. At a price of 250 that is 3 pieces, or 13 where count is 10.
  const tradeItemRequests = skus.map((sku) => ({ skuId: sku.goodsInfoId, num: Math.ceil(600 / sku.salePrice!) + (sku.count ?? 0) }));
  await asking(shop)('POST /trade/immediate-buy', { tradeItemRequests }, shop.customers.openSession(customer));
  await goTo('OrderConfirm');
  await button(/^使用优惠券/).click();
  await page.getByRole('checkbox', { name: /仅砼友配件商城可用/ }).click();
  await button('确定').click();
  await expect(button(/^使用优惠券/)).toContainText('30.00');
  await button('提交订单').click();
  // Waits until the submission has gone through, because the plain checks of the book below don't
  // retry.
  await expect(page.getByRole('heading', { name: '确认订单' })).toBeHidden();

  // New orders stand in front, so the known ones are cut off the end. With none known, -0 is falsy
  // and undefined keeps the whole list, where slice(0, 0) would give an empty one.
  const placed = orders.of(shop).of(customer).slice(0, -known || undefined);
  // The 30 come off the order of store 1012 alone and are not spread over both.
  expect(placed.map(({ supplier, tradePrice }) => [supplier.storeId, tradePrice.couponPrice])).toEqual([[1012, 30], [1008, 0]]);
  expect(customer.coupons.find(({ storeId }) => storeId === 1012)).toMatchObject({ useStatus: 1 });
});

test('received goods are evaluated with a picture, for every buyer to see', async ({ page, shop, remember, open, goTo }) => {
  const customer = await remember(accounts.distributor.phone);
  const { spuId, skuName } = orders.of(shop).toEvaluate(customer)[0]!.line;
  await open();
  await goTo('EvaluateCenter');
  await page.getByRole('button', { name: '评价/晒单' }).first().click();
  await expect(page.getByText(skuName!).last()).toBeVisible();
  await page.getByRole('group', { name: '商品评分' }).getByRole('radio', { name: '4星' }).click();
  await page.getByPlaceholder('分享心得体验，给大家多点参考吧').fill('装车仔细，一根没弯。');
  await page.getByRole('button', { name: '上传图片' }).click();
  // The wait starts before the click, or the event could pass before anyone listens. It is awaited
  // only once the picture has been fetched.
  const choosing = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: '我的相册' }).click();
  const picture = await page.request.get(`${shop.baseUrl}/pic/pipe-1.png`);
  await (await choosing).setFiles({ name: 'site.png', mimeType: 'image/png', buffer: await picture.body() });
  await page.getByRole('button', { name: '查看图片 1' }).waitFor();
  await page.getByRole('button', { name: '提交', exact: true }).click();
  await expect(page.getByRole('tab', { name: '已评价 1' })).toBeVisible();

  await goTo('GoodsDetailEvaluationList', { goods: spuId });
  const mine = page.getByRole('article').filter({ hasText: '装车仔细，一根没弯。' });
  await expect(mine).toContainText(customer.name);
  await mine.getByRole('button', { name: '查看图片 1' }).click();
  await expect(page.getByRole('img', { name: '图片 1/1' })).toBeVisible();
});
