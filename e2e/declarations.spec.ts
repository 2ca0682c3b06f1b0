/*
 * Takes one concrete order through its whole course on the page: declaring a pour, changing it,
 * copying it, following the truck and rating it. The page plays the buyer, while the test plays
 * the seller by calling the demo's declaration book directly. The records taken from that book are
 * live objects, so later checks read the same variables again after the page has changed them.
 * Each stage builds on the one before, so the order of steps can't be altered.
 */
import type { Page } from '@playwright/test';

import { accounts } from '../demo/accounts';
import { declarations } from '../demo/areas/declarations/book';
import { orders } from '../demo/areas/orders/book';
import { expect, test } from './journey';

/**
 * Clicks the last match, because Playwright refuses to click a locator that matches several
 * elements.
 */
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click();

test('concrete is declared, changed, declared again, followed by truck and evaluated', async ({ page, shop, remember, open, goTo }) => {
  const buyer = await remember(accounts.buyer.phone);
  const book = declarations.of(shop);
  // Needs an order that is settled later and already has more than 10 declarations, so that a new
  // one must find its place in a long list.
  const order = orders.of(shop).of(buyer).find((one) => one.settlementType === 'SETTLE_NEXT' && book.of(one).length > 10)!;
  const before = book.of(order).length;
  await open();
  await goTo('OrderDetail', { oId: order.id });
  await press(page, '报单');
  await press(page, '添加报单');
  await page.getByRole('textbox', { name: '方量' }).fill('20.5');
  await page.getByRole('textbox', { name: '浇筑部位' }).fill('6号楼 筏板');
  // Submitted on purpose without the slump (坍落度), to see that the form asks for it and stays open.
  await press(page, '提交报单');
  await expect(page.getByRole('alert').filter({ hasText: '请填写坍落度' })).toBeVisible();
  await press(page, /坍落度/);
  // Accepts the value that the picker offers, without choosing one.
  await press(page, '确定');
  await press(page, /特殊类型/);
  await page.getByRole('checkbox', { name: '加纤维' }).click();
  await press(page, '确定');
  // The double click tries to send the form twice; the count below allows one new declaration
  // only.
  await page.getByRole('button', { name: '提交报单' }).dblclick();
  await expect(page.getByText('20.5方')).toBeVisible();
  const [one, next] = book.of(order);
  // The newest comes first. The second entry must have another position, or the double click would
  // have declared the same pour twice.
  expect([book.of(order).length, one!.position, one!.specialRequireName, next!.position === one!.position]).toEqual([before + 1, '6号楼 筏板', '加纤维', false]);

  await page.getByRole('button', { name: '编辑' }).first().click();
  await page.getByRole('textbox', { name: '方量' }).fill('24');
  // The button for the product is found by the name it shows at present, which is read from the
  // record.
  await press(page, new RegExp(one!.skuName!));
  await page.getByRole('radio', { name: 'C20 商品混凝土' }).click();
  await page.getByRole('button', { name: '确认修改' }).dblclick();
  await expect(page.getByRole('button', { name: /C20 商品混凝土/ })).toBeVisible();
  await press(page, '提交报单');
  await expect(page.getByText('24方').first()).toBeVisible();
  // Nothing is fetched again: the change has to arrive in the existing record, not in a new one.
  expect([one!.skuName, one!.skuNum]).toEqual(['C20 商品混凝土', 24]);

  await page.getByRole('button', { name: '再来一单' }).first().click();
  // Only the volume is entered; position and product must come over from the earlier declaration.
  await page.getByRole('textbox', { name: '方量' }).fill('7.5');
  await press(page, '提交报单');
  await expect(page.getByText('7.5方')).toBeVisible();
  const [copy] = book.of(order);
  // A repeat is a record of its own, with the changed product C20 and not the one first declared.
  expect([copy === one, copy!.position, copy!.skuName]).toEqual([false, '6号楼 筏板', 'C20 商品混凝土']);

  // The seller's part, in the order in which it happens: approve, plan, leave, arrive. The page
  // needs these for the plan, the track and the rating that follow.
  book.approve(copy!);
  book.plan(copy!, 2);
  book.leave(copy!);
  book.arrive(copy!);
  await page.getByRole('button', { name: '查看', exact: true }).first().click();
  await press(page, /查看投产计划/);
  await page.getByRole('button', { name: '查看轨迹' }).first().click();
  await expect(page.frameLocator('iframe').last().getByRole('heading', { name: '01号' })).toBeVisible();
  await press(page, '返回');
  await press(page, '去评价');
  // Rates the first scale only, so the other two keep their preset 5 stars, as the last check
  // shows.
  await page.getByRole('radiogroup', { name: '评分' }).first().getByRole('radio', { name: '4星' }).click();
  await page.getByPlaceholder('评价一下这辆车吧').fill('卸料很快');
  await page.getByRole('button', { name: '提交' }).last().dblclick();
  await press(page, '查看评价');
  await expect(page.getByText('卸料很快')).toBeVisible();
  expect(book.trucksOf(copy!)[0]).toMatchObject({ attitude: 4, coordination: 5, security: 5, remark: '卸料很快' });
});
