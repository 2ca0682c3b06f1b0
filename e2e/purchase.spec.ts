/*
 * Plays a customer's way through the purchase list and the address book in a real browser, against
 * the demo shop that the test can read and change directly. A test opens the client, goes to a
 * page by name and acts by roles and labels as a person would. The purchase tests then look past
 * the page into `staged`, where the shop keeps what was submitted for checkout. They poll for it,
 * because a click returns before the shop has answered.
 */
import type { Page } from '@playwright/test';

import { cache } from '../core/cache';
import { accounts, customerNamed } from '../demo/accounts';
import { staged } from '../demo/areas/checkout/staged';
import { purchases } from '../demo/areas/purchase/list';
import { expect, logIn, test } from './journey';

test.beforeEach(({ shop }) => {
  shop.switches.popups = false;
});

const line = (page: Page, name: string) => page.getByRole('article').filter({ hasText: name });
/**
 * The number in the label counts kinds of goods, not pieces: four pieces of one article still read
 * `下单(1)`.
 */
const order = (page: Page, kinds: number) => page.getByRole('button', { name: `下单(${kinds})` });

test('a visitor chooses from the list, logs in, and orders just that with its gift and a new coupon', async ({ page, shop, open, goTo }) => {
  const { twoSpecs } = shop.catalog.special;
  const buyer = customerNamed(shop, 'buyer');
  // Takes the number now, because the shop adds to `buyer.coupons` later and the test compares
  // against the count before that.
  const { length: coupons } = buyer.coupons;
  await open();
  // As the steppers of goods lists leave it.
  const list = JSON.stringify([{ goodsInfoId: twoSpecs.goodsInfoId, goodsNum: 1 }]);
  // A visitor's list lives in the browser, so it is written to `localStorage` before the page that
  // reads it opens. `evaluate` passes a single argument, hence the pair.
  await page.evaluate(([key, text]) => localStorage.setItem(key!, text!), [cache.PURCHASE_CACHE, list]);
  await goTo('PurchaseOrderWithoutBottom');

  const goods = line(page, twoSpecs.goodsInfoName);
  await goods.getByRole('checkbox').click();
  // The list starts with 1 piece and the loop presses twice, which makes 3.
  for (let pieces = 1; pieces < 3; pieces++) await goods.getByRole('button', { name: '增加' }).click();
  await page.getByRole('button', { name: '领取赠品' }).click();
  const gifts = page.getByRole('dialog', { name: '领取赠品' });
  await gifts.getByRole('checkbox').first().click();
  await gifts.getByRole('button', { name: '确定' }).click();
  await expect(page.getByText('¥ 0.00')).toBeVisible();

  await order(page, 1).click();
  await logIn(page, accounts.buyer.phone, shop.password);
  // The hint to log in is for visitors; once it is gone, the page shows the buyer's own state.
  await expect(page.getByText('登录后自动同步购物车中已有商品')).toBeHidden();
  await page.getByRole('button', { name: '优惠券' }).click();
  await page.getByRole('button', { name: '立即领取' }).first().click();
  await expect.poll(() => buyer.coupons.length).toBe(coupons + 1);
  await page.getByRole('dialog', { name: '领券' }).getByRole('button', { name: '关闭' }).click();

  // The last press counts too.
  await goods.getByRole('button', { name: '增加' }).click();
  await order(page, 1).click();
  // The 4 pieces are 1 stored, 2 from the loop and 1 pressed just before ordering. The gift is
  // whichever came first in the dialog, so any id will do.
  await expect.poll(() => staged.of(buyer)).toMatchObject({
    isFromList: true,
    lines: [{ skuId: twoSpecs.goodsInfoId, num: 4 }],
    chosen: [{ skuIds: [twoSpecs.goodsInfoId], giftSkuIds: [expect.any(String)] }],
  });
  await expect(goods).toBeHidden();
});

test('a promotion that ends in the last moment is the buyer’s to do without', async ({ page, shop, remember, open, goTo }) => {
  const buyer = await remember(accounts.buyer.phone);
  const { stepsWithoutSpecs: sand, sharedSteps: cement } = shop.catalog.special;
  purchases.of(buyer).add([sand, cement].map(({ goodsInfoId }) => ({ goodsInfoId, num: 60 })));
  await open();
  await goTo('PurchaseOrderWithoutBottom');
  await page.getByRole('checkbox', { name: '全选' }).click();
  await order(page, 2).click();
  // The two goods belong to different sellers and cannot go into one order. Without the sand, the
  // 60 pieces of cement still reach the 20000 of the promotion.
  await expect(page.getByText('一次只能提交同一个商家的商品')).toBeVisible();
  await line(page, sand.goodsInfoName).getByRole('checkbox').click();
  await expect(page.getByText('您已满足满20000元减300')).toBeVisible();

  // Ends the promotion while the confirming request is on its way: the page has already promised
  // the discount, but the shop finds it over. The route has to be in place before the press.
  await page.route('**/trade/confirm', (route) => {
    shop.catalog.promotions[0]!.endTime = new Date().toISOString();
    return route.continue();
  });
  await order(page, 1).click();
  const question = page.getByRole('dialog', { name: '优惠失效提醒' });
  await question.getByRole('button', { name: '重新下单' }).click();
  await expect(page.getByText('您已满足满20000元减300')).toBeHidden();
  // The refused attempt must leave nothing staged; the next press orders the same cement with
  // `chosen` empty.
  expect(staged.of(buyer).lines).toEqual([]);
  await order(page, 1).click();
  await expect.poll(() => staged.of(buyer)).toMatchObject({ lines: [{ skuId: cement.goodsInfoId, num: 60 }], chosen: [] });
});

test('addresses are added, changed and deleted', async ({ page, remember, open, goTo }) => {
  await remember(accounts.newcomer.phone);
  await open();
  await goTo('UserReceiveAddress', { whereFrom: 'UserCenter' });
  await page.getByRole('button', { name: '新增收货地址' }).click();
  await page.getByLabel('收货人').fill('陈立');
  await page.getByLabel('手机号码').fill('138 0000 0003');
  await page.getByRole('button', { name: /所在地区/ }).click();
  // Confirms the region picker as it opens, which gives the 北京市东城区 expected in front of the street
  // below.
  await page.getByRole('button', { name: '确定' }).click();
  await page.getByLabel('详细地址').fill('滨河新区二期工地');
  await page.getByRole('button', { name: '保存' }).click();

  await expect(page.getByText('北京市东城区滨河新区二期工地')).toBeVisible();
  // Works without `first()` as long as the newcomer has a single address; with a second one the
  // locator would match twice and fail.
  await page.getByRole('button', { name: '编辑' }).click();
  await page.getByLabel('详细地址').fill('滨河新区三期工地');
  await page.getByRole('switch', { name: '设为默认' }).click();
  await page.getByRole('button', { name: '保存' }).click();
  await expect(page.getByText('北京市东城区滨河新区三期工地')).toBeVisible();
  // `exact` keeps the label 设为默认 from passing for the badge.
  await expect(page.getByText('默认', { exact: true })).toBeVisible();

  await page.getByRole('button', { name: '删除' }).click();
  await page.getByRole('dialog', { name: '删除收货地址' }).getByRole('button', { name: '确定' }).click();
  await expect(page.getByText('还没有收货地址，快去新增吧')).toBeVisible();
});
