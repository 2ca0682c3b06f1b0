import { theme } from '../../core/layout';
import { useCustomer } from '../../core/login-state';
import { useInit, useParams } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { Icon } from '../../zokit/basic/icon';
import { Touch } from '../../zokit/basic/touch';
import { MiniPurchase } from '../../zokit/biz/mini-purchase';
import { SearchBox } from '../../zokit/form/search-box';
import { ZORetailChoose } from '../../zokit/goods-choose/retail-choose';
import { goodsFacts, type GoodsListRow } from '../../zokit/goods-list/facts';
import { FilterDrawer, type FilterService } from '../../zokit/goods-list/filter-drawer';
import { isFiltered } from '../../zokit/goods-list/filters';
import { ADD_WIDTH, AddButton, GoodsRow, ShareButtons, type GoodsRowLook } from '../../zokit/goods-list/goods-row';
import { GoodsListView, type GoodsListLook } from '../../zokit/goods-list/list';
import { GoodsListSharing } from '../../zokit/goods-list/sharing';
import { BarFilter, BarMenu, BarSort, SortBar } from '../../zokit/goods-list/sort-bar';
import { SortMenu } from '../../zokit/goods-list/sort-menu';
import { nextSort, sortLabel, sorts } from '../../zokit/goods-list/sorts';
import { Page } from '../../zokit/page/page';
import { SearchHeader } from '../../zokit/page/search-header';
import { actionOf } from './action';
import { requestQL } from './ql';
import { GoodsListStore, type Shade } from './store';

const header = relaxed<GoodsListStore>()({ queryString: 'queryString', listView: 'listView', changeLayout: noop });

/** Search field, and the switch between small and big pictures. */
const GoodsListHeader = Relax(
  ({ canGoBack, relaxProps: { queryString, listView, changeLayout } }: Relaxed<typeof header> & { canGoBack: boolean }) => (
    <SearchHeader
      canGoBack={canGoBack}
      right={
        <Touch
          aria-label={listView ? '显示大图' : '显示小图'}
          onPress={changeLayout}
          style={{ width: theme.touch, height: theme.touch, alignItems: 'center', justifyContent: 'center' }}
        >
          <Icon name={listView ? 'grid-outline' : 'list-outline'} size={20} />
        </Touch>
      }
    >
      <SearchBox queryString={queryString} />
    </SearchHeader>
  ),
  header,
);

const menu = [sorts.default, sorts.newest, sorts.evaluations, sorts.praise, sorts.collections];

const GoodsListSortBar = Relax(
  ({ relaxProps: { tabName, sortType, filters, openShade, closeShade, setSort } }) => {
    const toggle = (shade: Shade) => () => (tabName === shade ? closeShade() : openShade(shade));
    return (
      <SortBar>
        <BarMenu text={sortLabel(menu, sortType)} isOpen={tabName === 'goodsSort'} onPress={toggle('goodsSort')} />
        <BarSort option={sorts.sales} current={sortType} onPress={() => setSort(sorts.sales.sort)} />
        <BarSort text="排序" option={sorts.price} current={sortType} onPress={() => setSort(nextSort(sorts.price, sortType))} />
        <BarFilter isFiltered={isFiltered(filters)} isOpen={tabName === 'goodsFilter'} onPress={toggle('goodsFilter')} />
      </SortBar>
    );
  },
  relaxed<GoodsListStore>()({ tabName: 'tabName', sortType: 'sortType', filters: 'filters', openShade: noop, closeShade: noop, setSort: noop }),
);

const GoodsSortMenu = Relax(
  ({ relaxProps: { tabName, sortType, isShow, setSort, closeShade } }) => (
    <SortMenu isOpen={tabName === 'goodsSort'} options={menu} current={sortType} isShow={isShow} onSort={setSort} onClose={closeShade} />
  ),
  relaxed<GoodsListStore>()({ tabName: 'tabName', sortType: 'sortType', isShow: 'isShow', setSort: noop, closeShade: noop }),
);

interface RowProps extends GoodsRowLook, Pick<GoodsListStore, 'querySpuAndOpenSpec' | 'saveCheckedSku'> {
  bySpu: boolean;
  isIepAuth?: boolean;
}

