/*
 * Covers bulk goods from the demand sheet to the rated delivery, then a call-off that the seller
 * refuses. The buyer's steps go through the page, while the seller's approvals, shipments and
 * refusals are made directly in the demo's books. An approved sheet yields an order, call-offs
 * draw on the quantity of that order, and a shipped call-off brings the trucks to be followed and
 * rated. The checks alternate between what the page shows and what the books hold.
 */
import type { Page } from '@playwright/test';

import { accounts } from '../demo/accounts';
import { addresses } from '../demo/areas/addresses/book';
import { demands } from '../demo/areas/demands/book';
import { orders } from '../demo/areas/orders/book';
import { callOffs } from '../demo/areas/plans/book';
import { expect, test } from './journey';

/**
 * Takes the last match, since several elements can carry the same name and Playwright won't click
 * an ambiguous one.
 */
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click();
/**
 * Contains the assertion itself, so a caller only has to await it.
 */
const tip = (page: Page, text: string) => expect(page.getByRole('alert').filter({ hasText: text })).toBeVisible();

/** Sets the first stepper on the page, by its dialog. */
async function count(page: Page, num: string): Promise<void> {
  // The stepper's name holds its present count, such as 数量 1, so the pattern fixes only the
  // beginning.
  await page.getByRole('button', { name: /^数量 / }).first().click();
  await page.getByLabel('数量', { exact: true }).fill(num);
  await press(page, '确认');
}

test('cement is asked for with a demand sheet, called off, followed by truck and evaluated', async ({ page, shop, remember, open, goTo }) => {
  const buyer = await remember(accounts.buyer.phone);
  const site = addresses.of(buyer)[1]!;
  await open();
  // Operators link to sheets of their goods.
  await goTo('PageLink', { pageType: 'article', pageCode: '1' });
  // The linked page is shown in a frame, and its button has to be looked for inside that frame.
  await page.frameLocator('iframe').last().getByRole('button', { name: '水泥需求单' }).click();
  const fields = { 请输入单位名称: '中基建设集团', 请输入联系人: '刘工', 请输入联系人电话: '138 0000 1034', 请输入工程名称: '滨河新区 二期' };
  for (const [placeholder, text] of Object.entries(fields)) await page.getByPlaceholder(placeholder, { exact: true }).fill(text);
  // The first address is preset; clicking it opens the choice, where the next line picks the
  // second.
  await press(page, new RegExp(addresses.of(buyer)[0]!.deliveryAddress));
  await press(page, new RegExp(site.deliveryAddress));
  await count(page, '200');

  await press(page, '添加商品');
  // Looks for a bagged goods that is already ticked, so this click takes it off the sheet.
  await page.getByRole('checkbox', { name: /袋装$/, checked: true }).click();
  await page.getByRole('checkbox', { name: 'S95 矿渣微粉 散装' }).click();
  await press(page, '返回需求单');
  // Choosing goods may not reset the 200 that was entered before.
  await expect(page.getByRole('button', { name: '数量 200' }).last()).toBeVisible();
  await page.getByRole('button', { name: '提交需求' }).last().dblclick();
  await press(page, '查看需求单');
  await page.getByRole('button', { name: /滨河新区 二期/ }).click();
  await expect(page.getByText('待审核').last()).toBeVisible();
  const [sheet, before] = demands.of(shop).of(buyer);
  // The entry before the newest belongs to another project, so the double click has made one sheet
  // and not two.
  expect(before!.projectInfo.projectName).not.toBe('滨河新区 二期');
  expect(sheet!.consignee.id).toBe(site.deliveryAddressId);
  // The goods added later has kept the starting count of 1; the bagged one is gone.
  expect(sheet!.demandItems.map(({ skuName, num }) => [skuName, num])).toEqual([['P·O 42.5 普通硅酸盐水泥 散装', 200], ['S95 矿渣微粉 散装', 1]]);

  // Approval by the seller returns the order that the rest of the test works with.
  const order = demands.of(shop).approve(sheet!.id);
  await press(page, '返回');
  await page.getByRole('button', { name: /滨河新区 二期/ }).click();
  await press(page, /查看订单/);
  await press(page, '要货计划');
  await press(page, '添加要货单');
  await page.getByRole('checkbox', { name: /水泥/ }).click();
  // One more than the 200 ordered, the smallest amount that has to be refused.
  await page.getByRole('textbox', { name: '数量' }).first().fill('201');
  await press(page, /配送时间/);
  await press(page, '确定');
  await press(page, '提交要货单');
  await tip(page, '最多还可要货200吨');
  await page.getByRole('textbox', { name: '数量' }).first().fill('150');
  await page.getByRole('button', { name: '提交要货单' }).dblclick();
  await expect(page.getByText('x150吨')).toBeVisible();

  const book = callOffs.of(shop);
  const [one, ...others] = book.of(order);
  // A single call-off, although the button was clicked twice.
  expect(others).toEqual([]);
  book.approve(one!);
  // The 5 is the number of trucks, which the detail buttons and the links on the map must match
  // below.
  book.ship(order, one!, 5);
  // The list catches up when it is on top again.
  await press(page, /x150吨/);
  await expect(page.getByText('要货单详情')).toBeVisible();
  await press(page, '返回');
  await expect(page.getByText('已发货')).toBeVisible();
  await press(page, /x150吨/);
  await expect(page.getByRole('button', { name: /查看详情/ })).toHaveCount(5);
  await press(page, /查看详情/);
  await expect(page.frameLocator('iframe').last().getByRole('link')).toHaveCount(5);
  await press(page, '返回');
  await press(page, '确认收货');
  await tip(page, '收货成功');

  await press(page, '要货计划');
  await press(page, /x150吨/);
  await press(page, '去评价');
  await page.getByPlaceholder('评价一下这辆车吧').fill('五辆车都准时');
  // all() doesn't wait for elements, but filling in the remark has already made sure that the form
  // is there.
  for (const scale of await page.getByRole('radiogroup', { name: '评分' }).all()) await scale.getByRole('radio', { name: '4星' }).click();
  await press(page, '提交');
  await expect(page.getByText('五辆车都准时').last()).toBeVisible();
  // The record was taken before shipping and is read again here, so it shows where receipt and
  // rating have led.
  expect(one!.requireStatus).toBe('COMPLETED');
});

