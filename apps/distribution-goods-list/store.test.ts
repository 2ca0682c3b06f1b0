/*
 * Tests what choosing a category does to the request and the state of the list store, and that
 * neither a late answer nor another init undoes the choice. Requests are read through requestQL,
 * just as the page gets them.
 */
import { goodsSort } from '../../api/goods/lists';
import { fakeBackEnd } from '../../core/fake-back-end';
import { noFilters } from '../../zokit/goods-list/filters';
import { DistributionGoodsListStore, requestQL } from './store';

const prop = (propId: number) => ({ context: [{ propId, propName: '材质', goodsPropDetails: [] }] });
const settle = () => new Promise((resolve) => setTimeout(resolve, 20));

test('another category shows at once, without keyword and filters, and a slower answer about an earlier one is dropped', async () => {
  // Category 1 answers only once answerLate is called, category 2 at once, so the order of the
  // answers is the reverse of the order of the choices.
  let answerLate = () => {};
  const late = new Promise<void>((resolve) => (answerLate = resolve));
  fakeBackEnd({ 'GET /goods/props/1': () => late.then(() => prop(1)), 'GET /goods/props/2': prop(2) });
  const store = new DistributionGoodsListStore();
  store.init({ queryString: '管' });
  expect(store.bigQuery(requestQL)).toMatchObject({ keywords: '管', cateId: null, sortFlag: goodsSort.newest });

  store.setSort(goodsSort.commissionUp);
  store.handleDataReached({ code: 'K-000000', message: '', context: { brands: [{ brandId: 5, brandName: '鼎准' }] } });
  // One filter of each kind: self-run goods and the brand must go with the next category, while
  // selectHideGoods has to survive it, as does the sort order set above.
  store.handleFilterChange({ ...noFilters, selectSelfCompany: true, selectHideGoods: true, selectedBrandIds: [5] });
  store.setCate(1, '管材');
  store.setCate(2, '阀门');
  expect(store.bigQuery(requestQL)).toMatchObject({ keywords: '', cateId: 2, companyType: '', brandIds: [], sortFlag: goodsSort.commissionUp });
  expect(store.state()).toMatchObject({ cateName: '阀门', brandList: null, filters: { selectHideGoods: true } });
  // The first wait lets the props of category 2 arrive, so that those of category 1 come last and
  // would overwrite them if they were not dropped.
  await settle();
  answerLate();
  await settle();
  expect(store.state().filters.goodsProps.map(({ propId }) => propId)).toEqual([2]);

  // Whoever logs in meanwhile stays where the choice has led.
  store.init({ queryString: '管' });
  expect(store.state()).toMatchObject({ cateId: 2, queryString: '' });
});
