import { tradeBaseController } from '../../api/orders/operations';
import type { TradeVO } from '../../api/orders/records';
import { theme } from '../../core/layout';
import { useInit, useParams } from '../../core/page';
import { noop, Relax, relaxed, StoreProvider } from '../../core/quorra';
import { useRenewAtEnd } from '../../zokit/basic/renew-at-end';
import { ZoListView } from '../../zokit/list/list-view';
import { ListFilters } from '../../zokit/orders/list-filters';
import { useBackToMine } from '../../zokit/page/back-to-mine';
import { ZOEmpty } from '../../zokit/page/empty';
import { Page } from '../../zokit/page/page';
import { OrderListItem } from './components/order-item';
import { OrderListStore } from './store';

/** By business line. Testing orders stand among all only. */
const tabs = [
  { key: '0', label: '全部' },
  { key: '1', label: '商砼业务' },
  { key: '2', label: '建筑材料' },
  { key: '4', label: '设备租赁' },
  { key: '5', label: '备品配件' },
  { key: '6', label: '清洁能源' },
];

interface Extra extends Pick<OrderListStore, 'runAction'> {
  onTimeOut: () => void;
}

const renderRow = (order: TradeVO, extra: Extra) => <OrderListItem order={order} {...extra} />;

const Orders = Relax(
  ({ relaxProps: { form, initToRefresh, runAction, renew } }) => (
    <ZoListView<TradeVO, unknown, Extra>
      url={tradeBaseController.page.path}
      params={form}
      extraData={{ runAction, onTimeOut: useRenewAtEnd(renew) }}
      toRefresh={initToRefresh}
      isFreshOnReturn
      renderRow={renderRow}
      renderEmpty={() => <ZOEmpty emptyImg="receipt-outline" desc="您暂时还没有订单哦" searchedFor={form.keywords} isToGoodsList />}
      endSpace={theme.space.md}
    />
  ),
  relaxed<OrderListStore>()({ form: 'form', initToRefresh: noop, runAction: noop, renew: noop }),
);

/** The buyer's own orders. */
export default StoreProvider(OrderListStore)(({ store }: { store: OrderListStore }) => {
  const { tabKey, orderPay } = useParams<'OrderList'>();
  const opening = useInit(() => store.init(tabKey));
  return (
    <Page title="我的订单" opening={opening} onLeftMenuPress={useBackToMine(!!orderPay)}>
      <ListFilters tabs={tabs} placeholder="输入商品名称或工程名称搜索订单" />
      <Orders />
    </Page>
  );
});
