import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { useAction } from '../basic/action';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';

interface Props {
  label: string;
  /** A text, or an element that is placed as it is. */
  children?: ReactNode;
  /** Further presses wait for a promise that it returns. */
  onPress?: () => unknown;
}

/** One of the things to know about a goods or to choose of it, as its spec. Rows stand on a `Card`. */
export const GoodsRow = ({ label, children, onPress }: Props) => {
  const { busy, run } = useAction(onPress);
  return (
    <Touch disabled={!onPress} role={onPress ? 'button' : 'none'} aria-busy={busy} onPress={() => void run()} style={[styles.row, busy && { opacity: 0.5 }]}>
      <Text allowFontScaling={false} style={styles.label}>
        {label}
      </Text>
      <View style={styles.content}>
        {typeof children === 'string' ? (
          <Text numberOfLines={1} style={styles.text}>
            {children}
          </Text>
        ) : (
          children
        )}
      </View>
      {onPress ? <Icon name="chevron-forward" size={16} color={theme.color.textThird} /> : null}
    </Touch>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: theme.space.md, minHeight: theme.touch, paddingHorizontal: theme.space.lg, paddingVertical: theme.space.sm },
  label: { alignSelf: 'flex-start', minWidth: 56, fontSize: theme.font.md, lineHeight: 24, color: theme.color.textThird },
  content: { flex: 1, minWidth: 0 },
  text: { fontSize: theme.font.md, lineHeight: 24, color: theme.color.text },
});
