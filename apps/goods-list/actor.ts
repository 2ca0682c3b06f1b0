import type { Id } from '../../api/client';
import { goodsSort, type GoodsBrandVO, type GoodsPropVO, type GoodsSort } from '../../api/goods/lists';
import type { GoodsInfo } from '../../api/goods/records';
import type { GuestPurchase } from '../../api/purchase/records';
import { Action, Actor, type ActionName } from '../../core/quorra';
import type { ChooseInput } from '../../zokit/goods-choose/records';
import type { IepInfo } from '../../zokit/goods-choose/retail-offer';

interface DisplayState {
  /** Small pictures, one goods to a line; else big ones, two to a line. */
  listView: boolean;
  /** 0: a row for each SKU, else for each goods. */
  goodsShowType: number;
  /** The shop shows evaluations. */
  isShow: boolean;
  iepInfo: IepInfo;
  /** The spec chooser is open, for `chosenSpu`. */
  retailVisible: boolean;
  chosenSpu: ChooseInput;
  showShare: boolean;
  /** What is being shared. */
  checkedSku: GoodsInfo | null;
  /** Sharing also puts the goods into the distributor's own shop. */
  addSelfShop: boolean;
  shareModalVisible: boolean;
}

export const displayLoaded: ActionName<Pick<DisplayState, 'listView' | 'goodsShowType'>> = 'goodsActor:display';
export const changeLayout: ActionName = 'goodsActor:changeLayout';
export const isShowLoaded: ActionName<boolean> = 'goodsActor:isShow';
export const iepInfoLoaded: ActionName<IepInfo> = 'goods-list:iep-info';
export const retailVisibleChanged: ActionName<boolean> = 'goodsActor:changeRetailVisible';
export const spuChosen: ActionName<ChooseInput> = 'goodsActor:setSpuContext';
export const shareToggled: ActionName = 'goods-list:changeShowShare';
export const skuChecked: ActionName<GoodsInfo> = 'goods-list:saveCheckedSku';
export const addSelfShopChanged: ActionName<boolean> = 'goods-list:changeAddSelfShop';
export const posterToggled: ActionName = 'goods-list:toggleShareVisible';

/** How the goods show, and what is open for one of them. */
export class GoodsListGoodsActor extends Actor<DisplayState> {
  defaultState(): DisplayState {
    return {
      listView: true,
      goodsShowType: 0,
      isShow: false,
      iepInfo: {},
      retailVisible: false,
      chosenSpu: {},
      showShare: false,
      checkedSku: null,
      addSelfShop: true,
      shareModalVisible: false,
    };
  }

  @Action(displayLoaded)
  display(state: DisplayState, display: Pick<DisplayState, 'listView' | 'goodsShowType'>) {
    return { ...state, ...display };
  }

  @Action(changeLayout)
  changeLayout(state: DisplayState) {
    return { ...state, listView: !state.listView };
  }

  @Action(isShowLoaded)
  setIsShow(state: DisplayState, isShow: boolean) {
    return { ...state, isShow };
  }

  @Action(iepInfoLoaded)
  setIepInfo(state: DisplayState, iepInfo: IepInfo) {
    return { ...state, iepInfo };
  }

  @Action(retailVisibleChanged)
  changeRetailVisible(state: DisplayState, retailVisible: boolean) {
    return { ...state, retailVisible };
  }

  @Action(spuChosen)
  setSpuContext(state: DisplayState, chosenSpu: ChooseInput) {
    return { ...state, chosenSpu };
  }

  @Action(shareToggled)
  changeShowShare(state: DisplayState) {
    return { ...state, showShare: !state.showShare };
  }

  @Action(skuChecked)
  saveCheckedSku(state: DisplayState, checkedSku: GoodsInfo) {
    return { ...state, checkedSku };
  }

  @Action(addSelfShopChanged)
  changeAddSelfShop(state: DisplayState, addSelfShop: boolean) {
    return { ...state, addSelfShop };
  }

  @Action(posterToggled)
  toggleShareVisible(state: DisplayState) {
    return { ...state, shareModalVisible: !state.shareModalVisible };
  }
}

/** A service area by its code, with the text that the drawer shows for it. */
export interface ServiceArea {
  id: Id;
  name: string;
}

