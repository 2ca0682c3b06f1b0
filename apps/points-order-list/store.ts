import { FilteredListStore } from '../../zokit/orders/filtered-list';

export class PointsOrderListStore extends FilteredListStore {
  protected override readonly firstForm = { orderType: 'POINTS_ORDER', flowState: '', payState: '' };

  protected override formOf(key: string) {
    return { ...super.formOf(key), orderType: 'POINTS_ORDER' };
  }
}
