import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { areaOf } from './areas';
import GoodsList from '.';

const sku = { goodsId: 'g', goodsInfoId: 'a', goodsInfoName: '水泥', stock: 9, salePrice: 8, marketPrice: 10 };
const brands = Array.from({ length: 10 }, (_, index) => ({ brandId: index + 1, brandName: `品牌${index + 1}` }));
const bySku = { context: { brands, esGoodsInfoPage: { content: [{ id: 'a', goodsInfo: sku }] } } };
const bySpu = { context: { brands, esGoods: { content: [{ id: 'g', goodsInfos: [sku] }] } } };

function open(goodsShowType: number) {
  const sent = fakeBackEnd({
    'GET /config/goodsDisplayDefault': { context: { goodsShowType, imageShowType: 0 } },
    'GET /vas/setting/list': { context: { services: [] } },
    'POST /goods/skus': bySku,
    'POST /goods/skuListFront': bySku,
    'POST /goods/spus': bySpu,
    'POST /goods/spuListFront': bySpu,
  });
  render(<GoodsList />);
  return () => sent.filter(({ to }) => to.startsWith('POST /goods/'));
}

test.each([
  ['T', false, 0, '/goods/skus'],
  ['T', false, 1, '/goods/spus'],
  ['', true, 1, '/goods/spus'],
  ['', false, 0, '/goods/skuListFront'],
  ['', false, 1, '/goods/spuListFront'],
])('with the token "%s", a login needed: %s, and display type %d the goods come from %s', async (token, needLogin, type, path) => {
  Object.assign(globals, { token, needLogin });
  const asked = open(type);
  await screen.findByText('水泥');
  expect(asked().map(({ to }) => to)).toEqual([`POST ${path}`]);
});

describe('the filter drawer', () => {
  const press = (text: string) => act(async () => fireEvent.press(screen.getByText(text)));

  test('hands on what is confirmed, and forgets what is not', async () => {
    globals.token = 'T';
    const asked = open(0);
    const brandIds = () => asked().map(({ body }) => (body as { brandIds: number[] }).brandIds);
    await screen.findByText('水泥');

    await press('筛选');
    expect(screen.queryByText('品牌10')).toBeNull();
    fireEvent.press(screen.getByLabelText('展开品牌'));
    await press('品牌10');
    await press('品牌2');
    await press('确定');
    expect(brandIds()).toEqual([[], [10, 2]]);

    await press('筛选');
    await press('重置');
    await act(async () => fireEvent.press(screen.getByLabelText('关闭')));
    await press('筛选');
    screen.getByRole('checkbox', { name: '品牌2', checked: true });
    await press('重置');
    await press('确定');
    expect(brandIds()).toEqual([[], [10, 2], []]);
  });
});

test.each([
  [['320000', 1, 2], { id: '320000', name: '江苏省' }],
  [['320000', '320500', 2], { id: '320500', name: '江苏省苏州市' }],
  [['320000', '320500', '320508'], { id: '320508', name: '江苏省苏州市姑苏区' }],
  [['320000', '320500'], { id: '320500', name: '江苏省苏州市' }],
])('the area picked as %j', (codes, area) => {
  expect(areaOf(codes)).toEqual(area);
});