const renderRow = (row: GoodsListRow, { querySpuAndOpenSpec, saveCheckedSku, ...look }: RowProps & GoodsListLook) => {
  const facts = goodsFacts(row, look);
  if (!facts) return null;
  const action = actionOf(facts, look);
  return (
    <GoodsRow
      {...look}
      facts={facts}
      actionWidth={action === 'add' ? ADD_WIDTH : undefined}
      action={
        action === 'add' ? (
          <AddButton {...facts} onAdd={querySpuAndOpenSpec} />
        ) : action ? (
          <ShareButtons sku={facts.sku} onShare={saveCheckedSku} />
        ) : null
      }
    />
  );
};

const body = relaxed<GoodsListStore>()({
  listView: 'listView',
  goodsShowType: 'goodsShowType',
  params: requestQL,
  filters: 'filters',
  isShow: 'isShow',
  iep: 'iepInfo',
  clearFilters: noop,
  handleDataReached: noop,
  querySpuAndOpenSpec: noop,
  saveCheckedSku: noop,
});

/** The goods themselves, page by page. */
const GoodsListBody = Relax(({ relaxProps, endSpace }: Relaxed<typeof body> & { endSpace: number }) => {
  const { listView, params, filters, isShow, iep, clearFilters, handleDataReached, querySpuAndOpenSpec, saveCheckedSku } = relaxProps;
  const bySpu = relaxProps.goodsShowType !== 0;
  return (
    <GoodsListView
      bySpu={bySpu}
      listView={listView}
      params={params}
      onDataReached={handleDataReached}
      renderRow={renderRow}
      extraData={{
        bySpu,
        isShow,
        isIepAuth: iep.isIepAuth,
        enterprisePriceName: iep.iepInfo?.enterprisePriceName,
        querySpuAndOpenSpec,
        saveCheckedSku,
      }}
      clearFilters={isFiltered(filters) ? clearFilters : null}
      endSpace={endSpace}
    />
  );
}, body);

const GoodsListFilter = Relax(
  ({ relaxProps: { tabName, filters, brandList, iep, closeShade, handleFilterChange } }) => {
    const { isDistributor } = useCustomer();
    const { info } = theme.color;
    const services: FilterService[] = [{ field: 'selectSelfCompany', text: '自营商品', color: info }];
    if (isDistributor) services.push({ field: 'selectShareProfits', text: '只看分享赚' });
    if (iep.isIepAuth) services.push({ field: 'isIep', text: iep.iepInfo?.enterprisePriceName || '企业价' });
    return (
      <FilterDrawer
        isOpen={tabName === 'goodsFilter'}
        filters={filters}
        services={services}
        brandList={brandList}
        hasAreas
        color={info}
        onConfirm={handleFilterChange}
        onClose={closeShade}
      />
    );
  },
  relaxed<GoodsListStore>()({
    tabName: 'tabName',
    filters: 'filters',
    brandList: 'brandList',
    iep: 'iepInfo',
    closeShade: noop,
    handleFilterChange: noop,
  }),
);

const Chooser = Relax(
  ({ relaxProps }) => <ZORetailChoose {...relaxProps} />,
  relaxed<GoodsListStore>()({ data: 'chosenSpu', visible: 'specVisible', iepInfo: 'iepInfo', changeSpecVisible: noop }),
);

/** The goods of a category or for a keyword. */
const GoodsList = ({ store }: { store: GoodsListStore }) => {
  const params = useParams<'GoodsListWithoutBottom'>();
  const opening = useInit(() => store.init(params));
  const hasBasket = !!params.showGoBack;
  return (
    <>
      <Page
        header={
          <>
            <GoodsListHeader canGoBack={hasBasket} />
            <GoodsListSortBar />
          </>
        }
        opening={opening}
      >
        <GoodsListBody endSpace={hasBasket ? theme.touch : 0} />
        <GoodsSortMenu />
      </Page>
      {hasBasket ? <MiniPurchase /> : null}
      <GoodsListFilter />
      <Chooser />
      <GoodsListSharing />
    </>
  );
};

export default StoreProvider(GoodsListStore)(GoodsList);
