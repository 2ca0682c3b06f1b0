import { goodsFacts } from './facts';

const plain = { goodsId: 'g', goodsInfoName: '', addedFlag: 1, stock: 9, salePrice: 8, marketPrice: 10 };
const sku = (goodsInfoId: string, more = {}) => ({ ...plain, goodsInfoId, ...more });
const goods = (...goodsInfos: ReturnType<typeof sku>[]) => ({ id: 'g', goodsInfos, goodsSalesNum: 70 });

test.each([
  [false, 'b'],
  [true, 'a'],
])('a goods shows its cheapest SKU, or the dearest when the dearest goods come first (%s)', (dearestFirst, shown) => {
  const skus = goods(sku('a', { marketPrice: 30 }), sku('b'), sku('c'));
  expect(goodsFacts(skus, { dearestFirst })?.sku.goodsInfoId).toBe(shown);
});

test('a goods is out of stock with all its SKUs only, and evaluated by one on the shelf', () => {
  const gone = sku('a', { stock: 0, addedFlag: 0, marketPrice: 1 });
  expect(goodsFacts(goods(gone, sku('b')))).toMatchObject({ sku: gone, outOfStock: false, evaluated: { goodsInfoId: 'b' } });
  expect(goodsFacts(goods(gone, sku('b', { count: 10 })))?.outOfStock).toBe(true);
  expect(goodsFacts(goods())).toBeNull();
});

test.each([
  [{ cateId: 1213 }, 70],
  [{ supplierType: 6 }, 70],
  [{ cateId: 1192, supplierType: 2 }, undefined],
])('sales of a goods with %j: %s', (more, sold) => {
  expect(goodsFacts(goods(sku('a', more)))?.sold).toBe(sold);
});

test('steps and sales that came with the page are found at any path, and a missing list is none', () => {
  const steps = [{ intervalPriceId: 1, count: 1, price: 5 }];
  const yesterday = new Date(Date.now() - 86_400_000).toISOString();
  const sale = { id: 1, appointmentStartTime: yesterday, appointmentEndTime: '2999-01-01', snapUpStartTime: '', snapUpEndTime: '' };
  const facts = goodsFacts({
    id: 'a',
    goodsInfo: sku('a'),
    _otherProps: {
      'esGoodsInfoResponse.goodsIntervalPrices': steps,
      appointmentSaleVOList: [{ ...sale, appointmentSaleGood: { goodsInfoId: 'a', price: 5 } }],
      bookingSaleVOList: {},
    },
  });
  expect(facts).toMatchObject({ steps, offer: { price: 5, linePrice: 10, saleStates: ['预约中'] } });
});

test('a row without its record is none, and a sale without its terms belongs to no goods', () => {
  expect([{ id: 'a' }, { id: 'a', goodsInfos: null }].map((row) => goodsFacts(row as never))).toEqual([null, null]);
  const sales = { appointmentSaleVOList: [{ id: 1 }], bookingSaleVOList: [{ id: 1 }] };
  expect(goodsFacts({ id: 'a', goodsInfo: sku('a'), _otherProps: sales })?.offer).toMatchObject({ price: 8, saleStates: [] });
});
