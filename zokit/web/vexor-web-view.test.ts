import { cache } from '../../core/cache';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { msg } from '../../core/msg';
import { storage } from '../../core/storage';
import { actOnPageMessage } from './vexor-web-view';
import { isFrom } from './web-view';

jest.mock('../../platform/web-frame', () => ({ WebFrame: () => null }));

const heard: unknown[][] = [];
for (const name of ['app:tip', 'router: goToNext', 'purchaseNum:refresh', 'loginModal:toggleVisible'] as const) {
  msg.on(name, (...args: unknown[]) => void heard.push([name, ...args]));
}
const settle = () => new Promise((resolve) => setTimeout(resolve, 5));

beforeEach(() => {
  heard.length = 0;
  globals.token = '';
  globals.needLogin = false;
});

const goLink = (routeName: string, params?: object, pathname?: string) =>
  JSON.stringify({ type: 'goLink', content: { app: { routeName, params }, wechat: { pathname } } });

test.each([
  ['', '[object Object]'],
  ['no text', undefined],
  ['no JSON', 'setImmediate$0.1$1'],
  ['no type', '{"content":{}}'],
  ['another type', { type: 'pageTitle', content: 'A' }],
  ['no goods', { type: 'cartNum', content: { num: 1 } }],
  ['no target', { type: 'goLink', content: {} }],
])('ignores what is no message: %s', async (_, data) => {
  actOnPageMessage(data);
  await settle();
  expect(heard).toEqual([]);
});

test.each([
  [goLink('GoodsDetail', { skuId: 8 }), { routeName: 'GoodsDetail', skuId: 8 }],
  [goLink('GoodsList', { cateId: 1 }), { routeName: 'GoodsListWithoutBottom', cateId: 1, showGoBack: true }],
  [goLink('StoreMain', { storeId: 9 }, '/store?storeId=123&from=x'), { routeName: 'StoreMain', storeId: '123' }],
  [goLink('StoreMain', { storeId: 9 }), { routeName: 'StoreMain', storeId: 9 }],
  [goLink('PageLink', { pageCode: 1673226149667, a: 1 }), { routeName: 'Portal', pageCode: 1673226149667, a: 1 }],
  [goLink('Finance', { routeName: 'StoreMain' }, '/store?storeId=5'), { routeName: 'StoreMain', storeId: '5' }],
  [
    goLink('GoodsDetail', { none: null, record: { tid: 'T1', storeId: 9, none: null }, texts: ['a', 1], records: [{ skuId: 8 }] }),
    { routeName: 'GoodsDetail', record: { tid: 'T1', storeId: 9 }, texts: ['a', 1], records: [{ skuId: 8 }] },
  ],
])('opens the page that %s names', (data, goTo) => {
  actOnPageMessage(data);
  expect(heard).toEqual([['router: goToNext', goTo]]);
});

test.each([goLink('Settings'), goLink('GoodsDetail', { routeName: 'Settings' })])('a visitor logs in before a page that needs it, and then gets there: %s', (data) => {
  actOnPageMessage(data);
  expect(heard).toEqual([['loginModal:toggleVisible', { callBack: expect.any(Function) }]]);
  (heard[0]![1] as { callBack: () => void }).callBack();
  expect(heard[1]).toEqual(['router: goToNext', { routeName: 'Settings' }]);
});

const add = { type: 'cartNum', content: { goodsId: 'a', num: 2 } };

test.each([
  ['accepted', {}, [['purchaseNum:refresh'], ['app:tip', '加入成功']]],
  ['list full', { code: 'K-050121' }, [['app:tip', '购物车容量达到50种上限！']]],
  ['refused', { code: 'K-1', message: '已下架' }, [['app:tip', '已下架']]],
  ['failed', { status: 500, code: 'K-1', message: '系统异常' }, [['app:tip', '系统异常']]],
])('goods of a logged-in customer: %s', async (_, answer, expected) => {
  globals.token = 't';
  const sent = fakeBackEnd({ 'POST /site/purchase': answer });
  actOnPageMessage(add);
  await settle();
  expect(sent[0]!.body).toEqual({ goodsInfoId: 'a', goodsNum: 2 });
  expect(heard).toEqual(expected);
});

test('a visitor hears of success only when something was stored', async () => {
  await storage.setJson(cache.PURCHASE_CACHE, Array.from({ length: 49 }, (_, i) => ({ goodsInfoId: i, goodsNum: 1 })));
  actOnPageMessage(add);
  await settle();
  expect(heard).toEqual([['purchaseNum:refresh'], ['app:tip', '加入成功']]);
  heard.length = 0;
  actOnPageMessage({ ...add, content: { goodsId: 'b', num: 1 } });
  await settle();
  expect(heard).toEqual([['app:tip', '购物车容量达到50种上限！']]);
});

test.each([
  ['https://shop.cn/other?x=1', true],
  [undefined, true],
  ['http://shop.cn/index', false],
  ['https://shop.cn.evil.com/', false],
  ['https://shop.cn:8443', false],
  ['null', false],
])('a message of %s is heard: %s', (from, heardIt) => {
  expect(isFrom('https://shop.cn/index/1?token=t', from)).toBe(heardIt);
});
