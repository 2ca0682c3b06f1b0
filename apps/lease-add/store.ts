import type { Id } from '../../api/client';
import { regionOf } from '../../api/customers/rules';
import { goodsInfoBaseController } from '../../api/goods/operations';
import { sameId } from '../../api/ids';
import type { PlanLine, PlanOrderVO } from '../../api/orders/projects';
import type { TradeVO } from '../../api/orders/records';
import { planOrderController, requireController } from '../../api/plans/operations';
import type { PlanOrderRequest } from '../../api/plans/records';
import { add } from '../../core/money';
import { replaceWith } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';
import { formatMinute } from '../../core/util';
import { emptyPlan, isComplete, requestOf, type PlanForm } from './form';

interface LeaseAddState {
  /** The order's lines; `skuNum` is what this plan takes of each. */
  tradeItems: readonly PlanLine[];
  settlementType: TradeVO['settlementType'];
  /** Most that the plan can take of the first line, as far as the back-end has told. */
  limit: number;
  /** A plan is changed, not added. */
  editFlag: boolean;
  /** The supplier has looked at the plan meanwhile: nothing can be changed any more. */
  isChecked: boolean;
  address: PlanForm;
  /** Plans that the order had before. */
  known: readonly Id[];
}

class LeaseAddActor extends Actor<LeaseAddState> {
  defaultState(): LeaseAddState {
    return { tradeItems: [], settlementType: undefined, limit: 0, editFlag: false, isChecked: false, address: emptyPlan, known: [] };
  }
}

export class LeaseAddStore extends Store<LeaseAddActor> {
  bindActor() {
    return [new LeaseAddActor()];
  }

  /** False: something that the form can't do without is missing. */
  async init(tid: Id = '', planId?: Id): Promise<boolean> {
    const planRead = planId ? this.read(planOrderController.findById.ask(planId)) : undefined;
    const order = (await this.read(requireController.findByOrder.ask(tid)))?.tradeVO;
    if (!order) return false;
    const { tradeItems = [], settlementType, planOrderList = [] } = order;
    if (!tradeItems.length) return true;
    const goods = await this.read(goodsInfoBaseController.listByIds.ask({ goodsInfoIds: tradeItems.map(({ skuId }) => skuId) }));
    if (!goods) return false;
    const plan = await planRead;
    if (plan === null) return false;
    if (plan && plan.requireStatus !== 'WAIT_CHECK') {
      this.set({ isChecked: true });
      return true;
    }

    const plannedOf = (skuId: string) => plan?.requireSkuItemList?.find((line) => sameId(line.skuId, skuId))?.num;
    const lines = tradeItems.map((item): PlanLine => {
      const { leaseGoodsType } = goods.goodsInfos?.find(({ goodsInfoId }) => sameId(goodsInfoId, item.skuId)) ?? {};
      const skuNum = plannedOf(item.skuId);
      // What the order has left says nothing of a plan that is there already.
      return { ...item, leaseGoodsType, skuNum, ...(plan && { num: skuNum }) };
    });
    const [first] = tradeItems;
    this.set({
      tradeItems: lines,
      settlementType,
      limit: add(first!.num, plannedOf(first!.skuId)),
      editFlag: !!plan,
      address: plan ? { ...plan, leaseDate: plan.leaseDate && formatMinute(plan.leaseDate) } : emptyPlan,
      known: planOrderList.map(({ id }) => id),
    });
    return true;
  }

  onChange(key: keyof PlanForm, value: string): void {
    this.set({ address: { ...this.state().address, [key]: value.trim() } });
  }

  getArea(codes: readonly Id[]): void {
    this.set({ address: { ...this.state().address, ...regionOf(codes) } });
  }

  setLeaseDate(time: Date): void {
    this.onChange('leaseDate', formatMinute(time));
  }

  /** The volume belongs to the first line; a plan that is changed keeps what it has of the others. */
  onChangeNum(volume: string): void {
    const [first, ...others] = this.state().tradeItems;
    if (first) this.set({ tradeItems: [{ ...first, skuNum: volume.trim() }, ...others] });
  }

  async save(tid: Id = ''): Promise<void> {
    const { address, tradeItems, settlementType, editFlag } = this.state();
    const hasVolume = settlementType === 'SETTLE_NEXT';
    if (!isComplete(address, tradeItems, hasVolume)) return;
    const plan = requestOf(address, tradeItems, hasVolume || editFlag) as PlanOrderRequest;
    const sent = editFlag
      ? await this.send(planOrderController.edit.ask(plan))
      : await this.sendOnce(() => planOrderController.create.ask({ ...plan, oid: String(tid) }), () => this.isThere(tid, plan));
    if (!sent) return;
    // Also back from another page: the plan must not be made again from here.
    this.whenOnTop(() => replaceWith('LeaseList', { tid, expressPushFlag: false }));
  }

  private async isThere(tid: Id, { leaseDate, contactPhone }: PlanOrderRequest): Promise<boolean> {
    const found = await this.read(requireController.findByOrder.ask(tid), { isOptional: true });
    const isNew = ({ id }: PlanOrderVO) => !this.state().known.some((one) => sameId(one, id));
    return !!found?.tradeVO?.planOrderList?.some((one) => isNew(one) && one.leaseDate === leaseDate && one.contactPhone === contactPhone);
  }
}
