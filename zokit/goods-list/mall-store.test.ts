import { fakeBackEnd } from '../../core/fake-back-end';
import { MallGoodsActor, MallGoodsStore } from './mall-store';
import { GoodsListPageActor } from './store';

class PageStore extends MallGoodsStore {
  bindActor() {
    return [new GoodsListPageActor(), new MallGoodsActor()];
  }
}

test('who leaves an empty category is offered the brands of all goods again', () => {
  fakeBackEnd({});
  const store = new PageStore();
  const answer = (...names: string[]) =>
    store.handleDataReached({ code: 'K-000000', message: '', context: { brands: names.map((brandName, brandId) => ({ brandId, brandName })) } });
  store.setCate(1, '砌筑砂浆');
  answer();
  store.clearChoices();
  answer('鼎准');
  expect(store.state().brandList).toMatchObject([{ brandName: '鼎准' }]);
});
