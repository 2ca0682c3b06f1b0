/** @jest-environment node */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import sharp from 'sharp';

import type { LoginResponse } from '../api/login/records';
import { accounts } from './accounts';
import { asking } from './ask';
import { createServer } from './server';
import { Shop } from './shop';

const MINUTE = 60_000;
const INVALID_TOKEN = 'K-000015';
/**
 * One directory for all shops of these tests, made on loading and removed after the last test.
 */
const uploads = mkdtempSync(join(tmpdir(), 'uploads-'));
afterAll(() => rmSync(uploads, { recursive: true }));
// Gives Date.now back its real clock; otherwise the time set by one test would carry over into the
// next.
afterEach(() => jest.restoreAllMocks());

/**
 * Each test opens a shop of its own, so that codes, locked accounts and changed passwords do not
 * reach the other tests.
 */
function openShop() {
  const shop = new Shop({ baseUrl: 'http://shop.test', uploads });
  const ask = asking(shop);
  // The password login expects both account and password in base64url; the SMS routes below take
  // them as they are.
  const encoded = (text: string) => Buffer.from(text).toString('base64url');
  const logIn = (phone: string, password = shop.password) =>
    ask<LoginResponse>('POST /login', { customerAccount: encoded(phone), customerPassword: encoded(password), type: 2 });
  return { shop, ask, logIn };
}

/**
 * Stops the clock at the given minutes from the real present. Calls do not add up, because new
 * Date() does not go through the mocked Date.now: later(3) followed by later(8.1) lets 5.1 minutes
 * pass, not 8.1.
 */
const later = (minutes: number) => jest.spyOn(Date, 'now').mockReturnValue(new Date().getTime() + minutes * MINUTE);

describe('SMS codes', () => {
  const phone = accounts.buyer.phone;

  test('serve one purpose, once, for five minutes and five tries', async () => {
    const { shop, ask } = openShop();
    const send = () => ask(`POST /login/verification/${phone}`);
    const logIn = (verificationCode: string) => ask('POST /login/verification', { customerAccount: phone, verificationCode });
    // A function, because further codes are sent while the test runs.
    const newest = () => shop.sms.sent[0]!.code;

    await send();
    // A code sent for logging in does not serve to reset a password, and trying it there must not
    // use it up: the login on the next line still succeeds with it.
    expect((await ask('POST /validateSmsByForgot', { customerAccount: phone, verifyCode: newest() })).code).not.toBe('K-000000');
    expect((await logIn(newest())).code).toBe('K-000000');
    expect((await logIn(newest())).message).toBe('验证码已失效，请重新获取');
    // The wait between two codes holds even though the first has already been used.
    expect((await send()).message).toMatch('过于频繁');

    later(1.1);
    await send();
    // Each of the five tries is answered as a wrong code; after them even the right one counts as
    // expired.
    for (let i = 0; i < 5; i += 1) expect((await logIn('wrong')).message).toBe('验证码错误');
    expect((await logIn(newest())).message).toBe('验证码已失效，请重新获取');

    later(3);
    await send();
    // The code was sent at minute 3, so it is now 5.1 minutes old, just past its five minutes.
    later(8.1);
    expect((await logIn(newest())).message).toBe('验证码已失效，请重新获取');
  });

  // The check at the first step vouches for the code, so the same request still registers 20
  // minutes later, long after an unchecked code would have expired.
  test('a registration may take its time once the code was right', async () => {
    const { shop, ask } = openShop();
    const account = { customerAccount: '15012345678', customerPassword: 'abc123' };
    await ask(`POST /checkSmsByRegister/web/modal/${account.customerAccount}`);
    const request = { ...account, verifyCode: shop.sms.sent[0]!.code };
    expect((await ask('POST /register/check', request)).code).toBe('K-000000');
    later(20);
    expect(await ask('POST /register/modal', request)).toMatchObject({ code: 'K-000000', context: { isLoginFlag: true } });
    expect(shop.customers.byAccount(account.customerAccount)?.coupons).toHaveLength(3);
  });
});

test('wrong passwords lock the account for a while, and the client is told by the code', async () => {
  const { logIn } = openShop();
  const { phone } = accounts.buyer;
  // Four failures get another answer than the lock; the fifth in a row is the first to report it.
  for (let i = 0; i < 4; i += 1) expect((await logIn(phone, 'wrong1')).code).not.toBe('K-010004');
  expect((await logIn(phone, 'wrong1')).code).toBe('K-010004');
  // While the lock lasts, the right password is turned away with the same code. Eleven minutes
  // later it works again.
  expect((await logIn(phone)).code).toBe('K-010004');
  later(11);
  expect((await logIn(phone)).code).toBe('K-000000');
});

test('a token ends with its renewal, the logout and a new password', async () => {
  const { shop, ask, logIn } = openShop();
  const { phone } = accounts.buyer;
  const check = async (token: string) => (await ask('GET /customer/check-token', undefined, token)).code;
  const first = (await logIn(phone)).context.token;
  // Renewal hands out a new token and ends the one it was asked with, so a client must switch to
  // the new one at once.
  const second = (await ask<string>('GET /login', undefined, first)).context;
  expect([await check(first), await check(second)]).toEqual([INVALID_TOKEN, 'K-000000']);
  await ask('GET /logout-log/2', undefined, second);
  expect(await check(second)).toBe(INVALID_TOKEN);

  // A fresh login, since the logout has ended the second token. The reset below must end this one
  // without its holder logging out.
  const third = (await logIn(phone)).context.token;
  await ask('POST /checkSmsByForgot', { customerAccount: phone });
  // The reset names the customer by id, not by phone number, so the id is looked up first.
  const { customerId } = shop.customers.byAccount(phone)!;
  await ask('POST /passwordByForgot', { customerId, verifyCode: shop.sms.sent[0]!.code, customerPassword: 'renewed1' });
  expect(await check(third)).toBe(INVALID_TOKEN);
  expect((await logIn(phone, 'renewed1')).code).toBe('K-000000');
});

