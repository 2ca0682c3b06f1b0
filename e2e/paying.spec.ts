/*
 * Two ways of paying are followed here. Orders of two stores are paid together through the pay
 * page, and a single order is settled by a bank transfer that the seller has yet to confirm. The
 * browser can't complete a real payment, so the order book of the demo shop marks the orders as
 * paid, and the page has to find out by itself. Both journeys end by making sure that nothing is
 * paid or reported twice.
 */
import { join } from 'node:path';

import { accounts } from '../demo/accounts';
import { asking } from '../demo/ask';
import { orders } from '../demo/areas/orders/book';
import { expect, test } from './journey';

const SUIT_OF_TWO_STORES = 801;

test('orders of two stores are paid at once, and never again', async ({ page, shop, remember, open, goTo }) => {
  const buyer = await remember(accounts.buyer.phone);
  const book = orders.of(shop);
  await asking(shop)('POST /trade/suit-buy', { marketingId: SUIT_OF_TWO_STORES }, shop.customers.openSession(buyer));
  await open();
  // The wait for the freight is set up before the page opens, or a quick answer would be missed.
  // The order is submitted only after the freight has been worked out.
  const freight = page.waitForResponse(/getFreight/);
  await goTo('OrderConfirm');
  await freight;
  await expect(page.getByText('计算中…')).toHaveCount(0);
  await page.getByRole('button', { name: '提交订单' }).click();

  const jd = page.getByRole('button', { name: '京东支付' });
  await jd.click();
  // Nothing has been paid yet, so the first click can only end in this message, and the pay page
  // stays open for the second.
  await expect(page.getByRole('alert')).toHaveText('当前设备暂不支持京东支付');
  // The newest orders come first, and one purchase from two stores makes two of them.
  const placed = book.of(buyer).slice(0, 2);
  // Rounded once after adding up, so that a binary remainder such as 0.30000000000000004 is shown
  // as 0.30.
  const sum = placed.reduce((total, { tradePrice }) => total + tradePrice.totalPrice!, 0).toFixed(2);
  await expect(page.getByText(`¥${sum}`).last()).toBeVisible();
  // A browser has no part for the payment, so the money comes by itself.
  for (const order of placed) book.pay(order);
  await jd.click();
  await expect(page.getByText('订单支付成功！')).toBeVisible();
  for (const { id } of placed) await expect(page.getByText(id)).toBeVisible();
  // Going back to the pay page must not offer the payment again.
  await page.getByRole('button', { name: '返回', exact: true }).click();
  await expect(page.getByText('该订单已付款')).toBeVisible();
});

test('a bank transfer is told to the seller with its voucher', async ({ page, shop, remember, open, goTo }) => {
  const buyer = await remember(accounts.buyer.phone);
  // The order has to be unpaid and still in the state AUDIT.
  const order = orders.of(shop).of(buyer).find(({ tradeState }) => tradeState.payState === 'NOT_PAID' && tradeState.flowState === 'AUDIT')!;
  await open();
  await goTo('FillPayment', { tid: order.id });
  await page.getByLabel('备注').fill('尾号0417');
  await page.getByRole('button', { name: '收款账号' }).click();
  await page.getByRole('button', { name: '招商银行' }).click();
  await expect(page.getByRole('button', { name: '收款账号' })).toContainText('招商银行110945678910000456');
  await page.getByRole('button', { name: '上传图片' }).click();
  const chooser = page.waitForEvent('filechooser');
  await page.getByText('我的相册').click();
  await (await chooser).setFiles(join(__dirname, '../assets/icon.png'));
  await expect(page.getByRole('button', { name: '删除图片 1' })).toBeVisible();

  // The double click stands for an impatient customer.
  await page.getByRole('button', { name: '提交' }).dblclick();
  await expect(page.getByText('请等待商家确认。')).toBeVisible();
  await expect(page.getByText(order.id)).toBeVisible();
  expect(order.tradeState.payState).toBe('UNCONFIRMED');
  // The list must match in length as well, so this also proves that the two clicks left a single
  // payment.
  expect(orders.of(shop).paymentsOf(order)).toMatchObject([{ payOrderStatus: 2, comment: '尾号0417' }]);
});
