import { useEffect, useState } from 'react';
import { AppState, StyleSheet, View } from 'react-native';

import { isDistributed } from '../../api/goods/rules';
import { isOfLine, supplierType } from '../../api/orders/codes';
import { theme } from '../../core/layout';
import { useInit, useParams, useShownAgain, type Opening } from '../../core/page';
import { Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { Card } from '../../zokit/basic/card';
import { GoodsCouponRow } from '../../zokit/goods-detail/coupon-row';
import { GoodsCouponSheet } from '../../zokit/goods-detail/coupon-sheet';
import { GoodsDescription } from '../../zokit/goods-detail/description';
import { GoodsPageFrame } from '../../zokit/goods-detail/frame';
import { GoodsGallery } from '../../zokit/goods-detail/gallery';
import { isWholesale } from '../../zokit/goods-detail/shown-goods';
import { GoodsStoreCard } from '../../zokit/goods-detail/store-card';
import { GoodsTitle } from '../../zokit/goods-detail/title';
import { GoodsWholesalePrice } from '../../zokit/goods-detail/wholesale-price';
import { GoodsDetailBottomBar } from './components/bottom-bar';
import { GoodsChoosers } from './components/choosers';
import { GoodsEvaluationSummary } from './components/evaluations';
import { GoodsDetailHeaderBar, GoodsMenu } from './components/header-bar';
import { PointsGoodsPrice } from './components/points-price';
import { GoodsPromotionRow } from './components/promotion-row';
import { GoodsPromotionSheet } from './components/promotion-sheet';
import { GoodsEnterprisePrice, GoodsRetailPrice } from './components/retail-price';
import { CumulativeSales, GoodsServiceArea, GoodsSpecRow, GrouponTip } from './components/rows';
import { AppointmentStatusBar, BookingStatusBar, FlashSaleCountDown } from './components/sale-bars';
import { AppointmentSteps, BookingSteps } from './components/sale-steps';
import { GoodsSuitsHint } from './components/suits-hint';
import { useSale } from './sale';
import { GoodsDetailStore } from './store';

const shown = relaxed<GoodsDetailStore>()({
  goods: 'goods',
  goodsInfo: 'goodsInfo',
  pointsGoodsId: 'pointsGoodsId',
  pointsGoods: 'pointsGoods',
  appointmentSaleVO: 'appointmentSaleVO',
  bookingSaleVO: 'bookingSaleVO',
  flashsaleGoods: 'flashsaleGoods',
  isShow: 'isShow',
});

const Content = Relax(({ relaxProps, opening }: Relaxed<typeof shown> & { opening: Opening }) => {
  const { goods, goodsInfo, pointsGoodsId, pointsGoods, isShow } = relaxProps;
  const sale = useSale(relaxProps);
  const { appointment, phase, booking, flash } = sale;
  const isPlain = !appointment && !booking;
  const inFlash = !!flash || sale.awaitsFlash;
  const price = (() => {
    if (pointsGoodsId) return <PointsGoodsPrice />;
    if (!isWholesale(goods) || inFlash) return <GoodsRetailPrice sale={sale} />;
    return (
      <>
        <GoodsWholesalePrice />
        <GoodsEnterprisePrice />
      </>
    );
  })();
  return (
    <GoodsPageFrame
      opening={opening}
      top={<GoodsDetailHeaderBar inFlashSale={!!flash} />}
      footer={
        <>
          <GrouponTip />
          <GoodsDetailBottomBar sale={sale} />
          <GoodsChoosers sale={sale} />
          <GoodsCouponSheet />
          <GoodsPromotionSheet />
          <GoodsMenu />
        </>
      }
    >
      <GoodsGallery />
      {appointment ? <AppointmentStatusBar sale={appointment} phase={phase} /> : null}
      {booking ? <BookingStatusBar sale={booking} /> : null}
      {inFlash ? <FlashSaleCountDown flash={flash} /> : null}
      <View style={styles.head}>
        {price}
        <GoodsTitle stock={pointsGoodsId ? pointsGoods?.stock : undefined} />
        <CumulativeSales />
      </View>
      <Card>
        {isPlain && !inFlash && !isDistributed(goodsInfo) ? <GoodsPromotionRow /> : null}
        <GoodsCouponRow />
        <GoodsSpecRow />
        <GoodsServiceArea />
      </Card>
      <GoodsSuitsHint />
      {appointment ? <AppointmentSteps sale={appointment} phase={phase} /> : null}
      {booking ? <BookingSteps sale={booking} /> : null}
      <GoodsEvaluationSummary />
      {isOfLine(goodsInfo.supplierType, supplierType.concrete) ? null : <GoodsStoreCard withFigures={isShow} withScores />}
      <GoodsDescription />
    </GoodsPageFrame>
  );
}, shown);

/** The page on which a buyer decides. */
const GoodsDetail = ({ store }: { store: GoodsDetailStore }) => {
  const { skuId, pointsGoodsId } = useParams<'GoodsDetail'>();
  const opening = useInit(() => store.init(skuId, pointsGoodsId));
  useShownAgain((isOutdated) => {
    // Prices may have changed while the client lay in the background, and after an exchange fewer pieces are left.
    if ((isOutdated || store.state().pointsGoodsId) && opening.phase === 'ready') void store.reload();
    else {
      void store.fetchFollow();
      void store.renewFlashSale();
    }
  });
  const [opened] = useState([skuId, pointsGoodsId] as const);
  useEffect(() => {
    const listener = AppState.addEventListener('change', (state) => void store.appStateChanged(state, ...opened));
    return () => listener.remove();
  }, [store, opened]);
  return <Content opening={opening} />;
};

export default StoreProvider(GoodsDetailStore)(GoodsDetail);

const styles = StyleSheet.create({
  head: { gap: theme.space.md, padding: theme.space.lg, backgroundColor: theme.color.card },
});
