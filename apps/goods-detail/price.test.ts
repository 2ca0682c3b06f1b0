import type { AppointmentSaleVO, BookingSaleVO, GoodsInfo } from '../../api/goods/records';
import type { FlashSaleGoodsVO } from '../../api/marketing/records';
import { retailPrice } from './price';
import { saleAt } from './sale';

const sku = (fields: Partial<GoodsInfo> = {}): GoodsInfo => ({ goodsId: 'g', goodsInfoId: 's1', goodsInfoName: 'C30', salePrice: 90, marketPrice: 100, ...fields });

const hour = (hours: number) => new Date(Date.now() + hours * 3_600_000).toISOString();
const appointment = (price?: number, from = -1): AppointmentSaleVO => ({
  id: 1,
  appointmentStartTime: hour(from),
  appointmentEndTime: hour(from + 2),
  snapUpStartTime: hour(from + 4),
  snapUpEndTime: hour(from + 6),
  appointmentSaleGood: { goodsInfoId: 's1', price },
});
const booking = (bookingType: 0 | 1, terms: Partial<BookingSaleVO['bookingSaleGoods']> = {}, from = -1): BookingSaleVO => ({
  id: 1,
  bookingType,
  bookingStartTime: hour(from),
  bookingEndTime: hour(from + 2),
  handSelStartTime: hour(from),
  handSelEndTime: hour(from + 2),
  bookingSaleGoods: { goodsInfoId: 's1', ...terms },
});
const flash = { goodsInfoId: 's1', price: 70, stock: 30, minNum: 1 } as FlashSaleGoodsVO;

type Sales = Partial<Parameters<typeof saleAt>[0]>;
const priceOf = (fields: Partial<GoodsInfo>, sales: Sales = {}, who = {}) => {
  const goodsInfo = sku(fields);
  const records = { goodsInfo, pointsGoodsId: null, appointmentSaleVO: null, bookingSaleVO: null, flashsaleGoods: [], ...sales };
  return Object.fromEntries(Object.entries(retailPrice(goodsInfo, saleAt(records), who)).filter(([, value]) => value !== undefined));
};

const distributed = { distributionGoodsAudit: 2, distributionCommission: 12.5 };
const company = { iep: { isIepAuth: true, iepInfo: { enterprisePriceName: '企业价' } } };
const approved = { enterPriseAuditState: 2, enterPrisePrice: 80 };
const enterprise = { price: '￥80.00', name: '企业价' };

test.each<[string, Partial<GoodsInfo>, Sales, object, object]>([
  ['plain', {}, {}, {}, { price: '¥90.00', linePrice: '￥100.00' }],
  ['without a market price', { marketPrice: 0 }, {}, {}, { price: '¥90.00' }],
  ['negotiable', { priceNegotiable: true }, {}, {}, { price: '价格面议', linePrice: '￥100.00' }],
  ['points alone', { buyPoint: 100, salePrice: 0 }, { flashsaleGoods: [flash] }, {}, { points: 100 }],
  ['points and money', { buyPoint: 100, salePrice: 5 }, { appointmentSaleVO: appointment(50) }, company, { points: 100, price: '¥5.00' }],
  ['distribution goods', distributed, {}, {}, { price: '¥100.00' }],
  ['to a distributor', distributed, {}, { isDistributor: true }, { price: '¥100.00', commission: '/赚12.50元' }],
  ['to a company', approved, {}, company, { price: '¥90.00', enterprise, linePrice: '￥100.00' }],
  [
    'steps',
    { priceType: 1, intervalPriceIds: [1, 2], marketPrice: 0 },
    {},
    { unit: '吨', intervalPrices: [{ intervalPriceId: 2, count: 100, price: 80 }, { intervalPriceId: 1, count: 1, price: 90 }] },
    { price: '¥90.00', steps: [{ price: '¥90.00', from: '≥ 1吨' }, { price: '¥80.00', from: '≥ 100吨' }] },
  ],
  ['flash sale, also to a company', approved, { flashsaleGoods: [flash] }, company, { price: '¥70.00', linePrice: '￥100.00' }],
  ['appointment', distributed, { appointmentSaleVO: appointment(50) }, { isDistributor: true }, { price: '¥50.00', linePrice: '￥100.00' }],
  ['appointment without a price', {}, { appointmentSaleVO: appointment(0) }, {}, { price: '¥100.00' }],
  ['booking', {}, { bookingSaleVO: booking(0, { bookingPrice: 60 }) }, {}, { price: '¥60.00', linePrice: '￥100.00' }],
  ['booking outside its window', {}, { bookingSaleVO: booking(0, { bookingPrice: 60 }, 1) }, {}, { price: '¥90.00', linePrice: '￥100.00' }],
  ['deposit that grows', {}, { bookingSaleVO: booking(1, { handSelPrice: 10, inflationPrice: 15 }) }, {}, { price: '¥100.00', deposit: '￥10.00定金可抵￥15.00' }],
  ['deposit', {}, { bookingSaleVO: booking(1, { handSelPrice: 10 }) }, {}, { price: '¥100.00', deposit: '￥10.00定金' }],
  ['deposit outside its window', {}, { bookingSaleVO: booking(1, { handSelPrice: 10 }, 1) }, {}, { price: '¥90.00', linePrice: '￥100.00' }],
])('%s', (_, fields, sales, who, expected) => {
  expect(priceOf(fields, sales, who)).toEqual(expected);
});

test('one sale at a time', () => {
  const all = { goodsInfo: sku(), pointsGoodsId: null, appointmentSaleVO: appointment(), bookingSaleVO: booking(0), flashsaleGoods: [flash] };
  const kindOf = (records: Sales, hours = 0) => {
    const { appointment: reserved, phase, booking: booked, flash: quick } = saleAt({ ...all, ...records }, Date.now() + hours * 3_600_000);
    return reserved ? phase : booked ? 'booking' : quick ? 'flash' : 'plain';
  };
  expect([0, 2, 4, 6].map((hours) => kindOf({}, hours))).toEqual(['预约中', '预约结束', '抢购中', '']);
  expect([0, 2].map((hours) => kindOf({ appointmentSaleVO: null }, hours))).toEqual(['booking', 'flash']);
  expect(kindOf({ pointsGoodsId: 'p1' })).toBe('plain');
});

test('after the end of its scene the price of a flash sale is unknown until the shop has told of the next one', () => {
  const goodsInfo = sku({ marketingLabels: [{ marketingId: 1, marketingType: 5 }] });
  const begun = { ...flash, activityFullTime: hour(-1) };
  const at = (hours: number, flashsaleGoods: FlashSaleGoodsVO[] | null) => {
    const records = { goodsInfo, pointsGoodsId: null, appointmentSaleVO: null, bookingSaleVO: null, flashsaleGoods };
    const { flash: sale, awaitsFlash } = saleAt(records, Date.now() + hours * 3_600_000);
    return [!!sale, awaitsFlash];
  };
  expect([at(0, null), at(0, [begun]), at(2, [begun]), at(2, [])]).toEqual([[false, true], [true, false], [false, true], [false, false]]);
});
