import { cateHolding, readCates } from '../../api/goods/categories';
import type { Id } from '../../api/client';
import type { GoodsCateVO } from '../../api/goods/lists';
import { goodsCateBaseController } from '../../api/goods/operations';
import { tipped } from '../../core/page';
import { Action, Actor, Store, type ActionName } from '../../core/quorra';

interface CateState {
  /** Categories of the first level with all below them; null while they load. */
  cateList: readonly GoodsCateVO[] | null;
  /** Place of the selected one. */
  index: number;
}

const init: ActionName<CateState['cateList']> = 'cateActor:init';
const indexChanged: ActionName<number> = 'cateActor:index';

class CateActor extends Actor<CateState> {
  defaultState(): CateState {
    return { cateList: null, index: 0 };
  }

  @Action(init)
  init(state: CateState, cateList: CateState['cateList']) {
    return { ...state, cateList };
  }

  @Action(indexChanged)
  changeIndex(state: CateState, index: number) {
    return { ...state, index };
  }
}

export class AllListStore extends Store<CateActor> {
  bindActor() {
    return [new CateActor()];
  }

  /** Loads the tree, with the first-level category selected that is `cateId` or holds it. */
  async init(cateId?: Id | null): Promise<void> {
    this.dispatch(init, null);
    const cates = readCates(await goodsCateBaseController.listFromCache().catch(tipped) ?? null);
    const selected = cateId == null ? undefined : cateHolding(cates, cateId);
    this.transaction(() => {
      this.dispatch(init, cates);
      if (selected) this.changeIndex(cates.indexOf(selected));
    });
  }

  changeIndex(index: number): void {
    this.dispatch(indexChanged, index);
  }
}
