import { FilteredListStore } from '../../zokit/orders/filtered-list';

export class DemandSheetListStore extends FilteredListStore {
  protected override readonly firstForm = { keywords: '', supplierType: null };

  /** A business line; all of them without one. */
  protected override formOf(key: string) {
    return { supplierType: key || null };
  }
}
