import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { GoodsClassifyStore } from './store';

const tree = 'POST /showcase/getShowcaseTree';
const tabs = ['商砼', '建材', '能源'].map((bitTitle) => ({ bitTitle, children: [{ bitTitle: `${bitTitle}组` }] }));

test.each<[number | string | undefined, number, string[]]>([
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

test.each([
  ['refused', { code: 'K-1', message: '维护中' }, '维护中'],
  ['empty', {}, '加载失败，请稍后重试'],
])('a tree that is %s is told and can be asked for again; one without entries has no tabs', async (_, answer, tip) => {
  const tips: string[] = [];
  msg.on('app:tip', (text) => tips.push(text));
  fakeBackEnd({ [tree]: answer });
  const store = new GoodsClassifyStore();
  expect([await store.init(), tips]).toEqual([false, [tip]]);
  fakeBackEnd({ [tree]: { context: [] } });
  expect(await store.init()).toBe(true);
  expect(store.state()).toMatchObject({ tabs: [], classifys: [] });
});
