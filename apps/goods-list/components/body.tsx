/*
 * Shows the goods of the list page, or a spinner or a retry screen while there is no list to show;
 * the store's `opening` decides which. For the list, `goodsShowType` picks the SKU or the SPU
 * addresses, and the login state picks the visitor's or the buyer's one of them. `ZoListView`
 * takes that address with the store's request, and `renderRow` draws each row with `extraData` as
 * its props.
 */
import { StyleSheet, View } from 'react-native';

import { goodsSort, type EsGoodsInfo, type GoodsBrandVO, type SpuListRow } from '../../../api/goods/lists';
import { theme } from '../../../core/layout';
import { isLoginOrNotOpen } from '../../../core/login-state';
import { noop, Relax, relaxed } from '../../../core/quorra';
import { ZOEmpty } from '../../../zokit/page/empty';
import { ZoListView } from '../../../zokit/list/list-view';
import { LoadFailed } from '../../../zokit/page/load-failed';
import { Loading } from '../../../zokit/page/loading';
import { requestQL } from '../ql';
import type { GoodsListStore } from '../store';
import { GoodsListSkuItem, GoodsListSpuItem, type GoodsRowProps } from './goods-row';

/**
 * Address and row path belong together: SKU rows are looked up under `esGoodsInfoPage`, SPU rows
 * under `esGoods`. Changing one means checking the other.
 */
const skuList = { visitor: '/goods/skuListFront', buyer: '/goods/skus', rows: 'context.esGoodsInfoPage.content' };
const spuList = { visitor: '/goods/spuListFront', buyer: '/goods/spus', rows: 'context.esGoods.content' };

/** Sales that the rows take their prices from. */
const otherProps = ['appointmentSaleVOList', 'bookingSaleVOList'];

/**
 * The key `goodsInfo` alone tells the two kinds of row apart. An SPU row that gained a field of
 * that name would be drawn as a SKU.
 */
const renderRow = (goods: EsGoodsInfo | SpuListRow, props: GoodsRowProps) =>
  'goodsInfo' in goods ? <GoodsListSkuItem goodsItem={goods} {...props} /> : <GoodsListSpuItem goods={goods} {...props} />;

const renderEmpty = () => <ZOEmpty emptyImg="search-outline" desc="没有搜到任何商品" />;

const read = relaxed<GoodsListStore>()({
  opening: 'opening',
  listView: 'listView',
  goodsShowType: 'goodsShowType',
  params: requestQL,
  isShow: 'isShow',
  isDistributor: 'isDistributor',
  iep: 'iepInfo',
  shownSort: 'shownSort',
  showGoBack: 'showGoBack',
  open: noop,
  handleDataReached: noop,
  querySpuAndOpenSpec: noop,
  changeShowShare: noop,
  saveCheckedSku: noop,
});

/** The goods themselves, page by page. */
export const GoodsListBody = Relax(({ relaxProps }) => {
  const { opening, listView, goodsShowType, params, iep, shownSort, open, handleDataReached } = relaxProps;
  // Both early returns keep the list unmounted, so it cannot ask for goods while `opening` is
  // still one of these two.
  if (opening === 'failed') return <LoadFailed onRetry={open} />;
  if (opening === 'loading') {
    return (
      <View style={styles.loading}>
        <Loading />
      </View>
    );
  }
  // Only 0 means SKUs; any other value falls to SPUs.
  const list = goodsShowType === 0 ? skuList : spuList;
  const extraData: GoodsRowProps = {
    listView,
    isShow: relaxProps.isShow,
    isDistributor: relaxProps.isDistributor,
    isIepAuth: !!iep.isIepAuth,
    enterprisePriceName: iep.iepInfo?.enterprisePriceName,
    dearestFirst: shownSort === goodsSort.priceDown,
    spuAddCartFunc: relaxProps.querySpuAndOpenSpec,
    changeShowShare: relaxProps.changeShowShare,
    saveCheckedSku: relaxProps.saveCheckedSku,
  };
  // React Native's lists refuse a new `numColumns` while mounted. The `key` follows `listView`, so
  // a switch of layout replaces the whole list instead of changing the mounted one.
  return (
    <ZoListView<EsGoodsInfo | SpuListRow, { brands?: GoodsBrandVO[] } | null, GoodsRowProps>
      key={listView ? 'smallView' : 'bigView'}
      url={isLoginOrNotOpen() ? list.buyer : list.visitor}
      params={params}
      dataPropsName={list.rows}
      otherProps={otherProps}
      onDataReached={handleDataReached}
      renderRow={renderRow}
      renderEmpty={renderEmpty}
      // The last row can be scrolled out from under the purchase list's button.
      endSpace={relaxProps.showGoBack ? theme.touch : 0}
      extraData={extraData}
      numColumns={listView ? 1 : 2}
      columnWrapperStyle={styles.columns}
      // Goods are skimmed fast, and a page of them is soon passed.
      onEndReachedThreshold={1}
      loadingStyle={styles.loading}
    />
  );
}, read);

const styles = StyleSheet.create({
  columns: { justifyContent: 'space-between', paddingHorizontal: 10 },
  loading: { paddingTop: 300 },
});
