/*
 * Adapts the shared filtered list to orders: it supplies the first form, derives a form from a
 * tab's key, and lets an order's action renew the list.
 */
import type { TradeVO } from '../../api/orders/records';
import type { OrderAction } from '../../api/orders/rules';
import { doOrderAction } from '../../zokit/orders/actions';
import { FilteredListStore } from '../../zokit/orders/filtered-list';

export class OrderListStore extends FilteredListStore {
  protected override readonly firstForm = { flowState: '', payState: '', keywords: '' };

  /** Or a business line, "0" for all. */
  protected override formOf(key: string) {
    // Number('0') is 0 and Number('payState-NOT_PAID') is NaN, so both go to the base class, while
    // '2' gives { supplierType: '2' }.
    return Number(key) ? { supplierType: key } : super.formOf(key);
  }

  runAction(action: OrderAction, order: TradeVO): unknown {
    return doOrderAction(action, this, order, { reload: () => this.renew() });
  }
}
