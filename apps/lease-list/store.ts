import type { Id } from '../../api/client';
import type { PlanOrderVO } from '../../api/orders/projects';
import { planOrderController, requireController } from '../../api/plans/operations';
import { latest } from '../../core/latest';
import { moveOn } from '../../core/move-on';
import { tip } from '../../core/msg';
import { Actor, Store } from '../../core/quorra';

interface LeaseListState {
  requireItemList: readonly PlanOrderVO[];
  /** The order, once it has been found. */
  oid: Id;
  /** More can be planned. */
  isShowRequire: boolean;
  /** The plans could not be brought up to date. */
  isOutdated: boolean;
}

class LeaseListActor extends Actor<LeaseListState> {
  defaultState(): LeaseListState {
    return { requireItemList: [], oid: '', isShowRequire: false, isOutdated: false };
  }
}

export class LeaseListStore extends Store<LeaseListActor> {
  private readonly loads = latest();

  bindActor() {
    return [new LeaseListActor()];
  }

  /** Also brings the plans up to date. False: there is nothing to show. */
  async init(tid: Id = ''): Promise<boolean> {
    const isLast = this.loads();
    const isShown = () => !!this.state().oid;
    const found = await this.read(requireController.findByOrder.ask(tid), { isOptional: isShown() });
    if (!isLast()) return isShown();
    const order = found?.tradeVO;
    if (order) {
      const { planOrderList: requireItemList = [], id: oid = tid, isShowRequire = false } = order;
      this.set({ requireItemList, oid, isShowRequire, isOutdated: false });
    } else this.set({ isOutdated: isShown() });
    return isShown();
  }

  async cancelRequireItem(oid: Id, planId: Id): Promise<void> {
    const isCancelled = await moveOn(this, {
      request: () => planOrderController.cancel.ask({ oid, planId }),
      read: () => planOrderController.findById.ask(planId),
      isThere: ({ requireStatus }) => requireStatus === 'CANCELED',
    });
    if (isCancelled) tip('取消计划单成功');
    // A refusal means that the plan is no longer as shown.
    await this.init(oid);
  }
}
