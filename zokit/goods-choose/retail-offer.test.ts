import type { ChooseSku } from './records';
import { retailOffer } from './retail-offer';

const now = Date.parse('2026-03-09T10:00:00+08:00');
const flash = { goodsInfoId: 'a', stock: 9, minNum: 1, price: 5 };
const appointmentSaleVO = { id: 1 } as ChooseSku['appointmentSaleVO'];
const booking = (bookingType: 0 | 1, start: string, bookingPrice?: number): Partial<ChooseSku> => ({
  bookingSaleVO: {
    id: 1,
    bookingType,
    [bookingType ? 'handSelStartTime' : 'bookingStartTime']: `2026-03-09T${start}+08:00`,
    [bookingType ? 'handSelEndTime' : 'bookingEndTime']: '2026-03-10T00:00:00+08:00',
    bookingSaleGoods: { goodsInfoId: 'a', bookingPrice },
  },
});
const plain = { salePrice: 12, marketPrice: 15.5 };
const labels = { marketingLabels: [{ marketingId: 1, marketingType: 0 }], couponLabels: [{ couponActivityId: 'a', couponInfoId: 'c' }] };
const intervalPrices = [1, 10].map((count, id) => ({ intervalPriceId: id, count, price: 12 - id }));
const stepped = { ...plain, priceType: 1, intervalPriceIds: [0, 1], intervalMinPrice: 11 };

const cases: [string, Parameters<typeof retailOffer>[0], Parameters<typeof retailOffer>[1], object][] = [
  ['sale price', plain, {}, { price: '¥12.00', linePrice: undefined }],
  ['step of the chosen count', { ...stepped, num: 9 }, { intervalPrices }, { price: '¥12.00' }],
  ['next step', { ...stepped, num: 10 }, { intervalPrices }, { price: '¥11.00' }],
  ['flash sale', stepped, { flash, intervalPrices }, { price: '¥5.00', linePrice: '¥15.50' }],
  ['flash sale at no less than always', plain, { flash: { ...flash, price: 15.5 } }, { price: '¥15.50', linePrice: undefined }],
  ['goods for distributors', { ...plain, ...labels, distributionGoodsAudit: 2 }, {}, { price: '¥15.50', labels }],
  ['these in a flash sale', { ...plain, ...labels, distributionGoodsAudit: 2 }, { flash }, { price: '¥5.00', labels: {} }],
  ['agreed case by case', { ...plain, priceNegotiable: true }, {}, { price: '价格面议' }],
  ['points alone', { buyPoint: 200, salePrice: 0 }, {}, { points: '200积分', price: undefined }],
  ['points and money', { buyPoint: 200, salePrice: 5 }, {}, { points: '200积分+', price: '¥5.00' }],
  ['appointment', { ...plain, appointmentSaleVO, appointmentPrice: 9 }, {}, { price: '¥9.00', linePrice: '¥15.50' }],
  ['appointment without a price', { ...plain, appointmentSaleVO }, {}, { price: '¥15.50' }],
  ['booking over appointment', { ...plain, appointmentSaleVO, appointmentPrice: 9, ...booking(0, '09:00:00', 8) }, {}, { price: '¥8.00' }],
  ['booking that starts this very moment', { ...plain, ...booking(0, '10:00:00', 8) }, {}, { price: '¥12.00', linePrice: undefined }],
  [
    'appointment sale that is over',
    { ...plain, appointmentSaleVO: { ...appointmentSaleVO!, snapUpEndTime: '2026-03-09T10:00:00+08:00' }, appointmentPrice: 9 },
    {},
    { price: '¥12.00', linePrice: undefined },
  ],
  ['deposit', { ...plain, ...labels, ...booking(1, '09:00:00', 8) }, {}, { price: '¥8.00', linePrice: undefined, labels: { ...labels, marketingLabels: [] } }],
  [
    'enterprise price',
    { ...plain, enterPriseAuditState: 2, enterPrisePrice: 11 },
    { iep: { isIepAuth: true, iepInfo: { enterprisePriceName: '企业价' } } },
    { price: '¥12.00', enterprise: { price: '￥11.00', name: '企业价' } },
  ],
  ['enterprise price for others', { ...plain, enterPriseAuditState: 2, enterPrisePrice: 11 }, { iep: { isIepAuth: false } }, { enterprise: undefined }],
  ['commission', { ...plain, distributionGoodsAudit: 2, distributionCommission: 1.2 }, { isDistributor: true }, { commission: '赚1.20' }],
  ['commission in a flash sale', { distributionGoodsAudit: 2, distributionCommission: 1.2 }, { isDistributor: true, flash }, { commission: undefined }],
];

test.each(cases)('%s', (_, sku, circumstances, shown) => {
  expect(retailOffer(sku, { now, ...circumstances })).toMatchObject(shown);
});
