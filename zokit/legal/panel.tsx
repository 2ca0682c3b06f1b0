import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { theme } from '../../core/layout';
import { Header } from '../header';
import { useBottomSpace } from '../safe-area';

interface Props {
  title?: string;
  onClose: () => void;
  children: ReactNode;
}

/** Covers its page with a text to read. The page beneath stays as it is. */
export const LegalPanel = ({ title, onClose, children }: Props) => (
  <View style={[StyleSheet.absoluteFill, { backgroundColor: theme.color.card }]}>
    <Header
      title={title}
      style={{ borderBottomWidth: StyleSheet.hairlineWidth, borderColor: theme.color.line }}
      onLeftMenuPress={onClose}
    />
    <ScrollView contentContainerStyle={{ paddingBottom: useBottomSpace() }}>{children}</ScrollView>
  </View>
);
