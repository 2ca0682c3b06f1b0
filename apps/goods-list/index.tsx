/*
 * Puts the goods list page together: header and sort bar, the paged list, and the layers for
 * filters, spec choice and sharing. The store is the one shared state: each Relax part reads the
 * fields it names and calls store methods, and a change of the request params reaches the list
 * view as a new prop. The add button of a row calls querySpuAndOpenSpec, which fills the fields
 * that the chooser reads.
 */
import { theme } from '../../core/layout';
import { useInit, useParams } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { Icon } from '../../zokit/basic/icon';
import { Touch } from '../../zokit/basic/touch';
import { MiniPurchase } from '../../zokit/biz/mini-purchase';
import { SearchBox } from '../../zokit/form/search-box';
import { ZORetailChoose } from '../../zokit/goods-choose/retail-choose';
import { goodsFacts, type GoodsListRow } from '../../zokit/goods-list/facts';
import { isFiltered } from '../../zokit/goods-list/filters';
import { ADD_WIDTH, AddButton, GoodsRow, ShareButtons, type GoodsRowLook } from '../../zokit/goods-list/goods-row';
import { GoodsListView, type GoodsListLook } from '../../zokit/goods-list/list';
import { MallFilters, MallSortBar, MallSortMenu } from '../../zokit/goods-list/mall-filters';
import { mallRequestQL } from '../../zokit/goods-list/mall-store';
import { GoodsListSharing } from '../../zokit/goods-list/sharing';
import { Page } from '../../zokit/page/page';
import { SearchHeader } from '../../zokit/page/search-header';
import { actionOf } from './action';
import { GoodsListStore } from './store';

/**
 * Strings name fields of the store's state; entries given as noop reach the component as the
 * store's methods of the same name.
 */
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

/**
 * What renderRow gets through extraData: the look of a row together with the two store methods
 * that its buttons call.
 */
interface RowProps extends GoodsRowLook, Pick<GoodsListStore, 'querySpuAndOpenSpec' | 'saveCheckedSku'> {
  bySpu: boolean;
  isIepAuth?: boolean;
}

/**
 * Stands outside the component, so it stays the same function between renders; whatever may change
 * has to come in through extraData. A row without facts draws nothing.
 */
const renderRow = (row: GoodsListRow, { querySpuAndOpenSpec, saveCheckedSku, ...look }: RowProps & GoodsListLook) => {
  const facts = goodsFacts(row, look);
  if (!facts) return null;
  // 'add' gives the add button and its reserved width, any other action the share buttons, and no
  // action leaves the place empty.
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
  params: mallRequestQL,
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
  // Only 0 means a row per SKU; any other value, such as 1, gives a row per goods.
  const bySpu = relaxProps.goodsShowType !== 0;
  // With no filter set, clearFilters is null, so the list view gets nothing to clear. The
  // enterprise price name is undefined until iepInfo is there.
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

/**
 * Renames the store's fields to the chooser's props: chosenSpu becomes data and specVisible
 * becomes visible.
 */
const Chooser = Relax(
  ({ relaxProps }) => <ZORetailChoose {...relaxProps} />,
  relaxed<GoodsListStore>()({ data: 'chosenSpu', visible: 'specVisible', iepInfo: 'iepInfo', changeSpecVisible: noop }),
);

/** The goods of a category or for a keyword. */
const GoodsList = ({ store }: { store: GoodsListStore }) => {
  const params = useParams<'GoodsListWithoutBottom'>();
  const opening = useInit(() => store.init(params));
  // One page parameter decides three things that belong together: the way back in the header, the
  // basket below, and the extra space at the end of the list.
  const hasBasket = !!params.showGoBack;
  return (
    <>
      <Page
        header={
          <>
            <GoodsListHeader canGoBack={hasBasket} />
            <MallSortBar />
          </>
        }
        opening={opening}
      >
        <GoodsListBody endSpace={hasBasket ? theme.touch : 0} />
        <MallSortMenu />
      </Page>
      {hasBasket ? <MiniPurchase /> : null}
      <MallFilters hasAreas />
      <Chooser />
      <GoodsListSharing />
    </>
  );
};

/**
 * StoreProvider hands the store to GoodsList as a prop and makes it available to the Relax parts
 * below.
 */
export default StoreProvider(GoodsListStore)(GoodsList);
