import { StyleSheet, Text, View } from 'react-native';

import type { PointsTradeVO } from '../../api/orders/answers';
import type { FlowState } from '../../api/orders/codes';
import { tradeBaseController } from '../../api/orders/operations';
import { exchangeStateText } from '../../api/orders/rules';
import { theme } from '../../core/layout';
import { useInit, useParams } from '../../core/page';
import { goTo } from '../../core/pages';
import { Relax, relaxed, StoreProvider } from '../../core/quorra';
import { PointsCoupon } from '../../zokit/coupons/points-coupon';
import { ZoListView } from '../../zokit/list/list-view';
import { ListFilters } from '../../zokit/orders/list-filters';
import { FewLines, OrderCard } from '../../zokit/orders/order-card';
import { ZOEmpty } from '../../zokit/page/empty';
import { Page } from '../../zokit/page/page';
import { PointsOrderListStore } from './store';

const tabs = [
  { key: '', label: '全部' },
  { key: 'flowState-AUDIT', label: '待发货' },
  { key: 'flowState-DELIVERED', label: '待收货' },
  { key: 'flowState-COMPLETED', label: '已完成' },
];

const ended: readonly (FlowState | undefined)[] = ['CONFIRMED', 'COMPLETED', 'VOID'];

/** Goods lead to their order; of a coupon there is no more to see. */
const renderRow = (order: PointsTradeVO) => {
  const { id, pointsOrderType, tradeState, tradePrice, tradeItems = [], gifts = [], tradeCouponItem } = order;
  const coupon = pointsOrderType === 'POINTS_COUPON' ? tradeCouponItem?.couponInfoVO : undefined;
  const lines = [...tradeItems, ...gifts];
  return (
    <OrderCard
      title={id}
      state={exchangeStateText(order)}
      isOver={ended.includes(tradeState?.flowState)}
      onOpen={pointsOrderType === 'POINTS_COUPON' ? undefined : () => goTo('PointsOrderDetail', { oId: id })}
      left={
        <Text style={styles.sum}>
          订单积分 <Text style={styles.points}>{tradePrice?.points ?? 0}</Text>
        </Text>
      }
      right={lines.length > 1 ? <Text style={styles.sum}>共{lines.length}种</Text> : null}
    >
      {coupon ? (
        <View style={styles.coupon}>
          <PointsCoupon coupon={coupon} isOnWhite />
        </View>
      ) : (
        <FewLines lines={lines} />
      )}
    </OrderCard>
  );
};

const Orders = Relax(
  ({ relaxProps: { form } }) => (
    <ZoListView<PointsTradeVO>
      url={tradeBaseController.pageByPoint.path}
      params={form}
      isFreshOnReturn
      renderRow={renderRow}
      renderEmpty={() => <ZOEmpty emptyImg="receipt-outline" desc="您暂时还没有订单哦" isToGoodsList goUrl="PointsMall" />}
      endSpace={theme.space.md}
    />
  ),
  relaxed<PointsOrderListStore>()({ form: 'form' }),
);

/** What the customer has exchanged points for. */
export default StoreProvider(PointsOrderListStore)(({ store }: { store: PointsOrderListStore }) => {
  const { tabKey } = useParams<'PointsOrderList'>();
  const opening = useInit(() => store.init(tabKey));
  return (
    <Page title="积分订单" opening={opening}>
      <ListFilters tabs={tabs} />
      <Orders />
    </Page>
  );
});

const styles = StyleSheet.create({
  sum: { fontSize: theme.font.md, color: theme.color.textSecond },
  points: { fontSize: theme.font.xl, fontWeight: '700', color: theme.color.price },
  coupon: { paddingHorizontal: theme.space.lg, paddingBottom: theme.space.md },
});
