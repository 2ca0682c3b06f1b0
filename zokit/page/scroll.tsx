import type { Ref } from 'react';
import { KeyboardAvoidingView, ScrollView, type ScrollViewProps } from 'react-native';

import { isIOS } from '../../core/layout';

export interface FormScrollProps extends ScrollViewProps {
  ref?: Ref<ScrollView>;
}

/** Scroll view that keeps the focused field above the keyboard. Presses reach its controls while the keyboard is up. */
export const FormScroll = (props: FormScrollProps) => (
  // iPhones do it in the scroll view itself; on Android the view must shrink, as the keyboard covers the window.
  <KeyboardAvoidingView enabled={!isIOS} behavior="padding" style={{ flex: 1 }}>
    <ScrollView automaticallyAdjustKeyboardInsets keyboardShouldPersistTaps="handled" {...props} />
  </KeyboardAvoidingView>
);