/** What the drawer narrows the list down by, and which of its sections are open. */
export interface GoodsFilters {
  /** The shop operator's own goods only. */
  selectSelfCompany: boolean;
  /** Distribution goods only. */
  selectShareProfits: boolean;
  /** Goods with an enterprise price only. */
  isIep: boolean;
  selectedBrandIds: readonly number[];
  areas: readonly ServiceArea[];
  /** Properties of the category; their chosen values are `checked`. */
  goodsProps: readonly GoodsPropVO[];
  brandExpanded: boolean;
  /** By property id. */
  expandProp: Readonly<Record<string, boolean>>;
}

export const noFilters: GoodsFilters = {
  selectSelfCompany: false,
  selectShareProfits: false,
  isIep: false,
  selectedBrandIds: [],
  areas: [],
  goodsProps: [],
  brandExpanded: false,
  expandProp: {},
};

/** What can lie open over the list. */
export type Shade = '' | 'goodsSort' | 'goodsFilter';

export interface Opening {
  /** 0 stands for all categories. */
  cateId: Id;
  queryString: string;
  /** With a back arrow and the purchase list's button. */
  showGoBack: boolean;
}

interface QueryState extends Opening {
  /** Whether it is known how the shop lists its goods; nothing can be asked for before. */
  opening: 'loading' | 'failed' | 'done';
  /** A visitor's purchase list, as it was when the page opened. */
  guestPurchases: readonly GuestPurchase[];
  tabName: Shade;
  sortType: GoodsSort;
  /** The order of the rows on the screen, which follow `sortType` when their answer comes. */
  shownSort: GoodsSort;
  filters: GoodsFilters;
  /** Offered by the drawer; null until an answer has named them. */
  brandList: readonly GoodsBrandVO[] | null;
  isDistributor: boolean;
}

export const searchParams: ActionName<Opening> = 'goods-list:searchParams';
export const openingChanged: ActionName<QueryState['opening']> = 'goods-list:initialEnd';
export const guestPurchasesRead: ActionName<readonly GuestPurchase[]> = 'goods-list:guestPurchases';
export const shadeChanged: ActionName<Shade> = 'goods-list:openShade';
export const sortChanged: ActionName<GoodsSort> = 'goods-list:setSort';
export const rowsShown: ActionName = 'goods-list:rowsShown';
export const propsLoaded: ActionName<readonly GoodsPropVO[]> = 'goods-list:props';
export const brandsLoaded: ActionName<readonly GoodsBrandVO[]> = 'goods-list:initFilter';
export const filterChanged: ActionName<GoodsFilters> = 'goods-list:filterChange';
export const isDistributorRead: ActionName<boolean> = 'goods-list:setIsDistributor';

/** Which goods are asked for. */
export class GoodsListActor extends Actor<QueryState> {
  defaultState(): QueryState {
    return {
      cateId: 0,
      queryString: '',
      showGoBack: false,
      opening: 'loading',
      guestPurchases: [],
      tabName: '',
      sortType: goodsSort.default,
      shownSort: goodsSort.default,
      filters: noFilters,
      brandList: null,
      isDistributor: false,
    };
  }

  @Action(searchParams)
  searchParams(state: QueryState, opening: Opening) {
    return { ...state, ...opening };
  }

  @Action(openingChanged)
  setOpening(state: QueryState, opening: QueryState['opening']) {
    return { ...state, opening };
  }

  @Action(guestPurchasesRead)
  setGuestPurchases(state: QueryState, guestPurchases: readonly GuestPurchase[]) {
    return { ...state, guestPurchases };
  }

  @Action(shadeChanged)
  openShade(state: QueryState, tabName: Shade) {
    return { ...state, tabName };
  }

  @Action(sortChanged)
  setSort(state: QueryState, sortType: GoodsSort) {
    return { ...state, sortType, tabName: '' as const };
  }

  @Action(rowsShown)
  setShownSort(state: QueryState) {
    return { ...state, shownSort: state.sortType };
  }

  @Action(propsLoaded)
  setGoodsProps(state: QueryState, goodsProps: readonly GoodsPropVO[]) {
    return { ...state, filters: { ...state.filters, goodsProps } };
  }

  @Action(brandsLoaded)
  initBrand(state: QueryState, brandList: readonly GoodsBrandVO[]) {
    return { ...state, brandList };
  }

  @Action(filterChanged)
  filterChange(state: QueryState, filters: GoodsFilters) {
    return { ...state, filters };
  }

  @Action(isDistributorRead)
  setIsDistributor(state: QueryState, isDistributor: boolean) {
    return { ...state, isDistributor };
  }
}
