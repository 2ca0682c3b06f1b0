import type { Id } from '../../api/client';
import { sameId } from '../../api/ids';
import { flashSaleController } from '../../api/marketing/operations';
import type { TradeCommitResultVO, TradeConfirmResponse } from '../../api/orders/answers';
import type { TradeCommitRequest } from '../../api/orders/requests';
import { config } from '../../core/config';
import { reasonOf } from '../../core/fetch';
import { replaceWith } from '../../core/pages';
import { Actor } from '../../core/quorra';
import { optional } from '../../core/visit';
import { ConfirmationActor } from '../../zokit/checkout/confirmation-actor';
import { ConfirmationStore } from '../../zokit/checkout/confirmation-store';
import type { StoreChoice } from '../../zokit/checkout/records';
import { turnAway } from '../../zokit/overlay/turn-away';

interface FlashSaleState {
  /** The goods ship free. */
  isPostage: boolean;
  /** Stores whose pictures are on their way. */
  uploading: readonly Id[];
}

class FlashSaleOrderConfirmActor extends Actor<FlashSaleState> {
  defaultState(): FlashSaleState {
    return { isPostage: false, uploading: [] };
  }
}

/** What the buyer has rushed for, which is the first line. */
function flashLine({ tradeConfirmItems: [store] }: TradeConfirmResponse): { flashSaleGoodsId: number; flashSaleGoodsNum: number } | undefined {
  const { isFlashSaleGoods, flashSaleGoodsId, num = 0 } = store?.tradeItems[0] ?? {};
  return isFlashSaleGoods && flashSaleGoodsId ? { flashSaleGoodsId, flashSaleGoodsNum: num } : undefined;
}

export class FlashSaleOrderConfirmStore extends ConfirmationStore<FlashSaleOrderConfirmActor> {
  protected readonly page = 'FlashSaleOrderConfirm';
  protected override readonly leadingBack = [];

  bindActor() {
    return [new ConfirmationActor(), new FlashSaleOrderConfirmActor()];
  }

  protected override purchaseRefused(text: string): void {
    void turnAway(this, { text, fn: () => replaceWith('PurchaseOrderWithoutBottom') });
  }

  protected override async purchaseShown(purchase: TradeConfirmResponse): Promise<void> {
    this.set({ isPostage: false });
    const line = flashLine(purchase);
    if (!line) return;
    const offer = await this.read(flashSaleController.getFlashSaleInfo.ask(line), optional);
    this.set({ isPostage: offer?.postage === 1 });
  }

  protected override hasFreeDelivery(): boolean {
    return this.state().isPostage;
  }

  private changeEnclosures(storeId: Id, change: (enclosures: StoreChoice['enclosures']) => StoreChoice['enclosures']): void {
    const { orderConfirm } = this.state();
    this.set({ orderConfirm: orderConfirm.map((choice) => (sameId(choice.storeId, storeId) ? { ...choice, enclosures: change(choice.enclosures) } : choice)) });
  }

  addImage({ image, storeId }: { image: string; storeId: Id }): void {
    this.changeEnclosures(storeId, (enclosures) => [...enclosures, { image, status: 'done' }]);
  }

  removeImage({ index, storeId }: { index: number; storeId: Id }): void {
    this.changeEnclosures(storeId, (enclosures) => enclosures.filter((_, place) => place !== index));
  }

  setUploading(storeId: Id, isUploading: boolean): void {
    const others = this.state().uploading.filter((id) => id !== storeId);
    this.set({ uploading: isUploading ? [...others, storeId] : others });
  }

  /** Whether the goods are still kept for the buyer. */
  protected override async refusal(): Promise<string | undefined> {
    const line = flashLine(this.state().purchase);
    if (!line) return undefined;
    const answer = await this.ask(flashSaleController.getFlashSaleGoodsQualifications.ask(line), { codes: 'all' });
    if (!answer) return '';
    if (answer.code !== config.SUCCESS_CODE) return reasonOf(answer);
    return answer.context ? undefined : '抢购失败！';
  }

  protected override completed(request: TradeCommitRequest): TradeCommitRequest {
    return { ...request, isFlashSaleGoods: true };
  }

  protected override ordersPlaced(results: readonly TradeCommitResultVO[]): Promise<void> {
    const line = flashLine(this.state().purchase);
    // The order is placed, whatever comes of this.
    if (line) void this.send(flashSaleController.delFlashSaleGoodsQualifications.ask(line), optional);
    return super.ordersPlaced(results);
  }
}
