import { StyleSheet, Text, View } from 'react-native';

import type { DistributionCustomerRankingVO } from '../../../api/distribution/performance';
import { theme } from '../../../core/layout';
import { Avatar } from '../../../zokit/biz/avatar';
import { placeText } from './measure';

interface Props {
  rank: Partial<DistributionCustomerRankingVO>;
  /** In the list, from 1; the own row above it has none. */
  place?: number;
  measure?: string;
}

const medals = ['#f5a623', '#9aa5b5', '#c98a4b'];

export const RankRow = ({ rank: { img, name, ranking }, place = 0, measure }: Props) => {
  const medal = medals[place - 1];
  return (
    <View style={[styles.row, place > 0 && styles.listed, place === 1 && styles.first]}>
      <View>
        <Avatar isOnCard src={img} size={AVATAR} />
        {medal ? (
          <Text allowFontScaling={false} style={[styles.medal, { backgroundColor: medal }]}>
            {place}
          </Text>
        ) : null}
      </View>
      <View style={styles.texts}>
        <Text numberOfLines={1} style={styles.name}>
          {name}
        </Text>
        {measure ? <Text style={styles.measure}>{measure}</Text> : null}
      </View>
      <Text allowFontScaling={false} style={[styles.ranking, !!medal && { color: theme.color.main }]}>
        {placeText(ranking)}
      </Text>
    </View>
  );
};

const AVATAR = 40;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: theme.space.md, minHeight: 68, paddingHorizontal: theme.space.lg, backgroundColor: theme.color.card, borderRadius: theme.radius.lg },
  // Rows of one card.
  listed: { borderRadius: 0, borderTopWidth: StyleSheet.hairlineWidth, borderColor: theme.color.line },
  first: { borderTopWidth: 0, borderTopLeftRadius: theme.radius.lg, borderTopRightRadius: theme.radius.lg },
  medal: {
    position: 'absolute',
    bottom: -4,
    alignSelf: 'center',
    minWidth: 18,
    height: 16,
    overflow: 'hidden',
    borderRadius: 8,
    textAlign: 'center',
    fontSize: theme.font.xs,
    lineHeight: 16,
    fontWeight: '700',
    color: theme.color.onMain,
  },
  texts: { flex: 1, gap: 2 },
  name: { fontSize: theme.font.md, lineHeight: 20, fontWeight: '600', color: theme.color.text },
  measure: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textSecond },
  ranking: { fontSize: theme.font.lg, fontWeight: '700', color: theme.color.text },
});
