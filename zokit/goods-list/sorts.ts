import { goodsSort, type GoodsSort } from '../../api/goods/lists';

/** An order of a list. `S` is what the page keeps of it: `sortFlag` itself unless two orders share one. */
export interface SortOption<S = GoodsSort> {
  text: string;
  sort: S;
  /** What another press turns the order into. */
  turned?: S;
  /** Of an order that can be turned: `sort` is the one from the least up. */
  isUpFirst?: boolean;
  /** Only in a shop that shows evaluations. */
  ofEvaluations?: boolean;
}

/** The orders that goods lists offer. */
export const sorts = {
  default: { text: '综合', sort: goodsSort.default },
  newest: { text: '最新', sort: goodsSort.newest },
  sales: { text: '销量', sort: goodsSort.sales },
  price: { text: '价格', sort: goodsSort.priceUp, turned: goodsSort.priceDown, isUpFirst: true },
  commission: { text: '佣金', sort: goodsSort.commissionUp, turned: goodsSort.commissionDown, isUpFirst: true },
  evaluations: { text: '评论数', sort: goodsSort.evaluations, ofEvaluations: true },
  praise: { text: '好评', sort: goodsSort.praise, ofEvaluations: true },
  collections: { text: '收藏', sort: goodsSort.collections },
} as const satisfies Record<string, SortOption>;

export const isSortedBy = <S,>({ sort, turned }: SortOption<S>, current: S): boolean =>
  current === sort || (turned !== undefined && current === turned);

/** Whether the list is in one of these orders, and not just as it comes. */
export const isOrdered = <S,>(options: readonly SortOption<S>[], current: S | null): boolean =>
  current !== null && options.some((option) => option.text !== sorts.default.text && isSortedBy(option, current));

/** The order after a press on an option. */
export const nextSort = <S,>({ sort, turned }: SortOption<S>, current: S): S =>
  turned !== undefined && current === sort ? turned : sort;

/** What the bar says of the present order; `otherwise` for one that the menu doesn't have. */
export const sortLabel = <S,>(options: readonly SortOption<S>[], current: S, otherwise: string = sorts.default.text): string =>
  options.find((option) => isSortedBy(option, current))?.text ?? otherwise;

/** `sortFlag` of a request: what fits a keyword best comes first unless another order is chosen. */
export const sortFlag = (sort: GoodsSort, keywords: string): GoodsSort | null => (keywords && sort === goodsSort.default ? null : sort);
