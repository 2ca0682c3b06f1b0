/*
 * Handles sales that need a reservation and sales ahead of delivery: it tells which sale a SKU
 * has, takes reservations, lists them and gives the rules as text. A reservation is a SKU id in
 * the customer's set, which the flag and the list read back. Sales of the past are held
 * separately, as SKUs with a number of days. Seeding fills both for two sample customers, and the
 * desk moves the sales through their phases.
 */
import type { AppointmentSaleVO, BookingSaleVO } from '../../../api/goods/records';
import { appointmentState } from '../../../api/goods/rules';
import type { AppointmentRecordPageResponse } from '../../../api/marketing/records';
import type { PageRequest } from '../../../api/page';
import { anyone, buyer, page, Refusal, type Area, type Paths } from '../../route';
import { customerNamed } from '../../accounts';
import type { Shop } from '../../shop';
import { desk } from './desk';
import { oldReservations, recordsOf, reservations } from './reservations';

/** Sales by reservation, and ahead of delivery. */
const paths: Paths = {
  'GET /appointmentsale/:skuId/isInProgress': anyone(({ shop, params }): { appointmentSaleVO?: AppointmentSaleVO } => ({
    appointmentSaleVO: shop.catalog.appointmentOf(params.skuId!),
  })),
  'GET /appointmentsale/:skuId/isSubscriptionFlag': buyer(({ customer, params }): boolean => reservations.of(customer).has(params.skuId!)),
  'POST /appointmentsale/rushToAppointmentGoods': buyer<{ skuId: string }>(({ shop, customer, body }) => {
    const sale = shop.catalog.appointmentOf(String(body.skuId));
    // A SKU without a sale and a sale in another phase get the same refusal.
    if (!sale || appointmentState(sale) !== '预约中') throw new Refusal('K-180002', '不在预约时间内');
    // Stores the id from the sale, which is what the list and the check of an order compare with.
    // Reserving twice changes nothing, as it is a set.
    reservations.of(customer).add(sale.appointmentSaleGood.goodsInfoId);
  }),
  'POST /appointmentsale/appointmentSalePage': buyer<PageRequest>(({ shop, customer, body }): AppointmentRecordPageResponse => ({
    appointmentRecordPage: page(recordsOf(shop, customer), body),
  })),
  'GET /bookingsale/:skuId/isInProgress': anyone(({ shop, params }): { bookingSaleVO?: BookingSaleVO } => ({
    bookingSaleVO: shop.catalog.bookingOf(params.skuId!),
  })),
  'GET /ruleinfo/getRuleContentAll': anyone((): { content: string }[] => [
    { content: '<p class="title">预约规则</p><p>1. 预约期内提交预约，即获得抢购资格。</p><p>2. 抢购开始后凭资格下单，数量有限，售完为止。</p><p>3. 每个账号对同一商品只需预约一次。</p>' },
    { content: '<p class="title">预售规则</p><p>1. 全款预售：付清货款后，按约定日期发货。</p><p>2. 定金预售：先付定金，尾款期内付清余款；逾期未付，定金不退。</p>' },
  ]),
};

/** Of sales that are on, to come and over. */
function seed(shop: Shop): void {
  const { appointment, snapUp, waiting, outOfStock, offShelf, points, enterprise, oneSpec } = shop.catalog.special;
  const buyer = customerNamed(shop, 'buyer');
  // Written straight into the set, without the check of the phase that a customer's request goes
  // through.
  for (const { goodsInfoId } of [snapUp, waiting]) reservations.of(buyer).add(goodsInfoId);
  // The list of reservations keeps this order, so the fewest days come first: a sale that ended 12
  // days before the opening, then 30, 64 and 95.
  oldReservations.set(buyer, [[outOfStock, 12], [points, 30], [offShelf, 64], [oneSpec, 95]]);
  const company = customerNamed(shop, 'company');
  reservations.of(company).add(appointment.goodsInfoId);
  oldReservations.set(company, [[enterprise, 20]]);
}

export default { paths, seed, desk } satisfies Area;
