import type { Id } from '../../api/client';
import {
  goodsSort,
  type EsGoodsInfoQueryRequest,
  type EsGoodsInfoResponse,
  type GoodsBrandVO,
  type GoodsCateVO,
  type GoodsSort,
} from '../../api/goods/lists';
import { marketingController } from '../../api/marketing/operations';
import type { MarketingVO } from '../../api/marketing/records';
import { purchaseBaseController } from '../../api/purchase/operations';
import type { PurchaseCalcMarketingResponse } from '../../api/purchase/records';
import { config } from '../../core/config';
import type { ResponseEnvelope } from '../../core/fetch';
import { isLoginOrNotOpen } from '../../core/login-state';
import { msg } from '../../core/msg';
import { tipped } from '../../core/page';
import { goTo } from '../../core/pages';
import { Actor, QL, Store } from '../../core/quorra';
import { isShow } from '../../zokit/biz/evaluation';
import { guestList, putSkuMarketingCache } from '../../zokit/biz/guest-purchase';
import { Confirm } from '../../zokit/overlay/dialog';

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

/** What can lie open over the list. */
export type Shade = '' | 'goodsSort' | 'goodsCate' | 'goodsBrand';

interface FilterState {
  tabName: Shade;
  sortType: GoodsSort;
  cateIds: readonly number[];
  brandIds: readonly number[];
  /** What there is to choose from: that of the whole promotion. */
  offered: { cates: readonly GoodsCateVO[]; brands: readonly GoodsBrandVO[] } | null;
  /** The shop shows evaluations. */
  isShow: boolean;
}

class PromotionFilterActor extends Actor<FilterState> {
  defaultState(): FilterState {
    return { tabName: '', sortType: goodsSort.default, cateIds: [], brandIds: [], offered: null, isShow: false };
  }
}

export const requestQL = QL('request', [
  'marketingId',
  'cateIds',
  'brandIds',
  'sortType',
  (marketingId: Id, cateIds: readonly number[], brandIds: readonly number[], sortFlag: GoodsSort): EsGoodsInfoQueryRequest => ({
    marketingId,
    cateIds: [...cateIds],
    brandIds: [...brandIds],
    sortFlag,
    cateAggFlag: true,
  }),
]);

const optional = { isOptional: true };

export class GoodsListPromotionStore extends Store<PromotionActor | PromotionFilterActor> {
  /** Only the progress that was asked for last counts. */
  private calcs = 0;

  bindActor() {
    return [new PromotionActor(), new PromotionFilterActor()];
  }

  init(marketingId: Id = 0): void {
    this.set({ marketingId });
    this.wait(isShow()).then((shown) => this.set({ isShow: shown }), tipped);
  }

  /** Takes each page of goods. */
  query({ code, message, context }: ResponseEnvelope<EsGoodsInfoResponse | null>): void {
    if (code !== config.SUCCESS_CODE) {
      this.whenOnTop(() => Confirm({ text: message, okFn: () => goTo('Main') }));
      return;
    }
    // Those of a narrowed list would leave no way back to the others.
    if (!this.state().offered) this.set({ offered: { cates: context?.cateList ?? [], brands: context?.brands ?? [] } });
    void this.getMarketingById();
    void this.calcMarketing();
  }

  private async getMarketingById(): Promise<void> {
    const marketing = await this.read(marketingController.getMarketingById.ask(this.state().marketingId), optional);
    if (marketing) this.set({ marketing });
  }

  async calcMarketing(): Promise<void> {
    const { marketingId } = this.state();
    const turn = ++this.calcs;
    const calc = await this.read(isLoginOrNotOpen() ? purchaseBaseController.calcMarketingByMarketingId.ask(marketingId) : calcForGuest(marketingId), optional);
    if (calc && turn === this.calcs) this.set({ calc });
  }

  /** The purchase list has taken another number of a SKU. */
  async changeGoodsNum(goodsInfoId: string, count: number): Promise<void> {
    // An answer that is on its way knows of an older number.
    this.calcs += 1;
    if (count) await this.modifyGoodsMarketing(goodsInfoId);
    await this.calcMarketing();
  }

  /** Has the SKU ordered with this promotion rather than another one. */
  private async modifyGoodsMarketing(goodsInfoId: string): Promise<void> {
    const { marketingId } = this.state();
    if (isLoginOrNotOpen()) await this.send(purchaseBaseController.modifyGoodsMarketing.ask(goodsInfoId, marketingId));
    else if (!(await putSkuMarketingCache(goodsInfoId, marketingId))) msg.emit('app:tip', '操作失败');
  }

  openShade(tabName: Shade): void {
    this.set({ tabName });
  }

  closeShade(): void {
    this.set({ tabName: '' });
  }

  setSort(sortType: GoodsSort): void {
    this.set({ sortType, tabName: '' });
  }

  okCates(cateIds: readonly number[]): void {
    this.set({ cateIds, tabName: '' });
  }

  okBrands(brandIds: readonly number[]): void {
    this.set({ brandIds, tabName: '' });
  }

  clearFilters(): void {
    this.set({ cateIds: [], brandIds: [] });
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
