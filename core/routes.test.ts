import { cache } from './cache';
import { link, readLink } from './link';
import { msg } from './msg';
import { pageReplace, type PushPayload } from './push-route';
import { storage } from './storage';

let moves: unknown[] = [];
msg.on('router: goToNext', (move) => moves.push(move));
beforeEach(() => (moves = []));

test.each<[string, PushPayload | undefined, object | null]>([
  ['node as text', { type: 9, node: '3', id: 7 }, { routeName: 'OrderDetail', oId: 7 }],
  ['last order node', { type: 9, node: 5, id: 7 }, { routeName: 'OrderDetail', oId: 7 }],
  [
    'evaluation of a store',
    { type: 9, node: 8, skuId: 's', storeId: 2, tid: 't' },
    { routeName: 'EvaluateSubmit', queryType: 1, goodInfo: { skuId: 's', storeId: 2, tid: 't' } },
  ],
  ['last group node', { type: 9, node: 12, id: 'g' }, { routeName: 'GroupBuyDetail', grouponNo: 'g' }],
  ['node past the end', { type: 9, node: 13 }, null],
  ['no node is not node 0', { type: 9, id: 7 }, null],
  ['an empty node neither', { type: 10, node: '', id: 7 }, null],
  ['last points node', { type: 8, node: 4 }, { routeName: 'PointsList' }],
  ['last balance node', { type: 8, node: 9 }, { routeName: 'BalanceCashRecord' }],
  ['customer without node', { type: 11 }, { routeName: 'MyCustomer' }],
  ['customer order', { type: 11, node: 0, id: 7 }, { routeName: 'CustomerOrderDetail', oId: 7 }],
  ['page by name', { type: 12, router: 'CouponCenter' }, { routeName: 'CouponCenter' }],
  ['page by no name', { type: 12 }, null],
  ['page by what is no name', { type: 12, router: { name: 'Main' } as never }, null],
  ['nested value', { type: 0, skuId: { id: 7 } as never }, { routeName: 'GoodsDetail' }],
  ['type as text', { type: '0' as unknown as number, skuId: 's' }, null],
  ['unused type', { type: 7 }, null],
  ['no payload', undefined, null],
])('a push leads to its page: %s', (_, payload, move) => {
  pageReplace(payload);
  expect(moves).toEqual(move ? [move] : []);
});

test('a push to a decorated page closes the store that was open', async () => {
  await storage.setJson(cache.STORE_ID, 5);
  pageReplace({ type: 6, pageType: 'poster', pageCode: 'p1' });
  expect(moves).toEqual([{ routeName: 'PageLink', pageType: 'poster', pageCode: 'p1' }]);
  expect(await storage.getItem(cache.STORE_ID)).toBeNull();
});

test.each([
  [{ linkKey: 'userpageList', info: { key: 'cart' } }, { routeName: 'PurchaseOrderWithoutBottom' }],
  [
    { linkKey: 'promotionList', info: { cateKey: 'groupon', goodsInfoId: 's' } },
    { routeName: 'SpellGroupDetail', skuId: 's' },
  ],
  [
    { linkKey: 'categoryList', info: { cataId: 3, name: '水泥' } },
    { routeName: 'GoodsList', cateId: 3, cateName: '水泥', showGoBack: true },
  ],
  [{ linkKey: 'promotionList', info: { cateKey: 'coupon' } }, null],
  [{ linkKey: 'storeList', info: [{ storeId: 1 }] as never }, { routeName: 'StoreMain' }],
  [{ linkKey: 'userpageList' }, null],
  [{ linkKey: 'constructor', info: {} }, null],
  ['' as const, null],
])('a page link leads to its page: %j', (target, move) => {
  link(target);
  expect(moves).toEqual(move ? [move] : []);
});

test('a link text that holds no link is none', () => {
  expect(['', null, '{', '12', '{}'].map(readLink)).toEqual([null, null, null, null, null]);
  expect(readLink('{"linkKey":"goodsList"}')).toEqual({ linkKey: 'goodsList' });
});
