import { memo } from 'react';
import { StyleSheet, Text, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { screenWidth, theme } from '../../core/layout';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';

export interface CheckProps {
  checked?: boolean;
  disable?: boolean;
  /** Gets the opposite of `checked`. */
  onCheck?: (checked: boolean) => void;
  style?: StyleProp<ViewStyle>;
  /** What it selects, for screen readers. */
  label?: string;
  /** Stands beside the mark, and is pressed with it. */
  text?: string;
  textStyle?: StyleProp<TextStyle>;
}

const size = screenWidth <= 320 ? 15 : 22;

/** The round mark of a choice: a tick when chosen, grey when it can't be changed. */
export const CheckMark = ({ checked, disabled, size }: { checked: boolean; disabled?: boolean; size: number }) => (
  <Icon
    name={checked ? 'checkmark-circle' : disabled ? 'ellipse' : 'ellipse-outline'}
    size={size}
    color={disabled ? theme.color.textDisabled : checked ? theme.color.main : theme.color.textThird}
  />
);

/** Check box. It keeps no value of its own. */
export const Check = memo(({ checked = false, disable = false, onCheck, style, text, textStyle, label = text ?? '选择' }: CheckProps) => (
  <Touch
    role="checkbox"
    aria-label={label}
    aria-checked={checked}
    disabled={disable}
    reach={(theme.touch - size) / 2}
    onPress={() => onCheck?.(!checked)}
    style={[text ? styles.row : styles.mark, style]}
  >
    <CheckMark checked={checked} disabled={disable} size={size} />
    {text ? (
      <Text allowFontScaling={false} style={[styles.text, textStyle]}>
        {text}
      </Text>
    ) : null}
  </Touch>
));
Check.displayName = 'Check';

const styles = StyleSheet.create({
  mark: { width: size, height: size },
  row: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm, minHeight: size },
  text: { fontSize: theme.font.md, color: theme.color.text },
});
