import type { Id } from '../../api/client';
import { storeCateBaseController } from '../../api/stores/operations';
import type { StoreCateResponseVO } from '../../api/stores/records';
import { myPvUvStatis } from '../../core/page-view';
import { Actor, Store } from '../../core/quorra';
import { optional } from '../../core/visit';
import { findStore } from '../biz/find-store';

interface CateState {
  /** Of all levels side by side. */
  cateList: readonly StoreCateResponseVO[];
}

class StoreCateActor extends Actor<CateState> {
  defaultState(): CateState {
    return { cateList: [] };
  }
}

export class StoreCateListStore extends Store<StoreCateActor> {
  bindActor() {
    return [new StoreCateActor()];
  }

  async init(storeId: Id): Promise<boolean> {
    void this.countView(storeId);
    const cateList = await this.read(storeCateBaseController.list.ask({ storeId }), optional);
    if (cateList) this.set({ cateList });
    return !!cateList;
  }

  private async countView(storeId: Id): Promise<void> {
    const store = await findStore(this, storeId, optional);
    if (store) myPvUvStatis('StoreCateList', undefined, store.companyInfoId);
  }
}
