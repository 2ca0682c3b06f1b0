import type { AppointmentSaleVO, BookingSaleVO } from '../../../api/goods/records';
import { appointmentState } from '../../../api/goods/rules';
import { anyone, buyer, Refusal, type Area, type Paths } from '../../route';
import { reservations } from './reservations';

/** Sales by reservation, and ahead of delivery. */
const paths: Paths = {
  'GET /appointmentsale/:skuId/isInProgress': anyone(({ shop, params }): { appointmentSaleVO?: AppointmentSaleVO } => ({
    appointmentSaleVO: shop.catalog.appointmentOf(params.skuId!),
  })),
  'GET /appointmentsale/:skuId/isSubscriptionFlag': buyer(({ customer, params }): boolean => reservations.of(customer).has(params.skuId!)),
  'POST /appointmentsale/rushToAppointmentGoods': buyer<{ skuId: string }>(({ shop, customer, body }) => {
    const sale = shop.catalog.appointmentOf(String(body.skuId));
    if (!sale || appointmentState(sale) !== '预约中') throw new Refusal('K-180002', '不在预约时间内');
    reservations.of(customer).add(sale.appointmentSaleGood.goodsInfoId);
  }),
  'GET /bookingsale/:skuId/isInProgress': anyone(({ shop, params }): { bookingSaleVO?: BookingSaleVO } => ({
    bookingSaleVO: shop.catalog.bookingOf(params.skuId!),
  })),
};

export default { paths } satisfies Area;
