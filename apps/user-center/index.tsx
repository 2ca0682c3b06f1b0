import { useEffect, useState } from 'react';
import { Animated, StyleSheet } from 'react-native';

import { popupPages } from '../../api/popup';
import { isWeb, theme } from '../../core/layout';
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
  const [scrolled] = useState(() => new Animated.Value(0));
  const [onScroll] = useState(() => Animated.event([{ nativeEvent: { contentOffset: { y: scrolled } } }], { useNativeDriver: !isWeb }));
  return (
    <>
      <Page header={<MessageBar scrolled={scrolled} />} ground={<Gradient colors={['#ffd2b3', theme.color.page]} direction="down" style={{ height: 280 }} />}>
        <Animated.ScrollView scrollEventThrottle={16} onScroll={onScroll} contentContainerStyle={styles.cards}>
          <UserCenterHeader opening={opening} />
          <UserCenterOrders />
          <UserCenterBusiness />
          <UserCenterOther />
          <LogoutButton />
        </Animated.ScrollView>
      </Page>
      <PopupAdModal {...popups} />
    </>
  );
});

const styles = StyleSheet.create({
  cards: { paddingBottom: theme.space.xl },
});
