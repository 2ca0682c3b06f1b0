import type { ReactNode } from 'react';
import { ActivityIndicator, StyleSheet, View, type ColorValue } from 'react-native';

import { useLate } from '../page/late';

interface Props {
  busy: boolean;
  /** Of the wheel. */
  color?: ColorValue;
  children: ReactNode;
}

/** What stands on a button. While its action takes longer, a wheel turns over it: there is not always room beside it. */
export const BusyWord = ({ busy, color, children }: Props) => {
  const isLate = useLate(busy);
  return (
    <View>
      <View style={{ opacity: isLate ? 0.25 : busy ? 0.75 : 1 }}>{children}</View>
      {isLate ? <ActivityIndicator size="small" color={color} style={StyleSheet.absoluteFill} /> : null}
    </View>
  );
};
