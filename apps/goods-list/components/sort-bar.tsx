/*
 * Draws the row of four equal items above the goods list: order menu, sales, price and filters. It
 * keeps no state of its own: what is marked or open is worked out from the store's tabName and
 * sortType at each render. A press goes back to the store as openShade, closeShade, setSort or
 * sortByPrice, and the changed state draws the bar anew.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { goodsSort } from '../../../api/goods/lists';
import { theme } from '../../../core/layout';
import { noop, Relax, relaxed } from '../../../core/quorra';
import { Icon } from '../../../zokit/basic/icon';
import { Touch } from '../../../zokit/basic/touch';
import type { Shade } from '../actor';
import { isFilteredQL } from '../ql';
import type { GoodsListStore } from '../store';
import { sortLabel } from './sort-menu';

interface ItemProps {
  text: string;
  /** Told to a screen reader in place of the text. */
  label?: string;
  isMarked: boolean;
  /** Of an item that opens something: whether that is open. */
  isOpen?: boolean;
  onPress: () => void;
  children?: (color: string) => ReactNode;
}

/**
 * Children is a function that gets the colour of the text, so an icon beside it can follow
 * isMarked; an item without children shows its text alone.
 */
const Item = ({ text, label, isMarked, isOpen, onPress, children }: ItemProps) => {
  const color = isMarked ? theme.color.main : theme.color.text;
  return (
    <Touch reach={2} aria-label={label} aria-expanded={isOpen} onPress={onPress} style={styles.item}>
      <Text allowFontScaling={false} style={[styles.text, { color }, isMarked && styles.marked]}>
        {text}
      </Text>
      {children?.(color)}
    </Touch>
  );
};

/** The two directions of the price, the present one in colour. */
const Arrows = ({ sort }: { sort: number }) => (
  <View>
    <View style={{ marginBottom: -4 }}>
      <Icon name="caret-up" size={9} color={sort === goodsSort.priceUp ? theme.color.main : theme.color.textDisabled} />
    </View>
    <Icon name="caret-down" size={9} color={sort === goodsSort.priceDown ? theme.color.main : theme.color.textDisabled} />
  </View>
);

/**
 * Serves both as lookup and as test: for goodsSort.priceUp the price item is marked and gets its
 * label, for goodsSort.sales the label is undefined and the item stays unmarked.
 */
const priceLabels: Readonly<Record<number, string | undefined>> = {
  [goodsSort.priceUp]: '排序，价格从低到高',
  [goodsSort.priceDown]: '排序，价格从高到低',
};

const read = relaxed<GoodsListStore>()({
  tabName: 'tabName',
  sortType: 'sortType',
  isFiltered: isFilteredQL,
  openShade: noop,
  closeShade: noop,
  setSort: noop,
  sortByPrice: noop,
});

/** Order and filters of the list. */
export const GoodsListSortBar = Relax(({ relaxProps }) => {
  const { tabName, sortType, isFiltered, openShade, closeShade, setSort, sortByPrice } = relaxProps;
  // Returns the press handler for one shade. With tabName 'goodsSort', a press on the order item
  // closes the menu, while one on the filter item calls openShade('goodsFilter') with no
  // closeShade before it.
  const toggle = (shade: Shade) => () => (tabName === shade ? closeShade() : openShade(shade));
  // The first item is marked while its menu is open, whatever the order is; sales and price are
  // marked by sortType. The funnel stays filled and coloured while filters hold, even when their
  // panel is shut.
  return (
    <View style={styles.bar}>
      <Item text={sortLabel(sortType)} isMarked={tabName === 'goodsSort'} isOpen={tabName === 'goodsSort'} onPress={toggle('goodsSort')}>
        {(color) => <Icon name={tabName === 'goodsSort' ? 'chevron-up' : 'chevron-down'} size={12} color={color} />}
      </Item>
      <Item text="销量" isMarked={sortType === goodsSort.sales} onPress={() => setSort(goodsSort.sales)} />
      <Item text="排序" label={priceLabels[sortType]} isMarked={sortType in priceLabels} onPress={sortByPrice}>
        {() => <Arrows sort={sortType} />}
      </Item>
      <Item text="筛选" isMarked={tabName === 'goodsFilter'} isOpen={tabName === 'goodsFilter'} onPress={toggle('goodsFilter')}>
        {(color) => <Icon name={isFiltered ? 'funnel' : 'funnel-outline'} size={13} color={isFiltered ? theme.color.main : color} />}
      </Item>
    </View>
  );
}, read);

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', borderBottomWidth: StyleSheet.hairlineWidth, borderColor: theme.color.line, backgroundColor: theme.color.card },
  item: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 3, height: 40 },
  text: { fontSize: theme.font.md },
  marked: { fontWeight: '600' },
});