describe('who may not log in yet', () => {
  // The account, password and code of "1" are there to be ignored when a known customer corrects
  // its data: the answer must still name the phone number, and the old password must still fit.
  const company = {
    firstRegisterFlag: false,
    ...{ customerAccount: '1', customerPassword: '1', verifyCode: '1' },
    ...{ enterpriseName: '常州宏图市政工程有限公司', socialCreditCode: '91320500MA1X8K1009', businessNatureType: 3 },
    businessLicenseUrl: 'http://shop.test/upload/new.jpg',
  };

  test('holds a token for the own registration only, and for half an hour', async () => {
    const { ask, logIn } = openShop();
    const { token, customerId } = (await logIn(accounts.companyRefused.phone)).context;
    const other = (await logIn(accounts.companyWaiting.phone)).context;
    const read = async (id: string, sent: string) => (await ask(`GET /enterprise/customer/${id}`, undefined, sent)).code;

    // The token handed out at this login is no session: routes for customers who are logged in
    // reject it.
    expect((await ask('GET /customer/customerCenter', undefined, token)).code).toBe(INVALID_TOKEN);
    expect(await read(customerId, token)).toBe('K-000000');
    // Three pairs that must fail: no token, the token of another applicant, and the own token with
    // the id of another. Token and id have to belong together.
    for (const [id, sent] of [[customerId, ''], [customerId, other.token], [other.customerId, token]] as const) {
      expect(await read(id, sent)).not.toBe('K-000000');
    }
    expect((await ask('POST /registerEnterprise', { ...company, customerId }, other.token)).code).not.toBe('K-000000');
    expect((await ask('POST /perfect', { customerId: other.customerId, customerName: '别人' }, token)).code).not.toBe('K-000000');
    // One minute past the half hour for which such a token is valid.
    later(31);
    expect(await read(customerId, token)).not.toBe('K-000000');
  });

  test('a refused company corrects its data, keeps its password and logs in once approved', async () => {
    const { shop, ask, logIn } = openShop();
    const { phone } = accounts.companyRefused;
    // With this switch on, the corrected data has to wait for approval, which the state 1 below
    // shows.
    shop.switches.companyAudit = true;
    const { token, customerId } = (await logIn(phone)).context;
    const answer = await ask<LoginResponse>('POST /registerEnterprise', { ...company, customerId }, token);
    expect(answer.context).toMatchObject({ accountName: phone, enterpriseCheckState: 1, isLoginFlag: false });

    // Approves directly in the shop, and leaves the token of the waiting company valid.
    shop.customers.approve(shop.customers.byId(customerId)!);
    // The old token still reads the registration, and now that the company is approved the answer
    // brings a token that counts as a login.
    const { context } = await ask<LoginResponse>(`GET /enterprise/customer/${customerId}`, undefined, token);
    expect(context.enterpriseInfoVO?.businessLicenseUrl).toBe(company.businessLicenseUrl);
    expect((await ask('GET /customer/check-token', undefined, context.token)).code).toBe('K-000000');
    expect((await logIn(phone)).context.isLoginFlag).toBe(true);
  });
});

test('only pictures are stored, under names of their own and without what the camera noted', async () => {
  const { shop } = openShop();
  const server = createServer(shop);
  // Declares everything as JPEG, so that only the content can tell pictures from other data. A
  // refused upload has no context, and the result is undefined.
  const upload = async (data: Uint8Array<ArrayBuffer> | string, name: string) => {
    const body = new FormData();
    body.append('uploadFile', new Blob([data], { type: 'image/jpeg' }), name);
    const answer = await server.request('/bff/common/uploadResource?resourceType=IMAGE', { method: 'POST', body });
    return ((await answer.json()) as { context: string[] | null }).context?.[0];
  };
  // Carries an Artist entry in its EXIF data, so that there is something to be removed.
  const photo = await sharp({ create: { width: 40, height: 30, channels: 3, background: '#f60' } })
    .withExif({ IFD0: { Artist: 'somebody' } })
    .jpeg()
    .toBuffer();

  // A real picture under a misleading name: it is accepted, but neither the path nor the .html
  // ending may show in the address.
  const address = await upload(new Uint8Array(photo), '../../evil.html');
  expect(address).toMatch(/^http:\/\/shop\.test\/upload\/[\da-f-]{36}\.jpg$/);
  const served = await server.request(address!);
  expect(served.headers.get('content-type')).toBe('image/jpeg');
  // The width proves that the picture itself survived, while its EXIF data is gone.
  const { width, exif } = await sharp(await served.arrayBuffer()).metadata();
  expect([width, exif]).toEqual([40, undefined]);

  expect(await upload('<script>alert(1)</script>', 'a.jpg')).toBeUndefined();
  // An SVG is an image too, but not one of the kinds accepted here.
  expect(await upload('<svg xmlns="http://www.w3.org/2000/svg" width="9" height="9"/>', 'a.png')).toBeUndefined();
  expect(await upload(new Uint8Array(5 * 1024 * 1024 + 1), 'a.jpg')).toBeUndefined();
  // The slashes are encoded because plain ../ segments would be resolved while the URL is parsed
  // and never reach the route.
  expect((await server.request('/upload/..%2f..%2fpackage.json')).status).toBe(404);
});
