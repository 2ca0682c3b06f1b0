/*
 * Drives GoodsListStore without any page, against a fake back end, and checks its state and the
 * messages it sends out. The tests cover opening, the optional settings that may fail, the request
 * built from the state, the brands of the first answer, and the add button of a row. Messages are
 * gathered by one shared mock, so its calls show what was sent and in which order.
 */
import { goodsSort } from '../../api/goods/lists';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { storage } from '../../core/storage';
import { cache } from '../../core/cache';
import { noFilters } from '../../zokit/goods-list/filters';
import { mallRequestQL } from '../../zokit/goods-list/mall-store';
import { GoodsListStore } from './store';

/**
 * One mock hears tips, login prompts and navigation alike, so a test that expects a single call
 * also proves that none of the other two was sent.
 */
const heard = jest.fn();
msg.on('app:tip', heard);
msg.on('loginModal:toggleVisible', heard);
msg.on('router: goToNext', heard);

const props = [{ propId: 5, propName: '包装', goodsPropDetails: [{ detailId: 501, propId: 5, detailName: '袋装' }] }];
const display = { 'GET /config/goodsDisplayDefault': { context: { goodsShowType: 1, imageShowType: 0 } } };
/**
 * Optional answers: property filters, the evaluation switch and enterprise prices. The list has to
 * open without them.
 */
const extras = {
  'GET /goods/props/1190': { context: props },
  'GET /systemGoodsEvaluateConfig/isGoodsEvaluate': { context: { evaluate: true } },
  'GET /vas/setting/list': { context: { services: [{ serviceName: 'vas_iep_setting', serviceStatus: true }] } },
  'GET /vas/iep/setting/cache': { context: { iepSettingVO: { enterprisePriceName: '企业价' } } },
};
/**
 * init resolves before the optional answers are in, so a test has to wait a little before it looks
 * at what they changed.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve, 20));

// Removing the stored services makes each test use its own answer for them. clearAllMocks forgets
// the calls but leaves the subscriptions above in place.
beforeEach(async () => {
  globals.token = 'T';
  await storage.removeItem(cache.VALUE_ADDED_SERVICES);
  jest.clearAllMocks();
});

test('opens with what the shop tells', async () => {
  fakeBackEnd({ ...display, ...extras });
  const store = new GoodsListStore();
  await store.init({ cateId: 1190 });
  await settle();
  expect(store.state()).toMatchObject({ goodsShowType: 1, listView: true, isShow: true });
  expect(store.state().iepInfo).toEqual({ isIepAuth: true, iepInfo: { enterprisePriceName: '企业价' } });
  // The back end names one detail only; '其他' is added by the store.
  expect(store.state().filters.goodsProps[0]!.goodsPropDetails!.map((detail) => detail.detailName)).toEqual(['袋装', '其他']);
});

let answerAtLast = (_: object): void => {};
const atLast = new Promise<object>((resolve) => (answerAtLast = resolve));
test.each([
  ['fails', { status: 500, message: '系统异常' }],
  ['is refused', { code: 'K-1' }],
  ['comes last', () => atLast],
])('the list neither waits for nor falls with an optional answer that %s', async (_, answer) => {
  // Every optional path gets the answer under test, while the display setting still succeeds;
  // goodsShowType 1 therefore shows that the list opened.
  fakeBackEnd({ ...display, ...Object.fromEntries(Object.keys(extras).map((path) => [path, answer])) });
  const store = new GoodsListStore();
  await store.init({ cateId: 1190 });
  await settle();
  expect(store.state()).toMatchObject({ goodsShowType: 1, isShow: false, filters: noFilters });
  answerAtLast({ code: 'K-1' });
  await settle();
});

test('the request names keyword, category and order', async () => {
  fakeBackEnd({ ...display, ...extras });
  const store = new GoodsListStore();
  // A link may bring a number.
  await store.init({ cateId: 1190, queryString: 30 as never });
  // The number 30 must arrive as the string '30'. The default order gives a null sortFlag, and the
  // newest one gives 1.
  expect(store.bigQuery(mallRequestQL)).toMatchObject({ keywords: '30', cateId: 1190, sortFlag: null });
  store.setSort(goodsSort.newest);
  expect(store.bigQuery(mallRequestQL)).toMatchObject({ sortFlag: 1 });
});

test('offers the brands of the first answer, and tells why there was none', () => {
  const store = new GoodsListStore();
  store.handleDataReached({ code: 'K-1', message: '维护中', context: null });
  // A refused answer passes its message on as a tip and leaves brandList null, so the next good
  // answer still counts as the first.
  expect([heard.mock.calls, store.state().brandList]).toEqual([[['维护中']], null]);
  const brands = [{ brandId: 1, brandName: '磐石' }];
  store.handleDataReached({ code: 'K-000000', message: '', context: { brands } });
  // The later answer has an empty list of brands, which must not replace those already offered.
  store.handleDataReached({ code: 'K-000000', message: '', context: { brands: [] } });
  expect(store.state().brandList).toEqual(brands);
});

describe('the add button of a row', () => {
  const goods = { goods: { goodsId: 'g' }, goodsInfos: [{ goodsInfoId: 'a' }] };

  test('opens the chooser on its SKU', async () => {
    fakeBackEnd({ 'GET /goods/spu/a/-1': { context: goods } });
    const store = new GoodsListStore();
    await store.querySpuAndOpenSpec('a');
    // The pressed SKU's id is put beside the answer, so the chooser knows where to start.
    expect(store.state()).toMatchObject({ specVisible: true, chosenSpu: { ...goods, skuId: 'a' } });
  });

  // A successful answer without SKUs gets a message of the store's own; a refusal and a server
  // error show the message they came with. The chooser stays shut in all three cases.
  test.each([
    [{ context: { ...goods, goodsInfos: [] } }, '该商品已失效,请刷新列表'],
    [{ code: 'K-030001', message: '该商品已下架' }, '该商品已下架'],
    [{ status: 500, message: '系统异常' }, '系统异常'],
  ])('tells why it cannot: %j', async (answer, tip) => {
    fakeBackEnd({ 'GET /goods/spu/a/-1': answer });
    const store = new GoodsListStore();
    await store.querySpuAndOpenSpec('a');
    expect([heard.mock.calls, store.state().specVisible]).toEqual([[[tip]], false]);
  });

  // The answer for a is held back until b is chosen. Awaiting the first call makes sure the late
  // answer has been dealt with before the check, which must still find b.
  test('goes by the last press, whichever answer comes last', async () => {
    let answerFirst = (_: object) => {};
    fakeBackEnd({
      'GET /goods/spu/a/-1': () => new Promise((resolve) => (answerFirst = resolve)),
      'GET /goods/spu/b/-1': { context: goods },
    });
    const store = new GoodsListStore();
    const first = store.querySpuAndOpenSpec('a');
    await store.querySpuAndOpenSpec('b');
    answerFirst({ context: goods });
    await first;
    expect(store.state().chosenSpu.skuId).toBe('b');
  });

  test('leads visitors by the login to the goods itself', async () => {
    globals.token = '';
    const sent = fakeBackEnd({});
    await new GoodsListStore().querySpuAndOpenSpec('a');
    // Calling callBack plays the part of a finished login: the second message is then the
    // navigation to the SKU's page, and no request was sent.
    heard.mock.calls[0][0].callBack();
    expect([sent, heard.mock.calls[1]]).toEqual([[], [{ routeName: 'GoodsDetail', skuId: 'a' }]]);
  });
});
