import type { Id } from '../../api/client';
import { sameId } from '../../api/ids';
import type { RequirementLine, RequirementOrder } from '../../api/orders/projects';
import { requireController } from '../../api/plans/operations';
import { latest } from '../../core/latest';
import { msg, tip } from '../../core/msg';
import { isThere, once } from '../../core/once';
import { goTo } from '../../core/pages';
import { Store } from '../../core/quorra';
import { optional } from '../../core/visit';

/** Keeps nothing to show: the page shows what it was opened with, and what has become of that. */
export class DemandPlanDetailStore extends Store<never> {
  private oid: Id = '';
  private readonly looks = latest();
  private readonly receive = once(this, {
    list: async (ask) => (await ask(() => requireController.findByOrder.ask(this.oid)))?.context?.tradeVO?.requireItemList,
    isIt: ({ requireId, requireStatus }, sent: Id) => sameId(requireId, sent) && (requireStatus === 'TODO_EVALUATE' || requireStatus === 'COMPLETED'),
  });

  bindActor() {
    return [];
  }

  /** Follows the trucks, which all have one page. */
  async toWebPage({ requireId, oid }: RequirementOrder): Promise<void> {
    const url = await this.read(requireController.transportPage.ask(requireId, oid));
    if (url) this.ifOnTop(() => goTo('TransportationDetails', { url }));
  }

  async customerReceive(item: RequirementOrder, line: Pick<RequirementLine, 'skuNo'>): Promise<void> {
    const { requireId, oid } = item;
    this.oid = oid;
    const sent = await this.receive(requireId, () => requireController.receive.ask({ tid: oid, requireId }));
    // A refusal means that the call-off is no longer as shown.
    if (!isThere(sent)) return this.catchUp(item, line);
    tip('收货成功');
    this.ifOnTop(() => goTo('OrderDetail', { oId: oid }));
  }

  /** It may have been refused or shipped, or received and evaluated elsewhere. */
  async catchUp({ requireId, oid }: RequirementOrder, { skuNo }: Pick<RequirementLine, 'skuNo'>): Promise<void> {
    const isLast = this.looks();
    const [order, waybills] = await Promise.all([
      this.ask(requireController.findByOrder.ask(oid), optional),
      this.ask(requireController.waybills.ask({ contractId: oid, requireId, skuNo, pageNum: 0, pageSize: 20 }), optional),
    ]);
    const item = order?.context?.tradeVO?.requireItemList?.find((one) => sameId(one.requireId, requireId));
    if (!item || !isLast()) return;
    this.whenOnTop(() => msg.emit('router: setParams', { item, ...(waybills && { waybillRecords: waybills.context?.list ?? [] }) }));
  }
}
