import type { LineCounts } from '../../../api/orders/answers';
import { badge } from '../../../api/messages/rules';
import { theme } from '../../../core/layout';
import { dealNotLogin, useCustomerId } from '../../../core/login-state';
import type { PageParams } from '../../../core/pages';
import { Relax, relaxed } from '../../../core/quorra';
import type { IconName } from '../../../zokit/basic/icon';
import type { UserCenterStore } from '../store';
import { Entries } from './entries';
import { Title } from './title';

interface Line {
  label: string;
  icon: IconName;
  color: string;
  /** Of the order list; testing orders have none here. */
  tabKey: PageParams['OrderList']['tabKey'];
  count: keyof LineCounts;
}

const { main, info, success } = theme.color;

const lines: readonly Line[] = [
  { label: '商砼业务', icon: 'business', color: main, tabKey: '1', count: 'concrete' },
  { label: '建筑材料', icon: 'cube', color: info, tabKey: '2', count: 'material' },
  { label: '设备租赁', icon: 'construct', color: main, tabKey: '4', count: 'lease' },
  { label: '备品配件', icon: 'cog', color: info, tabKey: '5', count: 'car' },
  { label: '清洁能源', icon: 'flash', color: success, tabKey: '6', count: 'energy' },
];

/** The customer's orders by business line, with how many are open. */
export const UserCenterOrders = Relax(
  ({ relaxProps: { orderTrade } }) => {
    const isOwn = useCustomerId() === orderTrade.customerId;
    const row = lines.map(({ tabKey, count, ...look }) => ({
      ...look,
      badge: isOwn ? badge(orderTrade[count]) : '',
      onPress: () => dealNotLogin('OrderList', { tabKey }),
    }));
    return <Entries place={0} title={<Title text="我的订单" hasArrow onPress={() => dealNotLogin('OrderList')} />} rows={[row]} />;
  },
  relaxed<UserCenterStore>()({ orderTrade: 'orderTrade' }),
);
