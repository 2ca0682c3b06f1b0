import type { AppIndexPageConfig, ShowcaseFloor, ShowcaseGoods } from '../../api/showcase';
import { Action, Actor, type ActionName } from '../../core/quorra';

interface HomeState {
  goodsList: readonly ShowcaseFloor[];
  /** Null until the banner is known, and when there is none. */
  advList: AppIndexPageConfig['APP_INDEX_BANNER_IMG'] | null;
  /** Null until it is known whether there are any. */
  newMessageList: readonly string[] | null;
  financeList: readonly ShowcaseGoods[];
  insuranceList: readonly ShowcaseGoods[];
  /** The page's configuration is on its way. */
  loading: boolean;
  /** Why it did not come; empty otherwise. */
  failure: string;
}

export type Field = { [K in keyof HomeState]: { field: K; value: HomeState[K] } }[keyof HomeState];

export const goodsLoaded: ActionName<readonly ShowcaseFloor[]> = 'goodsActor:goodsList';
export const bannerLoaded: ActionName<HomeState['advList']> = 'goodsActor:advList';
export const newsLoaded: ActionName<readonly string[]> = 'goodsActor:newMessageList';
export const financeLoaded: ActionName<readonly ShowcaseGoods[]> = 'goodsActor:financeList';
export const insuranceLoaded: ActionName<readonly ShowcaseGoods[]> = 'goodsActor:insuranceList';
export const fieldSet: ActionName<Field> = 'set:state';

/** What the blocks of the home page show. */
export class GoodsActor extends Actor<HomeState> {
  defaultState(): HomeState {
    return {
      goodsList: [],
      advList: null,
      newMessageList: null,
      financeList: [],
      insuranceList: [],
      loading: true,
      failure: '',
    };
  }

  @Action(goodsLoaded)
  goods(state: HomeState, goodsList: HomeState['goodsList']) {
    return { ...state, goodsList };
  }

  @Action(bannerLoaded)
  banner(state: HomeState, advList: HomeState['advList']) {
    return { ...state, advList };
  }

  @Action(newsLoaded)
  news(state: HomeState, newMessageList: HomeState['newMessageList']) {
    return { ...state, newMessageList };
  }

  @Action(financeLoaded)
  finance(state: HomeState, financeList: HomeState['financeList']) {
    return { ...state, financeList };
  }

  @Action(insuranceLoaded)
  insurance(state: HomeState, insuranceList: HomeState['insuranceList']) {
    return { ...state, insuranceList };
  }

  @Action(fieldSet)
  field(state: HomeState, { field, value }: Field): HomeState {
    return { ...state, [field]: value };
  }
}
