/*
 * Builds the home page: StoreProvider gives Main its AppStore, useFreshInit runs store.init, and
 * the blocks that show loaded data read it from the store themselves. Only the goods floors get
 * the opening as a prop, to show loading, failure and retry. The blocks' widths count on the
 * padding of 14 in styles.
 */
import { useEffect, useState, type ComponentType } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { theme } from '../../core/layout';
import { msg } from '../../core/msg';
import { useFreshInit } from '../../core/page';
import { StoreProvider } from '../../core/quorra';
import { Gradient } from '../../zokit/basic/gradient';
import { Page } from '../../zokit/page/page';
import { HomeBanner } from './components/banner';
import { HomeBusinessBlock } from './components/business-block';
import { HomeGoodsFloors } from './components/goods-floors';
import { HomeHeader } from './components/header';
import { HomeIconGrid } from './components/icon-grid';
import { HomeNewsTicker } from './components/news-ticker';
import { HomeSpecialServices } from './components/special-services';
import { AppStore } from './store';

/** They can wait until the page is there, and so can their script. */
function Popups() {
  const [Shown, setShown] = useState<ComponentType>();
  useEffect(() => {
    // setShown gets a function that returns the component, because React would take the bare
    // component for an updater and call it. If the import fails, the page goes on without popups.
    import('./popups').then(({ HomePopups }) => setShown(() => HomePopups)).catch(() => undefined);
  }, []);
  return Shown ? <Shown /> : null;
}

/** The home tab, most of it laid out by the shop's operators. */
function Main({ store }: { store: AppStore }) {
  const opening = useFreshInit(() => store.init());
  // Runs apart from init, so a failed opening doesn't hold back the upgrade check.
  useEffect(() => {
    void store.upgradeSetting();
    msg.emit('purchaseNum:refresh');
  }, [store]);
  return (
    <>
      <Page header={<HomeHeader />} ground={<Gradient colors={['#ffe3d1', theme.color.page]} direction="down" style={{ height: 240 }} />}>
        <ScrollView contentContainerStyle={styles.blocks}>
          <HomeBanner />
          <HomeIconGrid />
          <HomeNewsTicker />
          <HomeBusinessBlock />
          <HomeGoodsFloors opening={opening} />
          <HomeSpecialServices />
        </ScrollView>
      </Page>
      <Popups />
    </>
  );
}

export default StoreProvider(AppStore)(Main);

const styles = StyleSheet.create({
  blocks: { gap: theme.space.lg, padding: 14, paddingTop: theme.space.xs },
});
