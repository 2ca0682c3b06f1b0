import { ScrollView, StyleSheet } from 'react-native';

import type { TradeVO } from '../../api/orders/records';
import { isOwnPurchase } from '../../api/orders/rules';
import { theme } from '../../core/layout';
import { useFreshInit, useParams } from '../../core/page';
import { goTo } from '../../core/pages';
import { Relax, relaxed, StoreProvider } from '../../core/quorra';
import { Fact } from '../../zokit/basic/fact';
import { Tag } from '../../zokit/basic/tag';
import { Touch } from '../../zokit/basic/touch';
import { AddressCard } from '../../zokit/biz/address-card';
import { GoodsLine } from '../../zokit/biz/goods-line';
import { OrderWrapper } from '../../zokit/biz/order-wrapper';
import { SplitPrice } from '../../zokit/biz/price';
import { InvoiceRow, OrderAmounts, OrderRemarks, OrderStateCard, OrderStoreCard, PayRecordRow, ShipRecordRow } from '../../zokit/orders/detail-parts';
import { Page } from '../../zokit/page/page';
import { CustomerOrderDetailStore } from './store';

/** What was bought, and the ways to the order's records. How it is shipped concerns its buyer alone. */
const CustomerOrderBody = ({ order }: { order: Partial<TradeVO> }) => {
  const { id = '', tradeItems = [], gifts = [] } = order;
  return (
    <OrderStoreCard order={order}>
      <Touch onPress={() => goTo('CustomerOrderDetailSkus', { tId: id })}>
        {[...tradeItems, ...gifts].map(({ pic, skuName, specDetails, price, buyPoint, num }, place) => (
          <GoodsLine
            key={place}
            picture={pic}
            tag={place < tradeItems.length ? null : <Tag text="赠品" color={theme.color.info} />}
            name={skuName}
            spec={specDetails}
            price={<SplitPrice price={price} buyPoint={buyPoint} />}
            num={num}
          />
        ))}
      </Touch>
      <PayRecordRow order={order} />
      <ShipRecordRow order={order} canOpen={isOwnPurchase(order)} />
      <InvoiceRow order={order} />
    </OrderStoreCard>
  );
};

const Content = Relax(
  ({ relaxProps: { detail } }) => (
    <ScrollView contentContainerStyle={{ paddingBottom: theme.space.md }}>
      <OrderStateCard order={detail} />
      <AddressCard address={detail.consignee?.detailAddress} name={detail.consignee?.name} phone={detail.consignee?.phone} />
      <CustomerOrderBody order={detail} />
      <OrderRemarks order={detail} />
      <OrderAmounts order={detail} goodsLabel="商品总额" withPoints>
        {OrderWrapper(detail).isVoidTrade() ? null : (
          <Fact label="预计可赚" textStyle={styles.commission}>
            ¥{OrderWrapper(detail).commission()}
          </Fact>
        )}
      </OrderAmounts>
    </ScrollView>
  ),
  relaxed<CustomerOrderDetailStore>()({ detail: 'detail' }),
);

/** One of the orders that a distributor earns by. */
export default StoreProvider(CustomerOrderDetailStore)(({ store }: { store: CustomerOrderDetailStore }) => {
  const { oId } = useParams<'CustomerOrderDetail'>();
  const opening = useFreshInit(() => store.init(oId));
  return (
    <Page title="订单详情" opening={opening}>
      <Content />
    </Page>
  );
});

const styles = StyleSheet.create({
  commission: { fontWeight: '600', color: theme.color.price },
});
