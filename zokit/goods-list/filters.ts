import { chosenProps } from '../../api/goods/categories';
import type { EsGoodsInfoQueryRequest, GoodsPropVO } from '../../api/goods/lists';
import type { ServiceArea } from './areas';

/** What the drawer narrows a list down by, and which of its sections are open. */
export interface GoodsFilters {
  /** The shop operator's own goods only. */
  selectSelfCompany: boolean;
  /** Distribution goods only. */
  selectShareProfits: boolean;
  /** Goods with an enterprise price only. */
  isIep: boolean;
  /** None that the distributor's own shop has already. */
  selectHideGoods: boolean;
  selectedBrandIds: readonly number[];
  areas: readonly ServiceArea[];
  /** Properties of the category; their chosen values are `checked`. */
  goodsProps: readonly GoodsPropVO[];
  brandExpanded: boolean;
  /** By property id. */
  expandProp: Readonly<Record<string, boolean>>;
}

export const noFilters: GoodsFilters = {
  selectSelfCompany: false,
  selectShareProfits: false,
  isIep: false,
  selectHideGoods: false,
  selectedBrandIds: [],
  areas: [],
  goodsProps: [],
  brandExpanded: false,
  expandProp: {},
};

/** The filters of a category with nothing chosen. */
export const clearedFilters = ({ goodsProps }: Pick<GoodsFilters, 'goodsProps'>): GoodsFilters => ({
  ...noFilters,
  goodsProps: goodsProps.map((prop) => ({
    ...prop,
    goodsPropDetails: prop.goodsPropDetails?.map((detail) => ({ ...detail, checked: false })),
  })),
});

/** Whether the list is narrowed down. */
export const isFiltered = ({ selectedBrandIds, areas, goodsProps, ...filters }: GoodsFilters): boolean =>
  filters.selectSelfCompany ||
  filters.selectShareProfits ||
  filters.isIep ||
  filters.selectHideGoods ||
  [selectedBrandIds, areas, chosenProps(goodsProps)].some((chosen) => chosen.length > 0);

/** The filters that every goods list understands, as its request has them. */
export const filterFields = (filters: GoodsFilters) =>
  ({
    companyType: filters.selectSelfCompany ? '0' : '',
    brandIds: [...filters.selectedBrandIds],
    propDetails: chosenProps(filters.goodsProps),
  }) satisfies EsGoodsInfoQueryRequest;

/** As `filterFields`, with those of the mall's own lists. */
export const mallFilterFields = (filters: GoodsFilters) =>
  ({
    ...filterFields(filters),
    // The shop offers no such filter yet.
    pointsUsageFlag: false,
    distributionGoodsAudit: filters.selectShareProfits ? '2' : '',
    distributionGoodsStatus: '',
    enterPriseGoodsStatus: filters.isIep ? '2' : '',
    ...(filters.areas.length && { areas: filters.areas.map((area) => area.id).join(',') }),
  }) satisfies EsGoodsInfoQueryRequest;
