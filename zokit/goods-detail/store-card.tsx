import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { goTo } from '../../core/pages';
import { Relax, relaxed, type Relaxed } from '../../core/quorra';
import { Card } from '../basic/card';
import { Touch } from '../basic/touch';
import { EnterStore } from '../stores/enter';
import { StoreFigures, StoreScoreRow } from '../stores/figures';
import { StoreLogo } from '../stores/logo';
import type { GoodsPageStore } from './store';

const shown = relaxed<GoodsPageStore>()({ store: 'store' });

interface Props extends Relaxed<typeof shown> {
  /** With the numbers of followers and goods. */
  withFigures?: boolean;
  withScores?: boolean;
}

/** The store that sells the goods; leads to its pages. */
export const GoodsStoreCard = Relax(({ relaxProps: { store }, withFigures, withScores }: Props) => {
  if (!store) return null;
  return (
    <Card>
      <Touch onPress={() => goTo('StoreMain', { storeId: store.storeId })} style={styles.card}>
        <View style={styles.head}>
          <StoreLogo src={store.storeLogo} size={45} isRound />
          <Text numberOfLines={2} style={styles.name}>
            {store.storeName}
          </Text>
          <EnterStore text="进店逛逛" />
        </View>
        {withFigures ? <StoreFigures followers={store.followSum} goods={store.goodsSum} sum={store.storeEvaluateSumVO} /> : null}
        {withScores ? <StoreScoreRow sum={store.storeEvaluateSumVO} /> : null}
      </Touch>
    </Card>
  );
}, shown);

const styles = StyleSheet.create({
  card: { gap: theme.space.md, padding: theme.space.lg },
  head: { flexDirection: 'row', alignItems: 'center', gap: theme.space.md },
  name: { flex: 1, minWidth: 0, fontSize: theme.font.lg, lineHeight: 22, fontWeight: '600', color: theme.color.text },
});
