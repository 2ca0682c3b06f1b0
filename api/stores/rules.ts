import { mul } from '../../core/money';
import { sameId } from '../ids';
import { storeState, type StoreCateResponseVO, type StoreCustSystemResponse, type StoreLevelVO, type StoreState } from './records';

/** Laid over a followed store's logo; an open store has none. */
export const storeStateTexts: Readonly<Record<StoreState, string>> = {
  [storeState.open]: '',
  [storeState.closed]: '已关店',
  [storeState.expired]: '已过期',
  [storeState.missing]: '不存在',
};

/** "9.5", of the fraction of the price that members of a level pay; cards set a small "折" after it. */
export const levelDiscountText = (fraction: number): string => mul(fraction, 10).toFixed(1);

export const isMember = (level: StoreCustSystemResponse['level']): boolean => Object.keys(level ?? {}).length > 0;

/** What reaches a level: "购物满5笔" or "消费1000元". */
export const levelConditions = ({ orderConditions, amountConditions }: StoreLevelVO): string[] => [
  ...(orderConditions ? [`购物满${orderConditions}笔`] : []),
  ...(amountConditions ? [`消费${amountConditions}元`] : []),
];

export interface StoreCateBranch {
  cate: StoreCateResponseVO;
  children: StoreCateResponseVO[];
}

/** The two levels of a store's categories that pages show, out of the flat answer. */
export const storeCateTree = (cates: readonly StoreCateResponseVO[]): StoreCateBranch[] =>
  cates
    .filter((cate) => sameId(cate.cateParentId, 0))
    .map((cate) => ({ cate, children: cates.filter((child) => sameId(child.cateParentId, cate.storeCateId)) }));
