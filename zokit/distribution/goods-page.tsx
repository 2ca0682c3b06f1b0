import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import type { Id } from '../../api/client';
import type { EsGoodsInfoQueryRequest, GoodsBrandVO, GoodsSort } from '../../api/goods/lists';
import { theme } from '../../core/layout';
import { useBackPress, type Opening } from '../../core/page';
import { goTo, type PageParams } from '../../core/pages';
import { noop, QL, Relax, relaxed, type Relaxed } from '../../core/quorra';
import { AllList } from '../all-list';
import { MiniPurchase } from '../biz/mini-purchase';
import { SearchBox } from '../form/search-box';
import type { FilterService } from '../goods-list/filter-drawer';
import { filterFields, isFiltered, type GoodsFilters } from '../goods-list/filters';
import { MallFilters } from '../goods-list/mall-filters';
import type { MallGoodsStore, MallShade } from '../goods-list/mall-store';
import { BarFilter, BarMenu, SortBar } from '../goods-list/sort-bar';
import { SortMenu } from '../goods-list/sort-menu';
import { isOrdered, isSortedBy, sortLabel, type SortOption } from '../goods-list/sorts';
import { Page } from '../page/page';
import { SearchHeader } from '../page/search-header';

/** What the lists of goods for distributors ask for, apart from the page. */
export const distributionRequestQL = QL('distributionRequest', [
  'queryString',
  'cateId',
  'sortType',
  'filters',
  (keywords: string, cateId: Id, sortFlag: GoodsSort, filters: GoodsFilters): EsGoodsInfoQueryRequest => ({
    ...filterFields(filters),
    keywords,
    cateId: cateId || null,
    sortFlag,
  }),
]);

/** Something has been chosen that an empty list can be freed of. */
export const isNarrowedQL = QL('isNarrowed', ['cateId', 'filters', (cateId: Id, filters: GoodsFilters) => !!cateId || isFiltered(filters)]);

interface Kind {
  /** The kind of search that leads here. */
  searches: NonNullable<PageParams['Search']['key']>;
  orders: readonly SortOption[];
  services: readonly FilterService[];
  brandText?: (brand: GoodsBrandVO) => string;
}

const head = relaxed<MallGoodsStore>()({ queryString: 'queryString' });

const Head = Relax(
  ({ searches, relaxProps: { queryString } }: Relaxed<typeof head> & Pick<Kind, 'searches'>) => (
    <SearchHeader>
      <SearchBox queryString={queryString} onPress={() => goTo('Search', { key: searches, queryString })} />
    </SearchHeader>
  ),
  head,
);

const bar = relaxed<MallGoodsStore>()({
  tabName: 'tabName',
  cateName: 'cateName',
  sortType: 'sortType',
  filters: 'filters',
  openShade: noop,
  closeShade: noop,
});

const Bar = Relax(({ orders, relaxProps }: Relaxed<typeof bar> & Pick<Kind, 'orders'>) => {
  const { tabName, cateName, sortType, filters, openShade, closeShade } = relaxProps;
  const opener = (shade: MallShade) => ({ isOpen: tabName === shade, onPress: () => (tabName === shade ? closeShade() : openShade(shade)) });
  return (
    <SortBar>
      <BarMenu text={cateName || '分类'} isSet={!!cateName} {...opener('goodsCate')} />
      <BarMenu text={sortLabel(orders, sortType, '排序')} isSet={isOrdered(orders, sortType)} {...opener('goodsSort')} />
      <BarFilter isFiltered={isFiltered(filters)} {...opener('goodsFilter')} />
    </SortBar>
  );
}, bar);

/** The categories, which load with the page. */
const Categories = Relax(
  ({ relaxProps: { tabName, cateId, setCate, closeShade } }) => {
    const isOpen = tabName === 'goodsCate';
    useBackPress(() => {
      if (isOpen) closeShade();
      return isOpen;
    });
    return (
      <View style={isOpen && styles.categories}>
        <AllList hide={!isOpen} source="goodsList" cateId={cateId} handleClick={setCate} />
      </View>
    );
  },
  relaxed<MallGoodsStore>()({ tabName: 'tabName', cateId: 'cateId', setCate: noop, closeShade: noop }),
);

const menu = relaxed<MallGoodsStore>()({ tabName: 'tabName', sortType: 'sortType', setSort: noop, closeShade: noop });

const Orders = Relax(({ orders, relaxProps: { tabName, sortType, setSort, closeShade } }: Relaxed<typeof menu> & Pick<Kind, 'orders'>) => {
  // The first one holds until another is chosen.
  const current = orders.some((order) => isSortedBy(order, sortType)) ? sortType : orders[0]!.sort;
  return <SortMenu isOpen={tabName === 'goodsSort'} options={orders} current={current} onSort={setSort} onClose={closeShade} />;
}, menu);

interface Props extends Kind {
  opening: Opening;
  /** Shows the way to the purchase list. */
  hasBasket?: boolean;
  /** The list. */
  children: ReactNode;
}

/** The frame of a page with goods that distributors can sell: search, categories, orders and filters of its `MallGoodsStore`. */
export const DistributionGoodsPage = ({ searches, orders, services, brandText, opening, hasBasket, children }: Props) => (
  <>
    <Page
      header={
        <>
          <Head searches={searches} />
          <Bar orders={orders} />
        </>
      }
      opening={opening}
    >
      {children}
      <Orders orders={orders} />
      <Categories />
    </Page>
    {hasBasket ? <MiniPurchase /> : null}
    <MallFilters services={services} brandText={brandText} />
  </>
);

const styles = StyleSheet.create({
  categories: { ...StyleSheet.absoluteFill, zIndex: 2, backgroundColor: theme.color.page },
});
