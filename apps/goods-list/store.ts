import { withOther } from '../../api/goods/categories';
import type { Id } from '../../api/client';
import { goodsSort, type GoodsBrandVO, type GoodsSort } from '../../api/goods/lists';
import { goodsBaseController, goodsInfoBaseController } from '../../api/goods/operations';
import { config } from '../../core/config';
import type { ResponseEnvelope } from '../../core/fetch';
import { isLoginOrNotOpen } from '../../core/login-state';
import { msg } from '../../core/msg';
import { tipped } from '../../core/page';
import { goTo, type PageParams } from '../../core/pages';
import { Actor } from '../../core/quorra';
import { clearedFilters, noFilters, type GoodsFilters } from '../../zokit/goods-list/filters';
import { GoodsListPageActor, GoodsListPageStore } from '../../zokit/goods-list/store';
import { tellRefusal } from '../../zokit/list/paged-rows';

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

export class GoodsListStore extends GoodsListPageStore<GoodsListActor> {
  bindActor() {
    return [new GoodsListPageActor(), new GoodsListActor()];
  }

  async init({ cateId = 0, queryString = '' }: Partial<PageParams['GoodsListWithoutBottom']>): Promise<boolean> {
    this.set({ cateId, queryString: String(queryString) });
    this.loadProps(cateId).catch(tipped);
    this.loadTerms();
    return this.loadDisplay();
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

  async querySpuAndOpenSpec(skuId: string): Promise<void> {
    if (isLoginOrNotOpen()) await this.chooseSpec(skuId, goodsBaseController.detail.ask(skuId));
    else msg.emit('loginModal:toggleVisible', { callBack: () => goTo('GoodsDetail', { skuId }) });
  }

  handleDataReached(answer: ResponseEnvelope<{ brands?: GoodsBrandVO[] } | null>): void {
    if (answer.code !== config.SUCCESS_CODE) return tellRefusal(answer);
    // The brands of a narrowed list would leave no way back to the others.
    if (!this.state().brandList) this.set({ brandList: answer.context?.brands ?? [] });
  }

  handleFilterChange(filters: GoodsFilters): void {
    this.set({ filters, tabName: '' });
  }

  clearFilters(): void {
    this.set({ filters: clearedFilters(this.state().filters) });
  }
}
