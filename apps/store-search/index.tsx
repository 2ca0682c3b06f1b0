/*
 * Draws the page for searching within one store: a field on top, earlier keywords below. Typing
 * goes into the store's state and comes back as the field's value. The button, the keyboard's
 * submit and a picked keyword all end in `goSearch`, which opens the goods list.
 */
import { theme } from '../../core/layout';
import { useInit, useParams } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { useLaterSearch } from '../../zokit/page/later-search';
import { Page } from '../../zokit/page/page';
import { SearchField } from '../../zokit/page/search-field';
import { SearchHeader, SearchHeaderButton } from '../../zokit/page/search-header';
import { SearchHistory } from '../../zokit/page/search-history';
import { searchIn, StoreSearchStore } from './store';

const StoreSearchBar = Relax(
  ({ relaxProps: { queryString, handleQueryString, goSearch } }) => (
    <SearchHeader right={<SearchHeaderButton isMain text="搜本店" onPress={goSearch} />}>
      <SearchField value={queryString} onChange={handleQueryString} onSubmit={goSearch} placeholder="搜索商品" />
    </SearchHeader>
  ),
  relaxed<StoreSearchStore>()({ queryString: 'queryString', handleQueryString: noop, goSearch: noop }),
);

/**
 * Retry is offered only after the history failed to load; a history that is merely empty gets
 * none.
 */
const StoreSearchHistory = Relax(
  ({ relaxProps: { searchHistory, hasNoHistory, getHistory, clearHistory, searchFor } }) => (
    <SearchHistory words={searchHistory} onPick={searchFor} onClear={clearHistory} onRetry={hasNoHistory ? getHistory : undefined} />
  ),
  relaxed<StoreSearchStore>()({ searchHistory: 'searchHistory', hasNoHistory: 'hasNoHistory', getHistory: noop, clearHistory: noop, searchFor: noop }),
);

/** Where a keyword is typed or picked to search one store for. */
const StoreSearch = ({ store }: { store: StoreSearchStore }) => {
  const params = useParams<'StoreSearch'>();
  // `init` returns nothing to wait for, so the page can be typed in at once while the history is
  // still loading.
  useInit(() => store.init(params));
  // Takes over keywords told for this same store: with store 7 open, "store 7" matches and "store
  // 8" doesn't. The id is read from the state at each check.
  useLaterSearch(
    (kind) => kind === searchIn(store.state().storeId),
    (words) => store.handleQueryString(words),
  );
  return (
    <Page header={<StoreSearchBar />} style={{ backgroundColor: theme.color.card }}>
      <StoreSearchHistory />
    </Page>
  );
};

export default StoreProvider(StoreSearchStore)(StoreSearch);
