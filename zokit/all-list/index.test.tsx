import { fireEvent, render, screen } from '@testing-library/react-native';

import { fakeBackEnd } from '../../core/fake-back-end';
import { msg } from '../../core/msg';
import { AllList } from '.';
import { AllListStore } from './store';

const cate = (cateId: number, cateName: string, ...goodsCateList: object[]) => ({ cateId, cateName, isDefault: 'NO', goodsCateList });
const tree = [
  { ...cate(1, '默认分类', cate(2, '其他')), isDefault: 'YES' },
  cate(10, '混凝土', cate(11, '商品混凝土')),
  cate(20, '材料', cate(21, '胶凝材料', cate(22, '水泥'))),
];
const answered = { 'GET /goods/allGoodsCates': { context: JSON.stringify(tree) } };

const moves = jest.fn();
msg.on('router: goToNext', moves);
beforeEach(() => moves.mockClear());

test.each([
  [undefined, '商品混凝土'],
  ['22', '胶凝材料'],
  [20, '胶凝材料'],
  [2, '商品混凝土'],
])('opens at the branch of the category %s', async (cateId, shown) => {
  fakeBackEnd(answered);
  render(<AllList cateId={cateId} />);
  await screen.findByText(shown);
  expect(screen.queryByText('默认分类')).toBeNull();
});

test('what was chosen stays for whoever logs in, on a bad line too', async () => {
  fakeBackEnd(answered);
  const store = new AllListStore();
  await store.init(10);
  store.changeIndex(1);
  await store.init(10);
  fakeBackEnd({});
  await store.init(10);
  expect(store.state()).toMatchObject({ index: 1, cateList: [{ cateId: 10 }, { cateId: 20 }] });
});

test('leads to the goods of a category, or hands it to the page around it', async () => {
  const sent = fakeBackEnd(answered);
  const { rerender } = render(<AllList />);
  fireEvent.press(await screen.findByText('材料'));
  fireEvent.press(screen.getByText('水泥'));
  expect(moves.mock.calls).toEqual([[{ routeName: 'GoodsListWithoutBottom', cateId: 22, cateName: '水泥', showGoBack: true }]]);

  const handleClick = jest.fn();
  rerender(<AllList hide source="goodsList" handleClick={handleClick} />);
  expect(screen.queryByText('水泥')).toBeNull();
  rerender(<AllList source="goodsList" handleClick={handleClick} />);
  fireEvent.press(screen.getByText('胶凝材料'));
  fireEvent.press(screen.getByText('全部'));
  expect([handleClick.mock.calls, screen.queryByLabelText('搜索商品'), sent.length]).toEqual([[[21, '胶凝材料'], [0, '']], null, 1]);
});

test.each([{ status: 500, message: '系统异常' }, { context: 'not JSON' }, { code: 'K-1' }])('after %j it can be asked for again', async (answer) => {
  fakeBackEnd({ 'GET /goods/allGoodsCates': answer });
  render(<AllList />);
  const retry = await screen.findByText('重试');
  fakeBackEnd(answered);
  fireEvent.press(retry);
  await screen.findByText('商品混凝土');
});
