import { StyleSheet, Text } from 'react-native';

import { tradeBaseController } from '../../api/orders/operations';
import type { TradeVO } from '../../api/orders/records';
import { deliveryText, isOwnPurchase } from '../../api/orders/rules';
import { theme } from '../../core/layout';
import { useInit, useParams } from '../../core/page';
import { goTo } from '../../core/pages';
import { Relax, relaxed, StoreProvider } from '../../core/quorra';
import { addZero } from '../../core/util';
import { Card, CardFoot, CardHead } from '../../zokit/basic/card';
import { Tag } from '../../zokit/basic/tag';
import { GoodsPictures } from '../../zokit/biz/goods-line';
import { ZoListView } from '../../zokit/list/list-view';
import { ListFilters } from '../../zokit/orders/list-filters';
import { ZOEmpty } from '../../zokit/page/empty';
import { Page } from '../../zokit/page/page';
import { CustomerOrderListStore } from './store';

const tabs = [
  { key: '', label: '全部' },
  { key: 'flowState-AUDIT', label: '待发货' },
  { key: 'flowState-DELIVERED', label: '待收货' },
  { key: 'flowState-COMPLETED', label: '已完成' },
  { key: 'flowState-VOID', label: '已作废' },
];

const Sum = ({ order: { tradePrice, tradeState, commission } }: { order: TradeVO }) => (
  <Text allowFontScaling={false} style={styles.sum}>
    ¥{addZero(tradePrice?.totalPrice)}
    {Number(commission) && tradeState?.flowState !== 'VOID' ? (
      <>
        <Text style={styles.note}>{'\u00a0\u00a0/预计可赚\u00a0'}</Text>
        <Text style={styles.commission}>￥{addZero(commission)}</Text>
      </>
    ) : null}
  </Text>
);

const renderRow = (order: TradeVO) => {
  const { id: oId = '', platform, supplier, tradeItems = [], gifts = [] } = order;
  const lines = [...tradeItems, ...gifts];
  const state = deliveryText(order);
  return (
    <Card>
      <CardHead
        tag={platform === 'CUSTOMER' ? <Tag text="订" /> : <Tag text="代" color={theme.color.info} />}
        title={supplier?.storeName}
        state={state}
        isOver={state !== '待发货'}
        onPress={supplier && (() => goTo('StoreMain', { storeId: supplier.storeId }))}
      />
      <GoodsPictures lines={lines} label="订单详情" text={lines.length} onPress={() => goTo('CustomerOrderDetail', { oId })} />
      <CardFoot left={<Sum order={order} />}>{isOwnPurchase(order) ? <Tag text="自购" isFramed /> : null}</CardFoot>
    </Card>
  );
};

const CustomerOrderListBody = Relax(
  ({ relaxProps: { form } }) => (
    <ZoListView<TradeVO>
      url={tradeBaseController.customerOrderPage.path}
      params={form}
      isFreshOnReturn
      renderRow={renderRow}
      renderEmpty={() => <ZOEmpty emptyImg="receipt-outline" desc="您暂时还没有订单哦" />}
    />
  ),
  relaxed<CustomerOrderListStore>()({ form: 'form' }),
);

/** Orders that a distributor earns by: those of the customers brought in, and the own ones. */
export default StoreProvider(CustomerOrderListStore)(({ store }: { store: CustomerOrderListStore }) => {
  const { tabKey } = useParams<'CustomerOrderList'>();
  const opening = useInit(() => store.init(tabKey));
  return (
    <Page title="推广订单" opening={opening}>
      <ListFilters tabs={tabs} />
      <CustomerOrderListBody />
    </Page>
  );
});

const styles = StyleSheet.create({
  sum: { fontSize: theme.font.lg, fontWeight: '700', color: theme.color.price },
  note: { fontSize: theme.font.sm, fontWeight: '400', color: theme.color.textThird },
  commission: { fontSize: theme.font.md, color: theme.color.price },
});
