import type { Id } from '../../api/client';
import { withOther } from '../../api/goods/categories';
import { goodsSort, type EsGoodsInfoQueryRequest, type GoodsBrandVO, type GoodsSort } from '../../api/goods/lists';
import { goodsInfoBaseController } from '../../api/goods/operations';
import { config } from '../../core/config';
import type { ResponseEnvelope } from '../../core/fetch';
import { tipped } from '../../core/page';
import { plainText } from '../../core/plain-text';
import { Actor, type AnyActor, QL, type Store } from '../../core/quorra';
import { optional } from '../../core/visit';
import { tellRefusal } from '../list/paged-rows';
import { clearedFilters, mallFilterFields, noFilters, type GoodsFilters } from './filters';
import { sortFlag } from './sorts';
import { GoodsListPageStore, type GoodsListPageActor } from './store';

/** What can lie open over the list. */
export type MallShade = '' | 'goodsCate' | 'goodsSort' | 'goodsFilter';

interface MallGoodsState {
  /** 0 stands for all categories. */
  cateId: Id;
  /** Where the page has named or offered one. */
  cateName: string;
  queryString: string;
  tabName: MallShade;
  sortType: GoodsSort;
  filters: GoodsFilters;
  /** Offered by the drawer; null until an answer has named them. */
  brandList: readonly GoodsBrandVO[] | null;
}

/** What a page is opened for. */
interface GoodsAsked {
  cateId?: Id;
  cateName?: string;
  queryString?: string;
}

/** Which goods are asked for. */
export class MallGoodsActor extends Actor<MallGoodsState> {
  defaultState(): MallGoodsState {
    return { cateId: 0, cateName: '', queryString: '', tabName: '', sortType: goodsSort.default, filters: noFilters, brandList: null };
  }
}

/** What the list asks for, apart from the page. */
export const mallRequestQL = QL('mallRequest', [
  'queryString',
  'cateId',
  'sortType',
  'filters',
  (keywords: string, cateId: Id, sort: GoodsSort, filters: GoodsFilters): EsGoodsInfoQueryRequest => ({
    ...mallFilterFields(filters),
    keywords,
    cateId: cateId || null,
    sortFlag: sortFlag(sort, keywords),
  }),
]);

/** What pages do alike whose goods are sorted in a bar and narrowed down in a drawer: see `MallSortBar` and `MallFilters`. */
export abstract class MallGoodsStore<A extends AnyActor = never> extends GoodsListPageStore<MallGoodsActor | A> {
  /** This store as far as it is known here. */
  private readonly mall = this as unknown as Store<GoodsListPageActor | MallGoodsActor>;
  private hasBegun = false;

  protected loadGoods(asked: GoodsAsked): Promise<boolean> {
    this.beginGoods(asked);
    this.loadTerms();
    return this.loadDisplay();
  }

  /** Starts with the goods that the page is opened for. What the buyer has chosen since stays, whoever has logged in. */
  protected beginGoods({ cateId = 0, cateName = '', queryString = '' }: GoodsAsked): void {
    // Links may name the words by a number, or by worse.
    if (!this.hasBegun) this.mall.set({ cateId: typeof cateId === 'object' ? 0 : cateId, cateName: plainText(cateName), queryString: plainText(queryString) });
    this.hasBegun = true;
    this.loadProps(this.mall.state().cateId).catch(tipped);
  }

  private async loadProps(cateId: Id): Promise<void> {
    if (!cateId || this.mall.state().filters.goodsProps.length) return;
    const props = await this.read(goodsInfoBaseController.listByCateId.ask(cateId), optional);
    // Another category may have been chosen meanwhile.
    if (props && cateId === this.mall.state().cateId) this.mall.set({ filters: { ...this.mall.state().filters, goodsProps: withOther(props) } });
  }

  openShade(tabName: MallShade): void {
    this.mall.set({ tabName });
  }

  closeShade(): void {
    this.mall.set({ tabName: '' });
  }

  /** Shows another category at once; its properties follow. Keyword and filters go, the order stays. */
  setCate(cateId: Id, cateName: string): void {
    const { filters, ...now } = this.mall.state();
    this.mall.set({ tabName: '' });
    if (cateId === now.cateId && !now.queryString) return;
    const { selectHideGoods } = filters;
    this.mall.set({ cateId, cateName, queryString: '', filters: { ...noFilters, selectHideGoods }, brandList: null });
    this.loadProps(cateId).catch(tipped);
  }

  setSort(sortType: GoodsSort): void {
    this.mall.set({ sortType, tabName: '' });
  }

  handleDataReached(answer: ResponseEnvelope<{ brands?: GoodsBrandVO[] } | null>): void {
    if (answer.code !== config.SUCCESS_CODE) return tellRefusal(answer);
    // The brands of a narrowed list would leave no way back to the others.
    if (!this.mall.state().brandList) this.mall.set({ brandList: answer.context?.brands ?? [] });
  }

  handleFilterChange(filters: GoodsFilters): void {
    this.mall.set({ filters, tabName: '' });
  }

  clearFilters(): void {
    this.mall.set({ filters: clearedFilters(this.mall.state().filters) });
  }

  /** The category as well. */
  clearChoices(): void {
    this.mall.set({ cateId: 0, cateName: '', filters: noFilters, brandList: null });
  }
}
