/*
 * Holds which goods of a store are wanted and turns that into the request for the list. Opening
 * params fill the search state once, the buyer's choices change it later, and requestQL derives
 * the request from it. There a missing sort counts as the default, and an empty category id gives
 * an empty storeCateIds. Display, terms and the chooser come from GoodsListPageStore.
 */
import type { Id } from '../../api/client';
import type { EsGoodsInfoQueryRequest, GoodsSort } from '../../api/goods/lists';
import { goodsSort } from '../../api/goods/lists';
import { goodsBaseController } from '../../api/goods/operations';
import { isLoginOrNotOpen } from '../../core/login-state';
import { msg } from '../../core/msg';
import type { PageParams } from '../../core/pages';
import { plainText } from '../../core/plain-text';
import { Actor, QL } from '../../core/quorra';
import { sortFlag } from '../../zokit/goods-list/sorts';
import { GoodsListPageActor, GoodsListPageStore } from '../../zokit/goods-list/store';

/** What can lie open over the list. */
export type Shade = '' | 'goodsCate' | 'goodsSort';

interface SearchState {
  storeId: Id;
  /**
   * May stand beside a category when both come with the params; a category chosen on the page
   * empties it.
   */
  queryString: string;
  /** No id stands for all goods. */
  selectedCate: { storeCateId: Id; cateName: string };
  /** Null until one is chosen. */
  sortType: GoodsSort | null;
  tabName: Shade;
}

/**
 * Shown while no category is chosen, and for a category that comes without a name.
 */
const ALL = '分类';

/** Which of the store's goods are asked for. */
class StoreGoodsSearchActor extends Actor<SearchState> {
  defaultState(): SearchState {
    return { storeId: '', queryString: '', selectedCate: { storeCateId: '', cateName: ALL }, sortType: null, tabName: '' };
  }
}

/** What the list asks for, apart from the page. */
export const requestQL = QL('request', [
  'storeId',
  'queryString',
  'selectedCate',
  'sortType',
  (storeId: Id, keywords: string, { storeCateId }: SearchState['selectedCate'], sort: GoodsSort | null): EsGoodsInfoQueryRequest => ({
    storeId,
    keywords,
    storeCateIds: storeCateId ? [storeCateId] : [],
    companyType: '',
    brandIds: [],
    specs: null,
    sortFlag: sortFlag(sort ?? goodsSort.default, keywords),
  }),
]);

export class StoreGoodsListStore extends GoodsListPageStore<StoreGoodsSearchActor> {
  bindActor() {
    return [new GoodsListPageActor(), new StoreGoodsSearchActor()];
  }

  init({ storeId = '', storeCateId, cateName, queryString }: Partial<PageParams['StoreGoodsList']>): Promise<boolean> {
    // What the buyer has chosen since stays, whoever has logged in.
    if (!this.state().storeId) {
      // Takes 12 as well as '12', but not 0, a missing id or text that is no number. In those
      // cases the present category stays, which on the first call is the one for all goods.
      const selectedCate = Number(plainText(storeCateId)) ? { storeCateId: storeCateId!, cateName: plainText(cateName) || ALL } : this.state().selectedCate;
      this.set({ storeId, queryString: plainText(queryString), selectedCate });
    }
    // Both run at every init, even when the choice is kept. The terms are not awaited, so the
    // result speaks for the display alone.
    this.loadTerms();
    return this.loadDisplay();
  }

  openShade(tabName: Shade): void {
    this.set({ tabName });
  }

  closeShade(): void {
    this.set({ tabName: '' });
  }

  /**
   * Drops the keyword but keeps the sort: after "散装", choosing 12 asks with keywords '' and
   * storeCateIds [12].
   */
  setCateId(storeCateId: Id, cateName: string): void {
    msg.emit('purchaseNum:refresh');
    this.set({ selectedCate: { storeCateId, cateName }, queryString: '', tabName: '' });
  }

  setSort(sortType: GoodsSort): void {
    msg.emit('purchaseNum:refresh');
    this.set({ sortType, tabName: '' });
  }

  async querySpuAndOpenSpec(skuId: string): Promise<void> {
    const { detail, unLoginDetail } = goodsBaseController;
    // The login state is read at each call, so a login in between changes the path of the next
    // one.
    await this.chooseSpec(skuId, (isLoginOrNotOpen() ? detail : unLoginDetail).ask(skuId));
  }
}
