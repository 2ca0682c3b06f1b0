import type { TradeVO } from '../../api/orders/records';
import type { OrderAction } from '../../api/orders/rules';
import { doOrderAction } from '../../zokit/orders/actions';
import { FilteredListStore } from '../../zokit/orders/filtered-list';

export class OrderListStore extends FilteredListStore {
  protected override readonly firstForm = { flowState: '', payState: '', keywords: '' };

  /** A business line, "0" for all, or a field with its value: "payState-NOT_PAID". */
  protected formOf(key: string) {
    const [field = '', value] = key.split('-');
    if (value) return { [field]: value };
    return key && key !== '0' ? { supplierType: key } : {};
  }

  runAction(action: OrderAction, order: TradeVO): unknown {
    return doOrderAction(action, this, order, { reload: () => this.renew() });
  }
}
