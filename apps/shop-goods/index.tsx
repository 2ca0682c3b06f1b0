import { goodsInfoBaseController } from '../../api/goods/operations';
import type { GoodsBrandVO } from '../../api/goods/lists';
import type { GoodsInfo } from '../../api/goods/records';
import { sameId } from '../../api/ids';
import { theme } from '../../core/layout';
import { useInit, useParams } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { addZero } from '../../core/util';
import { PillButton } from '../../zokit/basic/pill-button';
import { distributionFacts } from '../../zokit/distribution/goods-facts';
import { DistributionGoodsPage, isNarrowedQL } from '../../zokit/distribution/goods-page';
import { OwnShopCheck, readOwner } from '../../zokit/distribution/own-shop';
import type { GoodsListRow } from '../../zokit/goods-list/facts';
import type { FilterService } from '../../zokit/goods-list/filter-drawer';
import { GoodsRow } from '../../zokit/goods-list/goods-row';
import { GoodsListView, type GoodsListLook } from '../../zokit/goods-list/list';
import { sorts } from '../../zokit/goods-list/sorts';
import { requestQL, ShopGoodsStore } from './store';

const orders = [{ ...sorts.default, text: '默认' }, sorts.newest];
const services: readonly FilterService[] = [
  { field: 'selectSelfCompany', text: '自营商品' },
  { field: 'selectHideGoods', text: '隐藏已选商品' },
];
const brandText = ({ brandName, nickName }: GoodsBrandVO) => (nickName ? `${brandName}(${nickName})` : brandName);

const button = relaxed<ShopGoodsStore>()({ joined: 'joined', addDistributorGoods: noop, delDistributorGoods: noop });

/** Puts a SKU into the own shop, or takes it out. */
const ShopButton = Relax(({ sku, relaxProps }: Relaxed<typeof button> & { sku: GoodsInfo }) => {
  const { joined, addDistributorGoods, delDistributorGoods } = relaxProps;
  const isIn = joined[sku.goodsInfoId]?.isIn ?? sameId(sku.joinDistributior, 1);
  return isIn ? (
    <PillButton text="从店铺删除" onClick={() => delDistributorGoods(sku)} />
  ) : (
    <PillButton isMain text="加入店铺" onClick={() => addDistributorGoods(sku)} />
  );
}, button);

const renderRow = (row: GoodsListRow, { isDistributor }: GoodsListLook) => {
  const facts = distributionFacts(row);
  if (!facts) return null;
  const note = isDistributor ? `\u00a0/\u00a0赚${addZero(facts.sku.distributionCommission)}` : undefined;
  return <GoodsRow facts={facts} isShow note={note} action={<ShopButton sku={facts.sku} />} />;
};

const body = relaxed<ShopGoodsStore>()({
  params: requestQL,
  isNarrowed: isNarrowedQL,
  clearChoices: noop,
  handleDataReached: noop,
  losses: noop,
  rowsAsked: noop,
});

const Goods = Relax(({ relaxProps, endSpace }: Relaxed<typeof body> & { endSpace: number }) => {
  const { params, isNarrowed, clearChoices, handleDataReached, losses, rowsAsked } = relaxProps;
  return (
    <GoodsListView
      url={goodsInfoBaseController.addDistributorGoods.path}
      params={params}
      onDataReached={handleDataReached}
      losses={losses}
      // Goods that were shared meanwhile have come into the own shop.
      isFreshOnReturn
      onAsked={rowsAsked}
      renderRow={renderRow}
      clearFilters={isNarrowed ? clearChoices : null}
      endSpace={endSpace}
    />
  );
}, body);

/** Where a distributor picks the goods of the own shop. */
export default StoreProvider(ShopGoodsStore)(({ store }: { store: ShopGoodsStore }) => {
  const params = useParams<'ShopGoods'>();
  const opening = useInit(() => store.init(params));
  const hasBasket = !!params.showGoBack;
  return (
    <>
      <DistributionGoodsPage searches="distribute" orders={orders} services={services} brandText={brandText} opening={opening} hasBasket={hasBasket}>
        <Goods endSpace={hasBasket ? theme.touch : 0} />
      </DistributionGoodsPage>
      <OwnShopCheck check={() => readOwner(store)} />
    </>
  );
});
