import { LinearGradient } from 'expo-linear-gradient';
import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface GradientProps {
  /** A lone colour fills the area evenly, none leaves it as it is. */
  colors: readonly string[];
  direction?: 'right' | 'down';
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** An area that goes from one colour to the next, from left to right unless told otherwise. */
export const Gradient = ({ colors, direction = 'right', style, children }: GradientProps) => {
  const [first = 'transparent', second = first, ...more] = colors;
  return (
    <LinearGradient
      colors={[first, second, ...more]}
      start={direction === 'right' ? { x: 0, y: 0.5 } : { x: 0.5, y: 0 }}
      end={direction === 'right' ? { x: 1, y: 0.5 } : { x: 0.5, y: 1 }}
      style={style}
    >
      {children}
    </LinearGradient>
  );
};
