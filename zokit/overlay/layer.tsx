import { createContext, useContext, useEffect, useState, useSyncExternalStore, type ReactNode } from 'react';
import { Animated } from 'react-native';

import { isWeb } from '../../core/layout';
import { useOnTop } from '../../core/page';
import { useFocusBack } from '../../platform/focus-back';
import { TopLayer } from '../../platform/top-layer';
import { TipLayer } from './tip';

interface Props {
  /** Its name for screen readers. */
  label?: string;
  /** Asked for by the back button and the Escape key, and by a move that returns to the page. */
  onClose?: () => void;
  /** Its owner has closed it, and it is on its way out of sight. */
  isClosing?: boolean;
  /** For what has no way of its own to come into sight. */
  fadesIn?: boolean;
  children: ReactNode;
}

/** Whether the layer around is on the screen. Of two that come at once, the inner one would end up underneath. */
const OuterIsUp = createContext(true);

/**
 * Lies over everything, with tips on top of it. Made by a page, it stays behind with that page when another one covers
 * it, and is drawn anew when the page is back: what must last belongs to its owner.
 */
export const Layer = (props: Props) => {
  const { isClosing, onClose } = props;
  const isFree = useContext(OuterIsUp);
  const { isOnTop, hasReturned } = useOnTop(() => onClose?.());
  return isFree && isOnTop && !(hasReturned && isClosing) ? <Shown {...props} /> : null;
};

let count = 0;
const watchers = new Set<() => void>();
const add = (one: 1 | -1) => {
  count += one;
  watchers.forEach((changed) => changed());
};
const watch = (changed: () => void) => {
  watchers.add(changed);
  return () => void watchers.delete(changed);
};

export const isAnyLayerUp = (): boolean => count > 0;

/** Whether any layer is up: what comes by itself waits until there is none. */
export const useAnyLayer = (): boolean => useSyncExternalStore(watch, isAnyLayerUp);

const Shown = ({ label, onClose, fadesIn = false, children }: Props) => {
  const [isUp, setUp] = useState(false);
  const [opacity] = useState(() => new Animated.Value(fadesIn ? 0 : 1));
  useEffect(() => {
    const fade = Animated.timing(opacity, { toValue: 1, duration: 180, useNativeDriver: !isWeb });
    fade.start();
    return () => fade.stop();
  }, [opacity]);
  useEffect(() => {
    add(1);
    const frame = requestAnimationFrame(() => setUp(true));
    return () => {
      cancelAnimationFrame(frame);
      add(-1);
    };
  }, []);
  useFocusBack(true);
  return (
    <TopLayer label={label} onBack={onClose}>
      <Animated.View style={{ flex: 1, opacity }}>
        <OuterIsUp.Provider value={isUp}>{children}</OuterIsUp.Provider>
      </Animated.View>
      <TipLayer />
    </TopLayer>
  );
};
