import { StyleSheet, Text, View } from 'react-native';

import type { StoreEvaluateSumVO } from '../../api/evaluations/records';
import { storeScores } from '../../api/evaluations/rules';
import { theme } from '../../core/layout';
import { div } from '../../core/money';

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

const short = (count = 0): Pick<FigureProps, 'value' | 'unit'> =>
  count > 10000 ? { value: div(count, 10000).toFixed(1), unit: '万' } : { value: count };

interface SumProps {
  sum?: StoreEvaluateSumVO | null;
}

interface Props extends SumProps {
  followers?: number;
  goods?: number;
}

/** How many follow a store, what it sells, and what buyers think of it. */
export const StoreFigures = ({ followers, goods = 0, sum }: Props) => (
  <View style={{ flexDirection: 'row' }}>
    <Figure {...short(followers)} label="粉丝数" />
    <Figure value={goods} label="商品数" />
    <Figure value={storeScores(sum).composite} label="综合评分" />
  </View>
);

/** What they think of it in detail. */
export const StoreScoreRow = ({ sum }: SumProps) => {
  const { goods, service, logistics } = storeScores(sum);
  return (
    <View style={styles.scores}>
      {[
        ['商品质量', goods],
        ['服务态度', service],
        ['发货速度', logistics],
      ].map(([label, score]) => (
        <Text key={label} allowFontScaling={false} style={styles.label}>
          {label} <Text style={{ color: theme.color.price }}>{score}</Text>
        </Text>
      ))}
    </View>
  );
};

const styles = StyleSheet.create({
  figure: { flex: 1, alignItems: 'center', gap: 2 },
  value: { fontSize: theme.font.lg, fontWeight: '600', color: theme.color.text },
  unit: { fontSize: theme.font.xs },
  label: { fontSize: theme.font.sm, color: theme.color.textThird },
  scores: { flexDirection: 'row', justifyContent: 'space-between' },
});
