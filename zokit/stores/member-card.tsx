import { StyleSheet, Text, View } from 'react-native';

import { levelDiscountText } from '../../api/stores/rules';
import { theme } from '../../core/layout';
import { Gradient } from '../basic/gradient';
import { Icon } from '../basic/icon';

interface MemberProps {
  customerName?: string;
  levelName?: string;
  /** Fraction of the price that is paid. */
  discount?: number;
  /** What led to the level. */
  note?: string;
}

/** A buyer's standing in a store. */
export const MemberCard = ({ customerName, levelName, discount, note }: MemberProps) => (
  <Gradient colors={theme.gradientHead} style={styles.card}>
    <View style={styles.texts}>
      <Text numberOfLines={1} style={styles.name}>
        {customerName}
      </Text>
      {levelName ? (
        <Text allowFontScaling={false} numberOfLines={1} style={styles.level}>
          {levelName}
        </Text>
      ) : null}
      {note ? (
        <Text numberOfLines={2} style={styles.note}>
          {note}
        </Text>
      ) : null}
    </View>
    {discount === undefined ? null : (
      <View style={styles.disc}>
        <Text allowFontScaling={false} style={styles.discount}>
          {levelDiscountText(discount)}
          <Text style={styles.unit}>{'\u00a0\u00a0'}折</Text>
        </Text>
      </View>
    )}
  </Gradient>
);

interface StrangerProps {
  customerName?: string;
  title: string;
}

/** The same for who is no member. */
export const NonMemberCard = ({ customerName, title }: StrangerProps) => (
  <View style={[styles.card, { backgroundColor: theme.color.card }]}>
    <Icon name="ribbon-outline" size={48} color={theme.color.textDisabled} />
    <View style={styles.texts}>
      {customerName ? (
        <Text numberOfLines={1} style={styles.title}>
          {customerName}
        </Text>
      ) : null}
      <Text style={customerName ? styles.hint : styles.title}>{title}</Text>
      <Text style={styles.hint}>您可联系商家成为会员</Text>
    </View>
  </View>
);

const DISC = 92;

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.lg,
    minHeight: 132,
    padding: theme.space.xl,
    borderRadius: theme.radius.lg,
  },
  texts: { flex: 1, alignItems: 'flex-start', gap: theme.space.sm },
  name: { fontSize: theme.font.xl, fontWeight: '600', color: theme.color.onMain },
  level: {
    paddingHorizontal: theme.space.sm,
    borderRadius: theme.radius.round,
    overflow: 'hidden',
    fontSize: theme.font.sm,
    lineHeight: 20,
    color: theme.color.main,
    backgroundColor: theme.color.card,
  },
  note: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.onMain },
  disc: {
    width: DISC,
    height: DISC,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1,
    borderRadius: DISC / 2,
    borderColor: theme.color.onMain,
  },
  discount: { fontSize: 28, fontWeight: '700', color: theme.color.onMain },
  unit: { fontSize: theme.font.sm, fontWeight: '400' },
  title: { fontSize: theme.font.lg, fontWeight: '600', color: theme.color.text },
  hint: { fontSize: theme.font.md, color: theme.color.textThird },
});
