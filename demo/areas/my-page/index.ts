import type { LineCounts } from '../../../api/orders/answers';
import { supplierType, type SupplierType } from '../../../api/orders/codes';
import type { ParcelEvent } from '../../../api/orders/deliveries';
import type { Supplier } from '../../../api/orders/records';
import { buyer, type Area, type Paths } from '../../route';
import { isForPoints, orders } from '../orders/book';
import { parcelEvents } from '../orders/carriers';

const lines: Readonly<Record<keyof LineCounts, SupplierType>> = {
  concrete: supplierType.concrete,
  material: supplierType.materials,
  lease: supplierType.lease,
  car: supplierType.parts,
  energy: supplierType.energy,
};

const MOST_PARCELS = 6;

/** How many papers there are of each business line. */
const countByLine = (papers: readonly { supplier: Supplier }[]): LineCounts =>
  Object.fromEntries(Object.entries(lines).map(([name, line]) => [name, papers.filter(({ supplier }) => supplier.supplierType === line).length]));

/** What the customer's own page tells of orders and parcels. */
const paths: Paths = {
  'GET /trade/supplierType/todo': buyer(({ shop, customer }): LineCounts =>
    countByLine(orders.of(shop).openOf(customer).filter((order) => !isForPoints(order))),
  ),
  'GET /logisticsLog/list': buyer(({ shop, customer }): { logisticsList: ParcelEvent[] } => ({
    logisticsList: orders
      .of(shop)
      .of(customer)
      .flatMap(({ tradeDelivers }) => tradeDelivers)
      .flatMap(({ logistics, deliverTime, shippingItems }) => {
        const latest = logistics && parcelEvents(deliverTime)[0];
        return latest ? [{ ...latest, goodsImg: shippingItems?.[0]?.pic }] : [];
      })
      .sort((a, b) => (a.time < b.time ? 1 : -1))
      .slice(0, MOST_PARCELS),
  })),
};

export default { paths } satisfies Area;
