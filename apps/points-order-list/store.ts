import { FilteredListStore } from '../../zokit/orders/filtered-list';

export class PointsOrderListStore extends FilteredListStore {
  protected override readonly firstForm = { orderType: 'POINTS_ORDER', flowState: '', payState: '' };

  /** A field with its value, as "flowState-AUDIT"; empty for all. */
  protected formOf(key: string) {
    const [field = '', value] = key.split('-');
    return { ...(value && { [field]: value }), orderType: 'POINTS_ORDER' };
  }
}
