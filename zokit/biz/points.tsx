import { StyleSheet, Text } from 'react-native';

import { theme } from '../../core/layout';

/** A price in points. */
export const Points = ({ points = 0 }: { points?: number }) => (
  <Text numberOfLines={1} style={styles.unit}>
    <Text style={styles.number}>{points}</Text>
    积分
  </Text>
);

const styles = StyleSheet.create({
  number: { fontSize: theme.font.xl, fontWeight: '700' },
  unit: { fontSize: theme.font.sm, color: theme.color.price },
});
