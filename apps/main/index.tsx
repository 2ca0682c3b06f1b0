import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { popupPages } from '../../api/popup';
import { theme } from '../../core/layout';
import { msg } from '../../core/msg';
import { tipped } from '../../core/page';
import { StoreProvider } from '../../core/quorra';
import { Gradient } from '../../zokit/basic/gradient';
import { PopupAdModal } from '../../zokit/overlay/popup-ad';
import { usePopups } from '../../zokit/overlay/popups';
import { HomeBanner } from './components/banner';
import { HomeBusinessBlock } from './components/business-block';
import { HomeGoodsFloors } from './components/goods-floors';
import { HomeHeader } from './components/header';
import { HomeIconGrid } from './components/icon-grid';
import { HomeNewsTicker } from './components/news-ticker';
import { HomeSpecialServices } from './components/special-services';
import { AppStore } from './store';

/** The home tab, most of it laid out by the shop's operators. */
function Main({ store }: { store: AppStore }) {
  const popups = usePopups(popupPages.home);
  useEffect(() => {
    store.init().catch(tipped);
    store.upgradeSetting().catch(tipped);
    msg.emit('purchaseNum:refresh');
  }, [store]);
  return (
    <View style={styles.page}>
      <Gradient colors={['#ffe3d1', theme.color.page]} direction="down" style={styles.ground} />
      <HomeHeader />
      <ScrollView contentContainerStyle={styles.blocks}>
        <HomeBanner />
        <HomeIconGrid />
        <HomeNewsTicker />
        <HomeBusinessBlock />
        <HomeGoodsFloors />
        <HomeSpecialServices />
      </ScrollView>
      <PopupAdModal {...popups} />
    </View>
  );
}

export default StoreProvider(AppStore)(Main);

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: theme.color.page },
  ground: { position: 'absolute', top: 0, left: 0, right: 0, height: 240 },
  blocks: { gap: theme.space.lg, padding: 14, paddingTop: theme.space.xs },
});
