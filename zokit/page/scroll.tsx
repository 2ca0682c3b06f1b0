import { useEffect, useImperativeHandle, useRef, type ReactNode, type Ref } from 'react';
import { Keyboard, KeyboardAvoidingView, ScrollView, StyleSheet, TextInput, type HostInstance, type ScrollViewProps } from 'react-native';

import { isIOS, theme } from '../../core/layout';
import { useHeaderHeight } from './header';

export interface FormScrollProps extends ScrollViewProps {
  ref?: Ref<ScrollView>;
  /** Stays in sight below the fields and above the keyboard, as a `BottomBar`. */
  footer?: ReactNode;
}

/**
 * Scroll view that keeps the focused field above the keyboard. Presses reach its controls while the keyboard is up.
 * Goes right below the title bar.
 */
export const FormScroll = ({ ref, footer, ...props }: FormScrollProps) => {
  const scroll = useRef<ScrollView>(null);
  useImperativeHandle(ref, () => scroll.current!);
  const hasFooter = !!footer;

  useEffect(() => {
    if (!isIOS || !hasFooter) return;
    // An iPhone brings the field to the keyboard's edge by itself, which is where the footer then stands.
    const shown = Keyboard.addListener('keyboardDidShow', () => {
      const field = TextInput.State.currentlyFocusedInput() as HostInstance | null;
      // Missing from the types.
      const { getInnerViewRef } = scroll.current as unknown as { getInnerViewRef: () => HostInstance | null };
      const content = getInnerViewRef();
      if (content) field?.measureLayout(content, (_, y) => scroll.current?.scrollTo({ y: Math.max(0, y - 2 * theme.touch) }));
    });
    return () => shown.remove();
  }, [hasFooter]);

  return (
    // iPhones do it in the scroll view itself, but for a footer; on Android the view must shrink, as the keyboard covers
    // the window.
    <KeyboardAvoidingView
      enabled={!isIOS || hasFooter}
      behavior="padding"
      // The view only knows how far it is from the title bar, not from the top of the screen.
      keyboardVerticalOffset={useHeaderHeight()}
      style={{ flex: 1 }}
    >
      <ScrollView automaticallyAdjustKeyboardInsets={!hasFooter} keyboardShouldPersistTaps="handled" {...props} contentContainerStyle={[styles.content, props.contentContainerStyle]} ref={scroll} />
      {footer}
    </KeyboardAvoidingView>
  );
};

const styles = StyleSheet.create({
  // Its cards bring their own distance at the top.
  content: { paddingBottom: theme.space.md },
});
