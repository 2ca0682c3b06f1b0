import { Fragment } from 'react';
import { ScrollView, StyleSheet, Text, TextInput, View } from 'react-native';

import { globals } from '../../core/globals';
import { theme } from '../../core/layout';
import { useInit, useParams } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { Icon } from '../../zokit/basic/icon';
import { SearchFrame } from '../../zokit/form/search-box';
import { SearchHeader } from '../../zokit/page/search-header';
import { Touch } from '../../zokit/basic/touch';
import { kinds, type KindName } from './kinds';
import { SearchStore, type SearchParams } from './store';

const bar = relaxed<SearchStore>()({
  kind: 'key',
  queryString: 'queryString',
  preKeywords: 'preKeywords',
  handleQueryString: noop,
  goSearch: noop,
});

const SearchBar = Relax(({ relaxProps: { kind, queryString, preKeywords, handleQueryString, goSearch } }) => {
  const go = (
    <Touch onPress={goSearch} style={styles.go}>
      <Text allowFontScaling={false} style={styles.goText}>
        搜索
      </Text>
    </Touch>
  );
  return (
    <SearchHeader right={go}>
      <SearchFrame>
        <TextInput
          // Each kind starts with a field of its own, and so with the keyboard where that opens by itself.
          key={kind}
          autoFocus={globals.keyBoardShow}
          aria-label="搜索"
          value={queryString}
          onChangeText={handleQueryString}
          onSubmitEditing={goSearch}
          placeholder={kinds[kind].hint ?? (preKeywords || '搜索商品')}
          placeholderTextColor={theme.color.textThird}
          maxLength={100}
          inputMode="search"
          enterKeyHint="search"
          clearButtonMode="while-editing"
          autoCorrect={false}
          autoComplete="off"
          style={styles.input}
        />
      </SearchFrame>
    </SearchHeader>
  );
}, bar);

const tabs: readonly KindName[] = ['goods', 'supplier'];

const SearchTabs = Relax(
  ({ relaxProps: { kind, tabActive } }) => (
    <View role="tablist" style={styles.tabs}>
      {tabs.map((tab) => {
        const isSelected = tab === kind;
        return (
          <Touch key={tab} role="tab" aria-selected={isSelected} onPress={() => tabActive(tab)} style={styles.tab}>
            <Text style={[styles.tabText, isSelected && styles.selectedTab]}>{kinds[tab].label}</Text>
            <View style={[styles.underline, isSelected && { backgroundColor: theme.color.main }]} />
          </Touch>
        );
      })}
    </View>
  ),
  relaxed<SearchStore>()({ kind: 'key', tabActive: noop }),
);

const Chip = ({ text, onPress }: { text: string; onPress: () => void }) => (
  <Touch reach={6} onPress={onPress} style={styles.chip}>
    <Text numberOfLines={1} style={styles.chipText}>
      {text}
    </Text>
  </Touch>
);

const SearchHistory = Relax(
  ({ relaxProps: { searchHistory, clearHistory, searchFor } }) => (
    <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={styles.history}>
      <View style={styles.head}>
        <Text role="heading" style={styles.title}>
          搜索历史
        </Text>
        {searchHistory.length ? (
          <Touch aria-label="清空搜索历史" reach={12} onPress={clearHistory}>
            <Icon name="trash-outline" size={18} color={theme.color.textThird} />
          </Touch>
        ) : null}
      </View>
      {searchHistory.length ? (
        <View style={styles.chips}>
          {searchHistory.map((word, place) => (
            <Chip key={place} text={word} onPress={() => searchFor(word)} />
          ))}
        </View>
      ) : (
        <View style={styles.none}>
          <Icon name="time-outline" size={40} color={theme.color.textDisabled} />
          <Text style={styles.noneText}>暂无搜索记录</Text>
        </View>
      )}
    </ScrollView>
  ),
  relaxed<SearchStore>()({ searchHistory: 'searchHistory', clearHistory: noop, searchFor: noop }),
);

/** Place of the words after which the stores are offered. */
const BEFORE_STORES = 5;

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
              {longTailWord.map((word) => (
                <Chip key={word} text={word} onPress={() => searchFor(word + associationalWord)} />
              ))}
            </View>
          </View>
          {index + 1 === Math.min(BEFORE_STORES, words.length) ? (
            <Touch onPress={searchStores} style={styles.row}>
              <Icon name="storefront-outline" size={16} color={theme.color.main} />
              <Text numberOfLines={1} style={styles.wordText}>
                包含“{queryString}”的店铺
              </Text>
            </Touch>
          ) : null}
        </Fragment>
      ))}
    </ScrollView>
  ),
  relaxed<SearchStore>()({ words: 'associationalWordList', queryString: 'queryString', searchFor: noop, searchStores: noop }),
);

const Content = Relax(
  ({ relaxProps: { kind, queryString, words } }) => {
    const hasWords = words.length > 0;
    const hasTabs = kind === 'supplier' || (kind === 'goods' && !hasWords);
    const isTyping = queryString !== '' && hasWords && kind !== 'supplier';
    return (
      <>
        {hasTabs ? <SearchTabs /> : null}
        {isTyping ? null : <SearchHistory />}
        {isTyping && kind === 'goods' ? <AssociationalWords /> : null}
      </>
    );
  },
  relaxed<SearchStore>()({ kind: 'key', queryString: 'queryString', words: 'associationalWordList' }),
);

/** Where a keyword is typed or picked for one of the shop's searches. */
const Search = ({ store }: { store: SearchStore }) => {
  const params = useParams<SearchParams>();
  useInit(() => store.init(params));
  return (
    <View style={{ flex: 1, backgroundColor: theme.color.card }}>
      <SearchBar />
      <Content />
    </View>
  );
};

export default StoreProvider(SearchStore)(Search);

const styles = StyleSheet.create({
  input: { flex: 1, minWidth: 0, height: 36, paddingVertical: 0, fontSize: theme.font.md, color: theme.color.text, outlineStyle: 'solid', outlineWidth: 0 },
  go: { height: theme.touch, justifyContent: 'center', paddingHorizontal: theme.space.md },
  goText: { fontSize: theme.font.lg, color: theme.color.main },
  tabs: { flexDirection: 'row', borderBottomWidth: StyleSheet.hairlineWidth, borderColor: theme.color.line },
  tab: { flex: 1, height: theme.touch, alignItems: 'center', justifyContent: 'flex-end', gap: theme.space.sm },
  tabText: { fontSize: theme.font.md, color: theme.color.textSecond },
  selectedTab: { fontWeight: '600', color: theme.color.main },
  underline: { width: 24, height: 3, borderRadius: 2 },
  history: { gap: theme.space.md, padding: theme.space.lg },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  title: { fontSize: theme.font.md, fontWeight: '600', color: theme.color.text },
  none: { alignItems: 'center', gap: theme.space.md, paddingVertical: 80 },
  noneText: { fontSize: theme.font.md, color: theme.color.textThird },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 10 },
  chip: {
    height: 32,
    maxWidth: 180,
    justifyContent: 'center',
    paddingHorizontal: theme.space.md,
    borderRadius: theme.radius.round,
    backgroundColor: theme.color.fill,
  },
  chipText: { fontSize: theme.font.sm, color: theme.color.text },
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
