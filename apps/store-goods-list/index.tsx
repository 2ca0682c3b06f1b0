/*
 * Draws the goods of one store under a search field and a bar for category and sort. The parts
 * share their data through StoreGoodsListStore: each Relax component names the state it reads and
 * the methods it calls. A new category or sort changes that state, requestQL works out the request
 * from it, and the list receives the result as params. tabName is shared by the bar, the category
 * list and the sort menu, which is why no two of these lie open together.
 */
import { StyleSheet, View } from 'react-native';

import type { Id } from '../../api/client';
import { goodsSort } from '../../api/goods/lists';
import { saleType, type GoodsInfo } from '../../api/goods/records';
import { theme } from '../../core/layout';
import { useBackPress, useInit, useParams } from '../../core/page';
import { goTo, replaceWith } from '../../core/pages';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { MiniPurchase } from '../../zokit/biz/mini-purchase';
import { SearchBox } from '../../zokit/form/search-box';
import { ZORetailChoose } from '../../zokit/goods-choose/retail-choose';
import { ZOWholesaleChoose } from '../../zokit/goods-choose/wholesale-choose';
import { GoodsListView } from '../../zokit/goods-list/list';
import { GoodsListSharing } from '../../zokit/goods-list/sharing';
import { BarMenu, SortBar } from '../../zokit/goods-list/sort-bar';
import { SortMenu } from '../../zokit/goods-list/sort-menu';
import { isOrdered, sortLabel, sorts } from '../../zokit/goods-list/sorts';
import { tellRefusal } from '../../zokit/list/paged-rows';
import { Page } from '../../zokit/page/page';
import { SearchHeader, SearchHeaderButton } from '../../zokit/page/search-header';
import { StoreCateList } from '../../zokit/stores/cate-list';
import { renderStoreGoods } from '../../zokit/stores/goods-row';
import { requestQL, StoreGoodsListStore, type Shade } from './store';

interface OfStore {
  storeId: Id;
}

/**
 * A string names a piece of state, and noop holds the place of the store method of the same name.
 * The button made from these shows the layout a tap leads to, so it reads "大图" while the list view
 * is on.
 */
const header = relaxed<StoreGoodsListStore>()({ queryString: 'queryString', listView: 'listView', changeLayout: noop });

/** Search field, and the switch between small and big pictures. */
const StoreGoodsHeader = Relax(
  ({ relaxProps: { queryString, listView, changeLayout }, storeId }: Relaxed<typeof header> & OfStore) => (
    <SearchHeader right={<SearchHeaderButton text={listView ? '大图' : '列表'} onPress={changeLayout} />}>
      <SearchBox queryString={queryString} onPress={() => goTo('StoreSearch', { storeId, queryString })} />
    </SearchHeader>
  ),
  header,
);

/**
 * Used by the bar for its label and by the menu for its options, so both go by the same entries.
 */
const menu = [sorts.default, sorts.newest, sorts.sales, sorts.price, sorts.evaluations, sorts.praise, sorts.collections];

const StoreGoodsTabBar = Relax(
  ({ relaxProps: { tabName, selectedCate, sortType, openShade, closeShade } }) => {
    // A tap on the open entry closes it. A tap on the other one swaps them without closing first,
    // as tabName holds a single value.
    const toggle = (shade: Shade) => () => (tabName === shade ? closeShade() : openShade(shade));
    return (
      <SortBar>
        <BarMenu text={selectedCate.cateName} isSet={!!selectedCate.storeCateId} isOpen={tabName === 'goodsCate'} onPress={toggle('goodsCate')} />
        <BarMenu text={sortLabel(menu, sortType, '排序')} isSet={isOrdered(menu, sortType)} isOpen={tabName === 'goodsSort'} onPress={toggle('goodsSort')} />
      </SortBar>
    );
  },
  relaxed<StoreGoodsListStore>()({ tabName: 'tabName', selectedCate: 'selectedCate', sortType: 'sortType', openShade: noop, closeShade: noop }),
);

const cates = relaxed<StoreGoodsListStore>()({ tabName: 'tabName', setCateId: noop, closeShade: noop });

/** The store's categories, which load with the page. */
const StoreGoodsCateDropDown = Relax(({ relaxProps: { tabName, setCateId, closeShade }, storeId }: Relaxed<typeof cates> & OfStore) => {
  const isOpen = tabName === 'goodsCate';
  // The back press is claimed only while the categories are open, and then closes them. Returning
  // true at other times would keep the buyer from leaving the page.
  useBackPress(() => {
    if (isOpen) closeShade();
    return isOpen;
  });
  // The category list stays mounted and is told to hide. The covering style is put on only while
  // it is open, since otherwise the empty wrapper would lie over the goods.
  return (
    <View style={isOpen && styles.cates}>
      <StoreCateList hide={!isOpen} source="goodsList" sId={storeId} handleClick={setCateId} />
    </View>
  );
}, cates);

