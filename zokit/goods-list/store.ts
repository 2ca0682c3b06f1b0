import type { GoodsSpuDetail } from '../../api/goods/detail';
import type { GoodsInfo } from '../../api/goods/records';
import { configController } from '../../api/system/operations';
import type { GoodsDisplayConfigGetResponse } from '../../api/system/records';
import { cache } from '../../core/cache';
import type { ResponseEnvelope } from '../../core/fetch';
import { latest } from '../../core/latest';
import { tip } from '../../core/msg';
import { tipped } from '../../core/page';
import { Actor, type AnyActor, SharedStore } from '../../core/quorra';
import { storage } from '../../core/storage';
import { VAS } from '../../core/vas';
import { isShow } from '../biz/evaluation';
import type { ChooseInput } from '../goods-choose/records';
import type { IepInfo } from '../goods-choose/retail-offer';

export interface GoodsListPageState {
  /** Small pictures, one goods to a line; else big ones, two to a line. */
  listView: boolean;
  /** 0: a row for each SKU, else for each goods. Null until the shop has told. */
  goodsShowType: number | null;
  /** The shop shows evaluations. */
  isShow: boolean;
  iepInfo: IepInfo;
  /** A spec chooser is open, for `chosenSpu`. */
  specVisible: boolean;
  chosenSpu: ChooseInput;
  /** The share sheet is open, for `checkedSku`. */
  showShare: boolean;
  checkedSku: GoodsInfo | null;
}

/** How a page's goods show, and what is open for one of them. */
export class GoodsListPageActor extends Actor<GoodsListPageState> {
  defaultState(): GoodsListPageState {
    return {
      listView: true,
      goodsShowType: null,
      isShow: false,
      iepInfo: {},
      specVisible: false,
      chosenSpu: {},
      showShare: false,
      checkedSku: null,
    };
  }
}

/** What pages with a list of goods load and do alike, beside their request. */
export abstract class GoodsListPageStore<A extends AnyActor = never> extends SharedStore<GoodsListPageActor, A> {
  /** Presses on the rows' add buttons: only the last one's answer may open the chooser. */
  private readonly presses = latest();

  /** What rows show beside their goods. They neither wait for it nor fail with it. */
  protected loadTerms(): void {
    this.wait(isShow()).then((shown) => this.common.set({ isShow: shown }), tipped);
    this.wait(VAS.fetchIepInfo()).then((iepInfo) => this.common.set({ iepInfo }), tipped);
  }

  /**
   * Asks how the shop lists its goods; the list itself starts with the answer. From the second time on it starts at once,
   * the way the shop told last time.
   */
  protected async loadDisplay(): Promise<boolean> {
    // What the buyer has chosen since stays, whoever has logged in.
    if (this.common.state().goodsShowType !== null) return true;
    const kept = await this.wait(storage.getJson<GoodsDisplayConfigGetResponse>(cache.GOODS_DISPLAY));
    const told = this.read(configController.listConfigs.ask(), { isOptional: !!kept });
    // A forgotten write only costs the next list a wait.
    void told.then((display) => display && storage.setJson(cache.GOODS_DISPLAY, display).catch(() => undefined));
    const display = kept ?? (await told);
    if (!display) return false;
    this.common.set({ goodsShowType: display.goodsShowType, listView: display.imageShowType === 0 });
    return true;
  }

  changeLayout(): void {
    this.common.set({ listView: !this.common.state().listView });
  }

  /** Opens the chooser for a goods with all its SKUs, on one of them. */
  protected async chooseSpec(skuId: string, request: Promise<ResponseEnvelope<GoodsSpuDetail>>): Promise<void> {
    const isLast = this.presses();
    const detail = await this.read(request);
    if (!detail || !isLast()) return;
    if (!detail.goodsInfos?.length) return tip('该商品已失效,请刷新列表');
    this.ifOnTop(() => this.common.set({ chosenSpu: { ...detail, skuId }, specVisible: true }));
  }

  changeSpecVisible(specVisible: boolean): void {
    this.common.set({ specVisible });
  }

  /** Opens the share sheet for a SKU. */
  saveCheckedSku(checkedSku: GoodsInfo): void {
    this.common.set({ checkedSku, showShare: true });
  }

  closeShare(): void {
    this.common.set({ showShare: false });
  }
}
