/*
 * Follows one return from the request to the refund, with the buyer acting in the page and the
 * seller acting directly on the shop's book of returns. Both work on the same record, `filed`, so
 * the steps have to keep their order: approval before the parcel's number, receipt before the
 * refund. Lost answers are staged on the way.
 */
import type { Page } from '@playwright/test';

import { accounts } from '../demo/accounts';
import { returns } from '../demo/areas/orders/returns';
import { expect, test } from './journey';

/**
 * Takes the last match, since a page further down the way back may hold a button of the same name.
 */
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).last().click();
const tip = (page: Page, text: string) => expect(page.getByRole('alert').filter({ hasText: text })).toBeVisible();

test('received goods go back and the money returns, though answers get lost', async ({ page, shop, remember, open, goTo, expectErrors }) => {
  const buyer = await remember(accounts.buyer.phone);
  const book = returns.of(shop);
  const known = book.of(buyer).length;
  await open();
  // Operators link to what the buyer can return.
  await goTo('PageLink', { pageType: 'article', pageCode: '1' });
  await page.frameLocator('iframe').last().getByRole('button', { name: '申请退货' }).click();
  await page.getByRole('checkbox', { name: '全选' }).click();
  await press(page, '下一步');
  await page.getByRole('radio', { name: '商品质量问题' }).click();
  await page.getByRole('radio', { name: '快递' }).click();
  await page.getByLabel('退货说明').fill('外包装 破损');

  expectErrors(/return\/(add|R)/);
  // `fetch` lets the shop file the return, then `abort` loses the answer. The client has to get to
  // its success page regardless, and the count of `known + 1` below proves that nothing was filed
  // twice.
  await page.route('**/return/add', async (route) => {
    await route.fetch();
    await route.abort();
  }, { times: 1 });
  // The first request for the new return's details fails too, which brings up the 点击重试 pressed
  // below.
  await page.route('**/return/R*', (route) => route.abort(), { times: 1 });
  await press(page, '提交');
  await expect(page.getByText('退货退款申请提交成功！')).toBeVisible();
  await page.getByText('点击重试').click();
  const [filed] = book.of(buyer);
  await expect(page.getByText(filed!.id)).toBeVisible();
  expect(book.of(buyer)).toHaveLength(known + 1);

  await press(page, '查看退货退款详情');
  await expect(page.getByRole('button', { name: '取消退单' })).toBeVisible();
  book.approve(filed!);
  await press(page, '退货物流信息');
  await expect(page.getByText('暂无相关物流信息')).toBeVisible();
  await press(page, '返回');
  await press(page, '填写物流');
  await page.getByLabel('物流单号').fill('SF7300012');
  await page.getByRole('button', { name: /物流公司/ }).click();
  await press(page, '德邦物流');
  await press(page, '确定');
  await tip(page, '添加成功');
  await expect(page.getByText('待商家收货')).toBeVisible();

  book.receive(filed!);
  // Refunds 1 yuan, shown as 1.00 in the row around the label 实退金额.
  book.refund(filed!, 1);
  await page.getByRole('button', { name: /退款记录/ }).click();
  await press(page, '返回');
  await expect(page.getByText('实退金额').locator('xpath=..')).toContainText('1.00');
  expect(filed).toMatchObject({ returnFlowState: 'COMPLETED', description: '外包装 破损', returnLogistics: { code: 'debangwuliu', no: 'SF7300012' } });
});
