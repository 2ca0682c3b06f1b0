import { withOther } from '../../api/goods/categories';
import type { Id } from '../../api/client';
import { goodsSort, type GoodsBrandVO, type GoodsSort } from '../../api/goods/lists';
import { goodsBaseController, goodsInfoBaseController } from '../../api/goods/operations';
import type { GoodsInfo } from '../../api/goods/records';
import { configController } from '../../api/system/operations';
import { config } from '../../core/config';
import type { ResponseEnvelope } from '../../core/fetch';
import { isLoginOrNotOpen } from '../../core/login-state';
import { msg } from '../../core/msg';
import { tipped } from '../../core/page';
import { goTo, type PageParams } from '../../core/pages';
import { Actor, Store } from '../../core/quorra';
import { VAS } from '../../core/vas';
import { isShow } from '../../zokit/biz/evaluation';
import type { ChooseInput } from '../../zokit/goods-choose/records';
import type { IepInfo } from '../../zokit/goods-choose/retail-offer';
import { clearedFilters, noFilters, type GoodsFilters } from '../../zokit/goods-list/filters';

interface DisplayState {
  /** Small pictures, one goods to a line; else big ones, two to a line. */
  listView: boolean;
  /** 0: a row for each SKU, else for each goods. Null until the shop has told. */
  goodsShowType: number | null;
  /** The shop shows evaluations. */
  isShow: boolean;
  iepInfo: IepInfo;
  /** The spec chooser is open, for `chosenSpu`. */
  retailVisible: boolean;
  chosenSpu: ChooseInput;
  /** The share sheet is open, for `checkedSku`. */
  showShare: boolean;
  checkedSku: GoodsInfo | null;
}

/** How the goods show, and what is open for one of them. */
class GoodsListGoodsActor extends Actor<DisplayState> {
  defaultState(): DisplayState {
    return {
      listView: true,
      goodsShowType: null,
      isShow: false,
      iepInfo: {},
      retailVisible: false,
      chosenSpu: {},
      showShare: false,
      checkedSku: null,
    };
  }
}

/** What can lie open over the list. */
export type Shade = '' | 'goodsSort' | 'goodsFilter';

interface QueryState {
  /** 0 stands for all categories. */
  cateId: Id;
  queryString: string;
  tabName: Shade;
  sortType: GoodsSort;
  filters: GoodsFilters;
  /** Offered by the drawer; null until an answer has named them. */
  brandList: readonly GoodsBrandVO[] | null;
}

/** Which goods are asked for. */
class GoodsListActor extends Actor<QueryState> {
  defaultState(): QueryState {
    return { cateId: 0, queryString: '', tabName: '', sortType: goodsSort.default, filters: noFilters, brandList: null };
  }
}

const tip = (text: string) => msg.emit('app:tip', text);

export class GoodsListStore extends Store<GoodsListGoodsActor | GoodsListActor> {
  /** Presses on the rows' add buttons: only the last one's answer may open the chooser. */
  private presses = 0;

  bindActor() {
    return [new GoodsListGoodsActor(), new GoodsListActor()];
  }

  /** Asks how the shop lists its goods; the list itself starts with the answer. */
  async init({ cateId = 0, queryString = '' }: Partial<PageParams['GoodsListWithoutBottom']>) {
    this.set({ cateId, queryString: String(queryString) });
    // The list needs none of these, so it neither waits for them nor fails with them.
    this.loadProps(cateId).catch(tipped);
    this.wait(isShow()).then((shown) => this.set({ isShow: shown }), tipped);
    this.wait(VAS.fetchIepInfo()).then((iepInfo) => this.set({ iepInfo }), tipped);
    // What the buyer has chosen since stays, whoever has logged in.
    if (this.state().goodsShowType !== null) return;
    const display = await this.read(configController.listConfigs.ask());
    if (!display) return false;
    this.set({ goodsShowType: display.goodsShowType, listView: display.imageShowType === 0 });
  }

  private async loadProps(cateId: Id): Promise<void> {
    if (!cateId || this.state().filters.goodsProps.length) return;
    const props = await this.read(goodsInfoBaseController.listByCateId.ask(cateId), { isOptional: true });
    if (props) this.set({ filters: { ...this.state().filters, goodsProps: withOther(props) } });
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

  changeLayout(): void {
    this.set({ listView: !this.state().listView });
  }

  changeRetailVisible(retailVisible: boolean): void {
    this.set({ retailVisible });
  }

  async querySpuAndOpenSpec(skuId: string): Promise<void> {
    if (!isLoginOrNotOpen()) {
      msg.emit('loginModal:toggleVisible', { callBack: () => goTo('GoodsDetail', { skuId }) });
      return;
    }
    const press = ++this.presses;
    const detail = await this.read(goodsBaseController.detail.ask(skuId));
    if (!detail || press !== this.presses) return;
    if (!detail.goodsInfos?.length) return tip('该商品已失效,请刷新列表');
    this.ifOnTop(() => this.set({ chosenSpu: { ...detail, skuId }, retailVisible: true }));
  }

  handleDataReached({ code, message, context }: ResponseEnvelope<{ brands?: GoodsBrandVO[] } | null>): void {
    if (code !== config.SUCCESS_CODE) return tip(message);
    // The brands of a narrowed list would leave no way back to the others.
    if (!this.state().brandList) this.set({ brandList: context?.brands ?? [] });
  }

  handleFilterChange(filters: GoodsFilters): void {
    this.set({ filters, tabName: '' });
  }

  clearFilters(): void {
    this.set({ filters: clearedFilters(this.state().filters) });
  }

  /** Opens the share sheet for a SKU. */
  saveCheckedSku(checkedSku: GoodsInfo): void {
    this.set({ checkedSku, showShare: true });
  }

  closeShare(): void {
    this.set({ showShare: false });
  }
}
