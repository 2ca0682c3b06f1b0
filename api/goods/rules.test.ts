/*
 * Checks the rules that price, label and time the goods, table by table, along with the helpers
 * for categories and properties. Builders make a SKU, an appointment sale and a booking sale with
 * fixed values, and a row names what differs from them. Where a sale window decides the result,
 * the moment is passed in as `now`, so the outcome does not depend on the clock. Expected prices
 * are to be read against the builder's defaults, since the number shows which field or step was
 * chosen.
 */
import { cateHolding, chosenProps, goodsProps, readCates, withOther } from './categories';
import type { AppointmentSaleVO, BookingSaleVO, GoodsInfo } from './records';
import { appointmentState, evaluationSummary, isOutOfStock, labelTags, priceRange, reservationState, skuOffer, specText, unitPrice } from './rules';

/**
 * The prices all differ (market 100, sale 90, enterprise 70, lowest step 60), so a result betrays
 * the field it came from. Overrides are spread last: an explicit `undefined` removes a default, as
 * the "no price" row does.
 */
const sku = (fields: Partial<GoodsInfo> = {}): GoodsInfo => ({
  goodsId: 'g1',
  goodsInfoId: 's1',
  goodsInfoName: 'C30',
  stock: 10,
  marketPrice: 100,
  salePrice: 90,
  enterPrisePrice: 70,
  intervalMinPrice: 60,
  ...fields,
});

/**
 * The windows leave a gap from 2 June 10:00 to 3 June 10:00, in which reservations are closed and
 * the sale has not begun.
 */
const appointment = (price?: number): AppointmentSaleVO => ({
  id: 1,
  appointmentStartTime: '2024-06-01T10:00:00',
  appointmentEndTime: '2024-06-02T10:00:00',
  snapUpStartTime: '2024-06-03T10:00:00',
  snapUpEndTime: '2024-06-04T10:00:00',
  appointmentSaleGood: { goodsInfoId: 's1', price },
});
/**
 * Type 0 is judged by the booking window of 1 June, type 1 by the `handSel` window of 5 June. They
 * do not overlap, so one moment shows which of them was read.
 */
const booking = (bookingType: 0 | 1, bookingPrice?: number): BookingSaleVO => ({
  id: 1,
  bookingType,
  bookingStartTime: '2024-06-01T00:00:00',
  bookingEndTime: '2024-06-02T00:00:00',
  handSelStartTime: '2024-06-05T00:00:00',
  handSelEndTime: '2024-06-06T00:00:00',
  bookingSaleGoods: { goodsInfoId: 's1', bookingPrice },
});
/**
 * Text without an offset is read in the local zone. The rows on the very edge of a window hold as
 * long as `momentOf` puts the same text at the same moment.
 */
const at = (time: string) => new Date(time).getTime();

// Stock and count may arrive as texts and are compared as numbers: as texts, '5' would exceed
// '15600'. A count equal to the stock can still be had, while no stock is out even for a count of
// 0.
test.each([
  [{ stock: 10, count: 20 }, true],
  [{ stock: 10, count: 10 }, false],
  [{ stock: '15600' as never, count: '5' as never }, false],
  [{ stock: 0, count: 0 }, true],
  [{}, true],
])('%j is out of stock: %s', (fields, expected) => {
  expect(isOutOfStock(fields)).toBe(expected);
});

