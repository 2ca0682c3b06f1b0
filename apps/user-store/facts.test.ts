import type { AppointmentSaleVO, BookingSaleVO, GoodsInfo } from '../../api/goods/records';
import { favouriteFacts } from './facts';

const sku = (fields: Partial<GoodsInfo> = {}): GoodsInfo => ({
  goodsId: 'g', goodsInfoId: 's1', goodsInfoName: 'C30', addedFlag: 1, delFlag: 0, stock: 5, salePrice: 90, marketPrice: 100, ...fields,
});
const time = (hour: number) => `2024-06-01T${String(hour).padStart(2, '0')}:00:00`;
const appointmentSaleVOList: AppointmentSaleVO[] = [
  { id: 1, appointmentStartTime: time(1), appointmentEndTime: time(2), snapUpStartTime: time(3), snapUpEndTime: time(4), appointmentSaleGood: { goodsInfoId: 's1', price: 50 } },
];
const bookingSaleVOList: BookingSaleVO[] = [
  { id: 1, bookingType: 1, handSelStartTime: time(1), handSelEndTime: time(4), bookingSaleGoods: { goodsInfoId: 's1', bookingPrice: 0 } },
];
const flash = { marketingLabels: [{ marketingId: 1, marketingType: 5 }] };

test.each([
  ['plain', {}, {}, { price: 90, saleStates: [] }],
  ['a flash sale strikes nothing', flash, {}, { price: 90, saleStates: [] }],
  ['reserved', {}, { appointmentSaleVOList }, { price: 50, linePrice: 100, saleStates: ['抢购中'] }],
  ['an open deposit sale, free', {}, { bookingSaleVOList }, { price: 0, linePrice: 100, saleStates: ['预售中'] }],
  ['for points', { buyPoint: 5 }, { appointmentSaleVOList, bookingSaleVOList }, { price: 90, saleStates: [] }],
  ['a company pays its price, stock or not', { enterPriseAuditState: 2, enterPrisePrice: 80, stock: 0 }, {}, { price: 80, saleStates: [] }],
])('%s', (_, fields, sales, { price, linePrice, saleStates }: { price: number; linePrice?: number; saleStates: string[] }) => {
  const { offer } = favouriteFacts(sku(fields), sales, { isCompany: true, now: Date.parse(time(3)) + 1 });
  expect([offer.price, offer.linePrice, offer.saleStates]).toEqual([price, linePrice, saleStates]);
});

test('a sale that is over still tells so', () => {
  expect(favouriteFacts(sku(), { appointmentSaleVOList }, { now: Date.parse(time(5)) }).offer.saleStates).toEqual(['活动已结束']);
});

test.each([[{}, false], [{ addedFlag: 0 }, true], [{ delFlag: '0' as never }, false], [{ delFlag: 1 }, true], [{ goodsStatus: 2 }, true]] as const)('%j is gone: %s', (fields, isGone) => {
  expect(favouriteFacts(sku(fields)).isGone).toBe(isGone);
});
