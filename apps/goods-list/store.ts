import { withOther } from '../../api/goods/categories';
import { goodsSort, type GoodsBrandVO, type GoodsSort } from '../../api/goods/lists';
import { goodsInfoBaseController } from '../../api/goods/operations';
import type { GoodsInfo } from '../../api/goods/records';
import type { Id } from '../../api/client';
import type { GuestPurchase } from '../../api/purchase/records';
import { cache } from '../../core/cache';
import { config } from '../../core/config';
import type { ResponseEnvelope } from '../../core/fetch';
import { isDistributor, isLoginOrNotOpen } from '../../core/login-state';
import { msg } from '../../core/msg';
import { tipped } from '../../core/page';
import { goTo } from '../../core/pages';
import { Store } from '../../core/quorra';
import { storage } from '../../core/storage';
import { VAS } from '../../core/vas';
import { isShow } from '../../zokit/biz/evaluation';
import * as actor from './actor';
import { queryGoodsShowType, querySpu } from './webapi';

export interface GoodsListParams {
  cateId?: Id;
  queryString?: string;
  showGoBack?: boolean;
}

const tip = (text: string) => msg.emit('app:tip', text);

export class GoodsListStore extends Store<actor.GoodsListGoodsActor | actor.GoodsListActor> {
  /** Presses on the rows' add buttons: only the last one's answer may open the chooser. */
  private presses = 0;

  bindActor() {
    return [new actor.GoodsListGoodsActor(), new actor.GoodsListActor()];
  }

  init({ cateId, queryString, showGoBack }: GoodsListParams): Promise<void> {
    this.dispatch(actor.searchParams, { cateId: cateId || 0, queryString: queryString || '', showGoBack: !!showGoBack });
    // The list needs none of these, so it neither waits for them nor fails with them.
    if (cateId) {
      const props = goodsInfoBaseController.listByCateId(cateId);
      props.then((found) => this.dispatch(actor.propsLoaded, withOther(found ?? []))).catch(tipped);
    }
    isShow().then((shown) => this.dispatch(actor.isShowLoaded, shown)).catch(tipped);
    VAS.fetchIepInfo().then((info) => this.dispatch(actor.iepInfoLoaded, info)).catch(tipped);
    isDistributor();
    return this.open();
  }

  /** Asks how the shop lists its goods; the list itself starts with the answer. */
  async open(): Promise<void> {
    this.dispatch(actor.openingChanged, 'loading');
    const asked = queryGoodsShowType().catch(tipped);
    const guestPurchases = (await storage.getJson<GuestPurchase[]>(cache.PURCHASE_CACHE)) ?? [];
    const answer = await asked;
    if (answer?.code !== config.SUCCESS_CODE) {
      if (answer) tip(answer.message);
      this.dispatch(actor.openingChanged, 'failed');
      return;
    }
    const { goodsShowType, imageShowType } = answer.context;
    this.transaction(() => {
      this.dispatch(actor.displayLoaded, { goodsShowType, listView: imageShowType === 0 });
      this.dispatch(actor.guestPurchasesRead, guestPurchases);
      this.dispatch(actor.openingChanged, 'done');
    });
  }

  openShade(shade: actor.Shade): void {
    this.dispatch(actor.shadeChanged, shade);
  }

  closeShade(): void {
    this.dispatch(actor.shadeChanged, '');
  }

  setSort(sort: GoodsSort): void {
    this.dispatch(actor.sortChanged, sort);
  }

  /** Cheapest first; pressed again, dearest first. */
  sortByPrice(): void {
    this.setSort(this.state().sortType === goodsSort.priceUp ? goodsSort.priceDown : goodsSort.priceUp);
  }

  changeLayout(): void {
    this.dispatch(actor.changeLayout);
  }

  changeRetailVisible(visible: boolean): void {
    this.dispatch(actor.retailVisibleChanged, visible);
  }

  async querySpuAndOpenSpec(skuId: string): Promise<void> {
    if (!isLoginOrNotOpen()) {
      msg.emit('loginModal:toggleVisible', { callBack: () => goTo('GoodsDetail', { skuId }) });
      return;
    }
    const press = ++this.presses;
    const answer = await querySpu(skuId).catch(tipped);
    if (!answer || press !== this.presses) return;
    const { code, message, context } = answer;
    if (code !== config.SUCCESS_CODE) return tip(message);
    if (!context?.goodsInfos.length) return tip('该商品已失效,请刷新列表');
    this.transaction(() => {
      this.dispatch(actor.spuChosen, { ...context, skuId });
      this.dispatch(actor.retailVisibleChanged, true);
    });
  }

  handleDataReached({ code, message, context }: ResponseEnvelope<{ brands?: GoodsBrandVO[] } | null>): void {
    if (code !== config.SUCCESS_CODE) return tip(message);
    this.transaction(() => {
      this.dispatch(actor.rowsShown);
      // The brands of a narrowed list would leave no way back to the others.
      if (this.state().brandList) return;
      this.dispatch(actor.brandsLoaded, context?.brands ?? []);
      // Asked for when the page opened, and answered by now.
      this.dispatch(actor.isDistributorRead, isDistributor());
    });
  }

  handleFilterChange(filters: actor.GoodsFilters): void {
    this.dispatch(actor.filterChanged, filters);
  }

  changeShowShare(): void {
    this.dispatch(actor.shareToggled);
  }

  saveCheckedSku(sku: GoodsInfo): void {
    this.dispatch(actor.skuChecked, sku);
  }

  changeAddSelfShop(adds: boolean): void {
    this.dispatch(actor.addSelfShopChanged, adds);
  }

  toggleShareModal(): void {
    this.dispatch(actor.posterToggled);
  }
}
