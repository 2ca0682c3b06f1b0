/*
 * Follows two forms from the client into the shop's books: a plan for a leased vehicle, and a
 * visitor's request for an insurance. Each form is first sent with something wrong, to see the
 * message, and then sent with a double click that must leave a single entry. In the lease test the
 * shop's part, accepting and finishing the plan, is done directly on its book.
 */
import type { Page } from '@playwright/test';

import { accounts } from '../demo/accounts';
import { captchas, intentions } from '../demo/areas/insurance';
import { leases } from '../demo/areas/leases/book';
import { orders } from '../demo/areas/orders/book';
import { expect, test } from './journey';

/**
 * Takes the last match, as an earlier page or a sheet beneath may hold a button of the same name.
 */
const press = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click();
const tip = (page: Page, text: string) => expect(page.getByRole('alert').filter({ hasText: text })).toBeVisible();
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
const fill = (page: Page, name: string, text: string) => field(page, name).fill(text);

test('a lease is planned, changed and carried out, and its costs are told', async ({ page, shop, remember, open, goTo }) => {
  const buyer = await remember(accounts.buyer.phone);
  const order = orders.of(shop).of(buyer).find(({ tradeItems }) => tradeItems[0]!.skuName === '混凝土搅拌运输车 日租')!;
  const before = leases.of(shop).of(order).length;
  await open();
  await goTo('OrderDetail', { oId: order.id });
  await press(page, '租赁计划');
  await press(page, '添加计划单');
  // 11 is one more than the 10 days that can still be planned. The missing 施工单位 is reported first,
  // the excess only at the second attempt; 4 then fits.
  await fill(page, '方量', '11');
  await press(page, /租赁时间/);
  await press(page, '确定');
  for (const [name, text] of Object.entries({ 联系人: '刘工', 联系电话: '138 0000 1034', 计划方量: '600', 工程名称: '滨河新区一期' })) await fill(page, name, text);
  await press(page, '提交计划单');
  await tip(page, '请填写施工单位');
  await fill(page, '施工单位', '中基建设集团');
  await press(page, '提交计划单');
  await tip(page, '最多还可计划10天');
  await fill(page, '方量', '4');
  await page.getByRole('button', { name: '提交计划单' }).last().dblclick();
  await expect(page.getByText('计划方量').first()).toBeVisible();
  await expect(page.getByText('600天')).toBeVisible();
  expect(leases.of(shop).of(order)).toHaveLength(before + 1);

  await page.getByRole('button', { name: '编辑' }).first().click();
  await expect(field(page, '方量')).toHaveValue('4');
  await fill(page, '方量', '5');
  await press(page, '提交计划单');
  await expect(page.getByText('x5天').first()).toBeVisible();
  const [one] = leases.of(shop).of(order);
  leases.of(shop).accept(one!);
  leases.of(shop).finish(one!, { days: 5, actualVolume: 5, shiftPrice: 500, overTimePrice: 0 });
  // The plan was finished without the client taking part, so the list is left and opened again
  // before the price is read.
  await press(page, '返回');
  await press(page, '租赁计划');
  await page.getByRole('button', { name: new RegExp(String(one!.id)) }).click();
  await expect(page.getByText(`¥${one!.realPrice!.toFixed(2)}`)).toBeVisible();
});

test('a visitor leaves a number for an insurance', async ({ page, shop, open, goTo }) => {
  await open();
  await goTo('IntentionForm');
  await expect(page.getByLabel('验证码图片')).toBeVisible();
  await fill(page, '请输入联系人', '韩工');
  await fill(page, '请输入手机号', '13800002217');
  await fill(page, '请输入验证码', '1');
  await press(page, '提交');
  await tip(page, '验证码错误');
  // The shop is fresh, so the first entry belongs to this form. 换一张 changes the answer under the
  // same uuid, which is why one key can be watched.
  const [[uuid, answer]] = [...captchas.of(shop)] as [[string, string]];
  await press(page, '换一张');
  await expect.poll(() => captchas.of(shop).get(uuid)).not.toBe(answer);
  await fill(page, '请输入验证码', captchas.of(shop).get(uuid)!);
  await page.getByRole('button', { name: '提交' }).last().dblclick();
  await tip(page, '提交成功');
  await expect(page.getByText('车辆保险信息登记表')).toBeHidden();
  // Nobody is logged in, so the entry must have no owner.
  expect(intentions.of(shop).filter(({ mobile, owner }) => mobile === '13800002217' && !owner)).toHaveLength(1);
});
