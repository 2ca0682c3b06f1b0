import { goodsSort } from '../../api/goods/lists';
import { noop, Relax, relaxed, type Relaxed } from '../../core/quorra';
import { brandOption, cateOption, OptionSheet } from './option-sheet';
import { BarMenu } from './sort-bar';
import type { SaleGoodsStore, SaleShade } from './sale-store';
import { SortMenu } from './sort-menu';
import type { SortOption } from './sorts';

const tab = relaxed<SaleGoodsStore>()({ tabName: 'tabName', sortType: 'sortType', cateIds: 'cateIds', brandIds: 'brandIds', openShade: noop, closeShade: noop });

interface MenuProps extends Relaxed<typeof tab> {
  shade: SaleShade;
  text: string;
}

/** Opens or closes one of the `SaleFilters`. */
export const SaleMenu = Relax(({ shade, text, relaxProps: { tabName, sortType, cateIds, brandIds, openShade, closeShade } }: MenuProps) => {
  const isOpen = tabName === shade;
  const isSet = { '': false, goodsSort: !!sortType, goodsCate: cateIds.length > 0, goodsBrand: brandIds.length > 0 }[shade];
  return <BarMenu text={text} isOpen={isOpen} isSet={isSet} onPress={() => (isOpen ? closeShade() : openShade(shade))} />;
}, tab);

const filters = relaxed<SaleGoodsStore>()({
  tabName: 'tabName',
  sortType: 'sortType',
  offered: 'offered',
  cateIds: 'cateIds',
  brandIds: 'brandIds',
  isShow: 'isShow',
  closeShade: noop,
  setSort: noop,
  okCates: noop,
  okBrands: noop,
});

interface FilterProps extends Relaxed<typeof filters> {
  /** Those of the menu. */
  orders: readonly SortOption[];
}

/** What hangs down from the bar of a page with the goods of a promotion or coupon. */
export const SaleFilters = Relax(({ orders, relaxProps }: FilterProps) => {
  const { tabName, sortType, offered, cateIds, brandIds, isShow, closeShade, setSort, okCates, okBrands } = relaxProps;
  return (
    <>
      <SortMenu
        isOpen={tabName === 'goodsSort'}
        options={orders}
        current={sortType ?? goodsSort.default}
        isShow={isShow}
        onSort={setSort}
        onClose={closeShade}
      />
      <OptionSheet
        isOpen={tabName === 'goodsCate'}
        options={offered?.cates.map(cateOption) ?? []}
        chosen={cateIds}
        onConfirm={okCates}
        onClose={closeShade}
      />
      <OptionSheet
        isOpen={tabName === 'goodsBrand'}
        options={offered?.brands.map(brandOption) ?? []}
        chosen={brandIds}
        onConfirm={okBrands}
        onClose={closeShade}
      />
    </>
  );
}, filters);
