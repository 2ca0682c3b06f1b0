import type { Id } from '../../api/client';
import type { EsGoodsInfoQueryRequest, GoodsSort } from '../../api/goods/lists';
import { QL } from '../../core/quorra';
import { mallFilterFields, type GoodsFilters } from '../../zokit/goods-list/filters';
import { sortFlag } from '../../zokit/goods-list/sorts';

/** What the list asks for, apart from the page. */
export const requestQL = QL('request', [
  'queryString',
  'cateId',
  'sortType',
  'filters',
  (keywords: string, cateId: Id, sort: GoodsSort, filters: GoodsFilters): EsGoodsInfoQueryRequest => ({
    ...mallFilterFields(filters),
    keywords,
    cateId: cateId || null,
    sortFlag: sortFlag(sort, keywords),
  }),
]);
