/*
 * Checks the frame around the pages: tabs, the way back, login, lost connections and releases that
 * replace the scripts of an open client. The tests bring trouble about in two ways, by changing
 * the demo shop's switches and data or by intercepting requests with `page.route`. Errors that
 * such trouble prints are announced with `expectErrors` beforehand. A second `open` within a test
 * starts the client again with what the browser has stored.
 */
import type { Page } from '@playwright/test';

import { accounts } from '../demo/accounts';
import { expect, logIn, test } from './journey';

test.beforeEach(({ shop }) => {
  shop.switches.popups = false;
});

const tab = (page: Page, name: string) => page.getByRole('tab', { name });
const heading = (page: Page, name: string) => page.getByRole('heading', { name, exact: true });
const password = (page: Page) => page.getByPlaceholder('请输入密码');
/** A page for buyers. */
const portal = (page: Page) => page.locator('iframe[title=移动商城]');

test('four tabs lead through the shop, and each press opens a tab afresh', async ({ page, open }) => {
  await open();
  await expect(page.getByRole('tablist')).toMatchAriaSnapshot(`
    - tablist:
      - tab "首页" [selected]
      - tab "分类"
      - tab "数据"
      - tab "我的"
  `);
  await tab(page, '数据').click();
  await expect(heading(page, '数据')).toBeVisible();

  // Matches the selected tab alone, so waiting for it proves which category is open rather than
  // that its tab exists.
  const kind = (name: string) => page.getByRole('tab', { name, selected: true });
  await tab(page, '分类').click();
  // Two ways to open 分类 afresh: from another tab, and by pressing it while it is already open.
  // Each round moves to 建筑材料 first; the check at the start of the next round, or after the loop,
  // then finds 商砼业务 selected again.
  for (const way of [['数据', '分类'], ['分类']]) {
    await expect(kind('商砼业务')).toBeVisible();
    await tab(page, '建筑材料').click();
    await expect(kind('建筑材料')).toBeVisible();
    for (const name of way) await tab(page, name).click();
  }
  await expect(kind('商砼业务')).toBeVisible();
  await tab(page, '首页').click();
  await expect(page.getByRole('button', { name: '搜索' })).toBeVisible();
});

test('the way back is one page at a time, in the client as in the browser, which asks before it leaves', async ({ page, open }) => {
  // At a person's back press, unlike here, the browser passes over entries that were made without a touch, and leaves.
  await page.addInitScript(() => {
    // Plays the browser's rule: going back takes the touch away, the next press gives it back. An
    // entry pushed in between is reported and not made. It begins as true so that the client can
    // make its entries at the start.
    let isTouched = true;
    const push = history.pushState.bind(history);
    history.pushState = (...entry) => (isTouched ? push(...entry) : console.error('A history entry without a touch'));
    // An init script runs before the client's own, and with capture on top the flag is already
    // down when the client handles the same `popstate`.
    addEventListener('popstate', () => (isTouched = false), true);
    addEventListener('pointerdown', () => (isTouched = true), true);
  });
  await open();
  await tab(page, '分类').click();
  await page.getByRole('button', { name: '普通混凝土' }).click();
  await page.getByRole('button', { name: '搜索商品' }).click();
  await page.getByRole('button', { name: '返回' }).click();
  await expect(page.getByRole('link', { name: /C30/ }).first()).toBeVisible();
  // The button has closed the search page, so this step goes from the list to 分类, and the one
  // after it meets the question about leaving.
  await page.goBack();
  await expect(heading(page, '分类')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('alert')).toHaveText('再次按下返回键退出');
  await expect(heading(page, '分类')).toBeVisible();
});

test('a visitor logs in where only buyers may go, and is a buyer until the shop ends it', async ({ page, shop, open, goTo, expectErrors }) => {
  await open();
  await page.getByRole('button', { name: '查报单' }).click();
  await expect(page.getByRole('dialog', { name: '登录' })).toBeVisible();
  // Back closes the dialog over the first page instead of leaving the shop.
  await page.goBack();
  await expect(password(page)).toBeHidden();

  await goTo('Portal');
  await expect(password(page)).toBeVisible();
  // Giving up the login leads to where the visitor came from, not on to the page that asked for
  // it.
  await page.goBack();
  await expect(tab(page, '首页')).toBeVisible();
  await goTo('Portal');
  await logIn(page, accounts.buyer.phone, shop.password);
  await expect(tab(page, '首页')).toBeVisible();
  // The login page is gone from the way back.
  await page.goBack();
  await expect(page.getByRole('alert')).toHaveText('再次按下返回键退出');

  await goTo('Portal');
  await expect(portal(page)).toBeVisible();
  // Starts the client anew: the login has to survive this, being kept in the browser.
  await open();
  await goTo('Portal');
  await expect(portal(page)).toBeVisible();

  expectErrors(/401/);
  // Ends the sessions in the shop alone, so the client still holds its token and learns of it by a
  // 401 at the next start. The poll waits until no stored text contains a token.
  shop.customers.endSessions(shop.customers.byAccount(accounts.buyer.phone)!);
  await open();
  await expect.poll(() => page.evaluate(() => Object.values(localStorage).some((text) => text.includes('"token"')))).toBe(false);
  await goTo('Portal');
  await expect(password(page)).toBeVisible();
});

