import { StyleSheet, Text } from 'react-native';

import { theme } from '../../core/layout';

interface Props {
  points?: number;
  /** Of the number; the word beside it is smaller. */
  size?: number;
}

/** A price in points. */
export const Points = ({ points = 0, size = theme.font.xl }: Props) => (
  <Text numberOfLines={1} style={styles.unit}>
    <Text style={{ fontSize: size, fontWeight: '700' }}>{points}</Text>
    积分
  </Text>
);

const styles = StyleSheet.create({
  unit: { fontSize: theme.font.sm, color: theme.color.price },
});
