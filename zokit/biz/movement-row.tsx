import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { formatDate } from '../../core/util';

interface Props {
  title: string;
  /** Number of the order or return behind it. */
  note?: string;
  time?: string;
  /** With its sign. */
  amount: string;
  isGain: boolean;
}

/** What has moved a customer's points or growth value. */
export const MovementRow = ({ title, note, time, amount, isGain }: Props) => (
  <View style={styles.row}>
    <View style={styles.facts}>
      <Text style={styles.title}>{title}</Text>
      {note ? <Text style={styles.note}>{note}</Text> : null}
      <Text style={styles.note}>{time ? formatDate(time) : ''}</Text>
    </View>
    <Text style={[styles.amount, isGain && { color: theme.color.main }]}>{amount}</Text>
  </View>
);

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.md,
    marginHorizontal: theme.space.md,
    padding: theme.space.md,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: theme.color.line,
    backgroundColor: theme.color.card,
  },
  facts: { flex: 1, gap: 2 },
  title: { fontSize: theme.font.md, lineHeight: 20, color: theme.color.text },
  note: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textThird },
  amount: { fontSize: theme.font.lg, fontWeight: '700', color: theme.color.textSecond },
});
