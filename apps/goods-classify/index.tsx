import { useRoute } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { View } from 'react-native';

import { msg } from '../../core/msg';
import { tipped, useParams } from '../../core/page';
import { StoreProvider } from '../../core/quorra';
import { Header } from '../../zokit/header';
import { ClassifyHeader } from './components/header';
import { ClassifyTabs } from './components/tabs';
import { ClassifyTiles } from './components/tiles';
import { GoodsClassifyStore } from './store';

const nothing = () => null;

/** The shop's goods as its operators have arranged them: a tab of the tab page, and a page of its own. */
function GoodsClassify({ store }: { store: GoodsClassifyStore }) {
  const { typeId } = useParams<{ typeId?: number | string | null }>();
  const isPage = useRoute().name === 'GoodsClassify';
  // Later parameters belong to a page made anew.
  const [load] = useState(() => () => store.init(typeId));
  useEffect(() => {
    load().catch(tipped);
    return () => msg.emit('registerCouponVisible', { visible: false });
  }, [load]);
  return (
    <View style={{ flex: 1 }}>
      <Header title="分类" renderLeft={isPage ? undefined : nothing} />
      <ClassifyHeader />
      <ClassifyTabs />
      <ClassifyTiles onRetry={load} />
    </View>
  );
}

export default StoreProvider(GoodsClassifyStore)(GoodsClassify);
