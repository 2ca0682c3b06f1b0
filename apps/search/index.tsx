/*
 * Draws the search page from the state of one SearchStore. Typing in the bar updates the text and
 * asks for associated words, while picking an earlier keyword, a word or a chip searches at once
 * through searchFor. Content decides which of the tabs, the history and the words are on screen.
 * The parts hold no state of their own: each lists what it needs through relaxed and calls the
 * store's methods.
 */
import { Fragment } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { useInit, useParams } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { Icon } from '../../zokit/basic/icon';
import { Tabs } from '../../zokit/basic/tabs';
import { Touch } from '../../zokit/basic/touch';
import { useLaterSearch } from '../../zokit/page/later-search';
import { Page } from '../../zokit/page/page';
import { SearchField } from '../../zokit/page/search-field';
import { SearchHeader, SearchHeaderButton } from '../../zokit/page/search-header';
import { SearchChip, SearchHistory } from '../../zokit/page/search-history';
import { kinds, type KindName } from './kinds';
import { SearchStore } from './store';

/**
 * Strings name fields of the store's state, and noop marks the store method of the same name. The
 * state's key arrives as kind, since React keeps a prop called key to itself.
 */
const bar = relaxed<SearchStore>()({
  kind: 'key',
  queryString: 'queryString',
  preKeywords: 'preKeywords',
  handleQueryString: noop,
  goSearch: noop,
});

/**
 * The placeholder takes the kind's hint first, then the shop's word, then 搜索商品. For supplier that
 * is 搜索商家 even when preKeywords is set. An empty preKeywords falls through because of ||, where ??
 * would keep it and leave the field blank.
 */
const SearchBar = Relax(
  ({ relaxProps: { kind, queryString, preKeywords, handleQueryString, goSearch } }) => (
    <SearchHeader right={<SearchHeaderButton isMain text="搜索" onPress={goSearch} />}>
      <SearchField
        // Each kind starts with a field of its own.
        key={kind}
        value={queryString}
        onChange={handleQueryString}
        onSubmit={goSearch}
        placeholder={kinds[kind].hint ?? (preKeywords || '搜索商品')}
      />
    </SearchHeader>
  ),
  bar,
);

/**
 * Built once when the module loads. The ! relies on both kinds having a label; a kind added here
 * needs one too.
 */
const tabs = (['goods', 'supplier'] as const).map((key) => ({ key, label: kinds[key].label! }));

/**
 * Picking a tab runs tabActive, which empties the text and the words and loads the history of the
 * new kind.
 */
const SearchTabs = Relax(
  ({ relaxProps: { kind, tabActive } }) => <Tabs<KindName> tabs={tabs} selected={kind} onSelect={tabActive} />,
  relaxed<SearchStore>()({ kind: 'key', tabActive: noop }),
);

/**
 * A retry is offered just when loading failed (hasNoHistory). An empty history that did load gets
 * no retry.
 */
const Earlier = Relax(
  ({ relaxProps: { searchHistory, hasNoHistory, getHistory, clearHistory, searchFor } }) => (
    <SearchHistory words={searchHistory} onPick={searchFor} onClear={clearHistory} onRetry={hasNoHistory ? getHistory : undefined} />
  ),
  relaxed<SearchStore>()({
    searchHistory: 'searchHistory',
    hasNoHistory: 'hasNoHistory',
    getHistory: noop,
    clearHistory: noop,
    searchFor: noop,
  }),
);

/** Place of the words after which the stores are offered. */
const BEFORE_STORES = 5;

/**
 * The store row follows word number min(5, length): after the third of three words, after the
 * fifth of eight. A chip searches for its own text followed by the row's word, so "b" beside "a"
 * searches "ba". The rows use the word as key, which works because the store drops duplicates.
 * With "handled", a tap on a word counts while the keyboard is still up.
 */
const AssociationalWords = Relax(
  ({ relaxProps: { words, queryString, searchFor, searchStores } }) => (
    <ScrollView keyboardShouldPersistTaps="handled">
      {words.map(({ associationalWord, longTailWord = [] }, index) => (
        <Fragment key={associationalWord}>
          <View style={styles.row}>
            <Touch onPress={() => searchFor(associationalWord)} style={styles.word}>
              <Text numberOfLines={1} style={styles.wordText}>
                {associationalWord}
              </Text>
            </Touch>
            <View style={styles.longTail}>
              {longTailWord.map((word, place) => (
                <SearchChip key={place} text={word} onPress={() => searchFor(word + associationalWord)} />
              ))}
            </View>
          </View>
          {index + 1 === Math.min(BEFORE_STORES, words.length) ? (
            <Touch onPress={searchStores} style={styles.row}>
              <Icon name="storefront-outline" size={16} color={theme.color.main} />
              <Text numberOfLines={1} style={styles.wordText}>
                包含“{queryString.trim()}”的店铺
              </Text>
            </Touch>
          ) : null}
        </Fragment>
      ))}
    </ScrollView>
  ),
  relaxed<SearchStore>()({ words: 'associationalWordList', queryString: 'queryString', searchFor: noop, searchStores: noop }),
);

/**
 * For goods, an empty field gives tabs and history, while a text with words gives the words alone.
 * A text for which no words came keeps tabs and history.
 */
const Content = Relax(
  ({ relaxProps: { kind, queryString, words } }) => {
    const hasWords = words.length > 0;
    // Supplier keeps its tabs whatever the word list holds, so there is a way back to goods. Kinds
    // other than these two get no tabs.
    const hasTabs = kind === 'supplier' || (kind === 'goods' && !hasWords);
    // Blanks alone don't count as typing, which matches goSearch, where the text is trimmed too.
    const isTyping = queryString.trim() !== '' && hasWords && kind !== 'supplier';
    return (
      <>
        {hasTabs ? <SearchTabs /> : null}
        {isTyping ? null : <Earlier />}
        {isTyping && kind === 'goods' ? <AssociationalWords /> : null}
      </>
    );
  },
  relaxed<SearchStore>()({ kind: 'key', queryString: 'queryString', words: 'associationalWordList' }),
);

/** Where a keyword is typed or picked for one of the shop's searches. */
const Search = ({ store }: { store: SearchStore }) => {
  const params = useParams<'Search'>();
  const opening = useInit(() => store.init(params));
  // The first callback reads the store's state when it is called, so a change of tab since the
  // last render counts. The second goes through handleQueryString, so the associated words follow
  // the new text, but no search is started.
  useLaterSearch(
    (kind) => kind === store.state().key,
    (words) => store.handleQueryString(words),
  );
  return (
    <Page header={<SearchBar />} opening={opening} style={{ backgroundColor: theme.color.card }}>
      <Content />
    </Page>
  );
};

export default StoreProvider(SearchStore)(Search);

/**
 * row and word share the height of 48, so a word takes taps over the full height of its row.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.sm,
    height: 48,
    marginLeft: theme.space.lg,
    paddingRight: theme.space.lg,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: theme.color.line,
  },
  word: { minWidth: 72, maxWidth: '50%', height: 48, justifyContent: 'center' },
  wordText: { flexShrink: 1, fontSize: theme.font.md, color: theme.color.text },
  // One line of chips: those that don't fit are left out whole.
  longTail: { flex: 1, flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: theme.space.sm, height: 32, overflow: 'hidden' },
});
