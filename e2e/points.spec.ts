/*
 * Two journeys through the points mall. The first spends points on a coupon and then on goods, and
 * compares the balance on the page, the coupon held and the order placed with the records of the
 * demo shop. The second uses up the three attempts at the pay password and checks that no points
 * are lost. Prices and the starting balance are read from the shop beforehand, so the tests don't
 * depend on fixed figures.
 */
import type { Page } from '@playwright/test';

import { accounts } from '../demo/accounts';
import { isForPoints, orders } from '../demo/areas/orders/book';
import { pointsCoupons } from '../demo/areas/points-goods/coupons';
import { pointsOffers } from '../demo/areas/points-goods/offers';
import { points } from '../demo/areas/points/ledger';
import { expect, test } from './journey';

/**
 * Pages underneath remain in the document, so hidden buttons of the same name are left out. The
 * demand for an exact name has no effect on a pattern.
 */
const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).filter({ visible: true });

async function submitPassword(page: Page, password: string): Promise<void> {
  await page.getByRole('textbox', { name: '支付密码' }).fill(password);
  await button(page, '提交').click();
}

test.beforeEach(({ shop }) => {
  shop.switches.popups = false;
});

test('points are spent on the last piece of a coupon and on goods, and every figure agrees', async ({ page, shop, remember, open, goTo }) => {
  const buyer = await remember(accounts.buyer.phone);
  const held = points.of(buyer).balance;
  const coupon = pointsCoupons.of(shop)[0]!;
  const oil = pointsOffers.of(shop).find(({ goods }) => goods!.goodsName!.startsWith('46号抗磨液压油'))!;
  // Takes the total spent since the start, not the last price: with 5000 held and 200 spent, the
  // page must show 4800.
  const balance = (spent: number) => expect(page.getByText(`${held - spent} 积分`)).toBeVisible();
  await open();
  await goTo('PointsMall');
  await balance(0);

  await page.getByRole('tab', { name: '优惠券' }).click();
  await button(page, '立即兑换').first().click();
  await page.getByRole('dialog', { name: '兑换商品' }).getByRole('button', { name: '立即兑换' }).click();
  await submitPassword(page, shop.password);
  // That was the last piece, so the same offer must now be shown as sold out.
  await expect(page.getByRole('article').first()).toContainText('已抢光');
  await balance(coupon.points);
  // The new coupon stands first among the buyer's coupons and is still unused.
  expect(buyer.coupons[0]).toMatchObject({ couponId: coupon.couponId, useStatus: 0 });

  await page.getByRole('tab', { name: '全部' }).click();
  await page.getByRole('link', { name: '46号抗磨液压油' }).last().click();
  await button(page, '立即兑换').click();
  await page.getByRole('dialog').getByRole('button', { name: '立即兑换' }).click();
  await page.getByLabel('订单备注').fill('放门卫');
  await button(page, '提交订单').click();
  await submitPassword(page, shop.password);
  await expect(page.getByText('订单提交成功！')).toBeVisible();
  // Only orders for points are looked at, so the buyer's ordinary orders don't get in the way.
  const order = orders.of(shop).of(buyer).find(isForPoints)!;
  expect(order).toMatchObject({ buyerRemark: '放门卫', tradePrice: { points: oil.points }, tradeState: { payState: 'PAID' } });

  await button(page, '查看订单').click();
  // The visible match is asked for, as the number may also stand on a page underneath.
  await expect(page.getByText(order.id).filter({ visible: true })).toBeVisible();
  await page.getByText('46号抗磨液压油').filter({ visible: true }).first().click();
  await expect(page.getByRole('heading', { name: '积分订单详情' })).toBeVisible();
  await goTo('PointsMall');
  // Both purchases count now. Opening the mall again must show a balance lowered by the sum of the
  // two prices.
  await balance(coupon.points + oil.points);
});

test('three wrong passwords lock the points', async ({ page, shop, remember, open, goTo }) => {
  const buyer = await remember(accounts.buyer.phone);
  const held = points.of(buyer).balance;
  await open();
  await goTo('PointsMall');
  await page.getByRole('tab', { name: '优惠券' }).click();
  await button(page, '立即兑换').first().click();
  await page.getByRole('dialog', { name: '兑换商品' }).getByRole('button', { name: '立即兑换' }).click();
  // The warnings have to come in this order, the third attempt being the one that locks.
  for (const warning of ['密码错误，还有2次机会', '密码错误，还有1次机会', '账户已冻结，请30分钟后重试']) {
    await submitPassword(page, 'wrong');
    await expect(page.getByText(warning)).toBeVisible();
  }
  // Even the right one.
  await submitPassword(page, shop.password);
  await button(page, '取消').click();
  // After the dialog is cancelled, a new attempt is turned away with an alert, which shows that
  // the right password didn't lift the lock.
  await button(page, '立即兑换').first().click();
  await expect(page.getByRole('alert').filter({ hasText: '支付密码已锁定' })).toBeVisible();
  // No points were taken by any of the attempts, not even by the one with the right password.
  expect(points.of(buyer).balance).toBe(held);
});
