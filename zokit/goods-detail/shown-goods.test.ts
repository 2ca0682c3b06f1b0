import type { GoodsSpuDetail } from '../../api/goods/detail';
import type { GoodsInfo, SaleType } from '../../api/goods/records';
import { marketAll, marketAllByOne } from './labels';
import { picturesWith, showGoods, shownState } from './shown-goods';

const sku = (id: number, fields: Partial<GoodsInfo> = {}): GoodsInfo => ({
  goodsId: 'g',
  goodsInfoId: `s${id}`,
  goodsInfoName: 'C30',
  addedFlag: 1,
  ...fields,
});
const pictures = (count: number, name: string) => Array.from({ length: count }, (_, place) => `${name}${place + 1}`);
const detail = (saleType: SaleType, ownPictures: number, goodsInfos: GoodsInfo[]): GoodsSpuDetail => ({
  goods: { goodsId: 'g', saleType },
  goodsInfos,
  images: pictures(ownPictures, 'own').map((artworkUrl, imageId) => ({ imageId, artworkUrl })),
});

describe('pictures', () => {
  const skus = (count: number) => pictures(count, 'sku').map((goodsInfoImg, place) => sku(place + 1, { goodsInfoImg }));
  test.each([
    ['wholesale: all of the goods', detail(0, 12, skus(2)), pictures(12, 'own')],
    ['wholesale: its SKUs fill up to ten', detail(0, 4, skus(8)), [...pictures(4, 'own'), ...pictures(6, 'sku')]],
    ['retail: the SKU first', detail(1, 2, skus(2)), ['sku1', 'own1', 'own2']],
    ['retail: at most ten', detail(1, 12, skus(1)), ['sku1', ...pictures(9, 'own')]],
    ['retail: a SKU without one', detail(1, 2, [sku(1)]), ['own1', 'own1', 'own2']],
    ['retail: none at all', detail(1, 0, [sku(1)]), ['']],
  ])('%s', (_, goods, expected) => {
    expect(showGoods(goods, 's1')?.images).toEqual(expected);
  });

  test.each([
    ['its own', ['a', 'b'], 'new', ['new', 'b']],
    ['the second one', ['a', 'b', 'c'], undefined, ['b', 'b', 'c']],
    ['none', ['a'], undefined, ['']],
    ['the only one', [], 'new', ['new']],
  ])('another SKU shows %s', (_, before, goodsInfoImg, expected) => {
    expect(picturesWith(before, sku(1, { goodsInfoImg }))).toEqual(expected);
  });
});

test.each([
  [[{ stock: 9 }], ''],
  [[{ stock: 9, count: 10 }], '缺货'],
  [[{ stock: 0 }, { stock: 9 }], ''],
  [[{ stock: 9, addedFlag: 0 }], '已下架'],
  [[{ stock: 9, addedFlag: 0 }, { stock: 0, addedFlag: 1 }], '缺货'],
  [[{ stock: 9, addedFlag: '1' as never }], ''],
])('%j: "%s"', (skus, state) => {
  expect(shownState(skus)).toBe(state);
});

test.each([
  ['the one asked for, also off the shelf', 's1', 's1'],
  ['the first for sale in place of an unknown one', 's9', 's2'],
  ['the first for sale when none is asked for', undefined, 's2'],
])('opens on %s', (_, asked, opened) => {
  const shown = showGoods(detail(1, 0, [sku(1, { addedFlag: 0 }), sku(2, { addedFlag: undefined }), sku(3)]), asked);
  expect(shown).toMatchObject({ goodsInfo: { goodsInfoId: opened }, spuContext: { skuId: opened } });
});

test('nothing to show without a SKU for sale', () => {
  expect([showGoods(detail(1, 1, []), 's1'), showGoods(detail(1, 1, [sku(1, { addedFlag: 0 })]), 's9')]).toEqual([null, null]);
});

test('a wholesale goods has the coupons of all its SKUs, each once', () => {
  const label = (couponInfoId: string, couponDesc = '') => ({ couponActivityId: 'a', couponInfoId, couponDesc });
  const skus = [sku(1, { couponLabels: [label('x', 'first'), label('y')] }), sku(2), sku(3, { couponLabels: [label('z'), label('x')] })];
  expect(showGoods(detail(0, 0, skus), 's3')?.couponLabels).toEqual([label('x', 'first'), label('y'), label('z')]);
  expect(showGoods(detail(1, 0, skus), 's3')?.couponLabels).toEqual([label('z'), label('x')]);
});

test('promotions of one and of several SKUs', () => {
  const labels = (...given: [id: number | string, type: number][]) => ({
    marketingLabels: given.map(([marketingId, marketingType]) => ({ marketingId, marketingType })),
  });
  const ids = (found: { marketingId: unknown; marketingType: number }[]) => found.map((label) => [label.marketingId, label.marketingType]);
  expect(ids(marketAllByOne(labels([7, 2], ['7', 0], [8, 1])))).toEqual([[7, 2], [8, 1]]);
  expect(ids(marketAll([labels([1, 0], [2, 0]), {}, labels(['1', 1])]))).toEqual([['1', 1], [2, 0]]);
});