describe('skuOffer', () => {
  const approved = { enterPriseAuditStatus: 2 };
  // Rows pile up conditions so that precedence decides: points keep the sale price 90,
  // distribution takes 100, enterprise 70, steps 60. Without stock the enterprise price drops out
  // and the steps' 60 is next. A negotiable SKU still reports `enterprise`, though a text replaces
  // its number.
  test.each([
    ['points before everything else', { buyPoint: 50, distributionGoodsAudit: 2, priceType: 1, ...approved }, 90, false],
    ['distribution before enterprise and steps', { distributionGoodsAudit: 2, priceType: 1, ...approved }, 100, false],
    ['enterprise before steps', { priceType: 1, ...approved }, 70, true],
    ['enterprise under its other name', { enterPriseAuditState: 2 }, 70, true],
    ['no enterprise price without stock', { priceType: 1, stock: 0, ...approved }, 60, false],
    ['sale price', {}, 90, false],
    ['no price', { salePrice: undefined }, 0, false],
    ['negotiable', { priceNegotiable: true, ...approved }, '价格面议', true],
  ] as const)('%s', (_, fields, price, enterprise) => {
    expect(skuOffer(sku(fields), {}, { enterprise: true })).toMatchObject({ price, enterprise });
  });

  // Approval of the SKU is not enough; the `enterprise` option is false unless the caller sets it.
  test('a buyer without enterprise prices pays the sale price', () => {
    expect(skuOffer(sku(approved)).price).toBe(90);
  });

  // At 05:00 on 1 June the appointment has not opened, so its state is empty, yet its price
  // applies. An appointment price of 0 counts as missing and gives the market price 100, whereas a
  // booking price of 0 means free and stays 0.
  test.each([
    ['appointment', { appointmentSaleVOList: [appointment(50)] }, {}, 50, 100, ['']],
    ['appointment without price', { appointmentSaleVOList: [appointment(0)] }, {}, 100, 100, ['']],
    ['running booking, free', { bookingSaleVOList: [booking(0, 0)] }, {}, 0, 100, ['预售中']],
    ['running booking without price', { bookingSaleVOList: [booking(0)] }, {}, 100, 100, ['预售中']],
    ['deposit not yet due', { bookingSaleVOList: [booking(1, 5)] }, {}, 90, undefined, []],
    ['none for points', { appointmentSaleVOList: [appointment(50)], bookingSaleVOList: [booking(0, 5)] }, { buyPoint: 1 }, 90, undefined, []],
    ['flash sale', {}, { marketingLabels: [{ marketingId: 1, marketingType: 5 }] }, 90, 100, []],
  ])('sales: %s', (_, sales, fields, price, linePrice, saleStates) => {
    const offer = skuOffer(sku(fields), sales, { now: at('2024-06-01T05:00:00') });
    // Arrays must match in length here, so an expected `[]` proves that there is no state text.
    expect(offer).toMatchObject({ price, saleStates });
    expect(offer.linePrice).toBe(linePrice);
  });

  // The struck price looks at all bookings of the SKU, running or not, while price, `presale` and
  // `showGroupon` look at the running ones.
  test('a full-payment booking outside its window only adds the struck price', () => {
    const offer = skuOffer(sku(), { bookingSaleVOList: [booking(0, 5)] }, { now: at('2024-07-01') });
    expect(offer).toMatchObject({ price: 90, linePrice: 100, presale: false, showGroupon: true });
  });
});

// Both windows exclude their first and last moment, and the gap between them includes both of its
// own. So 3 June 10:00:00 is still "预约结束", and one second later the sale runs.
test.each([
  ['2024-06-01T09:59:59', ''],
  ['2024-06-01T10:00:01', '预约中'],
  ['2024-06-02T10:00:00', '预约结束'],
  ['2024-06-03T10:00:00', '预约结束'],
  ['2024-06-03T10:00:01', '抢购中'],
  ['2024-06-04T10:00:00', ''],
])('appointment sale at %s: "%s"', (now, state) => {
  expect(appointmentState(appointment(), at(now))).toBe(state);
});

// `appointmentState` is empty both before and after; `reservationState` tells these apart by the
// end of the sale, which counts as over at that very moment.
test('a reservation tells when its sale is over', () => {
  const states = ['2024-06-01T09:59:59', '2024-06-03T12:00:00', '2024-06-04T10:00:00'].map((now) => reservationState(appointment(), at(now)));
  expect(states).toEqual(['', '抢购中', '活动已结束']);
});

