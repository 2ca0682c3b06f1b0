import { useEffect, useRef, useState } from 'react';
import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewProps } from 'react-native';

import { theme } from '../../core/layout';
import { globals } from '../../core/globals';
import { useSeconds } from './seconds';

/**
 * Seconds left, one less every second. `onOver` is called once, by the tick that finds one second or less. Another
 * `start` replaces what is left, but does not wake a count that has ended.
 */
export function useSecondsLeft(start: number, onOver?: () => void): number {
  const [given, setGiven] = useState(start);
  const [left, setLeft] = useState(start);
  const [running, setRunning] = useState(true);
  const now = useRef({ left, over: false });
  if (!Object.is(given, start)) {
    setGiven(start);
    setLeft(start);
  }
  useEffect(() => {
    now.current.left = left;
  }, [left]);

  useSeconds(running, (seconds) => {
    const { left: before, over } = now.current;
    if (over) return;
    const after = before > 0 ? Math.max(before - seconds, 0) : before - 1;
    now.current = { left: after, over: before <= seconds };
    setLeft(after);
    if (!now.current.over) return;
    setRunning(false);
    onOver?.();
  });
  return left;
}

const twoDigits = (value: number) => String(value).padStart(2, '0');

/** Days, hours, minutes and seconds of a time, each with two digits or more. */
export const timeParts = (seconds: number) => ({
  days: twoDigits(Math.floor(seconds / 86400)),
  hours: twoDigits(Math.floor(seconds / 3600) % 24),
  minutes: twoDigits(Math.floor(seconds / 60) % 60),
  seconds: twoDigits(seconds % 60),
});

export interface CountDownProps<P = unknown> extends ViewProps {
  /** Whole seconds left at the start. */
  timeOffset?: number | string;
  /** Called once, when the time has run out. */
  overHandler?: () => void;
  /** Text form: called at zero while `timerName` is the route on top. Tiles: called with `parame` at 59 seconds. */
  endHandle?: (parame?: P) => void;
  parame?: P;
  timerName?: string;
  /** Each number in a tile of its own. */
  groupFlag?: boolean;
  showTimeDays?: boolean;
  label?: string;
  labelText?: StyleProp<TextStyle>;
  timeTextStyle?: StyleProp<TextStyle>;
}

const Tile = ({ text }: { text: string }) => (
  <View style={styles.tile}>
    <Text allowFontScaling={false} style={styles.number}>
      {text}
    </Text>
  </View>
);

const Between = ({ text }: { text: string }) => (
  <Text allowFontScaling={false} style={styles.between}>
    {text}
  </Text>
);

/** The time left until a moment; tells its owner when it has run out. */
export const CountDown = <P,>({
  timeOffset = 0,
  overHandler,
  endHandle,
  parame = {} as P,
  timerName = 'default',
  groupFlag = false,
  showTimeDays = false,
  label,
  labelText,
  timeTextStyle,
  style,
  ...view
}: CountDownProps<P>) => {
  const left = useSecondsLeft(Number(timeOffset), overHandler);

  // Owners count on being told at every drawing, their own redraws included.
  useEffect(() => {
    if (groupFlag) {
      if (left === 59) endHandle?.(parame);
    } else if (left === 0 && globals.currentRouteName === timerName) endHandle?.();
  });

  // Owners that don't know the server's time yet hand over no number.
  if (!(left >= 0)) return null;
  const { days, hours, minutes, seconds } = timeParts(left);
  const showDays = showTimeDays && (groupFlag || days !== '00');
  return (
    <View role="timer" style={[styles.row, style]} {...view}>
      {label ? (
        <Text allowFontScaling={false} style={[styles.text, labelText]}>
          {label}
        </Text>
      ) : null}
      {groupFlag ? (
        <>
          {showDays ? <Tile text={days} /> : null}
          {showDays ? <Between text="天" /> : null}
          <Tile text={hours} />
          <Between text=":" />
          <Tile text={minutes} />
          <Between text=":" />
          <Tile text={seconds} />
        </>
      ) : (
        <Text allowFontScaling={false} style={[styles.text, timeTextStyle]}>
          {`${showDays ? `${days}天 ` : ''}${hours}:${minutes}:${seconds}`}
        </Text>
      )}
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  // Figures of one width, or the text trembles every second.
  text: { fontSize: theme.font.md, color: theme.color.text, fontVariant: ['tabular-nums'] },
  tile: {
    minWidth: 20,
    height: 20,
    paddingHorizontal: 2,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: theme.radius.sm,
    backgroundColor: theme.color.text,
  },
  number: { fontSize: theme.font.sm, color: theme.color.onMain, fontVariant: ['tabular-nums'] },
  between: { marginHorizontal: 3, fontSize: theme.font.sm, color: theme.color.text },
});
