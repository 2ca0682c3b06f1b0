/*
 * Lists the stores found for the keyword in the page's params. The keyword goes into
 * StoreListStore on opening, and requestQL makes the request params from the state there. The list
 * loads by them, and the header reads the same params to show whether a filter is on. Header and
 * panel meet only in the store: clickFilter opens the panel, and applyFilters brings its choice to
 * the list.
 */
import { storeController } from '../../api/stores/operations';
import type { StoreVO } from '../../api/stores/records';
import { useInit, useParams } from '../../core/page';
import { goTo } from '../../core/pages';
import { plainText } from '../../core/plain-text';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { SearchBox } from '../../zokit/form/search-box';
import { ZoListView } from '../../zokit/list/list-view';
import { tellRefusal } from '../../zokit/list/paged-rows';
import { ZOEmpty } from '../../zokit/page/empty';
import { Page } from '../../zokit/page/page';
import { SearchHeader, SearchHeaderButton } from '../../zokit/page/search-header';
import { StoreRow } from '../../zokit/stores/row';
import { StoreFilterPanel } from './filter-panel';
import { requestQL, StoreListStore } from './store';

/**
 * The button is lit for self-run stores or for at least one region. The type is compared with 0,
 * as 0 is a filter in force here although it is falsy.
 */
const StoreListHeader = Relax(
  ({ relaxProps: { keywords, params, clickFilter } }) => (
    <SearchHeader
      right={<SearchHeaderButton text="筛选" icon="funnel-outline" isOn={params.companyType === 0 || !!params.allAreaIds?.length} onPress={() => clickFilter(true)} />}
    >
      <SearchBox hint="搜索商家" queryString={keywords} onPress={() => goTo('Search', { key: 'supplier', queryString: keywords })} />
    </SearchHeader>
  ),
  relaxed<StoreListStore>()({ keywords: 'keywords', params: requestQL, clickFilter: noop }),
);

/**
 * Stands outside the component, so the list gets the same function at every render.
 */
const renderRow = (store: StoreVO) => <StoreRow store={store} />;

const StoreResultList = Relax(
  ({ relaxProps: { params } }) => (
    <ZoListView<StoreVO>
      url={storeController.list.path}
      keyProps="storeId"
      params={params}
      onDataReached={tellRefusal}
      renderRow={renderRow}
      renderEmpty={() => <ZOEmpty emptyImg="search-outline" desc="没有搜到任何店铺～" />}
    />
  ),
  relaxed<StoreListStore>()({ params: requestQL }),
);

/** Stores found by a keyword, of the chosen kind and regions. */
const StoreList = ({ store }: { store: StoreListStore }) => {
  const { queryString } = useParams<'StoreList'>();
  // Sets the keyword only and leaves the filters in the store as they are.
  const opening = useInit(() => store.set({ keywords: plainText(queryString) }));
  return (
    <>
      <Page header={<StoreListHeader />} opening={opening}>
        <StoreResultList />
      </Page>
      <StoreFilterPanel />
    </>
  );
};

export default StoreProvider(StoreListStore)(StoreList);
