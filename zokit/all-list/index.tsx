import { ScrollView, StyleSheet, Text, View } from 'react-native';

import type { Id } from '../../api/client';
import type { GoodsCateVO } from '../../api/goods/lists';
import { theme } from '../../core/layout';
import { useInit } from '../../core/page';
import { goTo } from '../../core/pages';
import { noop, Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { Icon } from '../basic/icon';
import { ZOImage } from '../media/image';
import { Page } from '../page/page';
import { SearchBox } from '../form/search-box';
import { SearchHeader } from '../page/search-header';
import { Touch } from '../basic/touch';
import { AllListStore } from './store';

type Choose = (cateId: Id, cateName: string) => void;

interface Props {
  store: AllListStore;
  /** Selects the first-level category that is this one or holds it; read once. */
  cateId?: Id;
  /** "goodsList": for a filter of a page that has a header itself. */
  source?: 'goodsList';
  /** Draws nothing, but keeps the tree and what is selected. */
  hide?: boolean;
  /** Takes a category of the second or third level, or 0 for all; the goods list opens with it otherwise. */
  handleClick?: Choose;
}

const openGoods: Choose = (cateId, cateName) =>
  goTo('GoodsListWithoutBottom', { cateId, cateName, showGoBack: true });

interface MenuProps {
  cates: readonly GoodsCateVO[];
  index: number;
  changeIndex: (index: number) => void;
}

const CateMenu = ({ cates, index, changeIndex }: MenuProps) => (
  <ScrollView role="tablist" style={styles.menu} showsVerticalScrollIndicator={false}>
    {cates.map(({ cateId, cateName }, place) => {
      const isSelected = place === index;
      return (
        <Touch
          key={cateId}
          role="tab"
          aria-selected={isSelected}
          onPress={() => changeIndex(place)}
          style={[styles.menuRow, isSelected && { backgroundColor: theme.color.page }]}
        >
          {isSelected ? <View style={styles.mark} /> : null}
          <Text allowFontScaling={false} numberOfLines={1} style={[styles.menuText, isSelected && styles.selected]}>
            {cateName}
          </Text>
        </Touch>
      );
    })}
  </ScrollView>
);

const CatePanel = ({ cate, choose }: { cate?: GoodsCateVO; choose: Choose }) => (
  // A category of its own starts at its top.
  <ScrollView key={cate?.cateId} style={{ flex: 1 }} contentContainerStyle={styles.panel}>
    {cate?.goodsCateList?.map(({ cateId, cateName, goodsCateList = [] }) => (
      <View key={cateId} style={styles.card}>
        <Touch onPress={() => choose(cateId, cateName)} style={styles.cardHead}>
          <Text numberOfLines={1} style={styles.cardTitle}>
            {cateName}
          </Text>
          <Icon name="chevron-forward" size={14} color={theme.color.textThird} />
        </Touch>
        <View style={styles.tiles}>
          {goodsCateList.map((tile) => (
            <Touch key={tile.cateId} onPress={() => choose(tile.cateId, tile.cateName)} style={styles.tile}>
              <ZOImage src={tile.cateImg} width={PICTURE} height={PICTURE} />
              <Text allowFontScaling={false} numberOfLines={1} style={styles.tileText}>
                {tile.cateName}
              </Text>
            </Touch>
          ))}
        </View>
      </View>
    ))}
  </ScrollView>
);

const read = relaxed<AllListStore>()({ cateList: 'cateList', index: 'index', changeIndex: noop });

const Tree = Relax(
  ({ relaxProps: { cateList, index, changeIndex }, choose }: Relaxed<typeof read> & { choose: Choose }) => (
    <View style={styles.columns}>
      <CateMenu cates={cateList} index={index} changeIndex={changeIndex} />
      <CatePanel cate={cateList[index]} choose={choose} />
    </View>
  ),
  read,
);

const All = ({ isSelected, onPress }: { isSelected: boolean; onPress: () => void }) => (
  <Touch aria-selected={isSelected} onPress={onPress} style={styles.all}>
    <Text style={[styles.allText, isSelected && styles.selected]}>全部</Text>
  </Touch>
);

const Categories = ({ store, cateId, source, hide, handleClick = openGoods }: Props) => {
  const opening = useInit(() => store.init(cateId));
  if (hide) return null;
  const isFilter = source === 'goodsList';
  const head = (
    <SearchHeader>
      <SearchBox />
    </SearchHeader>
  );
  return (
    <Page header={isFilter ? <></> : head} opening={opening}>
      {isFilter ? <All isSelected={!cateId} onPress={() => handleClick(0, '')} /> : null}
      <Tree choose={handleClick} />
    </Page>
  );
};

/** The shop's goods categories as a tree: a page of its own, or the category filter of another one. */
export const AllList = StoreProvider(AllListStore)(Categories);

const PICTURE = 64;

const styles = StyleSheet.create({
  all: {
    height: theme.touch,
    justifyContent: 'center',
    paddingHorizontal: theme.space.lg,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderColor: theme.color.line,
    backgroundColor: theme.color.card,
  },
  allText: { fontSize: theme.font.md, color: theme.color.text },
  columns: { flex: 1, flexDirection: 'row' },
  menu: { flexGrow: 0, width: 84, backgroundColor: theme.color.card },
  menuRow: { height: 52, alignItems: 'center', justifyContent: 'center', paddingHorizontal: theme.space.xs },
  mark: { position: 'absolute', left: 0, width: 3, height: 18, borderRadius: 2, backgroundColor: theme.color.main },
  menuText: { fontSize: 13, color: theme.color.textSecond },
  selected: { fontWeight: '600', color: theme.color.main },
  panel: { gap: theme.space.sm, padding: theme.space.sm },
  card: { paddingBottom: theme.space.sm, borderRadius: theme.radius.md, backgroundColor: theme.color.card },
  cardHead: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', height: theme.touch, paddingHorizontal: theme.space.md },
  cardTitle: { flexShrink: 1, fontSize: theme.font.md, fontWeight: '600', color: theme.color.text },
  tiles: { flexDirection: 'row', flexWrap: 'wrap' },
  tile: { width: '33.33%', alignItems: 'center', gap: 6, paddingVertical: theme.space.sm, paddingHorizontal: 2 },
  tileText: { fontSize: theme.font.sm, color: theme.color.textSecond },
});
