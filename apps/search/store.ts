import { Keyboard } from 'react-native';

import { searchWordsController, type AssociationalWord } from '../../api/search';
import { isLoginOrNotOpen } from '../../core/login-state';
import { msg } from '../../core/msg';
import type { PageParams } from '../../core/pages';
import { plainText } from '../../core/plain-text';
import { Actor, Store } from '../../core/quorra';
import { optional } from '../../core/visit';
import { tellSearch } from '../../zokit/page/later-search';
import { kindNames, kinds, type KindName } from './kinds';

interface SearchState {
  /** The kind of search. */
  key: KindName;
  /** What the field holds. */
  queryString: string;
  /** Earlier keywords of this kind, newest first. */
  searchHistory: readonly string[];
  /** They could not be loaded. */
  hasNoHistory: boolean;
  /** The shop's own word: hint of the empty field, and searched for in its place. */
  preKeywords: string;
  associationalWordList: readonly AssociationalWord[];
}

/** Neither the text nor what came with it belongs to another kind. */
const ofKind = { queryString: '', searchHistory: [], hasNoHistory: false, associationalWordList: [] };

class SearchActor extends Actor<SearchState> {
  defaultState(): SearchState {
    return { ...ofKind, key: 'goods', preKeywords: '' };
  }
}

export class SearchStore extends Store<SearchActor> {
  /** The last text that words were wanted for; answers to others are dropped. */
  private typed = '';
  private hasBegun = false;

  bindActor() {
    return [new SearchActor()];
  }

  init({ key = 'goods', queryString }: Partial<PageParams['Search']>): void {
    void this.setPrewords();
    // What has been typed since stays, whoever has logged in.
    if (this.hasBegun) return void this.getHistory();
    this.hasBegun = true;
    // Links may bring a number, or nonsense.
    this.tabActive(kindNames.find((name) => name === key) ?? 'goods');
    this.handleQueryString(plainText(queryString));
  }

  tabActive(key: KindName): void {
    this.typed = '';
    this.set({ ...ofKind, key });
    void this.getHistory();
  }

  handleQueryString(text: string): void {
    this.set({ queryString: text });
    void this.getAssociationalWord(text);
  }

  async getHistory(): Promise<void> {
    if (!isLoginOrNotOpen()) return;
    const { key } = this.state();
    const { history, isNewestFirst } = kinds[key];
    const answer = await this.ask(history.query.ask(), optional);
    if (key !== this.state().key) return;
    const words = answer?.context ?? [];
    this.set({ searchHistory: isNewestFirst ? words : [...words].reverse(), hasNoHistory: !answer });
  }

  async clearHistory(): Promise<void> {
    if (!isLoginOrNotOpen()) return;
    const { key } = this.state();
    if ((await this.ask(kinds[key].history.clear.ask())) && key === this.state().key) this.set({ searchHistory: [] });
  }

  async setPrewords(): Promise<void> {
    const answer = await this.ask(searchWordsController.listPreset.ask(), optional);
    this.set({ preKeywords: answer?.context?.presetSearchTermsVO?.[0]?.presetSearchKeyword ?? '' });
  }

  async getAssociationalWord(text: string): Promise<void> {
    this.typed = text;
    if (!text.trim()) return this.set({ associationalWordList: [] });
    const answer = await this.ask(searchWordsController.likeAssociationalWord.ask({ associationalWord: text }), optional);
    if (!answer?.context || text !== this.typed) return;
    const words = new Map<string, AssociationalWord>();
    for (const word of answer.context.associationLongTailLikeWordList ?? []) {
      if (word.associationalWord && !words.has(word.associationalWord)) words.set(word.associationalWord, word);
    }
    this.set({ associationalWordList: [...words.values()] });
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
    const keyword = queryString.trim() || preKeywords;
    if (!keyword) return msg.emit('router: goToNext', { routeName, showGoBack });
    if (isLoginOrNotOpen()) void this.send(history.add.ask({ keyword }), optional);
    tellSearch(key, keyword);
    msg.emit('router: goToNext', { routeName, queryString: keyword, showGoBack });
    // The list may be open already, with this very keyword; it is asked for anew.
    msg.emit('router: refreshRoute', { routeName });
  }
}
