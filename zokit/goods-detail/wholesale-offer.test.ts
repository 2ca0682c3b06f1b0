import type { Goods, GoodsInfo, GoodsIntervalPrice, GoodsSpec } from '../../api/goods/records';
import { showGoods } from './shown-goods';
import { wholesaleOffer } from './wholesale-offer';

const steps: GoodsIntervalPrice[] = [
  { intervalPriceId: 1, count: 50, price: 80, type: 0 },
  { intervalPriceId: 2, count: 1, price: 90, type: 0 },
  { intervalPriceId: 3, count: 1, price: 10, type: 1 },
];
const specs: GoodsSpec[] = [{ specId: 1, specName: '规格' }];
const table = [{ price: '¥90.00', from: '≥ 1吨' }, { price: '¥80.00', from: '≥ 50吨' }];

test.each<[string, Partial<Goods>, Partial<GoodsInfo>, GoodsSpec[], boolean, object]>([
  ['a range, to a buyer', {}, {}, specs, true, { range: ['¥90.00', '¥95.00'], linePrice: '￥120.00' }],
  ['a range, to a visitor', {}, {}, specs, false, { range: ['¥90.00', '¥95.00'] }],
  ['one price', { linePrice: 99 }, { salePrice: 90 }, specs, false, { range: ['¥90.00'], linePrice: '￥99.00' }],
  ['one price, which is the line price too', { linePrice: 90 }, { salePrice: 90 }, specs, false, { linePrice: undefined }],
  ['to be agreed', {}, { priceNegotiable: true }, specs, false, { range: ['价格面议'] }],
  ['shared steps', { priceType: 1, allowPriceSet: 0 }, {}, specs, true, { steps: table }],
  ['shared steps, with codes as texts', { priceType: '1' as never, allowPriceSet: '0' as never }, {}, specs, true, { steps: table }],
  ['steps without specs', { priceType: 1, allowPriceSet: 1 }, {}, [], true, { steps: table }],
  ['steps to be agreed', { priceType: 1, allowPriceSet: 0 }, { priceNegotiable: true }, specs, true, { steps: [{ price: '价格面议', from: '' }, { price: '价格面议', from: '' }] }],
  ['own steps of each SKU', { priceType: 1, allowPriceSet: 1 }, {}, specs, false, { range: ['¥60.00', '¥95.00'] }],
])('%s', (_, goods, fields, goodsSpecs, isBuyer, expected) => {
  const sku = (id: string, more: Partial<GoodsInfo>): GoodsInfo => ({
    goodsId: 'g', goodsInfoId: id, goodsInfoName: '水泥', intervalMinPrice: 60, intervalMaxPrice: 95, ...more, ...fields,
  });
  const goodsInfos = [sku('s1', { salePrice: 95, marketPrice: 110 }), sku('s2', { salePrice: 90, marketPrice: 120 })];
  const shown = showGoods({ goods: { goodsId: 'g', goodsUnit: '吨', saleType: 0, ...goods }, goodsInfos, goodsSpecs, goodsIntervalPrices: steps }, 's1')!;
  expect(wholesaleOffer(shown, isBuyer)).toMatchObject(expected);
});

test('the only SKU of a goods without specs may have steps of its own', () => {
  const sku: GoodsInfo = { goodsId: 'g', goodsInfoId: 's', goodsInfoName: '水泥', intervalPriceIds: [3] };
  const goods: Goods = { goodsId: 'g', goodsUnit: '吨', saleType: 0, priceType: 1, allowPriceSet: 1 };
  const shown = showGoods({ goods, goodsInfos: [sku], goodsSpecs: [], goodsIntervalPrices: steps.slice(2) }, 's')!;
  expect(wholesaleOffer(shown, true).steps).toEqual([{ price: '¥10.00', from: '≥ 1吨' }]);
});
