import { goodsSort, type EsGoodsInfoResponse, type GoodsBrandVO, type GoodsCateVO, type GoodsSort } from '../../api/goods/lists';
import { tipped } from '../../core/page';
import { Actor, type AnyActor, QL, SharedStore } from '../../core/quorra';
import { VAS } from '../../core/vas';
import { isShow } from '../biz/evaluation';
import type { IepInfo } from '../goods-choose/retail-offer';

/** What can lie open over the list. */
export type SaleShade = '' | 'goodsSort' | 'goodsCate' | 'goodsBrand';

export interface SaleGoodsState {
  tabName: SaleShade;
  /** Null until one is chosen. */
  sortType: GoodsSort | null;
  cateIds: readonly number[];
  brandIds: readonly number[];
  /** What there is to choose from: that of the whole sale. */
  offered: { cates: readonly GoodsCateVO[]; brands: readonly GoodsBrandVO[] } | null;
  /** The shop shows evaluations. */
  isShow: boolean;
  iepInfo: IepInfo;
}

/** How the goods of a promotion or coupon are sorted and narrowed down. */
export class SaleGoodsActor extends Actor<SaleGoodsState> {
  defaultState(): SaleGoodsState {
    return { tabName: '', sortType: null, cateIds: [], brandIds: [], offered: null, isShow: false, iepInfo: {} };
  }
}

/** What the buyer decides on of the list's request. */
export interface SaleFilterFields {
  cateIds: number[];
  brandIds: number[];
  sortFlag: GoodsSort;
}

export const saleFiltersQL = QL('saleFilters', [
  'cateIds',
  'brandIds',
  'sortType',
  (cateIds: readonly number[], brandIds: readonly number[], sortType: GoodsSort | null): SaleFilterFields => ({
    cateIds: [...cateIds],
    brandIds: [...brandIds],
    sortFlag: sortType ?? goodsSort.default,
  }),
]);

/** What pages with the goods of a promotion or coupon do alike. */
export abstract class SaleGoodsStore<A extends AnyActor = never> extends SharedStore<SaleGoodsActor, A> {
  /** What rows show beside their goods. They neither wait for it nor fail with it. */
  protected loadTerms(): void {
    this.wait(isShow()).then((shown) => this.common.set({ isShow: shown }), tipped);
    this.wait(VAS.fetchIepInfo()).then((iepInfo) => this.common.set({ iepInfo }), tipped);
  }

  /** Takes the categories and brands of the first answer. Those of a narrowed list would leave no way back to the others. */
  protected takeOffered(goods: EsGoodsInfoResponse | null | undefined): void {
    if (!this.common.state().offered) this.common.set({ offered: { cates: goods?.cateList ?? [], brands: goods?.brands ?? [] } });
  }

  openShade(tabName: SaleShade): void {
    this.common.set({ tabName });
  }

  closeShade(): void {
    this.common.set({ tabName: '' });
  }

  setSort(sortType: GoodsSort): void {
    this.common.set({ sortType, tabName: '' });
  }

  okCates(cateIds: readonly number[]): void {
    this.common.set({ cateIds, tabName: '' });
  }

  okBrands(brandIds: readonly number[]): void {
    this.common.set({ brandIds, tabName: '' });
  }

  clearFilters(): void {
    this.common.set({ cateIds: [], brandIds: [] });
  }
}
