import type { Id } from '../../api/client';
import { regionOf } from '../../api/customers/rules';
import { goodsInfoBaseController } from '../../api/goods/operations';
import { sameId } from '../../api/ids';
import type { PlanLine } from '../../api/orders/projects';
import type { TradeVO } from '../../api/orders/records';
import { planOrderController, requireController } from '../../api/plans/operations';
import type { PlanOrderRequest } from '../../api/plans/records';
import { findShopTime } from '../../core/ask-shop-time';
import { add } from '../../core/money';
import { once } from '../../core/once';
import { replaceWith } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';
import { formatMinute } from '../../core/util';
import { hasRegionNames } from '../../zokit/form/area/region-names';
import { isFiled } from '../../zokit/form/filed';
import { emptyPlan, isAbout, isComplete, requestOf, type PlanForm } from './form';

interface LeaseAddState {
  /** What is leased: the line of the order that is due, or all that a changed plan has. `skuNum` is how much of it. The first one shows. */
  tradeItems: readonly PlanLine[];
  settlementType: TradeVO['settlementType'];
  /** Most that the plan can take of the first line, as far as the back-end has told. */
  limit: number;
  /** A plan is changed, not added. */
  editFlag: boolean;
  /** The supplier has looked at the plan meanwhile: nothing can be changed any more. */
  isChecked: boolean;
  address: PlanForm;
}

class LeaseAddActor extends Actor<LeaseAddState> {
  defaultState(): LeaseAddState {
    return { tradeItems: [], settlementType: undefined, limit: 0, editFlag: false, isChecked: false, address: emptyPlan };
  }
}

export class LeaseAddStore extends Store<LeaseAddActor> {
  private tid: Id = '';
  private readonly file = once(this, {
    list: async (ask) => {
      const found = await ask(() => requireController.findByOrder.ask(this.tid));
      return found && (found.context?.tradeVO?.planOrderList ?? []);
    },
    isIt: isAbout,
    idOf: ({ id }) => id,
  });

  bindActor() {
    return [new LeaseAddActor()];
  }

  /** False: something that the form can't do without is missing. */
  async init(tid: Id = '', planId?: Id): Promise<boolean> {
    this.tid = tid;
    const planRead = planId ? this.read(planOrderController.findById.ask(planId)) : undefined;
    const order = (await this.read(requireController.findByOrder.ask(tid)))?.tradeVO;
    const plan = await planRead;
    if (!order || plan === null) return false;
    if (plan && plan.requireStatus !== 'WAIT_CHECK') {
      this.set({ isChecked: true });
      return true;
    }

    const { tradeItems = [], settlementType } = order;
    const itemOf = (skuId?: string) => tradeItems.find((item) => sameId(item.skuId, skuId));
    // Of what a plan has already, the order may have nothing left.
    const lines: readonly PlanLine[] = plan
      ? (plan.requireSkuItemList ?? []).map((line) => ({ pic: line.image, skuName: line.goodsInfoName, ...line, ...itemOf(line.skuId), num: line.num, skuNum: line.num }))
      : tradeItems.slice(0, 1);
    const [first] = lines;
    if (!first) return true;
    const [goods] = await Promise.all([
      this.read(goodsInfoBaseController.listByIds.ask({ goodsInfoIds: lines.flatMap(({ skuId }) => skuId ?? []) })),
      findShopTime(),
    ]);
    if (!goods) return false;
    this.set({
      tradeItems: lines.map((line) => ({ ...line, leaseGoodsType: goods.goodsInfos?.find(({ goodsInfoId }) => sameId(goodsInfoId, line.skuId))?.leaseGoodsType })),
      settlementType,
      limit: add(itemOf(first.skuId)?.num, first.skuNum),
      editFlag: !!plan,
      address: plan ? { ...plan, leaseDate: plan.leaseDate && formatMinute(plan.leaseDate) } : emptyPlan,
    });
    return true;
  }

  onChange(key: keyof PlanForm, value: string): void {
    this.set({ address: { ...this.state().address, [key]: value } });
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

  async save(): Promise<void> {
    const { tid } = this;
    const { address, tradeItems, settlementType, editFlag } = this.state();
    const hasVolume = settlementType === 'SETTLE_NEXT';
    if (!isComplete(address, tradeItems, hasVolume) || !(await hasRegionNames())) return;
    const plan = requestOf(address, tradeItems, hasVolume || editFlag) as PlanOrderRequest;
    const sent = editFlag
      ? await this.send(planOrderController.edit.ask(plan))
      : await this.file(plan, () => planOrderController.create.ask({ ...plan, oid: String(tid) }));
    if (!isFiled(this, sent, '计划单提交成功！')) return;
    // Also back from another page: the plan must not be made again from here.
    this.whenOnTop(() => replaceWith('LeaseList', { tid, expressPushFlag: false }));
  }
}
