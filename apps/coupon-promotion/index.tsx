import { StyleSheet, Text, View } from 'react-native';

import { couponInfoController } from '../../api/coupons/operations';
import type { CouponGoodsPageResponse } from '../../api/coupons/records';
import { theme } from '../../core/layout';
import { useInit, useParams } from '../../core/page';
import { goTo } from '../../core/pages';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { ZOCouponLabel } from '../../zokit/biz/coupon-label';
import { goodsFacts, type GoodsListRow } from '../../zokit/goods-list/facts';
import { GoodsListView } from '../../zokit/goods-list/list';
import { SaleFilters, SaleMenu } from '../../zokit/goods-list/sale-filters';
import type { SaleGoodsState } from '../../zokit/goods-list/sale-store';
import { SortBar } from '../../zokit/goods-list/sort-bar';
import { sortLabel, sorts } from '../../zokit/goods-list/sorts';
import { StepperRow } from '../../zokit/goods-list/stepper-row';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { Page } from '../../zokit/page/page';
import { CouponPromotionStore, requestQL } from './store';
import { headTexts, offText } from './texts';

const CouponHead = Relax(({ relaxProps: { couponInfo } }) => {
  const [days, ...limits] = headTexts(couponInfo);
  return (
    <View style={styles.head}>
      <View style={styles.first}>
        <Text numberOfLines={1} style={styles.days}>
          {days}
        </Text>
        <ZOCouponLabel text={offText(couponInfo)} style={{ backgroundColor: theme.color.card }} />
      </View>
      {limits.map((text) => (
        <Text key={text} numberOfLines={1} style={styles.limit}>
          {text}
        </Text>
      ))}
    </View>
  );
}, relaxed<CouponPromotionStore>()({ couponInfo: 'couponInfo' }));

const orders = [sorts.default, sorts.newest, sorts.sales, sorts.price, sorts.evaluations, sorts.praise, sorts.collections];

const CouponFilterBar = Relax(
  ({ relaxProps: { sortType, offered } }) => (
    <SortBar>
      {/* There until it is known that there are none: the others must not move under the finger. */}
      {offered?.cates.length === 0 ? null : <SaleMenu shade="goodsCate" text="分类" />}
      {offered?.brands.length === 0 ? null : <SaleMenu shade="goodsBrand" text="品牌" />}
      <SaleMenu shade="goodsSort" text={sortType === null ? '排序' : sortLabel(orders, sortType)} />
    </SortBar>
  ),
  relaxed<CouponPromotionStore>()({ sortType: 'sortType', offered: 'offered' }),
);

const renderRow = (row: GoodsListRow, { isShow, iepInfo: { isIepAuth, iepInfo } }: Pick<SaleGoodsState, 'isShow' | 'iepInfo'>) => {
  const facts = goodsFacts(row, { isIepAuth });
  return facts && <StepperRow facts={facts} isShow={isShow} enterprisePriceName={iepInfo?.enterprisePriceName} />;
};

const extras = ['goodsIntervalPrices', 'appointmentSaleVOList', 'bookingSaleVOList'].map((list) => `esGoodsInfoResponse.${list}`);

const CouponGoodsList = Relax(
  ({ relaxProps: { params, isShow, iepInfo, initToRefresh, dealData, clearFilters } }) => (
    <GoodsListView<Pick<SaleGoodsState, 'isShow' | 'iepInfo'>, CouponGoodsPageResponse | null>
      url={couponInfoController.listGoodsByCouponId.path}
      dataPropsName="context.esGoodsInfoResponse.esGoodsInfoPage.content"
      otherProps={extras}
      moreParams={async () => ({})}
      params={params}
      extraData={{ isShow, iepInfo }}
      toRefresh={initToRefresh}
      isFreshOnReturn
      renderRow={renderRow}
      onDataReached={dealData}
      clearFilters={params.cateIds.length || params.brandIds.length ? clearFilters : null}
      endSpace={theme.space.md}
    />
  ),
  relaxed<CouponPromotionStore>()({
    params: requestQL,
    isShow: 'isShow',
    iepInfo: 'iepInfo',
    initToRefresh: noop,
    dealData: noop,
    clearFilters: noop,
  }),
);

/** The goods that a coupon can be used for, to put them on the purchase list. */
export default StoreProvider(CouponPromotionStore)(({ store }: { store: CouponPromotionStore }) => {
  const { couponId, activityId } = useParams<'CouponPromotion'>();
  const opening = useInit(() => store.init(couponId, activityId));
  return (
    <Page
      title="优惠券活动"
      opening={opening}
      footer={<BottomBar buttons={[{ text: '去购物车', onClick: () => goTo('PurchaseOrderWithoutBottom') }]} />}
    >
      <CouponHead />
      <CouponFilterBar />
      <View style={{ flex: 1 }}>
        <CouponGoodsList />
        <SaleFilters orders={orders} />
      </View>
    </Page>
  );
});

const styles = StyleSheet.create({
  head: { gap: 2, paddingHorizontal: theme.space.md, paddingVertical: theme.space.sm, backgroundColor: theme.color.mainLight },
  first: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm },
  days: { flex: 1, fontSize: theme.font.sm, lineHeight: 20, color: theme.color.text },
  limit: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textSecond },
});