test('a call-off that the seller refuses tells why, and one that he has looked at can no longer be changed', async ({ page, shop, remember, open, goTo }) => {
  const buyer = await remember(accounts.buyer.phone);
  const book = callOffs.of(shop);
  // Looks for an order with a call-off still waiting to be checked, as only such a one can be
  // opened for editing and then be refused in the meantime.
  const order = orders.of(shop).of(buyer).find((one) => book.of(one).some(({ requireStatus }) => requireStatus === 'WAIT_CHECK'))!;
  const one = book.of(order).find(({ requireStatus }) => requireStatus === 'WAIT_CHECK')!;
  await open();
  await goTo('DemandPlan', { tid: order.id });
  await press(page, '编辑');
  await page.getByRole('textbox', { name: '数量' }).first().fill('3');
  // The refusal falls between opening the form and sending it, so the page still believes that the
  // call-off can be changed.
  book.refuse(one, '设备检修，请改约下周');
  await press(page, '提交要货单');
  await tip(page, '要货单已审核，不能修改');
  // The form stays with what was typed, though the change was turned down.
  await expect(page.getByRole('textbox', { name: '数量' }).first()).toHaveValue('3');

  await press(page, '返回');
  // Opened anew, so that the list shows the state after the refusal.
  await goTo('DemandPlan', { tid: order.id });
  // Climbs three levels from the number to the block around it, and takes the last button there.
  // This depends on the depth of the markup: one more wrapper in the page would make it miss.
  await page.getByText(one.requireId).locator('xpath=../../..').getByRole('button').last().click();
  await expect(page.getByText('设备检修，请改约下周')).toBeVisible();
});
