import { isDistributed, isInSteps, NEGOTIABLE, priceRange, priceSteps, sharedSteps, sharesSteps, type PriceStep } from '../../api/goods/rules';
import { addZero } from '../../core/util';
import type { ShownGoods } from './shown-goods';

export interface StepText {
  price: string;
  /** "≥ 50吨" */
  from: string;
}

export const stepTexts = (steps: readonly PriceStep[], unit = ''): StepText[] =>
  steps.map(({ price, count }) => ({ price: `¥${addZero(price)}`, from: `≥ ${count}${unit}` }));

export interface WholesaleOffer {
  /** One price, or the lowest and the highest. */
  range: string[];
  /** In place of the range. */
  steps?: StepText[];
  linePrice?: string;
}

/** What a goods costs of which several SKUs are ordered at once. Market prices are for buyers only. */
export function wholesaleOffer(
  { goods, goodsInfo, goodsInfos, spuContext }: Pick<ShownGoods, 'goods' | 'goodsInfo' | 'goodsInfos' | 'spuContext'>,
  isBuyer: boolean,
): WholesaleOffer {
  const { goodsSpecs = [], goodsIntervalPrices = [] } = spuContext;
  const hasSteps = isInSteps(goods) && !isDistributed(goodsInfo);
  const isNegotiable = !!goodsInfo.priceNegotiable;
  if (hasSteps && (sharesSteps(goods) || !goodsSpecs.length)) {
    const shared = sharedSteps(goodsIntervalPrices);
    // The only SKU of a goods without specs may have its own.
    const steps = stepTexts(shared.length ? shared : priceSteps({ ...goodsInfo, priceType: goods.priceType }, goodsIntervalPrices), goods.goodsUnit);
    return { range: [], steps: isNegotiable ? steps.map(() => ({ price: NEGOTIABLE, from: '' })) : steps };
  }
  const { lowest, highest, linePrice } = priceRange(goods, goodsInfos, isBuyer);
  return {
    range: isNegotiable ? [NEGOTIABLE] : [...new Set([lowest, highest])].map((price) => `¥${addZero(price)}`),
    linePrice: linePrice === undefined ? undefined : `￥${addZero(linePrice)}`,
  };
}
