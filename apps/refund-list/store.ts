import type { Id } from '../../api/client';
import { FilteredListStore } from '../../zokit/orders/filtered-list';
import { cancelReturn } from '../../zokit/returns/cancel';

export class RefundListStore extends FilteredListStore {
  cancel(rid: Id): Promise<boolean> {
    return cancelReturn(this, rid, () => this.renew());
  }
}
