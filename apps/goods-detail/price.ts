import type { GoodsInfo, GoodsIntervalPrice } from '../../api/goods/records';
import { hasCompanyPrice, isDeposit, isDistributed, NEGOTIABLE, priceSteps, unitPrice } from '../../api/goods/rules';
import { addZero } from '../../core/util';
import type { IepInfo } from '../../zokit/goods-choose/retail-offer';
import { stepTexts, type StepText } from '../../zokit/goods-detail/wholesale-offer';
import type { Sale } from './sale';

/** What the price block says; absent parts don't show. */
export interface RetailPrice {
  /** Points that are paid before or in place of money. */
  points?: number;
  /** With its sign, or "价格面议". */
  price?: string;
  enterprise?: { price: string; name: string };
  /** In place of the price, where it falls with the quantity. */
  steps?: StepText[];
  /** Only if it is higher. */
  linePrice?: string;
  commission?: string;
  deposit?: string;
}

const yuan = (amount: number | undefined): string => `¥${addZero(amount)}`;

/** Of a SKU whose price is to be agreed, only a sale has one. */
function mainPrice(sku: GoodsInfo, sale: Sale, intervalPrices?: readonly GoodsIntervalPrice[]): number | undefined {
  const isNegotiable = sku.priceNegotiable && !sale.appointment && (!sale.booking || isDeposit(sale.booking));
  return isNegotiable ? undefined : unitPrice(sku, sku.count || 1, { ...sale, intervalPrices });
}

/** What a company pays for the SKU, where the shop has such prices. */
export const enterprisePrice = (sku: GoodsInfo, iep?: IepInfo): RetailPrice['enterprise'] =>
  iep?.isIepAuth && hasCompanyPrice(sku) ? { price: `￥${addZero(sku.enterPrisePrice)}`, name: iep.iepInfo?.enterprisePriceName ?? '' } : undefined;

interface Circumstances {
  iep?: IepInfo;
  isDistributor?: boolean;
  /** Steps that came with the goods. */
  intervalPrices?: readonly GoodsIntervalPrice[];
  unit?: string;
}

export function retailPrice(sku: GoodsInfo, sale: Sale, { iep, isDistributor, intervalPrices, unit }: Circumstances = {}): RetailPrice {
  if (sku.buyPoint) return { points: sku.buyPoint, price: sku.salePrice === 0 ? undefined : yuan(sku.salePrice) };
  const { appointment, booking, flash } = sale;
  const deposit = isDeposit(booking) ? booking!.bookingSaleGoods : undefined;
  const enterprise = flash ? undefined : enterprisePrice(sku, iep);
  const earns = isDistributor && isDistributed(sku) && !appointment && !booking && !enterprise;
  const price = mainPrice(sku, sale, intervalPrices);
  const steps = price === undefined || appointment || booking || flash ? [] : priceSteps(sku, intervalPrices);
  const isHigher = price === undefined || (sku.marketPrice ?? 0) > price;
  return {
    price: price === undefined ? NEGOTIABLE : yuan(price),
    steps: steps.length > 1 ? stepTexts(steps, unit) : undefined,
    enterprise,
    linePrice: !deposit && sku.marketPrice && isHigher ? `￥${addZero(sku.marketPrice)}` : undefined,
    commission: earns ? `/赚${addZero(sku.distributionCommission)}元` : undefined,
    deposit: deposit && `￥${addZero(deposit.handSelPrice)}${deposit.inflationPrice ? `定金可抵￥${addZero(deposit.inflationPrice)}` : '定金'}`,
  };
}
