import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { Icon } from '../basic/icon';

interface Props {
  /** Its number plate. */
  plate?: string;
  /** Below it, a line each, as who drives it. */
  notes: readonly string[];
  /** At the right. */
  children?: ReactNode;
}

/** A truck that brings goods. */
export const TruckLine = ({ plate, notes, children }: Props) => (
  <View style={styles.truck}>
    <View style={styles.disc}>
      <Icon name="car" size={22} color={theme.color.main} />
    </View>
    <View style={styles.texts}>
      <Text style={styles.plate}>{plate}</Text>
      {notes.map((note, place) => (
        <Text key={place} style={styles.note}>
          {note}
        </Text>
      ))}
    </View>
    {children}
  </View>
);

const styles = StyleSheet.create({
  truck: { flexDirection: 'row', alignItems: 'center', gap: theme.space.md, padding: theme.space.lg },
  disc: { width: 40, height: 40, alignItems: 'center', justifyContent: 'center', borderRadius: 20, backgroundColor: theme.color.mainLight },
  texts: { flex: 1, gap: 2 },
  plate: { fontSize: theme.font.md, lineHeight: 20, fontWeight: '600', color: theme.color.text },
  note: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textSecond },
});
