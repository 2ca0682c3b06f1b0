/*
 * Follows a login's answer to its effects: the page that opens, the token, the merge of the guest
 * list and what is stored about a customer who may not log in yet. Page and coupon events are
 * gathered in one shared list, which a test that reads it has to empty first. Requests go to a
 * fake back-end, set up anew in each test.
 */
import type { LoginResponse } from '../../api/login/records';
import { cache } from '../../core/cache';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { keepLogin } from '../../core/login-state';
import { msg } from '../../core/msg';
import { findPlaceBy, goTo } from '../../core/pages';
import { storage } from '../../core/storage';
import { addToGuestList, guestListMerged } from '../biz/guest-purchase';
import { auditHeaders } from './audit-token';
import { logIn, loginCallBack } from './completion';

/**
 * Holds route names and coupon flags in the order they came, so one comparison covers both what
 * was emitted and in which order.
 */
const heard: unknown[] = [];
msg.on('router: goToNext', ({ routeName }) => heard.push(routeName));
msg.on('registerCouponVisible', ({ isShowButton }) => heard.push(isShowButton));

/**
 * Goes straight in as it stands: `enterpriseCheckState` 0 skips the company branch, and
 * `checkState` 1 leads to the home page.
 */
const record: LoginResponse = {
  token: 'new',
  customerId: 'c1',
  accountName: '13800000001',
  checkState: 1,
  enterpriseCheckState: 0,
  couponResponse: { couponList: [{}] as never },
};

// The company's state is looked at first: 3 opens its form whatever `checkState` says, while 2
// passes on to `checkState`. The codes sent as texts need `withStates`, since '0' is truthy and
// would otherwise count as a company that is not approved.
test.each<[Partial<LoginResponse>, unknown[]]>([
  [{}, ['Main', true]],
  [{ checkState: '1', enterpriseCheckState: '0' } as never, ['Main', true]],
  [{ checkState: 0 }, ['ImproveInformation', false]],
  [{ checkState: 2 }, ['ImproveInformation']],
  [{ enterpriseCheckState: 2, checkState: 0 }, ['ImproveInformation', false]],
  [{ enterpriseCheckState: 1 }, ['ImproveIepInfo']],
  [{ enterpriseCheckState: 3, checkState: 0 }, ['ImproveIepInfo']],
])('a login on a page of its own, %j, opens %j', async (change, opened) => {
  heard.length = 0;
  // The token is global and an earlier case may have left 'new' in it, which would hide a wrong
  // result.
  globals.token = '';
  await storage.removeItem(cache.PENDING_AND_REFUSED);
  const sent = fakeBackEnd({ 'GET /logout-log/2': {}, 'POST /site/purchases': {}, 'POST /site/mergePurchase': {} });
  // Gives the merge something to send, so that its request tells whether it ran.
  await addToGuestList('sku1', 60);
  const answer = { ...record, ...change };
  await loginCallBack(answer);
  expect(heard).toEqual(opened);
  const isIn = opened[0] === 'Main';
  expect(globals.token).toBe(isIn ? 'new' : '');
  // `loginCallBack` does not wait for the merge, so the requests can be judged only after this.
  await guestListMerged();
  expect(sent.some(({ to }) => to === 'POST /site/mergePurchase')).toBe(isIn);
  expect(await storage.getJson(cache.PENDING_AND_REFUSED)).toEqual(opened[0] === 'ImproveInformation' ? answer : null);
  // The token of a customer who is not let in serves the audit pages only; `globals.token` stays
  // empty.
  if (!isIn) expect(auditHeaders('c1')).toEqual({ Authorization: 'Bearer new' });
});

test.each([
  ['opens its page after the login', 'home', ['OrderList']],
  ['lapses once the buyer has gone on', 'search', []],
])('what a visitor had pressed %s', async (_, later, opened) => {
  heard.length = 0;
  let place = 'home';
  findPlaceBy(() => place);
  fakeBackEnd({ 'GET /distribute/check/loginIsDistributor': { context: false } });
  logIn(record, () => goTo('OrderList'));
  // Changed right after `logIn` returns, before the callback has run: the place noted at the login
  // no longer matches and the callback is dropped.
  place = later;
  // A lapsed callback gives no event to wait for, so both cases wait a fixed time.
  await new Promise((resolve) => setTimeout(resolve, 5));
  expect(heard).toEqual(opened);
});

test('what is stored about a refused customer goes when somebody else logs in', async () => {
  fakeBackEnd({ 'GET /logout-log/2': {} });
  await loginCallBack({ ...record, checkState: 2 });
  expect(await storage.getJson(cache.PENDING_AND_REFUSED)).toMatchObject({ customerId: 'c1' });
  // The refused record was stored along with its customer id, c1. A login as c2 differs from it,
  // and the record is removed.
  await keepLogin({ ...record, customerId: 'c2' });
  expect(await storage.getItem(cache.PENDING_AND_REFUSED)).toBeNull();
});
