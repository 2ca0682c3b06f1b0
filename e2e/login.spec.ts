/*
 * Walks through the ways into an account: password, registration as a person or a company, WeChat,
 * and a new login after a session has ended. All tests but the last start as a visitor who presses
 * 查报单, which takes a login, and end by finding 'OrderList' among the shop's page views. Decisions
 * that belong to the shop, such as approving, refusing or ending sessions, are made on the `shop`
 * object between two steps in the browser, and count from the client's next request.
 */
import type { Locator, Page } from '@playwright/test';
import { join } from 'node:path';

import { cache } from '../core/cache';
import { accounts } from '../demo/accounts';
import { purchases } from '../demo/areas/purchase/list';
import type { Shop } from '../demo/shop';
import { expect, test } from './journey';

const picture = join(__dirname, '../assets/icon.png');

test.beforeEach(({ shop }) => {
  shop.switches.popups = false;
});

const dialog = (page: Page): Locator => page.getByRole('dialog', { name: '登录' });

/** Looks for the own orders, which takes a login. */
async function askForOrders(page: Page): Promise<void> {
  await page.getByRole('button', { name: '查报单' }).click();
  await expect(dialog(page).getByPlaceholder('请输入密码')).toBeVisible();
}

/**
 * Polls because the page view reaches the shop some time after the login has succeeded. It tells
 * that the orders were opened at some point, not that they are on show now.
 */
const ordersOpened = (shop: Shop) => expect.poll(() => shop.pageViews.map(({ url }) => url)).toContain('OrderList');

async function logIn(page: Page, phone: string, password: string): Promise<void> {
  await page.getByPlaceholder('请输入手机号').fill(phone);
  // setChecked leaves a ticked box alone where a click would clear it, so this function can be
  // used repeatedly on the same form, as the test of the locked account does.
  await page.getByRole('checkbox', { name: '同意条款' }).setChecked(true);
  await page.getByPlaceholder('请输入密码').fill(password);
  await page.getByPlaceholder('请输入密码').press('Enter');
}

/** Number, code and password of a new account. */
async function register(page: Page, shop: Shop, phone: string): Promise<void> {
  await page.getByPlaceholder('请输入您的手机号码').fill(phone);
  await page.getByRole('button', { name: '获取验证码' }).click();
  // The list of sent messages is empty until the request arrives, hence `?.` and the poll. Only
  // then can the code be read from the same entry.
  await expect.poll(() => shop.sms.sent[0]?.phone).toBe(phone);
  await page.getByPlaceholder('请输入验证码').fill(shop.sms.sent[0]!.code);
  await page.getByPlaceholder('请输入6-16位字母或数字密码').fill('abc123');
}

async function uploadLicence(page: Page): Promise<void> {
  await page.getByRole('button', { name: '上传图片' }).click();
  const chooser = page.waitForEvent('filechooser');
  await page.getByRole('button', { name: '我的相册' }).click();
  await (await chooser).setFiles(picture);
  await expect(page.getByRole('button', { name: '删除营业执照' })).toBeVisible();
}

test('a visitor with goods on the list logs in on the way to the orders, and keeps the goods', async ({ page, shop, open }) => {
  const { minimum, sharedSteps } = shop.catalog.special;
  const chosen = [minimum, sharedSteps];
  await open();
  // Puts two kinds of goods, three of each, into the browser's storage as a visitor's list. The
  // client must be open already, because storage belongs to the origin of the loaded page.
  await page.evaluate(([key, list]) => localStorage.setItem(key!, list!), [
    cache.PURCHASE_CACHE,
    JSON.stringify(chosen.map(({ goodsInfoId }) => ({ goodsInfoId, goodsNum: 3 }))),
  ]);

  await askForOrders(page);
  await page.getByPlaceholder('请输入手机号').fill(accounts.buyer.phone);
  await page.getByPlaceholder('请输入手机号').press('Enter');
  // Typed at the keyboard and not into a field, so the text lands in the password only if Enter
  // has moved the focus there.
  await page.keyboard.type('wrong1');
  await page.getByRole('checkbox', { name: '同意条款' }).click();
  await page.getByRole('button', { name: '登录', exact: true }).click();
  await expect(page.getByRole('alert')).toHaveText('手机号或密码错误');
  await expect(page.getByPlaceholder('请输入手机号')).toHaveValue(accounts.buyer.phone);

  // Only the password is entered again: the number and the accepted terms have to survive the
  // refusal.
  await page.getByPlaceholder('请输入密码').fill(shop.password);
  await page.getByPlaceholder('请输入密码').press('Enter');
  await expect(dialog(page)).toBeHidden();
  await ordersOpened(shop);
  const { lines } = purchases.of(shop.customers.byAccount(accounts.buyer.phone)!);
  // The visitor's list must have moved into the customer's list at the shop with its counts of 3;
  // the order of the lines is left open.
  expect(lines).toEqual(expect.arrayContaining(chosen.map(({ goodsInfoId }) => expect.objectContaining({ goodsInfoId, num: 3 }))));
});