test('a shop that begins to ask for a login shows it at the next tab, and first thing from then on', async ({ page, shop, open }) => {
  await open();
  // Switched while the client is open, which notices it with the next tab. After the second `open`
  // the login page comes first, with no tabs and nothing below it, so back asks about leaving.
  shop.switches.needLogin = true;
  await tab(page, '分类').click();
  await expect(password(page)).toBeVisible();

  await open();
  await expect(password(page)).toBeVisible();
  await expect(page.getByRole('tablist')).toBeHidden();
  await page.goBack();
  await expect(page.getByRole('alert')).toHaveText('再次按下返回键退出');
  await logIn(page, accounts.buyer.phone, shop.password);
  await tab(page, '分类').click();
  await expect(heading(page, '分类')).toBeVisible();
});

test('a stopped back-end says so and lets the person try again, at the start and later', async ({ page, open, expectErrors }) => {
  expectErrors(/ERR_CONNECTION_REFUSED/);
  // Covers the shop's data but not the client's own scripts, so the client starts and can report
  // the failure itself.
  const backEnd = '**/bff/**';
  const stop = () => page.route(backEnd, (route) => route.abort('connectionrefused'));
  await stop();
  await open();
  await expect(page.getByRole('alert')).toHaveText('您的网络不给力!');
  await expect(heading(page, '连接不上商城')).toBeVisible();
  await page.unroute(backEnd);
  await page.getByRole('button', { name: '重试' }).click();
  await expect(page.getByRole('button', { name: '数智商砼' })).toBeVisible();
  // The time of a tip still on show would end the next one too.
  await expect(page.getByRole('alert')).toBeHidden();

  await stop();
  await tab(page, '分类').click();
  const retry = page.getByRole('button', { name: '重试' });
  await expect(retry).toBeVisible();
  // Filtered by text, unlike the check at the start, as other alerts may be on show by now.
  await expect(page.getByRole('alert').filter({ hasText: '网络' })).toBeVisible();
  await page.unroute(backEnd);
  await retry.click();
  await expect(page.getByRole('button', { name: '普通混凝土' })).toBeVisible();
});

test('a page below another one is there again with the data that have changed meanwhile', async ({ page, shop, open, goTo, emit }) => {
  const { oneSpec } = shop.catalog.special;
  const goods = page.getByRole('link', { name: oneSpec.goodsInfoName });
  await open();
  await goTo('GoodsListWithoutBottom', { queryString: oneSpec.goodsInfoName });
  await expect(goods).toBeVisible();
  // Makes the later check mean something: the goods are in stock first, and 缺货 can only come from
  // the reload.
  await expect(goods).not.toContainText('缺货');
  await goTo('Search');
  for (const sku of shop.catalog.articleOf(oneSpec.goodsInfoId)!.goodsInfos) sku.stock = 0;
  // Sent while the search page covers the list, so the list has to refresh without being in front.
  await emit('router: refreshRoute', { routeName: 'GoodsListWithoutBottom' });
  await page.getByRole('button', { name: '返回' }).click();
  await expect(goods).toContainText('缺货');
});

test('a move to a page that never was changes nothing', async ({ page, open, goTo }) => {
  await open();
  await goTo('Search');
  await goTo('NoSuchPage');
  // One press leads from the search page home, so the failed move has left no entry on the way
  // back.
  await page.getByRole('button', { name: '返回' }).click();
  await expect(tab(page, '首页')).toBeVisible();
});

test('a wide screen shows the client as wide as a phone, dialogs included', async ({ page, open }) => {
  await page.setViewportSize({ width: 1280, height: 800 });
  await open();
  await page.getByRole('button', { name: '查报单' }).click();
  for (const part of [page.getByRole('dialog', { name: '登录' }), page.locator('[role=tablist]')]) {
    const box = await part.boundingBox();
    // 430 wide in the middle of 1280 leaves (1280 - 430) / 2 = 425 on the left.
    expect(box).toMatchObject({ x: 425, width: 430 });
  }
});

