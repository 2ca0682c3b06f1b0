import { FilteredListStore } from '../../zokit/orders/filtered-list';

export class CustomerOrderListStore extends FilteredListStore {
  protected override readonly firstForm = { flowState: '', payState: '' };

  /** A field with its value: "flowState-AUDIT". */
  protected formOf(key: string) {
    const [field = '', value] = key.split('-');
    return value ? { [field]: value } : {};
  }
}
