import type { StyleProp, ViewStyle } from 'react-native';

import { theme } from '../../core/layout';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';

interface Props {
  size: number;
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** The white cross beside a dialog's box, on the dimmed page. */
export const DialogClose = ({ size, onPress, style }: Props) => (
  <Touch aria-label="关闭" reach={Math.max(0, (theme.touch - size) / 2)} onPress={onPress} style={[{ width: size, height: size }, style]}>
    <Icon name="close-circle-outline" size={size} color={theme.color.onMain} />
  </Touch>
);
