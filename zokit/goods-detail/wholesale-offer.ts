import { SHARED_STEPS, STEP_PRICE } from '../../api/goods/records';
import { NEGOTIABLE } from '../../api/goods/rules';
import { addZero } from '../../core/util';
import type { ShownGoods } from './shown-goods';

interface Step {
  price: string;
  /** "≥ 50吨" */
  from: string;
}

export interface WholesaleOffer {
  /** One price, or the lowest and the highest. */
  range: string[];
  /** In place of the range. */
  steps?: Step[];
  linePrice?: string;
}

/** What a goods costs of which several SKUs are ordered at once. Market prices are for buyers only. */
export function wholesaleOffer(
  { goods, goodsInfo, goodsInfos, spuContext }: Pick<ShownGoods, 'goods' | 'goodsInfo' | 'goodsInfos' | 'spuContext'>,
  isBuyer: boolean,
): WholesaleOffer {
  const { goodsSpecs = [], goodsIntervalPrices = [] } = spuContext;
  const hasSteps = goods.priceType === STEP_PRICE;
  const isNegotiable = !!goodsInfo.priceNegotiable;
  if (hasSteps && (goods.allowPriceSet === SHARED_STEPS || !goodsSpecs.length)) {
    const steps = goodsIntervalPrices
      .filter((step) => step.type === 0)
      .sort((a, b) => a.count - b.count)
      .map(({ price, count }): Step => (isNegotiable ? { price: NEGOTIABLE, from: '' } : { price: `¥${addZero(price)}`, from: `≥ ${count}${goods.goodsUnit ?? ''}` }));
    return { range: [], steps };
  }
  const lowest = goodsInfos.map((sku) => (hasSteps ? sku.intervalMinPrice : sku.salePrice) ?? 0);
  const highest = hasSteps ? goodsInfos.map((sku) => sku.intervalMaxPrice ?? 0) : lowest;
  const top = Math.max(...highest);
  const ends = [...new Set([Math.min(...lowest), top])];
  const market = isBuyer ? Math.max(...goodsInfos.map((sku) => sku.marketPrice ?? 0)) : 0;
  const line = goods.linePrice || market;
  return {
    range: isNegotiable ? [NEGOTIABLE] : ends.map((price) => `¥${addZero(price)}`),
    linePrice: line && line !== top ? `￥${addZero(line)}` : undefined,
  };
}
