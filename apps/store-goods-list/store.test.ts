/*
 * Checks what StoreGoodsListStore makes of the page's params: the request for the list, the name
 * shown for the category, what a second init leaves alone, and the path the chooser asks with and
 * without a token.
 */
import { goodsSort } from '../../api/goods/lists';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { requestQL, StoreGoodsListStore } from './store';

const display = { context: { goodsShowType: 0, imageShowType: 0 } };

async function open(params: Parameters<StoreGoodsListStore['init']>[0]) {
  fakeBackEnd({ 'GET /config/goodsDisplayDefault': display });
  const store = new StoreGoodsListStore();
  expect(await store.init({ storeId: 7, ...params })).toBe(true);
  return store;
}

// Category 0 stands for none, so its name is dropped with it. The text '12' is taken and stays
// text, and without a name the label remains "分类". A keyword turns the flag of the default sort
// from 0 into null.
test.each([
  [{}, { keywords: '', storeCateIds: [], sortFlag: 0 }, '分类'],
  [{ storeCateId: 0, cateName: '水泥' }, { storeCateIds: [] }, '分类'],
  [{ storeCateId: '12' }, { storeCateIds: ['12'] }, '分类'],
  [{ storeCateId: 12, cateName: '水泥', queryString: '散装' }, { storeCateIds: [12], keywords: '散装', sortFlag: null }, '水泥'],
])('%j lists %j', async (params, request, cateName) => {
  const store = await open(params);
  expect(store.bigQuery(requestQL)).toMatchObject({ storeId: 7, ...request });
  expect(store.state().selectedCate.cateName).toBe(cateName);
});

test('a category takes the place of the keyword, and outlasts a login', async () => {
  const store = await open({ queryString: '散装' });
  store.setSort(goodsSort.priceUp);
  store.setCateId(12, '水泥');
  // The same params come in again, yet their keyword must not return, nor may the category or the
  // sort be lost.
  await store.init({ storeId: 7, queryString: '散装' });
  expect(store.bigQuery(requestQL)).toMatchObject({ keywords: '', storeCateIds: [12], sortFlag: 3 });
});

test.each([['', '/goods/unLogin/spu/a'], ['T', '/goods/spu/a/-1']])('with the token "%s" the chooser asks %s', async (token, path) => {
  globals.token = token;
  const detail = { goods: { goodsId: 'g', saleType: 0 }, goodsInfos: [{ goodsInfoId: 'a' }] };
  fakeBackEnd({ [`GET ${path}`]: { context: detail } });
  const store = new StoreGoodsListStore();
  await store.querySpuAndOpenSpec('a');
  expect(store.state()).toMatchObject({ specVisible: true, chosenSpu: { ...detail, skuId: 'a' } });
});
