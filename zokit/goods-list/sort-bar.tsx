import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { theme } from '../../core/layout';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';
import { isSortedBy, type SortOption } from './sorts';

interface ItemProps {
  text: string;
  /** Told to a screen reader in place of the text. */
  label?: string;
  isMarked: boolean;
  /** Of an item that opens something: whether that is open. */
  isOpen?: boolean;
  onPress: () => void;
  children?: ReactNode;
}

const colorOf = (isMarked: boolean) => (isMarked ? theme.color.main : theme.color.text);

const Item = ({ text, label, isMarked, isOpen, onPress, children }: ItemProps) => (
  <Touch reach={2} aria-label={label} aria-expanded={isOpen} onPress={onPress} style={styles.item}>
    <Text allowFontScaling={false} numberOfLines={1} style={[styles.text, { color: colorOf(isMarked) }, isMarked && styles.marked]}>
      {text}
    </Text>
    {children}
  </Touch>
);

interface OpenerProps {
  text: string;
  isOpen: boolean;
  onPress: () => void;
}

/** Opens a menu below the bar. `isSet`: what was chosen there orders or narrows the list now. */
export const BarMenu = ({ text, isOpen, isSet = false, onPress }: OpenerProps & { isSet?: boolean }) => (
  <Item text={text} isMarked={isOpen || isSet} isOpen={isOpen} onPress={onPress}>
    <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={12} color={colorOf(isOpen || isSet)} />
  </Item>
);

/** Opens the filter drawer. */
export const BarFilter = ({ isFiltered, ...opener }: Omit<OpenerProps, 'text'> & { isFiltered: boolean }) => (
  <Item {...opener} text="筛选" isMarked={opener.isOpen || isFiltered}>
    <Icon name={isFiltered ? 'funnel' : 'funnel-outline'} size={13} color={colorOf(isFiltered || opener.isOpen)} />
  </Item>
);

interface SortProps<S> {
  option: SortOption<S>;
  current: S;
}

/** The two directions of an order that can be turned, the present one in colour. */
export function SortArrows<S>({ option: { sort, turned, isUpFirst }, current }: SortProps<S>) {
  const colorFor = (direction: S | undefined) => (current === direction ? theme.color.main : theme.color.textDisabled);
  return turned === undefined ? null : (
    <View>
      <View style={{ marginBottom: -4 }}>
        <Icon name="caret-up" size={9} color={colorFor(isUpFirst ? sort : turned)} />
      </View>
      <Icon name="caret-down" size={9} color={colorFor(isUpFirst ? turned : sort)} />
    </View>
  );
}

/** Tells a screen reader which way the list is sorted. */
export function sortWords<S>({ text, sort, turned, isUpFirst }: SortOption<S>, current: S): string | undefined {
  if (turned === undefined || (current !== sort && current !== turned)) return undefined;
  return `${text}从${(current === sort) === !!isUpFirst ? '低到高' : '高到低'}`;
}

/** Sorts the list at once. */
export function BarSort<S>({ text, onPress, ...sort }: SortProps<S> & { text?: string; onPress: () => void }) {
  const { option, current } = sort;
  const words = sortWords(option, current);
  return (
    <Item text={text ?? option.text} label={words && text ? `${text}，${words}` : words} isMarked={isSortedBy(option, current)} onPress={onPress}>
      <SortArrows {...sort} />
    </Item>
  );
}

/** Below a list's header: its orders and filters side by side. */
export const SortBar = ({ children }: { children: ReactNode }) => <View style={styles.bar}>{children}</View>;

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', borderBottomWidth: StyleSheet.hairlineWidth, borderColor: theme.color.line, backgroundColor: theme.color.card },
  item: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 3, height: 40, paddingHorizontal: theme.space.xs },
  text: { flexShrink: 1, fontSize: theme.font.md },
  marked: { fontWeight: '600' },
});
