import type { Page } from '@playwright/test';

import { accounts } from '../demo/accounts';
import type { Shop } from '../demo/shop';
import { expect, test } from './journey';

test.beforeEach(({ shop }) => {
  shop.switches.popups = false;
});

async function logIn(page: Page, phone: string, password: string): Promise<void> {
  await page.getByPlaceholder('请输入手机号').fill(phone);
  await page.getByPlaceholder('请输入手机号').press('Enter');
  await page.keyboard.type(password);
  await page.keyboard.press('Enter');
}

const homePage = (page: Page) => page.getByRole('tab', { name: '首页' });

/** Asks for a code and types it in. */
async function fillCode(page: Page, shop: Shop, phone: string): Promise<void> {
  await page.getByRole('button', { name: '获取验证码' }).click();
  await expect.poll(() => shop.sms.sent[0]?.phone).toBe(phone);
  await page.getByPlaceholder('请输入验证码').fill(shop.sms.sent[0]!.code);
}

test('a shop that must be visited logged in opens with the login, and offers it over the page when the login ends', async ({ page, shop, open, goTo, expectErrors }) => {
  const { phone } = accounts.buyer;
  shop.switches.needLogin = true;
  await open();
  await logIn(page, phone, 'wrong1');
  await expect(page.getByRole('alert')).toHaveText('手机号或密码错误');
  await expect(page.getByPlaceholder('请输入手机号')).toHaveValue(phone);
  await page.getByPlaceholder('请输入密码').fill(shop.password);
  await page.getByRole('button', { name: '登录', exact: true }).click();
  await expect(homePage(page)).toBeVisible();

  await goTo('UserAgreement');
  await expect(page.frameLocator('iframe').getByRole('heading', { name: 'Kestrova用户协议' })).toBeVisible();
  // The seller ends the login; the client learns of it with its next request.
  expectErrors(/401/);
  shop.customers.endSessions(shop.customers.byAccount(phone)!);
  await goTo('LinkedAccount');
  await expect(page.getByRole('alert')).toHaveText('登录已失效，请重新登录');
  await page.getByRole('checkbox', { name: '同意条款' }).click();
  await logIn(page, phone, shop.password);
  await expect(page.getByRole('button', { name: /微信.*未绑定/ })).toBeVisible();
});

test('a refused customer corrects the information, waits for the audit and is let in', async ({ page, shop, open, goTo }) => {
  const { phone, rejectReason } = accounts.refused;
  shop.switches.accountAudit = true;
  await open();
  await expect(homePage(page)).toBeVisible();
  await goTo('Login');
  await logIn(page, phone, shop.password);
  await expect(page.getByText(rejectReason)).toBeVisible();
  await page.getByLabel('联系人电话').fill('1380000000');
  await page.getByRole('button', { name: '提交' }).click();
  await expect(page.getByRole('alert')).toHaveText('无效的手机号');
  await page.getByLabel('联系人电话').fill('13800000099');
  await page.getByRole('button', { name: '提交' }).click();

  await expect(page.getByText('您的账户信息已经提交审核')).toBeVisible();
  await expect(page.getByPlaceholder('请输入手机号')).toHaveValue('');
  const customer = shop.customers.byAccount(phone)!;
  expect(customer).toMatchObject({ checkState: 0, details: { contactPhone: '13800000099' } });
  shop.customers.approve(customer);
  await logIn(page, phone, shop.password);
  await expect(homePage(page)).toBeVisible();
});

test('a refused company sends its data again from the login page', async ({ page, shop, open, goTo }) => {
  const { phone } = accounts.companyRefused;
  shop.switches.companyAudit = true;
  await open();
  await expect(homePage(page)).toBeVisible();
  await goTo('Login');
  await logIn(page, phone, shop.password);
  await expect(page.getByText('原因是:营业执照照片不清晰，请重新上传')).toBeVisible();
  await page.getByLabel('公司名称').fill('常州宏图市政工程（集团）有限公司');
  await page.getByRole('button', { name: '提交' }).click();
  await expect(page.getByRole('alert')).toHaveText('提交成功，将会尽快给您审核！');
  await expect(page.getByRole('tab', { name: '我的' })).toHaveAttribute('aria-selected', 'true');
  expect(shop.customers.byAccount(phone)).toMatchObject({ name: '常州宏图市政工程（集团）有限公司', company: { state: 1 } });
});

test('where the login comes first, it has no way back after the form of a company either', async ({ page, shop, open }) => {
  Object.assign(shop.switches, { needLogin: true, companyAudit: true });
  await open();
  await logIn(page, accounts.companyRefused.phone, shop.password);
  const arrow = page.getByRole('button', { name: '返回' }).filter({ visible: true });
  await expect(arrow).toBeVisible();
  await page.getByRole('button', { name: '提交' }).click();
  await expect(page.getByRole('button', { name: '登录', exact: true })).toBeVisible();
  await expect(arrow).toBeHidden();
});

test('a visitor registers with an invitation, in spite of a lost connection', async ({ page, context, shop, open, goTo, expectErrors }) => {
  const phone = '15212345678';
  Object.assign(shop.switches, { inviteCode: true, inviteRequired: true });
  const inviter = shop.customers.byAccount(accounts.distributor.phone)!;
  await open();
  await expect(homePage(page)).toBeVisible();
  await goTo('Login');
  await page.getByRole('button', { name: '新用户注册' }).click();
  await page.getByPlaceholder('请输入您的手机号码').fill(phone);
  await fillCode(page, shop, phone);
  await page.getByPlaceholder('请输入6-16位字母或数字密码').fill('abc123');
  await page.getByRole('button', { name: '注册', exact: true }).click();

  await page.getByLabel('邀请码').fill('AAAAAAAA');
  await page.getByRole('button', { name: '提交' }).click();
  await expect(page.getByRole('alert')).toHaveText('邀请码不存在，请核对后重新填写');
  expectErrors(/ERR_INTERNET_DISCONNECTED/);
  await context.setOffline(true);
  await page.getByLabel('邀请码').fill(inviter.inviteCode!);
  await page.getByLabel('邀请码').press('Enter');
  await expect(page.getByRole('alert')).toHaveText('网络错误');
  await context.setOffline(false);
  await page.getByLabel('邀请码').press('Enter');

  await expect(page.getByText('恭喜您获得新人礼包')).toBeVisible();
  await page.getByRole('button', { name: '关闭' }).click();
  await expect(homePage(page)).toBeVisible();
  expect(shop.customers.byAccount(phone)).toMatchObject({ invitedBy: inviter.customerId });
});

test('a WeChat user without an account binds a number, and finds WeChat linked to it', async ({ page, shop, open, goTo }) => {
  const { phone } = accounts.newcomer;
  await open();
  await expect(homePage(page)).toBeVisible();
  await goTo('Login');
  const wechat = page.waitForEvent('popup');
  await page.getByRole('button', { name: '微信登录' }).click();
  await (await wechat).getByRole('button', { name: '新朋友' }).click();
  await page.getByLabel('手机号', { exact: true }).fill(phone);
  await fillCode(page, shop, phone);
  await page.getByRole('button', { name: '绑定' }).click();
  await expect(homePage(page)).toBeVisible();

  await goTo('LinkedAccount');
  await page.getByRole('button', { name: /微信.*已绑定/ }).click();
  await page.getByRole('button', { name: '解除' }).click();
  await expect(page.getByRole('alert')).toHaveText('账号关联未满30天，不可解除绑定');
});
