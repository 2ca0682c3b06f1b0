/*
 * Shows a single SKU whose purchase makes the buyer a distributor, with its price, specification,
 * description and a bar to buy it. Opening the page runs init in the store, which checks the SKU
 * and loads the goods; the parts then read goodsInfo from the shared state. The buy button starts
 * immediateBuy, which checks the SKU again before it orders.
 */
import { StyleSheet, View } from 'react-native';

import { theme } from '../../core/layout';
import { useFreshInit, useParams } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { Card } from '../../zokit/basic/card';
import { Price } from '../../zokit/biz/price';
import { GoodsDescription } from '../../zokit/goods-detail/description';
import { GoodsPageFrame, GoodsTopBar } from '../../zokit/goods-detail/frame';
import { GoodsGallery } from '../../zokit/goods-detail/gallery';
import { GoodsRow } from '../../zokit/goods-detail/row';
import { GoodsTitle } from '../../zokit/goods-detail/title';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { StoreBagsGoodsDetailStore } from './store';

/**
 * Shared by the parts that need the SKU and no action.
 */
const ofSku = relaxed<StoreBagsGoodsDetailStore>()({ goodsInfo: 'goodsInfo' });

const StoreBagsPrice = Relax(({ relaxProps: { goodsInfo } }) => (
  <Price price={goodsInfo.salePrice} buyPoint={goodsInfo.buyPoint} priceStyle={styles.sign} bigPriceStyle={styles.price} />
), ofSku);

/**
 * A missing specification and an empty one both read "无".
 */
const StoreBagsSpec = Relax(({ relaxProps: { goodsInfo } }) => <GoodsRow label="规格">{goodsInfo.specText || '无'}</GoodsRow>, ofSku);

const StoreBagsBuyBar = Relax(({ relaxProps: { goodsInfo, immediateBuy } }) => {
  // A stock that isn't told counts as 1, so the button works. Only a told stock of 0 or less
  // disables it.
  const { stock = 1 } = goodsInfo;
  return <BottomBar buttons={[{ text: '立即购买', disabled: stock <= 0, onClick: immediateBuy }]} />;
}, relaxed<StoreBagsGoodsDetailStore>()({ goodsInfo: 'goodsInfo', immediateBuy: noop }));

/** A goods that makes its buyer a distributor: one piece, bought at once. */
const StoreBagsGoodsDetail = ({ store }: { store: StoreBagsGoodsDetailStore }) => {
  const { skuId } = useParams<'StoreBagsGoodsDetail'>();
  // Calling init again is fine: once a SKU is on show, it skips the check and loads the goods
  // afresh.
  const opening = useFreshInit(() => store.init(skuId));
  return (
    <GoodsPageFrame opening={opening} top={<GoodsTopBar withoutShare />} footer={<StoreBagsBuyBar />}>
      <GoodsGallery />
      <View style={styles.head}>
        <GoodsTitle withoutFollow />
        <StoreBagsPrice />
      </View>
      <Card>
        <StoreBagsSpec />
      </Card>
      <GoodsDescription title="图文详情" emptyText="商家暂未添加商品详情哦" />
    </GoodsPageFrame>
  );
};

export default StoreProvider(StoreBagsGoodsDetailStore)(StoreBagsGoodsDetail);

const styles = StyleSheet.create({
  head: { gap: theme.space.md, padding: theme.space.lg, backgroundColor: theme.color.card },
  sign: { fontSize: theme.font.md, fontWeight: '700' },
  price: { fontSize: 28, lineHeight: 34 },
});
