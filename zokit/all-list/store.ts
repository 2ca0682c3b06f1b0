import { cateHolding, readCates } from '../../api/goods/categories';
import type { Id } from '../../api/client';
import type { GoodsCateVO } from '../../api/goods/lists';
import { goodsCateBaseController } from '../../api/goods/operations';
import { Actor, Store } from '../../core/quorra';

interface CateState {
  /** Categories of the first level with all below them. */
  cateList: readonly GoodsCateVO[];
  /** Place of the selected one. */
  index: number;
}

class CateActor extends Actor<CateState> {
  defaultState(): CateState {
    return { cateList: [], index: 0 };
  }
}

export class AllListStore extends Store<CateActor> {
  bindActor() {
    return [new CateActor()];
  }

  /**
   * Loads the tree, with the first-level category selected that is `cateId` or holds it. What has been chosen since stays,
   * whoever has logged in. A tree without any has failed, and takes none away.
   */
  async init(cateId?: Id | null): Promise<boolean> {
    const cateList = readCates(await this.read(goodsCateBaseController.listFromCache.ask()));
    if (!cateList.length) return false;
    const { cateList: before, index } = this.state();
    const wanted = before[index]?.cateId ?? cateId;
    const selected = wanted == null ? undefined : cateHolding(cateList, wanted);
    this.set({ cateList, index: selected ? cateList.indexOf(selected) : 0 });
    return true;
  }

  changeIndex(index: number): void {
    this.set({ index });
  }
}
