import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View, type GestureResponderEvent, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';

import { isWeb } from '../../core/layout';

interface TouchProps extends Omit<PressableProps, 'style' | 'children' | 'hitSlop'> {
  /** Points that it can be pressed beyond its edges, without taking room in the layout. */
  reach?: number;
  /** How much of it stays visible while pressed. */
  activeOpacity?: number;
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

/** An area to press that fades a little while pressed. */
export const Touch = ({ reach = 0, activeOpacity = 0.8, style, children, ...props }: TouchProps) => (
  <Pressable
    role="button"
    hitSlop={reach}
    {...props}
    {...(isWeb && !props.disabled && keyboard(props))}
    style={({ pressed }) => [style, pressed && { opacity: activeOpacity }]}
  >
    {/* A browser knows no hit slop, but counts whatever hangs out of an element as part of it. */}
    {isWeb && reach ? <View style={[StyleSheet.absoluteFill, { margin: -reach }]} /> : null}
    {children}
  </Pressable>
);
