import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import type { LevelProgress } from '../../api/points/rules';
import { theme } from '../../core/layout';
import { ProgressBar } from '../basic/progress-bar';

interface Props {
  progress: LevelProgress;
  /** Growth value that the customer still lacks, as the page counts it. */
  missing: number;
  /** Below the bar, at the left. */
  children: ReactNode;
  isOnDark?: boolean;
}

/** How far a customer has come to the next member level. */
export const LevelBar = ({ progress: { next, percent }, missing, children, isOnDark }: Props) => {
  const text = [styles.text, isOnDark && { color: theme.color.onMain }];
  return (
    <View style={styles.block}>
      <ProgressBar label="会员等级进度" percent={percent} style={isOnDark && styles.darkTrack} barStyle={isOnDark && styles.darkBar} />
      <View style={styles.line}>
        <Text allowFontScaling={false} numberOfLines={1} style={text}>
          {children}
        </Text>
        <Text allowFontScaling={false} numberOfLines={1} style={text}>
          {next ? `距离\u00a0${next.customerLevelName ?? '下一'}\u00a0等级还差\u00a0${missing}` : '您已达到最高等级'}
        </Text>
      </View>
    </View>
  );
};

const styles = StyleSheet.create({
  block: { gap: theme.space.sm },
  line: { flexDirection: 'row', justifyContent: 'space-between', gap: theme.space.sm },
  text: { flexShrink: 1, fontSize: theme.font.sm, lineHeight: 18, color: theme.color.textSecond },
  darkTrack: { backgroundColor: 'rgba(255,255,255,0.35)' },
  darkBar: { backgroundColor: theme.color.onMain },
});
