import { addZero, type Amount } from '../../core/money';
import type { GoodsEvaluateCountResponse, GoodsEvaluateVO, StoreEvaluateSumVO } from './records';

/** Nothing of an anonymous author may be shown, whatever the record holds. */
export function evaluationAuthor({
  isAnonymous,
  customerName = '',
  headimgurl,
}: Pick<GoodsEvaluateVO, 'isAnonymous' | 'customerName' | 'headimgurl'>): { name: string; picture?: string } {
  return isAnonymous === 0 ? { name: customerName, picture: headimgurl || undefined } : { name: '匿名' };
}

/** 0: goods to evaluate; 1: stores to evaluate; 2: evaluations made. */
export type QueryType = 0 | 1 | 2;

/** A link may give the kind as text, or anything else. */
export const queryTypeOf = (given: unknown): QueryType => ([1, 2] as const).find((type) => given === type || given === String(type)) ?? 0;

/** Percentage of good evaluations; all are while there are none. */
export const praiseRate = (counts: Pick<GoodsEvaluateCountResponse, 'praise'> | undefined): string => counts?.praise || '100';

export interface StoreScores {
  composite: string;
  goods: string;
  service: string;
  logistics: string;
}

/** Scores of a store with two decimals; full marks for one that nobody has evaluated. */
export function storeScores(sum: StoreEvaluateSumVO | null | undefined): StoreScores {
  const score = (value: Amount) => addZero(value ?? 5);
  return {
    composite: score(sum?.sumCompositeScore),
    goods: score(sum?.sumGoodsScore),
    service: score(sum?.sumServerScore),
    logistics: score(sum?.sumLogisticsScoreScore),
  };
}
