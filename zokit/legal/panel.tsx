import { useEffect, type ReactNode } from 'react';
import { Keyboard, ScrollView, StyleSheet, View } from 'react-native';

import { theme } from '../../core/layout';
import { useBackPress } from '../../core/page';
import { Header } from '../page/header';
import { useBottomSpace } from '../page/safe-area';

interface Props {
  title?: string;
  /** Instead of going back. */
  onClose?: () => void;
  children: ReactNode;
}

/** A text to read, as a page of its own or over a page, which stays as it is beneath. */
export const LegalPanel = ({ title, onClose, children }: Props) => {
  const paddingBottom = useBottomSpace();
  // Opened from a form, it would have the keyboard over its text.
  useEffect(() => Keyboard.dismiss(), []);
  useBackPress(() => {
    onClose?.();
    return !!onClose;
  });
  return (
    <View style={[StyleSheet.absoluteFill, { backgroundColor: theme.color.card }]}>
      <Header
        title={title}
        style={{ borderBottomWidth: StyleSheet.hairlineWidth, borderColor: theme.color.line }}
        onLeftMenuPress={onClose}
      />
      <ScrollView contentContainerStyle={{ paddingBottom }}>{children}</ScrollView>
    </View>
  );
};
