import { useEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { popupPages } from '../../api/popup';
import { theme } from '../../core/layout';
import { useFreshInit } from '../../core/page';
import { StoreProvider } from '../../core/quorra';
import { Gradient } from '../../zokit/basic/gradient';
import { PopupAdModal } from '../../zokit/overlay/popup-ad';
import { usePopups } from '../../zokit/overlay/popups';
import { Page } from '../../zokit/page/page';
import { UserCenterBusiness } from './components/business';
import { MessageBar, UserCenterHeader } from './components/header';
import { LogoutButton } from './components/logout-button';
import { UserCenterOrders } from './components/orders';
import { UserCenterOther } from './components/other';
import { UserCenterStore } from './store';

/** The my tab: the customer's orders, data and settings. */
export default StoreProvider(UserCenterStore)(({ store }: { store: UserCenterStore }) => {
  const popups = usePopups(popupPages.my);
  const opening = useFreshInit(
    () => store.init(),
    () => store.refresh(),
  );
  useEffect(() => void store.upgradeSetting(), [store]);
  return (
    <>
      <Page header={<MessageBar />} ground={<Gradient colors={['#ffd2b3', theme.color.page]} direction="down" style={{ height: 280 }} />}>
        <ScrollView contentContainerStyle={styles.cards}>
          <UserCenterHeader opening={opening} />
          <UserCenterOrders />
          <UserCenterBusiness />
          <UserCenterOther />
          <LogoutButton />
        </ScrollView>
      </Page>
      <PopupAdModal {...popups} />
    </>
  );
});

const styles = StyleSheet.create({
  cards: { paddingBottom: theme.space.xl },
});
