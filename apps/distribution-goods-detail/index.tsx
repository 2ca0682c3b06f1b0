/*
 * Puts a distributor's goods page together from the shared goods-detail blocks, adding its own top
 * bar, bottom bar and retail price. The blocks are tied to DistributionGoodsDetailStore through
 * Relax and so follow its state without props from the page. Both the spec row and the cart button
 * call the store's choose, which sets the flag that shows one of the two choosers in the footer.
 * The page component itself only starts the loading and decides what to load again when it is
 * shown once more.
 */
import { StyleSheet, Text, View } from 'react-native';

import { isDistributed } from '../../api/goods/rules';
import { theme } from '../../core/layout';
import { useCustomer } from '../../core/login-state';
import { useInit, useParams, useShownAgain, type Opening } from '../../core/page';
import { goTo } from '../../core/pages';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { addZero } from '../../core/util';
import { Card } from '../../zokit/basic/card';
import { shareLinks } from '../../zokit/share/links';
import { ZORetailChoose } from '../../zokit/goods-choose/retail-choose';
import { ZOWholesaleChoose } from '../../zokit/goods-choose/wholesale-choose';
import { GoodsBottomBar } from '../../zokit/goods-detail/bottom-bar';
import { GoodsDescription } from '../../zokit/goods-detail/description';
import { GoodsPageFrame, GoodsTopBar, TopPill } from '../../zokit/goods-detail/frame';
import { GoodsGallery } from '../../zokit/goods-detail/gallery';
import { GoodsPageSharing } from '../../zokit/goods-detail/sharing';
import { isWholesale } from '../../zokit/goods-detail/shown-goods';
import { GoodsSpecRow } from '../../zokit/goods-detail/spec-row';
import { GoodsStoreCard } from '../../zokit/goods-detail/store-card';
import { GoodsTitle } from '../../zokit/goods-detail/title';
import { GoodsWholesalePrice } from '../../zokit/goods-detail/wholesale-price';
import { DistributionGoodsRetailPrice } from './retail-price';
import { DistributionGoodsDetailStore } from './store';

const DistributionGoodsTopBar = Relax(({ relaxProps: { goodsInfo, h5Url } }) => {
  // This looks at the goods alone; the bottom bar also asks whether the customer is a distributor.
  // The material button and the earning look of the share sheet therefore do not depend on who is
  // logged in.
  const earns = isDistributed(goodsInfo);
  return (
    <>
      <GoodsTopBar withoutShare={!h5Url}>
        {earns ? <TopPill text="发圈素材" onPress={() => goTo('GraphicMaterial', { goodsInfoId: goodsInfo.goodsInfoId })} /> : null}
      </GoodsTopBar>
      <GoodsPageSharing earns={earns} inOwnShop linkOf={(site, skuId) => shareLinks.ownShop(site, skuId, goodsInfo.goodsId)} />
    </>
  );
}, relaxed<DistributionGoodsDetailStore>()({ goodsInfo: 'goodsInfo', h5Url: 'h5Url' }));

const DistributionGoodsBottomBar = Relax(({ relaxProps: { goods, goodsInfo, choose, changeShareModal } }) => {
  const { isDistributor } = useCustomer();
  // Both must hold before the share button appears: the goods pay a commission and this customer
  // can earn it.
  const earns = isDistributor && isDistributed(goodsInfo);
  // The commission goes on a second line in smaller type; 1.5 reads 赚1.50元.
  const text = (
    <>
      {'分享赚\n'}
      <Text style={styles.earned}>赚{addZero(goodsInfo.distributionCommission)}元</Text>
    </>
  );
  // A customer who cannot earn gets the cart button alone, as the main one. With a second button
  // beside it, isSecond makes the cart button step back in favour of sharing.
  return <GoodsBottomBar isWhole={isWholesale(goods)} buttons={[{ text: '加入购物车', isSecond: earns, onClick: choose }, ...(earns ? [{ text, onClick: changeShareModal }] : [])]} />;
}, relaxed<DistributionGoodsDetailStore>()({ goods: 'goods', goodsInfo: 'goodsInfo', choose: noop, changeShareModal: noop }));

const Choosers = Relax(({ relaxProps }) => {
  // Both choosers work on the same spuContext and stay mounted; their visible flags decide which
  // one shows. Only the retail chooser reports back through changeSpecVisibleAndRender.
  const { spuContext, changeSpecVisibleAndRender } = relaxProps;
  return (
    <>
      <ZOWholesaleChoose data={spuContext} visible={relaxProps.showWholeSaleVisible} changeSpecVisible={relaxProps.changeWholesaleVisible} />
      <ZORetailChoose
        data={spuContext}
        visible={relaxProps.showRetailSaleVisible}
        changeSpecVisible={relaxProps.changeRetailSaleVisible}
        dataCallBack={changeSpecVisibleAndRender}
      />
    </>
  );
}, relaxed<DistributionGoodsDetailStore>()({
  spuContext: 'spuContext',
  showWholeSaleVisible: 'showWholeSaleVisible',
  showRetailSaleVisible: 'showRetailSaleVisible',
  changeWholesaleVisible: noop,
  changeRetailSaleVisible: noop,
  changeSpecVisibleAndRender: noop,
}));

/**
 * Kept apart from the Relax call because the type of Content's props is derived from it as well.
 * opening is not part of it: the page passes that in.
 */
const shown = relaxed<DistributionGoodsDetailStore>()({ goods: 'goods', choose: noop });

/**
 * isWholesale decides the title and the price block here, and inside the store's choose also the
 * chooser, so all three have to agree on the same goods.
 */
const Content = Relax(({ relaxProps: { goods, choose }, opening }: Relaxed<typeof shown> & { opening: Opening }) => (
  <GoodsPageFrame
    opening={opening}
    top={<DistributionGoodsTopBar />}
    footer={
      <>
        <DistributionGoodsBottomBar />
        <Choosers />
      </>
    }
  >
    <GoodsGallery />
    <View style={styles.head}>
      <GoodsTitle isWhole={isWholesale(goods)} />
      {isWholesale(goods) ? <GoodsWholesalePrice /> : <DistributionGoodsRetailPrice />}
    </View>
    <Card>
      <GoodsSpecRow onPress={choose} />
    </Card>
    <GoodsStoreCard />
    <GoodsDescription title="图文详情" emptyText="商家暂未添加商品详情哦" />
  </GoodsPageFrame>
), shown);

/** A goods as its distributor sees it: what it earns, and how to share it. */
const DistributionGoodsDetail = ({ store }: { store: DistributionGoodsDetailStore }) => {
  const { goodsId, skuId } = useParams<'DistributionGoodsDetail'>();
  // init gives false when the goods could not be loaded but may be tried again; opening carries
  // that outcome to the frame.
  const opening = useInit(() => store.init(goodsId, skuId));
  // An outdated page loads everything again, with the SKU now on show rather than the one from the
  // params, since another may have been chosen meanwhile. Otherwise fetchFollow is enough. Until
  // the first loading is done nothing happens here, so that no second one runs beside it.
  useShownAgain((isOutdated) => {
    if (opening.phase !== 'ready') return;
    // Prices may have changed while the client lay in the background.
    void (isOutdated ? store.init(goodsId, store.state().goodsInfo.goodsInfoId) : store.fetchFollow());
  });
  return <Content opening={opening} />;
};

export default StoreProvider(DistributionGoodsDetailStore)(DistributionGoodsDetail);

const styles = StyleSheet.create({
  head: { gap: theme.space.md, padding: theme.space.lg, backgroundColor: theme.color.card },
  earned: { fontSize: theme.font.xs, fontWeight: '400' },
});
