/*
 * Takes staged purchases through the order confirmation and compares what the page shows with the
 * orders the demo has booked. Each purchase is staged by a direct request in the customer's name,
 * because the confirmation page works on what is staged. Each test notes how many orders the
 * customer had before, and judges its outcome by what has been added since. Covered are an order
 * split over two stores, an answer lost on its way, and stock that runs out at the last moment.
 */
import type { Page } from '@playwright/test';

import { accounts } from '../demo/accounts';
import { asking } from '../demo/ask';
import { addresses } from '../demo/areas/addresses/book';
import { orders } from '../demo/areas/orders/book';
import type { Customer } from '../demo/customers';
import type { Shop } from '../demo/shop';
import { expect, test } from './journey';

const SUIT_OF_TWO_STORES = 801;

/** Stages a purchase, as the pages do that lead to the order confirmation. */
const stage = (shop: Shop, customer: Customer, path: string, body: object) => asking(shop)(path, body, shop.customers.openSession(customer));
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });

test('a suit of two stores is ordered: each gets its own invoice and remark, and the buyer pays what was shown', async ({ page, shop, remember, open, goTo }) => {
  const customer = await remember(accounts.company.phone);
  // Counted before anything is bought, so that the new orders can be told from the old ones.
  const known = orders.of(shop).of(customer).length;
  await stage(shop, customer, 'POST /trade/suit-buy', { marketingId: SUIT_OF_TWO_STORES });
  await open();
  await goTo('OrderConfirm');

  // The remark goes to the last store and the invoice below to the first, so a mix-up between the
  // two would show.
  await page.getByLabel('订单备注').last().fill('送到三号门');
  await button(page, /^发票信息/).first().click();
  await page.getByRole('radio', { name: '增值税专用发票' }).click();
  await button(page, '保存').click();
  // An array is matched button by button, in order: the first store has the invoice and the second
  // still has none.
  await expect(button(page, /^发票信息/)).toContainText(['增值税专用发票', '不需要发票']);

  const other = addresses.of(customer)[3]!;
  // The first address is the one in use; clicking it opens the choice, and the next click takes
  // the other.
  await button(page, new RegExp(addresses.of(customer)[0]!.deliveryAddress)).click();
  await button(page, new RegExp(other.deliveryAddress)).click();
  await page.getByRole('switch', { name: '使用积分' }).click();
  await page.getByLabel('使用积分数').fill('500');
  await button(page, '提交订单').click();

  await expect(heading(page, '确认订单')).toBeHidden();
  // New orders come first. With 3 known and 2 new ones, slice(0, -3) of 5 gives those 2. With none
  // known, -0 would cut everything away, so undefined takes its place and keeps all.
  const placed = orders.of(shop).of(customer).slice(0, -known || undefined);
  // The second store's order comes first here. Its -1 stands for no invoice, and the 1 of store
  // 1007 for the 增值税专用发票 chosen above; both orders go to the newly picked address.
  expect(placed.map(({ supplier, buyerRemark, invoice, consignee }) => [supplier.storeId, buyerRemark, invoice?.type, consignee.id])).toEqual([
    [1008, '送到三号门', -1, other.deliveryAddressId],
    [1007, '', 1, other.deliveryAddressId],
  ]);
  // The 500 points are shared out among the two orders, so only their sum is fixed.
  expect(placed.reduce((sum, { tradePrice }) => sum + tradePrice.points!, 0)).toBe(500);
});

test('an order whose answer is lost counts once; one that is refused says why', async ({ page, shop, remember, open, goTo, expectErrors }) => {
  const customer = await remember(accounts.buyer.phone);
  const { oneSpec } = shop.catalog.special;
  const known = orders.of(shop).of(customer).length;
  // Called once for each order, as a placed order leaves a new purchase to be staged.
  const buy = () => stage(shop, customer, 'POST /trade/immediate-buy', { tradeItemRequests: [{ skuId: oneSpec.goodsInfoId, num: 20 }] });

  await buy();
  await open();
  await goTo('OrderConfirm');
  expectErrors(/trade\/commit/);
  await page.route('**/trade/commit', async (route) => {
    // The request really reaches the server and the order is booked. Only the answer is withheld
    // from the page by the abort, and just for the first commit.
    await route.fetch();
    await route.abort();
  }, { times: 1 });
  await button(page, '提交订单').click();
  await expect(page.getByRole('alert').filter({ hasText: '订单提交成功！' })).toBeVisible();
  await expect(heading(page, '确认订单')).toBeHidden();
  // Exactly one more: the page must find out that the order exists instead of placing a second
  // one.
  expect(orders.of(shop).of(customer)).toHaveLength(known + 1);

  await buy();
  await goTo('OrderConfirm');
  await expect(heading(page, '确认订单')).toBeVisible();
  // Emptied only after the confirmation is on screen, so the shortage first appears when the order
  // is submitted.
  oneSpec.stock = 0;
  await button(page, '提交订单').click();
  await page.getByRole('dialog', { name: '库存不足' }).getByRole('button', { name: '确定' }).click();
  await expect(heading(page, '确认订单')).toBeHidden();
  // Still the one order from the first half, so the refused commit has booked nothing.
  expect(orders.of(shop).of(customer)).toHaveLength(known + 1);
});
