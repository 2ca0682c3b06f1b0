/*
 * Two journeys follow an order from payment to delivery, one paid in full and one whose balance
 * falls due later. Each picks a fitting order from the demo book, lets the book do what the bank
 * or the seller would do, and then checks what the page makes of it. The page learns of such
 * changes when the customer comes back to the order, which lookAtGoods brings about by a short
 * visit to the list of goods.
 */
import type { Page } from '@playwright/test';

import { accounts } from '../demo/accounts';
import { orders, type Order } from '../demo/areas/orders/book';
import type { Customer } from '../demo/customers';
import type { Shop } from '../demo/shop';
import { expect, test } from './journey';

const HOUR = 3_600_000;

/**
 * The demo data must hold a fitting order: without one this gives undefined despite its type, and
 * the test fails at the first use.
 */
const orderOf = (shop: Shop, buyer: Customer, fits: (order: Order) => boolean): Order => orders.of(shop).of(buyer).find(fits)!;

/** The page of an order tells how far it has come. */
const state = (page: Page) => page.getByText('订单状态').locator('xpath=../..');

/** From the pay page by way of the result back to what was paid. A browser can't pay, so the money comes by itself. */
async function payAndReturn(page: Page, shop: Shop, order: Order): Promise<void> {
  const jd = page.getByRole('button', { name: '京东支付' });
  // The book is changed at once and doesn't wait for the page, so the pay page has to be up before
  // the money comes.
  await expect(jd).toBeVisible();
  orders.of(shop).pay(order);
  await jd.click();
  await page.getByRole('button', { name: '查看订单' }).click();
}

/** Whoever comes back to the order sees what has happened meanwhile. */
async function lookAtGoods(page: Page, order: Order): Promise<void> {
  // The goods can also be named on the list underneath, so the last match is the one on the open
  // order.
  await page.getByRole('button', { name: order.tradeItems[0]!.skuName }).last().click();
  await expect(page.getByText('商品清单')).toBeVisible();
  await page.getByRole('button', { name: '返回' }).last().click();
}

test('an order is followed from the payment over its delivery to the receipt', async ({ page, shop, remember, open, goTo }) => {
  const buyer = await remember(accounts.buyer.phone);
  const book = orders.of(shop);
  // An order with a total of zero is left out, since there would be nothing to pay.
  const order = orderOf(shop, buyer, ({ supplier, tradeState, tradePrice }) => supplier.supplierType === 6 && tradeState.payState === 'NOT_PAID' && !!tradePrice.totalPrice);
  await open();
  await goTo('OrderList');
  await page.getByRole('tab', { name: '清洁能源' }).click();
  await page.getByPlaceholder(/搜索订单/).fill(order.tradeItems[0]!.skuName!);
  await page.getByRole('button', { name: order.tradeItems[0]!.skuName }).click();
  await page.getByRole('button', { name: '去付款' }).last().click();
  await payAndReturn(page, shop, order);
  await expect(state(page)).toContainText('待发货');
  await expect(page.getByRole('button', { name: '去付款' })).toHaveCount(0);

  book.ship(order);
  await lookAtGoods(page, order);
  // A hurried double click must open one question only; with two on the page, the click on the
  // answer would fail as ambiguous.
  await page.getByRole('button', { name: '确认收货' }).dblclick();
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.getByRole('alert')).toHaveText('已收货');
  await expect(state(page)).toContainText('已完成');

  await page.getByRole('button', { name: '返回' }).last().click();
  // The list has kept its search, and the order in it already shows the new state.
  await expect(page.getByPlaceholder(/搜索订单/)).toHaveValue(order.tradeItems[0]!.skuName!);
  await expect(page.getByText('已完成')).toBeVisible();
  await expect(page.getByText(order.id)).toBeVisible();
});

test('the balance of a deposit order is paid in its time, with points', async ({ page, shop, remember, open, goTo }) => {
  const buyer = await remember(accounts.buyer.phone);
  const book = orders.of(shop);
  // The time for the balance must still lie ahead, so that the missing pay button can be seen
  // first.
  const order = orderOf(shop, buyer, ({ tradeState }) => tradeState.flowState === 'WAIT_PAY_TAIL' && Date.parse(tradeState.tailStartTime!) > Date.now());
  const { tailPrice } = order.tradePrice;
  await open();
  await goTo('OrderDetail', { oId: order.id });
  await expect(page.getByText('后支付尾款')).toBeVisible();
  const pay = page.getByRole('button', { name: '支付尾款' });
  await expect(pay).toHaveCount(0);
  // The time is moved to start now and last an hour, and the visit to the goods makes the page
  // notice.
  book.setTailTime(order, Date.now(), Date.now() + HOUR);
  await lookAtGoods(page, order);

  await page.getByRole('switch', { name: '使用积分' }).click();
  await page.getByLabel('使用积分数').fill('300');
  // The first commit fails once, and the points typed in must still be there for the second.
  shop.faults.push({ path: '/trade/commit/final', code: 'K-050210', message: '积分服务繁忙，请稍后重试', times: 1 });
  await pay.click();
  await expect(page.getByRole('alert')).toHaveText('积分服务繁忙，请稍后重试');
  await expect(page.getByLabel('使用积分数')).toHaveValue('300');
  await pay.dblclick();
  // A hundred points are worth one yuan, so 300 take 3 off: a balance of 1000 becomes 997.00.
  await expect(page.getByText(`¥${(tailPrice! - 3).toFixed(2)}`).last()).toBeVisible();
  await payAndReturn(page, shop, order);
  // Two payments lead to the list.
  await page.getByPlaceholder(/搜索订单/).fill(order.tradeItems[0]!.skuName!);
  await expect(page.getByText(order.id).last().locator('xpath=../..')).toContainText('待发货');
  // One payment for the deposit and one for the balance; the double click must not have added a
  // third.
  expect(book.paymentsOf(order).map(({ payOrderStatus }) => payOrderStatus)).toEqual([0, 0]);
});
