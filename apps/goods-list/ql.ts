import { chosenProps } from '../../api/goods/categories';
import { goodsSort, type EsGoodsInfoQueryRequest, type GoodsSort } from '../../api/goods/lists';
import type { Id } from '../../api/client';
import type { GuestPurchase } from '../../api/purchase/records';
import { QL } from '../../core/quorra';
import type { GoodsFilters } from './actor';

/** What the list asks for, apart from the page. */
export const requestQL = QL('request', [
  'queryString',
  'cateId',
  'sortType',
  'filters',
  'guestPurchases',
  (
    keywords: string,
    cateId: Id,
    sort: GoodsSort,
    filters: GoodsFilters,
    guestPurchases: readonly GuestPurchase[],
  ): EsGoodsInfoQueryRequest => ({
    keywords,
    cateId: cateId || null,
    companyType: filters.selectSelfCompany ? '0' : '',
    // The shop offers no such filter yet.
    pointsUsageFlag: false,
    brandIds: [...filters.selectedBrandIds],
    propDetails: chosenProps(filters.goodsProps),
    // What fits a keyword best comes first unless another order is chosen.
    sortFlag: keywords && sort === goodsSort.default ? null : sort,
    esGoodsInfoDTOList: [...guestPurchases],
    distributionGoodsAudit: filters.selectShareProfits ? '2' : '',
    distributionGoodsStatus: '',
    enterPriseGoodsStatus: filters.isIep ? '2' : '',
    ...(filters.areas.length && { areas: filters.areas.map((area) => area.id).join(',') }),
  }),
]);

/** Whether the drawer narrows the list down. */
export const isFilteredQL = QL('isFiltered', [
  'filters',
  ({ selectSelfCompany, selectShareProfits, isIep, selectedBrandIds, areas, goodsProps }: GoodsFilters): boolean =>
    selectSelfCompany || selectShareProfits || isIep || !!selectedBrandIds.length || !!areas.length || !!chosenProps(goodsProps).length,
]);
