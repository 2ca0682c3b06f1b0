import { useEffect, useRef, useState, type ReactNode } from 'react';
import { Animated, Easing, KeyboardAvoidingView, StyleSheet, View } from 'react-native';

import { isWeb, screenHeight, screenWidth, theme } from '../../core/layout';
import { Touch } from '../basic/touch';
import { Layer } from './layer';

export interface OverlayProps {
  visible: boolean;
  /** Its name for screen readers. */
  label?: string;
  place?: 'bottom' | 'center';
  /**
   * The back button, the Escape key and, unless `maskCloses` is false, a press on the dimmed page ask for it; so does a
   * move that returns to the page.
   */
  onClose?: () => void;
  maskCloses?: boolean;
  children: ReactNode;
}

const SLIDE = 220;

/** Dims the page and slides its content in over it. Works inside other overlays too. */
export const Overlay = ({ visible, label, place = 'bottom', onClose, maskCloses = true, children }: OverlayProps) => {
  const [mounted, setMounted] = useState(visible);
  const [inPlace, setInPlace] = useState(false);
  const [progress] = useState(() => new Animated.Value(0));
  const content = useRef(children);
  if (visible && !mounted) setMounted(true);
  if (!visible && inPlace) setInPlace(false);

  useEffect(() => {
    // What slides out keeps its last look: owners drop their data as they close.
    if (visible) content.current = children;
  });
  useEffect(() => {
    if (!mounted) return progress.setValue(0);
    const slide = Animated.timing(progress, {
      toValue: visible ? 1 : 0,
      duration: SLIDE,
      easing: Easing.out(Easing.cubic),
      useNativeDriver: !isWeb,
    });
    let isLatest = true;
    slide.start(() => {
      if (!isLatest) return;
      // A page that is covered on the way takes the layer along, which ends the slide where it is.
      progress.setValue(visible ? 1 : 0);
      if (visible) setInPlace(true);
      else setMounted(false);
    });
    return () => {
      isLatest = false;
      slide.stop();
    };
  }, [visible, mounted, progress]);

  if (!mounted) return null;
  const from = place === 'bottom' ? screenHeight / 2 : 40;
  return (
    <Layer label={label} isClosing={!visible} onClose={onClose}>
      <Animated.View style={[StyleSheet.absoluteFill, { backgroundColor: theme.color.mask, opacity: progress }]}>
        <Touch aria-hidden role="none" tabIndex={-1} activeOpacity={1} style={{ flex: 1 }} onPress={maskCloses ? onClose : undefined} />
      </Animated.View>
      <KeyboardAvoidingView
        behavior="padding"
        style={[styles.page, { justifyContent: place === 'bottom' ? 'flex-end' : 'center' }]}
      >
        <Animated.View
          style={[
            styles.content,
            place === 'center' && styles.whole,
            {
              opacity: place === 'center' ? progress : 1,
              transform: [{ translateY: progress.interpolate({ inputRange: [0, 1], outputRange: [from, 0] }) }],
            },
          ]}
        >
          {visible ? children : content.current}
        </Animated.View>
      </KeyboardAvoidingView>
      {/* Nothing is pressed while it slides past. */}
      {inPlace ? null : <View style={StyleSheet.absoluteFill} />}
    </Layer>
  );
};

// A browser understands "box-none" in a style sheet only.
const styles = StyleSheet.create({
  page: {
    flex: 1,
    alignItems: 'center',
    pointerEvents: 'box-none',
    // Unlike "hidden", a clipped area can't scroll: a browser would roll the whole client up to reach a field that
    // gets the focus while it is still sliding in.
    overflow: isWeb ? ('clip' as 'hidden') : undefined,
  },
  content: { width: '100%', maxWidth: isWeb ? screenWidth : undefined, pointerEvents: 'box-none' },
  // A phone on its side has a low browser window, and the buttons are at the edges.
  whole: isWeb ? { maxHeight: '100%', overflow: 'auto' as 'scroll' } : {},
});
