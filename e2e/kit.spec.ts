/*
 * Tries the shared components on the client's "Kit" page, which the development build contains.
 * Each test starts on that page, finds a component's card by its title through `sample`, and often
 * reads the result from an alert through `tip`. Playwright's own actions serve for ordinary input;
 * a half-composed text and overlapping taps are sent as raw DevTools commands, which takes a
 * Chromium browser.
 */
import type { Locator, Page } from '@playwright/test';
import { join } from 'node:path';

import { accounts } from '../demo/accounts';
import { expect, logIn, test, workshop } from './journey';

// Overrides the `client` option for this file. The shop fixture serves that folder, and throws
// before the test begins if it doesn't exist.
test.use({ client: workshop });

// The order matters: the switch is set before the client makes its first request, and goTo needs
// the message bus, which is there only once the client has loaded.
test.beforeEach(async ({ shop, open, goTo }) => {
  shop.switches.popups = false;
  await open();
  await goTo('Kit');
});

/** The card of a control. */
const sample = (page: Page, title: string | RegExp) => page.getByRole('region', { name: title });
/**
 * Filtered by text because several alerts may be on show at once.
 */
const tip = (page: Page, text: string) => page.getByRole('alert').filter({ hasText: text });

test('every shared component shows up, from the first to the last', async ({ page }) => {
  await expect(page.getByRole('heading', { name: 'Business' })).toBeVisible();
  const cards = page.getByRole('region');
  // Pictures that load only near the visible part of the page would otherwise never start, and
  // would count as missing below.
  for (const card of await cards.all()) await card.scrollIntoViewIfNeeded();
  expect(await cards.count()).toBeGreaterThan(40);
  // A picture that is still loading or has failed has a naturalWidth of 0. Polling gives slow ones
  // time, and a list of addresses instead of a count lets a failure name the pictures.
  const missing = () => cards.locator('img[src^=http]').evaluateAll((all: HTMLImageElement[]) => all.filter((one) => !one.naturalWidth).map((one) => one.src));
  await expect.poll(missing).toEqual([]);
});

test('a picture is uploaded, shown and opened; a form whose upload failed can still be sent', async ({ page, shop }) => {
  const card = sample(page, /^ZoUpload/);
  const send = card.getByRole('button', { name: '提交' });
  const upload = async () => {
    await card.getByRole('button', { name: '上传图片' }).first().click();
    // The wait starts before the press that opens the chooser; started afterwards, it could miss
    // the event.
    const chooser = page.waitForEvent('filechooser');
    await page.getByRole('button', { name: '我的相册' }).click();
    await (await chooser).setFiles(join(__dirname, '../assets/icon.png'));
  };
  // Meant for the first upload alone: the second call of `upload` has to succeed.
  shop.faults.push({ path: '/common/uploadResource', code: 'K-010001', times: 1 });
  await upload();
  await expect(tip(page, '上传失败')).toBeVisible();
  await expect(send).toBeEnabled();

  await upload();
  await expect(tip(page, '上传成功')).toBeVisible();
  const stored = card.locator('img');
  // A broken picture can be visible too; a width above 0 proves that the stored file came back and
  // could be decoded.
  await expect.poll(() => stored.evaluate((one: HTMLImageElement) => one.naturalWidth)).toBeGreaterThan(0);
  await expect(send).toBeEnabled();
  await stored.click();
  await expect(page.getByRole('button', { name: '关闭大图' })).toBeVisible();
});

test('a decorated page puts goods on the list, and leads a visitor through the login to a page for buyers', async ({ page, shop }) => {
  const content = sample(page, /VexorWebview/).frameLocator('iframe').nth(1);
  await content.getByRole('button', { name: /^加入采购单/ }).first().click();
  await expect(tip(page, '加入成功')).toBeVisible();
  await expect(page.getByRole('button', { name: '购物车，1种商品' })).toBeVisible();

  await content.getByRole('button', { name: '设置' }).click();
  await logIn(page, accounts.buyer.phone, shop.password);
  // The visitor asked for this page before logging in, so its page view shows that the login led
  // on to it.
  await expect.poll(() => shop.pageViews.map(({ url }) => url)).toContain('Settings');
});

test('what an input method composes is left alone, and then shown as the form takes it', async ({ page, context }) => {
  const phone = page.getByLabel('联系电话');
  await phone.fill('138');
  const keyboard = await context.newCDPSession(page);
  // While 'ge' is being composed the field must keep it, giving '138ge'. Committing '个8' replaces
  // the composition, and the form then keeps only the digits: '138个8' becomes '1388'.
  await keyboard.send('Input.imeSetComposition', { text: 'ge', selectionStart: 2, selectionEnd: 2 });
  await expect(phone).toHaveValue('138ge');
  await keyboard.send('Input.insertText', { text: '个8' });
  await expect(phone).toHaveValue('1388');
});

