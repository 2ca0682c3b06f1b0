/*
 * Lists the goods of distribution and gives each row the action that fits the customer. The store
 * supplies the request params, the list view fetches the rows, and renderRow draws them. A SKU
 * picked for sharing goes back to the store through saveCheckedSku, and GoodsListSharing stands
 * beside the list to share it. Sorting, filters and search belong to the surrounding
 * DistributionGoodsPage.
 */
import { goodsInfoBaseController } from '../../api/goods/operations';
import { theme } from '../../core/layout';
import { isLoginOrNotOpen, useCustomerId } from '../../core/login-state';
import { useInit, useParams } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { distributionFacts } from '../../zokit/distribution/goods-facts';
import { DistributionGoodsPage, isNarrowedQL } from '../../zokit/distribution/goods-page';
import type { GoodsListRow } from '../../zokit/goods-list/facts';
import type { FilterService } from '../../zokit/goods-list/filter-drawer';
import { GoodsRow, ShareButtons, type GoodsRowLook } from '../../zokit/goods-list/goods-row';
import { GoodsListView, type GoodsListLook } from '../../zokit/goods-list/list';
import { GoodsListSharing } from '../../zokit/goods-list/sharing';
import { sorts } from '../../zokit/goods-list/sorts';
import { StepperRow } from '../../zokit/goods-list/stepper-row';
import { DistributionGoodsListStore, requestQL } from './store';

const orders = [sorts.newest, sorts.sales, sorts.commission, sorts.price];
const services: readonly FilterService[] = [{ field: 'selectSelfCompany', text: '自营商品' }];

/**
 * What renderRow needs from the store. It stands outside the component, so these values have to
 * reach it through extraData.
 */
type RowProps = GoodsRowLook & Pick<DistributionGoodsListStore, 'saveCheckedSku'>;

/** For a distributor to share, for anybody else to buy. */
const renderRow = (row: GoodsListRow, { isShow, isDistributor, saveCheckedSku }: RowProps & GoodsListLook) => {
  // A row without usable facts draws nothing. Stock is looked at before the role, so goods that
  // are sold out offer neither a stepper nor share buttons to anybody.
  const facts = distributionFacts(row);
  if (!facts) return null;
  if (facts.outOfStock) return <GoodsRow facts={facts} isShow={isShow} />;
  if (!isDistributor) return <StepperRow facts={facts} isShow={isShow} />;
  return <GoodsRow facts={facts} isShow={isShow} action={<ShareButtons sku={facts.sku} isWide onShare={saveCheckedSku} />} />;
};

/**
 * Named because Goods takes its props type from it, too. The two queries turn the store's state
 * into the request and into the answer whether any choice narrows the list.
 */
const body = relaxed<DistributionGoodsListStore>()({
  params: requestQL,
  isNarrowed: isNarrowedQL,
  isShow: 'isShow',
  clearChoices: noop,
  handleDataReached: noop,
  saveCheckedSku: noop,
});

const Goods = Relax(({ relaxProps, endSpace }: Relaxed<typeof body> & { endSpace: number }) => {
  // The hook below hands over no value that is used; it makes the component render again when the
  // customer changes, so that isLoginOrNotOpen is asked anew.
  const { params, isNarrowed, isShow, clearChoices, handleDataReached, saveCheckedSku } = relaxProps;
  // Visitors are shown none until they log in.
  useCustomerId();
  // An empty url is what keeps the list empty for visitors. Clearing is offered only while
  // something narrows the list; null stands for nothing to clear.
  return (
    <GoodsListView
      url={isLoginOrNotOpen() ? goodsInfoBaseController.addDistributorGoods.path : ''}
      params={params}
      onDataReached={handleDataReached}
      renderRow={renderRow}
      extraData={{ isShow, saveCheckedSku }}
      // Counts in the rows may have been changed on the purchase list.
      isFreshOnReturn
      clearFilters={isNarrowed ? clearChoices : null}
      endSpace={endSpace}
    />
  );
}, body);

/** The goods that distributors can sell, with what each earns them. */
export default StoreProvider(DistributionGoodsListStore)(({ store }: { store: DistributionGoodsListStore }) => {
  const params = useParams<'DistributionGoodsList'>();
  const opening = useInit(() => store.init(params));
  // The same param turns on the basket and the space at the list's end, theme.touch high, so that
  // the two go together.
  const hasBasket = !!params.showGoBack;
  return (
    <>
      <DistributionGoodsPage searches="distributeGoods" orders={orders} services={services} opening={opening} hasBasket={hasBasket}>
        <Goods endSpace={hasBasket ? theme.touch : 0} />
      </DistributionGoodsPage>
      <GoodsListSharing />
    </>
  );
});
