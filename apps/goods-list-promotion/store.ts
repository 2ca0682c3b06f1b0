import type { Id } from '../../api/client';
import type { EsGoodsInfoQueryRequest, EsGoodsInfoResponse } from '../../api/goods/lists';
import { marketingController } from '../../api/marketing/operations';
import type { MarketingVO } from '../../api/marketing/records';
import { purchaseBaseController } from '../../api/purchase/operations';
import type { PurchaseCalcMarketingResponse } from '../../api/purchase/records';
import { config } from '../../core/config';
import { reasonOf, type ResponseEnvelope } from '../../core/fetch';
import { latest } from '../../core/latest';
import { isLoginOrNotOpen } from '../../core/login-state';
import { msg, tip } from '../../core/msg';
import { goTo } from '../../core/pages';
import { Actor, QL } from '../../core/quorra';
import { optional, untold } from '../../core/visit';
import { guestList, guestListMerged, putSkuMarketingCache } from '../../zokit/biz/guest-purchase';
import { SaleGoodsActor, saleFiltersQL, SaleGoodsStore, type SaleFilterFields } from '../../zokit/goods-list/sale-store';
import { turnAway } from '../../zokit/overlay/turn-away';

interface PromotionState {
  marketingId: Id;
  /** Null, as the next one, until it has loaded. */
  marketing: MarketingVO | null;
  /** How far the purchase list is with the promotion. */
  calc: PurchaseCalcMarketingResponse | null;
  giftShow: boolean;
}

class PromotionActor extends Actor<PromotionState> {
  defaultState(): PromotionState {
    return { marketingId: 0, marketing: null, calc: null, giftShow: false };
  }
}

export const requestQL = QL('request', [
  'marketingId',
  saleFiltersQL,
  (marketingId: Id, filters: SaleFilterFields): EsGoodsInfoQueryRequest => ({ marketingId, ...filters, cateAggFlag: true }),
]);

export class GoodsListPromotionStore extends SaleGoodsStore<PromotionActor> {
  /** Only the progress that was asked for last counts. */
  private readonly calcs = latest();
  private isLoading = false;
  private isRefused = false;

  bindActor() {
    return [new SaleGoodsActor(), new PromotionActor()];
  }

  init(marketingId: Id = 0): void {
    this.set({ marketingId });
    this.loadTerms();
    void this.loadPromotion();
  }

  /** Loads what isn't there yet. */
  private async loadPromotion(): Promise<void> {
    if (this.isLoading) return;
    this.isLoading = true;
    const { marketing, calc } = this.state();
    await Promise.all([marketing || this.getMarketingById(), calc || this.calcMarketing()]);
    this.isLoading = false;
  }

  /** Takes each page of goods. */
  query(answer: ResponseEnvelope<EsGoodsInfoResponse | null>): void {
    if (answer.code !== config.SUCCESS_CODE) return this.turnAway(answer);
    this.takeOffered(answer.context);
    // Without it nothing can be put on the purchase list here.
    void this.loadPromotion();
  }

  private async getMarketingById(): Promise<void> {
    const answer = await this.ask(marketingController.getMarketingById.ask(this.state().marketingId), untold);
    if (answer && answer.code !== config.SUCCESS_CODE) this.turnAway(answer);
    else if (answer?.context) this.set({ marketing: answer.context });
  }

  /** The goods and the promotion itself may both be refused. */
  private turnAway(refusal: ResponseEnvelope): void {
    if (this.isRefused) return;
    this.isRefused = true;
    void turnAway(this, { text: reasonOf(refusal), fn: () => goTo('Main') });
  }

  async calcMarketing(): Promise<void> {
    const { marketingId } = this.state();
    const isLast = this.calcs();
    if (isLoginOrNotOpen()) await this.wait(guestListMerged());
    const calc = await this.read(isLoginOrNotOpen() ? purchaseBaseController.calcMarketingByMarketingId.ask(marketingId) : calcForGuest(marketingId), optional);
    if (calc && isLast()) this.set({ calc });
  }

  /** The purchase list has taken another number of a SKU. */
  async changeGoodsNum(goodsInfoId: string, count: number): Promise<void> {
    // An answer that is on its way knows of an older number.
    this.calcs();
    if (count) await this.modifyGoodsMarketing(goodsInfoId);
    await this.calcMarketing();
  }

  /** Has the SKU ordered with this promotion rather than another one. */
  private async modifyGoodsMarketing(goodsInfoId: string): Promise<void> {
    const { marketingId } = this.state();
    if (isLoginOrNotOpen()) await this.send(purchaseBaseController.modifyGoodsMarketing.ask(goodsInfoId, marketingId));
    else if (!(await putSkuMarketingCache(goodsInfoId, marketingId))) return tip('操作失败');
    // The buyer may have gone on to the list meanwhile.
    msg.emit('purchase:refresh');
  }

  showGifts(): void {
    this.set({ giftShow: true });
  }

  closeGifts(): void {
    this.set({ giftShow: false });
  }
}

async function calcForGuest(marketingId: Id) {
  const { lines, marketings } = await guestList();
  const goodsInfoIds = lines.map((line) => String(line.goodsInfoId));
  const request = { goodsInfoDTOList: [...lines], goodsInfoIds, goodsMarketingDTOList: [...marketings] };
  return purchaseBaseController.calcMarketingByMarketingIdFront.ask(marketingId, request);
}
