/*
 * Drives the adding of goods to the purchase list from the Kit page, and reads the result both on
 * the page and in the place where the list is kept. A table of two buyers supplies the ways to
 * read and fill that place, so the same two test bodies run for a visitor, whose list is in
 * localStorage, and for a logged-in buyer, whose list is in the demo's purchases. Two further
 * tests need the demo's own list and faults, so they run for the buyer alone. They check what
 * survives a refused or lost request.
 */
import type { Page } from '@playwright/test';

import { cache } from '../core/cache';
import { accounts } from '../demo/accounts';
import { purchases } from '../demo/areas/purchase/list';
import type { Customer } from '../demo/customers';
import type { Shop } from '../demo/shop';
import { expect, test, workshop } from './journey';

// The "Kit" page has both choosers, the stepper and the list's button side by side.
test.use({ client: workshop });

test.beforeEach(({ shop }) => {
  shop.switches.popups = false;
});

/**
 * The title may be a pattern, because /^GoodsNum/ needs only the start of the region's name to
 * match.
 */
const sample = (page: Page, title: string | RegExp) => page.getByRole('region', { name: title });
const tip = (page: Page, text: string) => page.getByRole('alert').filter({ hasText: text });
/**
 * Counts kinds, not pieces: three pieces of one SKU still give 1. A string name matches as a
 * substring, and the comma before the number keeps 3 from matching 13.
 */
const badge = (page: Page, kinds: number) => page.getByRole('button', { name: `购物车，${kinds}种商品` });

/** Opens the sheet for several SKUs of the shop's wholesale goods. */
async function chooseWholesale(page: Page, shop: Shop) {
  await sample(page, 'ZOWholesaleChoose').getByRole('button', { name: '两种规格' }).click();
  const sheet = page.getByRole('dialog', { name: shop.catalog.special.wholesale.goodsInfoName });
  // The add locator matches one button per SKU in the sheet, so callers pick with first() or
  // last(). Locators are looked up anew at each use, so they stay valid while the sheet redraws.
  return { sheet, add: sheet.getByRole('button', { name: '增加' }), confirm: sheet.getByRole('button', { name: '确定' }) };
}

/** Who buys, and where their purchase list is: in the shop, or in the browser. */
interface Road {
  who: string;
  /**
   * Decides the road: with a phone the test logs that customer in before opening the shop, without
   * one it stays a visitor and passes no customer to read and fill.
   */
  phone?: string;
  read: (page: Page, shop: Shop, customer?: Customer) => Promise<readonly (readonly [goodsInfoId: string, num: number])[]>;
  /**
   * Puts one piece of each id on the list, past the pages.
   */
  fill: (page: Page, shop: Shop, ids: readonly string[], customer?: Customer) => Promise<void>;
}

const roads: readonly Road[] = [
  {
    who: 'a visitor',
    read: (page) =>
      page.evaluate((key) => {
        // A visitor who has added nothing has no entry yet, which reads as an empty list.
        const list = JSON.parse(localStorage.getItem(key) ?? '[]') as { goodsInfoId: string; goodsNum: number }[];
        return list.map(({ goodsInfoId, goodsNum }) => [goodsInfoId, goodsNum] as const);
      }, cache.PURCHASE_CACHE),
    fill: (page, _, ids) =>
      page.evaluate(
        ([key, list]) => localStorage.setItem(key, list),
        [cache.PURCHASE_CACHE, JSON.stringify(ids.map((goodsInfoId) => ({ goodsInfoId, goodsNum: 1 })))] as const,
      ),
  },
  {
    who: 'a buyer',
    phone: accounts.buyer.phone,
    // The assertion on customer holds because this road has a phone, so both tests pass the
    // remembered customer.
    read: async (_, shop, customer) => purchases.of(customer!).lines.map(({ goodsInfoId, num }) => [goodsInfoId, num]),
    fill: async (_, shop, ids, customer) => purchases.of(customer!).add(ids.map((goodsInfoId) => ({ goodsInfoId, num: 1 }))),
  },
];

