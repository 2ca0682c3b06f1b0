import { useRoute } from '@react-navigation/native';
import { useCallback, useEffect } from 'react';
import { View } from 'react-native';

import { msg } from '../../core/msg';
import { useParams } from '../../core/page';
import { StoreProvider } from '../../core/quorra';
import { Header } from '../../zokit/page/header';
import { ClassifyHeader } from './components/header';
import { ClassifyTabs } from './components/tabs';
import { ClassifyTiles } from './components/tiles';
import { GoodsClassifyStore, type TypeId } from './store';

const nothing = () => null;

/** The shop's goods as its operators have arranged them: a tab of the tab page, and a page of its own. */
function GoodsClassify({ store }: { store: GoodsClassifyStore }) {
  const { typeId } = useParams<{ typeId?: TypeId }>();
  const isPage = useRoute().name === 'GoodsClassify';
  const load = useCallback(() => store.init(typeId), [store, typeId]);
  useEffect(() => void load(), [load]);
  useEffect(() => () => msg.emit('registerCouponVisible', { visible: false }), []);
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
