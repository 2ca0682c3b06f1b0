import { useEffect, useRef, useState, type ReactNode } from 'react';
import { Animated, PanResponder, StyleSheet, type GestureResponderEvent, type ViewStyle } from 'react-native';

interface Props {
  onPress?: () => void;
  /** After half a second. */
  onHold?: () => void;
  children: ReactNode;
}

const LARGEST = 4;
const DOUBLE = 2.5;
/** Milliseconds between the taps of a double one, and until a finger counts as holding. */
const PAUSE = 250;
const HOLD = 500;
const SLOP = 8;

const distance = ({ nativeEvent: { touches } }: GestureResponderEvent) => {
  const [one, other] = touches;
  return one && other ? Math.hypot(one.pageX - other.pageX, one.pageY - other.pageY) : 0;
};

/**
 * Two fingers or a double tap enlarge what it holds, and one finger then moves it. Swipes belong to the carousel around
 * it while it has its own size.
 */
export const Zoomable = ({ onPress, onHold, children }: Props) => {
  const latest = useRef({ onPress, onHold });
  useEffect(() => {
    latest.current = { onPress, onHold };
  });
  const [zoom] = useState(() => {
    const scale = new Animated.Value(1);
    const place = new Animated.ValueXY();
    const size = { width: 0, height: 0 };
    let now = { scale: 1, x: 0, y: 0 };
    /** Where the fingers began, anew whenever one comes or goes. */
    let start = { ...now, dx: 0, dy: 0, distance: 0 };
    let fingers = 0;
    let hasMoved = false;
    let tap: ReturnType<typeof setTimeout> | undefined;
    let hold: ReturnType<typeof setTimeout> | undefined;

    const limit = (value: number, length: number, at: number) => {
      const room = ((at - 1) * length) / 2;
      return Math.max(-room, Math.min(value, room));
    };
    const set = (wanted: number, x: number, y: number) => {
      const at = Math.max(1, Math.min(wanted, LARGEST));
      now = { scale: at, x: limit(x, size.width, at), y: limit(y, size.height, at) };
      scale.setValue(now.scale);
      place.setValue(now);
    };
    const grow = (to: number) => {
      now = { scale: to, x: 0, y: 0 };
      Animated.parallel([
        Animated.timing(scale, { toValue: to, duration: 200, useNativeDriver: false }),
        Animated.timing(place, { toValue: { x: 0, y: 0 }, duration: 200, useNativeDriver: false }),
      ]).start();
    };
    const press = () => {
      if (tap) {
        clearTimeout(tap);
        tap = undefined;
        return grow(now.scale > 1 ? 1 : DOUBLE);
      }
      tap = setTimeout(() => {
        tap = undefined;
        latest.current.onPress?.();
      }, PAUSE);
    };
    const stop = () => clearTimeout(hold);

    const responder = PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onPanResponderGrant: () => {
        fingers = 0;
        hasMoved = false;
        hold = setTimeout(() => {
          hasMoved = true;
          latest.current.onHold?.();
        }, HOLD);
      },
      onPanResponderMove: (event, { dx, dy }) => {
        const { length } = event.nativeEvent.touches;
        if (Math.hypot(dx, dy) > SLOP || length > 1) {
          hasMoved = true;
          stop();
        }
        if (length !== fingers) {
          fingers = length;
          start = { ...now, dx, dy, distance: distance(event) };
        }
        const spread = start.distance ? distance(event) / start.distance : 1;
        if (hasMoved && (now.scale > 1 || length > 1)) set(start.scale * spread, start.x + dx - start.dx, start.y + dy - start.dy);
      },
      onPanResponderTerminationRequest: () => now.scale === 1 && fingers < 2,
      onPanResponderRelease: () => {
        stop();
        if (!hasMoved) press();
      },
      onPanResponderTerminate: stop,
    });
    return {
      handlers: responder.panHandlers,
      style: { transform: [...place.getTranslateTransform(), { scale }] },
      measure: (width: number, height: number) => Object.assign(size, { width, height }),
      end: () => {
        stop();
        clearTimeout(tap);
      },
    };
  });
  useEffect(() => zoom.end, [zoom]);
  return (
    <Animated.View
      {...zoom.handlers}
      onLayout={({ nativeEvent: { layout } }) => void zoom.measure(layout.width, layout.height)}
      style={[styles.fill, zoom.style]}
    >
      {children}
    </Animated.View>
  );
};

const styles = StyleSheet.create({
  // A browser would zoom the whole page, and offer its own menu for the picture.
  fill: { flex: 1, touchAction: 'none', userSelect: 'none' } as ViewStyle,
});
