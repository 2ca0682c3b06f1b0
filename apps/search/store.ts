import { Keyboard } from 'react-native';

import type { AssociationalWord } from '../../api/search';
import { config } from '../../core/config';
import { isLoginOrNotOpen } from '../../core/login-state';
import { msg } from '../../core/msg';
import { tipped } from '../../core/page';
import { Action, Actor, Store, type ActionName } from '../../core/quorra';
import { kinds, type KindName } from './kinds';
import * as webapi from './webapi';

export interface SearchParams {
  key?: KindName;
  queryString?: string;
}

interface SearchState {
  /** The kind of search. */
  key: KindName;
  /** What the field holds, without blanks around it. */
  queryString: string;
  /** Earlier keywords of this kind, newest first. */
  searchHistory: readonly string[];
  /** The shop's own word: hint of the empty field, and searched for in its place. */
  preKeywords: string;
  associationalWordList: readonly AssociationalWord[];
}

const historyLoaded: ActionName<readonly string[]> = 'search:history';
const queryStringChanged: ActionName<string> = 'search:queryString';
const kindChanged: ActionName<KindName> = 'tab:history';
const preset: ActionName<string> = 'searcher:setPre';
const wordsLoaded: ActionName<readonly AssociationalWord[]> = 'searcher:associationalWordList';

class SearchActor extends Actor<SearchState> {
  defaultState(): SearchState {
    return { key: 'goods', queryString: '', searchHistory: [], preKeywords: '', associationalWordList: [] };
  }

  @Action(historyLoaded)
  setHistory(state: SearchState, searchHistory: readonly string[]) {
    return { ...state, searchHistory };
  }

  @Action(queryStringChanged)
  setQueryString(state: SearchState, queryString: string) {
    return { ...state, queryString };
  }

  /** Neither the text nor what came with it belongs to another kind. */
  @Action(kindChanged)
  setKind(state: SearchState, key: KindName) {
    return { ...this.defaultState(), preKeywords: state.preKeywords, key };
  }

  @Action(preset)
  setPreset(state: SearchState, preKeywords: string) {
    return { ...state, preKeywords };
  }

  @Action(wordsLoaded)
  setWords(state: SearchState, associationalWordList: readonly AssociationalWord[]) {
    return { ...state, associationalWordList };
  }
}

export class SearchStore extends Store<SearchActor> {
  /** The last text that words were wanted for; answers to others are dropped. */
  private typed = '';

  bindActor() {
    return [new SearchActor()];
  }

  init({ key = 'goods', queryString = '' }: SearchParams): void {
    this.tabActive(key in kinds ? key : 'goods');
    this.handleQueryString(queryString);
    this.setPrewords().catch(tipped);
  }

  tabActive(key: KindName): void {
    this.typed = '';
    this.dispatch(kindChanged, key);
    this.getHistory().catch(tipped);
  }

  handleQueryString(text: string): void {
    this.dispatch(queryStringChanged, text.trim());
    this.getAssociationalWord(text).catch(tipped);
  }

  async getHistory(): Promise<void> {
    if (!isLoginOrNotOpen()) return;
    const { key } = this.state();
    const { code, context } = await webapi.getHistory(kinds[key].history);
    if (code !== config.SUCCESS_CODE || key !== this.state().key) return;
    const words = context ?? [];
    this.dispatch(historyLoaded, kinds[key].isNewestFirst ? words : [...words].reverse());
  }

  async clearHistory(): Promise<void> {
    if (!isLoginOrNotOpen()) return;
    const { key } = this.state();
    const { code } = await webapi.clearHistory(kinds[key].history);
    if (code === config.SUCCESS_CODE && key === this.state().key) this.dispatch(historyLoaded, []);
  }

  async setPrewords(): Promise<void> {
    const { context } = await webapi.getPresetSearchTerms();
    this.dispatch(preset, context?.presetSearchTermsVO?.[0]?.presetSearchKeyword ?? '');
  }

  async getAssociationalWord(text: string): Promise<void> {
    this.typed = text;
    if (!text.trim()) return this.dispatch(wordsLoaded, []);
    const { context } = await webapi.likeAssociationalWord(text);
    if (!context || text !== this.typed) return;
    const words = new Map<string, AssociationalWord>();
    for (const word of context.associationLongTailLikeWordList ?? []) {
      if (!words.has(word.associationalWord)) words.set(word.associationalWord, word);
    }
    this.dispatch(wordsLoaded, [...words.values()]);
  }

  /** Searches for a word in place of what the field holds. */
  searchFor(word: string): void {
    this.handleQueryString(word);
    this.goSearch();
  }

  /** Searches the stores for the same text. */
  searchStores(): void {
    const { queryString } = this.state();
    this.tabActive('supplier');
    this.searchFor(queryString);
  }

  /** Opens the list of what was searched for. */
  goSearch(): void {
    Keyboard.dismiss();
    const { key, queryString, preKeywords } = this.state();
    const { history, routeName, showGoBack } = kinds[key];
    const keyword = queryString || preKeywords;
    if (!keyword) return msg.emit('router: goToNext', { routeName, showGoBack });
    if (isLoginOrNotOpen()) webapi.addHistory(history, keyword).catch(tipped);
    msg.emit('router: goToNext', { routeName, queryString: keyword, showGoBack });
    // The list may be open already, with this very keyword; it is asked for anew.
    msg.emit('router: refreshRoute', { routeName });
  }
}
