import type { Id } from '../../api/client';
import { sameId } from '../../api/ids';
import type { TradeItem } from '../../api/orders/records';
import { returnOrderBaseController, returnOrderController } from '../../api/returns/operations';
import type { ReturnApplyRequest } from '../../api/returns/records';
import { attachmentTexts, choices, refundShare } from '../../api/returns/rules';
import { tip } from '../../core/msg';
import { isThere, once } from '../../core/once';
import { goTo, replaceWith } from '../../core/pages';
import { Actor } from '../../core/quorra';
import { FormRegexUtil } from '../../core/valid';
import { optional, type AskOptions } from '../../core/visit';
import { AttachedActor, AttachedStore } from '../form/attached-store';
import type { RadioOption } from '../form/radio';

interface ApplyState {
  tid: Id;
  /** Goods go back, not only money. */
  isReturn: boolean;
  skus: readonly TradeItem[];
  totalPrice: number;
  tradePoints: number;
  returnReasonList: readonly RadioOption<string>[];
  /** Only for goods. */
  returnWayList: readonly RadioOption<string>[];
  /** Ids; the first one of a list may be "0". */
  selectedReturnReason: string;
  selectedReturnWay: string;
  description: string;
}

class ReturnApplyActor extends Actor<ApplyState> {
  defaultState(): ApplyState {
    return {
      tid: '',
      isReturn: false,
      skus: [],
      totalPrice: 0,
      tradePoints: 0,
      returnReasonList: [],
      returnWayList: [],
      selectedReturnReason: '',
      selectedReturnWay: '',
      description: '',
    };
  }
}

/** An application for a return: why, how and what for. Its goods are known before. */
export class ReturnApplyStore extends AttachedStore<ReturnApplyActor> {
  private readonly apply = once(this, {
    list: async (ask) => {
      const found = await ask(() => returnOrderBaseController.findByTid.ask(this.state().tid));
      return found && (found.context ?? []);
    },
    isIt: ({ returnFlowState, returnReason = {}, description }, sent: ReturnApplyRequest) =>
      returnFlowState !== 'VOID' && description === sent.description && Object.keys(sent.returnReason).every((reason) => reason in returnReason),
    idOf: ({ id }) => id,
  });

  bindActor() {
    return [new AttachedActor(), new ReturnApplyActor()];
  }

  /** Of money alone, for an order that isn't completed. */
  async init(tid: Id = '', options?: AskOptions): Promise<boolean> {
    const [order, reasons] = await Promise.all([
      this.read(returnOrderBaseController.tradeDetails.ask(tid), options),
      this.read(returnOrderBaseController.findReturnReason.ask(), options),
    ]);
    if (!order || !reasons) return false;
    // Its goods have to go back.
    if (order.tradeState?.flowState === 'COMPLETED') this.whenOnTop(() => replaceWith('ReturnFirstStep', { tid }));
    this.set({
      tid,
      skus: order.tradeItems ?? [],
      totalPrice: order.tradePrice?.totalPrice ?? 0,
      tradePoints: order.tradePrice?.points ?? 0,
      returnReasonList: choices(reasons),
    });
    return true;
  }

  /** Of the goods that the buyer has picked last, unless that was for another order, as in a second window. */
  async initApplyPage(order?: Id): Promise<boolean> {
    const [reasons, ways, snapshot] = await Promise.all([
      this.read(returnOrderBaseController.findReturnReason.ask()),
      this.read(returnOrderBaseController.findReturnWay.ask()),
      this.read(returnOrderController.transferByUser.ask()),
    ]);
    if (!reasons || !ways || !snapshot) return false;
    const { tid, returnItems: skus = [], returnPrice, returnPoints } = snapshot;
    if (order && !sameId(order, tid)) {
      this.whenOnTop(() => {
        tip('退货商品已变更，请重新选择');
        replaceWith('ReturnFirstStep', { tid: order });
      });
      return false;
    }
    // What the buyer has seen there, however much the lines tell by now.
    const { price, points } = refundShare(skus);
    const [totalPrice, tradePoints] = [returnPrice?.totalPrice ?? price, returnPoints?.applyPoints ?? points];
    this.set({ tid, isReturn: true, skus, totalPrice, tradePoints, returnReasonList: choices(reasons), returnWayList: choices(ways) });
    return true;
  }

  changeReturnReason(selectedReturnReason: string): void {
    this.set({ selectedReturnReason });
  }

  changeReturnType(selectedReturnWay: string): void {
    this.set({ selectedReturnWay });
  }

  changeReturnRemark(description: string): void {
    this.set({ description });
  }

  async applyReturns(): Promise<void> {
    const { tid, isReturn, skus, totalPrice, selectedReturnReason: reason, selectedReturnWay: way, images } = this.state();
    const description = this.state().description.trim();
    const isComplete =
      FormRegexUtil(reason, '退货原因', { required: true }) &&
      (!isReturn || FormRegexUtil(skus.length, '退货数量', { required: true })) &&
      (!isReturn || FormRegexUtil(way, '退货方式', { required: true })) &&
      FormRegexUtil(description, '退货说明', { required: true, minLength: 1, maxLength: 100 });
    if (!isComplete) return;

    const request: ReturnApplyRequest = {
      tid: String(tid),
      returnReason: { [reason]: 0 },
      ...(isReturn && { returnWay: { [way]: 0 } }),
      images: attachmentTexts(images),
      description,
      returnItems: [...skus],
      returnPrice: { applyStatus: false, applyPrice: 0, totalPrice },
    };
    const sent = await this.apply(request, () => returnOrderController[isReturn ? 'create' : 'createRefund'].ask(request));
    if (!isThere(sent)) {
      // With each delivery less money is due without the goods: the next press asks for what is left.
      if (sent.outcome === 'refused' && !isReturn) await this.init(tid, optional);
      return;
    }
    // The first application can be withdrawn there, and this one made on the way back.
    if (sent.outcome === 'found' && sent.isOther) return this.ifOnTop(() => goTo('ReturnDetail', { rid: sent.record.id }));
    const rid = sent.outcome === 'found' ? sent.record.id : sent.context;
    tip('新增退单成功');
    // A shop may say no more than yes.
    this.ifOnTop(() => (rid ? goTo('ApplySuccess', { rid }) : replaceWith('RefundList')));
  }
}
