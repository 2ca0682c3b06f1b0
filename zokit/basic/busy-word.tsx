import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View, type ColorValue } from 'react-native';

import { Late } from '../page/late';

interface Props {
  busy: boolean;
  /** Of the wheel. */
  color?: ColorValue;
  children: ReactNode;
}

/** What stands on a button. While its action takes longer, a wheel turns over it: there is not always room beside it. */
export const BusyWord = ({ busy, color, children }: Props) => (
  <View>
    <View style={busy && styles.pale}>{children}</View>
    {busy ? (
      <Late>
        <ActivityIndicator size="small" color={color} style={styles.wheel} />
      </Late>
    ) : null}
  </View>
);

const styles = StyleSheet.create({
  pale: { opacity: 0.5 },
  wheel: { ...StyleSheet.absoluteFill, transform: [{ scale: 0.9 }] },
});
