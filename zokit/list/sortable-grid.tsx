import { memo, useEffect, useLayoutEffect, useRef, useState, type ReactNode, type RefObject } from 'react';
import { Animated, PanResponder, ScrollView, StyleSheet, View, type ViewStyle } from 'react-native';

import { isWeb, screenHeight, theme } from '../../core/layout';
import { holdPage } from '../../platform/drag';

interface Props<T> {
  items: readonly T[];
  keyOf: (item: T) => string;
  columns?: number;
  cellWidth: number;
  cellHeight: number;
  /** Draws one cell; best defined outside the component. */
  renderCell: (item: T) => ReactNode;
  /** Called with all items after a drop at another place. */
  onSort: (items: T[]) => void;
}

interface Point {
  x: number;
  y: number;
}

/** Milliseconds until a still finger picks a cell up, and points that it may move meanwhile. */
const HOLD = 300;
const SLOP = 8;

/** The items with the one at `from` moved to `to`. */
function moved<T>(items: readonly T[], from: number, to: number): T[] {
  const rest = items.filter((_, place) => place !== from);
  return [...rest.slice(0, to), items[from]!, ...rest.slice(to)];
}

/** A cell on its way follows the finger, all others slide to their places. */
function useFinger() {
  const [finger] = useState(() => {
    const place = new Animated.ValueXY();
    let at: Point = { x: 0, y: 0 };
    return {
      style: { transform: [...place.getTranslateTransform(), { scale: 1.04 }] },
      at: () => at,
      move: (to: Point) => {
        at = to;
        place.setValue(to);
      },
    };
  });
  return finger;
}

interface CellProps extends Point {
  isHeld: boolean;
  finger: ReturnType<typeof useFinger>;
  width: number;
  height: number;
  children: ReactNode;
}

const Cell = ({ x, y, isHeld, finger, width, height, children }: CellProps) => {
  const [place] = useState(() => new Animated.ValueXY({ x, y }));
  const wasHeld = useRef(false);
  useLayoutEffect(() => {
    if (isHeld) {
      wasHeld.current = true;
      return undefined;
    }
    // From where the finger has let it go.
    if (wasHeld.current) place.setValue(finger.at());
    wasHeld.current = false;
    const slide = Animated.timing(place, { toValue: { x, y }, duration: 160, useNativeDriver: !isWeb });
    slide.start();
    return () => slide.stop();
  }, [x, y, isHeld, finger, place]);
  const moving = isHeld ? finger.style : { transform: place.getTranslateTransform() };
  return <Animated.View style={[styles.cell, { width, height }, isHeld && styles.held, moving]}>{children}</Animated.View>;
};

const Content = memo(({ draw, item }: { draw: (item: never) => ReactNode; item: unknown }) => draw(item as never));
Content.displayName = 'Content';

