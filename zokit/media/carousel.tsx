import { useEffect, useRef, useState, type ReactNode } from 'react';
import {
  Animated,
  Easing,
  PanResponder,
  StyleSheet,
  View,
  type LayoutChangeEvent,
  type StyleProp,
  type ViewStyle,
} from 'react-native';

import { isWeb, screenWidth, theme } from '../../core/layout';
import { useShown } from '../../core/page';
import { EntryGuard } from '../basic/entry-guard';

interface Props<T> {
  data: readonly T[];
  renderItem: (item: T, index: number) => ReactNode;
  /** The slide to start with; a later change moves there. */
  index?: number;
  /** The first slide follows the last, and the other way round. */
  loop?: boolean;
  autoplay?: boolean;
  /** Slides move upwards. Such a carousel only moves by itself: swipes belong to the page it stands on. */
  vertical?: boolean;
  /** Points a slide takes along the way; the whole view unless given, so that neighbours stay out of sight. */
  itemSize?: number;
  dots?: boolean;
  /** A slide pales and shrinks a little as it leaves. */
  fades?: boolean;
  onSnap?: (index: number) => void;
  /** Must give the carousel its height. */
  style?: StyleProp<ViewStyle>;
}

const Slide = ({ draw }: { draw: () => ReactNode }) => draw();

const SLOP = 8;
const FLICK = 0.3;
/** Milliseconds that a slide takes to its place, and that it stays when it plays by itself. */
const MOVE = 280;
const STAY = 3000;

/** The browser moves slides that turn by themselves without a script for each frame. */
const glide = { transitionProperty: 'transform, opacity', transitionDuration: `${MOVE}ms`, transitionTimingFunction: 'ease-out' } as ViewStyle;

const wrap = (value: number, count: number): number => ((value % count) + count) % count;