for (const { who, phone, read, fill } of roads) {
  test(`${who} chooses one and several by specification, changes a count in a row, and the badge follows`, async ({ page, shop, remember, open, goTo }) => {
    const customer = phone ? await remember(phone) : undefined;
    await open();
    await goTo('Kit');

    await sample(page, 'ZORetailChoose').getByRole('button', { name: '两种规格' }).click();
    const sheet = page.getByRole('dialog', { name: 'PP-R 冷热给水管' });
    await sheet.getByRole('radio', { name: 'DN25' }).click();
    await sheet.getByRole('radio', { name: '绿色' }).click();
    // The count starts at 1, so two clicks make the 3 that the final check expects for DN25 绿色.
    await sheet.getByRole('button', { name: '增加' }).click({ clickCount: 2 });
    await sheet.getByRole('button', { name: '确定' }).click();
    await expect(sheet).toBeHidden();
    await expect(badge(page, 1)).toBeVisible();

    const { add, confirm } = await chooseWholesale(page, shop);
    await add.first().click();
    // The first SKU starts at 10 and the last at 0. One click on the first gives 11 and two on the
    // last give 2, which are the counts checked at the end.
    await add.last().click({ clickCount: 2 });
    await confirm.click();
    await expect(tip(page, '加入成功')).toBeVisible();
    // One kind from the retail sheet and two from the wholesale sheet make 3.
    await expect(badge(page, 3)).toBeVisible();

    const stepper = sample(page, /^GoodsNum/);
    await stepper.getByRole('button', { name: '增加' }).first().click({ clickCount: 3 });
    // Waits until the three quick clicks are recorded before counting down again.
    await expect(stepper.getByText('已记录 3')).toBeVisible();
    await expect(badge(page, 4)).toBeVisible();
    await stepper.getByRole('button', { name: '减少' }).first().click({ clickCount: 3 });
    // Counting down from 3 to 0 takes the line off the list, so the badge falls from 4 back to 3
    // kinds.
    await expect(badge(page, 3)).toBeVisible();

    const list = await read(page, shop, customer);
    const chosen = list.map(([id, num]) => `${shop.catalog.sku(id)!.specText} ${num}`);
    // Sorting makes the check independent of the order of the lines. Three entries also prove that
    // the stepper's goods is gone from the stored list, not just from the badge.
    expect(chosen.sort()).toEqual(['DN25 绿色 3', 'DN50 灰色 2', 'DN50 白色 11']);
  });

  test(`${who} with a full list is told so, and nothing looks added`, async ({ page, shop, remember, open, goTo, emit }) => {
    const customer = phone ? await remember(phone) : undefined;
    // Takes the last 50 SKUs of the catalogue, which is the limit of the list. The test needs the
    // goods tried on the Kit page to be outside this slice, or they would be no new kinds.
    const kept = shop.catalog.articles.flatMap(({ goodsInfos }) => goodsInfos.map((sku) => sku.goodsInfoId)).slice(-50);
    await open();
    // Comes after open, since a visitor's localStorage belongs to the origin of the page that is
    // loaded.
    await fill(page, shop, kept, customer);
    // The list was filled behind the running app's back, so the event is sent before the Kit page
    // is shown.
    await emit('purchaseNum:refresh');
    await goTo('Kit');

    const { sheet, add, confirm } = await chooseWholesale(page, shop);
    await add.first().click();
    await confirm.click();
    await expect(tip(page, '购物车容量达到50种上限！')).toBeVisible();
    // The refusal leaves the sheet open, so it is closed by hand to reach the stepper behind it.
    await sheet.getByRole('button', { name: '关闭' }).click();

    const stepper = sample(page, /^GoodsNum/);
    await stepper.getByRole('button', { name: '增加' }).first().click();
    // Both steppers must show 0, the one just clicked included: a refused count may not stay on
    // display.
    await expect(stepper.getByRole('button', { name: '数量 0' })).toHaveCount(2);
    await expect(stepper.getByText('未修改')).toBeVisible();
    await expect(badge(page, 50)).toBeVisible();
    // The copy of kept is sorted, because sort changes its array in place. Equal ids mean that
    // nothing was added and nothing was pushed out.
    expect((await read(page, shop, customer)).map(([id]) => id).sort()).toEqual([...kept].sort());
  });
}