/** Cells of one size that are brought into another order: a long press picks one up, and it goes where it is dropped. */
export function SortableGrid<T>({ items, keyOf, columns = 1, cellWidth, cellHeight, renderCell, onSort }: Props<T>) {
  const area = useRef<View>(null);
  const finger = useFinger();
  const [held, setHeld] = useState<{ key: string; to: number } | null>(null);
  // Cells far out of sight aren't drawn.
  const [screen, setScreen] = useState(0);

  const placeOf = (index: number): Point => ({ x: (index % columns) * cellWidth, y: Math.floor(index / columns) * cellHeight });
  const indexAt = ({ x, y }: Point): number => {
    const column = Math.max(0, Math.min(columns - 1, Math.floor(x / cellWidth)));
    return Math.max(0, Math.min(items.length - 1, Math.floor(y / cellHeight) * columns + column));
  };
  const heldAt = held ? items.findIndex((item) => keyOf(item) === held.key) : -1;
  /** Where an item shows while one is on its way. */
  const shownAt = (index: number): number => {
    if (!held || heldAt < 0) return index;
    if (index === heldAt) return held.to;
    return index - Number(index > heldAt) + Number(index - Number(index > heldAt) >= held.to);
  };

  const pick = (at: Point): Point | null => {
    const index = indexAt(at);
    const item = items[index];
    if (!item) return null;
    const place = placeOf(index);
    finger.move(place);
    setHeld({ key: keyOf(item), to: index });
    return place;
  };
  const follow = (to: Point) => {
    finger.move(to);
    const index = indexAt({ x: to.x + cellWidth / 2, y: to.y + cellHeight / 2 });
    setHeld((before) => (before && before.to !== index ? { ...before, to: index } : before));
  };
  const drop = (isKept: boolean) => {
    setHeld(null);
    if (isKept && held && heldAt >= 0 && held.to !== heldAt) onSort(moved(items, heldAt, held.to));
  };
  const drag = useDrag(area, { pick, follow, drop });

  const lines = Math.ceil(items.length / columns);
  const isNear = (y: number) => Math.abs(y / screenHeight - screen) < 2;
  return (
    <ScrollView
      scrollEnabled={!held}
      scrollEventThrottle={50}
      onScroll={({ nativeEvent }) => setScreen(Math.round((2 * nativeEvent.contentOffset.y) / screenHeight) / 2)}
    >
      <View ref={area} role="list" {...drag} style={[styles.area, { width: columns * cellWidth, height: lines * cellHeight }]}>
        {items.map((item, index) => {
          const key = keyOf(item);
          const isHeld = key === held?.key;
          const place = placeOf(shownAt(index));
          return isHeld || isNear(place.y) ? (
            <Cell key={key} {...place} isHeld={isHeld} finger={finger} width={cellWidth} height={cellHeight}>
              <Content draw={renderCell} item={item} />
            </Cell>
          ) : null;
        })}
      </View>
    </ScrollView>
  );
}

interface Steps {
  /** Picks up what lies at a point of the area, and answers where that began. */
  pick: (at: Point) => Point | null;
  follow: (to: Point) => void;
  drop: (isKept: boolean) => void;
}

/** Handlers of an area with things to pick up. Until one is, its scroll view may take the finger. */
function useDrag(area: RefObject<View | null>, steps: Steps) {
  const latest = useRef(steps);
  useLayoutEffect(() => {
    latest.current = steps;
  });
  const [{ handlers, end }] = useState(() => {
    let hold: ReturnType<typeof setTimeout> | undefined;
    let isDown = false;
    let start: Point | null = null;
    let release: (() => void) | undefined;
    const finish = (isKept: boolean) => {
      clearTimeout(hold);
      isDown = false;
      if (!start) return;
      start = null;
      release?.();
      latest.current.drop(isKept);
    };
    const { panHandlers } = PanResponder.create({
      onStartShouldSetPanResponder: () => true,
      onShouldBlockNativeResponder: () => false,
      onPanResponderTerminationRequest: () => !start,
      onPanResponderGrant: ({ nativeEvent: { pageX, pageY } }) => {
        isDown = true;
        hold = setTimeout(() => {
          area.current?.measure((_x, _y, _width, _height, left, top) => {
            if (!isDown) return;
            start = latest.current.pick({ x: pageX - left, y: pageY - top });
            if (start) release = holdPage();
          });
        }, HOLD);
      },
      onPanResponderMove: (_event, { dx, dy }) => {
        if (start) latest.current.follow({ x: start.x + dx, y: start.y + dy });
        else if (Math.hypot(dx, dy) > SLOP) clearTimeout(hold);
      },
      onPanResponderRelease: () => finish(true),
      onPanResponderTerminate: () => finish(false),
    });
    return { handlers: panHandlers, end: () => finish(false) };
  });
  useEffect(() => end, [end]);
  return handlers;
}

const styles = StyleSheet.create({
  // A browser would mark the texts, and an iPhone's offer its menu for the picture that is held.
  area: { userSelect: 'none', WebkitTouchCallout: 'none' } as ViewStyle,
  cell: { position: 'absolute', top: 0, left: 0 },
  held: { zIndex: 1, opacity: 0.95, borderRadius: theme.radius.md, boxShadow: '0 4px 16px rgba(0,0,0,0.2)' },
});