test('a client that is open during a release starts anew where the customer is, and asks first if a form is open', async ({
  page,
  open,
  goTo,
  expectErrors,
}) => {
  expectErrors(/404/);
  await open();
  const first = await page.locator('script[src]').getAttribute('src');
  let release = 0;
  let isGone = false;
  // Puts a release out: the start page names a new script, and the scripts the open client still
  // wants are gone.
  const publish = () => {
    release += 1;
    isGone = true;
  };
  // Answers 404 for scripts until the start page has been loaded anew.
  await page.route('**/_expo/static/js/web/*.js', (route) => (isGone ? route.fulfill({ status: 404 }) : route.continue()));
  // Matches the start page. A navigation fetches the new release, so its scripts are there again;
  // a mere look at the page by the running client leaves `isGone` as it is. After the first
  // release the script's name ends in `?1`, after the second in `?2`.
  await page.route(/\/$/, async (route) => {
    if (route.request().isNavigationRequest()) isGone = false;
    const answer = await route.fetch();
    // All names of a release are new; a client goes by this one.
    await route.fulfill({ response: answer, body: (await answer.text()).replace(first!, `${first}?${release}`) });
  });
  publish();
  await goTo('Login');
  await expect(password(page)).toBeVisible();
  // Only a navigation resets this, so the client has really started anew and still arrived at the
  // login page.
  expect(isGone).toBe(false);

  // The login page is open now, and its form is what makes the client ask before it reloads.
  publish();
  await goTo('Search');
  const question = page.getByRole('dialog', { name: '商城已更新' });
  await question.getByRole('button', { name: '取消' }).click();
  await expect(heading(page, '页面没有打开')).toBeVisible();
  await page.getByRole('button', { name: '重试' }).click();
  await question.getByRole('button', { name: '重新加载' }).click();
  await expect(page.getByPlaceholder('C30 混凝土')).toBeVisible();
});

test.describe('a script that comes later', () => {
  const late = /\/_expo\/static\/js\/web\/.*\.js$/;
  const failed = (page: Page) => page.getByRole('heading', { name: '页面没有打开' });

  test('is asked for again after the login page of a network came in its place', async ({ page, open }) => {
    await open();
    // Such a network answers with success and a page of its own, so the client cannot go by the
    // status to see that the script is missing.
    await page.route(late, (route) => route.fulfill({ contentType: 'text/html', body: '<html><body>Welcome</body></html>' }));
    await tab(page, '我的').click();
    await expect(failed(page)).toBeVisible();
    await page.unroute(late);
    await page.getByRole('button', { name: '重试' }).click();
    await expect(page.getByRole('button', { name: /登录/ }).first()).toBeVisible();
  });

  test('is asked for again when nothing has come for long', async ({ page, open }) => {
    await page.clock.install();
    await open();
    // A handler that does nothing leaves the requests open: no answer and no error, so only the
    // client's own time limit can end the wait.
    await page.route('**', () => {});
    await tab(page, '我的').click();
    // Moves past that limit without waiting 16 real seconds, which needs the clock installed
    // before `open`.
    await page.clock.fastForward(16_000);
    await expect(failed(page)).toBeVisible();
    await page.unroute('**');
    await page.getByRole('button', { name: '重试' }).click();
    await expect(page.getByRole('button', { name: /登录/ }).first()).toBeVisible();
  });
});

test('what a page has asked or refused goes with it, and only the refusal is there again on the way back', async ({ page, open, remember, goTo }) => {
  await remember(accounts.buyer.phone);
  await open();
  await goTo('OrderList');
  await page.getByRole('button', { name: '取消订单' }).first().click();
  const question = page.getByRole('dialog', { name: '取消订单' });
  await expect(question).toBeVisible();
  // No such store, so its page answers with a refusal. On the way back the refusal is shown again
  // with its page, while the question about the order, asked by a press, is not.
  await goTo('StoreMain', { storeId: 99999 });
  await expect(question).toBeHidden();
  const refusal = page.getByRole('dialog', { name: '店铺异常' });
  await expect(refusal).toBeVisible();
  await goTo('UserInfo');
  await expect(refusal).toBeHidden();
  await page.goBack();
  await expect(refusal).toBeVisible();
  await page.goBack();
  await expect(heading(page, '我的订单')).toBeVisible();
  await expect(page.getByRole('dialog')).toBeHidden();
});

test('goods of a decorated store can be looked at one after the other', async ({ page, open, goTo }) => {
  await open();
  await goTo('StoreMain', { storeId: 1001 });
  const goods = page.frameLocator('iframe').first().locator('.card img').first();
  // Repeats the round trip, so that a store page which takes presses the first time but no longer
  // after a return would be found out.
  for (let time = 0; time < 9; time += 1) {
    await goods.click();
    await expect(page.getByRole('button', { name: '立即采购' })).toBeVisible();
    await page.goBack();
    await expect(goods).toBeVisible();
  }
});
