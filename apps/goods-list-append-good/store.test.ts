import { fakeBackEnd } from '../../core/fake-back-end';
import { GoodsListAppendGoodStore, idsQL, requestQL } from './store';

const [a, b] = [
  { goodsInfoId: 'a', storeId: 7, buyCount: 20 },
  { goodsInfoId: 'b', storeId: 7 },
];
const c = { goodsInfoId: 'c', storeId: 7, buyCount: 4 };

test('the sheet keeps its goods whatever fails, and gets others in the order of their ticks', async () => {
  fakeBackEnd({ 'GET /config/goodsDisplayDefault': { code: 'K-1' } });
  const store = new GoodsListAppendGoodStore();
  expect(await store.init({ skus: [a, b] })).toBe(false);
  expect(store.state().addGoodsInfos).toEqual([a, b]);
  expect(store.bigQuery(requestQL)).toMatchObject({ storeId: 7, stockFlag: 1 });

  store.handleChecked(c);
  store.handleChecked({ ...a, buyCount: 0 });
  store.handleChecked({ ...a, buyCount: 0 });
  expect(store.bigQuery(idsQL)).toEqual(['b', 'c', 'a']);
  // Rows tell how many are on the purchase list.
  expect(store.state().addGoodsInfos.map(({ buyCount }) => buyCount)).toEqual([undefined, undefined, 20]);
});

test('a sheet without goods still knows its store', async () => {
  fakeBackEnd({ 'GET /config/goodsDisplayDefault': { context: { goodsShowType: 1, imageShowType: 0 } } });
  const store = new GoodsListAppendGoodStore();
  await store.init({ skus: [], storeId: 9 });
  expect(store.bigQuery(requestQL).storeId).toBe(9);
});