test('a person registers, tells what the shop wants to know, and is let in once approved', async ({ page, shop, open }) => {
  const phone = '15012345678';
  // With this switch on, registering doesn't let the person in: checkState is still 0 afterwards,
  // and the login is tried only after `approve`.
  shop.switches.accountAudit = true;
  await open();
  await askForOrders(page);
  await page.getByRole('button', { name: '新用户注册' }).click();
  await register(page, shop, phone);
  await page.getByRole('checkbox', { name: '同意条款' }).click();
  await page.getByRole('button', { name: '注册', exact: true }).click();

  await expect(page.getByText('您还需完善账户信息')).toBeVisible();
  await page.getByLabel('称呼').fill('张工');
  await page.getByRole('button', { name: /所在地区/ }).click();
  // Accepts the area that the picker starts with. The form is filled in further only once the
  // sheet has gone.
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.getByRole('button', { name: '确定' })).toBeHidden();
  await page.getByLabel('详细地址').fill('人民路100号');
  await page.getByLabel('联系人', { exact: true }).fill('张工');
  await page.getByLabel('联系人电话').fill(phone);
  await page.getByLabel('联系人电话').press('Enter');
  await expect(page.getByText('恭喜您获得新人礼包')).toBeVisible();
  await expect(page.getByRole('button', { name: '立即查看' })).toBeHidden();
  await page.getByRole('button', { name: '关闭' }).click();

  const customer = shop.customers.byAccount(phone)!;
  expect(customer).toMatchObject({ name: '张工', checkState: 0, details: { customerAddress: '人民路100号' } });
  shop.customers.approve(customer);
  await askForOrders(page);
  await logIn(page, phone, 'abc123');
  await ordersOpened(shop);
});

test('a company registers with its licence, is refused, sends another one and is let in', async ({ page, shop, open }) => {
  const phone = '15112345678';
  shop.switches.companyAudit = true;
  await open();
  await askForOrders(page);
  await page.getByRole('button', { name: '新用户注册' }).click();
  await page.getByRole('button', { name: '企业注册' }).click();
  await register(page, shop, phone);
  await page.getByRole('button', { name: '注册', exact: true }).click();

  await page.getByRole('button', { name: /公司性质/ }).click();
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.getByRole('button', { name: '确定' })).toBeHidden();
  await page.getByLabel('公司名称').fill('苏州远大路桥工程有限公司');
  await page.getByLabel('统一社会信用代码').fill('91320500MA1X8K9999');
  await uploadLicence(page);
  await page.getByRole('button', { name: '注册', exact: true }).click();
  await expect(dialog(page)).toBeHidden();
  await page.getByRole('button', { name: '关闭' }).click();

  const customer = shop.customers.byAccount(phone)!;
  // Both uploads send the same picture, so only the address can tell them apart. The first one is
  // kept here, and the address stored at the end must not contain it.
  const first = customer.company!.info.businessLicenseUrl;
  shop.customers.refuse(customer, '营业执照不清晰');
  await askForOrders(page);
  await logIn(page, phone, 'abc123');
  // The login of a refused company leads back to its form, with the shop's reason and the earlier
  // entries, so that only the licence has to be replaced.
  await expect(page.getByText('原因是:营业执照不清晰')).toBeVisible();
  await expect(page.getByLabel('公司名称')).toHaveValue('苏州远大路桥工程有限公司');
  await page.getByRole('button', { name: '删除营业执照' }).click();
  await uploadLicence(page);
  await page.getByRole('button', { name: '注册', exact: true }).click();
  await expect(dialog(page)).toBeHidden();
  expect(customer.company).toMatchObject({ state: 1, info: { businessLicenseUrl: expect.not.stringContaining(first) } });

  await askForOrders(page);
  await logIn(page, phone, 'abc123');
  await expect(page.getByText('您提交的账户信息正在审核中，请耐心等待。')).toBeVisible();
  await expect(page.getByText('苏州远大路桥工程有限公司')).toBeVisible();
  // While the decision is pending the dialog only informs; no text field may be left to edit.
  await expect(dialog(page).getByRole('textbox')).toHaveCount(0);
  await page.getByRole('button', { name: '返回' }).click();
  shop.customers.approve(customer);
  // The login form has kept number, password and accepted terms, so Enter alone sends it again,
  // this time after the approval.
  await page.getByPlaceholder('请输入密码').press('Enter');
  await expect(dialog(page)).toBeHidden();
  await ordersOpened(shop);
});

