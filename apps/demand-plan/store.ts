import type { Id } from '../../api/client';
import { sameId } from '../../api/ids';
import type { RequirementLine, RequirementOrder } from '../../api/orders/projects';
import type { TradeVO } from '../../api/orders/records';
import { requireController as callOffs } from '../../api/plans/operations';
import type { CallOffLine } from '../../api/plans/records';
import { findShopTime } from '../../core/ask-shop-time';
import { latest } from '../../core/latest';
import { moveOn } from '../../core/move-on';
import { tip } from '../../core/msg';
import { once } from '../../core/once';
import { goTo, type PageParams } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';
import { formatHour } from '../../core/util';
import { isFiled } from '../../zokit/form/filed';
import { contentOf, formOf, isAbout, newForm, type CallOffForm, type FormLine } from './form';

interface PlanState {
  /** The order with its call-offs; of its lines `num` is what can still be called off. */
  order: Partial<TradeVO>;
  /** The call-offs could not be brought up to date. */
  isOutdated: boolean;
  /** Absent while the call-offs are listed. */
  form?: CallOffForm;
  /** The call-off that the form changes; absent for a new one. */
  requireId?: string;
  /** Stays for the next form: who calls off twice mostly wants both at once. */
  demandDate: string;
}

class DemandPlanActor extends Actor<PlanState> {
  defaultState(): PlanState {
    return { order: {}, isOutdated: false, form: undefined, requireId: undefined, demandDate: '' };
  }
}

/** New lines go out as the back-end keeps them; changed ones go back whole. */
const withoutTick = ({ check: _, ...line }: CallOffLine): CallOffLine => line;

export class DemandPlanStore extends Store<DemandPlanActor> {
  private readonly loads = latest();
  private readonly file = once(this, {
    list: async (ask) => {
      const found = await ask(() => callOffs.findByOrder.ask(this.state().order.id ?? ''));
      return found && (found.context?.tradeVO?.requireItemList ?? []);
    },
    isIt: isAbout,
    idOf: ({ requireId }) => requireId,
  });

  bindActor() {
    return [new DemandPlanActor()];
  }

  /** Also brings the call-offs up to date. False: there is nothing to show. */
  async init(tid: Id = ''): Promise<boolean> {
    const isLast = this.loads();
    const isShown = () => !!this.state().order.id;
    const found = await this.read(callOffs.findByOrder.ask(tid), { isOptional: isShown() });
    if (!isLast()) return isShown();
    if (found?.tradeVO) this.set({ order: found.tradeVO, isOutdated: false });
    else this.set({ isOutdated: isShown() });
    return isShown();
  }

  /** From the list to a new form; from a form, once it is accepted, back to the list. */
  async changeView(): Promise<void> {
    const { order, form, requireId, demandDate } = this.state();
    if (!form) {
      await this.wait(findShopTime());
      return this.set({ form: newForm(this.state().order), requireId: undefined });
    }
    const { id: oid = '', tradeItems = [] } = order;
    const content = contentOf(form, tradeItems, demandDate);
    if (!content) return;
    const added = { ...content, oid, requireSkuItemList: content.requireSkuItemList.map(withoutTick) };
    const sent = requireId
      ? await this.send(callOffs.modify.ask({ ...content, oid, requireId }))
      : await this.file(content, () => callOffs.create.ask(added));
    const isAccepted = isFiled(this, sent, '要货单提交成功！');
    await this.init(oid);
    if (isAccepted) this.set({ form: undefined, requireId: undefined });
    // Somebody else may have called off some of it meanwhile.
    else if (!requireId) this.set({ form: { ...this.state().form!, limits: newForm(this.state().order).limits } });
  }

  async toEditPage(callOff: RequirementOrder): Promise<void> {
    await this.wait(findShopTime());
    const { requireId, deliveryDate } = callOff;
    this.set({ form: formOf(callOff, this.state().order.tradeItems ?? []), requireId, demandDate: deliveryDate ? formatHour(deliveryDate) : '' });
  }

  async cancelRequireItem({ oid, requireId }: RequirementOrder): Promise<void> {
    const isCancelled = await moveOn(this, {
      request: () => callOffs.cancel.ask({ oid, requireId }),
      read: () => callOffs.findByOrder.ask(oid),
      isThere: ({ tradeVO }) => !!tradeVO?.requireItemList?.some((one) => sameId(one.requireId, requireId) && one.requireStatus === 'CANCELED'),
    });
    if (isCancelled) tip('取消要货单成功');
    // A refusal means that the call-off is no longer as shown.
    await this.init(this.state().order.id);
  }

  /** Opens one line of a call-off, with the waybills that there are. */
  async toRequireIdDetail(item: RequirementOrder, sku: RequirementLine, expressPushFlag: PageParams['DemandPlan']['expressPushFlag']): Promise<void> {
    const { id: contractId = '', deliverWay, supplier } = this.state().order;
    const { requireId } = item;
    const answer = await this.ask(callOffs.waybills.ask({ contractId, requireId, skuNo: sku.skuNo, pageNum: 0, pageSize: 20 }));
    const waybillRecords = answer?.context?.list ?? [];
    this.ifOnTop(() => goTo('DemandPlanDetail', { item, sku, deliverWay, supplierType: supplier?.supplierType, expressPushFlag, waybillRecords }));
  }

  private changeLine(place: number, change: Partial<FormLine>): void {
    const { form } = this.state();
    if (form) this.set({ form: { ...form, lines: form.lines.map((line, at) => (at === place ? { ...line, ...change } : line)) } });
  }

  checkOne(place: number, check: boolean): void {
    this.changeLine(place, { check });
  }

  onChangeNum(place: number, num: string): void {
    this.changeLine(place, { num: num.trim() });
  }

  setDemandDate(time: Date): void {
    this.set({ demandDate: formatHour(time) });
  }
}
