import type { DemandSku } from '../../api/demands/records';
import { useInit, useParams } from '../../core/page';
import { replaceWith } from '../../core/pages';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { MiniPurchase } from '../../zokit/biz/mini-purchase';
import { Check } from '../../zokit/form/check';
import { goodsFacts, isForSharing, isReserved, type GoodsListRow } from '../../zokit/goods-list/facts';
import { isFiltered } from '../../zokit/goods-list/filters';
import { GoodsRow, ShareButtons, type GoodsRowLook } from '../../zokit/goods-list/goods-row';
import { GoodsListView, type GoodsListLook } from '../../zokit/goods-list/list';
import { MallFilters, MallSortBar, MallSortMenu } from '../../zokit/goods-list/mall-filters';
import { GoodsListSharing } from '../../zokit/goods-list/sharing';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { Page } from '../../zokit/page/page';
import { GoodsListAppendGoodStore, idsQL, requestQL } from './store';

const selection = relaxed<GoodsListAppendGoodStore>()({ ids: idsQL, handleChecked: noop });

/** Follows the selection by itself, so that a tick redraws no row. */
const Tick = Relax(({ sku, relaxProps: { ids, handleChecked } }: Relaxed<typeof selection> & { sku: DemandSku }) => (
  <Check label={sku.goodsInfoName} checked={ids.includes(sku.goodsInfoId)} onCheck={() => handleChecked(sku)} />
), selection);

interface Extra extends GoodsRowLook, Pick<GoodsListAppendGoodStore, 'saveCheckedSku'> {
  isIepAuth?: boolean;
}

const renderRow = (row: GoodsListRow, { saveCheckedSku, ...look }: Extra & GoodsListLook) => {
  const facts = goodsFacts(row, look);
  // Nobody can ask for what isn't there.
  if (!facts || facts.outOfStock) return null;
  const { sku } = facts;
  const earns = look.isDistributor && isForSharing(facts) && !isReserved(facts);
  return (
    <GoodsRow
      {...look}
      facts={facts}
      lead={<Tick sku={{ ...sku, goodsUnit: ('goodsUnit' in row && row.goodsUnit) || sku.goodsUnit }} />}
      action={earns ? <ShareButtons sku={sku} onShare={saveCheckedSku} /> : null}
    />
  );
};

/** The goods of the sheet's store, page by page. */
const AppendGoodsList = Relax(
  ({ relaxProps: { listView, params, filters, isShow, iep, clearFilters, handleDataReached, saveCheckedSku } }) => (
    <GoodsListView
      listView={listView}
      params={params}
      onDataReached={handleDataReached}
      renderRow={renderRow}
      extraData={{ isShow, isIepAuth: iep.isIepAuth, enterprisePriceName: iep.iepInfo?.enterprisePriceName, saveCheckedSku }}
      clearFilters={isFiltered(filters) ? clearFilters : null}
    />
  ),
  relaxed<GoodsListAppendGoodStore>()({
    listView: 'listView',
    params: requestQL,
    filters: 'filters',
    isShow: 'isShow',
    iep: 'iepInfo',
    clearFilters: noop,
    handleDataReached: noop,
    saveCheckedSku: noop,
  }),
);

/** Further goods of the same store for a demand sheet. */
export default StoreProvider(GoodsListAppendGoodStore)(({ store }: { store: GoodsListAppendGoodStore }) => {
  const params = useParams<'GoodsListAppendGood'>();
  const opening = useInit(() => store.init(params));
  const goBackToSheet = () => {
    const { defaultAddr, form, customerId } = params;
    const { storeId, addGoodsInfos } = store.state();
    replaceWith('DemandSheetEdit', { addGoodsInfos, storeId, defaultAddr, form, customerId });
  };
  return (
    <>
      <Page title="添加商品">
        <MallSortBar />
        {/* The way back stands whether or not the list has come. */}
        <Page header={<></>} opening={opening}>
          <AppendGoodsList />
          <MallSortMenu />
        </Page>
        <BottomBar buttons={[{ text: '返回需求单', onClick: goBackToSheet }]} />
      </Page>
      {params.showGoBack ? <MiniPurchase /> : null}
      <MallFilters />
      <GoodsListSharing />
    </>
  );
});
