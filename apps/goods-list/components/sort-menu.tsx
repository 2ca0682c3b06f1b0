/*
 * Lists the orders that have no item of their own in the sort bar, and gives the bar the text for
 * the present one. The menu and sortLabel read the same table, so a new order there reaches both.
 * A choice goes out through setSort, a press on the mask through closeShade.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { goodsSort, type GoodsSort } from '../../../api/goods/lists';
import { theme } from '../../../core/layout';
import { Icon } from '../../../zokit/basic/icon';
import { Touch } from '../../../zokit/basic/touch';

/**
 * The first entry must stay the default: sortLabel falls back to it for an order that is not
 * listed. With goodsSort.sales, for example, the menu's item in the bar reads '综合'.
 */
const sorts: readonly { sort: GoodsSort; text: string; ofEvaluations?: boolean }[] = [
  { sort: goodsSort.default, text: '综合' },
  { sort: goodsSort.newest, text: '最新' },
  { sort: goodsSort.evaluations, text: '评论数', ofEvaluations: true },
  { sort: goodsSort.praise, text: '好评', ofEvaluations: true },
  { sort: goodsSort.collections, text: '收藏' },
];

/** What the menu's own item in the sort bar says. */
export const sortLabel = (sort: GoodsSort): string => (sorts.find((one) => one.sort === sort) ?? sorts[0]!).text;

interface Props {
  sortType: GoodsSort;
  /** The shop shows evaluations, so that goods can be sorted by them. */
  isShow: boolean;
  setSort: (sort: GoodsSort) => void;
  closeShade: () => void;
}

/** Lies over the list, below the sort bar. */
export const GoodsSortMenu = ({ sortType, isShow, setSort, closeShade }: Props) => (
  <View style={StyleSheet.absoluteFill}>
    <Pressable aria-label="关闭" style={styles.mask} onPress={closeShade} />
    <View role="menu" style={styles.menu}>
      {sorts
        .filter(({ ofEvaluations }) => isShow || !ofEvaluations)
        .map(({ sort, text }) => {
          // No entry is ticked while the list is sorted by sales or price, as neither is in the
          // table.
          const isChosen = sort === sortType;
          return (
            <Touch key={sort} role="menuitem" reach={2} onPress={() => setSort(sort)} style={styles.item}>
              <Text style={[styles.text, isChosen && styles.chosen]}>{text}</Text>
              {isChosen ? <Icon name="checkmark" size={18} color={theme.color.main} /> : null}
            </Touch>
          );
        })}
    </View>
  </View>
);

/**
 * The mask comes before the menu in the tree, so the menu is painted over it and takes the presses
 * within its own area.
 */
const styles = StyleSheet.create({
  mask: { ...StyleSheet.absoluteFill, backgroundColor: theme.color.mask },
  menu: { paddingVertical: theme.space.xs, borderBottomLeftRadius: theme.radius.lg, borderBottomRightRadius: theme.radius.lg, backgroundColor: theme.color.card },
  item: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', height: 40, paddingHorizontal: theme.space.lg },
  text: { fontSize: theme.font.md, color: theme.color.text },
  chosen: { fontWeight: '600', color: theme.color.main },
});
