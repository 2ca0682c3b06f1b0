/*
 * Lays out the heading row of a card in two ways, depending on whether something stands beside the
 * title. Alone, title and `More` share one pressable row; with `children`, just the `More` part is
 * pressable. Both ways draw the same title element and call the same `onPress`.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { ReactNode } from 'react';

import { theme } from '../../core/layout';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';

interface Props {
  text: string;
  /** Behind the title, as a switch. */
  children?: ReactNode;
  /** Names what a press opens. */
  more: string;
  onPress: () => void;
}

const More = ({ text }: { text: string }) => (
  <View style={styles.more}>
    <Text allowFontScaling={false} style={styles.moreText}>
      {text}
    </Text>
    <Icon name="chevron-forward" size={14} color={theme.color.textThird} />
  </View>
);

/** Heads a card of the centres, and leads to the page behind it. */
export const CentreTitle = ({ text, children, more, onPress }: Props) => {
  const title = (
    <Text role="heading" aria-level={2} style={styles.text}>
      {text}
    </Text>
  );
  // The whole row can be one press target here, since it holds nothing else to press.
  if (!children) {
    return (
      <Touch onPress={onPress} style={[styles.row, styles.apart]}>
        {title}
        <More text={more} />
      </Touch>
    );
  }
  // The children stay outside the `Touch`, so pressing a switch among them does not also open the
  // page behind the card.
  return (
    <View style={styles.row}>
      {title}
      {children}
      <Touch onPress={onPress} style={styles.alone}>
        <More text={more} />
      </Touch>
    </View>
  );
};

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm, height: theme.touch, paddingHorizontal: theme.space.lg },
  apart: { justifyContent: 'space-between' },
  text: { fontSize: theme.font.lg, fontWeight: '600', color: theme.color.text },
  alone: { height: theme.touch, marginLeft: 'auto', justifyContent: 'center' },
  more: { flexDirection: 'row', alignItems: 'center', gap: 2 },
  moreText: { fontSize: theme.font.sm, color: theme.color.textSecond },
});
