import { memo } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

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
export const Check = memo(({ checked = false, disable = false, onCheck, style, label = '选择' }: CheckProps) => (
  <Touch
    role="checkbox"
    aria-label={label}
    aria-checked={checked}
    disabled={disable}
    reach={(theme.touch - size) / 2}
    onPress={() => onCheck?.(!checked)}
    style={[{ width: size, height: size }, style]}
  >
    <CheckMark checked={checked} disabled={disable} size={size} />
  </Touch>
));
Check.displayName = 'Check';
