import { StyleSheet, Text, View } from 'react-native';

import { storeScores } from '../../api/evaluations/rules';
import { theme } from '../../core/layout';
import { div } from '../../core/money';
import { goTo } from '../../core/pages';
import { Relax, relaxed, type Relaxed } from '../../core/quorra';
import { Card } from '../basic/card';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';
import { ZOImage } from '../media/image';
import type { GoodsPageStore } from './store';

const shown = relaxed<GoodsPageStore>()({ store: 'store' });

interface Props extends Relaxed<typeof shown> {
  /** With the numbers of followers and goods. */
  withFigures?: boolean;
  withScores?: boolean;
}

interface FigureProps {
  value: string | number;
  unit?: string;
  label: string;
}

const Figure = ({ value, unit, label }: FigureProps) => (
  <View style={styles.figure}>
    <Text allowFontScaling={false} style={styles.value}>
      {value}
      {unit ? <Text style={styles.unit}>{unit}</Text> : null}
    </Text>
    <Text allowFontScaling={false} style={styles.label}>
      {label}
    </Text>
  </View>
);

const followers = (count = 0): Pick<FigureProps, 'value' | 'unit'> =>
  count > 10000 ? { value: div(count, 10000).toFixed(1), unit: '万' } : { value: count };

/** The store that sells the goods; leads to its pages. */
export const GoodsStoreCard = Relax(({ relaxProps: { store }, withFigures, withScores }: Props) => {
  if (!store) return null;
  const scores = storeScores(store.storeEvaluateSumVO);
  return (
    <Card>
      <Touch onPress={() => goTo('StoreMain', { storeId: store.storeId })} style={styles.card}>
        <View style={styles.head}>
          {store.storeLogo ? (
            <ZOImage src={store.storeLogo} width={LOGO} height={LOGO} resizeMode="cover" style={styles.logo} />
          ) : (
            <View style={[styles.logo, styles.noLogo]}>
              <Icon name="storefront-outline" size={24} color={theme.color.main} />
            </View>
          )}
          <Text numberOfLines={2} style={styles.name}>
            {store.storeName}
          </Text>
          <Text allowFontScaling={false} style={styles.enter}>
            进店逛逛
          </Text>
        </View>
        {withFigures ? (
          <View style={styles.figures}>
            <Figure {...followers(store.followSum)} label="粉丝数" />
            <Figure value={store.goodsSum ?? 0} label="商品数" />
            <Figure value={scores.composite} label="综合评分" />
          </View>
        ) : null}
        {withScores ? (
          <View style={styles.scores}>
            {[
              ['商品质量', scores.goods],
              ['服务态度', scores.service],
              ['发货速度', scores.logistics],
            ].map(([label, score]) => (
              <Text key={label} allowFontScaling={false} style={styles.label}>
                {label} <Text style={styles.score}>{score}</Text>
              </Text>
            ))}
          </View>
        ) : null}
      </Touch>
    </Card>
  );
}, shown);

const LOGO = 45;

const styles = StyleSheet.create({
  card: { gap: theme.space.md, padding: theme.space.lg },
  head: { flexDirection: 'row', alignItems: 'center', gap: theme.space.md },
  logo: { width: LOGO, height: LOGO, borderRadius: LOGO / 2 },
  noLogo: { alignItems: 'center', justifyContent: 'center', backgroundColor: theme.color.mainLight },
  name: { flex: 1, fontSize: theme.font.lg, lineHeight: 22, fontWeight: '600', color: theme.color.text },
  enter: {
    paddingHorizontal: theme.space.md,
    borderWidth: 1,
    borderColor: theme.color.main,
    borderRadius: theme.radius.round,
    fontSize: theme.font.sm,
    lineHeight: 24,
    color: theme.color.main,
  },
  figures: { flexDirection: 'row' },
  figure: { flex: 1, alignItems: 'center', gap: 2 },
  value: { fontSize: theme.font.lg, fontWeight: '600', color: theme.color.text },
  unit: { fontSize: theme.font.xs },
  label: { fontSize: theme.font.sm, color: theme.color.textThird },
  scores: { flexDirection: 'row', justifyContent: 'space-between' },
  score: { color: theme.color.price },
});
