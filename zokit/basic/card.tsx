import type { ReactNode } from 'react';
import { StyleSheet, Text, View, type StyleProp, type ViewStyle } from 'react-native';

import { theme } from '../../core/layout';
import { Icon } from './icon';
import { Touch } from './touch';

interface CardProps {
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

/** A white block on a grey page. Keeps its distance from the edges and from the card above; its rows keep their own. */
export const Card = ({ style, children }: CardProps) => <View style={[styles.card, style]}>{children}</View>;

export interface CardHeadProps {
  /** Before the title, as a `Tag`. */
  tag?: ReactNode;
  title: ReactNode;
  /** How far the order, return or plan has come. */
  state?: string;
  /** Nothing more will happen: the state is grey. */
  isOver?: boolean;
  /** Leads to the store or record that the title names. */
  onPress?: () => void;
}

/** Top row of a card: what it is about, and its state. */
export const CardHead = ({ tag, title, state, isOver, onPress }: CardHeadProps) => (
  <View style={styles.head}>
    {tag}
    <Touch disabled={!onPress} role={onPress ? 'button' : 'none'} reach={8} onPress={onPress} style={styles.title}>
      {/* Numbers differ at their end. */}
      <Text numberOfLines={3} style={styles.titleText}>
        {title}
      </Text>
      {onPress ? <Icon name="chevron-forward" size={14} color={theme.color.textThird} /> : null}
    </Touch>
    {state ? (
      <Text style={[styles.state, isOver && { color: theme.color.textThird }]}>
        {state}
      </Text>
    ) : null}
  </View>
);

interface FootProps {
  /** At the left: the sum, or the time left. */
  left?: ReactNode;
  /** `PillButton`s. They take a row of their own where there is no room beside the sum. */
  children?: ReactNode;
}

/** Bottom row of a card: its sum, and what can be done now. */
export const CardFoot = ({ left, children }: FootProps) => (
  <View style={styles.foot}>
    <View>{left}</View>
    <View style={styles.buttons}>{children}</View>
  </View>
);

const styles = StyleSheet.create({
  card: {
    marginTop: theme.space.md,
    marginHorizontal: theme.space.md,
    overflow: 'hidden',
    borderRadius: theme.radius.lg,
    backgroundColor: theme.color.card,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: theme.space.sm, minHeight: theme.touch, paddingHorizontal: theme.space.lg },
  title: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: 2 },
  titleText: { flexShrink: 1, fontSize: theme.font.md, fontWeight: '600', color: theme.color.text },
  state: { fontSize: theme.font.md, color: theme.color.main },
  foot: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    alignItems: 'center',
    gap: theme.space.sm,
    paddingHorizontal: theme.space.lg,
    paddingTop: theme.space.xs,
    paddingBottom: theme.space.md,
  },
  buttons: { flexGrow: 1, maxWidth: '100%', flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'flex-end', gap: theme.space.sm },
});
