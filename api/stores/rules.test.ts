import { isMember, levelConditions, levelDiscountText, storeCateTree } from './rules';

test('levels', () => {
  expect([0.95, 1, 0.58].map(levelDiscountText)).toEqual(['9.5', '10.0', '5.8']);
  expect([null, undefined, {}, { customerLevelName: '金牌' }].map(isMember)).toEqual([false, false, false, true]);
  const level = { storeLevelId: 1, levelName: '金牌' };
  expect(levelConditions({ ...level, orderConditions: 5, amountConditions: 1000 })).toEqual(['购物满5笔', '消费1000元']);
  expect(levelConditions({ ...level, orderConditions: 0 })).toEqual([]);
});

test('category tree: two levels out of a flat list, however its ids are sent', () => {
  const cate = (storeCateId: number, parent: number) => ({ storeCateId, cateParentId: `${parent}` as unknown as number, cateName: `${storeCateId}` });
  const tree = storeCateTree([cate(3, 1), cate(1, 0), cate(2, 0), cate(4, 3), cate(5, 1)]);
  expect(tree.map(({ cate: top, children }) => [top.storeCateId, children.map((child) => child.storeCateId)])).toEqual([
    [1, [3, 5]],
    [2, []],
  ]);
});
