import type { GoodsInfo } from '../../api/goods/records';
import { reservationFacts } from './facts';

const time = (hour: number) => `2024-06-01T${String(hour).padStart(2, '0')}:00:00`;
const appointmentSaleInfo = { id: 1, appointmentStartTime: time(1), appointmentEndTime: time(2), snapUpStartTime: time(3), snapUpEndTime: time(4) };
const at50 = { appointmentSaleGoodsInfo: { price: 50 } };

const shown = (fields: Partial<GoodsInfo>, record = {}) => {
  const goodsInfo = { goodsId: 'g', goodsInfoId: 's', goodsInfoName: '充电桩', stock: 5, salePrice: 90, marketPrice: 100, goodsStatus: 0, ...fields } as GoodsInfo;
  const { cover, offer } = reservationFacts({ id: 1, goodsInfo, appointmentSaleInfo, ...record }, true, Date.parse(time(5)))!;
  return { price: offer.price, enterprise: offer.enterprise, states: offer.saleStates, cover };
};
const plain = { enterprise: false, states: ['活动已结束'], cover: '' };
const company = { enterPriseAuditStatus: 2, enterPrisePrice: 80 };

test.each<[string, Partial<GoodsInfo>, object, Partial<ReturnType<typeof shown>>]>([
  ["at the sale's price, whatever else there is", { distributionGoodsAudit: 2 }, at50, { price: 50 }],
  ["at the sale's price, with a company's badge all the same", company, at50, { price: 50, enterprise: true }],
  ['at the price for companies', company, {}, { price: 80, enterprise: true }],
  ['shared for a commission', { ...company, distributionGoodsAudit: 2 }, {}, { price: 100 }],
  ['by the number of pieces', { priceType: 1, intervalMinPrice: 70 }, {}, { price: 70 }],
  ['for points, which no sale changes', { buyPoint: 5, goodsStatus: 1 }, at50, { price: 90, states: [] }],
  ['sold out', { ...company, stock: 0, goodsStatus: 1 }, {}, { price: 90, cover: '缺货' }],
  ['gone', { goodsStatus: 2 }, {}, { price: 90, cover: '失效' }],
  ['without its sale', {}, { appointmentSaleInfo: undefined }, { price: 90, states: [] }],
])('reserved goods %s', (_, fields, record, expected) => {
  expect(shown(fields, record)).toEqual({ ...plain, ...expected });
});

test('a reservation has no row once its goods are deleted', () => {
  expect(reservationFacts({ id: 1, appointmentSaleInfo })).toBeNull();
});
