/*
 * Takes a buyer through the flash sale twice: once to a paid-for price in an order, once to a
 * refusal. The test steers the outcome through the shop's `channel` and moves the page's time by
 * hand, so it does not sit through the rush.
 */
import type { Page } from '@playwright/test';

import { accounts } from '../demo/accounts';
import { channel, runningOffers } from '../demo/areas/flash-sale/scenes';
import { orders } from '../demo/areas/orders/book';
import { expect, test } from './journey';

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });

test('a buyer waits for goods of the flash sale and gets them; the next time somebody was faster', async ({ page, shop, remember, open, goTo, expectErrors }) => {
  const customer = await remember(accounts.buyer.phone);
  const { goodsInfoId, goodsInfoName } = shop.catalog.special.flashSale;
  const { price, id } = runningOffers(shop).find((offer) => offer.goodsInfoId === goodsInfoId)!;
  channel.of(shop).wait = 0;
  // Has to come before `open`, so that the client's timers are made on the clock the test moves.
  await page.clock.install();
  // The clock wants to get into the descriptions of goods too, which run no scripts.
  expectErrors(/Blocked script execution/);
  await open();

  // Leaves off 5 seconds into the rush without checking the outcome, because the two callers
  // expect different ones.
  const rush = async () => {
    await page.getByRole('link', { name: goodsInfoName }).click();
    await button(page, '立即抢购').click();
    await expect(heading(page, '抢购中')).toBeVisible();
    await expect(page.getByText(`￥${price!.toFixed(2)}`, { exact: true }).last()).toBeVisible();
    await page.clock.fastForward(5000);
  };
  await goTo('FlashSale');
  await page.getByRole('tab', { name: '外加剂与涂料' }).click();
  await rush();
  await expect(heading(page, '确认订单')).toBeVisible();
  await button(page, '提交订单').click();
  await expect(heading(page, '订单支付')).toBeVisible();
  const [order] = orders.of(shop).of(customer);
  // One item and no other, at the offer's price and with its id.
  expect(order!.tradeItems).toEqual([expect.objectContaining({ flashSaleGoodsId: id, price })]);

  // Set after the first order, so that it meets the second rush.
  channel.of(shop).refusesNext = true;
  await goTo('FlashSale');
  await rush();
  await expect(page.getByRole('alert').filter({ hasText: '手慢了，已抢完' })).toBeVisible();
  // The refused buyer is back in the list, at the tab chosen before.
  await expect(page.getByRole('tab', { name: '外加剂与涂料', selected: true })).toBeVisible();
  await expect(heading(page, '抢购中')).toBeHidden();
});
