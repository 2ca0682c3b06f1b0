import { useEffect, useRef, useState, type ReactNode } from 'react';
import { StyleSheet, Text, View, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { theme } from '../../core/layout';
import { unlessRefused, useAction } from './action';
import { BusyWord } from './busy-word';
import { Gradient } from './gradient';
import { useSeconds } from './seconds';
import { Touch } from './touch';

export interface ButtonProps {
  text?: ReactNode;
  disabled?: boolean;
  /** The action. While a promise it returns is pending, the button shows a wheel and ignores presses. */
  onClick?: () => unknown;
  /** The outer view, the touchable area in it and the label. */
  boxStyle?: StyleProp<ViewStyle>;
  btnStyle?: StyleProp<ViewStyle>;
  btnTextStyle?: StyleProp<TextStyle>;
  activeOpacity?: number;
}

interface Look {
  box?: ViewStyle;
  button: ViewStyle;
  label: TextStyle;
  greyBox?: ViewStyle;
  greyButton?: ViewStyle;
  greyLabel?: TextStyle;
}

interface BaseProps extends ButtonProps {
  look?: Look;
  /** Milliseconds after a press in which further ones are ignored, whatever the action does. */
  lock?: number;
  colors?: readonly string[];
}

/** What the kinds below are made of. */
export const Button = ({ text = '确定', disabled = false, onClick, look = long, lock, colors, ...given }: BaseProps) => {
  const { busy, run } = useAction(onClick, disabled);
  const locked = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(locked.current), []);
  const press = () => {
    if (locked.current) return;
    if (lock) locked.current = setTimeout(() => (locked.current = undefined), lock);
    return run();
  };

  const grey = disabled;
  const labelStyle = StyleSheet.flatten([look.label, given.btnTextStyle, grey && look.greyLabel]);
  const boxStyle = [look.box, given.boxStyle, grey && look.greyBox];
  const button = (
    <Touch
      aria-busy={busy}
      disabled={disabled}
      activeOpacity={given.activeOpacity}
      reach={4}
      onPress={() => void press()}
      style={[styles.center, look.button, given.btnStyle, grey && look.greyButton]}
    >
      <BusyWord busy={busy} color={labelStyle.color}>
        <Text allowFontScaling={false} style={labelStyle}>
          {text}
        </Text>
      </BusyWord>
    </Touch>
  );
  // Without colours the box shows through. Another element in its place would take the keyboard focus with it.
  return colors ? (
    <Gradient colors={grey ? [] : colors} style={boxStyle}>
      {button}
    </Gradient>
  ) : (
    <View style={boxStyle}>{button}</View>
  );
};

const styles = StyleSheet.create({
  center: { alignItems: 'center', justifyContent: 'center' },
});

const long: Look = {
  box: { alignSelf: 'stretch', marginHorizontal: theme.space.lg, marginVertical: theme.space.md, borderRadius: theme.radius.round },
  button: { height: theme.touch, borderRadius: theme.radius.round },
  label: { fontSize: theme.font.lg, fontWeight: '600', color: theme.color.onMain },
  greyButton: { backgroundColor: theme.color.textDisabled },
};

const longSimple: Look = {
  ...long,
  button: { ...long.button, backgroundColor: theme.color.card, borderWidth: 1, borderColor: theme.color.line },
  label: { fontSize: theme.font.lg, color: theme.color.text },
  greyLabel: { color: theme.color.onMain },
};

const pill: Look = {
  box: { width: 94, height: 36, borderRadius: 18, backgroundColor: theme.color.main },
  button: { flex: 1, borderRadius: 18 },
  label: { fontSize: theme.font.md, lineHeight: 18, textAlign: 'center', color: theme.color.onMain },
  greyBox: { backgroundColor: theme.color.line },
  greyLabel: { color: theme.color.textThird },
};

/** Full-width main button. A double tap counts once. */
export const LongButton = (props: ButtonProps) => <Button {...props} look={long} lock={600} colors={theme.gradient} />;

/** The white companion of `LongButton`. */
export const LongSimpleButton = ({ text, disabled, onClick }: Pick<ButtonProps, 'text' | 'disabled' | 'onClick'>) => (
  <Button text={text} disabled={disabled} onClick={onClick} look={longSimple} />
);

export interface SubmitProps extends ButtonProps {
  /** With a `boxStyle`: takes the width it is given. */
  aotuFixed?: boolean;
  /** Draws `colors` from left to right. */
  isLinear?: boolean;
  colors?: readonly string[];
}

const stretched: Look = { ...pill, box: { ...pill.box, width: undefined, flexGrow: 1, flexShrink: 0 } };

/** Pill-shaped button of bottom bars and cards. */
export const Submit = ({ aotuFixed, isLinear, colors, ...props }: SubmitProps) => (
  <Button {...props} look={aotuFixed && props.boxStyle ? stretched : pill} colors={isLinear ? colors : undefined} />
);

export interface SendButtonProps extends Omit<ButtonProps, 'text' | 'boxStyle'> {
  text?: string;
  /** Seconds until another code can be asked for. */
  time?: number;
  /** Asked first; false stops the press. */
  clickValid?: () => unknown;
  /** Must reject when no code was sent, also when the answer was a 2xx one. */
  onClick?: () => unknown;
  /** Takes presses again as soon as `onClick` has rejected. */
  resetWhenError?: boolean;
  disableBdColor?: StyleProp<ViewStyle>;
}

/** Asks for an SMS code, then counts down until it can be asked again. */
export const SendButton = (props: SendButtonProps) => {
  const { text = '获取验证码', time = 60, disabled = false, clickValid, onClick, resetWhenError } = props;
  const [label] = useState(text);
  const [left, setLeft] = useState(0);
  const waiting = useRef(false);
  const counting = left > 0;
  useSeconds(counting, (seconds) => setLeft((before) => Math.max(before - seconds, 0)));
  useEffect(() => {
    waiting.current = counting;
  }, [counting]);

  const press = async () => {
    if (disabled || waiting.current || clickValid?.() === false) return;
    waiting.current = true;
    setLeft(time);
    try {
      await onClick?.();
    } catch (reason) {
      if (resetWhenError) {
        waiting.current = false;
        setLeft(0);
      }
      unlessRefused(reason);
    }
  };

  const grey = counting || disabled;
  const color = grey ? theme.color.textThird : theme.color.text;
  return (
    <Touch
      disabled={grey}
      activeOpacity={props.activeOpacity}
      reach={8}
      onPress={() => void press()}
      style={[
        styles.center,
        { height: 30, paddingHorizontal: theme.space.sm, borderRadius: theme.radius.sm, backgroundColor: theme.color.card },
        { borderWidth: StyleSheet.hairlineWidth, borderColor: color },
        props.btnStyle,
        counting && props.disableBdColor,
        disabled && { backgroundColor: theme.color.fill },
      ]}
    >
      <Text allowFontScaling={false} style={[{ fontSize: theme.font.md, color }, props.btnTextStyle, grey && { color }]}>
        {counting ? `${left}秒后重新获取` : label}
      </Text>
    </Touch>
  );
};
