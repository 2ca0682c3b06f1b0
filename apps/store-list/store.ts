import type { PageRequest } from '../../api/page';
import type { StoreListRequest } from '../../api/stores/records';
import { Actor, QL, Store } from '../../core/quorra';

/** What narrows the list down. */
export interface StoreFilters {
  /** 0: only the shop operator's own stores; null: all. */
  companyType: 0 | null;
  provinceIds: readonly string[];
  cityIds: readonly string[];
}

interface ListState extends StoreFilters {
  keywords: string;
  /** The filter panel is open. */
  visible: boolean;
}

class StoreListFilterActor extends Actor<ListState> {
  defaultState(): ListState {
    return { keywords: '', companyType: null, provinceIds: [], cityIds: [], visible: false };
  }
}

/** What the list asks for, apart from the page. */
export const requestQL = QL('request', [
  'keywords',
  'companyType',
  'provinceIds',
  'cityIds',
  (keywords: string, companyType: 0 | null, provinceIds: readonly string[], cityIds: readonly string[]): Omit<StoreListRequest, keyof PageRequest> => ({
    ...(keywords && { keywords }),
    companyType,
    allAreaIds: [...provinceIds, ...cityIds],
  }),
]);

export class StoreListStore extends Store<StoreListFilterActor> {
  bindActor() {
    return [new StoreListFilterActor()];
  }

  clickFilter(visible: boolean): void {
    this.set({ visible });
  }

  applyFilters(filters: StoreFilters): void {
    this.set({ ...filters, visible: false });
  }
}
