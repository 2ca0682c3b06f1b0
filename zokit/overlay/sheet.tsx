import { useEffect, useRef, useState, type ReactNode, type RefObject } from 'react';
import { Keyboard, ScrollView, StyleSheet, Text, TextInput, View, useWindowDimensions, type HostInstance } from 'react-native';

import { isIOS, theme } from '../../core/layout';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';
import { useBottomSpace, useTopSpace } from '../page/safe-area';
import { Overlay } from './overlay';

interface PanelProps {
  title?: string;
  /** In place of the title. */
  head?: ReactNode;
  /** Always in reach: a `BottomBar`. */
  footer?: ReactNode;
  /** Lies over everything but the footer. */
  over?: ReactNode;
  /** The content is a list, which scrolls by itself: the sheet is then as high as it may be. */
  isList?: boolean;
  /** Keeps how far it is scrolled while its page is covered. */
  place?: RefObject<number>;
  onClose: () => void;
  children: ReactNode;
}

export interface SheetProps extends Omit<PanelProps, 'place'> {
  visible: boolean;
  /** Its name for screen readers, where there is no title. */
  label?: string;
}

/** Comes up from below over its page: title and cross on top, the content scrolling under them, buttons at the foot. */
export const Sheet = ({ visible, label, ...panel }: SheetProps) => {
  const place = useRef(0);
  useEffect(() => {
    if (!visible) place.current = 0;
  }, [visible]);
  return (
    <Overlay visible={visible} label={label ?? panel.title} onClose={panel.onClose}>
      <SheetPanel {...panel} place={place} />
    </Overlay>
  );
};

/** Keeps a sheet between the keyboard and the top of the screen, with the focused field in sight. */
function useRoom() {
  const { height } = useWindowDimensions();
  const top = useTopSpace();
  /** The keyboard's top edge. Its height leaves out the navigation buttons of an Android phone. */
  const [floor, setFloor] = useState(Infinity);
  const scroll = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  useEffect(() => {
    const reveal = () => {
      const field = TextInput.State.currentlyFocusedInput() as HostInstance | null;
      if (content.current) field?.measureLayout(content.current, (_, y) => scroll.current?.scrollTo({ y: y - 2 * theme.touch }));
    };
    const listeners = [
      Keyboard.addListener(isIOS ? 'keyboardWillShow' : 'keyboardDidShow', (event) => setFloor(event.endCoordinates.screenY || Infinity)),
      Keyboard.addListener('keyboardDidShow', reveal),
      Keyboard.addListener(isIOS ? 'keyboardWillHide' : 'keyboardDidHide', () => setFloor(Infinity)),
    ];
    return () => listeners.forEach((listener) => listener.remove());
  }, []);
  return { room: Math.min(height * 0.8, Math.min(floor, height) - top), scroll, content };
}

/** The white panel of a sheet, for an `Overlay` of its own. */
export const SheetPanel = ({ title, head, footer, over, isList, place, onClose, children }: PanelProps) => {
  const { room, scroll, content } = useRoom();
  const bottom = useBottomSpace(theme.space.sm);
  const isPlaced = useRef(false);
  const putBack = () => {
    if (place?.current && !isPlaced.current) scroll.current?.scrollTo({ y: place.current, animated: false });
    isPlaced.current = true;
  };
  return (
    <View style={[styles.panel, { [isList ? 'height' : 'maxHeight']: room, paddingBottom: footer ? 0 : bottom }]}>
      <View style={isList ? styles.fill : styles.shrink}>
        {head ?? (
          <View style={styles.head}>
            <Text role="heading" aria-level={2} numberOfLines={1} style={styles.title}>
              {title}
            </Text>
          </View>
        )}
        <Touch aria-label="关闭" onPress={onClose} style={styles.close}>
          <Icon name="close" size={20} color={theme.color.textThird} />
        </Touch>
        {isList ? (
          <View style={styles.fill}>{children}</View>
        ) : (
          <ScrollView
            ref={scroll}
            style={styles.shrink}
            keyboardShouldPersistTaps="handled"
            onContentSizeChange={putBack}
            scrollEventThrottle={100}
            onScroll={({ nativeEvent }) => {
              if (place) place.current = nativeEvent.contentOffset.y;
            }}
          >
            <View ref={content} style={styles.body}>
              {children}
            </View>
          </ScrollView>
        )}
        {over}
      </View>
      {footer}
    </View>
  );
};

const HEAD = 48;

const styles = StyleSheet.create({
  panel: { backgroundColor: theme.color.card, borderTopLeftRadius: theme.radius.lg, borderTopRightRadius: theme.radius.lg },
  shrink: { flexGrow: 0, flexShrink: 1 },
  fill: { flex: 1 },
  head: { height: HEAD, justifyContent: 'center', paddingHorizontal: theme.touch },
  title: { textAlign: 'center', fontSize: theme.font.title, fontWeight: '600', color: theme.color.text },
  close: { position: 'absolute', top: 0, right: 0, width: theme.touch, height: HEAD, alignItems: 'center', justifyContent: 'center' },
  body: { paddingHorizontal: theme.space.lg, paddingBottom: theme.space.lg, gap: theme.space.lg },
});
