/*
 * Renders the whole goods list page against a fake back end and checks which requests it sends and
 * what the reader sees. Each test opens the page through open(), which returns a way to look at
 * the goods requests sent so far, and then presses what a user would press. Login state and the
 * remembered display setting are shared between tests, so both are reset before each one.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';

import { cache } from '../../core/cache';
import { fakeBackEnd } from '../../core/fake-back-end';
import { globals } from '../../core/globals';
import { keepLogin } from '../../core/login-state';
import { storage } from '../../core/storage';
import GoodsList from '.';

const sku = { goodsId: 'g', goodsInfoId: 'a', goodsInfoName: '水泥', stock: 9, salePrice: 8, marketPrice: 10 };
const brands = Array.from({ length: 10 }, (_, index) => ({ brandId: index + 1, brandName: `品牌${index + 1}` }));
const bySku = (more = {}) => ({ context: { brands, esGoodsInfoPage: { content: [{ id: 'a', goodsInfo: { ...sku, ...more } }] } } });
const bySpu = { context: { brands, esGoods: { content: [{ id: 'g', goodsInfos: [sku] }] } } };

/**
 * The fake back end has to stand before render, as the page asks on opening. The returned function
 * filters the record anew at each call, so a later call also sees later requests; settings
 * requests are left out.
 */
function open(goodsShowType: number, buyers: object = bySku()) {
  const sent = fakeBackEnd({
    'GET /config/goodsDisplayDefault': { context: { goodsShowType, imageShowType: 0 } },
    'GET /vas/setting/list': { context: { services: [] } },
    'GET /distribute/check/loginIsDistributor': { context: true },
    'POST /goods/skus': buyers,
    'POST /goods/skuListFront': bySku(),
    'POST /goods/spus': bySpu,
    'POST /goods/spuListFront': bySpu,
  });
  render(<GoodsList />);
  return () => sent.filter(({ to }) => to.startsWith('POST /goods/'));
}

beforeEach(async () => {
  Object.assign(globals, { token: '', customerId: '', needLogin: false });
  await storage.removeItem(cache.GOODS_DISPLAY);
});
/**
 * The async act lets the promises started by the press settle before the test goes on.
 */
const press = (text: string) => act(async () => fireEvent.press(screen.getByText(text)));

// A token, or a shop that needs a login, leads to the buyers' paths, and neither of them to the
// Front ones; type 0 asks for SKUs and type 1 for goods.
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

// The first visit learns type 0. The second still asks for SKUs although the shop now says 1, and
// only the third asks for goods.
test('a list waits only once for how the shop wants it, and takes a change over the next time', async () => {
  open(0);
  await screen.findByText('水泥');
  screen.unmount();
  for (const path of ['POST /goods/skuListFront', 'POST /goods/spuListFront']) {
    const asked = open(1);
    await screen.findByText('水泥');
    expect(asked().map(({ to }) => to)).toEqual([path]);
    screen.unmount();
  }
});

test('whoever logs in over the list gets the own prices on every row, and a distributor what there is to earn', async () => {
  await storage.setJson(cache.PURCHASE_CACHE, [{ goodsInfoId: 'a', goodsNum: 2 }]);
  const asked = open(0, bySku({ marketPrice: 7, distributionGoodsAudit: 2, distributionCommission: 1.5 }));
  await screen.findByText('8.00');
  expect(asked()[0]!.body).toMatchObject({ esGoodsInfoDTOList: [{ goodsInfoId: 'a', goodsNum: 2 }] });
  await act(() => keepLogin({ token: 'T', customerId: 'C1', customerDetail: { isDistributor: 1 } }));
  await screen.findByText('7.00');
  expect(screen.queryByText('8.00')).toBeNull();
  // Two requests in all: the login alone made the list load again, this time from the buyers'
  // path.
  expect(asked().map(({ to }) => to)).toEqual(['POST /goods/skuListFront', 'POST /goods/skus']);

  await act(async () => fireEvent.press(screen.getByText(/^分享赚/)));
  screen.getByText('赚 1.50');
  fireEvent.press(screen.getByText('取消分享'));
  await press('筛选');
  screen.getByText('只看分享赚');
});

// Brand ids go out in the order of the presses, hence [10, 2]. A reset that is closed without
// confirming leaves brand 2 checked and sends nothing; the confirmed one sends an empty list.
test('a filter reaches the list when it is confirmed, and is forgotten otherwise', async () => {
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

test('filters that leave nothing can be taken away at once', async () => {
  globals.token = 'T';
  // The function runs as each request is answered: the first gets goods, the second, sent by the
  // filter, an empty page, and the third, after clearing, goods again.
  const asked = open(0, () => (asked().length === 2 ? { context: { esGoodsInfoPage: { content: [] } } } : bySku()));
  await screen.findByText('水泥');
  await press('筛选');
  await press('自营商品');
  await press('确定');
  await screen.findByText('没有搜到任何商品');
  await press('清除筛选');
  await screen.findByText('水泥');
});
