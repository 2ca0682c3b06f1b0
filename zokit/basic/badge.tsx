import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';

interface Props {
  /** Nothing shows without one; `badge` in `api/messages/rules.ts` makes it of a count. */
  text?: string | number | null;
  /** What the count is about; it then sits on the upper right corner. The control around them names the count. */
  children?: ReactNode;
}

/** A count on a red pill, alone in a row or on an icon. */
export const Badge = ({ text, children }: Props) => {
  const pill = text ? (
    <View style={[styles.pill, children ? styles.corner : null]}>
      <Text allowFontScaling={false} numberOfLines={1} style={styles.text}>
        {text}
      </Text>
    </View>
  ) : null;
  return children ? (
    // Phones take a percentage of a column's child from the room it has there; of a row's child from its own width.
    <View style={styles.row}>
      <View style={styles.row}>
        {children}
        {pill}
      </View>
    </View>
  ) : (
    pill
  );
};

const HEIGHT = 16;

const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  pill: {
    minWidth: HEIGHT,
    height: HEIGHT,
    paddingHorizontal: theme.space.xs,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: HEIGHT / 2,
    backgroundColor: theme.color.danger,
  },
  // Grows to the right, so that it covers no more of the icon the longer it gets.
  corner: { position: 'absolute', top: -6, left: '100%', marginLeft: -10 },
  text: { fontSize: 10, lineHeight: 14, fontWeight: '600', color: theme.color.onMain },
});
