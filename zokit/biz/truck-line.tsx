/*
 * Draws one row with a fixed picture, the plate over its notes, and room for something of the
 * caller's at the end. The texts take the width that is left, which pushes the children to the
 * right edge. Notes are keyed by position, so equal ones may occur.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { config } from '../../core/config';
import { theme } from '../../core/layout';
import { ZOImage } from '../media/image';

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
    <ZOImage src={`${config.PICTURES}/mixer-0.png`} width={48} height={48} resizeMode="cover" style={styles.picture} />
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

/**
 * Plate and one note come to 40 with the gap, less than the picture's 48; from two notes on, at
 * 60, the texts set the height.
 */
const styles = StyleSheet.create({
  truck: { flexDirection: 'row', alignItems: 'center', gap: theme.space.md, padding: theme.space.lg },
  picture: { borderRadius: theme.radius.md },
  texts: { flex: 1, gap: 2 },
  plate: { fontSize: theme.font.md, lineHeight: 20, fontWeight: '600', color: theme.color.text },
  note: { fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textSecond },
});
