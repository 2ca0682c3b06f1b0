/*
 * Shows the categories of one store, with a row for all goods above them, either as a page or as a
 * filter inside another page. The wrapped component gets its store from `StoreProvider`, loads the
 * tree through `store.init`, and draws it once that is ready; the tree reads `cateList` from the
 * store by itself. A choice goes to `handleClick` if the owner gave one, and otherwise opens the
 * store's goods list.
 */
import { ScrollView, StyleSheet, Text, View } from 'react-native';

import type { Id } from '../../api/client';
import { storeCateTree } from '../../api/stores/rules';
import { theme } from '../../core/layout';
import { useInit, useParams } from '../../core/page';
import { goTo } from '../../core/pages';
import { Relax, relaxed, StoreProvider, type Relaxed } from '../../core/quorra';
import { Icon } from '../basic/icon';
import { Touch } from '../basic/touch';
import { SearchBox } from '../form/search-box';
import { chipStyles } from '../goods-list/chip';
import { Late } from '../page/late';
import { LoadFailed } from '../page/load-failed';
import { Loading } from '../page/loading';
import { Page } from '../page/page';
import { SearchHeader } from '../page/search-header';
import { StoreCateListStore } from './cate-store';

type Choose = (storeCateId: Id, cateName: string) => void;

interface Props {
  store: StoreCateListStore;
  /** The store, of a tree inside another page. */
  sId?: Id;
  /** "goodsList": for a filter of a page that has a header itself. */
  source?: 'goodsList';
  /** Draws nothing, but keeps the tree. */
  hide?: boolean;
  /** Takes a category, or no id and "分类" for all goods; the store's goods list opens otherwise. */
  handleClick?: Choose;
}

/**
 * Names what the tree takes from the store, so `StoreCates` has to pass it nothing but `choose`.
 */
const read = relaxed<StoreCateListStore>()({ cateList: 'cateList' });

/**
 * Two levels: a card's head chooses the parent category itself, the chips below it choose its
 * children. A parent without children is drawn as its head alone.
 */
const StoreCateTree = Relax(
  ({ relaxProps: { cateList }, choose }: Relaxed<typeof read> & { choose: Choose }) =>
    storeCateTree(cateList).map(({ cate, children }) => (
      <View key={cate.storeCateId} style={styles.card}>
        <Touch onPress={() => choose(cate.storeCateId, cate.cateName)} style={styles.head}>
          <Text numberOfLines={1} style={styles.title}>
            {cate.cateName}
          </Text>
          <Icon name="chevron-forward" size={14} color={theme.color.textThird} />
        </Touch>
        {children.length ? (
          <View style={[chipStyles.chips, styles.chips]}>
            {children.map(({ storeCateId, cateName }) => (
              <Touch key={storeCateId} reach={4} onPress={() => choose(storeCateId, cateName)} style={chipStyles.chip}>
                <Text allowFontScaling={false} numberOfLines={1} style={chipStyles.text}>
                  {cateName}
                </Text>
              </Touch>
            ))}
          </View>
        ) : null}
      </View>
    )),
  read,
);

const StoreCates = ({ store, sId, source, hide, handleClick }: Props) => {
  const { storeId = '' } = useParams<'StoreCateList'>();
  // An id given by the owner wins over the route's, since inside another page the route's
  // parameters belong to that page.
  const id = sId ?? storeId;
  // Has to stay above the return for `hide`: hooks must run in every render, and this way the tree
  // loads while hidden and is still there when it is shown again.
  const { phase, retry } = useInit(() => store.init(id));
  if (hide) return null;
  // Used for parents and children alike. The name travels with the id, so that whoever receives
  // the choice can show it without looking it up.
  const choose: Choose =
    handleClick ?? ((storeCateId, cateName) => goTo('StoreGoodsList', { storeId: id, storeCateId, cateName, showGoBack: true }));
  // All goods means no category: the owner gets an empty id with "分类" as the name, and the goods
  // list opens with the store's id alone.
  const chooseAll = () => (handleClick ? handleClick('', '分类') : goTo('StoreGoodsList', { storeId: id }));
  const head = (
    <SearchHeader>
      <SearchBox hint="搜索本店商品" onPress={() => goTo('StoreSearch', { storeId: id })} />
    </SearchHeader>
  );
  // The row for all goods stands outside the three phases, so it can be pressed while the
  // categories are loading or have failed.
  return (
    <Page header={source === 'goodsList' ? <></> : head}>
      <ScrollView contentContainerStyle={styles.list}>
        <Touch onPress={chooseAll} style={[styles.card, styles.head]}>
          <Text style={[styles.title, { color: theme.color.main }]}>全部商品</Text>
          <Icon name="chevron-forward" size={14} color={theme.color.main} />
        </Touch>
        {phase === 'ready' ? <StoreCateTree choose={choose} /> : null}
        {phase === 'failed' ? <LoadFailed isLine text="分类加载失败，点击重试" onRetry={retry} /> : null}
        {phase === 'loading' ? (
          <Late>
            <Loading />
          </Late>
        ) : null}
      </ScrollView>
    </Page>
  );
};

/** A store's own categories: a page of its own, or the category filter of another one. */
export const StoreCateList = StoreProvider(StoreCateListStore)(StoreCates);

/**
 * `head` gives both the row for all goods and a parent's row their height; the former adds `card`
 * itself, the latter lies inside one.
 */
const styles = StyleSheet.create({
  list: { gap: theme.space.sm, padding: theme.space.md },
  card: { borderRadius: theme.radius.md, backgroundColor: theme.color.card },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', height: theme.touch, paddingHorizontal: theme.space.md },
  title: { flexShrink: 1, fontSize: theme.font.md, fontWeight: '600', color: theme.color.text },
  chips: { paddingHorizontal: theme.space.md, paddingBottom: theme.space.md },
});
