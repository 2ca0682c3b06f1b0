import { useCustomer } from '../../core/login-state';
import { noop, Relax, relaxed, type Relaxed } from '../../core/quorra';
import { FilterDrawer, type FilterDrawerProps, type FilterService } from './filter-drawer';
import { isFiltered } from './filters';
import type { MallGoodsStore, MallShade } from './mall-store';
import { BarFilter, BarMenu, BarSort, SortBar } from './sort-bar';
import { SortMenu } from './sort-menu';
import { isOrdered, nextSort, sortLabel, sorts } from './sorts';

// The bar, menu and drawer of a page with a `MallGoodsStore`.

const menu = [sorts.default, sorts.newest, sorts.evaluations, sorts.praise, sorts.collections];

export const MallSortBar = Relax(
  ({ relaxProps: { tabName, sortType, filters, openShade, closeShade, setSort } }) => {
    const toggle = (shade: MallShade) => () => (tabName === shade ? closeShade() : openShade(shade));
    return (
      <SortBar>
        <BarMenu text={sortLabel(menu, sortType)} isSet={isOrdered(menu, sortType)} isOpen={tabName === 'goodsSort'} onPress={toggle('goodsSort')} />
        <BarSort option={sorts.sales} current={sortType} onPress={() => setSort(sorts.sales.sort)} />
        <BarSort text="排序" option={sorts.price} current={sortType} onPress={() => setSort(nextSort(sorts.price, sortType))} />
        <BarFilter isFiltered={isFiltered(filters)} isOpen={tabName === 'goodsFilter'} onPress={toggle('goodsFilter')} />
      </SortBar>
    );
  },
  relaxed<MallGoodsStore>()({ tabName: 'tabName', sortType: 'sortType', filters: 'filters', openShade: noop, closeShade: noop, setSort: noop }),
);

/** Hangs down from the bar, over the list below it. */
export const MallSortMenu = Relax(
  ({ relaxProps: { tabName, sortType, isShow, setSort, closeShade } }) => (
    <SortMenu isOpen={tabName === 'goodsSort'} options={menu} current={sortType} isShow={isShow} onSort={setSort} onClose={closeShade} />
  ),
  relaxed<MallGoodsStore>()({ tabName: 'tabName', sortType: 'sortType', isShow: 'isShow', setSort: noop, closeShade: noop }),
);

const drawer = relaxed<MallGoodsStore>()({
  tabName: 'tabName',
  filters: 'filters',
  brandList: 'brandList',
  iep: 'iepInfo',
  closeShade: noop,
  handleFilterChange: noop,
});

interface Props extends Relaxed<typeof drawer>, Pick<FilterDrawerProps, 'brandText'> {
  /** The mall's own unless given. */
  services?: readonly FilterService[];
  /** Offers areas that the goods can be delivered to. */
  hasAreas?: boolean;
}

/** Lies over the whole page. */
export const MallFilters = Relax(({ relaxProps, services, brandText, hasAreas }: Props) => {
  const { tabName, filters, brandList, iep, closeShade, handleFilterChange } = relaxProps;
  const { isDistributor } = useCustomer();
  const own: FilterService[] = [{ field: 'selectSelfCompany', text: '自营商品' }];
  if (isDistributor) own.push({ field: 'selectShareProfits', text: '只看分享赚' });
  if (iep.isIepAuth) own.push({ field: 'isIep', text: iep.iepInfo?.enterprisePriceName || '企业价' });
  return (
    <FilterDrawer
      isOpen={tabName === 'goodsFilter'}
      filters={filters}
      services={services ?? own}
      brandList={brandList}
      brandText={brandText}
      hasAreas={hasAreas}
      onConfirm={handleFilterChange}
      onClose={closeShade}
    />
  );
}, drawer);
