/*
 * Follows a customer who becomes a distributor by buying a gift bag, shares goods, and sees the
 * commission on a friend's order turn up on three pages. The bag is staged by a direct request but
 * ordered on the page; payment, the friend's registration and the friend's order are made in the
 * demo shop. The commission is read from that order, so the pages are compared with a computed
 * amount and not with a fixed one.
 */
import type { Page } from '@playwright/test';

import { accounts } from '../demo/accounts';
import { asking } from '../demo/ask';
import { addresses, defaultAddress } from '../demo/areas/addresses/book';
import { storeBags } from '../demo/areas/distribution/programme';
import { orders } from '../demo/areas/orders/book';
import { rewrite } from '../demo/areas/orders/seeds';
import type { Customer } from '../demo/customers';
import type { Shop } from '../demo/shop';
import { expect, test } from './journey';

const button = (page: Page, name: string | RegExp) => page.getByRole('button', { name });

/** A friend accepts the invitation, registers, and has placed a large order yesterday. */
async function orderOfFriend(shop: Shop, inviter: Customer) {
  const phone = '13900000001';
  // Registers with the inviter's id in the path, which ties the friend to the inviter. It has to
  // come before the order, so that the order can earn a commission.
  await fetch(`${shop.baseUrl}/h5/register/${inviter.customerId}`, { method: 'POST', body: new URLSearchParams({ phone }) });
  const friend = shop.customers.add({ account: phone, name: '新朋友' });
  // The friend gets a copy of the inviter's default address under an id of their own, so the
  // inviter must have a default address.
  addresses.add(friend, { ...defaultAddress(inviter)!, customerId: friend.customerId });
  return rewrite(shop, friend, { age: 1, goods: [['PP-R 冷热给水管', 20000]], steps: ['pay'] });
}

test('a gift bag makes a distributor, who shares goods and earns by what a friend orders', async ({ page, shop, remember, open, goTo }) => {
  // Switched off before the shop opens, so that it holds from the first page.
  shop.switches.popups = false;
  const customer = await remember(accounts.buyer.phone);
  const [bag] = storeBags(shop);
  await open();
  await goTo('RewardCenter');
  await button(page, '成为分销员').click();
  await expect(page.getByRole('link', { name: bag!.goodsInfoName })).toBeVisible();

  await asking(shop)('POST /trade/store-bags-buy', { goodsInfoId: bag!.goodsInfoId }, shop.customers.openSession(customer));
  await goTo('OrderConfirm');
  await button(page, '提交订单').click();
  // Waits until the page has moved on, as the order must exist before it can be paid.
  await expect(page.getByRole('heading', { name: '确认订单' })).toBeHidden();
  // The newest order comes first, so this is the bag just ordered. The checks that follow depend
  // on its payment.
  orders.of(shop).pay(orders.of(shop).of(customer)[0]!);

  await goTo('DistributionCenter');
  await expect(button(page, /^普通分销员/)).toBeVisible();
  await button(page, /^分享赚/).first().click();
  await button(page, '图文分享').click();
  await expect(page.getByText('长按立即购买')).toBeVisible();
  await button(page, '关闭').click();
  await expect(button(page, '取消分享')).toBeHidden();

  // A missing commission becomes 0, which the check below then rejects.
  const { commission = 0 } = await orderOfFriend(shop, customer);
  // Written as the pages show it, with two decimals: 12.5 becomes ￥12.50.
  const earned = `￥${commission.toFixed(2)}`;
  // Without a real amount, the texts looked for below would prove nothing about the friend's
  // order.
  expect(commission).toBeGreaterThan(0);
  await button(page, '推广订单').click();
  await expect(page.getByText(`/预计可赚 ${earned}`)).toBeVisible();
  await button(page, '返回').last().click();
  // The friend's order is dated one day back, which is why it counts among yesterday's sales.
  await button(page, /^￥.*昨日销售额/).click();
  await expect(page.getByText(earned).last()).toBeVisible();
  await button(page, '排行榜').click();
  await page.getByRole('tab', { name: '预估收益' }).click();
  await expect(page.getByText(`预估收益: ${commission.toFixed(2)}`)).toBeVisible();
});