test('a row shows its buttons to a mouse too', async ({ page }) => {
  const row = sample(page, /^SwipeRow/);
  const remove = row.getByRole('button', { name: '删除' });
  await row.scrollIntoViewIfNeeded();
  await expect(remove).not.toBeInViewport();
  const { x, y } = (await row.getByText('云南省').boundingBox())!;
  // Drags 120 pixels to the left, from x + 200 to x + 80, in five steps so that the row sees a
  // movement rather than one jump.
  await page.mouse.move(x + 200, y);
  await page.mouse.down();
  await page.mouse.move(x + 80, y, { steps: 5 });
  await page.mouse.up();
  await expect(remove).toBeInViewport({ ratio: 1 });
});

test('a double tap does no more than a single one, whatever the first tap has brought under the finger', async ({ page, goTo }) => {
  const finger = await page.context().newCDPSession(page);
  const doubleTap = async (control: Locator) => {
    await control.scrollIntoViewIfNeeded();
    const { x, y, width, height } = (await control.boundingBox())!;
    // A touchEnd carries no points, as no finger is left on the screen.
    const touch = (type: 'touchStart' | 'touchEnd') =>
      finger.send('Input.dispatchTouchEvent', { type, touchPoints: type === 'touchStart' ? [{ x: x + width / 2, y: y + height / 2 }] : [] });
    // A finger doesn't wait until the page has dealt with its first tap.
    await Promise.all([touch('touchStart'), touch('touchEnd'), touch('touchStart'), touch('touchEnd')]);
  };
  await sample(page, /^ZORetailChoose/).getByRole('button', { name: '两种规格' }).click();
  const size = page.getByRole('dialog').getByRole('radio', { name: 'DN25' });
  await expect(size).toBeInViewport({ ratio: 1 });
  // Not while the sheet still comes up.
  await size.click({ trial: true });
  await doubleTap(size);
  await expect(size).toBeChecked();
  await page.getByRole('dialog').getByRole('button', { name: '关闭' }).click();

  await goTo('GoodsListWithoutBottom', { queryString: '水泥', showGoBack: true });
  // The goods page was opened from Kit, so a second step back would leave Kit as well. Its heading
  // shows that only one was taken.
  await doubleTap(page.getByRole('button', { name: '返回' }));
  await expect(page.getByRole('heading', { name: 'Kit' })).toBeVisible();
});

for (const way of ['touch', 'keyboard'] as const) {
  test(`questions, choices and counts are answered by ${way}`, async ({ page }) => {
    const byTouch = way === 'touch';
    // Both ways have to lead to the same tips and counts; only the handling of a control differs
    // between the two runs.
    const press = (control: Locator) => (byTouch ? control.tap() : control.press('Enter'));
    const button = (name: string) => page.getByRole('button', { name, exact: true });

    const ask = sample(page, /^Confirm/).getByRole('button', { name: '删除' });
    await press(ask);
    await (byTouch ? button('取消').tap() : page.keyboard.press('Escape'));
    await expect(tip(page, '已取消')).toBeVisible();
    await press(ask);
    await press(page.getByRole('dialog').getByRole('button', { name: '确定' }));
    await expect(tip(page, '已删除')).toBeVisible();

    const gender = sample(page, /^Picker/).getByRole('button', { name: /^性别/ }).first();
    // The second tap of a double one must not close what the first has opened.
    await (byTouch ? gender.dblclick({ delay: 80 }) : press(gender));
    if (byTouch) {
      await page.getByRole('option', { name: '男' }).tap();
      await page.getByRole('dialog').getByRole('button', { name: '确定' }).tap();
    } else {
      // By keyboard, Enter on an option is enough, without 确定, and the focus has to return to the
      // control that opened the list.
      await page.keyboard.press('ArrowDown');
      await page.keyboard.press('Enter');
      await expect(gender).toBeFocused();
    }
    await expect(gender).toContainText('男');

    const counts = sample(page, /^NumInput:/);
    const add = counts.getByRole('button', { name: '增加' }).first();
    // Three presses lead to 4, so the count starts at 1. One step down then gives 3, the number by
    // which the button 数量 3 is found further on.
    for (let times = 0; times < 3; times += 1) await press(add);
    await expect(counts.getByText('已提交 4')).toBeVisible();
    // Its edge too, which the count beside it must not cover.
    await counts.getByRole('button', { name: '减少' }).first().click({ position: { x: 20, y: 11 } });
    await expect(counts.getByText('已提交 3')).toBeVisible();
    const typing = page.getByRole('dialog').getByLabel('数量');
    // Right after the press beside it, this one counts as its second tap.
    await expect(async () => {
      // A press taken for a second tap opens nothing, so press and check are repeated together;
      // the limit of 500 ms keeps a vain attempt short.
      await press(counts.getByRole('button', { name: '数量 3' }).first());
      await expect(typing).toBeVisible({ timeout: 500 });
    }).toPass();
    await typing.fill('5');
    await press(button('确认'));
    await expect(counts.getByText('已提交 5')).toBeVisible();

    // The time of a tip still on show would end the next one too.
    await expect(tip(page, '已删除')).toBeHidden();
    const typed = sample(page, /^NumInputDelay/);
    await typed.getByLabel('数量').fill('12');
    await press(typed.getByRole('button', { name: '确定' }));
    await expect(tip(page, '数量 12')).toBeVisible();
  });
}