/** Slides of which one shows at a time, moved by finger, mouse or time. Rests while the page is covered. */
export function Carousel<T>(props: Props<T>) {
  const { data, renderItem, index = 0, loop = false, autoplay = false, vertical = false } = props;
  const { itemSize, dots = false, fades = false, onSnap, style } = props;
  const count = data.length;
  const turns = loop && count > 1;
  // Two slides that turn round need a second pair: the same one is both left and right of the other.
  const slots = turns && count === 2 ? 4 : count;

  // Slides are counted on and on while they turn round, so moving never jumps back.
  const [current, setCurrent] = useState(index);
  const [position] = useState(() => new Animated.Value(index));
  const [visited] = useState(() => new Set<number>());
  // Slides with neighbours in sight would else start at the edge.
  const [view, setView] = useState(itemSize ? screenWidth : 0);
  const [held, setHeld] = useState(false);
  const [moving, setMoving] = useState(false);
  /** Where the browser is moving to by itself. */
  const [glidesTo, setGlidesTo] = useState<number>();
  const size = itemSize ?? view;
  const shown = useShown();

  const moveTo = (wanted: number, isTimed = false) => {
    const target = turns ? wanted : Math.max(0, Math.min(wanted, count - 1));
    setMoving(true);
    if (isWeb && isTimed) {
      setGlidesTo(target);
    } else {
      Animated.timing(position, {
        toValue: target,
        duration: MOVE,
        easing: Easing.out(Easing.cubic),
        useNativeDriver: !isWeb,
      }).start(({ finished }) => {
        if (finished) setMoving(false);
      });
    }
    if (target === current) return;
    setCurrent(target);
    onSnap?.(wrap(target, count));
  };

  useEffect(() => {
    if (glidesTo === undefined) return;
    position.setValue(glidesTo);
    const timer = setTimeout(() => {
      setGlidesTo(undefined);
      setMoving(false);
    }, MOVE);
    return () => clearTimeout(timer);
  }, [glidesTo, position]);

  const live = useRef({ moveTo, size, current, count, turns });
  useEffect(() => {
    live.current = { moveTo, size, current, count, turns };
  });

  const [pan] = useState(() => {
    let start = 0;
    const at = (moved: number) => {
      const { size: length, count: all, turns: round } = live.current;
      const place = start - moved / length;
      const inside = round ? place : Math.max(0, Math.min(place, all - 1));
      // Past the ends it follows the finger only by a third.
      return inside + (place - inside) / 3;
    };
    const release = (moved: number, speed: number) => {
      const place = at(moved);
      setHeld(false);
      if (Math.abs(speed) < FLICK) live.current.moveTo(Math.round(place));
      else live.current.moveTo(speed < 0 ? Math.floor(place) + 1 : Math.ceil(place) - 1);
    };
    return PanResponder.create({
      onMoveShouldSetPanResponder: (_, { dx, dy }) =>
        live.current.size > 0 && Math.abs(dx) > SLOP && Math.abs(dx) > Math.abs(dy),
      onPanResponderGrant: () => {
        start = live.current.current;
        position.stopAnimation((value) => (start = value));
        setGlidesTo(undefined);
        setHeld(true);
      },
      onPanResponderMove: (_, { dx }) => position.setValue(at(dx)),
      onPanResponderRelease: (_, { dx, vx }) => release(dx, vx),
      onPanResponderTerminate: (_, { dx }) => release(dx, 0),
      onPanResponderTerminationRequest: () => false,
    });
  });

  useEffect(() => {
    const { current: now, count: all } = live.current;
    if (!all || wrap(now, all) === index) return;
    position.setValue(index);
    setCurrent(index);
  }, [index, position]);

  useEffect(() => {
    if (count && !live.current.turns && live.current.current >= count) live.current.moveTo(0);
  }, [count]);

  const plays = autoplay && count > 1 && shown && !held;
  useEffect(() => {
    if (!plays) return;
    const timer = setTimeout(() => live.current.moveTo(turns ? current + 1 : (current + 1) % count, true), STAY);
    return () => clearTimeout(timer);
  }, [plays, current, turns, count]);

  const reach = itemSize && view ? Math.ceil(view / itemSize / 2) + 1 : 1;
  const slides = Array.from({ length: slots }, (_, slot) => {
    let away = slot - current;
    if (turns) {
      away = wrap(away, slots);
      if (away > slots / 2) away -= slots;
    }
    return { slot, place: current + away, near: Math.abs(away) <= reach };
  });
  useEffect(() => {
    for (const { slot, near } of slides) if (near) visited.add(slot);
  });

  const onLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => setView(vertical ? layout.height : layout.width);
  const margin = itemSize ? (view - itemSize) / 2 : 0;
  const shift = Animated.multiply(position, -size);
  return (
    <View style={[styles.view, !vertical && styles.swiped, style]} onLayout={onLayout} {...(vertical ? null : pan.panHandlers)}>
      <Animated.View
        style={[
          StyleSheet.absoluteFill,
          glidesTo !== undefined && glide,
          // A drag that ends over a slide is no press on it.
          { pointerEvents: held ? 'none' : 'auto', transform: [vertical ? { translateY: shift } : { translateX: shift }] },
        ]}
      >
        {slides.map(({ slot, place, near }) => {
          const item = data[slot % count];
          if (item === undefined || !(near || visited.has(slot)) || (!size && place !== current)) return null;
          const offset = margin + place * size;
          const length = size || '100%';
          const box: ViewStyle = vertical
            ? { top: offset, height: length, width: '100%' }
            : { left: offset, width: length, height: '100%' };
          const leaving = (end: number) =>
            position.interpolate({ inputRange: [place, place + 1], outputRange: [1, end], extrapolate: 'clamp' });
          const outOfSight = !itemSize && place !== current && !moving && !held;
          const slide = (
            <EntryGuard record={item}>
              <Slide draw={() => renderItem(item, slot % count)} />
            </EntryGuard>
          );
          return (
            <View key={slot} style={[styles.slide, box, outOfSight && styles.outOfSight]} aria-hidden={!isWeb && outOfSight}>
              {fades ? (
                <Animated.View
                  style={[{ flex: 1, opacity: leaving(0.5), transform: [{ scale: leaving(0.9) }] }, glidesTo !== undefined && glide]}
                >
                  {slide}
                </Animated.View>
              ) : (
                slide
              )}
            </View>
          );
        })}
      </Animated.View>
      {dots && count > 1 ? (
        <View style={styles.dots}>
          {data.map((_, dot) => (
            <View key={dot} style={[styles.dot, dot === wrap(current, count) && styles.currentDot]} />
          ))}
        </View>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  view: { overflow: 'hidden' },
  // The browser keeps the up and down moves for the page and leaves the others to the carousel.
  swiped: { touchAction: 'pan-y', userSelect: 'none' } as ViewStyle,
  slide: { position: 'absolute' },
  // Otherwise the Tab key would reach into slides that nobody sees.
  outOfSight: { visibility: 'hidden' } as ViewStyle,
  // White on a shade of their own, to be seen on any picture.
  dots: {
    position: 'absolute',
    bottom: theme.space.sm,
    alignSelf: 'center',
    flexDirection: 'row',
    gap: theme.space.xs,
    padding: theme.space.xs,
    borderRadius: theme.radius.round,
    backgroundColor: 'rgba(0,0,0,0.2)',
    pointerEvents: 'none',
  },
  dot: { width: 5, height: 5, borderRadius: 3, backgroundColor: 'rgba(255,255,255,0.6)' },
  currentDot: { width: 12, backgroundColor: theme.color.onMain },
});
