import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { GoodsClassifyStore, type TypeId } from './store';

const tree = 'POST /showcase/getShowcaseTree';
const tabs = ['商砼', '建材', '能源'].map((bitTitle) => ({ bitTitle, children: [{ bitTitle: `${bitTitle}组` }] }));

test.each<[TypeId | undefined, number, string[]]>([
  [undefined, 0, ['商砼组']],
  [0, 0, ['商砼组']],
  ['', 0, ['商砼组']],
  ['2', 1, ['建材组']],
  [3, 2, ['能源组']],
  [9, 8, []],
])('kind %p opens the tab at place %i', async (typeId, place, groups) => {
  fakeBackEnd({ [tree]: { context: [{ bitTitle: '分类', children: tabs }] } });
  const store = new GoodsClassifyStore();
  await store.init(typeId);
  expect(store.state().key).toBe(place);
  expect(store.state().classifys.map(({ bitTitle }) => bitTitle)).toEqual(groups);
});

test('a refused tree is told and can be asked for again; an empty one has no tabs', async () => {
  const tips: string[] = [];
  msg.on('app:tip', (text) => tips.push(text));
  fakeBackEnd({ [tree]: { code: 'K-1', message: '维护中' } });
  const store = new GoodsClassifyStore();
  await store.init();
  expect([tips, store.state().tree]).toEqual([['维护中'], 'failed']);
  fakeBackEnd({ [tree]: { context: [] } });
  await store.init();
  expect(store.state()).toMatchObject({ tree: 'loaded', tabs: [], classifys: [] });
});
