/*
 * Draws a centred block of icon or picture, title, text and buttons, for a place with nothing to
 * show or for the outcome of a form. A title, text or button that is not given leaves no gap. Each
 * button runs its handler through a useAction of its own, so one that is busy fades while the
 * others stay as they are. LoadFailed draws its large form with it.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View, type ImageStyle, type StyleProp } from 'react-native';

import { theme } from '../../core/layout';
import { useAction } from '../basic/action';
import { Mark, type MarkSource } from '../basic/mark';
import { Touch } from '../basic/touch';

export interface Choice {
  /**
   * Also the React key of the button, so the choices of one notice need labels that differ.
   */
  label: string;
  /** While a promise it returns is pending, further presses do nothing. */
  onPress: () => unknown;
}

interface Props {
  /**
   * A string is drawn as an icon of size 48 on a round disc; any other source counts as a picture,
   * of size 150 and without the disc.
   */
  icon: MarkSource;
  /** Of what has become of something: its colour. Grey without one. */
  tone?: keyof typeof tones;
  /** For a picture in place of an icon. */
  iconStyle?: StyleProp<ImageStyle>;
  title?: string;
  text?: ReactNode;
  /** What can be done about it, the best thing first. */
  actions?: readonly Choice[];
}

/**
 * The disc's ground is one of these with 1a put behind it. In a colour written #rrggbb that is an
 * alpha of 26/255, about a tenth; a colour written #rgb or rgb() would become invalid.
 */
const tones = { good: theme.color.success, bad: theme.color.danger, waiting: theme.color.main } as const;

const Action = ({ label, onPress, isBest }: Choice & { isBest: boolean }) => {
  const { busy, run } = useAction(onPress);
  return (
    <Touch aria-busy={busy} reach={4} onPress={() => void run()} style={[styles.action, isBest && styles.best, busy && { opacity: 0.5 }]}>
      <Text allowFontScaling={false} style={[styles.label, isBest && { color: theme.color.main }]}>
        {label}
      </Text>
    </Touch>
  );
};

/** Stands where there is nothing to show, and tells why; or tells the outcome of a form. */
export const Notice = ({ icon, tone, iconStyle, title, text, actions = [] }: Props) => {
  const isDrawn = typeof icon === 'string';
  return (
    <View style={styles.notice}>
      <View style={[isDrawn && styles.disc, isDrawn && tone && { backgroundColor: `${tones[tone]}1a` }]}>
        <Mark source={icon} size={isDrawn ? 48 : 150} color={tone ? tones[tone] : theme.color.textDisabled} style={iconStyle} />
      </View>
      {title ? (
        <Text role="heading" aria-level={2} style={styles.title}>
          {title}
        </Text>
      ) : null}
      {text ? <Text style={styles.text}>{text}</Text> : null}
      {actions.map((action, place) => (
        <Action key={action.label} {...action} isBest={place === 0} />
      ))}
    </View>
  );
};

/**
 * Leaves 28 on each side of the icon of 48; half of it as the radius makes the square a circle.
 */
const DISC = 104;

const styles = StyleSheet.create({
  notice: {
    flexGrow: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: theme.space.md,
    padding: theme.space.xl,
  },
  disc: {
    width: DISC,
    height: DISC,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: DISC / 2,
    backgroundColor: theme.color.line,
  },
  title: { fontSize: theme.font.title, fontWeight: '600', textAlign: 'center', color: theme.color.text },
  text: { fontSize: theme.font.md, lineHeight: 20, textAlign: 'center', color: theme.color.textThird },
  action: {
    minWidth: 128,
    height: 36,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: theme.space.xl,
    borderWidth: 1,
    borderRadius: 18,
    borderColor: theme.color.textDisabled,
    backgroundColor: theme.color.card,
  },
  best: { borderColor: theme.color.main },
  label: { fontSize: theme.font.md, color: theme.color.textSecond },
});
