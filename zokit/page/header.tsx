import { StatusBar } from 'expo-status-bar';
import type { ReactNode } from 'react';
import {
  StyleSheet,
  Text,
  View,
  type ImageStyle,
  type StyleProp,
  type TextStyle,
  type ViewStyle,
} from 'react-native';

import { isIOS, theme } from '../../core/layout';
import { goBack } from '../../core/pages';
import { Icon } from '../basic/icon';
import { useTopSpace } from './safe-area';
import { Touch } from '../basic/touch';

export interface HeaderProps {
  title?: ReactNode;
  titleStyle?: StyleProp<TextStyle>;
  style?: StyleProp<ViewStyle>;
  /** Stands on a dark or coloured ground, which it lets through: texts and arrow are white. */
  isOnDark?: boolean;
  /** In place of the back arrow; drawing nothing leaves the left side empty. */
  renderLeft?: () => ReactNode;
  renderRight?: () => ReactNode;
  /** In place of the title. */
  renderTitle?: () => ReactNode;
  /** For the back arrow; `tintColor` colours it. */
  imgStyle?: StyleProp<ImageStyle>;
  /** Pressed instead of going back. */
  onLeftMenuPress?: () => void;
}

const HEIGHT = isIOS ? 45 : 50;

/** How high a `Header` stands, with its room for the status bar. */
export const useHeaderHeight = () => HEIGHT + useTopSpace();

const BackArrow = ({ style, color, onPress }: { style: StyleProp<ImageStyle>; color: string; onPress: () => void }) => {
  const { tintColor = color, ...box } = StyleSheet.flatten(style) ?? {};
  return (
    <Touch aria-label="返回" reach={30} onPress={onPress}>
      <View style={box as ViewStyle}>
        <Icon name="chevron-back" size={24} color={tintColor as string} />
      </View>
    </Touch>
  );
};

/** Title bar that nearly every page has at its top. */
export const Header = (props: HeaderProps) => {
  const { title, isOnDark, renderLeft, renderRight, renderTitle, onLeftMenuPress } = props;
  const top = useTopSpace();
  const color = isOnDark ? theme.color.onMain : theme.color.text;
  return (
    <View style={[styles.bar, { height: HEIGHT + top, paddingTop: top }, isOnDark && styles.clear, props.style]}>
      <StatusBar style={isOnDark ? 'light' : 'dark'} />
      {renderTitle ? (
        renderTitle()
      ) : (
        <Text
          role="heading"
          aria-level={1}
          allowFontScaling={false}
          numberOfLines={1}
          style={[{ maxWidth: '64%', fontSize: theme.font.xl, color }, props.titleStyle]}
        >
          {title}
        </Text>
      )}
      <View style={[styles.side, { top, left: theme.space.sm }]}>
        {renderLeft ? (
          renderLeft()
        ) : (
          <BackArrow style={props.imgStyle} color={color} onPress={onLeftMenuPress ?? goBack} />
        )}
      </View>
      {renderRight ? <View style={[styles.side, { top, right: theme.space.md }]}>{renderRight()}</View> : null}
    </View>
  );
};

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', backgroundColor: theme.color.card },
  clear: { backgroundColor: 'transparent' },
  side: { position: 'absolute', bottom: 0, justifyContent: 'center' },
});
