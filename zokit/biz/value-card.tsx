import { useState, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { Gradient } from '../basic/gradient';
import { Touch } from '../basic/touch';
import { LoadFailed } from '../page/load-failed';
import { RulesDialog } from './rules-dialog';

interface Props {
  label: string;
  /** Missing while it loads; null where it could not be had. */
  value: number | null | undefined;
  onRetry: () => unknown;
  rulesTitle: string;
  /** Text of the shop's operators. */
  rules?: string | null;
  /** What more there is to say about the value. */
  children?: ReactNode;
}

/** Tells how much a customer has of what the shop counts, and by which rules. */
export const ValueCard = ({ label, value, onRetry, rulesTitle, rules, children }: Props) => {
  const [isOpen, setOpen] = useState(false);
  return (
    <Gradient colors={['#ff9a3d', theme.color.main]} style={styles.card}>
      <View style={styles.head}>
        <Text allowFontScaling={false} style={styles.label}>
          {label}
        </Text>
        <Touch reach={10} onPress={() => setOpen(true)} style={styles.pill}>
          <Text allowFontScaling={false} style={styles.pillText}>
            {rulesTitle}
          </Text>
        </Touch>
      </View>
      {value === null ? (
        <LoadFailed isLine isOnDark onRetry={onRetry} />
      ) : (
        <Text allowFontScaling={false} numberOfLines={1} style={styles.value}>
          {value}
        </Text>
      )}
      {children}
      <RulesDialog visible={isOpen} title={rulesTitle} html={rules} onClose={() => setOpen(false)} />
    </Gradient>
  );
};

const styles = StyleSheet.create({
  card: { gap: theme.space.sm, margin: theme.space.md, padding: theme.space.lg, borderRadius: theme.radius.lg },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  label: { fontSize: theme.font.md, color: theme.color.onMain },
  pill: { height: 24, justifyContent: 'center', paddingHorizontal: theme.space.md, borderWidth: 1, borderColor: theme.color.onMain, borderRadius: 12 },
  pillText: { fontSize: theme.font.sm, color: theme.color.onMain },
  value: { minHeight: theme.touch, fontSize: 34, lineHeight: theme.touch, fontWeight: '700', color: theme.color.onMain },
});
