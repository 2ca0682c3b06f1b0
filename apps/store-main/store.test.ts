/*
 * Runs `StoreMainStore` against a fake back end, without any drawing. Covered are the choice of
 * home with its coupon offer, a restart that overtakes an earlier load, and a follow that is
 * refused.
 */
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { StoreMainStore } from './store';

/**
 * `init` doesn't wait for the menu, the chat or the home, so the tests give those a moment to
 * finish.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve, 20));
/**
 * Has to match the address that `hasVexorIndex` builds, to the letter.
 */
const design = 'GET http://localhost:8080/render/vexor/d2cStore/000000/weixin/index?storeId=7';
const store = (fields: object = {}) => ({ context: { storeId: 7, storeName: '磐石', companyInfoId: 1, ...fields } });
const coupons = { context: { couponList: [{ couponId: 'c' }] } };

const offered = jest.fn();
msg.on('registerCouponVisible', offered);
beforeEach(() => {
  offered.mockClear();
  Object.assign(globals, { token: 'T', customerId: 'C' });
});

// An empty design is still an answer: not decorated, but coupons are offered. With no
// `configOrder` to read, `hasVexorIndex` gives null and `showHome` stops before the offer.
test.each<[object, boolean, number]>([
  [{ data: { configOrder: ['banner'] } }, true, 1],
  [{ data: { configOrder: { children: ['banner'] } } }, true, 1],
  [{ data: { configOrder: { children: [] } } }, false, 1],
  [{ data: { configOrder: {} } }, false, 1],
  [{ data: { configOrder: [] } }, false, 1],
  [{ data: null }, false, 0],
  [{ status: 500 }, false, 0],
])('a design of %j: decorated %s, %s offer of coupons', async (answer, showVexorBox, offers) => {
  fakeBackEnd({ 'POST /store/storeInfo': store(), [design]: answer, 'GET /store/storeCoupons/7/C': coupons });
  const page = new StoreMainStore();
  expect(await page.init(7)).toBe(true);
  await settle();
  expect([page.state().showVexorBox, offered.mock.calls.length]).toEqual([showVexorBox, offers]);
});

test('the page that a follow starts over does not hear from the start before', async () => {
  // Keeps the answers open, in the order of asking: 0 belongs to the first start, 1 to the one
  // made by the follow.
  const late: ((answer: object) => void)[] = [];
  fakeBackEnd({
    'POST /store/storeInfo': store(),
    'POST /store/storeFollow': {},
    'GET /customerService/qq/detail/7/2': () => new Promise((answer) => late.push(answer)),
  });
  const page = new StoreMainStore();
  await page.init(7);
  await page.changeFollow(7);
  const service = (effectiveApp: number) => ({ context: { qqOnlineServerRop: { effectiveApp }, qqOnlineServerItemRopList: [{}] } });
  // The newer start is answered first. If the older answer, with its 0, still counted, the flag
  // would end up false.
  late[1]!(service(1));
  await settle();
  late[0]!(service(0));
  await settle();
  expect(page.state().serviceFlag).toBe(true);
});

test('a refused follow says why and leaves the button as it was', async () => {
  const tip = jest.fn();
  msg.on('app:tip', tip);
  const sent = fakeBackEnd({ 'POST /store/storeInfo': store({ isFollowed: false }), 'POST /store/storeFollow': { code: 'K-1', message: '关注已达上限' } });
  const page = new StoreMainStore();
  await page.init(7);
  // Drops tips raised during the start, so that only the refusal is counted.
  tip.mockClear();
  await page.changeFollow(7);
  expect([page.state().store?.isFollowed, tip.mock.calls]).toEqual([false, [['关注已达上限']]]);
  // Just one request for the store: a refused follow returns before starting the page over.
  expect(sent.filter(({ to }) => to === 'POST /store/storeInfo')).toHaveLength(1);
});
