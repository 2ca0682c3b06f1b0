/*
 * Journeys through a customer's own account: personal information and phone number, a forgotten
 * password, the qualification for VAT invoices, and logging out. Those that call remember before
 * open start out logged in; the one about the forgotten password doesn't and begins at the login
 * button. Codes sent by SMS are read from the shop's outbox, and the seller's decisions are made
 * directly at the demo desk. Changes are checked both on the page and in the shop's own records.
 */
import type { Page } from '@playwright/test';
import { join } from 'node:path';

import { checkState } from '../api/customers/records';
import { accounts, customerNamed } from '../demo/accounts';
import { desk as qualificationDesk } from '../demo/areas/invoices/desk';
import { qualifications } from '../demo/areas/invoices/settings';
import type { Shop } from '../demo/shop';
import { expect, logIn, test } from './journey';

test.beforeEach(({ shop }) => {
  shop.switches.popups = false;
});

/**
 * Filtering by text lets a check pick its message even while another alert is still showing.
 */
const tip = (page: Page, text: string) => page.getByRole('alert').filter({ hasText: text });
const myTab = (page: Page) => page.getByRole('tab', { name: '我的' });

/** Asks for a code and types it in, on the page that was opened last. */
async function proveNumber(page: Page, shop: Shop, phone: string): Promise<void> {
  // Earlier pages can still be there with a button and a field of the same name, so the last match
  // is the one in front.
  await page.getByRole('button', { name: '获取验证码' }).last().click();
  // The newest message stands first. Waiting for the right number keeps the code sent to the old
  // phone from being typed in for the new one.
  await expect.poll(() => shop.sms.sent[0]?.phone).toBe(phone);
  await page.getByPlaceholder('请输入验证码').last().fill(shop.sms.sent[0]!.code);
}

test('a buyer completes the own information, is rewarded, and logs in with another number from then on', async ({ page, shop, remember, open, goTo }) => {
  const newPhone = '13912345678';
  const customer = await remember(accounts.newcomer.phone);
  await open();
  await myTab(page).click();
  await page.getByRole('button', { name: '基础信息' }).click();
  // One character is below the allowed 2 to 15, so this save has to be refused with a hint.
  await page.getByLabel('昵称').fill('陈');
  await page.getByRole('button', { name: '保存' }).click();
  await expect(tip(page, '客户名称 应该在2～15个字符之间')).toBeVisible();
  await page.getByLabel('昵称').fill('陈立新');
  // The date picker is confirmed without turning it, which yields the 1990-01-01 expected below.
  await page.getByRole('button', { name: /生日/ }).click();
  await page.getByRole('button', { name: '确定' }).click();
  // Only the next save fails. The one after it is pressed without filling in anything again, so
  // the form must have kept its values through the error.
  shop.faults.push({ path: '/customer/customerBase', method: 'PUT', code: 'K-1', message: '系统繁忙', times: 1 });
  await page.getByRole('button', { name: '保存' }).click();
  await expect(tip(page, '系统繁忙')).toBeVisible();
  await page.getByRole('button', { name: '保存' }).click();
  await expect(page.getByRole('dialog', { name: '您已完善账户信息' })).toContainText('20成长值 50积分即将到账');
  // The contact phone was never typed in here; it is the number of the account.
  expect(customer).toMatchObject({ name: '陈立新', details: { birthDay: '1990-01-01', contactPhone: accounts.newcomer.phone } });
  await page.getByRole('button', { name: '去看看' }).click();
  await expect(page.getByText('陈立新')).toBeVisible();

  await goTo('UserPhone');
  await proveNumber(page, shop, accounts.newcomer.phone);
  // The old number is proven first, and only then is the new one asked for and proven with a code
  // of its own.
  await page.getByRole('button', { name: '下一步' }).click();
  await page.getByLabel('新手机号').fill(newPhone);
  await proveNumber(page, shop, newPhone);
  await page.getByRole('button', { name: '提交' }).click();
  await expect(tip(page, '修改绑定手机号成功')).toBeVisible();
  // The change ends the login and leads to the home page, so the customer has to log in again
  // below.
  await expect(page.getByRole('tab', { name: '首页' })).toHaveAttribute('aria-selected', 'true');
  await myTab(page).click();
  await page.getByRole('button', { name: '登录/注册' }).click();
  await logIn(page, newPhone, shop.password);
  // The middle four digits are masked: 13912345678 is shown as 139****5678.
  await expect(page.getByText('139****5678')).toBeVisible();
});

test('who has forgotten the password finds the login dialog again on the way back, and logs in with a new one', async ({ page, shop, open }) => {
  const { phone } = accounts.buyer;
  await open();
  await myTab(page).click();
  await page.getByRole('button', { name: '登录/注册' }).click();
  await page.getByRole('button', { name: '忘记密码' }).click();
  // Going back must bring up the login dialog again, as its link for a forgotten password is
  // needed for the second click.
  await page.getByRole('button', { name: '返回' }).click();
  await page.getByRole('button', { name: '忘记密码' }).click();
  await page.getByLabel('手机号', { exact: true }).fill(phone);
  await proveNumber(page, shop, phone);
  await page.getByRole('button', { name: '下一步' }).click();
  await page.getByLabel('新密码').fill('secret9');
  await page.getByRole('button', { name: '提交' }).click();
  await expect(tip(page, '密码修改成功！')).toBeVisible();

  await expect(page.getByRole('tab', { name: '首页' })).toHaveAttribute('aria-selected', 'true');
  await myTab(page).click();
  await page.getByRole('button', { name: '登录/注册' }).click();
  // The old password is tried first, to show that it was replaced and not merely joined by the new
  // one. The dialog stays open after the refusal.
  await logIn(page, phone, shop.password);
  await expect(tip(page, '手机号或密码错误')).toBeVisible();
  await logIn(page, phone, 'secret9');
  await expect(page.getByText(accounts.buyer.name)).toBeVisible();
});

