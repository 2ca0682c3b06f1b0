import { shopNow } from '../../core/shop-time';
import type { Id } from '../client';
import { goodsStatus, type GoodsInfo, type GoodsIntervalPrice } from '../goods/records';
import { appointmentState, hasEnterprisePrice, isDistributed, isInSteps, isOutOfStock, isPresale, NEGOTIABLE, salesOfSku, type ListSales } from '../goods/rules';
import { sameId } from '../ids';
import { marketingType, subType } from '../marketing/records';
import type { MarketingProgress } from './records';

/** Without a word of what is missing nothing is. */
export const isReached = ({ lack }: Pick<MarketingProgress, 'lack'>): boolean => !((lack ?? 0) > 0);

/** The level to order with; undefined while the checked lines don't reach one. */
export function reachedLevelId(progress: MarketingProgress): Id | undefined {
  if (!isReached(progress)) return undefined;
  switch (progress.marketingType) {
    case marketingType.reduction:
      return progress.fullReductionLevel?.reductionLevelId;
    case marketingType.discount:
      return progress.fullDiscountLevel?.discountLevelId;
    case marketingType.gift:
      return progress.fullGiftLevel?.giftLevelId;
    case marketingType.bundle:
      return progress.buyoutPriceLevel?.reductionLevelId;
    case marketingType.multiBuy:
      return progress.halfPriceSecondPieceLevel?.id;
  }
}

const byAmount = new Set<number>([subType.reductionByAmount, subType.discountByAmount, subType.giftByAmount]);

/** Short name of a promotion, and how far the checked lines are with it; empty where the name says it all. */
export function progressTexts(progress: MarketingProgress): { tag: string; text: string } {
  const { fullReductionLevel, buyoutPriceLevel, halfPriceSecondPieceLevel } = progress;
  const isMet = isReached(progress);
  const unit = byAmount.has(progress.subType) ? '元' : '件';
  const missing = isMet ? '' : `还差${Number(progress.lack)}${unit}`;
  switch (progress.marketingType) {
    case marketingType.reduction: {
      if (!fullReductionLevel) return { tag: '满减', text: missing };
      const { fullAmount, fullCount, reduction } = fullReductionLevel;
      const offer = `满${Number((unit === '元' ? fullAmount : fullCount) ?? 0)}${unit}减${Number(reduction ?? 0)}`;
      return { tag: '满减', text: isMet ? `您已满足${offer}` : `${offer}元，${missing}` };
    }
    case marketingType.discount:
      return { tag: '满折', text: missing };
    case marketingType.gift:
      return { tag: '满赠', text: missing };
    case marketingType.bundle: {
      const { choiceCount, fullAmount } = buyoutPriceLevel ?? {};
      return { tag: `${choiceCount ?? 0}件${Number(fullAmount ?? 0)}元`, text: isMet ? `您已满足满${choiceCount ?? 0}件` : missing };
    }
    case marketingType.multiBuy: {
      const { number = 0, discount } = halfPriceSecondPieceLevel ?? {};
      return { tag: discount ? `第${number}件${discount}折` : `${isMet ? '您已满足' : ''}买${number - 1}送1`, text: missing };
    }
    // The shop may have kinds that this client doesn't know yet.
    default:
      return { tag: '优惠', text: missing };
  }
}

type Sku = Pick<GoodsInfo, 'goodsInfoId'>;

/** The SKU is only sold to whoever has reserved it, and not now. Of several sales the first one counts. */
export function isWaiting({ goodsInfoId }: Sku, sales: ListSales, now = shopNow()): boolean {
  const [appointment] = salesOfSku(goodsInfoId, sales).appointments;
  return !!appointment && appointmentState(appointment, now) !== '抢购中';
}

/** The SKU can't be chosen for an order from the list now. */
export function isLocked(sku: Sku, sales: ListSales, now = shopNow()): boolean {
  const [booking] = salesOfSku(sku.goodsInfoId, sales).bookings;
  return (!!booking && isPresale(booking, now)) || isWaiting(sku, sales, now);
}

/** Why a line can't be ordered in its quantity, or "". Undefined for what is sold out or gone, which isn't a matter of quantity. */
export function quantityProblem(sku: GoodsInfo): string | undefined {
  const { delFlag, addedFlag } = sku;
  const [buyCount, count, stock] = [sku.buyCount, sku.count, sku.stock].map((pieces) => Number(pieces ?? 0)) as [number, number, number];
  const maxCount = sku.maxCount === undefined ? undefined : Number(sku.maxCount);
  if (isOutOfStock(sku) || delFlag === 1 || addedFlag === 0) return undefined;
  const problems: string[] = [];
  if (count && buyCount < count) problems.push(`最小采购量:${count}`);
  if ((maxCount && buyCount > maxCount) || buyCount > stock) {
    problems.push(maxCount !== undefined && maxCount <= stock ? `可购${Math.max(maxCount, 0)}` : `库存${stock}`);
  }
  return problems.join('|');
}

/** Price of one piece by the step that the line's quantity reaches. Of what can't be ordered, the highest. */
export function linePrice(sku: GoodsInfo, intervalPrices: readonly GoodsIntervalPrice[] = []): number {
  const steps = intervalPrices.filter((step) => sameId(step.goodsInfoId, sku.goodsInfoId));
  if (steps.length && sku.goodsStatus !== goodsStatus.available) return Math.max(...steps.map(({ price }) => price ?? 0));
  const reached = steps.filter(({ count }) => Number(count) <= Number(sku.buyCount ?? 0)).sort((a, b) => b.count - a.count);
  return (reached.length ? reached[0]!.price : sku.salePrice) ?? 0;
}

interface PriceTerms {
  intervalPrices?: readonly GoodsIntervalPrice[];
  sales: ListSales;
  /** The list is being tidied up: goods show what they cost outside of sales, sold out or not. */
  isEdited: boolean;
  /** The buyer is a distributor. */
  isDistributing: boolean;
  /** The shop has prices for enterprises. */
  hasEnterprisePrices: boolean;
}

/** What a row of the purchase list shows: the price, and the states of the sales that the SKU is in. */
export function lineOffer(sku: GoodsInfo, { intervalPrices, sales, isEdited, isDistributing, hasEnterprisePrices }: PriceTerms, now = shopNow()) {
  const outOfStock = !isEdited && isOutOfStock(sku);
  const { appointments, bookings } = salesOfSku(sku.goodsInfoId, sales);
  const presales = bookings.filter((sale) => isPresale(sale, now));
  let price = sku.salePrice;
  if (!sku.buyPoint && !(isDistributing && isDistributed(sku))) {
    if (hasEnterprisePrices && !outOfStock && hasEnterprisePrice(sku)) price = sku.enterPrisePrice;
    else if (isInSteps(sku)) price = linePrice(sku, intervalPrices);
  }
  if (!sku.buyPoint && !isEdited) {
    // Of several sales the last one counts.
    if (appointments.length) price = appointments.at(-1)!.appointmentSaleGood.price || sku.salePrice;
    if (presales.length) price = presales.at(-1)!.bookingSaleGoods.bookingPrice ?? sku.salePrice;
  }
  return {
    outOfStock,
    price: sku.priceNegotiable ? NEGOTIABLE : price,
    states: [...appointments.slice(0, 1).map((sale) => appointmentState(sale, now)), ...presales.map(() => '预售中')].filter(Boolean),
  };
}
