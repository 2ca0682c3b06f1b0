import type { TradeVO } from '../../api/orders/records';
import type { OrderAction } from '../../api/orders/rules';
import { doOrderAction } from '../../zokit/orders/actions';
import { FilteredListStore } from '../../zokit/orders/filtered-list';

export class OrderListStore extends FilteredListStore {
  protected override readonly firstForm = { flowState: '', payState: '', keywords: '' };
  private renewRows: () => unknown = () => undefined;

  /** A business line, "0" for all, or a field with its value: "payState-NOT_PAID". */
  protected formOf(key: string) {
    const [field = '', value] = key.split('-');
    if (value) return { [field]: value };
    return key && key !== '0' ? { supplierType: key } : {};
  }

  initToRefresh(_: unknown, renew: () => unknown): void {
    this.renewRows = renew;
  }

  /** Brings the rows up to date where they are. */
  renew(): unknown {
    return this.renewRows();
  }

  runAction(action: OrderAction, order: TradeVO): unknown {
    return doOrderAction(action, this, order, { reload: () => this.renew() });
  }
}
