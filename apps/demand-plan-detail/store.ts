import { sameId } from '../../api/ids';
import type { RequirementOrder } from '../../api/orders/projects';
import { requireController } from '../../api/plans/operations';
import { msg } from '../../core/msg';
import { goTo } from '../../core/pages';
import { Store } from '../../core/quorra';

/** Keeps nothing: the page shows what it was opened with. */
export class DemandPlanDetailStore extends Store<never> {
  bindActor() {
    return [];
  }

  /** Follows the trucks, which all have one page. */
  async toWebPage({ requireId, oid }: RequirementOrder): Promise<void> {
    const url = await this.read(requireController.transportPage.ask(requireId, oid));
    if (url) this.ifOnTop(() => goTo('TransportationDetails', { url }));
  }

  async customerReceive({ requireId, oid }: RequirementOrder): Promise<void> {
    if (!(await this.sendOnce(requireController.receive.ask({ tid: oid, requireId }), () => this.isReceived(requireId, oid)))) return;
    msg.emit('app:tip', '收货成功');
    this.ifOnTop(() => goTo('OrderDetail', { oId: oid }));
  }

  private async isReceived(requireId: string, oid: string): Promise<boolean> {
    const answer = await this.send(requireController.findByOrder.ask(oid), { isOptional: true });
    const found = answer?.context?.tradeVO?.requireItemList?.find((one) => sameId(one.requireId, requireId));
    return found?.requireStatus === 'TODO_EVALUATE' || found?.requireStatus === 'COMPLETED';
  }
}
