/*
 * Runs the store behind the page about one shop against a faked back end and compares the state it
 * ends in. The table takes a merchant's store and lets one answer at a time fail, to show that
 * level, standing and level list do not hang on each other. The last test shows that a self-run
 * store is served from other paths.
 */
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { StoreFileStore } from './store';

/**
 * init resolves without waiting for the buyer's rights, so the tests leave those requests 20 ms
 * before they read the state.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve, 20));
const member = { 'POST /store/storeVip': { context: { level: { customerLevelName: '银牌' }, store: {} } } };
const merchant = {
  'GET /store/customer/level/7': { context: { storeLevelVO: null, totalOrder: 3, totalAmount: 1200 } },
  'GET /store/level/list/7': { context: { storeLevelVOList: [{ levelName: '银牌', discountRate: 0.98, orderConditions: 5, amountConditions: 1000 }] } },
};
const levelList = [{ name: '银牌', discount: 0.98, terms: '购物满5笔\n或消费1000元' }];
const standing = { name: undefined, discount: undefined, note: '当前购物 3笔 消费1200元' };

beforeEach(() => Object.assign(globals, { token: 'T' }));

test.each([
  ['all answers', {}, { rightsPhase: 'ready', level: { customerLevelName: '银牌' }, standing, levelList }],
  ['no levels', { 'GET /store/level/list/7': { status: 500 } }, { rightsPhase: 'ready', standing, levelList: null }],
  ['no membership', { 'POST /store/storeVip': { status: 500 } }, { rightsPhase: 'failed', standing, levelList }],
])("a merchant's store with %s", async (_, faults, state) => {
  // faults is spread last, so its entry replaces the good answer of the same path.
  fakeBackEnd({ 'POST /store/storeDocument': { context: { companyType: 1 } }, ...member, ...merchant, ...faults });
  const store = new StoreFileStore();
  expect(await store.init(7)).toBe(true);
  await settle();
  expect(store.state()).toMatchObject(state);
});

test('a self-run store goes by the levels of the shop', async () => {
  fakeBackEnd({
    'POST /store/storeDocument': { context: { companyType: 0 } },
    ...member,
    'GET /growthValue/isOpen': { context: { open: true } },
    'GET /customer/level/rights': { context: { customerLevelName: '黄金会员', customerLevelDiscount: 0.9 } },
    'GET /customer/level/rightsList': { context: { customerLevelVOList: [{ customerLevelName: '黄金会员', customerLevelDiscount: 0.9, growthValue: 500 }] } },
  });
  const store = new StoreFileStore();
  await store.init(7);
  await settle();
  // The rights answer has no growth value, so the note falls back to 0, while the level's 500
  // turns into text.
  expect(store.state()).toMatchObject({
    growthValueIsOpen: true,
    standing: { name: '黄金会员', discount: 0.9, note: '成长值:0' },
    levelList: [{ name: '黄金会员', discount: 0.9, terms: '500' }],
  });
});
