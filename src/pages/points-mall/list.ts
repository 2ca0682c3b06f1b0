import type { Id } from '../../../api/client';
import { pointsMallController } from '../../../api/points/operations';
import { pointsSort, type PointsSort } from '../../../api/points/records';

/** What can be sorted by: the price in points, or in money. */
export type SortType = 'points' | 'price';

export interface MallSort {
  readonly type: SortType | '';
  readonly sort: 'asc' | 'desc' | '';
}

export const unsorted: MallSort = { type: '', sort: '' };

export const nextSort = (now: MallSort, type: SortType): MallSort => ({ type, sort: now.type === type && now.sort === 'asc' ? 'desc' : 'asc' });

const flags: Readonly<Record<string, PointsSort | undefined>> = {
  'points asc': pointsSort.pointsUp,
  'points desc': pointsSort.pointsDown,
  'price asc': pointsSort.priceUp,
  'price desc': pointsSort.priceDown,
};

export const sortFlagOf = ({ type, sort }: MallSort): PointsSort | null => flags[`${type} ${sort}`] ?? null;

interface Choice {
  /** Null for the goods of all categories. */
  readonly cateId: Id | null;
  /** Coupons in the place of goods. */
  readonly pointsCouponListFlag: boolean;
  /** Only what the customer's points are enough for. */
  readonly canExchange: boolean;
  readonly sortType: MallSort;
}

/** Where the mall asks for its rows. Each list knows only what it can be narrowed down or sorted by. */
export function rowsOf({ cateId, pointsCouponListFlag, canExchange, sortType }: Choice): { url: string; params: object } {
  const { page, pageCanExchange, pageCoupon, pageCanExchangeCoupon } = pointsMallController;
  const sortFlag = sortFlagOf(sortType);
  if (pointsCouponListFlag) return canExchange ? { url: pageCanExchangeCoupon.path, params: {} } : { url: pageCoupon.path, params: { sortFlag } };
  return canExchange ? { url: pageCanExchange.path, params: { cateId } } : { url: page.path, params: { sortFlag, cateId } };
}