describe('what one piece costs', () => {
  // The counts are out of order on purpose of the check: unsorted, the last step reached by 100
  // pieces would be that of 10, at 80 instead of 70.
  const own = [100, 2, 10].map((count, i) => ({ intervalPriceId: i, count, price: [70, 88, 80][i]! }));
  const intervalPrices = [{ intervalPriceId: 9, count: 5, price: 1 }, ...own];
  const stepped = { priceType: 1, intervalPriceIds: [0, 1, 2] };
  // Shared steps are known by type 0 and cost 90 from 1 piece and 85 from 10. For goods g2 they
  // are filtered out, and the price falls back to `intervalMinPrice`, 60.
  const shared = [...own, ...[1, 10].map((count, i) => ({ intervalPriceId: 20 + i, goodsId: 'g1', type: 0 as const, count, price: 90 - 5 * i }))];
  const distributed = { distributionGoodsAudit: 2 };
  const flash = { price: 50 };
  const deposit = booking(1, 95);
  // Booking goes before appointment, appointment before flash sale, and these before distribution
  // and steps; `buyPoint` skips all of them. 99 pieces reach the step of 10 and cost 80; one piece
  // reaches none and costs the dearest, 88. As texts '100' would sort before '99' and wrongly give
  // 70, hence the row with texts.
  test.each<[string, Partial<GoodsInfo>, number, Parameters<typeof unitPrice>[2], number]>([
    ['always the same', {}, 100, {}, 90],
    ['below the first step', stepped, 1, {}, 88],
    ['one less than a step', stepped, 99, {}, 80],
    ['the same in texts', stepped, '99' as never, { intervalPrices: intervalPrices.map((step) => ({ ...step, count: String(step.count) as never })) as never }, 80],
    ['the step that is reached', stepped, 100, {}, 70],
    ['a step, its kind sent as text', { ...stepped, priceType: '1' as never }, 10, {}, 80],
    ['steps that all SKUs of the goods share', { priceType: 1, allowPriceSet: 0, mockSpecDetailIds: [1] }, 10, { intervalPrices: shared }, 85],
    ['the same, of another goods', { priceType: 1, allowPriceSet: 0, goodsId: 'g2' }, 10, { intervalPrices: shared }, 60],
    ['steps that did not come along', { priceType: 1 }, 10, { intervalPrices: [] }, 60],
    ['goods for distributors', { ...stepped, ...distributed }, 100, {}, 100],
    ['a flash sale, also of these', { ...stepped, ...distributed }, 100, { flash }, 50],
    ['reserved before', distributed, 1, { appointment: appointment(40), flash }, 40],
    ['reserved before, without a price', { appointmentPrice: 45 }, 1, { appointment: { id: 1 } }, 45],
    ['booked in full', stepped, 100, { booking: booking(0, 30), flash }, 30],
    ['booked by a deposit', {}, 1, { booking: deposit }, 95],
    ['booked without a price', {}, 1, { booking: booking(0) }, 100],
    ['points beside money', { ...stepped, buyPoint: 5 }, 100, { flash, booking: deposit }, 90],
  ])('%s', (_, fields, count, terms, price) => {
    // A row's own `intervalPrices` replaces the common list because `terms` is spread last.
    expect(unitPrice(sku(fields), count, { intervalPrices, ...terms })).toBe(price);
  });
});

// Steps run from the lowest minimum, 60, to the highest maximum, 85. A reference price has to
// exceed the highest price: for distributors 120 does not exceed 120, and the goods' own 92, which
// goes before market prices, does not exceed 95.
test.each([
  ['one price for each SKU', {}, {}, true, [90, 95, 120]],
  ['to a visitor', {}, {}, false, [90, 95, undefined]],
  ['steps', { priceType: 1 }, {}, true, [60, 85, 120]],
  ['goods for distributors, also in steps', { priceType: 1 }, { distributionGoodsAudit: 2 }, true, [100, 120, undefined]],
  ['a reference price that is no higher', { linePrice: 92 }, {}, true, [90, 95, undefined]],
])('prices of a whole goods: %s', (_, goods, fields, isBuyer, expected) => {
  const skus = [sku({ intervalMaxPrice: 85, ...fields }), sku({ intervalMaxPrice: 80, salePrice: 95, marketPrice: 120, ...fields })];
  const { lowest, highest, linePrice } = priceRange({ goodsId: 'g1', ...goods }, skus, isBuyer);
  expect([lowest, highest, linePrice]).toEqual(expected);
});

// No evaluations skip the division and count as 100%. From 10000 on the count is rounded to tenths
// of 万: 11500 becomes 12 thousands, then 1.2.
test.each([
  [0, 0, '暂无评价', '100%好评'],
  [7, 3, '7评价', '43%好评'],
  [9999, 9999, '9999评价', '100%好评'],
  [15000, 0, '1.5万+评价', '0%好评'],
  // Halves go up, also those that binary fractions make a little less.
  [200, 29, '200评价', '15%好评'],
  [11500, 0, '1.2万+评价', '0%好评'],
])('%d evaluations, %d of them good', (goodsEvaluateNum, goodsFavorableCommentNum, count, rate) => {
  expect(evaluationSummary({ goodsEvaluateNum, goodsFavorableCommentNum })).toEqual({ count, rate });
});

