import type { ReactNode, Ref } from 'react';
import { KeyboardAvoidingView, ScrollView, type ScrollViewProps } from 'react-native';

import { isIOS } from '../../core/layout';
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
export const FormScroll = ({ footer, ...props }: FormScrollProps) => (
  // iPhones do it in the scroll view itself; on Android the view must shrink, as the keyboard covers the window.
  <KeyboardAvoidingView
    enabled={!isIOS || !!footer}
    behavior="padding"
    // The view only knows how far it is from the title bar, not from the top of the screen.
    keyboardVerticalOffset={useHeaderHeight()}
    style={{ flex: 1 }}
  >
    <ScrollView automaticallyAdjustKeyboardInsets keyboardShouldPersistTaps="handled" {...props} />
    {footer}
  </KeyboardAvoidingView>
);
