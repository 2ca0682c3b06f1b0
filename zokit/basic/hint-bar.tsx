import { Text, View, type ImageStyle, type StyleProp, type TextStyle, type ViewStyle } from 'react-native';

import { theme } from '../../core/layout';
import { Mark, type MarkSource } from './mark';

export interface HintBarProps {
  iconImg?: MarkSource;
  text?: string;
  /** In white on red, for what must not be missed. */
  isAlarm?: boolean;
  style?: StyleProp<ViewStyle>;
  iconImgStyle?: StyleProp<ImageStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** Full-width strip with a short hint. */
export const HintBar = ({ iconImg = 'alert-circle', text = '', isAlarm, style, iconImgStyle, textStyle }: HintBarProps) => (
  <View style={[{ flexDirection: 'row', alignItems: 'center', padding: 10, backgroundColor: isAlarm ? theme.color.danger : theme.color.fill }, style]}>
    <Mark source={iconImg} size={20} color={isAlarm ? theme.color.onMain : theme.color.main} style={iconImgStyle} />
    <Text style={[{ flex: 1, marginLeft: 13, fontSize: theme.font.sm, lineHeight: 18, color: isAlarm ? theme.color.onMain : theme.color.textSecond }, textStyle]}>
      {text}
    </Text>
  </View>
);
