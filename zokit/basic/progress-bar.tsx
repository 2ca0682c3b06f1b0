import { memo } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';

import { theme } from '../../core/layout';

export interface ProgressBarProps {
  /** What it measures, for screen readers. */
  label: string;
  /** Filled share, 0 to 100. */
  percent: number;
  /** The track, the filled bar and the band around them. */
  style?: StyleProp<ViewStyle>;
  barStyle?: StyleProp<ViewStyle>;
  containerStyles?: StyleProp<ViewStyle>;
}

/** A thin progress band. */
export const ProgressBar = memo(({ label, percent, style, barStyle, containerStyles }: ProgressBarProps) => {
  const filled = Math.min(Math.max(percent || 0, 0), 100);
  return (
    <View
      accessible
      role="progressbar"
      aria-label={label}
      aria-valuenow={Math.round(filled)}
      aria-valuemin={0}
      aria-valuemax={100}
      style={[{ alignSelf: 'stretch', height: 6 }, containerStyles]}
    >
      <View style={[{ flex: 1, borderRadius: 3, overflow: 'hidden', backgroundColor: theme.color.mainLight }, style]}>
        <View
          style={[{ width: `${filled}%`, height: '100%', borderRadius: 3, backgroundColor: theme.color.main }, barStyle]}
        />
      </View>
    </View>
  );
});
ProgressBar.displayName = 'ProgressBar';
