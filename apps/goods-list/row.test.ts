/*
 * Checks how skuRow and spuRow turn goods records into what a row shows: the SKU chosen, stock,
 * sales figure, price and button. The small builders at the top make records that differ from a
 * plain SKU only in what a test names, and the context adds layout, viewer and order. No rendering
 * or back end is involved.
 */
import { skuRow, spuRow, type RowContext } from './row';

const plain = { goodsId: 'g', goodsInfoName: '', addedFlag: 1, stock: 9, salePrice: 8, marketPrice: 10 };
const sku = (goodsInfoId: string, more = {}) => ({ ...plain, goodsInfoId, ...more });
const context: RowContext = { listView: true, isDistributor: false, isIepAuth: false, dearestFirst: false };
const goods = (...goodsInfos: ReturnType<typeof sku>[]) => ({ id: 'g', goodsInfos, goodsSalesNum: 70 });

const HOUR = 3_600_000;
const at = (hours: number) => new Date(Date.now() + hours * HOUR).toISOString();
/**
 * The appointment began an hour ago and ends in an hour, while the sale itself starts in two, so
 * now always lies in the appointment phase.
 */
const appointmentOf = (goodsInfoId: string) => ({
  appointmentSaleVOList: [
    {
      id: 1,
      appointmentStartTime: at(-1),
      appointmentEndTime: at(1),
      snapUpStartTime: at(2),
      snapUpEndTime: at(3),
      appointmentSaleGood: { goodsInfoId, price: 5 },
    },
  ],
  // What the list hands on for a missing one.
  bookingSaleVOList: {},
});

test.each([
  [false, 'b'],
  [true, 'a'],
])('a goods shows its cheapest SKU, or the dearest when the dearest goods come first (%s)', (dearestFirst, shown) => {
  // Sorted by marketPrice this gives b (10), c (10), a (30). The sort is stable, so b wins the tie
  // for the cheapest, and a is last.
  const skus = goods(sku('a', { marketPrice: 30 }), sku('b'), sku('c'));
  expect(spuRow(skus, { ...context, dearestFirst })?.sku.goodsInfoId).toBe(shown);
});

// The sold-out SKU costs 1 and is still the one shown, since stock plays no part in that choice.
// In the second case b has a stock of 9 against a count of 10 and so counts as out too.
test('a goods is out of stock with all its SKUs only, and evaluated by one on the shelf', () => {
  const gone = sku('a', { stock: 0, addedFlag: 0, marketPrice: 1 });
  expect(spuRow(goods(gone, sku('b')), context)).toMatchObject({ sku: gone, outOfStock: false, evaluated: { goodsInfoId: 'b' } });
  expect(spuRow(goods(gone, sku('b', { count: 10 })), context)?.outOfStock).toBe(true);
  expect(spuRow(goods(), context)).toBeNull();
});

// Category 1213 or supplier type 6 is enough by itself; with neither, the row has no sold field at
// all.
test.each([
  [{ cateId: 1213 }, 70],
  [{ supplierType: 6 }, 70],
  [{ cateId: 1192, supplierType: 2 }, undefined],
])('sales of a goods with %j: %s', (more, sold) => {
  expect(spuRow(goods(sku('a', more)), context)?.sold).toBe(sold);
});

const distributed = { distributionGoodsAudit: 2 };
test.each([
  // goods, seen by a distributor, in an appointment sale -> buttons of "sku small", "sku big", "spu small", "spu big"
  ['common goods', {}, true, false, [null, 'add', 'add', 'add']],
  ['concrete', { supplierType: 1 }, true, false, [null, null, null, null]],
  ['distribution goods for buyers', distributed, false, false, [null, 'add', 'add', 'add']],
  ['distribution goods', distributed, true, false, ['share', 'share', 'share', 'share']],
  ['distribution goods, sold out', { ...distributed, stock: 0 }, true, false, [null, null, null, null]],
  ['distribution goods by appointment', distributed, true, true, [null, 'add', 'add', null]],
  ['distribution goods for points', { ...distributed, buyPoint: 5 }, true, true, [null, 'add', 'add', 'add']],
])('buttons of %s', (_, more, isDistributor, byAppointment, buttons) => {
  const one = sku('a', more);
  const _otherProps = byAppointment ? appointmentOf('a') : undefined;
  // Small comes before big, and the SKU rows before the goods rows, to match the four columns of
  // the table. For distribution goods by appointment the share button is ruled out: the small SKU
  // row and the big goods row show nothing, the other two the add button.
  const seen = [true, false].map((listView) => ({ ...context, listView, isDistributor }));
  const shown = [
    ...seen.map((by) => skuRow({ id: 'a', goodsInfo: one as never, _otherProps }, by)),
    ...seen.map((by) => spuRow({ ...goods(one), _otherProps } as never, by)),
  ];
  expect(shown.map((row) => row?.action)).toEqual(buttons);
});

// The appointment's 5 becomes the price, and the SKU's marketPrice of 10 the struck one beside it.
test('sales that came with the page set the price of the row', () => {
  const row = skuRow({ id: 'a', goodsInfo: sku('a') as never, _otherProps: appointmentOf('a') }, context);
  expect(row.offer).toMatchObject({ price: 5, linePrice: 10, saleStates: ['预约中'] });
});