test('a WeChat user binds a number once and from then on logs in with WeChat alone', async ({ page, shop, open }) => {
  const { phone } = accounts.newcomer;
  const agreeInWechat = async () => {
    await askForOrders(page);
    // Listening starts before the press, and the promise is awaited after it; otherwise the window
    // could open unnoticed.
    const wechat = page.waitForEvent('popup');
    await page.getByRole('button', { name: '微信登录' }).click();
    await (await wechat).getByRole('button', { name: '新朋友' }).click();
  };
  await open();
  await agreeInWechat();
  await page.getByLabel('手机号', { exact: true }).fill(phone);
  await page.getByRole('button', { name: '获取验证码' }).click();
  await expect.poll(() => shop.sms.sent[0]?.phone).toBe(phone);
  await page.getByLabel('验证码').fill(shop.sms.sent[0]!.code);
  await page.getByRole('button', { name: '绑定' }).click();
  await expect(page.getByRole('alert')).toHaveText('登录成功');

  // Makes the browser forget the login, while the shop keeps the bound number. The second round
  // must therefore get in without a number or a code.
  await page.evaluate(() => localStorage.clear());
  await open();
  await agreeInWechat();
  await expect(dialog(page)).toBeHidden();
  await ordersOpened(shop);
});

test('a locked account waits until another number is typed', async ({ page, shop, open }) => {
  await open();
  await askForOrders(page);
  const button = page.getByRole('button', { name: '登录', exact: true });
  for (let tries = 1; tries <= 5; tries += 1) {
    // Set up before logIn, whose Enter sends the request. Awaiting it makes sure that each of the
    // five wrong passwords has been answered before the next is typed.
    const answer = page.waitForResponse('**/bff/login');
    await logIn(page, accounts.buyer.phone, `wrong${tries}`);
    await answer;
  }
  await expect(button).toBeDisabled();
  // Going over to the code by SMS and back must not lift the lock, since the number stays the
  // same. Another number frees the button, and its login goes through.
  await page.getByRole('button', { name: '短信验证码登录' }).click();
  await expect(button).toBeDisabled();
  await page.getByRole('button', { name: '账号密码登录' }).click();
  await logIn(page, accounts.distributor.phone, shop.password);
  await ordersOpened(shop);
});

test('a login without a network keeps what was typed and works once it is back', async ({ page, context, shop, open, expectErrors }) => {
  expectErrors(/ERR_INTERNET_DISCONNECTED/);
  await open();
  await askForOrders(page);
  // Cut off only now, because the client and its dialog had to load first.
  await context.setOffline(true);
  await logIn(page, accounts.buyer.phone, shop.password);
  await expect(page.getByRole('alert')).toHaveText('网络错误');
  await context.setOffline(false);
  // Nothing is typed again; Enter sends what the fields have kept.
  await page.getByPlaceholder('请输入密码').press('Enter');
  await expect(dialog(page)).toBeHidden();
  await ordersOpened(shop);
});

test('a login that ends in the middle of a purchase is made again on the spot, and nothing chosen is lost', async ({ page, shop, remember, open, goTo, expectErrors }) => {
  expectErrors(/401/);
  const customer = await remember(accounts.buyer.phone);
  await open();
  await goTo('GoodsListWithoutBottom', { queryString: shop.catalog.special.minimum.goodsInfoName, showGoBack: true });
  await page.getByRole('article').first().getByRole('button', { name: '加入购物车' }).click();
  const confirm = page.getByRole('button', { name: '确定' });
  await page.getByRole('button', { name: '增加' }).click();
  // Read from the field instead of being written down here, so the check at the end holds whatever
  // count the goods start from and go up by.
  const chosen = Number(await page.getByRole('textbox', { name: '数量' }).inputValue());
  // Ends the session on the shop's side only. The client learns of it when 确定 sends its request,
  // which is answered with the 401 allowed above.
  shop.customers.endSessions(customer);
  await confirm.click();
  await expect(page.getByRole('alert')).toHaveText('登录已失效，请重新登录');
  await logIn(page, accounts.buyer.phone, shop.password);
  await expect(dialog(page)).toBeHidden();
  // The sheet has stayed open beneath the login, so the same button sends the chosen count once
  // more.
  await confirm.click();
  await expect(page.getByText('加入成功')).toBeVisible();
  // Exactly one line is expected: the refused attempt must have added nothing. This relies on the
  // shop fixture, which gives the buyer an empty list at the start.
  expect(purchases.of(customer).lines.map(({ num }) => num)).toEqual([chosen]);
});
