/*
 * Words the header, the progress and the gift levels of a promotion. The kind selects the phrase,
 * and the subType decides whether a threshold is money or a number of pieces. All functions are
 * pure and work on what has loaded so far, so missing values fall back to 0 or to an empty text.
 */
import { marketingType, subType, type FullGiftLevelVO, type MarketingVO } from '../../api/marketing/records';
import { levelTexts, tenths } from '../../api/marketing/rules';
import type { PurchaseCalcMarketingResponse } from '../../api/purchase/records';
import { Const } from '../../core/const';
import { addZero, formatDay } from '../../core/util';

/** The purchase list has reached the promotion. */
export const isMet = ({ lack }: PurchaseCalcMarketingResponse): boolean => Number(lack) === 0;

/** Keeps what stands around it on one line. */
const NBSP = '\u00a0';

/**
 * Any measure but giftByAmount reads the count: a level with fullCount 5 gives 5.
 */
const threshold = (measure: number, { fullAmount, fullCount }: FullGiftLevelVO): number =>
  (measure === subType.giftByAmount ? fullAmount : fullCount) ?? 0;

/** What takes part in the promotion and when, and what it offers; nothing without its days. */
export function headTexts(marketing: MarketingVO): string[] {
  const { marketingType: kind, subType: measure, beginTime, endTime, fullGiftLevelList = [] } = marketing;
  if (!beginTime || !endTime) return [];
  const [begin, end] = [formatDay(beginTime), formatDay(endTime)];
  if (kind === marketingType.gift) {
    // Levels of 100 and 200 become "100 ,200". Without levels this is empty, and then no unit
    // follows either.
    const needs = fullGiftLevelList.map((level) => threshold(measure, level)).join(' ,');
    const unit = needs && measure === subType.giftByCount ? '件' : '';
    return [`${begin}至${end}${NBSP}以下商品可参加满赠活动`, '赠品赠完为止', `满${needs}${unit}获赠品`];
  }
  // Kinds whose name does not begin with 满; the others are built from Const below.
  const names: Partial<Record<number, string>> = {
    [marketingType.bundle]: `${NBSP}打包一口价`,
    [marketingType.multiBuy]: '多买多惠',
  };
  const name = names[kind] ?? `满${Const.marketingType[kind] ?? ''}`;
  return [`${begin}～${end}${NBSP}以下商品可参加${name}活动`, levelTexts(marketing).join(',')];
}

export const giftHeading = (measure: number, level: FullGiftLevelVO): string =>
  `满${threshold(measure, level)}${measure === subType.giftByAmount ? '' : '件'}可获以下赠品， 可选${level.giftType ? '一种' : '全部'}`;

/**
 * With these, what is lacking is a sum of money; with any other subType it is a number of pieces.
 */
const byAmount = new Set<number>([subType.reductionByAmount, subType.discountByAmount, subType.giftByAmount]);

type Progress = PurchaseCalcMarketingResponse;

/** What the goods on the purchase list gain by the promotion. */
const gains: Partial<Record<number, (progress: Progress) => string>> = {
  [marketingType.reduction]: ({ discount }) => `可减¥${discount ?? 0}`,
  // The discount comes as a fraction: 0.9 is told as 9折.
  [marketingType.discount]: ({ discount }) => `可享${tenths(discount ?? 0)}折`,
  [marketingType.gift]: () => '可获赠品',
  [marketingType.bundle]: ({ discount }) => `已减${discount ?? 0}元`,
};

/** How far the purchase list is with the promotion, which may not have loaded. */
export function progressText(progress: Progress, marketing: MarketingVO | null): string {
  // While the promotion is null, -1 stands for a kind without a gain, and only the condition is
  // told. The same happens for kinds that gains does not name.
  if (isMet(progress)) return `满足条件${NBSP}${gains[marketing?.marketingType ?? -1]?.(progress) ?? ''}`;
  const { lack = 0 } = progress;
  // The unit depends on the promotion, so no number is shown before it has loaded.
  const missing = marketing ? (byAmount.has(marketing.subType) ? `¥${lack}` : `${lack}件`) : '';
  return `未满足条件${NBSP}还差${missing}`;
}

export function countText({ goodsInfoList = [], totalCount = 0, totalAmount }: Progress): string {
  // Lines with a count of 0 or none do not make a kind. The number of pieces is taken from
  // totalCount and not added up here.
  const kinds = goodsInfoList.filter(({ buyCount }) => buyCount).length;
  return `已选${kinds}种${totalCount}件${NBSP}商品总价${NBSP}¥${addZero(totalAmount)}`;
}