describe('labelTags', () => {
  const label = (marketingType: number, marketingDesc?: string) => ({ marketingId: 1, marketingType, marketingDesc });
  const coupon = { couponActivityId: 'a', couponInfoId: 'c' };
  const grouponLabel = { grouponActivityId: 'g', marketingDesc: '2人团' };
  // A flash sale or a group buy replaces the other promotions, and coupons are added afterwards.
  // Types are compared strictly, so a '5' in text neither triggers the flash sale nor yields a
  // tag.
  test.each([
    ['one of each kind, in order', { marketingLabels: [label(2), label(0), label(0)] }, ['满减', '满赠']],
    ['package up to its comma', { marketingLabels: [label(3, '3件99元，5件150元')] }, ['3件99元']],
    ['flash sale alone, then coupons', { marketingLabels: [label(0), label(5)], couponLabels: [coupon, coupon] }, ['秒杀', '券']],
    ['"5" is no flash sale', { marketingLabels: [label(0), label('5' as unknown as number)] }, ['满减']],
    ['group buy instead of promotions', { marketingLabels: [label(0)], grouponLabel }, ['2人团']],
    ['no group buy without activity', { marketingLabels: [label(0)], grouponLabel: { grouponActivityId: '' } }, ['满减']],
    ['no group buy in a flash sale', { marketingLabels: [label(5)], grouponLabel, isFlashFlag: true }, ['秒杀']],
    ['distribution goods', { marketingLabels: [label(5)], grouponLabel, couponLabels: [coupon], isSocial: true }, ['券']],
  ])('%s', (_, labels, tags) => {
    expect(labelTags(labels)).toEqual(tags);
  });
});

test('spec text follows the order of the values, not of the SKU', () => {
  const details = ['C30', '泵送', '细石'].map((detailName, i) => ({ specDetailId: i, specId: i, detailName }));
  expect(specText({ mockSpecDetailIds: [2, 0] }, details)).toBe('C30 细石');
  expect(specText({ mockSpecDetailIds: [7] }, details)).toBe('');
});

test('properties: filter values and lines of a goods', () => {
  const props = [
    { propId: 1, propName: '强度', goodsPropDetails: [{ detailId: 11, propId: 1, detailName: 'C30', checked: false }] },
    { propId: 2, propName: '产地' },
  ];
  const filter = withOther(props).map((prop) => ({
    ...prop,
    goodsPropDetails: prop.goodsPropDetails?.map((detail) => ({ ...detail, checked: detail.propId === 2 })),
  }));
  // The input lists no values for property 2, so the expected 0 is the id of the value that
  // `withOther` gave it. Property 1 has nothing checked and drops out.
  expect(chosenProps(filter)).toEqual([{ propId: 2, detailIds: [0] }]);
  // A property id in text still finds its property; detail 99 is unknown to property 2 and yields
  // no entry.
  expect(goodsProps(props, [{ propId: '1' as never, detailId: 11 }, { propId: 2, detailId: 99 }])).toEqual([{ propName: '强度', detailName: 'C30' }]);
});

test('category tree', () => {
  const tree = [
    { cateId: 1, cateName: '默认', isDefault: 'YES' },
    { cateId: 2, cateName: '混凝土', isDefault: 'NO' },
    { cateId: 3, cateName: '建材', isDefault: 'NO', goodsCateList: [{ cateId: 4, goodsCateList: [{ cateId: 5 }] }] },
  ];
  const cates = readCates(JSON.stringify(tree));
  expect(cates.map((cate) => cate.cateId)).toEqual([2, 3]);
  // The search goes down two levels and answers the top category, 3, not the one that directly
  // holds 5.
  expect(cateHolding(cates, '5')?.cateId).toBe(3);
  // JSON `null`, an absent text and text that is no JSON all give an empty list instead of
  // throwing.
  expect([readCates('null'), readCates(undefined), readCates('<html>')]).toEqual([[], [], []]);
});