/**
 * sortType is null until the buyer chooses, and the menu then gets the default sort as its current
 * option. The store keeps the null, so the bar can still tell that nothing was chosen.
 */
const StoreGoodsSortMenu = Relax(
  ({ relaxProps: { tabName, sortType, isShow, setSort, closeShade } }) => (
    <SortMenu
      isOpen={tabName === 'goodsSort'}
      options={menu}
      current={sortType ?? goodsSort.default}
      isShow={isShow}
      onSort={setSort}
      onClose={closeShade}
    />
  ),
  relaxed<StoreGoodsListStore>()({ tabName: 'tabName', sortType: 'sortType', isShow: 'isShow', setSort: noop, closeShade: noop }),
);

const openGoods = ({ goodsInfoId }: GoodsInfo) => replaceWith('GoodsDetail', { skuId: goodsInfoId });

/** The goods themselves, page by page. */
const StoreGoodsListView = Relax(
  ({ relaxProps: { listView, goodsShowType, params, iep, ...look } }) => {
    // Every value but 0 counts as a list by spu. What remains in look, such as isShow and the two
    // methods, travels to the rows through extraData, together with what they need of the
    // enterprise price.
    const bySpu = goodsShowType !== 0;
    return (
      <GoodsListView
        bySpu={bySpu}
        listView={listView}
        params={params}
        onDataReached={tellRefusal}
        renderRow={renderStoreGoods}
        extraData={{ ...look, bySpu, isIepAuth: iep.isIepAuth, enterprisePriceName: iep.iepInfo?.enterprisePriceName, onPress: openGoods }}
        // Counts in the rows may have been changed on the purchase list.
        isFreshOnReturn={!bySpu}
        endSpace={theme.touch}
      />
    );
  },
  relaxed<StoreGoodsListStore>()({
    listView: 'listView',
    goodsShowType: 'goodsShowType',
    params: requestQL,
    isShow: 'isShow',
    iep: 'iepInfo',
    querySpuAndOpenSpec: noop,
    saveCheckedSku: noop,
  }),
);

/**
 * Both choosers get the same data, and visible picks at most one of them. They stand outside the
 * page's frame, next to the sharing part.
 */
const Choosers = Relax(
  ({ relaxProps: { specVisible, iepInfo, ...props } }) => {
    // Before goods have been chosen this is false, which does no harm because specVisible must be
    // true as well. Goods of any sale type but wholesale go to the retail chooser, the one that
    // also gets iepInfo.
    const isWholesale = props.data.goods?.saleType === saleType.wholesale;
    return (
      <>
        <ZOWholesaleChoose {...props} visible={specVisible && isWholesale} />
        <ZORetailChoose {...props} visible={specVisible && !isWholesale} iepInfo={iepInfo} />
      </>
    );
  },
  relaxed<StoreGoodsListStore>()({ data: 'chosenSpu', specVisible: 'specVisible', iepInfo: 'iepInfo', changeSpecVisible: noop }),
);

/** The goods of one store: all, those of a category, or for a keyword. */
const StoreGoodsList = ({ store }: { store: StoreGoodsListStore }) => {
  const params = useParams<'StoreGoodsList'>();
  // The fallback serves the header and the category list. init gets the params as they came and
  // has a fallback of its own.
  const { storeId = '' } = params;
  const opening = useInit(() => store.init(params));
  return (
    <>
      <Page
        header={
          <>
            <StoreGoodsHeader storeId={storeId} />
            <StoreGoodsTabBar />
          </>
        }
      >
        {/* Around it the page can be used whether or not the list has come. */}
        <Page header={<></>} opening={opening}>
          <StoreGoodsListView />
        </Page>
        <MiniPurchase />
        <StoreGoodsSortMenu />
        <StoreGoodsCateDropDown storeId={storeId} />
      </Page>
      <Choosers />
      <GoodsListSharing />
    </>
  );
};

export default StoreProvider(StoreGoodsListStore)(StoreGoodsList);

/**
 * Fills the parent and lies above the list while the categories are open.
 */
const styles = StyleSheet.create({
  cates: { ...StyleSheet.absoluteFill, zIndex: 2 },
});
