import { FilteredListStore } from '../../zokit/orders/filtered-list';

export class CustomerOrderListStore extends FilteredListStore {
  protected override readonly firstForm = { flowState: '', payState: '' };
}
