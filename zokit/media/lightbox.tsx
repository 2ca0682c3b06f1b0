import { useEffect, useRef } from 'react';
import { Animated, StyleSheet, useWindowDimensions } from 'react-native';

import { isWeb, screenWidth } from '../../core/layout';
import { Picture } from '../../platform/picture';
import { Touch } from '../basic/touch';
import { Layer } from '../overlay/layer';

export interface Frame {
  x: number;
  y: number;
  width: number;
  height: number;
}

interface Props {
  /** Where the picture stands on the page; it grows from there and goes back. */
  from: Frame;
  small: string;
  large: string;
  onClose: () => void;
}

/** One picture lifted over the whole screen until it is touched. */
export function Lightbox({ from, small, large, onClose }: Props) {
  const screen = useWindowDimensions();
  // In a wide browser the client stands in the middle of the window.
  const left = from.x - (screen.width - screenWidth) / 2;
  const lifted = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    const opening = Animated.spring(lifted, { toValue: 1, tension: 15, friction: 7, useNativeDriver: !isWeb });
    opening.start();
    return () => opening.stop();
  }, [lifted]);
  const close = () => Animated.timing(lifted, { toValue: 0, duration: 180, useNativeDriver: !isWeb }).start(onClose);

  const between = (start: number, end: number) => lifted.interpolate({ inputRange: [0, 1], outputRange: [start, end] });
  const transform = [
    { translateX: between(left + from.width / 2 - screenWidth / 2, 0) },
    { translateY: between(from.y + from.height / 2 - screen.height / 2, 0) },
    { scale: between(from.width / screenWidth || 1, 1) },
  ];
  return (
    <Layer onClose={close}>
      <Touch activeOpacity={1} style={StyleSheet.absoluteFill} onPress={close} aria-label="关闭大图">
        <Animated.View style={[StyleSheet.absoluteFill, styles.mask, { opacity: lifted }]} />
        <Animated.View style={[StyleSheet.absoluteFill, { transform }]}>
          <Picture uri={small} fit="contain" />
          {large === small ? null : <Picture uri={large} fit="contain" />}
        </Animated.View>
      </Touch>
    </Layer>
  );
}

const styles = StyleSheet.create({ mask: { backgroundColor: 'rgba(0,0,0,0.9)' } });
