/*
 * Keeps the keyword and the search history for one store, and sends the buyer on to its goods
 * list. `init` has to come first, because the other requests take the store's id from the state.
 * History and view count are for buyers who pass the login check; searching works without it.
 */
import { Keyboard } from 'react-native';

import type { Id } from '../../api/client';
import { searchHistoryBaseController as history } from '../../api/goods/operations';
import { isLoginOrNotOpen } from '../../core/login-state';
import { myPvUvStatis } from '../../core/page-view';
import { goTo, type PageParams } from '../../core/pages';
import { plainText } from '../../core/plain-text';
import { Actor, Store } from '../../core/quorra';
import { optional } from '../../core/visit';
import { findStore } from '../../zokit/biz/find-store';
import { tellSearch } from '../../zokit/page/later-search';

interface SearchState {
  storeId: Id;
  /** What the field holds. */
  queryString: string;
  /** Earlier keywords in this store, newest first. */
  searchHistory: readonly string[];
  /** They could not be loaded. */
  hasNoHistory: boolean;
}

class StoreSearchActor extends Actor<SearchState> {
  defaultState(): SearchState {
    return { storeId: '', queryString: '', searchHistory: [], hasNoHistory: false };
  }
}

/** The kind of search, for `tellSearch`. */
export const searchIn = (storeId: Id): string => `store ${storeId}`;

export class StoreSearchStore extends Store<StoreSearchActor> {
  bindActor() {
    return [new StoreSearchActor()];
  }

  init({ storeId = '', queryString }: Partial<PageParams['StoreSearch']>): void {
    this.set({ storeId });
    // What was typed before the login stays.
    if (!this.state().queryString) this.handleQueryString(plainText(queryString));
    // A visitor's search is nobody's business.
    if (!isLoginOrNotOpen()) return;
    void this.getHistory();
    void this.countView();
  }

  /**
   * Also the retry after a failure. No answer sets `hasNoHistory`, while an empty answer doesn't.
   * The list is copied first because `reverse` changes an array in place.
   */
  async getHistory(): Promise<void> {
    const answer = await this.ask(history.queryStore.ask(this.state().storeId), optional);
    this.set({ searchHistory: [...(answer?.context ?? [])].reverse(), hasNoHistory: !answer });
  }

  private async countView(): Promise<void> {
    const store = await findStore(this, this.state().storeId, optional);
    if (store) myPvUvStatis('StoreSearch', undefined, store.companyInfoId);
  }

  /**
   * The words leave the screen only once the back end has deleted them; after a failure they stay.
   */
  async clearHistory(): Promise<void> {
    if (await this.ask(history.deleteStore_.ask(this.state().storeId))) this.set({ searchHistory: [] });
  }

  handleQueryString(text: string): void {
    this.set({ queryString: text });
  }

  /** Searches for an earlier keyword. */
  searchFor(word: string): void {
    // First the state, then the search: `goSearch` reads its keyword from there.
    this.handleQueryString(word);
    this.goSearch();
  }

  goSearch(): void {
    Keyboard.dismiss();
    const { storeId } = this.state();
    // Trimmed for the search alone, so " 散装 " searches for "散装" while the field stays as typed.
    const queryString = this.state().queryString.trim();
    // Blank input opens the whole list and is neither saved nor told to others.
    if (!queryString) return goTo('StoreGoodsList', { storeId, showGoBack: true });
    // Not awaited, so a slow or failed save doesn't keep the list from opening.
    if (isLoginOrNotOpen()) void this.send(history.addStore.ask(storeId, { keyword: queryString }), optional);
    tellSearch(searchIn(storeId), queryString);
    goTo('StoreGoodsList', { storeId, queryString, showGoBack: true });
  }
}
