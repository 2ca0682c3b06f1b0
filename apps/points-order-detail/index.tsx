import { ScrollView, StyleSheet } from 'react-native';

import { theme } from '../../core/layout';
import { useFreshInit, useParams } from '../../core/page';
import { goTo } from '../../core/pages';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { Card } from '../../zokit/basic/card';
import { Fact } from '../../zokit/basic/fact';
import { Touch } from '../../zokit/basic/touch';
import { AddressCard } from '../../zokit/biz/address-card';
import { OrderRemarks, OrderStateCard, OrderStoreCard, PayRecordRow, ShipRecordRow } from '../../zokit/orders/detail-parts';
import { FewLines } from '../../zokit/orders/order-card';
import { BottomBar } from '../../zokit/page/bottom-bar';
import { Page } from '../../zokit/page/page';
import { operationsQL, PointsOrderDetailStore, type PointsAction } from './store';

const Content = Relax(
  ({ relaxProps: { detail } }) => {
    const { id = '', consignee, tradeItems = [], gifts = [], tradePrice } = detail;
    const lines = [...tradeItems, ...gifts];
    return (
      <ScrollView contentContainerStyle={styles.content}>
        <OrderStateCard order={detail} />
        <AddressCard address={consignee?.detailAddress} name={consignee?.name} phone={consignee?.phone} />
        <OrderStoreCard order={detail}>
          <Touch aria-label="商品清单" onPress={() => goTo('PointsOrderDetailSkus', { tId: id })}>
            <FewLines lines={lines} />
          </Touch>
          <PayRecordRow order={detail} points={tradePrice?.points} />
          <ShipRecordRow order={detail} />
        </OrderStoreCard>
        <OrderRemarks order={detail} />
        <Card style={styles.points}>
          <Fact label="订单积分" textStyle={styles.sum}>
            {tradePrice?.points ?? 0}
          </Fact>
        </Card>
      </ScrollView>
    );
  },
  relaxed<PointsOrderDetailStore>()({ detail: 'detail' }),
);

const weak: readonly PointsAction[] = ['取消订单', '退货退款'];

const Actions = Relax(
  ({ relaxProps: { operations, runAction } }) =>
    operations.length ? (
      <BottomBar buttons={operations.map((text) => ({ text, isSecond: weak.includes(text), onClick: () => runAction(text) }))} />
    ) : null,
  relaxed<PointsOrderDetailStore>()({ operations: operationsQL, runAction: noop }),
);

/** Goods that were exchanged for points, with what can be done next. */
export default StoreProvider(PointsOrderDetailStore)(({ store }: { store: PointsOrderDetailStore }) => {
  const { oId } = useParams<'PointsOrderDetail'>();
  const opening = useFreshInit(() => store.init(oId));
  return (
    <Page title="积分订单详情" opening={opening} footer={<Actions />}>
      <Content />
    </Page>
  );
});

const styles = StyleSheet.create({
  content: { paddingBottom: theme.space.md },
  points: { paddingVertical: theme.space.sm },
  sum: { fontSize: theme.font.lg, fontWeight: '600', color: theme.color.price },
});
