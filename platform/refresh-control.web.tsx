import { useEffect, useEffectEvent, useRef, useState, type ReactNode } from 'react';
import { ActivityIndicator, View, type StyleProp, type ViewStyle } from 'react-native';

import { ignoreClick } from './mouse-swipe.web';

interface Props {
  refreshing: boolean;
  onRefresh?: () => void;
  tintColor?: string;
  /** Both from the scroll view that it belongs to. */
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** How far to pull, and where the wheel stays while refreshing. */
const REACH = 56;
/** What a shaky click may pull. */
const SLOP = 4;

/** Browsers have no such control: the content follows a finger or a held mouse that pulls it down from its top. */
export function RefreshControl({ refreshing, onRefresh, tintColor, style, children }: Props) {
  const box = useRef<View>(null);
  const [pulled, setPulled] = useState(0);

  const release = useEffectEvent((distance: number) => {
    setPulled(0);
    if (distance >= REACH && !refreshing) onRefresh?.();
  });

  useEffect(() => {
    const area = box.current as unknown as HTMLElement;
    let from: number | null = null;
    let distance = 0;

    const begin = (target: EventTarget | null, y: number) => {
      from = y;
      distance = 0;
      for (let at = target as HTMLElement | null; at && at !== area; at = at.parentElement) if (at.scrollTop > 0) from = null;
    };
    const move = (y: number) => {
      if (from === null) return;
      distance = Math.max(0, (y - from) / 2);
      setPulled(Math.min(distance, REACH * 1.5));
    };
    const end = () => {
      if (from !== null && distance) release(distance);
      from = null;
    };
    const onTouchStart = (event: TouchEvent) => begin(event.target, event.touches[0]!.clientY);
    const onTouchMove = (event: TouchEvent) => move(event.touches[0]!.clientY);
    const onMouseDown = (event: MouseEvent) => begin(event.target, event.clientY);
    const onMouseMove = (event: MouseEvent) => move(event.clientY);
    const onMouseUp = () => {
      if (from !== null && distance > SLOP) ignoreClick();
      end();
    };

    area.addEventListener('touchstart', onTouchStart, { passive: true });
    area.addEventListener('touchmove', onTouchMove, { passive: true });
    area.addEventListener('touchend', end);
    area.addEventListener('touchcancel', end);
    area.addEventListener('mousedown', onMouseDown);
    window.addEventListener('mousemove', onMouseMove);
    window.addEventListener('mouseup', onMouseUp);
    return () => {
      window.removeEventListener('mousemove', onMouseMove);
      window.removeEventListener('mouseup', onMouseUp);
    };
  }, []);

  const offset = pulled || (refreshing ? REACH : 0);
  return (
    <View ref={box} style={[style, { overflow: 'hidden' }]}>
      <View style={{ position: 'absolute', top: 0, left: 0, right: 0, height: REACH, justifyContent: 'center', opacity: Math.min(1, offset / REACH) }}>
        <ActivityIndicator animating={offset > 0} color={tintColor} aria-label="刷新" />
      </View>
      <View
        style={[
          { flex: 1, transform: [{ translateY: offset }] },
          // Else the browser reloads the whole client at the same gesture.
          { overscrollBehaviorY: 'contain', transitionProperty: 'transform', transitionDuration: pulled ? '0s' : '0.2s' } as ViewStyle,
        ]}
      >
        {children}
      </View>
    </View>
  );
}