test('a buyer files a qualification for VAT invoices, which the seller refuses at first', async ({ page, shop, remember, open, goTo }) => {
  const customer = await remember(accounts.buyer.phone);
  const { customerId } = customer;
  await open();
  await goTo('UserInvoice');
  await page.getByLabel('单位全称').fill('中基建设集团有限公司');
  // Enter moves on to the next field, so these texts have to keep the order of the fields in the
  // form.
  for (const text of ['91110000MA01KX2P3A', '010-12345678', '北京市昌平区沙河镇1号', '32250198823600000417', '中国建设银行昌平支行']) {
    await page.keyboard.press('Enter');
    await page.keyboard.type(text);
  }
  // The papers are asked for one at a time: each round submits too early, reads which paper is
  // missing, and then uploads just that one.
  for (const paper of ['营业执照复印件', '一般纳税人认证资格复印件']) {
    await page.getByRole('button', { name: '提交' }).click();
    await expect(tip(page, `请上传${paper}`)).toBeVisible();
    await page.getByRole('group', { name: paper }).getByRole('button', { name: '上传图片' }).click();
    const chooser = page.waitForEvent('filechooser');
    await page.getByRole('button', { name: '我的相册' }).click();
    // The path starts from the folder of the tests, so it doesn't depend on where the run was
    // started.
    await (await chooser).setFiles(join(__dirname, '../assets/icon.png'));
    await expect(page.getByRole('group', { name: paper }).getByRole('button', { name: '查看图片 1' })).toBeVisible();
  }
  await page.getByRole('button', { name: '提交' }).click();
  await expect(page.getByRole('heading', { name: '审核中' })).toBeVisible();
  // The account number was typed without spaces and is shown in groups of four.
  await expect(page.getByText('3225 0198 8236 0000 0417')).toBeVisible();

  // The refusal happens in the shop while the page is open, so the page is left and opened anew to
  // show it.
  qualificationDesk.actions.refuse!(shop, { customerId, reason: '开户行不正确' });
  await page.getByRole('button', { name: '返回' }).click();
  await goTo('UserInvoice');
  await expect(page.getByText('原因是：开户行不正确')).toBeVisible();
  await page.getByRole('button', { name: '编辑' }).click();
  await page.getByLabel('开户行').fill('中国建设银行昌平沙河支行');
  // The field writes them large, and the caret stays behind them.
  await page.getByLabel('纳税人识别号').press('Home');
  // Typed in front of the number, this must give AB9111… in the end. A caret that jumped to the
  // end after the first letter would leave the B behind the last character.
  await page.keyboard.type('ab');
  await page.getByRole('button', { name: '提交' }).click();
  await expect(page.getByRole('heading', { name: '审核中' })).toBeVisible();
  // Handing in the corrected form puts the refused qualification back to waiting, with both
  // changes stored.
  expect(qualifications.of(customer)).toMatchObject({ bankName: '中国建设银行昌平沙河支行', taxpayerNumber: 'AB91110000MA01KX2P3A', checkState: checkState.waiting });
  qualificationDesk.actions.approve!(shop, { customerId });
  await page.getByRole('button', { name: '返回' }).click();
  await goTo('UserInvoice');
  await expect(page.getByRole('heading', { name: '审核通过' })).toBeVisible();
});

test('a buyer logs out, and nothing of his is left for who logs in next', async ({ page, shop, remember, open }) => {
  await remember(accounts.buyer.phone);
  // The name is only looked up here; this customer logs in later through the dialog.
  const { name } = customerNamed(shop, 'newcomer');
  await open();
  await myTab(page).click();
  await expect(page.getByText(accounts.buyer.name)).toBeVisible();
  // While the buyer is logged in, the name of this button carries a number.
  await expect(page.getByRole('button', { name: /^商砼业务，\d/ })).toBeVisible();
  await page.getByRole('button', { name: '退出账号' }).click();
  await page.getByRole('dialog').getByRole('button', { name: '确定' }).click();
  // The exact name proves that the number is gone as soon as he has logged out.
  await expect(page.getByRole('button', { name: '商砼业务', exact: true })).toBeVisible();
  await page.getByRole('button', { name: '登录/注册' }).click();
  await logIn(page, accounts.newcomer.phone, shop.password);
  await expect(page.getByText(name)).toBeVisible();
  await expect(page.getByText(accounts.buyer.name)).toBeHidden();
  await expect(page.getByText('收件人扫签')).toBeHidden();
  // Checked again after the login, because the number must not come back for the next customer
  // either.
  await expect(page.getByRole('button', { name: '商砼业务', exact: true })).toBeVisible();
});
