/*
 * Keeps the panel mounted while it slides out: `isOpen` is what the owner wants, `isDrawn` is
 * whether anything is rendered, and one animated value drives both the dimming and the slide.
 * Opening mounts first and animates afterwards; closing animates first and unmounts once the slide
 * has finished. A press beside the panel or on the back button just calls `onClose`, so the drawer
 * stays until the owner changes `isOpen`.
 */
import { useEffect, useState, type ReactNode } from 'react';
import { Animated, Easing, StyleSheet } from 'react-native';

import { isWeb, screenWidth, theme } from '../../core/layout';
import { useBackPress } from '../../core/page';
import { useFocusInside } from '../../platform/focus-back';
import { Touch } from '../basic/touch';

interface Props {
  isOpen: boolean;
  label: string;
  onClose: () => void;
  children: ReactNode;
}

/** Dims its page and slides in over it from the right. */
export const Drawer = ({ isOpen, label, onClose, children }: Props) => {
  const [isDrawn, setIsDrawn] = useState(isOpen);
  const [progress] = useState(() => new Animated.Value(0));
  // Set during render, so the drawer is already mounted when the effect starts its slide.
  if (isOpen && !isDrawn) setIsDrawn(true);
  useEffect(() => {
    const slide = Animated.timing(progress, {
      toValue: isOpen ? 1 : 0,
      duration: 200,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: !isWeb,
    });
    // A slide stopped by the cleanup reports `finished` as false, so reopening halfway does not
    // unmount the drawer.
    slide.start(({ finished }) => finished && !isOpen && setIsDrawn(false));
    return () => slide.stop();
  }, [isOpen, progress]);
  useBackPress(() => {
    if (isOpen) onClose();
    return isOpen;
  });

  const panel = useFocusInside(isOpen && isDrawn);
  if (!isDrawn) return null;
  const translateX = progress.interpolate({ inputRange: [0, 1], outputRange: [WIDTH, 0] });
  return (
    <Animated.View role="dialog" aria-label={label} style={[styles.layer, { opacity: progress, pointerEvents: isOpen ? 'auto' : 'none' }]}>
      <Touch aria-label="关闭" style={styles.free} onPress={onClose} />
      <Animated.View ref={panel} style={[styles.panel, { transform: [{ translateX }] }]}>{children}</Animated.View>
    </Animated.View>
  );
};

/** The page stays in sight, and pressable, beside it. */
const WIDTH = screenWidth * 0.8;

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, zIndex: 2, flexDirection: 'row', overflow: 'hidden', backgroundColor: theme.color.mask },
  free: { flex: 1 },
  panel: { width: WIDTH, backgroundColor: theme.color.card },
});
