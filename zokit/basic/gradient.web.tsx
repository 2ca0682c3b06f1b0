import { View, type ViewStyle } from 'react-native';

import type { GradientProps } from './gradient';

/** The browser's own gradient, which needs neither a script nor the size of its area. */
export const Gradient = ({ colors, direction = 'right', style, children }: GradientProps) => {
  const [first = 'transparent', second = first, ...more] = colors;
  const backgroundImage = `linear-gradient(to ${direction === 'right' ? 'right' : 'bottom'}, ${[first, second, ...more].join(', ')})`;
  return <View style={[style, { backgroundImage } as ViewStyle]}>{children}</View>;
};
