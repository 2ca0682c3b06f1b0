/*
 * Plays two group purchases through the client's pages while the test also works on the very shop
 * that serves them. One test joins a group, submits the order and pays it on the shop's side; the
 * other ends a group there and moves the browser's clock on. After either change the outcome is
 * read from the client's pages.
 */
import { accounts } from '../demo/accounts';
import { groups } from '../demo/areas/groupon/groups';
import { orders } from '../demo/areas/orders/book';
import { expect, test } from './journey';

test.beforeEach(({ shop }) => {
  shop.switches.popups = false;
});

test('a buyer joins a group that lacks one member, and the order goes on', async ({ page, shop, remember, open, goTo }) => {
  const { groupBuy } = shop.catalog.special;
  // Two members out of three leave one place, which the texts 还差1人成团 and 3人拼 pressed below rely
  // on. The demo data must hold such a group, or `group` is undefined.
  const group = groups.of(shop).waiting(shop.catalog.articleOf(groupBuy.goodsInfoId)!).find(({ members }) => members.length === 2)!;
  const buyer = await remember(accounts.company.phone);
  await open();
  await goTo('GrouponCenter');
  await page.getByRole('button', { name: groupBuy.goodsInfoName }).first().click();
  await page.getByRole('button', { name: /还差1人成团/ }).click();
  await page.getByRole('button', { name: '我要参团' }).click();
  await page.getByRole('dialog').getByRole('button', { name: '3人拼' }).click();
  await page.getByRole('button', { name: '提交订单' }).click();
  await expect(page.getByText('订单支付')).toBeVisible();
  // Paid straight on the shop, with the first order in the buyer's list taken as the one just
  // submitted.
  orders.of(shop).pay(orders.of(shop).of(buyer)[0]!);
  expect(group.state).toBe('full');

  await goTo('GroupOrderList');
  await expect(page.getByText('拼团成功，已支付').first()).toBeVisible();
  await page.getByRole('button', { name: groupBuy.goodsInfoName }).click();
  await expect(page.getByText('待发货')).toBeVisible();
});

test('a group that runs out while its opener looks for members is refunded', async ({ page, shop, remember, open, goTo }) => {
  const buyer = await remember(accounts.buyer.phone);
  const order = orders.of(shop).of(buyer).find(({ tradeGroupon }) => tradeGroupon?.grouponOrderStatus === 1)!;
  // The fake clock has to be in place before the client loads, so that fastForward can later run
  // the client's timers.
  await page.clock.install();
  await open();
  await goTo('GroupOrderList');
  await page.getByRole('button', { name: '邀请参团' }).click();
  await page.getByRole('button', { name: '邀请好友' }).click();
  const poster = page.getByRole('dialog', { name: '分享海报' });
  await expect(poster.getByRole('img', { name: '商品码' })).toBeVisible();
  await poster.getByRole('button', { name: '关闭' }).click();

  // This is the real time of the test process; the browser's clock is separate, and is moved on by
  // a day in the next step.
  groups.of(shop).endGroup(groups.of(shop).find(order.tradeGroupon!.grouponNo)!, Date.now());
  await page.clock.fastForward('24:00:00');
  await expect(page.getByText('活动已结束，你来晚了!')).toBeVisible();
  await page.getByRole('button', { name: '返回' }).click();
  await expect(page.getByText('拼团失败，金额退回')).toHaveCount(2);
});
