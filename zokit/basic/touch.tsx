import { useRef, type ReactNode, type Ref } from 'react';
// eslint-disable-next-line no-restricted-imports
import { Pressable, StyleSheet, View, type GestureResponderEvent, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';

import { isWeb } from '../../core/layout';
import { isSecondTap } from './second-tap';

interface TouchProps extends Omit<PressableProps, 'style' | 'children' | 'hitSlop'> {
  ref?: Ref<View>;
  /** Points that it can be pressed beyond its edges, without taking room in the layout. */
  reach?: number;
  /** How much of it stays visible while pressed. */
  activeOpacity?: number;
  /** Every tap of a quick series counts, as on a stepper. Elsewhere the second tap of a double one does nothing. */
  countsAll?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** What presses them on a keyboard. A browser does it by itself only where they are real links and boxes. */
const keys: Partial<Record<string, string>> = { link: 'Enter', checkbox: ' ', radio: ' ', switch: ' ' };

const keyboard = ({ role, onPress }: TouchProps) => ({
  onKeyDown: (event: GestureResponderEvent & { key: string }) => {
    if (!role || event.key !== keys[role]) return;
    event.preventDefault();
    onPress?.(event);
  },
});

/** An area to press that fades a little while pressed. Everything that takes presses is one. */
export const Touch = ({ reach = 0, activeOpacity = 0.8, countsAll, style, children, ...props }: TouchProps) => {
  const { onPress } = props;
  const me = useRef(null);
  return (
    <Pressable
      role="button"
      hitSlop={reach}
      {...props}
      {...(isWeb && !props.disabled && keyboard(props))}
      onPress={onPress && ((event) => (isSecondTap(event, me, countsAll) ? undefined : onPress(event)))}
      style={({ pressed }) => [style, pressed && { opacity: activeOpacity }]}
    >
      {/* A browser knows no hit slop, but counts whatever hangs out of an element as part of it. */}
      {isWeb && reach ? <View style={[StyleSheet.absoluteFill, { margin: -reach }]} /> : null}
      {children}
    </Pressable>
  );
};
