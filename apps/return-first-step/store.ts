import type { Id } from '../../api/client';
import type { TradeItem, TradeMarketing } from '../../api/orders/records';
import { returnOrderBaseController, returnOrderController } from '../../api/returns/operations';
import type { ReturnOrderVO, SnapshotLine } from '../../api/returns/records';
import { giftsToReturn, refundShare, returnableLines } from '../../api/returns/rules';
import { goTo, replaceWith } from '../../core/pages';
import { Actor, QL, Store } from '../../core/quorra';
import { Alert } from '../../zokit/overlay/dialog';

interface PickState {
  tid: Id;
  /** What can go back. */
  skus: readonly SnapshotLine[];
  gifts: readonly (TradeItem & { giftChecked?: boolean })[];
  tradeMarketings: readonly TradeMarketing[];
  /** All lines as they were bought. */
  originTradeItems: readonly TradeItem[];
  /** Completed returns of the order. */
  returnOrderList: readonly ReturnOrderVO[];
}

class ReturnGoodsActor extends Actor<PickState> {
  defaultState(): PickState {
    return { tid: '', skus: [], gifts: [], tradeMarketings: [], originTradeItems: [], returnOrderList: [] };
  }
}

/** Some of the goods can no longer go back. */
const NOT_RETURNABLE = 'K-050001';

const chosenIn = (skus: readonly SnapshotLine[]): SnapshotLine[] => skus.filter(({ skuChecked }) => skuChecked);

export const checkedAllQL = QL('checkedAll', ['skus', (skus: readonly SnapshotLine[]) => chosenIn(skus).length === skus.length]);
/** Something is chosen, and of everything chosen at least one piece. */
export const canGoOnQL = QL('canGoOn', [
  'skus',
  (skus: readonly SnapshotLine[]) => chosenIn(skus).length > 0 && chosenIn(skus).every(({ num }) => num > 0),
]);
export const refundQL = QL('refund', ['skus', refundShare]);

export class ReturnGoodsStore extends Store<ReturnGoodsActor> {
  bindActor() {
    return [new ReturnGoodsActor()];
  }

  async init(tid: Id = ''): Promise<boolean> {
    const [order, returns] = await Promise.all([
      this.read(returnOrderBaseController.tradeDetails.ask(tid)),
      this.ask(returnOrderBaseController.findCompletedByTid.ask(tid)),
    ]);
    if (!order || !returns) return false;
    // Links may name any order.
    if ((order.tradeState?.flowState || 'COMPLETED') !== 'COMPLETED') this.whenOnTop(() => replaceWith('RefundFirstStep', { tid }));
    const { tradeItems = [], gifts = [], tradeMarketings = [] } = order;
    this.set({
      tid,
      skus: returnableLines(tradeItems),
      gifts: gifts.flatMap((gift) => (Number(gift.canReturnNum) ? { ...gift, num: 0 } : [])),
      tradeMarketings,
      originTradeItems: tradeItems,
      returnOrderList: returns.context ?? [],
    });
    return true;
  }

  checkAll(skuChecked: boolean): void {
    this.choose(this.state().skus.map((sku) => ({ ...sku, skuChecked })));
  }

  checkOne(skuId: string, skuChecked: boolean): void {
    this.change(skuId, { skuChecked });
  }

  changeNum(skuId: string, num: number): void {
    this.change(skuId, { num });
  }

  private change(skuId: string, fields: Partial<SnapshotLine>): void {
    this.choose(this.state().skus.map((sku) => (sku.skuId === skuId ? { ...sku, ...fields } : sku)));
  }

  /** The choice decides which gifts go back too. */
  private choose(skus: readonly SnapshotLine[]): void {
    const { gifts, tradeMarketings: marketings, originTradeItems: lines, returnOrderList: returns } = this.state();
    this.set({ skus, gifts: giftsToReturn(gifts, { marketings, lines, returns, chosen: chosenIn(skus) }) });
  }

  /** Leaves the choice with the back-end, where the next page finds it. */
  async returnSkuSecond(): Promise<void> {
    const { tid, skus } = this.state();
    const { price: totalPrice, points: applyPoints } = refundShare(skus);
    const snapshot = { tid: String(tid), returnItems: chosenIn(skus), returnPrice: { totalPrice }, returnPoints: { applyPoints } };
    const answer = await this.send(returnOrderController.transfer.ask(snapshot), { codes: [NOT_RETURNABLE] });
    if (!answer) return;
    this.ifOnTop(() => {
      if (answer.code === NOT_RETURNABLE) Alert({ text: '存在不可退商品', fn: () => void this.init(tid) });
      else goTo('ReturnSecond', { tid });
    });
  }
}
