/*
 * Draws share destinations as a row of round buttons from a list that the caller builds. A button
 * hands its press to `useAction`, which holds the busy state for that button alone: while one
 * waits for its promise it is dimmed, and its neighbours can still be pressed. Labels serve as
 * keys, so they must differ within a row.
 */
import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { useAction } from '../basic/action';
import { Icon, type IconName } from '../basic/icon';
import { Touch } from '../basic/touch';

export interface ShareTarget {
  icon: IconName;
  color: string;
  label: string;
  disabled?: boolean;
  /** While a promise it returns is pending, further presses do nothing. */
  onPress: () => unknown;
}

const Target = ({ icon, color, label, disabled, onPress }: ShareTarget) => {
  const { busy, run } = useAction(onPress, disabled);
  return (
    <Touch aria-busy={busy} disabled={disabled} onPress={() => void run()} style={[styles.target, (busy || disabled) && styles.off]}>
      <View style={[styles.disc, { backgroundColor: color }]}>
        <Icon name={icon} size={26} color={theme.color.onMain} />
      </View>
      <Text allowFontScaling={false} style={styles.label}>
        {label}
      </Text>
    </Touch>
  );
};

/** Where a share can go, side by side. */
export const ShareTargets = ({ targets }: { targets: readonly ShareTarget[] }) => (
  <View style={styles.row}>
    {targets.map((target) => (
      <Target key={target.label} {...target} />
    ))}
  </View>
);

const DISC = 50;

export const WECHAT = '#07c160';

/**
 * A quarter of the row as least width lets four targets fill it exactly; three stay centred at
 * that width unless a label needs more.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', alignSelf: 'stretch', paddingHorizontal: theme.space.sm },
  target: { minWidth: '25%', alignItems: 'center', gap: theme.space.sm, paddingVertical: theme.space.md },
  off: { opacity: 0.4 },
  disc: { width: DISC, height: DISC, alignItems: 'center', justifyContent: 'center', borderRadius: DISC / 2 },
  label: { fontSize: theme.font.sm, color: theme.color.textSecond },
});
