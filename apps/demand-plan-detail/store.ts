import { sameId } from '../../api/ids';
import type { RequirementOrder } from '../../api/orders/projects';
import { requireController } from '../../api/plans/operations';
import { msg, tip } from '../../core/msg';
import { goTo } from '../../core/pages';
import { Store } from '../../core/quorra';
import { optional } from '../../core/visit';

/** Keeps nothing: the page shows what it was opened with, and what has become of that. */
export class DemandPlanDetailStore extends Store<never> {
  bindActor() {
    return [];
  }

  /** Follows the trucks, which all have one page. */
  async toWebPage({ requireId, oid }: RequirementOrder): Promise<void> {
    const url = await this.read(requireController.transportPage.ask(requireId, oid));
    if (url) this.ifOnTop(() => goTo('TransportationDetails', { url }));
  }

  async customerReceive(item: RequirementOrder): Promise<void> {
    const { requireId, oid } = item;
    const sent = await this.sendOnce(() => requireController.receive.ask({ tid: oid, requireId }), () => this.isReceived(item));
    // A refusal means that the call-off is no longer as shown.
    if (!sent) return this.catchUp(item);
    tip('收货成功');
    this.ifOnTop(() => goTo('OrderDetail', { oId: oid }));
  }

  private async isReceived(item: RequirementOrder): Promise<boolean> {
    const requireStatus = (await this.find(item))?.requireStatus;
    return requireStatus === 'TODO_EVALUATE' || requireStatus === 'COMPLETED';
  }

  /** It may have been refused or shipped, or received and evaluated elsewhere. */
  async catchUp(known: RequirementOrder): Promise<void> {
    const item = await this.find(known);
    if (item) this.whenOnTop(() => msg.emit('router: setParams', { item }));
  }

  private async find({ requireId, oid }: RequirementOrder): Promise<RequirementOrder | undefined> {
    const answer = await this.send(requireController.findByOrder.ask(oid), optional);
    return answer?.context?.tradeVO?.requireItemList?.find((one) => sameId(one.requireId, requireId));
  }
}
