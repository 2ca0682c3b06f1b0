import { useRef, useState, type ReactNode } from 'react';
import { Animated, View, type NativeScrollEvent, type NativeSyntheticEvent, type ViewStyle } from 'react-native';

import { isWeb } from '../../core/layout';

/** More than any header is high, until its own height is known. */
const FAR = 100_000;

/**
 * Keeps `pinned` at the top of a list once the header above it has scrolled away. A browser does that by itself. On
 * phones the whole header moves along with the scrolling, without a redraw.
 */
export function usePinnedHeader(header: ReactNode, pinned: ReactNode) {
  const [height, setHeight] = useState(FAR);
  const scrolled = useRef(0);
  const [offset] = useState(() => new Animated.Value(0));
  const [onScroll] = useState(() =>
    Animated.event([{ nativeEvent: { contentOffset: { y: offset } } }], {
      useNativeDriver: !isWeb,
      listener: ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
        scrolled.current = nativeEvent.contentOffset.y;
      },
    }),
  );
  const translateY = offset.interpolate({ inputRange: [height, height + 1], outputRange: [0, 1], extrapolateLeft: 'clamp' });
  return {
    header: (
      <Animated.View style={isWeb ? null : { transform: [{ translateY }] }}>
        <View onLayout={({ nativeEvent }) => setHeight(nativeEvent.layout.height)}>{header}</View>
        {pinned}
      </Animated.View>
    ),
    style: isWeb ? ({ position: 'sticky', top: -height } as unknown as ViewStyle) : null,
    onScroll,
    /** Where the rows begin below the pinned part, if they are scrolled further than that. */
    firstRows: () => (scrolled.current > height ? height : undefined),
  };
}