test('a buyer whose add is refused or gets lost keeps the choice and can send it again', async ({ page, context, shop, remember, open, goTo, expectErrors }) => {
  expectErrors(/ERR_INTERNET_DISCONNECTED/);
  const customer = await remember(accounts.buyer.phone);
  await open();
  await goTo('Kit');
  const { add, confirm } = await chooseWholesale(page, shop);
  await add.last().click({ clickCount: 4 });

  // The fault answers one request only, so the later attempts meet a working server.
  shop.faults.push({ path: '/site/batchAdd', code: 'K-030001', message: '该商品已下架', times: 1 });
  await confirm.click();
  await expect(tip(page, '该商品已下架')).toBeVisible();
  await context.setOffline(true);
  await confirm.click();
  await expect(tip(page, '网络错误')).toBeVisible();
  // Neither the refused nor the lost request may have left a line behind.
  expect(purchases.of(customer).lines).toEqual([]);
  await context.setOffline(false);
  // Third click on the same button with nothing chosen again, so a success here shows that the
  // sheet kept the counts.
  await confirm.click();
  await expect(badge(page, 2)).toBeVisible();
  // The default sort compares numbers as text, which puts 10 before 4. The 10 is the first SKU's
  // starting count, the 4 comes from the four clicks on the last one.
  expect(purchases.of(customer).lines.map(({ num }) => num).sort()).toEqual([10, 4]);

  const stepper = sample(page, /^GoodsNum/);
  await context.setOffline(true);
  await stepper.getByRole('button', { name: '增加' }).first().click();
  await expect(tip(page, '修改失败！请重试')).toBeVisible();
  await context.setOffline(false);
  // Once online, a single click is enough to bring the third kind.
  await stepper.getByRole('button', { name: '增加' }).first().click();
  await expect(badge(page, 3)).toBeVisible();
});

test('a line whose new specification is refused stays on the list as it was', async ({ page, shop, remember, open, goTo }) => {
  const { goodsInfoId, goodsInfoName } = shop.catalog.special.distribution;
  const list = purchases.of(await remember(accounts.buyer.phone));
  // Goes straight into the demo's list before the shop opens, so the page starts with this line of
  // 5.
  list.add([{ goodsInfoId, num: 5 }]);
  await open();
  await goTo('Kit');
  const sheet = page.getByRole('dialog', { name: goodsInfoName });
  const change = async (size: string) => {
    await sample(page, 'ZORetailChoose').getByRole('button', { name: '换规格' }).click();
    await sheet.getByRole('radio', { name: size }).click();
    await sheet.getByRole('button', { name: '确定' }).click();
  };

  shop.faults.push({ path: '/site/batchAdd', code: 'K-030001', message: '该商品已下架', times: 1 });
  await change('DN32');
  await expect(tip(page, '该商品已下架')).toBeVisible();
  // The old line must survive with its count of 5, so it may not be removed before the new
  // specification is accepted.
  expect(list.lines.map((line) => [line.goodsInfoId, line.num])).toEqual([[goodsInfoId, 5]]);
  await change('DN25');
  await expect(tip(page, '加入成功')).toBeVisible();
  // One line is left, so the new specification has replaced the old one instead of joining it.
  expect(list.lines.map((line) => shop.catalog.sku(line.goodsInfoId)!.specText)).toEqual(['DN25 白色']);
});
