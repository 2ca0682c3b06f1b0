import { isValidElement, type ReactNode } from 'react';
import { StyleSheet, Text, View, type StyleProp, type TextStyle } from 'react-native';

import { theme } from '../../core/layout';
import { tip } from '../../core/msg';
import { copyText } from '../../platform/clipboard';
import { Touch } from './touch';

interface Props {
  label: string;
  /** A text, or an element that is placed as it is. */
  children?: ReactNode;
  /** Before the value, as a `Tag`. */
  tag?: ReactNode;
  /** Offers to copy this. */
  copies?: string;
  /** The sum that all others lead to. */
  isTotal?: boolean;
  textStyle?: StyleProp<TextStyle>;
}

const copy = async (text: string) => tip((await copyText(text)) ? '复制成功' : '复制失败');

/** A label with its value, to read: what a card tells of an order, one row each. */
export const Fact = ({ label, children, tag, copies, isTotal, textStyle }: Props) => (
  <View style={styles.row}>
    <Text style={styles.label}>
      {label}
    </Text>
    <View style={styles.value}>
      {tag}
      {isValidElement(children) ? children : <Text style={[styles.text, isTotal && styles.total, textStyle]}>{children}</Text>}
      {copies ? (
        <Touch aria-label={`复制${label}`} reach={10} onPress={() => void copy(copies)} style={styles.copy}>
          <Text allowFontScaling={false} style={styles.copyText}>
            复制
          </Text>
        </Touch>
      ) : null}
    </View>
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'flex-start',
    gap: theme.space.lg,
    paddingHorizontal: theme.space.lg,
    paddingVertical: theme.space.sm,
  },
  label: { maxWidth: '40%', fontSize: theme.font.md, lineHeight: 20, color: theme.color.textSecond },
  value: { flex: 1, minWidth: 0, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end', gap: theme.space.sm },
  // A number is one long word, which a browser would rather push over the label than break.
  text: { flexShrink: 1, minWidth: 0, fontSize: theme.font.md, lineHeight: 20, textAlign: 'right', color: theme.color.text },
  total: { fontSize: theme.font.lg, fontWeight: '700', color: theme.color.price },
  copy: { paddingHorizontal: theme.space.sm, borderRadius: theme.radius.sm, backgroundColor: theme.color.fill },
  copyText: { fontSize: theme.font.xs, lineHeight: 20, color: theme.color.textSecond },
});
