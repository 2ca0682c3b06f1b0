/*
 * Two journeys around points and the wallet, both ending in a withdrawal that is confirmed with a
 * pay password. The first starts without such a password, so the withdrawal form has to survive
 * the detour of setting one; the request is then cancelled and the money comes back. The second
 * runs into the lock after three wrong attempts and gets past it by shifting the time of the lock.
 * Figures on the page are compared with the ledgers of the demo shop.
 */
import type { Page } from '@playwright/test';

import { accounts } from '../demo/accounts';
import { payPasswords } from '../demo/areas/pay-password/lock';
import { points } from '../demo/areas/points/ledger';
import { wallet } from '../demo/areas/wallet/ledger';
import { expect, test } from './journey';

test.beforeEach(({ shop }) => {
  shop.switches.popups = false;
});

const asked = (page: Page) => page.getByRole('dialog', { name: '请输入支付密码' });

/**
 * Works inside the password dialog only, since the form underneath has a submit button with the
 * same text. The dialog must be open already.
 */
async function confirmWith(page: Page, password: string): Promise<void> {
  await asked(page).getByRole('textbox').fill(password);
  await asked(page).getByText('提交').click();
}

test('a member signs in for points, sets a pay password, withdraws money and takes it back', async ({ page, shop, remember, open, goTo }) => {
  const customer = await remember(accounts.wechat.phone);
  // The record is left without a password, so the first confirmation below is refused for want of
  // one.
  payPasswords.set(customer, { wrong: 0 });
  // The figures are copied out before the journey changes them; later checks are relative, such as
  // 5 more points after signing in.
  const before = { points: points.of(customer).balance, money: wallet.of(customer).free };
  await open();

  await goTo('Sign');
  await page.getByText('立即签到').click();
  await expect(page.getByText('签到成功,恭喜您获得5积分,2成长值')).toBeVisible();
  await page.getByText('确定').click();
  await goTo('MemberCenter');
  await expect(page.getByText(`积分值:${before.points + 5}`)).toBeVisible();

  await goTo('BalanceCash');
  await page.getByText('微信钱包', { exact: true }).click();
  await page.getByLabel('提现金额').fill('200.5');
  await page.getByRole('button', { name: '提交' }).click();
  await confirmWith(page, 'pay123');
  await expect(page.getByRole('alert').filter({ hasText: '您还没有设置支付密码' })).toBeVisible();
  await asked(page).getByText('忘记密码？').click();
  await page.getByRole('button', { name: '获取验证码' }).click();
  // The code is read from the shop's outbox. Polling for the purpose makes sure the message has
  // arrived before its code is used.
  await expect.poll(() => shop.sms.sent[0]?.purpose).toBe('pay password');
  await page.getByPlaceholder('请输入验证码').fill(shop.sms.sent[0]!.code);
  await page.getByText('下一步').click();
  await page.getByLabel('新的支付密码').fill('pay123');
  await page.getByRole('button', { name: '提交' }).click();

  // The form has waited with what was typed.
  await expect(page.getByLabel('提现金额')).toBeVisible();
  await expect(page.getByLabel('提现金额')).toHaveValue('200.5');
  await page.getByRole('button', { name: '提交' }).click();
  // The window is awaited from before the password is sent, because confirming is what opens it.
  const wechat = page.waitForEvent('popup');
  await confirmWith(page, 'pay123');
  await (await wechat).getByRole('button', { name: '梧桐' }).click();
  await expect(page.getByText('提现申请成功')).toBeVisible();
  // The amount leaves the free money as soon as the request is made, and is held until somebody
  // decides on it.
  expect(wallet.of(customer)).toMatchObject({ free: before.money - 200.5, held: expect.any(Number) });

  await page.getByText('查看提现申请').click();
  await page.getByRole('button', { name: '取消申请' }).click();
  await page.getByText('确认', { exact: true }).click();
  await expect(page.getByRole('link', { name: /200\.50.*已取消/ })).toBeVisible();
  // Cancelling gives back the full 200.5, so the free money is exactly what it was at the start.
  expect(wallet.of(customer).free).toBe(before.money);
  await goTo('PushCenter');
  await page.getByText('提现申请已取消').first().click();
  await expect(page.getByRole('heading', { name: '提现记录' })).toBeVisible();
});

test('three wrong pay passwords lock the money until the lock is over', async ({ page, shop, remember, open, goTo }) => {
  const customer = await remember(accounts.wechat.phone);
  await open();
  await goTo('BalanceCashForm');
  await page.getByLabel('提现金额').fill('10');
  await page.getByRole('button', { name: '提交' }).click();
  // The attempts count down from two left to one left to frozen, so the order of these texts
  // matters.
  for (const warning of ['密码错误，还有2次机会', '密码错误，还有1次机会', '账户已冻结，请30分钟后重试']) {
    await confirmWith(page, 'wrong1');
    await expect(asked(page).getByText(warning)).toBeVisible();
  }
  // Instead of waiting, the start of the lock is moved back by 31 minutes, one more than the 30
  // the warning speaks of.
  payPasswords.of(customer).lockedAt! -= 31 * 60_000;
  await asked(page).getByText('取消').click();
  await expect(asked(page)).toBeHidden();
  await page.getByRole('button', { name: '提交' }).click();
  const wechat = page.waitForEvent('popup');
  // The right password goes through at once, which shows that the earlier failures no longer
  // count.
  await confirmWith(page, shop.password);
  await (await wechat).getByRole('button', { name: '梧桐' }).click();
  await expect(page.getByText('提现申请成功')).toBeVisible();
});
