import { badge } from '../../../api/messages/rules';
import { theme } from '../../../core/layout';
import { dealNotLogin, useCustomerId } from '../../../core/login-state';
import { usePurchaseCount } from '../../../zokit/biz/purchase-count';
import { Entries } from './entries';
import { Title } from './title';

const openPurchases = (): void => dealNotLogin('PurchaseOrderWithoutBottom');
const openDemands = (): void => dealNotLogin('DemandSheetList');

/** The purchase list, and three places that the shop's regular customers know by heart. */
export const UserCenterBusiness = () => {
  const count = usePurchaseCount();
  const isLoggedIn = useCustomerId() !== '';
  return (
    <Entries
      place={1}
      title={<Title text="我的业务" onPress={openDemands} />}
      rows={[
        [
          { label: '购物车', icon: 'cart', color: theme.color.main, badge: isLoggedIn ? badge(count) : '', onPress: openPurchases },
          { label: '采购单', onPress: openPurchases },
          { label: '金融保险', onPress: () => dealNotLogin('FinancialInsurance') },
          { label: '需求单', onPress: openDemands },
        ],
      ]}
    />
  );
};
