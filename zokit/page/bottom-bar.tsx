import type { ReactNode } from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { theme } from '../../core/layout';
import { Badge } from '../basic/badge';
import { Submit, type ButtonProps } from '../basic/button';
import { Icon, type IconName } from '../basic/icon';
import { Touch } from '../basic/touch';
import { useFootSpace } from './safe-area';

interface BarAction extends Pick<ButtonProps, 'text' | 'disabled' | 'onClick'> {
  /** Weaker than the one beside it. */
  isSecond?: boolean;
  /** Looks disabled; the action judges for itself, as it knows what was typed a moment ago. */
  isDim?: boolean;
}

interface BarIcon {
  icon: IconName;
  label: string;
  /** A count. */
  badge?: string | number;
  onPress: () => void;
}

export interface BottomBarProps {
  /** Ways to other pages, at the left. Null keeps the place of one that may still come. */
  icons?: readonly (BarIcon | null)[];
  /** A sum, say: a `BarSum`. */
  children?: ReactNode;
  /** They share the width that the others leave, or take their own beside a sum. */
  buttons?: readonly BarAction[];
  style?: StyleProp<ViewStyle>;
}

const WayIcon = ({ icon, label, badge, onPress }: BarIcon) => (
  <Touch aria-label={badge ? `${label}，${badge}` : label} onPress={onPress} style={styles.icon}>
    <Badge text={badge}>
      <Icon name={icon} size={22} color={theme.color.textSecond} />
    </Badge>
    <Text allowFontScaling={false} numberOfLines={1} style={styles.iconLabel}>
      {label}
    </Text>
  </Touch>
);

/** The bar that stays at the foot of a page, clear of the home indicator. Goes into the `footer` of a `Page`. */
export const BottomBar = ({ icons, children, buttons = [], style }: BottomBarProps) => {
  const paddingBottom = useFootSpace(theme.space.sm);
  return (
    <View style={[styles.bar, { paddingBottom }, style]}>
      {icons ? (
        <View style={styles.icons}>
          {icons.map((way, place) => (way ? <WayIcon key={way.label} {...way} /> : <View key={place} style={styles.icon} />))}
        </View>
      ) : null}
      {children ? <View style={styles.content}>{children}</View> : null}
      {buttons.map(({ isSecond, isDim, ...button }, place) => (
        <Submit
          key={place}
          {...button}
          aotuFixed
          isLinear={!isSecond}
          colors={isDim ? dim : theme.gradient}
          boxStyle={[styles.button, children ? styles.ownWidth : styles.shared, isSecond && styles.second]}
          btnTextStyle={[styles.text, icons && styles.smallText, isSecond && { color: theme.color.mainDark }, isDim && { color: theme.color.textThird }]}
        />
      ))}
    </View>
  );
};

interface SumProps {
  label: string;
  /** As a `SplitPrice`. */
  children: ReactNode;
  /** Below it in small letters. */
  note?: ReactNode;
}

export const BarSum = ({ label, children, note }: SumProps) => (
  <View style={{ flexShrink: 1 }}>
    <View style={styles.sum}>
      <Text allowFontScaling={false} style={styles.sumLabel}>
        {label}
      </Text>
      {children}
    </View>
    {note ? (
      <Text allowFontScaling={false} numberOfLines={1} style={styles.note}>
        {note}
      </Text>
    ) : null}
  </View>
);

/** In the place of a button that comes later, and tells when: as a `ShopCountDown` and some words. */
export const BarWait = ({ children }: { children: ReactNode }) => (
  <Text allowFontScaling={false} style={styles.wait}>
    {children}
  </Text>
);

const dim = [theme.color.line, theme.color.line];

const styles = StyleSheet.create({
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space.sm,
    paddingTop: theme.space.sm,
    paddingHorizontal: theme.space.md,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: theme.color.line,
    backgroundColor: theme.color.card,
  },
  icons: { flexDirection: 'row', marginLeft: -theme.space.xs },
  icon: { minWidth: 42, height: theme.touch, alignItems: 'center', justifyContent: 'center', gap: 2 },
  iconLabel: { fontSize: 10, color: theme.color.textSecond },
  content: { flex: 1, minWidth: 0 },
  button: { width: undefined, height: theme.touch, borderRadius: theme.radius.round },
  shared: { flex: 1 },
  ownWidth: { flexGrow: 0, flexShrink: 0, minWidth: 112 },
  second: { backgroundColor: theme.color.mainLight },
  text: { paddingHorizontal: theme.space.sm, fontSize: theme.font.lg, lineHeight: 20, fontWeight: '600' },
  smallText: { paddingHorizontal: 0, fontSize: theme.font.md },
  // A long sum goes below its label rather than behind the button.
  sum: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'baseline' },
  wait: {
    overflow: 'hidden',
    borderRadius: theme.touch / 2,
    textAlign: 'center',
    fontSize: theme.font.md,
    lineHeight: theme.touch,
    color: theme.color.textSecond,
    backgroundColor: theme.color.fill,
  },
  sumLabel: { fontSize: theme.font.md, color: theme.color.text },
  note: { fontSize: theme.font.xs, lineHeight: 16, color: theme.color.textThird },
});
